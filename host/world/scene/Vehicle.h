#pragma once

#include "Street.h"

#include <QRectF>
#include <QString>

class QPainter;

namespace world
{

enum class VehicleKind
{
    Saloon,
    Hatchback,
    Van,
    Truck,
    Bus,
};

/** One vehicle where it is now. */
struct Vehicle
{
    VehicleKind kind = VehicleKind::Saloon;
    QColor paint;
    QString plate;
    /** The middle of its foot on the road, and whether it shows the camera its front. */
    Place foot;
    bool oncoming = false;
};

float lengthOf(VehicleKind kind);
void draw(QPainter& painter, const Lens& lens, const Daylight& light, const Vehicle& vehicle);
/** The rectangle around it in the picture, and the one around its plate. */
QRectF outlineOf(const Lens& lens, const Vehicle& vehicle);
QRectF plateOf(const Lens& lens, const Vehicle& vehicle);

/** A number plate as a picture. */
QImage drawPlate(const QString& text, const QSize& size);

/** Who is on the street's lanes at a time in seconds. */
std::vector<Vehicle> trafficAt(const Street& street, unsigned seed, double seconds);

} // namespace world
