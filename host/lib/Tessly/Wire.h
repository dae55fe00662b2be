#pragma once

#include "protocol/HTTP/ReturnData.h"
#include "protocol/framework/JsonTree.h"
#include "protocol/framework/ParsedJson.h"

namespace tsly
{

/** The message as it arrives at the other end, with the keys that were found in its text. */
template <class Message>
Message arrived(const Message& sent)
{
    return Message(protocol::ParsedJson(CompactJsonText(sent)).root());
}

} // namespace tsly
