/*
 * Starts searches for recordings, tags and targets and checks what the simulated archive gives
 * back. A search only reports its outcome later, so a test starts one, waits until a journal has
 * counted the expected event, and then reads the files. Most times are offsets in seconds from a
 * file boundary about a day ago, which keeps the expected numbers small. The last two tests check
 * pictures instead: they draw the street again for a given time and camera position and measure
 * how far it differs from a decoded film or a snapshot.
 */
#include "PlaybackTest.h"
#include "host/world/scene/StreetScene.h"

#include <Keel/Error.h>
#include <Keel/Util.h>
#include <Salvik/PreviewICamera.h>

using namespace testing;
using Keel::Error::ErrorCode;

namespace
{

// Adds up the grey differences of every second pixel in every second row, so a quarter of the
// picture decides. The bounds come from the first image, so the other must be at least as large;
// callers draw theirs with the same size.
std::int64_t differenceOf(const QImage& one, const QImage& other)
{
    std::int64_t sum = 0;
    for (int y = 0; y < one.height(); y += 2)
        for (int x = 0; x < one.width(); x += 2)
            sum += std::abs(qGray(one.pixel(x, y)) - qGray(other.pixel(x, y)));
    return sum;
}

class SearchFiles : public Playback
{
protected:
    SearchFiles() { searcher.RegisterObserver(&told); }
    ~SearchFiles() override { searcher.AsyncUnregisterObserver(&told); }

    // Takes offsets from begin and tells only whether the search was accepted; the outcome comes
    // as an event. With the default type, files of types 0 and 6 both come back.
    bool start(int from, int to, int type = 255)
    {
        return searcher.SearchRecordFiles({camera, begin + from, begin + to, 0, type});
    }
    // The count is the total since the journal was made, not since the last start. A second search
    // that ends the same way therefore needs count 2, and a total that has already passed the
    // count never matches.
    bool finish(int event = Davrel::SearchFinished, int count = 1)
    {
        return waitFor([=, this] { return told.count(event) == count; });
    }
    /** Begin, end and record type, in seconds after the begin. */
    std::vector<std::array<std::int64_t, 3>> found(const Davrel::CBaseSearchFile& by) const
    {
        std::vector<Davrel::CPlaybackFile*> files;
        by.GetFiles(files);
        std::vector<std::array<std::int64_t, 3>> list;
        for (const auto file : files)
            list.push_back(
                {file->GetFileBegTime() - begin, file->GetFileEndTime() - begin, file->GetRecordType()});
        return list;
    }

    /** A day ago, where the device begins a new file. */
    const std::int64_t begin =
        (Playback::begin - 24 * 3600) / world::Archive::fileSeconds * world::Archive::fileSeconds;
    // Declared before the searcher, so it is built first and destroyed last, and the searcher
    // never outlives its observer.
    SearchJournal told;
    Davrel::CSearchFileCamera searcher;
};

} // namespace

TEST_F(SearchFiles, FindsThePastWithItsGapsAndWhatWasRecordedByHand)
{
    const auto path = folder.filePath("manual.mp4").toStdString();
    numbered::film(path, 0, 25);
    auto& archive = world::Archive::instance();
    // The archive takes this span in milliseconds, while the gap below is in seconds. The
    // recording runs from 100.3 to 101.3 and is expected as 100 to 102: the begin is rounded down
    // and the end up.
    archive.keep("cam-101", path, {(begin + 100) * 1000 + 300, (begin + 101) * 1000 + 300});
    archive.leaveGap("cam-101", {begin + 200, begin + 2000});

    ASSERT_TRUE(start(10, 2100));
    ASSERT_TRUE(finish());
    // The search covered 10 to 2100, yet files come back whole, from 0 and up to 3600. The
    // recording by hand and the gap cut the ordinary one into 0 to 100, 102 to 200 and 2000 to
    // 3600.
    EXPECT_THAT(found(searcher), ElementsAre(ElementsAre(0, 100, 0), ElementsAre(100, 102, 6),
                                             ElementsAre(102, 200, 0), ElementsAre(2000, 3600, 0)));
    const auto size = searcher.CalculateTotalSizeByTime(begin, begin + 100);
    EXPECT_EQ(searcher.CalculateTotalSizeByTime(begin, begin + 50), size / 2);

    // A further search adds what is new; a range drops what lies outside.
    ASSERT_TRUE(start(3000, 4000) && finish(Davrel::SearchFinished, 2));
    // The range 3000 to 4000 touches the file 2000 to 3600, which is in the list already, and the
    // one after it. Only the latter is added, so four become five.
    EXPECT_EQ(found(searcher).size(), 5u);
    searcher.setDateTimeRange(begin + 150, begin + 1900);
    // Only 102 to 200 overlaps the range 150 to 1900, and it stays uncut. The first two files end
    // before 150, the others begin at 2000 or later.
    EXPECT_THAT(found(searcher), ElementsAre(ElementsAre(102, 200, 0)));
    searcher.ClearFiles();
    EXPECT_TRUE(found(searcher).empty());
}

TEST_F(SearchFiles, FindsWhatAPaneRecorded)
{
    Salvik::CPreviewICamera preview;
    preview.SetParam(camera);
    const auto before = QDateTime::currentSecsSinceEpoch();
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 0, 0, false));
    ASSERT_TRUE(waitFor([&] { return preview.StartRecord(); }));
    // The file is empty until the first pictures come, which is long on a busy machine.
    ASSERT_TRUE(waitFor([this] {
        const auto recorded = files("*.mp4");
        return !recorded.isEmpty() && QFileInfo(folder.filePath(recorded[0])).size() > 0;
    }));
    // Nothing stops the recording by itself, so ending the preview must also close the file and
    // enter it in the list that is awaited next.
    preview.StopPreview();
    const auto after = QDateTime::currentSecsSinceEpoch();
    ASSERT_TRUE(waitFor([this] { return recordedFiles().size() == 1; }));
    ASSERT_TRUE(searcher.SearchRecordFiles({camera, before, after, 0, Davrel::CPlaybackFile::Manual}));
    ASSERT_TRUE(finish());
    ASSERT_EQ(found(searcher).size(), 1u);
    // Offsets are turned back into absolute times here. The begin may lie one second before the
    // clock was read, since both are whole seconds.
    EXPECT_GE(found(searcher)[0][0] + begin, before - 1);
    EXPECT_LE(found(searcher)[0][0] + begin, after);
}

TEST_F(SearchFiles, EndsEverySearchWithItsOwnNumber)
{
    auto& archive = world::Archive::instance();
    // The delay keeps the first search open long enough for the second start to interrupt it. It
    // is taken away before that start, so that only the first search hangs.
    archive.delaySearches(60'000);
    ASSERT_TRUE(start(0, 100));
    EXPECT_EQ(searcher.GetSearchNumber(), 1u);
    ASSERT_TRUE(waitFor([this] { return told.count(Davrel::SearchStarted) == 1; }));
    archive.delaySearches(0);
    ASSERT_TRUE(start(0, 100));
    ASSERT_TRUE(finish());
    // The interruption of search 1 must be told before the start of search 2, so that an observer
    // never sees two searches open at once.
    EXPECT_THAT(told.events(), ElementsAre(Davrel::SearchStarted, Davrel::SearchInterrupted,
                                           Davrel::SearchStarted, Davrel::SearchFinished));
    EXPECT_EQ(told.last(Davrel::SearchInterrupted).searchNumber, 1u);
    EXPECT_EQ(told.last(Davrel::SearchFinished).searchNumber, 2u);
    EXPECT_EQ(told.last(Davrel::SearchFinished).searcher, &searcher);

    archive.failNextSearch({50, 17});
    ASSERT_TRUE(start(0, 100) && finish(Davrel::SearchFailed));
    EXPECT_EQ(told.last(Davrel::SearchFailed).errorCode, 17);
    // With the second argument true, start itself fails and the code is read from the last error.
    // No failure event is counted for it, which is why the offline camera below brings the total
    // to 2, not 3.
    archive.failNextSearch({50, 47}, true);
    EXPECT_FALSE(start(0, 100));
    EXPECT_EQ(Keel::Error::GetLastError(), (ErrorCode{50, 47}));
    world::World::instance().camera("cam-101")->setOnline(false);
    ASSERT_TRUE(start(0, 100) && finish(Davrel::SearchFailed, 2));
    EXPECT_EQ(told.last(Davrel::SearchFailed).errorCode, 7);
}

TEST_F(SearchFiles, KeepsTagsWithTheirCamera)
{
    Davrel::CSearchLabelFile tags;
    SearchJournal heard;
    tags.RegisterObserver(&heard);
    Davrel::CPlaybackFile file(0, "", 1, begin, begin + 100, 0);
    // Until a search has tied the object to a camera there is nothing to add a tag to, and the
    // insert returns 0xffffffff instead of an index.
    EXPECT_EQ(tags.InsertLabelFile(begin + 5, 0, "before any search"), 0xffffffffu);
    ASSERT_TRUE(tags.SearchLabelFiles(camera, {&file}, ""));
    ASSERT_TRUE(waitFor([&] { return heard.count(Davrel::SearchFinished) == 1; }));

    EXPECT_EQ(tags.InsertLabelFile(begin + 50, 0, "lorry"), 0u);
    // The returned index is the place in order of time. The bus at 20 goes before the lorry at 50,
    // takes 0 and moves the lorry to 1; the van, at the same time as the lorry, follows as 2.
    EXPECT_EQ(tags.InsertLabelFile(begin + 20, 0, "bus"), 0u);
    // Eight days later is far past the end of the file at begin + 100, so the tag is refused.
    EXPECT_EQ(tags.InsertLabelFile(begin + 20 + 8 * 24 * 3600, 0, "tomorrow"), 0xffffffffu);
    EXPECT_EQ(tags.InsertLabelFile(begin + 50, 0, "lorry"), 0xffffffffu) << "it is there already";
    EXPECT_EQ(tags.InsertLabelFile(begin + 50, 0, "van"), 2u);
    EXPECT_TRUE(tags.ModifyLabelFile(1, "two lorries")) << "and keeps its place before the van";
    EXPECT_TRUE(tags.DeleteLabelFiles(2));
    // Deleting from the back keeps the lower index valid. After 2 and 0 are gone, the lorries have
    // moved to 0, so index 1 no longer exists.
    EXPECT_TRUE(tags.DeleteLabelFiles(0));
    EXPECT_FALSE(tags.DeleteLabelFiles(1));

    Davrel::CSearchLabelFile later;
    later.RegisterObserver(&heard);
    // A new object finds the tag by a part of its text, so tags must outlive the search that made
    // them and the change of text must have been kept.
    ASSERT_TRUE(later.SearchLabelFiles(camera, {&file}, "lorries"));
    ASSERT_TRUE(waitFor([&] { return heard.count(Davrel::SearchFinished) == 2; }));
    std::vector<Davrel::CPlaybackFile*> list;
    later.GetFiles(list);
    ASSERT_EQ(list.size(), 1u);
    EXPECT_EQ(list[0]->GetFileName(), "two lorries");
    EXPECT_EQ(list[0]->GetFileBegTime(), begin + 50);
}

TEST_F(SearchFiles, FindsWhenATargetWasBeforeTheCamera)
{
    const world::StreetScene scene("cam-101");
    Davrel::CSearchFileTarget targets;
    SearchJournal heard;
    targets.RegisterObserver(&heard);
    Davrel::SearchTargetRecordFilesParam param;
    param.camera = camera;
    param.times = {
        {Keel::TimeUtil::TimeT2LocalTimeStrISO(begin), Keel::TimeUtil::TimeT2LocalTimeStrISO(begin + 300)}};
    int searches = 0;
    for (const char* target : {"bus", "no such plate"}) {
        param.condition.targets = {target};
        targets.ClearFiles();
        ASSERT_TRUE(targets.SearchRecordFilesTarget(param));
        ++searches;
        ASSERT_TRUE(waitFor([&] { return heard.count(Davrel::SearchFinished) == searches; }));
        const auto files = targets.GetSearchTargetFiles();
        // The first round, for the bus, must find something and the second must not. The files are
        // cleared before each round so that no earlier hit can remain.
        EXPECT_EQ(files.empty(), searches == 2) << target;
        for (const auto file : files) {
            const auto traffic = scene.traffic(file->GetFileBegTime() * 1000);
            EXPECT_TRUE(std::any_of(traffic.begin(), traffic.end(), [](const auto& vehicle) {
                return vehicle.kind == world::VehicleKind::Bus;
            }));
        }
    }
}

TEST_F(SearchFiles, ThePastShowsTheCameraTurning)
{
    constexpr std::int64_t drawnMs = 4000;
    constexpr unsigned right = 24;
    const std::atomic<bool> never = false;
    auto& archive = world::Archive::instance();
    const std::int64_t now = QDateTime::currentMSecsSinceEpoch();
    // Rounds down to a film boundary and goes 100 films back. If now is 1000001500, past is
    // 999600000, which is 401.5 seconds earlier.
    const std::int64_t past = (now / drawnMs - 100) * drawnMs;
    world::Head& head = world::World::instance().camera("cam-101")->head();
    const world::PtzPosition before = head.position();
    // It turned for a second in the middle of a film.
    ASSERT_EQ(head.control(right, false, 7), 0u);
    head.advance(1);
    ASSERT_EQ(head.control(right, true, 7), 0u);
    // Places the turn from 1.5 to 2.5 seconds into the film. With 401.5 seconds between past and
    // now, the head moves on by 399, so the turn began 400 seconds ago, 1.5 after past.
    head.advance(double(now - past) / 1000 - 2.5);
    const world::PtzPosition after = head.position();
    ASSERT_NE(after, before);

    const auto film = archive.film("cam-101", past, never);
    ASSERT_TRUE(film && !film->path.empty());
    const auto reader = Sorvik::VideoReader::open(film->path, never);
    std::vector<QImage> pictures;
    while (const auto frame = reader ? reader->read() : nullptr) pictures.push_back(Sorvik::toImage(frame));
    ASSERT_EQ(pictures.size(), drawnMs / 40);
    world::StreetScene scene("cam-101");
    // Draws the moment of one picture, 40 ms apart, as seen from the given position. Size and
    // format match the decoded picture, so that only the view makes the difference.
    const auto difference = [&](std::size_t number, const world::PtzPosition& position) {
        const QImage shown = pictures[number].convertToFormat(QImage::Format_RGB32);
        QImage drawn(shown.size(), QImage::Format_RGB32);
        const world::View view{float(position.pan), float(position.tilt), float(position.zoom), shown.size()};
        scene.draw(drawn, view, {}, past + std::int64_t(number) * 40, 0);
        return differenceOf(shown, drawn);
    };
    EXPECT_LT(difference(0, before), difference(0, after));
    EXPECT_GT(difference(pictures.size() - 1, before), difference(pictures.size() - 1, after));

    // Where it will look, no film may know. This shows best early in a film.
    waitFor([] {
        // Between 1 and 1.5 seconds into a film, the moment one second ago lies in the film still
        // running. Its full length would reach over two seconds ahead, so its end must be cut at
        // the present.
        const auto begun = QDateTime::currentMSecsSinceEpoch() % drawnMs;
        return begun > 1000 && begun < 1500;
    });
    const auto latest = archive.film("cam-101", QDateTime::currentMSecsSinceEpoch() - 1000, never);
    EXPECT_TRUE(latest && latest->span.end <= QDateTime::currentMSecsSinceEpoch());
}

TEST_F(SearchFiles, LeadsToThePictureOfThatVeryMoment)
{
    // The camera has turned away since.
    constexpr unsigned right = 24;
    world::Head& head = world::World::instance().camera("cam-101")->head();
    ASSERT_EQ(head.control(right, false, 7), 0u);
    head.advance(3);
    ASSERT_EQ(head.control(right, true, 7), 0u);
    ASSERT_TRUE(start(0, 100) && finish());
    std::vector<Davrel::CPlaybackFile*> files;
    searcher.GetFiles(files);
    ASSERT_TRUE(player.SetParams(surface.winId(), camera, files));
    ASSERT_TRUE(player.StartSequencePlayback({.startTime = begin + 7}, true) && player.Frame());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted));
    QTest::qWait(100);
    ASSERT_TRUE(player.SnapshowByType(Sorvik::SnapshotType::Bmp));

    // The site draws the same street once more; of all pictures around, the one with that time is the most like it.
    const QImage shown =
        QImage(QString::fromStdString(player.GetLastSnapshotPath())).convertToFormat(QImage::Format_RGB32);
    world::StreetScene scene("cam-101");
    const auto difference = [&](std::int64_t ms) {
        QImage drawn(shown.size(), QImage::Format_RGB32);
        // This is the view from before the turn. A film drawn with the present position would
        // match none of the candidates well.
        const world::View view{0, 0, 1, shown.size()};
        // The last argument is the number of the 40 ms picture within the UTC day: 7000 ms after
        // midnight gives 175.
        scene.draw(drawn, view, "Harbour Bridge Northbound", ms, ms % (24 * 3600 * 1000) / 40);
        return differenceOf(shown, drawn);
    };
    std::int64_t closest = 0, least = std::numeric_limits<std::int64_t>::max();
    // Tries 51 pictures, from one second before the wanted time to one second after. Neighbours
    // are 40 ms apart, so the expected 7000 allows no slip of even one picture.
    for (std::int64_t ms = (begin + 6) * 1000; ms <= (begin + 8) * 1000; ms += 40)
        if (const auto sum = difference(ms); sum < least) {
            least = sum;
            closest = ms;
        }
    EXPECT_EQ(closest - begin * 1000, 7000);
}
