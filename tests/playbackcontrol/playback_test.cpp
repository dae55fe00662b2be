/*
 * Plays recordings of simulated cameras through a playback controller and checks what the user
 * would notice: the time reached, the state of the menu, the pictures on the surface, notes and
 * errors, and the files and operations that are logged. Playback runs asynchronously, so a test
 * acts on the controller and then waits until a signal spy, the played time or the surface shows
 * the effect. The spies count from the start of the test, which is why a second playback is
 * awaited as a count of 2.
 */
#include "PlaybackFixture.h"

#include "playwindow/controller/Playback/ReversePlayback.h"

#include <Halvine/PermissionManager.h>

using namespace testing;
using namespace VexaPlayWindow;
using Permissions = Halvine::CPermissionManager;

TEST_F(Playback, PlaysFromTheChosenTimeAndStartsAgainAfterAStop)
{
    Controller& controller = *window.controller;
    ASSERT_TRUE(play(window, past + 100));
    EXPECT_NEAR(controller.GetOSDTime(), past + 100, 2);
    EXPECT_TRUE(window.menu.GetAction(Entry::Pause)->isEnabled());
    EXPECT_FALSE(window.menu.GetAction(Entry::Play)->isEnabled());
    EXPECT_FALSE(controller.StartPlayback(past)) << "it plays already";
    EXPECT_TRUE(waitFor([&] { return window.ticked.count() > 1; }));

    controller.StopPlayback();
    EXPECT_EQ(window.stopped.count(), 1);
    EXPECT_FALSE(window.surface.isLive());
    EXPECT_TRUE(window.menu.GetAction(Entry::Play)->isEnabled());
    // At once, so that what the player still tells of its first run comes after the start of the second one.
    ASSERT_TRUE(controller.StartPlayback(-1));
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 2; }));
    // A start at -1 goes back to the beginning of the range, not to past + 100, where the first
    // run had begun.
    EXPECT_NEAR(controller.GetOSDTime(), past, 2);
    EXPECT_EQ(window.stopped.count(), 1);
    // Start, stop and start again, each logged once. The start that was refused above leaves no
    // entry.
    EXPECT_THAT(operations(), ElementsAre(802, 803, 802));
}

TEST_F(Playback, ARefusedSeekLeavesTheTimeSliderRunning)
{
    // The refused seek to past + 700 falls into this gap, the accepted one to past + 1000 lies
    // behind it.
    archive().leaveGap("cam-101", {past + 600, past + 900});
    ASSERT_TRUE(play());
    EXPECT_FALSE(window.controller->SetPlaybackTime(past + 700));
    // Counted after the refusal, so that a higher number can only come from a slider that still
    // runs.
    const int before = window.ticked.count();
    EXPECT_TRUE(waitFor([&] { return window.ticked.count() > before; }));

    ASSERT_TRUE(window.controller->SetPlaybackTime(past + 1000));
    EXPECT_TRUE(waitFor([&] { return window.controller->GetOSDTime() >= past + 1000; }));
    EXPECT_LT(window.controller->GetOSDTime(), past + 1030) << "no other minute";
    const int arrived = window.ticked.count();
    EXPECT_TRUE(waitFor([&] { return window.ticked.count() > arrived; }))
        << "the slider goes on at the new place";

    window.controller->StopPlayback();
    EXPECT_TRUE(window.controller->SetPlaybackTime(past + 300)) << "a click on the slider starts it again";
    EXPECT_TRUE(waitFor([&] { return window.started.count() == 2; }));
}

TEST_F(Playback, AClipIsKeptHoweverThePlaybackEnds)
{
    // None of these ends calls StopClips(), so each has to finish the running clip itself. The one
    // that destroys the controller must stay last, because the other passes still play with it.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"stopped", [&] { window.controller->StopPlayback(); }},
        {"another camera",
         [&] {
             window.controller->StartPlaybackByTime(&window.pane, camera("cam-102").get(), past, past + hour,
                                                    past);
         }},
        {"played to the end", [&] { waitFor([&] { return !window.controller->IsPlaybacking(); }); }},
        {"failed",
         [&] {
             camera()->setOnline(false);
             waitFor([&] { return !window.controller->IsPlaybacking(); });
             camera()->setOnline(true);
         }},
        {"closed", [&] { window.controller.reset(); }},
    };
    // Playback starts at past + 100, so the recording is over after ten seconds. That is what ends
    // the pass that plays to the end.
    archive().leaveGap("cam-101", {past + 110, past + 2 * hour});
    int clips = 0;
    for (const auto& [name, end] : ends) {
        SCOPED_TRACE(name);
        // Each pass must find its own 807 and 808 in the log, not those of the pass before.
        site().session.clear();
        ASSERT_TRUE(play());
        ASSERT_TRUE(window.controller->StartClips());
        // Lets the clip grow to two seconds before it is ended, which the check of endTime below
        // relies on.
        ASSERT_TRUE(waitFor([&] { return window.controller->GetOSDTime() >= past + 102; }));
        end();
        ++clips;
        // Names tell where a playback was, so that the newest clip needn't be the last one.
        const auto isListed = [](const QFileInfo& file) { return listed(file).size > 0; };
        // The file appears and is listed some time after the end, so the wait asks for both: one
        // more file than before, and a size for each of them.
        ASSERT_TRUE(waitFor([&] {
            const QFileInfoList all = files("*.mp4");
            return all.size() == clips && std::ranges::all_of(all, isListed);
        }));
        // Any of the files will do here, as each pass records the same stretch from past + 100 on.
        const vexacore::LocalFileInfo entry = listed(files("*.mp4").last());
        EXPECT_EQ(entry.elementId, "cam-101");
        EXPECT_NEAR(entry.beginTime, past + 100, 2);
        EXPECT_GE(entry.endTime, past + 102);
        EXPECT_THAT(operations(), AllOf(Contains(807), Contains(808)));
    }
}

TEST_F(Playback, GoesOnInAnotherWindowAsItWas)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(window.controller->SetPlaySpeed(-1));
    ASSERT_TRUE(window.controller->OpenSound());
    ASSERT_TRUE(window.controller->SetVolume(20'000));
    ASSERT_TRUE(window.controller->Pause(true));
    // Taken during the pause, so the time in the record stands still and can be compared to the
    // second.
    const PlaybackStateRecord record = window.controller->GetPlayState();

    Window other;
    // Starts 900 seconds away from the recorded time, so that only the record can bring this
    // window there.
    ASSERT_TRUE(play(other, past + 1000));
    ASSERT_TRUE(other.controller->RestorePlayState(record));
    // The restored state takes effect after the call has returned, hence the wait before anything
    // is compared.
    ASSERT_TRUE(waitFor([&] { return other.controller->IsPause(); }));
    EXPECT_NEAR(other.controller->GetOSDTime(), record.time, 1);
    EXPECT_EQ(other.controller->GetPlaybackSpeed(), -1);
    EXPECT_TRUE(other.controller->IsOpenSound());
    EXPECT_EQ(other.controller->GetVolume(), 20'000);

    PlaybackStateRecord lost = record;
    // More than three years before the recordings, so there is nothing to go to and the restore
    // has to fail. The record still says paused, which is what must not come through later.
    lost.time = past - 100'000'000;
    EXPECT_FALSE(other.controller->RestorePlayState(lost));
    ASSERT_TRUE(other.controller->Pause(false));
    ASSERT_TRUE(other.controller->SetPlaybackTime(past + 500));
    const int before = other.ticked.count();
    // The arrival of a seek is the moment at which a state left waiting would be applied, so the
    // pause is checked only after it.
    ASSERT_TRUE(waitFor([&] { return other.ticked.count() > before; })) << "it has arrived";
    EXPECT_FALSE(other.controller->IsPause()) << "the state that failed isn't applied later";

    ASSERT_TRUE(window.controller->StartReversePlayback(past + 100));
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 2; }));
    const PlaybackStateRecord reverse = window.controller->GetPlayState();
    // Only one player may play in reverse. This one has to give that up first, or the restore in
    // the other window would be refused.
    window.controller->StopPlayback();
    ASSERT_TRUE(other.controller->RestorePlayState(reverse));
    EXPECT_TRUE(other.controller->IsReversePlaybacking());
}

TEST_F(Playback, OnePlayerAtATimePlaysInReverse)
{
    Window other;
    ASSERT_TRUE(play());
    ASSERT_TRUE(play(other, past + 100, "cam-102"));
    // The right to play in reverse is taken by the call itself: the other window is refused at
    // once, before this playback has reported its start.
    ASSERT_TRUE(window.controller->StartReversePlayback(past + 100));
    EXPECT_FALSE(other.controller->StartReversePlayback(past + 100));
    EXPECT_TRUE(isShown(information().ShownNotes(), "NoMoreCameraCanBeAllowedForReversePlayback"));

    const auto reverse = [](Window& player, std::int64_t time) {
        // Counted before the call, so that the wait can't be satisfied by an earlier start. A
        // refusal returns false without waiting.
        const int before = player.started.count();
        return player.controller->StartReversePlayback(time) &&
               waitFor([&] { return player.started.count() > before; });
    };
    // Each of these ends has to free the reverse playback for the other window. The one that
    // destroys the controller comes last, since nothing can be started in that window afterwards.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"forward", [&] { window.controller->StartPlayback(past + 50); }},
        {"failed", [&] { camera()->setOnline(false); }},
        {"closed", [&] { window.controller.reset(); }},
    };
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 2; }));
    for (const auto& [name, end] : ends) {
        SCOPED_TRACE(name);
        end();
        // A failure is noticed only after a while, so the other window tries once the manager no
        // longer holds a reverse camera.
        ASSERT_TRUE(waitFor([&] { return !CPlaybackAbilityManager::Instance().HasReverseCamera(); }));
        ASSERT_TRUE(reverse(other, past + 100));
        // Going forward hands the reverse playback back, so that the first window can take it
        // again for the next pass.
        ASSERT_TRUE(other.controller->StartPlayback(past + 100));
        // Only the pass that fails has switched the camera off; for the others this changes
        // nothing.
        camera()->setOnline(true);
        if (window.controller) {
            ASSERT_TRUE(reverse(window, past + 100));
        }
    }
}

TEST_F(Playback, SoundReturnsWithForwardPlayback)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(window.controller->OpenSound());
    window.controller->SetVolume(30'000);
    ASSERT_TRUE(window.controller->StartReversePlayback(past + 100));
    // Each change of direction is a playback of its own: play() is the first start, this the
    // second, the forward one below the third, and so on up to five.
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 2; }));
    EXPECT_FALSE(window.controller->IsOpenSound());
    EXPECT_FALSE(window.controller->IsMappedEnabled());
    ASSERT_TRUE(window.controller->StartPlayback(past + 90));
    // The sound is switched on again by the controller once the forward playback runs, with the
    // volume it had and without an error shown.
    EXPECT_TRUE(waitFor([&] { return window.controller->IsOpenSound(); }));
    EXPECT_EQ(window.controller->GetVolume(), 30'000);
    EXPECT_TRUE(information().ShownErrors().isEmpty());

    ASSERT_TRUE(window.controller->StartReversePlayback(past + 90));
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 4; }));
    // Closing the sound during reverse playback, where it is silent anyway, still counts: it
    // cancels the return of the sound with the next forward playback.
    window.controller->CloseSound();
    ASSERT_TRUE(window.controller->StartPlayback(past + 80));
    ASSERT_TRUE(waitFor([&] { return window.started.count() == 5; }));
    EXPECT_FALSE(window.controller->IsOpenSound()) << "another window is heard by now";
}

TEST_F(Playback, ARefusedRightKeepsItsOperationFromThePlayer)
{
    ASSERT_TRUE(play());
    Controller& controller = *window.controller;
    // Only the sending is refused here. The right is asked for before the picture is taken, so no
    // file is left behind.
    site().session.refuseFunction(Permissions::Function, Permissions::SendEmail);
    controller.EmailCapture();
    EXPECT_TRUE(files("*.jpg").isEmpty()) << "a picture that can't be sent";
    EXPECT_EQ(information().ShownFailures().size(), 1) << "the user is told";

    // Each operation runs twice, first without its right and then with it, so that nothing but the
    // right can explain the refusal.
    const std::pair<int, std::function<bool()>> operations[] = {
        {Permissions::Capture, [&] { return controller.Snapshot(); }},
        {Permissions::Clip, [&] { return controller.StartClips(); }},
        {Permissions::Sound, [&] { return controller.OpenSound(); }},
        {Permissions::Playback, [&] { return controller.SetPlaybackTime(past + 500); }},
        {Permissions::Playback, [&] { return controller.StartReversePlayback(past + 100); }},
        {Permissions::PrivacyPlayback, [&] { return controller.StartPlaybackWithPrivacy(true, past + 100); }},
    };
    for (const auto& [right, operation] : operations) {
        SCOPED_TRACE(right);
        // Notes of the pass before would otherwise satisfy the check that the user is told.
        information().CloseAll();
        site().session.refuse(right);
        EXPECT_FALSE(operation());
        EXPECT_FALSE(information().ShownNotes().isEmpty()) << "the user is told";
        site().session.allowEverything();
        EXPECT_TRUE(operation());
        // Ends the clip that the second entry has started, so that it doesn't run on into the
        // operations after it.
        controller.StopClips();
    }
    // The right is asked for again at a restart, even though the window has its files from before.
    controller.StopPlayback();
    site().session.refuse(Permissions::Playback);
    EXPECT_FALSE(controller.StartPlayback(-1));
}

TEST_F(Playback, ADeviceThatGoesOfflineLeavesTheWindowUsable)
{
    ASSERT_TRUE(play());
    camera()->setOnline(false);
    // The loss of the device must end in an ordinary stop: one signal, an error that names the
    // camera, and a menu without a stop. The same controller can then start again.
    ASSERT_TRUE(waitFor([&] { return window.stopped.count() == 1; }));
    EXPECT_TRUE(isShown(information().ShownErrors(), "Harbour Bridge Northbound"));
    EXPECT_FALSE(window.menu.GetAction(Entry::Stop)->isEnabled());
    camera()->setOnline(true);
    ASSERT_TRUE(window.controller->StartPlayback(past + 100));
    EXPECT_TRUE(waitFor([&] { return window.started.count() == 2; }));
}

TEST_F(Playback, EachClipIsLoggedWithItsOwnBegin)
{
    auto video = world::LocalData::instance().video.settings();
    video.recordFormat = vexacore::IVideoSystemConfig::Avi;
    world::LocalData::instance().video.set(video);
    ASSERT_TRUE(play() && window.controller->StartClips());
    // Wall clock time, not the time of the recording: that is what the log keeps for an operation.
    const auto begun = std::time(nullptr);
    // At least two seconds pass between the two begins. The comparisons below allow one, so a
    // second clip logged with the begin of the first would be noticed.
    ASSERT_TRUE(waitFor([&] { return std::time(nullptr) > begun + 1; }));
    // The second one begins while the first is still being converted.
    window.controller->StopClips();
    ASSERT_TRUE(window.controller->StartClips());
    const auto begunAgain = std::time(nullptr);
    ASSERT_TRUE(waitFor([&] { return window.controller->GetOSDTime() > past + 103; }));
    window.controller->StopClips();
    // The entries come in the order in which they were logged, so the first clip has to be logged
    // before the second.
    const auto starts = [] {
        std::vector<std::int64_t> times;
        for (const auto& operation : site().session.operations())
            if (operation.type == 807) times.push_back(operation.time);
        return times;
    };
    ASSERT_TRUE(waitFor([&] { return starts().size() == 2; }));
    EXPECT_NEAR(double(starts()[0]), double(begun), 1);
    EXPECT_NEAR(double(starts()[1]), double(begunAgain), 1);
}

TEST_F(Playback, AFullDriveEndsTheClipAndTakesNoPictures)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(window.controller->StartClips());
    site().session.setDiskFull(true);
    // Nobody stops this clip: the controller has to notice the full drive by itself. The playback
    // goes on, as it writes nothing.
    EXPECT_TRUE(waitFor([&] { return !window.controller->IsClips(); }));
    EXPECT_FALSE(window.controller->Snapshot());
    EXPECT_FALSE(window.controller->StartClips());
    EXPECT_FALSE(information().ShownNotes().isEmpty());
    EXPECT_TRUE(window.controller->IsPlaybacking());
    site().session.setDiskFull(false);

    ASSERT_TRUE(window.controller->Snapshot());
    const QFileInfo picture(QString::fromStdString(window.controller->GetLastSnapshotPath()));
    EXPECT_EQ(listed(picture).elementId, "cam-101");
    // One picture was refused and one was taken, and only the latter may be logged.
    EXPECT_THAT(operations(), Contains(806).Times(1));
}

TEST_F(Playback, TheMenuOffersWhatTheDeviceCanDo)
{
    world::DeviceAbility ability = camera()->device().ability();
    ability.recording.tags = true;
    camera()->device().setAbility(ability);
    ASSERT_TRUE(play());
    const auto isOffered = [&](Entry type) { return window.menu.GetAction(type)->isVisible(); };
    // What the device can do becomes known after the start, so the first check waits. Those after
    // it can then look at once.
    EXPECT_TRUE(waitFor([&] { return isOffered(Entry::TagControl); }));
    EXPECT_TRUE(isOffered(Entry::BackPlay));
    EXPECT_FALSE(isOffered(Entry::MotionDetection));
    EXPECT_FALSE(isOffered(Entry::PanoramicView));
    EXPECT_FALSE(isOffered(Entry::TemperatureInformation)) << "the camera is no thermal one";

    // The second camera differs in two ways: it plays forward only, and its device was given no
    // tags. Entries left over from the first camera would show here.
    camera("cam-102")->change([](world::CameraSettings& settings) {
        settings.device.iPlaybackKind = vexacore::CameraDeviceData::ForwardOnly;
    });
    ASSERT_TRUE(play(window, past, "cam-102"));
    EXPECT_FALSE(isOffered(Entry::BackPlay));
    EXPECT_FALSE(isOffered(Entry::TagControl)) << "the abilities of the camera before";

    // Speed 4 is the upper end for an ordinary stream: no faster, but still slower. A stream of
    // channel kind 8 ends at 3, and right after its start it can't go slower either.
    window.controller->SetPlaySpeed(4);
    EXPECT_FALSE(window.menu.GetAction(Entry::FastForward)->isEnabled());
    EXPECT_TRUE(window.menu.GetAction(Entry::SlowForward)->isEnabled());

    camera("cam-102")->change([](world::CameraSettings& settings) { settings.stream.iChannelKind = 8; });
    ASSERT_TRUE(play(window, past, "cam-102"));
    EXPECT_FALSE(isOffered(Entry::ClipRecording));
    EXPECT_FALSE(window.menu.GetAction(Entry::SlowForward)->isEnabled());
    window.controller->SetPlaySpeed(3);
    EXPECT_FALSE(window.menu.GetAction(Entry::FastForward)->isEnabled()) << "such a stream has fewer speeds";
}

TEST_F(Playback, APanoramicViewBeginsWhereItWasLeft)
{
    camera()->change([](world::CameraSettings& settings) { settings.ability.bEagleEye = true; });
    Controller& controller = *window.controller;
    // A refused switch must not reach the camera either, or its next playback would begin with the
    // view on.
    EXPECT_FALSE(controller.SetEagleState(true)) << "nothing plays";
    EXPECT_EQ(camera()->GetEagleEyeParam().iOn, 0);
    ASSERT_TRUE(play());
    // With the pictures standing still, a changed frame can only come from the view, and whole
    // frames can be compared for equality.
    ASSERT_TRUE(controller.Pause(true));
    // The pause may let one more picture through: of two that come now, the last is the one that stays.
    const auto presented = [&] { return window.surface.videoScreen()->counts().presented; };
    const int before = presented();
    // Each refresh is awaited by the number of pictures presented, before + 1 and then before + 2,
    // so that both are through when the frame is kept.
    for (const int more : {1, 2}) {
        ASSERT_TRUE(controller.RefreshPlay());
        ASSERT_TRUE(waitFor([&] { return presented() >= before + more; }));
    }
    const QImage whole = window.surface.shownFrame();
    const auto changes = [&](const QImage& before) {
        return waitFor([&] { return window.surface.shownFrame() != before; });
    };
    ASSERT_TRUE(controller.SetEagleState(true));
    ASSERT_TRUE(changes(whole));
    const QImage straight = window.surface.shownFrame();
    ASSERT_TRUE(controller.MoveEagleView({3, 0, 0.3F}));
    ASSERT_TRUE(changes(straight));
    const QImage turned = window.surface.shownFrame();

    controller.SetEagleState(false);
    EXPECT_TRUE(waitFor([&] { return window.surface.shownFrame() == whole; }));
    EXPECT_FALSE(controller.MoveEagleView({3, 0, 0})) << "the view is off";
    // Back to the turned view, not to the straight one that the first switch had shown.
    controller.SetEagleState(true);
    EXPECT_TRUE(waitFor([&] { return window.surface.shownFrame() == turned; }));
    // A large step runs into the limit and a small one goes back. If the surplus were added up, 30
    // and then -1 would still lie beyond the limit, and the picture wouldn't change.
    for (const Sorvik::EagleEyeTransform& movement :
         {Sorvik::EagleEyeTransform{0, 0, 30}, {0, 0, -1}, {30, 0, 0}, {-1, 0, 0}, {0, 0, -30}, {0, 0, 1}}) {
        const QImage shown = window.surface.shownFrame();
        ASSERT_TRUE(controller.MoveEagleView(movement));
        EXPECT_TRUE(changes(shown)) << "where it stops, it turns back at once";
    }
    // The view now stands somewhere new, so this shows that each switch off keeps the latest
    // position, not just the first.
    const QImage left = window.surface.shownFrame();
    controller.SetEagleState(false);
    ASSERT_TRUE(changes(left));
    controller.SetEagleState(true);
    EXPECT_TRUE(waitFor([&] { return window.surface.shownFrame() == left; }));
    ASSERT_TRUE(play(window, past, "cam-102"));
    EXPECT_FALSE(controller.IsEagleEyeOn()) << "that was the other camera";
}

TEST_F(Playback, TheEndOfTheRecordingsIsTold)
{
    archive().leaveGap("cam-101", {past + 600, past + 2 * hour});
    // Two seconds before the last recording ends, so the end comes soon and by itself.
    ASSERT_TRUE(play(window, past + 598));
    ASSERT_TRUE(waitFor([&] { return window.stopped.count() == 1; }));
    EXPECT_TRUE(isShown(information().ShownNotes(), "PlaybackCompleted"));
    EXPECT_FALSE(window.surface.isLive()) << "the last picture would pass for a running one";
    ASSERT_TRUE(window.controller->StartPlayback(-1));
    EXPECT_TRUE(waitFor([&] { return window.started.count() == 2; }));
}

TEST_F(Playback, ASecondWindowShowsThePicturesOfEachPlayback)
{
    Window other;
    // The second window is asked for anew in each run, because the stop at the end of the first
    // has let go of it.
    for (int run = 0; run < 2; ++run) {
        SCOPED_TRACE(run);
        ASSERT_TRUE(play());
        QWidget withoutSurface;
        EXPECT_FALSE(window.controller->DisplayOnAnotherWindow(1, &withoutSurface));
        ASSERT_TRUE(window.controller->DisplayOnAnotherWindow(1, &other.pane));
        EXPECT_TRUE(waitFor([&] { return other.surface.isLive() && !other.surface.shownFrame().isNull(); }));
        window.controller->StopPlayback();
        EXPECT_FALSE(other.surface.isLive());
    }
}

TEST_F(Playback, ASecondWindowFollowsTheReplayUntilAnotherCameraIsPlayed)
{
    Window other;
    ASSERT_TRUE(play());
    Controller& controller = *window.controller;
    ASSERT_TRUE(controller.DisplayOnAnotherWindow(1, &other.pane));
    // Each of these begins another playback inside the same window. The second window was named
    // only once and has to be carried over every time.
    const std::pair<const char*, std::function<bool()>> changes[] = {
        {"backwards", [&] { return controller.StartReversePlayback(controller.GetOSDTime()); }},
        {"forwards", [&] { return controller.StartPlayback(controller.GetOSDTime()); }},
        {"another day", [&] { return controller.SetPlaybackTime(past - 48 * hour); }},
    };
    for (const auto& [name, change] : changes) {
        SCOPED_TRACE(name);
        const int before = window.started.count();
        ASSERT_TRUE(change());
        ASSERT_TRUE(waitFor([&] { return window.started.count() > before; }));
        // The old picture may still stand in the second window, so being live isn't enough: a
        // different frame has to arrive.
        const QImage picture = other.surface.shownFrame();
        EXPECT_TRUE(waitFor([&] { return other.surface.isLive() && other.surface.shownFrame() != picture; }));
    }

    auto files = controller.GetPlaybackFiles();
    // A change of camera ends the second display, even when the files handed over are those of the
    // playback before.
    ASSERT_TRUE(controller.SetPlaybackParams(camera("cam-102").get(), files));
    ASSERT_TRUE(controller.StartPlayback(-1));
    ASSERT_TRUE(waitFor([&] { return window.surface.isLive() && controller.GetOSDTime() > 0; }));
    EXPECT_FALSE(other.surface.isLive());
}

TEST_F(Playback, PicturesAreListedOnceWhoeverTookThem)
{
    ASSERT_TRUE(play());
    Controller& controller = *window.controller;
    // Plays the part of a player that reports a saved picture: strText3 names the camera and
    // filePath the file.
    const auto tell = [&](const std::string& path, const char* of = "cam-101") {
        Davrel::CPlaybackObserver::Param param;
        param.eventType = Davrel::PictureSaved;
        param.info.strText3 = of;
        param.file.filePath = path;
        controller.OnPlaybackEvent(CPlaybackRemoteEvent(param));
    };
    const auto pictures = [] { return std::ranges::count(operations(), 806); };

    ASSERT_TRUE(controller.Snapshot());
    // Snapshot() has listed this path already, so the report of the same file must not add a
    // second entry.
    tell(controller.GetLastSnapshotPath());
    EXPECT_EQ(pictures(), 1) << "some players tell of it, too";
    information().CloseAll();
    const QString own = folder.filePath("own.jpg");
    // The copy has a path of its own and so counts as a new picture, one that only the player
    // knows of.
    ASSERT_TRUE(QFile::copy(files("*.jpg")[0].filePath(), own));
    tell(own.toStdString());
    tell(own.toStdString(), "cam-102");
    EXPECT_EQ(pictures(), 2) << "the other one is of a camera that was played before";
    EXPECT_EQ(listed(QFileInfo(own)).elementId, "cam-101");

    ASSERT_TRUE(controller.SnapshotByType(Sorvik::SnapshotType::Bmp, false));
    EXPECT_EQ(pictures(), 3);
    ASSERT_EQ(files("*.bmp").size(), 1);
    EXPECT_EQ(listed(files("*.bmp")[0]).elementId, "cam-101");
    site().session.setDiskFull(true);
    EXPECT_FALSE(controller.Snapshot(false));
    site().session.setDiskFull(false);
    EXPECT_TRUE(information().ShownNotes().isEmpty()) << "nobody asked for a note";
}

TEST_F(Playback, AnOwnerTellsOfTheEndInHisOwnWay)
{
    struct Delegate : CAbstractCameraPlaybackDelegate
    {
        void HandlePlaybackEvent(const CPlaybackRemoteEvent& event) override
        {
            ends += event.GetState() == CPlaybackRemoteEvent::Ended;
        }
        int ends = 0;
    };
    // Playback begins at past + 100, so each run reaches the end after about two seconds.
    archive().leaveGap("cam-101", {past + 102, past + 2 * hour});
    auto delegate = std::make_unique<Delegate>();
    window.controller->SetPlaybackDelegate(delegate.get());
    // The first run ends with the delegate in place, the second after its destruction. The
    // controller isn't told to forget it, yet the second end must neither call it nor bring the
    // note back.
    for (int run = 1; run <= 2; ++run) {
        ASSERT_TRUE(play());
        ASSERT_TRUE(waitFor([&] { return window.stopped.count() == run; }));
        EXPECT_FALSE(isShown(information().ShownNotes(), "PlaybackCompleted"));
        if (delegate) {
            EXPECT_EQ(delegate->ends, 1);
        }
        delegate.reset();
    }
}

TEST_F(Playback, NobodyIsAskedForTheKeyOfAPlaybackThatIsOver)
{
    int asked = 0;
    QObject::connect(window.controller.get(), &Controller::signalInputStreamKey, [&] { ++asked; });
    Davrel::CPlaybackObserver::Param param;
    param.eventType = Davrel::PlaybackKeyRequired;
    ASSERT_TRUE(play());
    window.controller->OnPlaybackEvent(CPlaybackRemoteEvent(param));
    EXPECT_EQ(asked, 1);
    // The event that comes next is the same as before. Only the reset makes the difference, as
    // when a player reports late.
    window.controller->ResetPlayback();
    window.controller->OnPlaybackEvent(CPlaybackRemoteEvent(param));
    EXPECT_EQ(asked, 1);
}

TEST_F(Playback, NetworkStorageTakesNoNewTags)
{
    world::DeviceAbility ability = camera()->device().ability();
    ability.recording.tags = true;
    camera()->device().setAbility(ability);
    // Asks whether an entry can be used, not whether it is shown: the entries for new tags are
    // greyed out on network storage.
    const auto isOffered = [&](Entry type) { return window.menu.GetAction(type)->isEnabled(); };
    for (const bool onStorage : {true, false}) {
        Davrel::CPlaybackFile file(
            0, "", onStorage ? Davrel::CPlaybackFile::NasContinuous : Davrel::CPlaybackFile::Continuous, past,
            past + hour, Davrel::CPlaybackFile::Scheduled);
        const int before = window.started.count();
        ASSERT_TRUE(
            window.controller->StartPlaybackByFiles(&window.pane, camera().get(), {&file}, past + 100));
        ASSERT_TRUE(waitFor([&] {
            // The tag entries follow from what the device can do, which may arrive after the
            // start. So the wait covers both before they are checked.
            return window.started.count() > before && window.menu.GetAction(Entry::TagControl)->isVisible();
        }));
        EXPECT_EQ(isOffered(Entry::AddDefaultTag), !onStorage);
        EXPECT_EQ(isOffered(Entry::AddCustomTag), !onStorage);
        EXPECT_TRUE(isOffered(Entry::EditTag));
    }
}

TEST_F(Playback, APanoramicViewThatOnlyTheDeviceKnowsOfIsOfferedAndGoesOn)
{
    world::DeviceAbility ability = camera()->device().ability();
    ability.eagleEye = true;
    camera()->device().setAbility(ability);
    // The view was left on, but only the device knows that the camera has one. It must therefore
    // come on by itself as soon as the device has answered.
    camera()->SetEagleEyeParam({.iOn = 1});
    // Holds back the answers of the device, so that the playback starts without them.
    camera()->device().hold(true);
    ASSERT_TRUE(play());
    EXPECT_FALSE(window.controller->IsEagleEyeOn());
    camera()->device().hold(false);
    EXPECT_TRUE(waitFor([&] { return window.controller->IsEagleEyeOn(); })) << "the device answered late";
    EXPECT_TRUE(window.menu.GetAction(Entry::PanoramicView)->isVisible());
    EXPECT_TRUE(window.controller->GetPlayState().ability.panoramic);
    window.controller->StopPlayback();
    EXPECT_TRUE(window.controller->GetPlayState().ability.panoramic) << "also while nothing plays";

    // Its view is turned in software; the device itself is told of another's.
    EXPECT_FALSE(window.controller->SetEagleEyePlayBackParam({}));
    camera()->change([](world::CameraSettings& settings) {
        settings.device.iDeviceType = vexacore::CameraDeviceData::EagleEye;
    });
    EXPECT_TRUE(window.controller->SetEagleEyePlayBackParam({}));
}
