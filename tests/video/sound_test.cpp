/*
 * Tests sound from the camera's film or street to the speaker and into recordings. The microphone
 * stands in for the speaker and hands over what has been played since it was last emptied, so a
 * test empties it before it measures something new. The film made here changes picture and tone at
 * the same moment, which lets a recording show whether the two have stayed together. Pitch, length
 * and loudness are compared within tolerances, since playing and encoding alter single samples.
 */
#include "VideoTest.h"

#include "host/lib/Sorvik/media/VideoReader.h"
#include "host/lib/Sorvik/media/VideoWriter.h"
#include "host/world/scene/StreetSound.h"

#include <Keel/Error.h>
#include <Sorvik/FormatConverter.h>

#include <QElapsedTimer>
#include <algorithm>

using namespace Salvik;
using Sorvik::sampleRate;
using Sorvik::Samples;

namespace
{

constexpr double pitch = 440;
constexpr int frameMs = 40;

/** A film of two seconds. In its second half, a white picture and a loud tone follow a black one and a soft tone. */
std::string makeFilm(const QString& folder)
{
    const auto path = (folder + "/film.mp4").toStdString();
    const auto writer = Sorvik::VideoWriter::create(path, {320, 180}, 0, true);
    // Counts on through the whole film, so that the wave runs without a break from one picture to
    // the next.
    int played = 0;
    for (int i = 0; i < 50; ++i) {
        const bool bright = i >= 25;
        const auto frame = drawFrame({320, 180}, [&](QPainter& painter) {
            if (bright) painter.fillRect(0, 0, 320, 180, Qt::white);
        });
        // The sound of a picture comes with the next one.
        Samples tone(i ? sampleRate * frameMs / 1000 : 0);
        // Picture 25 is the first bright one, at 25 * 40 = 1000 milliseconds. Its sound is handed
        // over with picture 26, so comparing with > 25 makes the tone loud at that same second.
        for (auto& sample : tone)
            sample =
                std::int16_t((i > 25 ? 10000 : 1000) * std::sin(2 * M_PI * pitch * played++ / sampleRate));
        writer->addWhole(frame, i * frameMs, tone);
    }
    EXPECT_TRUE(writer->finish());
    return path;
}

// Counts the upward passes through zero, one for each wave: 880 of them in two seconds make 440.
// The samples must not be empty, as their number is the divisor.
double pitchOf(const Samples& samples)
{
    int waves = 0;
    for (std::size_t i = 1; i < samples.size(); ++i) waves += samples[i - 1] < 0 && samples[i] >= 0;
    return double(waves) * sampleRate / double(samples.size());
}

struct Changes
{
    // Stays at -1 when no change is found.
    double picture = -1;
    double sound = -1;
};

/** The seconds at which a recording of the film first turns from dark to bright and from soft to loud. */
Changes changesIn(const std::string& path)
{
    const std::atomic<bool> never = false;
    const auto reader = Sorvik::VideoReader::open(path, never);
    Changes changes;
    if (!reader || !reader->hasSound()) return changes;
    // A recording may begin in the bright half of the film, so brightness only counts once
    // darkness has been seen. The sound is treated likewise below.
    bool dark = false;
    while (const auto frame = reader->read()) {
        const bool bright = Sorvik::toImage(frame).pixelColor(100, 100).red() > 128;
        if (dark && bright && changes.picture < 0) changes.picture = reader->secondsOf(frame);
        dark |= !bright;
    }
    // Fetched after the last picture has been read, with no limit in time, so that it is the sound
    // of the whole file.
    const auto sound = reader->takeSound(std::numeric_limits<double>::infinity());
    constexpr int step = sampleRate / 100;
    bool soft = false;
    for (int i = 0; i + step < int(sound.size()) && changes.sound < 0; i += step) {
        const double level = loudness({sound.begin() + i, sound.begin() + i + step});
        if (soft && level > 5000) changes.sound = double(i) / sampleRate;
        // The gaps between the limits keep silence from passing for the soft tone, and the passage
        // between the tones from passing for either.
        soft |= level > 300 && level < 2000;
    }
    return changes;
}

} // namespace

TEST_F(VideoTest, SoundOfAFileHasItsPitchLengthAndVolume)
{
    const auto film = makeFilm(folder.path());
    camera->change([&](auto& settings) { settings.source = film; });
    play();
    QTest::qWait(200);
    EXPECT_TRUE(microphone.take().empty());

    preview.SetVolume(0xffff);
    ASSERT_TRUE(preview.OpenSound());
    QElapsedTimer time;
    time.start();
    // One whole round, wherever it begins.
    QTest::qWait(2000);
    const auto heard = microphone.take();
    EXPECT_NEAR(double(heard.size()) / sampleRate, time.elapsed() / 1000.0, 0.15);
    EXPECT_NEAR(pitchOf(heard), pitch, 5);
    EXPECT_NEAR(loudness(heard), 7100, 700);

    preview.SetVolume(0xffff / 4);
    // Drops what was still played at the former volume.
    microphone.take();
    QTest::qWait(2000);
    EXPECT_NEAR(loudness(microphone.take()), 7100 / 4, 200);

    preview.CloseSound();
    EXPECT_FALSE(preview.IsOpenSound());
    microphone.take();
    QTest::qWait(200);
    EXPECT_TRUE(microphone.take().empty());
}

TEST_F(VideoTest, RecordingHoldsTheSoundInTimeWithThePicture)
{
    const auto film = makeFilm(folder.path());
    camera->change([&](auto& settings) { settings.source = film; });
    play();
    ASSERT_TRUE(preview.StartRecord());
    // The film lasts two seconds, so even a recording that begins just after the change meets the
    // next one within that time.
    QTest::qWait(3200);
    preview.StopRecord();
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    // The speaker stayed closed; recording gets its sound without OpenSound().
    EXPECT_TRUE(microphone.take().empty());

    const auto path = listener.last(RecordFileFinished).text;
    Sorvik::CAVIConverter converter;
    converter.setConvertParam(path, path + ".avi");
    ASSERT_TRUE(converter.startConvert(false));
    for (const auto& file : {path, path + ".avi"}) {
        const auto changes = changesIn(file);
        EXPECT_GE(changes.picture, 0) << file;
        // A busy machine shows pictures late; sound is only moved when it is off by more than a tenth of a second.
        EXPECT_NEAR(changes.sound, changes.picture, 0.15) << file;
    }
}

TEST_F(VideoTest, StreetIsHeard)
{
    play();
    ASSERT_TRUE(preview.OpenSound());
    EXPECT_TRUE(waitFor([&] { return loudness(microphone.take()) > 50; }));

    const auto loudnessAt = [](float distance) {
        world::Vehicle bus;
        bus.kind = world::VehicleKind::Bus;
        bus.foot = {0, distance, 0};
        world::StreetSound street(sampleRate);
        // The first second is thrown away and only the following one is measured.
        street.next({bus}, {}, sampleRate);
        return loudness(street.next({bus}, {}, sampleRate));
    };
    EXPECT_GT(loudnessAt(5), 3 * loudnessAt(60));
}

TEST_F(VideoTest, ComputerWithoutSpeakerRefusesSound)
{
    play();
    setSpeakers([] { return nullptr; });
    EXPECT_FALSE(preview.OpenSound());
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{4, 1605}));
    EXPECT_FALSE(preview.IsOpenSound());
    // A refused opening is reported through the return value and the last error, not as an event.
    EXPECT_EQ(listener.count(SoundOpened), 0);
}
