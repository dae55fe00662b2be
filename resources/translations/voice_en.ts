<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>VexaPlayWindow::CameraDevice</name>
    <message>
        <source>OpenDoor</source>
        <translation> – open:</translation>
    </message>
    <message>
        <source>CloseDoor</source>
        <translation> – close:</translation>
    </message>
    <message>
        <source>AlwaysOpen</source>
        <translation> – keep open:</translation>
    </message>
    <message>
        <source>AlwaysClose</source>
        <translation> – keep closed:</translation>
    </message>
    <message>
        <source>Succeed</source>
        <translation>done</translation>
    </message>
    <message>
        <source>OperationFailed</source>
        <translation>That did not work</translation>
    </message>
    <message>
        <source>DeviceOfflineOrConnectionTimeout</source>
        <translation> the device is offline or does not answer</translation>
    </message>
    <message>
        <source>ErrorCode%1</source>
        <translation> (error %1)</translation>
    </message>
</context>
<context>
    <name>Common</name>
    <message>
        <source>ConnectingFailed</source>
        <translation>The sound can't be reached</translation>
    </message>
    <message>
        <source>PlayError</source>
        <translation>The sound can't be played</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.e7e0b9c281c347538a038eb9eee7591e.msg</source>
        <translation>The recording could not be started</translation>
    </message>
    <message>
        <source>FailedToEnableVoiceTalk</source>
        <translation>The talk could not be started</translation>
    </message>
    <message>
        <source>TheDeviceIsUnderTwo-wayAudio</source>
        <translation>A talk is already running</translation>
    </message>
</context>
</TS>
