/*
 * Puts the host library's downloaders behind QObjects: calls to start, stop and ask for positions
 * go straight down to the downloader, and its notifications are meant to come back up as Qt
 * signals. Each controller is itself the observer and owns its downloader through
 * ObservedDownloader, which ties registration and the final stop to the controller's lifetime.
 * Camera and audio downloads share one base, while pictures and task videos have observer
 * interfaces of their own. The tasks set the parameters of a camera, audio or task video
 * controller before they start it.
 */
#pragma once

#include "RecordingSearch.h"
#include "playwindow/events/PlaybackEvents.h"

#include <Davrel/Downloader.h>
#include <Davrel/Search.h>

#include <QObject>

#include <memory>

namespace VexaPlayWindow
{

/** A downloader of the host with the one who hears of it. Its end stops the download without a word. */
template <class Downloader, class Observer>
class ObservedDownloader
{
public:
    // The base controller passes in a downloader of a derived kind, the others take the default
    // one. It must not be null, since it is used at once.
    explicit ObservedDownloader(Observer* observer,
                                std::unique_ptr<Downloader> own = std::make_unique<Downloader>())
        : observer(observer), downloader(std::move(own))
    {
        // The controllers pass this while they are still being constructed, so nothing here may
        // call the observer; its pointer is only handed on.
        downloader->RegisterObserver(observer);
    }
    ~ObservedDownloader()
    {
        // Comes before the stop, so that the stop isn't reported to an observer that is already
        // being destroyed.
        downloader->SyncUnregisterObserver(observer);
        stop(false, 4, 0);
    }
    // A copy would unregister the same observer and stop the same download a second time.
    ObservedDownloader(const ObservedDownloader&) = delete;
    ObservedDownloader& operator=(const ObservedDownloader&) = delete;

    // Does nothing when no download is running, so it may be called again after the end.
    void stop(bool elementGone, int errorModule, int errorCode) const
    {
        if (downloader->IsDownload()) downloader->StopDownload(elementGone, errorModule, errorCode);
    }
    // Const applies to the holder, not to the downloader. That is why const methods of the
    // controllers, and a const host, can still change the downloader's state.
    Downloader* operator->() const { return downloader.get(); }
    Downloader& operator*() const { return *downloader; }

private:
    // Kept for unregistering and not owned. The controllers hold this object as a member, so the
    // observer outlives it.
    Observer* const observer;
    const std::unique_ptr<Downloader> downloader;
};

/**
 * Downloads recordings. Signals come on the thread on which the host notifies. Callable from any thread, save for the
 * flow control, which speaks to the user.
 */
class CBaseDownloadController : public QObject, protected Davrel::CDownloaderObserver
{
    Q_OBJECT

public:
    using Files = std::vector<Davrel::CPlaybackFile*>;

    bool IsDownload() const { return host->IsDownload(); }
    void StopDownload(bool elementGone, int errorModule, int errorCode)
    {
        // The observer is still registered here, unlike in the destructor of ObservedDownloader,
        // so the host can report this stop.
        host.stop(elementGone, errorModule, errorCode);
    }
    /** Tells the user whether it worked. */
    bool SetDownloadSpeed(unsigned speed);

    unsigned GetCurDownloadPos() const { return host->GetCurDownloadPos(); }
    // This is the position that the tasks show as progress, not the current one above.
    unsigned GetTotalDownloadPos() const { return host->GetTotalDownloadPos(); }
    std::uint64_t GetTotalFileSize() const { return host->GetTotalFileSize(); }
    std::string GetLastDownloadFilePath() const { return host->GetLastDownloadFileInfo().filePath; }

public slots:
    // The function from cloudPlay calls this directly, on whatever thread the notice comes.
    void RuvexPlayCallback(int iType, int iErrorModule, int iErrorCode)
    {
        host->RuvexPlayCallback(iType, iErrorModule, iErrorCode);
    }

signals:
    // ControlledTask connects with a direct connection, so the event arrives by reference during
    // the emit. A queued connection would need the type registered with Qt's meta-object system.
    void SignalPlaybackDownloadEvent(const VexaPlayWindow::CPlaybackDownloadEvent& eventDownload);

protected:
    CBaseDownloadController(std::unique_ptr<Davrel::CBaseDownloader> downloader, QObject* parent)
        : QObject(parent), host(this, std::move(downloader))
    {
    }
    void UpdateDownloadState(const Param& param) override;

    // As a member of the base it outlives the members of the derived controllers. In
    // CCameraDownloadController the cloud listener goes first, so the downloader is still there as
    // long as the listener is.
    const ObservedDownloader<Davrel::CBaseDownloader, Davrel::CDownloaderObserver> host;
};

/** A camera's recordings. */
class CCameraDownloadController : public CBaseDownloadController
{
    Q_OBJECT

public:
    explicit CCameraDownloadController(QObject* parent = nullptr);

    /** The format is one of vexacore::IVideoSystemConfig. Without a camera the download fails at once. */
    bool SetParams(const vexacore::ICamera* camera, bool option, int recordFormat,
                   vexacore::ILocalDataManager* localData, bool withAudio);
    bool SetAudioDownloadParams(const vexacore::IAudioInput* input);
    // DownloadWithAudioTask calls this between SetParams and the start, with the ordered span.
    bool ReAllocSession(const vexacore::ICamera* camera, std::int64_t begin, std::int64_t end);
    /** The cloud session of the search that found the files. */
    void setRuvexSession(const std::string& session) { host->setRuvexSession(session); }

    // Takes the list by non-const reference, unlike the starts by time, so the caller's list may
    // be altered.
    bool StartDownload(Files& files, const std::vector<std::uint64_t>& indexes,
                       const std::vector<Sorvik::VideoFileInfo>& targets);
    // The sound may be null: DownloadTask passes none but gives a text, DownloadWithAudioTask
    // passes its sound and an empty text.
    bool StartDownloadByTime(const Files& files, std::int64_t begin, std::int64_t end,
                             const std::string& name, const vexacore::IAudioInput* sound,
                             const std::string& text);
    bool StartDownloadByTimeWndIndex(int window, const Files& files, std::int64_t begin, std::int64_t end,
                                     const std::string& name, const vexacore::IAudioInput* sound);
    /** For a camera of the consumer cloud: a search over its own span opens the session first. Blocks as long. */
    bool StartRuvexDownloadByTime(int window, const Files& files, std::int64_t begin, std::int64_t end,
                                  std::int64_t searchBegin, std::int64_t searchEnd, const std::string& name);
    const vexacore::ICamera* GetCamera() const { return downloader().GetCamera(); }
    /** Passes on what the cloud tells this searcher. */
    CloudListener::Tell cloudPlay()
    {
        // Captures this, so the listener that holds the function has to end before the controller.
        // CameraDownloadTask::release keeps to that order.
        return [this](const CloudNotice& notice) {
            RuvexPlayCallback(notice.type, notice.errorModule, notice.errorCode);
        };
    }

private:
    // The cast isn't checked. It holds only as long as the constructor gives the base a
    // CDownloaderCamera.
    Davrel::CDownloaderCamera& downloader() const { return static_cast<Davrel::CDownloaderCamera&>(*host); }

    // Declared before cloud, so it is built first and destroyed after the listener.
    Davrel::CSearchFileCamera cloudSearch;
    const CloudListener cloud;
};

/** What an audio input has recorded. */
class CAudioDownloadController : public CBaseDownloadController
{
    Q_OBJECT

public:
    explicit CAudioDownloadController(QObject* parent = nullptr);

    // DownloadAudioTask starts the download only if this returns true.
    bool SetAudioDownloadParams(const vexacore::IAudioInput* input);
    bool StartDownloadByTime(const Files& files, std::int64_t begin, std::int64_t end,
                             const std::string& name);
    bool StartDownloadByTimeWndIndex(int window, const Files& files, std::int64_t begin, std::int64_t end,
                                     const std::string& name);
};

/** Pictures. */
class CPictureDownloadController : public QObject, private Davrel::CPictureDownloaderObserver
{
    Q_OBJECT

public:
    explicit CPictureDownloadController(QObject* parent = nullptr) : QObject(parent) {}

    bool StartDownload(const Davrel::PictureDownloadParam& param) { return downloader->StartDownload(param); }
    void StopDownload(bool elementGone, int errorModule, int errorCode)
    {
        downloader.stop(elementGone, errorModule, errorCode);
    }
    bool IsDownload() const { return downloader->IsDownload(); }
    // Position is all that a picture download tells of its progress; the path in its entry is
    // filled in by DownloadPicTask from the target folder.
    unsigned GetTotalDownloadPos() const { return downloader->GetTotalDownloadPos(); }

signals:
    void SignalPlaybackDownloadEvent(const VexaPlayWindow::CPictureDownloadEvent& eventDownload);

private:
    void UpdatePictureDownloadState(const Param& param) override;

    ObservedDownloader<Davrel::CPictureDownloader, Davrel::CPictureDownloaderObserver> downloader{this};
};

/** The recorded video of an analysis task. */
class CTaskVideoDownloadController : public QObject, private Davrel::CTaskDownloaderObserver
{
    Q_OBJECT

public:
    explicit CTaskVideoDownloadController(QObject* parent = nullptr) : QObject(parent) {}

    bool SetParams(vexacore::ITask* task);
    bool StartDownloadByTime(const std::vector<Davrel::CPlaybackFile*>& files, std::int64_t begin,
                             std::int64_t end, const std::string& name);
    void StopDownload(bool elementGone, int errorModule, int errorCode)
    {
        downloader.stop(elementGone, errorModule, errorCode);
    }
    bool IsDownload() const { return downloader->IsDownload(); }
    unsigned GetCurDownloadPos() const { return downloader->GetCurDownloadPos(); }
    unsigned GetTotalDownloadPos() const { return downloader->GetTotalDownloadPos(); }
    std::uint64_t GetFileSize() const { return downloader->GetFileSize(); }
    // Names the film as it was downloaded, even once TaskVideoDownloadTask has turned it into an
    // AVI file; that task swaps the path in its own progress entry.
    std::string GetDownloadPath() const { return downloader->GetDownloadPath(); }
    const vexacore::ITask* getCurTask() const { return downloader->getCurTask(); }
    // TaskVideoDownloadTask takes the result as the number of bytes in the buffer and cuts its
    // string to that length.
    int getHeader(char* buffer, int size) const { return downloader->getHeader(buffer, size); }

signals:
    void SignalPlaybackDownloadState(const VexaPlayWindow::CTaskPlaybackDownloadEvent& eventDownload);

private:
    void UpdateTaskDownloadState(const Param& param) override;

    ObservedDownloader<Davrel::CTaskVideoDownloader, Davrel::CTaskDownloaderObserver> downloader{this};
};

} // namespace VexaPlayWindow
