<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>VexaPlayWindow::CLiveViewAlarmControlModel</name>
    <message>
        <source>DeviceIO</source>
        <translation>Output</translation>
    </message>
    <message>
        <source>IPAddress</source>
        <translation>Device address</translation>
    </message>
    <message>
        <source>Operation</source>
        <translation>Switch</translation>
    </message>
    <message>
        <source>Enable</source>
        <translation>On</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Off</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CAlarmIOControlWidget</name>
    <message>
        <source>AudibleWarning</source>
        <translation>Audible warning</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.792bab7e3cf644ddb72e7041ec6ce569.msg</source>
        <translation>Warning light</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.d30356f5e80d41b09e21b072f68988d0.msg</source>
        <translation>The audible warning could not be switched</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.9a218f69c45a418cb9eb0518e78cc342.msg</source>
        <translation>The warning light could not be switched</translation>
    </message>
</context>
<context>
    <name>Common</name>
    <message>
        <source>Processing</source>
        <translation>Waiting for the device…</translation>
    </message>
</context>
</TS>
