#include "Records.h"
#include "protocol/device/AddDevice.h"
#include "protocol/device/AlarmOutput.h"
#include "protocol/device/AnalysisTask.h"
#include "protocol/device/AnalyticsModels.h"
#include "protocol/device/Apps.h"
#include "protocol/device/Arming.h"
#include "protocol/device/Authentication.h"
#include "protocol/device/Capabilities.h"
#include "protocol/device/ChannelInfo.h"
#include "protocol/device/ChannelSettings.h"
#include "protocol/device/CloudP2P.h"
#include "protocol/device/Device.h"
#include "protocol/device/DeviceFiles.h"
#include "protocol/device/DeviceList.h"
#include "protocol/device/DeviceSettings.h"
#include "protocol/device/DeviceStatus.h"
#include "protocol/device/DoorControl.h"
#include "protocol/device/Doors.h"
#include "protocol/device/EventSync.h"
#include "protocol/device/Feedback.h"
#include "protocol/device/GateStatus.h"
#include "protocol/device/Intercom.h"
#include "protocol/device/Network.h"
#include "protocol/device/Partitions.h"
#include "protocol/device/Presets.h"
#include "protocol/device/PushStreaming.h"
#include "protocol/device/Relays.h"
#include "protocol/device/ResourceInfo.h"
#include "protocol/device/ResourceQueries.h"
#include "protocol/device/Resources.h"
#include "protocol/device/StreamMediaServer.h"
#include "protocol/device/Wipers.h"

namespace protocol
{

RECORDS(AlarmOutputParam, AlarmOutputInfo, AlarmOutputInfoData, AlarmOutputControl, EagleEye, ChannelInfo,
        ChannelInfoData, DeviceQueryCondition, LoginFailParam, DeviceUpgrade, DeviceResponse,
        DeviceResponseListData, DoorControl, DoorControlResult, DoorControlRsp, DoorControlRspData,
        ResourceControl, DoorNo, Cmd, RemoteControlDoor, DeviceResource, Channel, Task, AlarmInput,
        AlarmOutput, Radar, Door, CardReader, LaneController, Relay, Partition, Zone, SwitchPort, AudioInput,
        Broadcast, ResourceResult, DeviceAddReq, DeviceExisted, DeviceExistedResult, DeviceExistedResultData,
        DeviceExtInfo, DeviceBasicInfo, DeviceModificationReq, DeviceAutoRefreshConfig,
        DeviceAutoRefreshConfigData, DeviceUpgradeConfig, DeviceUpgradeConfigData, DeviceList, DeviceResult,
        DeviceResultListData, PortListData, RelativeChannel, DeviceResponseData, DeviceGuardState,
        DeviceGuardStateListData, Guard, DeviceGuard, GuardResult, GuardResultListData, Siren,
        SecurityCPZoneStatus, SecurityCPStatus, ChannelStatus, DetectorStatus, VideoDeviceStatus,
        DeviceStatus, DeviceStatusData, OnlineUser, OnlineUserListData, NetworkParam, NetworkParamData,
        ChannelCapInfo, ChannelCapData, EagleEyeInfo, ChannelExtra, ChannelParamReq, AlarmInputInfo,
        AlarmInputInfoData, AlarmOutputAttr, AlarmOutputAttrData, AlarmOutputStatusRsp,
        AlarmOutputStatusRspData, RadarAttr, RadarAttrData, DoorInfo, DoorInfoData, CardReaderInfo,
        CardReaderInfoData, LaneControllerInfo, LaneControllerInfoData, RelayInfo, RelayInfoData,
        PartitionInfo, PartitionInfoData, PartitionZoneInfo, PartitionZoneInfoData, ZoneInfo, ZoneInfoData,
        AudioInputData, BroadcastData, DoorStatusReq, DoorStatus, DoorStatusRsp, DoorStatusRspData,
        DoorModification, CardReaderModification, AcsManualCaptureParam, PartitionControl,
        PartitionControlResult, PartitionControlRsp, PartitionControlRspData, PartitionStatus,
        PartitionStatusRsp, PartitionStatusRspData, ZoneControl, ZoneControlResult, ZoneControlRsp,
        ZoneControlRspData, ZoneStatus, ZoneStatusRsp, ZoneStatusRspData, RelayControl, RelayControlResult,
        RelayControlRsp, RelayControlRspData, RelayStatusReq, RelayStatus, RelayStatusRsp, RelayStatusRspData,
        ChannlGuid, WiperReq, WiperControlResult, WiperControlResultListData, SmsAddInfo, SmsResult,
        SmsResultListData, SmsResponse, SmsResponseListData, SmsGuidList, SmsModificationReq, SmsResponseData,
        ChannelQueryReq, TaskQueryReq, AlarmInputQueryReq, ZoneQueryReq, DoorQueryReq, CardReaderQueryReq,
        AnalyzeChannelQueryReq, ChannelAndDeviceInfoRsp, ChannelAndDeviceInfoRspData, TaskAndDeviceInfoRsp,
        TaskAndDeviceInfoRspData, DeviceNameInfo, ChannelsAndDeviceInfoRsp, ChannelsAndDeviceInfoRspData,
        AlarmInputAndDeviceInfoRsp, AlarmInputAndDeviceInfoRspData, ZoneAndDeviceInfoRsp,
        ZoneAndDeviceInfoRspData, DoorAndDeviceInfoRsp, DoorAndDeviceInfoRspData, CardReaderAndDeviceInfoRsp,
        CardReaderAndDeviceInfoRspData, AudioInAndDeviceInfoRsp, AudioInAndDeviceInfoRspData,
        BroadcastAndDeviceInfoRsp, BroadcastAndDeviceInfoRspData, CapabilitiesQueryCondition,
        VideoCapabilities, PanicAlarmCapabilities, SecurityCPCapabilities, SoftHardwareCapabilities,
        ChannelDetectorCap, DetectorCapability, SwitchCapabilities, Capabilities, CapabilitiesData,
        CloudP2PConfigs, CloudP2PConfigsData, CloudP2PAccountResult, CloudP2PAccountResultData,
        CloudP2PAccountInfo, CloudP2PCapabilities, CloudP2PCapabilitiesData, DeviceFailure, QrCodesRsp,
        QrCodesRspData, RoomNo, IntercomControl, IntercomStatusRsp, IntercomStatusRspData, GateDeviceS,
        GateRayS, GateAllS, GateHostNumberS, DefenceS, DoorSafeS, EventS, AlarmInputS, AlarmOutputS,
        CardReaderS, HostS, DoorS, DeviceStatusResponse, PresetInfo, PresetInfoListData, PresetList,
        PresetResult, PresetResultListData, CertVerificationReq, CertVerificationResult,
        CertVerificationResultData, CertificationStandard, CertificationStandardData, PurePwdDevice,
        PurePwdVerityEnableDeviceRsp, PurePwdVerityEnableDeviceRspData, DevicePermissionData,
        DevicePermissionDataReturn, ImportFiles, UploadFileToDev, DownloadReq, DeviceSync, SynchronousRet,
        SynchronousRetData, SyncDevice, SynchronousReq, TaskRuleInfo, TaskRuleInfoData, TaskInfoReq,
        TaskChannelInfo, TaskInfo, TaskInfoData, AppTask, AppInfo, AppList, AppListData, AppManage,
        VometSMSPort, VometSMSPortData, VometPreview, SessionIDData, PushStream, VometVoice,
        VometFindRecFileParam, RecFileInfo, VometRecFindResult, StreamSever, PlayBackbyTime, PlayBackbyName,
        VometPlayBackParam, VometPlayBackOperateParam, ZeltoDescriptionLabel, ZeltoDescriptionChildLabel,
        ZeltoDescription, ZeltoModelParam, ZeltoCoordinationModelParam, DeviceZeltoModelData,
        SingleZeltoDescription, ModelIDReq, ModelIDDescReq, WQXAttachmentInfo, WQXFeedbackInfo,
        WQXFeedbackInfoResponseData)

} // namespace protocol
