/*
 * Moves a position through each order of a job and writes what the stored films hold into files.
 * Where the playlist has a gap the open file is closed and the gap jumped; elsewhere copyFilm
 * copies from one film and returns where to go on. A file can stay open across films, so its
 * begin, end and last picture are members until closeFile tests it, names it and enters it in the
 * job. Steps don't return their errors: fail() keeps the first, and goesOn() then ends the loops.
 */
#include "Copier.h"

#include "../../Salvik/Unfinished.h"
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
#include <tuple>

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
    // reserveFile adds the suffix again, so "clip.mp4" is cut to "clip" lest it become
    // "clip.mp4.mp4".
    if (stem.ends_with("." + suffix)) stem.resize(stem.size() - suffix.size() - 1);
    QDir().mkpath(QFileInfo(QString::fromStdString(stem)).path());
    return reserveFile(stem, suffix);
}

/** Whether the file can be played up to its last picture. */
bool isWhole(const std::string& path, std::int64_t lastMs)
{
    const auto file = Sorvik::FilmSource::open(path);
    return file && file->read() && file->duration() * 1000 + PictureTimes::shortestLoss >= double(lastMs);
}

} // namespace

bool CopyJob::isSameAs(const CopyJob& other) const
{
    // doneUntil is left out, as it moves while files are finished; with it, a half-done job would
    // not match the fresh order that should resume it.
    const auto wanted = [](const Order& order) {
        return std::tie(order.span.begin, order.span.end, order.name);
    };
    return recordings->camera() == other.recordings->camera() && kind == other.kind &&
           std::ranges::equal(orders, other.orders, {}, wanted, wanted);
}

Sorvik::VideoFileInfo infoOf(const Order& file)
{
    // Whole seconds must cover the span, so the end is rounded up: 1500 to 4200 ms becomes 1 to 5.
    return {file.name, {}, file.span.begin / 1000, (file.span.end + 999) / 1000};
}

// The playlist is held by reference through the job, so the job has to outlive the copier.
Copier::Copier(DownloadRun& run, CopyJob& job)
    : run(run), job(job), list(*job.recordings), kind(Kind(job.kind))
{
}

Keel::Error::ErrorCode Copier::copy()
{
    // A resumed job goes on from the bytes counted when its last file was finished; those of a
    // file that was broken off are copied and counted again.
    run.bytes = job.bytes;
    if (!job.finished.empty()) run.setFile(infoOf(job.finished.back()));
    // The sum must be complete before the first order is copied, since tellProgress divides by it.
    for (const Order& order : job.orders) whole += order.span.end - order.span.begin;
    for (Order& order : job.orders) {
        copy(order);
        done += order.span.end - order.span.begin;
    }
    // Files from an earlier run of the same job count too, so a resumed job that finds nothing
    // more still succeeds.
    if (goesOn() && job.finished.empty()) fail(errors::nothingRecorded);
    return error;
}

void Copier::copy(Order& order)
{
    current = &order;
    // A fresh order has 0 here and starts at its begin; a resumed one starts behind its last
    // finished file.
    std::int64_t position = std::max(order.span.begin, order.doneUntil);
    tellProgress(position);
    while (goesOn() && position < order.span.end) {
        if (!list.at(position)) {
            closeFile();
            const auto next = list.after(position);
            // The next file may begin behind the span, which ends the loop just as the span's own
            // end does.
            position = next ? list.begin(*next) : order.span.end;
            continue;
        }
        position = copyFilm(order, position);
    }
    closeFile();
}

void Copier::tellProgress(std::int64_t position)
{
    const world::Span& span = current->span;
    // The first key picture can lie before the span, hence the floor of 0. With 20000 ms done of
    // 40000, a picture 5000 ms into a second order of 20000 ms gives 25% of the file and 62.5% of
    // the whole.
    const auto passed = double(std::max<std::int64_t>(0, position - span.begin));
    run.progress(passed / double(span.end - span.begin), (double(done) + passed) / double(whole));
}

std::int64_t Copier::copyFilm(const Order& order, std::int64_t begin)
{
    check();
    auto stored = goesOn() ? openFilm(begin) : StoredFilm();
    if (!stored.source) {
        // Recordings may begin or end within a second of the file's times. Such a small hole is
        // skipped by returning its far side; a larger one ends the copy.
        const auto next = goesOn() ? list.overGap(begin) : std::nullopt;
        if (!next) fail(errors::nothingRecorded);
        return next.value_or(begin);
    }
    // Stops at whichever comes first: the end of the film, a gap between the files, or the end of
    // the order.
    const std::int64_t end = std::min({stored.film.span.end, list.endOfRun(begin), order.span.end});
    // Amid a film, only a new file can begin with the key picture that lies before.
    const bool amid = begin - stored.film.start > nearMs;
    if (file && kind != SoundAlone && (amid || !file->takes(stored.source->pictures()))) closeFile();
    if (amid) stored.seek(begin);
    copyPictures(order, stored, {begin, end});
    return end;
}

StoredFilm Copier::openFilm(std::int64_t ms)
{
    auto& archive = world::Archive::instance();
    StoredFilm stored;
    for (int attempt = 0; attempt < 2; ++attempt) {
        const auto found = archive.film(list.camera(), ms, run.cancelled);
        // No film is not yet an error here, because copyFilm may still find the hole small enough
        // to skip.
        if (!found) return {};
        stored = StoredFilm::open(*found);
        if (stored.source) return stored;
        // A drawn film that was damaged, or that made room for others just now, is drawn once more.
        if (found->path.empty() || !archive.discard(*found)) break;
    }
    fail(stored.film.path.empty() ? errors::cannotWrite : errors::cannotPlay);
    return {};
}

void Copier::copyPictures(const Order& order, StoredFilm& film, const world::Span& span)
{
    PictureTimes times;
    // A video begins with a key picture, be it a little early; what follows begins with the first that is new.
    bool waiting = file || kind == SoundAlone;
    while (AVPacket* const picture = goesOn() ? film.source->read() : nullptr) {
        const auto time = film.timeOf(*picture);
        times.add(time);
        // Sound may come later in the stream than the pictures of its time, so reading goes on
        // past the end, without writing, until the sound up to there has been read.
        if (time >= span.end) {
            if (film.hasReadSound(span.end, time)) break;
            continue;
        }
        // Sound taken along with a picture that is skipped below is not written.
        const auto sound = film.takeSound(time);
        const bool startable =
            kind == SoundAlone ? !Sorvik::isSilent(sound.samples) : picture->flags & AV_PKT_FLAG_KEY;
        // With a span from 10000, pictures up to 9980 are skipped, as the file before already
        // shows them, and copying starts at the first startable one after that.
        if (waiting && (time <= span.begin - nearMs || !startable)) continue;
        waiting = false;
        const auto fileStart = kind == SoundAlone ? std::max(span.begin, sound.begin()) : time;
        if (!file && !openFile(order, film.source->pictures(), fileStart)) return;
        run.count(std::uint64_t(picture->size));
        bool written = file->add(sound.samples, sound.end - fileBegin);
        lastPicture = time;
        // The picture is added even if the sound failed; either failure ends the copy.
        if (kind != SoundAlone)
            written = file->add(*picture, film.source->pictures(), time - fileBegin) && written;
        if (!written) fail(Keel::Error::GetLastError());
        check();
        tellProgress(time);
    }
    // A cancelled run stops reading early as well, and must not be reported as a film that can't
    // be played.
    if (goesOn() && !times.reach(span.end)) fail(errors::cannotPlay);
    if (goesOn()) copyRest(order, film, span);
}

void Copier::copyRest(const Order& order, StoredFilm& film, const world::Span& span)
{
    const auto sound = film.takeSound(span.end);
    // A sound file is opened this late only if the loop met nothing but silence and the rest is
    // audible. Opening can fail, so the file is tested again below.
    if (!file && kind == SoundAlone && !Sorvik::isSilent(sound.samples))
        openFile(order, film.source->pictures(), std::max(span.begin, sound.begin()));
    if (file && !file->add(sound.samples, sound.end - fileBegin)) fail(Keel::Error::GetLastError());
    fileEnd = span.end;
}

bool Copier::openFile(const Order& order, const AVStream& pictures, std::int64_t begin)
{
    place = reserve(order.name, suffixes[kind]);
    fileBegin = begin;
    if (place && kind == Avi) Salvik::unfinished::addTemporary(writtenPath());
    if (place)
        file = Sorvik::FilmCopy::create(writtenPath(), kind == SoundAlone ? nullptr : &pictures, begin, true);
    // Both callers open only while there is no file, so this also catches a place that could not
    // be reserved.
    if (!file) {
        fail(Keel::Error::GetLastError());
        return false;
    }
    run.setFile({place->path(), {}, begin / 1000, order.span.end / 1000});
    return true;
}

// AVI is made in two steps: the pictures go into an MP4 beside the temporary file, and closeFile
// converts that.
std::string Copier::writtenPath() const { return place->temporaryPath() + (kind == Avi ? ".mp4" : ""); }

void Copier::closeFile()
{
    // Both members are emptied first, so whichever way this returns, the next picture opens a new
    // file.
    const auto written = std::exchange(file, nullptr);
    const auto target = std::exchange(place, nullptr);
    if (!written) return;
    if (!written->finish()) fail(Keel::Error::GetLastError());
    const auto path = target->temporaryPath();
    if (kind == Avi) {
        std::atomic<int> ignored = 0;
        if (goesOn() && !Sorvik::copyToAvi(path + ".mp4", path, ignored, run.cancelled))
            fail(Keel::Error::GetLastError());
        // The MP4 goes whether the conversion worked, failed or was cancelled.
        QFile::remove(QString::fromStdString(path + ".mp4"));
    }
    // After a failure or a cancel the job is left as it was, so a resumed run copies this stretch
    // anew.
    if (!goesOn()) return;
    if (kind != SoundAlone && !isWhole(path, lastPicture - fileBegin)) return fail(errors::cannotWrite);
    if (!target->finish()) return fail(Keel::Error::GetLastError());
    // Entered only once the file has its final name: from here on doneUntil keeps a resumed job
    // from copying it again.
    job.finished.push_back({{fileBegin, fileEnd}, target->path()});
    job.bytes = run.bytes;
    current->doneUntil = fileEnd;
    run.setFile(infoOf(job.finished.back()));
    // progress() stops at 99, so the full value is set here.
    run.filePercent = 100;
    run.report(DownloadFileFinished);
}

void Copier::check()
{
    // Called for every picture that is copied, but it looks at the disk and the camera at most
    // once a second.
    const auto now = Clock::now();
    if (now - checked < std::chrono::seconds(1)) return;
    checked = now;
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return fail(errors::diskFull);
    const auto problem = cameraProblem(list.camera());
    if (problem != errors::none) fail(problem);
    if (isLocked(list.camera())) fail(errors::keyNeeded);
}

void Copier::fail(const Keel::Error::ErrorCode& reason)
{
    // The first reason stays, so that errors that follow from it, such as those on closing, don't
    // hide it.
    if (error == errors::none) error = reason;
}

} // namespace Davrel
