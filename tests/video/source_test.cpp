/*
 * Plays films, streams and a single picture from local paths, HTTP, UDP and a pipe through the
 * camera preview, and checks what is shown, heard, recorded and reported. The sources are made by
 * makeFilm, and send turns such a film into an MPEG transport stream, as a file or over UDP. A
 * test sets the camera's source, starts the preview and then waits for events or for more
 * presented pictures. Where exact times matter, a VideoReader reads the source or the recording
 * directly. Threads that send in real time share flags and strings with their test, so these are
 * declared before the thread.
 */
#include "VideoTest.h"
#include "download/HttpServer.h"
#include "host/lib/Salvik/CameraSound.h"
#include "host/lib/Sorvik/media/VideoReader.h"
#include "host/world/ClientFolder.h"

#include <Keel/UnfinishedFile.h>
#include <Sorvik/PlayLocalFile.h>

#include <QElapsedTimer>
#include <QPainter>
#include <QRegularExpression>
#include <QtEndian>

#include <sys/stat.h>
#include <unistd.h>

using namespace Salvik;

namespace
{

// Gives the file's bytes unchanged, zero bytes included. A file that can't be opened fails the
// test without stopping it, and the caller goes on with an empty string.
std::string contentOf(const std::string& path)
{
    QFile file(QString::fromStdString(path));
    EXPECT_TRUE(file.open(QIODevice::ReadOnly));
    return file.readAll().toStdString();
}

/** Sends a film as a camera sends its stream. The times go on from the given second, and can be waited for. */
void send(const std::string& film, const std::string& address, double begin = 0,
          const std::function<void(double)>& waitUntil = {})
{
    copyFilm(film, address, "mpegts", [&](AVPacket& packet, AVRational timeBase) {
        // The begin is given in seconds and becomes ticks of the stream: with a time base of
        // 1/90000, 2 seconds are 180000 ticks. Both times move by the same amount, so the distance
        // between decoding and showing a picture stays.
        const auto shift = std::llround(begin / av_q2d(timeBase));
        packet.pts += shift;
        packet.dts += shift;
        // The wait goes by the decoding time, because packets leave in that order. The
        // presentation time can step back from one packet to the next. The callback gets the time
        // with the shift already in it.
        if (waitUntil) waitUntil(double(packet.dts) * av_q2d(timeBase));
    });
}

/** Each process has an own one, so that two runs don't hear each other. */
std::string liveAddress()
{
    // The process number is spread over the last two bytes of a loopback address: 4660 gives
    // 127.1.18.52. Numbers that are a multiple of 65536 apart would share an address.
    const auto host = "127.1." + std::to_string(getpid() / 256 % 256) + '.' + std::to_string(getpid() % 256);
    return "udp://" + host + ":5004?localaddr=" + host;
}

/** The slices of an H.264 picture name parameters that nobody has sent. */
void makeUnreadable(AVPacket& packet)
{
    // The data of a packet can be shared with other references, so it needs a buffer of its own
    // before it is overwritten.
    ASSERT_EQ(av_packet_make_writable(&packet), 0);
    // Each unit starts with its length in four big-endian bytes, as in MP4, so a unit of 100 bytes
    // at 0 puts the next one at 104. This doesn't work on data with start codes. The margin of 8
    // keeps the length, the type byte and the three bytes written after it inside the packet.
    // Units of other types than 1 and 5 stay as they are, so the parameters themselves still
    // arrive.
    for (int slice = 0; slice + 8 < packet.size;
         slice += 4 + int(qFromBigEndian<quint32>(packet.data + slice)))
        if (const int type = packet.data[slice + 4] & 31; type == 1 || type == 5)
            std::ranges::copy(std::array<std::uint8_t, 3>{0x88, 0x00, 0x80}, packet.data + slice + 5);
}

} // namespace

class SourceTest : public VideoTest
{
protected:
    // The source is set before the preview starts, so the first connection already goes there.
    void playFrom(const std::string& address)
    {
        camera->change([&](auto& settings) { settings.source = address; });
        play();
    }
    /** A film of two seconds, as a stream that a server can send. */
    std::string streamFile()
    {
        const auto path = folder.filePath("stream.ts").toStdString();
        // A plain path serves as the address here, so the stream is written to a file. No wait is
        // passed, which makes it as fast as the disk allows.
        send(makeFilm(folder.path(), regularTimes(50)), path);
        return path;
    }
    int shown() const { return surface.videoScreen()->counts().presented; }
    // Counts from the moment of the call, so pictures shown earlier don't help. It gives false if
    // they don't come within the patience of waitFor.
    bool goesOn(int pictures)
    {
        const int before = shown();
        return waitFor([&] { return shown() >= before + pictures; });
    }
};

TEST_F(SourceTest, AFilmWhoseTimesJumpAheadPlaysOn)
{
    auto times = regularTimes(50);
    // The times leap after ten pictures. Those ten are too few for the 40 awaited below, so
    // playing must get across the gap instead of waiting it out.
    for (std::size_t i = 10; i < times.size(); ++i) times[i] += 3'600'000;
    playFrom(makeFilm(folder.path(), times));
    EXPECT_TRUE(goesOn(40));
}

TEST_F(SourceTest, AFilmFromTheWebKeepsItsPaceAndStartsAgain)
{
    HttpServer server({.body = contentOf(makeFilm(folder.path(), regularTimes(50)))});
    playFrom("http://127.0.0.1:" + std::to_string(server.port()) + "/film.mp4");
    QElapsedTimer clock;
    clock.start();
    // The film has 50 pictures at 25 a second, so 75 of them are the whole film and half of it
    // again, which takes 3 seconds. A player that showed pictures as fast as they are downloaded
    // would be done far too early.
    ASSERT_TRUE(goesOn(75));
    EXPECT_NEAR(clock.elapsed(), 3000, 700);
    // Starting again is not news for the user: it counts neither as a break nor as another first
    // picture.
    EXPECT_EQ(listener.count(StreamBroken), 0);
    EXPECT_EQ(listener.count(FirstPicture), 1);
}

TEST_F(SourceTest, AStreamThatStoodStillIsLiveAgain)
{
    constexpr int pictures = 150;
    const std::string film = makeFilm(folder.path(), regularTimes(pictures), {320, 180}, true);
    ASSERT_TRUE(QDir(folder.path()).mkdir("end"));
    const std::string end = makeFilm(folder.filePath("end"), regularTimes(50), {320, 240});
    const std::string address = liveAddress();
    // The thread uses the strings above by reference. It is declared after them, so that even when
    // an assertion leaves the test early, it is joined before they are destroyed.
    std::jthread sender([&] {
        const auto start = std::chrono::steady_clock::now();
        const auto sendAt = [&](double time) {
            // What is due between seconds 1 and 3 is held back and leaves in one burst at second
            // 3: a packet due at 1.5 comes 1.5 seconds late. From second 3 on all is punctual
            // again.
            const double held = 1 < time && time < 3 ? 3 : time;
            std::this_thread::sleep_until(start + std::chrono::duration<double>(held));
        };
        // The first film lasts 150 / 25 = 6 seconds. The second one carries times from 0 again, so
        // the 6 seconds are added to its waiting alone: its packet for 0.5 leaves at 6.5.
        send(film, address, 0, sendAt);
        // The camera has begun its times anew.
        send(end, address, 0, [&](double time) { sendAt(pictures / 25.0 + time); });
    });
    playFrom(address);
    ASSERT_TRUE(preview.OpenSound());
    ASSERT_TRUE(preview.StartRecord());
    // The other size comes with the second film.
    ASSERT_TRUE(waitFor([&] { return listener.count(PictureSizeChanged) > 1; }));
    // The stall makes about 50 pictures late. Fewer than 125 of the 150 may be shown, which proves
    // that late ones are dropped rather than shown one after the other with a lasting delay.
    EXPECT_LT(shown(), pictures - 25);
    EXPECT_GT(shown(), 25);
    // Samples divided by the rate are seconds. Of the 6 seconds sent, less than 5 may have been
    // heard.
    const double heard = double(microphone.take().size()) / Sorvik::sampleRate;
    EXPECT_LT(heard, pictures / 25.0 - 1) << "late sound would stay behind the pictures";
    EXPECT_GT(heard, 1);

    // The recording has what was left out, each picture at its time.
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    const std::atomic<bool> never = false;
    const auto recorded = Sorvik::VideoReader::open(listener.last(RecordFileFinished).text, never);
    ASSERT_TRUE(recorded);
    int count = 0;
    double last = 0;
    // The loop ends with the first frame that converts to false. Picture n has to lie between n /
    // 25 - 1 and n / 25 + 0.3 seconds, so picture 100 between 3 and 4.3.
    for (Sorvik::Frame frame; (frame = recorded->read()); ++count) {
        const double time = recorded->secondsOf(frame);
        // A busy computer takes the first pictures late, which makes all that follow seem early.
        ASSERT_GT(time, count / 25.0 - 1);
        ASSERT_LT(time, count / 25.0 + 0.3);
        ASSERT_LT(time - last, 0.6) << "the stall leaves no hole";
        last = time;
    }
    // A recording that broke off during the stall would keep to all the limits above, so it must
    // also reach beyond second 3, when the stream resumed.
    EXPECT_GT(last, 4);

    // The second film is sent to its end before the preview stops. The first recording finished
    // without being told to, and recording went on in another file, which StopPreview now finishes
    // as the second.
    sender.join();
    preview.StopPreview();
    ASSERT_TRUE(waitForEvent(RecordFileFinished, 2));
    const auto next = Sorvik::VideoReader::open(listener.last(RecordFileFinished).text, never);
    ASSERT_TRUE(next);
    // The second file begins about where the first one ends: if the last picture is at second 5,
    // the creation times may lie 3 to 7 seconds apart.
    EXPECT_NEAR(double(next->creationTime() - recorded->creationTime()), last, 2);
}

TEST_F(SourceTest, AStreamThatCannotBeReadAnyMoreIsConnectedAnew)
{
    // Twenty seconds of film, of which the pictures after second 2 can't be decoded. Data keeps
    // arriving, so a mere lack of packets can't be what breaks the stream.
    const std::string film = makeFilm(folder.path(), regularTimes(500));
    std::atomic<bool> isOver = false;
    std::jthread sender([&] {
        const auto start = std::chrono::steady_clock::now();
        copyFilm(film, liveAddress(), "mpegts", [&](AVPacket& packet, AVRational timeBase) {
            const double time = double(packet.dts) * av_q2d(timeBase);
            // As after a change of the codec.
            if (time > 2) makeUnreadable(packet);
            // Once the test has its answer, the rest is sent without waiting. Otherwise joining
            // the thread would take up to twenty seconds.
            if (!isOver) std::this_thread::sleep_until(start + std::chrono::duration<double>(time));
        });
        isOver = true;
    });
    playFrom(liveAddress());
    EXPECT_TRUE(waitForEvent(StreamBroken));
    // The exchange does two things at once: it tells whether the sender had already finished, and
    // it releases the sender from its waiting.
    EXPECT_FALSE(isOver.exchange(true)) << "pictures still come";
}

TEST_F(SourceTest, ANewShapeIsToldWithoutANewConnection)
{
    std::string stream = contentOf(streamFile());
    // The second part begins at second 2, where the 50 pictures of the first end, so the times run
    // on across the seam. Transport streams can be joined byte by byte, as is done next.
    send(makeFilm(folder.path(), regularTimes(50), {320, 240}), folder.filePath("wide.ts").toStdString(), 2);
    stream += contentOf(folder.filePath("wide.ts").toStdString());
    HttpServer server({.body = stream, .tellsLength = false});
    playFrom("http://127.0.0.1:" + std::to_string(server.port()) + "/live.ts");
    // The first size is reported as a change, too, so the new shape is the second such event. The
    // single first picture shows that the connection was kept.
    EXPECT_TRUE(waitForEvent(PictureSizeChanged, 2));
    EXPECT_EQ(listener.count(FirstPicture), 1);
}

TEST_F(SourceTest, AStreamThatHangsEndsWithItsLastWholePicture)
{
    const std::string stream = contentOf(streamFile());
    HttpServer server({.body = stream, .stallsAfter = stream.size() * 9 / 10});
    const std::atomic<bool> never = false;
    const auto reader =
        Sorvik::VideoReader::open("http://127.0.0.1:" + std::to_string(server.port()) + "/live.ts", never);
    ASSERT_TRUE(reader);
    QElapsedTimer waiting;
    qint64 longest = 0;
    // The clock starts anew before each read. After the read that fails the body isn't run, so
    // longest covers the successful reads alone, while the clock still holds the length of the
    // failed one.
    for (waiting.start(); reader->read(); waiting.start()) longest = std::max(longest, waiting.elapsed());
    // The wait that is broken off brings no picture.
    EXPECT_GT(waiting.elapsed(), 7000);
    EXPECT_LT(longest, 7000);
    // This tells a source that went silent from a film that is through.
    EXPECT_FALSE(reader->atEnd());
}

TEST_F(SourceTest, AWrongPasswordIsTriedOnceUntilTheUserActs)
{
    const std::string film = contentOf(makeFilm(folder.path(), regularTimes(50)));
    HttpServer server({.body = film, .login = "user:right"});
    const auto address = [&](const std::string& login) {
        return "http://" + login + "@127.0.0.1:" + std::to_string(server.port()) + "/film.mp4";
    };
    // Requests without credentials are left out, as a client may send one first to learn that a
    // login is needed.
    const auto tries = [&] {
        return std::ranges::count_if(server.requests(), [](const std::string& request) {
            return request.find("Authorization: ") != std::string::npos;
        });
    };
    camera->change([&](auto& settings) { settings.source = address("user:wrong"); });
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    ASSERT_TRUE(waitForEvent(StreamNotObtained));
    EXPECT_EQ(listener.last(StreamNotObtained).errorModule, 50);
    EXPECT_EQ(listener.last(StreamNotObtained).errorCode, 1);
    std::atomic<int> soundError = 0;
    // The sound is a second user of the same camera and has to learn of the refusal by itself. Its
    // callbacks write to soundError, which is therefore declared first.
    const CameraSound sound(
        "test-camera", [](const auto&) {}, [&](const auto& state) { soundError = state.second; });
    ASSERT_TRUE(waitFor([&] { return soundError != 0; }));
    EXPECT_EQ(soundError, 1);
    // The preview and the sound account for one try each. The pause gives a repeated try the time
    // to show up as a third.
    QTest::qWait(1200);
    EXPECT_EQ(tries(), 2);
    preview.SetStreamType(1, true);
    EXPECT_TRUE(waitFor([&] { return tries() == 3; })) << "the user wants another stream";

    // Cameras that have locked the account refuse in another way.
    server.setReply({.status = 403, .login = "user:wrong"});
    preview.StopPreview();
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    ASSERT_TRUE(waitForEvent(StreamNotObtained, 2));
    EXPECT_EQ(listener.last(StreamNotObtained).errorCode, 1);
    EXPECT_EQ(tries(), 4);
    server.setReply({.body = film, .login = "user:right"});
    // A changed address is an act of the user as well: the preview runs on and tries the new
    // password without being restarted.
    camera->change([&](auto& settings) { settings.source = address("user:right"); });
    EXPECT_TRUE(waitForEvent(FirstPicture));

    camera->change([](auto& settings) { settings.source = "http://127.0.0.1:1/film.mp4"; });
    ASSERT_TRUE(waitForEvent(StreamBroken));
    EXPECT_EQ(listener.last(StreamBroken).errorCode, 7) << "nobody has refused the password there";
}

TEST_F(SourceTest, ASinglePictureStaysOn)
{
    const QString path = folder.filePath("notice.jpg");
    QImage picture(320, 180, QImage::Format_RGB32);
    picture.fill(Qt::darkGreen);
    ASSERT_TRUE(picture.save(path));
    playFrom(path.toStdString());
    // The file holds one picture, yet 30 are awaited, so it has to be presented again and again
    // without a new start being reported.
    EXPECT_TRUE(goesOn(30));
    EXPECT_EQ(listener.count(FirstPicture), 1);
    EXPECT_EQ(listener.count(StreamBroken), 0);
}

TEST_F(SourceTest, ASourceThatNeverAnswersHoldsNobodyUp)
{
    const std::string pipe = folder.filePath("silent").toStdString();
    // Opening a pipe for reading blocks until somebody opens it for writing, which nobody does
    // here. The 200 ms below let the preview get that far before it is stopped.
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    camera->change([&](auto& settings) { settings.source = pipe; });
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    QTest::qWait(200);
    preview.StopPreview();
    EXPECT_TRUE(waitForEvent(PreviewStopped));
}

TEST_F(SourceTest, LongNamesAreCutAtWholeCharacters)
{
    // Each of the 90 characters takes three bytes in UTF-8. That makes 270 bytes, more than the
    // 255 that common file systems allow for a name.
    camera->change([](auto& settings) { settings.name = QString(90, QChar(0x8DEF)).toStdString(); });
    play();
    ASSERT_TRUE(preview.Snapshot());
    ASSERT_TRUE(preview.StartRecord());
    const QString name = QFileInfo(QString::fromStdString(preview.GetLastSnapshotPath())).fileName();
    // Thirty whole characters, or 90 bytes, have to remain. A cut at a byte count that isn't a
    // multiple of three would leave a broken character before the underscore.
    const QRegularExpression whole(QString("^%1{30}_\\d{14}_\\d+\\.jpg$").arg(QChar(0x8DEF)));
    EXPECT_TRUE(whole.match(name).hasMatch()) << name.toStdString();
    // The client adds two times and a number.
    EXPECT_LT(name.toUtf8().size(), 255 - 40);
}

TEST_F(SourceTest, ARecordingThatIsCutShortPlaysAndIsListed)
{
    play();
    ASSERT_TRUE(preview.StartRecord());
    const QString path = QDir(folder.path()).entryInfoList({"*.mp4"}).value(0).filePath();
    // What the drive holds when the power fails now.
    const QString left = folder.filePath("left.mp4");
    Sorvik::CPlayLocalFile film;
    // The copy is repeated until it holds two seconds that can be played. QFile::copy doesn't
    // overwrite, so the earlier copy has to go first.
    ASSERT_TRUE(waitFor([&] {
        QFile::remove(left);
        return QFile::copy(path, left) && film.StartPlay(left.toStdString(), 0, {}) &&
               film.GetEndTime() - film.GetBegTime() >= 2;
    }));
    // Another client that starts now leaves this recording alone.
    auto& files = *localData.GetLocalFile();
    const QDir client(world::clientFolder());
    QString leftNote = client.filePath("unfinished-recordings.txt");
    // Holds leftNote by reference and so writes to the path that it names at the time of the call,
    // which changes further down.
    const auto leave = [&leftNote](const QByteArray& content) {
        QFile note(leftNote);
        EXPECT_TRUE(note.open(QIODevice::WriteOnly) && note.write(content) == content.size());
    };
    // That holds, too, when one that was killed had given the same name to an earlier recording.
    leave(("test-camera\t" + path).toUtf8());
    Salvik::InitSalvik(nullptr, &localData);
    EXPECT_TRUE(files.GetFileInfo(path.toStdString()).path.empty());
    preview.StopRecord();
    ASSERT_TRUE(waitForEvent(RecordFileFinished));

    // The client is killed while it converts the recording, which has its final name, but isn't listed.
    const QString renamed = folder.filePath("renamed.mp4");
    // The new name is announced while the file still has the old one. The rename follows.
    Salvik::RecordingGetsName(path.toStdString(), renamed.toStdString());
    ASSERT_TRUE(QFile::rename(path, renamed));
    const auto avi =
        Keel::UnfinishedFile::create([&](int) { return folder.filePath("renamed.avi").toStdString(); });
    ASSERT_TRUE(avi && QFile::exists(folder.filePath("renamed.avi.part")));
    QFile note(client.filePath(client.entryList({"unfinished-recordings-*"}).value(0)));
    ASSERT_TRUE(note.open(QIODevice::ReadWrite));
    // Only older clients shared a note.
    leftNote = client.filePath("unfinished-recordings-0.txt");
    // The entries of this client move to the note of one that is gone, with a line for the copy
    // added. They are read before the own note is emptied, so the next start finds them in the
    // left note alone.
    leave(note.readAll() + "\ntest-camera\t" + left.toUtf8());
    ASSERT_TRUE(note.resize(0));
    Salvik::InitSalvik(nullptr, &localData);
    EXPECT_FALSE(QFile::exists(folder.filePath("renamed.avi.part")));
    for (const QString& kept : {left, renamed})
        EXPECT_EQ(files.GetFileInfo(kept.toStdString()).elementName, "Bridge Road") << kept.toStdString();
    // A note that has been worked through is removed. The note of the running client stays, even
    // though it is empty.
    EXPECT_FALSE(QFile::exists(leftNote));
    EXPECT_TRUE(note.exists());
}
