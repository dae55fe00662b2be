#include "LiveViewEvent.h"

#include <utility>

namespace VexaPlayWindow {

namespace {

// Signals of classes inside and outside the namespace spell the type differently.
void registerOnce()
{
    static const int registered = qRegisterMetaType<CLiveViewEvent>("VexaPlayWindow::CLiveViewEvent") +
                                  qRegisterMetaType<CLiveViewEvent>("CLiveViewEvent");
    Q_UNUSED(registered)
}

} // namespace

CLiveViewEvent::CLiveViewEvent()
{
    registerOnce();
}

CLiveViewEvent::CLiveViewEvent(std::int32_t state, const std::string& cameraId, std::string text,
                               std::int32_t errorModule, std::int32_t errorCode)
    : PlayWindowEvent(errorModule, errorCode), state(state), cameraId(cameraId), text(std::move(text))
{
    registerOnce();
}

} // namespace VexaPlayWindow
