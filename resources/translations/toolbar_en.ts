<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>VexaGUIToolkit::CPlayWndToolBar</name>
    <message>
        <source>More</source>
        <translation>More tools</translation>
    </message>
</context>
<context>
    <name>CCameraStateParentBar</name>
    <message>
        <source>Recording</source>
        <translation>The device is recording</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CStreamPlayBackStateBarSupportTimeSlider</name>
    <message>
        <source>SingleFrameReverse</source>
        <translation>Previous frame</translation>
    </message>
    <message>
        <source>BackPlay</source>
        <translation>Play in reverse</translation>
    </message>
    <message>
        <source>PlayVideo</source>
        <translation>Play</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.bcd060b1f18142ab93d03708e7c98d04.name</source>
        <translation>Search door events</translation>
    </message>
    <message>
        <source>CancelTheMute</source>
        <translation>Sound on</translation>
    </message>
    <message>
        <source>Mute</source>
        <translation>Mute</translation>
    </message>
    <message>
        <source>FullScreen</source>
        <translation>Full screen</translation>
    </message>
    <message>
        <source>ZoomOut</source>
        <translation>Show more time</translation>
    </message>
    <message>
        <source>ZoomIn</source>
        <translation>Show less time</translation>
    </message>
</context>
</TS>
