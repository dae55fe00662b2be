/*
 * Watches one window through an event filter and passes its mouse, wheel and resize events to the
 * virtual methods of the derived class. A drag begins with the left button alone; moves and
 * releases count only while isPressed is set. Attach lets go of the former window first, so one
 * delegate serves one window at a time.
 */
#include "DrawDelegate.h"

#include <QMouseEvent>

namespace VexaPlayWindow
{

bool CAbstractDrawDelegate::Attach(QWidget* newWindow)
{
    if (!newWindow) return false;
    Detach();
    // The last window may have gone without that.
    isPressed = false;
    // Detach returns early when the former window has been deleted, so its Reset can't be relied
    // on here.
    Reset();
    window = newWindow;
    window->installEventFilter(this);
    attached();
    return true;
}

void CAbstractDrawDelegate::Detach()
{
    if (!window) return;
    window->setCursor(Qt::ArrowCursor);
    window->removeEventFilter(this);
    window = nullptr;
    isPressed = false;
    detached();
    Reset();
}

QPointF CAbstractDrawDelegate::fraction(const QPointF& point) const
{
    // The maximum prevents a division by zero. Points outside aren't limited: 300 in a window 200
    // wide gives 1.5.
    return {point.x() / std::max(1, window->width()), point.y() / std::max(1, window->height())};
}

/** Another button ends a drag without a result: the menu that it opens gets the release. */
void CAbstractDrawDelegate::mousePressed(const QMouseEvent& mouse)
{
    // The right button pressed during a drag makes buttons() hold both, so the drag is given up.
    const bool wasPressed = std::exchange(isPressed, mouse.buttons() == Qt::LeftButton);
    if (isPressed) {
        press = mouse.localPos();
        pressed(press);
    } else if (wasPressed) {
        givenUp();
    }
}

bool CAbstractDrawDelegate::eventFilter(QObject* watched, QEvent* event)
{
    if (watched != window) return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
        mousePressed(*static_cast<QMouseEvent*>(event));
        break;
    case QEvent::MouseMove:
        if (isPressed) dragged(static_cast<QMouseEvent*>(event)->localPos());
        break;
    case QEvent::MouseButtonRelease:
        // Without a running drag, as after it was given up, the release is ignored.
        if (std::exchange(isPressed, false)) released(static_cast<QMouseEvent*>(event)->localPos());
        break;
    case QEvent::Wheel:
        // Purely horizontal turns have no y part and are skipped.
        if (const auto* wheel = static_cast<QWheelEvent*>(event); wheel->angleDelta().y())
            wheelTurned(wheel->position(), wheel->angleDelta().y());
        break;
    case QEvent::Resize:
        resized();
        break;
    case QEvent::Enter:
        window->setCursor(cursor());
        break;
    case QEvent::Leave:
        window->setCursor(Qt::ArrowCursor);
        break;
    default:
        break;
    }
    return false;
}

} // namespace VexaPlayWindow
