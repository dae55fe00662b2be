#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(ContinuousVerificationTimes, "continuousVerificationTimes", RangeLeaf)
LEAF(ContinuousVerificationDuration, "continuousVerificationDuration", RangeLeaf)
LEAF(EffectiveTimeEnabled, "effectiveTimeEnabled", OptionLeaf)

/** What a door accepts for cards that hold it open for others. */
struct LeaderCap : IInboundData
{
    MESSAGE(LeaderCap, "leaderCap")

    ContinuousVerificationTimes continuousVerificationTimes;
    ContinuousVerificationDuration continuousVerificationDuration;
    EffectiveTimeEnabled effectiveTimeEnabled;
};

LEAF(DoorName, "doorName", RangeLeaf)
LEAF(MagneticMode, "magneticMode", OptionLeaf)
LEAF(OpenButtonMode, "openButtonMode", OptionLeaf)
LEAF(OpenDuration, "openDuration", RangeLeaf)
LEAF(DisabledOpenDuration, "disabledOpenDuration", RangeLeaf)
LEAF(MagneticAlarmTimeout, "magneticAlarmTimeout", RangeLeaf)
LEAF(LeaderCardOpenDuration, "leaderCardOpenDuration", RangeLeaf)
LEAF(StressPassword, "stressPassword", RangeLeaf)
LEAF(SuperPassword, "superPassword", RangeLeaf)
LEAF(UnlockPassword, "unlockPassword", RangeLeaf)
LEAF(LadderControlDelayTime, "ladderControlDelayTime", RangeLeaf)
LEAF(LeaderCardMode, "leaderCardMode", OptionLeaf)
LEAF(LockInputType, "lockInputType", OptionLeaf)
LEAF(DoorTerminalMode, "doorTerminalMode", OptionLeaf)
LEAF(PreCloseDoorTime, "preCloseDoorTime", RangeLeaf)

/** What a device accepts for each setting of a door. */
struct DoorCap : IInboundData
{
    MESSAGE(DoorCap, "Door")

    DoorName doorName;
    MagneticMode magneticMode;
    OpenButtonMode openButtonMode;
    OpenDuration openDuration;
    DisabledOpenDuration disabledOpenDuration;
    MagneticAlarmTimeout magneticAlarmTimeout;
    std::string doorLock;
    std::string leaderCard;
    LeaderCardOpenDuration leaderCardOpenDuration;
    StressPassword stressPassword;
    SuperPassword superPassword;
    UnlockPassword unlockPassword;
    LadderControlDelayTime ladderControlDelayTime;
    LeaderCardMode leaderCardMode;
    std::string lockInputCheck;
    LockInputType lockInputType;
    DoorTerminalMode doorTerminalMode;
    std::string openButton;
    LeaderCap leaderCap;
    std::string preCloseDoorEnabled;
    PreCloseDoorTime preCloseDoorTime;
    std::string passingDetectEnabled;
};

} // namespace protocol
