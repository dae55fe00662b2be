#include "ChannelStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ChanStatus::fields(Fields& f)
{
    f("chanNo", chanNo)("name", name)("enable", enable)("online", online)("record", record);
    f("recordStatus", recordStatus)("signal", signal)("linkNum", linkNum)("bitRate", bitRate);
}

void ChanStatusList::fields(Fields& f) { f("ChanStatus", ChanStatus); }

} // namespace protocol
