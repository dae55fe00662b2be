<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>CGroupComboBox</name>
    <message>
        <source>SearchDoors</source>
        <translation>Search doors</translation>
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
        <source>StartLiveView</source>
        <translation>Start live view</translation>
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
        <source>OpenPTZControl</source>
        <translation>Steer the camera on the video</translation>
    </message>
    <message>
        <source>ClosePTZControl</source>
        <translation>Stop steering on the video</translation>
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
        <translation>Close: </translation>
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
        <translation>Manual link</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.AutoBallLink.button</source>
        <translation>Automatic link</translation>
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
    <name>CStreamPlayStateBar</name>
    <message>
        <source>ManualRecording</source>
        <translation>Recording</translation>
    </message>
</context>
<context>
    <name>UiStreamKeyConfigWindow</name>
    <message>
        <source>TheVideoIsEncryptedInputTheStreamKeyToViewTheVideo</source>
        <translation>Encrypted video. Enter its stream key.</translation>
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
        <source>PleaseChooseTheAccessControlPoint</source>
        <translation>Choose a door first.</translation>
    </message>
</context>
<context>
    <name>CStreamPlayWindow</name>
    <message>
        <source>ConnectingFailed</source>
        <translation>The sound can't be reached: </translation>
    </message>
</context>
</TS>
