/*
 * Lays out three groups of tools in one row, one at the left edge and two at the right, and moves
 * what has no room into the menu of a button. SetItems takes the groups over and listens to their
 * actions; a change of an action or of the size then leads to layOut. That leaves the dropped
 * actions for fillMenu and the place of the dividing line for paintEvent.
 */
#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/PlayWndToolBar.h>
#include <VexaGUIToolkit/Theme.h>

#include <QPainter>
#include <QToolButton>

#include <algorithm>
#include <numeric>

namespace VexaGUIToolkit
{

namespace
{

using Items = QList<CPlayWndToolBar::Item>;

constexpr int margin = 4;
constexpr int gap = 2;
constexpr int lineRoom = 9;

Items visible(const Items& all)
{
    Items found;
    // The action decides, not the widget, because layOut itself hides widgets that have no room.
    for (const auto& item : all)
        if (item.widget && item.action && item.action->isVisible()) found << item;
    return found;
}

int widthOf(const Items& items)
{
    return std::accumulate(items.begin(), items.end(), 0,
                           [](int sum, const auto& item) { return sum + item.widget->width() + gap; });
}

} // namespace

CPlayWndToolBar::CPlayWndToolBar(QWidget* parent) : QFrame(parent), more(new QToolButton(this))
{
    more->setObjectName("moreTools");
    more->setIcon(QIcon(":/VexaGUIToolkit/Images/More.svg"));
    more->setToolTip(tr("More"));
    more->setPopupMode(QToolButton::InstantPopup);
    more->setFocusPolicy(Qt::NoFocus);
    more->setFixedWidth(25);
    more->setMenu(new CMenu(more));
    more->hide();
    connect(more->menu(), &QMenu::aboutToShow, this, &CPlayWndToolBar::fillMenu);
}

void CPlayWndToolBar::SetItems(const Groups& next)
{
    for (const auto* group : {&groups.left, &groups.extras, &groups.main})
        for (const Item& item : *group) {
            // Actions that leave the bar must no longer cause a layout. Widgets that stay are
            // shown again by layOut.
            if (item.action) item.action->disconnect(this);
            if (item.widget) item.widget->hide();
        }
    groups = next;
    for (const auto* group : {&groups.left, &groups.extras, &groups.main})
        for (const Item& item : *group) {
            if (item.widget->parentWidget() != this) item.widget->setParent(this);
            connect(item.action, &QAction::changed, this, &CPlayWndToolBar::layOut);
        }
    layOut();
}

void CPlayWndToolBar::layOut()
{
    Items left = visible(groups.left);
    Items extras = visible(groups.extras);
    Items main = visible(groups.main);
    const auto needed = [&] {
        return widthOf(extras) + widthOf(main) + (extras.isEmpty() || main.isEmpty() ? 0 : lineRoom);
    };

    Items dropped;
    int room = width() - 2 * margin - widthOf(left);
    // The button takes room itself, so it is counted before anything is dropped. With 211 pixels
    // of room, three extras and five main tools of 25 need 81 + 135 + 9 = 225; the button leaves
    // 184, and dropping two extras brings the need to 171.
    if (needed() > room) room -= more->width() + gap;
    while (needed() > room && !(extras.isEmpty() && main.isEmpty()))
        dropped << (extras.isEmpty() ? main.takeLast() : extras.takeFirst());
    // The left group gives way only when the others are empty and it is still too wide.
    while (room < 0 && !left.isEmpty()) {
        room += left.last().widget->width() + gap;
        dropped << left.takeLast();
    }

    int x = margin;
    const auto place = [&](QWidget* widget) {
        widget->setFixedHeight(height());
        widget->move(x, 0);
        widget->show();
        x += widget->width() + gap;
    };
    for (const Item& item : std::as_const(left)) place(item.widget);
    x = width() - margin - needed() - (dropped.isEmpty() ? 0 : more->width() + gap);
    more->setVisible(!dropped.isEmpty());
    if (!dropped.isEmpty()) place(more);
    for (const Item& item : std::as_const(extras)) place(item.widget);
    // The space between the groups is gap + lineRoom = 11 pixels and begins at x - 2, so x + 3 is
    // its middle.
    lineAt = extras.isEmpty() || main.isEmpty() ? -1 : x + lineRoom / 2 - gap / 2;
    if (lineAt >= 0) x += lineRoom;
    for (const Item& item : std::as_const(main)) place(item.widget);

    withoutRoom.clear();
    for (const Item& item : std::as_const(dropped)) {
        item.widget->hide();
        // Main and left tools were dropped from their right end; prepending restores their order
        // in the menu.
        withoutRoom.prepend(item.action);
    }
    // The button finds a place for its menu by the size that it has before it opens.
    if (!more->menu()->isVisible()) fillMenu();
    update();
}

void CPlayWndToolBar::fillMenu()
{
    more->menu()->clear();
    more->menu()->addActions(withoutRoom);
}

void CPlayWndToolBar::resizeEvent(QResizeEvent* event)
{
    layOut();
    QFrame::resizeEvent(event);
}

void CPlayWndToolBar::paintEvent(QPaintEvent* event)
{
    QFrame::paintEvent(event);
    if (lineAt < 0) return;
    QPainter painter(this);
    painter.fillRect(lineAt, (height() - 12) / 2, 1, 12, ThemeColor("quiet"));
}

} // namespace VexaGUIToolkit
