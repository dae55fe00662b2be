/*
 * Lays a replay of the camera's recordings over its live view and takes it away again. A request
 * runs through start(), which checks the right, sees that the live view is there, fixes the time
 * span and hands it to the display window; the player's signals then lead to show(), fail() or
 * follow(). The flag shown is set in show() and cleared in stop(), and tells late signals from
 * current ones. Asking the device takes time, so lastWish and the camera's ID decide afterwards
 * whether a request still counts. waitsForUser holds back a return, waitsForKey a restart.
 */
#include "InstantPlaybackFeature.h"

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewPlaybackPlugin.h"
#include "playwindow/menus/PlaybackMenuManager.h"
#include "playwindow/ui/LiveView/Contents/PlaybackContent.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <Keel/Log.h>
#include <Salvik/PreviewICamera.h>
#include <VexaGUIToolkit/WaitDialog.h>
#include <Vexacore/Camera.h>

#include <QDateTime>

#include <algorithm>
#include <cstring>

using VexaPlayWindow::CInstantPlaybackController;
namespace CameraDevice = VexaPlayWindow::CameraDevice;
using VexaPlayWindow::CInstantPlaybackDisplayWnd;
using VexaPlayWindow::CPlaybackMenuManager;
using VexaPlayWindow::CPlaybackRemoteEvent;
using VexaPlayWindow::PlaybackMenuParam;

namespace
{

/** Nothing in a pane carries these out. */
constexpr PlaybackMenuParam::PlaybackActionType foreignActions[] = {
    PlaybackMenuParam::SwitchCamera, PlaybackMenuParam::FisheyeExpansion, PlaybackMenuParam::VCASearch};

/** So far back the user can look around in the replay. */
constexpr int searchedSeconds = 2 * 60 * 60;

// Writes seconds since the epoch in this computer's local time zone, which fromSecsSinceEpoch()
// uses unless told otherwise.
std::string timeText(std::int64_t time, const char* format)
{
    return QDateTime::fromSecsSinceEpoch(time).toString(format).toStdString();
}

} // namespace

/** The playback as the pane sees it. */
class InstantPlaybackFeature::View : public PlaybackContent<CInstantPlaybackController>
{
public:
    // Takes the controller from the window, so the window must exist by now. The view only refers
    // to the feature and must not outlive it.
    explicit View(InstantPlaybackFeature& feature)
        : PlaybackContent(*feature.display->GetController()), feature(feature)
    {
    }

    QWidget* widget() const override { return feature.display; }
    bool isRunning() const override { return feature.shown; }
    // Goes past leave() on purpose: secondsBack stays, so startAgain() can still repeat the
    // replay.
    void stop() override { feature.stop(); }
    void showMenu(const QPoint& position) override { feature.menu->ExecAt(position); }
    PaneToolBar toolBar() const override { return PaneToolBar::Playback; }
    bool usesMouse() const override { return feature.display->UsesMouse(); }

private:
    InstantPlaybackFeature& feature;
};

// The class declares menu before display, so the menu exists when the window receives it. The
// wanted actions come as a copy and can be changed here without touching the caller's list.
InstantPlaybackFeature::InstantPlaybackFeature(LivePane& pane, Actions wanted, CLiveViewPlaybackPlugin* times)
    : pane(pane),
      times(times),
      menu(new CPlaybackMenuManager(&pane)),
      display(new CInstantPlaybackDisplayWnd(menu, &pane))
{
    // Without it there would be no way back.
    if (!wanted.contains(PlaybackMenuParam::SwitchToLiveView)) wanted << PlaybackMenuParam::SwitchToLiveView;
    for (const auto action : foreignActions) wanted.removeAll(action);
    menu->CreateMenu(wanted);
    connect(menu, &CPlaybackMenuManager::SignalPlaybackMenuTriggered, this,
            [this](const PlaybackMenuParam& choice) {
                if (choice.m_eActionType == PlaybackMenuParam::SwitchToLiveView) leave();
            });
    connectPlayer();
}

void InstantPlaybackFeature::connectPlayer()
{
    using Player = CInstantPlaybackController;
    const auto* player = display->GetController();
    connect(player, &Player::SignalPlaybackStarted, this, &InstantPlaybackFeature::show);
    connect(player, &Player::SignalPlayStateChanged, this, &InstantPlaybackFeature::showState);
    connect(player, &Player::SignalPictureSizeChanged, this, [this] { this->pane.ShowContent(); });
    // Results that arrive after stop() are dropped, and so are those too short for a whole
    // StreamInfo. The bytes are copied because the array's data needn't be aligned for the struct.
    connect(player, &Player::signalStateAnalyzeResult, this, [this](const QByteArray& result) {
        VexaPlayWindow::StreamInfo info;
        if (!shown || result.size() < int(sizeof info)) return;
        std::memcpy(&info, result.constData(), sizeof info);
        this->pane.ShowStreamInfo(info);
    });
    connect(player, &Player::signalInputStreamKey, this, [this](const std::string&, bool isMissing) {
        const auto goOn =
            isMissing ? &InstantPlaybackFeature::askForKey : &InstantPlaybackFeature::startAgain;
        // The player is still telling of it, so it can't be reset yet.
        QMetaObject::invokeMethod(this, goOn, Qt::QueuedConnection);
    });
    connect(&pane, &LivePane::streamKeyAccepted, this, [this] {
        // The flag is cleared before the restart, since start() can set it again through
        // waitForKey(); clearing it afterwards would lose that. A key given while no replay waits
        // changes nothing here.
        if (std::exchange(waitsForKey, false)) startAgain();
    });
    connect(display, &CInstantPlaybackDisplayWnd::SignalStartPlaybackFailed, this,
            &InstantPlaybackFeature::fail);
    // Takes up a return that returnWhenLeft() put off. If another playback runs by now, the pane
    // stays with it.
    const auto lookAgain = [this] {
        if (waitsForUser && !display->GetController()->IsPlaybacking()) returnWhenLeft();
    };
    // What he has chosen is carried out first.
    connect(display, &CInstantPlaybackDisplayWnd::released, this, lookAgain, Qt::QueuedConnection);
    connect(player, &Player::SignalPlayStateChanged, this, lookAgain, Qt::QueuedConnection);
    connect(player, &Player::SignalRecordChanged, &pane, &LivePane::signalPlaybackRecordStateChange);
    // Queued, because follow() may stop the player, which must not happen while it is still
    // sending its own signal.
    connect(player, &Player::SignalPlaybackEvent, this, &InstantPlaybackFeature::follow,
            Qt::QueuedConnection);
}

// An Ended or Failed that comes late is ignored once the player runs again. Sound events are
// passed on in either case.
void InstantPlaybackFeature::follow(const CPlaybackRemoteEvent& event)
{
    // The user may have started it again meanwhile.
    const bool isOver = !display->GetController()->IsPlaybacking();
    switch (event.GetState()) {
    case CPlaybackRemoteEvent::SoundOpened:
    case CPlaybackRemoteEvent::SoundClosed:
    case CPlaybackRemoteEvent::VolumeChanged:
        emit pane.SignalUpdatePlaybackSoundState();
        break;
    case CPlaybackRemoteEvent::Ended:
        if (isOver && returnsByItself) returnWhenLeft();
        break;
    case CPlaybackRemoteEvent::Failed:
        if (isOver) fail();
        break;
    }
}

std::unique_ptr<PaneContent> InstantPlaybackFeature::content() { return std::make_unique<View>(*this); }

std::vector<PaneAction> InstantPlaybackFeature::actions()
{
    return {{CLiveViewMenuMgr::LiveViewActionType::InstantPlayback, [this](const MenuChoice& choice) {
                 if (vexacore::ICamera* const camera = pane.GetPreviewCamera())
                     start(*camera, choice.seconds);
             }}};
}

// Returns the player's own result for a picture or a clip, and true otherwise. The first step
// works even with nothing on show: leave() then takes back a request that still waits for the
// device.
bool InstantPlaybackFeature::act(PlaybackMenuParam::PlaybackActionType type)
{
    if (type == PlaybackMenuParam::SwitchToLiveView) leave();
    if (!shown) return true;
    CInstantPlaybackController& player = *display->GetController();
    if (type == PlaybackMenuParam::Screenshot) return player.Snapshot();
    return type != PlaybackMenuParam::ClipRecording || player.ToggleClips();
}

// Plays from present minus seconds, and widens the searched span if that lies before it. With
// present 100000, 30 seconds give a span from 92800 and a start at 99970; 9000 seconds give 91000
// for both.
void InstantPlaybackFeature::start(vexacore::ICamera& camera, int seconds, std::optional<std::int64_t> before)
{
    // A negative number includes unwanted, so a startAgain() after leave() or stopping() ends
    // here.
    if (seconds < 0 || camera.GetChannelData().iChannelType == vexacore::CameraChannelData::Zero) return;
    // Copied, since the camera object may be replaced during the steps below; after this only its
    // address is compared.
    const std::string id = camera.GetElementID();
    const QPointer<InstantPlaybackFeature> self = this;
    if (!pane.Messages().allows(Halvine::CPermissionManager::Playback, id) || !self) return;
    if (pane.GetPreviewCamera() != &camera && !pane.StartLiveView(id, vexacore::Stream::ChosenByPreview))
        return;
    // If this request is number 4 and another one or leave() makes it 5 during the wait, 4 no
    // longer matches and the late answer is dropped.
    const int wish = ++lastWish;
    const std::optional<Times> span =
        before ? Times{*before - searchedSeconds, *before, *before} : askForTimes();
    // The pane may have gone, shown another camera or been asked for something else while the device took its time.
    if (!span || !self || wish != lastWish) return;
    vexacore::ICamera* const current = pane.GetPreviewCamera();
    if (!current || current->GetElementID() != id) return;

    // Noted before the key page is looked at, since startAgain() needs both values once the key
    // has been accepted.
    secondsBack = seconds;
    goneBackFrom = before;
    if (pane.IsStreamKeyPageShown()) return waitForKey();
    waitsForUser = false;
    const std::int64_t playFrom = span->present - seconds;
    display->StartPlaybackByTime(current, std::min(span->begin, playFrom), span->end, playFrom);
}

// Without a fixed time the present is asked for anew, so 30 seconds count from the moment of the
// restart and not from the first request.
void InstantPlaybackFeature::startAgain()
{
    if (vexacore::ICamera* const camera = pane.GetPreviewCamera()) start(*camera, secondsBack, goneBackFrom);
}

/** The device names its recordings by its own clock, so that one counts. */
std::optional<InstantPlaybackFeature::Times> InstantPlaybackFeature::askForTimes()
{
    if (times) return Times{times->begin(), times->end(), times->present()};
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return {};
    // The feature may be destroyed during the wait, so self is checked before any member is used
    // again.
    const QPointer<InstantPlaybackFeature> self = this;
    const CameraDevice::Clock clock = VexaGUIToolkit::CWaitWatcher::RunWithWaitDialog(
        [channel = CameraDevice::Channel(*camera)] { return CameraDevice::clock(channel); }, &pane,
        pane.Messages().text("Processing"));
    if (!self) return {};
    if (clock.isOffline) {
        KEEL_LOG(Info, "Failed to GetDevTime,the Device is timeout");
        pane.Messages().note(pane.Messages().text("DeviceOfflineOrConnectionTimeout"));
        return {};
    }
    // Where the two clocks differ, that explains a playback that seems to begin at another time.
    const std::int64_t ownTime = QDateTime::currentSecsSinceEpoch();
    KEEL_LOG(Info, "instant playback pc time " + timeText(ownTime, "yyyy-MM-dd hh:mm:ss"));
    KEEL_LOG(Info, "instant playback dev time " +
                       (clock.time ? timeText(*clock.time, "yyyy-M-d h:m:s") : "0-0-0 0:0:0"));
    // A device that answers without a time doesn't end the request as an offline one does: this
    // computer's clock steps in.
    const std::int64_t now = clock.time.value_or(ownTime);
    return Times{now - searchedSeconds, now, now};
}

// Runs at each start the player reports. Only the first one switches the pane over, and shown must
// be true before showState(), which does nothing otherwise. Success is reported each time.
void InstantPlaybackFeature::show()
{
    waitsForUser = false;
    if (!std::exchange(shown, true)) {
        pane.GetLiveViewController()->Preview()->GetPlayer().pauseAnalyze(true);
        showState();
        emit pane.SignalPlayTypeChanged(true);
    }
    emit pane.signalPlaybackResult(true);
}

// Stops the player even if nothing is on show yet, so a playback that is just starting ends too.
// The rest only undoes what show() did. The window and the controller are checked because either
// may already be gone.
void InstantPlaybackFeature::stop()
{
    waitsForUser = false;
    if (display) display->StopPlayback();
    if (!std::exchange(shown, false)) return;
    if (CLiveViewController* liveView = pane.GetLiveViewController())
        liveView->Preview()->GetPlayer().pauseAnalyze(false);
    pane.StateBar().HideState(CStreamPlayStateBar::Playback);
    emit pane.SignalPlayTypeChanged(false);
}

void InstantPlaybackFeature::returnToLiveView()
{
    stop();
    pane.ShowContent();
}

void InstantPlaybackFeature::returnWhenLeft()
{
    // While the user still works with the window this only notes the wish; lookAgain in
    // connectPlayer() comes back to it.
    waitsForUser = display->IsInUse();
    if (!waitsForUser) returnToLiveView();
}

// Both steps are needed: the new number voids a request that waits for the device, and unwanted
// keeps a key given later from starting the replay again.
void InstantPlaybackFeature::leave()
{
    ++lastWish;
    secondsBack = unwanted;
    returnToLiveView();
}

void InstantPlaybackFeature::fail()
{
    // A playback that never came on show has nothing to leave standing, so it makes room even if
    // returnsByItself is false.
    if (returnsByItself || !shown) returnWhenLeft();
    emit pane.signalPlaybackResult(false);
}

void InstantPlaybackFeature::stopping()
{
    waitsForKey = false;
    secondsBack = unwanted;
    stop();
}

// Called through the event queue, so the user may have left in between; unwanted tells that. The
// key page comes last, after waitForKey() has brought back the live content.
void InstantPlaybackFeature::askForKey()
{
    vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera || secondsBack == unwanted) return;
    waitForKey();
    pane.ShowStreamKeyPage(*camera);
}

void InstantPlaybackFeature::waitForKey()
{
    returnToLiveView();
    waitsForKey = true;
}

// A replay counts from its search on, before it runs or is shown. If none is under way, no restart
// is noted.
void InstantPlaybackFeature::waitForLiveKey()
{
    CInstantPlaybackController& player = *display->GetController();
    if (shown || player.IsPlaybacking() || player.GetSearchController()->IsSearching()) waitForKey();
}

void InstantPlaybackFeature::showState()
{
    if (!shown) return;
    pane.StateBar().ShowState(CStreamPlayStateBar::Playback);
    pane.StateBar().SetPlaybackSpeed(display->GetController()->GetPlaybackSpeed());
    pane.ShowContent();
}
