/*
 * Runs one playback in its own thread: run() waits for the camera's key, then calls play(), which
 * does a single thing each time, such as jumping, waiting, fetching or showing a picture. Other
 * threads edit the shared state under the mutex and wake the loop. The mutex is let go during
 * decoding, drawing and notifying, so the state is checked again afterwards. Pictures are timed by
 * an anchor, a pair of clock time and recording time, which is set anew whenever pace or place
 * changes.
 */
#include "Session.h"

#include "../../Sorvik/Thermometry.h"
#include "../Element.h"

#include <cmath>

namespace Davrel
{
namespace
{

using namespace std::chrono_literals;

/** A playback that falls behind by more than this goes on from where it is. */
constexpr auto greatestLag = 400ms;
/** Recordings that are further apart follow each other at once. */
constexpr std::int64_t longestPauseMs = 1500;
/** Faster than this, pictures are only shown now and then. */
constexpr auto shortestPresence = 25ms;
/** Beyond so many pixels a second only key pictures are decoded. */
constexpr double mostPixels = 250e6;
constexpr double frameRate = 25;
constexpr std::int64_t analysedMs = 1000;

} // namespace

Session::Session(Script newScript, Stage& stage, SmartSpeeds smart)
    : script(std::move(newScript)), stage(stage), smart(std::move(smart)), transcoding(script.param)
{
    thread = std::thread([this] { run(); });
}

Session::~Session()
{
    // Without this the thread could wait for ever and the join would never return.
    cancel();
    thread.join();
}

bool Session::cancel()
{
    std::lock_guard lock(mutex);
    if (ended || cancelled) return false;
    // The second flag makes the reel give up a film it is still waiting for.
    cancelled = interrupted = true;
    woken.notify_all();
    return true;
}

Transport Session::transport() const
{
    std::lock_guard lock(mutex);
    return state;
}

void Session::change(const std::function<void(Transport&)>& edit)
{
    std::lock_guard lock(mutex);
    edit(state);
    if (state.seek) interrupted = true;
    // Time is counted from the picture on show, so a pause isn't caught up on and a new speed
    // applies only from now on.
    anchor.reset();
    if (current) anchor = {Clock::now(), current->time};
    woken.notify_all();
}

void Session::setSmartSpeeds(const SmartSpeeds& speeds)
{
    change([&](Transport&) { smart = speeds; });
}

void Session::redraw()
{
    std::lock_guard lock(mutex);
    state.redraw = true;
    woken.notify_all();
}

void Session::setScreen(unsigned index, std::shared_ptr<Salvik::VideoScreen> screen)
{
    std::lock_guard lock(mutex);
    if (screen)
        screens[index] = std::make_shared<Screen>(stage.display, std::move(screen), script.port);
    else
        screens.erase(index);
    // A new screen gets the current picture even while paused.
    state.redraw = true;
    woken.notify_all();
}

std::optional<Picture> Session::shown() const
{
    std::lock_guard lock(mutex);
    return current;
}

void Session::run()
{
    if (!awaitKey()) return;
    if (script.reverse)
        reel = std::make_unique<ReverseReel>(script.list, interrupted);
    else
        reel = std::make_unique<ForwardReel>(script.list, interrupted);
    reel->seek(script.start);
    Lock lock(mutex);
    while (!cancelled && !ended) play(lock);
}

bool Session::awaitKey()
{
    bool told = false;
    while (checkCamera()) {
        if (!isLocked(script.list->camera())) return !cancelled;
        if (!std::exchange(told, true)) tell(PlaybackKeyRequired, errors::keyNeeded);
        Lock lock(mutex);
        // Waits on the condition instead of sleeping, so cancelling ends it at once; otherwise key
        // and camera are checked again after 200 ms.
        if (woken.wait_for(lock, 200ms, [this] { return cancelled.load(); })) return false;
    }
    return false;
}

bool Session::checkCamera()
{
    cameraChecked = Clock::now();
    const auto problem = cameraProblem(script.list->camera());
    if (problem == errors::none) return true;
    finish(PlaybackFailed, problem);
    return false;
}

void Session::play(Lock& lock)
{
    // Even while holding, the first picture and the one after a jump are still fetched and shown.
    const bool holding = state.paused || (state.stepping && !state.steps);
    if (state.seek)
        jump(lock);
    else if (std::exchange(state.redraw, false) && current) {
        const auto picture = *current;
        lock.unlock();
        present(picture.frame);
        lock.lock();
    } else if (holding && current && !jumped)
        woken.wait(lock);
    else if (!next)
        fetch(lock);
    else if (const auto time = due(*next); !state.stepping && time > Clock::now())
        woken.wait_until(lock, time);
    else
        showNext(lock);
}

void Session::jump(Lock& lock)
{
    const auto target = *std::exchange(state.seek, {});
    // Cleared so that the reel can work again, but a cancellation stays in force; the lock keeps
    // one from slipping in between.
    interrupted = cancelled.load();
    next.reset();
    read.reset();
    transcoding.restart();
    anchor.reset();
    jumped = true;
    lock.unlock();
    reel->seek(target);
    lock.lock();
}

void Session::fetch(Lock& lock)
{
    // Sound is only decoded for forward playback at pace 1, and only when something takes it.
    const bool normal = !script.reverse && pace() == 1 && !state.stepping;
    // For 1920 x 1080, a pace of 4 gives about 207 million pixels a second and every picture is
    // decoded; a pace of 8 gives about 415 million and key pictures must do.
    const double pixels = size.width() * size.height() * frameRate * pace();
    lock.unlock();
    reel->listen(normal && (stage.sound.isOpen() || stage.clip.isRunning() || stage.levels.isSet()));
    reel->skim(pixels > mostPixels);
    const bool reachable = Clock::now() - cameraChecked < 1s || checkCamera();
    auto picture = reachable ? reel->next() : std::nullopt;
    lock.lock();
    // The state may have changed while the lock was free; after a new seek, this picture belongs
    // to the old place.
    if (cancelled || ended || state.seek) return;
    if (picture) {
        const bool hops =
            read && read->first != picture->film && std::abs(picture->time - read->second) > longestPauseMs;
        read = {picture->film, picture->time};
        if (hops && pixels <= mostPixels) anchor.reset();
        next = std::move(picture);
        return;
    }
    const auto error = reel->error();
    lock.unlock();
    if (error == Keel::Error::ErrorCode{})
        finish(PlaybackEnded, errors::none);
    else
        finish(PlaybackFailed, error);
    lock.lock();
}

double Session::pace() const
{
    // Speed 2 plays four times as fast, speed -1 at half the pace.
    if (!smart.on || !current) return std::exp2(state.speed);
    const bool within = std::ranges::any_of(
        smart.stretches, [this](const world::Span& span) { return span.holds(current->time); });
    return std::exp2(within ? smart.within : smart.between);
}

Session::Clock::time_point Session::due(const Picture& picture) const
{
    // Without an anchor the picture is due at once.
    if (!anchor) return {};
    // With the anchor at 5000 and a pace of 2, a picture at 5400 is due 200 ms after it. The
    // absolute distance serves both directions.
    const std::chrono::duration<double, std::milli> passed(std::abs(picture.time - anchor->second) / pace());
    return anchor->first + std::chrono::duration_cast<Clock::duration>(passed);
}

void Session::showNext(Lock& lock)
{
    auto picture = *std::exchange(next, {});
    const auto now = Clock::now();
    if (!anchor || state.stepping || now - due(picture) > greatestLag) anchor = {now, picture.time};
    const auto frame = transcoding.convert(picture.frame, picture.time);
    // Returns before a step is counted, so stepping goes on to the next picture.
    if (!frame) return;
    if (state.steps) --state.steps;
    const bool analysed = analyse(picture);
    picture.frame = frame;
    const bool otherFile = current && current->file != picture.file;
    const bool sizeChanged = std::exchange(size, Sorvik::sizeOf(frame)) != size;
    const double paceBefore = pace();
    current = picture;
    // The new picture may enter or leave a smart stretch. With the old anchor, time already played
    // would be reckoned at the new pace.
    if (pace() != paceBefore) anchor = {now, picture.time};
    shownTime = picture.time;
    // At a pace of 8, pictures 40 ms apart come every 5 ms, so most aren't drawn; they still count
    // as current.
    const bool crowded = pace() > 1 && now - presented < shortestPresence;
    lock.unlock();

    if (otherFile) stage.display.setRegion({});
    if (!crowded) present(frame);
    hear(picture);
    measure(picture.time);
    if (!std::exchange(started, true)) tell(PlaybackStarted);
    if (sizeChanged) tell(PlaybackSizeChanged);
    if (analysed) tell(PlaybackAnalysed);
    // Cleared only here because hear() tells the clip about the jump.
    const bool arrived = std::exchange(jumped, false);
    if (otherFile || arrived) tell(otherFile ? PlaybackNextFile : PlaybackRunning);
    lock.lock();
}

bool Session::analyse(const Picture& picture)
{
    // With 25 pictures and 500000 bytes in 1000 ms, the result is 25 pictures and 500000 bytes a
    // second, before the limit. A distance of 2000 ms or more isn't reported.
    const auto passed = std::abs(picture.time - counted.since);
    const bool complete = passed >= analysedMs && passed < 2 * analysedMs;
    if (complete) {
        stream.bytesPerSecond = transcoding.limit(int(counted.bytes * 1000 / passed));
        stream.frameRate = int(std::lround(counted.pictures * 1000. / double(passed)));
    }
    // After a jump it begins anew.
    if (passed >= analysedMs) counted = {picture.time};
    ++counted.pictures;
    counted.bytes += picture.frame->pkt_size;
    return complete;
}

void Session::present(const Sorvik::Frame& frame)
{
    presented = Clock::now();
    Lock lock(mutex);
    // The copy keeps the screens alive while they prepare without the lock, even if setScreen()
    // removes one.
    const auto all = screens;
    lock.unlock();
    for (const auto& [index, screen] : all) {
        const auto present = screen->presenter.prepare(frame);
        lock.lock();
        // Checked under the lock, so nothing more is drawn once cancel() has returned.
        if (present && !cancelled) present();
        lock.unlock();
    }
}

void Session::hear(const Picture& picture)
{
    stage.clip.add(picture, jumped);
    if (picture.sound.empty()) return;
    if (stage.levels.isSet()) stage.levels(Sorvik::levelOf(picture.sound));
    if (!cancelled) stage.sound.play(picture.sound);
}

void Session::measure(std::int64_t time)
{
    // Measured at most once per second of recording time, whatever the pace.
    if (!stage.thermometry.isSet() || std::abs(time - measured) < 1000) return;
    measured = time;
    const auto record = Sorvik::thermometricRecord(script.list->camera());
    // Points into the record, which must outlive the call below.
    const AdditionDataInfo info{record.data(), int(record.size())};
    if (!record.empty()) stage.thermometry(script.port, &info);
}

void Session::finish(std::int32_t event, const Keel::Error::ErrorCode& error)
{
    {
        std::lock_guard lock(mutex);
        // Under one lock either cancel() or the end wins. Once ended is set, cancel() no longer
        // takes effect, so the notifications below still go out.
        if (cancelled) return;
        ended = true;
        for (const auto& [index, screen] : screens) screen->surface->setLive(false);
    }
    stage.clip.stop();
    if (stage.sound.close()) tell(PlaybackSoundClosed);
    tell(event, error);
}

void Session::tell(std::int32_t event, const Keel::Error::ErrorCode& error)
{
    auto param = script.about;
    param.eventType = event;
    param.result = event == PlaybackEnded;
    param.stream = stream;
    param.stream.width = size.width();
    param.stream.height = size.height();
    param.errorModule = error.first;
    param.errorCode = error.second;
    // Held while notifying, so this session adds nothing after cancel() has returned true.
    std::lock_guard lock(mutex);
    if (!cancelled) stage.notifier.tell(std::move(param));
}

} // namespace Davrel
