#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A component of the client and how it is started. */
struct Component : ILPCData
{
    MESSAGE_FIELDS(Component)

    std::string id;
    std::string arguments;
    std::string filePath;
};

/** Asks for components to be loaded. */
struct LoadComponentsRequestData : ILPCData
{
    MESSAGE(LoadComponentsRequestData, "loadComponents")

    std::vector<Component> componentList;
    std::int32_t timeOut = 0;
};

/** How far the loading of components has come. */
struct LoadComponentsResponseData : ILPCData
{
    MESSAGE(LoadComponentsResponseData, "loadComponents")

    bool complete = false;
    std::vector<std::string> componentLoaded;
    std::vector<std::string> componentUnloaded;
    std::int32_t componentsLoadingPercent = 0;
};

/** Tells that a component was closed. */
struct ComponentClosedResponseData : ILPCData
{
    MESSAGE(ComponentClosedResponseData, "componentClosed")

    std::string id;
};

/** Tells whether a component recovers and saves its state. */
struct ComponentStateNotifyRequestData : ILPCData
{
    MESSAGE(ComponentStateNotifyRequestData, "componentStateNotify")

    std::string strappid;
    bool brecover = false;
    bool bsavestate = false;
};

/** Asks for all components to be unloaded. */
struct UnloadAllComponentsRequestData : ILPCData
{
    MESSAGE(UnloadAllComponentsRequestData, "unloadAllComponents")

    std::int32_t timeOut = 0;
};

/** How far the unloading of components has come. */
struct UnloadComponentsResponseData : ILPCData
{
    MESSAGE(UnloadComponentsResponseData, "unloadComponents")

    bool complete = false;
    std::vector<std::string> componentUnloaded;
    std::int32_t componentUnloadingPercent = 0;
};

} // namespace protocol
