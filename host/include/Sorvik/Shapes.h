#pragma once

#include <QMetaType>
#include <QPoint>
#include <QVector>
#include <cstdint>
#include <vector>

namespace Sorvik
{

/** A shape drawn over the video, in the window's pixels. */
struct Sharp
{
    enum Kind
    {
        Line = 0,
        Rectangle = 1,
        Polygon = 2,
        Ellipse = 3,
    };

    std::int32_t kind = Line;
    bool fill = false;
    /** 0x00BBGGRR */
    std::int32_t colour = 0;
    /** The corners of a line or polygon; else two opposite corners of the shape or of the square around it. */
    std::vector<QPoint> points;
};

/** What a thermal camera measured at a place of its picture. */
struct TemperatureData
{
    float maximum = 0;
    float minimum = 0;
    float average = 0;
    float difference = 0;
    float current = 0;
    /** 0 degrees Celsius, 1 degrees Fahrenheit, 2 kelvin */
    std::int32_t unit = 0;
    bool valid = false;
    /** 3 a point, 2 a line, other values an area */
    std::int32_t ruleKind = 0;
};

} // namespace Sorvik

Q_DECLARE_METATYPE(Sorvik::Sharp)
