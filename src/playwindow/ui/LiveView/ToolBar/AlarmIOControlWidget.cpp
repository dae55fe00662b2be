#include "AlarmIOControlWidget.h"

#include "LiveViewAlarmControlModel.h"

#include <Brenlow/DeviceManager.h>
#include <Halvine/ErrorInfoMgr.h>
#include <Morvant/Abilities.h>
#include <Tessly/Requests.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/WaitDialog.h>

#include <QApplication>
#include <QHeaderView>
#include <QPainter>
#include <QVBoxLayout>

namespace VexaPlayWindow
{

namespace
{

using Model = CLiveViewAlarmControlModel;

/** Draws the switch of a row in the middle of its cell. */
class SwitchDelegate : public QStyledItemDelegate
{
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    void paint(QPainter* painter, const QStyleOptionViewItem& option, const QModelIndex& index) const override
    {
        QStyledItemDelegate::paint(painter, option, index);
        const auto picture = index.data(VexaGUIToolkit::RightPixmapRole).value<QPixmap>();
        QRect place(QPoint(), picture.size() / picture.devicePixelRatio());
        place.moveCenter(option.rect.center());
        painter->drawPixmap(place, picture);
    }
};

/** What a click asks of the device; run on another thread. */
struct SwitchOrder
{
    int kind;
    std::string device;
    std::string output;
    bool on;

    bool operator()() const
    {
        if (kind != DeviceInfo::AlarmOutput) return warn();
        protocol::AlarmOutputControl request;
        request.enable = on;
        return tsly::CAlarmoutputComm::requestControl(device, output, request);
    }

private:
    bool warn() const
    {
        const int login = brenlow::CDeviceUserIDManager::getDeviceUserID(device);
        std::uint32_t status = 0;
        return kind == DeviceInfo::AudibleWarning
                   ? Morvant::JsonConfigApp::SetAudioAlarmInfo(command<Morvant::setAudioAlarmConfig>(),
                                                               status, login)
                   : Morvant::JsonConfigApp::SetLightAlarmConfig(command<Morvant::setLightAlarmConfig>(),
                                                                 status, login);
    }
    template <class Command>
    Command command() const
    {
        Command command;
        command.action = on ? "start" : "stop";
        command.times = 5;
        return command;
    }
};

std::vector<DeviceInfo> readStates(const std::string& device)
{
    protocol::AlarmOutputInfoData reply;
    std::vector<DeviceInfo> outputs;
    if (!tsly::CAlarmoutputComm::requestSingleDeviceAlarmoutput(reply, device)) return outputs;
    for (const auto& output : reply.alarmOutputInfo.alarmOutputParamList)
        outputs.push_back({DeviceInfo::AlarmOutput, QString::fromStdString(output.name),
                           QString::fromStdString(output.deviceIp), output.guid, output.deviceGuid,
                           output.state ? DeviceInfo::On : DeviceInfo::Off});
    return outputs;
}

} // namespace

CAlarmIOControlWidget::CAlarmIOControlWidget(QWidget* parent)
    : QFrame(parent),
      messages(this, "VexaPlayWindow::CAlarmIOControlWidget"),
      view(new VexaGUIToolkit::CTableView(this)),
      model(new Model(view, std::make_shared<brenlow::CDeviceManagerDelegate>()))
{
    setObjectName("AlarmIOControlWidget");
    setWindowFlags(Qt::FramelessWindowHint);
    setFixedWidth(320);
    auto* column = new QVBoxLayout(this);
    column->setContentsMargins({});
    column->addWidget(view);

    view->setObjectName("m_pTreeView");
    view->setFrameShape(QFrame::NoFrame);
    view->setSelectionMode(QAbstractItemView::NoSelection);
    view->setFocusPolicy(Qt::NoFocus);
    view->setModel(model);
    view->SetEmptyText(tr("NoAlarmOutputs"));
    view->setItemDelegateForColumn(Model::Switch, new SwitchDelegate(view));
    view->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    view->header()->setStretchLastSection(false);
    view->header()->setSectionResizeMode(Model::Name, QHeaderView::Stretch);
    view->header()->setSectionResizeMode(Model::Address, QHeaderView::ResizeToContents);
    view->header()->setSectionResizeMode(Model::Switch, QHeaderView::Fixed);
    view->header()->resizeSection(Model::Switch, 72);
    for (const auto change : {&Model::rowsInserted, &Model::rowsRemoved})
        connect(model, change, this, &CAlarmIOControlWidget::fitRows);
    fitRows();
    connect(view, &VexaGUIToolkit::CTableView::SignalClicked, this, &CAlarmIOControlWidget::click);
}

/**
 * It closes when the user turns away, but not for a message of its own. That one may be gone already when the window
 * system tells of it, hence the look at the mouse.
 */
bool CAlarmIOControlWidget::event(QEvent* event)
{
    const bool turnsAway = event->type() == QEvent::Leave || event->type() == QEvent::WindowDeactivate;
    if (turnsAway && isWindow() && !QApplication::activeModalWidget() && !geometry().contains(QCursor::pos()))
        hide();
    return QFrame::event(event);
}

void CAlarmIOControlWidget::fitRows()
{
    constexpr int fewest = 2;
    constexpr int most = 6;
    constexpr int borders = 2;
    view->ensurePolished();
    const int row = qMax(32, view->sizeHintForRow(0));
    setFixedHeight(view->header()->sizeHint().height() + row * qBound(fewest, model->rowCount(), most) +
                   borders);
}

void CAlarmIOControlWidget::SetDeviceID(const std::string& next)
{
    if (next == deviceId) return;
    deviceId = next;
    audio.on = light.on = false;
}

void CAlarmIOControlWidget::RefreshAlarmOutputs(bool showAudio, bool showLight)
{
    audio.shown = showAudio;
    light.shown = showLight;
    if (model->ShowDevice(deviceId)) askForStates();
    addWarning(DeviceInfo::AudibleWarning, "AudibleWarning", audio);
    addWarning(DeviceInfo::Light, "Vexa-Core_Client.792bab7e3cf644ddb72e7041ec6ce569.msg", light);
}

void CAlarmIOControlWidget::addWarning(int kind, const char* name, const Warning& warning)
{
    if (warning.shown)
        model->AddDeviceInfo({.kind = kind,
                              .name = messages.text(name),
                              .deviceId = deviceId,
                              .state = warning.on ? DeviceInfo::On : DeviceInfo::Off});
}

void CAlarmIOControlWidget::askForStates()
{
    tasks.forget();
    tasks.run([device = deviceId] { return readStates(device); },
              [this](const std::vector<DeviceInfo>& outputs) {
                  for (const DeviceInfo& output : outputs) model->UpdateDeviceInfo(output);
              });
}

void CAlarmIOControlWidget::onHideAudio()
{
    audio.on = false;
    RefreshAlarmOutputs(audio.shown, light.shown);
}

void CAlarmIOControlWidget::onHideLight()
{
    light.on = false;
    RefreshAlarmOutputs(audio.shown, light.shown);
}

void CAlarmIOControlWidget::click(const QModelIndex& cell)
{
    using Permissions = Halvine::CPermissionManager;
    if (cell.column() != Model::Switch) return;
    // A refusal is shown, and the pop-up or the row may be gone when that returns.
    const QPointer<CAlarmIOControlWidget> self = this;
    const QPersistentModelIndex row = cell;
    const std::string device = cell.data(Model::DeviceIdRole).toString().toStdString();
    const bool isOutput = cell.data(Model::KindRole) == DeviceInfo::AlarmOutput;
    if (!Permissions::verityResPermission(Permissions::Device, Permissions::UseDevice, device, this)) return;
    if (!self || (isOutput && !messages.allows(Permissions::AlarmOutput, device))) return;
    if (self && row.isValid()) switchOver(row);
}

void CAlarmIOControlWidget::switchOver(const QModelIndex& cell)
{
    const SwitchOrder order{cell.data(Model::KindRole).toInt(),
                            cell.data(Model::DeviceIdRole).toString().toStdString(),
                            cell.data(Model::OutputIdRole).toString().toStdString(),
                            cell.data(Model::StateRole) != DeviceInfo::On};
    const QPointer<CAlarmIOControlWidget> self = this;
    const QPersistentModelIndex row = cell;
    // A state that was asked for before the switch would undo what the user sees.
    tasks.forget();
    const bool done = VexaGUIToolkit::CWaitWatcher::RunWithWaitDialog(order, this, QObject::tr("Processing"));
    if (!self) return;
    if (row.isValid() && done) model->SetState(row, order.on ? DeviceInfo::On : DeviceInfo::Off);
    askForStates();
    if (!done) {
        const char* failures[] = {nullptr, "Vexa-Core_Client.d30356f5e80d41b09e21b072f68988d0.msg",
                                  "Vexa-Core_Client.9a218f69c45a418cb9eb0518e78cc342.msg"};
        messages.noteFailure(order.kind == DeviceInfo::AlarmOutput ? Halvine::CErrorInfoMgr::GetErrorInfo()
                                                                   : messages.text(failures[order.kind]));
        return;
    }
    noteWarning(order.kind, order.device, order.on);
}

void CAlarmIOControlWidget::noteWarning(int kind, const std::string& device, bool on)
{
    if (kind == DeviceInfo::AlarmOutput || device != deviceId) return;
    (kind == DeviceInfo::AudibleWarning ? audio : light).on = on;
    if (kind == DeviceInfo::AudibleWarning)
        emit signalOpenAudio(on);
    else
        emit signalOpenLight(on);
}

} // namespace VexaPlayWindow
