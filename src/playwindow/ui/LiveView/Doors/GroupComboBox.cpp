/*
 * Keeps one chosen element of a two-level model and shows its text in the box, while the popup
 * tree shows the same model through a filter. A choice comes from a click, from the setters or
 * from a wanted id that is looked up again whenever rows arrive. The persistent index carries the
 * choice through changes of the model, and removing its row moves or empties it. An index from the
 * tree must be mapped to the source model before it is compared or stored.
 */
#include "GroupComboBox.h"

#include <VexaGUIToolkit/ItemView.h>

#include <QFrame>
#include <QLineEdit>
#include <QVBoxLayout>

#include <algorithm>

using namespace VexaGUIToolkit;

CGroupComboBox::CGroupComboBox(QWidget* parent)
    : CComboBox(parent),
      popup(new QFrame(this, Qt::Popup)),
      tree(new CTreeView),
      filter(new CSecondarySortFilterModel(this))
{
    popup->setFrameShape(QFrame::StyledPanel);
    auto* search = new CLocationViewWidget(popup);
    auto* layout = new QVBoxLayout(popup);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addWidget(search);
    layout->addWidget(tree);
    search->findChild<QLineEdit*>()->setPlaceholderText(tr("SearchDoors"));
    tree->setHeaderHidden(true);
    tree->setModel(filter);
    search->SetView(tree);
    connect(tree, &QTreeView::clicked, this, &CGroupComboBox::OnPressed);
    connect(tree, &QTreeView::activated, this, &CGroupComboBox::OnPressed);
}

void CGroupComboBox::SetLocationModel(QAbstractItemModel* source)
{
    // Without this the former model would go on changing the choice through its signals.
    if (model) model->disconnect(this);
    model = source;
    filter->setSourceModel(source);
    connect(source, &QAbstractItemModel::rowsInserted, this, &CGroupComboBox::OnRowsInserted);
    connect(source, &QAbstractItemModel::rowsAboutToBeRemoved, this, &CGroupComboBox::OnRowsAboutToBeRemoved);
    connect(source, &QAbstractItemModel::dataChanged, this, &CGroupComboBox::OnDataChanged);
}

void CGroupComboBox::SetWantedElement(const QString& elementId)
{
    // This empties the wanted id too, so the new one is stored after it. It emits nothing:
    // listeners hear of a change only once the element is found.
    ClearSelection();
    wanted = elementId;
    findWanted();
}

void CGroupComboBox::findWanted()
{
    // Runs again at each insertion while an id is wanted, and stops here once an element is
    // chosen.
    if (wanted.isEmpty() || current.isValid() || !model) return;
    for (int area = 0; area < model->rowCount(); ++area) {
        const QModelIndex parent = model->index(area, 0);
        for (int row = 0; row < model->rowCount(parent); ++row) {
            const QModelIndex index = model->index(row, 0, parent);
            if (index.data(ElementIdRole).toString() == wanted) return choose(index);
        }
    }
}

void CGroupComboBox::SetCurrentModelIndex(const QModelIndex& index)
{
    // An area has no valid parent and neither has an invalid index, so neither can be chosen;
    // emptying the box takes ClearSelection().
    if (!index.parent().isValid() || index == current) return;
    wanted.clear();
    choose(index);
}

void CGroupComboBox::SetCurrentRows(int area, int element)
{
    if (model) SetCurrentModelIndex(model->index(element, 0, model->index(area, 0)));
}

void CGroupComboBox::choose(const QModelIndex& index)
{
    current = index;
    showText();
    emit SignalCurrentIndexChanged(index);
}

void CGroupComboBox::ClearSelection()
{
    wanted.clear();
    current = QModelIndex();
    showText();
}

/** The box itself only ever holds the text of what is chosen. */
void CGroupComboBox::showText()
{
    clear();
    if (current.isValid()) addItem(current.data().toString());
}

void CGroupComboBox::showPopup()
{
    constexpr int height = 300;
    popup->setGeometry(QRect(mapToGlobal(rect().bottomLeft()), QSize(std::max(width(), 240), height)));
    tree->expandAll();
    // The choice is an index of the source model, but the tree knows only those of the filter.
    tree->setCurrentIndex(filter->mapFromSource(current));
    popup->show();
    tree->setFocus();
}

void CGroupComboBox::hidePopup()
{
    popup->hide();
    CComboBox::hidePopup();
}

void CGroupComboBox::OnPressed(const QModelIndex& shown)
{
    const QModelIndex index = filter->mapToSource(shown);
    const bool isElement = index.parent().isValid();
    if (isElement) {
        hidePopup();
        // A click can also count as activation and arrive twice; the second call ends here.
        if (index == current) return;
        wanted.clear();
        current = index;
        showText();
    }
    // The choice is stored before either signal, so a listener that asks for CurrentModelIndex()
    // gets the new one. The second signal passes the persistent index, which stays right even if a
    // listener to the first moves rows.
    emit SignalPressed(index);
    if (isElement) emit SignalCurrentIndexChanged(current);
}

void CGroupComboBox::OnRowsInserted(const QModelIndex& parent, int first, int)
{
    // While an id is wanted, no other element may fill the empty box. Otherwise the first element
    // to arrive in an area is chosen.
    if (!wanted.isEmpty())
        findWanted();
    else if (!current.isValid() && parent.isValid())
        SetCurrentModelIndex(model->index(first, 0, parent));
}

/** The neighbour in the same area takes the place of what the user chose here; the wanted element is waited for. */
void CGroupComboBox::OnRowsAboutToBeRemoved(const QModelIndex& parent, int first, int last)
{
    if (!current.isValid()) return;
    // Without a valid parent the rows are areas, and the choice goes if its own area is among
    // them: removing areas 1 to 2 takes an element of area 2 along.
    const bool goes = parent.isValid()
                          ? current.parent() == parent && current.row() >= first && current.row() <= last
                          : current.parent().row() >= first && current.parent().row() <= last;
    if (!goes) return;
    QModelIndex next;
    if (parent.isValid() && wanted.isEmpty()) {
        // The rows are still there. When rows 2 to 3 go, row 4 is chosen and the persistent index
        // turns it into row 2 afterwards; if there is no row 4, row 1 is taken.
        next = model->index(last + 1, 0, parent);
        if (!next.isValid() && first > 0) next = model->index(first - 1, 0, parent);
    }
    // An invalid index is announced as well, so listeners learn that nothing is chosen any more.
    choose(next);
}

void CGroupComboBox::OnDataChanged(const QModelIndex& topLeft)
{
    if (topLeft == current) showText();
}
