#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace vexacore
{

/** Id of an area or of an element in an area. */
using StrGUID = std::string;
/** A device's login handle; -1 without a login. */
using UserID = int;

namespace Alarm
{
/** The client's number of an alarm kind. */
enum AlarmType : std::int32_t
{
    None = 0
};
} // namespace Alarm

namespace Stream
{
enum StreamType : std::int32_t
{
    Main = 0,
    Sub = 1,
    Third = 2,
    ChosenByPreview = 100 ///< the one that is kept with the camera
};
} // namespace Stream

/** How a camera's panoramic view stands: whether it is on, and the turn of the view over the whole picture. */
struct EagleEyePlayBackStruct
{
    std::int32_t iOn = 0;
    float fHorizontal = 0;
    float fVertical = 0;
    float fZoom = 0;
};

/** What a camera's channel on its device is and can do. */
struct CameraChannelData
{
    enum ChannelType : std::int32_t
    {
        Analog = 0,
        Ip = 1,
        Zero = 2
    };

    std::int32_t iChannelType = Analog;
    bool bCloudTwoWayAudio = true;
    /** The channel's number as the device's capability calls take it. */
    std::int32_t iDeviceChannelNo = -1;
};

/** The device behind a camera. Five of its numbers look alike and are independent of each other: category, type
 *  (a class such as eagle-eye or intercom), type number (the model), type code and access type. */
struct CameraDeviceData
{
    enum Type : std::int32_t
    {
        EagleEye = 47,
        IntercomDoorStation = 603,
        IntercomVillaStation = 605
    };
    enum TypeCode : std::int32_t
    {
        ReachedThroughGateway = 6
    };
    enum AccessType : std::int32_t
    {
        Direct = 0,
        ConsumerCloud = 1,
        PushProtocol = 3
    };
    enum PlaybackKind : std::int32_t
    {
        BothDirections = 1,
        ForwardOnly = 2
    };

    std::string strDeviceName;
    std::int32_t iDeviceCategory = 0;
    std::int32_t iDeviceType = 0;
    std::string strSerialNo;
    std::int32_t iDeviceTypeNumber = 0;
    std::int32_t iDeviceTypeCode = 0;
    std::string strUserName;
    std::string strPassword;
    std::int32_t iFirstIpChannel = 0;
    std::int32_t iFirstIpTalkChannel = 0;
    std::int32_t iAudioChannelCount = 0;
    std::string strVersion;
    std::int32_t iAccessType = ConsumerCloud;
    std::int32_t iPlaybackKind = BothDirections;
    std::string strStreamKey;
    /** Where the device is reached: a host name or an IP address. */
    std::string strAddress;
};

/** The camera's stream choice, kept with the camera. */
struct StreamSetting
{
    std::int32_t iStreamType = Stream::Main;
    /** The stream to fall back to when the current one fails; -1 for none. */
    std::int32_t iFallbackStreamType = -1;
    std::int32_t iSearchStreamType = 0;
    std::int32_t iStreamKind = 0;
    std::int32_t iChannelKind = 0;
    std::int32_t iPlaybackStreamKind = 0;
    bool bAutoChangeStreamType = true;
};

struct CameraAbility
{
    bool bManualThermometry = false;
    bool bAlarmCancel = false;
    bool bEagleEye = false;
    /** It can warn with a siren or spoken words, and with its light. */
    bool bAudibleWarning = false;
    bool bWarningLight = false;
};

/** Whether a device watches wide and steers a second lens, and which of its channels steer like any other. */
struct EagleEyeInfo
{
    bool bEagleEye = false;
    /** Channel numbers in decimal. */
    std::vector<std::string> channels;
};

/** How an element is named in the operation log and in the list of local files. */
struct ElementLogInfo
{
    std::string strLogText1;
    std::string strLogText2;
    std::string strCameraId;
    std::string strLogText4;
    std::string strLogText5;
    std::string strCameraName;
    std::string strLogText7;
    std::string strLogText8;
    std::int32_t iDeviceCategory = 0;
    std::int32_t iChannelNo = -1;
    /** 4 for a camera whose patrols aren't offered. */
    std::int32_t iPTZPanelKind = 0;
    /** -1 while the user has chosen nothing, else 0 off or 1 on. */
    std::int32_t iSmartRuleState = -1;
};

/** The access-control door that is linked to a camera. */
struct LinkageDoorInfo
{
    std::string strAreaId;
    std::string strAreaName;
    std::string strDoorId;
    std::string strText4;
    std::string strDeviceId;
    std::string strDoorName;
    std::string strDoorGuid;
    std::string strText8;
    std::string strText9;
    std::string strText10;

    bool IsLinked() const { return !strAreaId.empty() && !strDoorId.empty(); }
};

/** The user's layout of the play windows' toolbar: button numbers in their order, and which places are shown. */
struct ToolbarStruct
{
    static constexpr int buttonCount = 26;

    std::array<std::int32_t, buttonCount> order = [] {
        std::array<std::int32_t, buttonCount> numbers{};
        for (int i = 0; i < buttonCount; ++i) numbers[i] = i;
        return numbers;
    }();
    std::array<bool, buttonCount> shown = [] {
        std::array<bool, buttonCount> places{};
        places.fill(true);
        places[0] = places[3] = false;
        return places;
    }();
};

} // namespace vexacore
