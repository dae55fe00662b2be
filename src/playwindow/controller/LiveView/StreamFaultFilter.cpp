/*
 * Judges each stream state: the first fault opens an interruption, and a stop, a reconnection or a
 * new picture size ends it.
 */
#include "StreamFaultFilter.h"

#include "playwindow/events/LiveViewEvent.h"

namespace VexaPlayWindow
{

StreamFaultFilter::Verdict StreamFaultFilter::check(int state, const Keel::Error::ErrorCode& error)
{
    // Taken before the state changes, so the reconnection that ends an interruption still carries
    // afterFault.
    const Verdict verdict{.afterFault = interrupted};
    const bool fault = state == CLiveViewEvent::StreamException || state == CLiveViewEvent::StreamNotObtained;
    if (fault && !interrupted) {
        interrupted = true;
        reported = error;
    } else if (state == CLiveViewEvent::StreamException) {
        // During an interruption an exception passes only with a new, nonzero error, which then
        // becomes the one to compare with.
        if (error.second == 0 || error == reported) return {.pass = false, .afterFault = true};
        reported = error;
    } else if (state == CLiveViewEvent::Stopped || state == CLiveViewEvent::Reconnected ||
               state == CLiveViewEvent::PictureSizeChanged) {
        interrupted = false;
    }
    return verdict;
}

} // namespace VexaPlayWindow
