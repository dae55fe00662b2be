#pragma once

#include "playwindow/ui/PTZ/PtzTable.h"

#include <vector>

/** The presets of a camera, or the views of a fisheye window. */
class PresetModel : public PtzTableModel
{
    Q_OBJECT
public:
    struct Preset
    {
        int number = 0;
        /** Empty when the preset has none of its own. */
        QString name;
        bool isConfigured = false;
        /** Runs a function of the camera, so that no position can be kept under its number. */
        bool isSpecial = false;
    };
    enum Kind
    {
        OfCamera,
        /** Can only be called, since those that look free may be taken. */
        OfUnknownCamera,
        /** Can always be called, since the client may not know what the device keeps. */
        OfCloudCamera,
        /** Without names, and with a last row that adds one. */
        OfFishEye
    };

    using PtzTableModel::PtzTableModel;

    void setPresets(std::vector<Preset> newPresets, Kind newKind);
    /** An empty name means that the preset isn't configured. */
    void setName(int number, const QString& name);

    /** Null for the row that adds one. */
    const Preset* presetAt(int row) const;
    /** -1 for a number that has none. */
    int rowOf(int number) const;
    /** The name that is shown, which is made from the number when the preset has none. */
    QString nameOf(const Preset& preset) const;
    bool isNameTaken(const QString& name, int exceptNumber) const;

    int rowCount(const QModelIndex& parent = {}) const override;
    Qt::ItemFlags flags(const QModelIndex& index) const override;
    /** Changes nothing by itself, because the camera has to agree first. */
    bool setData(const QModelIndex& index, const QVariant& value, int role) override;

signals:
    void nameEntered(int number, const QString& name);

protected:
    Row rowAt(int row) const override;

private:
    std::vector<Preset> presets;
    Kind kind = OfCamera;
};
