#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** The real-time readings of the dangerous-gas sensor. */
struct DangerousGasRealTimeData : IInboundData
{
    MESSAGE(DangerousGasRealTimeData, "DangerousGasSensorRealTimeData")

    std::int32_t iCH4 = -1;
    std::int32_t iC2H4 = -1;
    std::int32_t iCO = -1;
    std::int32_t iNH3 = -1;
    std::int32_t iC3H8 = -1;
    std::int32_t iAssociatedVideoPresetID = 0;
};

/** The position of the detection. */
struct GPSInfo : IInboundData
{
    MESSAGE(GPSInfo, "GPSInfo")

    std::string strDivisionEW;
    std::int32_t iLongitude = -1;
    std::string strDivisionNS;
    std::int32_t iLatitude = -1;
};

/** One alarm region of the exception with the concentration measured in it. */
struct AlarmRegionList : IInboundData
{
    MESSAGE(AlarmRegionList, "AlarmRegionList")

    std::int32_t ruleID = 0;
    float concentration = -1;
    std::string ruleName;
};

/** The gas exception. */
struct GasIntensityException : IInboundData
{
    MESSAGE(GasIntensityException, "GasIntensityException")

    std::string strGasType;
    std::int32_t iPresetID = -1;
    std::string strPresetName;
    std::string strTriggerType;
    std::int32_t iLightIntensity = -1;
    std::int32_t iConcentration = -1;
    std::int32_t iVisibleLightChannelID = 0;
    std::vector<AlarmRegionList> vsRegion;
    GPSInfo struGPSInfo;
    std::string cidCapPic;
    std::string urlCapPic;
    std::string cidThermalPic;
    std::string urlThermalPic;
    protocol::AlarmPictureInfo AlarmPictureInfo;
    protocol::AlarmPictureInfo ThermalAlarmPictureInfo;
};

/** The gas-exception message. */
struct GasExceptionInfo : IInboundData
{
    MESSAGE(GasExceptionInfo, "GasExceptionInfo")

    std::string strTime;
    std::string strChannelID;
    std::string strDeviceGuid;
    DangerousGasRealTimeData struDangerousGasRealTimeData;
    GasIntensityException struGasException;
};

} // namespace protocol
