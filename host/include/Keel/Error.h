#pragma once

#include <cstdint>

namespace Keel::Error
{

/** Which module failed, and how. 0-0 means no error. */
struct ErrorCode
{
    std::int32_t first = 0;
    std::int32_t second = 0;

    bool operator==(const ErrorCode&) const = default;
};

/** The last error of the calling thread. */
void SetLastError(const ErrorCode& code);
ErrorCode GetLastError();

} // namespace Keel::Error
