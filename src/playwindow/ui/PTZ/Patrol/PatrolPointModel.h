#pragma once

#include "playwindow/controller/PTZ/PTZRecords.h"

#include <Morvant/PTZAbilities.h>

#include <QAbstractTableModel>
#include <QStringList>

/** The points of one patrol while the user edits them. What a camera keeps but doesn't offer stays as it is. */
class PatrolPointModel : public QAbstractTableModel
{
    Q_OBJECT
public:
    enum Column
    {
        PresetColumn,
        SpeedColumn,
        DwellColumn,
        ColumnCount
    };
    static constexpr int PresetNumberRole = 368;

    using QAbstractTableModel::QAbstractTableModel;

    /** What can be chosen for a point. */
    void setPresets(const std::vector<VexaPlayWindow::PresetStruct>& newPresets);
    void setAbility(const Morvant::Patrol& ability, bool isFishEye);

    void setPath(const VexaPlayWindow::CruisePathStruct& newPath);
    VexaPlayWindow::CruisePathStruct path() const;

    bool hasPresets() const { return !presets.empty(); }
    void addPoint();
    void removePoint(int row);
    /** Up by -1 or down by 1, when there is a place. */
    void movePoint(int row, int by);

    int rowCount(const QModelIndex& parent = {}) const override;
    int columnCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : ColumnCount;
    }
    Qt::ItemFlags flags(const QModelIndex& index) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    bool setData(const QModelIndex& index, const QVariant& value, int role) override;

private:
    /** The values that can be chosen for a speed or a time, and the one that a new point gets. */
    struct Choice
    {
        QStringList values;
        int proposed = 0;
    };
    static Choice choiceOf(Morvant::Range range, int proposed);

    const VexaPlayWindow::PresetStruct* presetOf(unsigned number) const;
    QString nameOf(unsigned number) const;

    std::vector<VexaPlayWindow::PresetStruct> presets;
    QVariant presetOptions;
    Choice speed;
    Choice dwell;
    bool fishEye = false;
    VexaPlayWindow::CruisePathStruct edited;
};
