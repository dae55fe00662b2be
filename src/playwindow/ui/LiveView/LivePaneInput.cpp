#include "LivePane.h"

#include "playwindow/controller/LiveView/LiveViewController.h"

#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Camera.h>

#include <QApplication>
#include <QDrag>
#include <QMimeData>
#include <QMouseEvent>
#include <QPixmap>
#include <QPointer>
#include <QTimer>

#include <algorithm>

namespace
{
// Drags from other views of the client carry the view that they come from.
constexpr char viewProperty[] = "ViewID";
} // namespace

void LivePane::Run(ActionType type, const MenuChoice& choice)
{
    const auto action = std::ranges::find(actions, type, &PaneAction::type);
    if (action != actions.end() && action->run && menu->GetAction(type)) action->run(choice);
}

bool LivePane::DoLiveViewAction(int action)
{
    if (ActionType(action) == ActionType::Screenshot) return controller->Capture();
    if (ActionType(action) != ActionType::Recording) return true;
    if (!controller->IsRecord()) return controller->StartRecord();
    controller->StopRecording();
    return true;
}

void LivePane::OnLiveViewActionTriggered(ActionType enumActionType, int iRelayTime, uint iVoiceChannel)
{
    Run(enumActionType, {.seconds = iRelayTime, .channel = iVoiceChannel});
}

void LivePane::OnLiveViewActionToggled(ActionType enumActionType, bool bToggled)
{
    Run(enumActionType, {.checked = bToggled});
}

void LivePane::OnShowMenu(const QPoint& ptShow)
{
    if (IsStreamKeyPageShown()) return;
    if (vexacore::ICamera* camera = GetPreviewCamera())
        for (const auto& feature : features) feature->menuOpens(*camera);
    Content().showMenu(mapToGlobal(ptShow));
}

/** What shows in place of the live picture has a mouse of its own. */
bool LivePane::OfferToFeatures(const PaneMouse& mouse)
{
    return IsLivePictureShown() &&
           std::ranges::any_of(features, [&](const auto& feature) { return feature->mouse(mouse); });
}

bool LivePane::OfferToFeatures(const QMouseEvent& event)
{
    const bool secondPress = event.type() == QEvent::MouseButtonDblClick;
    return OfferToFeatures({.type = secondPress ? QEvent::MouseButtonPress : event.type(),
                            .position = Content().widget()->mapFrom(this, event.pos()),
                            .button = event.button(),
                            .buttons = event.buttons(),
                            .modifiers = event.modifiers()});
}

bool LivePane::IsPictureAt(const QPoint& place) const
{
    const QWidget* const widget = childAt(place);
    return widget && (widget == Content().widget() || Content().widget()->isAncestorOf(widget));
}

/** A menu or a window of the pane takes the mouse away, but the user still works with this pane. */
bool LivePane::WaitForPopup()
{
    QWidget* popup = QApplication::activePopupWidget();
    if (QWidget* under = QApplication::topLevelAt(QCursor::pos()); !popup && under && under->parent() == this)
        popup = under;
    if (popup) popup->installEventFilter(this);
    return popup;
}

bool LivePane::event(QEvent* event)
{
    if (event->type() == QEvent::Enter || event->type() == QEvent::Leave) {
        if (!mouseInside || !WaitForPopup()) mouseInside = event->type() == QEvent::Enter;
        UpdateHoverControls();
    }
    return QFrame::event(event);
}

bool LivePane::eventFilter(QObject* watched, QEvent* event)
{
    // Only some time later it is known where the mouse has gone, and whether another window has opened.
    constexpr int settlingTime = 50;
    if (event->type() == QEvent::Hide) {
        watched->removeEventFilter(this);
        QTimer::singleShot(settlingTime, this, &LivePane::FollowMouse);
    }
    return QFrame::eventFilter(watched, event);
}

/** Where the mouse is doesn't count: it may be on another window there, and would leave that without a word. */
void LivePane::FollowMouse()
{
    if (!mouseInside || !WaitForPopup()) mouseInside = underMouse();
    UpdateHoverControls();
}

void LivePane::mousePressEvent(QMouseEvent* event)
{
    Select();
    if (IsPictureAt(event->pos()) && OfferToFeatures(*event)) return;
    if (IsShowingVideo() && !Content().usesMouse()) dragOrigin = event->pos();
    QFrame::mousePressEvent(event);
}

void LivePane::mouseReleaseEvent(QMouseEvent* event)
{
    dragOrigin.reset();
    if (!OfferToFeatures(*event)) QFrame::mouseReleaseEvent(event);
}

void LivePane::mouseMoveEvent(QMouseEvent* event)
{
    if (OfferToFeatures(*event)) return;
    const bool starts = dragOutAllowed && dragOrigin && IsShowingVideo() &&
                        event->buttons() & Qt::LeftButton &&
                        (event->pos() - *dragOrigin).manhattanLength() >= QApplication::startDragDistance();
    if (!starts) return QFrame::mouseMoveEvent(event);
    dragOrigin.reset();
    auto* data = new QMimeData;
    data->setProperty(dragProperty, windowIndex);
    auto* drag = new QDrag(this);
    drag->setMimeData(data);
    drag->setPixmap(QPixmap(":/VexaCore/Tree/Images/Public/Control/Tree/Camera.png"));
    drag->exec(Qt::MoveAction);
}

void LivePane::mouseDoubleClickEvent(QMouseEvent* event)
{
    const QPoint point = surface->mapFrom(this, event->pos());
    const auto* camera = GetPreviewCamera();
    const bool zeroChannel = event->modifiers() & Qt::ControlModifier && camera &&
                             camera->GetChannelData().iChannelType == vexacore::CameraChannelData::Zero;
    const QPointer<LivePane> self = this;
    emit SignalLiveViewPlayWindowDoubleClick(point.x(), point.y(), zeroChannel);
    if (self) QFrame::mouseDoubleClickEvent(event);
}

void LivePane::wheelEvent(QWheelEvent* event)
{
    const bool taken =
        OfferToFeatures({.type = event->type(),
                         .position = Content().widget()->mapFrom(this, event->position().toPoint()),
                         .buttons = event->buttons(),
                         .modifiers = event->modifiers(),
                         .wheelDelta = event->angleDelta().y()});
    if (!taken) QFrame::wheelEvent(event);
}

/** Other panes of the same kind, and the widgets that the owner named. */
bool LivePane::IsDragSource(const QObject* source) const
{
    return source->inherits(kind.className) ||
           std::ranges::any_of(dragSources, [&](const QWidget* widget) { return widget == source; });
}

bool LivePane::AcceptsDrop(const QDropEvent& event) const
{
    const QObject* source = event.source();
    return source && source != this &&
           (IsDragSource(source) || event.mimeData()->property(viewProperty).isValid());
}

void LivePane::dragEnterEvent(QDragEnterEvent* event) { dragMoveEvent(event); }

void LivePane::dragMoveEvent(QDragMoveEvent* event)
{
    if (!AcceptsDrop(*event)) return event->ignore();
    event->setDropAction(Qt::MoveAction);
    event->accept();
}

void LivePane::dropEvent(QDropEvent* event)
{
    if (!AcceptsDrop(*event)) return event->ignore();
    event->setDropAction(Qt::MoveAction);
    event->accept();
    const QPointer<LivePane> self = this;
    const QVariant otherPane = event->mimeData()->property(dragProperty);
    if (otherPane.isValid()) {
        emit SignalExchangePlayWindow(otherPane.toInt(), windowIndex);
        return;
    }
    const bool fromOwner = IsDragSource(event->source());
    emit SignalDropEvent(event);
    if (self && fromOwner) Select();
}
