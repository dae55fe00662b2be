/*
 * Replays a microphone's recording by time range, then checks that its level is drawn as a wave
 * and that a clip cut from the replay is listed under the microphone's own id, not its camera's.
 */
#include "AudioInput.h"
#include "PlaybackFixture.h"

#include "playwindow/ui/Audio/AudioWaveWidget.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

using namespace testing;
using namespace VexaPlayWindow;

TEST_F(Playback, ARecordedSoundShowsItsWave)
{
    AudioInput microphone("mic-1", "cam-101");
    CInstantPlaybackDisplayWnd window(nullptr, nullptr);
    window.resize(400, 300);
    window.show();
    const auto time = [](std::int64_t seconds) { return QDateTime::fromSecsSinceEpoch(seconds); };
    ASSERT_TRUE(window.StartPlaybackByRanges(&microphone, {{time(past), time(past + hour)}}, past + 100));
    auto* wave = window.findChild<CAudioWaveWidget*>();
    ASSERT_TRUE(waitFor([&] { return wave->isVisible(); }));
    // A bar crosses the middle of the first column once a level has come.
    EXPECT_TRUE(waitFor([&] { return qRed(wave->grab().toImage().pixel(0, 150)) == 244; }));

    ASSERT_TRUE(window.GetController()->StartClips());
    // The clip needs a second of playing behind it before StopPlayback, which here has to finish
    // the clip as well.
    ASSERT_TRUE(waitFor([&] { return window.GetController()->GetOSDTime() > past + 101; }));
    window.StopPlayback();
    ASSERT_TRUE(waitFor([&] { return !files("*.jpg").isEmpty(); }));
    EXPECT_TRUE(waitFor([&] { return listed(files("*.mp4")[0]).elementId == "mic-1"; }));
}
