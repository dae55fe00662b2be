#include "KavrixTableView.h"

#include "KavrixTableModel.h"
#include "ShowCard/PelnarWid.h"

#include <QHeaderView>

namespace Kavrix
{

CKavrixTableView::CKavrixTableView(QWidget* parent) : QTableView(parent)
{
    setSelectionMode(NoSelection);
    setShowGrid(false);
    verticalHeader()->hide();
    horizontalHeader()->hide();
    setAutoScroll(false);
}

void CKavrixTableView::rowsInserted(const QModelIndex& parent, int first, int last)
{
    QTableView::rowsInserted(parent, first, last);
    for (int row = first; row <= last; ++row) showCard(row);
}

void CKavrixTableView::showCard(int row)
{
    const QModelIndex index = model()->index(row, 0);
    const QVariant data = index.data(CKavrixTableModel::AlarmRole);
    if (!data.canConvert<KavrixStru>()) return;
    const auto alarm = data.value<KavrixStru>();

    const int rowHeight = height() / 3;
    // Filled before it is shown, a card is styled and laid out once.
    auto* card = new CPelnarWid(viewport());
    card->setFixedSize(width() - 10, rowHeight - 5);
    card->SetAlarmInfo(alarm);
    setIndexWidget(index, card);
    setRowHeight(row, rowHeight);
    setRowHidden(row, IsRowFiltered(filterType, alarm.vehicleInfo.AlarmType));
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
}

bool CKavrixTableView::IsRowFiltered(int filter, int category)
{
    return (filter == OnlyIllegalEvidence && category != IllegalEvidence) ||
           (filter == OnlyTrafficIncidents && category != TrafficIncident);
}

} // namespace Kavrix
