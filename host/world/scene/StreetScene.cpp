/*
 * Draws one camera's street: a still background, the traffic on it and the captions on top. Each
 * frame copies the kept background, paints the vehicles from far to near and then writes the time,
 * name and number. The background is made anew only when the view has changed or the kept one is
 * coarse, while the traffic follows from the street, the seed and the time alone.
 */
#include "StreetScene.h"

#include <QDateTime>
#include <QPainter>
#include <QScopeGuard>
#include <algorithm>
#include <cstring>
#include <semaphore>
#include <thread>

namespace world
{

StreetScene::StreetScene(const std::string& cameraId)
    : place(cameraId), seed(unsigned(qHash(QString::fromStdString(cameraId), 1)))
{
}

void StreetScene::draw(QImage& frame, const View& view, const QString& cameraName, qint64 time, qint64 number)
{
    draw(frame, view, traffic(time));
    drawCaptions(frame, cameraName, time, number);
}

void StreetScene::draw(QImage& frame, const View& view, std::vector<Vehicle> vehicles)
{
    prepareBackground(view);
    // This copies raw bytes, so the frame must match the background in size, pixel format and
    // bytes per line.
    std::memcpy(frame.bits(), background.constBits(), std::size_t(background.sizeInBytes()));

    QPainter painter(&frame);
    painter.setRenderHint(QPainter::Antialiasing);
    const auto lens = place.lens(view);
    // Furthest first, so that nearer vehicles paint over those behind them.
    std::sort(vehicles.begin(), vehicles.end(),
              [&](const auto& a, const auto& b) { return lens.depth(a.foot) > lens.depth(b.foot); });
    for (const auto& vehicle : vehicles) world::draw(painter, lens, place.light(), vehicle);
}

std::vector<Vehicle> StreetScene::traffic(qint64 time) const
{
    // The traffic repeats after ten hours: for that long a float keeps its centimetres.
    return trafficAt(place, seed, double(time % 36'000'000) / 1000);
}

// A changed view of the same size gives a coarse picture. If the next call brings that view again,
// it finds the coarse mark, draws the street in full and keeps it.
void StreetScene::prepareBackground(const View& view)
{
    if (!background.isNull() && view == drawnView && !coarse) return;
    // While the camera turns, each view is seen for one frame only. It is drawn small then, to keep pace.
    coarse = !background.isNull() && view.size == drawnView.size && !(view == drawnView);
    drawnView = view;
    // Streets take long to draw. A wall of cameras that starts at once would leave no processor for the window.
    static std::counting_semaphore<> places(std::max(1u, std::thread::hardware_concurrency() / 2));
    places.acquire();
    // Gives the place back on both ways out of the method.
    const auto leave = qScopeGuard([] { places.release(); });
    if (!coarse) {
        background = place.background(view);
        return;
    }
    auto small = view;
    small.size /= 2;
    // Size and format must again fit the frame that draw copies these bytes into.
    background = place.background(small).scaled(view.size).convertToFormat(QImage::Format_RGB32);
}

void StreetScene::drawCaptions(QImage& frame, const QString& cameraName, qint64 time, qint64 number) const
{
    QPainter painter(&frame);
    QFont font("DejaVu Sans Mono");
    font.setPixelSize(std::max(10, frame.height() / 30));
    font.setBold(true);
    painter.setFont(font);
    const int margin = frame.height() / 36;
    const auto area = frame.rect().adjusted(margin, margin, -margin, -margin);
    const auto caption = [&](int where, const QString& text) {
        painter.setPen(QColor(0, 0, 0, 170));
        painter.drawText(area.translated(2, 2), where, text);
        painter.setPen(QColor(255, 255, 255, 235));
        painter.drawText(area, where, text);
    };
    caption(Qt::AlignTop | Qt::AlignLeft,
            QDateTime::fromMSecsSinceEpoch(time).toString("yyyy-MM-dd hh:mm:ss"));
    caption(Qt::AlignBottom | Qt::AlignRight, cameraName);
    // 42 becomes 000042; a number of more than six digits stays whole.
    caption(Qt::AlignBottom | Qt::AlignLeft, QString::number(number).rightJustified(6, '0'));
}

} // namespace world
