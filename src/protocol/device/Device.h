#pragma once

#include "protocol/device/Resources.h"

namespace protocol
{

/** The device-list query. */
struct DeviceQueryCondition : IInboundData
{
    MESSAGE(DeviceQueryCondition, "deviceQueryCondition")

    std::int32_t queryType = 0;
    std::vector<std::int32_t> deviceCategoryFilterList;
    std::vector<std::string> deviceFieldFilterList;
    std::vector<std::string> resourceFieldFilterList;
};

/** The login-failure lock state of a device. */
struct LoginFailParam : IReturnData
{
    MESSAGE_FIELDS(LoginFailParam)

    bool lock = false;
    std::int32_t retryTimes = 0;
    std::int32_t lockTime = 0;
};

/** The upgrade state of a device. */
struct DeviceUpgrade : IInboundData
{
    MESSAGE(DeviceUpgrade, "deviceUpgrade")

    std::int32_t state = 0;
    std::int32_t progress = 0;
    std::string code = "0-0";
    std::string version;
    std::string newVersion;
    std::string content;
};

/** The record of one device. */
struct DeviceResponse : IReturnData
{
    MESSAGE_FIELDS(DeviceResponse)

    std::string guid;
    std::string alias;
    std::int32_t deviceCategory = 0;
    std::int32_t deviceType = 0;
    std::int32_t deviceClass = 0;
    std::int32_t addMode = 0;
    std::string address;
    std::int32_t port = 0;
    std::string deviceInfo;
    std::string username;
    std::string password;
    std::string serialNo;
    std::string remark;
    std::int32_t loginMode = 0;
    bool enableDDNS = false;
    std::int32_t upnpMappingMode = 0;
    std::int32_t useTls = 0;
    std::int32_t deviceMode = 0;
    bool encrypt = false;
    std::string streamKey;
    bool isOnline = false;
    bool isAuthenticationSuccess = false;
    std::string code;
    std::string loginIp;
    std::int32_t loginPort = 0;
    std::int32_t httpPort = 0;
    LoginFailParam loginFailParam;
    std::int32_t startChanNo = 0;
    std::int32_t startDChanNo = 0;
    std::int32_t startTalkDChan = 0;
    std::int32_t audioChanNum = 0;
    std::int32_t encodeType = 0;
    std::string softwareVersion;
    bool supportWeb = false;
    bool supportWebInsert = false;
    bool showClientRemote = true;
    bool supportClientVCAConfig = false;
    bool securityHasSet = true;
    std::int32_t support = 0;
    std::int32_t support1 = 0;
    std::int32_t support2 = 0;
    std::int32_t support4 = 0;
    std::int32_t multiStreamProto = 0;
    std::string componentId;
    std::int32_t encryptLevel = 0;
    std::int32_t sdkLoginMode = 0;
    std::int32_t supportZUNO = 0;
    bool loginAbnormalEnable = false;
    std::string loginTime;
    std::string ipAddress;
    std::int32_t failTimes = -1;
    DeviceUpgrade deviceUpgrade;
    std::string access_key;
    std::string secret_key;
    std::vector<Channel> channelList;
    std::vector<Task> taskList;
    std::vector<AlarmInput> alarmInputList;
    std::vector<AlarmOutput> alarmOutputList;
    std::vector<Radar> radarList;
    std::vector<Door> doorList;
    std::vector<CardReader> cardReaderList;
    std::vector<LaneController> laneControllerList;
    std::vector<Relay> relayList;
    std::vector<Partition> partitionList;
    std::vector<Zone> zoneList;
    std::vector<SwitchPort> portList;
    std::vector<AudioInput> audioInputList;
    std::vector<Broadcast> broadcastList;
    bool AudioCompliance = false;
    bool analyzeSupportNewTask = false;
    bool supportTextSearch = false;
    std::int32_t textSearchMaxNum = 128;
};

/** The device-list reply. */
struct DeviceResponseListData : IReturnData
{
    MESSAGE_FIELDS(DeviceResponseListData)

    std::vector<DeviceResponse> deviceResponseList;
};

} // namespace protocol
