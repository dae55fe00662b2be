/*
 * Turns places in metres into pixels, as a pinhole camera does. The constructor derives three
 * perpendicular axes and a focal length in pixels from the view; the other methods measure against
 * these. Outlines are cut in space at the near plane before they are projected, then trimmed in
 * the picture if they reach far out.
 */
#include "Lens.h"

#include <algorithm>
#include <cmath>

namespace world
{
namespace
{

constexpr float restingPitch = -12;
constexpr float halfFieldOfView = 30;
constexpr float nearest = 0.5;

float radians(float degrees) { return degrees * float(M_PI) / 180; }

/** Cuts away what lies beyond a vertical or level line. Polygons that reach far out are slow to paint. */
QPolygonF cut(const QPolygonF& outline, bool vertical, qreal limit, int beyond)
{
    // Positive beyond the limit; a factor of -1 turns the test round for the left and top sides.
    const auto out = [&](const QPointF& p) { return ((vertical ? p.x() : p.y()) - limit) * beyond; };
    QPolygonF result;
    for (int i = 0; i < outline.size(); ++i) {
        const auto &from = outline[i], &to = outline[(i + 1) % outline.size()];
        const auto a = out(from), b = out(to);
        if (a <= 0) result << from;
        // The edge crosses the limit here: distances of -2 and 6 put the new corner a quarter of
        // the way along.
        if ((a <= 0) != (b <= 0)) result << from + (to - from) * (a / (a - b));
    }
    return result;
}

} // namespace

float dot(const Place& a, const Place& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }

Place cross(const Place& a, const Place& b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

Lens::Lens(const Place& position, float restingHeading, const View& view)
    : position(position), centre(view.size.width() / 2.0, view.size.height() / 2.0)
{
    heading = radians(restingHeading + view.pan);
    // Short of 90 degrees, so that the tangent in horizon() stays finite.
    pitch = radians(std::clamp(restingPitch + view.tilt, -89.f, 89.f));
    const Place ahead{std::sin(heading), std::cos(heading), 0};
    right = {std::cos(heading), -std::sin(heading), 0};
    forward = ahead * std::cos(pitch) + Place{0, 0, std::sin(pitch)};
    up = ahead * -std::sin(pitch) + Place{0, 0, std::cos(pitch)};
    // Half the width spans 30 degrees at zoom 1: 960 / tan(30) is about 1663 pixels for a width of
    // 1920.
    focal = view.size.width() / 2 / std::tan(radians(halfFieldOfView)) * std::max(view.zoom, 1.f);
}

QPointF Lens::project(const Place& place) const
{
    const auto ray = place - position;
    // The lower bound prevents a division by zero and mirrored points behind the camera.
    const auto scale = focal / std::max(dot(ray, forward), nearest);
    return centre + QPointF(dot(ray, right), -dot(ray, up)) * scale;
}

QPolygonF Lens::project(const std::vector<Place>& outline) const
{
    QPolygonF result;
    result.reserve(int(outline.size()) + 2);
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const auto& from = outline[i];
        const auto& to = outline[(i + 1) % outline.size()];
        const auto fromDepth = depth(from), toDepth = depth(to);
        if (fromDepth >= nearest) result << project(from);
        // Adds the point where the edge meets the near plane: from depth 2 to -1 that is (0.5 - 2)
        // / (-1 - 2), half way.
        if ((fromDepth >= nearest) != (toDepth >= nearest))
            result << project(from + (to - from) * ((nearest - fromDepth) / (toDepth - fromDepth)));
    }
    const auto reach = result.boundingRect();
    const auto width = 2 * centre.x(), height = 2 * centre.y();
    // Trims only what reaches more than a whole picture outside, and then to half a picture, so
    // that the cut edges stay out of sight.
    if (reach.left() < -width) result = cut(result, true, -width / 2, -1);
    if (reach.right() > 2 * width) result = cut(result, true, 1.5 * width, 1);
    if (reach.top() < -height) result = cut(result, false, -height / 2, -1);
    if (reach.bottom() > 2 * height) result = cut(result, false, 1.5 * height, 1);
    return result;
}

float Lens::horizon() const { return float(centre.y()) + focal * std::tan(pitch); }

float Lens::directionAt(float column) const
{
    // The cosine of the pitch makes this exact along the horizon, where the skyline is drawn.
    return heading + std::atan((column - float(centre.x())) / focal * std::cos(pitch));
}

float Lens::groundDistance(float row) const
{
    const auto below = std::atan((row - float(centre.y())) / focal) - pitch;
    // Rows at or above the horizon meet no ground and count as 10 km away.
    return below <= 0.001f ? 1e4f : position.z / std::tan(below);
}

} // namespace world
