/*
 * Static entry points record a user's action with the device and element it concerned, so callers
 * need no object; the two signatures differ only in whether the caller passes a time.
 */
#pragma once

#include <cstdint>
#include <string>

namespace Halvine
{

/** The client's log of what the user did. */
class CLocalLogManager
{
public:
    // Arguments count by position alone: swapping two of the three integers or two of the seven
    // strings still compiles. None has a default, and nothing is returned that tells the caller
    // how it went.
    static void writeOperationLog(int logType, const std::string& deviceName, int deviceCategory,
                                  const std::string& elementLabel, const std::string& elementName,
                                  int elementType, const std::string& elementId, const std::string& text1,
                                  const std::string& text2, const std::string& text3);
    /** The same for something that began earlier; seconds since 1970. */
    static void writeOperationLogWithTime(int logType, const std::string& deviceName, int deviceCategory,
                                          const std::string& elementLabel, const std::string& elementName,
                                          int elementType, const std::string& elementId,
                                          const std::string& text1, const std::string& text2,
                                          const std::string& text3, std::int64_t time);
};

} // namespace Halvine
