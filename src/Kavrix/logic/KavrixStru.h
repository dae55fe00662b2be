#pragma once

#include "protocol/alarm/Vehicle.h"

#include <QMetaType>
#include <QString>

#include <optional>

namespace Kavrix
{

/** What kind of alarm a vehicle record reports, in its AlarmType. */
enum AlarmCategory : int
{
    RoadTraffic = 1,
    IllegalEvidence = 2,
    TrafficIncident = 3
};

class SavedPicture;

/** One listed alarm. Copies share the picture bytes. */
struct KavrixStru
{
    protocol::IntelAlarmVehicleInfo vehicleInfo;
    std::int64_t alarmTime = 0; ///< seconds since 1970
    QString cameraName;
    QString sourceName;
    /** What the settings asked cards of its category to show when it came, as TrafficSetupParam::mask. Without it,
     *  what they ask for now. */
    std::optional<std::uint32_t> shownRows = {};
    /** Null until the picture was handed to the saver. */
    std::shared_ptr<SavedPicture> savedPicture = nullptr;
};

} // namespace Kavrix

Q_DECLARE_METATYPE(Kavrix::KavrixStru)
