/*
 * Plays and records an analysis task through TaskLiveViewController, using the pane and surface of
 * the live view fixture. The fixture also serves as the controller's lookup for elements, which is
 * how the task gets in place of a camera. Results arrive through the event loop as signals,
 * messages and logged operations, so most steps wait for them.
 */
#include "AnalysisTask.h"
#include "LiveViewFixture.h"

#include "playwindow/controller/LiveView/TaskLiveViewController.h"

#include <QSignalSpy>
#include <QThread>

using namespace testing;

namespace
{

class TaskLiveView : public LiveView
{
protected:
    // The task answers to its own id and hides a camera of the same id. Other ids go on to the
    // cameras, so "cam-102" is found but is no task, and the controller refuses it.
    vexacore::IElement* FindElement(const std::string& id) override
    {
        return id == task.GetElementID() ? &task : LiveView::FindElement(id);
    }

    // Declared before the controller, so it is destroyed after it.
    AnalysisTask task{camera("cam-101")};
    TaskLiveViewController tasks{&pane, this};
};

} // namespace

TEST_F(TaskLiveView, ShowsAndRecordsATask)
{
    QSignalSpy refused(&tasks, &TaskLiveViewController::signalShowErrorInfo);
    EXPECT_FALSE(tasks.StartPreview("cam-102", surface.winId()));
    ASSERT_EQ(refused.size(), 1);
    EXPECT_EQ(refused[0], (QVariantList{2, 427}));

    QSignalSpy succeeded(&tasks, &TaskLiveViewController::signalPlaySucceed);
    ASSERT_TRUE(tasks.StartPreview("cam-101", surface.winId()));
    ASSERT_TRUE(waitFor([&] { return !succeeded.isEmpty(); }));
    ASSERT_TRUE(tasks.StartRecord());
    // Asking again while it records succeeds too, but starts nothing: one file and four operations
    // are all that is left at the end.
    EXPECT_TRUE(tasks.StartRecord());
    const auto presented = [&] { return surface.videoScreen()->counts().presented; };
    const int before = presented();
    // Six more pictures on the screen give the recording something to hold.
    ASSERT_TRUE(waitFor([&] { return presented() > before + 5; }));
    tasks.StopPreview();
    // StopPreview() also ends the recording, whose last operation is logged only later.
    ASSERT_TRUE(waitFor([&] { return operations().size() == 4; }));
    EXPECT_THAT(operations(), ElementsAre(200, 201, 205, 206));
    const world::Operation started = world::World::instance().session.operations()[0];
    EXPECT_EQ(started.elementType, 61);
    EXPECT_EQ(started.deviceName, camera("cam-101")->GetDeviceData().strDeviceName);
    EXPECT_EQ(files("*.mp4").size(), 1);
}

TEST_F(TaskLiveView, KeepsQuietAboutATaskThatTheUserHasLeft)
{
    QSignalSpy succeeded(&tasks, &TaskLiveViewController::signalPlaySucceed);
    camera("cam-101")->setOnline(false);
    ASSERT_TRUE(tasks.StartPreview("cam-101", surface.winId()));
    QThread::msleep(300); // its failure waits for the event loop
    // The failure is already queued but not delivered. qWait() then runs the event loop, and the
    // late failure must be dropped without message or signal.
    tasks.StopPreview();
    QTest::qWait(300);
    EXPECT_TRUE(information().ShownErrors().isEmpty());
    EXPECT_TRUE(succeeded.isEmpty());
}

TEST_F(TaskLiveView, TellsOfAnInterruptionAndOfItsEnd)
{
    QSignalSpy succeeded(&tasks, &TaskLiveViewController::signalPlaySucceed);
    ASSERT_TRUE(tasks.StartPreview("cam-101", surface.winId()));
    ASSERT_TRUE(waitFor([&] { return succeeded.size() == 1; }));
    camera("cam-101")->setOnline(false);
    // The same signal reports start and interruption. Its first argument tells them apart, and is
    // false the second time.
    ASSERT_TRUE(waitFor([&] { return succeeded.size() == 2; }));
    EXPECT_FALSE(succeeded[1][0].toBool());
    EXPECT_TRUE(isShown(information().ShownErrors(), "Queue length"));
    camera("cam-101")->setOnline(true);
    ASSERT_TRUE(waitFor([&] { return isShown(information().ShownNotes(), "Queue length"); }));
}
