/*
 * Finds the picture for an alarm by looking its type up in a fixed table of codes. A type in no
 * row gets a general picture, so the result is never empty.
 */
#include "AlarmIcons.h"

#include <algorithm>
#include <vector>

namespace
{

struct AlarmKind
{
    const char* icon;
    std::vector<int> codes;
};

const AlarmKind alarmKinds[] = {
    {":/VexaCore/Icon/Images/Public/Icon/target_alarm.svg",
     {100101, 100102, 100103, 100104, 100110, 100114, 100501, 100503, 100504, 100509, 100112}},
    {":/VexaCore/Icon/Images/Public/Icon/perimeter_alarm.svg",
     {100001, 100002, 100003, 100004, 209023, 209022, 209024, 209500, 209501, 209502,
      209503, 209026, 209037, 201092, 1103,   1104,   205003, 205004, 205016, 205015}},
    {":/VexaCore/Icon/Images/Public/Icon/motion_alarm.svg", {3}},
};

} // namespace

QString alarmIcon(int alarmType)
{
    // The first row that lists the type wins: 3 stands in the last row and gives motion_alarm.svg.
    for (const AlarmKind& kind : alarmKinds)
        if (std::ranges::count(kind.codes, alarmType)) return kind.icon;
    return ":/VexaCore/MainView/Images/MainView/AlarmState_sli.svg";
}
