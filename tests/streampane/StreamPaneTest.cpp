/*
 * Drives a stream pane that stands alone through live view, sound, instant playback, alarms and
 * requests for a stream key. The fixture puts it in the place of the pane that PaneTest made, and
 * its helpers start a camera, a microphone or a replay and wait until that is on show. Tests then
 * act through menu entries, buttons, events or the pane's own slots and read the outcome from
 * child widgets, the shown frame and signal spies. Much of it arrives late: waitFor covers what
 * must come, while a fixed qWait gives unwanted effects the time to appear. Client settings
 * outlive a pane, so the fixture puts back those it changes.
 */
#include "AudioInput.h"
#include "host/world/recordings/Archive.h"
#include "pane/PaneTest.h"
#include "playwindow/controller/LiveView/LiveViewPlaybackPlugin.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"
#include "playwindow/logical/media/CustomCaptureDialog.h"
#include "playwindow/menus/PlaybackMenuManager.h"
#include "playwindow/menus/PlaybackMenuWidgets.h"
#include "playwindow/ui/Audio/AudioStreamPlayWnd.h"
#include "playwindow/ui/LiveView/StreamKeyConfigWindow.h"
#include "playwindow/ui/LiveView/StreamPlayWindow.h"
#include "playwindow/ui/LiveView/ToolBar/AlarmIOControlWidget.h"
#include "playwindow/ui/LiveView/ToolBar/LiveViewAlarmControlModel.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"
#include "playwindow/ui/Playback/PlaybackEditTag.h"

#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/TagEditDialog.h>

#include <QElapsedTimer>
#include <QLineEdit>
#include <QRegularExpression>
#include <QSignalSpy>
#include <QToolButton>

using VexaPlayWindow::AudioStreamPlayWnd;
using VexaPlayWindow::CLiveViewEvent;
using Play = VexaPlayWindow::PlaybackMenuParam;
using Player = VexaPlayWindow::CInstantPlaybackController;
using Action = CLiveViewMenuMgr::LiveViewActionType;

/** The pane that stands by itself, in the place of the task pane. */
class StreamPane : public PaneTest
{
protected:
    StreamPane()
    {
        // The base class is left with null instead of a pointer to a deleted pane.
        delete std::exchange(pane, nullptr);
        makeStream(nullptr);
        cameras.task = &microphoneInput;
    }
    // Doesn't delete an earlier stream. Whoever wants a second one, with other times, has to
    // delete the first.
    void makeStream(CLiveViewPlaybackPlugin* times)
    {
        stream = new CStreamPlayWindow(
            {Action::LiveView, Action::Screenshot, Action::Recording, Action::StreamType,
             Action::InstantPlayback, Action::Fisheye, Action::ToolbarRecording, Action::SmartRule,
             Action::ExhaustInfo, Action::BallLinkage, Action::AlarmOutput},
            {Play::Pause, Play::ClipRecording, Play::VCASearch, Play::AccuratePositioning}, &cameras, times,
            &window, true, 1);
        stream->SetDisplayRatio(VexaPlayWindow::PictureRatio);
        stream->resize(window.size());
        stream->show();
    }
    ~StreamPane() override
    {
        // Null when a test has already deleted the pane, which delete permits. The pane goes here
        // in the body, while the microphone that it may still use is alive.
        delete stream;
        dock(false);
        showRules(false);
        set(&world::VideoSettings::wheelZoomsCamera, false);
    }

    // Copies the settings, changes the one that is pointed to and writes all of them back, so the
    // others keep their values. They belong to one instance for the whole process, hence the reset
    // in the destructor.
    static void set(bool world::VideoSettings::*setting, bool wanted)
    {
        auto& config = world::LocalData::instance().video;
        auto video = config.settings();
        video.*setting = wanted;
        config.set(video);
    }
    static void dock(bool wanted) { set(&world::VideoSettings::dockToolBar, wanted); }
    static void showRules(bool wanted) { set(&world::VideoSettings::showSmartRules, wanted); }
    // True once a frame is on the surface, not merely when the live view was accepted.
    bool play(const std::string& id)
    {
        return stream->StartLiveView(id, 100) &&
               waitFor([&] { return !stream->GetSurface()->shownFrame().isNull(); });
    }
    // Starting only sets things going. The sound counts as on show when its window is visible and
    // the pane has given up its picture.
    bool listen()
    {
        return audio()->StartAudioPreview("mic-1") &&
               waitFor([&] { return audio()->isVisible() && !stream->IsPreview(); });
    }
    // Sends the event straight to the pane, so the result doesn't depend on where the real pointer
    // stands.
    void hover(bool inside)
    {
        QEvent event(inside ? QEvent::Enter : QEvent::Leave);
        QCoreApplication::sendEvent(stream, &event);
    }
    AudioStreamPlayWnd* audio() const { return stream->GetAudioStreamPlayWnd(); }
    QWidget* bar() const
    {
        return stream->findChild<VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider*>();
    }
    QRect picture() const { return stream->GetSurface()->geometry(); }

    QString streamText() const { return stream->findChild<QLabel*>("m_pAnalyzeResultLabel")->text(); }
    /** Chooses instant playback from the menu. */
    void replay(int seconds) { stream->OnLiveViewActionTriggered(Action::InstantPlayback, seconds); }
    /** A few seconds that come to their end once they are played on. */
    bool replayPaused()
    {
        // Three seconds would soon be over. Pausing holds the end back until the test has opened
        // what it needs; player().Pause(false) then lets the replay run out.
        replay(3);
        return waitFor([&] { return display()->isVisible(); }) && player().Pause(true);
    }
    QWidget* display() const { return stream->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>(); }
    Player& player() const { return *stream->findChild<Player*>(); }
    QAction* playEntry(Play::PlaybackActionType entry) const
    {
        // Null when the menu has no such entry, so choosePlay() may only be given entries that
        // exist.
        return stream->findChild<VexaPlayWindow::CPlaybackMenuManager*>()->GetAction(entry);
    }
    void choosePlay(Play::PlaybackActionType entry) { playEntry(entry)->trigger(); }

    AudioInput microphoneInput{"mic-1", "cam-101"};
    // Owned by the fixture. A test that deletes it early does so with std::exchange, which leaves
    // null for the destructor.
    CStreamPlayWindow* stream;
};

TEST_F(StreamPane, ADockedToolBarLeavesThePictureItsShape)
{
    dock(true);
    // The bar stays docked in layouts of up to nine panes. With ten it comes with the mouse and
    // lies over the picture.
    stream->SetLayoutPaneCount(9);
    ASSERT_TRUE(play("cam-101"));
    // The docked bar takes height from the picture. To stay at 16:9 the picture has to become
    // narrower as well, and that is what is waited for.
    ASSERT_TRUE(waitFor([&] { return bar()->isVisible() && picture().width() < stream->width() - 2; }));
    look("docked");
    EXPECT_FALSE(picture().intersects(bar()->geometry()));
    EXPECT_EQ(bar()->geometry().bottom(), stream->rect().bottom());
    EXPECT_NEAR(double(picture().width()) / picture().height(), 16.0 / 9, 0.01);

    stream->SetLayoutPaneCount(10);
    EXPECT_FALSE(bar()->isVisible()) << "only the mouse brings it now";
    // Undocked, the picture has the full width again but for one pixel at either side.
    EXPECT_EQ(picture().width(), stream->width() - 2);
    hover(true);
    EXPECT_TRUE(bar()->isVisible());
    EXPECT_TRUE(picture().intersects(bar()->geometry()));
    hover(false);

    stream->SetLayoutPaneCount(4);
    EXPECT_TRUE(bar()->isVisible());
    stream->ShowToolBar(false);
    EXPECT_FALSE(bar()->isVisible());
    stream->ShowToolBar(true);
    EXPECT_TRUE(bar()->isVisible());
    // Two switches act together: ShowToolBar can bring the bar only while SetShowToolBar allows
    // it. Here the second is off, so asking with the first changes nothing.
    stream->SetShowToolBar(false);
    stream->ShowToolBar(true);
    EXPECT_FALSE(bar()->isVisible()) << "the wish stays";
    stream->SetShowToolBar(true);
    stream->StopLiveView();
    EXPECT_FALSE(bar()->isVisible());
}

TEST_F(StreamPane, TheDevicesWarningsLeaveWithACameraThatIsGone)
{
    QSignalSpy sound(stream, &CStreamPlayWindow::signalHideAudio);
    QSignalSpy light(stream, &CStreamPlayWindow::signalHideLight);
    QSignalSpy ends(stream, &LivePane::SignalUpdateLiveViewState);
    ASSERT_TRUE(listen());
    stream->StopAudioPreview();
    ASSERT_TRUE(waitFor([&] { return sound.size() == 1 && light.size() == 1; }));
    ASSERT_TRUE(play("cam-101"));
    stream->StopLiveView();
    // The camera disappears right after the stop, when notices of it may still be under way. The
    // signals must come all the same.
    site().removeCamera("cam-101");
    QTest::qWait(100);
    // One from the end of the sound and one from the end of the picture; the removed camera must
    // neither swallow the second nor add a third.
    EXPECT_EQ(sound.size(), 2);
    EXPECT_EQ(light.size(), 2);
}

TEST_F(StreamPane, SoundReplacesThePictureUntilACameraIsShown)
{
    QSignalSpy events(stream, &LivePane::SignalUpdateLiveViewState);
    ASSERT_TRUE(play("cam-101"));
    ASSERT_TRUE(listen());
    EXPECT_FALSE(stream->IsPreview());
    // The sound's window covers the pane except for one pixel at the left and at the right.
    EXPECT_EQ(audio()->geometry(), stream->rect().marginsRemoved({1, 0, 1, 0}));
    EXPECT_EQ(stream->findChild<QLabel*>("m_pWndLabel")->text(), "Bridge microphone");
    hover(true);
    look("audio");
    EXPECT_TRUE(stream->findChild<QPushButton*>("m_pCloseBtn")->isVisible());
    // The picture's end is told last.
    ASSERT_TRUE(waitFor([&] {
        return std::ranges::any_of(events, [](const QVariantList& event) {
            return event[0].value<CLiveViewEvent>().GetState() == CLiveViewEvent::Stopped;
        });
    }));
    const auto* const heardMark = stream->findChild<QLabel*>("m_pLabVoiceState");
    EXPECT_TRUE(heardMark->isVisible());

    stream->SetVolume(1000);
    EXPECT_NEAR(audio()->GetVolume(), 1000, 1);
    stream->CloseSound();
    EXPECT_FALSE(stream->IsSoundOpened());
    EXPECT_FALSE(heardMark->isVisible());
    // Holds only because Stopped was awaited above; arriving later, it would take the last place
    // in the spy.
    EXPECT_EQ(events.last()[0].value<CLiveViewEvent>().GetState(), CLiveViewEvent::SoundClosed);

    const auto tools = bar()->findChildren<QToolButton*>();
    // Takes the first visible button of the bar for the one that records.
    const auto record = std::ranges::find_if(tools, [](const auto* button) { return button->isVisible(); });
    ASSERT_TRUE(record != tools.end());
    // The tool tip names what the next click would do, so it serves as the button's state: it
    // differs while recording and comes back afterwards.
    const QString offer = (*record)->toolTip();
    const auto* const badge = stream->findChild<QLabel*>("m_pLabRecordState");
    // Without sound there is no file, and nobody tells of its end.
    for (const bool heard : {true, false}) {
        site().camera("cam-101")->setOnline(heard);
        // In the first round no error may be on show. In the second the wait lasts until the loss
        // of the camera has been reported, so that recording starts with the sound already gone.
        ASSERT_TRUE(waitFor([&, heard = heard] { return information().ShownErrors().isEmpty() == heard; }));
        QTest::mouseClick(*record, Qt::LeftButton);
        EXPECT_TRUE(audio()->IsAudioRecording());
        EXPECT_TRUE(waitFor([&] { return (*record)->toolTip() != offer && badge->isVisible(); }));
        QTest::qWait(100);
        QTest::mouseClick(*record, Qt::LeftButton);
        EXPECT_FALSE(audio()->IsAudioRecording());
        EXPECT_TRUE(waitFor([&] { return (*record)->toolTip() == offer && !badge->isVisible(); }));
    }

    ASSERT_TRUE(play("cam-102"));
    EXPECT_FALSE(audio()->isVisible());
    EXPECT_FALSE(audio()->IsAudioPreview());
    // Time for late notices of the ended sound, which could otherwise put the microphone's name
    // back over that of the camera.
    QTest::qWait(200);
    EXPECT_EQ(stream->findChild<QLabel*>("m_pWndLabel")->text().toStdString(),
              site().camera("cam-102")->GetElementName())
        << "the sound's last notices change nothing";
}

TEST_F(StreamPane, SoundThatDoesNotComeSaysWhy)
{
    site().camera("cam-101")->setOnline(false);
    // Succeeds although the camera is offline, because the failure is only found out later. It
    // then arrives as a tip in the pane and as an event under the microphone's name.
    ASSERT_TRUE(audio()->StartAudioPreview("mic-1"));
    ASSERT_TRUE(waitFor([&] { return !stream->findChild<CLiveViewEventTip*>()->GetTip().isEmpty(); }));
    EXPECT_FALSE(audio()->IsAudioPreview());
    EXPECT_FALSE(audio()->isVisible());
    EXPECT_EQ(information().Events().back().text,
              "Bridge microphone " + stream->findChild<CLiveViewEventTip*>()->GetTip());
    look("no-sound");
}

TEST_F(StreamPane, ClosingEndsTheSoundToo)
{
    ASSERT_TRUE(listen());
    EXPECT_TRUE(stream->findChild<QLabel*>("m_pLabVoiceState")->isVisible());
    // cam-101 carries the microphone, but the sound is known by the microphone's own id, so
    // removing the camera's id leaves it running.
    stream->RemoveAudioCamera("cam-101");
    EXPECT_TRUE(audio()->IsAudioPreview());
    stream->OnCloseBtnClicked();
    EXPECT_FALSE(audio()->IsAudioPreview());
    EXPECT_FALSE(audio()->isVisible());
    ASSERT_TRUE(listen());
    // Without a source the microphone can't be looked up any more. The pane has to recognise mic-1
    // from what it remembers itself.
    cameras.task = nullptr;
    stream->RemoveAudioCamera("mic-1");
    EXPECT_FALSE(audio()->IsAudioPreview());
    EXPECT_TRUE(waitFor([&] { return !audio()->isVisible(); })) << "also when the site has forgotten it";
}

TEST_F(StreamPane, LabelsFollowTheTrafficWhileTheyAreWanted)
{
    EXPECT_FALSE(stream->SetTargetOverlayShown(true)) << "nothing is on show";
    ASSERT_TRUE(play("cam-101"));
    // Leaders stand upright in the sky, where nothing else has the colours of vehicles.
    const auto labelled = [&] {
        // A strip 20 pixels high across the picture, in the part where only the upright leaders
        // can bring these colours.
        const QImage sky = look("targets").copy(0, 25, 640, 20);
        const QRgb kinds[] = {qRgb(139, 87, 42), qRgb(182, 63, 109), qRgb(250, 50, 57), qRgb(3, 47, 94),
                              qRgb(87, 77, 77)};
        int count = 0;
        // The comparison makes every pixel count once at most. More than 50 are asked for, so that
        // a few chance matches don't pass for labels.
        for (int y = 0; y < sky.height(); ++y)
            for (int x = 0; x < sky.width(); ++x) count += std::ranges::count(kinds, sky.pixel(x, y)) > 0;
        return count > 50;
    };
    EXPECT_FALSE(labelled());
    ASSERT_TRUE(stream->SetTargetOverlayShown(true));
    EXPECT_TRUE(waitFor(labelled));
    ASSERT_TRUE(play("cam-201"));
    EXPECT_TRUE(waitFor(labelled)) << "the wish holds for the next camera";
    ASSERT_TRUE(stream->SetTargetOverlayShown(false));
    EXPECT_TRUE(waitFor([&] { return !labelled(); }));
}

TEST_F(StreamPane, ShowsWhatHasJustHappenedAndReturns)
{
    dock(true);
    stream->SetLayoutPaneCount(1);
    QSignalSpy kinds(stream, &LivePane::SignalPlayTypeChanged);
    QSignalSpy results(stream, &LivePane::signalPlaybackResult);
    ASSERT_TRUE(play("cam-101"));
    EXPECT_FALSE(playEntry(Play::Pause)->isEnabled()) << "nothing is played yet";
    // The entry was asked for when the pane was made, yet it is left out of the menu altogether
    // instead of being disabled.
    EXPECT_EQ(playEntry(Play::VCASearch), nullptr) << "nobody would carry it out";
    const std::int64_t asked = QDateTime::currentSecsSinceEpoch();
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible() && player().GetOSDTime() > 0; }));
    // The search may take its time.
    EXPECT_GE(player().GetOSDTime(), asked - 60 - 4);
    // The upper bound takes the time of now, not of the request, because the replay has moved on
    // while the search ran and the first picture came. Four seconds of slack remain on either
    // side.
    EXPECT_LE(player().GetOSDTime(), QDateTime::currentSecsSinceEpoch() - 60 + 4);
    EXPECT_TRUE(stream->IsPreview()) << "the live view waits behind it";
    EXPECT_FALSE(bar()->isVisible()) << "the time shows only under the mouse";
    hover(true);
    EXPECT_TRUE(bar()->isVisible());
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
    EXPECT_TRUE(waitFor([&] {
        // The dot in 960.540 stands for whichever sign separates width and height. Rate and frame
        // rate vary, so only their form is checked.
        return streamText().contains(QRegularExpression("^\\d+\\.\\d+kbps, 960.540, \\d+fps$"));
    })) << streamText().toStdString()
        << ": of the recording, not of the live stream";
    look("replay");
    ASSERT_TRUE(player().Fast());
    EXPECT_TRUE(waitFor([&] { return stream->findChild<QLabel*>("m_pLabPlaybackSpeed")->text() == "2x"; }));

    choosePlay(Play::Pause);
    EXPECT_TRUE(player().IsPause());
    const auto* const badge = stream->findChild<QLabel*>("m_pLabPlaybackState");
    EXPECT_TRUE(badge->isVisible());
    // Leaves while paused, so the badge of the pause must go along with the replay.
    choosePlay(Play::SwitchToLiveView);
    EXPECT_FALSE(badge->isVisible());
    EXPECT_FALSE(display()->isVisible());
    EXPECT_FALSE(player().IsPlaybacking());
    const QImage before = stream->GetSurface()->shownFrame();
    // A frame that differs from the one just taken shows that the live stream is running, not
    // merely that its last picture was left standing.
    EXPECT_TRUE(waitFor([&] { return stream->GetSurface()->shownFrame() != before; })) << "it goes on";
    // One change into the replay and one out of it. Leaving on purpose adds no second result: the
    // only one reported is the successful start.
    EXPECT_EQ(QList<QVariantList>(kinds), (QList<QVariantList>{{true}, {false}}));
    EXPECT_EQ(QList<QVariantList>(results), (QList<QVariantList>{{true}}));
}

TEST_F(StreamPane, ExhaustGasIsShownAndHidden)
{
    const auto shown = [&] { return holds(stream->GetSurface()->shownFrame(), qRgb(190, 120, 230)); };
    ASSERT_TRUE(play("cam-302"));
    QAction* const entry = stream->GetMenu()->GetAction(Action::ExhaustInfo);
    ASSERT_TRUE(waitFor([&] { return entry->isVisible() && entry->isEnabled(); }));
    const QString offer = entry->text();
    entry->trigger();
    // The text of the entry tells what choosing it would do, so it has to change with each choice
    // and return to the first offer.
    EXPECT_NE(entry->text(), offer);
    EXPECT_TRUE(waitFor(shown));
    entry->trigger();
    EXPECT_EQ(entry->text(), offer);
    EXPECT_TRUE(waitFor([&] { return !shown(); }));
}

TEST_F(StreamPane, TheSmartRuleIsKeptWithTheCamera)
{
    const auto shown = [&] { return holds(stream->GetSurface()->shownFrame(), qRgb(60, 200, 255)); };
    const auto camera = site().camera("cam-302");
    camera->SetSmartRuleEnabled(false);
    ASSERT_TRUE(play("cam-302"));
    QAction* const entry = stream->GetMenu()->GetAction(Action::SmartRule);
    entry->trigger();
    EXPECT_EQ(camera->GetLogInfo().iSmartRuleState, 1);
    EXPECT_TRUE(waitFor(shown));
    // Stopping and starting again shows that the choice was stored with the camera and not in the
    // pane.
    stream->StopLiveView();
    ASSERT_TRUE(play("cam-302"));
    EXPECT_TRUE(waitFor(shown));
    const QString offersHiding = entry->text();
    entry->trigger();
    EXPECT_TRUE(waitFor([&] { return !shown(); }));

    // Nobody has decided for this camera yet: the client's settings do.
    camera->change([](auto& settings) { settings.smartRuleState = -1; });
    // With -1 the camera has no choice of its own, so showSmartRules decides. The menu has to
    // agree with the picture and offer hiding.
    showRules(true);
    ASSERT_TRUE(play("cam-302"));
    EXPECT_TRUE(waitFor(shown));
    EXPECT_EQ(entry->text(), offersHiding);
}

TEST_F(StreamPane, NoSwitchStaysOnForTheNextLiveView)
{
    using Link = CLiveViewMenuMgr::BallLinkActionType;
    using Model = VexaPlayWindow::CLiveViewAlarmControlModel;
    // Needed before the panel opens: this ability gives it the row of the warning that is switched
    // below.
    site().camera("cam-302")->change([](auto& settings) { settings.ability.bAudibleWarning = true; });
    ASSERT_TRUE(play("cam-302"));
    const auto entry = [&](Action type) { return stream->GetMenu()->GetAction(type); };
    stream->GetMenu()->SetBallLinkMode(int(Link::Automatic));
    // The modes sit one level deeper, in the menu of the first entry under BallLinkage.
    const auto links = entry(Action::BallLinkage)->menu()->actions().first()->menu()->actions();
    const auto isLinked = [&] { return std::ranges::any_of(links, &QAction::isChecked); };
    ASSERT_TRUE(isLinked());

    const auto table = [&] {
        return stream->findChild<VexaPlayWindow::CAlarmIOControlWidget*>()
            ->findChild<VexaGUIToolkit::CTableView*>();
    };
    // Opens the panel, where the warning is the last row.
    const auto warning = [&] {
        // Each call triggers the entry again, so the row is read from a freshly opened panel and
        // not from what an earlier one left behind.
        entry(Action::AlarmOutput)->trigger();
        const QAbstractItemModel* rows = table()->model();
        return rows->index(rows->rowCount() - 1, Model::Switch);
    };
    const QModelIndex warningSwitch = warning();
    // Stands for the user's click on the switch.
    emit table()->SignalClicked(warningSwitch, {});
    EXPECT_EQ(warning().data(Model::StateRole).toInt(), VexaPlayWindow::DeviceInfo::On);

    stream->StopLiveView();
    ASSERT_TRUE(play("cam-302"));
    // Both were on when the live view was stopped. The same camera has to come back with no link
    // mode checked and the warning off.
    EXPECT_FALSE(isLinked());
    EXPECT_EQ(warning().data(Model::StateRole).toInt(), VexaPlayWindow::DeviceInfo::Off);
}

TEST_F(StreamPane, ANotchOfTheWheelZoomsForHalfASecond)
{
    set(&world::VideoSettings::wheelZoomsCamera, true);
    CPTZControlWnd panel;
    ASSERT_TRUE(play("cam-101"));
    stream->SetPTZControlWnd(&panel);
    panel.SetCamera(site().camera("cam-101").get(), {});
    const world::Head& head = site().camera("cam-101")->head();
    const QPoint middle = stream->rect().center();
    // An angle of 120 is one notch of an ordinary wheel.
    QWheelEvent notch(middle, stream->mapToGlobal(middle), {}, {0, 120}, Qt::NoButton, {}, Qt::NoScrollPhase,
                      false);
    QElapsedTimer time;
    // Started before the event is sent, so the measured time can't be shorter than the movement.
    time.start();
    QCoreApplication::sendEvent(stream, &notch);
    ASSERT_TRUE(head.isMoving());
    EXPECT_TRUE(waitFor([&] { return !head.isMoving(); }));
    // A busy machine may take longer. Timers may end a little early.
    EXPECT_GE(time.elapsed(), 450);
    // The panel is a local variable and goes at the end of the test, while the pane lives on until
    // the fixture is destroyed. It mustn't keep the pointer.
    stream->SetPTZControlWnd(nullptr);
}

TEST_F(StreamPane, AnOwnerReplaysACameraThatIsNotOnShow)
{
    ASSERT_TRUE(play("cam-102"));
    // The pane shows cam-102. The owner names another camera, which then also becomes the pane's
    // preview camera.
    stream->StartInstantPlayback(site().camera("cam-101").get(), 60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible() && player().GetOSDTime() > 0; }));
    EXPECT_EQ(stream->GetPreviewCamera(), site().camera("cam-101").get());

    ASSERT_TRUE(waitFor([&] { return showsPicture(); }));
    EXPECT_TRUE(stream->DoPlaybackAction(Play::Screenshot));
    EXPECT_EQ(QDir(folder.path()).entryList({"*.jpg"}).size(), 1);
    EXPECT_TRUE(stream->DoPlaybackAction(Play::ClipRecording));
    EXPECT_TRUE(player().IsClips());
    // Returning to the live view has to end the clip that is still being recorded.
    EXPECT_TRUE(stream->DoPlaybackAction(Play::SwitchToLiveView));
    EXPECT_FALSE(display()->isVisible());
    EXPECT_FALSE(player().IsClips());

    // Without a camera there is nothing to replay; the pane answers with a tip.
    stream->StartInstantPlayback(nullptr, 60);
    EXPECT_FALSE(stream->findChild<CLiveViewEventTip*>()->GetTip().isEmpty());
}

TEST_F(StreamPane, AReplayEndsTheFisheyeView)
{
    ASSERT_TRUE(play("cam-101"));
    stream->OnLiveViewActionTriggered(Action::Fisheye);
    ASSERT_TRUE(stream->isFisheyeViewShown());
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    EXPECT_FALSE(stream->isFisheyeViewShown());
    // The pane has to offer its context menu again once the fisheye view is gone, or the user
    // would have no menu to leave the replay with.
    EXPECT_EQ(stream->contextMenuPolicy(), Qt::CustomContextMenu) << "its menu leads back to the live view";
}

TEST_F(StreamPane, ABadgeLightsWhileAnAlarmRuns)
{
    // Hands the alarm to the pane directly, as if it had just been reported for cam-101.
    const auto alarm = [&](bool start) {
        stream->OnUpdateAlarmState(site().camera("cam-101")->GetElementCode(), {},
                                   vexacore::Alarm::AlarmType(100001), start, "Line crossed");
    };
    // Counts strongly red pixels in the upper right part of the pane. The picture may hold some of
    // its own, so the checks compare with the count taken before the alarm and ask for 50 more.
    const auto redPixels = [&] {
        const QImage corner = look("badge").copy(440, 24, 200, 50);
        int count = 0;
        for (int y = 0; y < corner.height(); ++y)
            for (int x = 0; x < corner.width(); ++x) {
                const QColor colour = corner.pixelColor(x, y);
                count += colour.red() > 180 && colour.green() < 80 && colour.blue() < 80;
            }
        return count;
    };
    ASSERT_TRUE(play("cam-101"));
    const int before = redPixels();
    alarm(true);
    EXPECT_GT(redPixels(), before + 50);
    stream->SetCameraStateBarSuppressed(true);
    EXPECT_LT(redPixels(), before + 50) << "the owner may keep it away";
    stream->SetCameraStateBarSuppressed(false);
    EXPECT_GT(redPixels(), before + 50);
    // Two things that bring a paused badge back: a change of the pane's size and a move of its
    // window. The mouse passing over it must not.
    const std::function<void()> wakes[] = {[&] { stream->resize(stream->width() - 1, stream->height()); },
                                           [&] { window.move(window.pos() + QPoint(1, 1)); }};
    for (const auto& wake : wakes) {
        stream->PauseCameraStateBar();
        hover(true);
        hover(false);
        EXPECT_LT(redPixels(), before + 50);
        wake();
        EXPECT_GT(redPixels(), before + 50);
    }
    stream->StopLiveView();
    EXPECT_LT(redPixels(), before + 50) << "nobody would know whose alarm it is";
    ASSERT_TRUE(play("cam-101"));
    // The alarm still runs, so the badge returns with its camera, without being reported a second
    // time.
    EXPECT_GT(redPixels(), before + 50);
    alarm(false);
    EXPECT_LT(redPixels(), before + 50);
}

TEST_F(StreamPane, AnOwnerMaySayFromWhenToGoBack)
{
    struct HalfAnHourAgo : CLiveViewPlaybackPlugin
    {
        // Fixed when the object is made, so present() and end() stay put while the test runs. Only
        // first changes between the rounds.
        const std::int64_t now = QDateTime::currentSecsSinceEpoch();
        std::int64_t first = 0;
        std::int64_t begin() override { return first; }
        std::int64_t end() override { return now; }
        std::int64_t present() override { return now - 1800; }
    } times;
    // The fixture's pane was made without times, and makeStream() would lose it if it weren't
    // deleted first.
    delete stream;
    makeStream(&times);
    ASSERT_TRUE(play("cam-101"));
    const std::int64_t wanted = times.present() - 60;
    // In the first round the owner's beginning lies an hour before the wanted time and is taken
    // for the search. In the second it lies 30 seconds after it, so the search has to begin at the
    // wanted time instead.
    for (const std::int64_t first : {wanted - 3600, wanted + 30}) {
        times.first = first;
        replay(60);
        ASSERT_TRUE(waitFor([&] { return display()->isVisible() && player().GetOSDTime() > 0; }));
        EXPECT_NEAR(double(player().GetOSDTime()), double(wanted), 4);
        EXPECT_EQ(player().GetSearchController()->GetBeginTime(), std::min(first, wanted))
            << "the user may go back further";
        choosePlay(Play::SwitchToLiveView);
    }
    // The pane holds a pointer to times, which ends with this function. Waiting for the fixture's
    // destructor would be too late.
    delete std::exchange(stream, nullptr);
}

TEST_F(StreamPane, AReplayThatBreaksOffMakesRoomForTheLiveView)
{
    ASSERT_TRUE(play("cam-101"));
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Watches only from here, after the start was reported, so the one entry expected is the
    // failure.
    QSignalSpy results(stream, &LivePane::signalPlaybackResult);
    site().camera("cam-101")->setOnline(false);
    EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); }));
    EXPECT_FALSE(information().ShownErrors().isEmpty());
    EXPECT_EQ(QList<QVariantList>(results), (QList<QVariantList>{{false}}));
}

TEST_F(StreamPane, AReplayThatBreaksOffStaysForAnOwnerWhoReturnsHimself)
{
    // The owner now decides when to return. The failure is still reported, but the replay's window
    // stays.
    stream->SetAutoReturnToLiveView(false);
    ASSERT_TRUE(play("cam-101"));
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    QSignalSpy results(stream, &LivePane::signalPlaybackResult);
    site().camera("cam-101")->setOnline(false);
    ASSERT_TRUE(waitFor([&] { return !results.isEmpty(); }));
    EXPECT_EQ(results.last()[0], false);
    EXPECT_TRUE(display()->isVisible());
}

TEST_F(StreamPane, AReplayThatHasCaughtUpMakesRoomForTheLiveView)
{
    ASSERT_TRUE(play("cam-101"));
    replay(3);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Nothing pauses these three seconds, so the replay reaches its end by itself. That is no
    // error, and none may be shown.
    EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); }));
    EXPECT_TRUE(information().ShownErrors().isEmpty());
    const QImage before = stream->GetSurface()->shownFrame();
    EXPECT_TRUE(waitFor([&] { return stream->GetSurface()->shownFrame() != before; }));

    stream->SetAutoReturnToLiveView(false);
    replay(3);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    ASSERT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
    QTest::qWait(100);
    EXPECT_TRUE(display()->isVisible()) << "its owner decides";
}

TEST_F(StreamPane, AReplayThatIsOverLeavesItsTagsToWhoeverEditsThem)
{
    ASSERT_TRUE(play("cam-101"));
    // The round that breaks off has to come second, since it leaves the camera offline.
    for (const bool breaksOff : {false, true}) {
        ASSERT_TRUE(replayPaused());
        stream->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>()->OnBasePlaybackDisplayMenu(
            {Play::EditTag});
        auto* const tags = stream->findChild<VexaPlayWindow::CPlaybackEditTag*>();
        player().Pause(false);
        if (breaksOff) site().camera("cam-101")->setOnline(false);
        ASSERT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
        // Gives the pane time to make room wrongly. The replay is over, but its window must wait
        // for the tags that are being edited in it.
        QTest::qWait(100);
        EXPECT_TRUE(tags->isVisible()) << breaksOff;
        // Closing the tags is what lets the pane return to the live view, whichever way the replay
        // ended.
        tags->reject();
        EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); })) << breaksOff;
    }
}

TEST_F(StreamPane, AReplayThatIsOverMakesRoomWhileItsPictureIsBeingNamed)
{
    ASSERT_TRUE(play("cam-101") && replayPaused());
    stream->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>()->OnBasePlaybackDisplayMenu(
        {Play::CustomCapture});
    // Unlike the tags, this dialog doesn't hold the replay's window back: the live view returns at
    // once and the dialog stays open over it.
    const auto* const naming = stream->findChild<VexaPlayWindow::CCustomCaptureDialog*>();
    ASSERT_TRUE(naming && naming->isVisible());
    player().Pause(false);
    EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); }));
    EXPECT_TRUE(naming->isVisible());
}

TEST_F(StreamPane, AReplayThatIsOverMakesRoomOnceTheUserHasNamedHisTag)
{
    ASSERT_TRUE(play("cam-101"));
    ASSERT_TRUE(replayPaused());
    // Set up beforehand, because the call below doesn't come back until the dialog is closed. The
    // timer fires inside the dialog's own event loop, where the replay runs out first and the
    // dialog is dismissed after that.
    QTimer::singleShot(0, stream, [&] {
        auto* const tag = stream->findChild<VexaGUIToolkit::CTagEditDialog*>();
        // Not every device holds a recording while the user types.
        player().Pause(false);
        EXPECT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
        QTest::qWait(100);
        EXPECT_TRUE(tag->isVisible());
        tag->reject();
    });
    stream->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>()->OnBasePlaybackDisplayMenu(
        {Play::AddCustomTag});
    EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); }));
}

TEST_F(StreamPane, AReplayThatIsOverMakesRoomForTheNextOneOfItsOwner)
{
    ASSERT_TRUE(play("cam-101") && replayPaused());
    // Hides the fixture's member of the same name, which isn't needed here.
    auto& window = *stream->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>();
    window.OnBasePlaybackDisplayMenu({Play::EditTag});
    player().Pause(false);
    ASSERT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
    QTest::qWait(100);
    // Keeps the search of the new replay running while the tags of the old one are closed. That
    // must not send the pane back to the live view, as something is about to be played again.
    world::Archive::instance().delaySearches(200);
    stream->StartInstantPlayback(site().camera("cam-101").get(), 60);
    stream->findChild<VexaPlayWindow::CPlaybackEditTag*>()->reject();
    EXPECT_TRUE(waitFor([&] { return player().IsPlaybacking(); }));
    EXPECT_TRUE(display()->isVisible());
}

TEST_F(StreamPane, AReplayThatIsOverGoesOnFromTheTimeThatTheUserPicks)
{
    ASSERT_TRUE(play("cam-101"));
    auto& menu = *stream->findChild<VexaPlayWindow::CPlaybackMenuManager*>();
    auto& form = *menu.findChild<VexaPlayWindow::CPrecisePositionMenuWidget*>();
    const auto openForm = [&] {
        menu.popup({});
        // Activating the entry is what opens the submenu with the form; popup() alone shows only
        // the menu.
        menu.setActiveAction(playEntry(Play::AccuratePositioning));
        return waitFor([&] { return form.isVisible(); });
    };
    const auto pick = [&](int hoursAgo) {
        form.SetDateTime(QDateTime::currentDateTime().addSecs(-3600 * hoursAgo));
        form.findChild<QPushButton*>()->click();
    };
    // Meanwhile the menu closes.
    world::Archive::instance().delaySearches(200);
    // How many hours back the user picks, with names for what comes of it: none picks nothing, 24
    // * 365 is a year, and the search for unreadable is made to fail. Those three return to the
    // live view. notYetSearched leads to a new replay and has to be last, since the checks after
    // the loop need it playing.
    constexpr int none = 0, beforeAllRecordings = 24 * 365, unreadable = 6, notYetSearched = 5;
    for (const int hoursAgo : {none, beforeAllRecordings, unreadable, notYetSearched}) {
        ASSERT_TRUE(replayPaused() && openForm());
        player().Pause(false);
        ASSERT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
        QTest::qWait(100);
        EXPECT_TRUE(form.isVisible());
        if (hoursAgo == unreadable) world::Archive::instance().failNextSearch({50, 7});
        if (hoursAgo != none) pick(hoursAgo);
        // The menu closes after every pick, while a search may still be running for another 200
        // ms. Closing it must not be taken for giving up.
        menu.close();
        if (hoursAgo != notYetSearched) {
            EXPECT_TRUE(waitFor([&] { return !display()->isVisible(); })) << hoursAgo;
        }
    }
    EXPECT_TRUE(waitFor([&] { return player().IsPlaybacking(); }));
    QTest::qWait(100);
    EXPECT_TRUE(display()->isVisible());

    ASSERT_TRUE(waitFor([&] { return playEntry(Play::AccuratePositioning)->isEnabled(); }) && openForm());
    // The form belongs to a replay that has ended with the live view, so the open menu must close
    // too.
    stream->StopLiveView();
    EXPECT_FALSE(menu.isVisible());
}

TEST_F(StreamPane, TheDevicesClockCounts)
{
    world::Device& device = site().camera("cam-101")->device();
    world::DeviceAbility ability = device.ability();
    // Ten minutes behind. A replay of the last 60 seconds thus has to begin 600 + 60 = 660 seconds
    // before the client's time.
    ability.secondsBehind = 600;
    device.setAbility(ability);
    ASSERT_TRUE(play("cam-101"));
    const auto asked = QDateTime::currentSecsSinceEpoch();
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible() && player().GetOSDTime() > 0; }));
    const auto shown = player().GetOSDTime();
    EXPECT_GE(shown, asked - 660 - 1);
    EXPECT_LE(shown, QDateTime::currentSecsSinceEpoch() - 660 + 1);
}

TEST_F(StreamPane, AnotherCameraIsNotReplayedInItsPlace)
{
    ASSERT_TRUE(play("cam-101"));
    world::Device& device = site().camera("cam-101")->device();
    // The device withholds its answers, so replay() below gets stuck asking for the clock while
    // events go on being handled. That lets the timer switch the camera in the middle of the
    // request.
    device.hold(true);
    QTimer::singleShot(100, [&] {
        EXPECT_TRUE(stream->StartLiveView("cam-102", 100)) << "while the device looks at its clock";
        device.hold(false);
    });
    replay(60);
    EXPECT_EQ(stream->GetPreviewCamera(), site().camera("cam-102").get());
    // The answer came for cam-101, which is no longer on show, so nothing may be searched.
    EXPECT_FALSE(player().GetSearchController()->IsSearching());
}

TEST_F(StreamPane, NothingIsReplayedInAPaneThatWasStopped)
{
    ASSERT_TRUE(play("cam-101"));
    world::Archive::instance().delaySearches(200);
    replay(60);
    stream->StopLiveView();
    // Longer than the 200 ms by which the search is delayed, so its result would have arrived by
    // now.
    QTest::qWait(500);
    // The archive is shared by the tests, and the delay would slow down the searches of later
    // ones.
    world::Archive::instance().delaySearches(0);
    EXPECT_FALSE(player().IsPlaybacking());
    EXPECT_FALSE(display()->isVisible());
}

TEST_F(StreamPane, ADeviceThatDoesNotAnswerLeavesTheLiveView)
{
    ASSERT_TRUE(play("cam-101"));
    // Asking the device for its time is the first thing a replay does. When that fails, the user
    // gets one note and nothing else changes.
    site().camera("cam-101")->device().failNext({.command = SDK_DEV_GET_TIMECFG});
    replay(60);
    EXPECT_EQ(information().ShownNotes().size(), 1);
    EXPECT_FALSE(player().IsPlaybacking());
    const QImage before = stream->GetSurface()->shownFrame();
    EXPECT_TRUE(waitFor([&] { return stream->GetSurface()->shownFrame() != before; }));
    EXPECT_FALSE(display()->isVisible());
}

TEST_F(StreamPane, AFailedSearchLeavesTheLiveView)
{
    dock(true);
    stream->SetLayoutPaneCount(1);
    ASSERT_TRUE(play("cam-101"));
    // The search fails once in the call itself and once later, after the pane has begun to wait
    // for it. Both have to end in the same state.
    for (const bool atOnce : {true, false}) {
        world::Archive::instance().failNextSearch({50, 7}, atOnce);
        replay(60);
        ASSERT_TRUE(waitFor(
            [&] { return information().ShownErrors().size() + information().ShownNotes().size() > 0; }));
        const QImage before = stream->GetSurface()->shownFrame();
        EXPECT_TRUE(waitFor([&] { return stream->GetSurface()->shownFrame() != before; }));
        EXPECT_FALSE(display()->isVisible());
        EXPECT_TRUE(bar()->isVisible());
        // Otherwise the message of the first round would satisfy the wait of the second before its
        // search has failed.
        information().CloseAll();
    }
}

TEST_F(StreamPane, APlaybackGoesOnOnceItsKeyIsGiven)
{
    ASSERT_TRUE(play("cam-101"));
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Only the recording is encrypted with another key.
    emit player().signalInputStreamKey("cam-101", true);
    auto* page = stream->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    // The page takes the place of the replay, which comes back without being asked for again once
    // the key is accepted.
    EXPECT_FALSE(display()->isVisible());
    hover(true);
    EXPECT_FALSE(bar()->isVisible()) << "it would lie over the page's buttons";
    page->findChild<QLineEdit*>()->setText("Right4Key");
    page->findChild<QPushButton*>("m_pBtnOK")->click();
    EXPECT_TRUE(waitFor([&] { return display()->isVisible(); }));
    EXPECT_FALSE(page->isVisible());
    choosePlay(Play::SwitchToLiveView);
    EXPECT_TRUE(waitFor([&] { return !stream->GetSurface()->shownFrame().isNull(); }))
        << "the live view needs no key";

    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    emit player().signalInputStreamKey("cam-101", true);
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    ASSERT_TRUE(play("cam-102"));
    // The page was asked for by a replay of cam-101, but cam-102 has been started since. The
    // accepted key must not bring that replay back.
    emit stream->streamKeyAccepted();
    EXPECT_FALSE(player().GetSearchController()->IsSearching()) << "that key is for the live view";
}

TEST_F(StreamPane, APlaybackWhoseKeyTheCloudHasGivenBeginsAgain)
{
    ASSERT_TRUE(play("cam-101"));
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Set up after the first start, so the count of one is the new beginning.
    QSignalSpy started(&player(), &Player::SignalPlaybackStarted);
    // With false the key isn't missing any more: the playback begins again and the page stays
    // away.
    emit player().signalInputStreamKey({}, false);
    EXPECT_TRUE(waitFor([&] { return started.count() == 1; }));
    EXPECT_TRUE(display()->isVisible());
    EXPECT_FALSE(stream->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>()->isVisible());
}

TEST_F(StreamPane, APlaybackThatTheUserHasLeftNeedsNoKey)
{
    ASSERT_TRUE(play("cam-101"));
    // The way to another camera comes last because it leaves cam-102 on show, while the checks
    // start from cam-101.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"to the live view", [&] { choosePlay(Play::SwitchToLiveView); }},
        {"to another camera", [&] { ASSERT_TRUE(play("cam-102")); }},
    };
    for (const auto& [name, leave] : ways) {
        SCOPED_TRACE(name);
        replay(60);
        ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
        leave();
        // A late request must do nothing, whether the key is missing or has just been found: no
        // page, and no search that would start the replay again.
        for (const bool isMissing : {true, false}) {
            emit player().signalInputStreamKey("cam-101", isMissing);
            QCoreApplication::processEvents();
            EXPECT_FALSE(stream->IsStreamKeyPageShown());
            EXPECT_FALSE(player().GetSearchController()->IsSearching());
        }
    }
}

TEST_F(StreamPane, ALiveViewThatNeedsAKeyIsHeardBehindAPlayback)
{
    ASSERT_TRUE(play("cam-101"));
    replay(60);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    world::DeviceAbility encrypting;
    // From now on the live stream is encrypted, while the replay lies in front of it. The page
    // must come forward all the same, as the live view behind would stay dark.
    encrypting.streamKey = "Right4Key";
    site().camera("cam-101")->device().setAbility(encrypting);
    auto* page = stream->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    EXPECT_FALSE(display()->isVisible());

    page->findChild<QLineEdit*>()->setText("Right4Key");
    page->findChild<QPushButton*>("m_pBtnOK")->click();
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    choosePlay(Play::SwitchToLiveView);
    EXPECT_TRUE(waitFor([&] { return !stream->GetSurface()->shownFrame().isNull(); }));

    const auto& search = *player().GetSearchController();
    replay(60);
    ASSERT_TRUE(search.IsSearching());
    // Reports the missing key straight to the pane while the search is still running, before
    // anything of the replay is on show.
    stream->OnUpdateLiveViewState({CLiveViewEvent::StreamKeyRequired, "cam-101", {}, 65, 104});
    EXPECT_FALSE(search.IsSearching()) << "what it finds would hide the page";
    EXPECT_TRUE(page->isVisible());
    replay(60);
    // Asked for while the page is open, the replay is put off instead of covering it. It comes
    // when the key has been given.
    EXPECT_FALSE(search.IsSearching()) << "the page was there first";
    page->findChild<QLineEdit*>()->setText("Right4Key");
    page->findChild<QPushButton*>("m_pBtnOK")->click();
    EXPECT_TRUE(waitFor([&] { return display()->isVisible(); }));
}

TEST_F(StreamPane, AnotherCameraEndsThePlayback)
{
    ASSERT_TRUE(play("cam-101"));
    replay(30);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    QSignalSpy kinds(stream, &LivePane::SignalPlayTypeChanged);
    ASSERT_TRUE(play("cam-102"));
    // The spy was set up during the replay, so the only change is the one back to the live view.
    EXPECT_EQ(QList<QVariantList>(kinds), (QList<QVariantList>{{false}}));
    EXPECT_FALSE(display()->isVisible());
    EXPECT_FALSE(player().IsPlaybacking());

    CLiveViewController& liveView = *stream->GetLiveViewController();
    ASSERT_TRUE(liveView.StartCycle({"cam-101", "cam-102"}, {0, 0}, 3600));
    replay(30);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Moves to the next camera by hand instead of waiting for the cycle's interval.
    liveView.CycleWrapper()->NextCycle();
    EXPECT_FALSE(display()->isVisible()) << "its camera's turn is over";
    EXPECT_FALSE(player().IsPlaybacking());
    replay(30);
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    // Deletes the pane while both the cycle and a replay are running.
    delete std::exchange(stream, nullptr);
}

TEST_F(StreamPane, MayGoWhileThingsRun)
{
    ASSERT_TRUE(play("cam-101"));
    EXPECT_TRUE(stream->SetTargetOverlayShown(true));
    // Leaves a recording running beside the live view and the labels, so that all three are active
    // when the pane is deleted.
    stream->GetMenu()->GetAction(Action::Recording)->trigger();
    delete std::exchange(stream, nullptr);
    // Handles events for a little longer, so that anything still under way to the deleted pane
    // would show itself here.
    QTest::qWait(50);
}

TEST_F(StreamPane, MayGoWhileItIsHeardAndRecorded)
{
    ASSERT_TRUE(listen());
    // Recording without a picture takes another path than above, so the pane is deleted in that
    // state too.
    ASSERT_TRUE(audio()->ToggleAudioRecord());
    delete std::exchange(stream, nullptr);
    QTest::qWait(50);
}
