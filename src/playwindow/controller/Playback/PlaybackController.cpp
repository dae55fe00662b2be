#include "PlaybackController.h"

#include "ReversePlayback.h"

#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Functions.h>
#include <Vexacore/AudioInput.h>

namespace VexaPlayWindow
{

namespace
{

constexpr int clockTick = 300;

int streamIndexOf(int playbackStreamKind)
{
    return playbackStreamKind >= 1 && playbackStreamKind <= 3 ? playbackStreamKind - 1 : -1;
}

} // namespace

CBaseCameraPlaybackController::CBaseCameraPlaybackController(QObject* parent)
    : QObject(parent),
      messages(VexaGUIToolkit::GetParentWindow(this), "VexaPlayWindow::CBaseCameraPlaybackController"),
      media(player, messages),
      listener(std::make_unique<PlaybackListener>(
          player, [this](const PlaybackListener::Param& param) { OnPlaybackEvent(Event(param)); }))
{
    SetPlaybackDelegate(new CCameraPlaybackDelegate(this));
    clock.setInterval(clockTick);
    connect(&clock, &QTimer::timeout, this, &CBaseCameraPlaybackController::OnTimerout);
    connect(&thermometricData, &CThermometricData::SignalRealRect, this,
            [this](const QMap<int, QPolygon>& rects) {
                if (thermometry) thermometricRects = rects;
            });
}

CBaseCameraPlaybackController::~CBaseCameraPlaybackController()
{
    // Those who listen may be half gone themselves.
    blockSignals(true);
    menu.setManager(nullptr);
    messages.detach();
    media.detach();
    CBaseCameraPlaybackController::ResetPlayback();
    listener.reset();
}

void CBaseCameraPlaybackController::SetPlaybackDelegate(CAbstractCameraPlaybackDelegate* newDelegate)
{
    if (delegate) disconnect(this, nullptr, delegate, nullptr);
    delegate = newDelegate;
    if (delegate)
        connect(this, &CBaseCameraPlaybackController::SignalPlaybackEvent, delegate,
                &CAbstractCameraPlaybackDelegate::HandlePlaybackEvent);
}

void CBaseCameraPlaybackController::SetPlaybackMenu(CPlaybackMenuManager* manager)
{
    if (manager == menu.manager()) return;
    if (menu.manager()) disconnect(menu.manager(), nullptr, this, nullptr);
    menu.setManager(manager);
    if (manager)
        connect(manager, &CPlaybackMenuManager::created, this, &CBaseCameraPlaybackController::refresh);
    refresh();
}

bool CBaseCameraPlaybackController::isAllowed(UserMessages::Permissions::CameraRight right) const
{
    return element && messages.allows(right, shown.id);
}

bool CBaseCameraPlaybackController::SetPlaybackParams(vexacore::IElement* newElement, const Files& files)
{
    if (!videoWindow || !newElement) return false;
    const bool success = player.SetParams(Salvik::VideoSurface::handleOf(videoWindow), newElement, files);
    if (success) {
        describe(*newElement);
    } else {
        element = nullptr;
        shown = {};
        messages.error(QString::fromStdString(newElement->GetElementName()), "PlaybackFailed");
    }
    emit SignalParamChanged();
    refresh();
    if (success) emit SignalReadyPlayState();
    return success;
}

void CBaseCameraPlaybackController::describe(vexacore::IElement& newElement)
{
    element = &newElement;
    const auto before = std::exchange(shown, ShownElement::of(newElement));
    if (before.id != shown.id) StopDisplayOnAnotherWindows();
    stream = {};
    thermal = false;
    ResetAbility();
    tasks.forget();
    if (const auto* played = camera()) {
        stream = played->GetStreamSetting();
        thermal = played->GetAbility().bManualThermometry;
        askDevice(*played);
    }
}

void CBaseCameraPlaybackController::askDevice(const vexacore::ICamera& camera)
{
    SetAbilityFlags(knownPlaybackAbility(camera));
    tasks.run([known = GetAbilityFlags(), login = camera.GetLoginHandle(0),
               channel = camera.GetChannelNo()] { return askPlaybackAbility(known, login, channel); },
              [this](const PlaybackAbilityFlags& ability) {
                  const bool wasPanoramic = IsEagleEyeDevice();
                  SetAbilityFlags(ability);
                  if (!wasPanoramic && running && !opening) resumePanorama();
                  refresh();
              });
}

void CBaseCameraPlaybackController::ResetPlayback()
{
    StopPlayback();
    if (menu.manager()) menu.manager()->close();
    player.DisableParams();
    tasks.forget();
    element = nullptr;
    shown = {};
    ResetAbility();
    emit SignalParamChanged();
    refresh();
    emit SignalInitPlayState();
}

Davrel::PlaybackParam CBaseCameraPlaybackController::paramFor(std::int64_t time) const
{
    Davrel::PlaybackParam param;
    param.startTime = time;
    param.sync = sync;
    param.streamIndex = streamIndexOf(stream.iPlaybackStreamKind);
    param.privacy = menu.manager() && !menu.manager()->GetReversePrivacyState();
    return param;
}

bool CBaseCameraPlaybackController::StartPlayback(std::int64_t time)
{
    const bool runsForward = player.IsSequencePlaybacking() && !player.IsConvertPlaybacking();
    if (!state().canStart() || runsForward || !isAllowed(UserMessages::Permissions::Playback)) return false;
    return start(paramFor(time));
}

bool CBaseCameraPlaybackController::StartReversePlayback(std::int64_t time)
{
    if (player.IsReversePlaybacking() || !isAllowed(UserMessages::Permissions::Playback)) return false;
    if (CPlaybackAbilityManager::Instance().HasReverseCamera()) {
        messages.noteFailure(messages.text("NoMoreCameraCanBeAllowedForReversePlayback"));
        return false;
    }
    Davrel::PlaybackParam param = paramFor(time);
    param.sync = false;
    return start(param, true);
}

bool CBaseCameraPlaybackController::StartConvertPlayback(int resolution, int bitrate, int frameRate,
                                                         std::int64_t time)
{
    if (!isAllowed(UserMessages::Permissions::Playback)) return false;
    Davrel::PlaybackParam param = paramFor(time);
    param.transcoded = true;
    param.resolution = resolution;
    param.bitrate = bitrate;
    param.frameRate = frameRate;
    return start(param);
}

bool CBaseCameraPlaybackController::StartPlaybackWithPrivacy(bool privacy, std::int64_t time)
{
    using Permissions = UserMessages::Permissions;
    if (!isAllowed(Permissions::Playback) || !isAllowed(Permissions::PrivacyPlayback)) return false;
    Davrel::PlaybackParam param = paramFor(time);
    param.privacy = privacy;
    return start(param);
}

bool CBaseCameraPlaybackController::start(Davrel::PlaybackParam param, bool reverse)
{
    if (!reverse) prepareForward(param);
    if (!player.IsPlaybacking()) keptSound.reset();
    if (player.IsOpenSound()) keptSound = player.GetVolume();

    if (!(reverse ? player.StartReversePlayback(param) : player.StartSequencePlayback(param, true))) {
        media.showError(shown, "PlaybackFailed");
        refresh();
        return false;
    }
    played = param;
    begun();
    return true;
}

bool CBaseCameraPlaybackController::goOnIn(const Files& files, std::int64_t time)
{
    PlaybackStateRecord record = GetPlayState();
    record.paused = record.singleFrame = record.clipping = false;
    Davrel::PlaybackParam param = record.playing ? played : paramFor(time);
    param.startTime = time;
    if (!player.SetParams(Salvik::VideoSurface::handleOf(videoWindow), element, files) ||
        !start(param, record.reverse)) {
        ended();
        return false;
    }
    restoring = record;
    emit SignalSwitchFile();
    emit wentTo(time);
    return true;
}

void CBaseCameraPlaybackController::begun()
{
    if (running) shown.log(Operation::PlaybackStopped);
    shown.log(Operation::PlaybackOpened);
    running = opening = true;
    ++untoldStarts;
    showInOtherWindows();
    refresh();
}

/** The player forgets them with each start. */
void CBaseCameraPlaybackController::showInOtherWindows()
{
    for (auto window = otherWindows.begin(); window != otherWindows.end(); ++window)
        if (*window)
            player.DisplayOnAnotherWindow(window.key(), Salvik::VideoSurface::handleOf(*window), true);
}

void CBaseCameraPlaybackController::StopPlayback()
{
    if (player.IsPlaybacking()) player.StopPlayback(false, 4, 0, false);
    SetThermometryEnabled(false);
    ended();
}

void CBaseCameraPlaybackController::ended()
{
    if (!std::exchange(running, false)) return;
    opening = panoramic = false;
    restoring.reset();
    keptSound.reset();
    clock.stop();
    StopDisplayOnAnotherWindows();
    shown.log(Operation::PlaybackStopped);
    if (menu.manager()) {
        // Who picks another time can still go there.
        if (!menu.manager()->IsPickingTime()) menu.manager()->close();
        // What one playback hides is nobody's wish for the next one.
        menu.manager()->SetReversePrivacyState(true);
    }
    refresh();
    emit SignalPlaybackStopped();
}

bool CBaseCameraPlaybackController::Pause(bool pause)
{
    return player.IsPlaybacking() && !player.IsFrame() && report(player.Pause(pause));
}

bool CBaseCameraPlaybackController::report(bool success)
{
    if (!success) media.showError(shown, "PlaybackFailed");
    refresh();
    return success;
}

bool CBaseCameraPlaybackController::Frame()
{
    const bool success = media.step(shown);
    refresh();
    return success;
}

bool CBaseCameraPlaybackController::Fast() { return state().isMoving() && report(player.Fast()); }
bool CBaseCameraPlaybackController::Slow() { return state().isMoving() && report(player.Slow()); }
bool CBaseCameraPlaybackController::Normal() { return player.IsPlaybacking() && report(player.Normal()); }

bool CBaseCameraPlaybackController::SetPlaySpeed(int speed)
{
    return state().isMoving() && report(player.SetSpeedTo(speed, true) != 0);
}

bool CBaseCameraPlaybackController::SetPlaybackTime(std::int64_t time)
{
    return canGoTo(time) && (searchesFor(time) || seek(time));
}

bool CBaseCameraPlaybackController::GoTo(std::int64_t time)
{
    return canGoTo(time) && (searchesFor(time) || seekAndReport(time));
}

bool CBaseCameraPlaybackController::seek(std::int64_t time)
{
    if (!move([&] { return player.SetPlaybackTime(time, false, false); })) return false;
    emit wentTo(time);
    return true;
}

bool CBaseCameraPlaybackController::canGoTo(std::int64_t time) const
{
    return time != -1 && player.IsEnable() && isAllowed(UserMessages::Permissions::Playback);
}

bool CBaseCameraPlaybackController::move(const std::function<bool()>& seek)
{
    const bool wasPlaying = player.IsPlaybacking();
    if (!seek()) return false;
    // The time slider waits at its new place until the picture is there.
    clock.stop();
    if (wasPlaying) {
        refresh();
    } else {
        played = {};
        begun();
    }
    return true;
}

bool CBaseCameraPlaybackController::SetPlaybackByFile(std::uint64_t index)
{
    if (!isAllowed(UserMessages::Permissions::Playback)) return false;
    return report(move([&] { return player.SetPlaybackByFile(index, false); }));
}

void CBaseCameraPlaybackController::SetSyncPlayback(bool on)
{
    if (std::exchange(sync, on) != on) refresh();
}

PlaybackStateRecord CBaseCameraPlaybackController::GetPlayState() const
{
    PlaybackStateRecord record;
    record.sync = sync;
    record.ability = GetAbilityFlags();
    record.playing = player.IsPlaybacking();
    if (!record.playing) return record;
    record.reverse = player.IsReversePlaybacking();
    record.paused = player.IsPause();
    record.singleFrame = player.IsFrame();
    record.clipping = player.IsClips();
    record.time = player.GetOSDTime();
    record.speed = player.GetPlaybackSpeed();
    record.soundOpen = player.IsOpenSound();
    record.volume = player.GetVolume();
    record.elementId = shown.id;
    return record;
}

bool CBaseCameraPlaybackController::RestorePlayState(const PlaybackStateRecord& record)
{
    if (!player.IsEnable() || !isAllowed(UserMessages::Permissions::Playback)) return false;
    if (!record.playing) {
        StopPlayback();
        return true;
    }
    StopClips();
    const bool runsSo = player.IsPlaybacking() && !player.IsConvertPlaybacking() &&
                        player.IsReversePlaybacking() == record.reverse;
    const bool success = runsSo           ? canGoTo(record.time) && seek(record.time)
                         : record.reverse ? StartReversePlayback(record.time)
                                          : StartPlayback(record.time);
    restoring = success ? std::optional(record) : std::nullopt;
    return success;
}

void CBaseCameraPlaybackController::restore()
{
    const auto record = std::exchange(restoring, {});
    if (!record) return;
    keptSound.reset();
    if (player.IsPause() || player.IsFrame()) Normal();
    SetPlaySpeed(record->speed);
    if (record->soundOpen && OpenSound()) SetVolume(record->volume);
    if (record->clipping) StartClips();
    SetSyncPlayback(record->sync);
    if (record->singleFrame)
        Frame();
    else if (record->paused)
        Pause(true);
}

bool CBaseCameraPlaybackController::Snapshot(bool showNotes)
{
    return IsPlaybacking() && media.capture(shown, showNotes);
}

bool CBaseCameraPlaybackController::SnapshotByType(const Sorvik::SnapshotType& type, bool showNotes)
{
    return IsPlaybacking() &&
           media.capture(shown, showNotes, [type](auto& source) { return source.SnapshowByType(type); });
}

bool CBaseCameraPlaybackController::Capture() { return IsPlaybacking() && media.captureWithName(shown); }
bool CBaseCameraPlaybackController::PrintCapture() { return IsPlaybacking() && media.printCapture(shown); }
void CBaseCameraPlaybackController::EmailCapture()
{
    // Who may not send a picture needs none.
    if (IsPlaybacking() && messages.allows(UserMessages::Permissions::SendEmail)) media.mailCapture(shown);
}
bool CBaseCameraPlaybackController::StartClips() { return element && media.startClip(shown); }

bool CBaseCameraPlaybackController::ToggleClips()
{
    if (!IsClips()) return StartClips();
    StopClips();
    return true;
}

bool CBaseCameraPlaybackController::OpenSound()
{
    return player.IsPlaybacking() && isAllowed(UserMessages::Permissions::Sound) && media.openSound(shown);
}

void CBaseCameraPlaybackController::CloseSound()
{
    keptSound.reset();
    player.CloseSound();
}

void CBaseCameraPlaybackController::ToggleSound()
{
    if (IsOpenSound())
        CloseSound();
    else
        OpenSound();
}

bool CBaseCameraPlaybackController::SetVolume(int volume)
{
    if (!player.IsPlaybacking()) return false;
    if (player.SetVolume(volume)) return true;
    media.showError(shown, "FailedToSetVolumn");
    return false;
}

bool CBaseCameraPlaybackController::DisplayOnAnotherWindow(unsigned index, QWidget* window)
{
    if (!window || !player.IsPlaybacking()) return false;
    if (otherWindows.value(index)) return true;
    if (!player.DisplayOnAnotherWindow(index, Salvik::VideoSurface::handleOf(window), true)) {
        media.showError(shown, "PlaybackFailed");
        return false;
    }
    otherWindows[index] = window;
    return true;
}

void CBaseCameraPlaybackController::StopDisplayOnAnotherWindows()
{
    const auto windows = std::exchange(otherWindows, {});
    for (auto window = windows.begin(); window != windows.end(); ++window)
        if (*window)
            player.DisplayOnAnotherWindow(window.key(), Salvik::VideoSurface::handleOf(*window), false);
}

bool CBaseCameraPlaybackController::SetDisplayRegion(float left, float top, float right, float bottom)
{
    if (!player.IsPlaybacking()) return false;
    if (player.SetDisplayRegion(left, top, right, bottom)) return true;
    media.showError(shown, "ScalingFailed");
    return false;
}

void CBaseCameraPlaybackController::SetDigitalZoom(bool on)
{
    digitalZoom = on;
    emit SignalPlayStateChanged();
}

bool CBaseCameraPlaybackController::GetPictureSize(unsigned& width, unsigned& height) const
{
    return player.IsPlaybacking() && player.GetPictureSize(width, height);
}

void CBaseCameraPlaybackController::OnDrawDigitalZoom(const QVector<Sorvik::Sharp>& vsSharp)
{
    player.SetRegion({vsSharp.begin(), vsSharp.end()}, 0);
}

void CBaseCameraPlaybackController::SetThermometryEnabled(bool on)
{
    thermometry = on;
    showThermometry();
    refresh();
}

void CBaseCameraPlaybackController::showThermometry()
{
    const auto receive = [](int, const Davrel::AdditionDataInfo* info, void* data) {
        if (info && info->data)
            static_cast<CThermometricData*>(data)->UpdateData(info->data,
                                                              static_cast<std::uint32_t>(info->length));
    };
    if (thermometry && player.IsPlaybacking()) {
        player.ReisterPlaybackThermometricDataFun(player.GetPort(), receive, &thermometricData);
        player.OpenShowRegion();
        return;
    }
    player.ReisterPlaybackThermometricDataFun(player.GetPort(), nullptr, nullptr);
    player.CloseShowRegion();
    thermometricData.Clear();
    thermometricRects.clear();
}

bool CBaseCameraPlaybackController::GetTemperatureData(Sorvik::TemperatureData& data, int width, int height,
                                                       float x, float y)
{
    return player.GetTemperatureData(data, width, height, x, y);
}

bool CBaseCameraPlaybackController::IsAudioChannel() const
{
    return element && element->GetElementType() == vexacore::IAudioInput::elementType;
}

PlaybackState CBaseCameraPlaybackController::state() const
{
    PlaybackState now;
    now.ready = element && player.IsEnable();
    now.opening = opening;
    now.playing = player.IsPlaybacking();
    now.paused = player.IsPause();
    now.singleFrame = player.IsFrame();
    now.reverse = player.IsReversePlaybacking();
    now.transcoded = player.IsConvertPlaybacking();
    now.sync = sync;
    now.limitedStream = stream.iChannelKind == 8;
    now.thermal = thermal;
    const auto* file = player.IsGetStreamFromNAS() ? player.GetCurPlayFile() : nullptr;
    now.onNetworkStorage = file && file->GetFileType() == Davrel::CPlaybackFile::NasContinuous;
    now.clipping = player.IsClips();
    now.soundOpen = player.IsOpenSound();
    now.temperatureShown = thermometry;
    now.panoramic = panoramic;
    now.hasOtherCameras = menu.manager() && menu.manager()->HasOtherCameras();
    now.speed = player.GetPlaybackSpeed();
    now.ability = GetAbilityFlags();
    return now;
}

void CBaseCameraPlaybackController::refresh()
{
    auto& reversing = CPlaybackAbilityManager::Instance();
    if (player.IsReversePlaybacking())
        reversing.AddReverseCamera(&player);
    else
        reversing.RemoveReverseCamera(&player);

    const PlaybackState now = state();
    menu.show(now);
    if (std::exchange(soundPossible, now.canBeHeard()) != now.canBeHeard()) {
        Event event(Event::SoundPossible);
        event.SetFlag(soundPossible);
        emit SignalPlaybackEvent(event);
    }
    emit SignalPlayStateChanged();
}

} // namespace VexaPlayWindow
