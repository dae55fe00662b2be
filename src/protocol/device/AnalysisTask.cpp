#include "AnalysisTask.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void TaskRuleInfo::fields(Fields& f) { f("guid", guid)("id", id)("name", name)("eventType", eventType); }

void TaskRuleInfoData::fields(Fields& f) { f("ruleInfo", ruleInfo); }

void TaskInfoReq::fields(Fields& f) { f("relatedServer", relatedServer)("relateChannelNo", relateChannelNo); }

void TaskChannelInfo::fields(Fields& f)
{
    f("channelGuid", channelGuid)("channelName", channelName)("channelNo", channelNo)("recordID", recordID);
    f("taskChannelType", taskChannelType)("streamID", streamID)("ruleInfoList", ruleInfoList);
}

void TaskInfo::fields(Fields& f)
{
    f("guid", guid, OmitEmpty)("name", name)("ID", ID)("relatedServer", relatedServer, OmitEmpty);
    f("monitorPointIndex", monitorPointIndex, OmitEmpty)("channelNo", channelNo);
    f("relateChannelNo", relateChannelNo)("TaskChannelInfoList", TaskChannelInfoList, Append);
    f("algorithmType", algorithmType, OmitEmpty)("taskType", taskType);
}

void TaskInfoData::fields(Fields& f) { f("taskInfo", taskInfo); }

} // namespace protocol
