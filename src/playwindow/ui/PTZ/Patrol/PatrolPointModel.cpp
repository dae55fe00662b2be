#include "PatrolPointModel.h"

#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <algorithm>

using namespace VexaPlayWindow;
using VexaGUIToolkit::CMultiPairData;

namespace
{

/** Fisheye windows have no speeds. */
constexpr int fishEyeSpeed = 30;
/** Speeds are sent as one byte, and so are the times of a fisheye window. Those of a camera are sent as two. */
constexpr int largestByte = 255;
constexpr int largestWord = 65535;

} // namespace

void PatrolPointModel::setPresets(const std::vector<PresetStruct>& newPresets)
{
    presets = newPresets;
    QList<CMultiPairData> options;
    for (const PresetStruct& preset : presets)
        options << CMultiPairData{{Qt::DisplayRole, nameOf(preset.uiPresetNo)},
                                  {PresetNumberRole, preset.uiPresetNo}};
    presetOptions = QVariant::fromValue(options);
    if (rowCount() > 0) emit dataChanged(index(0, PresetColumn), index(rowCount() - 1, PresetColumn));
}

PatrolPointModel::Choice PatrolPointModel::choiceOf(Morvant::Range range, int proposed)
{
    Choice choice;
    for (int value = qMax(1, range.min); value <= range.max; ++value) choice.values << QString::number(value);
    choice.proposed = qBound(qMax(1, range.min), proposed, qMax(1, range.max));
    return choice;
}

void PatrolPointModel::setAbility(const Morvant::Patrol& ability, bool isFishEye)
{
    fishEye = isFishEye;
    Morvant::Range seconds = ability.struDwellTime.value_or(Morvant::Range{fishEye ? 1 : 15, 30});
    seconds.max = qMin(seconds.max, fishEye ? largestByte : largestWord);
    dwell = choiceOf(seconds, fishEye ? 2 : ability.iDefaultDwellTime.value_or(15));
    Morvant::Range speeds = ability.struSpeed.value_or(Morvant::Range{1, 40});
    speeds.max = qMin(speeds.max, largestByte);
    speed = choiceOf(speeds, ability.iDefaultSpeed.value_or(30));
}

void PatrolPointModel::setPath(const CruisePathStruct& newPath)
{
    beginResetModel();
    edited = newPath;
    endResetModel();
}

CruisePathStruct PatrolPointModel::path() const
{
    CruisePathStruct result = edited;
    for (CruisePointStruct& point : result.vecCruisePoint) {
        // A fisheye window keeps the view with the point.
        if (const PresetStruct* preset = presetOf(point.uiPresetNo))
            static_cast<PresetStruct&>(point) = *preset;
        if (fishEye) point.iSpeed = fishEyeSpeed;
    }
    return result;
}

void PatrolPointModel::addPoint()
{
    if (presets.empty()) return;
    const int row = rowCount();
    beginInsertRows({}, row, row);
    edited.vecCruisePoint.push_back({presets.front(), dwell.proposed, speed.proposed});
    endInsertRows();
}

void PatrolPointModel::removePoint(int row)
{
    beginRemoveRows({}, row, row);
    edited.vecCruisePoint.erase(edited.vecCruisePoint.begin() + row);
    endRemoveRows();
}

void PatrolPointModel::movePoint(int row, int by)
{
    const int target = row + by;
    if (target < 0 || target >= rowCount()) return;
    // Qt counts the place before which the row will stand.
    beginMoveRows({}, row, row, {}, by > 0 ? target + 1 : target);
    std::swap(edited.vecCruisePoint[row], edited.vecCruisePoint[target]);
    endMoveRows();
}

int PatrolPointModel::rowCount(const QModelIndex& parent) const
{
    return parent.isValid() ? 0 : int(edited.vecCruisePoint.size());
}

Qt::ItemFlags PatrolPointModel::flags(const QModelIndex& index) const
{
    return QAbstractTableModel::flags(index) | Qt::ItemIsEditable;
}

QVariant PatrolPointModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole) return {};
    const QString texts[] = {tr("Preset"), tr("Speed"), tr("StayTime")};
    return texts[section];
}

QVariant PatrolPointModel::data(const QModelIndex& index, int role) const
{
    if (!index.isValid()) return {};
    const CruisePointStruct& point = edited.vecCruisePoint[index.row()];
    const bool isText = role == Qt::DisplayRole || role == Qt::EditRole;
    if (index.column() == PresetColumn) {
        if (isText) return nameOf(point.uiPresetNo);
        if (role == Qt::ToolTipRole) return VexaGUIToolkit::PlainTip(nameOf(point.uiPresetNo));
        if (role == PresetNumberRole) return point.uiPresetNo;
        return role == VexaGUIToolkit::EditorOptionsRole ? presetOptions : QVariant();
    }
    const bool isSpeed = index.column() == SpeedColumn;
    if (isText) return QString::number(isSpeed ? point.iSpeed : point.iDwellTime);
    return role == VexaGUIToolkit::EditorOptionsRole ? (isSpeed ? speed : dwell).values : QVariant();
}

bool PatrolPointModel::setData(const QModelIndex& index, const QVariant& value, int role)
{
    if (!index.isValid()) return false;
    CruisePointStruct& point = edited.vecCruisePoint[index.row()];
    if (index.column() == PresetColumn && role == PresetNumberRole)
        point.uiPresetNo = value.toUInt();
    else if (index.column() == SpeedColumn && role == Qt::DisplayRole)
        point.iSpeed = value.toInt();
    else if (index.column() == DwellColumn && role == Qt::DisplayRole)
        point.iDwellTime = value.toInt();
    else
        return false;
    emit dataChanged(index, index);
    return true;
}

const PresetStruct* PatrolPointModel::presetOf(unsigned number) const
{
    const auto found = std::ranges::find(presets, number, &PresetStruct::uiPresetNo);
    return found == presets.end() ? nullptr : &*found;
}

QString PatrolPointModel::nameOf(unsigned number) const
{
    const PresetStruct* preset = presetOf(number);
    const QString name = preset ? QString::fromStdString(preset->strPresetName) : QString();
    return name.isEmpty() ? tr("Preset") + " " + QString::number(number) : name;
}
