#pragma once

#include <VexaGUIToolkit/ComboBox.h>

#include <QPersistentModelIndex>
#include <QPointer>

class QAbstractItemModel;
class QFrame;

namespace VexaGUIToolkit
{
class CSecondarySortFilterModel;
class CTreeView;
} // namespace VexaGUIToolkit

/** Chooses an element from a tree of areas, which opens below the box and can be searched. The choice stays the same
 *  element while others come and go. */
class CGroupComboBox : public VexaGUIToolkit::CComboBox
{
    Q_OBJECT

public:
    explicit CGroupComboBox(QWidget* parent = nullptr);

    /** Areas with their elements; the model outlives the box. */
    void SetLocationModel(QAbstractItemModel* model);
    /** Chooses the element of this id, whenever the tree holds it. Until the user chooses, no other takes its place. */
    void SetWantedElement(const QString& elementId);

    /** Invalid when nothing is chosen. */
    QModelIndex CurrentModelIndex() const { return current; }
    void SetCurrentModelIndex(const QModelIndex& index);
    /** The same by the row of the area and that of the element in it. */
    void SetCurrentRows(int area, int element);
    void ClearSelection();

    void showPopup() override;
    void hidePopup() override;

signals:
    /** The user has pressed an area, or an element that wasn't chosen yet. */
    void SignalPressed(const QModelIndex& miIndex);
    void SignalCurrentIndexChanged(const QModelIndex& miIndex);

private:
    void OnPressed(const QModelIndex& shown);
    void OnRowsInserted(const QModelIndex& parent, int first, int last);
    void OnRowsAboutToBeRemoved(const QModelIndex& parent, int first, int last);
    void OnDataChanged(const QModelIndex& topLeft);
    void findWanted();
    void choose(const QModelIndex& index);
    void showText();

    QPointer<QAbstractItemModel> model;
    QPersistentModelIndex current;
    /** Empty from the user's own choice on. */
    QString wanted;
    QFrame* popup;
    VexaGUIToolkit::CTreeView* tree;
    VexaGUIToolkit::CSecondarySortFilterModel* filter;
};
