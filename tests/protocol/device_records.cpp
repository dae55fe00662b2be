#include "Records.h"
#include "protocol/device/AlarmOutput.h"
#include "protocol/device/ChannelInfo.h"
#include "protocol/device/Device.h"
#include "protocol/device/DoorControl.h"
#include "protocol/device/Resources.h"

namespace protocol
{

RECORDS(AlarmOutputParam, AlarmOutputInfo, AlarmOutputInfoData, AlarmOutputControl, EagleEye, ChannelInfo,
        ChannelInfoData, DeviceQueryCondition, LoginFailParam, DeviceUpgrade, DeviceResponse,
        DeviceResponseListData, DoorControl, DoorControlResult, DoorControlRsp, DoorControlRspData,
        ResourceControl, DoorNo, Cmd, RemoteControlDoor, DeviceResource, Channel, Task, AlarmInput,
        AlarmOutput, Radar, Door, CardReader, LaneController, Relay, Partition, Zone, SwitchPort, AudioInput,
        Broadcast)

} // namespace protocol
