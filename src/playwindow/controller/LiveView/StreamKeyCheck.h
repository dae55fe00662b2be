#pragma once

#include <string>

namespace VexaPlayWindow
{

/** Whether the device says that this is not its stream key. A device that can't be asked rejects nothing. */
bool DeviceRejectsStreamKey(int loginHandle, const std::string& key);

} // namespace VexaPlayWindow
