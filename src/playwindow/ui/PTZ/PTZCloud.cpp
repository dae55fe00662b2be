#include "PTZCloud.h"

#include <QGraphicsBlurEffect>
#include <QGraphicsPathItem>
#include <QGraphicsScene>
#include <QIcon>
#include <QMouseEvent>
#include <QPainter>

namespace
{

// The pad is drawn around its centre; these are radii.
constexpr int padRadius = 68;
constexpr int ringRadius = 58;
constexpr int innerRadius = 27;
constexpr int buttonRadius = 16;
/** Half the width of the bands that hold up, down, left and right. */
constexpr int bandHalf = 19;

struct Section
{
    const char* name;
    const char* toolTip;
};

const Section sectionTable[] = {
    {"section8", "LeftUp"},
    {"section1", "TurnUp"},
    {"section2", "TurnUpToTheRight"},
    {"section7", "TurningToTheLeft"},
    {"sectionCenter", "StartAutoRotation"},
    {"section3", "ToTheRightTurn"},
    {"section6", "LeftDown"},
    {"section5", "TurnDown"},
    {"section4", "TurnDownToTheRight"},
};

struct Picture
{
    int section;
    const char* path;
    QRect place;
};

const Picture pictures[] = {
    {5, ":/VexaCore/PTZ/Images/Public/Component/PTZ/Middle.svg", {-12, -12, 24, 24}},
    {1, ":/VexaCore/PTZ/Images/Public/Component/PTZ/Bottom.svg", {-35, -35, 4, 4}},
    {3, ":/VexaCore/PTZ/Images/Public/Component/PTZ/Bottom.svg", {31, -35, 4, 4}},
    {9, ":/VexaCore/PTZ/Images/Public/Component/PTZ/Bottom.svg", {31, 31, 4, 4}},
    {7, ":/VexaCore/PTZ/Images/Public/Component/PTZ/Bottom.svg", {-35, 31, 4, 4}},
    {2, ":/VexaCore/PTZ/Images/Public/Component/PTZ/PtzUp.svg", {-12, -55, 24, 24}},
    {6, ":/VexaCore/PTZ/Images/Public/Component/PTZ/PtzRight.svg", {31, -12, 24, 24}},
    {8, ":/VexaCore/PTZ/Images/Public/Component/PTZ/PtzDown.svg", {-12, 31, 24, 24}},
    {4, ":/VexaCore/PTZ/Images/Public/Component/PTZ/PtzLeft.svg", {-55, -12, 24, 24}},
};

QPainterPath disc(qreal radius, QPointF centre = {})
{
    QPainterPath path;
    path.addEllipse(centre, radius, radius);
    return path;
}

/** Sections stand as the keys of a telephone do: the bands cut the ring into eight. */
QPainterPath sectionPath(int number)
{
    if (number == CPTZCloud::Center) return disc(buttonRadius);
    constexpr int edges[] = {-ringRadius, -bandHalf, bandHalf, ringRadius};
    const int column = (number - 1) % 3;
    const int row = (number - 1) / 3;
    QPainterPath cell;
    cell.addRect(QRectF(QPointF(edges[column], edges[row]), QPointF(edges[column + 1], edges[row + 1])));
    return (disc(ringRadius) - disc(innerRadius)) & cell;
}

} // namespace

CPathWithStatus::CPathWithStatus(const QString& name, const QPainterPath& path, QWidget* parent)
    : QWidget(parent), path(path)
{
    setObjectName(name);
    setFixedSize(0, 0);
}

QColor CPathWithStatus::GetStatusColor() const
{
    const QColor colors[] = {m_colorNormal, m_colorHover, m_colorPress, m_colorCheck, m_colorDisable};
    return colors[status];
}

CPTZCloud::CPTZCloud(QWidget* parent) : QFrame(parent)
{
    setMouseTracking(true);
    setFixedSize(2 * padRadius, 2 * padRadius);
    outerRing = new CPathWithStatus("m_xorPath", disc(padRadius) - disc(ringRadius), this);
    innerDisc = new CPathWithStatus("m_circle3Path", disc(innerRadius), this);
    button = new CPathWithStatus("m_circle4Path", disc(buttonRadius), this);
    for (int number = TopLeft; number <= BottomRight; ++number)
        sections[number - 1] = new CPathWithStatus(sectionTable[number - 1].name, sectionPath(number), this);
}

void CPTZCloud::SetSectionChecked(int number, bool checked)
{
    section(number).status = checked ? CPathWithStatus::Check : CPathWithStatus::Normal;
    update();
}

void CPTZCloud::SetSectionsEnabled(const std::vector<int>& numbers, bool enabled)
{
    for (const int number : numbers) {
        if (enabled == (section(number).status != CPathWithStatus::Disable)) continue;
        if (number == pressed) release(0);
        section(number).status = enabled ? CPathWithStatus::Normal : CPathWithStatus::Disable;
    }
    update();
}

int CPTZCloud::sectionAt(const QPoint& position) const
{
    const QPoint point = position - QPoint(padRadius, padRadius);
    for (int number = TopLeft; number <= BottomRight; ++number)
        if (section(number).status != CPathWithStatus::Disable && section(number).path.contains(point))
            return number;
    return 0;
}

bool CPTZCloud::event(QEvent* event)
{
    switch (event->type()) {
    case QEvent::EnabledChange:
        if (!isEnabled()) release(0);
        break;
    case QEvent::Hide:
    case QEvent::WindowDeactivate:
        release(0);
        break;
    case QEvent::Leave:
        if (!pressed) hover(0);
        break;
    case QEvent::StyleChange:
        shadows = {};
        break;
    default:
        break;
    }
    return QFrame::event(event);
}

void CPTZCloud::mousePressEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton) return;
    release(0);
    const int number = sectionAt(event->pos());
    if (number == Center) return clickCentre();
    if (!number) return;
    pressed = number;
    section(number).status = CPathWithStatus::Press;
    update();
    emit signalPressSection(number);
}

void CPTZCloud::clickCentre()
{
    const bool checked = section(Center).status == CPathWithStatus::Check;
    SetSectionChecked(Center, !checked);
    checked ? emit signalReleaseSection(Center) : emit signalPressSection(Center);
}

void CPTZCloud::mouseMoveEvent(QMouseEvent* event)
{
    // The release may have gone to a menu or dialog that opened over the pad.
    if (pressed && !(event->buttons() & Qt::LeftButton)) release(0);
    if (!pressed) hover(sectionAt(event->pos()));
}

void CPTZCloud::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton) return;
    const int over = sectionAt(event->pos());
    release(over);
    hover(over);
}

void CPTZCloud::release(int over)
{
    const int held = std::exchange(pressed, 0);
    hover(0);
    if (held) emit signalReleaseSection(over && over != Center ? over : held);
}

void CPTZCloud::hover(int over)
{
    for (CPathWithStatus* each : sections)
        if (each->isFree()) each->status = CPathWithStatus::Normal;
    if (over && section(over).isFree()) section(over).status = CPathWithStatus::Hover;
    setToolTip(toolTipOf(over));
    update();
}

QString CPTZCloud::toolTipOf(int number) const
{
    if (!number) return {};
    const bool running = number == Center && section(Center).status == CPathWithStatus::Check;
    return running ? tr("StopAudoRotation") : tr(sectionTable[number - 1].toolTip);
}

void CPTZCloud::paintEvent(QPaintEvent*)
{
    if (shadows.isNull()) shadows = paintShadows();
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(padRadius, padRadius);
    paintSections(painter);
    painter.drawPixmap(-padRadius, -padRadius, shadows);
    paintPictures(painter);
}

void CPTZCloud::paintSections(QPainter& painter) const
{
    painter.fillPath(outerRing->path, outerRing->m_colorNormal);
    painter.fillPath(disc(ringRadius) - disc(innerRadius), innerDisc->m_colorNormal);
    painter.fillPath(innerDisc->path, innerDisc->GetStatusColor());
    painter.fillPath(button->path, button->GetStatusColor());
    for (const CPathWithStatus* each : sections) {
        if (each->status == CPathWithStatus::Normal) continue;
        painter.fillPath(each->path, each->GetStatusColor());
        if (!each->isFree() || each == &section(Center)) continue;
        // The outer edge of the section under the mouse.
        painter.save();
        painter.setClipPath(each->path);
        painter.setPen(QPen(each->m_colorForePress, 4));
        painter.drawEllipse(QPoint(), ringRadius, ringRadius);
        painter.restore();
    }
    painter.setPen(m_colorCuttingLine);
    painter.setClipPath(disc(ringRadius) - disc(innerRadius));
    for (const int edge : {-bandHalf, bandHalf}) {
        painter.drawLine(-ringRadius, edge, ringRadius, edge);
        painter.drawLine(edge, -ringRadius, edge, ringRadius);
    }
    painter.setClipping(false);
}

void CPTZCloud::paintPictures(QPainter& painter) const
{
    for (const Picture& picture : pictures) {
        const bool usable = isEnabled() && section(picture.section).status != CPathWithStatus::Disable;
        painter.setOpacity(usable ? 1 : 0.35);
        QIcon(picture.path).paint(&painter, picture.place);
    }
}

QPixmap CPTZCloud::paintShadows() const
{
    const QPointF centre(padRadius, padRadius);
    const QPointF lowered = centre + QPointF(0, 2);
    const struct
    {
        QPainterPath path;
        QColor color;
        int blur;
    } rings[] = {
        {disc(innerRadius + 1, centre) - disc(innerRadius, centre), m_colorCircle3OuterShadow, 3},
        {disc(innerRadius, lowered) - disc(innerRadius, centre), m_colorCircle3OuterShadow, 4},
        {disc(innerRadius, centre) - disc(innerRadius, lowered), m_colorCircle3InnerShadow, 2},
        {disc(ringRadius, lowered) - disc(ringRadius, centre), m_colorCircle2OuterShadow, 3},
        {disc(ringRadius, centre) - disc(ringRadius, lowered), m_colorCircle2InnerShadow, 3},
    };
    QGraphicsScene scene(rect());
    for (const auto& ring : rings) {
        auto* const blur = new QGraphicsBlurEffect;
        blur->setBlurRadius(ring.blur);
        scene.addPath(ring.path, Qt::NoPen, ring.color)->setGraphicsEffect(blur);
    }
    QPixmap picture(size() * devicePixelRatioF());
    picture.setDevicePixelRatio(devicePixelRatioF());
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    scene.render(&painter, QRectF(rect()), QRectF(rect()));
    return picture;
}
