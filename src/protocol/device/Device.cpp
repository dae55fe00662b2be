#include "Device.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceQueryCondition::fields(Fields& f)
{
    f("queryType", queryType)("deviceCategoryFilterList", deviceCategoryFilterList);
    f("deviceFieldFilterList", deviceFieldFilterList)("resourceFieldFilterList", resourceFieldFilterList);
}

void LoginFailParam::fields(Fields& f) { f("lock", lock)("retryTimes", retryTimes)("lockTime", lockTime); }

void DeviceUpgrade::fields(Fields& f)
{
    f("state", state)("progress", progress)("code", code)("version", version)("newVersion", newVersion);
    f("content", content);
}

void DeviceResponse::fields(Fields& f)
{
    f("guid", guid)("alias", alias)("deviceCategory", deviceCategory)("deviceType", deviceType);
    f("deviceClass", deviceClass)("addMode", addMode)("address", address)("port", port);
    f("deviceInfo", deviceInfo)("username", username)("password", password)("serialNo", serialNo);
    f("remark", remark, ReadOnly)("loginMode", loginMode)("enableDDNS", enableDDNS);
    f("useTls", useTls)("upnpMappingMode", upnpMappingMode)("deviceMode", deviceMode)("encrypt", encrypt);
    f("streamKey", streamKey)("isOnline", isOnline)("isAuthenticationSuccess", isAuthenticationSuccess,
                                                    ReadOnly);
    f("code", code)("loginIp", loginIp)("loginPort", loginPort)("httpPort", httpPort);
    f("loginFailParam", loginFailParam)("startChanNo", startChanNo)("startDChanNo", startDChanNo);
    f("startTalkDChan", startTalkDChan)("audioChanNum", audioChanNum)("encodeType", encodeType);
    f("softwareVersion", softwareVersion)("supportWeb", supportWeb)("supportWebInsert", supportWebInsert);
    f("showClientRemote", showClientRemote)("supportClientVCAConfig", supportClientVCAConfig);
    f("securityHasSet", securityHasSet)("support", support)("support1", support1)("support2", support2);
    f("support4", support4)("multiStreamProto", multiStreamProto)("componentId", componentId);
    f("encryptLevel", encryptLevel)("sdkLoginMode", sdkLoginMode)("supportZUNO", supportZUNO);
    f("loginAbnormalEnable", loginAbnormalEnable)("loginTime", loginTime)("ipAddress", ipAddress);
    f("failTimes", failTimes)("deviceUpgrade", deviceUpgrade)("access_key", access_key);
    f("secret_key", secret_key)("channelList", channelList)("taskList", taskList);
    f("alarmInputList", alarmInputList)("alarmOutputList", alarmOutputList)("radarList", radarList);
    f("doorList", doorList)("cardReaderList", cardReaderList)("laneControllerList", laneControllerList);
    f("relayList", relayList)("partitionList", partitionList)("zoneList", zoneList)("portList", portList);
    f("audioInputList", audioInputList)("broadcastList", broadcastList)("AudioCompliance", AudioCompliance);
    f("analyzeSupportNewTask", analyzeSupportNewTask)("supportTextSearch", supportTextSearch);
    f("textSearchMaxNum", textSearchMaxNum);
}

void DeviceResponseListData::fields(Fields& f) { f("deviceResponseList", deviceResponseList); }

} // namespace protocol
