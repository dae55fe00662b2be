#include "DownloadControllers.h"

#include "playwindow/logical/UserMessages.h"

#include <Keel/Log.h>
#include <VexaGUIToolkit/Functions.h>

namespace VexaPlayWindow
{

bool CBaseDownloadController::SetDownloadSpeed(unsigned speed)
{
    const UserMessages user(VexaGUIToolkit::GetParentWindow(this), "VexaPlayWindow::CBaseDownloadController");
    if (!IsDownload()) {
        user.noteFailure(user.text("TheFlowControlCanOnlyBeSetWhenDownloading"));
        return false;
    }
    const bool done = host->SetDownloadSpeed(speed);
    if (done)
        user.note(user.text("CompletedToConfigureTheFlowControl"));
    else
        user.error({}, "FailedToConfigureTheFlowControl");
    return done;
}

void CBaseDownloadController::UpdateDownloadState(const Param& param)
{
    emit SignalPlaybackDownloadEvent(CPlaybackDownloadEvent(param));
}

CCameraDownloadController::CCameraDownloadController(QObject* parent)
    : CBaseDownloadController(std::make_unique<Davrel::CDownloaderCamera>(), parent),
      cloud(cloudSearch, cloudPlay())
{
}

bool CCameraDownloadController::SetParams(const vexacore::ICamera* camera, bool option, int recordFormat,
                                          vexacore::ILocalDataManager* localData, bool withAudio)
{
    if (camera) return downloader().SetParams(camera, option, recordFormat, localData, withAudio);
    Param noCamera;
    noCamera.eventType = DownloadFailed;
    noCamera.errorModule = 17;
    noCamera.errorCode = 4514;
    emit SignalPlaybackDownloadEvent(CPlaybackDownloadEvent(noCamera));
    return false;
}

bool CCameraDownloadController::SetAudioDownloadParams(const vexacore::IAudioInput* input)
{
    return input && downloader().SetAudioDownloadParams(input);
}

bool CCameraDownloadController::ReAllocSession(const vexacore::ICamera* camera, std::int64_t begin,
                                               std::int64_t end)
{
    return downloader().ReAllocSession(camera, begin, end);
}

bool CCameraDownloadController::StartDownload(Files& files, const std::vector<std::uint64_t>& indexes,
                                              const std::vector<Sorvik::VideoFileInfo>& targets)
{
    return host->StartDownload(files, indexes, targets);
}

bool CCameraDownloadController::StartDownloadByTime(const Files& files, std::int64_t begin, std::int64_t end,
                                                    const std::string& name,
                                                    const vexacore::IAudioInput* sound,
                                                    const std::string& text)
{
    return host->StartDownloadByTime(files, begin, end, name, sound, text);
}

bool CCameraDownloadController::StartDownloadByTimeWndIndex(int window, const Files& files,
                                                            std::int64_t begin, std::int64_t end,
                                                            const std::string& name,
                                                            const vexacore::IAudioInput* sound)
{
    return host->StartDownloadByTimeWndIndex(window, files, begin, end, name, sound);
}

bool CCameraDownloadController::StartRuvexDownloadByTime(int window, const Files& files, std::int64_t begin,
                                                         std::int64_t end, std::int64_t searchBegin,
                                                         std::int64_t searchEnd, const std::string& name)
{
    Davrel::SearchCameraRecordFilesParam search;
    search.element = const_cast<vexacore::ICamera*>(GetCamera());
    search.begin = searchBegin;
    search.end = searchEnd;
    cloudSearch.FreeSession();
    cloudSearch.SearchRuvexRecordFilesSync(search);
    std::string session;
    cloudSearch.GetRuvexSession(session);
    setRuvexSession(session);
    return StartDownloadByTimeWndIndex(window, files, begin, end, name, nullptr);
}

CAudioDownloadController::CAudioDownloadController(QObject* parent)
    : CBaseDownloadController(std::make_unique<Davrel::CDownloaderAudio>(), parent)
{
}

bool CAudioDownloadController::SetAudioDownloadParams(const vexacore::IAudioInput* input)
{
    return input && static_cast<Davrel::CDownloaderAudio&>(*host).SetAudioDownloadParams(input);
}

bool CAudioDownloadController::StartDownloadByTime(const Files& files, std::int64_t begin, std::int64_t end,
                                                   const std::string& name)
{
    return host->StartDownloadByTime(files, begin, end, name, nullptr, {});
}

bool CAudioDownloadController::StartDownloadByTimeWndIndex(int window, const Files& files, std::int64_t begin,
                                                           std::int64_t end, const std::string& name)
{
    return host->StartDownloadByTimeWndIndex(window, files, begin, end, name, nullptr);
}

void CPictureDownloadController::UpdatePictureDownloadState(const Param& param)
{
    emit SignalPlaybackDownloadEvent(CPictureDownloadEvent(param));
}

bool CTaskVideoDownloadController::SetParams(vexacore::ITask* task)
{
    if (!task) KEEL_LOG(Error, "the Task is Nullptr");
    return task && downloader->SetParams(task);
}

bool CTaskVideoDownloadController::StartDownloadByTime(const std::vector<Davrel::CPlaybackFile*>& files,
                                                       std::int64_t begin, std::int64_t end,
                                                       const std::string& name)
{
    const bool started = downloader->StartDownloadByTime(files, begin, end, name);
    if (!started) KEEL_LOG(Error, "StartDownload By Time failed");
    return started;
}

void CTaskVideoDownloadController::UpdateTaskDownloadState(const Param& param)
{
    emit SignalPlaybackDownloadState(CTaskPlaybackDownloadEvent(param));
}

} // namespace VexaPlayWindow
