#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A command from a joystick or control keyboard. */
struct JoystickKeyboardCtrlRequestData : ILPCData
{
    MESSAGE(JoystickKeyboardCtrlRequestData, "JoystickKeyboardCtrl")

    std::int32_t OuterDeviceControlWndType = 0;
    std::int32_t iWindowIndex = 0;
    std::int32_t OuterDeviceControlType = 0;
    bool bStop = false;
    std::int32_t iIndex = 0;
    std::int32_t iSpeed = 0;
    bool bNeedJudge3DPTZAbility = false;
};

/** A movement of the joystick that steers a camera in three directions. */
struct JoystickKeyboard3DPtzCtrlRequestData : ILPCData
{
    MESSAGE(JoystickKeyboard3DPtzCtrlRequestData, "JoystickKeyboard3DPtzCtrl")

    std::int32_t OuterDeviceControlWndType = 0;
    std::int32_t iWindowIndex = 0;
    std::int32_t cPDirect = 0;
    std::int32_t cPSpeed = 0;
    std::int32_t cTDirect = 0;
    std::int32_t cTSpeed = 0;
    std::int32_t cZDirect = 0;
    std::int32_t cZSpeed = 0;
    std::string cRes;
    bool bStop = false;
};

} // namespace protocol
