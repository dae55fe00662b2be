#include <Keel/Error.h>

namespace Keel::Error
{

namespace
{
thread_local ErrorCode lastError;
}

void SetLastError(const ErrorCode& code) { lastError = code; }

ErrorCode GetLastError() { return lastError; }

} // namespace Keel::Error
