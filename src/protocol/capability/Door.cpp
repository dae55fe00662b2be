#include "Door.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void LeaderCap::fields(Fields& f)
{
    f("continuousVerificationTimes", continuousVerificationTimes);
    f("continuousVerificationDuration", continuousVerificationDuration);
    f("effectiveTimeEnabled", effectiveTimeEnabled);
}

void DoorCap::fields(Fields& f)
{
    f("doorName", doorName)("magneticMode", magneticMode)("openButtonMode", openButtonMode);
    f("openDuration", openDuration)("disabledOpenDuration", disabledOpenDuration);
    f("magneticAlarmTimeout", magneticAlarmTimeout)("doorLock", doorLock)("leaderCard", leaderCard);
    f("leaderCardOpenDuration", leaderCardOpenDuration)("stressPassword", stressPassword);
    f("superPassword", superPassword)("unlockPassword", unlockPassword);
    f("ladderControlDelayTime", ladderControlDelayTime)("leaderCardMode", leaderCardMode);
    f("lockInputCheck", lockInputCheck)("lockInputType", lockInputType);
    f("doorTerminalMode", doorTerminalMode)("openButton", openButton)("leaderCap", leaderCap);
    f("preCloseDoorEnabled", preCloseDoorEnabled)("preCloseDoorTime", preCloseDoorTime);
    f("passingDetectEnabled", passingDetectEnabled);
}

} // namespace protocol
