#pragma once

#include <Sorvik/Shapes.h>

#include <optional>
#include <string>
#include <vector>

class QPainter;
class QTransform;

namespace Sorvik
{

/** What a thermal camera measures along its rules, in the devices' own layout; empty for other cameras. */
std::vector<char> thermometricRecord(const std::string& camera);
/** What it measures at a place of its picture, in fractions. */
std::optional<TemperatureData> temperatureAt(const std::string& camera, float x, float y);
/** Draws the rules that the camera measures along by itself over a picture, whose fractions are mapped to
 *  what is painted on. */
void paintMeasuredRegions(QPainter& painter, const std::string& camera, const QTransform& toFrame);

} // namespace Sorvik
