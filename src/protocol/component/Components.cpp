#include "Components.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void Component::fields(Fields& f)
{
    f("id", id, Unrecorded)("arguments", arguments, Unrecorded)("filePath", filePath, Unrecorded);
}

void LoadComponentsRequestData::fields(Fields& f)
{
    f("componentList", componentList, Unrecorded)("timeOut", timeOut, Unrecorded);
}

void LoadComponentsResponseData::fields(Fields& f)
{
    f("complete", complete, Unrecorded)("componentLoaded", componentLoaded, Unrecorded);
    f("componentUnloaded", componentUnloaded, Unrecorded);
    f("componentsLoadingPercent", componentsLoadingPercent, Unrecorded);
}

void ComponentClosedResponseData::fields(Fields& f) { f("id", id, Unrecorded); }

void ComponentStateNotifyRequestData::fields(Fields& f)
{
    f("strappid", strappid)("brecover", brecover)("bsavestate", bsavestate);
}

void UnloadAllComponentsRequestData::fields(Fields& f) { f("timeOut", timeOut); }

void UnloadComponentsResponseData::fields(Fields& f)
{
    f("complete", complete)("componentUnloaded", componentUnloaded);
    f("componentUnloadingPercent", componentUnloadingPercent);
}

} // namespace protocol
