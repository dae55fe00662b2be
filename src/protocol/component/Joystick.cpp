#include "Joystick.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void JoystickKeyboardCtrlRequestData::fields(Fields& f)
{
    f("OuterDeviceControlWndType", OuterDeviceControlWndType)("iWindowIndex", iWindowIndex);
    f("OuterDeviceControlType", OuterDeviceControlType)("bStop", bStop)("iIndex", iIndex)("iSpeed", iSpeed);
    f("bNeedJudge3DPTZAbility", bNeedJudge3DPTZAbility);
}

void JoystickKeyboard3DPtzCtrlRequestData::fields(Fields& f)
{
    f("OuterDeviceControlWndType", OuterDeviceControlWndType)("iWindowIndex", iWindowIndex);
    f("cPDirect", cPDirect)("cPSpeed", cPSpeed)("cTDirect", cTDirect)("cTSpeed", cTSpeed);
    f("cZDirect", cZDirect)("cZSpeed", cZSpeed)("cRes", cRes)("bStop", bStop);
}

} // namespace protocol
