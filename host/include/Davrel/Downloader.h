#pragma once

#include "Notifications.h"
#include "PlaybackFile.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vexacore
{
class IAudioInput;
class ICamera;
class ILocalDataManager;
class ITask;
} // namespace vexacore

namespace Davrel
{

template <class Observer>
class Download;
class Playlist;
struct CopyJob;
struct Order;
struct PictureJob;

/**
 * Copies recordings into the client's download folder. A start that returns true has begun; everything else reaches
 * the observers. A file bears its final name only once it is whole, and no other file is ever replaced. Ordered again
 * after a stop or a failure, a download goes on after the files that are finished. Callable from any thread.
 */
class CBaseDownloader
{
public:
    /** Stops a running download first, which leaves nothing half-done. */
    virtual ~CBaseDownloader();
    CBaseDownloader(const CBaseDownloader&) = delete;
    CBaseDownloader& operator=(const CBaseDownloader&) = delete;

    bool RegisterObserver(CDownloaderObserver* observer);
    /** When it returns, no notification reaches the observer any more. */
    void SyncUnregisterObserver(CDownloaderObserver* observer);

    /** Takes the recordings from begin to end, in seconds since 1970, out of the files. The name needs no suffix.
     *  With an audio input, its sound takes the place of the camera's. */
    bool StartDownloadByTime(const std::vector<CPlaybackFile*>& files, std::int64_t begin, std::int64_t end,
                             const std::string& name, const vexacore::IAudioInput* sound,
                             const std::string& text);
    bool StartDownloadByTimeWndIndex(int window, const std::vector<CPlaybackFile*>& files, std::int64_t begin,
                                     std::int64_t end, const std::string& name,
                                     const vexacore::IAudioInput* sound);
    /** The files with these indexes, each whole, to the paths that stand at the same place. */
    bool StartDownload(std::vector<CPlaybackFile*>& files, const std::vector<std::uint64_t>& indexes,
                       const std::vector<Sorvik::VideoFileInfo>& targets);
    bool IsDownload() const;
    /** Returns at once; the observers hear that the download was stopped. */
    void StopDownload(bool elementGone, int errorModule, int errorCode);
    /** Kilobytes a second; 0 is as fast as it goes. */
    bool SetDownloadSpeed(unsigned speed);

    /** Percent of the file that is being written, and of the whole download. */
    unsigned GetCurDownloadPos() const;
    unsigned GetTotalDownloadPos() const;
    /** Bytes. */
    std::uint64_t GetTotalFileSize() const;
    Sorvik::VideoFileInfo GetLastDownloadFileInfo() const;

    void setRuvexSession(const std::string& session);
    void RuvexPlayCallback(int type, int errorModule, int errorCode);

protected:
    CBaseDownloader();

    /** Whose recordings they are, and what kind of file they become. */
    const vexacore::IElement* source = nullptr;
    int kind = 0;

private:
    using Chooser = std::function<std::vector<Order>(const Playlist& files)>;
    bool startCopy(const std::vector<CPlaybackFile*>& files, const Chooser& choose,
                   const vexacore::IAudioInput* sound);

    const std::unique_ptr<Download<CDownloaderObserver>> download;
    /** The last one. */
    std::shared_ptr<CopyJob> job;
};

class CDownloaderCamera : public CBaseDownloader
{
public:
    /** The format is one of vexacore::IVideoSystemConfig. */
    bool SetParams(const vexacore::ICamera* camera, bool option, int recordFormat,
                   vexacore::ILocalDataManager* localData, bool withAudio);
    bool SetAudioDownloadParams(const vexacore::IAudioInput* input);
    bool ReAllocSession(const vexacore::ICamera* camera, std::int64_t begin, std::int64_t end);
    const vexacore::ICamera* GetCamera() const { return camera; }

private:
    const vexacore::ICamera* camera = nullptr;
};

class CDownloaderAudio : public CBaseDownloader
{
public:
    bool SetAudioDownloadParams(const vexacore::IAudioInput* input);
};

struct PictureDownloadParam
{
    std::uint32_t userId = 0;
    std::string saveFolder = {};
    vexacore::ElementLogInfo info = {};
    bool option = false;
    /** The address of each picture, and its number. A camera's address is "id@seconds since 1970". */
    std::vector<std::pair<std::string, std::uint32_t>> pictures = {};
};

/** Saves pictures into a folder. Ordered again after a stop or a failure, it goes on after those that are saved. */
class CPictureDownloader
{
public:
    CPictureDownloader();
    virtual ~CPictureDownloader();

    bool RegisterObserver(CPictureDownloaderObserver* observer);
    void SyncUnregisterObserver(CPictureDownloaderObserver* observer);

    bool StartDownload(const PictureDownloadParam& param);
    bool IsDownload() const;
    void StopDownload(bool elementGone, int errorModule, int errorCode);
    unsigned GetTotalDownloadPos() const;

private:
    const std::unique_ptr<Download<CPictureDownloaderObserver>> download;
    std::shared_ptr<PictureJob> job;
};

/** Downloads the video of an analysis task. */
class CTaskVideoDownloader
{
public:
    CTaskVideoDownloader();
    ~CTaskVideoDownloader();

    bool RegisterObserver(CTaskDownloaderObserver* observer);
    void SyncUnregisterObserver(CTaskDownloaderObserver* observer);

    bool SetParams(vexacore::ITask* task);
    const vexacore::ITask* getCurTask() const { return task; }
    bool StartDownloadByTime(const std::vector<CPlaybackFile*>& files, std::int64_t begin, std::int64_t end,
                             const std::string& name);
    bool IsDownload() const;
    void StopDownload(bool elementGone, int errorModule, int errorCode);

    unsigned GetCurDownloadPos() const;
    unsigned GetTotalDownloadPos() const;
    std::uint64_t GetFileSize() const;
    std::string GetDownloadPath() const;
    /** The header that a converter needs for the file; tells how many bytes it has. */
    int getHeader(char* buffer, int size) const;

private:
    vexacore::ITask* task = nullptr;
    const std::unique_ptr<Download<CTaskDownloaderObserver>> download;
    std::shared_ptr<CopyJob> job;
};

} // namespace Davrel
