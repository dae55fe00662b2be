#include "KavrixTableView.h"

#include "KavrixTableModel.h"
#include "ShowCard/PelnarWid.h"

#include <QHeaderView>
#include <QScrollBar>
#include <QStyledItemDelegate>

namespace Kavrix
{

namespace
{

/** Each new alarm moves all cards. Their place is all they need; the usual delegate also reads the row's data. */
class CardPlacer : public QStyledItemDelegate
{
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    void updateEditorGeometry(QWidget* card, const QStyleOptionViewItem& row,
                              const QModelIndex&) const override
    {
        card->move(row.rect.topLeft());
    }
};

} // namespace

CKavrixTableView::CKavrixTableView(QWidget* parent) : QTableView(parent)
{
    setSelectionMode(NoSelection);
    setShowGrid(false);
    verticalHeader()->hide();
    horizontalHeader()->hide();
    setAutoScroll(false);
    setItemDelegate(new CardPlacer(this));
    connect(verticalScrollBar(), &QScrollBar::valueChanged, this, &CKavrixTableView::showCards);
}

void CKavrixTableView::rowsInserted(const QModelIndex& parent, int first, int last)
{
    QTableView::rowsInserted(parent, first, last);
    const int newHeight = height() / 3;
    // Rows that have their height from the start don't move the others again.
    if (first == 0 && last == model()->rowCount() - 1) verticalHeader()->setDefaultSectionSize(newHeight);
    for (int row = first; row <= last; ++row) {
        const int category = model()->index(row, 0).data(CKavrixTableModel::CategoryRole).toInt();
        setRowHeight(row, newHeight);
        setRowHidden(row, IsRowFiltered(filterType, category));
    }
    showCards();
}

void CKavrixTableView::resizeEvent(QResizeEvent* event)
{
    QTableView::resizeEvent(event);
    showCards();
}

void CKavrixTableView::showCards()
{
    if (!model()) return;
    for (int row = qMax(0, rowAt(0)); row < model()->rowCount() && rowViewportPosition(row) < height();
         ++row) {
        const QModelIndex index = model()->index(row, 0);
        if (!isRowHidden(row) && !indexWidget(index)) showCard(index);
    }
}

void CKavrixTableView::showCard(const QModelIndex& index)
{
    const QVariant alarm = index.data(CKavrixTableModel::AlarmRole);
    if (!alarm.canConvert<KavrixStru>()) return;
    // Filled before it is shown, a card is styled and laid out once.
    auto* card = new CPelnarWid(viewport());
    card->setFixedSize(width() - 10, rowHeight(index.row()) - 5);
    card->SetAlarmInfo(alarm.value<KavrixStru>());
    setIndexWidget(index, card);
}

void CKavrixTableView::SetAlarmType(int filter)
{
    if (filter == filterType) return;
    filterType = filter;
    const int hidden = filter == OnlyIllegalEvidence    ? TrafficIncident
                       : filter == OnlyTrafficIncidents ? IllegalEvidence
                                                        : 0;
    for (int row = 0; row < model()->rowCount(); ++row) {
        const int category = model()->index(row, 0).data(CKavrixTableModel::CategoryRole).toInt();
        setRowHidden(row, hidden && category == hidden);
    }
    showCards();
}

bool CKavrixTableView::IsRowFiltered(int filter, int category)
{
    return (filter == OnlyIllegalEvidence && category != IllegalEvidence) ||
           (filter == OnlyTrafficIncidents && category != TrafficIncident);
}

} // namespace Kavrix
