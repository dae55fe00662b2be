#pragma once

#include <QFrame>
#include <QPainterPath>
#include <QPixmap>

#include <array>
#include <optional>
#include <vector>

/** One area of the direction pad. It is a widget without size, so that style sheets can colour it by its name. */
class CPathWithStatus : public QWidget
{
    Q_OBJECT
    Q_PROPERTY(QColor m_colorNormal MEMBER m_colorNormal)
    Q_PROPERTY(QColor m_colorHover MEMBER m_colorHover)
    Q_PROPERTY(QColor m_colorPress MEMBER m_colorPress)
    Q_PROPERTY(QColor m_colorCheck MEMBER m_colorCheck)
    Q_PROPERTY(QColor m_colorDisable MEMBER m_colorDisable)
    Q_PROPERTY(QColor m_colorForePress MEMBER m_colorForePress)
public:
    enum Status
    {
        Normal,
        Hover,
        Press,
        Check,
        Disable
    };

    CPathWithStatus(const QString& name, const QPainterPath& path, QWidget* parent);

    QColor GetStatusColor() const;
    /** Follows the mouse; a section that is checked or disabled doesn't. */
    bool isFree() const { return status != Check && status != Disable; }

    const QPainterPath path;
    Status status = Normal;

    QColor m_colorNormal;
    QColor m_colorHover;
    QColor m_colorPress;
    QColor m_colorCheck;
    QColor m_colorDisable;
    QColor m_colorForePress;
};

/**
 * The round direction pad: a ring of eight directions around a button that switches auto pan. Every press of a
 * direction is followed by a release, wherever the mouse button is let go, and also when the pad is disabled or hidden
 * or its window is left meanwhile.
 */
class CPTZCloud : public QFrame
{
    Q_OBJECT
    Q_PROPERTY(QColor m_colorCircle2InnerShadow MEMBER m_colorCircle2InnerShadow)
    Q_PROPERTY(QColor m_colorCircle2OuterShadow MEMBER m_colorCircle2OuterShadow)
    Q_PROPERTY(QColor m_colorCircle3InnerShadow MEMBER m_colorCircle3InnerShadow)
    Q_PROPERTY(QColor m_colorCircle3OuterShadow MEMBER m_colorCircle3OuterShadow)
    Q_PROPERTY(QColor m_colorCuttingLine MEMBER m_colorCuttingLine)
public:
    enum enClickSection
    {
        TopLeft = 1,
        TopMiddle,
        TopRight,
        MiddleLeft,
        Center,
        MiddleRight,
        BottomLeft,
        BottomMiddle,
        BottomRight
    };
    Q_ENUM(enClickSection)

    explicit CPTZCloud(QWidget* parent = nullptr);

    void SetSectionChecked(int section, bool checked);
    void SetSectionsEnabled(const std::vector<int>& sections, bool enabled);

signals:
    /** The centre reports every second click as a release. By then it shows what the click asks for, so that a
        receiver whose camera refused can correct it. */
    void signalPressSection(int section);
    void signalReleaseSection(int section);

protected:
    bool event(QEvent* event) override;
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;

private:
    CPathWithStatus& section(int number) const { return *sections[number - 1]; }
    /** 0 for none. Disabled sections aren't found. */
    int sectionAt(const QPoint& position) const;
    void clickCentre();
    /** Ends a press as if the mouse button were let go over this section, or elsewhere for 0. */
    void release(int over);
    void hover(int over);
    QString toolTipOf(int number) const;
    void paintSections(QPainter& painter) const;
    void paintPictures(QPainter& painter) const;
    QPixmap paintShadows() const;

    std::array<CPathWithStatus*, 9> sections;
    CPathWithStatus* outerRing;
    CPathWithStatus* innerDisc;
    CPathWithStatus* button;
    QPixmap shadows;
    int pressed = 0;

    QColor m_colorCircle2InnerShadow;
    QColor m_colorCircle2OuterShadow;
    QColor m_colorCircle3InnerShadow;
    QColor m_colorCircle3OuterShadow;
    QColor m_colorCuttingLine;
};
