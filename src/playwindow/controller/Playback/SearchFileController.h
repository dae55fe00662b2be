#pragma once

#include "playwindow/events/PlaybackEvents.h"
#include "playwindow/logical/UserMessages.h"

#include <Davrel/Search.h>

#include <QObject>
#include <QString>

#include <atomic>
#include <cstdint>
#include <string>
#include <vector>

namespace VexaPlayWindow
{

/**
 * Searches for recordings and tells in the GUI how the search goes. Only the search that was started last
 * counts: what the library still tells of an earlier one is dropped. GUI thread only, but for IsSearching.
 */
class CAbstractSearchFileController : public QObject, private Davrel::CSearchObserver
{
    Q_OBJECT

public:
    using Files = std::vector<Davrel::CPlaybackFile*>;

    bool IsSearching() const { return searching; }

    virtual void InterruptSearch() = 0;
    virtual void ClearFiles() = 0;
    /** The files belong to the search. False while one runs, and before the first one. */
    virtual bool GetFiles(Files& files) = 0;
    /** Forgets the last search and what it found. */
    void ResetSearch();
    /** Bytes of the found files within a span. */
    virtual std::uint64_t CalculateTotalSizeByTime(std::int64_t begin, std::int64_t end);

signals:
    void SignalAboutToClearSearch();
    void SignalClearSearch();
    void SignalSearchFileStart();
    void SignalSearchFileFailed();
    void SignalSearchFileSucc();
    void SignalSearchFileInterrupt();
    /** Follows each of the three ends above. */
    void SignalSearchFileComplete();
    /** The consumer cloud tells something about its session, which the playback has to know. */
    void SignalRuvexPlay(int iType, int iErrorModule, int iErrorCode);

protected:
    /** The text names the operation in the box that tells of a failed search. */
    CAbstractSearchFileController(QObject* parent, const char* failure) : QObject(parent), failure(failure) {}

    void observe(Davrel::CBaseSearchFile& searcher) { searcher.RegisterObserver(this); }
    void leave(Davrel::CBaseSearchFile& searcher) { searcher.AsyncUnregisterObserver(this); }

    /** Takes note of a search for the recordings of an element: from now on it is the one that counts. Passes
     * on whether it started, and tells the user when it didn't. */
    bool started(const Davrel::CBaseSearchFile& searcher, bool success, const std::string& name);
    /** Whatever is still told of the last search is late. */
    void endSearch();
    /** The files that were found are gone. */
    virtual void forget() {}
    /** The search ended before it had found everything. */
    virtual void failed() {}
    UserMessages messages();

private:
    /** On the library's thread. */
    void NotifySearch(const Param& param) override;
    void handle(const CSearchFileEvent& event);

    const char* failure;
    QString elementName;
    std::atomic<bool> searching = false;
    const Davrel::CBaseSearchFile* awaited = nullptr;
    std::uint32_t awaitedNumber = 0;
};

} // namespace VexaPlayWindow
