/*
 * Checks the searches that playback depends on: recordings by day, tags, and the recordings of an
 * analysis task, along with the types and colours the files are shown with. Searches end
 * asynchronously, and the simulated archive can delay them, fail them or leave gaps, so that stops
 * and newer searches fall in between. What a search has covered decides what the next incremental
 * one still has to fetch.
 */
#include "PlaybackFixture.h"

#include "playwindow/controller/Playback/RecordTypes.h"
#include "playwindow/controller/Playback/TaskPlaybackController.h"
#include "tests/AnalysisTask.h"

#include <QThread>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

constexpr Keel::Error::ErrorCode deviceAway{50, 7};

// Local midnight of the day in seconds. A day ends one second before the next begins, hence the -
// 1 in the ranges below.
std::int64_t day(const QDate& date) { return date.startOfDay().toSecsSinceEpoch(); }

} // namespace

TEST_F(Playback, OnlyTheLastSearchIsPlayed)
{
    // Keeps the first search under way while the second one is started.
    archive().delaySearches(300);
    const auto search = [&](const char* id) {
        return window.controller->StartPlaybackByTime(&window.pane, camera(id).get(), past, past + hour,
                                                      past + 10);
    };
    ASSERT_TRUE(search("cam-102"));
    ASSERT_TRUE(search("cam-101"));
    EXPECT_TRUE(window.controller->GetSearchController()->IsSearching());
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 1; }));
    EXPECT_EQ(window.controller->GetElementInfo().id, "cam-101");
    EXPECT_EQ(window.searchFailed.count(), 0) << "the first search was given up, it didn't fail";

    ASSERT_TRUE(search("cam-102"));
    window.controller->ResetPlayback();
    // Long enough for the delayed search to have come back. If the reset hadn't given it up, its
    // playback would start now.
    QTest::qWait(600);
    EXPECT_EQ(window.started.count(), 1) << "nothing starts over the live view";
}

TEST_F(Playback, BeginsWithTheNextRecordingWhenItsFirstMomentIsMissing)
{
    // The start at past + 100 lies in the gap and moves on to its end at past + 200, whereas a
    // seek to the same time is refused.
    archive().leaveGap("cam-101", {past + 50, past + 200});
    ASSERT_TRUE(play(window, past + 100));
    EXPECT_GE(window.controller->GetOSDTime(), past + 200);
    EXPECT_FALSE(window.controller->SetPlaybackTime(past + 100)) << "a click there means that very time";
}

TEST_F(Playback, AStartThatFailsIsToldOnce)
{
    // The same start fails in four ways: in the call, while the search runs, for want of files and
    // for want of the right. Each has to be told exactly once.
    const std::pair<const char*, std::function<void()>> troubles[] = {
        {"at once", [&] { archive().failNextSearch(deviceAway, true); }},
        {"later", [&] { archive().failNextSearch(deviceAway); }},
        {"nothing recorded",
         [&] {
             archive().leaveGap("cam-101", {past, past + hour});
         }},
        {"no right", [&] { site().session.refuse(Halvine::CPermissionManager::Playback); }},
    };
    for (const auto& [name, cause] : troubles) {
        SCOPED_TRACE(name);
        // Run again by hand, since the gap or the refused right of one pass must not cause the
        // failure of the next.
        SetUp();
        window.startFailed.clear();
        window.searchFailed.clear();
        cause();
        window.controller->StartPlaybackByTime(&window.pane, camera().get(), past, past + hour, past + 10);
        // A failure comes through one of two signals, depending on how far the start got, so their
        // sum is what counts.
        ASSERT_TRUE(waitFor([&] { return window.startFailed.count() + window.searchFailed.count() > 0; }));
        // Leaves time for a second report, which would raise the sum to 2.
        QTest::qWait(100);
        EXPECT_EQ(window.startFailed.count() + window.searchFailed.count(), 1);
        EXPECT_FALSE(information().ShownErrors().isEmpty() && information().ShownNotes().isEmpty());
        EXPECT_FALSE(window.controller->IsPlaybacking());
    }
}

TEST_F(Playback, GivenFilesArePlayedUnlessTheDeviceLeavesThatToTheUser)
{
    Davrel::CPlaybackFile file(0, "", Davrel::CPlaybackFile::Continuous, past, past + hour, 0);
    const auto start = [&](const Controller::Files& files) {
        return window.controller->StartPlaybackByFiles(&window.pane, camera().get(), files, past + 10);
    };
    EXPECT_FALSE(start({}));
    site().session.refuse(Halvine::CPermissionManager::Playback);
    EXPECT_FALSE(start({&file}));
    EXPECT_EQ(window.startFailed.count(), 2);
    site().session.allowEverything();
    EXPECT_TRUE(start({&file}));
    EXPECT_TRUE(waitFor([&] { return window.started.count() == 1; }));

    // With this category the files are accepted but don't start by themselves. That is no failure:
    // the count stays at 2, and an explicit start plays them.
    camera()->change([](world::CameraSettings& settings) { settings.device.iDeviceCategory = 100; });
    EXPECT_TRUE(start({&file}));
    EXPECT_FALSE(window.controller->IsPlaybacking());
    EXPECT_EQ(window.startFailed.count(), 2);
    EXPECT_TRUE(window.controller->StartPlayback(-1));
}

TEST_F(Playback, LaterSearchesAddTheDaysThatAreMissing)
{
    CSearchCameraFileController search;
    const QDate first = QDate::currentDate().addDays(-6);
    // Days are counted from the first one, and both ends belong to the range: find(2, 3, ...) runs
    // from midnight of day 2 to the last second of day 3. The result is false when the search
    // wasn't even started.
    const auto find = [&](int from, int to, bool incremental, const char* id = "cam-101") {
        return search.SearchRecordFilesByDay(camera(id).get(), day(first.addDays(from)),
                                             day(first.addDays(to + 1)) - 1, incremental) &&
               waitFor([&] { return !search.IsSearching(); });
    };
    // Turns the files into the sorted numbers of their days. A day with several files counts once.
    const auto found = [&] {
        CSearchCameraFileController::Files files;
        search.GetFiles(files);
        QSet<int> days;
        for (const auto* file : files)
            days << int(first.daysTo(QDateTime::fromSecsSinceEpoch(file->GetFileBegTime()).date()));
        QList<int> sorted = days.values();
        std::sort(sorted.begin(), sorted.end());
        return sorted;
    };
    ASSERT_TRUE(find(2, 3, false));
    EXPECT_EQ(found(), (QList<int>{2, 3}));
    EXPECT_FALSE(find(2, 3, true)) << "nothing new";

    // The run of missing days ends at the ones that are there, so it takes two searches.
    ASSERT_TRUE(find(0, 5, true));
    EXPECT_EQ(found(), (QList<int>{0, 1, 2, 3}));
    // The search before filled days 0 and 1, up to the known 2 and 3. Days 4 and 5 are the run
    // that is left.
    ASSERT_TRUE(find(0, 5, true));
    EXPECT_EQ(found(), (QList<int>{0, 1, 2, 3, 4, 5}));
    EXPECT_FALSE(find(0, 5, true));

    archive().delaySearches(200);
    // Not incremental, so the days found so far are dropped. The next call gives this search up
    // while it is delayed, and day 0 must then still count as missing.
    ASSERT_TRUE(search.SearchRecordFilesByDay(camera().get(), day(first), day(first.addDays(2)) - 1, false));
    ASSERT_TRUE(find(0, 0, true)) << "a search that was given up has covered nothing";
    EXPECT_EQ(found(), (QList<int>{0}));
    archive().delaySearches(0);

    ASSERT_TRUE(find(2, 3, true, "cam-102")) << "another camera";
    archive().failNextSearch(deviceAway);
    // True here means only that the search for the missing day 4 was started and is over. It
    // brought nothing, so the same call must be accepted once more.
    ASSERT_TRUE(find(2, 4, true, "cam-102"));
    ASSERT_TRUE(find(2, 4, true, "cam-102")) << "a failed search has covered nothing";
    EXPECT_EQ(found(), (QList<int>{2, 3, 4}));
    search.ResetSearch();
    EXPECT_EQ(search.GetBeginTime(), -1);
    EXPECT_TRUE(found().isEmpty());

    // Covers day 0 alone, and nothing of the earlier ranges may turn up beside it.
    ASSERT_TRUE(search.SearchRecordFilesClear(camera().get(), day(first), day(first.addDays(1)) - 1));
    ASSERT_TRUE(waitFor([&] { return !search.IsSearching(); }));
    EXPECT_EQ(found(), (QList<int>{0})) << "the days of the searches before don't count any more";
}

TEST_F(Playback, ACloudSessionIsOpenedAsideAndClearedFilesAreFoundAgain)
{
    CSearchCameraFileController search;
    QSignalSpy ended(&search, &CSearchCameraFileController::SignalSearchFileComplete);
    // From three days ago to the end of the day before yesterday, which makes two whole days.
    const std::int64_t begin = day(QDate::currentDate().addDays(-3));
    const std::int64_t end = day(QDate::currentDate().addDays(-1)) - 1;
    // Incremental, so it returns false while nothing is missing. That tells whether the controller
    // still takes the range as covered.
    const auto find = [&] {
        return search.SearchRecordFilesByDay(camera().get(), begin, end, true) &&
               waitFor([&] { return !search.IsSearching(); });
    };
    const auto found = [&] {
        CSearchCameraFileController::Files files;
        search.GetFiles(files);
        return files.size();
    };
    ASSERT_TRUE(find());
    const auto all = found();
    ASSERT_GT(all, 0u);

    const auto cloud = camera("cam-102");
    cloud->change([](world::CameraSettings& settings) {
        settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud;
    });
    // Both ways of opening the session have to leave the running state alone: the files, the
    // camera, the begin and the days covered are those of the search before.
    for (const auto open : {&CSearchCameraFileController::SearchRuvexRecordFiles,
                            &CSearchCameraFileController::SearchRuvexRecordFilesSync}) {
        // Closes the session of the pass before, so that the one found below was opened by this
        // call.
        search.FreeRuvexSyncSession();
        ASSERT_TRUE((search.*open)(cloud.get(), past, past + hour));
        EXPECT_FALSE(search.GetRuvexSyncSession().empty());
    }
    // A search that ended late would show up in the count only after the event loop has run.
    QTest::qWait(100);
    EXPECT_EQ(ended.count(), 1) << "of the search itself";
    EXPECT_EQ(search.GetElementId(), "cam-101");
    EXPECT_EQ(search.GetBeginTime(), begin);
    EXPECT_EQ(found(), all);
    EXPECT_FALSE(find()) << "nothing is missing";

    // Clears the first of the two days. Its files go, those of the second stay, and the cleared
    // day counts as missing again.
    search.ClearFilesByTime(begin, begin + 24 * hour);
    EXPECT_LT(found(), all);
    EXPECT_GT(found(), 0u);
    ASSERT_TRUE(find());
    EXPECT_EQ(found(), all);
    search.SetClearFilesAll();
    EXPECT_EQ(found(), 0u);
    ASSERT_TRUE(find());
    EXPECT_EQ(found(), all);
}

TEST_F(Playback, TagsAreAddedRenamedAndDeleted)
{
    CSearchLabelFileController tags;
    QSignalSpy added(&tags, &CSearchLabelFileController::SignalInsertLabelFile);
    QSignalSpy deleted(&tags, &CSearchLabelFileController::SignalDeleteLabelFile);
    EXPECT_EQ(tags.InsertLabelFile(past + 10, 0, "crash"), CSearchLabelFileController::noTag)
        << "no camera yet";

    ASSERT_TRUE(play());
    const auto files = window.controller->GetPlaybackFiles();
    // Searches anew every time, so the names come from the archive and not from what the last
    // change left in memory. The search also tells the controller which camera the tags belong to,
    // so it has to come before the first insert.
    const auto names = [&] {
        tags.SearchLabelFiles(camera().get(), files, "");
        waitFor([&] { return !tags.IsSearching(); });
        CSearchLabelFileController::Files found;
        tags.GetFiles(found);
        std::vector<std::string> names;
        for (const auto* tag : found) names.push_back(tag->GetFileName());
        return names;
    };
    EXPECT_THAT(names(), IsEmpty());
    EXPECT_EQ(tags.InsertLabelFile(past + 20, 0, "crash"), 0u);
    // The result is the position in the list, which is ordered by time. The earlier tag takes
    // position 0 and moves "crash" to 1, the one that is renamed below.
    EXPECT_EQ(tags.InsertLabelFile(past + 10, 0, "brake"), 0u);
    EXPECT_EQ(added.count(), 2);
    EXPECT_TRUE(tags.ModifyLabelFile(1, "collision"));
    EXPECT_THAT(names(), ElementsAre("brake", "collision"));
    EXPECT_TRUE(tags.DeleteLabelFile(0));
    EXPECT_EQ(deleted.count(), 1);
    EXPECT_THAT(names(), ElementsAre("collision"));
    // There is no tag at this position: the call fails and the user sees an error.
    EXPECT_FALSE(tags.DeleteLabelFile(7));
    EXPECT_FALSE(information().ShownErrors().isEmpty());
}

TEST_F(Playback, ATaskIsSearchedAndPlayed)
{
    AnalysisTask task(camera());
    TaskPlaybackController controller(&window.pane);
    QSignalSpy succeeded(&controller, &TaskPlaybackController::signalPlaybackSucceed);
    // The signal has several overloads, so the one to watch must be named.
    QSignalSpy failed(&controller,
                      qOverload<std::string, bool>(&TaskPlaybackController::signalPlaybackFailed));
    const auto start = [&](std::int64_t from) {
        return controller.StartSearchPlayback(&task, Salvik::VideoSurface::handleOf(&window.surface), past,
                                              past + hour, from);
    };
    archive().delaySearches(200);
    ASSERT_TRUE(start(past + 60));
    controller.StopPlayback();
    QTest::qWait(500);
    EXPECT_FALSE(controller.IsPlaybacking()) << "a stop ends the search too";

    archive().delaySearches(0);
    ASSERT_TRUE(start(past + 60));
    ASSERT_TRUE(waitFor([&] { return controller.IsPlaybacking(); }));
    // The first picture comes, but the window hasn't heard of it yet.
    while (controller.GetOSDTime() <= 0) QThread::msleep(5);
    // Sleeping doesn't run the event loop, so the report of the start stays in the queue. The stop
    // comes before it is delivered, and the qWait() afterwards delivers whatever is left: no
    // success may come of it.
    QThread::msleep(50);
    controller.StopPlayback();
    QTest::qWait(100);
    EXPECT_EQ(succeeded.count(), 0) << "the live view is back";

    ASSERT_TRUE(start(past + 60));
    ASSERT_TRUE(waitFor([&] { return succeeded.count() == 1; }));
    EXPECT_NEAR(controller.GetOSDTime(), past + 60, 2);
    controller.SetPlaybackTime(past + 600);
    ASSERT_TRUE(waitFor([&] { return controller.GetOSDTime() >= past + 600; }));
    EXPECT_LT(controller.GetOSDTime(), past + 630);
    controller.SetPlaybackTime(past + 60);
    ASSERT_TRUE(waitFor([&] { return controller.GetOSDTime() < past + 600; }));
    ASSERT_TRUE(controller.Pause(true));
    site().session.refuse(Halvine::CPermissionManager::Playback);
    // The refused seek must not lift the pause, which would be the first visible step of a seek
    // that is carried out.
    controller.SetPlaybackTime(past + 600);
    EXPECT_TRUE(controller.IsPause()) << "it goes nowhere without the right";
    site().session.allowEverything();
    ASSERT_TRUE(controller.Pause(false));
    ASSERT_TRUE(controller.StartClips());
    // Gives the clip about two seconds before the stop, which has to finish it without a call to
    // end clips.
    ASSERT_TRUE(waitFor([&] { return controller.GetOSDTime() >= past + 62; }));
    EXPECT_TRUE(controller.Snapshot());
    controller.StopPlayback();
    EXPECT_TRUE(waitFor([&] { return files("*.mp4").size() == 1 && listed(files("*.mp4")[0]).size > 0; }));
    const auto log = site().session.operations();
    // As many matches as entries: each operation of this test is logged with the type 61.
    EXPECT_THAT(log, Contains(Field(&world::Operation::elementType, 61)).Times(log.size()));

    // Other players have a second number for clips, and take pictures by themselves.
    Davrel::CPlaybackObserver::Param other;
    // Names the running task, as the reports handed over below are meant for it.
    other.task.strTaskId = task.GetElementID();
    // Event 21 has to be logged as 808 and event 17 as 806, each exactly once.
    for (const auto& [event, operation] : {std::pair{21, 808}, {17, 806}}) {
        const auto count = [wanted = operation] { return std::ranges::count(operations(), wanted); };
        const auto before = count();
        other.eventType = event;
        other.file.filePath = folder.filePath(QString::number(event)).toStdString();
        controller.onUpdatePlayback(other);
        EXPECT_EQ(count(), before + 1);
    }
    other.eventType = 23;
    controller.onUpdatePlayback(other);
    EXPECT_TRUE(isShown(information().ShownErrors(), "ClippingFailed"));

    information().CloseAll();
    // The start time lies far before the range. The search itself still begins, so the call
    // returns true and the failure comes later through the signal.
    ASSERT_TRUE(start(past - 100'000'000));
    EXPECT_TRUE(waitFor([&] { return failed.count() == 1; }));
    EXPECT_FALSE(information().ShownErrors().isEmpty());
}

TEST(RecordTypes, HaveTheColoursAndWordsOfTheirReasons)
{
    struct Case
    {
        int fileType;
        int recordType;
        int shownType;
        QColor colour;
        const char* text;
    };
    // The type shown is the record type where the file has one, as with 6, 25 and 14. With a
    // record type of 0 it follows from the file type: 3 is shown as 1000, 6 as 19 and 11 as 11.
    const Case cases[] = {
        {1, 0, 0, 0x2196F3, "Timming"},           {5, 6, 6, 0xF7C705, "ManualRecording"},
        {4, 25, 25, 0xF8477E, "2OOVP7QF"},        {3, 0, 1000, 0xFFEF0B, "Tag"},
        {6, 0, 19, Qt::red, "VCADetection"},      {8, 14, 14, 0xF8477E, ""},
        {11, 0, 11, 0x2196F3, "MotionDetection"},
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.fileType);
        const Davrel::CPlaybackFile file(0, "", expected.fileType, 0, 1, expected.recordType);
        const RecordTypeInfo info = GetRecordTypeInfo(file);
        EXPECT_EQ(info.type, expected.shownType);
        EXPECT_EQ(info.colour, expected.colour);
        EXPECT_EQ(GetFileTypeText(file), expected.text);
    }
}
