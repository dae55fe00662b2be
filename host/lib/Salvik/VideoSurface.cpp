/*
 * Carries pictures from the thread that presents them to a widget on the GUI thread. The screen
 * keeps only the newest picture, either a finished frame or a function that paints one, and queues
 * a single repaint of the surface for it; paintEvent then takes it and draws it. In the other
 * direction, the surface publishes its size and pixel ratio for the presenting side to read. The
 * screen's mutex guards everything the two share. The screen may outlive its surface, which is why
 * it only holds a plain pointer that the surface clears when it dies.
 */
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Theme.h>

#include <QPaintEngine>
#include <QPaintEvent>
#include <QPainter>

#include <set>

namespace Salvik
{
namespace
{

/** All that there are, on the GUI thread. */
std::set<VideoSurface*> surfaces;

/** The pixels that the painter paints on, as a picture; null when not all of them may be changed. */
QImage pixelsBehind(const QPainter& painter, const QSize& size)
{
    const auto engine = painter.paintEngine();
    const auto device = engine->paintDevice();
    const auto toDevice = painter.deviceTransform();
    // Only a plain shift keeps one widget pixel on one pixel in memory; a scaled or turned painter
    // gets the null picture.
    if (!device || device->devType() != QInternal::Image || toDevice.type() > QTransform::TxTranslate)
        return {};
    const auto& memory = *static_cast<const QImage*>(device);
    const QRect place(toDevice.map(QPoint()), size);
    // What stands before the widget is clipped away.
    const auto clip = engine->systemClip();
    // An empty system clip counts as no clip at all. Otherwise the widget's whole rectangle must
    // lie inside it, since writing to memory directly bypasses clipping.
    const bool whole = clip.isEmpty() || QRegion(place).subtracted(clip).isEmpty();
    if (!whole || memory.format() != QImage::Format_RGB32 || !memory.rect().contains(place)) return {};
    // RGB32 takes 4 bytes a pixel: for a widget at (10, 20) this is row 20 plus 40 bytes.
    // constScanLine is used because scanLine could detach the image and give a copy.
    const auto first = memory.constScanLine(place.y()) + 4 * place.x();
    // The result borrows the memory without owning it, so it is valid only while the painter's
    // device is. The device's own line length makes each row step over what lies beside the
    // widget.
    return QImage(const_cast<uchar*>(first), size.width(), size.height(), memory.bytesPerLine(),
                  memory.format());
}

} // namespace

void VideoScreen::present(const QImage& frame) { present(frame, {}); }

void VideoScreen::present(PicturePainter frame) { present({}, std::move(frame)); }

void VideoScreen::present(const QImage& frame, PicturePainter painter)
{
    QMutexLocker lock(&mutex);
    if (!live || !surface) return;
    newest = frame;
    newestPainter = std::move(painter);
    ++count.presented;
    // A repaint is already queued and will find the newer picture. Three pictures before one
    // repaint count as 3 presented, 2 dropped and 1 painted.
    if (waiting) {
        ++count.dropped;
        return;
    }
    waiting = true;
    // The surface takes itself out of the screen under this lock before it dies.
    QMetaObject::invokeMethod(surface, qOverload<>(&QWidget::update), Qt::QueuedConnection);
}

void VideoScreen::setLive(bool on)
{
    QMutexLocker lock(&mutex);
    if (live == on) return;
    live = on;
    newest = {};
    newestPainter = {};
    // The picture waited for is gone, so the next repaint must not count as a painted one.
    waiting = false;
    if (surface) QMetaObject::invokeMethod(surface, qOverload<>(&QWidget::update), Qt::QueuedConnection);
}

QSize VideoScreen::frameSize() const
{
    QMutexLocker lock(&mutex);
    return live ? size : QSize();
}

double VideoScreen::pixelRatio() const
{
    QMutexLocker lock(&mutex);
    return ratio;
}

VideoScreen::Counts VideoScreen::counts() const
{
    QMutexLocker lock(&mutex);
    return count;
}

VideoSurface::VideoSurface(QWidget* parent) : QWidget(parent), frames(std::make_shared<VideoScreen>())
{
    // Qt doesn't clear the background then, so paintEvent has to cover the whole area itself.
    setAttribute(Qt::WA_OpaquePaintEvent);
    frames->surface = this;
    surfaces.insert(this);
}

VideoSurface::~VideoSurface()
{
    surfaces.erase(this);
    QMutexLocker lock(&frames->mutex);
    frames->surface = nullptr;
}

// The handle is the surface's address, not a native window id; find turns it back. For another
// widget it is that of a surface inside it, and 0 if there is none.
WId VideoSurface::handleOf(const QWidget* widget)
{
    const auto surface = qobject_cast<const VideoSurface*>(widget);
    return reinterpret_cast<WId>(surface || !widget ? surface : widget->findChild<VideoSurface*>());
}

VideoSurface* VideoSurface::find(WId window)
{
    // The number is only compared with known addresses and not followed, as it may just as well be
    // a native window id.
    const auto known = surfaces.find(reinterpret_cast<VideoSurface*>(window));
    if (known != surfaces.end()) return *known;
    auto widget = QWidget::find(window);
    if (auto surface = qobject_cast<VideoSurface*>(widget)) return surface;
    return widget ? widget->findChild<VideoSurface*>() : nullptr;
}

bool VideoSurface::isLive() const
{
    QMutexLocker lock(&frames->mutex);
    return frames->live;
}

QImage VideoSurface::shownFrame() const
{
    QMutexLocker lock(&frames->mutex);
    // A copy, so that a present during the painting below can't replace the function while it
    // runs.
    const auto painted = frames->newestPainter;
    if (!painted) return frames->newest;
    QImage picture(frames->size, QImage::Format_RGB32);
    // Painting may take long, and the presenting thread would have to wait for the lock meanwhile.
    lock.unlock();
    painted(picture);
    return picture;
}

void VideoSurface::paintEvent(QPaintEvent* event)
{
    QImage frame;
    PicturePainter painted;
    bool isNew = false;
    {
        QMutexLocker lock(&frames->mutex);
        frame = frames->newest;
        painted = frames->newestPainter;
        // Repaints also come when a window is uncovered or resized; they find false here and don't
        // report a frame again. Clearing it lets the next present queue a repaint.
        isNew = std::exchange(frames->waiting, false);
        frames->count.painted += isNew;
    }
    QPainter painter(this);
    if (painted) {
        // The short way paints straight into the window's memory and saves a copy.
        if (auto pixels = pixelsBehind(painter, size()); !pixels.isNull()) {
            painted(pixels);
            if (isNew) emit framePainted();
            return;
        }
        // This takes the lock again, so it may give a newer picture than the one fetched above.
        frame = shownFrame();
    }
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    if (frame.isNull()) {
        painter.fillRect(event->rect(), VexaGUIToolkit::ThemeColor("video"));
        return;
    }
    // Frames come in the screen's own pixels. Until the first one of a new size arrives, the last is stretched.
    const double ratio = devicePixelRatioF();
    // From here on one unit is one pixel of the screen, not of the widget.
    painter.scale(1 / ratio, 1 / ratio);
    const QSize shown = size() * ratio;
    const int surplus = frame.width() - shown.width();
    // A frame one column too wide is drawn unscaled and loses that column: 802 on 801 pixels stays
    // sharp, while 803 is scaled down.
    if (frame.height() == shown.height() && (surplus == 0 || surplus == 1))
        painter.drawImage(QPoint(), frame);
    else
        painter.drawImage(QRect(QPoint(), shown), frame);
    if (isNew) emit framePainted();
}

void VideoSurface::updateFrameSize()
{
    QMutexLocker lock(&frames->mutex);
    frames->ratio = devicePixelRatioF();
    // In screen pixels: 400 x 300 at a ratio of 1.5 gives 600 x 450. The invalid size tells that
    // nothing can be seen.
    frames->size = isVisible() && !window()->isMinimized() ? size() * devicePixelRatioF() : QSize();
}

void VideoSurface::resizeEvent(QResizeEvent*) { updateFrameSize(); }

void VideoSurface::showEvent(QShowEvent*)
{
    // Minimizing changes the state of the window, not of this widget. Installing the filter again
    // on each show doesn't make it run twice.
    window()->installEventFilter(this);
    updateFrameSize();
}

bool VideoSurface::eventFilter(QObject* window, QEvent* event)
{
    if (event->type() == QEvent::WindowStateChange) updateFrameSize();
    return QWidget::eventFilter(window, event);
}

void VideoSurface::hideEvent(QHideEvent*) { updateFrameSize(); }

} // namespace Salvik
