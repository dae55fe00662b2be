#include "Capabilities.h"

#include "protocol/framework/Entries.h"
#include "protocol/framework/Fields.h"

namespace protocol
{

void CapabilitiesQueryCondition::fields(Fields& f)
{
    f("capabilitiesFieldFilterList", capabilitiesFieldFilterList);
}

void VideoCapabilities::fields(Fields& f)
{
    f("clickToThermometry", clickToThermometry)("SensorCapabilities", SensorCapabilities);
    f("ZeltoPlatform", ZeltoPlatform)("EagleEye", EagleEye)("ZeltoPictureTask", ZeltoPictureTask);
    f("ZeltoPictureUpload", ZeltoPictureUpload)("AnalysisFace", AnalysisFace);
    f("FalseAlarmLibMgr", FalseAlarmLibMgr)("SmartSearch", SmartSearch)("AcuSearch", AcuSearch);
    f("Is2DP", Is2DP)("WhiteLightAlarm", WhiteLightAlarm)("AudioAlarm", AudioAlarm);
    f("IsEagleEyePTZChannel", IsEagleEyePTZChannel, Append)("TextSearch", TextSearch);
    f("TextSearchTextLength", TextSearchTextLength)("AcuDevReleaseDate", AcuDevReleaseDate);
    f("SupportSearchExampleKeyword", SupportSearchExampleKeyword);
    f("IsSupportDevDeclaration", IsSupportDevDeclaration);
}

void PanicAlarmCapabilities::fields(Fields& f)
{
    f("supportCallsWaiting", supportCallsWaiting)("supportRefuse", supportRefuse);
    f("supportElecLocker", supportElecLocker)("supportSiren", supportSiren);
    f("supportAudioIn", supportAudioIn)("supportAudioOut", supportAudioOut);
    f("supportAlarmLamp", supportAlarmLamp);
}

void SecurityCPCapabilities::fields(Fields& f)
{
    f("sdkAlarmHostAbility", sdkAlarmHostAbility)("orapiCapabilities", orapiCapabilities);
    f("orapiControlCapabilities", orapiControlCapabilities);
    f("orapiStatusCapabilities", orapiStatusCapabilities)("panicAlarmCapabilities", panicAlarmCapabilities);
}

void SoftHardwareCapabilities::fields(Fields& f)
{
    f("supportIEBrowser", supportIEBrowser)("supportClientProxyWeb", supportClientProxyWeb);
    f("webLocation", webLocation)("deviceId", deviceId);
    f("supportClientProxyInsert", supportClientProxyInsert)("supportGetFigure", supportGetFigure);
    f("iVideoInNum", iVideoInNum, BuildAs("videoInNum"))("videoOutNum", videoOutNum);
    f("showClientRemote", showClientRemote)("analyzeSupportNewTask", analyzeSupportNewTask);
}

void ChannelDetectorCap::fields(Fields& f)
{
    f("channelSupportSilence", channelSupportSilence)("channelNo", channelNo);
}

void DetectorCapability::fields(Fields& f)
{
    f("supportSilence", supportSilence);
    mapOfEntries(f, "channelDetectorCapList", channelDetectorCapList, &ChannelDetectorCap::channelNo,
                 &ChannelDetectorCap::channelSupportSilence);
}

void SwitchCapabilities::fields(Fields& f)
{
    f("supportBasicInfo", supportBasicInfo)("supportWorkStatusBatch", supportWorkStatusBatch);
    f("supportCrateSlotStatus", supportCrateSlotStatus)("wirelessCardID", wirelessCardID);
    f("supportPortStatistic", supportPortStatistic)("isLayer3Switch", isLayer3Switch);
    f("isDiscoveryMode", isDiscoveryMode)("bIsChassisDevice", bIsChassisDevice);
    f("bIsSupportPanelStatus", bIsSupportPanelStatus)("deviceTypeName", deviceTypeName);
    f("switchPriority", switchPriority)("supportRegion", supportRegion);
    f("isSupportAPGroup", isSupportAPGroup)("isSupportAutoSecurityEntry", isSupportAutoSecurityEntry);
    f("isSupportLinkNeighbors", isSupportLinkNeighbors);
    f("isSupportPOEConfiguration", isSupportPOEConfiguration);
}

void Capabilities::fields(Fields& f)
{
    f("softHardwareCapabilities", softHardwareCapabilities);
    f("securityCPCapabilities", securityCPCapabilities)("videoCapabilities", videoCapabilities);
    f("detectorCapabilities", detectorCapabilities)("SwitchCapabilities", SwitchCapabilities);
}

void CapabilitiesData::fields(Fields& f) { f("capabilities", capabilities); }

} // namespace protocol
