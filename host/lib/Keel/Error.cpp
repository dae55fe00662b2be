/*
 * Keeps the last error per thread, so it must be read on the thread that failed, and tells a full
 * disk from other write errors.
 */
#include <Keel/Error.h>

#include <QFileDevice>

#include <cerrno>

namespace Keel::Error
{

namespace
{
thread_local ErrorCode lastError;
}

void SetLastError(const ErrorCode& code) { lastError = code; }

ErrorCode GetLastError() { return lastError; }

ErrorCode writeFailure(int systemError) { return systemError == ENOSPC ? diskFull : cannotWrite; }

ErrorCode writeFailure(const QFileDevice& file)
{
    return file.error() == QFileDevice::ResourceError ? diskFull : cannotWrite;
}

} // namespace Keel::Error
