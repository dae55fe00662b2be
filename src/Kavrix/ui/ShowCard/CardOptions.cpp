/*
 * Defines which fields a card can show for each alarm category and how their text is made. Each
 * row of the table names a function that takes the alarm and returns its text as a list: one
 * string, or a name followed by a swatch for a known color. The functions share one signature and
 * keep no state, so they can be called in any order. Categories share them where the fields mean
 * the same, and cardOptions gives the table to the code that builds from it.
 */
#include "CardOptions.h"

#include "PelnarWid.h"

#include <QDateTime>

namespace Kavrix
{

namespace
{

using Alarm = const KavrixStru&;

// The text is read as UTF-8; bytes in another encoding would come out garbled.
QString utf8(const std::string& text) { return QString::fromStdString(text); }

QStringList withSwatch(const NamedColor& color)
{
    // A second string is present only for a color from the tables, so readers must check the
    // length: code 1 of a vehicle gives "White" and "rgb(255,255,255)", an unknown code just its
    // name.
    return color.swatch == "none" ? QStringList{color.name} : QStringList{color.name, color.swatch};
}

QString oneOf(int value, const char* first, const char* second)
{
    // Cameras fill only the low byte of these fields.
    const int code = value & 0xFF;
    // 0x0102 is cut to 2 and gives the second name. Codes other than 1 and 2, including 0, give an
    // empty string, not "unknown".
    return code == 1 ? CPelnarWid::tr(first) : code == 2 ? CPelnarWid::tr(second) : QString();
}

QString depthName(int depth, const char* zero, const char* one)
{
    // The caller decides which word belongs to 0 and which to 1; other values are "unknown".
    return CPelnarWid::tr(depth == 0 ? zero : depth == 1 ? one : "unknown");
}

QStringList time(Alarm a)
{
    // Takes seconds, not milliseconds, and shows them in the computer's local time. The date is
    // left out, so alarms of different days can look alike.
    return {QDateTime::fromSecsSinceEpoch(a.alarmTime).toString(QStringLiteral("HH:mm:ss"))};
}
// AIDType is a bit value, not a running number; see GetEventTypeName.
QStringList eventType(Alarm a) { return {CPelnarWid::GetEventTypeName(a.vehicleInfo.AIDType)}; }
QStringList plate(Alarm a) { return {utf8(a.vehicleInfo.Plate)}; }
QStringList sceneName(Alarm a) { return {utf8(a.vehicleInfo.SceneName)}; }
// The number is shown as it comes, so lane 0 appears as "0" and not as an empty field.
QStringList laneNo(Alarm a) { return {QString::number(a.vehicleInfo.LaneNo)}; }
// Vehicle and plate colors have separate tables, so codes can't be exchanged: 1 is "White" here
// but "Yellow" for a plate.
QStringList carColor(Alarm a) { return withSwatch(CPelnarWid::GetVehicleColor(a.vehicleInfo.CarColor)); }
QStringList plateType(Alarm a) { return {utf8(a.vehicleInfo.PlateType)}; }
QStringList plateColor(Alarm a) { return withSwatch(CPelnarWid::GetPlateColor(a.vehicleInfo.PlateColor)); }
// The value counts as a percentage already: 87 becomes "87%", without scaling or a limit.
QStringList plateConfidence(Alarm a) { return {QString::number(a.vehicleInfo.PlateConfidence) + '%'}; }
QStringList carType(Alarm a) { return {CPelnarWid::GetVehicleTypeName(a.vehicleInfo.CarType)}; }
QStringList enterState(Alarm a) { return {oneOf(a.vehicleInfo.CarEnterState, "IntoThe", "OutOf")}; }
QStringList parkingNo(Alarm a) { return {utf8(a.vehicleInfo.ParkingNo)}; }
// Not a boolean: 1 means "No" and 2 means "Yes", and 0 leaves the text empty. The two fields below
// follow the same rule.
QStringList crossLine(Alarm a) { return {oneOf(a.vehicleInfo.CrossLine, "No", "Yes")}; }
QStringList crossSpaces(Alarm a) { return {oneOf(a.vehicleInfo.CrossSpaces, "No", "Yes")}; }
QStringList angledParking(Alarm a) { return {oneOf(a.vehicleInfo.AngledParking, "No", "Yes")}; }
QStringList validity(Alarm a) { return {QString::number(a.vehicleInfo.AlarmValidity) + '%'}; }

QStringList brand(Alarm a)
{
    // A missing brand is spelled out as "unknown", whereas an empty plate or scene name stays
    // empty.
    return {a.vehicleInfo.Band.empty() ? CPelnarWid::tr("unknown") : utf8(a.vehicleInfo.Band)};
}

// Evidence and road-traffic cameras number the two depths the other way round.
QStringList evidenceDepth(Alarm a) { return {depthName(a.vehicleInfo.CarColorDepth, "Dark", "LightColor")}; }
// Depth 0 is "LightColor" here but "Dark" in evidenceDepth, so a table row with the wrong one of
// the two would show the opposite.
QStringList trafficDepth(Alarm a) { return {depthName(a.vehicleInfo.CarColorDepth, "LightColor", "Dark")}; }

// clang-format off
constexpr CardOption options[] = {
    {IllegalEvidence,  0, "AlarmTime",                  time,            "ckTimeTFS",            0, 1},
    {IllegalEvidence,  1, "EventType",                  eventType,       "ckEvtTypeTFS",         0, 2},
    {IllegalEvidence,  2, "LicensePlate",               plate,           "ckPlateNoTFS",         0, 3},
    {IllegalEvidence,  3, "SenceName",                  sceneName,       "ckSceneNameTFS",       0, 4},
    {IllegalEvidence,  4, "PlateType",                  plateType,       "ckPlateTypeTFS",       1, 1},
    {IllegalEvidence,  5, "LicensePlateColor",          plateColor,      "ckPlateColorTFS",      1, 2},
    {IllegalEvidence,  6, "LicensePlateConfidence",     plateConfidence, "ckPlateConfidenceTFS", 1, 3},
    {IllegalEvidence,  7, "TheBodyColorIsDarkAndLight", evidenceDepth,   "ckCarColorDepthTFS",   1, 4},
    {IllegalEvidence,  8, "VehicleBrand",               brand,           "ckCarMainBrandTFS",    2, 1},
    {IllegalEvidence, 11, "VehicleType",                carType,         "ckCarTypeTFS",         2, 2},
    {IllegalEvidence, 12, "AssociatedLaneNumber",       laneNo,          "ckLaneNoTFS",          2, 3},
    {IllegalEvidence, 13, "VehicleAccessStatus",        enterState,      "ckCarEnterStat",       4, 1},
    {IllegalEvidence, 14, "TheBerthNumber",             parkingNo,       "ckParkingNo",          4, 2},
    {IllegalEvidence, 15, "LinePressingParking",        crossLine,       "ckCrossLine",          4, 3},
    {IllegalEvidence, 16, "Cross-berthParking",         crossSpaces,     "ckCrossPaces",         4, 4},
    {IllegalEvidence, 17, "TiltTheParking",             angledParking,   "ckAngledParking",      5, 1},
    {IllegalEvidence, 18, "AlarmConfidence",            validity,        "ckAlarmValidity",      5, 2},
    {IllegalEvidence, 19, "VehicleColor",               carColor,        "ckCarColorTFS",        2, 4},
    {TrafficIncident,  0, "AlarmTime",                  time,            "ckTimeAID",            0, 1},
    {TrafficIncident,  1, "EventType",                  eventType,       "ckEvtTypeAID",         0, 2},
    {TrafficIncident,  2, "LicensePlate",               plate,           "ckPlateNoAID",         0, 3},
    {TrafficIncident,  3, "AssociatedLaneNumber",       laneNo,          "ckLaneNoAID",          0, 4},
    {TrafficIncident,  4, "PlateType",                  plateType,       "ckPlateTypeAID",       1, 1},
    {TrafficIncident,  5, "LicensePlateColor",          plateColor,      "ckPlateColorAID",      1, 2},
    {TrafficIncident,  6, "LicensePlateConfidence",     plateConfidence, "ckPlateConfidenceAID", 1, 3},
    {RoadTraffic,      0, "AlarmTime",                  time,            "ckTimeITS",            0, 1},
    {RoadTraffic,      1, "EventType",                  eventType,       nullptr,                0, 0},
    {RoadTraffic,      2, "LicensePlate",               plate,           "ckPlateNoITS",         0, 3},
    {RoadTraffic,      3, "VehicleColor",               carColor,        "ckCarColorITS",        1, 1},
    {RoadTraffic,      4, "PlateType",                  plateType,       "ckPlateTypeITS",       1, 2},
    {RoadTraffic,      5, "LicensePlateColor",          plateColor,      "ckPlateColorITS",      0, 4},
    {RoadTraffic,      6, "LicensePlateConfidence",     plateConfidence, "ckPlateConfidenceITS", 1, 3},
    {RoadTraffic,      7, "TheBodyColorIsDarkAndLight", trafficDepth,    "ckCarColorDepthITS",   1, 4},
    {RoadTraffic,      8, "VehicleBrand",               brand,           "ckCarMainBrandITS",    2, 1},
    {RoadTraffic,     11, "VehicleType",                carType,         "ckCarTypeITS",         0, 2},
};
// clang-format on

} // namespace

// The span refers to a constant array and stays valid for the whole run. Rows have to be found by
// category and number together, not by position: number 0 occurs once in each of the three
// categories, and 9 and 10 don't occur, so number 11 of RoadTraffic is its tenth row.
std::span<const CardOption> cardOptions() { return options; }

} // namespace Kavrix
