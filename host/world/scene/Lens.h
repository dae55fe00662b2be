#pragma once

#include <QPolygonF>
#include <QSize>
#include <vector>

namespace world
{

/** Metres: to the right of the resting camera, ahead of it, and above the road. */
struct Place
{
    float x = 0;
    float y = 0;
    float z = 0;

    Place operator+(const Place& o) const { return {x + o.x, y + o.y, z + o.z}; }
    Place operator-(const Place& o) const { return {x - o.x, y - o.y, z - o.z}; }
    Place operator*(float f) const { return {x * f, y * f, z * f}; }
};

float dot(const Place& a, const Place& b);
Place cross(const Place& a, const Place& b);

/** A camera's view of its street: degrees to the right and upwards from its resting view, and how far it zooms. */
struct View
{
    float pan = 0;
    float tilt = 0;
    float zoom = 1;
    QSize size = {1920, 1080};

    bool operator==(const View&) const = default;
};

/** Projects places of the street into the picture. */
class Lens
{
public:
    Lens(const Place& position, float heading, const View& view);

    /** The outline as the picture shows it; empty when all of it lies behind the camera. */
    QPolygonF project(const std::vector<Place>& outline) const;
    /** Ask only for places in front of the camera. */
    QPointF project(const Place& place) const;
    float depth(const Place& place) const { return dot(place - position, forward); }
    float pixelsPerMetre(float depth) const { return focal / depth; }
    const Place& eye() const { return position; }

    /** How high the horizon lies in the picture, and the compass direction of a column, in radians. */
    float horizon() const;
    float directionAt(float column) const;
    float focalLength() const { return focal; }
    /** How far away the ground is that a row of the picture shows. */
    float groundDistance(float row) const;

private:
    Place position;
    Place right;
    Place forward;
    Place up;
    QPointF centre;
    float focal;
    float heading;
    float pitch;
};

} // namespace world
