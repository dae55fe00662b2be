#include "KavrixTableModel.h"

namespace Kavrix
{

namespace
{
constexpr int maxAlarms = 100;
}

void CKavrixTableModel::AddAlarm(const KavrixStru& alarm)
{
    auto* item = new QStandardItem;
    item->setData(QVariant::fromValue(alarm), AlarmRole);
    item->setData(alarm.vehicleInfo.AlarmType, CategoryRole);
    item->setEditable(false);
    if (rowCount() >= maxAlarms) removeRow(rowCount() - 1);
    insertRow(0, item);
}

} // namespace Kavrix
