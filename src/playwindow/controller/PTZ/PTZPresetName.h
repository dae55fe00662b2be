#pragma once

#include <JqNetSDK/JqNetSDK.h>

#include <QString>

class QTextCodec;

namespace VexaPlayWindow
{

/** The name in a device's preset record: UTF-8 where it is valid, else in the codec, or in the local code
 *  page without one. */
QString PresetNameToQString(const char* name, QTextCodec* codec = nullptr);
/** A record whose name reads back as it was given, or as much of it as the device holds. */
SDK_DEV_PRESET_NAME MakePresetName(int number, const QString& name);

} // namespace VexaPlayWindow
