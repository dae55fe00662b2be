#include "MovementModel.h"

void MovementModel::setNumbers(int firstNumber, int last)
{
    beginResetModel();
    first = firstNumber;
    count = qMax(0, last - firstNumber + 1);
    stored.clear();
    running = recorded = 0;
    endResetModel();
}

void MovementModel::setStored(const QSet<int>& numbers)
{
    stored = numbers;
    refresh();
}

void MovementModel::setStored(int number, bool isStored)
{
    if (isStored)
        stored.insert(number);
    else
        stored.remove(number);
    refresh();
}

void MovementModel::setRunning(int runningNumber, int recordedNumber)
{
    running = runningNumber;
    recorded = recordedNumber;
    refresh();
}

void MovementModel::refresh()
{
    if (count > 0) emit dataChanged(index(0, 0), index(count - 1, ColumnCount - 1));
}

PtzTableModel::Row MovementModel::rowAt(int row) const
{
    const int number = first + row;
    const bool runs = number == running;
    const bool isRecorded = number == recorded;
    Row shown{number, {}, runs ? Look::Running : isStored(number) ? Look::Usable : Look::Empty, {}, {}, {}};
    const char* const callPicture = runs ? "Stop_nor.svg" : "Preview.svg";
    if (kind == Patterns) {
        shown.name = tr("Pattern") + QString::number(number);
        shown.call = {callPicture, runs ? tr("StopCallingPattern") : tr("CallPattern"), isRecorded};
        shown.change = isRecorded ? Button{"RecordStop_nor.svg", tr("StopRecordingPattern")}
                                  : Button{"Record_nor.svg", tr("StartRecordingPattern")};
        shown.clear = {"Clear.svg", tr("ClearPattern"), isRecorded};
        return shown;
    }
    shown.name = tr("Patrol") + QString::number(number);
    shown.change = {"config.svg", tr("EditPatrolNo")};
    // One that runs can be stopped, also while its points aren't known.
    if (runs || isStored(number))
        shown.call = {callPicture, runs ? tr("StopCallingPatrol") : tr("CallPatrol")};
    if (isStored(number)) shown.clear = {"Clear.svg", tr("Delete")};
    return shown;
}
