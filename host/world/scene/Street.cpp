/*
 * Invents a street from a camera's id and paints it without its traffic. The constructor rolls
 * daylight, lanes, median, crossing and camera position from a hash of the id, then plans
 * buildings, trees and lamps from seeds next to it, so the same id gives the same street.
 * background() paints from back to front with one painter: sky, ground, markings, haze over both,
 * and then the objects sorted by distance. Surfaces take their colour from the street's daylight,
 * and a Lens turns metres into pixels.
 */
#include "Street.h"

#include <QPainter>
#include <algorithm>
#include <cmath>
#include <functional>
#include <random>

namespace world
{
namespace
{

constexpr float laneWidth = 3.5;
constexpr float roadStart = -120;
constexpr float roadEnd = 900;
constexpr float crossingWidth = 15;

const Daylight daylights[] = {
    {{74, 130, 196}, {190, 214, 232}, {190, 208, 222}, 1.00f, {255, 252, 244}, false},
    {{122, 136, 152}, {198, 204, 210}, {190, 197, 204}, 0.84f, {240, 245, 250}, false},
    {{86, 112, 166}, {250, 204, 150}, {228, 196, 168}, 0.9f, {255, 238, 216}, false},
    {{10, 14, 28}, {34, 40, 62}, {28, 33, 50}, 0.42f, {214, 222, 255}, true},
};

/** Steady numbers between 0 and 1. The standard distributions may differ from library to library. */
class Dice
{
public:
    // The engine's sequence is fixed by the C++ standard. Each roll or pick uses up one number, so
    // an added or dropped call changes what follows from the same dice.
    explicit Dice(unsigned seed) : engine(seed) {}
    // Reaches low but stays below high: the largest share is 10006 / 10007.
    float roll(float low = 0, float high = 1) { return low + (high - low) * (engine() % 10007) / 10007.f; }
    int pick(int count) { return int(engine() % unsigned(count)); }

private:
    std::minstd_rand engine;
};

// An FNV-1a hash, which gives the same seed in every run; std::hash doesn't promise that. The last
// step folds the high bits into the low ones.
unsigned seedOf(const std::string& text)
{
    unsigned hash = 2166136261u;
    for (unsigned char c : text) hash = (hash ^ c) * 16777619u;
    return hash ^ hash >> 15;
}

// The corners go round the rectangle, as a polygon needs; another order would make its edges
// cross.
std::vector<Place> groundRect(float left, float near, float right, float far, float height = 0)
{
    return {{left, near, height}, {right, near, height}, {right, far, height}, {left, far, height}};
}

QColor mix(const QColor& a, const QColor& b, float share)
{
    const auto part = [share](int from, int to) { return int(from + (to - from) * share); };
    return {part(a.red(), b.red()), part(a.green(), b.green()), part(a.blue(), b.blue())};
}

} // namespace

QColor Daylight::on(const QColor& surface, float distance, float shade) const
{
    // Scales by light, shade and tint: a red of 200 at brightness 0.42 under a tint of 214 becomes
    // 70.
    const auto lit = [&](int colour, int tinted) {
        return std::clamp(int(colour * brightness * shade * tinted / 255), 0, 255);
    };
    const QColor near(lit(surface.red(), tint.red()), lit(surface.green(), tint.green()),
                      lit(surface.blue(), tint.blue()));
    // Haze thickens with distance: it takes about 21 percent of the colour at 100 metres and 63
    // percent at 420.
    return mix(near, haze, 1 - std::exp(-distance / 420));
}

Street::Street(const std::string& cameraId) : seed(seedOf(cameraId))
{
    Dice dice(seed);
    // Rows are repeated to weight them: of eight equal chances the first has three, the second and
    // third two each, and the night one.
    daylight = daylights[std::array{0, 1, 2, 0, 3, 0, 2, 1}[dice.pick(8)]];
    lanesEachWay = 2 + dice.pick(2);
    greenMedian = dice.pick(2);
    median = greenMedian ? dice.roll(2.4f, 4) : 0.5f;
    // Two streets in three get a crossing. The others place it at 1e6, far beyond the road's end,
    // so comparisons with it work without a special case and crossing < roadEnd tells whether
    // there is one.
    crossing = dice.pick(3) ? dice.roll(38, 62) : 1e6f;
    // Braces evaluate their values from left to right, so the order of the two rolls is certain.
    camera = {dice.roll(-5, 5), 0, dice.roll(6.8f, 8.5f)};
    // Turns a camera that stands off the middle back towards it: x = 4 gives -3.6 before the roll.
    heading = -camera.x * 0.9f + dice.roll(-5, 5);
    // The plans keep clear of the crossing and build outwards from the road's edge, so they come
    // after the road's measures.
    planBuildings();
    planTrees();
}

void Street::planBuildings()
{
    static const QColor walls[] = {{196, 178, 156}, {170, 120, 98},  {206, 204, 198}, {146, 158, 170},
                                   {184, 160, 124}, {128, 138, 142}, {216, 200, 176}};
    // A seed of its own keeps these rolls independent of how many the constructor makes.
    Dice dice(seed + 1);
    const bool tall = dice.pick(2);
    for (int side : {-1, 1})
        for (float y = -110; y < 420;) {
            const float length = dice.roll(13, 30), depth = dice.roll(12, 20);
            const float height = tall ? dice.roll(14, 46) : dice.roll(7, 20);
            // The wall on the road's side. On the left the building extends from here to smaller
            // x, hence the subtraction of its depth below.
            const float x = side * (roadEdge() + dice.roll(9, 14));
            // Keeps 14 metres free on both sides of the crossing: with one at 50, a building that
            // overlaps 36 to 79 is left out. Its length still counts, so the row goes on behind
            // the gap.
            const bool inCrossing = y + length > crossing - 14 && y < crossing + crossingWidth + 14;
            if (!inCrossing)
                buildings.push_back({{side < 0 ? x - depth : x, y, 0},
                                     {depth, length, height},
                                     walls[dice.pick(std::size(walls))],
                                     seed + unsigned(buildings.size())});
            y += length + dice.roll(1, 12);
        }
}

void Street::planTrees()
{
    Dice dice(seed + 2);
    for (int side : {-1, 1})
        for (float y = -80; y < 300; y += dice.roll(9, 16)) {
            if (y > crossing - 8 && y < crossing + crossingWidth + 8) continue;
            const float x = side * (roadEdge() + 3.4f);
            trees.push_back({{x, y, 0}, dice.roll(5, 8.5f), seed + unsigned(trees.size())});
        }
    for (float y = -60; y < 300; y += 32)
        for (int side : {-1, 1})
            if (y < crossing - 3 || y > crossing + crossingWidth + 3)
                lamps.push_back({{side * (roadEdge() + 1), y + 8 * side, 0}, -side * 2.6f});
}

float Street::laneCentre(int lane) const
{
    // Lanes count outwards from the median on both sides. With a median of 0.5 and two lanes each
    // way, lane 3 is second from the middle, at 0.25 + 1.5 * 3.5 = 5.5; an oncoming lane gets the
    // negative value.
    const int fromMiddle = isOncoming(lane) ? lane : lane - lanesEachWay;
    const float x = median / 2 + (fromMiddle + 0.5f) * laneWidth;
    return isOncoming(lane) ? -x : x;
}

QImage Street::background(const View& view) const
{
    QImage picture(view.size, QImage::Format_RGB32);
    const auto lens = this->lens(view);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // The drawing methods rely on having no pen; whichever sets one must put this back.
    painter.setPen(Qt::NoPen);
    drawSky(painter, lens, view.size);
    drawGround(painter, lens, view.size);
    drawMarkings(painter, lens);
    // Ground and markings are coloured without a distance, so the haze goes over them here.
    // Objects mix in their own haze by distance and must come later, or they would be veiled
    // twice.
    drawHaze(painter, lens, view.size);
    drawObjects(painter, lens);
    return picture;
}

void Street::drawSky(QPainter& painter, const Lens& lens, const QSize& size) const
{
    const float horizon = lens.horizon();
    // Measured in focal lengths, so that the sky's gradient grows with the zoom as everything else
    // does.
    QLinearGradient sky(0, horizon - lens.focalLength() * 0.5f, 0, horizon);
    sky.setColorAt(0, daylight.skyTop);
    sky.setColorAt(1, daylight.skyLow);
    painter.fillRect(QRect({}, size), sky);

    // Two lines of far hills and houses close the view in every direction.
    for (int layer : {0, 1}) {
        QPolygonF skyline;
        skyline << QPointF(0, horizon + 2);
        for (int column = 0; column <= size.width() + 8; column += 8) {
            // Heights depend on the compass direction and not on the column, so the skyline moves
            // along when the camera pans. The seed shifts it from street to street.
            const float direction = lens.directionAt(column) * (7 + 4 * layer) + float(seed % 97) + 3 * layer;
            const float hills = 2 + std::sin(direction) + 0.6f * std::sin(direction * 2.7f);
            // Rounding down holds the height over a stretch of directions, which gives flat roofs.
            // Just the second line has them.
            const float houses = layer ? 1.1f * (std::sin(std::floor(direction * 6) * 12.9f) + 1) : 0;
            // The factors are angles, so the focal length makes pixels of them: average hills of 2
            // in the first line rise 0.022 * 1663, about 37 pixels, at a width of 1920 without
            // zoom.
            skyline << QPointF(column, horizon - lens.focalLength() *
                                                     (0.011f * hills / (1 + layer) + 0.008f * houses));
        }
        skyline << QPointF(size.width() + 8, horizon + 2);
        painter.setBrush(mix(daylight.haze, daylight.on({88, 104, 112}), 0.25f + 0.2f * layer));
        painter.drawPolygon(skyline);
    }
}

void Street::drawGround(QPainter& painter, const Lens& lens, const QSize& size) const
{
    const auto fill = [&](const QColor& colour, const std::vector<Place>& outline) {
        painter.setBrush(daylight.on(colour));
        painter.drawPolygon(lens.project(outline));
    };
    const float horizon = lens.horizon();
    // Starts at the horizon and hides the skyline's lower edge. A horizon below the picture leaves
    // a height of 0.
    painter.fillRect(QRectF(0, horizon, size.width(), std::max(0.f, size.height() - horizon)),
                     daylight.on({112, 132, 88}));

    const float edge = roadEdge();
    // From wide to narrow, each strip covers the middle of the one before: pavement, kerb, road
    // and then the median. Another order would hide the narrower ones.
    fill({168, 164, 156}, groundRect(-edge - 7, roadStart, edge + 7, roadEnd));
    fill({196, 192, 184}, groundRect(-edge - 0.35f, roadStart, edge + 0.35f, roadEnd));
    fill({86, 88, 92}, groundRect(-edge, roadStart, edge, roadEnd));
    if (greenMedian) {
        fill({190, 186, 178}, groundRect(-median / 2, roadStart, median / 2, roadEnd));
        fill({92, 124, 70}, groundRect(-median / 2 + 0.25f, roadStart, median / 2 - 0.25f, roadEnd));
    }
    // Comes after the median and so cuts through it.
    if (crossing < roadEnd) fill({86, 88, 92}, groundRect(-300, crossing, 300, crossing + crossingWidth));

    // Tyres polish two darker tracks into each lane.
    painter.setBrush(QColor(0, 0, 0, 16));
    for (int lane = 0; lane < lanes(); ++lane)
        for (float track : {-0.8f, 0.8f}) {
            const float x = laneCentre(lane) + track;
            painter.drawPolygon(lens.project(groundRect(x - 0.35f, roadStart, x + 0.35f, roadEnd)));
        }
}

void Street::drawMarkings(QPainter& painter, const Lens& lens) const
{
    const auto stripe = [&](float left, float near, float right, float far) {
        // Leaves out a whole stripe that touches the crossing instead of shortening it, so callers
        // split long lines themselves.
        const bool crossed = near < crossing + crossingWidth && far > crossing;
        if (!crossed) painter.drawPolygon(lens.project(groundRect(left, near, right, far)));
    };
    const auto line = [&](float x, float width) {
        // With a crossing at 50 the line runs from -120 to 44 and again from 71 to 900. Without
        // one, the minimum is the road's end and this piece is the whole line.
        stripe(x - width / 2, roadStart, x + width / 2, std::min(crossing - 6, roadEnd));
        if (crossing < roadEnd) stripe(x - width / 2, crossing + crossingWidth + 6, x + width / 2, roadEnd);
    };

    painter.setBrush(daylight.on({226, 226, 220}));
    for (int side : {-1, 1}) {
        line(side * (roadEdge() - 0.45f), 0.14f);
        for (int lane = 1; lane < lanesEachWay; ++lane)
            for (float y = -60; y < 320; y += 9)
                if (y + 4 < crossing - 22 || y > crossing + crossingWidth + 4)
                    stripe(side * (median / 2 + lane * laneWidth) - 0.07f, y,
                           side * (median / 2 + lane * laneWidth) + 0.07f, y + 4);
                else if (y + 9 < crossing - 4)
                    stripe(side * (median / 2 + lane * laneWidth) - 0.07f, y,
                           side * (median / 2 + lane * laneWidth) + 0.07f, y + 9);
    }
    if (crossing < roadEnd) {
        for (float x = -roadEdge() + 0.7f; x < roadEdge() - 0.7f; x += 1.1f) {
            // Tests roughly the middle of the bar, 0.27 from its left edge, so that none lies on a
            // green median.
            if (greenMedian && std::abs(x + 0.27f) < median / 2 + 0.3f) continue;
            stripe(x, crossing - 5, x + 0.55f, crossing - 1.5f);
            stripe(x, crossing + crossingWidth + 1.5f, x + 0.55f, crossing + crossingWidth + 5);
        }
        // The stop line spans just the right half of the road, whose traffic drives away from the
        // camera.
        stripe(median / 2, crossing - 7, roadEdge() - 0.5f, crossing - 6.6f);
    }
    if (!greenMedian) {
        painter.setBrush(daylight.on({226, 176, 52}));
        // Two lines with 0.18 metres between them stand in for a green median.
        line(-0.16f, 0.14f);
        line(0.16f, 0.14f);
    }
}

void Street::drawHaze(QPainter& painter, const Lens& lens, const QSize& size) const
{
    const float horizon = lens.horizon();
    // No ground is in sight, and the gradient would have no height.
    if (horizon >= size.height()) return;
    QLinearGradient haze(0, horizon, 0, size.height());
    for (int i = 0; i <= 24; ++i) {
        // Squared shares crowd the stops near the horizon, where distance changes fastest from row
        // to row: stop 12 of 24 lies at a quarter of the way down, not at half.
        const float share = (i / 24.f) * (i / 24.f);
        const float distance = lens.groundDistance(horizon + share * (size.height() - horizon));
        auto colour = daylight.haze;
        // The same falloff as in Daylight::on, so that the ground and the objects on it fade
        // alike.
        colour.setAlphaF(1 - std::exp(-distance / 420));
        haze.setColorAt(share, colour);
    }
    painter.fillRect(QRectF(0, horizon, size.width(), size.height() - horizon), haze);
}

void Street::drawObjects(QPainter& painter, const Lens& lens) const
{
    std::vector<std::pair<float, std::function<void()>>> objects;
    const auto add = [&](const auto& object, const Place& middle) {
        const auto away = middle - lens.eye();
        // Holds references to the object, the painter and the lens, so the lists must not change
        // before the loop below has run. The object's type selects the matching draw().
        objects.emplace_back(std::hypot(away.x, away.y), [&, this] { draw(painter, lens, object); });
    };
    for (const auto& building : buildings) add(building, building.corner + building.size * 0.5f);
    for (const auto& tree : trees) add(tree, tree.foot);
    for (const auto& lamp : lamps) add(lamp, lamp.foot);
    // The farthest come first, so that nearer objects cover them.
    std::sort(objects.begin(), objects.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    for (const auto& object : objects) object.second();
}

void Street::draw(QPainter& painter, const Lens& lens, const Building& building) const
{
    // The size holds the extents along x, along y and upwards, in this order.
    const auto& [width, length, height] = building.size;
    const auto& near = building.corner;
    const Place far = near + Place{width, length, 0};
    const auto& eye = lens.eye();
    const float distance = std::hypot(near.x + width / 2 - eye.x, near.y + length / 2 - eye.y);

    struct Face
    {
        bool seen;
        Place corner;
        Place along;
        float shade;
    };
    // Only walls that face the camera, those further away first.
    const Face faces[] = {
        {eye.y > far.y, {near.x, far.y, 0}, {width, 0, 0}, 0.72f},
        {eye.y < near.y, near, {width, 0, 0}, 0.74f},
        {eye.x > far.x, {far.x, near.y, 0}, {0, length, 0}, 1.f},
        {eye.x < near.x, near, {0, length, 0}, 0.9f},
    };
    for (const auto& face : faces) {
        if (!face.seen) continue;
        const Place top{0, 0, height};
        const auto wall = lens.project(
            {face.corner, face.corner + face.along, face.corner + face.along + top, face.corner + top});
        // Fewer than three corners remain when the wall lies behind the camera.
        if (wall.size() < 3 || !wall.boundingRect().intersects(painter.viewport())) continue;
        painter.setBrush(daylight.on(building.wall, distance, face.shade));
        painter.drawPolygon(wall);
        if (distance < 260) drawWindows(painter, lens, building, face.corner, face.along, face.shade);
    }
}

void Street::drawWindows(QPainter& painter, const Lens& lens, const Building& building, const Place& corner,
                         const Place& along, float shade) const
{
    const float length = std::hypot(along.x, along.y);
    const auto step = along * (1 / length);
    // At least 1, as the wall's middle may be level with the camera or behind it, and
    // pixelsPerMetre divides by this.
    const float distance = std::max(1.f, lens.depth(corner + along * 0.5f));
    const int columns = int((length - 1) / 2.8f);
    const int floors = int((building.size.z - 1.5f) / 3.2f);
    // Centres the columns: a wall of 20 metres has 6, which leaves 3.2 over, so 1.6 on each side.
    // The 0.6 centres a window of 1.6 in its column of 2.8.
    const float margin = (length - columns * 2.8f) / 2 + 0.6f;
    // Starting again from the building's seed keeps the same windows lit from picture to picture.
    Dice dice(building.seed);

    const auto glass = daylight.on({74, 92, 108}, distance, shade);
    const auto bright = daylight.on({150, 174, 190}, distance, shade);
    // Skips Daylight::on, which would darken the lamplight as if it were a wall; just the haze is
    // mixed in.
    const auto lamplit = mix({255, 206, 128}, daylight.haze, 1 - std::exp(-distance / 420));
    // Far away, a floor's windows are one band.
    if (lens.pixelsPerMetre(distance) < 5) {
        painter.setBrush(mix(glass, daylight.on(building.wall, distance, shade), 0.45f));
        for (int floor = 0; floor < floors; ++floor) {
            const auto low = corner + step * margin + Place{0, 0, floor * 3.2f + 1.2f};
            const auto high = low + Place{0, 0, 1.6f}, across = step * (length - 2 * margin);
            painter.drawPolygon(lens.project({low, low + across, high + across, high}));
        }
        return;
    }
    const QRectF seen = painter.viewport();
    for (int floor = 0; floor < floors; ++floor)
        for (int column = 0; column < columns; ++column) {
            // Rolled before the window is tested for being in sight, or the pattern would shift as
            // the camera moves.
            const auto chance = dice.roll();
            const bool shop = floor == 0;
            const auto left =
                corner + step * (margin + column * 2.8f) + Place{0, 0, floor * 3.2f + (shop ? 0.4f : 1.2f)};
            const auto across = step * (shop ? 2.3f : 1.6f);
            const Place tall{0, 0, shop ? 2.4f : 1.6f};
            // At night a chance of 0.5 lights a shop but leaves a window above it dark; by day
            // both are plain glass.
            painter.setBrush(daylight.night && chance < (shop ? 0.7f : 0.3f) ? lamplit
                             : chance > 0.8f                                 ? bright
                                                                             : glass);
            const auto window = lens.project({left, left + across, left + across + tall, left + tall});
            if (window.boundingRect().intersects(seen)) painter.drawPolygon(window);
        }
}

void Street::draw(QPainter& painter, const Lens& lens, const Tree& tree) const
{
    const float depth = lens.depth(tree.foot);
    // Too close or behind the camera, where projecting a single place gives no useful result.
    if (depth < 4) return;
    const float scale = lens.pixelsPerMetre(depth);
    const auto foot = lens.project(tree.foot);
    // The margin of 6 metres keeps a tree whose crown may still reach into the picture.
    if (foot.x() < -scale * 6 || foot.x() > painter.viewport().width() + scale * 6) return;

    painter.setBrush(QColor(0, 0, 0, daylight.night ? 30 : 50));
    painter.drawPolygon(
        lens.project(groundRect(tree.foot.x - 1.6f, tree.foot.y - 1, tree.foot.x + 1.6f, tree.foot.y + 1)));
    painter.setBrush(daylight.on({92, 74, 58}, depth));
    painter.drawRect(QRectF(foot.x() - 0.13f * scale, foot.y() - tree.height * 0.55f * scale, 0.26f * scale,
                            tree.height * 0.55f * scale));

    // Dark leaves below, lit ones above.
    Dice dice(tree.seed);
    // Larger trees get more leaves: 20 pixels per metre give 32. Leaf size shrinks with the root
    // of their number, so the crown stays about equally dense.
    const int leaves = std::clamp(int(scale * 1.6f), 16, 150);
    const float leafSize = tree.height * 0.95f / std::sqrt(float(leaves));
    for (int i = 0; i < leaves; ++i) {
        const float level = i / float(leaves);
        // Rounds the crown: the spread is widest half way up and narrows to less than half at both
        // ends. The argument stays within -0.9 and 0.9, so the root is of a positive number.
        const float across = dice.roll(-1, 1) * std::sqrt(1 - std::pow(level * 1.8f - 0.9f, 2));
        const float radius = dice.roll(0.6f, 1.1f) * leafSize;
        const QPointF centre(foot.x() + across * tree.height * 0.27f * scale,
                             foot.y() - tree.height * (0.42f + 0.5f * level) * scale);
        const auto leaf = mix({46, 74, 38}, {122, 152, 78}, level * 0.75f + dice.roll(0, 0.25f));
        painter.setBrush(daylight.on(leaf, depth));
        painter.drawEllipse(centre, radius * scale, radius * 0.85f * scale);
    }
}

void Street::draw(QPainter& painter, const Lens& lens, const Lamp& lamp) const
{
    const float depth = lens.depth(lamp.foot);
    if (depth < 4) return;
    const float scale = lens.pixelsPerMetre(depth);
    const auto foot = lens.project(lamp.foot);
    const auto top = lens.project(lamp.foot + Place{0, 0, 8});
    const auto head = lens.project(lamp.foot + Place{lamp.arm, 0, 8.3f});
    // The pen and the shifted origin below must not reach the next object; restore() takes both
    // back.
    painter.save();
    // At least one pixel, so that distant posts don't thin out to nothing.
    painter.setPen(QPen(daylight.on({120, 124, 128}, depth), std::max(1.f, 0.14f * scale)));
    painter.drawLine(foot, top);
    painter.drawLine(top, head);
    painter.setPen(Qt::NoPen);
    if (daylight.night) {
        QRadialGradient glow(head, 2.2f * scale);
        glow.setColorAt(0, {255, 222, 160, 230});
        glow.setColorAt(0.15, {255, 214, 150, 110});
        glow.setColorAt(1, {255, 210, 140, 0});
        painter.setBrush(glow);
        painter.drawEllipse(head, 2.2f * scale, 2.2f * scale);
        // Projected before the painter is moved, since the result is in picture coordinates and
        // becomes the new origin.
        const auto lit = lens.project(Place{lamp.foot.x + lamp.arm * 1.6f, lamp.foot.y, 0});
        painter.translate(lit);
        // Flattens the round pool of light as the ground is seen at a slant: from 7.5 metres up
        // and 30 away, to a quarter of its width.
        painter.scale(1, std::clamp(lens.eye().z / depth, 0.02f, 1.f));
        QRadialGradient pool(QPointF(), 7 * scale);
        pool.setColorAt(0, {255, 214, 150, 70});
        pool.setColorAt(1, {255, 210, 140, 0});
        painter.setBrush(pool);
        painter.drawEllipse(QPointF(), 7 * scale, 7 * scale);
    } else {
        painter.setBrush(daylight.on({210, 212, 214}, depth));
        painter.drawEllipse(head, 0.4f * scale, 0.12f * scale);
    }
    painter.restore();
}

} // namespace world
