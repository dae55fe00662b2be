/*
 * Turns the numeric codes of an alarm into translated names, and colors also into a swatch. Each
 * Get function converts its code to a table index, and entry returns that row or a fallback for an
 * index outside the table. A row's position is its code, so inserting or reordering rows would
 * rename the codes behind them.
 */
#include "PelnarWid.h"

#include <bit>
#include <span>

namespace Kavrix
{

namespace
{

/** The name of each bit, lowest first. */
constexpr const char* eventTypes[] = {
    "Congestion",
    "Parking",
    "Retrograde",
    "Pedestrian",
    "SpilledMaterial",
    "Smoke",
    "LinePressing",
    "BlacklistData",
    "TheSpeedLimit",
    "ChangeLanes",
    "TurnAround",
    "MotorVehiclesOccupyNon-motorizedParkingSpaces",
    "Gasser",
    "Barricades",
    "TheConstructionOfThe",
    "TrafficAccidentDetection",
    "SideStopDetection",
    "HeavyFogDetection",
    "OccupyTheEmergencyLane",
    "Fire",
    "ManualViolationOfRegulationsAndEvidenceCollectionIncidents",
    "",
    "OccupyTheOvertakingLane",
    "InjunctiveMark",
    "Swan",
    "SlowedSharply",
    "VehicleSlowdown",
};

/** From code 1 on. */
constexpr const char* vehicleTypes[] = {
    "LargeBus",
    "Truck",
    "TheCar",
    "TheVan",
    "LittleTruck",
    "Pedestrian",
    "Bicycle",
    "Tricycle",
    "SUVMPV",
    "Medium-SizeBus",
    "MotorVehicle",
    "Non-motorVehicle",
    "CompactCar",
    "Sub-CompactCar",
    "PickupTruck",
    "ContainerTruck",
    "MicroCardPanelCard",
    "ResidueInTheCar",
    "CraneEngineeringTruck",
    "TheTanker",
    "ConcreteMixerTruck",
    "Tractor-trailer",
    "Hatchback",
    "SaloonCar",
    "TheCarRan",
    "SmallCar",
};

// The name is the key for the translation; the swatch is a color in rgb notation, or "none" in the
// fallbacks.
struct Color
{
    const char* name;
    const char* swatch;
};

/** From code 1 on. */
constexpr Color vehicleColors[] = {
    {"White", "rgb(255,255,255)"}, {"Silver", "rgb(192,192,192)"}, {"Gray", "rgb(128, 128, 128)"},
    {"Black", "rgb(0,0,0)"},       {"Red", "rgb(255,0,0)"},        {"DarkBlue", "rgb(0, 0, 139)"},
    {"Blue", "rgb(34, 93, 243)"},  {"Yellow", "rgb(255,255,0)"},   {"Green", "rgb(0,255,0)"},
    {"Brown", "rgb(126, 67, 8)"},  {"Pink", "rgb(230, 168, 179)"}, {"Purple", "rgb(171, 51, 173)"},
    {"DarkGrey", "rgb(47,79,79)"}, {"Cyan", "rgb(0, 255, 255)"},
};

/** From code 0 on. */
constexpr Color plateColors[] = {
    {"Blue", "rgb(0,0,255)"}, {"Yellow", "rgb(255,255,0)"}, {"White", "rgb(255,255,255)"},
    {"Black", "rgb(0,0,0)"},  {"Green", "rgb(0,255,0)"},    {"CivilBlack", "rgb(0,0,0)"},
    {"Red", "rgb(255,0,0)"},  {"Orange", "rgb(255,165,0)"},
};

template <class T>
const T& entry(std::span<const T> table, int index, const T& otherwise)
{
    // Negative indexes are caught as well, so callers may pass code - 1 or -1 unchecked. The
    // result can refer to the temporary given as otherwise, so it must be used or copied within
    // the calling expression.
    return index >= 0 && index < static_cast<int>(table.size()) ? table[index] : otherwise;
}

NamedColor named(const Color& color)
{
    // The translation happens at each call, not in the constant tables, so it follows the
    // translator installed at that time.
    return {QString::fromLatin1(color.swatch), CPelnarWid::tr(color.name)};
}

} // namespace

QString CPelnarWid::GetEventTypeName(int eventType)
{
    const auto bits = static_cast<unsigned>(eventType);
    // Exactly one bit must be set: 8 gives index 3, "Pedestrian", while 0 and 12 give -1 and so
    // "Unknown".
    const int index = std::has_single_bit(bits) ? std::countr_zero(bits) : -1;
    const char* name = entry<const char*>(eventTypes, index, "Unknown");
    return *name ? tr(name) : QString();
}

QString CPelnarWid::GetVehicleTypeName(int vehicleType)
{
    // Code 1 is "LargeBus" at index 0; code 0 becomes -1 and falls back.
    return tr(entry<const char*>(vehicleTypes, vehicleType - 1, "Unknown"));
}

NamedColor CPelnarWid::GetVehicleColor(int color)
{
    return named(entry<Color>(vehicleColors, color - 1, {"unknown", "none"}));
}

NamedColor CPelnarWid::GetPlateColor(int color)
{
    // Used without subtraction, unlike the vehicle colors: 0 is "Blue", and 8 is already past the
    // end.
    return named(entry<Color>(plateColors, color, {"Unknown", "none"}));
}

} // namespace Kavrix
