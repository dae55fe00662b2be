#pragma once

#include "MenuEntries.h"

#include <QAction>
#include <QList>
#include <QMap>
#include <QObject>
#include <QPoint>
#include <QPointer>

namespace VexaGUIToolkit
{
class CAction;
class CActionwithRightIcon;
class CMenu;
} // namespace VexaGUIToolkit

namespace vexacore
{
class ICamera;
}

namespace LiveViewMenu
{
struct SubMenu;
} // namespace LiveViewMenu

/**
 * The context menu of one play window while it shows live view. Each entry has a number; the play window lists
 * the numbers that it can carry out, and gets the number back when the user chooses the entry. Tool buttons link
 * to the same entries, so both always show the same text and state.
 */
class CLiveViewMenuMgr : public QObject
{
    Q_OBJECT

public:
    enum class LiveViewActionType : int
    {
        None = 0,
        ElectricLock = 1,
        AlarmLamp = 2,
        LiveView = 3, ///< stop, or start again
        Screenshot = 4,
        CaptureModes = 5,
        CustomCapture = 6,
        PrintSnapshot = 7,
        SendCapture = 8,
        Recording = 9,
        PtzControl = 10,
        DigitalZoom = 11,
        AutoTracking = 12,
        StreamType = 13,
        InstantPlayback = 14,
        TwoWayAudio = 15,
        IpVoiceTalk = 16,
        AnalogVoiceTalk = 17,
        Sound = 18,
        CameraStatus = 19,
        RemoteConfig = 20,
        AnalysisConfig = 21,
        SyncTime = 22,
        Fisheye = 23,
        BallLinkage = 24,
        Extra = 25, ///< the window's own entry
        OpenLock = 26,
        Locks = 27,
        Lock1 = 28,
        Lock2 = 29,
        LockOperations = 30,
        LockClose = 33,
        LockOpen = 34,
        LockAlwaysOpen = 35,
        LockRecover = 36,
        FireSource = 37,
        PanoramicView = 38,
        ManualThermometry = 39,
        CancelAlarm = 40,
        TemperatureInfo = 41,
        LinkAccessPoint = 42,
        DoorActions = 43,
        DoorOpen = 44,
        DoorClose = 45,
        DoorAlwaysOpen = 46,
        DoorAlwaysClose = 47,
        BasicRemoteConfig = 48,
        AdvancedRemoteConfig = 49,
        Cycle = 50,
        CyclePrevious = 51,
        CycleNext = 52,
        TimedCycle = 53,
        TimedCyclePrevious = 54,
        TimedCycleNext = 55,
        ShieldedArea = 56,
        ExhaustInfo = 57,
        AlarmOutput = 58,
        ToolbarRecording = 59, ///< a second recording entry, for the toolbar only
        SmartRule = 60,
        Last = SmartRule
    };
    enum class CheckActionType : int
    {
        None = 0,
        FireRegion = 1,
        HottestRegion = 3,
        FireTarget = 4
    };
    enum class ManualThermomrtryActionType : int
    {
        None = 0,
        First = 1,
        Second = 2,
        Third = 3
    };
    enum class BallLinkActionType : int
    {
        None = 0,
        Close = 1,
        Manual = 2,
        Automatic = 3
    };

    explicit CLiveViewMenuMgr(QWidget* parent);

    /** Window type 34 gets wider entries. Call before CreateMenu. */
    void SetWindowType(int type) { windowType = type; }
    /**
     * Builds the menu, once. It holds what is listed and nothing else, so the window lists only what it can
     * carry out. An empty list switches the menu off until another one comes.
     */
    void CreateMenu(QList<LiveViewActionType> types);
    /** Opens the menu at a point of the screen and returns when it has closed. */
    void ShowMenu(const QPoint& position);

    /** The entry of a number, or null when the menu has none. */
    QAction* GetAction(LiveViewActionType type) const;
    /** Whether on-video PTZ or digital zoom is on. */
    bool GetActionState(LiveViewActionType type) const;
    bool ContainsAction(QAction* action) const;
    QAction* GetFirstAction() const;
    VexaGUIToolkit::CMenu* GetInstantPlaybackMenu() const;
    VexaGUIToolkit::CMenu* GetTwoWayAudioMenu() const;
    VexaGUIToolkit::CMenu* GetStreamTypeMenu() const;
    bool IsManualThermometryShown() const { return manualThermometry; }
    bool IsManualThermometryEnabled() const { return manualThermometry; }

    // Each of these shows an entry in its "on" or "off" form. Without that entry they do nothing.
    void SetLiveViewState(bool running);
    void SetRecordState(bool recording);
    void SetAlternateRecordState(bool recording);
    void SetPTZControlState(bool on);
    void SetDigitalZoomState(bool on);
    void SetTwoWayAudioState(bool talking);
    void SetIPVoiceTalkState(bool talking);
    void SetAnalogVoiceTalkState(bool talking);
    void SetSoundState(bool on);
    void SetPanoramicViewState(bool on);
    void SetFisheyeState(bool open);
    void SetManualThermometryState(bool on);
    void SetTemperatureInfoState(bool shown);
    void SetShieldedAreaState(bool shown);
    void SetExhaustInfoState(bool shown);
    void SetAutoTrackingState(bool offerEnable);

    void SetActionEnabled(LiveViewActionType type, bool enabled);
    void SetActionVisible(LiveViewActionType type, bool visible);
    void SetCameraStatusText(const QString& text);
    void SetInstantPlaybackText(const QString& text);
    void UpdateCancelAlarmText();
    void SetFireCheckActionsChecked(bool checked);
    void SetBallLinkMode(int mode);

    /** The camera in live view, or null. Its kind decides which stream types the menu offers. */
    void SetCamera(vexacore::ICamera* camera);
    /** Marks a stream type: 5 main stream to 14 tenth stream, 15 automatic. */
    void SetStreamTypeChecked(int streamType);
    void UpdateStreamTypeChecked();
    /** 1 offers to enable the smart rule, 0 to disable it. */
    void SetSmartRuleState(int state);
    void UpdateSmartRuleText();

    /** With two or more audio channels, two-way audio asks for the channel in a sub-menu. */
    void SetAudioChannelCount(unsigned count);
    void SetTwoWayAudioTalking(bool talking);
    /** Gives remote configuration a sub-menu with basic and advanced settings, or takes it away. */
    void SetRemoteConfigMenu(bool split);
    /** The window's own entry, which stands last. Null removes it. */
    void SetExtraAction(QAction* action);
    void AddElecLockAction();
    void RemoveElecLockAction();
    void AddSirenAction();
    void RemoveSirenAction();

    void SetTopMostFlag(bool on) { topMost = on; }
    bool IsTopMost() const { return topMost; }

public slots:
    // These report the entry that sent the signal.
    void OnActionTriggered(bool = false);
    void OnPlaybackTriggered(bool = false);
    void OnActionToggled(bool bToggle);
    void OnCheckActionTriggered(bool bChecked);
    void OnManualThermometryActionTriggered(bool bChecked);
    void OnDoorActionTriggered(bool = false);
    void onStreamTypeActionTriggered(bool = false);
    void onBallLinkActionTriggered(bool = false);
    void onCloseBallLinkActionTriggered(bool = false);

    void SetElecState(bool bOpen);
    void SetSirenState(bool bOpen);

signals:
    /** Seconds to go back for instant playback, else -1; the audio channel, counted from 1. */
    void SignalLiveViewActionTriggered(CLiveViewMenuMgr::LiveViewActionType enumActionType, int iRelayTime,
                                       uint iVoiceChannel);
    void SignalLiveViewActionToggled(CLiveViewMenuMgr::LiveViewActionType enumActionType, bool bToggled);
    void SignalMenuShow();
    void menuCreated();
    void SignalLiveViewCheckActionTriggered(CLiveViewMenuMgr::CheckActionType enumActionType, bool bChecked);
    void SignalLiveManualThermometryCheckActionTriggered(
        CLiveViewMenuMgr::ManualThermomrtryActionType enumActionType, bool bChecked);
    void SignalDoorActionTriggered(CLiveViewMenuMgr::LiveViewActionType enumActionType);
    void siganlStreamTyperActionTriggered(int streamType);
    void SignalBallLinkActionTriggered(CLiveViewMenuMgr::BallLinkActionType enumActionType);

private:
    void makeSubMenu(const LiveViewMenu::SubMenu& plan);
    void makeBallLinkMenu();
    void makeMainMenu(const QList<LiveViewActionType>& types);
    void makeEntry(const MenuEntry& plan);
    VexaGUIToolkit::CAction* find(LiveViewActionType type) const { return entries.find(int(type)); }
    /** An item of an entry's sub-menu. */
    QAction* findItem(LiveViewActionType holder, int number) const;
    void showState(LiveViewActionType type, bool on) { entries.show(int(type), on); }
    void insertFirst(LiveViewActionType type);
    void removeFromMenu(LiveViewActionType type);
    void offerAudioChannels();

    // The window owns the menus and entries.
    QWidget* window;
    VexaGUIToolkit::CMenu* menu = nullptr;
    MenuEntries entries;
    QMap<LiveViewActionType, VexaGUIToolkit::CMenu*> subMenus;
    QPointer<QAction> extraAction;
    vexacore::ICamera* camera = nullptr;
    /** Of the last camera that was on show. */
    std::string lastCameraId;

    int windowType = 0;
    unsigned audioChannels = 0;
    bool suppressed = false;
    bool instantPlayback = false;
    bool talking = false;
    bool topMost = false;
    bool manualThermometry = false;
};

Q_DECLARE_METATYPE(CLiveViewMenuMgr::LiveViewActionType)
Q_DECLARE_METATYPE(CLiveViewMenuMgr::CheckActionType)
Q_DECLARE_METATYPE(CLiveViewMenuMgr::ManualThermomrtryActionType)
