#pragma once

#include <QEvent>

#include <cstdint>
#include <string>

namespace VexaPlayWindow {

/** The numbers of a running stream that a window's title shows. */
struct StreamInfo
{
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::int32_t bytesPerSecond = 0;
    std::int32_t frameRate = 0;
    /** The frame rate is the divisor of one: 4 stands for a frame every four seconds. */
    std::int32_t frameRateIsFraction = 0;

    bool operator==(const StreamInfo&) const = default;
};

/** What a library reported to a window: a value that travels as the argument of queued signals. */
class PlayWindowEvent : public QEvent
{
public:
    static constexpr std::int32_t noErrorModule = 4;

    std::int32_t GetErrorModule() const { return errorModule; }
    std::int32_t GetErrorCode() const { return errorCode; }

protected:
    PlayWindowEvent() : QEvent(QEvent::User) {}
    PlayWindowEvent(std::int32_t module, std::int32_t code)
        : QEvent(QEvent::User), errorModule(module), errorCode(code)
    {
    }

private:
    std::int32_t errorModule = noErrorModule;
    std::int32_t errorCode = 0;
};

} // namespace VexaPlayWindow
