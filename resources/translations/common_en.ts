<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Common</name>
    <message>
        <source>Minimise</source>
        <translation>Minimise</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Settings</translation>
    </message>
    <message>
        <source>All</source>
        <translation>All</translation>
    </message>
    <message>
        <source>Preview</source>
        <translation>Live view</translation>
    </message>
    <message>
        <source>LiveView</source>
        <translation>Live view</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Close</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancel</translation>
    </message>
    <message>
        <source>Confirm</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Save</translation>
    </message>
    <message>
        <source>UndoMerge</source>
        <translation>Cancel</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Yes</translation>
    </message>
    <message>
        <source>No</source>
        <translation>No</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Clear</translation>
    </message>
    <message>
        <source>Information</source>
        <translation>Please confirm</translation>
    </message>
    <message>
        <source>Error</source>
        <translation>Something went wrong</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Unknown</translation>
    </message>
    <message>
        <source>unknown</source>
        <translation>Unknown</translation>
    </message>
    <message>
        <source>Search</source>
        <translation>Search cameras</translation>
    </message>
    <message>
        <source>NothingFound</source>
        <translation>Nothing found</translation>
    </message>
    <message>
        <source>NoPresets</source>
        <translation>No presets</translation>
    </message>
    <message>
        <source>NoPatterns</source>
        <translation>No patterns</translation>
    </message>
    <message>
        <source>NoPatrols</source>
        <translation>No patrols</translation>
    </message>
    <message>
        <source>NoPatrolPoints</source>
        <translation>No points yet. Add one with the plus sign.</translation>
    </message>
    <message>
        <source>NoTags</source>
        <translation>No tags yet</translation>
    </message>
    <message>
        <source>NoAlarmOutputs</source>
        <translation>No alarm outputs</translation>
    </message>
    <message>
        <source>PictureSaved</source>
        <translation>Picture saved: %1</translation>
    </message>
    <message>
        <source>FileSaved%1</source>
        <translation>Saved: %1</translation>
    </message>
    <message>
        <source>ExpandAll</source>
        <translation>Open all</translation>
    </message>
    <message>
        <source>CollapseAll</source>
        <translation>Close all</translation>
    </message>
    <message>
        <source>Pelnar</source>
        <translation>Traffic alarms</translation>
    </message>
    <message>
        <source>IllegalEvidence</source>
        <translation>Violations</translation>
    </message>
    <message>
        <source>TrafficIncident</source>
        <translation>Incidents</translation>
    </message>
    <message>
        <source>RoadTraffic</source>
        <translation>Road traffic</translation>
    </message>
    <message>
        <source>NoEnoughFreeSpace</source>
        <translation>Less than 2 GB are free. Alarm pictures are not being saved.</translation>
    </message>
    <message>
        <source>StreamKey</source>
        <translation>Stream key</translation>
    </message>
    <message>
        <source>IncorrectStreamKey</source>
        <translation>This stream key is wrong.</translation>
    </message>
    <message>
        <source>VerificationCodeError</source>
        <translation>has another stream key.</translation>
    </message>
    <message>
        <source>CameraStatus</source>
        <translation>Camera status</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.3f0fe9311dfe46ff9ea7f16dab6eef2a.name</source>
        <translation>Main stream</translation>
    </message>
    <message>
        <source>Sub-stream</source>
        <translation>Sub-stream</translation>
    </message>
    <message>
        <source>ThirdStream</source>
        <translation>Third stream</translation>
    </message>
    <message>
        <source>FourthStream</source>
        <translation>Fourth stream</translation>
    </message>
    <message>
        <source>VirtualStream</source>
        <translation>Virtual stream</translation>
    </message>
    <message>
        <source>FifthStream</source>
        <translation>Fifth stream</translation>
    </message>
    <message>
        <source>SixthStream</source>
        <translation>Sixth stream</translation>
    </message>
    <message>
        <source>SeventhStream</source>
        <translation>Seventh stream</translation>
    </message>
    <message>
        <source>EighthStream</source>
        <translation>Eighth stream</translation>
    </message>
    <message>
        <source>NinthStream</source>
        <translation>Ninth stream</translation>
    </message>
    <message>
        <source>TenthStream</source>
        <translation>Tenth stream</translation>
    </message>
    <message>
        <source>Auto-changeStreamType</source>
        <translation>Choose automatically</translation>
    </message>
    <message>
        <source>SavingCompleted;GetTheStreamAgainToTakeEffect</source>
        <translation>Saved. It takes effect when live view starts again.</translation>
    </message>
    <message>
        <source>LiveViewFailed</source>
        <translation>Live view failed</translation>
    </message>
    <message>
        <source>TheUserHasNoPermission</source>
        <translation>You have no right to see this camera.</translation>
    </message>
    <message>
        <source>ConnectingToTheDevice</source>
        <translation>Connecting… </translation>
    </message>
    <message>
        <source>Reconnecting</source>
        <translation>Reconnecting… </translation>
    </message>
    <message>
        <source>Vexa-Core_Client.8e2cadb8763f48229e0844fb85515672.msg</source>
        <translation>The device is busy. Trying again… </translation>
    </message>
    <message>
        <source>Reconnected</source>
        <translation>is back</translation>
    </message>
    <message>
        <source>FailedToGetStreamStartReconnection</source>
        <translation>No video arrives, connecting again</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.35af2e5612ca495d85e468991fe1f653.msg</source>
        <translation>has been playing for %1 minutes and was paused.</translation>
    </message>
    <message>
        <source>InsufficientHDDSpaceForFiles</source>
        <translation>The disk is full. Recording has stopped.</translation>
    </message>
    <message>
        <source>NoEnoughHDDSpace</source>
        <translation>There is not enough disk space.</translation>
    </message>
    <message>
        <source>CaptureFailed</source>
        <translation>Taking a picture failed</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Picture</source>
        <translation>Picture</translation>
    </message>
    <message>
        <source>TheInputCannotBeEmpty</source>
        <translation>Enter a name.</translation>
    </message>
    <message>
        <source>NoMoreThan%1CharactersCanBeInput</source>
        <translation>The name is longer than %1 characters.</translation>
    </message>
    <message>
        <source>TheNameCannotBeAFileName</source>
        <translation>The name contains characters that a file name cannot have.</translation>
    </message>
    <message>
        <source>TheImageFileAlreadyExistsPleaseEditTheName</source>
        <translation>A picture of this name exists already. Choose another name.</translation>
    </message>
    <message>
        <source>CustomImageName</source>
        <translation>Name the picture</translation>
    </message>
    <message>
        <source>TheFilesSizeCantBeLargerThan%1M</source>
        <translation>The picture is larger than %1 MB and cannot be sent.</translation>
    </message>
    <message>
        <source>CameraName</source>
        <translation>Camera:</translation>
    </message>
    <message>
        <source>Created</source>
        <translation>Taken:</translation>
    </message>
    <message>
        <source>SendCaptureFileEmail</source>
        <translation>Send a picture by e-mail</translation>
    </message>
    <message>
        <source>OpeningSoundFailed</source>
        <translation>Switching the sound on failed</translation>
    </message>
    <message>
        <source>StartingRecordingFailed</source>
        <translation>Recording could not start</translation>
    </message>
    <message>
        <source>RecordingFailed</source>
        <translation>Recording failed</translation>
    </message>
    <message>
        <source>ClippingFailed</source>
        <translation>Clipping failed</translation>
    </message>
    <message>
        <source>TheCurrentMultiplierqbFOgRhi</source>
        <translation>The camera cannot follow targets at this zoom. Zoom out and follow?</translation>
    </message>
    <message>
        <source>DeviceNotSupportediDbsFCJu</source>
        <translation>Talking is not possible</translation>
    </message>
    <message>
        <source>ScalingFailed</source>
        <translation>Zooming failed</translation>
    </message>
    <message>
        <source>TemperaturesCannotBeShown</source>
        <translation>This camera tells no temperatures</translation>
    </message>
    <message>
        <source>MovingTheViewFailed</source>
        <translation>Moving the view failed</translation>
    </message>
    <message>
        <source>FailedToSetParameters</source>
        <translation>Changing the setting failed</translation>
    </message>
    <message>
        <source>Two-wayAudioError</source>
        <translation>Talking failed: </translation>
    </message>
    <message>
        <source>PTZException</source>
        <translation>Steering the camera broke off: </translation>
    </message>
    <message>
        <source>ControllingPTZFailed</source>
        <translation>Steering the camera failed: </translation>
    </message>
    <message>
        <source>UnlockingTheElectricLockFailed</source>
        <translation>Opening the electric lock failed: </translation>
    </message>
    <message>
        <source>LockingTheElectricLockFailed</source>
        <translation>Closing the electric lock failed: </translation>
    </message>
    <message>
        <source>TurningOnTheAlarmLampFailed</source>
        <translation>Turning the alarm lamp on failed: </translation>
    </message>
    <message>
        <source>TurningOffAlarmLampFailed</source>
        <translation>Turning the alarm lamp off failed: </translation>
    </message>
    <message>
        <source>PlaybackFailed</source>
        <translation>Playback failed</translation>
    </message>
    <message>
        <source>PlaybackCompleted</source>
        <translation>Playback has ended</translation>
    </message>
    <message>
        <source>Saved</source>
        <translation>Saved</translation>
    </message>
    <message>
        <source>SaveFailed</source>
        <translation>Saving failed</translation>
    </message>
    <message>
        <source>Succeed</source>
        <translation>succeeded</translation>
    </message>
    <message>
        <source>OperatingCompleted</source>
        <translation>Done</translation>
    </message>
    <message>
        <source>OperationFailed</source>
        <translation>This did not work.</translation>
    </message>
    <message>
        <source>DeviceOfflineOrConnectionTimeout</source>
        <translation> The device is offline or does not answer.</translation>
    </message>
    <message>
        <source>ErrorCode%1</source>
        <translation> Error %1.</translation>
    </message>
    <message>
        <source>TheLockIsOffline</source>
        <translation>The lock is offline.</translation>
    </message>
    <message>
        <source>AccessControlPointsInTheGroup%1</source>
        <translation>Door in %1: </translation>
    </message>
    <message>
        <source>NoMoreRulesAllowed</source>
        <translation>The camera has no room for another measurement.</translation>
    </message>
    <message>
        <source>DeletingRuleFailed%1</source>
        <translation>Removing the measurement failed: %1</translation>
    </message>
    <message>
        <source>SettingRuleFailed%1</source>
        <translation>Setting the measurement failed: %1</translation>
    </message>
    <message>
        <source>MaxTemperature%1</source>
        <translation>Highest: %1</translation>
    </message>
    <message>
        <source>MinTemperature%1</source>
        <translation>Lowest: %1</translation>
    </message>
    <message>
        <source>AverageTemperature%1</source>
        <translation>Average: %1</translation>
    </message>
    <message>
        <source>CurrentTemperature%1</source>
        <translation>Now: %1</translation>
    </message>
    <message>
        <source>TemperatureDifference%1</source>
        <translation>Difference: %1</translation>
    </message>
    <message>
        <source>DegreeC</source>
        <translation> °C</translation>
    </message>
    <message>
        <source>DegreeF</source>
        <translation> °F</translation>
    </message>
    <message>
        <source>OpenDigitalZoom</source>
        <translation>Digital zoom</translation>
    </message>
    <message>
        <source>CloseDigitalZoom</source>
        <translation>End digital zoom</translation>
    </message>
    <message>
        <source>ShowTemperatureInformation</source>
        <translation>Show temperatures</translation>
    </message>
    <message>
        <source>HideTemperatureInformation</source>
        <translation>Hide temperatures</translation>
    </message>
    <message>
        <source>OriginalView</source>
        <translation>Original view</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.f4e65cb5a92f4a89aa04825c1e40681a.msg</source>
        <translation>Sound alarm</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.c89206fe6dfb43afa0b44c6f7edc681e.msg</source>
        <translation>Light alarm</translation>
    </message>
    <message>
        <source>PrintSnapshot</source>
        <translation>Print a picture</translation>
    </message>
    <message>
        <source>AlwaysOpen</source>
        <translation>Keep open</translation>
    </message>
    <message>
        <source>AlwaysClose</source>
        <translation>Keep closed</translation>
    </message>
    <message>
        <source>CloseFisheyeView</source>
        <translation>Close the fisheye view</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>IllegalEvidence</source>
        <translation>Violation</translation>
    </message>
    <message>
        <source>TrafficIncident</source>
        <translation>Incident</translation>
    </message>
    <message>
        <source>RoadTraffic</source>
        <translation>RoadTraffic</translation>
    </message>
</context>
</TS>
