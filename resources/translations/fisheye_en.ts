<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>pantavo::Pantavo</name>
    <message>
        <source>CeilingMount</source>
        <translation>On the ceiling</translation>
    </message>
    <message>
        <source>WallMount</source>
        <translation>On a wall</translation>
    </message>
    <message>
        <source>GroundMount</source>
        <translation>On the ground</translation>
    </message>
    <message>
        <source>MountType</source>
        <translation>The camera is mounted</translation>
    </message>
</context>
<context>
    <name>SinglePane</name>
    <message>
        <source>ChooseACamera</source>
        <translation>Choose a camera on the left</translation>
    </message>
    <message>
        <source>PageNotOpened%1</source>
        <translation>The web page of the device could not be opened: %1</translation>
    </message>
    <message>
        <source>Online</source>
        <translation>Online</translation>
    </message>
    <message>
        <source>Offline</source>
        <translation>Offline</translation>
    </message>
</context>
<context>
    <name>CStreamPlayToolBar</name>
    <message>
        <source>ExpandingMode</source>
        <translation>How the camera is mounted</translation>
    </message>
</context>
</TS>
