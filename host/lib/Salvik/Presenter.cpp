#include "Presenter.h"

#include "../Sorvik/EagleEye.h"

#include <QPainter>
#include <QPicture>

namespace Salvik
{

std::function<void()> Presenter::prepare(const Sorvik::Frame& frame)
{
    const auto size = screen.frameSize();
    if (size.isEmpty() || !display.visible) return {};
    const auto region = Sorvik::panoramicPart(port, display.region());
    const bool overlaid = display.hasOverlay();
    if (region.isEmpty() && size == Sorvik::sizeOf(frame)) {
        const auto painted = Sorvik::asImage(frame);
        if (!painted.isNull() && !overlaid) return [this, painted] { screen.present(painted); };
        // The window takes the picture without another copy, so what lies over it waits on a sheet of its own.
        QPicture overlay;
        if (overlaid) display.paintOverlay(overlay, size, screen.pixelRatio(), port);
        return [this, frame, overlay] {
            screen.present([frame, overlay, converter = converter](QImage& target) {
                converter->scale(*frame, target);
                if (!overlay.isNull()) QPainter(&target).drawPicture(0, 0, overlay);
            });
        };
    }

    // Scaling to an odd width takes six times as long. The surface leaves the last column out.
    auto image = scaled(frame, region, {(size.width() + 1) & ~1, size.height()});
    if (overlaid) display.paintOverlay(image, image.size(), screen.pixelRatio(), port);
    images.push_back(image);
    return [this, image] { screen.present(image); };
}

QImage Presenter::scaled(const Sorvik::Frame& frame, const QRectF& region, const QSize& size)
{
    auto image = takeImage(size);
    if (region.isEmpty()) {
        scaler.scale(*frame, image);
        return image;
    }
    const auto part = Sorvik::makeFrame();
    av_frame_ref(part.get(), frame.get());
    part->crop_left = std::size_t(region.left() * frame->width);
    part->crop_top = std::size_t(region.top() * frame->height);
    part->crop_right = std::size_t((1 - region.right()) * frame->width);
    part->crop_bottom = std::size_t((1 - region.bottom()) * frame->height);
    av_frame_apply_cropping(part.get(), AV_FRAME_CROP_UNALIGNED);
    scaler.scale(*part, image);
    return image;
}

/** New memory for each picture would cost as much as filling it. */
QImage Presenter::takeImage(const QSize& size)
{
    std::erase_if(images, [&](const QImage& image) { return image.size() != size; });
    // An image that only this list still holds has left the window.
    const auto unused =
        std::find_if(images.begin(), images.end(), [](const auto& image) { return image.isDetached(); });
    if (unused == images.end()) return QImage(size, QImage::Format_RGB32);
    auto image = std::move(*unused);
    images.erase(unused);
    return image;
}

} // namespace Salvik
