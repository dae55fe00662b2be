#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** One vehicle of an intelligent alarm: its plate, its looks, what happened, and the pictures of it. */
struct IntelAlarmVehicleInfo : IInboundData
{
    MESSAGE(IntelAlarmVehicleInfo, "IntelAlarmVehicleInfo")

    bool NeedSaveBkImg = false;
    std::int32_t MainBand = 0;
    std::int32_t SubBand = 0;
    std::int32_t CarModel = 0;
    std::string Band;
    std::int32_t CarType = 0;
    std::int32_t CarColor = 0;
    std::int32_t CarColorDepth = -1;
    std::string PlateType;
    std::string Plate;
    std::int32_t PlateConfidence = 0;
    std::int32_t PlateColor = 0;
    std::int32_t Phone = 0;
    std::int32_t SafeBelt = 0;
    std::int32_t SunShield = 0;
    std::int32_t Hanging = 0;
    /** The alarm category: 1 road traffic, 2 illegal evidence, 3 traffic incident. */
    std::int32_t AlarmType = 0;
    std::int32_t AIDType = 0;
    std::int32_t LaneNo = 0;
    std::int32_t CrossLine = 0;
    std::int32_t CrossSpaces = 0;
    std::int32_t AngledParking = 0;
    std::int32_t CarEnterState = 0;
    std::int32_t AlarmValidity = 0;
    std::int32_t TriggerType = 0;
    std::string ParkingNo;
    std::string SceneName;
    std::string MonitorTaskID;
    std::string ListType;
    AlarmPictureInfo bkPic;
    AlarmPictureInfo SubPic;
    AlarmPictureInfo PlatebkPic;
    AlarmPictureInfo PlateSubPic;
    AlarmPictureInfo MixPic;
    std::int32_t HPNo = 0;
    std::string lane;
    std::string parkingSpaceStatus;
    std::string rate;
    std::int32_t operationPeopleNum = 0;
    std::int32_t operationStatus = 0;
    std::string motionStatus;
    std::string vehicleDoorStatus;
    std::string stockStatus;
};

} // namespace protocol
