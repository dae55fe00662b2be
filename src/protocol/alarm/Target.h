#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** One face of an intelligent alarm: match flags, face attributes, the time the face stayed,
 *  body-temperature readings and three pictures. */
struct IntelAlarmFaceInfo : IInboundData
{
    MESSAGE(IntelAlarmFaceInfo, "IntelAlarmFaceInfo")

    bool IsMatchedFace = false;
    bool NeedSaveBkImg = false;
    std::uint32_t facePicID = 0;
    std::int32_t age = 0;
    double StayDuration = 0;
    std::int32_t Sex = 0;
    std::int32_t Glass = 0;
    std::int32_t AgeGroup = 0;
    std::int32_t Mask = 0;
    std::int32_t Expression = 0;
    std::int32_t Beard = 0;
    std::int32_t Smile = 0;
    std::int32_t LivenessStatus = 0;
    std::int32_t Race = 0;
    std::int32_t Hat = 0;
    std::int32_t TemperatureEnabled = 0;
    std::int32_t TemperatureAnomaly = 0;
    std::int32_t TemperatureUnit = 0;
    double Temperature = 0;
    double HighAlarmTemperature = 0;
    AlarmPictureInfo bkPic;
    AlarmPictureInfo SubPic;
    AlarmPictureInfo ThermalPic;
};

/** One human figure of an intelligent alarm: face-match flags, three-wheeler flag, clothing, carried
 *  things, hair, riding and age group, with a background picture and a sub-picture. */
struct IntelAlarmHumanInfo : IInboundData
{
    MESSAGE(IntelAlarmHumanInfo, "IntelAlarmHumanInfo")

    bool MatchFace = false;
    bool FaceFromSamePic = false;
    bool NeedSaveBkImg = false;
    bool ThreeWheel = false;
    std::int32_t UpColor = 0;
    std::int32_t DownColor = 0;
    std::int32_t Sex = 0;
    std::int32_t Glass = 0;
    std::int32_t Bag = 0;
    std::int32_t Things = 0;
    std::int32_t Hat = 0;
    std::int32_t Mask = 0;
    std::int32_t LongShirt = 0;
    std::int32_t TrousersType = 0;
    std::int32_t LongHair = 0;
    std::int32_t Ride = 0;
    std::int32_t MultiRider = 0;
    std::int32_t AgeGroup = 0;
    AlarmPictureInfo bkPic;
    AlarmPictureInfo SubPic;
    /** Pictures that the host may attach; they are not part of the JSON form. */
    AlarmPictureInfo attachedPic1;
    AlarmPictureInfo attachedPic2;
    AlarmPictureInfo attachedPic3;
};

/** One non-motor target, told entirely by one human record. */
struct IntelAlarmNonMotorInfo : IInboundData
{
    MESSAGE(IntelAlarmNonMotorInfo, "IntelAlarmNonMotorInfo")

    IntelAlarmHumanInfo x;
};

/** One mobile-terminal record of an intelligent alarm. */
struct IntelAlarmMEFInfo : IInboundData
{
    MESSAGE(IntelAlarmMEFInfo, "MEFInfo")

    std::string time;
    std::string IMSI;
    std::string IMEI;
    std::int32_t bandIdx = -1;
};

} // namespace protocol
