#pragma once

#include "playwindow/ui/LiveView/Features/CameraStateFeature.h"
#include "playwindow/ui/LiveView/Features/TargetsFeature.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Salvik/AudioPreview.h>

class CLiveViewPlaybackPlugin;

namespace VexaPlayWindow
{
class AudioStreamPlayWnd;
}

/**
 * The video pane that stands by itself. It shows a camera, or lets an audio input be heard. Its tool bar can stand
 * under the picture.
 */
class CStreamPlayWindow : public LivePane
{
    Q_OBJECT

public:
    CStreamPlayWindow(const LiveViewActions& liveViewActions, const PlaybackActions& playbackActions,
                      CLiveViewControllerPlugin* cameras, CLiveViewPlaybackPlugin* playbackTimes,
                      QWidget* parent, bool withInstantPlayback, int windowType, bool reserved = false);
    ~CStreamPlayWindow() override;

    /** Plays audio inputs. What it plays takes the place of the live view. */
    VexaPlayWindow::AudioStreamPlayWnd* GetAudioStreamPlayWnd() const { return audio; }
    void StopAudioPreview();
    /** The audio input left the site. */
    void RemoveAudioCamera(const std::string& elementId);

    /** Labels what the camera's analysis follows. False when it can't. */
    bool SetTargetOverlayShown(bool shown) { return targets->show(shown); }

    // The badges of the camera's recording and alarms show while both let them.
    void SetCameraStateBarAllowed(bool allowed) { states->allow(allowed); }
    void SetCameraStateBarSuppressed(bool suppressed) { states->suppress(suppressed); }
    /** Takes the badges away until the pane changes its size or its window moves. */
    void PauseCameraStateBar() { states->pause(); }

    /** How many panes share the owner's window. Small ones keep all their room for the picture. */
    void SetLayoutPaneCount(int count);
    /** Hides the tool bar now, or shows one that has its place under the picture, where SetShowToolBar and the user's
        settings allow that. It holds until the mouse comes or goes, or something else is shown. */
    void ShowToolBar(bool show);

    // The sound of what the pane shows.
    void OpenSound() { Content().openSound(); }
    void CloseSound() { Content().closeSound(); }
    bool IsSoundOpened() const { return Content().isSoundOpen(); }
    quint16 GetVolume() const { return quint16(Content().volume()); }
    void SetVolume(quint16 volume) { Content().setVolume(volume); }

signals:
    /** The live view has ended, and with it all that told of the device's warnings. */
    void signalHideAudio();
    void signalHideLight();

protected:
    bool IsToolBarDocked() const override;

private:
    using AudioNotice = Salvik::CAudioPreviewObserver::Param;

    void HideWarnings();
    void OnUpdateAudioPlayState(const AudioNotice& notice);
    void OnAudioStarted();
    void OnAudioFailed(const AudioNotice& notice);

    VexaPlayWindow::AudioStreamPlayWnd* audio;
    const PaneContent* audioView;
    TargetsFeature* targets;
    CameraStateFeature* states;
    bool hasRoomForToolBar = false;
};
