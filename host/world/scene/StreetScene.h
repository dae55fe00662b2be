#pragma once

#include "Vehicle.h"

#include <QString>

namespace world
{

/** A camera's moving picture: its street with the traffic of the moment, the time and the camera's name. */
class StreetScene
{
public:
    explicit StreetScene(const std::string& cameraId);

    /** Fills the frame, which has the view's size. The time is in milliseconds since 1970. */
    void draw(QImage& frame, const View& view, const QString& cameraName, qint64 time, qint64 number);

    /** The street with just these vehicles on it. */
    void draw(QImage& frame, const View& view, std::vector<Vehicle> vehicles);
    std::vector<Vehicle> traffic(qint64 time) const;
    const Street& street() const { return place; }

private:
    void prepareBackground(const View& view);
    void drawCaptions(QImage& frame, const QString& cameraName, qint64 time, qint64 number) const;

    Street place;
    unsigned seed;
    /** The part that doesn't move, drawn once for each view. */
    View drawnView;
    QImage background;
    bool coarse = false;
};

} // namespace world
