/*
 * Shows the alarms through a small pool of card widgets that lie over the table's rows. Layout,
 * scrolling and filtering all end in placeCards, which gives each row in view a card, moves it
 * there and hides the rest. It gets its cards from cardFor, which keeps the list of cards in order
 * of last use, so that makeCard can pick the one unused for longest. Filtering hides rows and
 * removes nothing from the model.
 */
#include "KavrixTableView.h"

#include "KavrixTableModel.h"
#include "ShowCard/PelnarWid.h"

#include <VexaGUIToolkit/Theme.h>

#include <QHeaderView>
#include <QPaintEvent>
#include <QPainter>
#include <QScrollBar>

namespace Kavrix
{

namespace
{

/** Of one category. Three are in view; the others keep their pictures for a user who scrolls back and forth. */
constexpr int spareCards = 8;

int categoryOf(const QModelIndex& index) { return index.data(CKavrixTableModel::CategoryRole).toInt(); }

} // namespace

CKavrixTableView::CKavrixTableView(QWidget* parent) : QTableView(parent)
{
    setSelectionMode(NoSelection);
    setShowGrid(false);
    verticalHeader()->hide();
    horizontalHeader()->hide();
    setAutoScroll(false);
    viewport()->setAttribute(Qt::WA_OpaquePaintEvent);
}

void CKavrixTableView::paintEvent(QPaintEvent* event)
{
    // Because of WA_OpaquePaintEvent Qt doesn't erase the viewport first, so the whole exposed
    // area has to be filled here.
    QPainter(viewport()).fillRect(event->rect(), VexaGUIToolkit::ThemeColor("window"));
}

void CKavrixTableView::rowsInserted(const QModelIndex& parent, int first, int last)
{
    QTableView::rowsInserted(parent, first, last);
    const int newHeight = height() / 3;
    // Rows that have their height from the start don't move the others again.
    if (first == 0 && last == model()->rowCount() - 1) verticalHeader()->setDefaultSectionSize(newHeight);
    // Only rows that pass the filter move the scroll position: with 5 new alarms, 2 of them
    // hidden, a bar at 4 goes to 7. A bar at 0 stays there, and the new alarms come into view.
    int shown = 0;
    for (int row = first; row <= last; ++row) {
        const bool hidden = IsRowFiltered(filterType, categoryOf(model()->index(row, 0)));
        setRowHeight(row, newHeight);
        setRowHidden(row, hidden);
        shown += !hidden;
    }
    // Left to itself, the list paints all cards once now and once after its layout.
    executeDelayedItemsLayout();
    // The scroll bar's range must include the new rows before setValue, which clamps to that
    // range.
    updateGeometries();
    // Who has scrolled down is reading: the cards stay under the eye.
    if (const int place = verticalScrollBar()->value()) verticalScrollBar()->setValue(place + shown);
}

void CKavrixTableView::resizeEvent(QResizeEvent* event)
{
    // Comes before the base class's handler, which updates the geometries and so places the cards
    // by these heights. A resize may arrive while there is no model yet.
    for (int row = 0; model() && row < model()->rowCount(); ++row) setRowHeight(row, height() / 3);
    QTableView::resizeEvent(event);
}

void CKavrixTableView::updateGeometries()
{
    // The base class goes first, since the cards are placed by the row positions that it settles.
    QTableView::updateGeometries();
    placeCards();
}

void CKavrixTableView::scrollContentsBy(int dx, int dy)
{
    QTableView::scrollContentsBy(dx, dy);
    placeCards();
}

bool CKavrixTableView::isInView(int row) const
{
    // A row 200 high is in view at -199, where one pixel is left, and out of view at -200.
    const int top = rowViewportPosition(row);
    return !isRowHidden(row) && top < viewport()->height() && top + rowHeight(row) > 0;
}

void CKavrixTableView::placeCards()
{
    if (!model()) return;
    for (int row = 0; row < model()->rowCount(); ++row) {
        const QModelIndex index = model()->index(row, 0);
        if (!isInView(row) || !index.data(CKavrixTableModel::AlarmRole).canConvert<KavrixStru>()) continue;
        CPelnarWid& card = cardFor(index);
        // The card is smaller than its row, which leaves a gap to the next card where the
        // background shows.
        card.setFixedSize(width() - 10, rowHeight(row) - 5);
        card.move(0, rowViewportPosition(row));
        card.show();
    }
    // Comes after the placing, when the cards in use have their new rows. A card whose alarm was
    // removed from the model has an invalid row and is hidden too.
    for (const Card& card : cards)
        if (!card.row.isValid() || !isInView(card.row.row())) card.widget->hide();
}

CPelnarWid& CKavrixTableView::cardFor(const QModelIndex& index)
{
    // The persistent index follows its alarm: after three insertions above it, the card of row 2
    // is found for row 5 and needs no refill.
    auto card = std::ranges::find_if(cards, [&](const Card& each) { return each.row == index; });
    if (card == cards.end()) {
        card = makeCard(categoryOf(index));
        card->row = index;
        card->widget->setFixedSize(width() - 10, rowHeight(index.row()) - 5);
        card->widget->SetAlarmInfo(index.data(CKavrixTableModel::AlarmRole).value<KavrixStru>());
    }
    // Moves the node to the front without copying it, so the iterator stays valid for the next
    // line.
    cards.splice(cards.begin(), cards, card);
    return *card->widget;
}

/** Takes the one that was out of view for the longest time. Cards of another category have another look. */
std::list<CKavrixTableView::Card>::iterator CKavrixTableView::makeCard(int category)
{
    auto spare = cards.end();
    int count = 0;
    for (auto card = cards.begin(); card != cards.end(); ++card) {
        if (card->category != category) continue;
        ++count;
        // The walk runs from the latest used to the oldest, so the last match is the one to take.
        // Cards in view are never taken.
        if (!card->row.isValid() || !isInView(card->row.row())) spare = card;
    }
    // Below spareCards a new card is made even if a spare exists. If all eight are in view, the
    // pool grows beyond that number.
    if (count >= spareCards && spare != cards.end()) return spare;
    // The viewport owns the widget as its parent; the list only points to it.
    return cards.insert(cards.begin(), {{}, category, new CPelnarWid(viewport())});
}

QWidget* CKavrixTableView::indexWidget(const QModelIndex& index) const
{
    // A card that is hidden because its row was scrolled away still counts as that row's card.
    const auto card = std::ranges::find_if(cards, [&](const Card& each) { return each.row == index; });
    return card == cards.end() ? nullptr : card->widget;
}

void CKavrixTableView::SetAlarmType(int filter)
{
    if (filter == filterType) return;
    filterType = filter;
    const int hidden = filter == OnlyIllegalEvidence    ? TrafficIncident
                       : filter == OnlyTrafficIncidents ? IllegalEvidence
                                                        : 0;
    for (int row = 0; row < model()->rowCount(); ++row)
        setRowHidden(row, hidden && categoryOf(model()->index(row, 0)) == hidden);
    // Places the cards at once, because rows below a hidden one have moved up.
    updateGeometries();
}

bool CKavrixTableView::IsRowFiltered(int filter, int category)
{
    return (filter == OnlyIllegalEvidence && category != IllegalEvidence) ||
           (filter == OnlyTrafficIncidents && category != TrafficIncident);
}

bool CKavrixTableView::ShowsNothing() const
{
    for (int row = 0; row < model()->rowCount(); ++row)
        if (!isRowHidden(row)) return false;
    return true;
}

} // namespace Kavrix
