#include "AlarmStateLabels.h"

#include <QIcon>
#include <QPainter>
#include <algorithm>
#include <vector>

namespace
{

constexpr int iconSize = 24;
const QColor backdrop(0, 0, 0, 153);
const QColor alarmRed(245, 37, 44);

struct AlarmKind
{
    const char* icon;
    std::vector<int> codes;
};

const AlarmKind alarmKinds[] = {
    {":/VexaCore/Icon/Images/Public/Icon/target_alarm.svg",
     {100101, 100102, 100103, 100104, 100110, 100114, 100501, 100503, 100504, 100509, 100112}},
    {":/VexaCore/Icon/Images/Public/Icon/perimeter_alarm.svg",
     {100001, 100002, 100003, 100004, 209023, 209022, 209024, 209500, 209501, 209502,
      209503, 209026, 209037, 201092, 1103,   1104,   205003, 205004, 205016, 205015}},
    {":/VexaCore/Icon/Images/Public/Icon/motion_alarm.svg", {3}},
};

void floatOverVideo(QWidget& label)
{
    label.setWindowFlags(Qt::Tool | Qt::FramelessWindowHint);
    label.setAttribute(Qt::WA_TranslucentBackground);
}

void useBackdrop(QPainter& painter)
{
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(backdrop);
    painter.setBrush(backdrop);
}

void paintBadge(QPainter& painter, const QRect& area, const QString& icon)
{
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
    floatOverVideo(*this);
}

void AlarmStateLabel::SetLabelSize(int size, bool wide)
{
    this->wide = wide;
    setToolTip(wide ? QString() : alarmText());
    if (wide)
        setFixedSize(size + pillExtra + QFontMetrics(pillFont).horizontalAdvance(alarmText()), size + 2);
    else
        setFixedSize(size, size);
}

void AlarmStateLabel::paintEvent(QPaintEvent*)
{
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
    painter.drawRoundedRect(rect(), 13, 100);
    QIcon(iconPath()).paint(&painter, 5, 1, iconSize, iconSize);
    painter.setPen(alarmRed);
    painter.drawText(QRect(29, 0, width() - 36, iconSize), Qt::AlignLeft | Qt::AlignVCenter, alarmText());
}

CStreamAlarmStateBar::CStreamAlarmStateBar(QWidget* parent)
    : AlarmStateLabel(parent, parent ? parent->font() : QFont(), 15)
{
}

void CStreamAlarmStateBar::SetAlarmState(const int& code, bool on, const QString& text)
{
    this->code = code;
    this->text = on ? text : QString();
    shown = on;
}

QString CStreamAlarmStateBar::iconPath() const
{
    for (const AlarmKind& kind : alarmKinds)
        if (std::ranges::count(kind.codes, code)) return kind.icon;
    return ":/VexaCore/MainView/Images/MainView/AlarmState_sli.svg";
}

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

CStreamDeviceChannelRecordStateBar::CStreamDeviceChannelRecordStateBar(QWidget* parent) : QLabel(parent)
{
    floatOverVideo(*this);
}

void CStreamDeviceChannelRecordStateBar::paintEvent(QPaintEvent* event)
{
    QLabel::paintEvent(event);
    QPainter painter(this);
    useBackdrop(painter);
    paintBadge(painter, rect(), ":/VexaCore/Icon/Images/Public/Icon/device_record.svg");
}
