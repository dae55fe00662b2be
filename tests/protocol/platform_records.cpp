#include "Records.h"
#include "protocol/platform/AppMarket.h"
#include "protocol/platform/AuthGroup.h"
#include "protocol/platform/ChannelStatus.h"
#include "protocol/platform/DeviceSettings.h"
#include "protocol/platform/EventHosts.h"
#include "protocol/platform/FaceLibrary.h"
#include "protocol/platform/Intercom.h"
#include "protocol/platform/OperationResult.h"
#include "protocol/platform/PictureServer.h"
#include "protocol/platform/RecordSearch.h"
#include "protocol/platform/SdkPassThrough.h"
#include "protocol/platform/SupportedFunctions.h"
#include "protocol/platform/VoiceCapture.h"

namespace protocol
{

RECORDS(FelvoApp, FelvoAppListData, CommodityAppIdData, AppVersion, AppVersionListData, ZUNODevice,
        CommodityIdData, ValidPeriodCfg, GroupCombination, AuthGroupCfg, ChanStatus, ChanStatusList,
        DeviceSecurityConfig, DeviceTimeConfig, DeviceLogQueryCondition, DeviceLogQueryResult,
        DeviceLogQueryResultData, UrlLen, HttpHostNotification, VometEventHosts, HttpHostNotificationCap,
        ProtocolType, ParameterFormatType, IpAddressOpt, PasswordLen, HttpAuthenticationMethod, FDLib,
        CallSignal, SendCardCap, CommonIntercomAbility, Src, Target, InterfaceResult, ReturnRst, CloudStorage,
        PictureServerInformation, CloudStorageCap, PictureServerInformationCap, CloudManageHttpPort,
        CloudTransDataPort, CloudCmdPort, CloudHeartBeatPort, CloudStorageHttpPort, CloudUsername,
        CloudPassword, CloudPoolId, ClouldProtocolVersion, ClouldAccessKey, ClouldSecretKey,
        PictureServerType, AddressingFormatType, HostName, Ipv4Address, Ipv6Address, PortNo, TimeSpan,
        SearchRecPicFileParam, CMSearchProfile, MediaSegmentDescriptor, MetadataMatches, SearchMatchItem,
        CMSearchResult, SdkPassThrough, SdkPassThroughResponse, SdkPassThroughResponseData, SupportedFunc,
        VpCaptureTaskCond, VpCaptureProgressCond)

} // namespace protocol
