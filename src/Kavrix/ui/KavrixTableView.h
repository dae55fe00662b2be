#pragma once

#include <QTableView>

namespace Kavrix
{

/** Shows the listed alarms as cards, and hides the categories that the user doesn't want to see. A card is made when
 *  its row first comes into view: in a burst of alarms most never do. */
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
    void resizeEvent(QResizeEvent* event) override;

private:
    void showCards();
    void showCard(const QModelIndex& index);

    int filterType = All;
};

} // namespace Kavrix
