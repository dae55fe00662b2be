#pragma once

#include "playwindow/controller/Playback/TaskPlaybackController.h"
#include "playwindow/ui/LiveView/PaneContent.h"

#include <Salvik/VideoSurface.h>

/** What the device of a door or gate holds of a span. It is watched from its begin to its end, without a menu. */
class DeviceReplay : public PaneContent
{
public:
    explicit DeviceReplay(Salvik::VideoSurface* surface) : surface(surface) {}

    bool start(vexacore::ICamera& camera, std::int64_t begin, std::int64_t end)
    {
        return running =
                   player.StartPlaybackByTime(&camera, begin, end, Salvik::VideoSurface::handleOf(surface));
    }

    QWidget* widget() const override { return surface; }
    bool isRunning() const override { return running; }
    void stop() override
    {
        if (std::exchange(running, false)) player.StopPlayback();
    }
    QSize pictureSize() const override { return {}; }
    bool isRecording() const override { return false; }
    bool isSoundOpen() const override { return false; }
    void openSound() override {}
    void closeSound() override {}
    int volume() const override { return 0; }
    void setVolume(int) override {}
    void showMenu(const QPoint&) override {}
    PaneToolBar toolBar() const override { return PaneToolBar::None; }

private:
    Salvik::VideoSurface* surface;
    VexaPlayWindow::AccessDevicePlaybackController player;
    bool running = false;
};
