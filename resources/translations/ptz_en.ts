<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>CPTZCloud</name>
    <message>
        <source>LeftUp</source>
        <translation>Up and left</translation>
    </message>
    <message>
        <source>TurnUp</source>
        <translation>Up</translation>
    </message>
    <message>
        <source>TurnUpToTheRight</source>
        <translation>Up and right</translation>
    </message>
    <message>
        <source>TurningToTheLeft</source>
        <translation>Left</translation>
    </message>
    <message>
        <source>StartAutoRotation</source>
        <translation>Turn all the time</translation>
    </message>
    <message>
        <source>StopAudoRotation</source>
        <translation>Stop turning</translation>
    </message>
    <message>
        <source>ToTheRightTurn</source>
        <translation>Right</translation>
    </message>
    <message>
        <source>LeftDown</source>
        <translation>Down and left</translation>
    </message>
    <message>
        <source>TurnDown</source>
        <translation>Down</translation>
    </message>
    <message>
        <source>TurnDownToTheRight</source>
        <translation>Down and right</translation>
    </message>
</context>
<context>
    <name>CPTZControlClass</name>
    <message>
        <source>SlowDown</source>
        <translation>Slow</translation>
    </message>
    <message>
        <source>ToSpeedUpL1LKP7YH</source>
        <translation>Fast</translation>
    </message>
    <message>
        <source>PTZSpeed</source>
        <translation>Speed of the camera</translation>
    </message>
    <message>
        <source>ZoomIn+</source>
        <translation>Zoom in</translation>
    </message>
    <message>
        <source>ZoomOut-</source>
        <translation>Zoom out</translation>
    </message>
    <message>
        <source>Focus+</source>
        <translation>Focus nearer</translation>
    </message>
    <message>
        <source>Focus-</source>
        <translation>Focus farther</translation>
    </message>
    <message>
        <source>IRIS+</source>
        <translation>Open the iris: brighter</translation>
    </message>
    <message>
        <source>IRIS-</source>
        <translation>Close the iris: darker</translation>
    </message>
</context>
<context>
    <name>CPTZControlWnd</name>
    <message>
        <source>Preset</source>
        <translation>Presets</translation>
    </message>
    <message>
        <source>Pattern</source>
        <translation>Patterns</translation>
    </message>
    <message>
        <source>Patrol</source>
        <translation>Patrols</translation>
    </message>
    <message>
        <source>3DPositioning</source>
        <translation>Zoom to a frame drawn on the picture</translation>
    </message>
    <message>
        <source>AuxiliaryFocus</source>
        <translation>Focus once</translation>
    </message>
    <message>
        <source>LensInitialization</source>
        <translation>Reset the lens</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>Light</translation>
    </message>
    <message>
        <source>Wiper</source>
        <translation>Wiper</translation>
    </message>
    <message>
        <source>ManualTracking</source>
        <translation>Track what is clicked on the picture</translation>
    </message>
    <message>
        <source>Menu</source>
        <translation>Menu of the camera, on the picture</translation>
    </message>
    <message>
        <source>One-touchPatrol</source>
        <translation>Patrol on or off</translation>
    </message>
    <message>
        <source>One-touchPark</source>
        <translation>Park for some time</translation>
    </message>
    <message>
        <source>TheLensDeicingGEFgvJxE</source>
        <translation>Lens heater</translation>
    </message>
    <message>
        <source>ManualFaceCapture</source>
        <translation>Face capture</translation>
    </message>
    <message>
        <source>SynchronizeFOV</source>
        <translation>Align the views of both lenses</translation>
    </message>
    <message>
        <source>RegionalFocus</source>
        <translation>Focus on a frame drawn on the picture</translation>
    </message>
    <message>
        <source>RegionalExposure</source>
        <translation>Expose for a frame drawn on the picture</translation>
    </message>
    <message>
        <source>MonitorTheTrackingOZvmKmj</source>
        <translation>Track a person framed on the picture</translation>
    </message>
    <message>
        <source>YuntaiDeicingJpdpmDvE</source>
        <translation>Heater of the pan-tilt head</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.ajvndl0494.button</source>
        <translation>Lock the head against automatic moves</translation>
    </message>
    <message>
        <source>ManualLaserRanging</source>
        <translation>Measure the distance</translation>
    </message>
    <message>
        <source>LensDeicingFailedToOevwIEkfl</source>
        <translation>The lens heater gives no answer: </translation>
    </message>
    <message>
        <source>YuntaiDeicingFailedTnJJIwHrJ</source>
        <translation>The heater of the head gives no answer: </translation>
    </message>
    <message>
        <source>ConfirmToEnableTheDe-icingHeaterNoteEnableTheDe-icingHeaterWhenTheTemperatureIsLowerThan0DegreeOrTheDevicesTemperatureMayBeHighAndCauseException</source>
        <translation>Switch the heater on? Do so only below 0 °C. In warmer air the camera may overheat.</translation>
    </message>
    <message>
        <source>ManualDe-icingHeaterIsNotSupportedSwitchPOEModeToPOE+24VACOr12VDCPowerSupplyMode</source>
        <translation>The heater needs more power. Supply the camera with PoE+, 24 V AC or 12 V DC.</translation>
    </message>
    <message>
        <source>TheDe-icingHeaterIsOnlySupportedUnderPOE+24VACOr12VDCPowerSupply</source>
        <translation>The heater works only with PoE+, 24 V AC or 12 V DC.</translation>
    </message>
    <message>
        <source>PleaseStopRecordingPatternBeforeProceeding</source>
        <translation>A pattern is being recorded. Stop the recording first.</translation>
    </message>
    <message>
        <source>TheCurrentTemperaturVpxWstJO</source>
        <translation>It is too warm for the heater.</translation>
    </message>
    <message>
        <source>FailedToEnableManualDe-icingHeater</source>
        <translation>The heater could not be switched on: </translation>
    </message>
    <message>
        <source>Vexa-Core_Client.pspadffkvb3434.msg</source>
        <translation>Another user has locked the head.</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.csknskasq22.msg</source>
        <translation>The head could not be unlocked.</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.MVbddkf121zza.msg</source>
        <translation>The head could not be locked.</translation>
    </message>
    <message>
        <source>AuxiliaryFocusFailed</source>
        <translation>Focusing failed</translation>
    </message>
    <message>
        <source>LensInitializationFailed</source>
        <translation>Resetting the lens failed</translation>
    </message>
    <message>
        <source>FailedToGetTheEventCapability</source>
        <translation>Asking what the camera can detect failed</translation>
    </message>
    <message>
        <source>FailedToGetThePTZCapability</source>
        <translation>Asking how the camera can move failed</translation>
    </message>
</context>
<context>
    <name>CLightHouseConfig</name>
    <message>
        <source>Vexa-Core_Client.abb3411e1d044593855844fa6490817a.name</source>
        <translation>Park for</translation>
    </message>
    <message>
        <source>SecondsBRH1H3KO</source>
        <translation>seconds</translation>
    </message>
</context>
<context>
    <name>VexaPlayWindow::CLightHouseConfig</name>
    <message>
        <source>One-touchPark</source>
        <translation>Park the camera</translation>
    </message>
    <message>
        <source>Range%1To%2</source>
        <translation>From %1 to %2 seconds</translation>
    </message>
    <message>
        <source>CannotBeEmpty</source>
        <translation>Please enter the time.</translation>
    </message>
</context>
</TS>
