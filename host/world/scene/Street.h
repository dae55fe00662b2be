#pragma once

#include "Lens.h"

#include <QColor>
#include <QImage>
#include <string>

class QPainter;

namespace world
{

/** The light of a time of day. */
struct Daylight
{
    QColor skyTop;
    QColor skyLow;
    /** What far things fade into. */
    QColor haze;
    /** How bright surfaces are, and the tint that the light gives them. */
    float brightness;
    QColor tint;
    bool night;

    QColor on(const QColor& surface, float distance = 0, float shade = 1) const;
};

/** The part of town that a camera looks at. It follows from the camera's id, and stays as it is. */
class Street
{
public:
    explicit Street(const std::string& cameraId);

    Lens lens(const View& view) const { return Lens(camera, heading, view); }
    /** All that doesn't move. */
    QImage background(const View& view) const;

    const Daylight& light() const { return daylight; }
    int lanes() const { return lanesEachWay * 2; }
    /** The middle of a lane. The first half of the lanes comes towards the camera. */
    float laneCentre(int lane) const;
    bool isOncoming(int lane) const { return lane < lanesEachWay; }

private:
    struct Building
    {
        Place corner;
        Place size;
        QColor wall;
        unsigned seed;
    };
    struct Tree
    {
        Place foot;
        float height;
        unsigned seed;
    };
    struct Lamp
    {
        Place foot;
        float arm;
    };

    float roadEdge() const { return median / 2 + lanesEachWay * 3.5f + 0.6f; }
    void planBuildings();
    void planTrees();

    void drawSky(QPainter& painter, const Lens& lens, const QSize& size) const;
    void drawGround(QPainter& painter, const Lens& lens, const QSize& size) const;
    void drawMarkings(QPainter& painter, const Lens& lens) const;
    void drawHaze(QPainter& painter, const Lens& lens, const QSize& size) const;
    void drawObjects(QPainter& painter, const Lens& lens) const;
    void draw(QPainter& painter, const Lens& lens, const Building& building) const;
    void drawWindows(QPainter& painter, const Lens& lens, const Building& building, const Place& corner,
                     const Place& along, float shade) const;
    void draw(QPainter& painter, const Lens& lens, const Tree& tree) const;
    void draw(QPainter& painter, const Lens& lens, const Lamp& lamp) const;

    unsigned seed;
    Daylight daylight;
    int lanesEachWay;
    float median;
    bool greenMedian;
    float crossing;
    Place camera;
    float heading;
    std::vector<Building> buildings;
    std::vector<Tree> trees;
    std::vector<Lamp> lamps;
};

} // namespace world
