<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>QObject</name>
    <message>
        <source>ControllingPTZFailed</source>
        <translation>The camera can't be steered</translation>
    </message>
    <message>
        <source>SettingThePresetFailed</source>
        <translation>The preset can't be saved</translation>
    </message>
    <message>
        <source>ManualTrackingFailed</source>
        <translation>The target can't be tracked</translation>
    </message>
    <message>
        <source>AuxiliaryFocusFailed</source>
        <translation>The camera can't focus</translation>
    </message>
    <message>
        <source>LensInitializationFailed</source>
        <translation>The lens can't be reset</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CPTZCfgManager</name>
    <message>
        <source>FailedToGetDeviceMorvant</source>
        <translation>The device doesn't tell what it can do.</translation>
    </message>
    <message>
        <source>ItIsNotSupportedByTheDevice</source>
        <translation>The device does not support this.</translation>
    </message>
    <message>
        <source>ConnectionFailedDeviceOff-lineOrConnectionTimeout</source>
        <translation>The device is offline or the connection timed out.</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.56273f04728b47c8ab498605e029bc4f.msg</source>
        <translation>The distance can't be measured</translation>
    </message>
</context>
</TS>
