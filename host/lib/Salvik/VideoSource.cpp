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
                                               const std::atomic<bool>& cancelled, bool* isRefused)
{
    if (feed.address.empty()) return std::make_unique<DrawnSource>(feed, size);
    auto reader = Sorvik::VideoReader::open(feed.address, cancelled, isRefused);
    if (!reader) return nullptr;
    return std::make_unique<ReadSource>(std::move(reader), feed.address, cancelled);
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
    view = {feed.pan, feed.tilt, feed.zoom, size};
    scene.draw(picture, view, QString::fromStdString(feed.name), time(number), number);
    ++number;
    return frame;
}

Sorvik::Samples DrawnSource::sound()
{
    const auto traffic = scene.traffic(time(number - 1));
    return street.next(traffic, scene.street().lens({}).eye(), int(Sorvik::sampleRate / rate));
}

/** The vehicles that are near enough to be told apart, each with its plate. */
std::vector<Sorvik::TargetInfo> DrawnSource::targets() const
{
    constexpr float farthest = 60;
    const world::Lens lens = scene.street().lens(view);
    std::vector<Sorvik::TargetInfo> seen;
    for (const world::Vehicle& vehicle : scene.traffic(time(number - 1))) {
        const float depth = lens.depth(vehicle.foot);
        if (depth <= 0 || depth > farthest) continue;
        const QRectF place = world::outlineOf(lens, vehicle);
        Sorvik::TargetInfo target{.left = float(place.x() / size.width()),
                                  .top = float(place.y() / size.height()),
                                  .width = float(place.width() / size.width()),
                                  .height = float(place.height() / size.height()),
                                  .type = std::uint32_t(vehicle.kind)};
        const QByteArray plate = vehicle.plate.toLocal8Bit().left(sizeof target.text);
        target.textLength = std::uint8_t(plate.size());
        std::ranges::copy(plate, target.text);
        seen.push_back(target);
    }
    return seen;
}

std::int64_t DrawnSource::bytesRead() const
{
    // About what a camera of this size sends.
    return number * size.width() * size.height() / 100;
}

ReadSource::ReadSource(std::unique_ptr<Sorvik::VideoReader> reader, const std::string& address,
                       const std::atomic<bool>& cancelled)
    : reader(std::move(reader)),
      address(address),
      cancelled(cancelled),
      isFilm(QFileInfo(QString::fromStdString(address)).isFile() || this->reader->duration() > 0)
{
}

Sorvik::Frame ReadSource::next(const world::VideoFeed&)
{
    if (still) {
        rounds += 1 / frameRate();
        return still;
    }
    auto frame = reader->read();
    heard.clear();
    if (!frame && isFilm && reader->atEnd() && count > 0) {
        const double end = seconds + 1 / frameRate();
        heard = reader->takeSound(end);
        rounds += end;
        seconds = 0;
        if (count == 1) return still = first;
        if (!startAgain()) return nullptr;
        frame = reader->read();
        count = 0;
    }
    if (!frame) return nullptr;
    catchUp(frame);
    if (++count == 1) first = frame;
    if (!late) seconds = reader->secondsOf(frame);
    const auto more = reader->takeSound(isFilm ? seconds : std::numeric_limits<double>::infinity());
    heard.insert(heard.end(), more.begin(), more.end());
    return frame;
}

/** While a stream is opened, and while the network stands still, pictures pile up. Played at their pace, they would
 *  keep all that follow late for good. */
void ReadSource::catchUp(const Sorvik::Frame& frame)
{
    using namespace std::chrono_literals;
    using Seconds = std::chrono::duration<double>;
    /** Evens out what the network does to the pictures. */
    constexpr Seconds lead = 120ms;
    constexpr Seconds tolerated = 250ms;
    const auto now = Clock::now();
    if (!late) {
        if (reader->delay() <= tolerated) inTime = now;
        if (now - inTime < patience) return;
        // When it didn't last, the pictures come in portions, and need more of a lead.
        patience = now - caughtUp < 30s ? std::min(2 * patience, 8s) : 1s;
        lateSince = now;
    }
    // A computer that is too slow for the stream shows a picture now and then all the same.
    late = reader->delay() > lead && now - lateSince < 1s;
    if (late) return;
    inTime = caughtUp = now;
    const Seconds wait = now - lateSince + std::max(lead - reader->delay(), Seconds(0));
    rounds += seconds + wait.count() - reader->secondsOf(frame);
}

/** Some servers send a film only from its beginning. */
bool ReadSource::startAgain()
{
    if (reader->rewind()) return true;
    reader = Sorvik::VideoReader::open(address, cancelled);
    return reader != nullptr;
}

} // namespace Salvik
