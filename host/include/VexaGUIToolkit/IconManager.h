/*
 * Gives menus their icons by number and keeps them in a hash. A caller passes a value of the
 * enumeration and gets a QIcon by value, which is cheap because QIcon shares its data between
 * copies. The enumeration has int as its fixed underlying type, so a cast from any int is well
 * defined, even when no enumerator has that number.
 */
#pragma once

#include <QHash>
#include <QIcon>

namespace VexaGUIToolkit
{

/** The numbers of the icons that menus ask for. */
enum IconCacheType : int
{
    // Stands apart from the others, which run from 101 to 166 without a gap.
    IconCheckMark = 1,
    IconOpenDoor = 101,
    IconCloseDoor = 102,
    IconKeepDoorOpen = 103,
    IconKeepDoorClosed = 104,
    IconElectricLock = 105,
    IconElectricLockOpen = 106,
    IconAlarmLamp = 107,
    IconAlarmLampOn = 108,
    IconStop = 109,
    IconScreenshot = 110,
    IconOtherCapture = 111,
    IconRecord = 112,
    IconPtz = 113,
    IconDigitalZoom = 114,
    IconAutoTracking = 115,
    IconInstantPlayback = 116,
    IconFire = 117,
    IconShieldedArea = 118,
    IconExhaustGas = 119,
    IconStreamType = 120,
    IconAlarmOutput = 121,
    IconTwoWayAudio = 122,
    IconIpTwoWayAudio = 123,
    IconAnalogVoiceTalk = 124,
    IconSound = 125,
    IconCameraStatus = 126,
    IconConfiguration = 127,
    IconTimeSynchronization = 128,
    IconTemperature = 129,
    IconPlaybackTemperature = 130,
    IconManualTemperature = 131,
    IconCancelAlarm = 132,
    IconFisheye = 133,
    IconBallLinkage = 134,
    IconPanorama = 135,
    IconLinkedDoor = 136,
    IconOpenLock = 137,
    IconLocks = 138,
    IconLockOperations = 139,
    IconDoorAction = 140,
    IconPlayBackwards = 141,
    IconPlay = 142,
    IconPause = 143,
    IconStopPlayback = 144,
    IconFaster = 145,
    IconSlower = 146,
    IconStepForward = 147,
    IconStepBack = 148,
    IconTag = 149,
    IconAddTag = 150,
    IconAddNamedTag = 151,
    IconEditTags = 152,
    IconTranscode = 153,
    IconGoToTime = 154,
    IconDownload = 155,
    IconSwitchCamera = 156,
    IconPlaybackFisheye = 157,
    IconPlaybackPanorama = 158,
    IconBackToLiveView = 159,
    IconSmartSearch = 160,
    IconSearchMotion = 161,
    IconSearchLine = 162,
    IconSearchArea = 163,
    IconSearchSettings = 164,
    IconSmartRule = 165,
    // The highest number in use; 167 is the next free one, and taking it leaves the existing
    // numbers as they are.
    IconPrivacy = 166,
};

/** Icons by number, each loaded once. Reached through CUiSingleton. */
class CIconManager
{
public:
    /** An empty icon for a number without a picture. */
    QIcon GetIconCacheByType(IconCacheType type);

private:
    // The key is the enumerator's number, for example 142 for IconPlay. QHash does no locking of
    // its own.
    QHash<int, QIcon> icons;
};

} // namespace VexaGUIToolkit
