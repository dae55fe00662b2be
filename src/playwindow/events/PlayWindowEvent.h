#pragma once

#include <Salvik/PreviewObserver.h>

#include <QEvent>

#include <cstdint>

namespace VexaPlayWindow
{

/** The numbers of a running stream that a window's title shows. */
using Salvik::StreamInfo;

/** What a library reported to a window: a value that travels as the argument of queued signals. */
class PlayWindowEvent : public QEvent
{
public:
    static constexpr std::int32_t noErrorModule = 4;

    std::int32_t GetErrorModule() const { return errorModule; }
    std::int32_t GetErrorCode() const { return errorCode; }

protected:
    explicit PlayWindowEvent(std::int32_t module = noErrorModule, std::int32_t code = 0);

private:
    std::int32_t errorModule;
    std::int32_t errorCode;
};

} // namespace VexaPlayWindow
