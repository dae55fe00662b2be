#include "EventCount.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsEventTotalNumCond::fields(Fields& f)
{
    f("major", major_, Unrecorded)("minor", minor_, Unrecorded)("startTime", startTime, Unrecorded);
    f("endTime", endTime, Unrecorded)("cardNo", cardNo, Unrecorded)("name", name, Unrecorded);
    f("picEnable", picEnable, Unrecorded)("beginSerialNo", beginSerialNo, Unrecorded);
    f("endSerialNo", endSerialNo, Unrecorded)("employeeNoString", employeeNoString, Unrecorded);
}

void AcsEventTotalNum::fields(Fields& f) { f("totalNum", totalNum, Unrecorded); }

void AcsEventTotalNumData::fields(Fields& f) { f("AcsEventTotalNum", AcsEventTotalNum, Unrecorded); }

} // namespace protocol
