#pragma once

#include "protocol/HTTP/ReturnData.h"
#include "protocol/framework/ParsedJson.h"

#include <cjson/cJSON.h>

namespace tsly
{

/** The text that a message travels as. */
inline std::string wireText(const protocol::IJSONStruct& message)
{
    const std::unique_ptr<cJSON, decltype(&cJSON_Delete)> tree(message.Build(), cJSON_Delete);
    const std::unique_ptr<char, decltype(&cJSON_free)> text(cJSON_PrintUnformatted(tree.get()), cJSON_free);
    return text ? text.get() : std::string();
}

/** The message as it arrives at the other end, with the keys that were found in its text. */
template <class Message>
Message arrived(const Message& sent)
{
    return Message(protocol::ParsedJson(wireText(sent)).root());
}

} // namespace tsly
