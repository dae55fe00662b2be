#pragma once

#include "playwindow/events/PlaybackEvents.h"

#include <Davrel/Search.h>
#include <Keel/Error.h>

#include <functional>

namespace VexaPlayWindow
{

/** What a search found. The files belong to the searcher. */
struct FoundRecordings
{
    std::vector<Davrel::CPlaybackFile*> files;
    /** Why the search failed, if it has. */
    Keel::Error::ErrorCode error;
};

/** Starts a search and returns at its end, or as soon as it isn't wanted any more. On the GUI thread events go on
 *  meanwhile, and the application's end ends the wait, too. */
FoundRecordings findRecordings(Davrel::CBaseSearchFile& searcher, const std::function<bool()>& start,
                               const std::function<bool()>& wanted);

/** Hears for the downloader what the consumer cloud tells a searcher about its session, also after the search. */
class CloudListener : private Davrel::CSearchObserver
{
public:
    /** Told on the searcher's thread. */
    using Tell = std::function<void(const CloudNotice&)>;

    CloudListener(Davrel::CBaseSearchFile& searcher, Tell tell);
    /** Nothing is told any more when it returns. */
    ~CloudListener() override;

private:
    void NotifySearch(const Param& param) override;

    Davrel::CBaseSearchFile& searcher;
    const Tell tell;
};

} // namespace VexaPlayWindow
