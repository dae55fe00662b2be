/*
 * Turns the calls of the downloader classes into copy jobs. A setter picks the source and the
 * kind; a start call then builds a playlist, cuts the orders from it and hands a job to Download,
 * on whose thread a Copier works it off. The last job is kept, so that starting the same one again
 * after a stop or a failure goes on from its finished files. Percent, size and file are read from
 * the last run, even after it has ended. CTaskVideoDownloader goes the same way with a download
 * and a job of its own.
 */
#include "../Element.h"
#include "../playing/OpenFilm.h"
#include "Copier.h"
#include "Download.h"
#include "Recombination.h"

#include <Keel/StringUtil.h>
#include <Salvik/BasePreview.h>
#include <Vexacore/LocalData.h>
#include <Vexacore/Task.h>

#include <QDir>

namespace Davrel
{
namespace
{

/** Percent or bytes of the last run; 0 before the first one. */
template <class Observer, class Number>
auto lastOf(const Download<Observer>& download, std::atomic<Number> DownloadRun::*number)
{
    // The shared pointer keeps this run alive while it is read, even if a new one takes its place
    // meanwhile.
    const auto run = download.lastRun();
    return run ? (run.get()->*number).load() : Number(0);
}

/** The orders for one span, if the files hold any of it. */
std::vector<Order> orderFor(const Playlist& list, std::int64_t begin, std::int64_t end,
                            const std::string& name)
{
    if (list.isEmpty()) return {};
    // Seconds become milliseconds and are cut to what the files cover: 100 to 200 s over files
    // from 150 to 180 s gives 150000 to 180000. Gaps inside stay in the span, and the copier jumps
    // them.
    const world::Span span{std::max(begin * 1000, list.begin()), std::min(end * 1000, list.end())};
    // Nothing overlaps, and the callers refuse an empty list of orders.
    if (span.begin >= span.end) return {};
    return {{span, name}};
}

DownloadWork copying(const std::shared_ptr<CopyJob>& job)
{
    // The work shares ownership of the job, because the copier only refers to it and runs after
    // the start call has returned.
    return [job](DownloadRun& run) { return Copier(run, *job).copy(); };
}

} // namespace

CBaseDownloader::CBaseDownloader() : download(std::make_unique<Download<CDownloaderObserver>>()) {}

CBaseDownloader::~CBaseDownloader() = default;

bool CBaseDownloader::RegisterObserver(CDownloaderObserver* observer)
{
    download->notifier.add(observer);
    return true;
}

void CBaseDownloader::SyncUnregisterObserver(CDownloaderObserver* observer)
{
    download->notifier.remove(observer);
}

// Common to the starts of CBaseDownloader, which differ only in how they choose the orders. The
// chooser is called before this returns, so it may refer to the caller's arguments.
bool CBaseDownloader::startCopy(const std::vector<CPlaybackFile*>& files, const Chooser& choose,
                                const vexacore::IAudioInput* sound)
{
    if (!source) return errors::refuse(errors::noCamera);
    // The playlist clones the files, so the caller's pointers are not used once the start has
    // returned.
    const auto list = std::make_shared<const Playlist>(recordingCamera(*source), files);
    auto orders = choose(*list);
    if (orders.empty()) return errors::refuse(errors::nothingRecorded);
    // Returns the last job when it is unfinished and asks for the same; its finished files and the
    // progress of its orders then carry over, and the new job is dropped.
    const auto next =
        download->resumed(job, std::make_shared<CopyJob>(CopyJob{list, kind, std::move(orders)}));
    DownloadSequel sequel;
    if (sound)
        sequel = [next, camera = recordingCamera(*sound)](DownloadRun& run) {
            // Read when the sequel runs, after the copy, so the list holds all the files that were
            // made, those of an earlier run of the job included.
            recombine(run, next->finished, camera);
        };
    if (!download->start(logInfo(*source), copying(next), sequel)) return false;
    // Set only after the start was accepted: a refusal while busy must not replace the job that
    // the current run is working on.
    job = next;
    return true;
}

bool CBaseDownloader::StartDownloadByTime(const std::vector<CPlaybackFile*>& files, std::int64_t begin,
                                          std::int64_t end, const std::string& name,
                                          const vexacore::IAudioInput* sound, const std::string&)
{
    // The last argument of the call is ignored.
    return startCopy(
        files, [&](const Playlist& list) { return orderFor(list, begin, end, name); }, sound);
}

bool CBaseDownloader::StartDownloadByTimeWndIndex(int, const std::vector<CPlaybackFile*>& files,
                                                  std::int64_t begin, std::int64_t end,
                                                  const std::string& name, const vexacore::IAudioInput* sound)
{
    return StartDownloadByTime(files, begin, end, name, sound, {});
}

bool CBaseDownloader::StartDownload(std::vector<CPlaybackFile*>& files,
                                    const std::vector<std::uint64_t>& indexes,
                                    const std::vector<Sorvik::VideoFileInfo>& targets)
{
    // Indexes and targets go in pairs, and what one list has beyond the other is ignored. Each
    // match is copied from begin to end; of the target only the path is used. An index that no
    // file has gives no order, and the start is refused only if none matches.
    const auto choose = [&](const Playlist& list) {
        std::vector<Order> orders;
        for (std::size_t i = 0; i < std::min(indexes.size(), targets.size()); ++i)
            for (std::size_t place = 0; place < list.size(); ++place)
                if (list[place].GetFileIndex() == indexes[i])
                    orders.push_back({{list.begin(place), list.end(place)}, targets[i].filePath});
        return orders;
    };
    return startCopy(files, choose, nullptr);
}

bool CBaseDownloader::IsDownload() const { return download->isRunning(); }

// The arguments change nothing: it cancels the run and waits until the observers have been told.
void CBaseDownloader::StopDownload(bool, int, int) { download->stop(); }

// The run shares this value and reads it with each picture, so a change works at once, also amid a
// download. 0 lifts the limit.
bool CBaseDownloader::SetDownloadSpeed(unsigned speed)
{
    *download->speed = speed;
    return true;
}

unsigned CBaseDownloader::GetCurDownloadPos() const { return lastOf(*download, &DownloadRun::filePercent); }

unsigned CBaseDownloader::GetTotalDownloadPos() const { return lastOf(*download, &DownloadRun::percent); }

std::uint64_t CBaseDownloader::GetTotalFileSize() const { return lastOf(*download, &DownloadRun::bytes); }

Sorvik::VideoFileInfo CBaseDownloader::GetLastDownloadFileInfo() const
{
    const auto run = download->lastRun();
    return run ? run->file() : Sorvik::VideoFileInfo();
}

/** The simulated recordings need no session. */
void CBaseDownloader::setRuvexSession(const std::string&) {}

void CBaseDownloader::RuvexPlayCallback(int type, int errorModule, int errorCode)
{
    constexpr int sessionLost = 0;
    // Other types are ignored. A run that has already completed its copy isn't touched, so
    // recombining the sound goes on.
    if (type == sessionLost) download->abandon({errorModule, errorCode});
}

bool CDownloaderCamera::SetParams(const vexacore::ICamera* newCamera, bool, int recordFormat,
                                  vexacore::ILocalDataManager*, bool)
{
    if (!newCamera) return errors::refuse(errors::noCamera);
    if (IsDownload()) return errors::refuse(errors::busy);
    // SetAudioDownloadParams sets the source and the kind too, so the later call decides; this one
    // turns a sound download back into video.
    source = camera = newCamera;
    kind = recordFormat == vexacore::IVideoSystemConfig::Avi ? Copier::Avi : Copier::Video;
    return true;
}

bool CDownloaderCamera::SetAudioDownloadParams(const vexacore::IAudioInput* input)
{
    if (!input) return errors::refuse(errors::noCamera);
    if (IsDownload()) return errors::refuse(errors::busy);
    // The camera stays as it was; only the source of the recordings changes.
    source = input;
    kind = Copier::SoundAlone;
    return true;
}

bool CDownloaderCamera::ReAllocSession(const vexacore::ICamera* newCamera, std::int64_t, std::int64_t)
{
    // Nothing is allocated: a camera is accepted as it is, and only null is refused.
    return newCamera || errors::refuse(errors::noCamera);
}

bool CDownloaderAudio::SetAudioDownloadParams(const vexacore::IAudioInput* input)
{
    if (!input) return errors::refuse(errors::noCamera);
    if (IsDownload()) return errors::refuse(errors::busy);
    source = input;
    kind = Copier::SoundAlone;
    return true;
}

CTaskVideoDownloader::CTaskVideoDownloader() : download(std::make_unique<Download<CTaskDownloaderObserver>>())
{
}

CTaskVideoDownloader::~CTaskVideoDownloader() = default;

bool CTaskVideoDownloader::RegisterObserver(CTaskDownloaderObserver* observer)
{
    download->notifier.add(observer);
    return true;
}

void CTaskVideoDownloader::SyncUnregisterObserver(CTaskDownloaderObserver* observer)
{
    download->notifier.remove(observer);
}

bool CTaskVideoDownloader::SetParams(vexacore::ITask* newTask)
{
    if (!newTask) return errors::refuse(errors::noCamera);
    if (IsDownload()) return errors::refuse(errors::busy);
    task = newTask;
    return true;
}

// Like startCopy, but from the task's recording camera, always as video and without a sequel for
// sound.
bool CTaskVideoDownloader::StartDownloadByTime(const std::vector<CPlaybackFile*>& files, std::int64_t begin,
                                               std::int64_t end, const std::string& name)
{
    if (!task) return errors::refuse(errors::noCamera);
    const auto list = std::make_shared<const Playlist>(recordingCamera(*task), files);
    auto orders = orderFor(*list, begin, end, name);
    if (orders.empty()) return errors::refuse(errors::nothingRecorded);
    const auto next =
        download->resumed(job, std::make_shared<CopyJob>(CopyJob{list, Copier::Video, std::move(orders)}));
    if (!download->start(taskInfo(*task), copying(next))) return false;
    // As in startCopy, a refused start leaves the last job in place.
    job = next;
    return true;
}

bool CTaskVideoDownloader::IsDownload() const { return download->isRunning(); }

void CTaskVideoDownloader::StopDownload(bool, int, int) { download->stop(); }

unsigned CTaskVideoDownloader::GetCurDownloadPos() const
{
    return lastOf(*download, &DownloadRun::filePercent);
}

unsigned CTaskVideoDownloader::GetTotalDownloadPos() const
{
    return lastOf(*download, &DownloadRun::percent);
}

std::uint64_t CTaskVideoDownloader::GetFileSize() const { return lastOf(*download, &DownloadRun::bytes); }

std::string CTaskVideoDownloader::GetDownloadPath() const
{
    // Before the first run there is no file, and the path is empty.
    const auto run = download->lastRun();
    return run ? run->file().filePath : std::string();
}

int CTaskVideoDownloader::getHeader(char* buffer, int size) const
{
    // The header comes from a wrapper made just for this call, so neither a task nor a run is
    // needed.
    return Salvik::CRealStreamWrapper().GetHeader(buffer, size);
}

} // namespace Davrel
