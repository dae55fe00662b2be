/*
 * Paints the evidence for a traffic alarm and packs it as JPEG. The street comes from a small
 * shelf of scenes that calls share; a vehicle with the alarm's plate is put into its traffic, the
 * scene is drawn, and then the frame, the enlarged plate and the caption go on top. The lens that
 * places the frame is made from the same view as the drawing, so that both agree. A second entry
 * point paints just a plate.
 */
#include "AlarmPicture.h"

#include "StreetScene.h"

#include <QBuffer>
#include <QDateTime>
#include <QPainter>
#include <list>
#include <mutex>

namespace world
{
namespace
{

QByteArray jpegOf(const QImage& picture)
{
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::WriteOnly);
    picture.save(&buffer, "JPG", 85);
    return bytes;
}

// Cuts off what lies outside the picture: in one 1920 wide, an area from -96 to 192 becomes 0 to
// 0.1.
QRectF asFractions(const QRectF& area, const QSize& size)
{
    return QRectF(area.x() / size.width(), area.y() / size.height(), area.width() / size.width(),
                  area.height() / size.height()) &
           QRectF(0, 0, 1, 1);
}

/** The streets seen last, with their backgrounds: alarms come again and again from the same few cameras. */
class SceneShelf
{
public:
    struct Entry
    {
        QString cameraId;
        QSize size;
        // Held while the scene draws, so that two alarms from one camera take turns while other
        // cameras go on.
        std::mutex drawing;
        StreetScene scene;

        Entry(const QString& id, const QSize& size) : cameraId(id), size(size), scene(id.toStdString()) {}
    };

    // Keeps the entry used last at the front, so that the ninth pushes out the one unused for
    // longest. The shared pointer keeps a pushed-out scene alive for a caller that still draws
    // with it.
    std::shared_ptr<Entry> take(const QString& cameraId, const QSize& size)
    {
        std::lock_guard lock(mutex);
        const auto found = std::find_if(entries.begin(), entries.end(), [&](const auto& entry) {
            return entry->cameraId == cameraId && entry->size == size;
        });
        if (found == entries.end())
            entries.push_front(std::make_shared<Entry>(cameraId, size));
        else
            entries.splice(entries.begin(), entries, found);
        if (entries.size() > 8) entries.pop_back();
        return entries.front();
    }

private:
    std::mutex mutex;
    std::list<std::shared_ptr<Entry>> entries;
};

/** The vehicle that the alarm is about: one that drives past near the camera and shows it its plate. */
Vehicle& chooseVehicle(std::vector<Vehicle>& traffic, const Street& street, const QString& plate)
{
    constexpr float nearest = 15, furthest = 26;
    // The fixed hash seed gives a plate the same lane and distance on a street each time.
    // Different parts of the hash choose lane, model and distance; a last part of 50 puts the
    // vehicle at 15 + 11 * 0.5 = 20.5 metres.
    const unsigned choice = qHash(plate, 7);
    const int lane = int(choice % unsigned(street.lanes()));
    const float x = street.laneCentre(lane);
    Vehicle marked;
    // Copied, because the erasing below may remove or move the original. With no traffic a default
    // vehicle serves.
    if (!traffic.empty()) marked = traffic[choice / 8 % traffic.size()];
    marked.plate = plate;
    marked.oncoming = street.isOncoming(lane);
    marked.foot = {x, nearest + (furthest - nearest) * float(choice / 64 % 100) / 100, 0};
    // Clears 16 metres of the lane before and behind, so that no other vehicle there overlaps the
    // marked one.
    std::erase_if(traffic, [&](const auto& other) {
        return other.foot.x == x && std::abs(other.foot.y - marked.foot.y) < 16;
    });
    traffic.push_back(std::move(marked));
    return traffic.back();
}

void markVehicle(QPainter& painter, const QRectF& area, int line)
{
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor(255, 64, 48), line));
    painter.drawRect(area);
}

/** The plate, large, in the corner that is furthest from the vehicle. */
void drawCloseUp(QPainter& painter, const QSize& size, const QRectF& vehicle, const QString& plate)
{
    // At 1920 x 1080 the plate is 360 x 120 with a margin of 36, so on the right it starts at
    // 1524.
    const int height = size.height() / 9, width = height * 3, margin = size.height() / 30;
    const int left = vehicle.center().x() > size.width() / 2 ? margin : size.width() - margin - width;
    const QRect area(left, size.height() / 9, width, height);
    painter.drawImage(area.topLeft(), drawPlate(plate, area.size()));
}

void drawCaption(QPainter& painter, const QSize& size, const AlarmScene& scene)
{
    const int height = size.height() / 18;
    const QRect bar(0, size.height() - height, size.width(), height);
    painter.fillRect(bar, QColor(0, 0, 0, 165));
    QFont font("DejaVu Sans");
    font.setPixelSize(std::max(7, height / 2));
    painter.setFont(font);
    painter.setPen(Qt::white);
    const auto text = bar.adjusted(height / 3, 0, -height / 3, 0);
    const auto time = QDateTime::fromSecsSinceEpoch(scene.time).toString("yyyy-MM-dd hh:mm:ss");
    painter.drawText(text, Qt::AlignLeft | Qt::AlignVCenter, time + "   " + scene.cameraName);
    painter.drawText(text, Qt::AlignRight | Qt::AlignVCenter, scene.event + "   " + scene.plate);
}

} // namespace

AlarmPicture drawAlarmPicture(const AlarmScene& scene, QSize size)
{
    static SceneShelf shelf;
    const auto entry = shelf.take(scene.cameraId, size);
    View view;
    view.size = size;
    const auto& street = entry->scene.street();
    auto traffic = entry->scene.traffic(scene.time * 1000);
    // A copy and not a reference: the traffic is moved into the drawing below, yet the vehicle's
    // outline, kind and paint are needed afterwards.
    const auto marked = chooseVehicle(traffic, street, scene.plate);

    QImage picture(size, QImage::Format_RGB32);
    {
        std::lock_guard lock(entry->drawing);
        entry->scene.draw(picture, view, std::move(traffic));
    }
    const auto lens = street.lens(view);
    const int line = std::max(1, size.height() / 270);
    // Leaves room between vehicle and frame: at a height of 1080 the line is 4 pixels wide and
    // lies 8 pixels outside.
    const auto outline = outlineOf(lens, marked).adjusted(-line * 2, -line * 2, line * 2, line * 2);
    QPainter painter(&picture);
    markVehicle(painter, outline, line);
    if (!scene.plate.isEmpty()) drawCloseUp(painter, size, outline, scene.plate);
    drawCaption(painter, size, scene);
    painter.end();
    return {jpegOf(picture), marked.kind, marked.paint, asFractions(outline, size),
            asFractions(plateOf(lens, marked), size)};
}

QByteArray drawPlatePicture(const QString& plate, QSize size)
{
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(QColor(52, 56, 62));
    QPainter painter(&picture);
    painter.drawImage(QPoint(), drawPlate(plate, size));
    painter.end();
    return jpegOf(picture);
}

} // namespace world
