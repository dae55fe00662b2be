#pragma once

#include <QPolygon>
#include <cstdint>

/** The temperatures of one measuring rule, each rounded to one decimal. */
struct ThermometryValue
{
    float maximum = 0;
    float minimum = 0;
    float average = 0;
    float difference = 0;
    float current = 0;        ///< of a point
    std::uint32_t unit = 0;   ///< 0 Celsius, 1 Fahrenheit, 2 Kelvin
    std::uint32_t status = 0; ///< 0: there are values
    int shape = 0;
};

/** A temperature as it is shown. */
float oneDecimal(float value);
/** Whether a coordinate or temperature stands for "not set". */
bool isNearZero(float value);
/** A point that is given as fractions of the picture, in pixels of the video. */
QPoint videoPoint(float x, float y, const QSize& video);
