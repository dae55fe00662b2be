#pragma once

#include "playwindow/controller/LiveView/StreamPlayWindowAlarmListener.h"
#include "playwindow/menus/LiveViewMenuMgr.h"

#include <QEvent>

#include <functional>
#include <vector>

namespace vexacore
{
class ICamera;
}
class CPTZControlWnd;

/** What the user chose from a pane's menu or tool bar. */
struct MenuChoice
{
    /** How far instant playback goes back, else -1. */
    int seconds = -1;
    /** The audio channel, counted from 1. */
    unsigned channel = 1;
};

struct PaneAction
{
    CLiveViewMenuMgr::LiveViewActionType type;
    /** Empty for an entry that only opens a sub-menu. */
    std::function<void(const MenuChoice&)> run = {};
    /** In its place for an entry that has to say whether something goes on or off, such as a lock. */
    std::function<void(bool on)> switchTo = {};
};

/** The mouse over a pane's picture, in the picture widget's own coordinates. */
struct PaneMouse
{
    /** MouseButtonPress, MouseMove, MouseButtonRelease or Wheel. The second press of a double click is a press. */
    QEvent::Type type;
    QPoint position;
    Qt::MouseButton button = Qt::NoButton;
    Qt::MouseButtons buttons = {};
    Qt::KeyboardModifiers modifiers = {};
    int wheelDelta = 0;
};

/**
 * Something that a pane can do besides showing its picture, in one object that can be read alone. A feature gets its
 * pane when it is made and lives no longer than it.
 */
class PaneFeature
{
public:
    virtual ~PaneFeature() = default;

    /** The menu entries that this feature carries out. An entry that no feature lists isn't offered. */
    virtual std::vector<PaneAction> actions() { return {}; }
    /** The live view of the camera has started. */
    virtual void started(vexacore::ICamera&) {}
    /** It is about to stop, or to show another camera; its stream and device can still be spoken to. */
    virtual void stopping() {}
    /** The context menu is about to open. */
    virtual void menuOpens(vexacore::ICamera&) {}
    /** The panel that is bound to this pane's camera from now on, or null when it turns to another pane. */
    virtual void panelBound(CPTZControlWnd*) {}
    /** An alarm of any camera has begun or ended. */
    virtual void alarmChanged(const std::string& /*cameraCode*/, const VexaPlayWindow::AlarmParam&,
                              bool /*start*/)
    {
    }
    /** True when the feature has taken the event, which then does nothing else. */
    virtual bool mouse(const PaneMouse&) { return false; }
    /** The picture widget lies here now, in the pane's coordinates. */
    virtual void laidOut(const QRect&) {}
};
