/*
 * Connects the camera model, a filter over it and the tree that shows the filter's rows. Clicks
 * arrive with indexes of the filter and are mapped to the model to find the element, which goes
 * out as a signal. Requests from outside name a camera by its id and take the opposite way, from
 * the model to the filter.
 */
#include "GroupTreeWidget.h"

#include "CameraModel.h"
#include "playwindow/events/LiveViewEvent.h"
#include "ui_GroupTreeWidget.h"

namespace Kavrix
{

using namespace VexaGUIToolkit;

CGroupTreeWidget::CGroupTreeWidget(QWidget* parent)
    : QWidget(parent),
      ui(std::make_unique<Ui::GroupTreeWidget>()),
      cameras(new CameraModel(this)),
      filter(new CSecondarySortFilterModel(this))
{
    ui->setupUi(this);
    setAcceptDrops(true);
    filter->setDynamicSortFilter(true);
    filter->SetSecondaryFilterRole(SecondaryFilterRole);
    filter->SetSecondaryFilterPattern(QStringLiteral("0|1"));
    filter->setSourceModel(cameras);
    connect(cameras, &CameraModel::rowsInserted, cameras, &CameraModel::OnGroupRowsAdd);
    ui->treeView->setModel(filter);
    ui->treeView->setHeaderHidden(true);
    ui->pLocationViewWidget->SetView(ui->treeView);

    connect(ui->treeView, &QTreeView::doubleClicked, this, &CGroupTreeWidget::OnCameraItemDClicked);
    connect(ui->treeView, &CGroupTreeView::signalStartLiveView, this,
            &CGroupTreeWidget::OnCameraItemDClicked);
    connect(ui->m_pWidgetShrink, &CRightShrinkWid::SignalShrinkBtnCk, this,
            &CGroupTreeWidget::SignalBtnShrink);
    // Sent while the rows are still in the model, so their camera ids can be read.
    connect(cameras, &CameraModel::rowsAboutToBeRemoved, this,
            &CGroupTreeWidget::OnGroupRowsAboutToBeRemoved);
}

CGroupTreeWidget::~CGroupTreeWidget() = default;

QTreeView* CGroupTreeWidget::TreeView() const { return ui->treeView; }

void CGroupTreeWidget::SetShrinkIn(bool shrunk) { ui->m_pWidgetShrink->SetShrinkIn(shrunk); }

void CGroupTreeWidget::OnCameraItemDClicked(const QModelIndex& index)
{
    // Rows with children are groups. A group without any gets through, and
    // KavrixDlg::onCameraDClicked() drops it because it is no camera.
    if (!index.isValid() || filter->hasChildren(index)) return;
    if (vexacore::IElement* element = cameras->FindElementByElementIndex(filter->mapToSource(index)))
        emit SignalCameraDClicked(element);
}

// The model names only the topmost rows that go, so this calls itself for what lies below them.
// Both bounds are inclusive: three children are rows 0 to 2.
void CGroupTreeWidget::OnGroupRowsAboutToBeRemoved(const QModelIndex& miParent, int iFirst, int iLast)
{
    for (int row = iFirst; row <= iLast; ++row) {
        const QModelIndex index = cameras->index(row, 0, miParent);
        const std::string cameraId = CameraModel::GetCameraId(index);
        if (!cameraId.empty()) emit SignalCameraRemoved(cameraId);
        if (const int children = cameras->rowCount(index))
            OnGroupRowsAboutToBeRemoved(index, 0, children - 1);
    }
}

void CGroupTreeWidget::UpdateCameraState(const VexaPlayWindow::CLiveViewEvent& event)
{
    using VexaPlayWindow::CLiveViewEvent;
    const int state = event.GetState();
    const bool playing = state == CLiveViewEvent::Started || state == CLiveViewEvent::Reconnected;
    // Other states say nothing definite about playing and leave the icon as it is.
    if (playing || state == CLiveViewEvent::Stopped)
        cameras->SetCameraStateIcon(cameras->GetElementIndexByElementID(event.GetCameraId()), playing);
}

void CGroupTreeWidget::LocateCamera(const std::string& cameraId)
{
    // The mapped index is invalid when the filter hides the camera or the model doesn't know it.
    // The current row then stays.
    const QModelIndex row = filter->mapFromSource(cameras->GetElementIndexByElementID(cameraId));
    if (row.isValid()) ui->treeView->setCurrentIndex(row);
}

} // namespace Kavrix
