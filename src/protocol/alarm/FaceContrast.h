#pragma once

#include "protocol/alarm/Picture.h"
#include "protocol/alarm/Target.h"

namespace protocol
{

/** One free tag and text pair of a person record. */
struct ExtendInfo : IInboundData
{
    MESSAGE(ExtendInfo, "ExtendInfo")

    std::string tag;
    std::string text;
};

/** The compared person. */
struct IntelAlarmPeopleInfo : IInboundData
{
    MESSAGE(IntelAlarmPeopleInfo, "IntelAlarmPeopleInfo")

    std::string Name;
    std::int32_t Sex = 0;
    std::string Province;
    std::string City;
    std::string CertType;
    std::string CertNum;
    std::string Birth;
    std::string Phone;
    std::string FDname;
    std::string FDID;
    std::int32_t FDThresh = 0;
    std::string Prompt;
    std::vector<ExtendInfo> ExtendInfoList;
    AlarmPictureInfo Pic;
};

/** The face-contrast result of an intelligent alarm. */
struct IntelAlarmFaceContrastInfo : IInboundData
{
    MESSAGE(IntelAlarmFaceContrastInfo, "IntelAlarmFaceContrastInfo")

    IntelAlarmFaceInfo SnapFace;
    IntelAlarmHumanInfo SnapHuman;
    double Similarity = 0;
    std::string RecordDataIndex;
    std::int32_t Occurrences = 0;
    std::int32_t ContrastStatus = 0;
    protocol::IntelAlarmPeopleInfo IntelAlarmPeopleInfo;
    std::string ArmingType = "face";
};

/** A smart video-analysis alarm. */
struct IntelVCASmartAlarm : IInboundData
{
    MESSAGE(IntelVCASmartAlarm, "IntelVCASmartAlarm")

    std::int32_t TargetType = 0;
    AlarmPictureInfo bkPic;
};

} // namespace protocol
