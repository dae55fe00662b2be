/*
 * Turns the calls of a camera's device stream and of its fisheye stream into the same preset and
 * patrol records, with the fishEye flag choosing between the two. Callers count presets and
 * patrols from 1 while the fisheye stream counts from 0, so the numbers are shifted here in both
 * directions. Requests yield a bool, which reasonUnless() turns into the error of the answer by
 * asking for the library's last error. Both deletePatrol() and the slow way through patrols() rely
 * on patrol(), which still gives an empty patrol with the right number when reading fails.
 */
#include "PTZInfoConfig.h"

#include "PTZCommands.h"
#include "PTZHelper.h"
#include "PTZPresetName.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>

#include <algorithm>

namespace VexaPlayWindow
{
namespace
{

using Device = SDK_DEV_CRUISEPOINT_V50;

// Counts as a failure because its second part isn't zero, which is the part that is tested
// throughout.
constexpr Keel::Error::ErrorCode notSent{0, 1};

/** Logs when a device is asked and when it has answered, which tells the slow ones. */
template <class Request>
bool timed(const std::string& name, Request request)
{
    KEEL_LOG(Info, name + " begin------");
    const bool done = request();
    KEEL_LOG(Info, name + " end------");
    return done;
}

/** A failure stays one, also when the library left no reason. */
Keel::Error::ErrorCode reasonUnless(bool done)
{
    if (done) return {};
    // The last error belongs to the latest library call, so this has to run before another request
    // is made.
    const Keel::Error::ErrorCode last = Keel::Error::GetLastError();
    return last.second ? last : notSent;
}

int presetCount(const Morvant::Preset& ability)
{
    constexpr int usual = 255;
    // An ability that isn't supported or gives no number counts as 255. A device that claims 1000
    // is cut to 300, the size of the buffer in devicePresets(), and a negative number becomes 0.
    return std::clamp(ability.bSupport ? ability.iMaxPresetNum.value_or(usual) : usual, 0,
                      CPTZInfoConfig::maxPresets);
}

int pointCount(const Morvant::Patrol& ability)
{
    constexpr int usual = 32;
    // The upper limit is the number of slots in the device's patrol record.
    return std::clamp(ability.iMaxPointCount.value_or(usual), 0, Device::maxPoints);
}

CruisePointStruct point(std::uint32_t preset, int dwell, int speed, PTZPointKind kind = DevicePreset)
{
    // Name and position keep their defaults, since the patrol records that are read here supply
    // neither.
    CruisePointStruct made;
    made.uiPresetNo = preset;
    made.iPointKind = kind;
    made.iDwellTime = dwell;
    made.iSpeed = speed;
    return made;
}

/** All points, also more than the camera should have, because a patrol is written back as a whole. */
CruisePathStruct pathOf(int number, const Device& record)
{
    // Unused slots are skipped, so the points behind a gap move up: with only slots 1 and 3 in
    // use, the path has two points. A slot without a preset still counts when its flag is 1, as
    // saveDevicePath() writes it.
    CruisePathStruct path{number, {}};
    for (const Device::Point& slot : record.struPoint)
        if (slot.wPresetNo || slot.byPresent == 1)
            path.vecCruisePoint.push_back(point(slot.wPresetNo, slot.wDwell, slot.bySpeed));
    return path;
}

std::vector<CruisePointStruct> pointsOf(const Salvik::FishEyeCruisePathInfo& path)
{
    std::vector<CruisePointStruct> points;
    for (const Salvik::FishEyeCruisePoint& each : path.vecPoint) {
        // The first point without a dwell time or speed ends the patrol, and whatever lies behind
        // it is ignored.
        if (!each.byDwell || !each.bySpeed) break;
        // The stream's preset index 4 is preset 5 here.
        points.push_back(point(each.struPreset.uiPresetIndex + 1, each.byDwell, each.bySpeed, FishEyePreset));
    }
    return points;
}

Salvik::FishEyePresetInfo fishEyePresetOf(const CruisePointStruct& point)
{
    // A point without a preset must not reach the subtraction below, where the unsigned 0 would
    // wrap round to 4294967295.
    if (!point.uiPresetNo) return {};
    return {point.uiPresetNo - 1, point.fPan, point.fTilt, static_cast<std::uint16_t>(point.iZoom)};
}

} // namespace

PTZAnswer<std::vector<SDK_DEV_PRESET_NAME>>
CPTZInfoConfig::devicePresets(const Morvant::Preset& ability) const
{
    // The result has all 300 records from the start, so that record number - 1 can be read for
    // every valid preset, also when the device wasn't asked. Not asking is no error: the records
    // are then just blank.
    PTZAnswer<std::vector<SDK_DEV_PRESET_NAME>> answer{{}, std::vector<SDK_DEV_PRESET_NAME>(maxPresets)};
    if (ability.bSupport && ability.bPresetNamesAtOnce)
        answer.error = reasonUnless(timed("m_pPTZCtrlStream->GetPresetName", [&] {
            return binding->stream.GetPresetName(answer.result.data(), presetCount(ability), true);
        }));
    return answer;
}

PTZAnswer<std::vector<Salvik::FishEyePresetInfo>> CPTZInfoConfig::fishEyePresets() const
{
    PTZAnswer<std::vector<Salvik::FishEyePresetInfo>> answer;
    answer.error = reasonUnless(timed("m_pFishPTZCtrlStream->GetAllPresets", [&] {
        return binding->fishEyeStream.GetAllPresets(answer.result, true);
    }));
    return answer;
}

PTZAnswer<std::vector<PresetStruct>> CPTZInfoConfig::presetsForPatrols(const Morvant::Preset& ability) const
{
    PTZAnswer<std::vector<PresetStruct>> answer;
    if (fishEye) {
        // Views and error are both passed on, so a request that failed on the way keeps what it
        // had brought.
        const auto views = fishEyePresets();
        for (const Salvik::FishEyePresetInfo& view : views.result)
            answer.result.push_back(
                {{}, view.uiPresetIndex + 1, view.fPan, view.fTilt, view.wZoom, FishEyePreset});
        answer.error = views.error;
        return answer;
    }

    const bool namesOnDevice = ability.bSupport && ability.bPresetNamesAtOnce;
    const auto device = devicePresets(ability);
    const vexacore::IPTZStatus* const names = binding->camera.load()->GetPTZStatus();
    // Names come from the device if it can list them at once, otherwise from the camera's status
    // object. Only when neither source exists does this fail without a request.
    answer.error = !namesOnDevice && !names ? notSent : device.error;
    if (answer.error.second) return answer;

    const bool cloud = binding->isConsumerCloud();
    // Through the consumer cloud the device's own maximum doesn't count, and the numbers run up to
    // 300.
    const int count = cloud ? maxPresets : presetCount(ability);
    for (int number = 1; number <= count; ++number) {
        // Special presets leave gaps, so a place in the result doesn't tell the preset's number.
        // With the default ranges, 32 is followed by 45.
        if (CPTZHelper::IsSpecialPreset(number, ability)) continue;
        PresetStruct preset;
        preset.strPresetName = namesOnDevice
                                   ? PresetNameToQString(device.result[number - 1].byName).toStdString()
                                   : names->GetPresetName(number);
        preset.uiPresetNo = number;
        preset.iPointKind = cloud ? CloudPreset : DevicePreset;
        answer.result.push_back(preset);
    }
    return answer;
}

// Fetches all patrols with one request and then picks the numbers from first to last. Each of them
// gets an entry, an empty one where the stream knows no such patrol, so patrol() can take the
// front one after asking for a single number.
bool CPTZInfoConfig::readFishEyePaths(int first, int last, std::vector<CruisePathStruct>& paths) const
{
    std::vector<Salvik::FishEyeCruisePathInfo> kept;
    if (!binding->fishEyeStream.GetAllCruisePaths(kept, true)) return false;
    for (int number = first; number <= last; ++number) {
        CruisePathStruct& path = paths.emplace_back(CruisePathStruct{number, {}});
        const auto found = std::ranges::find(kept, static_cast<std::uint32_t>(number - 1),
                                             &Salvik::FishEyeCruisePathInfo::uiPathIndex);
        if (found != kept.end()) path.vecCruisePoint = pointsOf(*found);
    }
    return true;
}

// False means that the list can't be had this way. That is decided before paths is touched, so
// patrols() can go on with the same, still empty vector.
bool CPTZInfoConfig::readPatrolList(int count, std::vector<CruisePathStruct>& paths) const
{
    std::uint32_t status = 0;
    Morvant::DeviceCap device{""};
    Morvant::CPTZPatrolListCfg list{""};
    if (!Morvant::DeviceCap::GetDeviceCapability(device, status, binding->login()) ||
        !device.bSupportPatrolList || !binding->stream.getCruiseByORAPI(list))
        return false;
    if (list.vecPatrol.empty()) return true;
    // Fits the list to the number of patrols asked for: 5 patrols with a count of 8 get 3 empty
    // ones added, and surplus ones are cut off.
    list.vecPatrol.resize(count);
    for (const auto& points : list.vecPatrol) {
        CruisePathStruct& path = paths.emplace_back();
        // The list carries no numbers, so the position gives them. The size is read after the
        // insertion and therefore starts at 1.
        path.iCruiseNo = static_cast<int>(paths.size());
        for (const auto& each : points)
            if (each.iPresetNo)
                path.vecCruisePoint.push_back(point(each.iPresetNo, each.iDwellTime, each.iSpeed));
    }
    return true;
}

PTZAnswer<std::vector<CruisePathStruct>> CPTZInfoConfig::patrols(int count) const
{
    PTZAnswer<std::vector<CruisePathStruct>> answer;
    if (fishEye) {
        answer.error = reasonUnless(readFishEyePaths(1, count, answer.result));
        return answer;
    }
    // Must come before readPatrolList(), where a negative count would turn into a huge size for
    // the resize.
    if (count < 1) {
        answer.error = notSent;
        return answer;
    }
    if (binding->login() == -1) {
        answer.error = {4, 4524};
        // Set as the last error too, so that whoever asks the library finds the same reason as in
        // the answer.
        Keel::Error::SetLastError(answer.error);
        return answer;
    }
    // A device that can't hand over the whole list is asked for one patrol after the other.
    if (readPatrolList(count, answer.result)) return answer;
    // The first failure ends the loop, but earlier patrols stay in the answer: if number 3 fails,
    // it holds 1 and 2 together with the error.
    for (int number = 1; number <= count && !answer.error.second; ++number) {
        const auto one = patrol(number);
        answer.error = one.error;
        if (!one.error.second) answer.result.push_back(one.result);
    }
    return answer;
}

PTZAnswer<CruisePathStruct> CPTZInfoConfig::patrol(int number) const
{
    if (fishEye) {
        std::vector<CruisePathStruct> paths;
        const bool read = readFishEyePaths(number, number, paths);
        return {reasonUnless(read), read ? paths.front() : CruisePathStruct{number, {}}};
    }
    Device record{};
    record.dwSize = sizeof record;
    const bool read = timed(Keel::StringUtil::FormatString("m_pPTZCtrlStream->getCruise i:%d", number),
                            [&] { return binding->stream.getCruise(record, number, true); });
    return {reasonUnless(read), read ? pathOf(number, record) : CruisePathStruct{number, {}}};
}

PTZAnswer<int> CPTZInfoConfig::savePatrol(int maxPointCount, const CruisePathStruct& path) const
{
    // Only the fisheye needs maxPointCount, because it is written point by point and the rest has
    // to be cleared. A device gets its whole record at once.
    const bool saved = fishEye ? saveFishEyePath(maxPointCount, path) : saveDevicePath(path);
    return {reasonUnless(saved), path.iCruiseNo};
}

bool CPTZInfoConfig::saveDevicePath(const CruisePathStruct& path) const
{
    // The record has a fixed number of slots, so a longer patrol is refused before anything is
    // written. Setting the last error gives reasonUnless() its reason.
    if (path.vecCruisePoint.size() > Device::maxPoints) {
        Keel::Error::SetLastError({50, SDK_DEV_PARAMETER_ERROR});
        return false;
    }
    // Slots behind the last point stay zero, which pathOf() reads as unused.
    Device record{};
    record.dwSize = sizeof record;
    Device::Point* slot = record.struPoint;
    // The flag keeps a point that has no preset.
    for (const CruisePointStruct& each : path.vecCruisePoint)
        *slot++ = {static_cast<std::uint16_t>(each.uiPresetNo),
                   static_cast<std::uint16_t>(each.iDwellTime),
                   static_cast<std::uint8_t>(each.iSpeed),
                   1,
                   {}};
    return binding->stream.setCruise(record, path.iCruiseNo);
}

/** Writes the new points over the old ones and clears the rest afterwards, so that a connection that
 *  breaks doesn't leave an empty patrol. */
bool CPTZInfoConfig::saveFishEyePath(int maxPointCount, const CruisePathStruct& path) const
{
    Salvik::CFishEyePTZCtrlStream& stream = binding->fishEyeStream;
    // Patrol 1 has index 0, and its points are counted from 0 as well.
    const auto index = static_cast<unsigned>(path.iCruiseNo - 1);
    unsigned place = 0;
    for (const CruisePointStruct& each : path.vecCruisePoint) {
        if (!stream.AddPresetToCruise(index, place, fishEyePresetOf(each), true) ||
            !stream.SetCruisePtDwell(index, place, static_cast<unsigned char>(each.iDwellTime), true) ||
            !stream.SetCruisePtSpeed(index, place, static_cast<unsigned char>(each.iSpeed), true))
            return false;
        ++place;
    }
    // With 3 new points and a maximum of 32, places 3 to 31 are cleared. A negative maximum has to
    // become 0 first, or the cast would make it huge and the loop nearly endless.
    for (; place < static_cast<unsigned>(std::max(0, maxPointCount)); ++place)
        if (!stream.RemovePresetFromCurisePt(index, place, true)) return false;
    return true;
}

PTZAnswer<int> CPTZInfoConfig::deletePatrol(int number, const Morvant::Patrol& ability) const
{
    // The device command takes the place as an unsigned char, which ends at 255.
    constexpr int highestPoint = 255;
    // Reading first finds points beyond the stated maximum: 40 stored points are all cleared
    // although the ability says 32. If reading fails, this is 0 and the ability alone decides.
    const int stored = static_cast<int>(patrol(number).result.vecCruisePoint.size());
    const int last = std::min(std::max(stored, pointCount(ability)), highestPoint);
    bool done = true;
    // There is no command for a whole patrol here, so its points are cleared one by one until one
    // fails. Points cleared before that stay cleared.
    for (int place = 1; place <= last && done; ++place)
        done = fishEye ? binding->fishEyeStream.RemovePresetFromCurisePt(number - 1, place - 1, true)
                       : binding->stream.Cruise(ClearPatrolPoint, static_cast<unsigned char>(number),
                                                static_cast<unsigned char>(place), 1, true);
    return {reasonUnless(done), number};
}

} // namespace VexaPlayWindow
