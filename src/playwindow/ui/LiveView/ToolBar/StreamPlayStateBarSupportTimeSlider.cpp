#include "StreamPlayStateBarSupportTimeSlider.h"

#include "StreamPlayToolBar.h"
#include "playwindow/controller/Playback/InstantPlaybackController.h"
#include "playwindow/ui/Playback/RecordingSpans.h"

#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <QMouseEvent>
#include <QVBoxLayout>

using VexaGUIToolkit::CMultiTimeSlider;

namespace VexaPlayWindow
{

namespace
{

constexpr int spanAtStart = 30 * 60;

bool hasTime(PaneToolBar type) { return type == PaneToolBar::Playback || type == PaneToolBar::TaskPlayback; }

} // namespace

CStreamPlayStateBarSupportTimeSlider::CStreamPlayStateBarSupportTimeSlider(const CLiveViewMenuMgr& liveView,
                                                                           QWidget* parent)
    : QFrame(parent), timeSlider(new CMultiTimeSlider(this)), toolBar(new CStreamPlayToolBar(liveView, this))
{
    setCursor(Qt::ArrowCursor);
    auto* rows = new QVBoxLayout(this);
    rows->setContentsMargins({});
    rows->setSpacing(0);
    rows->addWidget(timeSlider);
    rows->addWidget(toolBar);
    timeSlider->hide();
    timeSlider->installEventFilter(this);
    connect(timeSlider, &CMultiTimeSlider::SignalMouseClick, this, [this](time_t time) {
        if (type == PaneToolBar::TaskPlayback) emit signalTaskPlaybackSetTime(time);
    });
    connect(toolBar, &CStreamPlayToolBar::SignalToolButtonPressed, this,
            &CStreamPlayStateBarSupportTimeSlider::SignalToolBarClicked);
}

void CStreamPlayStateBarSupportTimeSlider::SetPlayback(CInstantPlaybackController* playback)
{
    using Playback = CInstantPlaybackController;
    toolBar->SetPlaybackMenu(playback->GetPlaybackMenu());
    connect(playback, &Playback::SignalUpdateOSDTime, this,
            &CStreamPlayStateBarSupportTimeSlider::OnUpdateTimeSlider);
    connect(playback, &Playback::wentTo, this, &CStreamPlayStateBarSupportTimeSlider::OnUpdateTimeSlider);
    connect(playback, &Playback::SignalPlaybackStopped, this,
            &CStreamPlayStateBarSupportTimeSlider::OnStopPlayBack);
    connect(playback, &Playback::SignalSearchFileSucc, this,
            [this, playback] { onTaskSearchFileSucceed(playback->GetPlaybackFiles()); });
    connect(timeSlider, &CMultiTimeSlider::SignalMouseClick, playback, [this, playback](time_t time) {
        if (type == PaneToolBar::Playback) playback->SetPlaybackTime(time);
    });
}

void CStreamPlayStateBarSupportTimeSlider::SetToolBarType(PaneToolBar next)
{
    if (isLocked || type == next) return;
    type = next;
    startsAnew = true;
    timeSlider->setVisible(hasTime(type));
    toolBar->SetToolBarType(type);
}

int CStreamPlayStateBarSupportTimeSlider::GetToolBarHeight() const
{
    return toolBar->height() + (hasTime(type) ? timeSlider->height() : 0);
}

void CStreamPlayStateBarSupportTimeSlider::onTaskSearchFileSucceed(
    const std::vector<Davrel::CPlaybackFile*>& vsFiles)
{
    showRecordings(*timeSlider, vsFiles);
}

void CStreamPlayStateBarSupportTimeSlider::OnUpdateTimeSlider(time_t tmPlay)
{
    timeSlider->SetPlayTime(tmPlay);
    if (!std::exchange(startsAnew, false)) return;
    timeSlider->SetSpan(spanAtStart);
    timeSlider->SetCurrentTime(tmPlay);
}

bool CStreamPlayStateBarSupportTimeSlider::eventFilter(QObject* watched, QEvent* event)
{
    if (event->type() == QEvent::MouseButtonPress) emit SignalToolBarClicked();
    return QFrame::eventFilter(watched, event);
}

// What isn't taken here reaches the pane, which would steer the camera with it.
void CStreamPlayStateBarSupportTimeSlider::mousePressEvent(QMouseEvent*) { emit SignalToolBarClicked(); }
void CStreamPlayStateBarSupportTimeSlider::mouseMoveEvent(QMouseEvent*) {}
void CStreamPlayStateBarSupportTimeSlider::mouseReleaseEvent(QMouseEvent*) {}
void CStreamPlayStateBarSupportTimeSlider::mouseDoubleClickEvent(QMouseEvent*) {}
void CStreamPlayStateBarSupportTimeSlider::wheelEvent(QWheelEvent*) {}

} // namespace VexaPlayWindow
