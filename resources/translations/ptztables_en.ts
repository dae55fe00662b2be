<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>MovementModel</name>
    <message>
        <source>Pattern</source>
        <translation>Pattern </translation>
    </message>
    <message>
        <source>CallPattern</source>
        <translation>Run this pattern</translation>
    </message>
    <message>
        <source>StopCallingPattern</source>
        <translation>Stop this pattern</translation>
    </message>
    <message>
        <source>StartRecordingPattern</source>
        <translation>Record how the camera is moved</translation>
    </message>
    <message>
        <source>StopRecordingPattern</source>
        <translation>Stop recording</translation>
    </message>
    <message>
        <source>ClearPattern</source>
        <translation>Delete this pattern</translation>
    </message>
    <message>
        <source>Patrol</source>
        <translation>Patrol </translation>
    </message>
    <message>
        <source>CallPatrol</source>
        <translation>Run this patrol</translation>
    </message>
    <message>
        <source>StopCallingPatrol</source>
        <translation>Stop this patrol</translation>
    </message>
    <message>
        <source>EditPatrolNo</source>
        <translation>Edit the points of this patrol</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Delete this patrol</translation>
    </message>
</context>
<context>
    <name>PresetModel</name>
    <message>
        <source>Preset</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>AddPreset</source>
        <translation>Add a preset</translation>
    </message>
    <message>
        <source>CallBQA8YLFY</source>
        <translation>Go to this preset</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Store the present position here</translation>
    </message>
    <message>
        <source>ClearAway</source>
        <translation>Delete this preset</translation>
    </message>
</context>
<context>
    <name>PresetPage</name>
    <message>
        <source>Preset</source>
        <translation>Preset </translation>
    </message>
    <message>
        <source>ConfirmToDelete</source>
        <translation>Delete this preset?</translation>
    </message>
    <message>
        <source>DeletingPresetFailed</source>
        <translation>Not deleted: </translation>
    </message>
    <message>
        <source>DeletingPresetSucceeded</source>
        <translation>Preset deleted</translation>
    </message>
    <message>
        <source>PresetNameAlreadyExists</source>
        <translation>Another preset has this name already.</translation>
    </message>
    <message>
        <source>NameCanNotBeEmpty</source>
        <translation>A preset needs a name.</translation>
    </message>
    <message>
        <source>InvalidPresetPointName</source>
        <translation>This name can't be used. </translation>
    </message>
    <message>
        <source>TheInputCannotContainAnyOfTheFollowingCharacters</source>
        <translation>It may not contain</translation>
    </message>
    <message>
        <source>NoMoreThan%1CharactersCanBeInput</source>
        <translation>It may have up to %1 characters.</translation>
    </message>
    <message>
        <source>Index</source>
        <translation>Preset </translation>
    </message>
    <message>
        <source>AddSuccess</source>
        <translation>stored</translation>
    </message>
    <message>
        <source>SaveFailed</source>
        <translation>could not be stored</translation>
    </message>
    <message>
        <source>GettingThePresetFailed</source>
        <translation>The presets could not be read.</translation>
    </message>
    <message>
        <source>SettingThePresetFailed</source>
        <translation>The preset could not be stored.</translation>
    </message>
</context>
<context>
    <name>PatternPage</name>
    <message>
        <source>ConfirmToDelete</source>
        <translation>Delete what was recorded?</translation>
    </message>
</context>
<context>
    <name>PatrolPage</name>
    <message>
        <source>Patrol</source>
        <translation>Patrol </translation>
    </message>
    <message>
        <source>Add</source>
        <translation>Add a point</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Delete</translation>
    </message>
    <message>
        <source>Upward</source>
        <translation>Move up</translation>
    </message>
    <message>
        <source>Downward</source>
        <translation>Move down</translation>
    </message>
    <message>
        <source>Saving</source>
        <translation>Saving…</translation>
    </message>
    <message>
        <source>WhetherToDeleteTheCruisePath</source>
        <translation>Delete this patrol?</translation>
    </message>
    <message>
        <source>NoPresetPointsAreAvailable</source>
        <translation>This camera has no presets for a patrol.</translation>
    </message>
    <message>
        <source>NoMoreKeyPointIsAllowed</source>
        <translation>This patrol can't have more points.</translation>
    </message>
    <message>
        <source>FailedToGetPatrolInformation</source>
        <translation>The patrols could not be read.</translation>
    </message>
    <message>
        <source>GettingThePresetFailed</source>
        <translation>The presets could not be read.</translation>
    </message>
    <message>
        <source>FailedToDelete</source>
        <translation>The patrol could not be deleted.</translation>
    </message>
    <message>
        <source>FailedToModifyPatrol</source>
        <translation>The patrol could not be saved.</translation>
    </message>
</context>
<context>
    <name>PatrolPointModel</name>
    <message>
        <source>Preset</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>Speed</source>
        <translation>Speed</translation>
    </message>
    <message>
        <source>StayTime</source>
        <translation>Stay (s)</translation>
    </message>
</context>
<context>
    <name>CInputPresetInfoDlg</name>
    <message>
        <source>TheNameIsRequired</source>
        <translation>A preset needs a name.</translation>
    </message>
    <message>
        <source>AddPreset</source>
        <translation>Add a preset</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Preset </translation>
    </message>
</context>
<context>
    <name>CInputPresetInfoClass</name>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Number</translation>
    </message>
</context>
</TS>
