<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Halvine::DownloadComm</name>
    <message>
        <source>TooManyDownloads</source>
        <translation>Too many downloads wait or run already. Order this one again when some have ended.</translation>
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
        <source>PrintingFailed</source>
        <translation>Printing failed</translation>
    </message>
</context>
<context>
    <name>cavrel::AiNoDataWidget</name>
    <message>
        <source>NoData</source>
        <translation>No alarms yet</translation>
    </message>
</context>
</TS>
