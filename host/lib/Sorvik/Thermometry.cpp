/*
 * Makes up the readings of a thermal camera from a scene in which the temperature depends only on
 * the height in the picture. One fixed rule outlines the road; thermometricRecord packs it with
 * the camera's own point rules into a binary record, temperatureAt answers for a single place, and
 * paintMeasuredRegions draws the outline. Cameras without manual thermometry get nothing.
 */
#include "Thermometry.h"

#include "host/world/World.h"

#include <QPainter>

#include <cmath>
#include <cstring>

namespace Sorvik
{
namespace
{

enum RuleKind : std::int32_t
{
    Area = 1,
    Point = 3,
};

#pragma pack(push, 1)
struct Rule
{
    char reserved1[44];
    std::int32_t kind;
    char reserved2[36];
    float minimum;
    float maximum;
    float average;
    float difference;
    char reserved3[16];
    std::int32_t pointCount;
    /** Thousandths of the picture. */
    std::int32_t points[11][2];
};
struct Record
{
    char reserved1[40];
    /** 0 is degrees Celsius. */
    std::uint32_t unit;
    char reserved2[27];
    std::uint8_t ruleCount;
    Rule rules[21];
    char reserved3[4100];
};
#pragma pack(pop)
// The layout must not shift by a byte: 72 bytes come before the rules, then 21 rules of 208 and
// 4100 reserved ones make 8540.
static_assert(sizeof(Rule) == 208 && sizeof(Record) == 8540);

/** The road below is warmer than the sky above it. */
float degreesAt(float y) { return std::round(150 + 200 * y) / 10; }

std::shared_ptr<world::Camera> thermalCamera(const std::string& id)
{
    const auto camera = world::World::instance().camera(id);
    return camera && camera->GetAbility().bManualThermometry ? camera : nullptr;
}

/** The carriageway before the camera. */
Rule roadRule()
{
    constexpr std::int32_t outline[][2] = {{300, 500}, {700, 500}, {900, 900}, {100, 900}};
    Rule rule{};
    rule.kind = Area;
    // The heights are the outline's upper edge, lower edge and middle: 25, 33 and 29 degrees, with
    // a difference of 8.
    rule.minimum = degreesAt(0.5f);
    rule.maximum = degreesAt(0.9f);
    rule.average = degreesAt(0.7f);
    rule.difference = rule.maximum - rule.minimum;
    rule.pointCount = int(std::size(outline));
    std::memcpy(rule.points, outline, sizeof outline);
    return rule;
}

} // namespace

std::vector<char> thermometricRecord(const std::string& id)
{
    const auto camera = thermalCamera(id);
    if (!camera) return {};
    // Zeroed, so the unit is Celsius and unused rules stay blank.
    Record record{};
    record.rules[record.ruleCount++] = roadRule();
    for (const auto& measured : camera->device().thermometryRules()) {
        // The road takes the first of the 21 places, so at most 20 of the camera's rules fit and
        // the rest are left out.
        if (record.ruleCount == std::size(record.rules)) break;
        auto& rule = record.rules[record.ruleCount++];
        rule.kind = Point;
        rule.average = measured.fPointTemperature;
        rule.pointCount = 1;
        // From fractions to thousandths, cut off rather than rounded: 0.25 becomes 250.
        rule.points[0][0] = std::int32_t(measured.struPoint.fX * 1000);
        rule.points[0][1] = std::int32_t(measured.struPoint.fY * 1000);
    }
    std::vector<char> bytes(sizeof record);
    std::memcpy(bytes.data(), &record, sizeof record);
    return bytes;
}

// The horizontal place has no name because it makes no difference.
std::optional<TemperatureData> temperatureAt(const std::string& id, float, float y)
{
    if (!thermalCamera(id)) return {};
    TemperatureData data;
    data.current = degreesAt(y);
    data.valid = true;
    data.ruleKind = Point;
    return data;
}

void paintMeasuredRegions(QPainter& painter, const std::string& id, const QTransform& toFrame)
{
    if (!thermalCamera(id)) return;
    const Rule road = roadRule();
    QPolygonF outline;
    for (int i = 0; i < road.pointCount; ++i)
        outline << toFrame.map(QPointF(road.points[i][0], road.points[i][1]) / 1000);
    painter.setPen(QPen(QColor(255, 170, 60), 1.5));
    painter.setBrush(Qt::NoBrush);
    painter.drawPolygon(outline);
    painter.drawText(outline.first() + QPointF(4, 14), QString::number(road.average, 'f', 1) + "\u00b0C");
}

} // namespace Sorvik
