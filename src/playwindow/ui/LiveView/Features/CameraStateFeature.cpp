#include "CameraStateFeature.h"

#include "playwindow/controller/LiveView/GetDeviceRecordStateManager.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Vexacore/Camera.h>

using VexaPlayWindow::AlarmParam;
using VexaPlayWindow::CStreamPlayWindowAlarmListener;
using RecordStates = VexaPlayWindow::CGetDeviceRecordStateManager;

CameraStateFeature::CameraStateFeature(LivePane& pane) : pane(pane), row(new CCameraStateParentBar(&pane))
{
    row->hide();
    const RecordStates* states = RecordStates::CreateInstance();
    QObject::connect(states, &RecordStates::signalCameraShowChange, row, [this] { showRecording(); });
    QObject::connect(states, &RecordStates::signalDeviceRecordStateChange, row, [this] { showRecording(); });
    QObject::connect(&pane, &LivePane::signalOpenAudio, row,
                     [this](bool on) { showWarning(CCameraStateParentBar::AudioAlarm, on); });
    QObject::connect(&pane, &LivePane::signalOpenLight, row,
                     [this](bool on) { showWarning(CCameraStateParentBar::LightAlarm, on); });
}

CameraStateFeature::~CameraStateFeature()
{
    unregister();
    delete row;
}

void CameraStateFeature::allow(bool wanted)
{
    allowed = wanted;
    place();
}

void CameraStateFeature::suppress(bool wanted)
{
    suppressed = wanted;
    place();
}

void CameraStateFeature::pause()
{
    paused = true;
    pane.installEventFilter(this);
    pane.window()->installEventFilter(this);
    place();
}

bool CameraStateFeature::eventFilter(QObject* watched, QEvent* event)
{
    const bool resized = watched == &pane && event->type() == QEvent::Resize;
    const bool moved = watched == pane.window() && event->type() == QEvent::Move;
    if (resized || moved) {
        paused = false;
        pane.removeEventFilter(this);
        pane.window()->removeEventFilter(this);
        place();
    }
    return false;
}

void CameraStateFeature::started(vexacore::ICamera& camera)
{
    unregister();
    if (camera.GetChannelData().iChannelType != vexacore::CameraChannelData::Zero) {
        channel = {camera.GetChannelNo(), camera.GetDeviceID()};
        RecordStates::Instance()->AddChannel(channel->number, channel->device);
    }
    showRecording();
    showRunningAlarm();
}

void CameraStateFeature::stopping()
{
    unregister();
    shownAlarm.reset();
    row->HideAllBars();
    place();
}

void CameraStateFeature::unregister()
{
    RecordStates* states = RecordStates::Existing();
    if (channel && states) states->RemoveChannel(channel->number, channel->device);
    channel.reset();
}

void CameraStateFeature::showRecording()
{
    const RecordStates* states = RecordStates::Existing();
    row->SetBarVisible(CCameraStateParentBar::Recording,
                       channel && states && states->IsStarted() &&
                           states->GetRecordState(channel->number, channel->device));
    place();
}

void CameraStateFeature::alarmChanged(const std::string& cameraCode, const AlarmParam& alarm, bool start)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera || camera->GetElementCode() != cameraCode ||
        !CStreamPlayWindowAlarmListener::IsShownAlarmType(alarm.type))
        return;
    if (start)
        showAlarm(alarm);
    else if (shownAlarm &&
             !CStreamPlayWindowAlarmListener::Instance().IsCameraInAlarmOfType(camera, *shownAlarm))
        showRunningAlarm();
}

/** One of those that the camera still has, or none. */
void CameraStateFeature::showRunningAlarm()
{
    QVariantList running;
    CStreamPlayWindowAlarmListener::Instance().IsCameraInAlarm(pane.GetPreviewCamera(), running);
    if (!running.isEmpty()) return showAlarm(running.first().value<AlarmParam>());
    shownAlarm.reset();
    row->SetBarVisible(CCameraStateParentBar::Alarm, false);
    place();
}

void CameraStateFeature::showAlarm(const AlarmParam& alarm)
{
    shownAlarm = alarm.type;
    row->SetAlarmBarInfo(alarm.type, alarm.text);
    row->SetBarVisible(CCameraStateParentBar::Alarm, true);
    place();
}

void CameraStateFeature::showWarning(CCameraStateParentBar::Kind kind, bool on)
{
    row->SetBarVisible(kind, on && pane.GetPreviewCamera());
    place();
}

/** Below the title and the state strip, which come and go. */
void CameraStateFeature::place()
{
    constexpr int titleHeight = 24;
    const int margin = pane.width() > 130 ? 10 : 5;
    row->SetBarSize(pane.size());
    row->move(pane.width() - row->width() - margin - 1, titleHeight + margin);
    row->setVisible(allowed && !suppressed && !paused && row->IsAnyBarShown());
}
