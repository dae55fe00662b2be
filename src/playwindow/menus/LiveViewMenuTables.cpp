#include "LiveViewMenuTables.h"

#define MENU_ICON(name) ":/VexaCore/Menu/Images/Public/Menu/" name ".svg"
#define TOOL_ICON(name) ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/" name ".svg"

namespace LiveViewMenu
{
namespace
{

using Menu = CLiveViewMenuMgr;
using Fire = Menu::CheckActionType;

constexpr Entry separator;

// clang-format off
constexpr Entry entryTable[] = {
    {Type::ElectricLock, "OpenE-Lock", 105, Toggles | OutsideMenu},
    {Type::AlarmLamp, "TurnOnAlarmLamp", 107, Toggles | OutsideMenu},
    separator,
    {Type::LiveView, "StopLiveView", 109, StartsDisabled},
    separator,
    {Type::Screenshot, "Screenshot", 110, StartsDisabled},
    {Type::CaptureModes, "OtherCaptureModes", 111},
    {Type::Recording, "StartRecording", 112, StartsDisabled},
    {Type::ToolbarRecording, "Vexa-Core_Client.9a9b3ef371804bbeb977a197d13c8e9e.button", 112, OutsideMenu | AlwaysMade | NoSeparator},
    {Type::PtzControl, "OpenPTZControl", 113, StartsDisabled},
    {Type::DigitalZoom, "OpenDigitalZoom", 114, StartsDisabled},
    {Type::AutoTracking, "EnableAuto-traking", 115, StartsDisabled},
    {Type::InstantPlayback, "SwitchToInstantPlayback", 116},
    {Type::FireSource, "FireSourceInformation", 117},
    {Type::ShieldedArea, "DisplayShieldedArea", 118},
    {Type::ExhaustInfo, "DisplayExhaustGasInfUsXmWXnq", 119},
    {Type::SmartRule, "Vexa-Core_Client.EnableSmartRule.button", 165},
    {Type::StreamType, "Stream", 120},
    {Type::AlarmOutput, "AlarmOutputControl", 121, StartsHidden},
    separator,
    {Type::TwoWayAudio, "StartAudio", 122, StartsDisabled},
    {Type::IpVoiceTalk, "StartIPTwo-wayAudio", 123, StartsDisabled},
    {Type::AnalogVoiceTalk, "Vexa-Core_Client.ChannelVoiceTalk.name", 124, StartsDisabled},
    {Type::Sound, "AudioOn", 125, StartsDisabled},
    separator,
    {Type::CameraStatus, "CameraStatus", 126, StartsDisabled},
    {Type::RemoteConfig, "RemoteConfiguration", 127, StartsDisabled},
    {Type::AnalysisConfig, "VCAConfig", 127, StartsDisabled},
    {Type::SyncTime, "Synchronization", 128, StartsDisabled},
    {Type::TemperatureInfo, "ShowTemperatureInformation", 129},
    {Type::ManualThermometry, "EnableManualTemperatureDisplay", 131},
    {Type::CancelAlarm, "CancelAlarm", 132},
    {Type::Fisheye, "FisheyeExpansion", 133, NoSeparator},
    {Type::BallLinkage, "Vexa-Core_Client.ballLinkAge.button", 134, NoSeparator},
    {Type::PanoramicView, "PanoramicView", 135, NoSeparator},
    {Type::LinkAccessPoint, "LinkToAccessControlPoint", 136, NoSeparator},
    separator,
    {Type::Extra},
    {Type::OpenLock, "OpenLock", 137},
    {Type::Locks, "OpenLock", 138},
    {Type::LockOperations, "LockOperations", 139},
    {Type::DoorActions, "DoorAction", 140},
};

constexpr Entry remoteConfigTable[] = {
    {Type::BasicRemoteConfig, "BasicSettings"},
    {Type::AdvancedRemoteConfig, "AdvancedConfig"},
};

constexpr Item captureItems[] = {
    {int(Type::PrintSnapshot), "PrintSnapshot"},
    {int(Type::SendCapture), "SendCaptureFileEmail"},
    {int(Type::CustomCapture), "CustomCapture"},
};
constexpr Item playbackItems[] = {
    {30, "%1s", "30"}, {60, "%1m", "1"}, {180, "%1m", "3"}, {300, "%1m", "5"}, {480, "%1m", "8"}, {600, "%1m", "10"},
};
constexpr Item fireItems[] = {
    {int(Fire::FireRegion), "ShowFireRegion"},
    {int(Fire::HottestRegion), "LocateMaxTemperatureRegion"},
    {int(Fire::FireTarget), "ShowFireTarget"},
};
constexpr Item streamItems[] = {
    {5, "Vexa-Core_Client.3f0fe9311dfe46ff9ea7f16dab6eef2a.name"},
    {6, "Sub-stream"},
    {7, "ThirdStream"},
    {8, "VirtualStream"},
    {9, "FifthStream"},
    {10, "SixthStream"},
    {11, "SeventhStream"},
    {12, "EighthStream"},
    {13, "NinthStream"},
    {14, "TenthStream"},
    {15, "Auto-changeStreamType"},
};
constexpr Item ballLinkItems[] = {
    {int(Menu::BallLinkActionType::Manual), "Vexa-Core_Client.ManualBallLink.button"},
    {int(Menu::BallLinkActionType::Automatic), "Vexa-Core_Client.AutoBallLink.button"},
};
constexpr Item lockItems[] = {
    {int(Type::Lock1), "Lock", "1"},
    {int(Type::Lock2), "Lock", "2"},
};
constexpr Item lockOperationItems[] = {
    {int(Type::LockClose), "CloseLock"},
    {int(Type::LockOpen), "OpenLock"},
    {int(Type::LockAlwaysOpen), "AlwaysOpen"},
    {int(Type::LockRecover), "Recovery"},
};
constexpr Item doorItems[] = {
    {int(Type::DoorOpen), "OpenDoor", "", 101},
    {int(Type::DoorClose), "CloseDoor", "", 102},
    {int(Type::DoorAlwaysOpen), "AlwaysOpen", "", 103},
    {int(Type::DoorAlwaysClose), "AlwaysClose", "", 104},
};

const SubMenu subMenuTable[] = {
    {Type::CaptureModes, SubMenu::Actions, &Menu::OnActionTriggered, captureItems},
    {Type::InstantPlayback, SubMenu::Values, &Menu::OnPlaybackTriggered, playbackItems},
    {Type::FireSource, SubMenu::Checks, &Menu::OnCheckActionTriggered, fireItems},
    {Type::StreamType, SubMenu::OneOf, &Menu::onStreamTypeActionTriggered, streamItems},
    {Type::BallLinkage, SubMenu::OneOf, &Menu::onBallLinkActionTriggered, ballLinkItems},
    {Type::Locks, SubMenu::Actions, &Menu::OnActionTriggered, lockItems},
    {Type::LockOperations, SubMenu::Actions, &Menu::OnActionTriggered, lockOperationItems},
    {Type::DoorActions, SubMenu::Actions, &Menu::OnDoorActionTriggered, doorItems},
};

constexpr Switch switchTable[] = {
    {Type::ElectricLock, {"CloseELock", nullptr, nullptr, 106}, {"OpenE-Lock", nullptr, nullptr, 105}},
    {Type::AlarmLamp, {"TurnOffAlarmLamp", nullptr, nullptr, 108}, {"TurnOnAlarmLamp", nullptr, nullptr, 107}},
    {Type::LiveView,
        {"StopLiveView", MENU_ICON("Stop_nor"), TOOL_ICON("Pause_nor")},
        {"StartLiveView", MENU_ICON("Play_nor"), TOOL_ICON("Play_nor")}},
    {Type::Recording,
        {"StopRecording", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")},
        {"StartRecording", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")}},
    {Type::ToolbarRecording,
        {"Vexa-Core_Client.701ef23c38164e4ca202de7aee8e7644.button", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")},
        {"Vexa-Core_Client.9a9b3ef371804bbeb977a197d13c8e9e.button", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")}},
    {Type::PtzControl,
        {"ClosePTZControl", MENU_ICON("PTZ_nor"), TOOL_ICON("PTZ_sli")},
        {"OpenPTZControl", MENU_ICON("PTZ_nor"), TOOL_ICON("PTZ_nor")}},
    {Type::DigitalZoom,
        {"CloseDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_sli")},
        {"OpenDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_nor")}},
    {Type::TwoWayAudio,
        {"StopAudio", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"StartAudio", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {Type::IpVoiceTalk,
        {"StopIPTwo-wayAudio", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"StartIPTwo-wayAudio", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {Type::AnalogVoiceTalk,
        {"Vexa-Core_Client.StopAnalogChannelVoice.name", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"Vexa-Core_Client.ChannelVoiceTalk.name", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {Type::Sound, {"CloseVoice", MENU_ICON("VolumeClose_nor")}, {"AudioOn", MENU_ICON("VolumeOpen_nor")}},
    {Type::PanoramicView, {"OriginalView", MENU_ICON("Eagle_nor")}, {"PanoramicView", MENU_ICON("EagleExpand_nor")}},
    {Type::ManualThermometry,
        {"DisableManualTemperatureDisplay", nullptr, TOOL_ICON("ManualThermometry_sli")},
        {"EnableManualTemperatureDisplay", nullptr, ":/VexaCore/Toolbar/Images/Public/Menu/ManualShow_nor.svg"}},
    {Type::TemperatureInfo, {"HideTemperatureInformation"}, {"ShowTemperatureInformation"}},
    {Type::ShieldedArea, {"HiddenShieldingAreaJCWyKiypVT"}, {"DisplayShieldedArea"}},
    {Type::ExhaustInfo, {"HideExhaustInformatiSTMJUDYG"}, {"DisplayExhaustGasInfUsXmWXnq"}},
    {Type::AutoTracking, {"EnableAuto-traking"}, {"DisableAuto-tracking"}},
    {Type::CancelAlarm, {"CancelAlarm", nullptr, TOOL_ICON("AlarmSilence")}, {"CancelAlarm"}},
    {Type::SmartRule, {"Vexa-Core_Client.EnableSmartRule.button"}, {"Vexa-Core_Client.DisableSmartRule.button"}},
};
// clang-format on

} // namespace

const std::span<const Entry> entries = entryTable;
const std::span<const Entry> remoteConfigEntries = remoteConfigTable;
const std::span<const Item> streamTypes = streamItems;
const std::span<const SubMenu> subMenus = subMenuTable;
const std::span<const Switch> switches = switchTable;

} // namespace LiveViewMenu
