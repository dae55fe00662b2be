#pragma once

#include "Vehicle.h"

#include <QByteArray>

namespace world
{

/** What a camera saw when it raised a traffic alarm. */
struct AlarmScene
{
    QString cameraId;
    QString cameraName;
    QString plate;
    /** Printed into the picture, such as "Running a red light". */
    QString event;
    qint64 time = 0;
};

/** Evidence of an alarm: JPEG bytes, which vehicle is marked, and where it and its plate are, in fractions. */
struct AlarmPicture
{
    QByteArray jpeg;
    VehicleKind kind;
    QColor paint;
    QRectF vehicle;
    QRectF plate;
};

/** The camera's street with the vehicle marked and its plate enlarged in a corner. */
AlarmPicture drawAlarmPicture(const AlarmScene& scene, QSize size = {1920, 1080});

/** The plate alone. */
QByteArray drawPlatePicture(const QString& plate, QSize size = {280, 96});

} // namespace world
