#include "VideoSource.h"

#include "Errors.h"

#include <QDateTime>
#include <QFileInfo>

extern "C" {
#include <libavutil/buffer.h>
}

namespace Salvik
{

Keel::Error::ErrorCode refusalOf(const std::optional<world::VideoFeed>& feed)
{
    if (!feed) return errors::noCamera;
    if (feed->failure != Keel::Error::ErrorCode{}) return feed->failure;
    if (feed->requiredKey.empty() || feed->requiredKey == feed->givenKey) return {};
    return errors::keyNeeded;
}

std::unique_ptr<VideoSource> VideoSource::open(const world::VideoFeed& feed, const QSize& size,
                                               const std::atomic<bool>& cancelled)
{
    if (feed.address.empty()) return std::make_unique<DrawnSource>(feed, size);
    auto reader = Sorvik::VideoReader::open(feed.address, cancelled);
    if (!reader) return nullptr;
    return std::make_unique<ReadSource>(std::move(reader),
                                        QFileInfo(QString::fromStdString(feed.address)).isFile());
}

DrawnSource::DrawnSource(const world::VideoFeed& feed, const QSize& size)
    : size(size),
      rate(std::max(1, feed.frameRate)),
      start(QDateTime::currentMSecsSinceEpoch()),
      scene(feed.cameraId),
      street(Sorvik::sampleRate),
      buffers(av_buffer_pool_init(std::size_t(size.width()) * 4 * size.height(), nullptr))
{
}

DrawnSource::~DrawnSource()
{
    // Frames that are still shown keep their buffers.
    av_buffer_pool_uninit(&buffers);
}

Sorvik::Frame DrawnSource::next(const world::VideoFeed& feed)
{
    auto frame = Sorvik::makeFrame();
    frame->buf[0] = av_buffer_pool_get(buffers);
    if (!frame->buf[0]) return nullptr;
    frame->data[0] = frame->buf[0]->data;
    frame->linesize[0] = size.width() * 4;
    frame->width = size.width();
    frame->height = size.height();
    frame->format = AV_PIX_FMT_BGR0;

    QImage picture(frame->data[0], size.width(), size.height(), frame->linesize[0], QImage::Format_RGB32);
    const world::View view{feed.pan, feed.tilt, feed.zoom, size};
    scene.draw(picture, view, QString::fromStdString(feed.name), time(number), number);
    ++number;
    return frame;
}

Sorvik::Samples DrawnSource::sound()
{
    const auto traffic = scene.traffic(time(number - 1));
    return street.next(traffic, scene.street().lens({}).eye(), int(Sorvik::sampleRate / rate));
}

std::int64_t DrawnSource::bytesRead() const
{
    // About what a camera of this size sends.
    return number * size.width() * size.height() / 100;
}

ReadSource::ReadSource(std::unique_ptr<Sorvik::VideoReader> reader, bool isFile)
    : reader(std::move(reader)), isFile(isFile)
{
}

Sorvik::Frame ReadSource::next(const world::VideoFeed&)
{
    auto frame = reader->read();
    heard.clear();
    if (!frame && isFile && reader->atEnd() && seconds > 0) {
        const double end = seconds + 1 / frameRate();
        heard = reader->takeSound(end);
        rounds += end;
        seconds = 0;
        if (reader->rewind()) frame = reader->read();
    }
    if (!frame) return nullptr;
    seconds = reader->secondsOf(frame);
    const auto more = reader->takeSound(isFile ? seconds : std::numeric_limits<double>::infinity());
    heard.insert(heard.end(), more.begin(), more.end());
    return frame;
}

std::optional<double> ReadSource::due() const
{
    return isFile ? std::optional(rounds + seconds) : std::nullopt;
}

} // namespace Salvik
