/*
 * Plays and downloads random sets of recordings and checks that no picture is lost or misplaced.
 * recordSet() fills the archive and keeps the same times in films, from which wanted() works out
 * what has to be seen. list() finds the recordings again as a playlist, play() and download() turn
 * it into pairs of time and number, and check() compares these with wanted(). A last test adds up
 * the sound across films.
 */
#include "PlaybackTest.h"

#include "host/lib/Davrel/downloading/Copier.h"
#include "host/lib/Davrel/playing/Reel.h"
#include "host/lib/Davrel/searching/Search.h"

#include <random>

using namespace testing;

namespace
{

/** Recordings as real cameras leave them. Each picture bears its time, in milliseconds since the fixture's begin. */
class Moments : public Playback
{
protected:
    using Times = std::vector<std::int64_t>;
    // The time is what the player or the file claims, the number what can be read in the picture
    // itself. Both count milliseconds since begin, so they have to agree.
    struct Seen
    {
        std::int64_t time;
        int number;
    };

    Moments() { takeDrawnPastAway(); }

    // From 0 to limit - 1; limit must be above 0.
    int below(int limit) { return int(random() % unsigned(limit)); }

    /** Some recordings with odd lengths, gaps and overlaps, with many or few pictures a second. */
    void recordSet()
    {
        // The archive and films are emptied together, since wanted() relies on both holding the
        // same recordings.
        world::Archive::instance().reset();
        films.clear();
        std::int64_t time = below(3000);
        // Three to six recordings. The counter hides the member of the same name, which record()
        // fills.
        for (int films = 3 + below(4); films > 0; --films) {
            constexpr int distances[] = {17, 40, 67, 500, 1000, 2700};
            const int distance = distances[below(std::size(distances))];
            const auto end = time + 100 + below(8000);
            Times pictures;
            // A distance of 40 becomes 40 to 50 at random. With 2700, the first step may already
            // pass the end, hence the demand for at least two pictures.
            for (; time < end || pictures.size() < 2; time += distance + below(distance / 4 + 1))
                pictures.push_back(time);
            record(pictures);
            constexpr int gaps[] = {0, 25, 700, 4000, -15, -900, -5000};
            // The last picture lasts 40 ms. After one at 6000, a gap of -900 lets the next
            // recording begin at 5140, an overlap. Nothing may begin before 0.
            time = std::max<std::int64_t>(0, pictures.back() + 40 + gaps[below(std::size(gaps))]);
        }
        // After a large overlap, a later recording can begin before an earlier one, but wanted()
        // needs them in the order of their beginnings.
        std::ranges::sort(films, {}, [](const Times& film) { return std::pair(film.front(), film.back()); });
    }
    void record(const Times& pictures)
    {
        const auto path = folder.filePath("recorded.mp4").toStdString();
        const QSize size(160, 90);
        const auto writer = Sorvik::VideoWriter::create(path, size, 0);
        // Within the file, times count from its first picture, while the number drawn is the time
        // since begin.
        for (const auto time : pictures)
            writer->addWhole(numbered::picture(int(time), size), time - pictures.front());
        EXPECT_TRUE(writer->finish());
        world::Archive::instance().keep(camera->GetElementID(), path,
                                        {origin + pictures.front(), origin + pictures.back() + 40});
        QFile::remove(QString::fromStdString(path));
        films.push_back(pictures);
    }
    /** Where two overlap, the one that began first is shown up to its end. */
    Times wanted() const
    {
        Times all;
        std::int64_t shownUntil = 0;
        for (const Times& film : films) {
            std::ranges::copy_if(film, std::back_inserter(all),
                                 [&](std::int64_t time) { return time >= shownUntil; });
            // If the first film is shown until 4040, one that begins at 3100 gives only its
            // pictures from 4040 on. The maximum keeps a film that lies wholly within another from
            // moving this back.
            shownUntil = std::max(shownUntil, film.back() + 40);
        }
        return all;
    }

    std::shared_ptr<const Davrel::Playlist> list() const
    {
        std::vector<Davrel::CPlaybackFile*> files;
        const auto found = Davrel::findFiles(camera->GetElementID(), {begin, begin + 3000}, 255);
        for (const auto& file : found) files.push_back(file.get());
        return std::make_shared<Davrel::Playlist>(camera->GetElementID(), files);
    }
    std::vector<Seen> play(Davrel::Reel& reel, std::int64_t from) const
    {
        std::vector<Seen> seen;
        reel.seek(from);
        while (const auto picture = reel.next())
            seen.push_back({picture->time - origin, numbered::read(Sorvik::toImage(picture->frame))});
        // next() gives nothing at the end as well as after a failure; the error tells which it
        // was.
        EXPECT_EQ(reel.error(), Keel::Error::ErrorCode{});
        return seen;
    }
    std::vector<Seen> download(Davrel::Copier::Kind kind) const
    {
        const auto all = list();
        Davrel::CopyJob job{all, kind, {{{all->begin(), all->end()}, "saved"}}};
        Davrel::DownloadRun run([](const auto&) {}, std::make_shared<std::atomic<unsigned>>(0));
        EXPECT_EQ(Davrel::Copier(run, job).copy(), Davrel::errors::none);
        std::vector<Seen> seen;
        const std::atomic<bool> never = false;
        for (const auto& file : job.finished) {
            const auto film = Sorvik::VideoReader::open(file.name, never);
            while (const auto frame = film ? film->read() : nullptr) {
                // A file that begins 1200 ms after origin has its picture at 0.067 seconds at
                // 1267.
                const auto time = file.span.begin - origin + std::llround(film->secondsOf(frame) * 1000);
                seen.push_back({time, numbered::read(Sorvik::toImage(frame))});
            }
            QFile::remove(QString::fromStdString(file.name));
        }
        return seen;
    }
    void check(const std::vector<Seen>& seen, const char* way, int tolerance = 1) const
    {
        SCOPED_TRACE(way);
        Times shown;
        for (const auto& [time, number] : seen) {
            EXPECT_NEAR(double(time), number, tolerance);
            shown.push_back(number);
        }
        // Reverse playback delivers falling numbers, but set_difference needs both sides sorted.
        // wanted() is already in order.
        std::ranges::sort(shown);
        Times missing;
        std::ranges::set_difference(wanted(), shown, std::back_inserter(missing));
        EXPECT_THAT(missing, IsEmpty());
    }

    const std::int64_t origin = begin * 1000;
    // The fixed seed makes the same sets in each run, so a failing set can be looked at again by
    // its number.
    std::mt19937 random{25};
    std::vector<Times> films;
};

} // namespace

TEST_F(Moments, EveryPictureOfEverySetIsFoundAtItsTime)
{
    const std::atomic<bool> never = false;
    for (int set = 0; set < 12; ++set) {
        SCOPED_TRACE(set);
        recordSet();
        Davrel::ForwardReel forwards(list(), never);
        const auto shown = play(forwards, list()->begin());
        check(shown, "replay");
        // Looks for a picture that is not later than the one before it, such as 80 after 80.
        // Finding none means that the times rise strictly.
        const auto repeated = std::ranges::adjacent_find(shown, std::greater_equal(), &Seen::time);
        EXPECT_EQ(repeated, shown.end());
        Davrel::ReverseReel backwards(list(), never);
        check(play(backwards, list()->end()), "reverse");
        check(download(Davrel::Copier::Video), "download");
        // Half a place of the file, and what a picture gives way to the one before it.
        check(download(Davrel::Copier::Avi), "AVI download", 10);
        if (HasFailure()) break;
    }
}

TEST_F(Playback, NoSoundIsLostBetweenTwoFilms)
{
    Davrel::CPlaybackFile file(1, "", 1, begin, begin + 8, 0);
    const std::atomic<bool> never = false;
    const std::vector<Davrel::CPlaybackFile*> files{&file};
    Davrel::ForwardReel reel(std::make_shared<Davrel::Playlist>("cam-101", files), never);
    reel.listen(true);
    reel.seek(begin * 1000);
    std::size_t heard = 0;
    std::int64_t last = 0;
    while (const auto picture = reel.next()) {
        heard += picture->sound.size();
        last = picture->time - begin * 1000;
    }
    // Eight seconds hold 200 pictures 40 ms apart, and the last of them begins at 199 * 40.
    EXPECT_EQ(last, 7960);
    constexpr int samplesAMs = Sorvik::sampleRate / 1000;
    // The sound, counted in milliseconds, has to last about as long as the pictures. More than 15
    // ms lost between the films would show.
    EXPECT_NEAR(double(heard) / samplesAMs, double(last), 15);
}
