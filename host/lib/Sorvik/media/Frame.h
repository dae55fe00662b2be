#pragma once

#include <QImage>
#include <QSize>
#include <array>
#include <memory>

extern "C" {
#include <libavutil/frame.h>
}

struct SwsContext;

namespace Sorvik
{

/** One picture of a video. Whoever holds it keeps its pixels. */
using Frame = std::shared_ptr<AVFrame>;

Frame makeFrame();
inline QSize sizeOf(const Frame& frame) { return {frame->width, frame->height}; }

/** Brings frames to a size and pixel format. Keep one for each place that frames go to. */
class Scaler
{
public:
    Scaler() = default;
    ~Scaler();
    Scaler(const Scaler&) = delete;
    Scaler& operator=(const Scaler&) = delete;

    /** The target's buffers must exist. */
    void scale(const AVFrame& from, AVFrame& to);
    void scale(const AVFrame& from, QImage& to);

private:
    void scale(const AVFrame& from, std::uint8_t* const data[], const int lines[], const QSize& size,
               int format);

    SwsContext* context = nullptr;
    /** Sizes and formats of both sides, for which the context was made. */
    std::array<int, 6> prepared{};
};

/** The frame as a picture of its own. */
QImage toImage(const Frame& frame);

/** The same pixels without a copy, for frames that are painted already; null for others. */
QImage asImage(const Frame& frame);

} // namespace Sorvik
