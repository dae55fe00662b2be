#pragma once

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

} // namespace VexaPlayWindow
