#pragma once

#include <Keel/Error.h>

namespace VexaPlayWindow
{

/**
 * Holds back repeated reports of one interruption of a stream, so that the user reads of it once. Used on
 * the preview library's thread only, where the events come in order, however busy the window is.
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

private:
    bool interrupted = false;
    Keel::Error::ErrorCode reported;
};

} // namespace VexaPlayWindow
