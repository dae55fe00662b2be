/*
 * Draws a camera's street picture by picture over a span of time and writes it to a video file
 * with sound. For each step of 40 ms a fresh frame is painted through a QImage, using where the
 * camera's head pointed at that moment, and handed to the writer. The sound trails the pictures by
 * one step, so a last call without a picture delivers the rest.
 */
#include "DrawnPast.h"

#include "host/lib/Sorvik/media/VideoWriter.h"
#include "host/world/World.h"
#include "host/world/scene/StreetScene.h"
#include "host/world/scene/StreetSound.h"

namespace world
{
namespace
{

constexpr QSize size(960, 540);
constexpr std::int64_t frameMs = 40;
constexpr std::int64_t dayMs = 24 * 3600 * 1000;

Sorvik::Frame emptyFrame()
{
    auto frame = Sorvik::makeFrame();
    frame->width = size.width();
    frame->height = size.height();
    frame->format = AV_PIX_FMT_BGR0;
    return av_frame_get_buffer(frame.get(), 0) == 0 ? frame : nullptr;
}

} // namespace

bool drawPast(const std::string& camera, const Span& ms, const std::string& path,
              const std::atomic<bool>& cancelled)
{
    const auto site = World::instance().camera(camera);
    const auto writer = site ? Sorvik::VideoWriter::create(path, size, ms.begin, true) : nullptr;
    if (!writer) return false;
    StreetScene scene(camera);
    StreetSound street(Sorvik::sampleRate);
    const auto microphone = scene.street().lens({}).eye();
    const auto name = QString::fromStdString(site->GetElementName());
    const auto soundUntil = [&](std::int64_t time) {
        return street.next(scene.traffic(time), microphone, int(Sorvik::sampleRate * frameMs / 1000));
    };
    for (std::int64_t time = ms.begin; time < ms.end && !cancelled; time += frameMs) {
        const auto frame = emptyFrame();
        if (!frame) return false;
        // The QImage paints straight into the frame's memory, so its pixel format and line length
        // must match the BGR0 buffer.
        QImage picture(frame->data[0], size.width(), size.height(), frame->linesize[0], QImage::Format_RGB32);
        const PtzPosition then = site->head().positionAt(time);
        const View view{float(then.pan), float(then.tilt), float(then.zoom), size};
        // The pictures of a day are counted through, so that each can be told from the next.
        scene.draw(picture, view, name, time, time % dayMs / frameMs);
        // The first picture has no time behind it and brings no sound; the second brings the first
        // 40 ms.
        writer->addWhole(frame, time - ms.begin, time > ms.begin ? soundUntil(time) : Sorvik::Samples());
    }
    writer->addWhole(nullptr, ms.end - ms.begin, soundUntil(ms.end));
    return writer->finish() && !cancelled;
}

} // namespace world
