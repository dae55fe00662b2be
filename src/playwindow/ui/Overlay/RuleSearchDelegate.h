#pragma once

#include "DrawDelegate.h"

#include <QPolygonF>

class QToolButton;

namespace VexaPlayWindow
{

/** Lets the user lay a region or a line over the picture for which recordings are to be searched. */
class CRuleSearchDelegate : public CAbstractDrawDelegate
{
    Q_OBJECT

public:
    enum RuleType
    {
        Region,
        Line
    };

    using CAbstractDrawDelegate::CAbstractDrawDelegate;
    ~CRuleSearchDelegate() override;

    int GetDelegateType() const override { return RuleSearch; }
    /** Counts from the next time that the delegate is attached. */
    void SetRuleType(RuleType newType) { type = newType; }
    /** The corners of the rule in fractions of the picture. */
    QPolygonF GetRulePolygon() const { return rule; }
    void Reset() override;

signals:
    void SignalClickedSearchBtn();

protected:
    void attached() override;
    void pressed(const QPointF& point) override;
    void dragged(const QPointF& point) override;
    void resized() override
    {
        if (!rule.isEmpty()) show();
    }

private:
    /** In pixels of the window. */
    QPolygonF outline() const;
    int cornerAt(const QPointF& point) const;
    bool isOnRule(const QPointF& point) const;
    void moveRule(const QPointF& by);
    void show();
    void placeButton();

    RuleType type = Region;
    QPolygonF rule;
    /** What the mouse took hold of: one corner, the whole rule as it was then, or neither. */
    int heldCorner = -1;
    QPolygonF heldRule;
    QPointer<QToolButton> button;
};

} // namespace VexaPlayWindow
