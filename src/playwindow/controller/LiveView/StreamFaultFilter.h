#pragma once

#include <Keel/Error.h>

#include <mutex>

namespace VexaPlayWindow
{

/**
 * Holds back repeated reports of one interruption of a stream, so that the user reads of it once. Fed on the
 * preview library's thread, reset from the GUI thread.
 */
class StreamFaultFilter
{
public:
    struct Verdict
    {
        bool pass = true;
        /** The stream had been interrupted before this notification. */
        bool afterFault = false;
    };

    Verdict check(int state, const Keel::Error::ErrorCode& error);
    void reset();

private:
    std::mutex mutex;
    bool interrupted = false;
    Keel::Error::ErrorCode reported;
};

} // namespace VexaPlayWindow
