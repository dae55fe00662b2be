#pragma once

#include <cstdint>

class QFileDevice;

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

constexpr ErrorCode diskFull{4, 112};
constexpr ErrorCode cannotWrite{4, 1604};
/** Which of the two it was, from the errno of the call that failed or from the file itself. */
ErrorCode writeFailure(int systemError);
ErrorCode writeFailure(const QFileDevice& file);

} // namespace Keel::Error
