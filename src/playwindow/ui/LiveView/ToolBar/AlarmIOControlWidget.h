#pragma once

#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/UserMessages.h"

#include <QFrame>

class QModelIndex;

namespace VexaGUIToolkit
{
class CTableView;
}

namespace VexaPlayWindow
{

class CLiveViewAlarmControlModel;

/**
 * The pop-up below the tool bar's alarm-output button: a switch for each alarm output of the camera's device, and on
 * request one for its audible warning and one for its light.
 */
class CAlarmIOControlWidget : public QFrame
{
    Q_OBJECT

public:
    explicit CAlarmIOControlWidget(QWidget* parent = nullptr);

    /** Forgets how audible warning and light of another device stood. RefreshAlarmOutputs shows the new device. */
    void SetDeviceID(const std::string& deviceId);
    /** Lists everything afresh and asks the device how its outputs stand. */
    void RefreshAlarmOutputs(bool showAudio, bool showLight);

public slots:
    /** The warning was ended elsewhere. */
    void onHideAudio();
    void onHideLight();

protected:
    bool event(QEvent* event) override;

signals:
    void signalOpenAudio(bool bOpen);
    void signalOpenLight(bool bOpen);

private:
    /** A warning that the device gives by itself. */
    struct Warning
    {
        bool shown = false;
        bool on = false;
    };

    void fitRows();
    void addWarning(int kind, const char* name, const Warning& warning);
    void askForStates();
    void click(const QModelIndex& cell);
    void switchOver(const QModelIndex& cell);
    void noteWarning(int kind, const std::string& device, bool on);

    const UserMessages messages;
    VexaGUIToolkit::CTableView* const view;
    CLiveViewAlarmControlModel* const model;
    std::string deviceId;
    Warning audio;
    Warning light;
    DeviceTasks tasks;
};

} // namespace VexaPlayWindow
