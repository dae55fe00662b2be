#include "PhoneLinkage.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void PhoneLinkageDoor::fields(Fields& f)
{
    f("openRight", openRight)("closeRight", closeRight)("NormalOpenRight", NormalOpenRight);
    f("NormalCloseRight", NormalCloseRight)("armRight", armRight)("DisarmRight", DisarmRight);
}

void SMS::fields(Fields& f)
{
    f("enable", enable)("PhoneLinkageDoor", PhoneLinkageDoor)("whiteListNum", whiteListNum);
}

} // namespace protocol
