/*
 * Triggers the download entry of a playback window's menu, once for a camera and once for an audio
 * input, and checks the task that this adds to the download client.
 */
#include "AudioInput.h"
#include "PlaybackFixture.h"

#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

#include <Halvine/DownloadComm.h>
#include <Sorvik/PlayLocalFile.h>

using namespace testing;
using namespace VexaPlayWindow;

/** What a window plays is downloaded from its menu, whether it is a camera's or an audio input's. */
TEST_F(Playback, ItsMenuDownloadsIt)
{
    QWidget pane;
    Menu menu(&pane);
    menu.CreateMenu({Entry::Download});
    CInstantPlaybackDisplayWnd shown(&menu, &pane);
    AudioInput input("mic-1", "cam-101");
    // One client serves the whole process, so each pass has to remove its task again, or size()
    // and at(0) would meet the one before.
    auto& client = Halvine::DownloadComm::Instance();

    menu.GetAction(Entry::Download)->trigger();
    EXPECT_TRUE(client.tasks().empty()) << "nothing is played";
    const std::pair<vexacore::IElement*, const char*> played[] = {{camera().get(), "Harbour_Bridge"},
                                                                  {&input, "microphone"}};
    for (const auto& [element, name] : played) {
        QSignalSpy started(shown.GetController(), &Controller::SignalPlaybackStarted);
        const auto at = [this](std::int64_t seconds) {
            return QDateTime::fromSecsSinceEpoch(past + seconds);
        };
        ASSERT_TRUE(shown.StartPlaybackByRanges(element, {{at(0), at(60)}}, past + 57));
        ASSERT_TRUE(waitFor([&] { return started.count() == 1; }));
        menu.GetAction(Entry::Download)->trigger();
        // Asked anew at each call, since updateType changes while the wait below runs.
        const auto only = [&] { return client.tasks().at(0); };
        ASSERT_EQ(client.tasks().size(), 1u);
        EXPECT_THAT(only().name, HasSubstr(name));
        ASSERT_TRUE(waitFor([&] { return only().updateType == "autoStop"; }));
        Sorvik::CPlayLocalFile file;
        if (element == camera().get()) {
            ASSERT_TRUE(file.StartPlay(only().filePath, 0, {}));
            // The replay began 57 seconds into a range of 60, so the file holds about three
            // seconds instead of the whole minute.
            EXPECT_NEAR(file.GetBegTime(), past + 57, 2) << "from where the replay began";
            EXPECT_NEAR(file.GetEndTime(), past + 60, 1);
        }
        client.remove(only().guid);
    }
}
