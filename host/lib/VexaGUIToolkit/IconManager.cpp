/*
 * Hands out toolbar and menu icons by their type. A fixed table gives the name of each type's
 * picture, and the icon is made from the program's resources on first demand, then kept in the
 * manager for later calls.
 */
#include <VexaGUIToolkit/IconManager.h>

namespace VexaGUIToolkit
{

namespace
{

// Several types may share a picture, as IconLocks and IconElectricLock share "Lock". A type has to
// be listed here to get an icon at all, and its name has to match an SVG file in the resources.
const QHash<int, const char*> pictures = {
    {IconCheckMark, "Check"},
    {IconOpenDoor, "DoorOpen"},
    {IconCloseDoor, "DoorClosed"},
    {IconKeepDoorOpen, "DoorOpenPinned"},
    {IconKeepDoorClosed, "DoorClosedPinned"},
    {IconElectricLock, "Lock"},
    {IconElectricLockOpen, "LockOpen"},
    {IconAlarmLamp, "Lamp"},
    {IconAlarmLampOn, "LampOn"},
    {IconStop, "Stop"},
    {IconScreenshot, "Snapshot"},
    {IconOtherCapture, "SnapshotMore"},
    {IconRecord, "Record"},
    {IconPtz, "Ptz"},
    {IconDigitalZoom, "Zoom"},
    {IconAutoTracking, "Target"},
    {IconInstantPlayback, "Replay"},
    {IconFire, "Fire"},
    {IconShieldedArea, "Shield"},
    {IconExhaustGas, "Gas"},
    {IconStreamType, "Streams"},
    {IconAlarmOutput, "Output"},
    {IconTwoWayAudio, "Microphone"},
    {IconIpTwoWayAudio, "Microphone"},
    {IconAnalogVoiceTalk, "Microphone"},
    {IconSound, "Sound"},
    {IconCameraStatus, "Status"},
    {IconConfiguration, "Settings"},
    {IconTimeSynchronization, "Clock"},
    {IconTemperature, "Thermometer"},
    {IconPlaybackTemperature, "Thermometer"},
    {IconManualTemperature, "Thermometer"},
    {IconCancelAlarm, "BellOff"},
    {IconFisheye, "Fisheye"},
    {IconBallLinkage, "Link"},
    {IconPanorama, "Panorama"},
    {IconLinkedDoor, "DoorClosed"},
    {IconOpenLock, "LockOpen"},
    {IconLocks, "Lock"},
    {IconLockOperations, "Lock"},
    {IconDoorAction, "DoorOpen"},
    {IconPlayBackwards, "PlayBack"},
    {IconPlay, "Play"},
    {IconPause, "Pause"},
    {IconStopPlayback, "Stop"},
    {IconFaster, "Faster"},
    {IconSlower, "Slower"},
    {IconStepForward, "SingleFrame"},
    {IconStepBack, "StepBack"},
    {IconTag, "Tag"},
    {IconAddTag, "TagAdd"},
    {IconAddNamedTag, "TagAdd"},
    {IconEditTags, "Edit"},
    {IconTranscode, "Transcode"},
    {IconGoToTime, "Clock"},
    {IconDownload, "Download"},
    {IconSwitchCamera, "Camera"},
    {IconPlaybackFisheye, "Fisheye"},
    {IconPlaybackPanorama, "Panorama"},
    {IconBackToLiveView, "PlayVideo"},
    {IconSmartSearch, "Search"},
    {IconSearchMotion, "Motion"},
    {IconSearchLine, "Perimeter"},
    {IconSearchArea, "Area"},
    {IconSearchSettings, "Settings"},
    {IconSmartRule, "Target"},
    {IconPrivacy, "Shield"},
};

} // namespace

// A type without a picture gives a null icon, which callers can test with isNull().
QIcon CIconManager::GetIconCacheByType(IconCacheType type)
{
    // For a missing key, value() returns a null pointer. Unlike the index operator, it adds
    // nothing to the table.
    const char* picture = pictures.value(type);
    if (!picture) return {};
    // A reference, so that the icon made below lands in the cache itself.
    QIcon& icon = icons[type];
    // IconStepForward, for example, becomes ":/VexaGUIToolkit/Images/SingleFrame.svg". Types that
    // share a picture still get an entry each.
    if (icon.isNull()) icon = QIcon(QString(":/VexaGUIToolkit/Images/%1.svg").arg(picture));
    return icon;
}

} // namespace VexaGUIToolkit
