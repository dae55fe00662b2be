#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/LiveView/StateStrip/CameraStateBars.h"

#include <QPointer>

#include <optional>

class LivePane;

/** Shows over the picture whether the camera's device records it, and the camera's alarms. */
class CameraStateFeature : public QObject, public PaneFeature
{
public:
    explicit CameraStateFeature(LivePane& pane);
    ~CameraStateFeature() override;

    // The pane's owner may keep the badges away.
    void allow(bool wanted);
    void suppress(bool wanted);
    /** Until the pane changes its size or its window moves. */
    void pause();

    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void alarmChanged(const std::string& cameraCode, const VexaPlayWindow::AlarmParam& alarm,
                      bool start) override;
    void laidOut(const QRect&) override { place(); }

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    /** As the devices' recording states are kept. */
    struct Channel
    {
        int number;
        std::string device;
    };

    void unregister();
    void showRecording();
    /** The device warns by sound or light because the user wanted it to. */
    void showWarning(CCameraStateParentBar::Kind kind, bool on);
    void showRunningAlarm();
    void showAlarm(const VexaPlayWindow::AlarmParam& alarm);
    void place();

    LivePane& pane;
    QPointer<CCameraStateParentBar> row;
    /** What was registered, whatever the camera says by now. */
    std::optional<Channel> channel;
    std::optional<vexacore::Alarm::AlarmType> shownAlarm;
    bool allowed = true;
    bool suppressed = false;
    bool paused = false;
};
