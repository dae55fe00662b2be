/*
 * Shows small state icons in a strip at the upper right of a pane. Each state has a label and a
 * flag of its own; ShowState and HideState change these, then RefreshVisible places the strip,
 * shows or hides it and signals the change. The flags are also kept up while the strip is
 * disabled. The speed has no kind of its own and goes along with playback.
 */
#include "StreamPlayStateBar.h"

#include "../StyleWhenShown.h"

#include <QHBoxLayout>
#include <QLabel>
#include <algorithm>
#include <cstdlib>

namespace
{

constexpr int barHeight = 24;

QString imageStyle(const char* path) { return QStringLiteral("QLabel{image: url(%1);}").arg(path); }

const QString recordStyle = imageStyle(":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Record_sli.svg");

} // namespace

CStreamPlayStateBar::CStreamPlayStateBar(int margin, QWidget* parent, int topOffset)
    : QFrame(parent), pane(parent), margin(margin), topOffset(topOffset)
{
    auto* layout = new QHBoxLayout(this);
    layout->setSpacing(0);
    layout->setContentsMargins(0, 0, 0, 0);
    setSizePolicy(QSizePolicy::Minimum, QSizePolicy::Minimum);
    setMinimumSize(0, barHeight);
    setMaximumSize(QWIDGETSIZE_MAX, barHeight);

    record = makeState("m_pLabRecordState", 24);
    talk = makeState("m_pLabTalkState", 24);
    voice = makeState("m_pLabVoiceState", 24);
    playback = makeState("m_pLabPlaybackState", 24);
    speed = makeState("m_pLabPlaybackSpeed", 32);

    StyleWhenShown::set(record.label, recordStyle);
    StyleWhenShown::set(talk.label,
                        imageStyle(":/VexaCore/Toolbar/Images/Public/Control/Toolbar/TwoWayVoice.png"));
    StyleWhenShown::set(voice.label, imageStyle(":/VexaGUIToolkit/Volume/Images/Volume/OpenSound.png"));
    StyleWhenShown::set(playback.label,
                        imageStyle(":/VexaCore/Toolbar/Images/Public/Control/Toolbar/SwitchCamera.png"));
    speed.label->setText(GetSpeedText(-4));
    speed.label->setAlignment(Qt::AlignCenter);
    hide();
}

CStreamPlayStateBar::State CStreamPlayStateBar::makeState(const char* name, int width)
{
    auto* label = new QLabel(this);
    label->setObjectName(name);
    label->setFixedSize(width, barHeight);
    label->hide();
    layout()->addWidget(label);
    return {label};
}

CStreamPlayStateBar::State* CStreamPlayStateBar::stateOf(int kind)
{
    switch (kind) {
    case Playback:
        return &playback;
    case Sound:
        return &voice;
    case TwoWayTalk:
        return &talk;
    case ScheduleRecord:
        return &record;
    default:
        return nullptr;
    }
}

void CStreamPlayStateBar::show(State& state, bool shown)
{
    // The flag is kept because a label's visibility also depends on the strip and the pane, which
    // may be hidden.
    state.shown = shown;
    state.label->setVisible(shown);
}

void CStreamPlayStateBar::ShowState(int kind)
{
    // An unknown kind changes no icon, but an enabled strip still appears.
    if (State* state = stateOf(kind)) show(*state, true);
    if (kind == ScheduleRecord) record.label->setToolTip(tr("ManualRecording"));
    RefreshVisible(true);
}

void CStreamPlayStateBar::HideState(int kind)
{
    if (State* state = stateOf(kind)) show(*state, false);
    // A speed means nothing without its playback, so it goes too.
    if (kind == Playback) show(speed, false);
    RefreshVisible(false);
}

void CStreamPlayStateBar::HideAll()
{
    for (State* state : {&record, &talk, &voice, &playback, &speed}) show(*state, false);
    // Unlike HideState, this sends no signal about the size.
    hide();
}

bool CStreamPlayStateBar::IsAllHidden() const
{
    return !record.shown && !talk.shown && !voice.shown && !playback.shown && !speed.shown;
}

void CStreamPlayStateBar::RefreshVisible(bool showWhenEmpty)
{
    // A disabled strip stays hidden, is not placed and sends no signal.
    if (!barEnabled) {
        hide();
        return;
    }
    // Placed before it is shown, so that it doesn't appear at its old position.
    UpdatePosition();
    setVisible(showWhenEmpty || !IsAllHidden());
    emit signalSizeChange();
}

void CStreamPlayStateBar::SetStateBarEnabled(bool enabled)
{
    barEnabled = enabled;
    setMaximumWidth(enabled ? QWIDGETSIZE_MAX : 0); // the title takes the room that the strip leaves
    // Enabling doesn't show the strip by itself; the next ShowState, or a HideState that leaves a
    // state on, does.
    if (!enabled) hide();
}

void CStreamPlayStateBar::SetRightOffset(int offset)
{
    // A negative offset counts as 0, so the strip isn't pushed out past the right edge.
    rightOffset = std::max(offset, 0);
    UpdatePosition();
}

void CStreamPlayStateBar::UpdatePosition()
{
    // The width must be up to date first, since the strip is aligned to the right: in a pane 400
    // wide, with margin 2, no offset and a width of 48, it starts at 350.
    adjustSize();
    setGeometry(pane->width() - rightOffset - margin - width(), margin + topOffset, width(), barHeight);
}

void CStreamPlayStateBar::SetPlaybackSpeed(int step)
{
    const QString text = GetSpeedText(step);
    // An empty text means a step out of range, which takes the speed off the strip.
    if (text.isEmpty()) {
        show(speed, false);
    } else {
        speed.label->setText(text);
        // The playback icon must really be on the screen; otherwise the text is stored but the
        // label stays as it is.
        if (playback.label->isVisible()) show(speed, true);
    }
    UpdatePosition();
}

QString CStreamPlayStateBar::GetSpeedText(int step) const
{
    // Steps are powers of two from -4 to 4: 3 gives 8x, 0 gives 1x and -2 gives 1/4x.
    if (std::abs(step) > 4) return {};
    const QString factor = QString::number(1 << std::abs(step)) + "x";
    return step < 0 ? "1/" + factor : factor;
}
