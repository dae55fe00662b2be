#include "Windows.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void GetWndHandleRequestData::fields(Fields& f) { f("type", type, Unrecorded)("id", id, Unrecorded); }

void GetWndHandleResponseData::fields(Fields& f) { f("wndId", wndId, Unrecorded); }

void ShowWndRequestData::fields(Fields& f) { f("type", type)("id", id); }

void ShowMenuWndRequestData::fields(Fields& f) { f("id", id, Unrecorded); }

void JumpWndRequestData::fields(Fields& f)
{
    f("wndType", wndType)("primaryWnd", primaryWnd)("secondayWnd", secondayWnd)("tertiaryWnd", tertiaryWnd);
}

void FrameworkWindowMoveRequestData::fields(Fields& f) { f("moveX", moveX)("moveY", moveY)("appID", appID); }

void ShowShadeFrameRequestData::fields(Fields& f)
{
    f("title", title)("type", type)("id", id)("wndId", wndId);
}

void HideShadeFrameRequestData::fields(Fields& f) { f("type", type)("id", id); }

void WidgetOperationRequestData::fields(Fields& f)
{
    f("type", type, Unrecorded)("command", command, Unrecorded)("id", id, Unrecorded);
}

void WidgetOperateParamRequestData::fields(Fields& f)
{
    f("type", type, Unrecorded)("id", id, Unrecorded)("param", param, Unrecorded);
}

void GetAuxiliaryScreenAppRequestData::fields(Fields& f) { f("id", id); }

void GetAuxiliaryScreenAppResponseData::fields(Fields& f)
{
    f("id", id)("name", name)("tabIconPath", tabIconPath)("tabSelIconPath", tabSelIconPath);
}

} // namespace protocol
