/*
 * Drives the sound window as a user does and checks what is heard, announced, recorded and logged
 * as operations. The window looks up its elements through the fixture, which is its controller
 * plugin as well as the test. What it plays is collected in room, and what it records lands in a
 * temporary folder, where soundOf decodes it. Notices and levels come back as signals, so the
 * tests wait for them rather than look at once. The widgets for the recording time and the wave
 * are also tested alone.
 */
#include "AudioInput.h"
#include "Microphone.h"
#include "Waiting.h"
#include "host/lib/Sorvik/media/SoundReader.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "playwindow/controller/Audio/AudioPlayController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/ui/Audio/AudioRecordTimer.h"
#include "playwindow/ui/Audio/AudioStreamPlayWnd.h"
#include "playwindow/ui/Audio/AudioWaveWidget.h"

#include <Halvine/InformationMgr.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>
#include <Vexacore/AudioInput.h>

#include <QApplication>
#include <QDir>
#include <QEventLoop>
#include <QLabel>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

extern "C" {
#include <libavformat/avformat.h>
}

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

/** What an ordinary player hears of a file. */
Sorvik::Samples soundOf(const QString& path)
{
    // Gives no samples for a file that can't be opened or that has more or fewer streams than one.
    // A failed avformat_open_input frees its context itself, so the early return has nothing to
    // close.
    AVFormatContext* file = nullptr;
    if (avformat_open_input(&file, qUtf8Printable(path), nullptr, nullptr) < 0) return {};
    Sorvik::Samples samples;
    const auto reader = file->nb_streams == 1 ? Sorvik::SoundReader::open(*file->streams[0]) : nullptr;
    AVPacket* packet = av_packet_alloc();
    // Without a reader the loop is skipped, but the packet and the file are still released below.
    // Each packet read holds a reference that must be given back before the next.
    while (reader && av_read_frame(file, packet) >= 0) {
        reader->decode(*packet);
        av_packet_unref(packet);
    }
    // The infinite limit takes all sound that has been decoded, whatever its time.
    if (reader) samples = reader->take(std::numeric_limits<double>::infinity());
    av_packet_free(&packet);
    avformat_close_input(&file);
    return samples;
}

// The order of the members matters: window is given this fixture while it is still being
// constructed, so the site and the inputs that FindElement uses are declared before it. The body
// of the destructor runs before the members go, so Salvik is shut down while window and room still
// exist.
class SoundAlone : public Test, public CLiveViewControllerPlugin
{
protected:
    static void SetUpTestSuite()
    {
        VexaGUIToolkit::installTranslations(*qApp);
        VexaGUIToolkit::ApplyTheme(*qApp);
    }

    SoundAlone()
    {
        // The world and the notes are shared by all tests in the process, so what an earlier one
        // left is cleared first. The folder for recordings is set before Salvik is initialised.
        site.reset();
        information().CloseAll();
        auto settings = world::LocalData::instance().video.settings();
        settings.recordPath = folder.path().toStdString();
        world::LocalData::instance().video.set(settings);
        Salvik::InitSalvik(nullptr, &localData);
        pane.resize(480, 270);
        window.resize(pane.size());
        pane.show();
        QObject::connect(&window, &AudioStreamPlayWnd::signalAudioPlayStatChanged,
                         [this](const auto& notice) { notices.push_back(notice.state); });
    }
    ~SoundAlone() override { Salvik::UninitSalvik(); }

    // The two inputs are looked up first and all other names go to the cameras. So cam-102 is
    // found, but as a camera and not as something that can be heard.
    vexacore::IElement* FindElement(const std::string& id) override
    {
        for (AudioInput* input : {&bridge, &lane})
            if (input->id == id) return input;
        return site.camera(id).get();
    }
    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    // Looks at all notices since the fixture was made, so one that came before the call counts as
    // well.
    bool hears(int state)
    {
        return waitFor([&] { return std::count(notices.begin(), notices.end(), state) > 0; });
    }
    bool play(const std::string& id = "mic-1")
    {
        // Levels come from another thread, on which a QSignalSpy would write while it is read here.
        QObject listener;
        // The listener lives in this thread, so the levels are counted here while events are
        // handled. More than two are awaited, to know that sound flows and not merely that the
        // start was accepted.
        int levels = 0;
        QObject::connect(&window, &AudioStreamPlayWnd::signalInsertDBPoint, &listener, [&] { ++levels; });
        return window.StartAudioPreview(id) && waitFor([&] { return levels > 2; });
    }
    QStringList recordings() const { return QDir(folder.path()).entryList({"*.m4a"}, QDir::Files); }
    std::vector<int> operations() const
    {
        std::vector<int> types;
        for (const auto& operation : site.session.operations()) types.push_back(operation.type);
        return types;
    }

    world::World& site = world::World::instance();
    QTemporaryDir folder;
    Microphone room;
    ostrel::CLocalDataManagerDelegate localData;
    AudioInput bridge{"mic-1", "cam-101"};
    AudioInput lane{"mic-2", "cam-102"};
    QWidget pane;
    AudioStreamPlayWnd window{&pane, this};
    std::vector<int> notices;
};

} // namespace

TEST_F(SoundAlone, IsHeardAsLoudAsTheUserWants)
{
    window.SetVolume(65535);
    ASSERT_TRUE(play());
    EXPECT_TRUE(window.IsSoundOpened());
    // Taking the sound empties the store, so the loudness below is measured on what arrives from
    // now on.
    room.take();
    ASSERT_TRUE(waitFor([&] { return loudness(room.take()) > 50; }));
    window.CloseSound();
    EXPECT_FALSE(window.IsSoundOpened());
    // Sound that was already on its way may still come out, so the first 100 ms are thrown away.
    // The 200 ms after them must be silent.
    QTest::qWait(100);
    room.take();
    QTest::qWait(200);
    EXPECT_EQ(loudness(room.take()), 0);
    EXPECT_TRUE(window.OpenSound());
    EXPECT_EQ(window.GetVolume(), 65535);
    EXPECT_THAT(notices, IsSupersetOf({11, 12}));
    window.StopAudioPreview();
    EXPECT_TRUE(hears(1));
    // Starting and stopping are logged, while switching the sound off and on in between leaves no
    // entry.
    EXPECT_THAT(operations(), ElementsAre(200, 201));
    const world::Operation started = site.session.operations()[0];
    EXPECT_EQ(started.elementType, 62);
    // The entry names the camera that the input belongs to, not the input.
    EXPECT_EQ(started.deviceName, site.camera("cam-101")->GetDeviceData().strDeviceName);
}

TEST_F(SoundAlone, SwitchedOffItIsHeardAgainFromTheNextStart)
{
    window.SetVolume(1000);
    ASSERT_TRUE(play());
    window.CloseSound();
    // Closing the sound lasts only until another input is started, and the volume chosen before is
    // kept.
    ASSERT_TRUE(play("mic-2"));
    EXPECT_TRUE(window.IsSoundOpened());
    EXPECT_EQ(window.GetVolume(), 1000);
}

TEST_F(SoundAlone, ARecordingEndsAfterAnHour)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(window.ToggleAudioRecord());
    // What there is so far can be heard, should the client be killed now.
    EXPECT_TRUE(waitFor([this] { return !soundOf(folder.filePath(recordings().value(0))).empty(); }));
    auto* timer = window.findChild<AudioRecordTimer*>();
    QEventLoop hour;
    QObject::connect(timer, &AudioRecordTimer::timeout, &hour, &QEventLoop::quit);
    // With an interval of 0 each tick for a second comes at once, so the hour passes in moments.
    // The loop was connected before, as it ends with the timeout alone.
    timer->findChild<QTimer*>()->setInterval(0);
    hour.exec();
    // Nobody toggles the recording here: the window has to end it on the timeout. The loop may
    // quit before the window has reacted, hence the wait.
    EXPECT_TRUE(waitFor([&] { return !window.IsAudioRecording() && !timer->isVisible(); }));
    EXPECT_EQ(recordings().size(), 1);
}

TEST_F(SoundAlone, KeepsEveryVolumeExactly)
{
    // All 65536 values are tried, as a conversion to another scale and back could be off by one
    // for some. The counter is an int because a quint16 would wrap to 0 and the loop would never
    // end.
    for (int volume = 0; volume <= 65535; ++volume) {
        window.SetVolume(quint16(volume));
        ASSERT_EQ(window.GetVolume(), volume);
    }
}

TEST_F(SoundAlone, ARecordingCanBePlayedAndLastsAsLongAsItTook)
{
    // The result tells whether a recording runs now, so false stands for one that couldn't start
    // as well as for one that was ended.
    EXPECT_FALSE(window.ToggleAudioRecord()) << "nothing plays yet";
    ASSERT_TRUE(play());
    ASSERT_TRUE(window.ToggleAudioRecord());
    auto* timer = window.findChild<AudioRecordTimer*>();
    EXPECT_TRUE(timer->isVisible());
    window.resize(300, 200);
    // The timer keeps 10 pixels from the right edge (300 - 290) and 50 from the bottom (200 -
    // 150). QRect::bottomRight lies one pixel inside the edge, hence the added point.
    EXPECT_EQ(timer->geometry().bottomRight() + QPoint(1, 1), QPoint(290, 150));
    QTest::qWait(1200);
    EXPECT_FALSE(window.ToggleAudioRecord());
    EXPECT_FALSE(timer->isVisible());
    ASSERT_TRUE(hears(3));
    ASSERT_EQ(recordings().size(), 1);
    const QString path = folder.filePath(recordings()[0]);
    EXPECT_EQ(information().ShownNotes(), QStringList("Saved: " + path));

    const auto sound = soundOf(path);
    // The recording ran for the 1200 ms of the pause, so it may last from 1.0 to 1.4 seconds.
    EXPECT_NEAR(double(sound.size()) / Sorvik::sampleRate, 1.2, 0.2);
    EXPECT_GT(loudness(sound), 50);
}

TEST_F(SoundAlone, TellsWhatGoesWrong)
{
    QSignalSpy unknown(window.findChild<AudioPlayController*>(), &AudioPlayController::signalShowErrorInfo);
    ASSERT_TRUE(play());
    // The first name belongs to nothing, the second to a camera that is no audio input. Both are
    // reported, and neither disturbs what is playing.
    for (const char* id : {"nobody", "cam-102"}) EXPECT_FALSE(window.StartAudioPreview(id));
    EXPECT_EQ(unknown.size(), 2);
    EXPECT_EQ(window.GetAudioInput(), &bridge) << "what played goes on";

    site.session.refuse(4, "mic-1");
    EXPECT_FALSE(window.ToggleAudioRecord());
    site.session.allowEverything();
    site.session.setDiskFull(true);
    EXPECT_FALSE(window.ToggleAudioRecord());
    EXPECT_TRUE(information().ShownErrors().join(' ').contains("disk is full"));
    site.session.setDiskFull(false);
    // The disk is full only after the recording has begun. It then ends by itself, and what was
    // written until then stays as a file.
    ASSERT_TRUE(window.ToggleAudioRecord());
    site.session.setDiskFull(true);
    ASSERT_TRUE(hears(5));
    EXPECT_TRUE(waitFor([&] { return !window.IsAudioRecording(); }));
    EXPECT_EQ(recordings().size(), 1);
    site.session.setDiskFull(false);

    site.camera("cam-101")->setOnline(false);
    ASSERT_TRUE(hears(7));
    // While the camera is offline a recording can be started but gets no sound. It leaves an error
    // and no file, so the one from before remains the only one.
    ASSERT_TRUE(window.ToggleAudioRecord());
    EXPECT_FALSE(window.ToggleAudioRecord());
    EXPECT_TRUE(waitFor([] { return information().ShownErrors().join(' ').contains("no sound to record"); }));
    EXPECT_EQ(recordings().size(), 1);
    site.camera("cam-101")->setOnline(true);
    ASSERT_TRUE(hears(6));

    // Unlike an unknown name, an input that the user may not hear does end what was playing.
    site.session.refuse(1, "mic-2");
    EXPECT_FALSE(window.StartAudioPreview("mic-2"));
    EXPECT_FALSE(window.IsAudioPreview()) << "the user turned away from the first one";
}

TEST_F(SoundAlone, AWindowMayCloseWhileItPlaysAndRecords)
{
    auto other = std::make_unique<AudioStreamPlayWnd>(&pane, this);
    ASSERT_TRUE(other->StartAudioPreview("mic-1"));
    ASSERT_TRUE(other->ToggleAudioRecord());
    QTest::qWait(200);
    // The window is destroyed without a stop. It must still finish the file and log the end of the
    // preview.
    other.reset();
    EXPECT_EQ(recordings().size(), 1);
    EXPECT_THAT(operations(), ElementsAre(200, 201));
}

TEST(AudioRecordTimer, EndsARecordingAfterAnHour)
{
    AudioRecordTimer timer;
    QSignalSpy hour(&timer, &AudioRecordTimer::timeout);
    timer.Start();
    const auto* time = timer.findChild<QLabel*>("labelTime");
    EXPECT_EQ(time->text(), "00:00");
    auto* second = timer.findChild<QTimer*>();
    ASSERT_TRUE(second);
    second->setInterval(0);
    // Direct connections are called in the order in which they were made, so the timer has stopped
    // before the loop quits. One tick more would spoil both the text and the count.
    QObject::connect(&timer, &AudioRecordTimer::timeout, &timer, &AudioRecordTimer::Stop);
    QEventLoop loop;
    QObject::connect(&timer, &AudioRecordTimer::timeout, &loop, &QEventLoop::quit);
    loop.exec();
    EXPECT_EQ(time->text(), "60:00");
    EXPECT_FALSE(timer.isVisible());
    EXPECT_EQ(hour.size(), 1);
}

TEST(AudioWave, ShowsTheNewestLevelsBeforeACursor)
{
    CAudioWaveWidget wave;
    wave.resize(100, 60);
    // Counts the columns that have the colour of a bar in the middle row, at 30 of 60 pixels.
    const auto bars = [&] {
        const QImage picture = wave.grab().toImage();
        int count = 0;
        for (int x = 0; x < picture.width(); ++x) count += qRed(picture.pixel(x, 30)) == 244;
        return count;
    };
    EXPECT_EQ(bars(), 0);
    // Of the 40 levels only the newest 28 fit, and the last one is the loudest. Bars stand three
    // pixels apart, so the newest is at 27 * 3 = 81 and the cursor at 84. At height 10 the loud
    // bar alone is tall enough to be seen.
    for (int i = 0; i < 40; ++i) wave.onDbCallBack(i < 39 ? 5 : 25);
    EXPECT_EQ(bars(), 28);
    const QImage picture = wave.grab().toImage();
    EXPECT_EQ(qRed(picture.pixel(27 * 3, 10)), 244) << "the newest is the loud one";
    EXPECT_NE(qRed(picture.pixel(26 * 3, 10)), 244);
    EXPECT_EQ(picture.pixel(28 * 3, 10), 0xffffffff);
    wave.ClearWave();
    EXPECT_EQ(bars(), 0);
}
