/*
 * Controls one playback from the GUI thread. setParams() chooses camera and files, start() builds
 * a session with its own thread, and the other calls hand it changes through Session::change().
 * Leaving a session cancels it at once but gives the object to the notifier, which releases it
 * later, so the GUI never waits for decoding. Each notification is a copy of the shared element
 * description with the event filled in.
 */
#include "Player.h"

#include "../../Salvik/SavedPicture.h"
#include "../../Salvik/Settings.h"
#include "../../Sorvik/EagleEye.h"
#include "../Element.h"

#include <Halvine/SystemStatusMonitor.h>

#include <QCoreApplication>
#include <QDateTime>
#include <QThreadPool>
#include <QTimer>

#include <algorithm>
#include <malloc.h>

namespace Davrel
{
namespace
{

// As the start of a reverse playback this means the end of the list, not a second.
constexpr std::int64_t lastEnd = 4294967295;

/** The pictures of a replay lay in the heaps of many threads, and those keep what is free. */
void giveMemoryBack()
{
    // A replay that follows at once needs the same memory again, and starts sooner when it's still there.
    constexpr std::chrono::seconds delay(3);
    // Counts the requests, so that of several close together only the last one trims.
    static std::atomic<int> calls = 0;
    // Three sessions released within the delay get the numbers 1, 2 and 3; when the timers fire,
    // only 3 still equals the counter. The trimming itself runs in the pool, so it doesn't hold up
    // the GUI.
    const auto trim = [call = ++calls] {
        if (call == calls) QThreadPool::globalInstance()->start([] { malloc_trim(0); });
    };
    if (const auto application = QCoreApplication::instance())
        QMetaObject::invokeMethod(application, [=] { QTimer::singleShot(delay, application, trim); });
}

} // namespace

Player::~Player()
{
    stop(errors::none);
    // Sessions that are still on their way out use what follows here.
    stage.notifier.wait();
}

bool Player::setParams(WId newWindow, const vexacore::IElement* element,
                       const std::vector<CPlaybackFile*>& files)
{
    // This comes before the checks: after a refusal the former list is still there, but its
    // playback is over.
    stop(errors::none);
    if (!element) return errors::refuse(errors::noCamera);
    auto next = std::make_shared<Playlist>(recordingCamera(*element), files);
    if (next->isEmpty()) return errors::refuse(errors::nothingRecorded);
    list = std::move(next);
    window = newWindow;
    soundOnly = element->GetElementType() == vexacore::IAudioInput::elementType;
    const auto info = elementInfo(*element);
    // Another day of the same camera is played as before.
    if (!about.info.strText3.empty() && about.info.strText3 != info.strText3) {
        smart.on = false;
        smart.stretches.clear();
    }
    about.info = info;
    about.task = taskInfo(*element);
    return true;
}

void Player::takeFilesAway(std::int64_t begin, std::int64_t end)
{
    if (!list) return;
    std::vector<CPlaybackFile*> rest;
    for (std::size_t place = 0; place < list->size(); ++place) {
        const auto& file = (*list)[place];
        // Only files that lie wholly within the range go: for 100 to 200, a file from 120 to 200
        // is removed and one from 150 to 210 stays.
        if (file.GetFileBegTime() < begin || file.GetFileEndTime() > end)
            rest.push_back(const_cast<CPlaybackFile*>(&file));
    }
    // The list is replaced, not altered, because a running session shares the old one and reads it
    // from other threads.
    list = std::make_shared<Playlist>(list->camera(), rest);
}

void Player::forget()
{
    stop(errors::none);
    list.reset();
    window = 0;
}

std::optional<std::int64_t> Player::startOf(std::int64_t seconds, bool reverse) const
{
    // Only a start at the second that is being shown counts as a change of direction or quality;
    // with another second the place is looked up anew.
    const bool goesOn = isPlaying() && session->time() == seconds;
    const auto shown = goesOn ? session->shown() : std::nullopt;
    // A change of direction goes on from the very picture that is shown.
    if (shown) return reverse ? shown->time : shown->time + nearMs + 1;
    if (reverse && seconds == lastEnd) return list->end();
    if (!reverse && seconds == -1) return list->begin();
    return pictureAt(seconds, reverse);
}

std::optional<std::int64_t> Player::pictureAt(std::int64_t seconds, bool reverse) const
{
    // A reverse reel shows the picture before the moment it is given, so the moment is moved on a
    // little to include the picture of that second.
    const auto ms = seconds * 1000;
    if (list->at(ms)) return reverse ? ms + nearMs : ms;
    // Backwards, a file can also be entered at its end.
    return reverse && list->at(ms - 1) ? std::optional(ms) : std::nullopt;
}

bool Player::start(PlaybackParam param, bool reverse)
{
    if (!list || list->isEmpty()) return errors::refuse(errors::nothingRecorded);
    const auto begin = startOf(param.startTime, reverse);
    if (!begin) return errors::refuse(errors::nothingRecorded);
    const auto target = Salvik::VideoSurface::find(window);
    if (!target && !soundOnly) return errors::refuse(errors::noWindow);

    // Another direction or quality of what is playing shows the same part of the picture.
    if (!isPlaying()) stage.display.setRegion({});
    // The old session goes before the flag changes, so a closing sound is still reported with the
    // old direction.
    leaveSession();
    about.flag = reverse;
    // Must precede the session, whose thread starts in the constructor and may send notifications
    // at once.
    tell(PlaybackOpening);
    session = std::make_shared<Session>(
        Session::Script{list, about, param, reverse, *begin, Sorvik::newPort()}, stage, smart);
    surface = soundOnly ? nullptr : target;
    if (!surface) return true;
    surface->setLive(true);
    session->setScreen(0, surface->videoScreen());
    return true;
}

bool Player::leaveSession()
{
    if (!session) return false;
    // False when the session had already ended by itself; stop() then stays silent, because the
    // end has been reported.
    const bool ran = session->cancel();
    stage.clip.stop();
    closeSound();
    deviceFrame = false;
    // A film that is being drawn takes a moment to let go; the window doesn't wait for it.
    stage.notifier.then([session = std::exchange(session, nullptr)]() mutable {
        session.reset();
        giveMemoryBack();
    });
    if (surface) surface->setLive(false);
    for (const auto& [index, other] : others)
        if (other) other->setLive(false);
    others.clear();
    return ran;
}

void Player::stop(const Keel::Error::ErrorCode& reason)
{
    stage.display.setRegion({});
    if (leaveSession()) tell(reason == errors::none ? PlaybackStopped : PlaybackFailed, reason);
}

bool Player::pause(bool on)
{
    if (!needsPlayback()) return false;
    // Asking for the present state succeeds without another notification.
    if (session->transport().paused == on) return true;
    session->change([on](Transport& transport) { transport.paused = on; });
    tell(on ? PlaybackPaused : PlaybackResumed);
    return true;
}

bool Player::step()
{
    if (!needsPlayback()) return false;
    // Steps add up: three quick calls leave three to go, and the session takes one off for each
    // picture shown before it holds again.
    session->change([](Transport& transport) {
        transport.paused = false;
        transport.stepping = true;
        ++transport.steps;
    });
    tell(PlaybackSingleFrame);
    return true;
}

bool Player::setSpeed(int speed)
{
    if (!needsPlayback()) return false;
    // Brought into range first, so that a request beyond the limit is recognised as no change when
    // the limit is already set.
    speed = possibleSpeed(speed);
    if (session->transport().speed == speed) return true;
    session->change([speed](Transport& transport) { transport.speed = speed; });
    tell(PlaybackSpeedChanged);
    return true;
}

void Player::changeSmartSpeeds(const std::function<void(SmartSpeeds&)>& edit)
{
    edit(smart);
    if (isPlaying()) session->setSmartSpeeds(smart);
}

bool Player::normal()
{
    // The speed is a power of two, so 0 means 2^0, the normal pace.
    if (!setSpeed(0)) return false;
    const auto before = session->transport();
    if (!before.paused && !before.stepping) return true;
    session->change([](Transport& transport) { transport.paused = transport.stepping = false; });
    deviceFrame = false;
    tell(PlaybackRunning);
    return true;
}

bool Player::seek(std::int64_t time, bool stepping)
{
    // A running reverse playback needs the moment in the form its reel expects; a new one started
    // here runs forwards.
    const auto target = list ? pictureAt(time, isPlaying() && about.flag) : std::nullopt;
    if (!target) return errors::refuse(errors::nothingRecorded);
    if (!isPlaying() && !start({time}, false)) return false;
    // Seek and stepping change in one edit, so the session can't act on half of it. With stepping,
    // the count becomes 1: one picture is shown at the target and then held.
    session->change([&](Transport& transport) {
        transport.seek = target;
        transport.paused = false;
        transport.stepping = stepping;
        transport.steps = stepping;
    });
    deviceFrame = stepping;
    return true;
}

bool Player::playFile(std::uint64_t index)
{
    for (std::size_t place = 0; list && place < list->size(); ++place)
        if ((*list)[place].GetFileIndex() == index) return seek((*list)[place].GetFileBegTime());
    return errors::refuse(errors::nothingRecorded);
}

bool Player::openSound()
{
    if (!needsPlayback()) return false;
    if (stage.sound.isOpen()) return true;
    if (!stage.sound.open()) return errors::refuse(errors::noSpeaker);
    tell(PlaybackSoundOpened);
    return true;
}

void Player::closeSound()
{
    if (stage.sound.close()) tell(PlaybackSoundClosed);
}

void Player::setVolume(int volume)
{
    stage.sound.volume = std::clamp(volume, 0, Salvik::Sound::fullVolume);
    tell(PlaybackVolumeChanged);
}

std::string Player::fileName(std::int64_t ms) const
{
    // With number and suffix, the whole name has room in 64 bytes.
    constexpr int longest = 42;
    // The limit counts UTF-8 bytes, while chopping takes UTF-16 units; a surrogate pair goes as a
    // whole, as half of one is no character. At most 42 bytes and the 15 of the time make 57.
    auto name = QString::fromStdString(about.info.strCameraName);
    while (name.toUtf8().size() > longest) name.chop(name.at(name.size() - 1).isLowSurrogate() ? 2 : 1);
    return (name + QDateTime::fromMSecsSinceEpoch(ms).toString("_yyyyMMddhhmmss")).toStdString();
}

bool Player::snapshot(Sorvik::SnapshotType type)
{
    const auto shown = isPlaying() ? session->shown() : std::nullopt;
    // There is also no picture yet between the start and the first one shown.
    if (!shown || soundOnly) return errors::refuse(errors::notPlaying);
    if (!Halvine::CSystemStatusMonitor::IsSnapshotSpaceEnough()) return errors::refuse(errors::diskFull);
    const auto path = Salvik::savePicture(Sorvik::toImage(shown->frame), Salvik::settings::pictureFolder(),
                                          fileName(shown->time), type);
    if (path.empty()) return false;
    lastSnapshot = path;
    return true;
}

bool Player::startClip()
{
    const auto shown = isPlaying() && !session->transport().paused ? session->shown() : std::nullopt;
    if (!shown) return errors::refuse(errors::notPlaying);
    return stage.clip.start(about, fileName(shown->time), *shown);
}

bool Player::showIn(unsigned index, WId other, bool show)
{
    if (!needsPlayback()) return false;
    const auto target = Salvik::VideoSurface::find(other);
    if (show && !target) return errors::refuse(errors::noWindow);
    if (target) target->setLive(show);
    // Screen 0 is the playback's own window, set in start(), so further windows begin at 1.
    session->setScreen(index + 1, show ? target->videoScreen() : nullptr);
    if (show)
        others[index] = target;
    else
        others.erase(index);
    return true;
}

void Player::redrawWhilePaused()
{
    const auto now = transport();
    // A running playback draws its next picture soon anyway.
    if (now.paused || now.stepping) session->redraw();
}

void Player::tell(std::int32_t event, const Keel::Error::ErrorCode& error)
{
    auto param = about;
    param.eventType = event;
    param.errorModule = error.first;
    param.errorCode = error.second;
    stage.notifier.tell(std::move(param));
}

} // namespace Davrel
