/*
 * Fetches recordings over HTTP from the fixture's server and checks the events, the files left in
 * the download folder and the error. Each download is prepared, which reserves a file name, then
 * started, and runs in the background until ends() sees a final state. A good download is heard as
 * 1, 2, 3, 5, a failed one as 1, 2, 6 and a stopped one as 1, 2, 4. The server's reply has to be
 * set before the start. The last tests check how the request's address and the device's ports are
 * chosen.
 */
#include "DownloadTest.h"

#include "playwindow/controller/Download/RecordDownloader.h"
#include "playwindow/controller/Download/RecordRequest.h"

#include <Keel/Error.h>

#include <QBuffer>
#include <QTemporaryDir>

#include <fstream>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

/** A downloader with the events that it sent: their states, and the last one whole. */
struct Downloader : CRecordDownloader
{
    Downloader()
    {
        // A direct connection runs the handler on the thread that sends the event, so no event
        // loop is needed, but the lists need the lock.
        connect(
            this, &CRecordDownloader::signalUpdateDownloadState, this,
            [this](const CPlaybackDownloadEvent& event) {
                const std::lock_guard lock(mutex);
                // The state and the event change under one lock, so whoever sees a final state
                // through heard() also finds its event in last.
                states.push_back(event.GetState());
                last = event;
            },
            Qt::DirectConnection);
    }
    // Returns a copy, which the caller can look through without holding the lock.
    std::vector<int> heard() const
    {
        const std::lock_guard lock(mutex);
        return states;
    }
    /** Its notifications still find the whole object. */
    ~Downloader() override { EndThread(); }

    // Looks at the latest state only, and an empty list counts as not ended. Before a second
    // download forget() must be called, or the end of the first one would satisfy this at once.
    bool ends() const
    {
        return waitFor([this] {
            const auto states = heard();
            return !states.empty() && states.back() >= DownloadStoppedByUser;
        });
    }
    void forget()
    {
        const std::lock_guard lock(mutex);
        states.clear();
    }

    mutable std::mutex mutex;
    std::vector<int> states;
    CPlaybackDownloadEvent last;
};

} // namespace

class RecordDownload : public DownloadTest
{
protected:
    // The host and port in the recording's address differ from the camera's, so the request can
    // show that they get replaced. A body that isn't empty turns the request from GET into POST.
    bool prepare(const std::string& name = "film.mp4", const std::string& body = {})
    {
        return downloader.SetRecordDownloadParam(camera.get(), "rtsp://10.0.0.9:8554/Streaming/tracks/101",
                                                 1000, 1060, name, body);
    }
    Keel::Error::ErrorCode error() const
    {
        return {downloader.last.GetErrorModule(), downloader.last.GetErrorCode()};
    }

    Downloader downloader;
};

TEST_F(RecordDownload, FetchesAFilmThatPlays)
{
    for (const bool tellsLength : {true, false}) {
        HttpReply reply{200, film()};
        reply.tellsLength = tellsLength;
        reply.login = "operator:secret";
        server.setReply(reply);
        downloader.forget();

        // In the second round film.mp4 is already there, so the file is named after the
        // recording's times. The start, 1000 seconds into 1970, is 00:16:40 UTC and 05:46:40 local
        // time, hence 054640; the end at 1060 gives 054740.
        ASSERT_TRUE(prepare());
        ASSERT_TRUE(downloader.StartDownload());
        ASSERT_TRUE(downloader.ends());
        EXPECT_THAT(downloader.heard(), ElementsAre(1, 2, 3, 5));
        EXPECT_EQ(downloader.GetDownloadProgress(), 100);
        EXPECT_TRUE(plays(downloader.GetDownloadFilePath()));
    }
    // Named by local time, which for all tests is UTC+5:30.
    EXPECT_THAT(files(), ElementsAre("Bridge Road19700101054640-19700101054740-1.mp4", "film.mp4"));
    EXPECT_THAT(server.requests().front(),
                StartsWith("GET /ORAPI/ContentMgmt/download?playbackURI=rtsp://127.0.0.1:554"
                           "/Streaming/tracks/101 HTTP/1.1\r\n"));

    server.setReply({200, indexFirst()});
    ASSERT_TRUE(prepare("posted.mp4", "<wanted/>"));
    ASSERT_TRUE(downloader.StartDownload());
    ASSERT_TRUE(downloader.ends());
    EXPECT_EQ(downloader.heard().back(), 5);
    EXPECT_THAT(server.requests().back(),
                AllOf(StartsWith("POST /ORAPI/ContentMgmt/download HTTP/1.1\r\n"),
                      HasSubstr("Content-Type: application/xml\r\n"), EndsWith("<wanted/>")));
}

TEST_F(RecordDownload, LeavesNothingBehindWhenItFails)
{
    struct Case
    {
        const char* name;
        HttpReply reply;
        Keel::Error::ErrorCode error;
    };
    HttpReply broken{200, film()};
    broken.breaksAfter = film().size() / 2;
    HttpReply brokenWithoutLength = broken;
    // Without a length the early end looks like a regular one. Only the check of the file itself
    // finds that half is missing, which is why this case expects another error than the one above.
    brokenWithoutLength.tellsLength = false;
    HttpReply refused{200, film()};
    refused.login = "operator:another";
    QByteArray picture;
    QBuffer buffer(&picture);
    // An image can be opened and decoded much like a film with one frame, yet it must not pass for
    // a recording.
    ASSERT_TRUE(QImage(320, 180, QImage::Format_RGB32).save(&buffer, "PNG"));
    const QTemporaryDir elsewhere;
    // A real film that the playlist below points to. Whoever checks the answer by playing it could
    // follow the list to this file and find it good. It lies in a folder of its own, so files()
    // doesn't list it.
    const std::string own = elsewhere.filePath("own.mp4").toStdString();
    std::ofstream(own, std::ios::binary) << film();
    // Any status other than 200 gives module 27 with the status as code, even if a whole film
    // comes with it, as for 206 and 302. A complete answer whose content isn't a whole film gives
    // 54 and 16.
    const Case cases[] = {
        {"a list that names a film of this computer",
         {200, "#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:9,\n" + own + "\n#EXT-X-ENDLIST\n"},
         {54, 16}},
        {"connection breaks off", broken, {26, 18}},
        {"connection breaks off and nobody knows how much was to come", brokenWithoutLength, {54, 16}},
        {"login refused", refused, {27, 401}},
        {"error page", {404, "<html>No such film</html>"}, {27, 404}},
        {"error page that calls itself a film", {200, "<html>Busy</html>"}, {54, 16}},
        {"empty answer", {200, ""}, {54, 16}},
        {"half a film that tells its whole length",
         {200, indexFirst().substr(0, indexFirst().size() / 2)},
         {54, 16}},
        {"part of the file", {206, film()}, {27, 206}},
        {"another place", {302, film()}, {27, 302}},
        {"a single picture", {200, picture.toStdString()}, {54, 16}},
    };
    for (const auto& [name, reply, reason] : cases) {
        SCOPED_TRACE(name);
        server.setReply(reply);
        downloader.forget();
        const auto requestsBefore = server.requests().size();

        ASSERT_TRUE(prepare());
        ASSERT_TRUE(downloader.StartDownload());
        ASSERT_TRUE(downloader.ends());
        // The repeated tries aren't heard: three requests or more still make one start and one
        // failure.
        EXPECT_THAT(downloader.heard(), ElementsAre(1, 2, 6));
        EXPECT_EQ(error(), reason);
        EXPECT_LT(downloader.GetDownloadProgress(), 100);
        EXPECT_GE(server.requests().size() - requestsBefore, 3u) << "it tries three times";
        EXPECT_THAT(files(), IsEmpty());
    }
}

TEST_F(RecordDownload, FullDisk)
{
    // Every write to this device fails for want of space.
    Keel::libcurlUtil::libcurlRequestParam request;
    server.setReply({200, film()});
    request.strUrl = "http://127.0.0.1/film";
    request.iPort = server.port();
    request.strFilePath = "/dev/full";
    // Makes the request without a downloader, which takes a file name and chooses the folder
    // itself, so it couldn't be pointed at a device.
    EXPECT_FALSE(Keel::libcurlUtil::libcurlRequest(request));
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{4, 112}));
}

TEST_F(RecordDownload, StopsWhileNothingComesAndGoesOnUnderItsName)
{
    HttpReply reply{200, film()};
    // The server falls silent halfway, so the download stays under way until the test stops it.
    reply.stallsAfter = film().size() / 2;
    server.setReply(reply);
    ASSERT_TRUE(prepare());
    ASSERT_TRUE(downloader.StartDownload());
    EXPECT_FALSE(prepare()) << "one download at a time";
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{4, 2}));
    // Once there is progress, the stop below has a partly written file to remove.
    ASSERT_TRUE(waitFor([&] { return downloader.GetDownloadProgress() > 0; }));
    EXPECT_THAT(files(), ElementsAre("film.mp4.part"));

    downloader.StopDownload(false, 14, 0);
    // Checked without waiting: when StopDownload() returns, the event has been sent and the
    // partial file is gone.
    EXPECT_THAT(downloader.heard(), ElementsAre(1, 2, 4));
    EXPECT_THAT(files(), IsEmpty());
    downloader.StopDownload(false, 14, 0);
    EXPECT_EQ(downloader.heard().size(), 3u) << "there is nothing left to stop";

    // Lets the server go on, or the second download would stall as well. The stopped one has given
    // its name back, so this one gets film.mp4 and not a name made of its times.
    server.release();
    downloader.forget();
    ASSERT_TRUE(prepare());
    EXPECT_EQ(downloader.GetDownloadProgress(), 0);
    ASSERT_TRUE(downloader.StartDownload());
    ASSERT_TRUE(downloader.ends());
    EXPECT_THAT(files(), ElementsAre("film.mp4"));
}

TEST_F(RecordDownload, TwoOfOneNameGetAFileEach)
{
    server.setReply({200, film()});
    Downloader second;
    ASSERT_TRUE(prepare());
    ASSERT_TRUE(second.SetRecordDownloadParam(camera.get(), {}, 1000, 1060, "film.mp4", {}));
    // Both are prepared before either starts, so the second has to notice a name that is merely
    // reserved, with no finished film there yet.
    ASSERT_TRUE(downloader.StartDownload());
    ASSERT_TRUE(second.StartDownload());
    ASSERT_TRUE(downloader.ends() && second.ends());
    EXPECT_NE(downloader.GetDownloadFilePath(), second.GetDownloadFilePath());
    EXPECT_TRUE(plays(downloader.GetDownloadFilePath()) && plays(second.GetDownloadFilePath()));
}

TEST_F(RecordDownload, CanBeNamedAfterItsTimesAndReleasedBeforeItStarts)
{
    server.setReply({200, film()});
    const std::string name = "Bridge Road19700101054640-19700101054740";
    downloader.UpdateDownloadFilePath();
    EXPECT_EQ(downloader.GetDownloadFilePath(), "") << "nothing is prepared";

    Downloader second;
    ASSERT_TRUE(second.SetRecordDownloadParam(camera.get(), {}, 1000, 1060, "film.mp4", {}));
    ASSERT_TRUE(prepare());
    // The first to ask gets the plain name and the other one the number 1. Asking twice uses up no
    // further name, as two files for two downloaders show. The numbered one is listed first
    // because a hyphen sorts before a dot.
    for (Downloader* each : {&downloader, &downloader, &second}) each->UpdateDownloadFilePath();
    EXPECT_THAT(files(), ElementsAre(name + "-1.mp4.part", name + ".mp4.part"));
    // Releasing gives up the preparation along with its file, so there is nothing left to start.
    second.ReleaseDownload();
    EXPECT_FALSE(second.StartDownload());

    ASSERT_TRUE(downloader.StartDownload());
    ASSERT_TRUE(downloader.ends());
    // Renaming also works on a finished film, which keeps the plain name it already has.
    downloader.UpdateDownloadFilePath();
    EXPECT_THAT(files(), ElementsAre(name + ".mp4"));
    EXPECT_TRUE(plays(downloader.GetDownloadFilePath()));
}

TEST_F(RecordDownload, DoesNotStartWithoutAPlaceOrACamera)
{
    EXPECT_FALSE(downloader.StartDownload());
    EXPECT_FALSE(downloader.SetRecordDownloadParam(nullptr, {}, 1000, 1060, "film.mp4", {}));
    // Two dots inside a name are harmless; only a path that leads out of the folder is refused.
    // Preparing again replaces the earlier reservation instead of running into it.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(prepare("a..b.mp4"));
    EXPECT_THAT(files(), ElementsAre("a..b.mp4.part")) << "only its own preparation has the name";
    // Without a name the times are used, and here the number 1 is added although nothing else has
    // that name.
    EXPECT_TRUE(prepare(""));
    EXPECT_THAT(files(), ElementsAre("Bridge Road19700101054640-19700101054740-1.mp4.part"));
    EXPECT_FALSE(prepare("../film.mp4"));
    // The first step up only leaves the folder a, the second one leaves the download folder.
    EXPECT_FALSE(prepare("a/../../film.mp4"));
    EXPECT_FALSE(downloader.StartDownload()) << "what was prepared before isn't wanted any more";
    EXPECT_THAT(downloader.heard(), IsEmpty());
}

TEST(RecordRequest, NamesTheDeviceAsThisComputerReachesIt)
{
    struct Case
    {
        const char* device;
        const char* recording;
        const char* url;
    };
    // Host and port come from the device, with 80 and 554 when no ports are given. Of the
    // recording's address only the part from /Streaming/ up to a second /Streaming/ is kept, and
    // nothing if there is none. Whatever scheme it has becomes rtsp, but an address without a
    // scheme gets none. An IPv6 host is put in brackets unless it has them.
    const Case cases[] = {
        {"192.0.2.10", "rtsp://198.51.100.7:8554/Streaming/abc",
         "http://192.0.2.10:80/ORAPI/ContentMgmt/download?playbackURI=rtsp://192.0.2.10:554/Streaming/abc"},
        {"192.0.2.10", "http://x/other",
         "http://192.0.2.10:80/ORAPI/ContentMgmt/download?playbackURI=rtsp://192.0.2.10:554"},
        {"192.0.2.10", "nothing",
         "http://192.0.2.10:80/ORAPI/ContentMgmt/download?playbackURI=192.0.2.10:554"},
        {"2001:db8::5", "rtsp://x/Streaming/abc/Streaming/def",
         "http://[2001:db8::5]:80/ORAPI/ContentMgmt/download?playbackURI=rtsp://[2001:db8::5]:554/Streaming/"
         "abc"},
        {"[2001:db8::5]", "rtsp://x/Streaming/1",
         "http://[2001:db8::5]:80/ORAPI/ContentMgmt/download?playbackURI=rtsp://[2001:db8::5]:554/Streaming/"
         "1"},
    };
    for (const Case& test : cases)
        EXPECT_EQ(recordRequest(test.device, {}, test.recording, {}).strUrl, test.url);
}

TEST_F(RecordDownload, AsksOnThePortsThatTheRouterForwards)
{
    // Each forwarded port is given as the device's own and the router's: 8000 becomes 18000, and
    // 8554 becomes 18554.
    SDK_DEV_UPNP_NAT_STATE ports{{1, 8000, 18000, 3, "127.0.0.1"}, {1, 8554, 18554, 3, {}}, {}};
    camera->device().setPorts(ports);
    EXPECT_EQ(devicePorts(*camera).http, 8000) << "the device doesn't use its router";
    // The list of ports stays the same. Only this setting makes the router's side of it count.
    SDK_DEV_UPNP_CFG config{sizeof config, 1, {}};
    ASSERT_TRUE(SDK_DEV_SetDVRConfig(camera->login(), SDK_DEV_SET_UPNP, -1, &config, sizeof config));
    EXPECT_EQ(devicePorts(*camera).http, 18000);
    EXPECT_EQ(devicePorts(*camera).rtsp, 18554);
    // If the device can't be asked, the HTTP port falls back to 80, as in a request that is given
    // no ports.
    camera->device().failNext({});
    EXPECT_EQ(devicePorts(*camera).http, 80);
}
