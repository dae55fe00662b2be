#pragma once

#include <Vexacore/DeviceManager.h>

#include <QStandardItemModel>

namespace VexaPlayWindow
{

/** Something that the alarm-output pop-up switches. */
struct DeviceInfo
{
    enum Kind
    {
        AlarmOutput = 0,
        AudibleWarning = 1,
        Light = 2
    };
    /** The number of a switch tells what a click does to it. */
    enum State
    {
        On = 0,
        Off = 1
    };

    int kind = AlarmOutput;
    QString name;
    QString address = {};
    /** The platform's id of an alarm output; empty for the others. */
    std::string outputId = {};
    std::string deviceId;
    int state = Off;
};

/**
 * The rows of the alarm-output pop-up: name, address and switch. While the device that it watches gets or loses alarm
 * outputs, their rows come and go. GUI thread, but for the device's notices.
 */
class CLiveViewAlarmControlModel : public QStandardItemModel,
                                   private vexacore::IAbstractDeviceManagerObserver,
                                   private vexacore::IAbstractDeviceObserver
{
    Q_OBJECT

public:
    enum Column
    {
        Name,
        Address,
        Switch,
        ColumnCount
    };
    /** What the cell of the switch carries besides its picture. */
    enum Role
    {
        KindRole = Qt::UserRole,
        DeviceIdRole = 706,
        OutputIdRole = 733,
        StateRole = 734
    };

    CLiveViewAlarmControlModel(QObject* parent, std::shared_ptr<vexacore::IAbstractDeviceManager> manager);
    ~CLiveViewAlarmControlModel() override;

    /** Takes all rows away and adds those of this device's alarm outputs, off until their states are known. False when
        there is no such device. */
    bool ShowDevice(const std::string& deviceId);
    void AddDeviceInfo(const DeviceInfo& info);
    /** Shows a reported state in the row with the output's id; where no id matches, in the first row with the same
        device, name and address. */
    void UpdateDeviceInfo(const DeviceInfo& info);
    /** Whether a row has the output's id; for what has none, whether one has the same device, name and address. */
    bool ContainsDeviceInfo(const DeviceInfo& info) const { return rowOf(info) != -1; }
    /** The first row of that name; without a name all rows of the device at that address. */
    void RemoveDeviceInfo(const std::string& deviceId, const std::string& address, const std::string& name);
    /** Appends the device that is watched, if it is there. */
    void GetAllDeviceGUIDs(std::vector<std::string>& ids) const;
    /** Writes how the switch in this cell stands. */
    void SetState(const QModelIndex& cell, int state);

signals:
    void signalDeviceOnline(const std::string& strDeviceGUID);

private:
    void UpdateDeviceManager(const vexacore::IAbstractDeviceManagerObserver::Param& param) override;
    void UpdateDeviceState(const vexacore::IAbstractDeviceObserver::Param& param) override;
    void onDeviceManager(const vexacore::IAbstractDeviceManagerObserver::Param& param);
    void onDevice(const vexacore::IAbstractDeviceObserver::Param& param);

    void watch(std::shared_ptr<vexacore::IAbstractDevice> next);
    void addOutputs();
    /** -1 when there is none. */
    int rowOf(const std::string& deviceId, const std::string& outputId) const;
    int rowNamedLike(const DeviceInfo& info) const;
    /** Whether the row stands for something of the same device and address. */
    bool isAt(int row, const DeviceInfo& info) const;
    int rowOf(const DeviceInfo& info) const
    {
        return info.outputId.empty() ? rowNamedLike(info) : rowOf(info.deviceId, info.outputId);
    }

    const std::shared_ptr<vexacore::IAbstractDeviceManager> manager;
    std::string shownId;
    /** Null while the shown device isn't there. */
    std::shared_ptr<vexacore::IAbstractDevice> device;
};

} // namespace VexaPlayWindow
