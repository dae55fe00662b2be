<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Common</name>
    <message>
        <source>Time</source>
        <translation>Time</translation>
    </message>
    <message>
        <source>xYyCxaTr</source>
        <translation>K</translation>
    </message>
    <message>
        <source>EditTag</source>
        <translation>Tags</translation>
    </message>
    <message>
        <source>AddCustomTag</source>
        <translation>Add tag</translation>
    </message>
    <message>
        <source>SynchronousPlaybackIsNotSupportedByTheCamera</source>
        <translation>This camera can't be played together with others.</translation>
    </message>
    <message>
        <source>StopTheSynchronousPlayback</source>
        <translation> Stop playing them together?</translation>
    </message>
    <message>
        <source>TheOperationIsNotSupportedByTheChannel</source>
        <translation>A recording of sound has no picture</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.cda96963c367406aac62762cb065b984.msg</source>
        <translation>The user of this device may not see faces and plates</translation>
    </message>
    <message>
        <source>SearchingTheFileFailed</source>
        <translation>Searching the recordings failed</translation>
    </message>
    <message>
        <source>SearchingTagFilesFailed</source>
        <translation>Searching the tags failed</translation>
    </message>
    <message>
        <source>TagAdded</source>
        <translation>tag added</translation>
    </message>
    <message>
        <source>AddingTagFailed</source>
        <translation>Adding the tag failed</translation>
    </message>
    <message>
        <source>TagDeleted</source>
        <translation>tag deleted</translation>
    </message>
    <message>
        <source>FailedToDeleteTag</source>
        <translation>Deleting the tag failed</translation>
    </message>
    <message>
        <source>TagModified</source>
        <translation>tag renamed</translation>
    </message>
    <message>
        <source>ModifyingTagFailed</source>
        <translation>Renaming the tag failed</translation>
    </message>
    <message>
        <source>SwitchingToPanoramicViewFailed</source>
        <translation>Switching the panoramic view failed</translation>
    </message>
    <message>
        <source>FailedToSetVolumn</source>
        <translation>Setting the volume failed</translation>
    </message>
    <message>
        <source>NoMoreCameraCanBeAllowedForReversePlayback</source>
        <translation>Another camera is already playing in reverse. Stop it first.</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.gdvssdb855df.msg</source>
        <translation>Recording can't start while the playback is paused</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CPlaybackMenuManager</name>
    <message>
        <source>TranscodingPlayback</source>
        <translation>Smaller picture</translation>
    </message>
    <message>
        <source>AccuratePositioning</source>
        <translation>Go to time</translation>
    </message>
    <message>
        <source>BackPlay</source>
        <translation>Play in reverse</translation>
    </message>
    <message>
        <source>SingleFrameReverse</source>
        <translation>Previous frame</translation>
    </message>
    <message>
        <source>TagControl</source>
        <translation>Tags</translation>
    </message>
    <message>
        <source>AddDefaultTag</source>
        <translation>Add tag</translation>
    </message>
    <message>
        <source>AddCustomTag</source>
        <translation>Add tag with a name…</translation>
    </message>
    <message>
        <source>EditTag</source>
        <translation>Edit tags…</translation>
    </message>
    <message>
        <source>OtherCaptureModes</source>
        <translation>More ways to take a picture</translation>
    </message>
    <message>
        <source>PrintSnapshot</source>
        <translation>Print a picture</translation>
    </message>
    <message>
        <source>CustomCapture</source>
        <translation>Take a picture and name it</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>Download</translation>
    </message>
    <message>
        <source>SwitchCamera</source>
        <translation>Switch camera</translation>
    </message>
    <message>
        <source>FisheyeExpansion</source>
        <translation>Fisheye view</translation>
    </message>
    <message>
        <source>PanoramicView</source>
        <translation>Panoramic view</translation>
    </message>
    <message>
        <source>VCASearch</source>
        <translation>Smart search</translation>
    </message>
    <message>
        <source>EnableMotionDetection</source>
        <translation>Search motion</translation>
    </message>
    <message>
        <source>EnableTraversingPlane</source>
        <translation>Search crossed lines</translation>
    </message>
    <message>
        <source>EnableIntrusionDetection</source>
        <translation>Search intrusions</translation>
    </message>
    <message>
        <source>DisableMotionDetection</source>
        <translation>Stop searching motion</translation>
    </message>
    <message>
        <source>CloseTraversingPlane</source>
        <translation>Stop searching crossed lines</translation>
    </message>
    <message>
        <source>CloseIntrusionDetection</source>
        <translation>Stop searching intrusions</translation>
    </message>
    <message>
        <source>VCAConfig</source>
        <translation>Search settings</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.6312763ed7454cbead2986cfbbf84aac.name</source>
        <translation>Hide faces and plates</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.701c741e58984decb9f57c2cfcf36cad.name</source>
        <translation>Show faces and plates</translation>
    </message>
</context>
<context>
    <name>CParsePlaybackFile</name>
    <message>
        <source>Timming</source>
        <translation>Scheduled</translation>
    </message>
    <message>
        <source>MotionDetection</source>
        <translation>Motion</translation>
    </message>
    <message>
        <source>Alarm</source>
        <translation>Alarm</translation>
    </message>
    <message>
        <source>AlarmMotion</source>
        <translation>Alarm or motion</translation>
    </message>
    <message>
        <source>Alarm&amp;Motion</source>
        <translation>Alarm and motion</translation>
    </message>
    <message>
        <source>Command</source>
        <translation>Command</translation>
    </message>
    <message>
        <source>ManualRecording</source>
        <translation>Manual</translation>
    </message>
    <message>
        <source>IntelligentVideo</source>
        <translation>Smart event</translation>
    </message>
    <message>
        <source>PIRAlarm</source>
        <translation>PIR alarm</translation>
    </message>
    <message>
        <source>WirelessAlarm</source>
        <translation>Wireless alarm</translation>
    </message>
    <message>
        <source>EmergencyAlarm</source>
        <translation>Emergency alarm</translation>
    </message>
    <message>
        <source>AllEvents</source>
        <translation>All events</translation>
    </message>
    <message>
        <source>VCADetection</source>
        <translation>Smart event</translation>
    </message>
    <message>
        <source>ANRVideoFile</source>
        <translation>Recovered after a network failure</translation>
    </message>
    <message>
        <source>HotSpareVideoFile</source>
        <translation>Hot spare</translation>
    </message>
    <message>
        <source>2OOVP7QF</source>
        <translation>Picture</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>Tag</translation>
    </message>
    <message>
        <source>ApproachingAlarm</source>
        <translation>Approach</translation>
    </message>
    <message>
        <source>Cash-outAlarm</source>
        <translation>Cash withdrawn</translation>
    </message>
    <message>
        <source>Cash-inAlarm</source>
        <translation>Cash paid in</translation>
    </message>
    <message>
        <source>VibratingAlarm</source>
        <translation>Vibration</translation>
    </message>
    <message>
        <source>EnviromentalAlarm</source>
        <translation>Environment</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CBaseFileModel</name>
    <message>
        <source>Index</source>
        <translation>No.</translation>
    </message>
    <message>
        <source>Camera</source>
        <translation>Camera</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Size</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>Status</translation>
    </message>
    <message>
        <source>StartTime</source>
        <translation>Begin</translation>
    </message>
    <message>
        <source>EndTime</source>
        <translation>End</translation>
    </message>
    <message>
        <source>TagName</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Rename</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>Delete</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Play</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CBaseTagFileModel</name>
    <message>
        <source>Wait</source>
        <translation>Waiting</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CConvertPlaybackMenuWidget</name>
    <message>
        <source>FullFrame</source>
        <translation>As recorded</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Resolution</translation>
    </message>
    <message>
        <source>Bitrate</source>
        <translation>Kbps</translation>
    </message>
    <message>
        <source>FrameRate</source>
        <translation>Pictures a second</translation>
    </message>
    <message>
        <source>TranscodingPlayback</source>
        <translation>Play</translation>
    </message>
</context>
</TS>
