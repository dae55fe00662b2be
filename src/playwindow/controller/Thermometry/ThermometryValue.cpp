/*
 * Rounds temperatures, tests for zero and scales fractions to pixels.
 */
#include "ThermometryValue.h"

#include <QString>
#include <cmath>

float oneDecimal(float value) { return QString::number(value, 'f', 1).toFloat(); }

bool isNearZero(float value) { return std::abs(value) <= 0.00001F; }

// Cuts decimals off: 0.3333 of 640 pixels gives 213.
QPoint videoPoint(float x, float y, const QSize& video)
{
    return {static_cast<int>(x * static_cast<float>(video.width())),
            static_cast<int>(y * static_cast<float>(video.height()))};
}
