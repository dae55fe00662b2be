/*
 * Drives one playback window through its menu, its controller and simulated mouse and keyboard
 * input, against an archive whose gaps and search delays the tests set. The fixture builds the
 * menu and the window once per test; start() begins a replay, choose() triggers a menu entry, and
 * the results are read back from the player, the menu, the picture surface or files on disk. Much
 * of the work finishes later, so the tests wait for a condition before they go on, and signal
 * spies are set up before the step that they watch. Times are seconds since the epoch, mostly
 * given as an offset from "past".
 */
#include "AnalysisTask.h"
#include "AudioInput.h"
#include "PlaybackFixture.h"

#include "playwindow/menus/PlaybackMenuWidgets.h"
#include "playwindow/ui/Overlay/DigitalZoomDelegate.h"
#include "playwindow/ui/Overlay/RuleSearchDelegate.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"
#include "playwindow/ui/Playback/PlaybackEditTag.h"
#include "playwindow/ui/Playback/TagFileModel.h"

#include <Halvine/DownloadComm.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/TagEditDialog.h>

#include <QApplication>
#include <QCalendarWidget>
#include <QComboBox>
#include <QLineEdit>
#include <QPushButton>
#include <QSpinBox>
#include <QTimeEdit>
#include <QTimer>
#include <QToolTip>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

/** As far as the eye sees: a pause may let one more picture through. */
bool isSame(const QImage& one, const QImage& other)
{
    // A missing picture equals nothing, so a wait for isSame goes on until there is a frame, while
    // a wait for !isSame would end at once.
    if (one.isNull() || other.isNull()) return false;
    const QSize size(40, 30);
    // Shrinking smoothly to 40 x 30 averages neighbouring pixels, so that noise and small
    // movements hardly count. Both pictures get the same size, whatever theirs was, which lets the
    // loop compare them pixel by pixel.
    const QImage a = one.scaled(size, {}, Qt::SmoothTransformation);
    const QImage b = other.scaled(size, {}, Qt::SmoothTransformation);
    int difference = 0;
    for (int y = 0; y < size.height(); ++y)
        for (int x = 0; x < size.width(); ++x)
            difference += qAbs(qGray(a.pixel(x, y)) - qGray(b.pixel(x, y)));
    // The limit is 10 * 40 * 30 = 12000, which is an average difference of less than 10 grey
    // levels out of 255 for each pixel.
    return difference < 10 * size.width() * size.height();
}

/** The window in which a pane plays recordings, with everything that its menu can offer. */
class PlaybackWindow : public Playback
{
protected:
    // The menu gets its entries before the window is made, as the window is handed the menu and
    // the tests reach everything through those entries.
    PlaybackWindow()
    {
        pane.resize(400, 300);
        QList<Entry> all;
        for (int type = 1; type <= 34; ++type) all << Entry(type);
        menu.CreateMenu(all);
        shown = std::make_unique<CInstantPlaybackDisplayWnd>(&menu, &pane);
        shown->resize(pane.size());
        pane.show();
    }

    Controller& player() { return *shown->GetController(); }
    // Replays the hour that begins at "past", starting "from" seconds into it, and returns once
    // the player has reported the start. The spy is connected first, so that a signal sent during
    // the call itself is counted, too. A started playback needn't have shown a picture yet; tests
    // that need one wait for GetOSDTime() as well.
    bool start(std::int64_t from = 100, const std::string& id = "cam-101")
    {
        QSignalSpy started(&player(), &Controller::SignalPlaybackStarted);
        return shown->StartPlaybackByTime(camera(id).get(), past, past + hour, past + from) &&
               waitFor([&] { return started.count() == 1; });
    }
    // Triggers the action directly, without opening the menu, so a test that depends on the entry
    // being offered has to check that itself.
    void choose(Entry entry) { menu.GetAction(entry)->trigger(); }
    /** Downloads the replay, and gives the times of the film that comes. */
    world::Span download()
    {
        auto& client = Halvine::DownloadComm::Instance();
        choose(Entry::Download);
        EXPECT_TRUE(
            waitFor([&] { return !client.tasks().empty() && client.tasks()[0].updateType == "autoStop"; }));
        // A failed EXPECT doesn't leave the function, so after a timeout this keeps the next line
        // from reading the first of no tasks.
        if (client.tasks().empty()) return {};
        // A copy, as the path is still needed after the client has removed the task.
        const auto task = client.tasks()[0];
        client.remove(task.guid);
        // The times come from playing the downloaded file itself, not from what the task says
        // about it.
        Sorvik::CPlayLocalFile film;
        EXPECT_TRUE(film.StartPlay(task.filePath, 0, {}));
        return {film.GetBegTime(), film.GetEndTime()};
    }
    Salvik::VideoSurface& surface() { return *shown->findChild<Salvik::VideoSurface*>(); }

    // The order of these members matters: they are destroyed from the last to the first, so the
    // window goes before the menu that it uses, and both go before the pane.
    QWidget pane;
    Menu menu{&pane};
    std::unique_ptr<CInstantPlaybackDisplayWnd> shown;
};

} // namespace

TEST_F(PlaybackWindow, PlaysBothWaysFromItsMenu)
{
    ASSERT_TRUE(start());
    // Playing faster first gives the pause a speed that it could lose.
    choose(Entry::FastForward);
    choose(Entry::Pause);
    EXPECT_TRUE(player().IsPause());
    choose(Entry::Play);
    EXPECT_FALSE(player().IsPause());
    EXPECT_EQ(player().GetPlaybackSpeed(), 1) << "a pause doesn't change the speed";
    choose(Entry::SingleFrame);
    ASSERT_TRUE(player().IsFrame());
    choose(Entry::Play);
    EXPECT_FALSE(player().IsFrame());
    choose(Entry::FastForward);
    // One step from normal speed, not two: going frame by frame has ended the earlier fast
    // forward.
    EXPECT_EQ(player().GetPlaybackSpeed(), 1);

    choose(Entry::BackPlay);
    // The time is above 0 only when the new playback has a picture, so this waits for the backward
    // playback itself and not just for the change of direction.
    ASSERT_TRUE(waitFor([&] { return player().IsReversePlaybacking() && player().GetOSDTime() > 0; }));
    EXPECT_NEAR(player().GetOSDTime(), past + 100, 4) << "from where it was";
    ASSERT_TRUE(waitFor([&] { return menu.GetAction(Entry::Play)->isEnabled(); }));
    // There is one entry for single frames in each direction, and only the one that fits the
    // present direction is shown.
    EXPECT_FALSE(menu.GetAction(Entry::SingleFrame)->isVisible());
    EXPECT_TRUE(menu.GetAction(Entry::SingleFrameReverse)->isVisible());
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().IsSequencePlaybacking() && player().GetOSDTime() > 0; }));

    choose(Entry::Stop);
    EXPECT_FALSE(player().IsPlaybacking());
    // After a stop there is no current picture to turn round at, so playing backwards begins at
    // the end of the range, past + hour.
    choose(Entry::BackPlay);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    EXPECT_GE(player().GetOSDTime(), past + hour - 5) << "from the end";
    // Unlike the menu's Stop, after which Play and BackPlay still work, this call makes the window
    // forget the recording.
    shown->StopPlayback();
    choose(Entry::Play);
    EXPECT_FALSE(player().IsPlaybacking()) << "nothing is left to play";
}

TEST_F(PlaybackWindow, PlaysOnFromWhereTheUserStopped)
{
    // The recordings now break off at past + 104, four seconds after the place where start()
    // begins, so the playback soon comes to its end by itself.
    archive().leaveGap("cam-101", {past + 104, past + 2 * hour});
    ASSERT_TRUE(start());
    choose(Entry::Stop);
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    EXPECT_GE(player().GetOSDTime(), past + 100);
    // This end is reached without a Stop, and the entry has to be enabled again before Play can be
    // chosen.
    ASSERT_TRUE(
        waitFor([&] { return !player().IsPlaybacking() && menu.GetAction(Entry::Play)->isEnabled(); }));
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    // A replay that had resumed at its old place would show past + 100 or later; one that begins
    // again shows the first seconds after "past".
    EXPECT_LT(player().GetOSDTime(), past + 100) << "after the end, all of it begins again";

    choose(Entry::Stop);
    // Waiting for the start only, as the stop that follows may come before the first picture.
    QSignalSpy started(&player(), &Controller::SignalPlaybackStarted);
    choose(Entry::BackPlay);
    ASSERT_TRUE(waitFor([&] { return started.count() == 1; }));
    choose(Entry::Stop);
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    // Backwards after a stop begins at the end, here about past + 104. Play takes over that place,
    // so it shows more than past + 50; starting from the beginning would show less.
    EXPECT_GT(player().GetOSDTime(), past + 50) << "whichever way it played";
}

TEST_F(PlaybackWindow, AStopBeforeTheFirstPictureKeepsThePlace)
{
    // Two days earlier and 700 seconds on, far outside the hour that start() has searched, so that
    // going there needs another search.
    const std::int64_t otherDay = past - 48 * hour + 700;
    ASSERT_TRUE(start());
    // Nothing waits between these three choices, so the backward playback is stopped before it has
    // a picture whose time could be remembered. The place where it was told to begin has to serve
    // instead.
    choose(Entry::BackPlay);
    choose(Entry::Stop);
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    EXPECT_NEAR(player().GetOSDTime(), past + 100, 10) << "where it turned round";

    // Stops at the very moment when the player reports its arrival, again before a picture of the
    // new place can give a time.
    const auto stops = QObject::connect(&player(), &Controller::wentTo, &pane, [&] { choose(Entry::Stop); });
    player().GoTo(otherDay);
    ASSERT_TRUE(waitFor([&] { return !player().IsPlaybacking(); }));
    // Without this, a later arrival would stop the playback that the next step starts.
    QObject::disconnect(stops);
    choose(Entry::Play);
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > 0; }));
    EXPECT_NEAR(player().GetOSDTime(), otherDay, 10);
}

TEST_F(PlaybackWindow, SmallerPicturesEndWithTheirPlayback)
{
    ASSERT_TRUE(start());
    ASSERT_TRUE(player().StartConvertPlayback(1, 0, 0, past + 100));
    choose(Entry::Stop);
    // Going to a time also works from a stop, and starts an ordinary playback there.
    ASSERT_TRUE(player().GoTo(past + 200));
    // Connected after the first jump, so that it counts only the one to the other day, which
    // arrives after its search.
    QSignalSpy went(&player(), &Controller::wentTo);
    player().GoTo(past - 48 * hour);
    ASSERT_TRUE(waitFor([&] { return went.count() == 1; }));
    EXPECT_TRUE(player().IsPlaybacking());
    // The request for smaller pictures ended with Stop. Had it only been put aside, the new search
    // would bring it back.
    EXPECT_FALSE(player().IsConvertPlaybacking());
}

TEST_F(PlaybackWindow, GoesToDaysThatWereNotSearched)
{
    constexpr int day = 24 * hour;
    // Goes the way of the menu's own positioning entry, so the window's handling and its error
    // messages are tested along with the player.
    const auto goTo = [&](std::int64_t time) {
        shown->OnBasePlaybackDisplayMenu(
            {.m_eActionType = Entry::AccuratePositioning, .m_dtTime = QDateTime::fromSecsSinceEpoch(time)});
    };
    // Accepts the minute from the given time on, which leaves room for playing on but not for a
    // place before the wish.
    const auto isAt = [&](std::int64_t time) {
        return player().GetOSDTime() >= time && player().GetOSDTime() < time + 60;
    };
    // The range ends at past + 103 and playing begins at past + 100, so this replay is three
    // seconds long. The download at the end of the test relies on that length.
    ASSERT_TRUE(shown->StartPlaybackByTime(camera().get(), past, past + 103, past + 100));
    ASSERT_TRUE(waitFor([&] { return isAt(past + 100) && menu.GetAction(Entry::Sound)->isEnabled(); }));
    // Sound and speed are both changed from their defaults here, to show below that a jump to
    // another day keeps them.
    choose(Entry::Sound);
    choose(Entry::FastForward);
    QSignalSpy stopped(&player(), &Controller::SignalPlaybackStopped);

    // The wish at 50 seconds falls into the middle of this gap of 100 seconds.
    archive().leaveGap("cam-101", {past - 2 * day, past - 2 * day + 100});
    goTo(past - 2 * day + 50);
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_TRUE(isAt(past + 100)) << "it stays where something was recorded";
    information().CloseAll();

    // With slower searches there is time to see that the old playback stays until the new
    // recordings are known.
    archive().delaySearches(200);
    goTo(past - 2 * day + 700);
    EXPECT_TRUE(isAt(past + 100)) << "until the recordings are found";
    ASSERT_TRUE(waitFor([&] { return isAt(past - 2 * day + 700); }));
    EXPECT_TRUE(waitFor([&] { return player().GetPlaybackSpeed() == 1 && player().IsOpenSound(); }));
    // For those who listen, moving to another day is one continued playback, not a stop and a new
    // start.
    EXPECT_EQ(stopped.count(), 0);

    // Who looks around within the replay still downloads all of it.
    goTo(past - 2 * day + 702);
    // This wish needs a new search, and Stop comes while that is still under way.
    goTo(past - 3 * day);
    choose(Entry::Stop);
    // Waits longer than the delayed search takes, so that a late result would have shown itself by
    // now.
    QTest::qWait(400);
    EXPECT_FALSE(player().IsPlaybacking()) << "who stops doesn't want to go there any more";
    EXPECT_TRUE(information().ShownErrors().isEmpty());

    const world::Span film = download();
    // The jump to 702 stayed inside the replay and didn't move its beginning, and the jump that
    // was called off left no trace either.
    EXPECT_EQ(film.begin, past - 2 * day + 700);
    // Three seconds, as from past + 100 to past + 103: the length goes along to the new day, so
    // 700 becomes 703.
    EXPECT_EQ(film.end, past - 2 * day + 703) << "as much as the first replay had";
}

TEST_F(PlaybackWindow, DownloadsAllThatWasSeen)
{
    // The recordings go on after what was to be replayed.
    const std::int64_t end = past + world::Archive::fileSeconds;
    QSignalSpy stopped(&player(), &Controller::SignalPlaybackStopped);
    // Asks for one second, from end - 4 to end - 3, which lies wholly inside the first file. The
    // replay therefore stops because its range is over and not because the recordings are.
    ASSERT_TRUE(shown->StartPlaybackByTime(camera().get(), past, end - 3, end - 4));
    ASSERT_TRUE(waitFor([&] { return stopped.count() == 1; }));

    const world::Span film = download();
    EXPECT_EQ(film.begin, end - 4);
    // The last picture comes a little after the end that was asked for, and the film has to hold
    // that one, too.
    EXPECT_GT(film.end, end - 3);
}

TEST_F(PlaybackWindow, GoesOnOverMidnight)
{
    ASSERT_TRUE(start());
    const auto midnight = QDateTime::fromSecsSinceEpoch(past).date().addDays(-2).startOfDay();
    // Ten seconds before midnight, so an hour from there lies almost wholly in the next day.
    const std::int64_t before = midnight.toSecsSinceEpoch() - 10;
    player().GoTo(before);
    // The old place is past + 100, so the upper bound makes sure that the time belongs to the new
    // day.
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() >= before && player().GetOSDTime() < past; }));
    std::int64_t begin = 0, end = 0;
    player().GetFilesTimeRange(begin, end);
    // A search cut off at midnight would end 10 seconds after "before"; it has to reach 3600
    // seconds after it, which is 3590 seconds into the next day.
    EXPECT_GE(end, before + hour);
}

TEST_F(PlaybackWindow, GoesElsewhereInTheSameWay)
{
    constexpr int day = 24 * hour;
    // Near means less than a minute to either side, as the playback may run backwards from the
    // wish.
    const auto isNear = [&](std::int64_t time) { return qAbs(player().GetOSDTime() - time) < 60; };
    ASSERT_TRUE(start());
    // One hour after the end of the range that start() asked for, on recordings that the first
    // search didn't cover.
    ASSERT_TRUE(player().GoTo(past + 2 * hour));
    EXPECT_TRUE(waitFor([&] { return isNear(past + 2 * hour); })) << "what was recorded later is found, too";

    // From here on the ways of playing add up: each jump goes to a day not yet searched and has to
    // keep what was set before it.
    ASSERT_TRUE(player().StartReversePlayback(player().GetOSDTime()));
    ASSERT_TRUE(player().GoTo(past - 2 * day));
    ASSERT_TRUE(waitFor([&] { return isNear(past - 2 * day); }));
    EXPECT_TRUE(player().IsReversePlaybacking());

    ASSERT_TRUE(player().StartConvertPlayback(19, 0, 0, player().GetOSDTime()));
    ASSERT_TRUE(player().GoTo(past - 4 * day));
    ASSERT_TRUE(waitFor([&] { return isNear(past - 4 * day); }));
    // A jump while the smaller pictures play keeps them; only a stop in between ends them, as
    // SmallerPicturesEndWithTheirPlayback shows.
    EXPECT_TRUE(player().IsConvertPlaybacking()) << "the pictures stay small";

    archive().delaySearches(200);
    const std::int64_t lastWish = past - 4 * day + 600;
    // The second wish comes while the search for the first is still delayed.
    ASSERT_TRUE(player().GoTo(past - 6 * day) && player().GoTo(lastWish));
    // Long enough for the first search to come back. If its result were still used, the player
    // would be six days back by the check below.
    QTest::qWait(500);
    EXPECT_TRUE(waitFor([&] { return isNear(lastWish); })) << "the wish before it is forgotten";
}

TEST_F(PlaybackWindow, DownloadsWhatItPlays)
{
    AnalysisTask task(camera("cam-101"));
    auto& client = Halvine::DownloadComm::Instance();
    // The same two seconds are fetched twice, once for a camera and once for an analysis task, and
    // both must end up as downloads of the same client.
    shown->DownloadPlayedRecord(camera("cam-101").get(), past, past + 2, "test");
    shown->DownloadTaskVideo(&task, past, past + 2, "test");
    const auto complete = [&] {
        const auto all = client.tasks();
        // The count has to be checked first, since all_of is true for an empty list and the wait
        // would end before any download had begun.
        return all.size() == 2 && std::ranges::all_of(all, [](const auto& download) {
                   return download.updateType == "autoStop";
               });
    };
    EXPECT_TRUE(waitFor(complete));
    for (const auto& download : client.tasks()) {
        EXPECT_TRUE(QFileInfo::exists(QString::fromStdString(download.filePath)));
        client.remove(download.guid);
    }
}

TEST_F(PlaybackWindow, PlaysSmallerPicturesFromAChosenTime)
{
    // The ability is read, changed and set as a whole, so that the camera keeps its other
    // abilities. It has to be in place before start().
    world::DeviceAbility ability = camera()->device().ability();
    ability.recording.transcoding = true;
    camera()->device().setAbility(ability);
    ASSERT_TRUE(start());
    unsigned width = 0;
    unsigned height = 0;
    ASSERT_TRUE(player().GetPictureSize(width, height));
    // Kept as the measure for later, as GetPictureSize overwrites width and height.
    const unsigned before = width;
    auto* entry = menu.GetAction(Entry::TranscodingPlayback);
    ASSERT_TRUE(waitFor([&] { return entry->isVisible(); }));
    menu.popup({});
    // Making the entry active opens the form that belongs to it, as moving the mouse over it
    // would.
    menu.setActiveAction(entry);
    auto* transcoding = menu.findChild<CConvertPlaybackMenuWidget*>();
    ASSERT_TRUE(waitFor([&] { return transcoding->isVisible(); }));
    transcoding->findChild<QComboBox*>("m_pComboResolution")->setCurrentText("CIF");
    transcoding->findChild<QPushButton*>()->click();
    EXPECT_FALSE(menu.isVisible() || transcoding->isVisible());
    ASSERT_TRUE(player().IsConvertPlaybacking());
    // The size changes only with the first converted picture, so the old one may still be reported
    // for a while.
    EXPECT_TRUE(waitFor([&] { return player().GetPictureSize(width, height) && width < before; }));
    EXPECT_NEAR(player().GetOSDTime(), past + 100, 10) << "from where it was";

    const QDateTime time = QDateTime::fromSecsSinceEpoch(past + 600);
    ASSERT_TRUE(waitFor([&] { return menu.GetAction(Entry::AccuratePositioning)->isEnabled(); }));
    menu.popup({});
    menu.setActiveAction(menu.GetAction(Entry::AccuratePositioning));
    auto* position = menu.findChild<CPrecisePositionMenuWidget*>();
    auto* clock = position->findChild<QTimeEdit*>();
    const auto go = [&](const QDateTime& wanted) {
        position->findChild<QCalendarWidget*>()->setSelectedDate(wanted.date());
        clock->setTime(wanted.time());
        position->findChild<QPushButton*>()->click();
    };
    // Compares times of day only, in seconds; two seconds are allowed because the playback runs on
    // while the form opens.
    EXPECT_NEAR(clock->time().secsTo(QDateTime::fromSecsSinceEpoch(player().GetOSDTime()).time()), 0, 2)
        << "starts where the playback is";
    ASSERT_TRUE(waitFor([&] { return position->isVisible(); }));
    // The forms that users type: digits without colons, with colons, and hours without a leading
    // zero. "083000" and "9:30:00" are the hard ones, as the clock must work out where the hour
    // ends.
    const std::pair<const char*, QTime> typed[] = {{"083000", {8, 30}},    {"10:30:00", {10, 30}},
                                                   {"103000", {10, 30}},   {"9:30:00", {9, 30}},
                                                   {"1:02:03", {1, 2, 3}}, {"23:59:58", {23, 59, 58}}};
    for (const auto& [text, meant] : typed)
        for (const bool selectsAll : {false, true}) {
            // Each round begins at a time that shares no part with the wanted ones, so a part that
            // the typing didn't reach shows up in the comparison.
            clock->setTime({12, 34, 56});
            // A click near the left edge puts the cursor into the hours. Typing then has to work
            // both from there and over a full selection.
            QTest::mouseClick(clock->findChild<QLineEdit*>(), Qt::LeftButton, {}, {5, 5});
            if (selectsAll) clock->selectAll();
            // The keys go to the window and not straight to the clock, so they take the way of
            // real typing and reach whatever has the focus.
            for (const char key : std::string(text)) QTest::keyClick(position->windowHandle(), key);
            EXPECT_EQ(clock->time(), meant) << text << (selectsAll ? " over everything" : "");
        }
    go(time);
    EXPECT_TRUE(waitFor([&] { return player().GetOSDTime() >= past + 600; }));
    EXPECT_TRUE(information().ShownErrors().isEmpty());
    go(time.addYears(-1));
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }))
        << "nothing was recorded then";
    // A wish that can't be met costs an error message, but not the playback that was running.
    EXPECT_TRUE(player().IsPlaybacking());
    menu.close();
}

TEST_F(PlaybackWindow, DevicesAreToldTheirOwnCodes)
{
    auto* form = menu.findChild<CConvertPlaybackMenuWidget*>();
    QSignalSpy wanted(form, &CConvertPlaybackMenuWidget::SignalStartConvertPlayback);
    const auto pick = [&](const char* list, const char* text) {
        // A null text leaves the list alone, so the first case tests what the form sends when the
        // user picks nothing.
        if (text) form->findChild<QComboBox*>(list)->setCurrentText(text);
    };
    const struct
    {
        const char *size, *bitrate, *rate;
        QVariantList codes;
    } cases[] = {{nullptr, nullptr, nullptr, {0, 1, 0}},
                 {"HD1080i", "2048", "22", {27, 23, 16}},
                 {"CIF2", "16384", "15", {4, 27, 14}},
                 {"VGA", "512", "16", {16, 15, 12}}};
    for (const auto& each : cases) {
        pick("m_pComboResolution", each.size);
        pick("m_pComboVideoBitrate", each.bitrate);
        pick("m_pComboFrameRate", each.rate);
        form->findChild<QPushButton*>()->click();
        // Taking the signal out of the spy leaves it empty, so the next case can't be compared
        // with this one's codes.
        EXPECT_EQ(wanted.takeLast(), each.codes);
    }
}

TEST_F(PlaybackWindow, AHostOffersWhatTheDeviceCanDo)
{
    camera()->change([](world::CameraSettings& settings) { settings.device.iDeviceType = 2501; });
    world::DeviceAbility ability = camera()->device().ability();
    ability.recording.transcoding = true;
    camera()->device().setAbility(ability);
    ASSERT_TRUE(start());
    // The device's own offer arrives some time after the start; until then the form couldn't be
    // given anything to show.
    ASSERT_TRUE(waitFor([&] { return player().GetConvertResolutions().size() == 3; }));
    EXPECT_TRUE(player().IsListedDeviceType());
    EXPECT_FALSE(player().IsSecondRecordFlag());

    auto* form = menu.findChild<CConvertPlaybackMenuWidget*>();
    QSignalSpy wanted(form, &CConvertPlaybackMenuWidget::SignalStartConvertPlayback);
    const auto codes = [&] {
        form->findChild<QPushButton*>()->click();
        return wanted.takeLast();
    };
    auto* size = form->findChild<QComboBox*>("m_pComboResolution");
    auto* listed = form->findChild<QComboBox*>("m_pComboVideoBitrate");
    auto* typed = form->findChild<QSpinBox*>();
    // An empty offer must not clear the form, or the user would be left with no sizes to choose
    // from.
    form->SetTranscodingAbility({});
    EXPECT_EQ(size->count(), 16) << "it stays as it was";
    auto offered = player().GetConvertResolutions();
    // Code 99 has no text that could be listed, so it is left out and the size keeps its three
    // bitrates.
    offered[0].bitrates.push_back(99);
    form->SetTranscodingAbility({offered.begin(), offered.end()});
    EXPECT_EQ(listed->count(), 3) << "nobody knows the new code";
    listed->setCurrentText("640");
    // 1 is the code of the size that is selected now, 16 that of "640", and 0 the frame rate that
    // nobody has touched.
    EXPECT_EQ(codes(), QVariantList({1, 16, 0}));

    size->setCurrentText("HD720p");
    // For this size the bitrate is typed and not picked, so the number box takes the place of the
    // list.
    EXPECT_TRUE(listed->isHidden());
    // What is typed is turned into a code: 1024 becomes 19 and 4096 becomes 25. Several numbers
    // may share one, as 300 and 1 both become 11.
    const std::pair<int, int> rates[] = {{1024, 19}, {300, 11}, {1, 11}, {4096, 25}};
    for (const auto& [kbps, code] : rates) {
        // Set as text and without Enter, so the click has to take over what stands in the box at
        // that moment.
        typed->findChild<QLineEdit*>()->setText(QString::number(kbps));
        EXPECT_EQ(codes(), QVariantList({19, code, 0})) << kbps;
    }
    size->setCurrentText("CIF");
    EXPECT_TRUE(typed->isHidden());
    // Back on a size with a list, the bitrate comes from the list again and not from the 4096
    // typed last, which would be sent as 25.
    EXPECT_EQ(codes()[1], 10);
}

TEST_F(PlaybackWindow, AHostSaysWhatItSearchesAndWhichCamerasThereAre)
{
    // For each search, the entry, the setter for its state, and the texts while it is off and on.
    // The text names what choosing the entry would do, so a search that is off offers to enable
    // it.
    const std::tuple<Entry, void (Menu::*)(bool), const char*, const char*> searches[] = {
        {Entry::MotionDetection, &Menu::SetMotionDetectionState, "EnableMotionDetection",
         "DisableMotionDetection"},
        {Entry::TraversingPlane, &Menu::SetTraversingPlaneState, "EnableTraversingPlane",
         "CloseTraversingPlane"},
        {Entry::IntrusionDetection, &Menu::SetIntrusionDetectionState, "EnableIntrusionDetection",
         "CloseIntrusionDetection"}};
    for (const auto& [entry, set, off, on] : searches) {
        EXPECT_EQ(menu.GetAction(entry)->text(), off);
        (menu.*set)(true);
        EXPECT_EQ(menu.GetAction(entry)->text(), on);
        EXPECT_FALSE(menu.GetAction(entry)->icon().isNull());
    }
    QMenu cameras;
    menu.GetAction(Entry::SwitchCamera)->setMenu(&cameras);
    // With an empty menu there is no camera to switch to, so the entry stays disabled even during
    // a playback. The second start shows it enabled once a camera has been added.
    for (const bool others : {false, true}) {
        if (others) cameras.addAction("cam-102");
        ASSERT_TRUE(start());
        EXPECT_EQ(menu.GetAction(Entry::SwitchCamera)->isEnabled(), others);
    }
    choose(Entry::Stop);
    EXPECT_FALSE(menu.GetAction(Entry::SwitchCamera)->isEnabled());
}

TEST_F(PlaybackWindow, AStartWithoutStretchesFailsOnce)
{
    AudioInput input("mic-1", "cam-101");
    QSignalSpy failed(shown.get(), &CInstantPlaybackDisplayWnd::SignalStartPlaybackFailed);
    int failures = 0;
    // A camera and a microphone are tried in turn; the casts give both the one type that the list
    // needs.
    for (vexacore::IElement* element :
         {static_cast<vexacore::IElement*>(camera().get()), static_cast<vexacore::IElement*>(&input)}) {
        EXPECT_FALSE(shown->StartPlaybackByRanges(element, {}, past));
        // Counting up by one shows that each failed call is reported, and that none is reported
        // twice.
        EXPECT_EQ(failed.count(), ++failures);
    }
}

TEST_F(PlaybackWindow, ZoomEndsWithTheRecordingAndTheView)
{
    ASSERT_TRUE(start());
    // Paused, so that a difference between two frames comes from the zoom and not from the
    // recording.
    player().Pause(true);
    const QImage whole = surface().shownFrame();
    choose(Entry::DigitalZoom);
    // On a surface of 400 x 300 this frames the middle half: from a quarter to three quarters in
    // both directions.
    QTest::mousePress(&surface(), Qt::LeftButton, {}, {100, 75});
    QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {300, 225});
    EXPECT_TRUE(waitFor([&] { return !isSame(surface().shownFrame(), whole); }));
    choose(Entry::DigitalZoom);
    EXPECT_TRUE(waitFor([&] { return isSame(surface().shownFrame(), whole); }));

    choose(Entry::DigitalZoom);
    // This time the frame is the upper right quarter, from half the width to its end and from the
    // top to half the height, so the result can be compared with a piece cut from the whole
    // picture.
    QTest::mousePress(&surface(), Qt::LeftButton, {}, {200, 0});
    QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {400, 150});
    const QSize half = whole.size() / 2;
    EXPECT_TRUE(waitFor([&] {
        return isSame(surface().shownFrame(), whole.copy({{half.width(), 0}, half}));
    }));
    choose(Entry::Stop);
    // The entry keeps in its data whether the zoom is on, and Stop has to switch that off together
    // with the zoom itself.
    EXPECT_FALSE(menu.GetAction(Entry::DigitalZoom)->data().toBool());
    choose(Entry::Play);
    EXPECT_TRUE(waitFor([&] { return isSame(surface().shownFrame(), whole); }));
}

TEST_F(PlaybackWindow, ZoomStaysWhileTheReplayGoesOn)
{
    ASSERT_TRUE(start());
    player().Pause(true);
    const QImage whole = surface().shownFrame();
    choose(Entry::DigitalZoom);
    QTest::mousePress(&surface(), Qt::LeftButton, {}, {200, 0});
    QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {400, 150});
    const QSize half = whole.size() / 2;
    const QImage part = whole.copy({{half.width(), 0}, half});
    ASSERT_TRUE(waitFor([&] { return isSame(surface().shownFrame(), part); }));

    // Each of these begins the playback anew at the same time, backwards, with smaller pictures or
    // with the privacy setting changed. For the viewer it is still the same replay, so none of
    // them may lose the zoom, unlike the Stop in the test before.
    const std::function<bool()> changes[] = {
        [&] { return player().StartReversePlayback(player().GetOSDTime()); },
        [&] { return player().StartConvertPlayback(19, 0, 0, player().GetOSDTime()); },
        [&] { return player().StartPlaybackWithPrivacy(true, player().GetOSDTime()); }};
    for (const auto& change : changes) {
        ASSERT_TRUE(change());
        // The new playback has to be ready before it can be paused and its frame compared.
        ASSERT_TRUE(waitFor([&] { return menu.GetAction(Entry::DigitalZoom)->isEnabled(); }));
        player().Pause(true);
        EXPECT_TRUE(isSame(surface().shownFrame(), part));
    }
}

TEST_F(PlaybackWindow, TheMouseZoomsOrTurnsButNeverBoth)
{
    camera()->change([](world::CameraSettings& settings) { settings.ability.bEagleEye = true; });
    ASSERT_TRUE(start());
    choose(Entry::PanoramicView);
    // Drags the mouse 40 to the right and 30 down, and tells whether the view turned, judged by
    // its horizontal angle.
    const auto turns = [&] {
        const float before = camera()->GetEagleEyeParam().fHorizontal;
        QTest::mousePress(&surface(), Qt::LeftButton, {}, {100, 75});
        // Made by hand so that the left button counts as held during the move. The event's own
        // button is none, as a move isn't caused by one.
        QMouseEvent move(QEvent::MouseMove, QPoint(140, 105), Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&surface(), &move);
        QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {140, 105});
        return camera()->GetEagleEyeParam().fHorizontal != before;
    };
    EXPECT_TRUE(turns());
    // The zoom takes the mouse from the panoramic view, and the same entry gives it back when it
    // is chosen again.
    choose(Entry::DigitalZoom);
    EXPECT_FALSE(turns());
    choose(Entry::DigitalZoom);
    EXPECT_TRUE(turns());
}

TEST_F(PlaybackWindow, ASearchRuleLiesOverTheReplayUntilItEnds)
{
    camera()->change([](world::CameraSettings& settings) { settings.ability.bEagleEye = true; });
    // Drags from one point to the other and tells whether that turned the view, as opposed to
    // moving something that lies over it.
    const auto drag = [&](const QPoint& from, const QPoint& to) {
        const float before = camera()->GetEagleEyeParam().fHorizontal;
        QTest::mousePress(&surface(), Qt::LeftButton, {}, from);
        QMouseEvent move(QEvent::MouseMove, to, Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&surface(), &move);
        QTest::mouseRelease(&surface(), Qt::LeftButton, {}, to);
        return camera()->GetEagleEyeParam().fHorizontal != before;
    };
    /** Along the left side of the rule as it first lies there. */
    const auto isDrawn = [&] {
        // Scaled to the surface's size so that the mouse's coordinates and the picture's are the
        // same.
        const QImage picture = surface().shownFrame().scaled(surface().size());
        int green = 0;
        for (int y = 80; y < 220; ++y)
            for (int x = 98; x <= 102; ++x) green += picture.pixelColor(x, y) == QColor(0, 255, 0);
        // The strip is 5 x 140 = 700 pixels, and a line one pixel wide along all of it gives 140.
        // Over 100 therefore means a real line, even if a few of its pixels are mixed with the
        // picture.
        return green > 100;
    };
    constexpr int ruleType = CAbstractDrawDelegate::RuleSearch;
    auto* rule = qobject_cast<CRuleSearchDelegate*>(shown->FindDelegate(ruleType));
    // Adding the window's own delegate once more has to succeed and not count as an error.
    ASSERT_TRUE(rule && shown->AddDelegate(rule));
    QSignalSpy switched(&player(), &Controller::SignalSwitchFile);
    // Five seconds before the end of a file, so that the next one begins while the rule is shown.
    ASSERT_TRUE(start(world::Archive::fileSeconds - 5));
    choose(Entry::PanoramicView);
    // Shows first that the drag does turn the view when no rule is there to take the mouse.
    EXPECT_TRUE(drag({100, 75}, {300, 225}));

    ASSERT_TRUE(shown->AttachDelegate(ruleType));
    EXPECT_TRUE(shown->UsesMouse());
    ASSERT_TRUE(waitFor(isDrawn));
    ASSERT_TRUE(waitFor([&] { return switched.count() == 1; }));
    // Waiting until the time has gone on by more than a second makes sure that the frame checked
    // below comes from the next file.
    const std::int64_t next = player().GetOSDTime() + 1;
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > next; }));
    EXPECT_TRUE(isDrawn()) << "the next file's pictures come below it";
    EXPECT_FALSE(drag({200, 150}, {240, 150})) << "the mouse moves the rule, not the view";
    // The left side begins at x = 100 of 400, which is 0.25. A drag of 40 to the right adds 40 /
    // 400 = 0.1, which makes 0.35.
    EXPECT_NEAR(rule->GetRulePolygon().boundingRect().left(), 0.35, 1e-9);

    // Zoom and rule both want the mouse, so attaching one detaches the other. This is tried in
    // both directions, and the menu entry has to follow.
    choose(Entry::DigitalZoom);
    EXPECT_FALSE(shown->IsDelegateAttached(ruleType));
    EXPECT_TRUE(shown->IsDelegateAttached(CAbstractDrawDelegate::DigitalZoom));
    ASSERT_TRUE(shown->AttachDelegate(ruleType));
    EXPECT_FALSE(menu.GetAction(Entry::DigitalZoom)->data().toBool());
    shown->DetachDelegate(ruleType);
    EXPECT_TRUE(drag({300, 225}, {100, 75})) << "the view can be turned again";

    // Attached again, so that Stop has something to detach and to free the mouse from.
    ASSERT_TRUE(shown->AttachDelegate(ruleType));
    choose(Entry::Stop);
    EXPECT_FALSE(shown->UsesMouse());
}

TEST_F(PlaybackWindow, AHostsOwnDelegateHearsTheSound)
{
    struct Listener : CAbstractDrawDelegate
    {
        int GetDelegateType() const override { return AudioLevel; }
        void Reset() override {}
        void InputData(float) override { ++levels; }
        // Atomic, so that the levels may be counted on another thread than the one that reads them
        // here.
        std::atomic<int> levels = 0;
    } listener;
    shown->AddDelegate(&listener);
    ASSERT_TRUE(shown->AttachDelegate(CAbstractDrawDelegate::AudioLevel));
    ASSERT_TRUE(start());
    EXPECT_TRUE(waitFor([&] { return listener.levels > 0; }));
    shown->DetachDelegate(CAbstractDrawDelegate::AudioLevel);
    const int heard = listener.levels;
    // More than a second is played after the delegate has been detached. Sound that still reached
    // it in that time would raise the count.
    const std::int64_t later = player().GetOSDTime() + 1;
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() > later; }));
    EXPECT_EQ(listener.levels, heard);
}

TEST_F(PlaybackWindow, AClickShowsTheTemperature)
{
    ASSERT_TRUE(start(100, "cam-302"));
    // Clicks the middle of the lower half and gives the tip's text, or an empty one if no tip
    // shows up.
    const auto click = [&] {
        // Through the window system, as only that knows that a button is held.
        QTest::mouseClick(pane.windowHandle(), Qt::LeftButton, {}, surface().mapTo(&pane, {200, 250}));
        // The click and the tip pass through the event loop, which has to run before the tip can
        // be looked for.
        QTest::qWait(50);
        return QToolTip::isVisible() ? QToolTip::text() : QString();
    };
    // Before the temperature has been asked for, a click must show nothing.
    EXPECT_EQ(click(), "");
    // The frames are compared exactly below. That works only while paused, when the outline is the
    // one thing that can change them.
    player().Pause(true);
    const QImage plain = surface().shownFrame();
    choose(Entry::TemperatureInformation);
    EXPECT_TRUE(waitFor([&] { return surface().shownFrame() != plain; }))
        << "what is measured has an outline";
    player().Pause(false);
    EXPECT_THAT(click().toStdString(), StartsWith("CurrentTemperature"));
    ASSERT_TRUE(waitFor([&] { return !player().GetThermometricRects().isEmpty(); }));
    EXPECT_EQ(player().GetThermometricRects().first().first(), QPoint(120, 150))
        << "where the window shows it";
    // Another camera is started without a stop in between, so the start itself has to clear the
    // old rules.
    ASSERT_TRUE(start(100, "cam-101"));
    EXPECT_TRUE(player().GetThermometricRects().isEmpty()) << "the rules of the camera before";
}

TEST_F(PlaybackWindow, TagsAreAddedAndEditedInDialogs)
{
    world::DeviceAbility ability = camera()->device().ability();
    ability.recording.tags = true;
    camera()->device().setAbility(ability);
    ASSERT_TRUE(start());
    CSearchLabelFileController& tags = *player().GetLabelController();
    // The tags of the recordings are searched for first; a result that came later could change the
    // rows that this test counts on.
    ASSERT_TRUE(waitFor([&] { return tags.GetCamera() && !tags.IsSearching(); }));

    // Choosing AddCustomTag returns only when its dialog has closed, so what happens in the dialog
    // is queued beforehand and runs in the dialog's own event loop.
    QTimer::singleShot(0, [&] {
        auto* dialog = shown->findChild<VexaGUIToolkit::CTagEditDialog*>();
        EXPECT_TRUE(player().IsPause());
        QTest::keyClicks(dialog->findChild<QLineEdit*>(), "crash");
        QTest::keyClick(dialog->findChild<QLineEdit*>(), Qt::Key_Return);
    });
    choose(Entry::AddCustomTag);
    EXPECT_FALSE(player().IsPause());
    // The other half of the rule: the dialog pauses the playback, but continues it only if it was
    // running before. This time the dialog is also cancelled, so no second tag may come of it.
    player().Pause(true);
    QTimer::singleShot(0, [&] { shown->findChild<VexaGUIToolkit::CTagEditDialog*>()->reject(); });
    choose(Entry::AddCustomTag);
    EXPECT_TRUE(player().IsPause()) << "as it was before";
    player().Pause(false);

    // This dialog doesn't block, so the test goes on while it is open and can watch its table
    // change.
    choose(Entry::EditTag);
    auto* dialog = shown->findChild<CPlaybackEditTag*>();
    auto* table = dialog->findChild<VexaGUIToolkit::CTableView*>();
    const auto* model = qobject_cast<CBaseTagFileModel*>(table->model());
    ASSERT_EQ(model->rowCount(), 1);
    EXPECT_EQ(model->index(0, 1).data().toString(), "crash");
    // Ten seconds into the range and so before the tag at about past + 100. It is added last but
    // has to become the first row.
    tags.InsertLabelFile(past + 10, 0, "brake");
    EXPECT_EQ(model->index(0, 1).data().toString(), "brake") << "by their time";
    // Removes "brake" again, so that row 0 is "crash" for the clicks below.
    tags.DeleteLabelFile(0);
    QSignalSpy sought(dialog, &CPlaybackEditTag::SignalSetPlaybackTime);
    EXPECT_EQ(model->index(0, 5).data(Qt::TextAlignmentRole),
              model->headerData(5, Qt::Horizontal, Qt::TextAlignmentRole))
        << "buttons stand below their headings";
    // In this table the button in column 5 goes to the tag's time, and the one in column 4 deletes
    // the tag.
    emit table->SignalClicked(model->index(0, 5), VexaGUIToolkit::RightPixmapRole);
    ASSERT_EQ(sought.count(), 1);
    EXPECT_NEAR(sought[0][0].toLongLong(), past + 100, 3);
    emit table->SignalClicked(model->index(0, 4), VexaGUIToolkit::RightPixmapRole);
    EXPECT_EQ(model->rowCount(), 0);

    ASSERT_TRUE(dialog->isVisible());
    shown->StopPlayback();
    EXPECT_FALSE(dialog->isVisible()) << "there is nothing left to tag";
}

TEST_F(PlaybackWindow, AHostListsTagsWithSizesAndCheckBoxes)
{
    ASSERT_TRUE(start());
    CSearchLabelFileController tags;
    const auto files = player().GetPlaybackFiles();
    ASSERT_TRUE(tags.SearchLabelFiles(camera().get(), files, {}));
    ASSERT_TRUE(waitFor([&] { return !tags.IsSearching(); }));
    using Model = CBaseTagFileModel;
    // The host picks the columns and their order. Here CheckIndex is the fifth, so its column is
    // 4, and the test asks GetColumnByType instead of relying on a fixed number.
    Model model({Model::Status, Model::Index, Model::Camera, Model::Size, Model::CheckIndex}, &tags,
                player().GetSearchController(), nullptr);
    // Added from the latest to the earliest, so each new tag goes in above the others and all the
    // rows below it need a new number.
    for (const int time : {30, 20, 10}) tags.InsertLabelFile(past + time, 0, std::to_string(time));
    const auto text = [&](int row, Model::FileColumnType column) {
        return model.index(row, model.GetColumnByType(column)).data().toString();
    };
    // True when the rows count from 1 without a gap and the column with the boxes shows its
    // number, too.
    const auto isNumbered = [&] {
        for (int row = 0; row < model.rowCount(); ++row)
            if (text(row, Model::Index) != QString::number(row + 1)) return false;
        return text(0, Model::CheckIndex) == "1";
    };
    ASSERT_EQ(model.rowCount(), 3);
    EXPECT_TRUE(waitFor(isNumbered));
    EXPECT_EQ(text(0, Model::Status), "Wait") << "numbers have columns of their own";
    EXPECT_EQ(text(0, Model::Camera), "");
    const int checks = model.GetColumnByType(Model::CheckIndex);
    EXPECT_GT(model.index(0, checks).data(Model::SizeRole).toULongLong(), 0u);

    EXPECT_FALSE(model.GetFirstCheckedIndex().isValid());
    model.setData(model.index(1, checks), Qt::Checked, Qt::CheckStateRole);
    EXPECT_EQ(model.GetFirstCheckedIndex(), model.index(1, checks));
    tags.DeleteLabelFile(0);
    // The check belongs to the tag and not to the row: row 1 was checked, row 0 is deleted, and
    // the checked tag now stands in row 0.
    EXPECT_EQ(model.GetFirstCheckedIndex(), model.index(0, checks));
    EXPECT_TRUE(waitFor(isNumbered));
    model.SetCheckable(false);
    // A row that is added after the boxes were switched off must not get one either.
    tags.InsertLabelFile(past + 5, 0, "5");
    for (int row = 0; row < model.rowCount(); ++row)
        EXPECT_FALSE(model.index(row, checks).data(Qt::CheckStateRole).isValid()) << "no box is drawn";
}

TEST_F(PlaybackWindow, FacesAreShownToThoseWhoMaySeeThem)
{
    // The device can hide faces in both cases; what changes is only whether this user may see
    // them.
    const auto set = [&](bool right) {
        world::DeviceAbility ability = camera()->device().ability();
        ability.recording.privacy = true;
        ability.recording.privacyRight = right;
        camera()->device().setAbility(ability);
    };
    set(false);
    ASSERT_TRUE(start());
    ASSERT_TRUE(menu.GetReversePrivacyState());
    choose(Entry::ReversePrivacy);
    // Without the right the choice is answered with a note, and the state stays as it was.
    EXPECT_TRUE(waitFor([&] { return !information().ShownNotes().isEmpty(); }));
    EXPECT_TRUE(menu.GetReversePrivacyState());
    set(true);
    choose(Entry::ReversePrivacy);
    EXPECT_TRUE(waitFor([&] { return !menu.GetReversePrivacyState(); }));
    choose(Entry::Stop);
    EXPECT_TRUE(menu.GetReversePrivacyState()) << "the next playback hides nothing";
}

TEST_F(PlaybackWindow, SoundAndClipsAreSwitchedOnAndOff)
{
    ASSERT_TRUE(start());
    choose(Entry::Sound);
    EXPECT_TRUE(player().IsOpenSound());
    choose(Entry::Sound);
    EXPECT_FALSE(player().IsOpenSound());

    choose(Entry::ClipRecording);
    ASSERT_TRUE(player().IsClips());
    // Two seconds of playing give the clip something to hold, as its size is checked in the end.
    ASSERT_TRUE(waitFor([&] { return player().GetOSDTime() >= past + 102; }));
    choose(Entry::ClipRecording);
    EXPECT_FALSE(player().IsClips());
    // The count is checked first, so the list is never indexed while it is empty. The size is
    // waited for as well, as the entry may come after the file.
    EXPECT_TRUE(waitFor([&] { return files("*.mp4").size() == 1 && listed(files("*.mp4")[0]).size > 0; }));
}

TEST_F(PlaybackWindow, APictureIsListedUnderTheNameThatTheUserGives)
{
    ASSERT_TRUE(start());
    choose(Entry::CustomCapture);
    const auto widgets = QApplication::allWidgets();
    // The name field is looked for among all widgets of the application, by its object name, and
    // not below the playback window.
    const auto name = std::ranges::find(widgets, "m_pEditName", &QWidget::objectName);
    ASSERT_NE(name, widgets.end());
    auto* edit = qobject_cast<QLineEdit*>(*name);
    // Enter in the field confirms the name. The same field serves for the second picture, so the
    // pointer is kept.
    const auto confirm = [edit](const char* text) {
        edit->setText(text);
        QTest::keyClick(edit, Qt::Key_Return);
    };
    confirm("crash");
    ASSERT_EQ(files("crash.jpg").size(), 1);
    EXPECT_EQ(listed(files("crash.jpg")[0]).elementId, "cam-101");
    EXPECT_EQ(player().GetLastSnapshotPath(), files("crash.jpg")[0].filePath().toStdString());
    EXPECT_THAT(operations(), Contains(806).Times(1));

    choose(Entry::CustomCapture);
    confirm("jam");
    // Two in all, one for each picture. Listing the first one again along with the second would
    // make it three.
    EXPECT_THAT(operations(), Contains(806).Times(2)) << "the first picture isn't listed again";
}

TEST_F(PlaybackWindow, TheNextFileKeepsTheSpeedButNotTheZoom)
{
    auto& zoom = *shown->findChild<CDigitalZoomDelegate*>();
    QSignalSpy regions(&zoom, &CDigitalZoomDelegate::SignalDigitalZoomRegion);
    QSignalSpy switched(&player(), &Controller::SignalSwitchFile);
    // Frames the middle half of what is shown and gives the left edge that is reported for it, as
    // a fraction of the whole picture: 100 / 400 = 0.25.
    const auto frameMiddle = [&] {
        QTest::mousePress(&surface(), Qt::LeftButton, {}, {100, 75});
        QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {300, 225});
        return regions.last()[0].toDouble();
    };
    ASSERT_TRUE(start(world::Archive::fileSeconds - 5));
    choose(Entry::FastForward);
    choose(Entry::DigitalZoom);
    EXPECT_EQ(frameMiddle(), 0.25);
    ASSERT_TRUE(waitFor([&] { return switched.count() == 1; }));
    EXPECT_EQ(player().GetPlaybackSpeed(), 1);
    // Had the zoom outlived the change of file, the new frame would lie within the old one, and
    // its left edge would be 0.25 + 0.25 * 0.5 = 0.375.
    EXPECT_EQ(frameMiddle(), 0.25) << "a part of the whole picture again";
}

TEST_F(PlaybackWindow, AZoomThatThePlayerRefusesIsForgotten)
{
    auto& zoom = *shown->findChild<CDigitalZoomDelegate*>();
    QSignalSpy regions(&zoom, &CDigitalZoomDelegate::SignalDigitalZoomRegion);
    ASSERT_TRUE(shown->AttachDelegate(CAbstractDrawDelegate::DigitalZoom));
    // In the first round nothing plays, so the zoom can't take effect. In the second, the same
    // frame has to be reckoned from the whole picture and not from the one that was refused.
    for (const bool plays : {false, true}) {
        if (plays) {
            ASSERT_TRUE(start());
        }
        QTest::mousePress(&surface(), Qt::LeftButton, {}, {100, 75});
        QTest::mouseRelease(&surface(), Qt::LeftButton, {}, {300, 225});
        EXPECT_EQ(regions.last()[0].toDouble(), 0.25)
            << "a part of the whole picture, which is what is shown";
    }
}

TEST_F(PlaybackWindow, PlaysAloneOrTogetherWithOthers)
{
    // Stands in for a host that plays several windows together: it records what the window asks of
    // it and moves nothing itself.
    struct Others : SyncPlayback
    {
        bool IsSyncPlaying() const override { return playing; }
        void StopSyncPlayback() override { playing = false; }
        void SetSyncPlaybackTime(std::uint32_t newTime) override { time = newTime; }
        bool playing = true;
        std::uint32_t time = 0;
    } others;
    // This camera plays forward only, and it is the one that is asked about below; cam-101 isn't.
    camera("cam-102")->change([](world::CameraSettings& settings) {
        settings.device.iPlaybackKind = vexacore::CameraDeviceData::ForwardOnly;
    });
    shown->SetSyncPlayback(&others);
    ASSERT_TRUE(start());
    const auto goTo = [&](std::int64_t time) {
        shown->OnBasePlaybackDisplayMenu(
            {.m_eActionType = Entry::AccuratePositioning, .m_dtTime = QDateTime::fromSecsSinceEpoch(time)});
    };
    goTo(past + 700);
    // While the others play, the wish is passed on to whoever drives them.
    EXPECT_EQ(others.time, past + 700);
    EXPECT_LT(player().GetOSDTime(), past + 600) << "who drives them all moves this one, too";
    choose(Entry::Stop);
    choose(Entry::Play);
    EXPECT_TRUE(player().IsPlaybacking()) << "without a question";

    ASSERT_TRUE(start(100, "cam-102"));
    // A refusal leaves the others playing and this window stopped; an agreement stops the others
    // and plays here. The refusal comes first, as the agreement ends the common playback that the
    // question depends on.
    for (const bool agrees : {false, true}) {
        choose(Entry::Stop);
        // Queued before the choice, as Play doesn't return until the question has been answered.
        QTimer::singleShot(0, [&] {
            auto* question = shown->findChild<VexaGUIToolkit::CWarningDlg*>();
            agrees ? question->accept() : question->reject();
        });
        choose(Entry::Play);
        EXPECT_EQ(player().IsPlaybacking(), agrees);
        EXPECT_EQ(others.playing, !agrees);
    }

    others.playing = true;
    choose(Entry::Stop);
    QTimer::singleShot(0, [&] {
        auto* question = shown->findChild<VexaGUIToolkit::CWarningDlg*>();
        // Another camera, cam-101, is started while the question about cam-102 is still open, so
        // the agreement that follows no longer applies and must not stop the others.
        ASSERT_TRUE(start());
        question->accept();
    });
    choose(Entry::Play);
    EXPECT_TRUE(others.playing) << "the answer was about a camera that has gone";
    others.playing = false;
    // The same wish as at the beginning, but with nobody playing together, so now the window
    // itself has to go there.
    goTo(past + 700);
    EXPECT_TRUE(waitFor([&] { return player().GetOSDTime() >= past + 700; }));
}
