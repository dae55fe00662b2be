/*
 * Keeps the latest block of measuring rules that came with a picture and emits their outlines.
 * UpdateData replaces the whole block under the mutex, and GetRuleValue reads one rule from it by
 * the index that also keys the emitted outlines. After Clear or an empty block there are no values
 * until the next block.
 */
#include "ThermometricData.h"

#include <QMutexLocker>
#include <algorithm>
#include <cstring>
#include <span>

namespace
{

using Rule = SDK_REALTIME_THERMOMETRY_RULE;

QPolygon outline(const Rule& rule, const QSize& video)
{
    QPolygon polygon;
    // Keeps a negative or too large count from the block within the array.
    const int count = std::clamp(rule.iPointNum, 0, Rule::maxPoints);
    for (const Rule::Thousandths& point : std::span(rule.struRegion, count)) {
        const float x = static_cast<float>(point.iX) / 1000;
        const float y = static_cast<float>(point.iY) / 1000;
        // Only a point with both coordinates at zero is left out; one on the left or top edge
        // stays.
        if (!isNearZero(x) || !isNearZero(y)) polygon << videoPoint(x, y, video);
    }
    return polygon;
}

} // namespace

CThermometricData::CThermometricData() { qRegisterMetaType<QMap<int, QPolygon>>("QMap<int,QPolygon>"); }

void CThermometricData::Clear()
{
    const QMutexLocker lock(&mutex);
    data = {};
    empty = true;
}

void CThermometricData::SetVideoSize(int width, int height)
{
    const QMutexLocker lock(&mutex);
    videoSize = {width, height};
}

void CThermometricData::UpdateData(const void* block, std::uint32_t length)
{
    if (!block) return;

    QMap<int, QPolygon> outlines;
    {
        const QMutexLocker lock(&mutex);
        data = {};
        empty = length == 0;
        if (empty) return;
        // A shorter block leaves the remaining rules zero. A longer one isn't copied, so every
        // rule reads as not set.
        if (length <= sizeof data) std::memcpy(&data, block, length);

        // A count of 0 doesn't limit the search.
        for (int rule = 0; rule < SDK_REALTIME_THERMOMETRY::maxRules; ++rule) {
            const QPolygon polygon = outline(data.struRule[rule], videoSize);
            if (!polygon.isEmpty()) outlines.insert(rule, polygon);
            // Counts only rules with an outline, so gaps are passed over: with a count of 2 and
            // rules at 0 and 3, the search goes on to 3.
            if (data.byRuleNum && outlines.size() == data.byRuleNum) break;
        }
    }
    emit SignalRealRect(outlines);
}

ThermometryValue CThermometricData::GetRuleValue(int rule) const
{
    const QMutexLocker lock(&mutex);
    ThermometryValue value;
    value.status = empty;
    if (empty) return value;

    // An index outside the range takes the nearest rule: -1 reads rule 0.
    const Rule& source = data.struRule[std::clamp(rule, 0, SDK_REALTIME_THERMOMETRY::maxRules - 1)];
    value.unit = data.dwThermometryUnit;
    value.shape = static_cast<int>(source.dwRuleCalibType);
    if (source.dwRuleCalibType == Rule::Point) {
        // For a point, the block carries the one temperature in the average field.
        value.current = oneDecimal(source.fAverageTemperature);
        value.status = isNearZero(source.fAverageTemperature);
        return value;
    }
    const bool region = source.dwRuleCalibType == Rule::Region;
    value.maximum = oneDecimal(source.fMaxTemperature);
    value.minimum = oneDecimal(source.fMinTemperature);
    value.average = oneDecimal(source.fAverageTemperature);
    value.difference = region ? oneDecimal(source.fTemperatureDiff) : 0;
    // Temperatures that are all zero count as not set, and the status becomes 1. The difference
    // matters only for a region.
    value.status = isNearZero(source.fMaxTemperature) && isNearZero(source.fMinTemperature) &&
                   isNearZero(source.fAverageTemperature) && (!region || isNearZero(source.fTemperatureDiff));
    return value;
}
