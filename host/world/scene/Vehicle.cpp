/*
 * Decides which vehicles are on a street at a given time and paints each one from a few measured
 * outlines. trafficAt works everything out from the street, the seed and the seconds and keeps no
 * state, so the same moment gives the same vehicles. For painting, Body turns a shape's measures
 * into places on the street, the lens projects them, and VehiclePainter fills polygons in an order
 * in which later ones cover earlier ones. outlineOf and plateOf use the same measures, so their
 * rectangles follow what is drawn. The cache of plate pictures is shared by all callers and
 * guarded by a lock.
 */
#include "Vehicle.h"

#include <QPainter>
#include <algorithm>
#include <cmath>
#include <mutex>
#include <unordered_map>

namespace world
{
namespace
{

enum class Surface
{
    Paint,
    Glass,
    Cargo,
    Nose,
    Tail,
};

/** A corner of a vehicle's side, from its middle and from the road, and what the strip to the next corner is. */
struct Corner
{
    float along;
    float height;
    Surface next;
};

// The measures of one kind of vehicle in metres. Those along it count from its middle, positive
// towards the nose.
struct Shape
{
    float width;
    /** How much narrower the roof is than the belt line. */
    float taper;
    float belt;
    // Runs from the lower nose over the roof to the lower tail. drawStrips needs this order for
    // its normals, and the first and last corners serve as the two ends.
    std::vector<Corner> side;
    std::vector<std::vector<std::pair<float, float>>> windows;
    std::vector<float> wheels;
    float wheelRadius;
    /** Where the load begins, for vehicles that have one of another colour. */
    float cargo = 100;
};

// The table follows the order of VehicleKind, whose value is the index; a new kind needs its shape
// at the same position.
const Shape& shapeOf(VehicleKind kind)
{
    using enum Surface;
    static const Shape shapes[] = {
        {1.82f,
         0.78f,
         0.95f,
         {{2.3f, 0.28f, Nose},
          {2.25f, 0.72f, Paint},
          {1.1f, 0.95f, Glass},
          {0.4f, 1.44f, Paint},
          {-1.0f, 1.44f, Glass},
          {-1.7f, 1.04f, Paint},
          {-2.25f, 0.98f, Tail},
          {-2.3f, 0.3f, Paint}},
         {{{0.9f, 0.97f}, {0.33f, 1.38f}, {-0.3f, 1.39f}, {-0.3f, 0.98f}},
          {{-0.38f, 0.98f}, {-0.38f, 1.39f}, {-0.95f, 1.38f}, {-1.5f, 1.03f}}},
         {1.4f, -1.38f},
         0.33f},
        {1.88f,
         0.82f,
         1.05f,
         {{2.2f, 0.32f, Nose},
          {2.15f, 0.85f, Paint},
          {1.15f, 1.06f, Glass},
          {0.5f, 1.66f, Paint},
          {-1.8f, 1.64f, Glass},
          {-2.1f, 1.1f, Tail},
          {-2.2f, 0.34f, Paint}},
         {{{0.95f, 1.08f}, {0.44f, 1.58f}, {-0.4f, 1.58f}, {-0.4f, 1.09f}},
          {{-0.48f, 1.09f}, {-0.48f, 1.58f}, {-1.7f, 1.56f}, {-1.85f, 1.12f}}},
         {1.35f, -1.32f},
         0.37f},
        {2.0f,
         0.88f,
         1.2f,
         {{2.6f, 0.32f, Nose},
          {2.55f, 1.05f, Paint},
          {2.1f, 1.25f, Glass},
          {1.4f, 2.1f, Paint},
          {-2.5f, 2.12f, Glass},
          {-2.58f, 1.3f, Tail},
          {-2.6f, 0.34f, Paint}},
         {{{1.9f, 1.28f}, {1.32f, 1.98f}, {0.5f, 1.98f}, {0.5f, 1.28f}}},
         {1.65f, -1.6f},
         0.38f},
        {2.4f,
         1,
         1.4f,
         {{4.2f, 0.45f, Nose},
          {4.2f, 1.35f, Glass},
          {4.0f, 2.5f, Paint},
          {2.3f, 2.6f, Paint},
          {2.25f, 3.3f, Cargo},
          {-4.2f, 3.3f, Cargo},
          {-4.2f, 1.05f, Tail},
          {-4.2f, 0.5f, Paint}},
         {{{3.85f, 1.45f}, {3.7f, 2.3f}, {2.7f, 2.3f}, {2.7f, 1.45f}}},
         {3.1f, -2.1f, -3.1f},
         0.5f,
         2.25f},
        {2.5f,
         0.97f,
         1.4f,
         {{5.9f, 0.35f, Nose},
          {5.9f, 1.15f, Glass},
          {5.75f, 2.8f, Paint},
          {5.6f, 3.05f, Paint},
          {-5.85f, 3.05f, Paint},
          {-5.9f, 2.8f, Glass},
          {-5.9f, 1.7f, Tail},
          {-5.9f, 0.38f, Paint}},
         {{{5.4f, 1.35f}, {5.4f, 2.6f}, {2.0f, 2.6f}, {2.0f, 1.35f}},
          {{1.9f, 1.35f}, {1.9f, 2.6f}, {-1.8f, 2.6f}, {-1.8f, 1.35f}},
          {{-1.9f, 1.35f}, {-1.9f, 2.6f}, {-5.5f, 2.6f}, {-5.5f, 1.35f}}},
         {3.6f, -3.3f},
         0.5f},
    };
    return shapes[int(kind)];
}

/** Turns a vehicle's own measures into places on the street. */
class Body
{
public:
    Body(const Vehicle& vehicle)
        : foot(vehicle.foot), direction(vehicle.oncoming ? -1.f : 1.f), shape(shapeOf(vehicle.kind))
    {
    }

    // An oncoming vehicle is turned by half a circle, so both across and along change sign and it
    // isn't mirrored. With its foot at y 50, a nose 2.3 metres along lies at 47.7.
    Place at(float along, float across, float height) const
    {
        return foot + Place{across * direction, along * direction, height};
    }
    // Full width up to the belt line, then narrowing evenly to the taper at the highest corner. A
    // saloon's 0.91 metres at the belt become 0.91 * 0.78 = 0.71 at its roof.
    float halfWidth(float height) const
    {
        const float top = std::max_element(shape.side.begin(), shape.side.end(), [](auto& a, auto& b) {
                              return a.height < b.height;
                          })->height;
        const float above = std::clamp((height - shape.belt) / (top - shape.belt), 0.f, 1.f);
        return shape.width / 2 * (1 - above * (1 - shape.taper));
    }
    // The corners come as lower left, lower right, upper right, upper left, and drawPlateOnBody
    // relies on that order.
    std::vector<Place> patch(float along, float left, float low, float right, float high) const
    {
        return {at(along, left, low), at(along, right, low), at(along, right, high), at(along, left, high)};
    }

private:
    Place foot;
    float direction;
    const Shape& shape;
};

/** The end that the camera sees: 1 the nose, -1 the tail. */
int seenEnd(const Lens& lens, const Vehicle& vehicle)
{
    // The nose points to lower y when oncoming and to higher y otherwise; the camera sees it when
    // it stands on that side of the foot.
    return (lens.eye().y < vehicle.foot.y) == vehicle.oncoming ? 1 : -1;
}

std::vector<Place> platePlace(const Lens& lens, const Vehicle& vehicle)
{
    const auto& shape = shapeOf(vehicle.kind);
    const int end = seenEnd(lens, vehicle);
    const float along = end > 0 ? shape.side.front().along + 0.02f : shape.side.back().along - 0.02f;
    const float low = shape.side.front().height + (end > 0 ? 0.06f : 0.16f);
    // The sign turns with the end, so the first corner is on the left for whoever faces that end,
    // and the text isn't mirrored.
    return Body(vehicle).patch(along, 0.28f * end, low, -0.28f * end, low + 0.17f);
}

/** Plates are drawn once; a street has only so many vehicles. */
QImage platePicture(const QString& text)
{
    static std::mutex mutex;
    static std::unordered_map<std::string, QImage> plates;
    std::lock_guard lock(mutex);
    if (plates.size() > 2000) plates.clear();
    auto& plate = plates[text.toStdString()];
    if (plate.isNull()) plate = drawPlate(text, {132, 40});
    // Hands out a copy, because another thread may clear the entry once the lock is gone.
    return plate;
}

// Paints one vehicle and must not outlive the call: it holds references to the painter, lens,
// light and vehicle that it is given.
class VehiclePainter
{
public:
    VehiclePainter(QPainter& painter, const Lens& lens, const Daylight& light, const Vehicle& vehicle)
        : painter(painter),
          lens(lens),
          light(light),
          vehicle(vehicle),
          shape(shapeOf(vehicle.kind)),
          body(vehicle),
          distance(lens.depth(vehicle.foot)),
          detailed(lens.pixelsPerMetre(distance) > 9)
    {
    }

    // The order does the hiding: the shadow lies under the body, the side and the end go over the
    // strips, and the glow comes last. At 9 pixels a metre or less the end's details are left out,
    // but the beams still show at night.
    void draw()
    {
        painter.setPen(Qt::NoPen);
        drawShadow();
        drawStrips();
        drawSide();
        if (detailed) drawEnd();
        if (light.night) drawBeams();
    }

private:
    void fill(const QColor& colour, const std::vector<Place>& outline)
    {
        painter.setBrush(colour);
        painter.drawPolygon(lens.project(outline));
    }

    QColor colourOf(Surface surface, float shade) const
    {
        const QColor glass(48, 62, 76), cargo(214, 216, 214);
        return light.on(surface == Surface::Glass   ? glass
                        : surface == Surface::Cargo ? cargo
                                                    : vehicle.paint,
                        distance, shade);
    }

    void drawShadow()
    {
        const float half = shape.width / 2, front = shape.side.front().along, back = shape.side.back().along;
        // Two see-through patches, one inside the other: where both lie the road gets about 47%
        // darker, at the rim only 27%.
        for (float spread : {0.25f, 0.08f})
            fill(QColor(0, 0, 0, 70),
                 {body.at(back - spread, -half - spread, 0), body.at(back - spread, half + spread, 0),
                  body.at(front + spread, half + spread, 0), body.at(front + spread, -half - spread, 0)});
    }

    /** What runs across the vehicle from nose to tail: only what faces the camera, the furthest first. */
    void drawStrips()
    {
        struct Strip
        {
            float depth;
            QColor colour;
            std::vector<Place> outline;
        };
        std::vector<Strip> strips;
        for (std::size_t i = 0; i + 1 < shape.side.size(); ++i) {
            const auto &a = shape.side[i], &b = shape.side[i + 1];
            const float wideA = body.halfWidth(a.height), wideB = body.halfWidth(b.height);
            std::vector<Place> outline{body.at(a.along, -wideA, a.height), body.at(a.along, wideA, a.height),
                                       body.at(b.along, wideB, b.height), body.at(b.along, -wideB, b.height)};
            // Points outwards because the corners run from nose over roof to tail. On the roof the
            // two edges run backwards and across, which gives a normal straight up.
            const auto normal = cross(outline[3] - outline[0], outline[1] - outline[0]);
            // Leaves out what faces away from the camera. A normal that passes has some length, so
            // the division below never meets a zero.
            if (dot(normal, lens.eye() - outline[0]) <= 0) continue;
            const float upwards = normal.z / std::sqrt(dot(normal, normal));
            const auto surface = a.next == Surface::Nose || a.next == Surface::Tail ? Surface::Paint : a.next;
            // A flat roof gets a shade of 0.76 + 0.3 = 1.06, an upright face 0.76. The outline is
            // moved last, since the depth before it still reads its corners.
            strips.push_back({lens.depth((outline[0] + outline[2]) * 0.5f),
                              colourOf(surface, 0.76f + 0.3f * std::max(0.f, upwards)), std::move(outline)});
        }
        std::sort(strips.begin(), strips.end(),
                  [](const auto& a, const auto& b) { return a.depth > b.depth; });
        for (const auto& strip : strips) fill(strip.colour, strip.outline);
    }

    void drawSide()
    {
        const float toCamera = (lens.eye().x - vehicle.foot.x) * (vehicle.oncoming ? -1 : 1);
        // The camera looks along the vehicle from within its width and sees neither side.
        if (std::abs(toCamera) < shape.width / 2) return;
        const float side = toCamera > 0 ? 1 : -1;
        const auto outline = [&](const auto& points, float outwards) {
            std::vector<Place> places;
            for (const auto& [along, height] : points)
                places.push_back(body.at(along, side * (body.halfWidth(height) + outwards), height));
            return places;
        };
        std::vector<std::pair<float, float>> all, cargo;
        for (const auto& corner : shape.side) {
            all.emplace_back(corner.along, corner.height);
            // For the truck this keeps three corners of the load. The point added below closes
            // them to a box from 2.25 to -4.2 along and from 1.05 to 3.3 high.
            if (corner.along <= shape.cargo && corner.height > 1)
                cargo.emplace_back(corner.along, corner.height);
        }
        fill(colourOf(Surface::Paint, 0.68f), outline(all, 0));
        if (shape.cargo < 100) {
            cargo.emplace_back(shape.cargo, 1.05f);
            fill(colourOf(Surface::Cargo, 0.72f), outline(cargo, 0.01f));
        }
        for (const auto& window : shape.windows) fill(colourOf(Surface::Glass, 0.8f), outline(window, 0.01f));
        for (float wheel : shape.wheels) {
            std::vector<std::pair<float, float>> tyre, rim;
            // Twelve points, 30 degrees apart, around a centre one radius above the road, so that
            // the tyre just touches it.
            for (int i = 0; i < 12; ++i) {
                const float angle = i * float(M_PI) / 6, r = shape.wheelRadius;
                tyre.emplace_back(wheel + r * std::cos(angle), r + r * std::sin(angle));
                rim.emplace_back(wheel + r * 0.55f * std::cos(angle), r + r * 0.55f * std::sin(angle));
            }
            fill(light.on({30, 31, 33}, distance), outline(tyre, 0.01f));
            if (detailed) fill(light.on({150, 154, 158}, distance), outline(rim, 0.02f));
        }
    }

    /** Lamps, bumper and plate of the end that the camera sees. */
    void drawEnd()
    {
        const int end = seenEnd(lens, vehicle);
        const auto& edge = end > 0 ? shape.side.front() : shape.side.back();
        const float along = edge.along + end * 0.015f, half = shape.width / 2;
        const float lampLow = edge.height + (end > 0 ? 0.24f : 0.36f);
        fill(light.on({44, 46, 50}, distance),
             body.patch(along, -half, edge.height, half, edge.height + 0.1f));
        if (end > 0)
            fill(light.on({36, 38, 42}, distance), body.patch(along, -0.4f, lampLow, 0.4f, lampLow + 0.14f));

        // At night the lamps shine by themselves, so their colour doesn't pass through the light
        // of the scene.
        const QColor lamp = end > 0
                                ? (light.night ? QColor(255, 250, 226) : light.on({238, 240, 236}, distance))
                                : (light.night ? QColor(255, 40, 30) : light.on({178, 30, 30}, distance));
        for (int side : {-1, 1})
            fill(lamp, body.patch(along, side * half * 0.96f, lampLow, side * half * 0.58f, lampLow + 0.17f));
        drawPlateOnBody();
    }

    void drawPlateOnBody()
    {
        const auto corners = lens.project(platePlace(lens, vehicle));
        if (corners.size() != 4) return;
        // A plate this small gets a plain patch, which saves both the picture and the mapping.
        if (corners.boundingRect().width() < 16) {
            painter.setBrush(light.on({222, 226, 230}, distance));
            painter.drawPolygon(corners);
            return;
        }
        const auto picture = platePicture(vehicle.plate);
        const QRectF area = picture.rect();
        QTransform onBody;
        // The plate's corners run from its lower left; the picture's from its upper left.
        const QPolygonF target({corners[3], corners[2], corners[1], corners[0]});
        if (!QTransform::quadToQuad(
                QPolygonF({area.topLeft(), area.topRight(), area.bottomRight(), area.bottomLeft()}), target,
                onBody))
            return;
        // The mapping and the smoothing must not stay on the painter, as the beams are drawn after
        // this.
        painter.save();
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.setTransform(onBody, true);
        painter.drawImage(QPointF(), picture);
        // The picture has fixed colours that the light hasn't touched, so a dark film makes up for
        // it. A brightness of 0.45 gives an alpha of about 75.
        if (light.brightness < 0.9f)
            painter.fillRect(area, QColor(10, 14, 30, int(150 * (0.95f - light.brightness))));
        painter.restore();
    }

    void drawBeams()
    {
        const int end = seenEnd(lens, vehicle);
        const auto& edge = end > 0 ? shape.side.front() : shape.side.back();
        // The glow is measured in metres, so it shrinks with distance: at 20 pixels a metre it is
        // 18 pixels for the nose and 9 for the tail.
        const float radius = lens.pixelsPerMetre(distance) * (end > 0 ? 0.9f : 0.45f);
        for (int side : {-1, 1}) {
            const auto lamp =
                lens.project(body.at(edge.along, side * shape.width * 0.38f, edge.height + 0.38f));
            QRadialGradient glow(lamp, radius);
            const QColor colour = end > 0 ? QColor(255, 246, 214) : QColor(255, 50, 36);
            for (auto [place, alpha] : {std::pair{0., 210}, {0.2, 80}, {1., 0}})
                glow.setColorAt(place, {colour.red(), colour.green(), colour.blue(), alpha});
            painter.setBrush(glow);
            painter.drawEllipse(lamp, radius, radius);
        }
    }

    QPainter& painter;
    const Lens& lens;
    const Daylight& light;
    const Vehicle& vehicle;
    const Shape& shape;
    Body body;
    float distance;
    bool detailed;
};

// Spreads neighbouring numbers over the whole range, the same way each time. Unsigned overflow
// simply wraps. No two inputs share a result, and 0 stays 0.
unsigned scramble(unsigned value)
{
    value = (value ^ value >> 16) * 0x7feb352du;
    value = (value ^ value >> 15) * 0x846ca68bu;
    return value ^ value >> 16;
}

// Two of 23 letters, without I, O and Q, and five digits. The number 0 gives AA 00000. Different
// numbers can end up with the same plate.
QString plateText(unsigned number)
{
    static const char letters[] = "ABCDEFGHJKLMNPRSTUVWXYZ";
    QString text;
    text += letters[number % 23];
    text += letters[number / 23 % 23];
    text += ' ';
    text += QString::number(scramble(number) % 100000).rightJustified(5, '0');
    return text;
}

/** The vehicle that takes a lane's place on one lap. */
Vehicle vehicleFor(unsigned number)
{
    static const QColor paints[] = {{222, 224, 226}, {236, 236, 232}, {34, 36, 42},  {58, 62, 70},
                                    {150, 154, 160}, {164, 34, 36},   {34, 72, 142}, {190, 192, 194},
                                    {196, 150, 60},  {52, 94, 84}};
    static const QColor busPaints[] = {{52, 128, 96}, {42, 96, 168}, {198, 74, 44}};
    using enum VehicleKind;
    static const VehicleKind kinds[] = {Saloon, Hatchback, Saloon, Hatchback, Van,
                                        Saloon, Hatchback, Truck,  Saloon,    Bus};

    Vehicle vehicle;
    vehicle.kind = kinds[number % std::size(kinds)];
    // Dividing by 16 first keeps the paint from simply following the kind. 169 gives kind 9, a
    // bus, and 169 / 16 % 3 = 1, the second bus colour.
    vehicle.paint =
        vehicle.kind == Bus ? busPaints[number / 16 % 3] : paints[number / 16 % std::size(paints)];
    vehicle.plate = plateText(scramble(number + 77));
    return vehicle;
}

} // namespace

float lengthOf(VehicleKind kind)
{
    const auto& side = shapeOf(kind).side;
    return side.front().along - side.back().along;
}

void draw(QPainter& painter, const Lens& lens, const Daylight& light, const Vehicle& vehicle)
{
    // This close, the near end could reach the lens. A saloon is left out below 4.6 / 2 + 1 = 3.3
    // metres.
    if (lens.depth(vehicle.foot) < lengthOf(vehicle.kind) / 2 + 1) return;
    if (!outlineOf(lens, vehicle).intersects(painter.viewport())) return;
    VehiclePainter(painter, lens, light, vehicle).draw();
}

QRectF outlineOf(const Lens& lens, const Vehicle& vehicle)
{
    const auto& shape = shapeOf(vehicle.kind);
    const Body body(vehicle);
    QPolygonF outline;
    for (const auto& corner : shape.side)
        for (int side : {-1, 1})
            outline << lens.project(
                body.at(corner.along, side * body.halfWidth(corner.height), corner.height));
    // The side ends above the road, so the lowest points are added here to take in the wheels.
    for (float along : {shape.side.front().along, shape.side.back().along})
        for (int side : {-1, 1}) outline << lens.project(body.at(along, side * shape.width / 2, 0));
    return outline.boundingRect();
}

// Takes the corners that drawPlateOnBody paints on, but gives a rectangle for distant vehicles
// too, whose plate isn't painted.
QRectF plateOf(const Lens& lens, const Vehicle& vehicle)
{
    return lens.project(platePlace(lens, vehicle)).boundingRect();
}

QImage drawPlate(const QString& text, const QSize& size)
{
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    const double border = size.height() / 18.0;
    const QRectF plate = QRectF(QPointF(), size).adjusted(border, border, -border, -border);
    painter.setPen(QPen(Qt::white, border));
    painter.setBrush(QColor(24, 74, 160));
    painter.drawRoundedRect(plate, border * 2, border * 2);

    QFont font("DejaVu Sans");
    font.setBold(true);
    font.setPixelSize(size.height() * 2 / 3);
    const double width = QFontMetricsF(font).horizontalAdvance(text);
    const double room = plate.width() - border * 6;
    // Shrinks the text to fit: 26 pixels with a width of 120 in a room of 100 become 21. Qt takes
    // no pixel size of 0, hence at least 1.
    if (width > room) font.setPixelSize(std::max(1, int(font.pixelSize() * room / width)));
    painter.setFont(font);
    painter.setPen(Qt::white);
    painter.drawText(plate, Qt::AlignCenter, text);
    return picture;
}

// Each lane has seven places that move at the lane's one speed, from 9 to 15.9 metres a second, so
// nobody catches up. A place runs laps of 340 metres, between -30 and 310 on the street; about one
// in five stays empty.
std::vector<Vehicle> trafficAt(const Street& street, unsigned seed, double seconds)
{
    constexpr float first = -30, lap = 340;
    constexpr int places = 7;
    std::vector<Vehicle> traffic;
    for (int lane = 0; lane < street.lanes(); ++lane) {
        const unsigned laneSeed = scramble(seed + 31u * unsigned(lane));
        const double speed = 9 + laneSeed % 70 / 10.0;
        for (int i = 0; i < places; ++i) {
            const unsigned placeSeed = scramble(laneSeed + unsigned(i));
            if (placeSeed % 5 == 0) continue;
            // At most 21.78 metres. Places are 340 / 7 = 48.6 apart, so at least 26.7 remain
            // between two middles, more than a bus's length of 11.8.
            const double jitter = placeSeed / 8 % 100 * 0.22;
            const double driven = seconds * speed + i * (lap / places) + jitter;
            // The lap's number goes into the seed: 700 metres driven is lap 2, 20 metres along. A
            // place thus changes its vehicle only at the ends of the stretch.
            auto vehicle = vehicleFor(scramble(placeSeed + unsigned(std::int64_t(driven / lap))));
            const float along = float(std::fmod(driven, lap));
            vehicle.oncoming = street.isOncoming(lane);
            // Oncoming vehicles start at the far end: 20 metres along is 290 for them and -10 for
            // the others.
            vehicle.foot = {street.laneCentre(lane), first + (vehicle.oncoming ? lap - along : along), 0};
            traffic.push_back(std::move(vehicle));
        }
    }
    return traffic;
}

} // namespace world
