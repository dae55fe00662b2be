/*
 * Offers the playback of recordings to the client and passes the work to a Player. The window, the
 * element and its files are set first, then playback starts in one direction and the Player's
 * session tells what is shown. The session may be touched only while isPlaying() holds. Sound,
 * clips, drawing and measuring belong to the Player's stage, and several of their settings can be
 * made without a playback. CAccessDevicePlaybackCamera finds the files by time itself and then
 * takes the same path.
 */
#include <Davrel/Playback.h>

#include "../Sorvik/Thermometry.h"
#include "Element.h"
#include "Errors.h"
#include "host/world/recordings/Archive.h"
#include "playing/Player.h"

#include <Vexacore/Task.h>

#include <QDateTime>

namespace Davrel
{

CBasePlayback::CBasePlayback() : player(std::make_unique<Player>()) {}

// Stands here because the unique_ptr needs the complete Player to delete it.
CBasePlayback::~CBasePlayback() = default;

void CBasePlayback::RegisterObserver(CPlaybackObserver* observer) { player->stage.notifier.add(observer); }

void CBasePlayback::AsyncUnregisterObserver(CPlaybackObserver* observer)
{
    // The clip is waited for before the observer goes, so that what it reports until then still
    // finds the observer. This call can therefore block.
    player->stage.clip.wait();
    player->stage.notifier.remove(observer);
}

bool CBasePlayback::setParams(WId window, const vexacore::IElement* element,
                              const std::vector<CPlaybackFile*>& files)
{
    return player->setParams(window, element, files);
}

bool CBasePlayback::StartSequencePlayback(const PlaybackParam& param, bool)
{
    // The second argument is the direction: false plays forwards, true in StartReversePlayback
    // plays backwards.
    return player->start(param, false);
}

bool CBasePlayback::StartReversePlayback(const PlaybackParam& param) { return player->start(param, true); }

void CBasePlayback::StopPlayback(bool, int errorModule, int errorCode, bool)
{
    // Module and code together are the reason for the stop; 4-0 means that nothing went wrong.
    player->stop({errorModule, errorCode});
}

void CBasePlayback::DisableParams() { player->forget(); }

bool CBasePlayback::Pause(bool pause) { return player->pause(pause); }

bool CBasePlayback::Frame() { return player->step(); }

bool CBasePlayback::Normal() { return player->normal(); }

// Speeds are steps and not factors: at 2, Fast asks for 3 and Slow for 1. Whether a step exists is
// left to setSpeed.
bool CBasePlayback::Fast() { return player->setSpeed(GetPlaybackSpeed() + 1); }

bool CBasePlayback::Slow() { return player->setSpeed(GetPlaybackSpeed() - 1); }

int CBasePlayback::SetSpeedTo(int speed, bool) { return player->setSpeed(speed); }

bool CBasePlayback::SetPlaybackTime(std::int64_t time, bool, bool) { return player->seek(time); }

bool CBasePlayback::SetPlaybackByFile(std::uint64_t index, bool) { return player->playFile(index); }

bool CBasePlayback::SDKFrame(std::int64_t time)
{
    // The check comes first, so nothing is sought without a playback. The extra true is what sets
    // this apart from CancelSDKFrame, which seeks in the ordinary way.
    return player->needsPlayback() && player->seek(time, true);
}

bool CBasePlayback::CancelSDKFrame(std::int64_t time)
{
    return player->needsPlayback() && player->seek(time);
}

bool CBasePlayback::IsPlaybacking() const { return player->isPlaying(); }

bool CBasePlayback::IsPause() const { return player->transport().paused; }

bool CBasePlayback::IsFrame() const { return player->transport().stepping; }

bool CBasePlayback::IsSDKFrame() const { return player->isPlaying() && player->deviceFrame; }

// The flag is the direction, set for reverse. Without a playback both this and
// IsSequencePlaybacking are false, so one can't be taken as the opposite of the other.
bool CBasePlayback::IsReversePlaybacking() const { return player->isPlaying() && player->about.flag; }

bool CBasePlayback::IsSequencePlaybacking() const { return player->isPlaying() && !player->about.flag; }

bool CBasePlayback::IsConvertPlaybacking() const
{
    return player->isPlaying() && player->session->about().param.transcoded;
}

// Tells whether files have been set, not whether they are playing.
bool CBasePlayback::IsEnable() const { return player->list && !player->list->isEmpty(); }

std::int64_t CBasePlayback::GetOSDTime() const { return player->isPlaying() ? player->session->time() : -1; }

int CBasePlayback::GetPlaybackSpeed() const { return player->transport().speed; }

const CPlaybackFile* CBasePlayback::GetCurPlayFile() const
{
    // Nothing may be shown although playback runs, so the result is null in that case too. The
    // pointer leads into the session's list and mustn't be kept longer than that list lives.
    const auto shown = player->isPlaying() ? player->session->shown() : std::nullopt;
    return shown ? &(*player->session->about().list)[shown->file] : nullptr;
}

bool CBasePlayback::IsGetStreamFromNAS() const
{
    const auto file = GetCurPlayFile();
    return file && file->GetFileType() == CPlaybackFile::NasContinuous;
}

int CBasePlayback::GetPort() const { return player->isPlaying() ? player->session->about().port : -1; }

bool CBasePlayback::OpenSound() { return player->openSound(); }

void CBasePlayback::CloseSound() { player->closeSound(); }

bool CBasePlayback::IsOpenSound() const { return player->stage.sound.isOpen(); }

bool CBasePlayback::SetVolume(int volume)
{
    player->setVolume(volume);
    return true;
}

int CBasePlayback::GetVolume() const { return player->stage.sound.volume; }

bool CBasePlayback::Snapshot() { return player->snapshot(Sorvik::SnapshotType::Jpeg); }

bool CBasePlayback::SnapshowByType(Sorvik::SnapshotType type) { return player->snapshot(type); }

std::string CBasePlayback::GetLastSnapshotPath() const { return player->lastSnapshot; }

void CBasePlayback::SetLastSnapshotPath(const std::string& path) { player->lastSnapshot = path; }

bool CBasePlayback::StartClips() { return player->startClip(); }

void CBasePlayback::StopClips() { player->stage.clip.stop(); }

bool CBasePlayback::IsClips() const { return player->stage.clip.isRunning(); }

bool CBasePlayback::GetPictureSize(unsigned& width, unsigned& height) const
{
    const auto shown = player->isPlaying() ? player->session->shown() : std::nullopt;
    // Refuses before anything is written, so the caller's width and height keep their values.
    if (!shown) return errors::refuse(errors::notPlaying);
    width = unsigned(shown->frame->width);
    height = unsigned(shown->frame->height);
    return true;
}

bool CBasePlayback::SetDisplayRegion(float left, float top, float right, float bottom)
{
    if (!player->needsPlayback()) return false;
    const QRectF region(QPointF(left, top), QPointF(right, bottom));
    // The edges are fractions of the picture, and what lies outside is cut off: from -0.2 to 0.5
    // becomes from 0 to 0.5.
    player->stage.display.setRegion(region & QRectF(0, 0, 1, 1));
    // A paused playback has no next picture to show the change, so the current one is drawn again.
    // The other methods that alter the display do this for the same reason.
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::SetRegion(const std::vector<Sorvik::Sharp>& shapes, int index)
{
    player->stage.display.setShapes(shapes, index);
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::RefreshPlay()
{
    // Unlike the setters around it, this reports false without a playback. While pictures are
    // running it returns true as well.
    if (!player->isPlaying()) return false;
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::DisplayOnAnotherWindow(unsigned index, WId window, bool show)
{
    return player->showIn(index, window, show);
}

bool CBasePlayback::RegisterDrawFun(DrawFun function, void* user, unsigned)
{
    player->stage.display.setDrawFunction(function, user);
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::RegisterAudioDBCBFun(AudioDBFun function, void* user)
{
    player->stage.levels.set(function, user);
    return true;
}

bool CBasePlayback::ReisterPlaybackThermometricDataFun(int, ThermometricDataFun function, void* user)
{
    player->stage.thermometry.set(function, user);
    return true;
}

bool CBasePlayback::OpenShowRegion()
{
    // Needs the files to be set, as the camera comes from their list, but no running playback. A
    // camera without a thermometric record has no regions to show.
    if (!player->list || Sorvik::thermometricRecord(player->list->camera()).empty())
        return errors::refuse(errors::notSupported);
    player->stage.display.setMeasuredRegions(player->list->camera());
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::CloseShowRegion()
{
    player->stage.display.setMeasuredRegions({});
    player->redrawWhilePaused();
    return true;
}

bool CBasePlayback::GetTemperatureData(Sorvik::TemperatureData& data, int, int, float x, float y)
{
    // Asks by camera and position alone; the time that playback has reached plays no part. On
    // refusal the caller's data stays unchanged.
    const auto measured = player->list ? Sorvik::temperatureAt(player->list->camera(), x, y) : std::nullopt;
    if (!measured) return errors::refuse(errors::notSupported);
    data = *measured;
    return true;
}

/** The simulated recordings hold no target boxes and need no session. Their panoramic view is Sorvik's. */
void CBasePlayback::setDeviceIsEagle(bool) {}

void CBasePlayback::SetEagleEyePlayBackParam(const vexacore::ICamera::EagleEyePlayBackStruct&) {}

void CBasePlayback::SetSelectInfoToDraw(bool, int) {}

void CBasePlayback::SetRuvexSession(const std::string&) {}

void CBasePlayback::RuvexPlayCallback(int, int, int) {}

CPlaybackCamera::CPlaybackCamera(bool) {}

void CPlaybackCamera::clearFileByTime(std::int64_t begin, std::int64_t end)
{
    player->takeFilesAway(begin, end);
}

bool CPlaybackCamera::SetSmartPlayControl(const std::vector<CPlaybackFile*>& files)
{
    std::vector<world::Span> stretches;
    // Files count in seconds and the stretches in milliseconds, so a file from 100 to 160 becomes
    // 100000 to 160000. The pointers are read here and not kept, and none may be null.
    for (const auto file : files)
        stretches.push_back({file->GetFileBegTime() * 1000, file->GetFileEndTime() * 1000});
    // The change holds the local list by reference and empties it, so it has to run once and
    // before changeSmartSpeeds returns.
    player->changeSmartSpeeds([&](SmartSpeeds& smart) { smart.stretches = std::move(stretches); });
    return true;
}

bool CPlaybackCamera::SetSmartPlayControlMode(bool on)
{
    // Touches the switch alone; stretches and speeds stay for the next time it is turned on.
    player->changeSmartSpeeds([on](SmartSpeeds& smart) { smart.on = on; });
    return true;
}

bool CPlaybackCamera::SetSmartPlayControlSpeed(int between, int within)
{
    player->changeSmartSpeeds([=](SmartSpeeds& smart) {
        // Both speeds go through possibleSpeed before they are stored, so what is kept can differ
        // from what was asked for.
        smart.between = possibleSpeed(between);
        smart.within = possibleSpeed(within);
    });
    return true;
}

CPlaybackTask::CPlaybackTask(bool) {}

bool CPlaybackTask::SetParams(WId window, vexacore::ITask* task, const std::vector<CPlaybackFile*>& files)
{
    // A task is an element like a camera, so it shares the path of the base class.
    return setParams(window, task, files);
}

CAccessDevicePlaybackCamera::CAccessDevicePlaybackCamera() = default;

CAccessDevicePlaybackCamera::~CAccessDevicePlaybackCamera() = default;

bool CAccessDevicePlaybackCamera::startPlaybackForAccessDeviceByTime(vexacore::ICamera* camera,
                                                                     const std::int64_t& begin,
                                                                     const std::int64_t& end, WId window)
{
    const std::int64_t now = QDateTime::currentSecsSinceEpoch();
    const auto id = camera ? camera->GetElementID() : std::string();
    std::vector<CPlaybackFile> recorded;
    for (const auto& [span, manual, bytes] : world::Archive::instance().find(id, {begin, end})) {
        // A recording that ends just when the wanted time begins has nothing to show.
        if (span.end <= begin) continue;
        // What is still being recorded goes on while it is shown.
        const std::int64_t last = span.end < now ? std::min(end, span.end) : end;
        // Cuts the recording to the wanted time. For 100 to 200, one from 50 to 150 that has ended
        // gives 100 to 150; if it is still running, it gives 100 to 200.
        recorded.emplace_back(0, std::string(), CPlaybackFile::Continuous, std::max(begin, span.begin), last,
                              CPlaybackFile::Scheduled);
    }
    std::vector<CPlaybackFile*> files;
    // Pointers are taken only now that the list is complete, because a growing vector moves its
    // entries. They are good until this method returns.
    for (auto& file : recorded) files.push_back(&file);
    // Playback starts only if the files were accepted; a failure of either step gives false.
    return playback.SetParams(window, camera, files) && playback.StartSequencePlayback({}, true);
}

void CAccessDevicePlaybackCamera::stopPlaybackForAccessDevice()
{
    // Gives 4-0 as the reason, so the stop doesn't count as an error.
    playback.StopPlayback(false, errors::none.first, errors::none.second, false);
}

} // namespace Davrel
