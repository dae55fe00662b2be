#pragma once

#include <QPersistentModelIndex>
#include <QTableView>

#include <list>

namespace Kavrix
{

class CPelnarWid;

/** Shows the listed alarms as cards, and hides the categories that the user doesn't want to see. Only rows in view
 *  have cards: one that has left the view is filled anew for the next alarm, which costs far less than a new one. */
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
    /** Whether the list is empty, or the filter has left nothing of it. */
    bool ShowsNothing() const;
    /** The card of a row; null while it has none. */
    QWidget* indexWidget(const QModelIndex& index) const;

protected:
    void rowsInserted(const QModelIndex& parent, int first, int last) override;
    /** The cards cover the rows; what shows between them is opaque, so that nothing below has to be painted. */
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void updateGeometries() override;
    void scrollContentsBy(int dx, int dy) override;

private:
    struct Card
    {
        QPersistentModelIndex row;
        int category;
        CPelnarWid* widget;
    };

    bool isInView(int row) const;
    void placeCards();
    CPelnarWid& cardFor(const QModelIndex& index);
    std::list<Card>::iterator makeCard(int category);

    int filterType = All;
    /** The one that was needed last stands first. */
    std::list<Card> cards;
};

} // namespace Kavrix
