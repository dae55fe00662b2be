#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Asks for the handle of a window. */
struct GetWndHandleRequestData : ILPCData
{
    MESSAGE(GetWndHandleRequestData, "getWndHandle")

    std::int32_t type = 0;
    std::string id;
};

/** The handle of a window. */
struct GetWndHandleResponseData : ILPCData
{
    MESSAGE(GetWndHandleResponseData, "getWndHandle")

    std::int32_t wndId = 0;
};

/** Asks for a window to be shown. */
struct ShowWndRequestData : ILPCData
{
    MESSAGE(ShowWndRequestData, "showWnd")

    std::int32_t type = 0;
    std::string id;
};

/** Asks for a menu to be shown. */
struct ShowMenuWndRequestData : ILPCData
{
    MESSAGE(ShowMenuWndRequestData, "showMenuWnd")

    std::string id;
};

/** Asks for a jump to a window below others. */
struct JumpWndRequestData : ILPCData
{
    MESSAGE(JumpWndRequestData, "jumpWnd")

    std::int32_t wndType = 0;
    std::string primaryWnd;
    std::string secondayWnd;
    std::string tertiaryWnd;
};

/** Moves the window of the framework. */
struct FrameworkWindowMoveRequestData : ILPCData
{
    MESSAGE(FrameworkWindowMoveRequestData, "frameworkMove")

    std::int32_t moveX = -1;
    std::int32_t moveY = -1;
    std::string appID;
};

/** Lays a shade over a window. */
struct ShowShadeFrameRequestData : ILPCData
{
    MESSAGE(ShowShadeFrameRequestData, "showShadeFrame")

    std::string title;
    std::int32_t type = 0;
    std::string id;
    std::int32_t wndId = 0;
};

/** Takes the shade off a window. */
struct HideShadeFrameRequestData : ILPCData
{
    MESSAGE(HideShadeFrameRequestData, "hideShadeFrame")

    std::int32_t type = 0;
    std::string id;
};

/** Operates a widget. */
struct WidgetOperationRequestData : ILPCData
{
    MESSAGE(WidgetOperationRequestData, "widgetOperation")

    std::int32_t type = 0;
    std::int32_t command = 0;
    std::string id;
};

/** Operates a widget with a parameter. */
struct WidgetOperateParamRequestData : ILPCData
{
    MESSAGE(WidgetOperateParamRequestData, "widgetOperateParam")

    std::int32_t type = 0;
    std::string id;
    std::string param;
};

/** Asks for the app of an auxiliary screen. */
struct GetAuxiliaryScreenAppRequestData : ILPCData
{
    MESSAGE(GetAuxiliaryScreenAppRequestData, "getAuxiliaryScreenApp")

    std::string id;
};

/** The app of an auxiliary screen. */
struct GetAuxiliaryScreenAppResponseData : ILPCData
{
    MESSAGE(GetAuxiliaryScreenAppResponseData, "getAuxiliaryScreenApp")

    std::string id;
    std::string name;
    std::string tabIconPath;
    std::string tabSelIconPath;
};

} // namespace protocol
