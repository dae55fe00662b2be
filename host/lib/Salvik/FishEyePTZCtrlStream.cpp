/*
 * Answers calls for fish-eye presets and cruise paths by running a HeadRequest on the head of the
 * camera given to SetStream(). Each request carries the name of its call and its arguments, and
 * HeadRequest checks the camera, its connection and its login before the work in the lambda
 * touches the head. run() gives 0 when done, which is why its result is negated to answer true.
 */
#include "HeadRequest.h"

#include <Salvik/PTZCtrlStream.h>

namespace Salvik
{
namespace
{

using world::Head;

/** Changes a point that is there. */
template <class Edit>
bool editPoint(const std::string& cameraId, const HeadRequest& request, unsigned path, unsigned point,
               Edit edit)
{
    // The error stands from the start and is cleared only after the edit, so a point that isn't
    // found is refused and not created.
    return !request.run(cameraId, [&](Head& head) {
        Head::Error error = SDK_DEV_PARAMETER_ERROR;
        head.changeFishEyePath(path, [&](Head::FishEyePath& points) {
            const auto found = points.find(point);
            if (found == points.end()) return;
            edit(found->second);
            error = SDK_DEV_NOERROR;
        });
        return error;
    });
}

} // namespace

void CFishEyePTZCtrlStream::SetStream(vexacore::ICamera* camera)
{
    cameraId = camera ? camera->GetElementID() : std::string();
}

bool CFishEyePTZCtrlStream::GetAllPresets(std::vector<FishEyePresetInfo>& presets, bool)
{
    return !HeadRequest(Question, "GetAllPresets").run(cameraId, [&](Head& head) {
        // Cleared only here, so a refused request leaves the caller's list as it was.
        presets.clear();
        for (const auto& [index, preset] : head.fishEyePresets()) presets.push_back(preset);
        return SDK_DEV_NOERROR;
    });
}

bool CFishEyePTZCtrlStream::AddPreset(const FishEyePresetInfo& preset)
{
    return !HeadRequest(Command, "AddPreset", preset.uiPresetIndex).run(cameraId, [&](Head& head) {
        head.setFishEyePreset(preset);
        return SDK_DEV_NOERROR;
    });
}

bool CFishEyePTZCtrlStream::RemovePreset(const FishEyePresetInfo& preset)
{
    return !HeadRequest(Command, "RemovePreset", preset.uiPresetIndex).run(cameraId, [&](Head& head) {
        return head.removeFishEyePreset(preset.uiPresetIndex) ? SDK_DEV_NOERROR : SDK_DEV_PARAMETER_ERROR;
    });
}

bool CFishEyePTZCtrlStream::GetAllCruisePaths(std::vector<FishEyeCruisePathInfo>& paths, bool)
{
    return !HeadRequest(Question, "GetAllCruisePaths").run(cameraId, [&](Head& head) {
        paths.clear();
        for (const auto& [index, points] : head.fishEyePaths()) {
            FishEyeCruisePathInfo& path = paths.emplace_back(FishEyeCruisePathInfo{index, {}});
            // The number a point is kept under is dropped: points 1 and 5 arrive as two entries
            // next to each other.
            for (const auto& [place, point] : points) path.vecPoint.push_back(point);
        }
        return SDK_DEV_NOERROR;
    });
}

bool CFishEyePTZCtrlStream::AddPresetToCruise(unsigned path, unsigned point, const FishEyePresetInfo& preset,
                                              bool)
{
    return !HeadRequest(Command, "AddPresetToCruise", path, point, preset.uiPresetIndex)
                .run(cameraId, [&](Head& head) {
                    // Adds the point or replaces it whole, so a dwell or speed set earlier is back
                    // at 0 and has to be set again afterwards.
                    head.changeFishEyePath(path, [&](auto& points) { points[point] = {preset, 0, 0}; });
                    return SDK_DEV_NOERROR;
                });
}

bool CFishEyePTZCtrlStream::RemovePresetFromCurisePt(unsigned path, unsigned point, bool)
{
    return !HeadRequest(Command, "RemovePresetFromCurisePt", path, point).run(cameraId, [&](Head& head) {
        // A point that isn't there counts as removed, unlike a missing preset in RemovePreset().
        head.changeFishEyePath(path, [&](auto& points) { points.erase(point); });
        return SDK_DEV_NOERROR;
    });
}

bool CFishEyePTZCtrlStream::SetCruisePtDwell(unsigned path, unsigned point, unsigned char dwell, bool)
{
    // The plus turns the byte into an int, so that a dwell of 65 is noted as 65 and not as the
    // letter A.
    return editPoint(cameraId, HeadRequest(Command, "SetCruisePtDwell", path, point, +dwell), path, point,
                     [&](FishEyeCruisePoint& edited) { edited.byDwell = dwell; });
}

bool CFishEyePTZCtrlStream::SetCruisePtSpeed(unsigned path, unsigned point, unsigned char speed, bool)
{
    return editPoint(cameraId, HeadRequest(Command, "SetCruisePtSpeed", path, point, +speed), path, point,
                     [&](FishEyeCruisePoint& edited) { edited.bySpeed = speed; });
}

} // namespace Salvik
