#include "AlarmOutputFeature.h"

#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/LiveView/ToolBar/AlarmIOControlWidget.h"

#include <Vexacore/Camera.h>

#include <QScreen>

using VexaPlayWindow::CAlarmIOControlWidget;
using Type = CLiveViewMenuMgr::LiveViewActionType;

AlarmOutputFeature::~AlarmOutputFeature() { delete outputs; }

std::vector<PaneAction> AlarmOutputFeature::actions()
{
    return {{Type::AlarmOutput, [this](auto&) { open(); }}};
}

void AlarmOutputFeature::started(vexacore::ICamera& camera)
{
    // Devices of all other categories are intercoms, access controllers and the like.
    constexpr int videoDevice = 0;
    pane.GetMenu()->SetActionVisible(Type::AlarmOutput,
                                     camera.GetDeviceData().iDeviceCategory == videoDevice);
}

void AlarmOutputFeature::stopping()
{
    if (!outputs) return;
    outputs->hide();
    // Nobody follows any more whether the device's own warnings still run.
    outputs->SetDeviceID({});
}

/** Below the pane where the mouse is, or above its tool bar when there is no room on the screen. */
void AlarmOutputFeature::open()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    if (!outputs) {
        outputs = new CAlarmIOControlWidget(&pane);
        // The tool bar would cut it off.
        outputs->setWindowFlags(Qt::Dialog | Qt::FramelessWindowHint | Qt::WindowStaysOnTopHint);
        QObject::connect(outputs, &CAlarmIOControlWidget::signalOpenAudio, &pane, &LivePane::signalOpenAudio);
        QObject::connect(outputs, &CAlarmIOControlWidget::signalOpenLight, &pane, &LivePane::signalOpenLight);
    }
    outputs->SetDeviceID(camera->GetDeviceID());
    const vexacore::CameraAbility ability = camera->GetAbility();
    outputs->RefreshAlarmOutputs(ability.bAudibleWarning, ability.bWarningLight);

    constexpr int toolBarHeight = 24;
    const QRect room = pane.screen()->availableGeometry();
    const QPoint bottom = pane.mapToGlobal({0, pane.height()});
    QRect place({QCursor::pos().x(), bottom.y()}, outputs->size());
    if (place.bottom() > room.bottom()) place.moveBottom(bottom.y() - toolBarHeight - 1);
    place.moveLeft(qBound(room.left(), place.left(), qMax(room.left(), room.right() + 1 - place.width())));
    outputs->move(place.topLeft());
    outputs->show();
    outputs->setFocus(Qt::MouseFocusReason);
}
