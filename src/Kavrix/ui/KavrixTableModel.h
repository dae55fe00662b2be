#pragma once

#include "Kavrix/logic/KavrixStru.h"

#include <QStandardItemModel>

namespace Kavrix
{

/** The listed alarms, newest first. */
class CKavrixTableModel : public QStandardItemModel
{
public:
    enum Role
    {
        AlarmRole = Qt::UserRole + 1, ///< the KavrixStru
        CategoryRole                  ///< its AlarmCategory
    };

    using QStandardItemModel::QStandardItemModel;

    /** A full list loses its oldest alarms. */
    void AddAlarm(const KavrixStru& alarm) { AddAlarms({alarm}); }
    /** Several at once, newest first; at most maxAlarms. */
    void AddAlarms(const QList<KavrixStru>& alarms);

    static constexpr int maxAlarms = 100;
};

} // namespace Kavrix
