#include "LiveViewMenuTables.h"

#include "ReplayLengths.h"
#include "StreamTypes.h"

#include <vector>

#define MENU_ICON(name) ":/VexaCore/Menu/Images/Public/Menu/" name ".svg"
#define TOOL_ICON(name) ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/" name ".svg"

namespace LiveViewMenu
{
namespace
{

using Menu = CLiveViewMenuMgr;
using Fire = Menu::CheckActionType;

constexpr MenuEntry separator;

// clang-format off
constexpr MenuEntry entryTable[] = {
    {int(Type::ElectricLock), {"OpenE-Lock", 105}, Toggles | OutsideMenu},
    {int(Type::AlarmLamp), {"TurnOnAlarmLamp", 107}, Toggles | OutsideMenu},
    separator,
    {int(Type::LiveView), {"StopLiveView", 109}, StartsDisabled},
    separator,
    {int(Type::Screenshot), {"Screenshot", 110}, StartsDisabled},
    {int(Type::CaptureModes), {"OtherCaptureModes", 111}},
    {int(Type::Recording), {"StartRecording", 112}, StartsDisabled},
    {int(Type::ToolbarRecording), {"Vexa-Core_Client.9a9b3ef371804bbeb977a197d13c8e9e.button", 112}, OutsideMenu | AlwaysMade | NoSeparator},
    {int(Type::PtzControl), {"OpenPTZControl", 113}, StartsDisabled},
    {int(Type::DigitalZoom), {"OpenDigitalZoom", 114}, StartsDisabled},
    {int(Type::AutoTracking), {"EnableAuto-traking", 115}, StartsDisabled},
    {int(Type::InstantPlayback), {"SwitchToInstantPlayback", 116}},
    {int(Type::FireSource), {"FireSourceInformation", 117}},
    {int(Type::ShieldedArea), {"DisplayShieldedArea", 118}},
    {int(Type::ExhaustInfo), {"DisplayExhaustGasInfUsXmWXnq", 119}},
    {int(Type::SmartRule), {"Vexa-Core_Client.EnableSmartRule.button", 165}},
    {int(Type::StreamType), {"Stream", 120}},
    {int(Type::AlarmOutput), {"AlarmOutputControl", 121}, StartsHidden},
    separator,
    {int(Type::TwoWayAudio), {"StartAudio", 122}, StartsDisabled},
    {int(Type::IpVoiceTalk), {"StartIPTwo-wayAudio", 123}, StartsDisabled},
    {int(Type::AnalogVoiceTalk), {"Vexa-Core_Client.ChannelVoiceTalk.name", 124}, StartsDisabled},
    {int(Type::Sound), {"AudioOn", 125}, StartsDisabled},
    separator,
    {int(Type::CameraStatus), {"CameraStatus", 126}, StartsDisabled},
    {int(Type::RemoteConfig), {"RemoteConfiguration", 127}, StartsDisabled},
    {int(Type::AnalysisConfig), {"VCAConfig", 127}, StartsDisabled},
    {int(Type::SyncTime), {"Synchronization", 128}, StartsDisabled},
    {int(Type::TemperatureInfo), {"ShowTemperatureInformation", 129}},
    {int(Type::ManualThermometry), {"EnableManualTemperatureDisplay", 131}},
    {int(Type::CancelAlarm), {"CancelAlarm", 132}},
    {int(Type::Fisheye), {"FisheyeExpansion", 133}, NoSeparator},
    {int(Type::BallLinkage), {"Vexa-Core_Client.ballLinkAge.button", 134}, NoSeparator},
    {int(Type::PanoramicView), {"PanoramicView", 135}, NoSeparator},
    {int(Type::LinkAccessPoint), {"LinkToAccessControlPoint", 136}, NoSeparator},
    separator,
    {int(Type::Extra)},
    {int(Type::OpenLock), {"OpenLock", 137}},
    {int(Type::Locks), {"OpenLock", 138}},
    {int(Type::LockOperations), {"LockOperations", 139}},
    {int(Type::DoorActions), {"DoorAction", 140}},
};

constexpr MenuEntry remoteConfigTable[] = {
    {int(Type::BasicRemoteConfig), {"BasicSettings"}},
    {int(Type::AdvancedRemoteConfig), {"AdvancedConfig"}},
};

constexpr MenuEntry captureItems[] = {
    {int(Type::PrintSnapshot), {"PrintSnapshot"}},
    {int(Type::SendCapture), {"SendCaptureFileEmail"}},
    {int(Type::CustomCapture), {"CustomCapture"}},
};
constexpr MenuEntry fireItems[] = {
    {int(Fire::FireRegion), {"ShowFireRegion"}},
    {int(Fire::HottestRegion), {"LocateMaxTemperatureRegion"}},
    {int(Fire::FireTarget), {"ShowFireTarget"}},
};
const std::vector<MenuEntry> streamItems = [] {
    std::vector<MenuEntry> items;
    for (const StreamType& type : StreamType::all()) items.push_back({type.menuItem, {type.menuText}});
    items.push_back({StreamType::automaticItem, {"Auto-changeStreamType"}});
    return items;
}();
constexpr MenuEntry ballLinkItems[] = {
    {int(Menu::BallLinkActionType::Manual), {"Vexa-Core_Client.ManualBallLink.button"}},
    {int(Menu::BallLinkActionType::Automatic), {"Vexa-Core_Client.AutoBallLink.button"}},
};
constexpr MenuEntry lockItems[] = {
    {int(Type::Lock1), {"Lock"}, 0, "1"},
    {int(Type::Lock2), {"Lock"}, 0, "2"},
};
constexpr MenuEntry lockOperationItems[] = {
    {int(Type::LockClose), {"CloseLock"}},
    {int(Type::LockOpen), {"OpenLock"}},
    {int(Type::LockAlwaysOpen), {"AlwaysOpen"}},
    {int(Type::LockRecover), {"Recovery"}},
};
constexpr MenuEntry doorItems[] = {
    {int(Type::DoorOpen), {"OpenDoor", 101}},
    {int(Type::DoorClose), {"CloseDoor", 102}},
    {int(Type::DoorAlwaysOpen), {"AlwaysOpen", 103}},
    {int(Type::DoorAlwaysClose), {"AlwaysClose", 104}},
};

const SubMenu subMenuTable[] = {
    {Type::CaptureModes, SubMenu::Actions, &Menu::OnActionTriggered, captureItems},
    {Type::InstantPlayback, SubMenu::Values, &Menu::OnPlaybackTriggered, replayLengths},
    {Type::FireSource, SubMenu::Checks, &Menu::OnCheckActionTriggered, fireItems},
    {Type::StreamType, SubMenu::OneOf, &Menu::onStreamTypeActionTriggered, streamItems},
    {Type::BallLinkage, SubMenu::OneOf, &Menu::onBallLinkActionTriggered, ballLinkItems},
    {Type::Locks, SubMenu::Actions, &Menu::OnActionTriggered, lockItems},
    {Type::LockOperations, SubMenu::Actions, &Menu::OnActionTriggered, lockOperationItems},
    {Type::DoorActions, SubMenu::Actions, &Menu::OnDoorActionTriggered, doorItems},
};

constexpr MenuSwitch switchTable[] = {
    {int(Type::ElectricLock), {"CloseELock", 106}, {"OpenE-Lock", 105}},
    {int(Type::AlarmLamp), {"TurnOffAlarmLamp", 108}, {"TurnOnAlarmLamp", 107}},
    {int(Type::LiveView),
        {"StopLiveView", MENU_ICON("Stop_nor"), TOOL_ICON("Pause_nor")},
        {"StartLiveView", MENU_ICON("Play_nor"), TOOL_ICON("Play_nor")}},
    {int(Type::Recording),
        {"StopRecording", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")},
        {"StartRecording", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")}},
    {int(Type::ToolbarRecording),
        {"Vexa-Core_Client.701ef23c38164e4ca202de7aee8e7644.button", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")},
        {"Vexa-Core_Client.9a9b3ef371804bbeb977a197d13c8e9e.button", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")}},
    {int(Type::PtzControl),
        {"ClosePTZControl", MENU_ICON("PTZ_nor"), TOOL_ICON("PTZ_sli")},
        {"OpenPTZControl", MENU_ICON("PTZ_nor"), TOOL_ICON("PTZ_nor")}},
    {int(Type::DigitalZoom),
        {"CloseDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_sli")},
        {"OpenDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_nor")}},
    {int(Type::TwoWayAudio),
        {"StopAudio", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"StartAudio", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {int(Type::IpVoiceTalk),
        {"StopIPTwo-wayAudio", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"StartIPTwo-wayAudio", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {int(Type::AnalogVoiceTalk),
        {"Vexa-Core_Client.StopAnalogChannelVoice.name", MENU_ICON("TalkStop_nor"), TOOL_ICON("TalkStop_nor")},
        {"Vexa-Core_Client.ChannelVoiceTalk.name", MENU_ICON("Talk_nor"), TOOL_ICON("Talk_nor")}},
    {int(Type::Sound), {"CloseVoice", MENU_ICON("VolumeClose_nor")}, {"AudioOn", MENU_ICON("VolumeOpen_nor")}},
    {int(Type::Fisheye), {"CloseFisheyeView", nullptr, TOOL_ICON("Fisheye_sli")}, {"FisheyeExpansion", nullptr, TOOL_ICON("Fisheye_nor")}},
    {int(Type::PanoramicView), {"OriginalView", MENU_ICON("Eagle_nor")}, {"PanoramicView", MENU_ICON("EagleExpand_nor")}},
    {int(Type::ManualThermometry),
        {"DisableManualTemperatureDisplay", nullptr, TOOL_ICON("ManualThermometry_sli")},
        {"EnableManualTemperatureDisplay", nullptr, ":/VexaCore/Toolbar/Images/Public/Menu/ManualShow_nor.svg"}},
    {int(Type::TemperatureInfo), {"HideTemperatureInformation"}, {"ShowTemperatureInformation"}},
    {int(Type::ShieldedArea), {"HiddenShieldingAreaJCWyKiypVT"}, {"DisplayShieldedArea"}},
    {int(Type::ExhaustInfo), {"HideExhaustInformatiSTMJUDYG"}, {"DisplayExhaustGasInfUsXmWXnq"}},
    {int(Type::AutoTracking), {"EnableAuto-traking"}, {"DisableAuto-tracking"}},
    {int(Type::CancelAlarm), {"CancelAlarm", nullptr, TOOL_ICON("AlarmSilence")}, {"CancelAlarm"}},
    {int(Type::SmartRule), {"Vexa-Core_Client.EnableSmartRule.button"}, {"Vexa-Core_Client.DisableSmartRule.button"}},
};
// clang-format on

} // namespace

const std::span<const MenuEntry> entries = entryTable;
const std::span<const MenuEntry> remoteConfigEntries = remoteConfigTable;
const std::span<const SubMenu> subMenus = subMenuTable;
const std::span<const MenuSwitch> switches = switchTable;

} // namespace LiveViewMenu
