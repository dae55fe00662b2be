#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"

#include <Vexacore/Records.h>

#include <QFrame>

#include <ctime>
#include <vector>

class CLiveViewMenuMgr;
class CStreamPlayToolBar;

namespace Davrel
{
class CPlaybackFile;
}

namespace VexaGUIToolkit
{
class CMultiTimeSlider;
}

namespace VexaPlayWindow
{

class CInstantPlaybackController;

/** The strip along the lower edge of a pane: its tool buttons, and above them, while recordings play, their time. */
class CStreamPlayStateBarSupportTimeSlider : public QFrame
{
    Q_OBJECT

public:
    CStreamPlayStateBarSupportTimeSlider(const CLiveViewMenuMgr& liveView, QWidget* parent);

    CStreamPlayToolBar& ToolBar() const { return *toolBar; }
    /** The playback that the pane shows in place of its live view. The slider follows it and moves it. */
    void SetPlayback(CInstantPlaybackController* playback);
    void SetToolBarType(PaneToolBar type);
    /** Keeps the buttons that it shows now, for good. The slider still follows. */
    void LockToolBarType() { isLocked = true; }
    int GetToolBarHeight() const;

public slots:
    /** The recordings that are played. */
    void onTaskSearchFileSucceed(const std::vector<Davrel::CPlaybackFile*>& vsFiles);
    void OnUpdateTimeSlider(time_t tmPlay);
    /** The next time that comes stands in the middle again. */
    void OnStopPlayBack() { startsAnew = true; }

signals:
    void signalTaskPlaybackSetTime(time_t tmClicked);
    /** The user works here, and not on the picture. */
    void SignalToolBarClicked();

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;

private:
    VexaGUIToolkit::CMultiTimeSlider* timeSlider;
    CStreamPlayToolBar* toolBar;
    PaneToolBar type = PaneToolBar::None;
    bool isLocked = false;
    bool startsAnew = true;
};

} // namespace VexaPlayWindow
