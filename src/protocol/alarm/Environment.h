#pragma once

#include "protocol/alarm/Picture.h"

#include <array>

namespace protocol
{

/** The readings that an alarm and an upload of the water quality have in common. */
struct WaterQualityReadings
{
    float fChlorophyll = -1;
    float fTotalNitrogen = -1;
    float fTotalPhosphorus = -1;
    float fSDD = -1;
    float fCOD_mn = -1;
    float fCDOMAbsorptionCoefficient = -1;
    float fNH3_N = -1;
    float fSuspendedMatterConcentrationTSM = -1;
    float fC550ExtinctionCoefficient = -1;
    float fTurbidity = -1;
    float fWaterTemperature = -41;
    float fAirTemperature = -41;
    /** Not part of the JSON form. */
    bool reserved = false;

protected:
    void readings(Fields& f);
};

/** The values that raised a water-quality alarm. */
struct WaterQualityAlarm : IInboundData, WaterQualityReadings
{
    MESSAGE(WaterQualityAlarm, "WaterQualityAlarm")
};

/** The full set of water-quality readings. */
struct WaterQualityDataUpload : IInboundData, WaterQualityReadings
{
    MESSAGE(WaterQualityDataUpload, "WaterQualityDataUpload")

    std::int32_t iConfidence = -1;
    std::int32_t iUpperExposure = 0;
    std::int32_t iLowerExposure = 0;
    std::int32_t iConductivity = -1;
    float fDissolvedOxygen = -1;
    float fDissolvedOxygenSaturation = -1;
    float fChlorineResidual = -1;
    float fPH = -1;
    float fNO3_NStatus = -1;
    float fCOD = -1;
    std::int32_t iCyano = -1;
    float fCl = -1;
    float fKPlus = -1;
    float fF = -1;
    float fOilInWater = -1;
    float fSedimentConcentration = -1;
    float fTOC = -1;
    float fBOD5 = -1;
    float fSalinity = -1;
    std::int32_t iORP = -1501;
    /** Texts beside the readings from the conductivity on; not part of the JSON form. */
    std::array<std::string, 18> reservedTexts;
};

/** The water-quality detection message. */
struct WaterQualityDetectionInfo : IInboundData
{
    MESSAGE(WaterQualityDetectionInfo, "WaterQualityDetectionInfo")

    std::string strSubEventType;
    protocol::WaterQualityAlarm WaterQualityAlarm;
    protocol::WaterQualityDataUpload WaterQualityDataUpload;
};

/** One water-level record. */
struct WaterLevelInfo : IInboundData
{
    MESSAGE(WaterLevelInfo, "WaterLevelInfo")

    float fWaterLevel = -1;
    float fLiquidLevelDistance = -1;
};

/** The water-level detection message. */
struct WaterLevelDetectionInfo : IInboundData
{
    MESSAGE(WaterLevelDetectionInfo, "WaterLevelDetectionInfo")

    std::string strSubEventType;
    WaterLevelInfo WaterLevelAlarmInfo;
    WaterLevelInfo WaterLevelUploadInfo;
};

/** The vegetation detection message. */
struct VegetationDetectionInfo : IInboundData
{
    MESSAGE(VegetationDetectionInfo, "VegetationDetectionInfo")

    std::string strDateTime;
    std::int32_t iSceneID = 0;
    std::string strTriggerType;
    std::string strIndex;
    std::int32_t iReflectivityType = 0;
    bool bVisibleImage = false;
    AlarmPictureInfo struPic;
};

} // namespace protocol
