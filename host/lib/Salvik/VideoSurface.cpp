#include <Salvik/VideoSurface.h>

#include <QPaintEvent>
#include <QPainter>

namespace Salvik
{

void VideoScreen::present(const QImage& frame)
{
    QMutexLocker lock(&mutex);
    if (!live || !surface) return;
    newest = frame;
    ++count.presented;
    if (waiting) {
        ++count.dropped;
        return;
    }
    waiting = true;
    // The surface takes itself out of the screen under this lock before it dies.
    QMetaObject::invokeMethod(surface, qOverload<>(&QWidget::update), Qt::QueuedConnection);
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
    setAttribute(Qt::WA_OpaquePaintEvent);
    // A player asks for the native handle; the pane around the surface needs none for that.
    setAttribute(Qt::WA_DontCreateNativeAncestors);
    frames->surface = this;
}

VideoSurface::~VideoSurface()
{
    QMutexLocker lock(&frames->mutex);
    frames->surface = nullptr;
}

VideoSurface* VideoSurface::find(WId window)
{
    auto widget = QWidget::find(window);
    if (auto surface = qobject_cast<VideoSurface*>(widget)) return surface;
    return widget ? widget->findChild<VideoSurface*>() : nullptr;
}

void VideoSurface::setLive(bool live)
{
    {
        QMutexLocker lock(&frames->mutex);
        if (frames->live == live) return;
        frames->live = live;
        frames->newest = {};
        frames->waiting = false;
    }
    update();
}

bool VideoSurface::isLive() const
{
    QMutexLocker lock(&frames->mutex);
    return frames->live;
}

QImage VideoSurface::shownFrame() const
{
    QMutexLocker lock(&frames->mutex);
    return frames->newest;
}

void VideoSurface::paintEvent(QPaintEvent* event)
{
    QImage frame;
    bool isNew = false;
    {
        QMutexLocker lock(&frames->mutex);
        frame = frames->newest;
        isNew = std::exchange(frames->waiting, false);
        frames->count.painted += isNew;
    }
    QPainter painter(this);
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    if (frame.isNull()) {
        painter.fillRect(event->rect(), Qt::black);
        return;
    }
    // Until the first frame of a new size arrives, the last one is stretched.
    if (frame.size() == size() * devicePixelRatioF())
        painter.drawImage(QPoint(), frame);
    else
        painter.drawImage(rect(), frame);
    if (isNew) emit framePainted();
}

void VideoSurface::updateFrameSize()
{
    QMutexLocker lock(&frames->mutex);
    frames->ratio = devicePixelRatioF();
    frames->size = isVisible() ? size() * devicePixelRatioF() : QSize();
}

void VideoSurface::resizeEvent(QResizeEvent*) { updateFrameSize(); }

void VideoSurface::showEvent(QShowEvent*) { updateFrameSize(); }

void VideoSurface::hideEvent(QHideEvent*) { updateFrameSize(); }

} // namespace Salvik
