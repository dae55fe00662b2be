#include "Records.h"
#include "protocol/component/Client.h"
#include "protocol/component/CloudServices.h"
#include "protocol/component/Components.h"
#include "protocol/component/Configuration.h"
#include "protocol/component/Groups.h"
#include "protocol/component/Joystick.h"
#include "protocol/component/Resources.h"
#include "protocol/component/Tabs.h"
#include "protocol/component/Windows.h"

namespace protocol
{

RECORDS(SyncTimeRequestData, ChangeLanguageTypeRequestData, CalendarTypeRequestData, CheckPasswordRequestData,
        PermissionCodeRequestData, PermissionCodeResponseData, SwitchUserStopWorkingRequestData,
        SwitchUserUpdateFrameRequestData, PurePwdVerifyAutoGenRequestData, GDPRRequestData,
        EnableExportPersonInforRequestData, OpenQeloConnectWebData, GetQeloConnectWebRequestState,
        GetQeloConnectWebResponseState, InitSDKByQorrData, InitSDKByQeloLinkData, Component,
        LoadComponentsRequestData, LoadComponentsResponseData, ComponentClosedResponseData,
        ComponentStateNotifyRequestData, UnloadAllComponentsRequestData, UnloadComponentsResponseData,
        SystemConfigPageChangedRequestData, SystemConfigPageChangedResponseData,
        SystemConfigPageSaveRequestData, SystemConfigPageSaveResponseData,
        ExportConfigurationFilesRequestData, ImportConfigurationFilesRequestData, ResourceImport,
        DeviceImport, ImportGroupRequestData, ResourceImportResult, DeviceImportResult,
        ImportGroupResponseData, AccessGroupStatusChangedRequestData, AccessGroupStatusDownloadRequestData,
        ConsumpGroupStatusDownloadRequestData, JoystickKeyboardCtrlRequestData,
        JoystickKeyboard3DPtzCtrlRequestData, ResourceOverview, GetResourceOverviewResponseData,
        QueryDeviceInfoCondition, GetDeviceInfoRequestData, DevResource, DeviceInfo,
        GetDeviceInfoResponseData, RefreshResourceGuid, RefreshResourceNameRequestData, RefreshResourceResult,
        RefreshResourceNameResponseData, TabSwitchRequestData, AppTabRemovedRequestData, CloseOpenTabData,
        ShowTIPWndRequestData, GetWndHandleRequestData, GetWndHandleResponseData, ShowWndRequestData,
        ShowMenuWndRequestData, JumpWndRequestData, FrameworkWindowMoveRequestData, ShowShadeFrameRequestData,
        HideShadeFrameRequestData, WidgetOperationRequestData, WidgetOperateParamRequestData,
        GetAuxiliaryScreenAppRequestData, GetAuxiliaryScreenAppResponseData)

} // namespace protocol
