#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Synchronises the time. */
struct SyncTimeRequestData : ILPCData
{
    MESSAGE(SyncTimeRequestData, "SyncTime")

    bool SyncTime = false;
};

/** Changes the language. */
struct ChangeLanguageTypeRequestData : ILPCData
{
    MESSAGE(ChangeLanguageTypeRequestData, "changeLanguageType")

    std::int32_t languageType = 0;
};

/** Sets the type of calendar. */
struct CalendarTypeRequestData : ILPCData
{
    MESSAGE(CalendarTypeRequestData, "calendartype")

    std::int32_t CalendarType = 0;
};

/** Checks the password of the user. */
struct CheckPasswordRequestData : ILPCData
{
    MESSAGE(CheckPasswordRequestData, "checkPassword")

    std::string password;
};

/** Asks which permission a call needs. */
struct PermissionCodeRequestData : ILPCData
{
    MESSAGE(PermissionCodeRequestData, "getPermCode")

    std::string url;
    std::int32_t method = 0;
};

/** The permission that a call needs. */
struct PermissionCodeResponseData : ILPCData
{
    MESSAGE(PermissionCodeResponseData, "getPermCode")

    std::string pcode;
};

/** Stops the work of the user who leaves. */
struct SwitchUserStopWorkingRequestData : ILPCData
{
    MESSAGE(SwitchUserStopWorkingRequestData, "switchUserStopWorking")

    bool stopWorking = false;
};

/** Updates the framework for the user who comes. */
struct SwitchUserUpdateFrameRequestData : ILPCData
{
    MESSAGE(SwitchUserUpdateFrameRequestData, "switchUserUpdateFrame")

    bool updateFrame = false;
};

/** Shows the automatic choice of passwords for doors that open by password alone. */
struct PurePwdVerifyAutoGenRequestData : ILPCData
{
    MESSAGE(PurePwdVerifyAutoGenRequestData, "purePwdVerifyAutoGen")

    bool showAutoGen = false;
};

/** Switches the protection of personal data on or off. */
struct GDPRRequestData : ILPCData
{
    MESSAGE(GDPRRequestData, "enableGdpr")

    bool enableGdpr = false;
};

/** Allows or forbids the export of personal data. */
struct EnableExportPersonInforRequestData : ILPCData
{
    MESSAGE(EnableExportPersonInforRequestData, "enableExportPersonInfor")

    bool enableExportPersonInfor = false;
};

} // namespace protocol
