#pragma once

#include "Kavrix/logic/KavrixStru.h"

#include <memory>

namespace Kavrix
{

class SavedPicture;

bool hasBytes(const protocol::AlarmPictureInfo& picture);
/** The picture that a card shows large, and that is kept as evidence. */
const protocol::AlarmPictureInfo& scenePicture(const protocol::IntelAlarmVehicleInfo& vehicle);

/** Hands the alarm's scene to the saver, under a name that tells what happened. */
std::shared_ptr<SavedPicture> saveScene(const KavrixStru& alarm);

} // namespace Kavrix
