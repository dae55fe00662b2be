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

#include <algorithm>

namespace
{
// Drags from other views of the client carry the view that they come from.
constexpr char viewProperty[] = "ViewID";
} // namespace

/** What the menu's entries do. An entry that stands here is offered, any other is left out of the menu. */
const LivePane::Action LivePane::actions[] = {
    {ActionType::LiveView, &LivePane::CloseLiveView},
    {ActionType::Screenshot, &LivePane::Capture},
    {ActionType::CaptureModes},
    {ActionType::CustomCapture, &LivePane::CaptureWithName},
    {ActionType::PrintSnapshot, &LivePane::PrintCapture},
    {ActionType::SendCapture, &LivePane::EmailCapture},
    {ActionType::Recording, &LivePane::ToggleRecording},
    {ActionType::Sound, &LivePane::ToggleSound},
};

void LivePane::CreateMenu(const LiveViewActions& wanted, int windowType)
{
    LiveViewActions offered;
    for (const Action& action : actions)
        if (wanted.contains(action.type)) offered.append(action.type);
    menu = new CLiveViewMenuMgr(this);
    menu->SetWindowType(windowType);
    menu->CreateMenu(offered);
    connect(menu, &CLiveViewMenuMgr::SignalLiveViewActionTriggered, this,
            &LivePane::OnLiveViewActionTriggered);
}

void LivePane::OnLiveViewActionTriggered(ActionType enumActionType)
{
    const auto action =
        std::ranges::find(actions, enumActionType, [](const Action& entry) { return entry.type; });
    if (action != std::end(actions) && action->run) (this->*action->run)();
}

void LivePane::CloseLiveView()
{
    StopLiveView();
    emit SignalPlayClosedByBtn();
}

void LivePane::Capture() { controller->Capture(); }

void LivePane::CaptureWithName() { controller->CustomCapture(); }

void LivePane::PrintCapture() { controller->PrintCapture(); }

void LivePane::EmailCapture() { controller->EmailCapture(); }

void LivePane::ToggleRecording()
{
    if (controller->IsRecord())
        controller->StopRecording();
    else
        controller->StartRecord();
}

void LivePane::ToggleSound()
{
    if (controller->Preview()->IsOpenSound())
        controller->Preview()->CloseSound();
    else
        controller->OpenSound();
}

void LivePane::OnShowMenu(const QPoint& ptShow)
{
    if (IsLiveViewPlaying() && !IsStreamKeyPageShown()) menu->ShowMenu(mapToGlobal(ptShow));
}

bool LivePane::event(QEvent* event)
{
    if (event->type() == QEvent::Enter || event->type() == QEvent::Leave) {
        mouseInside = event->type() == QEvent::Enter;
        UpdateHoverControls();
    }
    return QFrame::event(event);
}

void LivePane::mousePressEvent(QMouseEvent* event)
{
    Select();
    if (IsPreview()) dragOrigin = event->pos();
    QFrame::mousePressEvent(event);
}

void LivePane::mouseReleaseEvent(QMouseEvent* event)
{
    dragOrigin.reset();
    QFrame::mouseReleaseEvent(event);
}

void LivePane::mouseMoveEvent(QMouseEvent* event)
{
    const bool starts = dragOutAllowed && dragOrigin && IsPreview() && event->buttons() & Qt::LeftButton &&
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
    emit SignalLiveViewPlayWindowDoubleClick(point.x(), point.y(), zeroChannel);
    QFrame::mouseDoubleClickEvent(event);
}

/** Other panes of the same kind, and the widgets that the owner named. */
bool LivePane::IsDragSource(const QObject* source) const
{
    return source->inherits(className) ||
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
