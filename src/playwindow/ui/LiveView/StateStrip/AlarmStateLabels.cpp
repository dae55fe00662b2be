/*
 * Paints alarm badges and pills over the video. The setters for an alarm just store its state,
 * while SetLabelSize derives the size and the tool tip from the text. So the alarm has to be set
 * first, then the size, and the owner shows the label. Painting then reads the stored state and
 * asks the subclass for icon and text.
 */
#include "AlarmStateLabels.h"

#include "AlarmIcons.h"

#include <VexaGUIToolkit/ToolTip.h>

#include <QIcon>
#include <QPainter>

namespace
{

constexpr int iconSize = 24;
const QColor backdrop(0, 0, 0, 153);
const QColor alarmRed(245, 37, 44);

void useBackdrop(QPainter& painter)
{
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(backdrop);
    painter.setBrush(backdrop);
}

void paintBadge(QPainter& painter, const QRect& area, const QString& icon)
{
    // Drawn at the full size, the outline would be cut off at the right and lower edges.
    const QRect circle = area.adjusted(1, 1, -1, -1);
    painter.drawEllipse(circle);
    QIcon(icon).paint(&painter, circle);
}

} // namespace

AlarmStateLabel::AlarmStateLabel(QWidget* parent, const QFont& pillFont, int pillExtra)
    : QLabel(parent), pillFont(pillFont), pillExtra(pillExtra)
{
    setSizePolicy(QSizePolicy::Minimum, QSizePolicy::Minimum);
    setMinimumSize(0, iconSize);
    setMaximumSize(QWIDGETSIZE_MAX, iconSize);
}

void AlarmStateLabel::SetLabelSize(int size, bool wide)
{
    this->wide = wide;
    // A badge has no room for the text, so its tool tip names the alarm.
    setToolTip(wide ? QString() : VexaGUIToolkit::PlainTip(alarmText()));
    // At size 24, with 15 extra and a text 60 pixels wide, a pill is 99 by 26.
    if (wide)
        setFixedSize(size + pillExtra + QFontMetrics(pillFont).horizontalAdvance(alarmText()), size + 2);
    else
        setFixedSize(size, size);
}

void AlarmStateLabel::paintEvent(QPaintEvent*)
{
    // A label that was made visible while its alarm is off hides itself here and paints nothing.
    if (!shown) {
        hide();
        return;
    }
    QPainter painter(this);
    useBackdrop(painter);
    if (wide)
        paintPill(painter);
    else
        paintBadge(painter, rect(), iconPath());
}

void AlarmStateLabel::paintPill(QPainter& painter) const
{
    // At a height of 26, a radius of 13 makes the ends half circles; Qt cuts the 100 down to half
    // the height.
    painter.drawRoundedRect(rect(), 13, 100);
    QIcon(iconPath()).paint(&painter, 5, 1, iconSize, iconSize);
    painter.setPen(alarmRed);
    // The text begins where the icon ends, at 5 + 24 = 29, and leaves 7 pixels free on the right.
    painter.drawText(QRect(29, 0, width() - 36, iconSize), Qt::AlignLeft | Qt::AlignVCenter, alarmText());
}

CStreamAlarmStateBar::CStreamAlarmStateBar(QWidget* parent)
    : AlarmStateLabel(parent, parent ? parent->font() : QFont(), 15)
{
}

void CStreamAlarmStateBar::SetAlarmState(const int& code, bool on, const QString& text)
{
    this->code = code;
    // The text goes when the alarm ends, but the code stays.
    this->text = on ? text : QString();
    shown = on;
}

QString CStreamAlarmStateBar::iconPath() const { return alarmIcon(code); }

CStreamAudioAlarmStateBar::CStreamAudioAlarmStateBar(QWidget* parent)
    : AlarmStateLabel(parent, QFont("Microsoft YaHei", 12), 0)
{
}

QString CStreamAudioAlarmStateBar::iconPath() const
{
    return ":/VexaCore/Icon/Images/Public/Icon/AudioAlarm.svg";
}

QString CStreamAudioAlarmStateBar::alarmText() const
{
    return tr("Vexa-Core_Client.f4e65cb5a92f4a89aa04825c1e40681a.msg");
}

CStreamLightAlarmStateBar::CStreamLightAlarmStateBar(QWidget* parent)
    : AlarmStateLabel(parent, QFont("Microsoft YaHei", 12), 0)
{
}

QString CStreamLightAlarmStateBar::iconPath() const
{
    return ":/VexaCore/Icon/Images/Public/Icon/LightAlarm.svg";
}

QString CStreamLightAlarmStateBar::alarmText() const
{
    return tr("Vexa-Core_Client.c89206fe6dfb43afa0b44c6f7edc681e.msg");
}

void CStreamDeviceChannelRecordStateBar::paintEvent(QPaintEvent* event)
{
    // The label's own painting comes first, so that the badge lies on top of it.
    QLabel::paintEvent(event);
    QPainter painter(this);
    useBackdrop(painter);
    paintBadge(painter, rect(), ":/VexaCore/Icon/Images/Public/Icon/device_record.svg");
}
