#pragma once

#include "protocol/framework/JSONStruct.h"

#include <map>

namespace protocol
{

/** The capability fields that a capability query asks for. */
struct CapabilitiesQueryCondition : IInboundData
{
    MESSAGE(CapabilitiesQueryCondition, "capabilitiesQueryCondition")

    std::vector<std::string> capabilitiesFieldFilterList;
};

/** Capability flags of a video device. */
struct VideoCapabilities : IReturnData
{
    MESSAGE_FIELDS(VideoCapabilities)

    bool clickToThermometry = false;
    bool SensorCapabilities = false;
    bool ZeltoPlatform = false;
    bool EagleEye = false;
    bool ZeltoPictureTask = false;
    bool ZeltoPictureUpload = false;
    bool AnalysisFace = false;
    bool FalseAlarmLibMgr = false;
    bool SmartSearch = false;
    bool AcuSearch = false;
    bool Is2DP = false;
    bool AudioAlarm = false;
    bool WhiteLightAlarm = false;
    std::vector<std::string> IsEagleEyePTZChannel;
    bool TextSearch = false;
    std::int32_t TextSearchTextLength = -1;
    std::string AcuDevReleaseDate;
    bool SupportSearchExampleKeyword = false;
    bool IsSupportDevDeclaration = false;
};

/** Capability flags of a panic-alarm station. */
struct PanicAlarmCapabilities : IReturnData
{
    MESSAGE_FIELDS(PanicAlarmCapabilities)

    bool supportCallsWaiting = false;
    bool supportRefuse = false;
    bool supportElecLocker = false;
    bool supportSiren = false;
    bool supportAudioIn = false;
    bool supportAudioOut = false;
    bool supportAlarmLamp = false;
};

/** Capabilities of a security control panel. */
struct SecurityCPCapabilities : IReturnData
{
    MESSAGE_FIELDS(SecurityCPCapabilities)

    std::string sdkAlarmHostAbility;
    std::string orapiCapabilities;
    std::string orapiControlCapabilities;
    std::string orapiStatusCapabilities;
    PanicAlarmCapabilities panicAlarmCapabilities;
};

/** Software and hardware capabilities of a device. */
struct SoftHardwareCapabilities : IReturnData
{
    MESSAGE_FIELDS(SoftHardwareCapabilities)

    bool supportIEBrowser = true;
    bool supportClientProxyWeb = false;
    std::string webLocation;
    std::string deviceId;
    bool supportClientProxyInsert = false;
    bool supportGetFigure = false;
    std::int32_t iVideoInNum = 0;
    std::int32_t videoOutNum = 0;
    bool showClientRemote = true;
    bool analyzeSupportNewTask = false;
};

/** What the detectors of one channel can do; one entry of a device's list. */
struct ChannelDetectorCap : IReturnData
{
    MESSAGE_FIELDS(ChannelDetectorCap)

    bool channelSupportSilence = false;
    std::int32_t channelNo = -1;
};

/** The detector capabilities of a device; the map tells which channels support silence. */
struct DetectorCapability : IReturnData
{
    MESSAGE_FIELDS(DetectorCapability)

    bool supportSilence = false;
    std::map<std::int32_t, bool> channelDetectorCapList;
};

/** Capabilities of a network switch. */
struct SwitchCapabilities : IReturnData
{
    MESSAGE_FIELDS(SwitchCapabilities)

    bool supportBasicInfo = false;
    bool supportWorkStatusBatch = false;
    bool supportCrateSlotStatus = false;
    std::string wirelessCardID;
    bool supportPortStatistic = false;
    bool isLayer3Switch = false;
    bool isDiscoveryMode = false;
    bool bIsChassisDevice = false;
    bool bIsSupportPanelStatus = false;
    std::string deviceTypeName;
    std::int32_t switchPriority = -1;
    bool supportRegion = false;
    bool isSupportAPGroup = false;
    bool isSupportAutoSecurityEntry = false;
    bool isSupportLinkNeighbors = false;
    bool isSupportPOEConfiguration = false;
};

/** The capability set of a device. */
struct Capabilities : IReturnData
{
    MESSAGE_FIELDS(Capabilities)

    SoftHardwareCapabilities softHardwareCapabilities;
    SecurityCPCapabilities securityCPCapabilities;
    VideoCapabilities videoCapabilities;
    DetectorCapability detectorCapabilities;
    protocol::SwitchCapabilities SwitchCapabilities;
};

/** The reply with the capability set. */
struct CapabilitiesData : IReturnData
{
    MESSAGE_FIELDS(CapabilitiesData)

    Capabilities capabilities;
};

} // namespace protocol
