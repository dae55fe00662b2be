#pragma once

#include "protocol/alarm/Audio.h"
#include "protocol/alarm/ZeltoTarget.h"

namespace protocol
{

/** One corner of a polygon. */
struct AlarmPolygonPoint : IInboundData
{
    MESSAGE(AlarmPolygonPoint, "AlarmPolygonPoint")
    AlarmPolygonPoint(double x, double y) : x(x), y(y) {}

    double x = 0;
    double y = 0;
};

/** The face attributes of a target. */
struct ZeltoFaceAttribute : AIFaceAttribute
{
    using AIFaceAttribute::AIFaceAttribute;
    const char* GetName() const override { return "ZeltoFaceAttribute"; }
};

/** One comparison hit: the matched name, the library it was found in, the similarity and custom texts. */
struct ZeltoCmpResultInfo : IInboundData
{
    MESSAGE(ZeltoCmpResultInfo, "ZeltoCmpResultInfo")

    std::string strName;
    std::string strLibName;
    std::int32_t iSimilarty = 0;
    std::vector<std::string> vsCustomInfos;
};

/** The comparison result of a target. */
struct ZeltoCmpResult : IInboundData
{
    MESSAGE(ZeltoCmpResult, "ZeltoCmpResult")

    std::int32_t iCmpResult = -1;
    std::vector<ZeltoCmpResultInfo> vsCmpInfos;
};

/** The target counts and density reported with a target. */
struct ZeltoStateInfo : IInboundData
{
    MESSAGE(ZeltoStateInfo, "ZeltoStateInfo")

    /** Not part of the JSON form. */
    std::int32_t reserved = -1;
    std::int32_t iTargetNum = -1;
    std::int32_t iDensityLevel = -1;
    std::int32_t iDensityRatio = -1;
    std::int32_t iLeaveNum = -1;
    std::int32_t iEnterNum = -1;
};

/** One target of a rule. */
struct ZeltoTargetInfo : IInboundData
{
    MESSAGE(ZeltoTargetInfo, "ZeltoTargetInfo")

    std::int32_t iTargetType = 0;
    std::int32_t iTargetID = -1;
    std::string strMainTitle;
    std::vector<std::string> vsSubTitles;
    std::vector<AlarmPolygonPoint> vsPloygons;
    ZeltoFaceAttribute struFaceAttribute;
    ZeltoCmpResult struCmpResult;
    ZeltoStateInfo struStateInfo;
    /** These two are not part of the JSON form. */
    bool reservedFlag = false;
    std::int32_t reservedNumber = -1;
};

/** One rule of the alarm. */
struct ZeltoRuleInfo : IInboundData
{
    MESSAGE(ZeltoRuleInfo, "ZeltoRuleInfo")

    std::string strRuleName;
    std::int32_t iRuleID = -1;
    std::int32_t iRuleType = -1;
    std::vector<ZeltoTargetInfo> vsTargetInfos;
    /** Not part of the JSON form. */
    std::vector<AlarmPolygonPoint> reserved;
};

/** The alarm message of an open-platform analysis. Reading it again adds to its lists. */
struct ZeltoAlarmInfo : IInboundData
{
    MESSAGE(ZeltoAlarmInfo, "ZeltoAlarmInfo")

    std::vector<ZeltoRuleInfo> vsRuleInfos;
    std::vector<ZeltoAudioInfo> vsAudioInfos;
    AlarmPictureInfo struMajorPic;
    AlarmPictureInfo struMinorPic;
    AlarmPictureInfo struTargetPic;
    AlarmPictureInfo struTargetBkPic;
    AlarmPictureInfo ZeltoDotMatrixInfo;
    std::string strChannelName;
    std::int64_t tmOccurTime = 0;
    std::int32_t iDeviceCategory = 0;
    std::string strPid;
    /** The text of the original message, carried as it came. */
    std::string strJsonInfo;
    /** Not part of the JSON form. */
    std::string reserved;

    /** What Build gives, less the text of the original message. */
    cJSON* BuildWithoutJsonInfo() const;
};

} // namespace protocol
