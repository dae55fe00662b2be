<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Common</name>
    <message>
        <source>AlarmTime</source>
        <translation>Time</translation>
    </message>
    <message>
        <source>EventType</source>
        <translation>Event</translation>
    </message>
    <message>
        <source>LicensePlate</source>
        <translation>Plate</translation>
    </message>
    <message>
        <source>SenceName</source>
        <translation>Scene</translation>
    </message>
    <message>
        <source>PlateType</source>
        <translation>Plate type</translation>
    </message>
    <message>
        <source>LicensePlateColor</source>
        <translation>Plate colour</translation>
    </message>
    <message>
        <source>LicensePlateConfidence</source>
        <translation>Plate match</translation>
    </message>
    <message>
        <source>TheBodyColorIsDarkAndLight</source>
        <translation>Shade</translation>
    </message>
    <message>
        <source>VehicleBrand</source>
        <translation>Make</translation>
    </message>
    <message>
        <source>VehicleType</source>
        <translation>Vehicle</translation>
    </message>
    <message>
        <source>AssociatedLaneNumber</source>
        <translation>Lane</translation>
    </message>
    <message>
        <source>VehicleAccessStatus</source>
        <translation>Direction</translation>
    </message>
    <message>
        <source>TheBerthNumber</source>
        <translation>Bay</translation>
    </message>
    <message>
        <source>LinePressingParking</source>
        <translation>On the line</translation>
    </message>
    <message>
        <source>Cross-berthParking</source>
        <translation>Across bays</translation>
    </message>
    <message>
        <source>TiltTheParking</source>
        <translation>Askew</translation>
    </message>
    <message>
        <source>AlarmConfidence</source>
        <translation>Certainty</translation>
    </message>
    <message>
        <source>VehicleColor</source>
        <translation>Colour</translation>
    </message>
</context>
<context>
    <name>Kavrix::KavrixDlg</name>
    <message>
        <source>HowToGetACamera</source>
        <translation>Open the list on the left, then double-click a camera or drag it here</translation>
    </message>
    <message>
        <source>PicturesCannotBeSavedIn%1</source>
        <translation>Alarm pictures can't be saved in %1.</translation>
    </message>
</context>
<context>
    <name>Kavrix::CPelnarWid</name>
    <message>
        <source>IntoThe</source>
        <translation>Entering</translation>
    </message>
    <message>
        <source>OutOf</source>
        <translation>Leaving</translation>
    </message>
    <message>
        <source>Dark</source>
        <translation>Dark</translation>
    </message>
    <message>
        <source>LightColor</source>
        <translation>Light</translation>
    </message>
    <message>
        <source>Congestion</source>
        <translation>Congestion</translation>
    </message>
    <message>
        <source>Parking</source>
        <translation>Parking</translation>
    </message>
    <message>
        <source>Retrograde</source>
        <translation>Wrong way</translation>
    </message>
    <message>
        <source>Pedestrian</source>
        <translation>Pedestrian</translation>
    </message>
    <message>
        <source>SpilledMaterial</source>
        <translation>Debris</translation>
    </message>
    <message>
        <source>Smoke</source>
        <translation>Smoke</translation>
    </message>
    <message>
        <source>LinePressing</source>
        <translation>Over the line</translation>
    </message>
    <message>
        <source>BlacklistData</source>
        <translation>Wanted vehicle</translation>
    </message>
    <message>
        <source>TheSpeedLimit</source>
        <translation>Speeding</translation>
    </message>
    <message>
        <source>ChangeLanes</source>
        <translation>Lane change</translation>
    </message>
    <message>
        <source>TurnAround</source>
        <translation>U-turn</translation>
    </message>
    <message>
        <source>MotorVehiclesOccupyNon-motorizedParkingSpaces</source>
        <translation>In the cycle lane</translation>
    </message>
    <message>
        <source>Gasser</source>
        <translation>Queue jumping</translation>
    </message>
    <message>
        <source>Barricades</source>
        <translation>Road barrier</translation>
    </message>
    <message>
        <source>TheConstructionOfThe</source>
        <translation>Road works</translation>
    </message>
    <message>
        <source>TrafficAccidentDetection</source>
        <translation>Accident</translation>
    </message>
    <message>
        <source>SideStopDetection</source>
        <translation>Roadside stop</translation>
    </message>
    <message>
        <source>HeavyFogDetection</source>
        <translation>Dense fog</translation>
    </message>
    <message>
        <source>OccupyTheEmergencyLane</source>
        <translation>Emergency lane</translation>
    </message>
    <message>
        <source>Fire</source>
        <translation>Fire</translation>
    </message>
    <message>
        <source>ManualViolationOfRegulationsAndEvidenceCollectionIncidents</source>
        <translation>Manual record</translation>
    </message>
    <message>
        <source>OccupyTheOvertakingLane</source>
        <translation>Overtaking lane</translation>
    </message>
    <message>
        <source>InjunctiveMark</source>
        <translation>Prohibition sign</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Swerving</translation>
    </message>
    <message>
        <source>SlowedSharply</source>
        <translation>Hard braking</translation>
    </message>
    <message>
        <source>VehicleSlowdown</source>
        <translation>Slow vehicle</translation>
    </message>
    <message>
        <source>LargeBus</source>
        <translation>Large bus</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Truck</translation>
    </message>
    <message>
        <source>TheCar</source>
        <translation>Car</translation>
    </message>
    <message>
        <source>TheVan</source>
        <translation>Van</translation>
    </message>
    <message>
        <source>LittleTruck</source>
        <translation>Light truck</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Bicycle</translation>
    </message>
    <message>
        <source>Tricycle</source>
        <translation>Three-wheeler</translation>
    </message>
    <message>
        <source>SUVMPV</source>
        <translation>SUV or MPV</translation>
    </message>
    <message>
        <source>Medium-SizeBus</source>
        <translation>Medium bus</translation>
    </message>
    <message>
        <source>MotorVehicle</source>
        <translation>Motor vehicle</translation>
    </message>
    <message>
        <source>Non-motorVehicle</source>
        <translation>Non-motor vehicle</translation>
    </message>
    <message>
        <source>CompactCar</source>
        <translation>Compact car</translation>
    </message>
    <message>
        <source>Sub-CompactCar</source>
        <translation>Small compact car</translation>
    </message>
    <message>
        <source>PickupTruck</source>
        <translation>Pick-up</translation>
    </message>
    <message>
        <source>ContainerTruck</source>
        <translation>Container truck</translation>
    </message>
    <message>
        <source>MicroCardPanelCard</source>
        <translation>Micro truck</translation>
    </message>
    <message>
        <source>ResidueInTheCar</source>
        <translation>Tipper</translation>
    </message>
    <message>
        <source>CraneEngineeringTruck</source>
        <translation>Crane truck</translation>
    </message>
    <message>
        <source>TheTanker</source>
        <translation>Tanker</translation>
    </message>
    <message>
        <source>ConcreteMixerTruck</source>
        <translation>Concrete mixer</translation>
    </message>
    <message>
        <source>Tractor-trailer</source>
        <translation>Articulated truck</translation>
    </message>
    <message>
        <source>Hatchback</source>
        <translation>Hatchback</translation>
    </message>
    <message>
        <source>SaloonCar</source>
        <translation>Saloon</translation>
    </message>
    <message>
        <source>TheCarRan</source>
        <translation>Coupé</translation>
    </message>
    <message>
        <source>SmallCar</source>
        <translation>Small car</translation>
    </message>
    <message>
        <source>White</source>
        <translation>White</translation>
    </message>
    <message>
        <source>Silver</source>
        <translation>Silver</translation>
    </message>
    <message>
        <source>Gray</source>
        <translation>Grey</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Black</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Red</translation>
    </message>
    <message>
        <source>DarkBlue</source>
        <translation>Dark blue</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blue</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Yellow</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Green</translation>
    </message>
    <message>
        <source>Brown</source>
        <translation>Brown</translation>
    </message>
    <message>
        <source>Pink</source>
        <translation>Pink</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Purple</translation>
    </message>
    <message>
        <source>DarkGrey</source>
        <translation>Dark grey</translation>
    </message>
    <message>
        <source>Cyan</source>
        <translation>Cyan</translation>
    </message>
    <message>
        <source>CivilBlack</source>
        <translation>Black (civil)</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Orange</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.0e82d5c5d22c419e96584c2281d22ea7.msg</source>
        <translation>The picture has not been saved.</translation>
    </message>
    <message>
        <source>OpeningFileFailed</source>
        <translation>The picture could not be opened:</translation>
    </message>
</context>
<context>
    <name>Kavrix::CRightShrinkWid</name>
    <message>
        <source>ShowCameraList</source>
        <translation>Show the cameras</translation>
    </message>
    <message>
        <source>HideCameraList</source>
        <translation>Hide the cameras</translation>
    </message>
</context>
<context>
    <name>Kavrix::CameraModel</name>
    <message>
        <source>All</source>
        <translation>All cameras</translation>
    </message>
    <message>
        <source>ViewAllCamerasInGroup</source>
        <translation>Live view</translation>
    </message>
</context>
<context>
    <name>Kavrix::TrafficSetupWnd</name>
    <message>
        <source>CardHas%1Lines</source>
        <translation>A card has room for %1 lines. Clear another one first.</translation>
    </message>
    <message>
        <source>SelectTheStoragePath</source>
        <translation>Folder for alarm pictures</translation>
    </message>
    <message>
        <source>TheFilePathIsTooLong</source>
        <translation>This folder's path is too long.</translation>
    </message>
    <message>
        <source>StorageSpaceShouldBeGreaterThan%1G</source>
        <translation>This drive needs at least %1 GB of free space.</translation>
    </message>
    <message>
        <source>NoAccessToThisFolder</source>
        <translation>You cannot write to this folder.</translation>
    </message>
    <message>
        <source>SaveConfigurationSuccessfully</source>
        <translation>Settings saved</translation>
    </message>
    <message>
        <source>SaveConfigurationFailed</source>
        <translation>The settings could not be saved.</translation>
    </message>
</context>
<context>
    <name>TrafficSetupWnd</name>
    <message>
        <source>Configure</source>
        <translation>Settings</translation>
    </message>
    <message>
        <source>DisplayContent</source>
        <translation>Alarms</translation>
    </message>
    <message>
        <source>ReservedForParking</source>
        <translation>Parking, and certainty</translation>
    </message>
    <message>
        <source>SavePicture</source>
        <translation>Save pictures</translation>
    </message>
    <message>
        <source>CapturePath</source>
        <translation>Folder</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Browse…</translation>
    </message>
</context>
</TS>
