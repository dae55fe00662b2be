/*
 * Turns mouse work on a pane's picture into steering commands, requests for a place or an area, or
 * digital zoom, depending on the one mode that is on. Enter and Leave switch modes and use the
 * table of traits to keep the panel, the menu and the cursor in step. OnMouse passes presses,
 * moves and releases on to steering or to a drag, whose release sends the request. The event
 * filter only looks for signs that a hold is over, and LetGo then drops it without a request.
 * Suspend and Resume carry some modes over to the next stream.
 */
#include "OnScreenPtzController.h"

#include "playwindow/menus/LiveViewMenuMgr.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <QApplication>
#include <QMouseEvent>
#include <QPixmap>

#include <algorithm>

namespace
{

using Controller = COnScreenPtzController;
using Direction = VexaPlayWindow::PtzControlType;

/** How a mode looks outside the picture, and over it. */
struct ModeTraits
{
    Controller::Mode mode;
    // The name of an image without folder and ending. Without one, showCursor picks the cursor
    // itself or leaves it alone.
    const char* cursor = nullptr;
    // With -1, Qt takes the middle of the image.
    int hotSpot = -1;
    void (CPTZControlWnd::*showButton)(bool) = nullptr;
    // The panel's signal that the user switches the mode on or off there.
    void (CPTZControlWnd::*chosen)(bool) = nullptr;
    void (CLiveViewMenuMgr::*showEntry)(bool) = nullptr;
    /** Comes back with the next live view. */
    bool outlastsStream = false;
    /** A click marks one place. */
    bool marksPlace = false;
};

using Panel = CPTZControlWnd;
using Menu = CLiveViewMenuMgr;
// A mode that can be entered needs a row here, because traitsOf uses what it finds without a
// check. NoMode has none, so Leave is the way to end a mode, not Enter.
constexpr ModeTraits modes[] = {
    {.mode = Controller::OnVideoPtz, .showEntry = &Menu::SetPTZControlState},
    {.mode = Controller::ZoomDigitally,
     .cursor = "EZoom",
     .hotSpot = 11,
     .showEntry = &Menu::SetDigitalZoomState},
    {.mode = Controller::Position3D,
     .cursor = "3DPosition",
     .hotSpot = 14,
     .showButton = &Panel::Set3DPositionState,
     .chosen = &Panel::SignalOpen3DPos,
     .outlastsStream = true},
    {.mode = Controller::ManualTrack,
     .showButton = &Panel::SetManualTrackState,
     .chosen = &Panel::SignalOpenManualTrack,
     .outlastsStream = true,
     .marksPlace = true},
    {.mode = Controller::BallLinkage, .marksPlace = true},
    {.mode = Controller::ManualThermometry},
    {.mode = Controller::RegionalExposure,
     .cursor = "MouseCursor",
     .hotSpot = 16,
     .showButton = &Panel::SetRegionalExposureState,
     .chosen = &Panel::SignalOpenRegionalExposure,
     .outlastsStream = true},
    {.mode = Controller::RegionalFocus,
     .cursor = "MouseCursor",
     .hotSpot = 16,
     .showButton = &Panel::SetRegionalFocusState,
     .chosen = &Panel::SignalOpenRegionalFocus,
     .outlastsStream = true},
    {.mode = Controller::ManualPersonTrack,
     .cursor = "3DPosition",
     .hotSpot = 14,
     .showButton = &Panel::SetManualPersonTrackState,
     .chosen = &Panel::signalOpenManualPersonTrack},
};

const ModeTraits& traitsOf(Controller::Mode mode)
{
    return *std::ranges::find(modes, mode, &ModeTraits::mode);
}

/** Over the thirds of the picture, row by row. */
constexpr struct
{
    Direction direction;
    const char* cursor;
} grid[] = {
    {Direction::UpLeft, "PtzUpLeftCursor"},       {Direction::Up, "PtzUpCursor"},
    {Direction::UpRight, "PtzUpRightCursor"},     {Direction::Left, "PtzLeftCursor"},
    {Direction::AutoPan, "PtzAutoCursor"},        {Direction::Right, "PtzRightCursor"},
    {Direction::DownLeft, "PtzDownLeftCursor"},   {Direction::Down, "PtzDownCursor"},
    {Direction::DownRight, "PtzDownRightCursor"},
};

/** Another button may open a menu, which then takes the release. Other releases get lost as well. */
bool endsHold(const QMouseEvent& event)
{
    // A press tells which button went down. A move has no such button, so it is judged by those
    // still held: without the left one, its release was missed.
    const bool presses = event.type() != QEvent::MouseMove;
    return presses ? event.button() != Qt::LeftButton : !(event.buttons() & Qt::LeftButton);
}

int thirdOf(int position, int length)
{
    // For a length of 100, positions 0 to 32 give 0, 33 to 66 give 1 and the rest 2.
    return position < length / 3 ? 0 : position > 2 * (length / 3) ? 2 : 1;
}

QCursor cursorOf(const char* name, int hotSpot)
{
    const QString folder = ":/VexaCore/PTZ/Images/Public/Component/PTZ/";
    return {QPixmap(folder + name + ".png"), hotSpot, hotSpot};
}

// In the order blue, green, red.
constexpr int frameColour = 0xA8A8AC;
// Red 213, green 65, blue 65.
constexpr int markColour = 0x4141D5;
constexpr int markRadius = 13;

} // namespace

COnScreenPtzController::COnScreenPtzController(QWidget* window, QWidget* picture, CLiveViewMenuMgr* menu)
    : picture(picture), menu(menu)
{
    // The cursor follows the mouse also while no button is held.
    window->setMouseTracking(true);
    picture->setMouseTracking(true);
    window->installEventFilter(this);
    picture->installEventFilter(this);
}

void COnScreenPtzController::SetPTZControlWnd(CPTZControlWnd* next)
{
    // The connections are made once per panel. Passing the same one again only sets its buttons
    // once more.
    if (panel != next) {
        LetGo();
        // The former panel could otherwise still switch modes here.
        if (panel) disconnect(panel, nullptr, this, nullptr);
        panel = next;
        if (!panel) return;
        for (const ModeTraits& each : modes)
            if (each.chosen)
                connect(panel, each.chosen, this, [this, chosen = each.mode](bool on) {
                    if (on) Enter(chosen);
                    // An off for a mode that has been replaced meanwhile must not end the one that
                    // followed it.
                    if (!on && mode == chosen) Leave();
                });
        connect(panel, &CPTZControlWnd::SignalPTZWndClosed, this, [this] {
            // A suspended mode exists only while no mode is on. In that case Leave merely forgets
            // it, so that it doesn't come back without the panel.
            if (mode == OnVideoPtz || mode == Position3D || suspended == Position3D) Leave();
        });
    }
    if (!panel) return;
    for (const ModeTraits& each : modes)
        if (each.showButton) (panel->*each.showButton)(each.mode == mode);
}

void COnScreenPtzController::showMode(bool on)
{
    // Works on the current mode, so Enter sets it before this call and Leave clears it after.
    const ModeTraits& traits = traitsOf(mode);
    if (panel && traits.showButton) (panel->*traits.showButton)(on);
    if (menu && traits.showEntry) (menu->*traits.showEntry)(on);
}

void COnScreenPtzController::Enter(Mode next)
{
    if (next == mode) return;
    // Has to be read before Leave clears the mode. Going from BallLinkage to another mode signals
    // false, and leaving that mode signals true again.
    const bool linked = mode == BallLinkage;
    Leave();
    mode = next;
    // Set only after Leave, which uses up the flag of the mode before.
    switchedLinkageOff = linked;
    if (linked) emit SignalLinkageStatus(false);
    showMode(true);
    showCursor();
    emit ModeChanged(mode);
}

void COnScreenPtzController::Leave()
{
    // Also when no mode is on: an explicit end cancels a pending return.
    suspended = NoMode;
    if (mode == NoMode) return;
    LetGo();
    if (!zoom.isWhole()) showPart({});
    if (std::exchange(switchedLinkageOff, false)) emit SignalLinkageStatus(true);
    showMode(false);
    mode = NoMode;
    picture->unsetCursor();
    // When one mode replaces another, listeners thus hear of NoMode first and of the new mode
    // after it.
    emit ModeChanged(mode);
}

void COnScreenPtzController::Suspend()
{
    if (mode == NoMode) return;
    const Mode last = mode;
    Leave();
    // Leave has just cleared suspended, so this comes after it. A second Suspend returns above and
    // keeps the mode that is waiting.
    if (traitsOf(last).outlastsStream) suspended = last;
}

void COnScreenPtzController::Resume()
{
    // The test relies on NoMode being 0. If nothing is waiting, the current mode stays.
    if (const Mode next = std::exchange(suspended, NoMode)) Enter(next);
}

bool COnScreenPtzController::eventFilter(QObject* watched, QEvent* event)
{
    // Whoever can no longer let go of the mouse button no longer holds it.
    switch (event->type()) {
    case QEvent::Hide:
    case QEvent::WindowDeactivate:
        LetGo();
        break;
    case QEvent::EnabledChange:
        // The event comes for enabling as well.
        if (!static_cast<QWidget*>(watched)->isEnabled()) LetGo();
        break;
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
    case QEvent::MouseMove:
        if (endsHold(*static_cast<QMouseEvent*>(event))) LetGo();
        break;
    default:
        break;
    }
    return QObject::eventFilter(watched, event);
}

void COnScreenPtzController::showCursor()
{
    if (mode == OnVideoPtz) {
        // A direction that isn't in the grid, such as None, gets the cursor of the middle.
        const auto* cell =
            std::ranges::find(grid, pointedAt, [](const auto& each) { return each.direction; });
        picture->setCursor(cursorOf(cell == std::end(grid) ? "PtzAutoCursor" : cell->cursor, -1));
    } else if (mode == ManualTrack) {
        picture->setCursor(Qt::CrossCursor);
    } else if (const ModeTraits& traits = traitsOf(mode); traits.cursor) {
        picture->setCursor(cursorOf(traits.cursor, traits.hotSpot));
    }
}

bool COnScreenPtzController::OnMouse(const PaneMouse& mouse)
{
    // True tells the caller that the mouse was used here. The later steps divide by the picture's
    // size, so an empty one is turned away.
    if (mode == NoMode || mode == ManualThermometry || picture->size().isEmpty()) return false;
    const QRect area = picture->rect();
    // A drag may run past the picture; its points stay on the last pixel inside.
    const QPoint at(std::clamp(mouse.position.x(), area.left(), area.right()),
                    std::clamp(mouse.position.y(), area.top(), area.bottom()));
    if (mouse.type == QEvent::MouseMove) {
        move(at);
        return true;
    }
    // A left double click matches neither test below, but still counts as used.
    if (mouse.button != Qt::LeftButton) return false;
    if (mouse.type == QEvent::MouseButtonPress) press(at);
    if (mouse.type == QEvent::MouseButtonRelease) release(at);
    return true;
}

void COnScreenPtzController::press(const QPoint& at)
{
    LetGo();
    if (mode == OnVideoPtz) {
        // Brings pointedAt up to date first. Nothing is held after LetGo, so this call doesn't
        // steer yet.
        move(at);
        steer(pointedAt);
    } else {
        drag = {at, at};
        drawDrag();
    }
}

void COnScreenPtzController::move(const QPoint& at)
{
    if (drag) {
        drag->end = at;
        drawDrag();
    }
    // Moves within the same third change nothing, so a held button sends one command per third and
    // not one per move.
    if (mode != OnVideoPtz || directionAt(at) == pointedAt) return;
    pointedAt = directionAt(at);
    showCursor();
    if (held != PtzControlType::None) steer(pointedAt);
}

void COnScreenPtzController::release(const QPoint& at)
{
    stopSteering();
    if (!drag) return;
    // Copied first, because LetGo drops the drag and clears its drawing.
    const Drag done{drag->start, at};
    LetGo();
    request(done);
}

void COnScreenPtzController::LetGo()
{
    stopSteering();
    if (!drag) return;
    drag.reset();
    emit SignalDrawDigitalZoom({});
}

void COnScreenPtzController::steer(PtzControlType direction)
{
    // One direction replaces another, but auto pan wouldn't end it.
    if (direction == PtzControlType::AutoPan) stopSteering();
    held = direction;
    emit SignalOnScreenPtzCtrl(direction, false);
}

/** Auto pan goes on until the user ends it. */
void COnScreenPtzController::stopSteering()
{
    // Cleared before the signal, so a second call sends no second stop. The stop names Up whatever
    // direction was held; the flag true is what tells it from a start.
    const PtzControlType last = std::exchange(held, PtzControlType::None);
    if (last != PtzControlType::None && last != PtzControlType::AutoPan)
        emit SignalOnScreenPtzCtrl(PtzControlType::Up, true);
}

COnScreenPtzController::PtzControlType COnScreenPtzController::directionAt(const QPoint& at) const
{
    // In a picture of 300 by 300, the point (250, 50) is in row 0, column 2, which gives cell 2,
    // UpRight.
    return grid[3 * thirdOf(at.y(), picture->height()) + thirdOf(at.x(), picture->width())].direction;
}

void COnScreenPtzController::drawDrag()
{
    const bool isClick = drag->start == drag->end;
    // The mark appears with the press; once the mouse has moved away, a frame takes its place.
    if (isClick && traitsOf(mode).marksPlace) {
        const QPoint radius(markRadius, markRadius);
        emit SignalDrawDigitalZoom({{.kind = Sorvik::Sharp::Ellipse,
                                     .fill = true,
                                     .colour = markColour,
                                     .points = {drag->start - radius, drag->start + radius}}});
    } else if (!isClick) {
        emit SignalDrawDigitalZoom({{.kind = Sorvik::Sharp::Rectangle,
                                     .fill = false,
                                     .colour = frameColour,
                                     .points = {drag->start, drag->end}}});
    }
}

void COnScreenPtzController::request(const Drag& drag)
{
    const int width = picture->width(), height = picture->height();
    // The type of the scale decides the arithmetic. At x 160 of 640, the scale 255 gives 63 in
    // whole numbers and 1.F gives 0.25. Multiplying first matters, as 160 / 640 alone would be 0
    // in whole numbers.
    const auto send = [&](auto signal, auto scale) {
        (this->*signal)(drag.start.x() * scale / width, drag.start.y() * scale / height,
                        drag.end.x() * scale / width, drag.end.y() * scale / height);
    };
    switch (mode) {
    case ZoomDigitally:
        return zoomTo(drag);
    case Position3D:
        return send(&COnScreenPtzController::Signal3DPosition, 255);
    case RegionalExposure:
        return send(&COnScreenPtzController::SignalRegionalExposurePosition, 1000);
    case RegionalFocus:
        return send(&COnScreenPtzController::SignalRegionalFocusPosition, 1000);
    case ManualTrack:
        return send(&COnScreenPtzController::SignalManualTrack, 1.F);
    case BallLinkage:
        return send(&COnScreenPtzController::SignalBallLinkage, 1.F);
    case ManualPersonTrack: {
        const auto across = [&](int x) { return static_cast<float>(double(x) / width); };
        // Counted from the lower edge here: y 120 of 480 gives 0.75.
        const auto up = [&](int y) { return static_cast<float>(1 - double(y) / height); };
        emit signalManualPersonTrack(across(drag.start.x()), up(drag.start.y()), across(drag.end.x()),
                                     up(drag.end.y()));
        return;
    }
    default:
        return;
    }
}

/** A frame that isn't drawn to the right and down brings back the whole picture, and so does a click, even if it slides
 *  a little. */
void COnScreenPtzController::zoomTo(const Drag& drag)
{
    const QPoint size = drag.end - drag.start;
    const bool isClick = size.manhattanLength() < QApplication::startDragDistance();
    if (!isClick && size.x() > 0 && size.y() > 0)
        showPart(zoom.framed({fractionOf(drag.start), fractionOf(drag.end)}, smallestPart()));
    else
        showPart({});
}

void COnScreenPtzController::ZoomAt(const QPoint& position, bool in)
{
    if (mode != ZoomDigitally || !picture->rect().contains(position)) return;
    const QPointF at = fractionOf(position);
    const ZoomRegion next = in ? zoom.zoomedIn(at) : zoom.zoomedOut(at);
    const QSizeF size = next.rect().size();
    // A step closer is dropped if either side would fall below the smallest part; a step back
    // isn't held to that.
    if (!in || size == size.expandedTo(smallestPart())) showPart(next);
}

QPointF COnScreenPtzController::fractionOf(const QPoint& at) const
{
    return {double(at.x()) / picture->width(), double(at.y()) / picture->height()};
}

/** Less than four pixels of the whole picture show nothing any more. */
QSizeF COnScreenPtzController::smallestPart() const
{
    return {4.0 / picture->width(), 4.0 / picture->height()};
}

void COnScreenPtzController::showPart(const ZoomRegion& part)
{
    zoom = part;
    const QRectF& shown = zoom.rect();
    // The whole picture goes out as 1, 1, 0, 0 and not as its corners 0, 0, 1, 1, so receivers
    // have to know this form.
    if (zoom.isWhole())
        emit SignalEZoomCtrl(1, 1, 0, 0);
    else
        emit SignalEZoomCtrl(float(shown.left()), float(shown.top()), float(shown.right()),
                             float(shown.bottom()));
}
