#include "PresetModel.h"

#include <algorithm>

void PresetModel::setPresets(std::vector<Preset> newPresets, Kind newKind)
{
    beginResetModel();
    presets = std::move(newPresets);
    kind = newKind;
    endResetModel();
}

void PresetModel::setName(int number, const QString& name)
{
    const int row = rowOf(number);
    if (row < 0) return;
    presets[row].name = name;
    presets[row].isConfigured = !name.isEmpty();
    refreshRow(row);
}

const PresetModel::Preset* PresetModel::presetAt(int row) const
{
    return row >= 0 && row < int(presets.size()) ? &presets[row] : nullptr;
}

int PresetModel::rowOf(int number) const
{
    const auto found = std::ranges::find(presets, number, &Preset::number);
    return found == presets.end() ? -1 : int(found - presets.begin());
}

QString PresetModel::nameOf(const Preset& preset) const
{
    return preset.name.isEmpty() ? tr("Preset") + " " + QString::number(preset.number) : preset.name;
}

bool PresetModel::isNameTaken(const QString& name, int exceptNumber) const
{
    return std::ranges::any_of(presets, [&](const Preset& preset) {
        return preset.number != exceptNumber && nameOf(preset) == name;
    });
}

int PresetModel::rowCount(const QModelIndex& parent) const
{
    return parent.isValid() ? 0 : int(presets.size()) + (kind == OfFishEye);
}

Qt::ItemFlags PresetModel::flags(const QModelIndex& index) const
{
    const Preset* preset = presetAt(index.row());
    const bool isNamed = kind == OfCamera || kind == OfCloudCamera;
    const bool hasName = preset && !preset->isSpecial && isNamed && index.column() == NameColumn;
    return PtzTableModel::flags(index) | (hasName ? Qt::ItemIsEditable : Qt::NoItemFlags);
}

bool PresetModel::setData(const QModelIndex& index, const QVariant& value, int role)
{
    if (role != Qt::EditRole || !(flags(index) & Qt::ItemIsEditable)) return false;
    emit nameEntered(presets[index.row()].number, value.toString());
    return true;
}

PtzTableModel::Row PresetModel::rowAt(int row) const
{
    const Preset* preset = presetAt(row);
    if (!preset) return {0, tr("AddPreset"), Look::Usable, {}, {}, {"Add.svg", tr("AddPreset")}};
    Row shown{preset->number, nameOf(*preset), preset->isConfigured ? Look::Usable : Look::Empty, {}, {}, {}};
    const bool mayBeTaken = kind == OfCloudCamera || kind == OfUnknownCamera;
    if (preset->isConfigured || mayBeTaken) shown.call = {"Preview.svg", tr("CallBQA8YLFY")};
    if (preset->isSpecial || kind == OfUnknownCamera) return shown;
    shown.change = {"save.svg", tr("Save")};
    if (preset->isConfigured) shown.clear = {"Clear.svg", tr("ClearAway")};
    return shown;
}
