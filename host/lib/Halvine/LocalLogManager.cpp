/*
 * Passes what the user did to the session's log, one record for each call. The first method stamps
 * the record with the present time and leaves the rest to the second, which takes the time from
 * its caller.
 */
#include <Halvine/LocalLogManager.h>

#include "host/world/World.h"

#include <ctime>

namespace Halvine
{

void CLocalLogManager::writeOperationLog(int logType, const std::string& deviceName, int deviceCategory,
                                         const std::string& elementLabel, const std::string& elementName,
                                         int elementType, const std::string& elementId,
                                         const std::string& text1, const std::string& text2,
                                         const std::string& text3)
{
    writeOperationLogWithTime(logType, deviceName, deviceCategory, elementLabel, elementName, elementType,
                              elementId, text1, text2, text3, std::time(nullptr));
}

void CLocalLogManager::writeOperationLogWithTime(int logType, const std::string& deviceName,
                                                 int deviceCategory, const std::string& elementLabel,
                                                 const std::string& elementName, int elementType,
                                                 const std::string& elementId, const std::string& text1,
                                                 const std::string& text2, const std::string& text3,
                                                 std::int64_t time)
{
    // The values are matched by position, so their order must follow the record's. Two
    // neighbouring texts that change places, such as elementId and text1, would still compile and
    // land in the wrong fields.
    world::World::instance().session.log({logType, deviceName, deviceCategory, elementLabel, elementName,
                                          elementType, elementId, text1, text2, text3, time});
}

} // namespace Halvine
