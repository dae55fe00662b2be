#pragma once

#include <string>

namespace VexaPlayWindow
{

enum class StreamKeyVerdict
{
    Unknown,
    Accepted,
    Rejected
};

/** What the device says of a stream key. Unknown when it can't be asked. */
StreamKeyVerdict CheckStreamKey(int loginHandle, const std::string& key);

} // namespace VexaPlayWindow
