#pragma once

#include "PTZBinding.h"
#include "PTZRecords.h"

#include <Keel/Error.h>
#include <Morvant/PTZAbilities.h>

namespace VexaPlayWindow
{

/** What a request brought, or why it failed; both when it failed on the way. */
template <class Result>
struct PTZAnswer
{
    Keel::Error::ErrorCode error;
    Result result{};
};

/** Reads and writes the presets and patrols of one camera, or of its fisheye window. Every call waits for
 *  the device, so this runs on pool threads. */
class CPTZInfoConfig
{
public:
    /** As many records as a device has presets at most. */
    static constexpr int maxPresets = 300;

    CPTZInfoConfig(std::shared_ptr<PTZBinding> binding, bool fishEye)
        : binding(std::move(binding)), fishEye(fishEye)
    {
    }

    PTZAnswer<std::vector<PresetStruct>> presetsForPatrols(const Morvant::Preset& ability) const;
    PTZAnswer<std::vector<SDK_DEV_PRESET_NAME>> devicePresets(const Morvant::Preset& ability) const;
    PTZAnswer<std::vector<Salvik::FishEyePresetInfo>> fishEyePresets() const;

    PTZAnswer<std::vector<CruisePathStruct>> patrols(int count) const;
    PTZAnswer<CruisePathStruct> patrol(int number) const;
    PTZAnswer<int> savePatrol(int maxPointCount, const CruisePathStruct& path) const;
    /** Answers with the patrol's number. */
    PTZAnswer<int> deletePatrol(int number, const Morvant::Patrol& ability) const;

private:
    bool readPatrolList(int count, std::vector<CruisePathStruct>& paths) const;
    bool readFishEyePaths(int first, int last, std::vector<CruisePathStruct>& paths) const;
    bool saveDevicePath(const CruisePathStruct& path) const;
    bool saveFishEyePath(int maxPointCount, const CruisePathStruct& path) const;

    std::shared_ptr<PTZBinding> binding;
    bool fishEye;
};

} // namespace VexaPlayWindow
