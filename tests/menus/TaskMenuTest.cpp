/*
 * Checks that the live and playback task menus report a choice by a signal that carries the entry,
 * and that an action and a tool button lead to the same report. The tests trigger actions or click
 * buttons, then compare what a signal spy recorded, the count of triggers or the text of an entry.
 */
#include "playwindow/menus/TaskLiveviewMenuMgr.h"
#include "playwindow/menus/TaskPlaybackMenuMgr.h"
#include "toolbar/QuickClicks.h"

#include <VexaGUIToolkit/Menu.h>

#include <QSignalSpy>
#include <QToolButton>
#include <QWidget>
#include <gtest/gtest.h>

namespace
{

using Live = TaskLiveviewMenuMgr;
using Playback = TaskPlaybackMenuMgr;

template <class Menu>
std::vector<int> chosen(const QSignalSpy& spy)
{
    // Holds the first argument of each recorded signal as an int, which the enums of both menus
    // convert to.
    std::vector<int> entries;
    for (const QList<QVariant>& arguments : spy)
        entries.push_back(arguments[0].template value<typename Menu::TaskMenu>());
    return entries;
}

TEST(TaskMenus, EntryAndToolButtonReportTheSame)
{
    // The spy keeps arguments as QVariant, so the enum is registered before the spy is made.
    qRegisterMetaType<Playback::TaskMenu>("TaskPlaybackMenuMgr::TaskMenu");
    QWidget window;
    Playback menu(&window);
    QSignalSpy spy(&menu, &Playback::signalActionTriggered);
    menu.GetAction(Playback::Sound)->trigger();
    menu.GetLinkButton(Playback::FastForward)->click();
    EXPECT_EQ(chosen<Playback>(spy), (std::vector<int>{Playback::Sound, Playback::FastForward}));
    EXPECT_EQ(menu.GetLinkButton(Playback::Sound), nullptr);
}

TEST(TaskMenus, ADoubleClickPausesAndCountsTwiceForSteps)
{
    QWidget window;
    Playback menu(&window);
    window.show();
    // Pausing twice would undo itself, so a double click on Pause triggers once, while two steps
    // are both wanted.
    for (const auto& [entry, clicks] :
         {std::pair(Playback::Pause, 1), {Playback::FastForward, 2}, {Playback::SingleFrame, 2}}) {
        const QSignalSpy triggered(menu.GetAction(entry), &QAction::triggered);
        QToolButton& button = *menu.GetLinkButton(entry);
        button.show();
        clickQuickly(button);
        EXPECT_EQ(triggered.size(), clicks) << entry;
        button.hide();
    }
}

TEST(TaskMenus, AnActiveEntryOffersTheOpposite)
{
    QWidget window;
    Live menu(&window, true);
    const QString start = menu.GetAction(Live::Recording)->text();
    menu.SetActionState(Live::Recording, true);
    EXPECT_NE(menu.GetAction(Live::Recording)->text(), start);
    menu.SetActionState(Live::Recording, false);
    EXPECT_EQ(menu.GetAction(Live::Recording)->text(), start);
}

TEST(TaskMenus, InstantPlaybackGoesBackAsFarAsTheEntrySays)
{
    qRegisterMetaType<Live::TaskMenu>("TaskLiveviewMenuMgr::TaskMenu");
    QWidget window;
    Live without(&window, false);
    EXPECT_EQ(without.GetAction(Live::InstantPlayback), nullptr);
    // This menu has no such action, so the call has to cope with its absence.
    without.SetActionState(Live::InstantPlayback, true);

    Live menu(&window, true);
    QSignalSpy spy(&menu, &Live::signalActionTriggered);
    // The fourth item of the submenu is five minutes, 5 * 60 = 300 seconds.
    menu.GetAction(Live::InstantPlayback)->menu()->actions().at(3)->trigger();
    ASSERT_EQ(chosen<Live>(spy), std::vector<int>{Live::Minutes5});
    EXPECT_EQ(Live::playbackSeconds(Live::Minutes5), 300);
}

} // namespace
