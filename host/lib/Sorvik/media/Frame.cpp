/*
 * Makes shared frames, and brings them to other sizes, pixel formats and Qt images. Scaler keeps
 * one swscale context and replaces it only when a size or format changes. Its public methods lead
 * to the private one, except that BGR0 frames meant for an image are painted by Qt. toImage()
 * gives pixels of their own, while asImage() borrows those of the frame.
 */
#include "Frame.h"

#include <QPainter>

extern "C" {
#include <libavutil/log.h>
#include <libswscale/swscale.h>
}

namespace Sorvik
{

namespace
{

/** The libraries print every encoder setting; what fails is told by whoever called them. */
[[maybe_unused]] const bool quiet = (av_log_set_level(AV_LOG_FATAL), true);

} // namespace

Frame makeFrame()
{
    return {av_frame_alloc(), [](AVFrame* frame) { av_frame_free(&frame); }};
}

Scaler::~Scaler() { sws_freeContext(context); }

void Scaler::scale(const AVFrame& from, std::uint8_t* const data[], const int lines[], const QSize& size,
                   int format)
{
    // The library's own cache never finds the formats without alpha again, and prepares anew for each frame.
    const std::array wanted{from.width, from.height, from.format, size.width(), size.height(), format};
    // At first all six are zero, which matches no real frame, so the first call makes the context.
    if (wanted != prepared) {
        sws_freeContext(context);
        context =
            sws_getContext(from.width, from.height, AVPixelFormat(from.format), size.width(), size.height(),
                           AVPixelFormat(format), SWS_FAST_BILINEAR, nullptr, nullptr, nullptr);
        prepared = wanted;
    }
    if (context) sws_scale(context, from.data, from.linesize, 0, from.height, data, lines);
}

void Scaler::scale(const AVFrame& from, AVFrame& to)
{
    scale(from, to.data, to.linesize, {to.width, to.height}, to.format);
}

void Scaler::scale(const AVFrame& from, QImage& to)
{
    if (from.format == AV_PIX_FMT_BGR0) {
        // Qt scales painted pictures five times as fast.
        const QImage source(from.data[0], from.width, from.height, from.linesize[0], QImage::Format_RGB32);
        QPainter painter(&to);
        // Replaces the old pixels instead of blending with them.
        painter.setCompositionMode(QPainter::CompositionMode_Source);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.drawImage(to.rect(), source);
        return;
    }
    // BGR0 is packed into one plane, so the other entries stay empty. The image must have 32 bits
    // a pixel in that order, as Format_RGB32 has.
    std::uint8_t* const data[4] = {to.bits()};
    const int lines[4] = {int(to.bytesPerLine())};
    scale(from, data, lines, to.size(), AV_PIX_FMT_BGR0);
}

QImage toImage(const Frame& frame)
{
    QImage image(sizeOf(frame), QImage::Format_RGB32);
    Scaler().scale(*frame, image);
    return image;
}

QImage asImage(const Frame& frame)
{
    if (frame->format != AV_PIX_FMT_BGR0) return {};
    const auto release = [](void* held) { delete static_cast<Frame*>(held); };
    // The image holds a share of the frame on the heap, released with the last copy of the image.
    // As the pixels are passed as const, Qt copies them before anything changes them.
    return QImage(static_cast<const uchar*>(frame->data[0]), frame->width, frame->height, frame->linesize[0],
                  QImage::Format_RGB32, release, new Frame(frame));
}

} // namespace Sorvik
