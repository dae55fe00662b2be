/*
 * Computes where a simulated camera head looks at a given moment, without a timer or thread that
 * moves it. A command replaces the plan held in the motion, and position queries evaluate that
 * plan at the head's own clock. Manual moves, patrols, patterns and presets end in steer, goTo or
 * a followed way, which pass through begin so that a running recording gets the movement that is
 * about to be replaced. One mutex guards the shared state. It isn't recursive: public methods take
 * it, while the private helpers expect it to be held already and must not call a public method.
 */
#include "Head.h"

#include <algorithm>
#include <cmath>

namespace world
{
namespace
{

// Speed of travel to a preset, to the parking position, to a framed spot, and to the first stop of
// a patrol or the start of a pattern.
constexpr double travelSpeed = 60;
constexpr int mostPresets = 300;
constexpr PtzPosition standing{0, 0, 0};

// Codes 21 to 28 are absent here because the table of directions handles them before the switch in
// control.
enum Code : unsigned
{
    Light = 2,
    Wiper = 3,
    SetPreset = 8,
    ClearPreset = 9,
    ZoomIn = 11,
    ZoomOut = 12,
    FocusNear = 13,
    FocusFar = 14,
    IrisOpen = 15,
    IrisClose = 16,
    AutoPan = 29,
    AddPatrolPoint = 30,
    ClearPatrolPoint = 33,
    StartRecording = 34,
    StopRecording = 35,
    RunPattern = 36,
    RunPatrol = 37,
    StopPatrol = 38,
    CallPreset = 39,
    StopPattern = 44,
    DeletePattern = 45,
    DeleteAllPatterns = 46,
    Menu = 56
};

// Signs of a movement, multiplied by the speed: 1 is right or up, -1 left or down, and 0 leaves
// that axis still.
struct Direction
{
    unsigned code;
    int right;
    int up;
};

constexpr Direction directions[] = {{21, 0, 1},  {22, 0, -1}, {23, -1, 0},  {24, 1, 0},
                                    {25, -1, 1}, {26, 1, 1},  {27, -1, -1}, {28, 1, -1}};

/** Presets that run a function of the device instead of moving it. */
bool isFunction(unsigned number) { return (number >= 33 && number <= 44) || (number >= 92 && number <= 105); }
// Lies within the second range of isFunction, so preset checks for it only after that test has
// passed.
constexpr unsigned menuPreset = 95;

} // namespace

// Seconds on a steady clock, so that changes of the system time don't make the head jump. It reads
// the time added by advance, so the caller must hold the lock.
double Head::now() const
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count() + ahead;
}

PtzPosition Head::position() const
{
    std::lock_guard lock(mutex);
    return motion.at(now());
}

// The motion runs on the steady clock, so the wall-clock time is first turned into an age. A
// moment 2000 ms ago becomes 2.0 and is looked up at now() - 2.0. Time added by advance shifts
// this result too.
PtzPosition Head::positionAt(std::int64_t ms) const
{
    using namespace std::chrono;
    const duration<double> passed = system_clock::now() - system_clock::time_point(milliseconds(ms));
    std::lock_guard lock(mutex);
    return motion.at(now() - passed.count());
}

void Head::place(const PtzPosition& position)
{
    std::lock_guard lock(mutex);
    motion = Motion(position);
}

bool Head::isMoving() const
{
    std::lock_guard lock(mutex);
    return motion.movesAt(now()) || current.focusing || current.iris;
}

HeadState Head::state() const
{
    std::lock_guard lock(mutex);
    return current;
}

void Head::advance(double seconds)
{
    std::lock_guard lock(mutex);
    ahead += seconds;
}

// The request is noted before a failure is looked up, so commands that fail are listed too. The
// earliest ordered failure whose text begins the request is used up: "Control 21" fails one
// "Control 21 start 4", and the next one passes unless another failure is lined up.
Head::Error Head::receive(const std::string& request, bool command)
{
    std::lock_guard lock(mutex);
    if (command)
        received.push_back(request);
    else
        ++questions[request];
    const auto ordered = std::ranges::find_if(
        failures, [&](const auto& failure) { return request.starts_with(failure.first); });
    if (ordered == failures.end()) return SDK_DEV_NOERROR;
    const Error error = ordered->second;
    failures.erase(ordered);
    return error;
}

std::vector<std::string> Head::commands() const
{
    std::lock_guard lock(mutex);
    return received;
}

int Head::timesAsked(const std::string& question) const
{
    std::lock_guard lock(mutex);
    const auto found = questions.find(question);
    return found == questions.end() ? 0 : found->second;
}

void Head::forgetCommands()
{
    std::lock_guard lock(mutex);
    received.clear();
    questions.clear();
}

void Head::failNext(const std::string& request, Error error)
{
    std::lock_guard lock(mutex);
    failures.emplace_back(request, error);
}

// Appends what was driven since the motion was last replaced to the pattern being recorded. It has
// to run before each replacement, or that stretch would be missing from the pattern.
void Head::keepRecording()
{
    if (!current.recording) return;
    std::vector<Motion::Leg>& way = patterns[current.recording].way;
    const std::vector<Motion::Leg> latest = motion.wayUntil(now());
    way.insert(way.end(), latest.begin(), latest.end());
}

// Ends whatever ran before. Call it before changing the motion, because the recording still needs
// the old way, and set the number of a new patrol or pattern only afterwards, because it is
// cleared here. The recording itself stays on, so one pattern can span many movements.
void Head::begin(Doing next)
{
    keepRecording();
    doing = next;
    current.autoPan = next == Doing::AutoPan;
    current.patrol = current.pattern = 0;
}

void Head::steer(const PtzPosition& rate)
{
    begin(Doing::Steered);
    motion.drive(now(), rate);
}

// The time is taken once, so that the leg starts exactly where the head is at the moment the way
// begins.
void Head::goTo(const PtzPosition& target)
{
    begin(Doing::OnItsWay);
    const double time = now();
    motion.follow(time, {Motion::between(motion.at(time), target, travelSpeed)});
}

Head::Error Head::control(unsigned code, bool stop, int speed)
{
    std::lock_guard lock(mutex);
    // Only manual movement is carried over into the next command. Zooming while a patrol or auto
    // pan runs therefore starts from standstill and ends it, whereas zooming during a manual pan
    // keeps the pan.
    const PtzPosition before = doing == Doing::Steered ? motion.rateAt(now()) : standing;
    // What is far away must not rush through the picture, and must grow as fast as what is near.
    const double zoom = motion.at(now()).zoom;
    // Speed 4 at zoom 2 gives 5 * 4 / 2 = 10. Speeds outside 1 to 7 are brought to the nearest
    // limit.
    const double rate = 5.0 * std::clamp(speed, 1, 7) / zoom;

    const auto* direction = std::ranges::find(directions, code, &Direction::code);
    if (direction != std::end(directions)) {
        // The stop of any direction ends the movement; what the head does by itself goes on.
        if (!stop)
            steer({rate * direction->right, rate * direction->up, before.zoom});
        else if (doing == Doing::Steered)
            steer({0, 0, before.zoom});
        return SDK_DEV_NOERROR;
    }
    switch (code) {
    case ZoomIn:
    case ZoomOut:
        // A stop that arrives while the head patrols or travels must not interrupt it, so it
        // counts only for manual movement. A start at zoom 4 zooms at a rate of 4 or -4 and keeps
        // pan and tilt going.
        if (!stop || doing == Doing::Steered)
            steer({before.pan, before.tilt, stop ? 0.0 : code == ZoomIn ? zoom : -zoom});
        break;
    case FocusNear:
    case FocusFar:
        // Focus and iris are mere states beside the motion: they don't end a patrol, and the stop
        // of either direction clears both.
        current.focusing = stop ? 0 : code == FocusFar ? 1 : -1;
        break;
    case IrisOpen:
    case IrisClose:
        current.iris = stop ? 0 : code == IrisOpen ? 1 : -1;
        break;
    case Light:
        current.light = !stop;
        break;
    case Wiper:
        current.wiper = !stop;
        break;
    // Auto pan isn't manual movement, so the stop of a direction leaves it running and only its
    // own stop ends it. The flag is set and cleared by begin.
    case AutoPan:
        if (!stop) {
            begin(Doing::AutoPan);
            motion.drive(now(), {rate, 0, 0});
        } else if (current.autoPan)
            steer(standing);
        break;
    case Menu:
        current.menuOpen = true;
        break;
    default:
        return SDK_DEV_NOSUPPORT;
    }
    return SDK_DEV_NOERROR;
}

// Unlike control, the speed doesn't depend on the zoom, and a stop always brings the head to rest,
// even out of a patrol. A share of 50 turns at 35 * 0.5 = 17.5; shares beyond 100 count as 100.
Head::Error Head::joystick(const tagKB3DPTZCONTROL& movement, bool stop)
{
    std::lock_guard lock(mutex);
    constexpr double fastest = 35;
    const auto rate = [&](int share) { return stop ? 0 : std::clamp(share, -100, 100) / 100.0; };
    steer({fastest * rate(movement.iPan), fastest * rate(movement.iTilt), rate(movement.iZoom)});
    return SDK_DEV_NOERROR;
}

Head::Error Head::preset(unsigned code, unsigned number)
{
    std::lock_guard lock(mutex);
    if (number < 1 || number > mostPresets) return SDK_DEV_PARAMETER_ERROR;
    const int key = static_cast<int>(number);
    const auto known = places.find(key);
    switch (code) {
    case SetPreset:
        places[key] = motion.at(now());
        break;
    case ClearPreset:
        places.erase(key);
        names.erase(key);
        break;
    case CallPreset:
        // Function numbers are tested before the stored places, so calling 33 doesn't move the
        // head even if a position was set under it. Once open, the menu stays open when another
        // function is called.
        if (isFunction(number))
            current.menuOpen = current.menuOpen || number == menuPreset;
        else if (known == places.end())
            return SDK_DEV_PARAMETER_ERROR;
        else
            goTo(known->second);
        break;
    default:
        return SDK_DEV_NOSUPPORT;
    }
    return SDK_DEV_NOERROR;
}

// Takes no lock itself, because presets and preset each take it. With 1, 2 and 4 stored, a new
// preset gets 3, which the caller reads back from number. When all 300 are taken, the search ends
// at 301 and preset refuses it.
Head::Error Head::cloudPreset(unsigned code, unsigned& number)
{
    if (code == SetPreset) {
        const std::map<int, PtzPosition> taken = presets();
        number = 1;
        while (taken.contains(static_cast<int>(number))) ++number;
    }
    return preset(code, number);
}

Head::Error Head::patrol(unsigned code, int number, int point, int value)
{
    std::lock_guard lock(mutex);
    if (code == RunPatrol) return runPatrol(number);
    if (code == StopPatrol) {
        // Stopping patrol 2 while patrol 3 runs changes nothing and still counts as done.
        if (current.patrol == number) steer(standing);
        return SDK_DEV_NOERROR;
    }
    if (code != AddPatrolPoint && code != ClearPatrolPoint) return SDK_DEV_NOSUPPORT;
    if (point < 1 || point > SDK_DEV_CRUISEPOINT_V50::maxPoints) return SDK_DEV_PARAMETER_ERROR;
    // Clearing writes an empty point into its slot, and later points keep their places. Its preset
    // number 0 is never stored, so runPatrol passes over it. Points count from 1, slots from 0.
    SDK_DEV_CRUISEPOINT_V50::Point next{};
    if (code == AddPatrolPoint) next = {static_cast<std::uint16_t>(value), 15, 30, 1, {}};
    paths[number].struPoint[point - 1] = next;
    return SDK_DEV_NOERROR;
}

// Points whose preset isn't stored are skipped. If none remains, it fails before begin, and the
// present movement goes on.
Head::Error Head::runPatrol(int number)
{
    std::vector<std::pair<PtzPosition, SDK_DEV_CRUISEPOINT_V50::Point>> stops;
    if (const auto path = paths.find(number); path != paths.end())
        for (const auto& point : path->second.struPoint)
            if (const auto place = places.find(point.wPresetNo); place != places.end())
                stops.emplace_back(place->second, point);
    if (stops.empty()) return SDK_DEV_PARAMETER_ERROR;

    const double time = now();
    // For stops A and B the legs are: here to A, rest at A, A to B, rest at B, B to A. Repetition
    // starts at leg 1, so the approach is travelled once. The minimum of 1 for the rest keeps the
    // repeated part from taking no time, even with a single stop.
    std::vector<Motion::Leg> way{Motion::between(motion.at(time), stops.front().first, travelSpeed)};
    for (std::size_t i = 0; i < stops.size(); ++i) {
        const auto& next = stops[(i + 1) % stops.size()];
        way.push_back(Motion::rest(std::max<int>(1, stops[i].second.wDwell)));
        way.push_back(Motion::between(stops[i].first, next.first, std::max<int>(1, next.second.bySpeed)));
    }
    begin(Doing::OnItsWay);
    motion.follow(time, std::move(way), 1);
    current.patrol = number;
    return SDK_DEV_NOERROR;
}

Head::Error Head::pattern(unsigned code, int number)
{
    std::lock_guard lock(mutex);
    const int chosen = number ? number : 1;
    switch (code) {
    case StartRecording: {
        // Whatever moves goes on moving; from here on its way is kept.
        const double time = now();
        const PtzPosition rate = motion.rateAt(time);
        // The order matters: a recording already under way first gets its last stretch, then the
        // motion restarts at the same rate so that the new recording begins here. Only then is the
        // pattern overwritten, which may be the very one that was being recorded.
        keepRecording();
        motion.drive(time, rate);
        patterns[chosen] = {motion.at(time), {}};
        current.recording = chosen;
        break;
    }
    case StopRecording:
        if (number && current.recording != number) break;
        // Must come before the number is cleared, since without a number nothing is kept.
        keepRecording();
        current.recording = 0;
        break;
    case RunPattern:
        return runPattern(chosen);
    case StopPattern:
        if (current.pattern) steer(standing);
        break;
    case DeletePattern:
        if (current.pattern == number) steer(standing);
        patterns.erase(number);
        break;
    case DeleteAllPatterns:
        if (current.pattern) steer(standing);
        patterns.clear();
        break;
    default:
        return SDK_DEV_NOSUPPORT;
    }
    return SDK_DEV_NOERROR;
}

// Refuses the pattern that is still being recorded, as it would be replayed into itself.
Head::Error Head::runPattern(int number)
{
    const auto known = patterns.find(number);
    if (known == patterns.end()) return SDK_DEV_NOTHING_RECORDED;
    if (current.recording == number) return SDK_DEV_PARAMETER_ERROR;
    const auto& [start, recorded] = known->second;
    // A separate motion plays the recorded legs from time 0 to find where they end: legs of 3 and
    // 2 seconds are asked for their position at 5. From there a closing leg leads back to the
    // start, so the loop from leg 1 has no jump.
    Motion replay(start);
    replay.follow(0, recorded);
    double length = 0;
    for (const Motion::Leg& leg : recorded) length += leg.seconds;

    const double time = now();
    std::vector<Motion::Leg> way{Motion::between(motion.at(time), start, travelSpeed)};
    way.insert(way.end(), recorded.begin(), recorded.end());
    way.push_back(Motion::between(replay.at(length), start, travelSpeed));
    begin(Doing::OnItsWay);
    motion.follow(time, std::move(way), 1);
    current.pattern = number;
    return SDK_DEV_NOERROR;
}

// Turns the middle of the frame to the middle of the picture and magnifies the frame to fill it.
// Coordinates run from 0 to 255. A middle at x = 255 with zoom 2 lies 0.5 * 60 / 2 = 15 degrees to
// the right. Tilt is subtracted because y grows downwards.
Head::Error Head::fill(const SDK_DEV_POINT_FRAME& frame)
{
    std::lock_guard lock(mutex);
    constexpr double scale = 255, widthInDegrees = 60, heightInDegrees = 34;
    const double width = frame.xBottom - frame.xTop, height = frame.yBottom - frame.yTop;
    PtzPosition target = motion.at(now());
    target.pan += ((frame.xTop + frame.xBottom) / 2 / scale - 0.5) * widthInDegrees / target.zoom;
    target.tilt -= ((frame.yTop + frame.yBottom) / 2 / scale - 0.5) * heightInDegrees / target.zoom;
    const double larger = std::max(std::abs(width), std::abs(height));
    // A frame drawn from right to left shows more instead of less.
    if (larger > 0) target.zoom *= width < 0 ? larger / scale : scale / larger;
    target.tilt = std::clamp(target.tilt, -70.0, 30.0);
    target.zoom = std::clamp(target.zoom, 1.0, 25.0);
    goTo(target);
    return SDK_DEV_NOERROR;
}

Head::Error Head::follow(float left, float top, float right, float bottom)
{
    // Keeps the magnification and turns to the middle.
    const int x = static_cast<int>((left + right) / 2 * 255), y = static_cast<int>((top + bottom) / 2 * 255);
    // The edges are fractions of the picture: 0.5 and 1.0 give the middle 0.75 * 255, cut to 191.
    // The lock is left to fill.
    return fill({x, y, x, y, 0});
}

Head::Error Head::patrolAllPresets(bool on)
{
    std::lock_guard lock(mutex);
    if (!on) {
        steer(standing);
        return SDK_DEV_NOERROR;
    }
    if (places.empty()) return SDK_DEV_PARAMETER_ERROR;
    // Path 0 is rebuilt on each start, replacing what was stored there. Presets enter in the order
    // of their numbers, and those beyond the capacity of a path are left out.
    SDK_DEV_CRUISEPOINT_V50& path = paths[0] = {};
    int count = 0;
    for (const auto& [number, place] : places)
        if (count < SDK_DEV_CRUISEPOINT_V50::maxPoints)
            path.struPoint[count++] = {static_cast<std::uint16_t>(number), 5, 30, 1, {}};
    return runPatrol(0);
}

// The head goes home at once; the seconds are merely kept for state. Switching off leaves the head
// where it is.
Head::Error Head::park(bool on, int seconds)
{
    std::lock_guard lock(mutex);
    current.parkSeconds = on ? seconds : 0;
    if (on) goTo(home);
    return SDK_DEV_NOERROR;
}

Head::Error Head::focusOnce()
{
    std::lock_guard lock(mutex);
    current.focusing = 0;
    return SDK_DEV_NOERROR;
}

// Keeps pan and tilt but travels like any other target, so it also ends a patrol, a pattern or
// manual movement.
Head::Error Head::resetLens()
{
    std::lock_guard lock(mutex);
    PtzPosition target = motion.at(now());
    target.zoom = 1;
    current.focusing = current.iris = 0;
    goTo(target);
    return SDK_DEV_NOERROR;
}

void Head::change(bool HeadState::*what, bool on)
{
    std::lock_guard lock(mutex);
    current.*what = on;
}

std::map<int, PtzPosition> Head::presets() const
{
    std::lock_guard lock(mutex);
    return places;
}

std::string Head::presetName(int number) const
{
    std::lock_guard lock(mutex);
    const auto found = names.find(number);
    return found == names.end() ? std::string() : found->second;
}

void Head::setPresetName(int number, const std::string& name)
{
    std::lock_guard lock(mutex);
    names[number] = name;
}

SDK_DEV_CRUISEPOINT_V50 Head::patrolPath(int number) const
{
    std::lock_guard lock(mutex);
    const auto found = paths.find(number);
    return found == paths.end() ? SDK_DEV_CRUISEPOINT_V50{} : found->second;
}

void Head::setPatrolPath(int number, const SDK_DEV_CRUISEPOINT_V50& path)
{
    std::lock_guard lock(mutex);
    paths[number] = path;
}

// Rounds up, so that 0.2 seconds left still read as 1 and 0 means the lock is over. Time added by
// advance shortens it.
int Head::lockTime() const
{
    std::lock_guard lock(mutex);
    return static_cast<int>(std::ceil(std::max(0.0, lockedUntil - now())));
}

void Head::lock(int seconds)
{
    std::lock_guard lock(mutex);
    lockedUntil = now() + seconds;
}

std::map<unsigned, Salvik::FishEyePresetInfo> Head::fishEyePresets() const
{
    std::lock_guard lock(mutex);
    return views;
}

void Head::setFishEyePreset(const Salvik::FishEyePresetInfo& preset)
{
    std::lock_guard lock(mutex);
    views[preset.uiPresetIndex] = preset;
}

bool Head::removeFishEyePreset(unsigned index)
{
    std::lock_guard lock(mutex);
    return views.erase(index) != 0;
}

std::map<unsigned, Head::FishEyePath> Head::fishEyePaths() const
{
    std::lock_guard lock(mutex);
    return viewPaths;
}

// The edit runs under the lock, so it must not call this head again, which would block forever. A
// path that doesn't exist yet is created empty first.
void Head::changeFishEyePath(unsigned path, const std::function<void(FishEyePath&)>& edit)
{
    std::lock_guard lock(mutex);
    edit(viewPaths[path]);
}

} // namespace world
