#pragma once

#include "playwindow/menus/LiveViewMenuMgr.h"
#include "playwindow/ui/LiveView/PaneContent.h"

#include <VexaGUIToolkit/PlayWndToolBar.h>
#include <Vexacore/Records.h>

#include <QHash>

namespace VexaGUIToolkit
{
class CAction;
}
class TaskLiveviewMenuMgr;
class TaskPlaybackMenuMgr;

namespace VexaPlayWindow
{
class CPlaybackMenuManager;
}

/**
 * The tool buttons under a pane's picture. Each one shares an entry of the pane's menus, so that both always show the
 * same and do the same, and a button is there as long as its entry is. The user's settings decide which of them he
 * wants, and in which order.
 */
class CStreamPlayToolBar : public VexaGUIToolkit::CPlayWndToolBar
{
    Q_OBJECT

public:
    CStreamPlayToolBar(const CLiveViewMenuMgr& liveView, QWidget* parent);

    /** The menu of a pane that can play recordings of its camera. */
    void SetPlaybackMenu(const VexaPlayWindow::CPlaybackMenuManager* menu);
    /** The menus of a pane that can show tasks. */
    void SetWindowObjects(const TaskLiveviewMenuMgr* liveView, const TaskPlaybackMenuMgr* playback);
    void SetToolbarConfig(const vexacore::ToolbarStruct& wanted);
    void SetToolBarType(PaneToolBar type);

signals:
    void SignalToolButtonPressed();
    /** The user wants to tell how the fisheye camera hangs. */
    void signalFisheyeModeBtnClicked();

private:
    Groups itemsOf(PaneToolBar type);
    Groups liveViewItems();
    Groups audioItems();
    Groups fisheyeItems();
    Groups playbackItems();
    Groups taskLiveViewItems();
    Groups taskPlaybackItems();
    void add(QList<Item>& items, QAction* entry);
    void add(QList<Item>& items, QWidget* button, QAction* entry);
    bool isWanted(int button) const;

    const CLiveViewMenuMgr& liveView;
    VexaGUIToolkit::CAction* const fisheyeMode;
    const VexaPlayWindow::CPlaybackMenuManager* playback = nullptr;
    const TaskLiveviewMenuMgr* taskLiveView = nullptr;
    const TaskPlaybackMenuMgr* taskPlayback = nullptr;
    vexacore::ToolbarStruct config;
    PaneToolBar type = PaneToolBar::None;
    QHash<QAction*, QPointer<QToolButton>> buttons;
};
