#include <VexaGUIToolkit/Dialog.h>

#include <QGuiApplication>
#include <QMouseEvent>
#include <QScreen>
#include <QWindow>

namespace VexaGUIToolkit
{

namespace
{

/** Where screens have different scales, Qt's positions jump from one to the next. Their pixels don't. */
QPoint toPixels(const QPoint& place, const QScreen& screen)
{
    const QPoint corner = screen.geometry().topLeft();
    return corner + (place - corner) * screen.devicePixelRatio();
}

QPoint fromPixels(const QPoint& pixel, const QScreen& screen)
{
    const QPoint corner = screen.geometry().topLeft();
    return corner + (pixel - corner) / screen.devicePixelRatio();
}

QPoint pixelUnderMouse(const QMouseEvent& event, const QWidget& window)
{
    const QScreen* screen = QGuiApplication::screenAt(event.globalPos());
    return toPixels(event.globalPos(), screen ? *screen : *window.screen());
}

/** The screen whose scale Qt gives to a window there: the one with its middle, or else the last with a part of it. */
const QScreen* screenOf(const QRect& pixels, const QList<QScreen*>& screens)
{
    const QScreen* touched = nullptr;
    for (const QScreen* screen : screens) {
        const QRect whole(screen->geometry().topLeft(), screen->size() * screen->devicePixelRatio());
        if (whole.contains(pixels.center())) return screen;
        if (whole.intersects(pixels)) touched = screen;
    }
    return touched;
}

} // namespace

CFancyTitle::CFancyTitle(QWidget* parent) : QFrame(parent) {}

void CFancyTitle::showEvent(QShowEvent* event)
{
    QFrame::showEvent(event);
    connect(window()->windowHandle(), &QWindow::screenChanged, this, &CFancyTitle::repeatLimits,
            Qt::UniqueConnection);
}

/** The desktop holds the limits of a window's size in pixels of the screen where they were set, and hears only of new
 *  ones. */
void CFancyTitle::repeatLimits()
{
    QWindow& handle = *window()->windowHandle();
    const QSize least = handle.minimumSize();
    handle.setMinimumSize(least + QSize(1, 1));
    handle.setMinimumSize(least);
}

void CFancyTitle::mousePressEvent(QMouseEvent* event)
{
    moving = moveEnabled && event->button() == Qt::LeftButton;
    grip =
        fromPixels(pixelUnderMouse(*event, *window()), *window()->screen()) - window()->geometry().topLeft();
    size = window()->size();
    event->setAccepted(moving);
}

void CFancyTitle::mouseMoveEvent(QMouseEvent* event)
{
    if (moving) moveWindow(pixelUnderMouse(*event, *window()));
    event->setAccepted(moving);
}

void CFancyTitle::mouseReleaseEvent(QMouseEvent* event)
{
    event->setAccepted(moving);
    moving = false;
}

/** Between two screens of different scales, the window stays until the mouse has gone on: as large as on one of them, it
 *  would belong to the other, and flicker. */
void CFancyTitle::moveWindow(const QPoint& mousePixel)
{
    QWindow& handle = *window()->windowHandle();
    const QList<QScreen*> screens = handle.screen()->virtualSiblings();
    for (QScreen* screen : QList<QScreen*>{handle.screen()} + screens) {
        const QRect place(fromPixels(mousePixel, *screen) - grip, size);
        const QRect pixels(toPixels(place.topLeft(), *screen), size * screen->devicePixelRatio());
        const QScreen* owner = screenOf(pixels, screens);
        if (owner && owner != screen) continue;
        handle.setScreen(screen);
        window()->setGeometry(place);
        return;
    }
}

} // namespace VexaGUIToolkit
