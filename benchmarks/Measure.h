#pragma once

#include "host/lib/Salvik/VideoSource.h"
#include "host/lib/Sorvik/media/VideoWriter.h"

#include <QEventLoop>
#include <QTimer>

#include <ctime>

/** What the benchmarks of live view and playback share. */
namespace bench
{

inline constexpr QSize fullHd(1920, 1080);

/** What a clock of the processor's time shows, of the process or a thread. */
inline double milliseconds(clockid_t clock)
{
    timespec used{};
    clock_gettime(clock, &used);
    return used.tv_sec * 1e3 + used.tv_nsec / 1e6;
}

inline void wait(int ms)
{
    QEventLoop loop;
    QTimer::singleShot(ms, Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}

inline std::unique_ptr<Salvik::VideoSource> openSource(const world::VideoFeed& feed)
{
    static const std::atomic<bool> never = false;
    return Salvik::VideoSource::open(feed, fullHd, never);
}

/** The drawn street as a film of 25 pictures a second. */
inline std::string makeFilm(const QString& folder, int frames)
{
    world::VideoFeed feed;
    feed.cameraId = feed.name = "bench";
    const auto path = folder.toStdString() + "/film.mp4";
    const auto writer = Sorvik::VideoWriter::create(path, fullHd, 0);
    const auto source = openSource(feed);
    for (int i = 0; i < frames; ++i) writer->addWhole(source->next(feed), i * 40);
    writer->finish();
    return path;
}

} // namespace bench
