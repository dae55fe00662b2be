#include "Search.h"

#include "../Element.h"
#include "../Errors.h"

#include <algorithm>
#include <thread>

namespace Davrel
{

std::shared_ptr<Search::Run> Search::begin(const vexacore::IElement* element, const world::Span& seconds)
{
    if (!element || seconds.begin > seconds.end) {
        errors::refuse(element ? errors::nothingRecorded : errors::noCamera);
        return nullptr;
    }
    if (const auto refused = world::Archive::instance().takeFailure(true)) {
        errors::refuse(*refused);
        return nullptr;
    }
    interrupt();
    auto run = std::make_shared<Run>();
    run->about.searchNumber = ++searches;
    run->camera = camera = recordingCamera(*element);
    run->about.info = logInfo(*element);
    run->about.task = taskInfo(*element);
    run->about.searcher = &owner;
    return run;
}

bool Search::start(const vexacore::IElement* element, const world::Span& seconds, Finder finder)
{
    current = begin(element, seconds);
    if (!current) return false;
    notifier.then([this, run = current, finder = std::move(finder)] { work(*run, finder); });
    return true;
}

bool Search::finishNow(const vexacore::IElement* element, const world::Span& seconds, const Finder& finder)
{
    const auto run = begin(element, seconds);
    if (!run) return false;
    const auto problem = cameraProblem(run->camera);
    if (problem != errors::none) return errors::refuse(problem);
    add(finder(run->cancelled));
    return true;
}

void Search::interrupt()
{
    if (current) current->cancelled = true;
    current.reset();
}

void Search::work(Run& run, const Finder& finder)
{
    tell(run, SearchStarted, errors::none);
    if (!wait(run)) return tell(run, SearchInterrupted, errors::none);
    auto problem = cameraProblem(run.camera);
    if (const auto ordered = world::Archive::instance().takeFailure(false)) problem = *ordered;
    if (problem != errors::none) return tell(run, SearchFailed, problem);
    auto found = finder(run.cancelled);
    {
        // Whoever clears the files after an interruption finds none of this search.
        std::lock_guard lock(mutex);
        if (!run.cancelled) addNow(std::move(found));
    }
    tell(run, run.cancelled ? SearchInterrupted : SearchFinished, errors::none);
}

bool Search::wait(const Run& run) const
{
    const auto end =
        std::chrono::steady_clock::now() + std::chrono::milliseconds(world::Archive::instance().delay());
    while (!run.cancelled && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    return !run.cancelled;
}

void Search::tell(const Run& run, std::int32_t event, const Keel::Error::ErrorCode& error)
{
    auto param = run.about;
    param.eventType = event;
    param.errorModule = error.first;
    param.errorCode = error.second;
    notifier.tellNow(param);
}

void Search::add(Files found)
{
    std::lock_guard lock(mutex);
    addNow(std::move(found));
}

void Search::addNow(Files found)
{
    for (auto& file : found) {
        const auto same = std::ranges::find_if(files, [&](const auto& known) {
            return known->GetFileBegTime() == file->GetFileBegTime() &&
                   known->GetFileName() == file->GetFileName();
        });
        if (same != files.end() && (*same)->GetFileEndTime() >= file->GetFileEndTime()) continue;
        // The newest file has grown since the last search.
        if (same != files.end()) files.erase(same);
        files.push_back(std::move(file));
    }
    std::ranges::stable_sort(files, {}, [](const auto& file) { return file->GetFileBegTime(); });
}

void Search::copyTo(std::vector<CPlaybackFile*>& list) const
{
    std::lock_guard lock(mutex);
    for (const auto& file : files) list.push_back(file.get());
}

void Search::remove(const std::function<bool(const CPlaybackFile&)>& test)
{
    std::lock_guard lock(mutex);
    std::erase_if(files, [&](const auto& file) { return test(*file); });
}

void Search::replace(const CPlaybackFile& old, std::unique_ptr<CPlaybackFile> file)
{
    std::lock_guard lock(mutex);
    const auto place = std::ranges::find(files, &old, &std::unique_ptr<CPlaybackFile>::get);
    if (place != files.end()) *place = std::move(file);
}

std::uint64_t Search::bytes(const world::Span& seconds) const
{
    std::vector<CPlaybackFile*> list;
    copyTo(list);
    double sum = 0;
    for (const auto& recording : world::Archive::instance().find(camera, seconds)) {
        const auto length = double(recording.span.end - recording.span.begin);
        for (const auto file : list) {
            const auto begin = std::max({seconds.begin, file->GetFileBegTime(), recording.span.begin});
            const auto end = std::min({seconds.end, file->GetFileEndTime(), recording.span.end});
            if (begin < end) sum += double(recording.bytes) * double(end - begin) / length;
        }
    }
    return std::uint64_t(sum);
}

Search::Files findFiles(const std::string& camera, const world::Span& seconds, std::int32_t recordType)
{
    constexpr std::int32_t anyType = 255;
    Search::Files files;
    for (const auto& recording : world::Archive::instance().find(camera, seconds)) {
        const std::int32_t type = recording.manual ? CPlaybackFile::Manual : CPlaybackFile::Scheduled;
        if (recordType != anyType && recordType != type) continue;
        // A recording's begin never changes, so that it is the same file in every search.
        const auto [begin, end] = recording.span;
        files.push_back(std::make_unique<CDVRContinuousFile>(std::uint64_t(begin),
                                                             camera + '_' + std::to_string(begin),
                                                             CPlaybackFile::Continuous, begin, end, type));
    }
    return files;
}

} // namespace Davrel
