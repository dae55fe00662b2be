/*
 * Checks the row of tools in a live view pane and the time slider that goes with it. The tests on
 * a pane start a picture, bring the mouse over it and compare the visible buttons with the entries
 * of the pane's menu, by text and from left to right. Some then switch the bar to another type,
 * with menu managers of their own, or change its width. The tests on the slider alone need no
 * pane: they fix its scale and compare times with pixel positions.
 */
#include "AnalysisTask.h"
#include "QuickClicks.h"
#include "pane/PaneTest.h"
#include "playwindow/menus/TaskPlaybackMenuMgr.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayToolBar.h"

#include <Davrel/PlaybackFile.h>
#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <QSignalSpy>
#include <QTimer>
#include <QToolButton>

using testing::Contains;
using testing::Test;
using Action = CLiveViewMenuMgr::LiveViewActionType;

class ToolBar : public PaneTest
{
protected:
    using Bar = VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider;

    Bar* bar() const { return pane->findChild<Bar*>(); }
    world::ToolbarConfig& config() { return world::LocalData::instance().toolbar; }
    // The settings belong to a singleton, so what one test sets would otherwise shape the bar of
    // the next.
    ~ToolBar() override { config().set({}); }

    QAction* entry(Action action) const { return pane->GetMenu()->GetAction(action); }
    /** What the user sees, from left to right. */
    QList<QToolButton*> buttons() const
    {
        QList<QToolButton*> seen;
        for (auto* button : bar()->findChildren<QToolButton*>())
            if (button->isVisible()) seen << button;
        // findChildren follows the object tree, which says nothing about places on the screen, so
        // x decides.
        std::sort(seen.begin(), seen.end(), [](auto* one, auto* other) { return one->x() < other->x(); });
        return seen;
    }
    QStringList tools() const
    {
        // A tool is known by its tooltip, which is expected to equal the text of its menu entry.
        // Rows can thus be compared as plain lists of strings.
        QStringList texts;
        for (const auto* button : buttons()) texts << button->toolTip();
        return texts;
    }
    QToolButton* button(Action action) const
    {
        // Searches the visible buttons only, so a hidden tool gives nullptr. The index fits both
        // lists because tools() walks over buttons() in the same order.
        const int place = tools().indexOf(entry(action)->text());
        return place < 0 ? nullptr : buttons()[place];
    }
    void resizePane(int width)
    {
        // Whole numbers round down: a width of 640 gives a height of 360, and 50 gives 28.
        window.resize(width, width * 9 / 16);
        pane->resize(window.size());
    }
};

TEST_F(ToolBar, ShowsWhileTheMouseIsOverAPicture)
{
    // The mouse is there before anything plays, which shows that hovering alone doesn't bring up
    // the bar.
    hover(true);
    EXPECT_FALSE(bar()->isVisible());
    ASSERT_TRUE(play("cam-101"));
    EXPECT_TRUE(waitFor([&] { return bar()->isVisible(); }));
    // One pixel stays free at the left, at the right and below. In a pane of 640 by 380, the bar
    // is 638 wide and starts at 380 - 1 - 24 = 355.
    EXPECT_EQ(bar()->geometry(), QRect(1, 380 - 1 - 24, 638, 24));
    EXPECT_EQ(tools().mid(0, 2),
              QStringList({entry(Action::Screenshot)->text(), entry(Action::Recording)->text()}));
    hover(false);
    EXPECT_FALSE(bar()->isVisible());

    auto* settings = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
    auto video = settings->settings();
    hover(true);
    // The order matters: ending with true leaves the bar on show, so that its disappearance
    // further down can only come from stopping the live view. Nothing waits here, so the setting
    // has to act at once.
    for (const bool wanted : {false, true}) {
        video.showToolBar = wanted;
        settings->set(video);
        EXPECT_EQ(bar()->isVisible(), wanted);
    }
    pane->StopLiveView();
    EXPECT_FALSE(bar()->isVisible());
}

TEST_F(ToolBar, AButtonAndItsEntryAgree)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    QAction* recording = entry(Action::Recording);
    ASSERT_TRUE(waitFor([&] { return recording->isEnabled(); }));
    const QString start = recording->text();
    // The pointer is kept for the whole test, since button() would no longer find the tool once it
    // is hidden below.
    auto* const tool = button(Action::Recording);
    ASSERT_TRUE(tool && tool->isEnabled());

    QTest::mouseClick(tool, Qt::LeftButton);
    ASSERT_TRUE(waitFor([&] { return recording->text() != start; }));
    EXPECT_EQ(tool->toolTip(), recording->text());
    // Now the other way round: the entry is triggered and the button has to follow.
    recording->trigger();
    ASSERT_TRUE(waitFor([&] { return recording->text() == start; }));
    EXPECT_EQ(tool->toolTip(), start);

    const QStringList all = tools();
    // Hides and disables the entry first, then undoes both, so the row can be compared with the
    // one from before. This catches a button that comes back in another place.
    for (const bool offered : {false, true}) {
        recording->setVisible(offered);
        EXPECT_EQ(tool->isVisible(), offered);
        recording->setEnabled(offered);
        EXPECT_EQ(tool->isEnabled(), offered);
    }
    EXPECT_EQ(tools(), all);
}

TEST_F(ToolBar, ADoubleClickDoesntEndWhatItBegins)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    ASSERT_TRUE(waitFor([&] { return entry(Action::Recording)->isEnabled(); }));
    // Both tools get two quick clicks. Recording may take only the first, as the second would stop
    // what has just begun; a screenshot has no end to fear, so both count.
    for (const auto& [action, clicks] : {std::pair(Action::Recording, 1), {Action::Screenshot, 2}}) {
        const QSignalSpy triggered(entry(action), &QAction::triggered);
        clickQuickly(*button(action));
        EXPECT_EQ(triggered.size(), clicks);
    }
    // The number of signals alone doesn't tell the state, so the controller is asked as well.
    EXPECT_TRUE(pane->GetLiveViewController()->IsRecord());
}

TEST_F(ToolBar, LiveViewComesBackWholeAfterAPlayback)
{
    // With every tool shown, the row includes the entry for LiveView, and a tool that gets lost on
    // the way to the playback and back would be missed.
    vexacore::ToolbarStruct all;
    all.shown.fill(true);
    config().set(all);
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    const QStringList before = tools();
    EXPECT_THAT(before, Contains(entry(Action::LiveView)->text()));

    TaskPlaybackMenuMgr playback(pane);
    bar()->ToolBar().SetWindowObjects(nullptr, &playback);
    bar()->SetToolBarType(PaneToolBar::TaskPlayback);
    // The row for a playback comes from the second manager and has to replace the live one
    // completely; a leftover live button would raise the count above 8.
    EXPECT_EQ(buttons().size(), 8);
    EXPECT_EQ(tools().last(), playback.GetAction(TaskPlaybackMenuMgr::SwitchToLiveView)->text());
    bar()->SetToolBarType(PaneToolBar::LiveView);
    EXPECT_EQ(tools(), before);
    // The managers are locals and go at the end of this body, while the bar lives on with the
    // pane, so it has to let go of them first.
    bar()->ToolBar().SetWindowObjects(nullptr, nullptr);
}

TEST_F(ToolBar, FollowsTheUsersSettings)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    const QStringList usual = tools();
    vexacore::ToolbarStruct wanted;
    // Swapping two places should turn the first two tools round. The tool behind shown[5] goes,
    // and the 99 in the order must add nothing to the row.
    std::swap(wanted.order[1], wanted.order[2]);
    wanted.shown[5] = false;
    wanted.order[25] = 99;
    config().set(wanted);
    EXPECT_EQ(tools(), QStringList({usual[1], usual[0]}));
    // Takes away the tool that came first after the swap, so only usual[0] is left.
    wanted.shown[1] = false;
    config().set(wanted);
    EXPECT_EQ(tools(), QStringList(usual[0]));
    // A button that is gone stays so, whatever becomes of its entry.
    entry(Action::Recording)->setEnabled(false);
    entry(Action::Recording)->setEnabled(true);
    EXPECT_EQ(tools(), QStringList(usual[0]));
    // A default configuration has to bring back the order as well as the tools that were switched
    // off.
    config().set({});
    EXPECT_EQ(tools(), usual);
}

TEST_F(ToolBar, APressSelectsThePaneAndDoesNothingElse)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    // Qt hands a mouse event that a child ignores on to its parent, so clicks on the bar could
    // reach the pane. The press should select the pane, but the double click must not arrive as
    // one on the picture.
    QSignalSpy selected(pane, &LivePane::SignalPlayWindowSelected);
    QSignalSpy doubleClick(pane, &LivePane::SignalLiveViewPlayWindowDoubleClick);
    QTest::mousePress(bar()->childAt(5, 5), Qt::LeftButton);
    EXPECT_EQ(selected.size(), 1);
    QTest::mouseRelease(bar()->childAt(5, 5), Qt::LeftButton);
    QTest::mouseDClick(bar()->childAt(5, 5), Qt::LeftButton);
    EXPECT_EQ(doubleClick.size(), 0);
    // Counting starts afresh, because the presses above may have selected the pane more than once.
    selected.clear();
    ASSERT_TRUE(waitFor([&] { return entry(Action::Screenshot)->isEnabled(); }));
    // A button takes the press for itself, so this checks that the pane is selected nevertheless.
    QTest::mousePress(button(Action::Screenshot), Qt::LeftButton);
    EXPECT_EQ(selected.size(), 1);
}

TEST_F(ToolBar, WhatHasNoRoomWaitsBehindAButton)
{
    vexacore::ToolbarStruct wanted;
    // Leaves two tools in the row, Screenshot and Recording, which keeps the counts below simple.
    wanted.shown[5] = false;
    config().set(wanted);
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    resizePane(50);
    auto* const more = bar()->findChild<QToolButton*>("moreTools");
    ASSERT_TRUE(more->isVisible());
    // The one visible button is the extra one itself, as it is a QToolButton in the bar too. Both
    // tools are in its menu.
    EXPECT_EQ(buttons().size(), 1);
    // showMenu() returns only when the menu is closed. The timer therefore has to be set before
    // the call; it fires in the menu's own event loop, checks the entries and closes the menu,
    // without which the test would hang.
    QTimer::singleShot(0, more->menu(), [&] {
        EXPECT_EQ(more->menu()->actions(), QList({entry(Action::Screenshot), entry(Action::Recording)}));
        more->menu()->close();
    });
    more->showMenu();
    resizePane(640);
    EXPECT_FALSE(more->isVisible());
    EXPECT_EQ(buttons().size(), 2);
}

TEST_F(ToolBar, AnOpenMenuKeepsIt)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    // Any popup that belongs to the pane will do; it needn't be the pane's own menu.
    QMenu menu(pane);
    menu.addAction("Entry");
    menu.popup(pane->mapToGlobal({10, 10}));
    hover(false);
    EXPECT_TRUE(bar()->isVisible());
    // The real pointer goes 50 pixels beyond the pane, so that it isn't found over the picture
    // when the menu closes and the bar has no more reason to stay.
    QCursor::setPos(pane->mapToGlobal({pane->width() + 50, pane->height() + 50}));
    menu.close();
    EXPECT_TRUE(waitFor([&] { return !bar()->isVisible(); }));
}

TEST_F(ToolBar, ATaskHasItsOwn)
{
    AnalysisTask task(site().camera("cam-201"));
    // The pointer leads to a local, so it is set back to nullptr at the end, after the live view
    // has stopped and before the task goes.
    cameras.task = &task;
    ASSERT_TRUE(pane->StartTaskLiveView("cam-201"));
    hover(true);
    ASSERT_TRUE(waitFor([&] { return !surface()->shownFrame().isNull(); }));
    ASSERT_EQ(buttons().size(), 2);
    const QString start = tools()[1];
    QTest::mouseClick(buttons()[1], Qt::LeftButton);
    // The text is read again on each try, since the second tool changes its tooltip between two
    // states and should return to the first.
    EXPECT_TRUE(waitFor([&] { return tools()[1] != start; }));
    QTest::mouseClick(buttons()[1], Qt::LeftButton);
    EXPECT_TRUE(waitFor([&] { return tools()[1] == start; }));
    pane->StopTaskLiveView();
    cameras.task = nullptr;
}

class TimeSlider : public Test
{
protected:
    // Dividing and multiplying by 86400 cuts the time down to midnight in UTC: 1750000000 becomes
    // 1749945600. Half a day more gives 1749988800.
    static constexpr std::time_t noon = 1750000000 / 86400 * 86400 + 43200;

    TimeSlider()
    {
        slider.resize(600, 24);
        // 600 seconds on 600 pixels make one second a pixel, with noon in the middle at x = 300.
        // So x = 400 stands for noon + 100.
        slider.SetSpan(600);
        slider.SetCurrentTime(noon);
        QObject::connect(&slider, &VexaGUIToolkit::CMultiTimeSlider::SignalMouseClick,
                         [this](std::time_t time) { clicks << time - noon; });
    }

    VexaGUIToolkit::CMultiTimeSlider slider;
    /** In seconds from noon. */
    QList<std::time_t> clicks;
};

TEST_F(TimeSlider, TellsTheTimeThatWasClicked)
{
    // The middle gives 0 and the left edge -300. Zooming in halves the span around the middle, so
    // 200 pixels to the right are now 100 seconds. The right button must add nothing.
    QTest::mouseClick(&slider, Qt::LeftButton, {}, {300, 10});
    QTest::mouseClick(&slider, Qt::LeftButton, {}, {0, 10});
    slider.OnSlotZoomIn();
    QTest::mouseClick(&slider, Qt::LeftButton, {}, {500, 10});
    QTest::mouseClick(&slider, Qt::RightButton, {}, {0, 10});
    EXPECT_EQ(clicks, QList<std::time_t>({0, -300, 100}));
}

TEST_F(TimeSlider, DraggingMovesTheStripAndChoosesNothing)
{
    QTest::mousePress(&slider, Qt::LeftButton, {}, {300, 10});
    // Built by hand so that the event surely carries the held left button, which makes the move a
    // drag.
    QMouseEvent move(QEvent::MouseMove, {400, 10}, Qt::LeftButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(&slider, &move);
    QTest::mouseRelease(&slider, Qt::LeftButton, {}, {400, 10});
    EXPECT_TRUE(clicks.isEmpty());
    // The strip goes along with the mouse: noon was at 300 and the drag was 100 pixels long.
    EXPECT_EQ(slider.PositionOf(noon), 400);
}

TEST_F(TimeSlider, FollowsThePlaybackUnlessTheUserLooksElsewhere)
{
    slider.SetPlayTime(noon);
    // Half the span is 300 seconds, so 299 is still in view and the strip stays. At 301, the time
    // has left the view and is put in the middle.
    slider.SetPlayTime(noon + 299);
    EXPECT_EQ(slider.TimeAt(300), noon);
    slider.SetPlayTime(noon + 301);
    EXPECT_EQ(slider.TimeAt(300), noon + 301);
    // The view is now an hour back and the playback already out of sight, so its next step must
    // not pull the view along.
    slider.SetCurrentTime(noon - 3600);
    slider.SetPlayTime(noon + 302);
    EXPECT_EQ(slider.TimeAt(300), noon - 3600);
}

TEST_F(TimeSlider, TheEndsOfACutAreMovedWithTheMouse)
{
    QList<QPair<std::time_t, std::time_t>> cuts;
    QObject::connect(
        &slider, &VexaGUIToolkit::CMultiTimeSlider::SignalCutTimeChanged,
        [&](std::time_t begin, std::time_t end) { cuts << qMakePair(begin - noon, end - noon); });
    slider.AddCutTime(QDateTime::fromSecsSinceEpoch(noon), QDateTime::fromSecsSinceEpoch(noon + 100));
    // The cut covers the pixels 300 to 400. Its end goes to 450, which is noon + 150. Its
    // beginning is then pulled to 500, past that end, and has to stop at 150, which leaves an
    // empty cut.
    for (const auto& [from, to] : {qMakePair(400, 450), qMakePair(300, 500)}) {
        QTest::mousePress(&slider, Qt::LeftButton, {}, {from, 10});
        QMouseEvent move(QEvent::MouseMove, QPoint(to, 10), Qt::LeftButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&slider, &move);
        QTest::mouseRelease(&slider, Qt::LeftButton, {}, {to, 10});
    }
    EXPECT_EQ(cuts, (QList<QPair<std::time_t, std::time_t>>{{0, 150}, {150, 150}})) << "it never turns round";
    EXPECT_TRUE(clicks.isEmpty());
    // Dragging an end must not move the strip as well.
    EXPECT_EQ(slider.TimeAt(300), noon);
}

TEST_F(TimeSlider, StaysWithinItsDays)
{
    const QDate day = QDateTime::fromSecsSinceEpoch(noon).date();
    // The range is a single day in local time, so a time a week later is held at that day's last
    // second.
    slider.SetTimeRange(day, day);
    slider.SetCurrentTime(noon + 7 * 86400);
    EXPECT_EQ(slider.TimeAt(300), day.endOfDay().toSecsSinceEpoch());
}

TEST_F(ToolBar, TheTimeOfAPlaybackIsCentredOnce)
{
    auto* const slider = bar()->findChild<VexaGUIToolkit::CMultiTimeSlider*>();
    bar()->resize(600, 48);
    bar()->SetToolBarType(PaneToolBar::TaskPlayback);
    EXPECT_EQ(bar()->GetToolBarHeight(), 48);
    constexpr std::time_t start = 1750000000;
    // The first time of a playback is put in the middle. The second, a minute later, must leave
    // the view alone.
    bar()->OnUpdateTimeSlider(start);
    bar()->OnUpdateTimeSlider(start + 60);
    EXPECT_EQ(slider->TimeAt(slider->width() / 2), start);
    // Stopping, or leaving the type and returning to it, makes the next time count as a first one
    // again. Each of these times differs from the last middle, so a slider that stayed put would
    // be noticed.
    bar()->OnStopPlayBack();
    bar()->OnUpdateTimeSlider(start + 60);
    EXPECT_EQ(slider->TimeAt(slider->width() / 2), start + 60);
    bar()->SetToolBarType(PaneToolBar::TaskLiveView);
    bar()->SetToolBarType(PaneToolBar::TaskPlayback);
    bar()->OnUpdateTimeSlider(start + 120);
    EXPECT_EQ(slider->TimeAt(slider->width() / 2), start + 120);

    Davrel::CPlaybackFile file(0, "", Davrel::CPlaybackFile::Continuous, start, start + 600, 0);
    bar()->onTaskSearchFileSucceed({&file});
    // How a recording is drawn isn't tested, only that an empty result changes the picture again.
    const QImage marked = slider->grab().toImage();
    bar()->onTaskSearchFileSucceed({});
    EXPECT_NE(slider->grab().toImage(), marked) << "the next playback has recordings of its own";
}

TEST_F(ToolBar, AClickOnTheTimeMovesOnlyThePlaybackOnShow)
{
    auto* const slider = bar()->findChild<VexaGUIToolkit::CMultiTimeSlider*>();
    QSignalSpy taskMoved(bar(), &Bar::signalTaskPlaybackSetTime);
    bar()->SetToolBarType(PaneToolBar::Playback);
    // Without a position, the click goes to the middle of the slider. Only the type of the bar
    // differs between the two clicks.
    QTest::mouseClick(slider, Qt::LeftButton);
    EXPECT_EQ(taskMoved.size(), 0);
    bar()->SetToolBarType(PaneToolBar::TaskPlayback);
    QTest::mouseClick(slider, Qt::LeftButton);
    EXPECT_EQ(taskMoved.size(), 1);
}

/** A second click would choose from it. */
TEST_F(ToolBar, AMenuNeverOpensOnItsButton)
{
    const QRect screen = window.screen()->availableGeometry();
    QWidget bar;
    QToolButton tool(&bar);
    tool.setFixedSize(25, 24);
    QMenu choices;
    for (const char* text : {"One", "Two", "Three"}) choices.addAction(text);
    VexaGUIToolkit::CAction holder("Choose");
    holder.setMenu(&choices);
    holder.SetLinkButton(&tool);
    // At the top of the screen there is room below the button. At the bottom, the bar ends right
    // at the edge and the menu has to open elsewhere.
    for (const int top : {screen.top(), screen.bottom() - 24}) {
        bar.setGeometry(screen.left() + 20, top, 200, 24);
        bar.show();
        ASSERT_TRUE(QTest::qWaitForWindowExposed(&bar));
        QTest::mouseClick(&tool, Qt::LeftButton);
        // The click has returned with the menu still open, so opening it must not block.
        EXPECT_TRUE(choices.isVisible());
        EXPECT_TRUE(screen.contains(choices.geometry()));
        EXPECT_FALSE(choices.geometry().intersects({tool.mapToGlobal({}), tool.size()}));
        choices.close();
    }
}

/** Every layout in small and large panes; with PANEL_SHOTS set, as pictures to look at. */
TEST_F(ToolBar, FitsInPanesOfAllSizes)
{
    vexacore::ToolbarStruct all;
    all.shown.fill(true);
    config().set(all);
    TaskPlaybackMenuMgr playback(pane);
    TaskLiveviewMenuMgr task(pane, true);
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    bar()->ToolBar().SetWindowObjects(&task, &playback);
    constexpr std::time_t now = 1750000000;
    Davrel::CPlaybackFile first(0, "a", 1, now - 3000, now - 300, 0);
    Davrel::CPlaybackFile second(1, "b", 1, now - 200, now + 500, 6);
    const auto* const more = bar()->findChild<QToolButton*>("moreTools");
    for (const int width : {160, 300, 640, 1200})
        for (const auto& [type, name] : {std::pair(PaneToolBar::LiveView, "live"),
                                         {PaneToolBar::TaskLiveView, "task"},
                                         {PaneToolBar::TaskPlayback, "playback"}}) {
            resizePane(width);
            bar()->SetToolBarType(type);
            // The height depends on the type, so the type has to be set first. The free pixel on
            // each side gives width - 2, for example 158 in a pane of 160.
            bar()->setGeometry(1, pane->height() - 1 - bar()->GetToolBarHeight(), width - 2,
                               bar()->GetToolBarHeight());
            bar()->onTaskSearchFileSucceed({&first, &second});
            bar()->OnUpdateTimeSlider(now);
            look(qPrintable(QString("%1-%2").arg(name).arg(width)));
            int right = 0;
            for (const auto* button : buttons()) {
                // right is the first free pixel: a button at 0 that is 25 wide ends at 24, so the
                // next may start at 25.
                EXPECT_GE(button->x(), right) << name << width;
                right = button->geometry().right() + 1;
            }
            EXPECT_LE(right, width - 2) << name << width;
            // Whatever stands in a wide bar is here as well, or in the menu of one more button.
            const int offered =
                buttons().size() + (more->isVisible() ? more->menu()->actions().size() - 1 : 0);
            bar()->resize(1200, bar()->height());
            EXPECT_FALSE(more->isVisible()) << name;
            // The extra button is counted among the buttons but is no tool, hence the 1 taken off.
            // Four buttons with three entries in the menu make six tools, and six have to stand in
            // the wide bar.
            EXPECT_EQ(offered, buttons().size()) << name << width;
        }
    bar()->ToolBar().SetWindowObjects(nullptr, nullptr);
}
