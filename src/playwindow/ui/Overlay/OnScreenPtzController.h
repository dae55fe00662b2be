#pragma once

#include "playwindow/controller/PTZ/PTZCommands.h"
#include "playwindow/logical/ZoomRegion.h"

#include <Sorvik/Shapes.h>

#include <QObject>
#include <QPointer>
#include <QVector>
#include <QWidget>

#include <optional>

class CLiveViewMenuMgr;
class CPTZControlWnd;
struct PaneMouse;

/**
 * What the mouse does on the picture of one play window: steer the camera, zoom, or mark a place for the
 * camera to work on. At most one mode is on. It draws the frame of a drag and tells by signals what the user
 * asks for; a move that it began ends with whatever takes mouse or camera away from him.
 */
class COnScreenPtzController : public QObject
{
    Q_OBJECT

public:
    enum Mode
    {
        NoMode = 0,
        OnVideoPtz = 1,
        ZoomDigitally = 2,
        Position3D = 3,
        ManualTrack = 4,
        BallLinkage = 5,
        ManualThermometry = 6, ///< the mouse is left to who enters it
        RegionalExposure = 7,
        RegionalFocus = 8,
        ManualPersonTrack = 9
    };
    using PtzControlType = VexaPlayWindow::PtzControlType;

    /** The picture shows the mode's mouse cursor. */
    COnScreenPtzController(QWidget* window, QWidget* picture, CLiveViewMenuMgr* menu);

    /** The panel that follows this window, or null. Its buttons show the mode from now on. */
    void SetPTZControlWnd(CPTZControlWnd* panel);

    Mode GetCurrentMode() const { return mode; }
    void Enter(Mode next);
    void Leave();
    void Toggle(Mode wanted) { mode == wanted ? Leave() : Enter(wanted); }
    /** The stream stops. A mode that the panel's buttons choose comes back with Resume. */
    void Suspend();
    void Resume();

    /** True when the mode has taken the event. */
    bool OnMouse(const PaneMouse& mouse);
    /** One step of digital zoom. */
    void ZoomAt(const QPoint& position, bool in);
    /** Ends a running move, and a drag without a result. */
    void LetGo();

signals:
    void ModeChanged(COnScreenPtzController::Mode mode);
    void SignalOnScreenPtzCtrl(VexaPlayWindow::PtzControlType enumCommand, bool bStop);
    /** In fractions of the picture; 1, 1, 0, 0 is all of it. */
    void SignalEZoomCtrl(float fLefPer, float fTopPer, float fRightPer, float fBottomPer);
    /** In 255ths of the picture. */
    void Signal3DPosition(int iXStart, int iYStart, int iXEnd, int iYEnd);
    /** In thousandths of the picture. */
    void SignalRegionalExposurePosition(int iXStart, int iYStart, int iXEnd, int iYEnd);
    void SignalRegionalFocusPosition(int iXStart, int iYStart, int iXEnd, int iYEnd);
    /** In fractions of the picture. */
    void SignalManualTrack(float fStartX, float fStartY, float fEndX, float fEndY);
    void SignalBallLinkage(float fStartX, float fStartY, float fEndX, float fEndY);
    /** In fractions of the picture, counted from below. */
    void signalManualPersonTrack(float fStartX, float fStartY, float fEndX, float fEndY);
    /** Replaces what was drawn before. */
    void SignalDrawDigitalZoom(const QVector<Sorvik::Sharp>& vssharp);
    /** A linked camera stays where it is while the user does something else with the picture. */
    void SignalLinkageStatus(bool bOn);

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    using ZoomRegion = VexaPlayWindow::ZoomRegion;

    struct Drag
    {
        QPoint start;
        QPoint end;
    };

    void showMode(bool on);
    void showCursor();
    void press(const QPoint& at);
    void move(const QPoint& at);
    void release(const QPoint& at);
    void steer(PtzControlType direction);
    void stopSteering();
    PtzControlType directionAt(const QPoint& at) const;
    void drawDrag();
    void request(const Drag& drag);
    void zoomTo(const Drag& drag);
    QPointF fractionOf(const QPoint& at) const;
    QSizeF smallestPart() const;
    void showPart(const ZoomRegion& part);

    QWidget* const picture;
    CLiveViewMenuMgr* const menu;
    QPointer<CPTZControlWnd> panel;
    Mode mode = NoMode;
    /** The mode in which the next live view starts. */
    Mode suspended = NoMode;
    PtzControlType pointedAt = PtzControlType::None;
    /** What was started by the button that is still held. */
    PtzControlType held = PtzControlType::None;
    std::optional<Drag> drag;
    ZoomRegion zoom;
    bool switchedLinkageOff = false;
};
