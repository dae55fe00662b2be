/*
 * Drives the context menu of the live view through its manager and checks what it shows and what
 * it reports. CreateMenu() comes first in the tests, since it makes the entries that the other
 * calls look up by number. Choices come back as signals, which the fixture's spy collects and
 * report() takes out one at a time. State set from outside, such as recording, talking or the
 * camera, must show in the texts, checks and submenus.
 */
#include "playwindow/menus/LiveViewMenuMgr.h"

#include "host/world/World.h"

#include <VexaGUIToolkit/Menu.h>

#include <QApplication>
#include <QSignalSpy>
#include <QTest>
#include <QTimer>
#include <gtest/gtest.h>

using Type = CLiveViewMenuMgr::LiveViewActionType;

namespace
{

// Includes numbers that have no entry, which CreateMenu() has to put up with.
QList<Type> everything()
{
    QList<Type> types;
    for (int number = 1; number <= 60; ++number) types << Type(number);
    return types;
}

// The members depend on each other in this order: the manager needs the window, the spy needs the
// manager. They are destroyed the other way round.
struct LiveViewContextMenu : testing::Test
{
    QWidget window;
    CLiveViewMenuMgr manager{&window};
    QSignalSpy triggered{&manager, &CLiveViewMenuMgr::SignalLiveViewActionTriggered};

    // Reads the real menu by its object name, so it needs a CreateMenu() with entries before it.
    QList<QAction*> entries() const { return window.findChild<QMenu*>("liveViewMenu")->actions(); }

    /** The menu's entries by number, with 0 for a separator. */
    QList<int> numbers() const
    {
        QList<int> numbers;
        for (const QAction* entry : entries()) {
            int number = entry->isSeparator() ? 0 : 60;
            while (number > 0 && manager.GetAction(Type(number)) != entry) --number;
            numbers << number;
        }
        return numbers;
    }

    /** Number, seconds and audio channel of the only report since the last call. */
    QList<int> report()
    {
        // Two reports give an empty list just as none does, so a test that compares the result
        // fails on a double signal.
        if (triggered.size() != 1) return {};
        const QList<QVariant> arguments = triggered.takeFirst();
        return {int(arguments[0].value<Type>()), arguments[1].toInt(), arguments[2].toInt()};
    }
};

} // namespace

TEST_F(LiveViewContextMenu, HoldsWhatIsListedInGroups)
{
    manager.CreateMenu({Type::Sound, Type::DigitalZoom, Type::LiveView, Type::Screenshot, Type::Recording,
                        Type::PtzControl});
    // The order is that of the menu and not that of the list passed in, and each group ends with a
    // separator.
    EXPECT_EQ(numbers(), (QList<int>{3, 0, 4, 9, 10, 11, 0, 18, 0}));
    // Entries start disabled, which is why other tests enable them before they trigger them.
    for (int number : {3, 4, 9, 10, 11, 18})
        EXPECT_FALSE(manager.GetAction(Type(number))->isEnabled()) << number;
    EXPECT_NE(manager.GetAction(Type::ToolbarRecording), nullptr);

    manager.CreateMenu({Type::CameraStatus});
    EXPECT_EQ(manager.GetAction(Type::CameraStatus), nullptr) << "the menu is built once";
}

TEST_F(LiveViewContextMenu, KnowsTheEntriesThatItHolds)
{
    manager.CreateMenu(everything());
    // Goes one step beyond the numbers at the lower end to -1 and at the upper end to 61, where
    // the lookup must return null.
    for (int number = -1; number <= 61; ++number) {
        const bool none = number < 1 || number == 5 || number == 25 || number == 31 || number == 32 ||
                          (number >= 48 && number <= 55) || number > 60;
        EXPECT_EQ(manager.GetAction(Type(number)) == nullptr, none) << number;
    }
    // The full menu has just been built, yet an entry counts as missing once the newest list
    // leaves it out.
    manager.CreateMenu({Type::Sound});
    EXPECT_EQ(manager.GetAction(Type::InstantPlayback), nullptr);
    EXPECT_EQ(manager.GetInstantPlaybackMenu(), nullptr);
}

TEST_F(LiveViewContextMenu, AnEmptyListSwitchesTheMenuOffUntilAnotherOneComes)
{
    manager.CreateMenu({Type::AutoTracking});
    manager.CreateMenu({});
    QSignalSpy shown(&manager, &CLiveViewMenuMgr::SignalMenuShow);
    manager.ShowMenu({});
    EXPECT_EQ(shown.size(), 0);

    manager.CreateMenu({Type::AutoTracking});
    // ShowMenu() returns only when the menu has closed, so the closing must be queued beforehand
    // or the test would hang.
    QTimer::singleShot(0, &window, [this] { window.findChild<QMenu*>("liveViewMenu")->close(); });
    manager.ShowMenu({});
    EXPECT_EQ(shown.size(), 1);
}

TEST_F(LiveViewContextMenu, ReportsTheChosenEntryBeforeItCloses)
{
    manager.CreateMenu({Type::AutoTracking, Type::Screenshot});
    manager.SetActionEnabled(Type::Screenshot, true);
    QSignalSpy shown(&manager, &CLiveViewMenuMgr::SignalMenuShow);
    // Runs inside ShowMenu(), while the menu is open, and chooses the entry as a user would with
    // the keyboard.
    QTimer::singleShot(0, &window, [this] {
        auto* menu = window.findChild<QMenu*>("liveViewMenu");
        menu->setActiveAction(manager.GetAction(Type::Screenshot));
        QTest::keyClick(menu, Qt::Key_Return);
    });
    manager.ShowMenu({10, 10});
    EXPECT_EQ(shown.size(), 1);
    // An entry without a duration reports -1 seconds, and audio channel 1 unless another was
    // chosen.
    EXPECT_EQ(report(), (QList<int>{4, -1, 1}));
}

TEST_F(LiveViewContextMenu, EntriesReportTheirNumber)
{
    manager.CreateMenu(everything());
    // Leaves out the entries that open a submenu or report through another signal. Those follow
    // below.
    for (int number : {3,  4,  6,  7,  8,  9,  10, 11, 12, 15, 16, 17, 18, 19, 20, 21, 22, 23,
                       26, 28, 29, 33, 34, 35, 36, 38, 39, 40, 41, 42, 56, 57, 58, 59, 60}) {
        manager.SetActionEnabled(Type(number), true);
        EXPECT_FALSE(manager.GetAction(Type(number))->menu()) << number << " would only open it";
        manager.GetAction(Type(number))->trigger();
        EXPECT_EQ(report(), (QList<int>{number, -1, 1}));
    }

    QList<int> seconds;
    for (QAction* duration : manager.GetInstantPlaybackMenu()->actions()) {
        duration->trigger();
        // Keeps number and seconds and drops the channel, so each duration adds a pair such as 14,
        // 30.
        seconds += report().mid(0, 2);
    }
    EXPECT_EQ(seconds, (QList<int>{14, 30, 14, 60, 14, 180, 14, 300, 14, 480, 14, 600}));

    // Doors have a signal of their own, and so have entries that switch something on and off,
    // which pass the new state along.
    QSignalSpy doors(&manager, &CLiveViewMenuMgr::SignalDoorActionTriggered);
    manager.GetAction(Type::DoorAlwaysOpen)->trigger();
    ASSERT_EQ(doors.size(), 1);
    EXPECT_EQ(doors[0][0].value<Type>(), Type::DoorAlwaysOpen);

    QSignalSpy toggled(&manager, &CLiveViewMenuMgr::SignalLiveViewActionToggled);
    manager.GetAction(Type::AlarmLamp)->trigger();
    ASSERT_EQ(toggled.size(), 1);
    EXPECT_EQ(toggled[0][0].value<Type>(), Type::AlarmLamp);
    EXPECT_TRUE(toggled[0][1].toBool());
}

TEST_F(LiveViewContextMenu, StreamTypesExcludeEachOther)
{
    manager.CreateMenu({Type::StreamType});
    const QList<QAction*> streams = manager.GetStreamTypeMenu()->actions();
    ASSERT_EQ(streams.size(), 11);
    QSignalSpy chosen(&manager, &CLiveViewMenuMgr::siganlStreamTyperActionTriggered);
    streams[3]->trigger();
    ASSERT_EQ(chosen.size(), 1);
    // The signal carries the stream's type and not its place: the entry at index 3 stands for 8,
    // the one at index 10 for 15.
    EXPECT_EQ(chosen[0][0].toInt(), 8);
    manager.SetStreamTypeChecked(15);
    EXPECT_FALSE(streams[3]->isChecked());
    EXPECT_TRUE(streams[10]->isChecked());
}

TEST_F(LiveViewContextMenu, AsksForTheAudioChannelWhereThereAreSeveral)
{
    manager.CreateMenu({Type::TwoWayAudio});
    QAction* talk = manager.GetAction(Type::TwoWayAudio);
    talk->setEnabled(true);
    manager.SetAudioChannelCount(4);
    ASSERT_TRUE(talk->menu());
    ASSERT_EQ(talk->menu()->actions().size(), 4);
    // Channels count from 1, so the entry at index 2 reports 3.
    talk->menu()->actions()[2]->trigger();
    EXPECT_EQ(report(), (QList<int>{15, -1, 3}));

    // While talking there is nothing to choose, so the submenu goes and a click on the entry
    // itself reports again. It returns afterwards, as the four channels are remembered.
    manager.SetTwoWayAudioState(true);
    EXPECT_EQ(talk->menu(), nullptr);
    talk->trigger();
    EXPECT_EQ(report(), (QList<int>{15, -1, 1}));

    manager.SetTwoWayAudioState(false);
    EXPECT_NE(talk->menu(), nullptr);
    manager.SetAudioChannelCount(1);
    EXPECT_EQ(talk->menu(), nullptr);
}

TEST_F(LiveViewContextMenu, RemoteConfigurationSplitsAndJoins)
{
    manager.CreateMenu({Type::RemoteConfig});
    QAction* config = manager.GetAction(Type::RemoteConfig);
    config->setEnabled(true);
    manager.SetRemoteConfigMenu(true);
    QAction* basic = manager.GetAction(Type::BasicRemoteConfig);
    // Joined again, the entry must report by itself instead of opening a submenu.
    manager.SetRemoteConfigMenu(false);
    config->trigger();
    EXPECT_EQ(report(), (QList<int>{20, -1, 1}));
    manager.SetRemoteConfigMenu(true);
    // Splitting a second time must reuse the same two actions. New ones would leave old pointers
    // behind or double the entries.
    EXPECT_EQ(config->menu()->actions(),
              (QList<QAction*>{basic, manager.GetAction(Type::AdvancedRemoteConfig)}));
}

TEST_F(LiveViewContextMenu, BallLinkageHasOneModeOrNone)
{
    manager.CreateMenu({Type::BallLinkage});
    QSignalSpy chosen(&manager, &CLiveViewMenuMgr::SignalBallLinkActionTriggered);
    const QList<QAction*> link = manager.GetAction(Type::BallLinkage)->menu()->actions();
    const QList<QAction*> modes = link[0]->menu()->actions();
    modes[0]->trigger();
    // The second entry of the submenu clears the chosen mode, and this is signalled as well.
    link[1]->trigger();
    EXPECT_EQ(chosen.size(), 2);
    EXPECT_FALSE(modes[0]->isChecked());
    manager.SetBallLinkMode(3);
    // Follows mode 3 directly, to show that a mode can be replaced without being cleared first.
    manager.SetBallLinkMode(1);
    EXPECT_TRUE(modes[1]->isChecked());
    manager.SetBallLinkMode(0);
    EXPECT_FALSE(modes[1]->isChecked());
}

TEST_F(LiveViewContextMenu, ShowsWhatIsOn)
{
    manager.CreateMenu(everything());
    // Taken from the entry instead of written out, so the test doesn't depend on the wording.
    const QString idle = manager.GetAction(Type::Recording)->text();
    manager.SetRecordState(true);
    EXPECT_NE(manager.GetAction(Type::Recording)->text(), idle);
    manager.SetRecordState(false);
    EXPECT_EQ(manager.GetAction(Type::Recording)->text(), idle);

    EXPECT_FALSE(manager.GetActionState(Type::PtzControl));
    manager.SetPTZControlState(true);
    EXPECT_TRUE(manager.GetActionState(Type::PtzControl));
}

TEST_F(LiveViewContextMenu, TheWindowsOwnEntryStandsLast)
{
    manager.CreateMenu({Type::LiveView, Type::ElectricLock});
    QAction own("own");
    manager.SetExtraAction(&own);
    // Setting the same action twice must not list it twice.
    manager.SetExtraAction(&own);
    EXPECT_EQ(entries().count(&own), 1);
    EXPECT_EQ(entries().last(), &own);
    QObject::connect(&own, &QAction::triggered, &manager, &CLiveViewMenuMgr::OnActionTriggered);
    own.trigger();
    // The manager has no number for a foreign action and reports it as 25, for which GetAction()
    // finds no entry.
    EXPECT_EQ(report(), (QList<int>{25, -1, 1}));

    manager.AddElecLockAction();
    EXPECT_EQ(numbers().mid(0, 3), (QList<int>{0, 1, 3}));
    manager.RemoveElecLockAction();
    EXPECT_FALSE(manager.ContainsAction(manager.GetAction(Type::ElectricLock)));
}

TEST_F(LiveViewContextMenu, StreamsAndSmartRuleFollowTheCamera)
{
    // The world is shared by all tests, so settings changed by an earlier one are dropped first.
    world::World::instance().reset();
    const auto camera = world::World::instance().cameras().front();
    const auto shownAt = [&](int accessType) {
        camera->change([&](world::CameraSettings& settings) { settings.device.iAccessType = accessType; });
        // Hands the camera over again after the change, so that the menu is fitted to the new
        // access type.
        manager.SetCamera(camera.get());
        QStringList texts;
        for (const QAction* stream : manager.GetStreamTypeMenu()->actions())
            if (stream->isVisible()) texts << stream->text();
        return texts;
    };
    manager.CreateMenu({Type::StreamType, Type::SmartRule});
    const QStringList direct = shownAt(vexacore::CameraDeviceData::Direct);
    EXPECT_EQ(direct.size(), 11);
    EXPECT_EQ(shownAt(vexacore::CameraDeviceData::ConsumerCloud),
              (QStringList{"HighDefinition", "Fluent", "Balanced", "Auto-changeStreamType"}));
    // The streams hidden for the cloud camera must come back.
    EXPECT_EQ(shownAt(vexacore::CameraDeviceData::Direct), direct);

    // This time the camera isn't handed over again: the two update calls below must read its new
    // state themselves.
    camera->change([](world::CameraSettings& settings) {
        settings.stream.bAutoChangeStreamType = false;
        settings.stream.iStreamType = vexacore::Stream::Sub;
        settings.smartRuleState = 1;
    });
    manager.UpdateStreamTypeChecked();
    EXPECT_TRUE(manager.GetStreamTypeMenu()->actions()[1]->isChecked());

    // Read after the camera has changed but before the update, so it is still the old text.
    const QString offersOn = manager.GetAction(Type::SmartRule)->text();
    manager.UpdateSmartRuleText();
    EXPECT_NE(manager.GetAction(Type::SmartRule)->text(), offersOn);
}
