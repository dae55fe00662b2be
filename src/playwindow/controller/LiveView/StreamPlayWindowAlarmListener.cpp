/*
 * Keeps the running alarms in a map by kind and camera code. Each type is first reduced to its
 * kind through a table of ranges, so that related types share one entry, and types outside the
 * ranges are never stored. A second table sets which kinds IsCameraInAlarm() returns and in what
 * order; a kind that is kept but not listed there, such as 1103, is found only by
 * IsCameraInAlarmOfType().
 */
#include "StreamPlayWindowAlarmListener.h"

#include <Vexacore/Camera.h>

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

/** Types from first to last that go by the number of their kind; 0 stands for a kind of its own for each. */
struct Range
{
    // Both ends belong to the range.
    int first;
    int last;
    int kind = 0;
};

// clang-format off
/** All that windows want to know of. */
constexpr Range kept[] = {
    {0, 0}, {2, 3}, {6, 6}, {18, 18}, {801, 803}, {901, 901}, {904, 904}, {1001, 1001}, {1101, 1110}, {1201, 1203},
    {100001, 100018}, {100020, 100025}, {100029, 100045}, {100047, 100047},
    {100101, 100104}, {100106, 100108}, {100115, 100116}, {100188, 100188}, {100191, 100191, 100037},
    {100201, 100202}, {100301, 100303}, {100401, 100407}, {100409, 100411}, {100501, 100506}, {100529, 100529},
    {100550, 100550}, {100700, 100700}, {100801, 100803}, {100901, 100903},
    {101001, 101002, 101001}, {101004, 101009, 101001},
    {101051, 101057, 101051}, {101059, 101059, 101051}, {101062, 101064, 101051},
    {209000, 209031, 209000}, {209038, 209038, 209000},
    {209500, 209500, 100001}, {209501, 209501, 100002}, {209502, 209502, 100003}, {209503, 209503, 100004},
    {209504, 209504, 100005}, {209505, 209505, 100013}, {209506, 209506, 100014}, {209507, 209507, 100015},
    {209508, 209508, 100008}, {209509, 209509, 100009}, {209510, 209510, 100037}, {209511, 209511, 100020},
    {209514, 209514, 100188},
};

/** The kinds that a window shows when it opens a camera, in this order. */
constexpr int listed[] = {
    3, 2, 6, 0, 801, 802, 803, 1201, 1202, 1203, 1101, 1001, 901, 904, 1102,
    100002, 100003, 100005, 100006, 100007, 100008, 100009, 100010, 100011, 100012, 100013, 100014, 100015, 100016,
    100017, 100018, 100020, 100021, 100022, 100023, 100024, 100025, 100029, 100030, 100031, 100032, 100033, 100034,
    100035, 100036, 100037, 100038, 100201, 100202, 100301, 100302, 100303, 100401, 100402, 100403, 100404, 100405,
    100406, 100407, 100409, 100410, 100411, 100001, 100004, 100101, 100102, 100104, 100103, 209000, 100529, 100550,
};
// clang-format on

/** Null for what isn't kept. */
const Range* rangeOf(int type)
{
    // The search needs the table sorted by first and without overlaps. It finds the first range
    // that begins after the type, so only the one before it can hold the type. For 4 that is {2,
    // 3}, and as 4 is greater than 3 the result is null.
    const auto next = std::ranges::upper_bound(kept, type, {}, &Range::first);
    // No range begins at or below the type, as with a negative one.
    if (next == std::begin(kept)) return nullptr;
    const Range& range = *std::prev(next);
    return type <= range.last ? &range : nullptr;
}

int kindOf(int type)
{
    const Range* range = rangeOf(type);
    // 209501 becomes 100002, while 802 has no kind of its own in the table and stays 802. A type
    // that isn't kept also comes back unchanged; it matches no key, because every kind in the
    // table is itself a kept type.
    return range && range->kind ? range->kind : type;
}

bool isKnown(const vexacore::ICamera* camera) { return camera && !camera->GetElementID().empty(); }

} // namespace

bool CStreamPlayWindowAlarmListener::IsIgnoredAlarmType(int type) { return !rangeOf(type); }

void CStreamPlayWindowAlarmListener::SetAlarmState(const std::string& cameraCode, AlarmType type, bool start,
                                                   const QString& text)
{
    if (IsIgnoredAlarmType(type)) return;
    const Key key(kindOf(type), cameraCode);
    // The key holds the kind, the value the type as it came. If 209501 begins, it is stored under
    // 100002, and an end of 100002 erases it. An end without a beginning changes nothing.
    if (start)
        running[key] = {type, text};
    else
        running.erase(key);
}

bool CStreamPlayWindowAlarmListener::IsCameraInAlarm(const vexacore::ICamera* camera,
                                                     QVariantList& alarms) const
{
    // Emptied before the check, so that an unknown camera doesn't leave the alarms of another in
    // the list.
    alarms.clear();
    if (!isKnown(camera)) return false;
    const std::string code = camera->GetElementCode();
    for (const int kind : listed)
        if (const auto alarm = running.find({kind, code}); alarm != running.end())
            alarms << QVariant::fromValue(alarm->second);
    return true;
}

bool CStreamPlayWindowAlarmListener::IsCameraInAlarmOfType(const vexacore::ICamera* camera,
                                                           AlarmType type) const
{
    return isKnown(camera) && running.contains({kindOf(type), camera->GetElementCode()});
}

} // namespace VexaPlayWindow
