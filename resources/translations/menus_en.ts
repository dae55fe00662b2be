<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Common</name>
    <message>
        <source>StopLiveView</source>
        <translation>Stop live view</translation>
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
        <source>AudioOn</source>
        <translation>Sound on</translation>
    </message>
    <message>
        <source>CloseVoice</source>
        <translation>Sound off</translation>
    </message>
    <message>
        <source>SwitchToInstantPlayback</source>
        <translation>Replay</translation>
    </message>
    <message>
        <source>Screenshot</source>
        <translation>Take a picture</translation>
    </message>
    <message>
        <source>%1s</source>
        <translation>Last %1 sec</translation>
    </message>
    <message>
        <source>%1m</source>
        <translation>Last %1 min</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>Play</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pause</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Stop</translation>
    </message>
    <message>
        <source>SlowForward</source>
        <translation>Slower</translation>
    </message>
    <message>
        <source>FastForward</source>
        <translation>Faster</translation>
    </message>
    <message>
        <source>SingleFrame</source>
        <translation>Next frame</translation>
    </message>
    <message>
        <source>SwitchToLiveView</source>
        <translation>Back to live view</translation>
    </message>
</context>
</TS>
