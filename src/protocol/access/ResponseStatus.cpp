#include "ResponseStatus.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/JsonTree.h"
#include "protocol/framework/ParsedJson.h"

namespace protocol
{

void JsonResponseStatus::fields(Fields& f)
{
    f("requestURL", requestURL)("statusCode", statusCode)("statusString", statusString);
    f("subStatusCode", subStatusCode)("errorCode", errorCode)("errorMsg", errorMsg);
}

bool JsonResponseStatus::Parse(const std::string& text)
{
    const ParsedJson json(text);
    if (!cJSON_IsObject(json.root())) return false;
    FoundKeys found;
    Fields reader(*json.root(), found);
    fields(reader);
    return true;
}

std::string JsonResponseStatus::ToJsonString() const
{
    const JsonTree tree(cJSON_CreateObject());
    if (!tree) return {};
    Fields writer(*tree, *this);
    JsonResponseStatus(*this).fields(writer);
    return JsonText(tree.get());
}

} // namespace protocol
