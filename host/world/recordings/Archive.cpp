/*
 * Serves a camera's past from two kinds of files in its own folder: films drawn on demand and
 * recordings kept from panes. The names of the files carry their times, so the folder itself is
 * the index, and find, film and nextFilmed read it anew through kept. Where both kinds cover a
 * moment, the kept recording wins. Gaps, running writers, ordered failures and the films being
 * drawn live in memory under one mutex, which is released while a film is drawn. After writing,
 * trim holds each kind to its limit.
 */
#include "Archive.h"

#include "DrawnPast.h"
#include "host/lib/Sorvik/media/VideoWriter.h"
#include "host/world/ClientFolder.h"
#include "host/world/scene/VideoFeed.h"

#include <Keel/Log.h>
#include <Keel/Util.h>

#include <QCoreApplication>
#include <QDateTime>
#include <QDir>
#include <QDirIterator>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>

#include <algorithm>
#include <chrono>
#include <filesystem>

namespace world
{
namespace
{

constexpr std::int64_t pastSeconds = 7 * 24 * 3600;
/** Short enough that nobody waits long for a film which has yet to be drawn. */
constexpr std::int64_t drawnMs = 4000;
// An estimate for the sizes that find tells, since these files don't exist: half an hour counts as
// 1800 * 140,000 = 252,000,000 bytes.
constexpr std::int64_t drawnBytesASecond = 140'000;
constexpr std::int64_t mostDrawnBytes = 256 << 20;
constexpr std::int64_t mostKeptBytes = 1 << 30;
/** More than the pictures of alarms ask for, which are evidence. */
constexpr std::uint64_t leastFreeBytes = 3ULL << 30;

// These patterns must fit the names that film and keep make up. This one also matches the
// unfinished .part files, so leftovers are trimmed with the rest.
const QString drawnFiles = QStringLiteral("past_*");
const QString keptFiles = QStringLiteral("kept_*");
const QString tagFile = QStringLiteral("/tags.json");

// Cuts the hole out of each span, leaving up to two parts: 0..100 without 40..60 gives 0..40 and
// 60..100. For a hole at 200..300 the second part would be 300..100 and is dropped, so the span
// stays whole.
std::vector<Span> without(const std::vector<Span>& spans, const Span& hole)
{
    std::vector<Span> rest;
    for (const Span& span : spans) {
        const Span before{span.begin, std::min(span.end, hole.begin)};
        const Span after{std::max(span.begin, hole.end), span.end};
        for (const Span& part : {before, after})
            if (part.begin < part.end) rest.push_back(part);
    }
    return rest;
}

/** Nobody has recorded what comes from elsewhere. */
bool hasDrawnPast(const std::string& camera)
{
    // An empty address marks a camera whose pictures are drawn here. A camera without a feed has
    // no past either.
    const auto feed = feedOf(camera);
    return feed && feed->address.empty();
}

/** Whole seconds that hold all of it. */
Span inSeconds(const Span& ms) { return {ms.begin / 1000, (ms.end + 999) / 1000}; }

} // namespace

Archive& Archive::instance()
{
    // Never destroyed: players may still ask for films while the process ends.
    static Archive* const archive = new Archive;
    return *archive;
}

Archive::Archive() : folder(clientFolder() + QStringLiteral("/recordings")) {}

QString Archive::folderOf(const std::string& camera) const
{
    // No id leads out of the folder, and no two share one.
    const auto name = QUrl::toPercentEncoding(QString::fromStdString(camera), {}, ".");
    // The dot is encoded on top of the usual characters, so "../a" becomes "%2E%2E%2Fa".
    return folder + QLatin1Char('/') + QString::fromLatin1(name);
}

std::vector<Recording> Archive::find(const std::string& camera, const Span& seconds) const
{
    std::vector<Recording> found;
    auto scheduled = past(camera, seconds);
    std::int64_t listed = 0;
    for (const Film& film : kept(camera)) {
        // Rounded outwards: 1500..2500 ms become the seconds 1..3.
        Span span = inSeconds(film.span);
        scheduled = without(scheduled, span);
        // Two panes may have recorded at the same time.
        span.begin = std::max(span.begin, std::exchange(listed, std::max(listed, span.end)));
        // Nothing is left of a recording that lies within earlier ones. After 10..20, one of
        // 15..25 is listed as 20..25 and one of 12..18 not at all. This relies on kept being
        // sorted by begin.
        if (span.begin >= span.end) continue;
        // Both comparisons include equality, so a recording that ends just where the search begins
        // is listed too.
        if (span.begin <= seconds.end && seconds.begin <= span.end)
            found.push_back({span, true, std::uint64_t(QFile(QString::fromStdString(film.path)).size())});
    }
    for (const Span& span : scheduled)
        found.push_back({span, false, std::uint64_t((span.end - span.begin) * drawnBytesASecond)});
    std::ranges::sort(found, {}, [](const Recording& recording) { return recording.span.begin; });
    return found;
}

std::vector<Span> Archive::past(const std::string& camera, const Span& seconds) const
{
    if (!hasDrawnPast(camera)) return {};
    const std::int64_t now = QDateTime::currentSecsSinceEpoch();
    // Pieces start at multiples of 1800 s, wherever the search begins, so repeated searches list
    // the same ones: from 4000 the first begins at 3600. The oldest may therefore reach back a
    // little over a week.
    const std::int64_t first = (std::max(seconds.begin, now - pastSeconds)) / fileSeconds * fileSeconds;
    std::vector<Span> spans;
    // The last piece ends now and grows with each search. Stopping at now - 1 keeps it from being
    // empty.
    for (std::int64_t begin = first; begin <= std::min(seconds.end, now - 1); begin += fileSeconds)
        spans.push_back({begin, std::min(begin + fileSeconds, now)});
    std::lock_guard lock(mutex);
    for (auto [gap, last] = gaps.equal_range(camera); gap != last; ++gap) spans = without(spans, gap->second);
    return spans;
}

std::vector<Film> Archive::growing(const std::string& camera) const
{
    // It has all of it anyway.
    if (hasDrawnPast(camera)) return {};
    std::vector<Film> films;
    std::lock_guard lock(mutex);
    for (auto [entry, last] = writers.equal_range(camera); entry != last; ++entry) {
        const auto writer = entry->second.lock();
        // The recording has ended. Its entry stays until the next showUnfinished clears it away.
        if (!writer) continue;
        // Searches tell whole seconds. What came behind them would be downloaded into a file of its own.
        const Span span{writer->begin(), writer->readableUntil() / 1000 * 1000};
        // Where two panes record, the first will do. The little that the other has behind it would be listed as a
        // recording of its own, and in each search as another one.
        const bool isShown = !films.empty() && span.begin < films.back().span.end;
        // A recording without a full second to show is left out: from 10500 to 10900 the end is
        // cut to 10000, before its begin.
        if (span.begin < span.end && !isShown) films.push_back({span, span.begin, writer->path()});
    }
    return films;
}

std::vector<Film> Archive::kept(const std::string& camera) const
{
    // Asked first, lest one be missed that ends meanwhile.
    const auto goingOn = growing(camera);
    std::vector<Film> films;
    const QDir place(folderOf(camera));
    for (const QString& name : place.entryList({keptFiles}, QDir::Files)) {
        const auto parts = name.section(QLatin1Char('.'), 0, 0).split(QLatin1Char('_'));
        // A name such as kept_1000_5000.mp4 gives three parts, the last two being begin and end in
        // milliseconds. Names with another number of parts are passed over.
        if (parts.size() == 3)
            films.push_back({{parts[1].toLongLong(), parts[2].toLongLong()},
                             parts[1].toLongLong(),
                             place.filePath(name).toStdString()});
    }
    films.insert(films.end(), goingOn.begin(), goingOn.end());
    // Stable, so that a finished file stays ahead of a running recording with the same begin, and
    // film picks the finished one.
    std::ranges::stable_sort(films, {}, [](const Film& film) { return film.span.begin; });
    return films;
}

std::optional<Film> Archive::film(const std::string& camera, std::int64_t ms,
                                  const std::atomic<bool>& cancelled)
{
    // Drawn films lie on a fixed grid of 4 s, so that near moments share a file: 9500 falls into
    // the one from 8000.
    const std::int64_t start = ms / drawnMs * drawnMs;
    // Where two overlap, the one that began first is shown up to its end, in both directions.
    Span shown{0, start + drawnMs};
    for (Film& film : kept(camera)) {
        if (film.span.holds(ms)) {
            // With recordings of 1000..6000 and 5000..9000, the moment 7000 gets the second one,
            // shown from 6000 on.
            film.span.begin = std::max(film.span.begin, shown.begin);
            return film;
        }
        if (film.span.end <= ms) shown.begin = std::max(shown.begin, film.span.end);
        if (film.span.begin > ms) shown.end = std::min(shown.end, film.span.begin);
    }
    shown.begin = std::max(shown.begin, start);
    const std::int64_t second = ms / 1000;
    const auto recorded = past(camera, {second, second + 1});
    // Refuses moments in a gap, older than the past or still to come, and cameras without a drawn
    // past.
    if (std::ranges::none_of(recorded, [&](const Span& span) { return span.holds(second); })) return {};
    // Nobody knows yet where the camera will look.
    const std::int64_t now = QDateTime::currentSecsSinceEpoch() * 1000;
    const std::int64_t end = std::min(start + drawnMs, now);
    shown.end = std::min(shown.end, end);
    // The end is part of the name, so a film cut short by the present isn't taken later for the
    // whole one. The file holds the full stretch, even where shown is narrower because of a kept
    // recording.
    const auto path = folderOf(camera) + QStringLiteral("/past_%1_%2.mp4").arg(start).arg(end);
    Film film{shown, start, path.toStdString(), true};
    // An empty path tells the caller that there is a film for this moment but no file, unlike the
    // empty result for no film.
    if (!draw(camera, {start, end}, film.path, cancelled)) film.path.clear();
    return cancelled ? std::nullopt : std::optional(film);
}

std::int64_t Archive::nextFilmed(const std::string& camera, std::int64_t from, std::int64_t to) const
{
    const Span way{std::min(from, to), std::max(from, to)};
    auto filmed = past(camera, inSeconds(way));
    for (Span& span : filmed) span = {span.begin * 1000, span.end * 1000};
    for (const Film& film : kept(camera)) filmed.push_back(film.span);
    std::int64_t next = to;
    for (const Span& span : filmed) {
        const Span part{std::max(span.begin, way.begin), std::min(span.end, way.end)};
        // Clipped to the way, a film that covers the starting point gives that point itself. For a
        // film of 3000..5000 the way from 0 to 9000 stops at 3000, the way back at 5000.
        if (part.begin < part.end) next = from < to ? std::min(next, part.begin) : std::max(next, part.end);
    }
    return next;
}

bool Archive::draw(const std::string& camera, const Span& ms, const std::string& path,
                   const std::atomic<bool>& cancelled)
{
    const auto file = QString::fromStdString(path);
    {
        std::unique_lock lock(mutex);
        while (beingDrawn.contains(path)) {
            // Setting the flag wakes nobody, so the wait ends every 20 ms to look at it.
            drawn.wait_for(lock, std::chrono::milliseconds(20));
            if (cancelled) return false;
        }
        // Checked under the same lock as the insertion below, so two threads here don't draw one
        // file. Whoever waited for a drawing that failed tries it again.
        if (QFile::exists(file)) return true;
        beingDrawn.insert(path);
    }
    QDir().mkpath(folderOf(camera));
    // Another client may be drawing the same film.
    const QString unfinished = file + QStringLiteral(".%1.part").arg(QCoreApplication::applicationPid());
    // The final name appears when the film is complete. QFile::rename doesn't overwrite, so it
    // fails if another client was faster, and that one's file will do.
    const bool whole = drawPast(camera, ms, unfinished.toStdString(), cancelled) &&
                       (QFile::rename(unfinished, file) || QFile::exists(file));
    QFile::remove(unfinished);
    if (!whole && !cancelled) KEEL_LOG(Error, "Can't write " + path);
    trim(drawnFiles, mostDrawnBytes);
    std::lock_guard lock(mutex);
    // Needed after a failure or a cancelled drawing as well, or those who wait for this path would
    // go on waiting.
    beingDrawn.erase(path);
    drawn.notify_all();
    return whole;
}

// Kept recordings are refused, since they can't be made again. A drawn film is made anew when next
// asked for.
bool Archive::discard(const Film& film)
{
    return film.drawn && QFile::remove(QString::fromStdString(film.path));
}

void Archive::trim(const QString& pattern, std::int64_t mostBytes) const
{
    std::vector<QFileInfo> files;
    std::int64_t bytes = 0;
    QDirIterator all(folder, {pattern}, QDir::Files, QDirIterator::Subdirectories);
    while (all.hasNext()) {
        all.next();
        // What the user has as well takes no room.
        std::error_code error;
        // On failure the count is the largest number there is, hence the look at the error. Such a
        // file is treated as the archive's own.
        if (std::filesystem::hard_link_count(all.filePath().toStdString(), error) > 1 && !error) continue;
        files.push_back(all.fileInfo());
        bytes += files.back().size();
    }
    // Beyond this line there is at least one file, which pop_back below relies on.
    if (bytes <= mostBytes) return;
    std::ranges::sort(files, {}, [](const QFileInfo& file) { return file.lastModified(); });
    // The newest stays, however large it is, unless all must go.
    if (mostBytes > 0) files.pop_back();
    for (const QFileInfo& file : files) {
        // Goes down to nine tenths, so that the next file doesn't set off another round at once.
        if (bytes <= mostBytes * 9 / 10) break;
        // A file that can't be removed still counts, and a newer one goes in its place.
        if (QFile::remove(file.filePath())) bytes -= file.size();
    }
}

bool Archive::hasRoomFor(std::int64_t bytes) const
{
    std::uint64_t total = 0, free = 0;
    // Any result but 0 counts as room, whatever free holds. Otherwise 3 GiB must be left beyond
    // the bytes asked for.
    return Keel::DiskDriveUtil::GetLocalDriveSpace(folder.toStdString(), total, free) != 0 ||
           free >= leastFreeBytes + std::uint64_t(bytes);
}

void Archive::makeRoom() const
{
    // With a limit of 0 all kept files go but those that have a second name elsewhere.
    if (!hasRoomFor(0)) trim(keptFiles, 0);
}

void Archive::showUnfinished(const std::string& camera,
                             const std::weak_ptr<const Sorvik::VideoWriter>& writer)
{
    std::lock_guard lock(mutex);
    // The weak pointers don't keep a writer alive, so entries of ended recordings are cleared
    // here.
    std::erase_if(writers, [](const auto& entry) { return entry.second.expired(); });
    writers.emplace(camera, writer);
}

void Archive::keep(const std::string& camera, const std::string& path, const Span& ms)
{
    if (ms.begin >= ms.end || !QDir().mkpath(folderOf(camera))) return;
    const QString suffix = QFileInfo(QString::fromStdString(path)).suffix();
    const auto target =
        folderOf(camera) + QStringLiteral("/kept_%1_%2.%3").arg(ms.begin).arg(ms.end).arg(suffix);
    // A second name for the same file takes no room. It stays when the first one is deleted or changed.
    std::error_code error;
    std::filesystem::create_hard_link(path, target.toStdString(), error);
    // On another drive it takes a copy, for which the user waits.
    QFile file(QString::fromStdString(path));
    // Making the link also fails when the target exists; then this recording is already kept and
    // nothing is copied.
    if (error && !QFile::exists(target) && file.size() <= mostKeptBytes && hasRoomFor(file.size()))
        file.copy(target);
    trim(keptFiles, mostKeptBytes);
}

// Films already drawn stay on the drive, but film asks past first and no longer gives them out.
// Kept recordings still show within the gap.
void Archive::leaveGap(const std::string& camera, const Span& seconds)
{
    std::lock_guard lock(mutex);
    gaps.emplace(camera, seconds);
}

std::vector<Tag> Archive::tags(const std::string& camera) const
{
    std::vector<Tag> tags;
    const auto document = readClientFile(folderOf(camera) + tagFile, &QJsonDocument::isArray);
    for (const QJsonValue entry : document.array())
        tags.push_back({std::int64_t(entry[QLatin1String("time")].toDouble()),
                        entry[QLatin1String("name")].toString().toStdString()});
    return tags;
}

// Replaces the whole list, so to add one tag the caller passes the old ones too.
bool Archive::setTags(const std::string& camera, const std::vector<Tag>& tags)
{
    QJsonArray list;
    for (const Tag& tag : tags)
        list.append(QJsonObject{{"time", double(tag.time)}, {"name", QString::fromStdString(tag.name)}});
    return writeClientFile(folderOf(camera) + tagFile, QJsonDocument(list).toJson(QJsonDocument::Compact));
}

void Archive::failNextSearch(const Keel::Error::ErrorCode& error, bool atStart)
{
    std::lock_guard lock(mutex);
    failures.emplace_back(error, atStart);
}

// Takes the oldest failure of the asked kind and removes it, so that it strikes once. Those of the
// other kind wait on.
std::optional<Keel::Error::ErrorCode> Archive::takeFailure(bool atStart)
{
    std::lock_guard lock(mutex);
    const auto found = std::ranges::find(failures, atStart, &std::pair<Keel::Error::ErrorCode, bool>::second);
    if (found == failures.end()) return {};
    const auto error = found->first;
    failures.erase(found);
    return error;
}

void Archive::reset()
{
    {
        std::lock_guard lock(mutex);
        // The set of films being drawn is left alone: threads at work still rely on their entries.
        gaps.clear();
        writers.clear();
        failures.clear();
    }
    searchDelay = 0;
    // The filter compares bare file names, so the slash in front of the tags' name is cut off.
    // Drawn films don't match and stay.
    QDirIterator all(folder, {keptFiles, tagFile.mid(1)}, QDir::Files, QDirIterator::Subdirectories);
    while (all.hasNext()) QFile::remove(all.next());
}

} // namespace world
