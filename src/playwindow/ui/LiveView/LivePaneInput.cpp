/*
 * Turns mouse, wheel, drag and menu input into calls on the pane's features, its content and its
 * drag helper, and into signals for the owner. A press over the picture goes to the features
 * first; what none of them takes may become a drag, which starts only with a later move. Menu
 * entries reach their handlers through FindAction. A receiver may delete the pane, so code that
 * goes on after a signal checks a QPointer first.
 */
#include "LivePane.h"

#include "playwindow/controller/LiveView/LiveViewController.h"

#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Camera.h>

#include <QMouseEvent>
#include <QPointer>

#include <algorithm>

const PaneAction* LivePane::FindAction(ActionType type) const
{
    // The result points into the list of actions, so it holds only while that list stays as it is.
    const auto action = std::ranges::find(actions, type, &PaneAction::type);
    return action != actions.end() && menu->GetAction(type) ? &*action : nullptr;
}

bool LivePane::DoLiveViewAction(int action)
{
    if (ActionType(action) == ActionType::Screenshot) return controller->Capture();
    // For a number other than Recording the left side is already true, so the controller isn't
    // called.
    return ActionType(action) != ActionType::Recording || controller->ToggleRecording();
}

void LivePane::OnLiveViewActionTriggered(ActionType enumActionType, int iRelayTime, uint iVoiceChannel)
{
    const PaneAction* const action = FindAction(enumActionType);
    if (action && action->run) action->run({.seconds = iRelayTime, .channel = iVoiceChannel});
}

void LivePane::OnLiveViewActionToggled(ActionType enumActionType, bool bToggled)
{
    const PaneAction* const action = FindAction(enumActionType);
    if (action && action->switchTo) action->switchTo(bToggled);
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
    // The features are asked in the order of their list, and the first that takes the event keeps
    // it from the rest.
    return IsLivePictureShown() &&
           std::ranges::any_of(features, [&](const auto& feature) { return feature->mouse(mouse); });
}

bool LivePane::OfferToFeatures(const QMouseEvent& event)
{
    // Qt reports the second press of a double click as MouseButtonDblClick; the features get it as
    // an ordinary press, so that its release has a press before it.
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

void LivePane::mousePressEvent(QMouseEvent* event)
{
    Select();
    // The release of another button may go to the menu that it opened.
    drag.release();
    if (IsPictureAt(event->pos()) && OfferToFeatures(*event)) return;
    if (event->button() == Qt::LeftButton && IsShowingVideo() && !Content().usesMouse())
        drag.press(event->pos());
    QFrame::mousePressEvent(event);
}

void LivePane::mouseReleaseEvent(QMouseEvent* event)
{
    drag.release();
    // The place isn't tested here, so a feature that took the press over the picture also gets a
    // release beside it.
    if (!OfferToFeatures(*event)) QFrame::mouseReleaseEvent(event);
}

void LivePane::mouseMoveEvent(QMouseEvent* event)
{
    if (OfferToFeatures(*event)) return;
    if (!IsShowingVideo() || !drag.begins(*event)) return QFrame::mouseMoveEvent(event);
    drag.run(windowIndex);
}

void LivePane::mouseDoubleClickEvent(QMouseEvent* event)
{
    const QPoint point = surface->mapFrom(this, event->pos());
    const auto* camera = GetPreviewCamera();
    const bool zeroChannel = event->modifiers() & Qt::ControlModifier && camera &&
                             camera->GetChannelData().iChannelType == vexacore::CameraChannelData::Zero;
    const QPointer<LivePane> self = this;
    emit SignalLiveViewPlayWindowDoubleClick(point.x(), point.y(), zeroChannel);
    // The base class hands a double click on to mousePressEvent, so the second press selects the
    // pane and reaches the features, too.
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
    // The base class ignores the event, so Qt then offers it to the parent widget.
    if (!taken) QFrame::wheelEvent(event);
}

void LivePane::dragEnterEvent(QDragEnterEvent* event) { dragMoveEvent(event); }

void LivePane::dragMoveEvent(QDragMoveEvent* event)
{
    if (!drag.accepts(*event)) return event->ignore();
    event->setDropAction(Qt::MoveAction);
    event->accept();
}

void LivePane::dropEvent(QDropEvent* event)
{
    if (!drag.accepts(*event)) return event->ignore();
    event->setDropAction(Qt::MoveAction);
    event->accept();
    // Pane 3 dropped on pane 0 emits (3, 0); such a drop never gets to SignalDropEvent.
    if (const auto otherPane = drag.otherPane(*event)) {
        emit SignalExchangePlayWindow(*otherPane, windowIndex);
        return;
    }
    const QPointer<LivePane> self = this;
    const bool fromOwner = drag.isSource(event->source());
    emit SignalDropEvent(event);
    if (self && fromOwner) Select();
}
