#pragma once

#include "host/world/Notifier.h"
#include "host/world/recordings/Archive.h"

#include <Davrel/Search.h>

#include <atomic>

namespace Davrel
{

using SearchNotifier = world::Notifier<CSearchObserver, &CSearchObserver::NotifySearch>;

/** What stands behind a searcher: one search at a time on a thread of its own, and the files of all of them. */
class Search
{
public:
    using Files = std::vector<std::unique_ptr<CPlaybackFile>>;
    using Finder = std::function<Files(const std::atomic<bool>& cancelled)>;

    explicit Search(const CBaseSearchFile& owner) : owner(owner) {}
    ~Search() { interrupt(); }

    /** A search that still runs is interrupted. False when the recorder refuses; the error is set then. */
    bool start(const vexacore::IElement* element, const world::Span& seconds, Finder finder);
    /** The same, but it returns at the end of the search. */
    bool finishNow(const vexacore::IElement* element, const world::Span& seconds, const Finder& finder);
    void interrupt();
    std::uint32_t number() const { return searches; }

    void add(Files found);
    void copyTo(std::vector<CPlaybackFile*>& list) const;
    /** Takes away those for which the test is true. */
    void remove(const std::function<bool(const CPlaybackFile&)>& test);
    /** The new file keeps the place of the old one. */
    void replace(const CPlaybackFile& old, std::unique_ptr<CPlaybackFile> file);
    std::uint64_t bytes(const world::Span& seconds) const;

    /** The camera of the last search. */
    std::string camera;
    SearchNotifier notifier;

private:
    struct Run
    {
        std::string camera;
        CSearchObserver::Param about;
        std::atomic<bool> cancelled = false;
    };
    /** Null when the search can't begin. */
    std::shared_ptr<Run> begin(const vexacore::IElement* element, const world::Span& seconds);
    void work(Run& run, const Finder& finder);
    /** False when it was interrupted meanwhile. */
    bool wait(const Run& run) const;
    void tell(const Run& run, std::int32_t event, const Keel::Error::ErrorCode& error);
    /** With the lock held. */
    void addNow(Files found);

    const CBaseSearchFile& owner;
    std::atomic<std::uint32_t> searches = 0;
    std::shared_ptr<Run> current;

    mutable std::mutex mutex;
    Files files;
};

/** The files of a camera's recordings in a span. */
Search::Files findFiles(const std::string& camera, const world::Span& seconds, std::int32_t recordType);

} // namespace Davrel
