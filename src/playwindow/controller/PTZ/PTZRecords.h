#pragma once

#include <QMetaType>

#include <cstdint>
#include <string>
#include <vector>

namespace VexaPlayWindow
{

enum PTZPointKind : std::int32_t
{
    DevicePreset = 0,
    CloudPreset = 1,
    FishEyePreset = 2,
    UnknownPreset = -1
};

/** A preset as the patrol editor offers it. Its position is known for fisheye presets only. */
struct PresetStruct
{
    std::string strPresetName;
    /** Counts from 1. */
    std::uint32_t uiPresetNo = ~0u;
    float fPan = 0;
    float fTilt = 0;
    /** Thousandths. */
    std::int32_t iZoom = 0;
    std::int32_t iPointKind = UnknownPreset;
};

/** A stop on a patrol: where, for how many seconds, and how fast the head goes there. */
struct CruisePointStruct : PresetStruct
{
    std::int32_t iDwellTime = 0;
    std::int32_t iSpeed = 0;
};

/** A patrol; one without points isn't configured. */
struct CruisePathStruct
{
    /** Counts from 1. */
    std::int32_t iCruiseNo = 0;
    std::vector<CruisePointStruct> vecCruisePoint;
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(VexaPlayWindow::CruisePathStruct)
