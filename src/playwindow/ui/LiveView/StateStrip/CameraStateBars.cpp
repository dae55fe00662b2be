/*
 * Keeps a row of badges, each made when its kind is first needed, and draws them as icons with or
 * without text. Showing a badge or changing its text doesn't choose the size mode again, so
 * SetBarSize has to follow such a change. It picks one mode for the whole row from the window's
 * size and the badges that are shown.
 */
#include "CameraStateBars.h"

#include "AlarmIcons.h"

#include <VexaGUIToolkit/ToolTip.h>

#include <QHBoxLayout>
#include <QIcon>
#include <QPainter>

#include <algorithm>

namespace
{

constexpr int spacing = 3;
constexpr int fullIcon = 24;
/** What a text needs around it beside the icon. */
constexpr int textRoom = 12;

} // namespace

CCameraStateBaseBar::CCameraStateBaseBar(QWidget* parent) : QWidget(parent)
{
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
}

void CCameraStateBaseBar::SetIconAndText(const QString& newIcon, const QString& newText)
{
    iconPath = newIcon;
    text = newText;
    setToolTip(VexaGUIToolkit::PlainTip(text));
    // The size policy is fixed, so the layout goes by the size hint and has to hear that it
    // changed.
    updateGeometry();
    update();
}

void CCameraStateBaseBar::SetSizeMode(SizeMode newMode)
{
    mode = newMode;
    updateGeometry();
    update();
}

int CCameraStateBaseBar::GetFullWidth() const
{
    // Doesn't depend on the current mode, so the row can tell when the texts fit again. A text 50
    // pixels wide gives 24 + 50 + 12 = 86.
    return fullIcon + (text.isEmpty() ? 0 : fontMetrics().horizontalAdvance(text) + textRoom);
}

QSize CCameraStateBaseBar::sizeHint() const
{
    return showsText() ? QSize(GetFullWidth(), qMax(fullIcon, fontMetrics().height()))
                       : QSize(iconSize(), iconSize());
}

void CCameraStateBaseBar::paintEvent(QPaintEvent*)
{
    const QColor backdrop(0, 0, 0, 153);
    const QColor alarmRed(245, 37, 44);
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(backdrop);
    // Half the height as radius turns a square badge into a disc and a wide one into a pill.
    painter.drawRoundedRect(rect(), height() / 2.0, height() / 2.0);
    // With text, the icon covers 5 to 28 and the text starts at 30.
    const QRect icon(showsText() ? 5 : 0, (height() - iconSize()) / 2, iconSize(), iconSize());
    QIcon(iconPath).paint(&painter, icon);
    if (!showsText()) return;
    painter.setPen(alarmRed);
    painter.drawText(rect().adjusted(icon.right() + 2, 0, 0, 0), Qt::AlignLeft | Qt::AlignVCenter, text);
}

CCameraStateParentBar::CCameraStateParentBar(QWidget* parent) : QWidget(parent)
{
    auto* row = new QHBoxLayout(this);
    row->setContentsMargins({});
    row->setSpacing(spacing);
}

CCameraStateBaseBar& CCameraStateParentBar::badge(Kind kind)
{
    // This refers to the map's own slot, which starts as null for a new kind, so the assignment
    // below stores the badge.
    CCameraStateBaseBar*& badge = badges[kind];
    if (badge) return *badge;
    badge = new CCameraStateBaseBar(this);
    // Otherwise it would appear together with the row before anyone asked for it.
    badge->hide();
    // Badges stand in the order of their first use, not in that of the enum.
    layout()->addWidget(badge);
    if (kind == Recording) {
        badge->SetIconAndText(":/VexaCore/Icon/Images/Public/Icon/device_record.svg", {});
        // Has to come after the call above, which sets the tool tip from the empty text.
        badge->setToolTip(tr("Recording"));
    } else if (kind == AudioAlarm) {
        badge->SetIconAndText(":/VexaCore/Icon/Images/Public/Icon/AudioAlarm.svg",
                              tr("Vexa-Core_Client.f4e65cb5a92f4a89aa04825c1e40681a.msg"));
    } else if (kind == LightAlarm) {
        badge->SetIconAndText(":/VexaCore/Icon/Images/Public/Icon/LightAlarm.svg",
                              tr("Vexa-Core_Client.c89206fe6dfb43afa0b44c6f7edc681e.msg"));
    }
    return *badge;
}

void CCameraStateParentBar::SetBarVisible(Kind kind, bool show)
{
    // Hiding a kind that was never used doesn't create its badge.
    if (show || badges.contains(kind)) badge(kind).setVisible(show);
}

void CCameraStateParentBar::SetAlarmBarInfo(int alarmType, const QString& text)
{
    badge(Alarm).SetIconAndText(alarmIcon(alarmType), text);
}

void CCameraStateParentBar::HideAllBars()
{
    for (const auto& [kind, badge] : badges) badge->hide();
}

bool CCameraStateParentBar::IsAnyBarShown() const
{
    // Counts badges that are switched on even while the row itself isn't on the screen.
    return std::ranges::any_of(badges, [](const auto& entry) { return !entry.second->isHidden(); });
}

void CCameraStateParentBar::SetBarSize(const QSize& window)
{
    constexpr int lowWindow = 100;
    int needed = 0;
    for (const auto& [kind, badge] : badges)
        if (!badge->isHidden()) needed += badge->GetFullWidth() + spacing;
    // A low window gets small icons however wide it is. Otherwise full widths of 86 and 24 need 89
    // + 27 = 116 pixels, so a window 110 wide drops the texts.
    const auto mode = window.height() < lowWindow ? CCameraStateBaseBar::SmallIcon
                      : needed > window.width()   ? CCameraStateBaseBar::IconOnly
                                                  : CCameraStateBaseBar::WithText;
    for (const auto& [kind, badge] : badges) badge->SetSizeMode(mode);
    // Applies the new badge sizes at once, not at the next layout event.
    layout()->activate();
    resize(layout()->sizeHint());
}
