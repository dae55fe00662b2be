#include "StreamPlayBackStateBarSupportTimeSlider.h"

#include "RecordingSpans.h"
#include "playwindow/controller/Playback/InstantPlaybackController.h"

#include <VexaGUIToolkit/ComboBox.h>

#include <QHBoxLayout>
#include <QLabel>
#include <QSignalBlocker>
#include <QSlider>
#include <QToolButton>

#include <algorithm>

using VexaGUIToolkit::CComboBox;
using VexaGUIToolkit::CMultiTimeSlider;

#define TOOL_ICON(name) ":/VexaGUIToolkit/Images/" name ".svg"

namespace VexaPlayWindow
{

using Bar = CStreamPlayBackStateBarSupportTimeSlider;
using Playback = CInstantPlaybackController;

namespace
{

constexpr std::int64_t firstRecording = -1;
constexpr std::int64_t lastRecording = 4294967295;
constexpr int slowest = -4;
constexpr int fastest = 4;
constexpr int loudest = 65535;
constexpr int spanAtStart = 3600;

constexpr struct
{
    const char* text;
    unsigned seconds;
} searchLengths[] = {{"10s", 10}, {"30s", 30}, {"60s", 60}, {"5min", 300}, {"15min", 900}};

QString speedText(int step)
{
    return step < 0 ? QStringLiteral("1/%1x").arg(1 << -step) : QStringLiteral("%1x").arg(1 << step);
}

} // namespace

struct Bar::Tool
{
    Button button;
    const char* icon;
    const char* text;
    void (*run)(Bar&);
    bool needsPlayback = true;
};

const Bar::Tool Bar::tools[] = {
    {StepBack, TOOL_ICON("StepBack"), "SingleFrameReverse", [](Bar& bar) { bar.step(true); }},
    {PlayBackwards, TOOL_ICON("PlayBack"), "BackPlay", [](Bar& bar) { bar.play(true); }},
    {Stop, TOOL_ICON("Stop"), "Stop", [](Bar& bar) { bar.playback->StopPlayback(); }},
    {Play, TOOL_ICON("Play"), "PlayVideo", [](Bar& bar) { bar.play(false); }},
    {Step, TOOL_ICON("SingleFrame"), "SingleFrame", [](Bar& bar) { bar.step(false); }},
    {Slower, TOOL_ICON("Slower"), "SlowForward", [](Bar& bar) { bar.changeSpeed(-1); }},
    {Faster, TOOL_ICON("Faster"), "FastForward", [](Bar& bar) { bar.changeSpeed(1); }},
    {Search, TOOL_ICON("Search"), "Vexa-Core_Client.bcd060b1f18142ab93d03708e7c98d04.name",
     [](Bar& bar) { emit bar.SignalClickedAcuSearch(); }},
    {Sound, TOOL_ICON("SoundOff"), "CancelTheMute", [](Bar& bar) { bar.playback->ToggleSound(); }},
    {FullScreen, TOOL_ICON("FullScreen"), "FullScreen", [](Bar& bar) { emit bar.SignalClickedFullScreen(); },
     false},
    {ZoomOut, TOOL_ICON("ZoomOut"), "ZoomOut", [](Bar& bar) { bar.timeSlider->OnSlotZoomOut(); }},
    {ZoomIn, TOOL_ICON("ZoomIn"), "ZoomIn", [](Bar& bar) { bar.timeSlider->OnSlotZoomIn(); }},
};

CStreamPlayBackStateBarSupportTimeSlider::CStreamPlayBackStateBarSupportTimeSlider(Playback* playback,
                                                                                   QWidget* parent)
    : QFrame(parent),
      playback(playback),
      lengths(new CComboBox(this)),
      speed(new QLabel(this)),
      volume(new QSlider(Qt::Horizontal, this)),
      timeSlider(new CMultiTimeSlider(this))
{
    timeSlider->SetSpan(spanAtStart);
    createRow();
    connect(timeSlider, &CMultiTimeSlider::SignalCutTimeChanged, this, &Bar::SignalCutTimeChanged);
    connectPlayback();
    showState();
}

void Bar::createRow()
{
    auto* row = new QHBoxLayout;
    row->setSpacing(6);
    for (const Tool& tool : tools) {
        if (tool.button == Search) row->addStretch();
        auto* button = buttons[tool.button] = new QToolButton(this);
        button->setFixedSize(24, 24);
        button->setIcon(QIcon(tool.icon));
        button->setToolTip(tr(tool.text));
        connect(button, &QToolButton::clicked, this, [this, &tool] {
            if (tool.needsPlayback && !playback) return;
            tool.run(*this);
            showState();
        });
        row->addWidget(button);
        if (tool.button == Stop) row->addWidget(lengths);
        if (tool.button == Slower) row->addWidget(speed);
        if (tool.button == Sound) row->addWidget(volume);
    }
    buttons[FullScreen]->hide();
    speed->setFixedWidth(40);
    speed->setAlignment(Qt::AlignCenter);
    volume->setRange(0, loudest);
    volume->setFixedWidth(60);

    for (const auto& length : searchLengths) lengths->addItem(length.text, length.seconds);
    SetPlaybackTimeValue(30);
    lengths->hide();
    connect(lengths, qOverload<int>(&QComboBox::currentIndexChanged), this,
            [this] { emit SignalPlaybackTimeChanged(lengths->currentData().toUInt()); });

    auto* rows = new QVBoxLayout(this);
    rows->setContentsMargins({});
    rows->setSpacing(4);
    rows->addLayout(row);
    rows->addWidget(timeSlider);
}

void Bar::connectPlayback()
{
    if (!playback) return;
    connect(playback, &Playback::SignalUpdateOSDTime, this, &Bar::OnUpdateTimeSlider);
    connect(playback, &Playback::SignalPlayStateChanged, this, &Bar::showState);
    connect(playback, &Playback::SignalPlaybackStopped, this, &Bar::showState);
    connect(playback, &Playback::SignalSearchFileSucc, this, &Bar::showRecordings);
    connect(timeSlider, &CMultiTimeSlider::SignalMouseClick, playback, &Playback::SetPlaybackTime);
    connect(volume, &QSlider::valueChanged, playback, &Playback::SetVolume);
}

void Bar::SetPlaybackTimeValue(unsigned seconds)
{
    const QSignalBlocker quiet(lengths);
    lengths->setCurrentIndex(lengths->findData(seconds));
}

void Bar::SetPlaybackTimeVisible(bool visible) { lengths->setVisible(visible); }

void Bar::SetFullScreenButtonVisible(bool visible) { buttons[FullScreen]->setVisible(visible); }

void Bar::SetPlaybackControlsVisible(bool visible)
{
    for (const Button button : {StepBack, PlayBackwards, Step, Slower, Faster})
        buttons[button]->setVisible(visible);
    speed->setVisible(visible);
}

void Bar::SetAcuSearchVisible(bool visible)
{
    searchWanted = visible;
    showState();
}

void Bar::AddCutTime(const QDateTime& begin, const QDateTime& end) { timeSlider->AddCutTime(begin, end); }

void Bar::ClearPlayback()
{
    if (playback) playback->ResetPlayback();
    timeSlider->ClearTime();
    timeSlider->AddCutTime({}, {});
}

void Bar::start(bool backwards, std::int64_t time)
{
    if (backwards)
        playback->StartReversePlayback(time);
    else
        playback->StartPlayback(time);
}

/** Goes on from here in the other direction. Until a start has brought a picture, nobody knows where that is. */
void Bar::turn(bool backwards)
{
    if (playback->GetOSDTime() > 0) start(backwards, playback->GetOSDTime());
}

/** The button of the direction in which it plays already is a pause button. */
void Bar::play(bool backwards)
{
    const auto plays = [this](bool back) {
        return back ? playback->IsReversePlaybacking() : playback->IsSequencePlaybacking();
    };
    if (plays(!backwards))
        turn(backwards);
    else if (playback->IsPause())
        playback->Pause(false);
    else if (playback->IsFrame())
        playback->Normal();
    else if (plays(backwards))
        playback->Pause(true);
    else
        start(backwards, startTime.isValid() ? startTime.toSecsSinceEpoch()
                         : backwards         ? lastRecording
                                             : firstRecording);
}

void Bar::step(bool backwards)
{
    if (playback->IsPause()) playback->Pause(false);
    if (backwards != playback->IsReversePlaybacking()) turn(backwards);
    if (backwards == playback->IsReversePlaybacking()) playback->Frame();
}

void Bar::changeSpeed(int by) { playback->SetPlaySpeed(playback->GetPlaybackSpeed() + by); }

void Bar::showRecordings()
{
    const auto files = playback->GetPlaybackFiles();
    if (files.empty()) return;
    VexaPlayWindow::showRecordings(*timeSlider, files);
    std::int64_t begin = 0, end = 0;
    playback->GetFilesTimeRange(begin, end);
    if (resetsSpan) timeSlider->SetSpan(spanAtStart);
    timeSlider->SetCurrentTime(startTime.isValid() ? startTime.toSecsSinceEpoch() : begin);
}

void Bar::OnUpdateTimeSlider(time_t tmPlay)
{
    timeSlider->SetPlayTime(tmPlay);
    timeSlider->SetCurrentTime(tmPlay);
}

void Bar::showState()
{
    const bool plays = playback && playback->IsEnable() && playback->IsPlaybacking();
    const bool moves = plays && !playback->IsPause() && !playback->IsFrame();
    const bool back = plays && playback->IsReversePlaybacking();
    const bool canTurn = plays && playback->IsPlaybackButtonsEnabled();
    const int step = playback ? playback->GetPlaybackSpeed() : 0;
    const auto offerPause = [&](Button button, const char* icon, const char* text, bool pauses) {
        buttons[button]->setIcon(QIcon(pauses ? TOOL_ICON("Pause") : icon));
        buttons[button]->setToolTip(tr(pauses ? "Pause" : text));
    };
    offerPause(Play, TOOL_ICON("Play"), "PlayVideo", moves && !back);
    offerPause(PlayBackwards, TOOL_ICON("PlayBack"), "BackPlay", moves && back);
    buttons[Stop]->setEnabled(plays);
    buttons[Step]->setEnabled(plays && !playback->IsDigitalZoom());
    buttons[StepBack]->setEnabled(canTurn && !playback->IsDigitalZoom());
    buttons[PlayBackwards]->setEnabled(canTurn);
    buttons[Slower]->setEnabled(moves && step > slowest);
    buttons[Faster]->setEnabled(moves && step < fastest);
    speed->setText(speedText(step));
    buttons[Search]->setVisible(plays && searchWanted);

    const bool loud = plays && playback->IsOpenSound();
    buttons[Sound]->setVisible(plays && playback->IsMappedEnabled());
    buttons[Sound]->setIcon(QIcon(loud ? TOOL_ICON("Sound") : TOOL_ICON("SoundOff")));
    buttons[Sound]->setToolTip(tr(loud ? "Mute" : "CancelTheMute"));
    volume->setVisible(loud);
    const QSignalBlocker quiet(volume);
    if (loud) volume->setValue(playback->GetVolume());
}

} // namespace VexaPlayWindow
