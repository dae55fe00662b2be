#include "LiveViewEvent.h"

#include <utility>

namespace VexaPlayWindow
{

CLiveViewEvent::CLiveViewEvent(const Salvik::CPreviewObserver::Param& notification)
    : PlayWindowEvent(notification.errorModule, notification.errorCode),
      restart(notification.restart),
      state(notification.eventType),
      cameraId(notification.cameraId),
      text(notification.text),
      streamInfo(notification.stream)
{
}

CLiveViewEvent::CLiveViewEvent(std::int32_t state, const std::string& cameraId, std::string text,
                               std::int32_t errorModule, std::int32_t errorCode)
    : PlayWindowEvent(errorModule, errorCode), state(state), cameraId(cameraId), text(std::move(text))
{
}

} // namespace VexaPlayWindow
