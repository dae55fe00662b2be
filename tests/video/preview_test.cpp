/*
 * Runs a live preview from a simulated camera into a real widget and checks both what is seen and
 * what is told. A test changes the camera, lets the preview react on its own threads, and then
 * looks at the surface's pixels or at the events the listener has gathered. Because the reaction
 * comes later, results are mostly waited for rather than read at once. Event lists are compared
 * whole and in order, so an extra or repeated event fails a test just as a lacking one does.
 */
#include "VideoTest.h"

#include <Keel/Error.h>
#include <VexaGUIToolkit/Theme.h>

#include <QScreen>

using namespace Salvik;
using testing::ElementsAre;

TEST_F(VideoTest, PictureMovesAndIsDarkAfterwards)
{
    play();
    const auto first = surface.shownFrame();
    // The frame is measured in device pixels and the widget in logical ones, hence the factor.
    EXPECT_EQ(first.size(), surface.size() * surface.devicePixelRatioF());
    EXPECT_TRUE(waitFor([&] { return surface.shownFrame() != first; }));
    // The grab may have another pixel format, so it is converted before raw pixel values are
    // compared.
    EXPECT_EQ(surface.grab().toImage().convertToFormat(QImage::Format_RGB32).pixel(5, 5),
              surface.shownFrame().pixel(5, 5));

    preview.Display(false);
    // Checked without waiting: the frame has to be gone when Display(false) returns.
    EXPECT_TRUE(surface.shownFrame().isNull());
    preview.Display(true);
    EXPECT_TRUE(waitFor([&] { return !surface.shownFrame().isNull(); }));

    preview.StopPreview();
    EXPECT_FALSE(preview.IsPreview());
    // Gives a picture that was still under way the time to turn up and spoil the empty surface.
    QTest::qWait(100);
    EXPECT_EQ(surface.grab().toImage().pixelColor(100, 100), VexaGUIToolkit::ThemeColor("video"));
}

TEST_F(VideoTest, TellsInOrderFromOneThread)
{
    play();
    EXPECT_TRUE(preview.OpenSound());
    preview.StopPreview();
    EXPECT_TRUE(waitForEvent(PreviewStopped));
    // The sound was not closed by hand: StopPreview() does it, and tells of it before
    // PreviewStopped.
    EXPECT_THAT(listener.events(), ElementsAre(PreviewStarted, FirstPicture, PictureSizeChanged, SoundOpened,
                                               SoundClosed, PreviewStopped));
    EXPECT_EQ(listener.last(PreviewStopped).cameraId, "test-camera");
    EXPECT_NE(listener.thread, std::this_thread::get_id());
}

TEST_F(VideoTest, RefusesWithoutCameraOrWindow)
{
    // First the window is lacking while the camera is there; after SetParam(nullptr) it is the
    // other way round.
    EXPECT_FALSE(preview.StartPreview(0, 100, 0, false));
    EXPECT_NE(Keel::Error::GetLastError(), Keel::Error::ErrorCode{});
    preview.SetParam(nullptr);
    EXPECT_FALSE(preview.StartPreview(surface.winId(), 100, 0, false));
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{2, 202}));
    EXPECT_FALSE(preview.Snapshot());
    EXPECT_FALSE(preview.StartRecord());
    EXPECT_FALSE(preview.OpenSound());
}

TEST_F(VideoTest, OfflineCameraIsFollowedUntilItAnswers)
{
    camera->setOnline(false);
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    ASSERT_TRUE(waitForEvent(StreamNotObtained));
    // Long enough for further attempts to fail; the list below still holds a single
    // StreamNotObtained.
    QTest::qWait(1200);
    camera->setOnline(true);
    ASSERT_TRUE(waitForEvent(PictureSizeChanged));
    EXPECT_THAT(listener.events(), ElementsAre(PreviewStarted, StreamNotObtained, Reconnected, FirstPicture,
                                               PictureSizeChanged));
}

TEST_F(VideoTest, BrokenStreamIsToldOnceAndComesBack)
{
    play();
    ASSERT_TRUE(waitForEvent(PictureSizeChanged));
    camera->change([](auto& settings) { settings.streamFault = {50, 23}; });
    ASSERT_TRUE(waitForEvent(StreamBroken));
    EXPECT_EQ(listener.last(StreamBroken).errorModule, 50);
    EXPECT_EQ(listener.last(StreamBroken).errorCode, 23);
    EXPECT_TRUE(preview.IsPreview());
    camera->change([](auto& settings) { settings.streamFault = {}; });
    // The first FirstPicture came from play(), so the second one is waited for. PictureSizeChanged
    // does not come again, as the size is still the same.
    ASSERT_TRUE(waitForEvent(FirstPicture, 2));
    EXPECT_THAT(listener.events(), ElementsAre(PreviewStarted, FirstPicture, PictureSizeChanged, StreamBroken,
                                               Reconnected, FirstPicture));
}

TEST_F(VideoTest, OnlyAConsumerCloudDeviceHasASession)
{
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    ASSERT_TRUE(waitForEvent(FirstPicture));
    using Device = vexacore::CameraDeviceData;
    camera->change([](auto& settings) { settings.device.iAccessType = Device::ConsumerCloud; });
    EXPECT_NE(preview.GetRuvexSession(), "");
    camera->change([](auto& settings) { settings.device.iAccessType = Device::Direct; });
    EXPECT_EQ(preview.GetRuvexSession(), "");
}

TEST_F(VideoTest, EncryptedStreamNeedsItsKey)
{
    world::CameraSettings settings;
    settings.id = "locked";
    settings.areaId = world::World::instance().areas().front().id;
    world::DeviceAbility ability;
    ability.streamKey = "Lantern7";
    const auto locked = world::World::instance().addCamera(settings, ability);
    preview.SetParam(locked.get());
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    // The preview goes on running while it lacks the right key. Each saved key is tried without
    // another StartPreview(), first the wrong one and then the right one.
    ASSERT_TRUE(waitForEvent(StreamKeyRequired));
    EXPECT_TRUE(CRuvexDataMgr::CheckStreamKey(preview.GetRuvexStreamGUID(), "Lantern7"));
    EXPECT_FALSE(CRuvexDataMgr::CheckStreamKey(preview.GetRuvexStreamGUID(), "Candle"));
    locked->SaveStreamKey("Candle");
    ASSERT_TRUE(waitForEvent(StreamKeyWrong));
    EXPECT_TRUE(surface.shownFrame().isNull());
    locked->SaveStreamKey("Lantern7");
    EXPECT_TRUE(waitForEvent(FirstPicture));
}

TEST_F(VideoTest, NothingIsToldAfterUnregistering)
{
    struct Slow : CPreviewObserver
    {
        void UpdatePreviewState(const Param&) override
        {
            inside = true;
            std::this_thread::sleep_for(std::chrono::milliseconds(150));
            ++calls;
            inside = false;
        }
        std::atomic<bool> inside = false;
        std::atomic<int> calls = 0;
    } slow;
    preview.RegisterObserver(&slow);
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    // Makes sure that unregistering falls into the 150 milliseconds of a running call.
    ASSERT_TRUE(waitFor([&] { return slow.inside.load(); }));
    preview.AsyncUnregisterObserver(&slow);
    // Despite its name, AsyncUnregisterObserver() has to wait for the running call to end.
    // Otherwise an observer destroyed right afterwards would still be in use.
    EXPECT_FALSE(slow.inside);
    const int calls = slow.calls;
    preview.StopPreview();
    // The fixture's listener is still registered, so its event proves that there was something to
    // tell after the other one had left.
    ASSERT_TRUE(waitForEvent(PreviewStopped));
    EXPECT_EQ(slow.calls, calls);
}

TEST_F(VideoTest, OwnerDrawsOnTheFrameUntilHeTakesHisFunctionAway)
{
    std::atomic<int> drawn = 0;
    // It captures nothing, so that it can be passed as a plain function; the counter comes in
    // through the user pointer.
    const auto draw = [](int, QPainter* painter, void* user) {
        painter->fillRect(0, 0, 20, 20, Qt::magenta);
        ++*static_cast<std::atomic<int>*>(user);
    };
    play();
    preview.RegisterDrawFun(draw, &drawn);
    EXPECT_TRUE(waitFor([&] { return surface.shownFrame().pixelColor(5, 5) == QColor(Qt::magenta); }));
    preview.RegisterDrawFun(nullptr, nullptr);
    // Read only after the function is taken away. If a call could still be running then, it would
    // raise the counter later and use a pointer its owner believes to be free.
    const int before = drawn;
    EXPECT_TRUE(waitFor([&] { return surface.shownFrame().pixelColor(5, 5) != QColor(Qt::magenta); }));
    EXPECT_EQ(drawn, before);

    Sorvik::Sharp shape;
    shape.kind = Sorvik::Sharp::Ellipse;
    shape.fill = true;
    // Red is in the lowest byte here, the reverse of Qt's order, so 0x0000ff is checked against
    // Qt::red.
    shape.colour = 0x0000ff;
    shape.points = {{100, 100}, {140, 140}};
    preview.SetRegion({shape}, 0);
    // The middle of the ellipse between (100, 100) and (140, 140), which an outline alone would
    // leave untouched.
    EXPECT_TRUE(waitFor([&] { return surface.shownFrame().pixelColor(120, 120) == QColor(Qt::red); }));
}

TEST_F(VideoTest, ScalesNothingForAMinimisedWindow)
{
    QWidget window;
    VideoSurface inner(&window);
    inner.resize(320, 180);
    window.show();
    ASSERT_TRUE(preview.StartPreview(inner.winId(), 100, 0, false));
    const auto presented = [&] { return inner.videoScreen()->counts().presented; };
    ASSERT_TRUE(waitFor([&] { return presented() > 0; }));
    window.showMinimized();
    EXPECT_TRUE(inner.videoScreen()->frameSize().isEmpty());
    window.showNormal();
    const int before = presented();
    EXPECT_TRUE(waitFor([&] { return presented() > before + 2; }));
    // The surface is a local and dies before the fixture's preview does, so the preview has to let
    // go of it here.
    preview.StopPreview();
}

TEST_F(VideoTest, PlaysAFileOverAndOverAndShowsAPartOfIt)
{
    const auto film = makeFilm(folder.path(), regularTimes(10));
    camera->change([&](auto& settings) { settings.source = film; });
    play();
    const auto isRed = [&](int x) { return surface.shownFrame().pixelColor(x, 100).red() > 200; };
    EXPECT_TRUE(isRed(100));
    EXPECT_FALSE(isRed(400));

    // Ten pictures last less than half a second.
    const auto seen = surface.videoScreen()->counts().presented;
    // More than 25 further pictures from a film of ten need at least two new beginnings, and none
    // of them may count as a broken stream.
    EXPECT_TRUE(waitFor([&] { return surface.videoScreen()->counts().presented > seen + 25; }));
    EXPECT_EQ(listener.count(StreamBroken), 0);

    // The left half is stretched over the whole width, so x = 400 now shows what stood at 200,
    // which is red.
    preview.SetDisplayRegion(0, 0, 0.5f, 1);
    EXPECT_TRUE(waitFor([&] { return isRed(400); }));
    preview.SetDisplayRegion(1, 1, 0, 0);
    EXPECT_TRUE(waitFor([&] { return !isRed(400); }));
}

TEST_F(VideoTest, FullSizePictureLeavesWhatStandsBeforeItAlone)
{
    const auto film = makeFilm(folder.path(), regularTimes(10));
    camera->change([&](auto& settings) { settings.source = film; });
    QWidget window;
    window.resize(400, 300);
    VideoSurface inner(&window);
    inner.setGeometry(40, 50, 320, 180);
    // Of two sibling widgets the one created later lies on top, so this one covers part of the
    // video.
    QWidget cover(&window);
    cover.setGeometry(60, 70, 50, 50);
    cover.setAutoFillBackground(true);
    cover.setPalette(QPalette(Qt::green));
    window.show();
    ASSERT_TRUE(preview.StartPreview(inner.winId(), 100, 0, false));

    const auto colourAt = [&](int x, int y) {
        // Takes the pixels from the screen, since grabbing the widget would not tell what really
        // stands there.
        return window.screen()->grabWindow(window.winId()).toImage().pixelColor(x, y);
    };
    const auto check = [&] {
        EXPECT_TRUE(waitFor([&] { return colourAt(150, 150).red() > 200; }));
        EXPECT_GT(colourAt(300, 150).blue(), 200);
        EXPECT_LT(colourAt(20, 150).red(), 250);
        // The surface begins at (40, 50), so (150, 150) in the window is (110, 100) in the
        // surface.
        EXPECT_EQ(colourAt(150, 150).blue(), inner.grab().toImage().pixelColor(110, 100).blue());
    };
    check();
    EXPECT_EQ(colourAt(80, 90), cover.palette().color(QPalette::Window));
    cover.hide();
    check();
    // The uncovered spot gets its picture with a later frame, so it is waited for.
    EXPECT_TRUE(waitFor([&] { return colourAt(80, 90).red() > 200; }));
    preview.StopPreview();
}
