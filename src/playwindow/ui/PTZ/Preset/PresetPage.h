#pragma once

#include "PresetModel.h"
#include "playwindow/controller/PTZ/PTZControl.h"
#include "playwindow/ui/PTZ/PtzPage.h"

class CInputPresetInfoDlg;

/**
 * The presets of the bound camera: call one, store the present position in one, name it, clear it. A fisheye window's
 * presets are views that the play window calls and stores.
 */
class PresetPage : public PtzPage
{
    Q_OBJECT
public:
    explicit PresetPage(CPTZControlWnd& panel);

    void cameraChanged() override;
    void abilitiesChanged() override;
    void presetChanged(int number) override;
    /** Asks again for a list that the camera didn't give. */
    void listMissing();

    // For hosts with buttons of their own.

    /** As a click on this button of the chosen row, if the row has it. */
    void pressButton(VexaGUIToolkit::CItemDataRole button);
    /** Stores the present position in the chosen row. False when that or the name isn't possible. */
    bool save(const QString& name);
    /** The same in the chosen row if it is free, else in the first free one. */
    bool add(const QString& name);
    void askToAdd();

    /** The play window's answer to SignalSetPreset. */
    void AddFishEyePreset(const Salvik::FishEyePresetInfo& preset);
    /** In the order of the rows, by which SignalCallPreset names them. */
    const std::vector<Salvik::FishEyePresetInfo>& FishEyePresets() const { return fishEyePresets; }

private:
    using Preset = PresetModel::Preset;

    void fill(std::vector<Preset> presets, PresetModel::Kind kind);
    void fillFromClient();
    void fillFromDevice(const std::vector<SDK_DEV_PRESET_NAME>& records);
    void fillFromFishEye();
    int presetCount() const;

    void onClicked(const QModelIndex& index, VexaGUIToolkit::CItemDataRole part);
    void call(int row);
    void clear(const Preset& preset);
    void clearFishEyePreset(int row);
    void askForFishEyeNumber();
    void askForName();
    void open(CInputPresetInfoDlg* question);

    bool offers(int row, VexaGUIToolkit::CItemDataRole button) const;
    bool saveAt(int row, QString name);

    void onNameEntered(int number, const QString& entered);
    /** Shows at the name of a preset why that wasn't taken. */
    void tellAt(int number, const QString& fault);
    /** What is wrong with a name for this preset; empty when nothing is. The name becomes what can be kept of it. */
    QString faultOf(QString& name, int number) const;

    bool storePosition(const Preset& preset, const QString& name);
    bool storeInCloud(const Preset& preset, const QString& name);
    bool storeName(const Preset& preset, const QString& name);

    VexaPlayWindow::CPTZControl& control;
    const VexaPlayWindow::UserMessages messages;
    PresetModel model;
    PtzTable* table;
    QPointer<CInputPresetInfoDlg> dialog;
    std::vector<Salvik::FishEyePresetInfo> fishEyePresets;
    /** The device keeps the names, not the client. */
    bool namesOnDevice = false;
    /** The user hears once that a camera didn't give its list. */
    enum class List
    {
        Given,
        Missing,
        AskedAgain
    };
    List list = List::Given;
    /** The camera whose presets the table shows. */
    std::string listedCamera;
};
