<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>CLinkageAccessPointDialog</name>
    <message>
        <source>Enable</source>
        <translation>Linked</translation>
    </message>
    <message>
        <source>DoorAction</source>
        <translation>Door</translation>
    </message>
</context>
<context>
    <name>CLiveViewMenuMgr</name>
    <message>
        <source>OpenE-Lock</source>
        <translation>Open electric lock</translation>
    </message>
    <message>
        <source>CloseELock</source>
        <translation>Close electric lock</translation>
    </message>
    <message>
        <source>TurnOnAlarmLamp</source>
        <translation>Turn on alarm lamp</translation>
    </message>
    <message>
        <source>TurnOffAlarmLamp</source>
        <translation>Turn off alarm lamp</translation>
    </message>
    <message>
        <source>StopLiveView</source>
        <translation>Stop live view</translation>
    </message>
    <message>
        <source>StartLiveView</source>
        <translation>Start live view</translation>
    </message>
    <message>
        <source>Screenshot</source>
        <translation>Take a picture</translation>
    </message>
    <message>
        <source>OtherCaptureModes</source>
        <translation>More ways to take a picture</translation>
    </message>
    <message>
        <source>CustomCapture</source>
        <translation>Take a picture and name it</translation>
    </message>
    <message>
        <source>PrintSnapshot</source>
        <translation>Print a picture</translation>
    </message>
    <message>
        <source>SendCaptureFileEmail</source>
        <translation>Send a picture by e-mail</translation>
    </message>
    <message>
        <source>StartRecording</source>
        <translation>Start recording</translation>
    </message>
    <message>
        <source>StopRecording</source>
        <translation>Stop recording</translation>
    </message>
    <message>
        <source>OpenPTZControl</source>
        <translation>Steer the camera on the video</translation>
    </message>
    <message>
        <source>ClosePTZControl</source>
        <translation>Stop steering on the video</translation>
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
        <source>EnableAuto-traking</source>
        <translation>Follow targets</translation>
    </message>
    <message>
        <source>DisableAuto-tracking</source>
        <translation>Stop following targets</translation>
    </message>
    <message>
        <source>Stream</source>
        <translation>Stream</translation>
    </message>
    <message>
        <source>SwitchToInstantPlayback</source>
        <translation>Replay</translation>
    </message>
    <message>
        <source>%1s</source>
        <translation>Last %1 seconds</translation>
    </message>
    <message>
        <source>%1m</source>
        <translation>Last %1 min</translation>
    </message>
    <message>
        <source>StartAudio</source>
        <translation>Talk</translation>
    </message>
    <message>
        <source>StopAudio</source>
        <translation>End talk</translation>
    </message>
    <message>
        <source>StartIPTwo-wayAudio</source>
        <translation>Talk through the camera</translation>
    </message>
    <message>
        <source>StopIPTwo-wayAudio</source>
        <translation>End talk through the camera</translation>
    </message>
    <message>
        <source>AudioOn</source>
        <translation>Sound on</translation>
    </message>
    <message>
        <source>CloseVoice</source>
        <translation>Sound off</translation>
    </message>
    <message>
        <source>RemoteConfiguration</source>
        <translation>Device settings</translation>
    </message>
    <message>
        <source>BasicSettings</source>
        <translation>Basic settings</translation>
    </message>
    <message>
        <source>AdvancedConfig</source>
        <translation>Advanced settings</translation>
    </message>
    <message>
        <source>VCAConfig</source>
        <translation>Analysis settings</translation>
    </message>
    <message>
        <source>Synchronization</source>
        <translation>Set the device clock</translation>
    </message>
    <message>
        <source>FisheyeExpansion</source>
        <translation>Unfold fisheye view</translation>
    </message>
    <message>
        <source>OpenLock</source>
        <translation>Open lock</translation>
    </message>
    <message>
        <source>Lock</source>
        <translation>Lock </translation>
    </message>
    <message>
        <source>LockOperations</source>
        <translation>Lock</translation>
    </message>
    <message>
        <source>CloseLock</source>
        <translation>Close lock</translation>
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
        <source>Recovery</source>
        <translation>Back to normal</translation>
    </message>
    <message>
        <source>FireSourceInformation</source>
        <translation>Fire display</translation>
    </message>
    <message>
        <source>ShowFireRegion</source>
        <translation>Show fire area</translation>
    </message>
    <message>
        <source>LocateMaxTemperatureRegion</source>
        <translation>Show hottest area</translation>
    </message>
    <message>
        <source>ShowFireTarget</source>
        <translation>Show fire source</translation>
    </message>
    <message>
        <source>PanoramicView</source>
        <translation>Panorama</translation>
    </message>
    <message>
        <source>OriginalView</source>
        <translation>Original view</translation>
    </message>
    <message>
        <source>EnableManualTemperatureDisplay</source>
        <translation>Measure temperatures</translation>
    </message>
    <message>
        <source>DisableManualTemperatureDisplay</source>
        <translation>End measuring</translation>
    </message>
    <message>
        <source>CancelAlarm</source>
        <translation>Silence the alarm</translation>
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
        <source>LinkToAccessControlPoint</source>
        <translation>Link to a door</translation>
    </message>
    <message>
        <source>DoorAction</source>
        <translation>Door</translation>
    </message>
    <message>
        <source>OpenDoor</source>
        <translation>Open door</translation>
    </message>
    <message>
        <source>CloseDoor</source>
        <translation>Close door</translation>
    </message>
    <message>
        <source>DisplayShieldedArea</source>
        <translation>Show masked areas</translation>
    </message>
    <message>
        <source>HiddenShieldingAreaJCWyKiypVT</source>
        <translation>Hide masked areas</translation>
    </message>
    <message>
        <source>DisplayExhaustGasInfUsXmWXnq</source>
        <translation>Show exhaust gas</translation>
    </message>
    <message>
        <source>HideExhaustInformatiSTMJUDYG</source>
        <translation>Hide exhaust gas</translation>
    </message>
    <message>
        <source>AlarmOutputControl</source>
        <translation>Alarm outputs</translation>
    </message>
    <message>
        <source>ChannelRKQ33T39</source>
        <translation>Channel </translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Open</translation>
    </message>
    <message>
        <source>close</source>
        <translation>Close </translation>
    </message>
    <message>
        <source>HighDefinition</source>
        <translation>High quality</translation>
    </message>
    <message>
        <source>Fluent</source>
        <translation>Smooth</translation>
    </message>
    <message>
        <source>Balanced</source>
        <translation>Balanced</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.9a9b3ef371804bbeb977a197d13c8e9e.button</source>
        <translation>Start recording</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.701ef23c38164e4ca202de7aee8e7644.button</source>
        <translation>Stop recording</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.ChannelVoiceTalk.name</source>
        <translation>Talk on analogue channel</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.StopAnalogChannelVoice.name</source>
        <translation>End talk on analogue channel</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.ballLinkAge.button</source>
        <translation>Dome camera link</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.ManualBallLink.button</source>
        <translation>manual link</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.AutoBallLink.button</source>
        <translation>automatic link</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.EnableSmartRule.button</source>
        <translation>Show analysis rules</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.DisableSmartRule.button</source>
        <translation>Hide analysis rules</translation>
    </message>
</context>
<context>
    <name>CStreamAudioAlarmStateBar</name>
    <message>
        <source>Vexa-Core_Client.f4e65cb5a92f4a89aa04825c1e40681a.msg</source>
        <translation>Sound alarm</translation>
    </message>
</context>
<context>
    <name>CStreamLightAlarmStateBar</name>
    <message>
        <source>Vexa-Core_Client.c89206fe6dfb43afa0b44c6f7edc681e.msg</source>
        <translation>Light alarm</translation>
    </message>
</context>
<context>
    <name>CStreamPlayStateBar</name>
    <message>
        <source>ManualRecording</source>
        <translation>Recording</translation>
    </message>
</context>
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
        <source>NoData</source>
        <translation>Nothing yet</translation>
    </message>
    <message>
        <source>PictureSaved</source>
        <translation>Picture saved: %1</translation>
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
        <translation>There is not enough disk space for a picture.</translation>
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
        <translation>The device does not offer this</translation>
    </message>
    <message>
        <source>ScalingFailed</source>
        <translation>Zooming failed</translation>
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
        <source>TheDeviceIsUnderTwo-wayAudio</source>
        <translation>Someone is already talking through this device.</translation>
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
        <source>DownloadException</source>
        <translation>The download broke off</translation>
    </message>
    <message>
        <source>DownloadingCompleted</source>
        <translation>Download finished</translation>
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
        <source>SettingRuleFailed%1</source>
        <translation>Setting the measurement failed: %1</translation>
    </message>
    <message>
        <source>DeletingRuleFailed%1</source>
        <translation>Removing the measurement failed: %1</translation>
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
</context>
<context>
    <name>Kavrix::CPelnarWid</name>
    <message>
        <source>AlarmTime</source>
        <translation>Time</translation>
    </message>
    <message>
        <source>EventType</source>
        <translation>Event</translation>
    </message>
    <message>
        <source>LicensePlate</source>
        <translation>Plate</translation>
    </message>
    <message>
        <source>SenceName</source>
        <translation>Scene</translation>
    </message>
    <message>
        <source>AssociatedLaneNumber</source>
        <translation>Lane</translation>
    </message>
    <message>
        <source>VehicleColor</source>
        <translation>Colour</translation>
    </message>
    <message>
        <source>PlateType</source>
        <translation>Plate type</translation>
    </message>
    <message>
        <source>LicensePlateColor</source>
        <translation>Plate colour</translation>
    </message>
    <message>
        <source>LicensePlateConfidence</source>
        <translation>Plate match</translation>
    </message>
    <message>
        <source>TheBodyColorIsDarkAndLight</source>
        <translation>Shade</translation>
    </message>
    <message>
        <source>VehicleBrand</source>
        <translation>Make</translation>
    </message>
    <message>
        <source>VehicleType</source>
        <translation>Vehicle</translation>
    </message>
    <message>
        <source>VehicleAccessStatus</source>
        <translation>Direction</translation>
    </message>
    <message>
        <source>TheBerthNumber</source>
        <translation>Bay</translation>
    </message>
    <message>
        <source>LinePressingParking</source>
        <translation>On the line</translation>
    </message>
    <message>
        <source>Cross-berthParking</source>
        <translation>Across bays</translation>
    </message>
    <message>
        <source>TiltTheParking</source>
        <translation>Askew</translation>
    </message>
    <message>
        <source>AlarmConfidence</source>
        <translation>Certainty</translation>
    </message>
    <message>
        <source>IntoThe</source>
        <translation>Entering</translation>
    </message>
    <message>
        <source>OutOf</source>
        <translation>Leaving</translation>
    </message>
    <message>
        <source>Dark</source>
        <translation>Dark</translation>
    </message>
    <message>
        <source>LightColor</source>
        <translation>Light</translation>
    </message>
    <message>
        <source>Congestion</source>
        <translation>Congestion</translation>
    </message>
    <message>
        <source>Parking</source>
        <translation>Parking</translation>
    </message>
    <message>
        <source>Retrograde</source>
        <translation>Wrong way</translation>
    </message>
    <message>
        <source>Pedestrian</source>
        <translation>Pedestrian</translation>
    </message>
    <message>
        <source>SpilledMaterial</source>
        <translation>Debris</translation>
    </message>
    <message>
        <source>Smoke</source>
        <translation>Smoke</translation>
    </message>
    <message>
        <source>LinePressing</source>
        <translation>Over the line</translation>
    </message>
    <message>
        <source>BlacklistData</source>
        <translation>Wanted vehicle</translation>
    </message>
    <message>
        <source>TheSpeedLimit</source>
        <translation>Speeding</translation>
    </message>
    <message>
        <source>ChangeLanes</source>
        <translation>Lane change</translation>
    </message>
    <message>
        <source>TurnAround</source>
        <translation>U-turn</translation>
    </message>
    <message>
        <source>MotorVehiclesOccupyNon-motorizedParkingSpaces</source>
        <translation>In the cycle lane</translation>
    </message>
    <message>
        <source>Gasser</source>
        <translation>Queue jumping</translation>
    </message>
    <message>
        <source>Barricades</source>
        <translation>Road barrier</translation>
    </message>
    <message>
        <source>TheConstructionOfThe</source>
        <translation>Road works</translation>
    </message>
    <message>
        <source>TrafficAccidentDetection</source>
        <translation>Accident</translation>
    </message>
    <message>
        <source>SideStopDetection</source>
        <translation>Roadside stop</translation>
    </message>
    <message>
        <source>HeavyFogDetection</source>
        <translation>Dense fog</translation>
    </message>
    <message>
        <source>OccupyTheEmergencyLane</source>
        <translation>Emergency lane</translation>
    </message>
    <message>
        <source>Fire</source>
        <translation>Fire</translation>
    </message>
    <message>
        <source>ManualViolationOfRegulationsAndEvidenceCollectionIncidents</source>
        <translation>Manual record</translation>
    </message>
    <message>
        <source>OccupyTheOvertakingLane</source>
        <translation>Overtaking lane</translation>
    </message>
    <message>
        <source>InjunctiveMark</source>
        <translation>Prohibition sign</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Swerving</translation>
    </message>
    <message>
        <source>SlowedSharply</source>
        <translation>Hard braking</translation>
    </message>
    <message>
        <source>VehicleSlowdown</source>
        <translation>Slow vehicle</translation>
    </message>
    <message>
        <source>LargeBus</source>
        <translation>Large bus</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Truck</translation>
    </message>
    <message>
        <source>TheCar</source>
        <translation>Car</translation>
    </message>
    <message>
        <source>TheVan</source>
        <translation>Van</translation>
    </message>
    <message>
        <source>LittleTruck</source>
        <translation>Light truck</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Bicycle</translation>
    </message>
    <message>
        <source>Tricycle</source>
        <translation>Three-wheeler</translation>
    </message>
    <message>
        <source>SUVMPV</source>
        <translation>SUV or MPV</translation>
    </message>
    <message>
        <source>Medium-SizeBus</source>
        <translation>Medium bus</translation>
    </message>
    <message>
        <source>MotorVehicle</source>
        <translation>Motor vehicle</translation>
    </message>
    <message>
        <source>Non-motorVehicle</source>
        <translation>Non-motor vehicle</translation>
    </message>
    <message>
        <source>CompactCar</source>
        <translation>Compact car</translation>
    </message>
    <message>
        <source>Sub-CompactCar</source>
        <translation>Small compact car</translation>
    </message>
    <message>
        <source>PickupTruck</source>
        <translation>Pick-up</translation>
    </message>
    <message>
        <source>ContainerTruck</source>
        <translation>Container truck</translation>
    </message>
    <message>
        <source>MicroCardPanelCard</source>
        <translation>Micro truck</translation>
    </message>
    <message>
        <source>ResidueInTheCar</source>
        <translation>Tipper</translation>
    </message>
    <message>
        <source>CraneEngineeringTruck</source>
        <translation>Crane truck</translation>
    </message>
    <message>
        <source>TheTanker</source>
        <translation>Tanker</translation>
    </message>
    <message>
        <source>ConcreteMixerTruck</source>
        <translation>Concrete mixer</translation>
    </message>
    <message>
        <source>Tractor-trailer</source>
        <translation>Articulated truck</translation>
    </message>
    <message>
        <source>Hatchback</source>
        <translation>Hatchback</translation>
    </message>
    <message>
        <source>SaloonCar</source>
        <translation>Saloon</translation>
    </message>
    <message>
        <source>TheCarRan</source>
        <translation>Coupé</translation>
    </message>
    <message>
        <source>SmallCar</source>
        <translation>Small car</translation>
    </message>
    <message>
        <source>White</source>
        <translation>White</translation>
    </message>
    <message>
        <source>Silver</source>
        <translation>Silver</translation>
    </message>
    <message>
        <source>Gray</source>
        <translation>Grey</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Black</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Red</translation>
    </message>
    <message>
        <source>DarkBlue</source>
        <translation>Dark blue</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blue</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Yellow</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Green</translation>
    </message>
    <message>
        <source>Brown</source>
        <translation>Brown</translation>
    </message>
    <message>
        <source>Pink</source>
        <translation>Pink</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Purple</translation>
    </message>
    <message>
        <source>DarkGrey</source>
        <translation>Dark grey</translation>
    </message>
    <message>
        <source>Cyan</source>
        <translation>Cyan</translation>
    </message>
    <message>
        <source>CivilBlack</source>
        <translation>Black (civil)</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Orange</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.0e82d5c5d22c419e96584c2281d22ea7.msg</source>
        <translation>The picture has not been saved.</translation>
    </message>
    <message>
        <source>OpeningFileFailed</source>
        <translation>The picture could not be opened:</translation>
    </message>
</context>
<context>
    <name>Kavrix::CRightShrinkWid</name>
    <message>
        <source>ShowCameraList</source>
        <translation>Show the cameras</translation>
    </message>
    <message>
        <source>HideCameraList</source>
        <translation>Hide the cameras</translation>
    </message>
</context>
<context>
    <name>Kavrix::CameraModel</name>
    <message>
        <source>All</source>
        <translation>All cameras</translation>
    </message>
    <message>
        <source>ViewAllCamerasInGroup</source>
        <translation>Live view</translation>
    </message>
</context>
<context>
    <name>Kavrix::TrafficSetupWnd</name>
    <message>
        <source>SelectTheStoragePath</source>
        <translation>Folder for alarm pictures</translation>
    </message>
    <message>
        <source>TheFilePathIsTooLong</source>
        <translation>This folder's path is too long.</translation>
    </message>
    <message>
        <source>StorageSpaceShouldBeGreaterThan%1G</source>
        <translation>This drive needs at least %1 GB of free space.</translation>
    </message>
    <message>
        <source>NoAccessToThisFolder</source>
        <translation>You cannot write to this folder.</translation>
    </message>
    <message>
        <source>SaveConfigurationSuccessfully</source>
        <translation>Settings saved</translation>
    </message>
    <message>
        <source>SaveConfigurationFailed</source>
        <translation>The settings could not be saved.</translation>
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
<context>
    <name>TrafficSetupWnd</name>
    <message>
        <source>Configure</source>
        <translation>Settings</translation>
    </message>
    <message>
        <source>DisplayContent</source>
        <translation>Alarms</translation>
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
        <source>ReservedForParking</source>
        <translation>Parking violations only</translation>
    </message>
    <message>
        <source>SavePicture</source>
        <translation>Save pictures</translation>
    </message>
    <message>
        <source>CapturePath</source>
        <translation>Folder</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Browse…</translation>
    </message>
    <message>
        <source>AlarmTime</source>
        <translation>Alarm time</translation>
    </message>
    <message>
        <source>EventType</source>
        <translation>Event type</translation>
    </message>
    <message>
        <source>LicensePlate</source>
        <translation>Number plate</translation>
    </message>
    <message>
        <source>SenceName</source>
        <translation>Scene name</translation>
    </message>
    <message>
        <source>AssociatedLaneNumber</source>
        <translation>Lane number</translation>
    </message>
    <message>
        <source>VehicleColor</source>
        <translation>Vehicle colour</translation>
    </message>
    <message>
        <source>PlateType</source>
        <translation>Plate type</translation>
    </message>
    <message>
        <source>LicensePlateColor</source>
        <translation>Plate colour</translation>
    </message>
    <message>
        <source>LicensePlateConfidence</source>
        <translation>Plate certainty</translation>
    </message>
    <message>
        <source>TheBodyColorIsDarkAndLight</source>
        <translation>Colour shade</translation>
    </message>
    <message>
        <source>VehicleBrand</source>
        <translation>Make</translation>
    </message>
    <message>
        <source>VehicleType</source>
        <translation>Vehicle type</translation>
    </message>
    <message>
        <source>VehicleAccessStatus</source>
        <translation>Direction</translation>
    </message>
    <message>
        <source>TheBerthNumber</source>
        <translation>Bay number</translation>
    </message>
    <message>
        <source>LinePressingParking</source>
        <translation>On the line</translation>
    </message>
    <message>
        <source>Cross-berthParking</source>
        <translation>Across bays</translation>
    </message>
    <message>
        <source>TiltTheParking</source>
        <translation>Askew</translation>
    </message>
    <message>
        <source>AlarmConfidence</source>
        <translation>Alarm certainty</translation>
    </message>
</context>
<context>
    <name>UiStreamKeyConfigWindow</name>
    <message>
        <source>TheVideoIsEncryptedInputTheStreamKeyToViewTheVideo</source>
        <translation>This video is encrypted. Enter the stream key to see it.</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CLinkageAccessPoint</name>
    <message>
        <source>SetLinkageAccessControlPoint</source>
        <translation>Link the camera to a door</translation>
    </message>
    <message>
        <source>SelectDoor</source>
        <translation>Door</translation>
    </message>
    <message>
        <source>Enable</source>
        <translation>Linked</translation>
    </message>
    <message>
        <source>OpenDoor</source>
        <translation>Open</translation>
    </message>
    <message>
        <source>CloseDoor</source>
        <translation>Close</translation>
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
        <source>PleaseChooseTheAccessControlPoint</source>
        <translation>Choose a door first.</translation>
    </message>
</context>
<context>
    <name>Halvine::CPermissionManager</name>
    <message>
        <source>TheUserHasNoPermission</source>
        <translation>You have no right to do this.</translation>
    </message>
</context>
<context>
    <name>Halvine::CSendEmailDlg</name>
    <message>
        <source>NoMailProgram</source>
        <translation>No mail program could be started. Is one set up on this computer?</translation>
    </message>
</context>
<context>
    <name>VexaGUIToolkit::CPrintCaptureDialog</name>
    <message>
        <source>PrintSnapshot</source>
        <translation>Print a picture</translation>
    </message>
    <message>
        <source>PrintingFailed</source>
        <translation>Printing failed</translation>
    </message>
</context>
</TS>
