#include "GroupTreeView.h"

#include "CameraModel.h"

#include <Vexacore/Camera.h>

#include <QApplication>
#include <QDrag>
#include <QMimeData>
#include <QMouseEvent>

namespace Kavrix
{

using namespace VexaGUIToolkit;

CGroupTreeView::CGroupTreeView(QWidget* parent) : CAIExpandTreeView(parent)
{
    setUniformRowHeights(true);
    setMouseTracking(true);
    setAcceptDrops(true);
    setDragDropMode(DragOnly);
    CloseDefaultContextMenu(true);
    setContextMenuPolicy(Qt::CustomContextMenu);
    setItemDelegate(new cavrel::CAITreeViewWithRightPixmapDelegate(this, true));
    connect(this, &CTreeView::SignalClicked, this, &CGroupTreeView::OnItemClicked);
}

void CGroupTreeView::OnItemClicked(const QModelIndex& miIndex, CItemDataRole enumTypeRole)
{
    const bool onPixmap = enumTypeRole == RightPixmapRole || enumTypeRole == AreaRightPixmapRole;
    if (onPixmap && miIndex.data(enumTypeRole).isValid()) emit signalStartLiveView(miIndex);
}

void CGroupTreeView::mousePressEvent(QMouseEvent* event)
{
    // The release may have gone to a window that opened meanwhile.
    secondPress.reset();
    CAIExpandTreeView::mousePressEvent(event);
    pressedRow = indexAt(event->pos());
    if (pressedRow.isValid()) setCurrentIndex(pressedRow);
}

void CGroupTreeView::mouseDoubleClickEvent(QMouseEvent* event)
{
    // The first click on a play symbol has opened the camera. Another opening would take the next pane.
    const QModelIndex index = indexAt(event->pos());
    const bool onSymbol =
        index.data(RightPixmapRole).isValid() && RightPixmapRect(visualRect(index)).contains(event->pos());
    if (onSymbol) return;
    if (index != pressedRow || CameraModel::GetCameraId(index).empty())
        return CAIExpandTreeView::mouseDoubleClickEvent(event);
    // A drag may follow. Opened now, the camera would take the selected pane before it goes to another one.
    secondPress = event->pos();
    // Otherwise a drag would be measured from the first press, and a hand that shakes would begin one.
    QTreeView::mousePressEvent(event);
}

void CGroupTreeView::mouseReleaseEvent(QMouseEvent* event)
{
    CAIExpandTreeView::mouseReleaseEvent(event);
    const std::optional<QPoint> place = std::exchange(secondPress, {});
    if (!place || !pressedRow.isValid()) return;
    // On a busy machine, the moves of a drag may all come as one, which doesn't begin it.
    const int way = (event->pos() - *place).manhattanLength();
    if (way <= QApplication::startDragDistance()) emit doubleClicked(pressedRow);
}

void CGroupTreeView::mouseMoveEvent(QMouseEvent* event)
{
    const QModelIndex index = indexAt(event->pos());
    const bool onCamera = !CameraModel::GetCameraId(index).empty();
    if (!onCamera || elementAt(index)) CAIExpandTreeView::mouseMoveEvent(event);
}

void CGroupTreeView::startDrag(Qt::DropActions)
{
    secondPress.reset();
    const QModelIndex index = pressedRow;
    if (!index.isValid()) return;
    std::string groupId = CameraModel::GetGroupId(index);
    const std::string cameraId = CameraModel::GetCameraId(index);
    if (!cameraId.empty()) {
        const auto* camera = dynamic_cast<vexacore::ICamera*>(elementAt(index));
        if (!camera || !camera->IsOnline()) return;
        groupId = camera->GetGroupID();
    }

    auto* data = new QMimeData;
    data->setProperty("GroupGUID", QString::fromStdString(groupId));
    data->setProperty("CameraGUID", QString::fromStdString(cameraId));
    auto* drag = new QDrag(this);
    drag->setMimeData(data);
    drag->setPixmap(
        QPixmap(cameraId.empty() ? ":/public/btn/Public/Group.svg" : ":/public/btn/Public/Camera.svg"));
    drag->exec(Qt::MoveAction);
}

/** The camera behind a row; null when the site lost it, or for another kind of row. */
vexacore::IElement* CGroupTreeView::elementAt(const QModelIndex& index) const
{
    const auto* proxy = qobject_cast<QSortFilterProxyModel*>(model());
    const auto* cameras = proxy ? qobject_cast<CameraModel*>(proxy->sourceModel()) : nullptr;
    vexacore::IElement* element =
        cameras ? cameras->FindElementByElementID(CameraModel::GetCameraId(index)) : nullptr;
    return element && element->GetElementType() == vexacore::IElement::Camera ? element : nullptr;
}

} // namespace Kavrix
