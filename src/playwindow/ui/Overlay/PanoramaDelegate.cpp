/*
 * Turns drags, wheel steps and touch events on a panoramic picture into view movements and emits
 * them all through one signal.
 */
#include "PanoramaDelegate.h"

#include "playwindow/controller/EagleEyeController.h"

#include <QTouchEvent>

#include <utility>

namespace VexaPlayWindow
{

void PanoramaDelegate::dragged(const QPointF& point)
{
    // The exchange stores this point and yields the previous one, so each signal carries just the
    // step since the last event.
    emit moved(panoramaTurn(fraction(point - std::exchange(last, point))));
}

void PanoramaDelegate::wheelTurned(const QPointF&, int delta) { emit moved(panoramaZoom(delta)); }

bool PanoramaDelegate::eventFilter(QObject* watched, QEvent* event)
{
    const QEvent::Type type = event->type();
    if (watched != GetWindow() ||
        (type != QEvent::TouchBegin && type != QEvent::TouchUpdate && type != QEvent::TouchEnd))
        return CAbstractDrawDelegate::eventFilter(watched, event);

    if (const auto pinch = panoramaPinch(*static_cast<QTouchEvent*>(event))) emit moved(*pinch);
    event->accept();
    return true;
}

} // namespace VexaPlayWindow
