#include "StreamPlayWindow.h"

#include "Contents/AudioView.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Vexacore/AudioInput.h>
#include <Vexacore/LocalData.h>

#include <QPointer>

#include <algorithm>

using VexaPlayWindow::AudioStreamPlayWnd;
using VexaPlayWindow::CLiveViewEvent;

namespace
{

class AudioRecording : public PaneFeature
{
public:
    AudioRecording(LivePane& pane, AudioStreamPlayWnd& audio) : pane(pane), audio(audio) {}

    std::vector<PaneAction> actions() override
    {
        return {{CLiveViewMenuMgr::LiveViewActionType::ToolbarRecording, [this](auto&) { toggle(); }}};
    }

private:
    void toggle()
    {
        const QPointer<LivePane> shown = &pane;
        audio.ToggleAudioRecord();
        if (!shown) return;
        // No notice tells of the end of a recording in which nothing was heard.
        pane.GetMenu()->SetAlternateRecordState(audio.IsAudioRecording());
        pane.ShowContent();
    }

    LivePane& pane;
    AudioStreamPlayWnd& audio;
};

/** What a notice about sound alone means to those who follow the pane's live view. */
constexpr struct
{
    int notice;
    CLiveViewEvent::State event;
} audioEvents[] = {
    {Salvik::AudioStopped, CLiveViewEvent::Stopped},
    {Salvik::AudioRecordStarted, CLiveViewEvent::RecordStarted},
    {Salvik::AudioRecordFinished, CLiveViewEvent::RecordStopped},
    {Salvik::AudioDiskFull, CLiveViewEvent::RecordStopped},
    {Salvik::AudioSoundOn, CLiveViewEvent::SoundOpened},
    {Salvik::AudioSoundOff, CLiveViewEvent::SoundClosed},
};

} // namespace

CStreamPlayWindow::CStreamPlayWindow(const LiveViewActions& liveViewActions,
                                     const PlaybackActions& playbackActions,
                                     CLiveViewControllerPlugin* cameras,
                                     CLiveViewPlaybackPlugin* playbackTimes, QWidget* parent,
                                     bool withInstantPlayback, int windowType, bool)
    : LivePane({.className = "CStreamPlayWindow",
                .edges = {1, 0, 1, 0},
                .stripTop = -1,
                .triesDoors = true,
                .wheelZoomTime = 500},
               cameras, parent),
      audio(new AudioStreamPlayWnd(this, cameras))
{
    auto view = std::make_unique<AudioView>(*audio);
    audioView = view.get();
    AddContent(std::move(view));
    AddFeature(std::make_unique<AudioRecording>(*this, *audio));
    auto targetsFeature = std::make_unique<TargetsFeature>(*this);
    targets = targetsFeature.get();
    AddFeature(std::move(targetsFeature));
    auto statesFeature = std::make_unique<CameraStateFeature>(*this);
    states = statesFeature.get();
    AddFeature(std::move(statesFeature));
    // An event of the live view's end wouldn't come for a camera that has left the site.
    connect(GetLiveViewController(), &CLiveViewController::cameraLeaving, this,
            &CStreamPlayWindow::HideWarnings);
    connect(audio, &AudioStreamPlayWnd::signalAudioPlayStatChanged, this,
            &CStreamPlayWindow::OnUpdateAudioPlayState);
    if (withInstantPlayback) AddInstantPlayback(playbackActions, playbackTimes);
    CreateMenu(liveViewActions, windowType);
}

CStreamPlayWindow::~CStreamPlayWindow()
{
    Shutdown();
    delete audio;
}

void CStreamPlayWindow::StopAudioPreview() { audio->StopAudioPreview(); }

void CStreamPlayWindow::RemoveAudioCamera(const std::string& elementId)
{
    const vexacore::IAudioInput* input = audio->GetAudioInput();
    if (input && input->GetElementID() == elementId) audio->StopAudioPreview();
}

void CStreamPlayWindow::HideWarnings()
{
    emit signalHideAudio();
    emit signalHideLight();
}

void CStreamPlayWindow::ShowToolBar(bool show)
{
    if (show)
        UpdateHoverControls();
    else
        ToolBar().hide();
}

void CStreamPlayWindow::SetLayoutPaneCount(int count)
{
    constexpr int mostWithToolBar = 9;
    hasRoomForToolBar = count <= mostWithToolBar;
    UpdateHoverControls();
}

/** While recordings play, their time lies over the picture. */
bool CStreamPlayWindow::IsToolBarDocked() const
{
    const auto* config = VexaPlayWindow::CPlayWindowContext::Instance().GetVideoSystemConfig();
    return hasRoomForToolBar && config && config->IsToolBarDocked() &&
           Content().toolBar() != PaneToolBar::Playback;
}

void CStreamPlayWindow::OnUpdateAudioPlayState(const AudioNotice& notice)
{
    if (notice.state == Salvik::AudioStarted) return OnAudioStarted();
    if (notice.state == Salvik::AudioNotObtained) return OnAudioFailed(notice);
    const auto* known =
        std::ranges::find(audioEvents, notice.state, [](const auto& row) { return row.notice; });
    if (known == std::end(audioEvents)) return;
    const vexacore::IAudioInput* input = audio->GetAudioInput();
    const std::string id = input ? input->GetElementID() : notice.elementId;
    const CLiveViewEvent event(known->event, id, {}, notice.errorModule, notice.errorCode);
    GetMenu()->SetAlternateRecordState(audio->IsAudioRecording());
    ShowContent();
    if (notice.state == Salvik::AudioStopped) HideWarnings();
    emit SignalUpdateLiveViewState(event);
}

void CStreamPlayWindow::OnAudioStarted()
{
    const vexacore::IAudioInput* input = audio->GetAudioInput();
    if (!input) return;
    StopAllBut(audioView);
    SetTitle(QString::fromStdString(input->GetElementName()), false);
    ShowContent();
}

/** What can't be heard makes room for the reason. */
void CStreamPlayWindow::OnAudioFailed(const AudioNotice& notice)
{
    const vexacore::IAudioInput* input = audio->GetAudioInput();
    if (!input) return;
    const QString why = Text("ConnectingFailed") +
                        Halvine::CErrorInfoMgr::GetErrorInfoByCode(notice.errorModule, notice.errorCode);
    Messages().listEvent(QString::fromStdString(input->GetElementName()) + " " + why);
    audio->StopAudioPreview();
    ShowTip(why);
}
