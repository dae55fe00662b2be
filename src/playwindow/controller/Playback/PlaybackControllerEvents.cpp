#include "PlaybackController.h"

#include <cstring>

namespace VexaPlayWindow
{

namespace
{

using Event = CPlaybackRemoteEvent;

/** Errors of the device library. */
constexpr int deviceModule = 50;
constexpr int streamBroken = 2206;
/** Errors of the consumer cloud, which has ways of its own to tell them. */
constexpr int cloudModule = 62;

bool isMendingStream(const Event& event)
{
    return event.GetErrorModule() == deviceModule && (event.GetErrorCode() == 1 || event.GetErrorCode() == 2);
}

QByteArray bytesOf(const Salvik::StreamInfo& info)
{
    return QByteArray(reinterpret_cast<const char*>(&info), sizeof info);
}

} // namespace

/** The player tells things in their order, so what comes before the word of a start is about the playback
 * before. */
bool CBaseCameraPlaybackController::isLate(const Event& event)
{
    const int state = event.GetState();
    if (state == Event::Opening) --untoldStarts;
    const bool tellsOfRunning = (state >= Event::Opening && state <= Event::Running) ||
                                state == Event::StreamKeyRequired || state == Event::AnalysisEnded;
    return tellsOfRunning && (untoldStarts > 0 || !running);
}

void CBaseCameraPlaybackController::OnPlaybackEvent(const Event& event)
{
    if (isLate(event)) return;
    switch (event.GetState()) {
    case Event::Started:
    case Event::NextFile:
    case Event::Running:
        handleRunning(event);
        break;
    case Event::Ended:
    case Event::AnalysisEnded:
    case Event::Stopped:
        reconnecting = false;
        ended();
        break;
    case Event::Failed:
        handleFailure(event);
        break;
    case Event::SyncPaused:
        if (sync) emit SignalSyncPause();
        break;
    case Event::Resumed:
        emit SignalCancelPause();
        break;
    case Event::SpeedChanged:
        emit SignalPlaySpeedChanged(player.GetPlaybackSpeed());
        break;
    case Event::Interrupted:
        Pause(true);
        messages.note(shown.displayName() + ' ' +
                      messages.text("Vexa-Core_Client.35af2e5612ca495d85e468991fe1f653.msg").arg(5));
        break;
    default:
        handleMedia(event);
        break;
    }
    refresh();
    emit SignalPlaybackEvent(event);
}

void CBaseCameraPlaybackController::handleRunning(const Event& event)
{
    opening = reconnecting = false;
    clock.start();
    if (event.GetState() == Event::Started) {
        showThermometry();
        resumePanorama();
        emit SignalPlaybackStarted();
    }
    if (event.GetState() == Event::NextFile) emit SignalSwitchFile();
    if (restoring) {
        restore();
        return;
    }
    if (keptSound && !player.IsReversePlaybacking()) {
        const int volume = *std::exchange(keptSound, {});
        if (OpenSound()) SetVolume(volume);
    }
}

void CBaseCameraPlaybackController::handleFailure(const Event& event)
{
    const int module = event.GetErrorModule();
    const int code = event.GetErrorCode();
    const bool isMending = reconnecting && isMendingStream(event);
    reconnecting = isMending || (module == deviceModule && code == streamBroken);
    if (!isMending && module != cloudModule)
        messages.error(shown.displayName(), "PlaybackFailed", {module, code});
    emit signalPlaybackException(module, code);
    ended();
}

void CBaseCameraPlaybackController::handleMedia(const Event& event)
{
    constexpr int keyModule = 65;
    constexpr int keyNeeded = 104;
    const Keel::Error::ErrorCode why{event.GetErrorModule(), event.GetErrorCode()};
    const PlaybackEventInfo about = event.GetPlaybackInfo();
    switch (event.GetState()) {
    case Event::PictureSaved:
        if (about.strText3 == shown.id) media.listOwnPicture(shown, event.GetFilePath());
        break;
    case Event::ClipStarted:
        emit SignalRecordChanged(true);
        break;
    case Event::ClipStopped:
        emit SignalRecordChanged(false);
        break;
    case Event::ClipSaved:
        media.addClip(about.strText3,
                      {event.GetFilePath(), event.GetSavePath(), event.GetBegTime(), event.GetEndTime()},
                      event.GetClipStart());
        break;
    case Event::ClipFailed:
    case Event::ClipBroken:
        messages.error(QString::fromStdString(about.strCameraName), "ClippingFailed", why);
        break;
    case Event::SoundFailed:
        messages.error(shown.displayName(), "OpeningSoundFailed", why);
        break;
    case Event::SizeChanged:
        emit SignalPictureSizeChanged();
        break;
    case Event::StreamKeyRequired:
        emit SignalRuvexPlayException(keyModule, keyNeeded);
        emit signalInputStreamKey(shown.id, true);
        break;
    case Event::CloudKeyGiven:
        emit SignalRuvexStreamKeyInput();
        emit signalInputStreamKey({}, false);
        break;
    case Event::AnalysisResult:
        emit signalStateAnalyzeResult(bytesOf(event.GetExtraData()));
        break;
    default:
        break;
    }
}

void CBaseCameraPlaybackController::OnTimerout()
{
    if (media.stopClipOnFullDisk()) return;
    const std::int64_t time = player.GetOSDTime();
    if (time != -1) emit SignalUpdateOSDTime(time);
}

} // namespace VexaPlayWindow
