/*
 * Holds the state of one run and names its files. The numbers are atomic, while the file and the
 * reason for giving up share a mutex, so other threads can ask while the work goes on.
 */
#include "Download.h"

#include <Keel/StringUtil.h>

#include <algorithm>

namespace Davrel
{

void DownloadRun::report(std::int32_t event, const Keel::Error::ErrorCode& error)
{
    tell({event, error, percent, file()});
}

void DownloadRun::progress(double ofFile, double ofAll)
{
    // The whole is told by its own notification.
    constexpr double most = 99;
    filePercent = unsigned(std::clamp(ofFile * 100, 0., most));
    const auto now = unsigned(std::clamp(ofAll * 100, 0., most));
    if (percent.exchange(now) != now) report(DownloadProgress);
}

void DownloadRun::count(std::uint64_t more)
{
    using Clock = std::chrono::steady_clock;
    bytes += more;
    const unsigned limit = *speed;
    if (!limit) return;
    // Bytes over kilobytes a second, in microseconds: 50000 bytes at 500 take 100000, a tenth of a
    // second. Starting from now at the earliest means that idle time earns no burst later. The
    // short sleeps let a cancel through quickly.
    due = std::max(due, Clock::now()) + std::chrono::microseconds(more * 1000 / limit);
    while (!cancelled && Clock::now() < due)
        std::this_thread::sleep_for(
            std::min<Clock::duration>(due - Clock::now(), std::chrono::milliseconds(10)));
}

void DownloadRun::abandon(const Keel::Error::ErrorCode& why)
{
    std::lock_guard lock(mutex);
    // Only the first cancel counts: a run that was already stopped keeps no error and ends as
    // stopped.
    if (!cancelled.exchange(true)) abandoned = why;
}

Keel::Error::ErrorCode DownloadRun::fault() const
{
    std::lock_guard lock(mutex);
    return abandoned;
}

void DownloadRun::setFile(const Sorvik::VideoFileInfo& info)
{
    std::lock_guard lock(mutex);
    current = info;
}

Sorvik::VideoFileInfo DownloadRun::file() const
{
    std::lock_guard lock(mutex);
    return current;
}

std::unique_ptr<Keel::UnfinishedFile> reserveFile(const std::string& stem, const std::string& suffix)
{
    const auto name = Keel::StringUtil::ShortenFileName(stem);
    return Keel::UnfinishedFile::create([&](int attempt) {
        auto path = name;
        if (attempt) path.append("_").append(std::to_string(attempt));
        return path.append(".").append(suffix);
    });
}

} // namespace Davrel
