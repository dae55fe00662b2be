/*
 * Keeps a region or line as corners in fractions of the picture and lets the mouse reshape it.
 * Attaching lays down a starting rule, a press settles what is held, and a drag changes the rule
 * accordingly. Every change ends in show(), which redraws the rule and puts the search button next
 * to it. Pixels are worked out afresh from the window's size, so a resize needs no more than
 * another show().
 */
#include "RuleSearchDelegate.h"

#include "playwindow/logical/Geometry.h"

#include <QIcon>
#include <QLineF>
#include <QToolButton>

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

/** Pixels within which a corner or line counts as hit, and the radius of the corners' marks. */
constexpr double reach = 5;
constexpr int regionColour = 0x00FF00;
constexpr int lineColour = 0x00C0FF;

/** How far to move something that reaches from low to high so that it lies within 0 and 1. */
double intoPicture(double low, double high) { return low < 0 ? -low : std::min(0.0, 1 - high); }

} // namespace

// The button's parent is a widget and not this delegate, so it is deleted here. If that parent
// went first, the guarded pointer is null and the delete does nothing.
CRuleSearchDelegate::~CRuleSearchDelegate() { delete button; }

void CRuleSearchDelegate::Reset()
{
    rule.clear();
    heldCorner = -1;
    heldRule.clear();
    if (button) button->hide();
    emit SignalDrawDigitalZoom({});
}

void CRuleSearchDelegate::attached()
{
    // The corners are appended, so the rule has to be empty at this point; Reset() empties it.
    if (type == Region)
        rule << QPointF(0.25, 0.25) << QPointF(0.25, 0.75) << QPointF(0.75, 0.75) << QPointF(0.75, 0.25);
    else
        rule << QPointF(0.25, 0.25) << QPointF(0.75, 0.75);

    if (!button) {
        button = new QToolButton;
        button->setObjectName("searchWithRule");
        button->setFixedSize(48, 48);
        button->setIconSize({48, 48});
        button->setIcon(QIcon(":/VexaCore/Icon/Images/Public/Icon/AcuSearchBtn.png"));
        button->setToolTip(tr("Search"));
        connect(button, &QToolButton::clicked, this, &CRuleSearchDelegate::SignalClickedSearchBtn);
    }
    // Beside the window, which shows nothing but the player's pictures.
    button->setParent(GetWindow()->parentWidget() ? GetWindow()->parentWidget() : GetWindow());
    show();
}

QPolygonF CRuleSearchDelegate::outline() const
{
    QPolygonF pixels;
    for (const QPointF& corner : rule)
        pixels << QPointF(corner.x() * GetWindow()->width(), corner.y() * GetWindow()->height());
    return pixels;
}

int CRuleSearchDelegate::cornerAt(const QPointF& point) const
{
    const QPolygonF corners = outline();
    // Where two corners are both in reach, the earlier one in the rule wins.
    const auto hit = std::ranges::find_if(
        corners, [&](const QPointF& corner) { return QLineF(corner, point).length() < reach; });
    return hit == corners.end() ? -1 : int(hit - corners.begin());
}

bool CRuleSearchDelegate::isOnRule(const QPointF& point) const
{
    const QPolygonF corners = outline();
    if (corners.size() == 2) return distanceToSegment({corners[0], corners[1]}, point) < reach;
    return corners.containsPoint(point, Qt::WindingFill);
}

void CRuleSearchDelegate::pressed(const QPointF& point)
{
    heldCorner = cornerAt(point);
    // A corner goes before the body of the rule. The copy taken here is the starting state from
    // which the whole drag is measured.
    heldRule = heldCorner < 0 && isOnRule(point) ? rule : QPolygonF();
}

void CRuleSearchDelegate::dragged(const QPointF& point)
{
    if (heldCorner >= 0) {
        const QPointF corner = fraction(point);
        rule[heldCorner] = {std::clamp(corner.x(), 0.0, 1.0), std::clamp(corner.y(), 0.0, 1.0)};
    } else if (!heldRule.isEmpty()) {
        // The way since the press is applied to the held copy, not to the current rule. Otherwise
        // every mouse event would add the whole way again.
        moveRule(fraction(point - pressPoint()));
    } else {
        return;
    }
    show();
}

/** The rule follows the mouse up to the picture's edges and keeps its shape. */
void CRuleSearchDelegate::moveRule(const QPointF& by)
{
    const QRectF moved = heldRule.boundingRect().translated(by);
    // A rule from 0.25 to 0.75 moved by 0.4 would end at 1.15, so it is taken back by 0.15 and
    // lies from 0.5 to 1.
    const QPointF back(intoPicture(moved.left(), moved.right()), intoPicture(moved.top(), moved.bottom()));
    rule = heldRule.translated(by + back);
}

void CRuleSearchDelegate::show()
{
    Sorvik::Sharp shape;
    shape.kind = type == Region ? Sorvik::Sharp::Polygon : Sorvik::Sharp::Line;
    shape.colour = type == Region ? regionColour : lineColour;
    Sorvik::Sharp mark;
    mark.kind = Sorvik::Sharp::Ellipse;
    mark.colour = shape.colour;

    QVector<Sorvik::Sharp> shapes;
    for (const QPointF& corner : outline()) {
        shape.points.push_back(corner.toPoint());
        mark.points = {(corner - QPointF(reach, reach)).toPoint(),
                       (corner + QPointF(reach, reach)).toPoint()};
        shapes << mark;
    }
    shapes.prepend(shape);
    emit SignalDrawDigitalZoom(shapes);
    placeButton();
}

void CRuleSearchDelegate::placeButton()
{
    if (!button) return;
    const QPolygonF corners = outline();
    // Needs at least one corner, as the result is dereferenced at once. Callers of show() see to
    // that.
    const QPointF rightmost =
        *std::ranges::max_element(corners, {}, [](const QPointF& corner) { return corner.x(); });
    // The furthest top left corner at which the button still fits with a margin of 5. In a window
    // 800 wide that is 747, so a rule ending at 600 puts the button at 605 and one ending at 780
    // at 747.
    const QSize room = GetWindow()->size() - button->size() - QSize(reach, reach);
    const QPoint place(std::min(int(rightmost.x() + reach), room.width()),
                       std::min(int(rightmost.y()), room.height()));
    const bool besideWindow = button->parentWidget() != GetWindow();
    button->move(besideWindow ? GetWindow()->mapToParent(place) : place);
    button->show();
    button->raise();
}

} // namespace VexaPlayWindow
