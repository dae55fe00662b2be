#include "Transcoding.h"

#include <algorithm>
#include <cmath>

namespace Davrel
{
namespace
{

struct Resolution
{
    std::int32_t code;
    QSize size;
};

/** The devices' numbers for picture sizes, bit rates and frame rates. */
constexpr Resolution resolutions[] = {
    {0, {528, 384}},    {1, {352, 288}},   {2, {176, 144}},    {3, {704, 576}},
    {4, {704, 288}},    {16, {640, 480}},  {17, {1600, 1200}}, {18, {800, 600}},
    {19, {1280, 720}},  {20, {1280, 960}}, {21, {1600, 900}},  {27, {1920, 1080}},
    {28, {2560, 1920}}, {29, {1600, 304}}, {30, {2048, 1536}}, {31, {2448, 2048}},
};
/** In Kbps. */
constexpr int bitrates[] = {0,   16,  32,  48,  64,  80,   96,   128,  160,  192,  224,  256,  320,  384,
                            448, 512, 640, 768, 896, 1024, 1280, 1536, 1792, 2048, 3072, 4096, 8192, 16384};
constexpr double frameRates[] = {0, 1 / 16., 1 / 8., 1 / 4., 1 / 2., 1,  2,  4, 6,
                                 8, 10,      12,     16,     20,     15, 18, 22};

} // namespace

Transcoding::Transcoding(const PlaybackParam& param) : active(param.transcoded)
{
    const auto found = std::ranges::find(resolutions, param.resolution, &Resolution::code);
    if (found != std::end(resolutions)) size = found->size;
    if (param.frameRate > 0 && param.frameRate < int(std::size(frameRates)))
        rate = frameRates[param.frameRate];
    mostBytes = bitrates[std::clamp(param.bitrate, 0, int(std::size(bitrates)) - 1)] * 1000 / 8;
}

Sorvik::Frame Transcoding::convert(const Sorvik::Frame& frame, std::int64_t time)
{
    if (!active) return frame;
    if (rate > 0 && last && std::abs(time - *last) < 1000 / rate - 1) return nullptr;
    last = time;
    // No device adds pixels that the recording lacks.
    if (size.isEmpty() || (size.width() >= frame->width && size.height() >= frame->height)) return frame;
    auto smaller = Sorvik::makeFrame();
    smaller->width = std::min(size.width(), frame->width);
    smaller->height = std::min(size.height(), frame->height);
    smaller->format = frame->format;
    if (av_frame_get_buffer(smaller.get(), 0) < 0) return frame;
    scaler.scale(*frame, *smaller);
    return smaller;
}

} // namespace Davrel
