#pragma once

#include "../Sorvik/media/Frame.h"
#include "Display.h"

#include <Salvik/VideoSurface.h>

namespace Salvik
{

/** Makes pictures ready for a window. Belongs to one thread. */
class Presenter
{
public:
    Presenter(Display& display, VideoScreen& screen, int port) : display(display), screen(screen), port(port)
    {
    }

    /** The picture in the window's size, with all that is drawn over it, ready to be presented; null when nobody
     *  would see it. */
    std::function<void()> prepare(const Sorvik::Frame& frame);

private:
    QImage scaled(const Sorvik::Frame& frame, const QRectF& region, const QSize& size);
    QImage takeImage(const QSize& size);

    Display& display;
    VideoScreen& screen;
    const int port;
    Sorvik::Scaler scaler;
    /** For the GUI thread. */
    std::shared_ptr<Sorvik::Scaler> converter = std::make_shared<Sorvik::Scaler>();
    std::vector<QImage> images;
};

} // namespace Salvik
