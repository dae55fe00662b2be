#pragma once

#include <Vexacore/Records.h>

#include <QWidget>

#include <memory>

class QTreeView;

namespace Ui
{
class GroupTreeWidget;
}

namespace VexaGUIToolkit
{
class CSecondarySortFilterModel;
}

namespace VexaPlayWindow
{
class CLiveViewEvent;
}

namespace Kavrix
{

class CameraModel;

/** The camera list: a search box over the tree of cameras, and a strip that folds it away. */
class CGroupTreeWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CGroupTreeWidget(QWidget* parent = nullptr);
    ~CGroupTreeWidget() override;

    void SetShrinkIn(bool shrunk);
    /** Shows at the camera's row whether it plays. */
    void UpdateCameraState(const VexaPlayWindow::CLiveViewEvent& event);
    /** Makes the camera's row the current one. */
    void LocateCamera(const std::string& cameraId);

    CameraModel& Cameras() const { return *cameras; }
    QTreeView* TreeView() const;

signals:
    void SignalBtnShrink();
    /** Carries a vexacore::IElement*. */
    void SignalCameraDClicked(void* element);
    void SignalCameraRemoved(vexacore::StrGUID idCamera);

private slots:
    void OnCameraItemDClicked(const QModelIndex& index);
    void OnGroupRowsAboutToBeRemoved(const QModelIndex& miParent, int iFirst, int iLast);

private:
    std::unique_ptr<Ui::GroupTreeWidget> ui;
    CameraModel* cameras;
    VexaGUIToolkit::CSecondarySortFilterModel* filter;
};

} // namespace Kavrix
