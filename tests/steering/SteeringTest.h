#pragma once

#include "pane/PaneTest.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "playwindow/ui/PTZ/PlayWindowsPtzMgr.h"

#include <Vexacore/Camera.h>

/** Two panes and the one PTZ panel that follows them. The mouse works on the pictures; the heads tell what reached
 *  them. */
class SteeringTest : public PaneTest
{
protected:
    using Commands = std::vector<std::string>;
    using Action = CLiveViewMenuMgr::LiveViewActionType;

    explicit SteeringTest(const LivePane::LiveViewActions& more = {})
        : PaneTest(more), other(makePane()), panel(&panelWindow), manager(&window)
    {
        window.resize(1280, 380);
        other->move(640, 0);
        manager.SetPTZControlWnd(&panel);
        manager.SetPlayWindows({pane, other});
        QApplication::setActiveWindow(&window);
    }
    ~SteeringTest() override { delete other; }

    static world::Head& head(const char* id = "cam-101") { return site().camera(id)->head(); }
    /** What the camera was told since the last time. */
    static Commands told(const char* id = "cam-101")
    {
        Commands commands = head(id).commands();
        head(id).forgetCommands();
        return commands;
    }
    void show(LivePane* where, const std::string& id)
    {
        ASSERT_TRUE(where->StartLiveView(id, 100));
        auto* const picture = where->GetSurface();
        ASSERT_TRUE(waitFor([&] { return !picture->shownFrame().isNull() && panelFollows(where, id); }));
    }
    /** Chooses an entry of the pane's menu, as far as it offers that. */
    static void choose(LivePane* where, Action entry)
    {
        QAction* const action = where->GetMenu()->GetAction(entry);
        ASSERT_TRUE(action && action->isEnabled() && action->isVisible());
        action->trigger();
    }
    /** A point of the picture, in hundredths. */
    static QPoint at(LivePane* where, int x, int y)
    {
        const QSize size = where->GetSurface()->size();
        return {size.width() * x / 100, size.height() * y / 100};
    }
    static void press(LivePane* where, int x, int y)
    {
        QTest::mousePress(where->GetSurface(), Qt::LeftButton, {}, at(where, x, y));
    }
    static void release(LivePane* where, int x, int y)
    {
        QTest::mouseRelease(where->GetSurface(), Qt::LeftButton, {}, at(where, x, y));
    }
    /** With the left button held. */
    static void drag(LivePane* where, int x, int y)
    {
        const QPoint point = at(where, x, y);
        QWidget* const picture = where->GetSurface();
        QMouseEvent move(QEvent::MouseMove, point, picture->mapToGlobal(point), Qt::NoButton, Qt::LeftButton,
                         {});
        QApplication::sendEvent(picture, &move);
    }
    static void wheel(LivePane* where, int turn, int x = 50, int y = 50)
    {
        const QPoint point = where->GetSurface()->mapTo(where, at(where, x, y));
        QWheelEvent event(point, where->mapToGlobal(point), {}, {0, turn}, Qt::NoButton, {},
                          Qt::NoScrollPhase, false);
        QApplication::sendEvent(where, &event);
    }
    bool isOn(const char* button) const
    {
        return panel.findChild<QAbstractButton*>(button)->styleSheet().contains("1px solid");
    }

    CStreamPlayWindowWithTask* other;
    QWidget panelWindow;
    CPTZControlWnd panel;
    CPlayWindowsPtzMgr manager;

private:
    /** A pane that isn't selected only needs its menu. */
    bool panelFollows(LivePane* where, const std::string& id)
    {
        const QAction* const entry = where->GetMenu()->GetAction(Action::PtzControl);
        return entry && entry->isEnabled() && where->GetPreviewCamera()->GetElementID() == id;
    }
};
