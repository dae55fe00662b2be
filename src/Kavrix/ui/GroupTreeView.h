#pragma once

#include <Cavrel/Widgets.h>

#include <optional>

namespace vexacore
{
class IElement;
}

namespace Kavrix
{

/** The camera tree. Cameras that are online can be dragged out of it. */
class CGroupTreeView : public cavrel::CAIExpandTreeView
{
    Q_OBJECT

public:
    explicit CGroupTreeView(QWidget* parent = nullptr);

signals:
    void signalStartLiveView(const QModelIndex& miIndex);

public slots:
    void OnItemClicked(const QModelIndex& miIndex, VexaGUIToolkit::CItemDataRole enumTypeRole);

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void startDrag(Qt::DropActions supportedActions) override;

private:
    vexacore::IElement* elementAt(const QModelIndex& index) const;

    /** What a drag takes along. A release leaves it, because the second press of a double click isn't told as one. */
    QPersistentModelIndex pressedRow;
    /** Where a double click is held on a camera, which its release opens. */
    std::optional<QPoint> secondPress;
};

} // namespace Kavrix
