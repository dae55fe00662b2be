/*
 * Puts together the tool buttons for the kind of view that the pane shows. The setters store a
 * menu, the user's settings or the kind itself and then build the whole bar anew: SetToolBarType
 * gets the groups from itemsOf, which picks entries from the stored menus, and hands them to
 * SetItems. A signal from the live view menu or the playback menu starts the same build. Buttons
 * made here are kept by their action, so that the next build finds them again, while the task
 * menus bring buttons of their own.
 */
#include "StreamPlayToolBar.h"

#include "playwindow/menus/PlaybackMenuManager.h"
#include "playwindow/menus/TaskLiveviewMenuMgr.h"
#include "playwindow/menus/TaskPlaybackMenuMgr.h"

#include <VexaGUIToolkit/Menu.h>

#include <QToolButton>

#include <algorithm>

using Live = CLiveViewMenuMgr::LiveViewActionType;
using Play = VexaPlayWindow::PlaybackMenuParam;

namespace
{

/** The buttons by their numbers in the user's settings. */
struct LiveViewButton
{
    int number;
    Live entry;
    /** Only some cameras have it. Such buttons stand apart. */
    bool isSpecial = false;
};

// One number may have several rows: for 24 all three entries are tried, and add drops those for
// which GetAction gives null. A number from the settings without a row here, such as 8 to 14,
// gives no button in a live view.
constexpr LiveViewButton liveViewButtons[] = {
    {0, Live::LiveView},
    {1, Live::Screenshot},
    {2, Live::Recording},
    {3, Live::PtzControl},
    {4, Live::TwoWayAudio},
    {5, Live::DigitalZoom},
    {6, Live::InstantPlayback},
    {7, Live::Fisheye, true},
    {15, Live::StreamType},
    {16, Live::AutoTracking, true},
    {17, Live::FireSource, true},
    {18, Live::PanoramicView, true},
    {19, Live::ManualThermometry, true},
    {20, Live::CancelAlarm, true},
    {21, Live::LinkAccessPoint, true},
    {22, Live::ShieldedArea, true},
    {23, Live::ExhaustInfo, true},
    // A device offers one of these, by the kind of its locks.
    {24, Live::OpenLock, true},
    {24, Live::Locks, true},
    {24, Live::LockOperations, true},
    {25, Live::AlarmOutput, true},
};

/** They drive a playback, whatever the user's settings say. */
constexpr Play::PlaybackActionType transportButtons[] = {
    Play::BackPlay,    Play::Play,        Play::Pause,       Play::Stop,
    Play::SlowForward, Play::FastForward, Play::SingleFrame, Play::SingleFrameReverse,
};

/** Where the user's settings keep the buttons of a playback. */
constexpr std::size_t firstPlaybackPlace = 8;
// Inclusive. playbackItems reads the settings at places 8 to 14 without asking for their size, so
// they need at least 15 places.
constexpr std::size_t lastPlaybackPlace = 14;

struct PlaybackButton
{
    int number;
    Play::PlaybackActionType entry;
};

constexpr PlaybackButton playbackButtons[] = {
    {8, Play::Screenshot},
    {9, Play::ClipRecording},
    {10, Play::DigitalZoom},
    {11, Play::Download},
};

struct TaskButton
{
    /** In the user's settings, where it goes by the button that does the same for a camera. */
    int number;
    TaskLiveviewMenuMgr::TaskMenu entry;
};

// The order of these rows is the order on the bar; the settings only decide whether a button is
// there.
constexpr TaskButton taskButtons[] = {
    {0, TaskLiveviewMenuMgr::Stop},
    {1, TaskLiveviewMenuMgr::Screenshot},
    {2, TaskLiveviewMenuMgr::Recording},
    {6, TaskLiveviewMenuMgr::InstantPlayback},
};

} // namespace

CStreamPlayToolBar::CStreamPlayToolBar(const CLiveViewMenuMgr& liveView, QWidget* parent)
    : CPlayWndToolBar(parent),
      liveView(liveView),
      fisheyeMode(new VexaGUIToolkit::CAction(tr("ExpandingMode"), this))
{
    const QIcon mount(":/VexaCore/Toolbar/Images/Public/Control/Toolbar/FisheyeMode_nor.svg");
    fisheyeMode->setIcon(mount);
    fisheyeMode->setLinkButtonIcon(mount);
    connect(fisheyeMode, &QAction::triggered, this, &CStreamPlayToolBar::signalFisheyeModeBtnClicked);
    setFixedHeight(24);
    // The lambda reads the member when the signal comes, so the bar is built for the kind that is
    // shown by then. Add takes the height of its buttons from the fixed height above, so that has
    // to be set before the first build.
    connect(&liveView, &CLiveViewMenuMgr::menuCreated, this, [this] { SetToolBarType(type); });
}

void CStreamPlayToolBar::SetPlaybackMenu(const VexaPlayWindow::CPlaybackMenuManager* menu)
{
    // Otherwise the former menu would go on rebuilding the bar. It is a plain pointer, so that
    // menu must still be alive here.
    if (playback) playback->disconnect(this);
    playback = menu;
    if (playback)
        connect(playback, &VexaPlayWindow::CPlaybackMenuManager::created, this,
                [this] { SetToolBarType(type); });
    SetToolBarType(type);
}

void CStreamPlayToolBar::SetWindowObjects(const TaskLiveviewMenuMgr* liveView,
                                          const TaskPlaybackMenuMgr* playback)
{
    // Either may be null; the builders then leave their groups empty. The parameters hide members
    // of the same name, which stay as they are.
    taskLiveView = liveView;
    taskPlayback = playback;
    SetToolBarType(type);
}

void CStreamPlayToolBar::SetToolbarConfig(const vexacore::ToolbarStruct& wanted)
{
    config = wanted;
    SetToolBarType(type);
}

void CStreamPlayToolBar::SetToolBarType(PaneToolBar next)
{
    // Stored before the build, because the menus' signals and the other setters later build for
    // this kind again.
    type = next;
    SetItems(itemsOf(type));
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::itemsOf(PaneToolBar type)
{
    switch (type) {
    case PaneToolBar::LiveView:
        return liveViewItems();
    case PaneToolBar::Playback:
        return playbackItems();
    case PaneToolBar::Fisheye:
        return fisheyeItems();
    case PaneToolBar::Audio:
        return audioItems();
    case PaneToolBar::TaskLiveView:
        return taskLiveViewItems();
    case PaneToolBar::TaskPlayback:
        return taskPlaybackItems();
    case PaneToolBar::None:
        break;
    }
    // No groups at all, for None as well as for a value outside the enumeration.
    return {};
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::liveViewItems()
{
    Groups groups;
    // The outer loop goes by place, so the user's order decides: if the settings begin with 3, 0
    // and both are shown, PtzControl comes before LiveView. The flags in shown belong to places,
    // not to button numbers.
    for (std::size_t place = 0; place < config.order.size(); ++place)
        for (const LiveViewButton& button : liveViewButtons)
            if (button.number == config.order[place] && config.shown[place])
                add(button.isSpecial ? groups.extras : groups.main, liveView.GetAction(button.entry));
    // The ones that the user put first stand next to the other group, where they are the last to go.
    std::ranges::reverse(groups.extras);
    return groups;
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::audioItems()
{
    Groups groups;
    add(groups.main, liveView.GetAction(Live::ToolbarRecording));
    return groups;
}

/** They are all that the view can do, so the user's choice of buttons doesn't count. */
CStreamPlayToolBar::Groups CStreamPlayToolBar::fisheyeItems()
{
    Groups groups;
    add(groups.left, fisheyeMode);
    for (const Live entry : {Live::Screenshot, Live::Fisheye}) add(groups.main, liveView.GetAction(entry));
    return groups;
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::playbackItems()
{
    Groups groups;
    if (!playback) return groups;
    // In the order of the table, without a look at the settings.
    for (const auto entry : transportButtons) add(groups.left, playback->GetAction(entry));
    // With 11 at place 8 and 8 at place 9, both shown, Download comes before Screenshot.
    for (std::size_t place = firstPlaybackPlace; place <= lastPlaybackPlace; ++place)
        for (const PlaybackButton& button : playbackButtons)
            if (button.number == config.order[place] && config.shown[place])
                add(groups.extras, playback->GetAction(button.entry));
    add(groups.main, playback->GetAction(Play::SwitchToLiveView));
    return groups;
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::taskLiveViewItems()
{
    Groups groups;
    for (const TaskButton& button : taskButtons)
        if (taskLiveView && isWanted(button.number))
            add(groups.main, taskLiveView->GetLinkButton(button.entry),
                taskLiveView->GetAction(button.entry));
    return groups;
}

CStreamPlayToolBar::Groups CStreamPlayToolBar::taskPlaybackItems()
{
    using Playback = TaskPlaybackMenuMgr;
    Groups groups;
    if (!taskPlayback) return groups;
    // Counts through the enumerators from Pause to Recording, both included. Another one put
    // between them would turn up on the bar too.
    for (int entry = Playback::Pause; entry <= Playback::Recording; ++entry)
        add(groups.left, taskPlayback->GetLinkButton(entry), taskPlayback->GetAction(entry));
    add(groups.main, taskPlayback->GetLinkButton(Playback::SwitchToLiveView),
        taskPlayback->GetAction(Playback::SwitchToLiveView));
    return groups;
}

// Looks up the place of the number and takes the flag of that place. If order begins with 2, 0, 1
// and shown with true, false, true, button 0 is at place 1 and not wanted. A number that isn't in
// the order counts as not wanted.
bool CStreamPlayToolBar::isWanted(int button) const
{
    const auto place = std::ranges::find(config.order, button);
    return place != config.order.end() && config.shown[std::size_t(place - config.order.begin())];
}

void CStreamPlayToolBar::add(QList<Item>& items, QAction* entry)
{
    // The cast also gives null for a null entry, so callers can pass on whatever the menu returns.
    auto* shared = qobject_cast<VexaGUIToolkit::CAction*>(entry);
    if (!shared) return;
    // Inserts an empty pointer for a new action. The QPointer also empties itself when a button is
    // deleted elsewhere, and then a new one is made below.
    QPointer<QToolButton>& button = buttons[entry];
    if (!button) {
        button = new QToolButton(this);
        button->setFixedSize(25, height());
        shared->SetLinkButton(button);
    }
    add(items, button, entry);
}

void CStreamPlayToolBar::add(QList<Item>& items, QWidget* widget, QAction* entry)
{
    // The task menus hand out their buttons as plain widgets; null and other kinds of widget are
    // skipped.
    auto* button = qobject_cast<QToolButton*>(widget);
    if (!button) return;
    // The keys belong to the pane, whatever was clicked last.
    button->setFocusPolicy(Qt::NoFocus);
    // Each build comes through here with the same buttons. Without the unique connection, one
    // press would be signalled once for every build so far.
    connect(button, &QToolButton::pressed, this, &CStreamPlayToolBar::SignalToolButtonPressed,
            Qt::UniqueConnection);
    items << Item{button, entry};
}
