#include "LiveViewAlarmControlModel.h"

#include <VexaGUIToolkit/ItemView.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QIcon>

namespace VexaPlayWindow
{

namespace
{

using ManagerParam = vexacore::IAbstractDeviceManagerObserver::Param;
using DeviceParam = vexacore::IAbstractDeviceObserver::Param;

struct Look
{
    const char* picture;
    const char* text;
    /** Lets the table shine through: full colours would outshine the alarms beside it. */
    QRgb background;
};

constexpr Look looks[] = {
    {":/Tool/Images/VideoC/Tool/on_nor.svg", "Enable", qRgba(0, 255, 0, 70)},
    {":/Tool/Images/VideoC/Tool/off_nor.svg", "Close", qRgba(255, 0, 0, 70)},
};

QStandardItem* textItem(const QString& text)
{
    auto* item = new QStandardItem(text);
    item->setEditable(false);
    item->setToolTip(VexaGUIToolkit::PlainTip(text));
    return item;
}

} // namespace

CLiveViewAlarmControlModel::CLiveViewAlarmControlModel(
    QObject* parent, std::shared_ptr<vexacore::IAbstractDeviceManager> devices)
    : QStandardItemModel(0, ColumnCount, parent), manager(std::move(devices))
{
    setHorizontalHeaderLabels({tr("DeviceIO"), tr("IPAddress"), tr("Operation")});
    for (int column : {Name, Address})
        horizontalHeaderItem(column)->setTextAlignment(Qt::AlignLeft | Qt::AlignVCenter);
    horizontalHeaderItem(Switch)->setTextAlignment(Qt::AlignCenter);
    if (manager) manager->registerObserver(this);
}

CLiveViewAlarmControlModel::~CLiveViewAlarmControlModel()
{
    if (manager) manager->syncUnregisterObserver(this);
    watch(nullptr);
}

bool CLiveViewAlarmControlModel::ShowDevice(const std::string& deviceId)
{
    removeRows(0, rowCount());
    shownId = deviceId;
    watch(manager ? manager->createDeviceCopy(deviceId) : nullptr);
    addOutputs();
    return device != nullptr;
}

void CLiveViewAlarmControlModel::watch(std::shared_ptr<vexacore::IAbstractDevice> next)
{
    if (device) device->unregisterObserver(this);
    device = std::move(next);
    if (device) device->registerObserver(this);
}

void CLiveViewAlarmControlModel::addOutputs()
{
    if (!device) return;
    std::vector<std::shared_ptr<vexacore::IAbstractAlarmOutput>> outputs;
    manager->createAllAlarmOutputCopys(outputs, shownId);
    for (const auto& output : outputs) {
        const DeviceInfo info{DeviceInfo::AlarmOutput, QString::fromStdString(output->GetName()),
                              QString::fromStdString(device->GetIPAddress()), output->GetID(), shownId};
        if (!ContainsDeviceInfo(info)) AddDeviceInfo(info);
    }
}

void CLiveViewAlarmControlModel::AddDeviceInfo(const DeviceInfo& info)
{
    auto* operation = new QStandardItem;
    operation->setEditable(false);
    operation->setData(info.kind, KindRole);
    operation->setData(QString::fromStdString(info.deviceId), DeviceIdRole);
    operation->setData(QString::fromStdString(info.outputId), OutputIdRole);
    operation->setTextAlignment(Qt::AlignCenter);
    // Alarm outputs stand together, above what the camera itself can do.
    int row = rowCount();
    while (info.kind == DeviceInfo::AlarmOutput && row > 0 &&
           index(row - 1, Switch).data(KindRole) != DeviceInfo::AlarmOutput)
        --row;
    insertRow(row, {textItem(info.name), textItem(info.address), operation});
    SetState(operation->index(), info.state);
}

void CLiveViewAlarmControlModel::UpdateDeviceInfo(const DeviceInfo& info)
{
    int row = rowOf(info);
    if (row == -1) row = rowNamedLike(info);
    if (row != -1) SetState(index(row, Switch), info.state);
}

void CLiveViewAlarmControlModel::RemoveDeviceInfo(const std::string& deviceId, const std::string& address,
                                                  const std::string& name)
{
    DeviceInfo info;
    info.deviceId = deviceId;
    info.address = QString::fromStdString(address);
    info.name = QString::fromStdString(name);
    if (!name.empty()) {
        const int row = rowNamedLike(info);
        if (row != -1) removeRow(row);
        return;
    }
    for (int row = rowCount() - 1; row >= 0; --row)
        if (isAt(row, info)) removeRow(row);
}

void CLiveViewAlarmControlModel::GetAllDeviceGUIDs(std::vector<std::string>& ids) const
{
    if (device) ids.push_back(shownId);
}

void CLiveViewAlarmControlModel::SetState(const QModelIndex& cell, int state)
{
    QStandardItem* item = itemFromIndex(cell);
    if (!item) return;
    const int shown = state == DeviceInfo::On ? DeviceInfo::On : DeviceInfo::Off;
    item->setData(shown, StateRole);
    item->setData(QIcon(looks[shown].picture).pixmap(40, 20), VexaGUIToolkit::RightPixmapRole);
    item->setToolTip(tr(looks[shown].text));
    item->setBackground(QColor::fromRgba(looks[shown].background));
}

int CLiveViewAlarmControlModel::rowOf(const std::string& deviceId, const std::string& outputId) const
{
    if (outputId.empty()) return -1;
    for (int row = 0; row < rowCount(); ++row) {
        const QModelIndex cell = index(row, Switch);
        if (cell.data(DeviceIdRole).toString().toStdString() == deviceId &&
            cell.data(OutputIdRole).toString().toStdString() == outputId)
            return row;
    }
    return -1;
}

int CLiveViewAlarmControlModel::rowNamedLike(const DeviceInfo& info) const
{
    for (int row = 0; row < rowCount(); ++row)
        if (isAt(row, info) && index(row, Name).data().toString() == info.name) return row;
    return -1;
}

bool CLiveViewAlarmControlModel::isAt(int row, const DeviceInfo& info) const
{
    return index(row, Switch).data(DeviceIdRole).toString().toStdString() == info.deviceId &&
           index(row, Address).data().toString() == info.address;
}

void CLiveViewAlarmControlModel::UpdateDeviceManager(const ManagerParam& param)
{
    QMetaObject::invokeMethod(this, [this, param] { onDeviceManager(param); });
}

void CLiveViewAlarmControlModel::UpdateDeviceState(const DeviceParam& param)
{
    QMetaObject::invokeMethod(this, [this, param] { onDevice(param); });
}

void CLiveViewAlarmControlModel::onDeviceManager(const ManagerParam& param)
{
    if (param.deviceId != shownId) return;
    if (param.change == ManagerParam::Added) {
        watch(manager->createDeviceCopy(shownId));
        addOutputs();
    } else if (param.change == ManagerParam::Removed) {
        watch(nullptr);
        for (int row = rowCount() - 1; row >= 0; --row)
            if (index(row, Switch).data(KindRole) == DeviceInfo::AlarmOutput) removeRow(row);
    }
}

void CLiveViewAlarmControlModel::onDevice(const DeviceParam& param)
{
    if (param.event == DeviceParam::Online) emit signalDeviceOnline(param.deviceId);
    if (param.deviceId != shownId) return;
    if (param.event == DeviceParam::AlarmOutputAdded) addOutputs();
    if (param.event != DeviceParam::AlarmOutputRemoved) return;
    const int row = rowOf(param.deviceId, param.outputId);
    if (row != -1) removeRow(row);
}

} // namespace VexaPlayWindow
