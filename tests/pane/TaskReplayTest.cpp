/*
 * Takes one pane from the live view of a task to a replay of its last minute and back again. The
 * task stands in for a camera in the fixture's plugin, and a playback plugin says which hours can
 * be replayed. The steps build on each other and can't change places: a search that is cancelled,
 * a replay with download, seek, stop and recording, the return to live view, and a replay that
 * ends because the camera goes offline.
 */
#include "AnalysisTask.h"
#include "PaneTest.h"
#include "host/world/recordings/Archive.h"
#include "playwindow/controller/LiveView/LiveViewPlaybackPlugin.h"
#include "playwindow/controller/Playback/TaskPlaybackController.h"
#include "playwindow/menus/TaskPlaybackMenuMgr.h"

#include <Halvine/DownloadComm.h>
#include <VexaGUIToolkit/Menu.h>

namespace
{

// Each call reads the clock anew, so the hours move on while the test runs. They end one minute
// before now and are two archive files long.
struct LastHours : CLiveViewPlaybackPlugin
{
    std::int64_t begin() override { return end() - 2 * world::Archive::fileSeconds; }
    std::int64_t end() override { return QDateTime::currentSecsSinceEpoch() - 60; }
    std::int64_t present() override { return end(); }
};

TEST_F(PaneTest, ATaskIsReplayedAndItsLiveViewComesBack)
{
    LastHours times;
    AnalysisTask task(site().camera("cam-101"));
    cameras.task = &task;
    // The fixture's pane was made without a playback plugin, so one that has it takes its place.
    delete pane;
    pane = new CStreamPlayWindowWithTask({}, {}, &cameras, &times, &window, true, 1, true);
    pane->resize(640, 380);
    pane->show();
    ASSERT_TRUE(pane->StartTaskLiveView(task.GetElementID()));
    ASSERT_TRUE(waitFor([&] { return showsPicture(); }));

    QSignalSpy results(pane, &CStreamPlayWindowWithTask::signalPlaybackResult);
    pane->findChild<TaskLiveviewMenuMgr*>()->GetAction(TaskLiveviewMenuMgr::Minute1)->trigger();
    const auto* const search = pane->findChild<VexaPlayWindow::TaskFileSearch*>();
    EXPECT_TRUE(search->IsSearching());
    pane->StopTaskLiveView();
    EXPECT_FALSE(search->IsSearching()) << "it would bring the task back";
    ASSERT_TRUE(pane->StartTaskLiveView(task.GetElementID()));

    // Taken before the search starts, while the upper limit below reads the clock again. If this
    // is 1000 and three seconds pass, times from 990 to 1013 will do.
    const std::int64_t asked = times.present() - 60;
    pane->findChild<TaskLiveviewMenuMgr*>()->GetAction(TaskLiveviewMenuMgr::Minute1)->trigger();
    ASSERT_TRUE(waitFor([&] { return pane->Content().toolBar() == PaneToolBar::TaskPlayback; }));
    // A result of the search that was stopped would make this two.
    EXPECT_EQ(results.size(), 1);
    auto* player = pane->findChild<VexaPlayWindow::TaskPlaybackController*>();
    EXPECT_TRUE(waitFor([&] { return player->GetOSDTime() > 0 && showsPicture(); }));
    EXPECT_GE(player->GetOSDTime(), asked - 10);
    EXPECT_LE(player->GetOSDTime(), times.present() - 60 + 10);

    auto& downloads = Halvine::DownloadComm::Instance();
    pane->DownloadTaskPlaybackSpan("test");
    ASSERT_TRUE(waitFor([&] { return downloads.tasks().size() == 1; }));
    // The list of downloads is shared by the whole process, so the entry mustn't stay for later
    // tests.
    downloads.remove(downloads.tasks().front().guid);

    auto* menu = pane->findChild<TaskPlaybackMenuMgr*>();
    // Lies far before the minute that was asked for, so the seek has to leave that span.
    const std::int64_t earliest = times.begin() + 10;
    player->SetPlaybackTime(earliest);
    EXPECT_TRUE(waitFor([&] { return qAbs(player->GetOSDTime() - earliest) < 10; }))
        << "back beyond the start";
    menu->GetAction(TaskPlaybackMenuMgr::Stop)->trigger();
    EXPECT_FALSE(player->IsPlaybacking());
    ASSERT_TRUE(waitFor([&] { return menu->GetAction(TaskPlaybackMenuMgr::Pause)->text() == "Play"; }));
    menu->GetAction(TaskPlaybackMenuMgr::Pause)->trigger();
    // A player that went on from where the seek had led would need more than 100 seconds to get
    // here.
    EXPECT_TRUE(waitFor([&] { return player->GetOSDTime() > earliest + 100; })) << "from its begin again";

    QAction* const recording = menu->GetAction(TaskPlaybackMenuMgr::Recording);
    // Comparing with the earlier text keeps the check free of the wording.
    const QString offer = recording->text();
    recording->trigger();
    EXPECT_TRUE(waitFor([&] { return recording->text() != offer; }));

    menu->GetAction(TaskPlaybackMenuMgr::SwitchToLiveView)->trigger();
    EXPECT_EQ(pane->Content().toolBar(), PaneToolBar::TaskLiveView);
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));

    // A replay that breaks off makes room, too.
    pane->findChild<TaskLiveviewMenuMgr*>()->GetAction(TaskLiveviewMenuMgr::Minute1)->trigger();
    ASSERT_TRUE(waitFor([&] { return pane->Content().toolBar() == PaneToolBar::TaskPlayback; }));
    site().camera("cam-101")->setOnline(false);
    EXPECT_TRUE(waitFor([&] { return pane->Content().toolBar() == PaneToolBar::TaskLiveView; }));
    EXPECT_EQ(results.last()[0], false);
    pane->StopLiveView();
    // The pane was given the addresses of task and times, which end with this function, so it has
    // to go now. The null that is left keeps the fixture from deleting it twice.
    delete std::exchange(pane, nullptr);
}

} // namespace
