/*
 * Puts hand-steered tasks through the download list, the thread pool and the timer, and checks
 * what the client is told. A task that is added waits in a queue until a worker begins it, which
 * sets its downloads flag. The test then calls notify() to play the downloader's part, and reads
 * the client's view of the task through shown(). Workers run on their own threads, so the tests
 * wait for a start with waitFor() and check only afterwards. The client, the notes and the
 * disk-full state are shared by the whole process, so the fixture clears them around each test.
 */
#include "Waiting.h"
#include "host/world/World.h"
#include "playwindow/logical/Download/DownloadList.h"

#include <Halvine/DownloadComm.h>
#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

#include <thread>

using namespace testing;
using namespace VexaPlayWindow;
using Halvine::DownloadComm;

namespace
{

/** A download that the test steers by hand, in place of a downloader. */
class SteeredTask : public CBaseDownloadTask
{
public:
    explicit SteeredTask(const std::string& guid, bool starts = true)
        : CBaseDownloadTask({guid, guid, "test", 0, 60}), startable(starts)
    {
        // Counted over all instances in the process, so a test can tell when the last task is
        // gone, whoever held it.
        ++alive;
    }
    ~SteeredTask() override { --alive; }

    // Wraps the state in the event that a downloader would send and passes it to hear() on the
    // calling thread.
    void notify(DownloadState state, int errorModule = 4, int errorCode = 0)
    {
        Davrel::CDownloaderObserver::Param param;
        param.eventType = state;
        param.errorModule = errorModule;
        param.errorCode = errorCode;
        // States above DownloadFileFinished end a download. The flag drops before hear() runs, so
        // whatever reacts to the event already finds the task idle.
        if (state > DownloadFileFinished) downloads = false;
        hear(DownloadNews(CPlaybackDownloadEvent(param)));
    }
    protocol::ProgressD getProgressData() override
    {
        // The base class fills the entry and only the progress is replaced, so a test sets the
        // percentage that reports carry.
        auto entry = CBaseDownloadTask::getProgressData();
        entry.progress = progress;
        return entry;
    }
    bool isSilent() const override { return silent; }

    // Atomic because workers change these while the test's thread reads them.
    std::atomic<bool> silent = false;
    std::atomic<int> starts = 0;
    std::atomic<int> progress = 0;
    std::atomic<bool> downloads = false;
    static inline std::atomic<int> alive = 0;

private:
    bool beginDownload() override
    {
        // Counted before the outcome is known, so a start that is refused counts as an attempt
        // too.
        ++starts;
        downloads = startable;
        return startable;
    }
    void endDownload(bool) override
    {
        // Only a running download reports that it was stopped. Without the check, stopping a task
        // that has completed or hasn't begun would send an end that didn't happen.
        if (downloads) notify(DownloadStoppedByUser);
    }

    const bool startable;
};

using Steered = QSharedPointer<SteeredTask>;

Steered steered(const std::string& guid, bool starts = true)
{
    return CBaseDownloadTask::make<SteeredTask>(guid, starts);
}

/** The client's list of downloads, with all that it was told about each. */
class DownloadQueue : public Test
{
protected:
    DownloadQueue()
    {
        world::World::instance().reset();
        QCoreApplication::processEvents(); // notes of the test before
        // Closing has to follow processEvents(), which may still open notes from the test before.
        // The other way round they would spoil the counts of notes below.
        notes.CloseAll();
    }
    ~DownloadQueue() override
    {
        notes.CloseAll();
        // The body runs before the members are destroyed, so the tasks leave the client while the
        // list still exists.
        for (const auto& task : DownloadComm::Instance().tasks()) DownloadComm::Instance().remove(task.guid);
        world::World::instance().session.setDiskFull(false);
    }

    // Gives the state that the client holds for the task, or an empty string if it doesn't know
    // the guid.
    static std::string shown(const std::string& guid)
    {
        for (const auto& task : DownloadComm::Instance().tasks())
            if (task.guid == guid) return task.updateType;
        return {};
    }
    /** Occupies all workers, so that what comes next has to wait. */
    std::vector<Steered> occupyWorkers()
    {
        std::vector<Steered> busy;
        for (int i = 0; i < 16; ++i) busy.push_back(steered("busy" + std::to_string(i)));
        // EXPECT rather than ASSERT, which can't be used in a function that returns a value.
        EXPECT_TRUE(list.add({busy.begin(), busy.end()}));
        // Being added doesn't mean being begun. Only when all sixteen run is no worker left that
        // could take the caller's next task at once.
        EXPECT_TRUE(waitFor(
            [&] { return std::ranges::all_of(busy, [](auto& task) { return task->downloads.load(); }); }));
        return busy;
    }

    Halvine::CInformationMgr& notes = VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    DownloadComm& client = DownloadComm::Instance();
    DownloadList list;
};

} // namespace

TEST_F(DownloadQueue, AWaitingTaskThatIsPausedOrDeletedDoesNotRun)
{
    const auto busy = occupyWorkers();
    const auto paused = steered("paused");
    const auto deleted = steered("deleted");
    ASSERT_TRUE(list.add({paused, deleted}));
    // Both tasks are still in the queue here, as every worker is busy.
    client.pause("paused");
    client.remove("deleted");
    EXPECT_EQ(shown("paused"), "manualStop");

    for (const auto& task : busy) task->notify(DownloadCompleted);
    // It queues up behind the places of the other two. Once it runs, the queue has been worked
    // through past them, so their zero starts mean something.
    const auto next = steered("next");
    ASSERT_TRUE(list.add({next}));
    ASSERT_TRUE(waitFor([&] { return next->downloads.load(); }));
    EXPECT_EQ(paused->starts, 0);
    EXPECT_EQ(deleted->starts, 0);

    // Resuming must add one queue entry at most: twice while it waits, once while it runs and once
    // after it completed still make a single start.
    client.resume("paused");
    client.resume("paused");
    ASSERT_TRUE(waitFor([&] { return paused->downloads.load(); }));
    client.resume("paused");
    paused->notify(DownloadCompleted);
    EXPECT_EQ(shown("paused"), "autoStop");
    client.resume("paused");
    QTest::qWait(120); // a second entry in the queue would have started by now
    EXPECT_EQ(paused->starts, 1);
}

TEST_F(DownloadQueue, AWorkerComesTooLateForATaskThatWasPaused)
{
    const auto task = steered("task");
    // Calls the task directly, in the worker's place: the stop comes first, and the start that
    // follows must be refused before it reaches beginDownload().
    task->stop();
    EXPECT_FALSE(task->start());
    task->remove();
    EXPECT_FALSE(task->start());
    EXPECT_EQ(task->starts, 0);
}

TEST_F(DownloadQueue, NothingIsLeftOfADeletedTask)
{
    auto task = steered("task");
    const QPointer<SteeredTask> left = task.get();
    ASSERT_TRUE(list.add({task}));
    // The test gives up its own reference, which would keep the task alive. The QPointer holds
    // none and turns null when the object is destroyed.
    task.reset();
    client.remove("task");
    EXPECT_TRUE(waitFor([&] { return !left; }));
}

TEST_F(DownloadQueue, AnEndAmidTheReportIsNotOvertakenByIt)
{
    DownloadList quick;
    const auto task = steered("task");
    std::atomic<bool> ended = false;
    // The direct connection runs this inside the report, on the reporting thread. The task thus
    // completes while a report that still describes it as running is under way, and that report
    // must not replace the end.
    QObject::connect(
        &quick, &DownloadList::signalDownloadProgressStatus, &quick,
        [&] {
            if (!task->downloads) return; // a report may come before a worker has begun
            task->notify(DownloadCompleted);
            ended = true;
        },
        Qt::DirectConnection);
    ASSERT_TRUE(quick.add({task}, 10));
    ASSERT_TRUE(waitFor([&] { return ended.load(); }));
    quick.close(); // the report is out
    EXPECT_EQ(shown("task"), "autoStop");
}

TEST_F(DownloadQueue, ASilentOneIsToldToBeCompleteEvenIfItFilledTheDrive)
{
    for (const bool fillsTheDrive : {false, true}) {
        DownloadList quick;
        const auto task = steered("task");
        task->silent = true;
        std::atomic<int> completions = 0;
        QObject::connect(
            &quick, &DownloadList::signalDownloadProgressStatus, &quick,
            [&](const protocol::ProgressD& entry) {
                // The first report that finds the task running carries progress 0; it sets 100 and
                // ends the download. One more report then has to bring the 100, which makes
                // completions 1, and none may follow, whether or not the disk is full.
                completions += entry.progress == 100;
                if (!task->downloads) return;
                world::World::instance().session.setDiskFull(fillsTheDrive);
                task->progress = 100;
                task->notify(DownloadCompleted);
            },
            Qt::DirectConnection);
        ASSERT_TRUE(quick.add({task}, 10));
        EXPECT_TRUE(waitFor([&] { return completions > 0; })) << fillsTheDrive;
        QTest::qWait(60); // for some more reports
        EXPECT_EQ(completions, 1);
    }
}

TEST_F(DownloadQueue, GoesOnRightAfterAPause)
{
    const auto task = steered("task");
    ASSERT_TRUE(list.add({task}));
    for (int round = 1; round <= 5; ++round) {
        // The flag alone isn't enough: the number of starts shows that this is the run of this
        // round and not the one before.
        ASSERT_TRUE(waitFor([&] { return task->downloads && task->starts == round; }));
        client.pause("task");
        // Checked without waiting, so pause() has to end the download before it returns.
        EXPECT_FALSE(task->downloads);
        EXPECT_EQ(shown("task"), "manualStop");
        client.resume("task");
        EXPECT_EQ(shown("task"), "update");
    }
}

TEST_F(DownloadQueue, EveryEndFreesTheWorker)
{
    struct Case
    {
        DownloadState end;
        const char* told;
    };
    for (const Case& test : {Case{DownloadStoppedByUser, "manualStop"}, Case{DownloadCompleted, "autoStop"},
                             Case{DownloadFailed, "exceptionStop"}}) {
        const auto busy = occupyWorkers();
        const auto next = steered("next");
        ASSERT_TRUE(list.add({next}));
        // Completing at 60 still has to be shown as autoStop: the state decides, not the progress.
        busy.front()->progress = 60;
        // Just one of the sixteen ends, so the next task can run only if this very end gave its
        // worker back.
        busy.front()->notify(test.end);
        EXPECT_TRUE(waitFor([&] { return next->downloads.load(); })) << test.told;
        EXPECT_EQ(shown("busy0"), test.told);
        // The next round uses the same guids again, so the client has to forget them first.
        for (const auto& task : client.tasks()) client.remove(task.guid);
    }
    const auto busy = occupyWorkers();
    const auto failing = steered("failing", false);
    const auto next = steered("next");
    // The one worker that comes free meets the failing task first and must go on to the next one.
    ASSERT_TRUE(list.add({failing, next}));
    busy.front()->notify(DownloadCompleted);
    EXPECT_TRUE(waitFor([&] { return next->downloads.load(); }));
    EXPECT_EQ(shown("failing"), "exceptionStop");
    // Frees a worker for the retry. The first, refused attempt and this one make two starts.
    next->notify(DownloadCompleted);
    client.resume("failing");
    EXPECT_TRUE(waitFor([&] { return failing->starts == 2; })) << "a failed download can be tried again";
}

TEST_F(DownloadQueue, SuggestsOnceThatTheDeviceHasNoChannelLeft)
{
    const auto task = steered("task");
    int suggestions = 0;
    QObject::connect(task.get(), &CBaseDownloadTask::SignalNeedClosePlayback, &notes, [&] { ++suggestions; });
    // Starts the task without a worker, lets it fail and resumes it so that it can start again. It
    // returns the running total, so the second 1 below means that the third failure added nothing.
    const auto fail = [&](int module, int code) {
        task->start();
        task->notify(DownloadFailed, module, code);
        task->resume();
        return suggestions;
    };
    EXPECT_EQ(fail(4, 112), 0);
    EXPECT_EQ(fail(50, 91), 1);
    EXPECT_EQ(fail(72, 91), 1);
}

TEST_F(DownloadQueue, ReportsWhatRunsAndWaitsAndNothingThatEnded)
{
    list.close();
    DownloadList quick;
    std::atomic<int> reports = 0;
    QObject::connect(
        &quick, &DownloadList::signalDownloadProgressStatus, &quick,
        [&](const protocol::ProgressD&) { ++reports; }, Qt::DirectConnection);
    const auto running = steered("running");
    const auto finished = steered("finished");
    ASSERT_TRUE(quick.add({running, finished}, 10));
    ASSERT_TRUE(waitFor([&] { return running->downloads && finished->downloads; }));
    finished->notify(DownloadCompleted);
    // Nothing announces this value. It can reach the client only when a report asks the task for
    // its progress.
    running->progress = 42;
    ASSERT_TRUE(waitFor([&] {
        const auto all = client.tasks();
        return std::ranges::any_of(all, [](const auto& task) { return task.progress == 42; });
    }));
    EXPECT_EQ(shown("finished"), "autoStop");

    // The reports stop with the last task and start with the next one.
    client.remove("running");
    client.remove("finished");
    const auto next = steered("next");
    // Set back before the next task is added, so that at least three new reports are needed.
    reports = 0;
    ASSERT_TRUE(quick.add({next}, 10));
    EXPECT_TRUE(waitFor([&] { return reports > 2; }));
}

TEST_F(DownloadQueue, LackOfSpaceStopsAllUntilTheUserGoesOn)
{
    list.close();
    DownloadList quick;
    const auto task = steered("task");
    ASSERT_TRUE(quick.add({task}, 10));
    ASSERT_TRUE(waitFor([&] { return task->downloads.load(); }));
    // The task itself isn't told. The list has to notice the full disk, stop the download and show
    // a single note.
    world::World::instance().session.setDiskFull(true);
    ASSERT_TRUE(waitFor([&] { return shown("task") == "manualStop"; }));
    EXPECT_FALSE(task->downloads);
    EXPECT_EQ(notes.ShownNotes().size(), 1);

    world::World::instance().session.setDiskFull(false);
    client.resume("task");
    EXPECT_TRUE(waitFor([&] { return task->downloads.load(); }));
}

TEST_F(DownloadQueue, AllOfThemStopAndCanGoOn)
{
    const auto busy = occupyWorkers();
    const auto waiting = steered("waiting");
    ASSERT_TRUE(list.add({waiting}));
    list.stopAllTasks();
    for (const auto& task : busy) EXPECT_FALSE(task->downloads);
    // Stopped tasks stay with the client: the sixteen running ones and the one that waited make
    // 17.
    EXPECT_EQ(client.tasks().size(), busy.size() + 1);
    client.resume("waiting");
    EXPECT_TRUE(waitFor([&] { return waiting->downloads.load(); }));
    EXPECT_EQ(waiting->starts, 1);
}

TEST_F(DownloadQueue, RefusedByTheClientNothingIsLeft)
{
    client.setLimit(0);
    const auto task = steered("task");
    EXPECT_FALSE(list.add({task, steered("another")}));
    // Raised again at once, because the client outlives this test.
    client.setLimit(64);
    EXPECT_TRUE(waitFor([&] { return notes.ShownFailures().size() == 1; }));
    EXPECT_TRUE(client.tasks().empty());
    // The client doesn't know this guid any more, so resuming it must start nothing.
    client.resume("task");
    EXPECT_EQ(task->starts, 0);
}

TEST_F(DownloadQueue, ClosesAmidDownloads)
{
    {
        const auto busy = occupyWorkers();
        ASSERT_TRUE(list.add({steered("waiting")}));
        list.close();
        for (const auto& task : busy) EXPECT_FALSE(task->downloads);
        EXPECT_FALSE(list.add({steered("late")}));
    }
    // The block has dropped the test's own references, so a count of zero shows that neither the
    // list nor a worker still holds a task, the refused one included.
    EXPECT_TRUE(waitFor([] { return SteeredTask::alive == 0; }));
}

TEST(DownloadPool, TakesTasksInOrder)
{
    CDownloadThreadPool pool;
    const auto first = steered("1"), second = steered("2"), third = steered("3"), removed = steered("4");
    pool.AddTask(first);
    pool.AddTask(removed);
    pool.AddTask(removed);
    pool.AddTask(second);
    pool.AddTaskToFront(third);
    // Tasks are added as 1, 4, 4, 2, then 3 goes to the front. Without 4 the order is 3, 1, 2, and
    // the count of 3 shows that adding it twice left no copy behind.
    pool.RemoveTask(removed);
    EXPECT_EQ(pool.GetWaitingTaskCount(), 3u);
    // Started only now, so the count above can't change meanwhile. With a single worker each task
    // must end before the next begins, which makes the order visible.
    pool.Start(1);
    for (const auto& task : {third, first, second}) {
        ASSERT_TRUE(waitFor([&] { return task->downloads.load(); }));
        task->notify(DownloadCompleted);
    }
    EXPECT_EQ(removed->starts, 0);
    pool.Stop();
    pool.AddTask(removed);
    EXPECT_EQ(pool.GetWaitingTaskCount(), 0u);
}

TEST(DownloadTimer, RunsAsItWasFirstStartedUntilItIsAskedToEnd)
{
    CPeriodicTimer timer;
    std::atomic<int> first = 0;
    std::atomic<int> second = 0;
    timer.StartTimer(1, [&] {
        if (++first == 3) timer.ExpireAsync();
    });
    // The timer is already running, so this call changes nothing and the first callback goes on to
    // 3.
    timer.StartTimer(1, [&] { ++second; });
    ASSERT_TRUE(waitFor([&] { return first == 3; }));
    timer.StartTimer(1, [&] { ++second; });
    ASSERT_TRUE(waitFor([&] { return second > 1; }));
    // The restarted timer has fired at least twice by now, and the callback that asked for the end
    // wasn't called again.
    EXPECT_EQ(first, 3);

    timer.Expire();
    timer.StartTimer(3'600'000, [] {});
    timer.Expire(); // doesn't wait for the hour to pass
}
