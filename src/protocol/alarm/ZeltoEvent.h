#pragma once

#include "protocol/alarm/Comparison.h"
#include "protocol/alarm/Picture.h"
#include "protocol/alarm/ZeltoAlert.h"
#include "protocol/alarm/ZeltoStatistic.h"
#include "protocol/alarm/ZeltoTarget.h"

namespace protocol
{

/** The event of one open-platform analysis. */
struct ZeltoEvent : IInboundData
{
    MESSAGE(ZeltoEvent, "ZeltoEvent")

    std::vector<AlertsInfo> alertInfo;
    std::vector<StatInfo> statInfo;
    std::vector<CmpResult> cmpResult;
};

/** The open-platform information of an intelligent alarm. */
struct ZeltoworksInfo : IInboundData
{
    MESSAGE(ZeltoworksInfo, "ZeltoworksInfo")

    std::vector<ZeltoTarget> targets;
    protocol::ZeltoEvent ZeltoEvent;
    std::string strTargetImage;
    std::string strTargetBackgroundImage;
    protocol::AlarmPictureInfo AlarmPictureInfo;
    protocol::AlarmPictureInfo AddAlarmPictureInfo;
    std::string strJsonInfo;
    std::int32_t iType = 0;
    std::int32_t iShowType = 0;
    std::string strPID;
    std::int32_t iPresetIndex = 0;
    std::int32_t iDeviceCategory = 0;
};

} // namespace protocol
