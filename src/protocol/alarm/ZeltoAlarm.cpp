#include "ZeltoAlarm.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AlarmPolygonPoint::fields(Fields& f) { f("x", x)("y", y); }

void ZeltoCmpResultInfo::fields(Fields& f)
{
    f("strName", strName)("vsCustomInfos", vsCustomInfos, Append)("strLibName", strLibName);
    f("iSimilarty", iSimilarty);
}

void ZeltoCmpResult::fields(Fields& f) { f("iCmpResult", iCmpResult)("vsCmpInfos", vsCmpInfos, Append); }

void ZeltoStateInfo::fields(Fields& f)
{
    f("iTargetNum", iTargetNum)("iDensityLevel", iDensityLevel, RecordedAs("idensityLevel"));
    f("iDensityRatio", iDensityRatio);
    f("iLeaveNum", iLeaveNum)("iEnterNum", iEnterNum);
}

void ZeltoTargetInfo::fields(Fields& f)
{
    f("iTargetType", iTargetType)("iTargetID", iTargetID)("strMainTitle", strMainTitle);
    f("vsSubTitles", vsSubTitles, Append)("vsPloygons", vsPloygons, Append);
    f("struFaceAttribute", struFaceAttribute)("struCmpResult", struCmpResult);
    f("struStateInfo", struStateInfo);
}

void ZeltoRuleInfo::fields(Fields& f)
{
    f("strRuleName", strRuleName)("iRuleID", iRuleID)("iRuleType", iRuleType);
    f("vsTargetInfos", vsTargetInfos, Append);
}

void ZeltoAlarmInfo::fields(Fields& f)
{
    f("vsRuleInfos", vsRuleInfos, Append)("vsAudioInfos", vsAudioInfos, Append);
    f("struMajorPic", struMajorPic)("struMinorPic", struMinorPic)("struTargetPic", struTargetPic);
    f("struTargetBkPic", struTargetBkPic)("ZeltoDotMatrixInfo", ZeltoDotMatrixInfo);
    f("strJsonInfo", strJsonInfo)("iDeviceCategory", iDeviceCategory)("strChannelName", strChannelName);
    f("strPid", strPid)("tmOccurTime", tmOccurTime);
}

cJSON* ZeltoAlarmInfo::BuildWithoutJsonInfo() const
{
    cJSON* tree = Build();
    cJSON_DeleteItemFromObjectCaseSensitive(tree, "strJsonInfo");
    return tree;
}

} // namespace protocol
