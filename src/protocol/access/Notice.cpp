#include "Notice.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void Pic::fields(Fields& f) { f("picData", picData)("picDataLen", picDataLen); }

void NoticeInfo::fields(Fields& f)
{
    f("noticeNumber", noticeNumber)("time", time)("theme", theme)("detail", detail)("type", type);
    f("picNum", picNum)("picList", picList);
}

} // namespace protocol
