#include "ResponseStatus.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/ParsedJson.h"
#include "protocol/framework/TextHelpers.h"

#include <memory>

namespace protocol
{

using Tree = std::unique_ptr<cJSON, decltype(&cJSON_Delete)>;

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
    const Tree tree(cJSON_CreateObject(), cJSON_Delete);
    if (!tree) return {};
    Fields writer(*tree, *this);
    JsonResponseStatus(*this).fields(writer);
    return JsonText(tree.get());
}

} // namespace protocol
