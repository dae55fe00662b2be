#pragma once

#include "PtzTable.h"

#include <QSet>

/** Ways that a camera has learned to go, by their numbers: its patrols, or its patterns. One of them may run, and a
 *  pattern may be in the making. */
class MovementModel : public PtzTableModel
{
    Q_OBJECT
public:
    enum Kind
    {
        Patrols,
        Patterns
    };

    explicit MovementModel(Kind kind, QObject* parent = nullptr) : PtzTableModel(parent), kind(kind) {}

    /** Starts anew with the rows from one number to another; none when the last is below the first. */
    void setNumbers(int first, int last);
    /** The patrols that have points. Of patterns a device doesn't tell. */
    void setStored(const QSet<int>& numbers);
    void setStored(int number, bool isStored);
    /** 0 for none. */
    void setRunning(int runningNumber, int recordedNumber = 0);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : count; }
    int numberOf(const QModelIndex& index) const { return index.isValid() ? first + index.row() : 0; }
    bool isStored(int number) const { return kind == Patterns || stored.contains(number); }
    bool isRunning(int number) const { return number == running; }

protected:
    Row rowAt(int row) const override;

private:
    void refresh();

    const Kind kind;
    int first = 1;
    int count = 0;
    QSet<int> stored;
    int running = 0;
    int recorded = 0;
};
