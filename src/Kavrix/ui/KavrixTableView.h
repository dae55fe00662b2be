#pragma once

#include <QTableView>

namespace Kavrix
{

/** Shows each listed alarm as a card, and hides the categories that the user doesn't want to see. */
class CKavrixTableView : public QTableView
{
public:
    enum Filter
    {
        OnlyIllegalEvidence = 0,
        OnlyTrafficIncidents = 1,
        All = 2
    };

    explicit CKavrixTableView(QWidget* parent = nullptr);

    void SetAlarmType(int filter);
    /** Whether a new alarm of the category arrives hidden. */
    static bool IsRowFiltered(int filter, int category);

protected:
    void rowsInserted(const QModelIndex& parent, int first, int last) override;

private:
    void showCard(int row);

    int filterType = All;
};

} // namespace Kavrix
