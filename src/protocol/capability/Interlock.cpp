#include "Interlock.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void MultiDoorInterlock::fields(Fields& f)
{
    f("maxMultiDoorInterlockGroup", maxMultiDoorInterlockGroup, IntOrText);
    f("maxInterlockDoorNum", maxInterlockDoorNum, IntOrText)("minDelayTime", minDelayTime, IntOrText);
    f("maxDelayTime", maxDelayTime, IntOrText);
}

void AntiSneak::fields(Fields& f) { f("startCardReaderNo", startCardReaderNo); }

} // namespace protocol
