#include "Copier.h"

#include "../../Sorvik/media/Remuxer.h"
#include "../Element.h"

#include <Halvine/SystemStatusMonitor.h>
#include <Keel/StringUtil.h>
#include <Ostrel/LocalDataManager.h>

#include <QDir>
#include <QFile>
#include <QFileInfo>

#include <algorithm>
#include <cmath>

extern "C" {
#include <libavcodec/packet.h>
#include <libavformat/avformat.h>
}

namespace Davrel
{
namespace
{

using Clock = std::chrono::steady_clock;

/** In the order of Copier::Kind. */
constexpr const char* suffixes[] = {"mp4", "avi", "m4a"};

/** The path without its suffix. */
std::string stemOf(const std::string& name)
{
    const auto wanted = QString::fromStdString(name);
    if (QFileInfo(wanted).isAbsolute()) return QDir::cleanPath(wanted).toStdString();
    ostrel::CLocalDataManagerDelegate localData;
    const QDir folder(QString::fromStdString(localData.GetVideoSystemConfig()->GetDownloadPath()));
    return folder.filePath(QString::fromStdString(Keel::StringUtil::StringReplaceInvalidChar(name)))
        .toStdString();
}

std::unique_ptr<Keel::UnfinishedFile> reserve(const std::string& name, const std::string& suffix)
{
    auto stem = stemOf(name);
    if (stem.ends_with("." + suffix)) stem.resize(stem.size() - suffix.size() - 1);
    QDir().mkpath(QFileInfo(QString::fromStdString(stem)).path());
    return reserveFile(stem, suffix);
}

/** Whether the file can be played up to its last picture. */
bool isWhole(const std::string& path, std::int64_t lastMs)
{
    const auto file = FilmSource::open(path);
    return file && file->read() && file->duration() * 1000 + PictureTimes::shortestLoss >= double(lastMs);
}

} // namespace

Copier::Copier(DownloadRun& run, std::shared_ptr<const Playlist> list, Kind kind)
    : run(run), list(std::move(list)), kind(kind)
{
}

Keel::Error::ErrorCode Copier::copy(const std::vector<Order>& orders)
{
    for (const Order& order : orders) whole += order.span.end - order.span.begin;
    for (const Order& order : orders) {
        copy(order);
        done += order.span.end - order.span.begin;
    }
    return error;
}

void Copier::copy(const Order& order)
{
    current = order.span;
    std::int64_t position = order.span.begin;
    while (goesOn() && position < order.span.end) {
        if (!list->at(position)) {
            closeFile();
            const auto next = list->after(position);
            position = next ? list->begin(*next) : order.span.end;
            continue;
        }
        position = copyFilm(order, position);
    }
    closeFile();
}

std::int64_t Copier::copyFilm(const Order& order, std::int64_t begin)
{
    check();
    world::Film film;
    const auto source = goesOn() ? openFilm(begin, film) : nullptr;
    if (!source) {
        const auto next = goesOn() ? list->overGap(begin) : std::nullopt;
        if (!next) fail(errors::nothingRecorded);
        return next.value_or(begin);
    }
    const std::int64_t end = std::min({film.span.end, list->end(*list->at(begin)), order.span.end});
    if (file && kind != SoundAlone && !file->takes(source->pictures())) closeFile();
    if (begin - film.start > nearMs) source->seek(double(begin - film.start) / 1000);
    copyPictures(order, *source, film, {begin, end});
    return end;
}

std::unique_ptr<FilmSource> Copier::openFilm(std::int64_t ms, world::Film& film)
{
    auto& archive = world::Archive::instance();
    for (const bool again : {false, true}) {
        const auto found = archive.film(list->camera(), ms, run.cancelled);
        if (!found) return nullptr;
        film = *found;
        if (film.path.empty()) break;
        if (auto source = FilmSource::open(film.path)) return source;
        // A drawn film that was damaged, or that made room for others just now, is drawn once more.
        if (!archive.discard(film)) break;
    }
    fail(film.path.empty() ? errors::cannotWrite : errors::cannotPlay);
    return nullptr;
}

void Copier::copyPictures(const Order& order, FilmSource& source, const world::Film& film,
                          const world::Span& span)
{
    PictureTimes times;
    // A video begins with a key picture, be it a little early; what follows begins with the first that is new.
    bool waiting = file || kind == SoundAlone;
    while (AVPacket* const picture = goesOn() ? source.read() : nullptr) {
        const auto time = film.start + std::llround(source.secondsOf(*picture) * 1000);
        times.add(time);
        if (time >= span.end) break;
        const auto sound = source.takeSound(double(time - film.start) / 1000);
        const bool startable = kind == SoundAlone || picture->flags & AV_PKT_FLAG_KEY;
        if (waiting && (time <= span.begin - nearMs || !startable)) continue;
        waiting = false;
        if (!file && !openFile(order, source.pictures(), time)) return;
        run.count(std::uint64_t(picture->size));
        bool written = file->add(sound, time - fileBegin);
        lastPicture = time;
        if (kind != SoundAlone) written = file->add(*picture, source.pictures(), time - fileBegin) && written;
        if (!written) fail(errno == ENOSPC ? errors::diskFull : errors::cannotWrite);
        const auto passed = double(std::max<std::int64_t>(0, time - current.begin));
        run.progress(passed / double(current.end - current.begin), (double(done) + passed) / double(whole));
    }
    if (!goesOn()) return;
    if (!times.reach(span.end)) return fail(errors::cannotPlay);
    if (file) file->add(source.takeSound(double(span.end - film.start) / 1000), span.end - fileBegin);
    fileEnd = span.end;
}

bool Copier::openFile(const Order& order, const AVStream& pictures, std::int64_t begin)
{
    place = reserve(order.name, suffixes[kind]);
    fileBegin = begin;
    if (place)
        file = Sorvik::FilmCopy::create(writtenPath(), kind == SoundAlone ? nullptr : &pictures, begin, true);
    if (!file) {
        fail(errors::cannotWrite);
        return false;
    }
    run.setFile({place->path(), {}, begin / 1000, order.span.end / 1000});
    return true;
}

std::string Copier::writtenPath() const { return place->temporaryPath() + (kind == Avi ? ".mp4" : ""); }

void Copier::closeFile()
{
    const auto written = std::exchange(file, nullptr);
    const auto target = std::exchange(place, nullptr);
    if (!written) return;
    const bool closed = written->finish();
    const auto path = target->temporaryPath();
    if (kind == Avi) {
        std::atomic<int> ignored = 0;
        if (goesOn() && !Sorvik::copyToAvi(path + ".mp4", path, ignored, run.cancelled))
            fail(errors::cannotWrite);
        QFile::remove(QString::fromStdString(path + ".mp4"));
    }
    if (!goesOn()) return;
    if (!closed || (kind != SoundAlone && !isWhole(path, lastPicture - fileBegin)) || !target->finish())
        return fail(errors::cannotWrite);
    const Sorvik::VideoFileInfo info{target->path(), {}, fileBegin / 1000, (fileEnd + 999) / 1000};
    finished.push_back({{fileBegin, fileEnd}, target->path()});
    run.setFile(info);
    run.filePercent = 100;
    run.report(DownloadFileFinished);
}

void Copier::check()
{
    const auto now = Clock::now();
    if (now - checked < std::chrono::seconds(1)) return;
    checked = now;
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return fail(errors::diskFull);
    const auto problem = cameraProblem(list->camera());
    if (problem != errors::none) fail(problem);
    if (isLocked(list->camera())) fail(errors::keyNeeded);
}

void Copier::fail(const Keel::Error::ErrorCode& reason)
{
    if (error == errors::none) error = reason;
}

} // namespace Davrel
