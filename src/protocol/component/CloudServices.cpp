#include "CloudServices.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void OpenQeloConnectWebData::fields(Fields& f) { f("bOpenQeloConnectWeb", bOpenQeloConnectWeb); }

void GetQeloConnectWebRequestState::fields(Fields&) {}

void GetQeloConnectWebResponseState::fields(Fields& f) { f("isOpened", isOpened); }

void AppKeyData::fields(Fields& f) { f("AppKey", AppKey); }

} // namespace protocol
