#pragma once

#include "../Errors.h"
#include "host/world/Notifier.h"

#include <Davrel/Downloader.h>
#include <Keel/UnfinishedFile.h>

#include <atomic>
#include <chrono>

namespace Davrel
{

/** What a download tells. */
struct DownloadReport
{
    std::int32_t event;
    Keel::Error::ErrorCode error;
    unsigned percent;
    Sorvik::VideoFileInfo file;
};

/** One run of a downloader, as its work sees it. Anybody may ask it, but only the work changes it. */
class DownloadRun
{
public:
    using Teller = std::function<void(const DownloadReport&)>;
    DownloadRun(Teller tell, std::shared_ptr<const std::atomic<unsigned>> speed)
        : tell(std::move(tell)), speed(std::move(speed))
    {
    }

    void report(std::int32_t event, const Keel::Error::ErrorCode& error = errors::none);
    /** Parts of one; each further percent of the whole is told. */
    void progress(double ofFile, double ofAll);
    /** Counts the bytes, and holds the work up when they come faster than the user wants. */
    void count(std::uint64_t more);
    /** The file that is being written, or was written last. */
    void setFile(const Sorvik::VideoFileInfo& info);
    Sorvik::VideoFileInfo file() const;

    /** It ends as soon as it can, and then tells this error. */
    void abandon(const Keel::Error::ErrorCode& why);
    /** Why it was abandoned, if it was. */
    Keel::Error::ErrorCode fault() const;

    std::atomic<bool> cancelled = false;
    std::atomic<bool> completed = false;
    std::atomic<unsigned> filePercent = 0;
    std::atomic<unsigned> percent = 0;
    std::atomic<std::uint64_t> bytes = 0;

private:
    const Teller tell;
    /** Kilobytes a second; 0 is no limit. */
    const std::shared_ptr<const std::atomic<unsigned>> speed;
    std::chrono::steady_clock::time_point due;
    mutable std::mutex mutex;
    Sorvik::VideoFileInfo current;
    Keel::Error::ErrorCode abandoned = errors::none;
};

/** A new file that gets its name when it is whole: that one, or with a number when it is taken. */
std::unique_ptr<Keel::UnfinishedFile> reserveFile(const std::string& stem, const std::string& suffix);

/** Returns why it failed; what was cancelled may return anything. */
using DownloadWork = std::function<Keel::Error::ErrorCode(DownloadRun&)>;
/** What follows a whole download, with an end of its own. */
using DownloadSequel = std::function<void(DownloadRun&)>;

template <class Observer>
constexpr std::nullptr_t operationOf = nullptr;
template <>
inline constexpr auto operationOf<CDownloaderObserver> = &CDownloaderObserver::UpdateDownloadState;
template <>
inline constexpr auto operationOf<CPictureDownloaderObserver> =
    &CPictureDownloaderObserver::UpdatePictureDownloadState;
template <>
inline constexpr auto operationOf<CTaskDownloaderObserver> =
    &CTaskDownloaderObserver::UpdateTaskDownloadState;

/** What stands behind every downloader: one run at a time, on the thread that tells the observers. */
template <class Observer>
class Download
{
public:
    using Param = typename Observer::Param;
    using Info = decltype(Param::info);

    ~Download() { stop(); }

    /** Observers hear the end of the work; the sequel tells its own. */
    bool start(const Info& info, DownloadWork work, DownloadSequel sequel = {})
    {
        std::lock_guard lock(mutex);
        if (running) return errors::refuse(errors::busy);
        running = true;
        run = std::make_shared<DownloadRun>(
            [this, info](const DownloadReport& report) { notifier.tellNow(paramOf(info, report)); }, speed);
        notifier.then([this, run = run, work = std::move(work), sequel = std::move(sequel)] {
            carryOut(*run, work, sequel);
        });
        return true;
    }
    /** When it returns, the observers have heard of it. */
    void stop()
    {
        if (const auto current = lastRun()) current->cancelled = true;
        notifier.wait();
    }
    /** Returns at once; the observers hear that it failed. The sequel of a complete run goes on. */
    void abandon(const Keel::Error::ErrorCode& why)
    {
        const auto current = lastRun();
        if (current && !current->completed) current->abandon(why);
    }
    bool isRunning() const { return running; }
    /** The last job, if it was stopped or failed and the next one is the same: then that goes on. Else the next. */
    template <class Job>
    std::shared_ptr<Job> resumed(const std::shared_ptr<Job>& last, const std::shared_ptr<Job>& next) const
    {
        const auto run = lastRun();
        return last && run && !run->completed && last->isSameAs(*next) ? last : next;
    }
    /** Null before the first one. */
    std::shared_ptr<DownloadRun> lastRun() const
    {
        std::lock_guard lock(mutex);
        return run;
    }

    const std::shared_ptr<std::atomic<unsigned>> speed = std::make_shared<std::atomic<unsigned>>(0);
    world::Notifier<Observer, operationOf<Observer>> notifier;

private:
    static Param paramOf(const Info& info, const DownloadReport& report)
    {
        Param param;
        param.info = info;
        param.eventType = report.event;
        param.errorModule = report.error.first;
        param.errorCode = report.error.second;
        param.progress = int(report.percent);
        param.filePath = report.file.filePath;
        param.savePath = report.file.savePath;
        param.begTime = report.file.begTime;
        param.endTime = report.file.endTime;
        return param;
    }

    void carryOut(DownloadRun& run, const DownloadWork& work, const DownloadSequel& sequel)
    {
        run.report(DownloadStarted);
        auto error = run.cancelled ? errors::none : work(run);
        // What ends it from now on comes too late.
        const bool cancelled = run.cancelled;
        const bool whole = !cancelled && error == errors::none;
        if (cancelled) error = run.fault();
        if (whole) run.percent = run.filePercent = 100;
        run.completed = whole;
        // Whoever hears of the end may start again.
        running = whole && sequel;
        if (cancelled && error == errors::none)
            run.report(DownloadStopped);
        else
            run.report(whole ? DownloadCompleted : DownloadFailed, error);
        if (!running) return;
        sequel(run);
        running = false;
    }

    std::atomic<bool> running = false;
    mutable std::mutex mutex;
    std::shared_ptr<DownloadRun> run;
};

} // namespace Davrel
