#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Tells that the user opened another page of the system configuration. */
struct SystemConfigPageChangedRequestData : ILPCData
{
    MESSAGE(SystemConfigPageChangedRequestData, "systemConfigPageChanged")

    std::string id;
};

/** Whether the page could be changed. */
struct SystemConfigPageChangedResponseData : ILPCData
{
    MESSAGE(SystemConfigPageChangedResponseData, "systemConfigPageChanged")

    bool result = false;
};

/** Asks a page of the system configuration to save or to drop its changes. */
struct SystemConfigPageSaveRequestData : ILPCData
{
    MESSAGE(SystemConfigPageSaveRequestData, "systemConfigPageSave")

    std::string id;
    bool save = false;
};

/** Whether a page was saved, and what the new settings call for. */
struct SystemConfigPageSaveResponseData : ILPCData
{
    MESSAGE(SystemConfigPageSaveResponseData, "systemConfigPageSave")

    bool result = false;
    bool needReboot = false;
    bool needGetStream = false;
    bool needSearchRecord = false;
    bool needSearchEvent = false;
    bool needSearchVca = false;
    bool playPerformanceChanged = false;
};

/** Exports configuration files to a folder. */
struct ExportConfigurationFilesRequestData : ILPCData
{
    MESSAGE(ExportConfigurationFilesRequestData, "exportConfigurationFiles")

    std::string path;
    bool exportall = false;
};

/** Imports configuration files from a folder. */
struct ImportConfigurationFilesRequestData : ILPCData
{
    MESSAGE(ImportConfigurationFilesRequestData, "importConfigurationFiles")

    std::string path;
};

} // namespace protocol
