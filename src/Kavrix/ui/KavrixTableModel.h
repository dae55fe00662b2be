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

    /** A full list loses its oldest alarm. */
    void AddAlarm(const KavrixStru& alarm);
};

} // namespace Kavrix
