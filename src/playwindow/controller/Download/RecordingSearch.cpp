/*
 * Turns the searcher's asynchronous search into a call that returns its result. findRecordings
 * registers a SearchEnd, starts the search through the caller's function and polls until the end
 * is heard or the caller loses interest. Independently of that, a CloudListener passes on cloud
 * notices for as long as it lives.
 */
#include "RecordingSearch.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QThread>
#include <QTimer>

#include <atomic>
#include <chrono>
#include <thread>

namespace VexaPlayWindow
{

namespace
{

constexpr std::chrono::milliseconds pollInterval(20);

/** Hears of the end of the search that starts next. */
class SearchEnd : public Davrel::CSearchObserver
{
public:
    // Must be created before the search starts: if the searcher stands at 7, search 8 is awaited,
    // and a late end of 7 is ignored.
    explicit SearchEnd(Davrel::CBaseSearchFile& searcher)
        : searcher(searcher), search(searcher.GetSearchNumber() + 1)
    {
        searcher.RegisterObserver(this);
    }
    ~SearchEnd() override { searcher.AsyncUnregisterObserver(this); }

    bool hasCome() const { return come; }
    const Keel::Error::ErrorCode& failure() const { return error; }

private:
    void NotifySearch(const Param& param) override
    {
        // The cloud's notices come meanwhile, too.
        const bool ends = param.eventType == Davrel::SearchInterrupted ||
                          param.eventType == Davrel::SearchFailed ||
                          param.eventType == Davrel::SearchFinished;
        if (param.searchNumber != search || !ends) return;
        if (param.eventType == Davrel::SearchFailed) error = {param.errorModule, param.errorCode};
        // Set after the error, so that a waiting thread that sees the flag also sees the error.
        come = true;
    }

    Davrel::CBaseSearchFile& searcher;
    const std::uint32_t search;
    Keel::Error::ErrorCode error;
    std::atomic<bool> come = false;
};

void waitUntil(const std::function<bool()>& done)
{
    // Other threads can simply sleep. The GUI thread needs a nested event loop, in which other
    // handlers may run before this returns.
    if (QThread::currentThread() != qApp->thread()) {
        while (!done()) std::this_thread::sleep_for(pollInterval);
        return;
    }
    QEventLoop loop;
    QTimer poll;
    QObject::connect(&poll, &QTimer::timeout, &loop, [&] {
        if (done()) loop.quit();
    });
    poll.start(pollInterval);
    loop.exec();
}

} // namespace

FoundRecordings findRecordings(Davrel::CBaseSearchFile& searcher, const std::function<bool()>& start,
                               const std::function<bool()>& wanted)
{
    FoundRecordings found;
    // Registered before the start, so that even an immediate end is heard.
    const SearchEnd end(searcher);
    searcher.ClearFiles();
    if (!start()) {
        found.error = Keel::Error::GetLastError();
        return found;
    }
    waitUntil([&] { return end.hasCome() || !wanted(); });
    // Also reached when the application's end has quit the loop, so the flag decides and not the
    // caller's wish.
    if (!end.hasCome()) searcher.InterruptSearch();
    found.error = end.failure();
    // A search that was broken off leaves the list empty and the error at its default.
    if (end.hasCome()) searcher.GetFiles(found.files);
    return found;
}

CloudListener::CloudListener(Davrel::CBaseSearchFile& searcher, Tell tell)
    : searcher(searcher), tell(std::move(tell))
{
    searcher.RegisterObserver(this);
}

CloudListener::~CloudListener() { searcher.AsyncUnregisterObserver(this); }

void CloudListener::NotifySearch(const Param& param)
{
    if (const auto notice = CSearchFileEvent(param).GetCloudNotice()) tell(*notice);
}

} // namespace VexaPlayWindow
