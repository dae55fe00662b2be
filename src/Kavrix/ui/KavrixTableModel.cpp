/*
 * Puts a batch of alarms at the top of the one-column list and first drops as many old ones as it
 * takes to stay within maxAlarms.
 */
#include "KavrixTableModel.h"

namespace Kavrix
{

void CKavrixTableModel::AddAlarms(const QList<KavrixStru>& alarms)
{
    QList<QStandardItem*> rows;
    for (const KavrixStru& alarm : alarms) {
        auto* item = new QStandardItem;
        item->setData(QVariant::fromValue(alarm), AlarmRole);
        item->setData(alarm.vehicleInfo.AlarmType, CategoryRole);
        item->setEditable(false);
        rows << item;
    }
    // With 95 rows and 10 new ones, tooMany is 5, and rows 90 to 94 go.
    const int tooMany = rowCount() + rows.size() - maxAlarms;
    if (tooMany > 0) removeRows(rowCount() - tooMany, tooMany);
    if (columnCount() == 0) setColumnCount(1);
    invisibleRootItem()->insertRows(0, rows);
}

} // namespace Kavrix
