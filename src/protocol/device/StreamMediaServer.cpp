#include "StreamMediaServer.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void SmsAddInfo::fields(Fields& f) { f("alias", alias)("ipList", ipList)("port", port); }

void SmsResult::fields(Fields& f) { f("alias", alias)("guid", guid)("code", code); }

void SmsResultListData::fields(Fields& f) { f("smsResultList", smsResultList); }

void SmsResponse::fields(Fields& f) { f("guid", guid)("alias", alias)("ip", ip)("port", port); }

void SmsResponseListData::fields(Fields& f) { f("smsResponseList", smsResponseList); }

void SmsGuidList::fields(Fields& f) { f("guidList", guidList); }

bool SmsGuidList::Validate(std::string& error) const
{
    return CheckListNotEmpty(error, "guidList", guidList);
}

void SmsModificationReq::fields(Fields& f) { f("alias", alias)("ip", ip)("port", port); }

bool SmsModificationReq::Validate(std::string& error) const
{
    if (!CheckAnyFieldExist(error, *this)) return false;
    if (foundKeys.contains("alias") && !CheckFormat(error, "alias", alias, "^.{1,32}$")) return false;
    return !foundKeys.contains("ip") || CheckFormat(error, "ip", ip, "^.{1,64}$");
}

void SmsResponseData::fields(Fields& f) { f("smsResponse", smsResponse); }

} // namespace protocol
