#pragma once

#include "playwindow/ui/Audio/AudioStreamPlayWnd.h"
#include "playwindow/ui/LiveView/PaneContent.h"

/** The sound of an audio input, which has no picture. */
class AudioView : public PaneContent
{
public:
    explicit AudioView(VexaPlayWindow::AudioStreamPlayWnd& window) : window(window) {}

    QWidget* widget() const override { return &window; }
    bool isRunning() const override { return window.IsAudioPreview(); }
    void stop() override { window.StopAudioPreview(); }
    QSize pictureSize() const override { return {}; }
    bool isRecording() const override { return window.IsAudioRecording(); }
    bool isSoundOpen() const override { return window.IsSoundOpened(); }
    void openSound() override { window.OpenSound(); }
    void closeSound() override { window.CloseSound(); }
    int volume() const override { return window.GetVolume(); }
    void setVolume(int volume) override { window.SetVolume(quint16(volume)); }
    /** All that it can do stands on the tool bar. */
    void showMenu(const QPoint&) override {}
    PaneToolBar toolBar() const override { return PaneToolBar::Audio; }

private:
    VexaPlayWindow::AudioStreamPlayWnd& window;
};
