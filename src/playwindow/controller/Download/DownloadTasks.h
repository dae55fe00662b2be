#pragma once

#include "DownloadControllers.h"
#include "RecordDownloader.h"
#include "RecordingSearch.h"
#include "playwindow/logical/Download/BaseDownloadTask.h"

#include <Vexacore/AudioInput.h>
#include <Vexacore/Camera.h>
#include <Vexacore/Task.h>

#include <mutex>

namespace VexaPlayWindow
{

/** What a download's entry tells of its progress and its file. */
void describe(const CBaseDownloadController& download, protocol::ProgressD& entry);
void describe(const CPictureDownloadController& download, protocol::ProgressD& entry);
void describe(const CTaskVideoDownloadController& download, protocol::ProgressD& entry);
void describe(const CRecordDownloader& download, protocol::ProgressD& entry);

/** Whether the ordered span holds a recording that doesn't begin after the last begin. If not, the user is told. */
bool coversTime(const FoundRecordings& found, const DownloadOrder& order, std::int64_t lastBegin,
                QWidget* window);

/** A download with the controller that does the work. */
template <class Controller>
class ControlledTask : public CBaseDownloadTask
{
public:
    protocol::ProgressD getProgressData() override
    {
        protocol::ProgressD entry = CBaseDownloadTask::getProgressData();
        describe(*controller, entry);
        return entry;
    }

protected:
    /** What the signal tells is handled on the thread on which it comes. */
    template <class Sender, class Event>
    ControlledTask(DownloadOrder order, void (Sender::*signal)(const Event&))
        : CBaseDownloadTask(std::move(order))
    {
        connect(
            controller.get(), signal, this, [this](const Event& event) { hear(DownloadNews(event)); },
            Qt::DirectConnection);
    }
    void endDownload(bool elementGone) override { controller->StopDownload(elementGone, 4, 0); }

    /** Each kind ends it in its destructor, as long as the notifications still find the whole task. */
    std::unique_ptr<Controller> controller = std::make_unique<Controller>();
};

/** A download of recordings that the task finds with a search of its own. */
template <class Controller, class Searcher>
class SearchedTask : public ControlledTask<Controller>
{
public:
    /** Waits for the search while events run. Tells the user when there is nothing to download. */
    bool hasDownloadFiles(QWidget* window)
    {
        const FoundRecordings found = findRecordings(
            searcher, [this] { return startSearch(); }, [this] { return !this->isStopped(); });
        files = found.files;
        return coversTime(found, this->order, lastBegin(), window);
    }

protected:
    using ControlledTask<Controller>::ControlledTask;

    virtual bool startSearch() = 0;
    /** A recording that begins later doesn't count. */
    virtual std::int64_t lastBegin() const { return this->order.end; }

    Searcher searcher;
    /** They belong to the searcher. */
    std::vector<Davrel::CPlaybackFile*> files;
};

/** A camera's recordings. Ends when the camera leaves the site. */
class CameraDownloadTask : public SearchedTask<CCameraDownloadController, Davrel::CSearchFileCamera>
{
protected:
    CameraDownloadTask(vexacore::ICamera* camera, DownloadOrder order);
    /** In place of ending the controller alone. */
    void release();

    bool startSearch() override;
    void UpdateElementState(const Param& param) override;
    bool setParams(bool option, bool withAudio);

    /** Null once it has left. */
    std::atomic<vexacore::ICamera*> camera;

private:
    vexacore::ICamera* const watched;
    std::optional<CloudListener> cloud;
};

class DownloadTask : public CameraDownloadTask
{
public:
    DownloadTask(vexacore::ICamera* camera, DownloadOrder order, bool option, std::string text);
    ~DownloadTask() override { release(); }

private:
    bool beginDownload() override;

    const bool option;
    const std::string text;
};

/** How a video gets the sound of an audio input, and which recordings are meant. */
struct SoundtrackOptions
{
    vexacore::IAudioInput* sound = nullptr;
    bool option = false;
    bool withAudio = false;
    /** Only what shows this, if it isn't empty. */
    std::string target = {};
};

class DownloadWithAudioTask : public CameraDownloadTask
{
public:
    DownloadWithAudioTask(vexacore::ICamera* camera, DownloadOrder order, SoundtrackOptions options);
    ~DownloadWithAudioTask() override { release(); }

    /** A search for a target takes its time, so that it waits for a worker. */
    bool hasDownloadFiles(QWidget* window);

private:
    bool beginDownload() override;
    bool isChannelLimit(const Keel::Error::ErrorCode& error) const override;
    bool findTarget();

    const SoundtrackOptions options;
    Davrel::CSearchFileTarget targetSearcher;
};

/** What an audio input has recorded. */
class DownloadAudioTask : public SearchedTask<CAudioDownloadController, Davrel::CSearchAduioRecord>
{
public:
    DownloadAudioTask(vexacore::IAudioInput* input, DownloadOrder order);
    ~DownloadAudioTask() override { controller.reset(); }

private:
    bool startSearch() override;
    bool beginDownload() override;
    void fileFinished(const DownloadNews& news) override;
    bool isChannelLimit(const Keel::Error::ErrorCode& error) const override;

    vexacore::IAudioInput* const input;
};

/** The recorded video of an analysis task, as an AVI file if the client wants its recordings so. */
class TaskVideoDownloadTask : public SearchedTask<CTaskVideoDownloadController, Davrel::CSearchFileTask>
{
public:
    TaskVideoDownloadTask(vexacore::ITask* task, DownloadOrder order);
    ~TaskVideoDownloadTask() override { controller.reset(); }
    protocol::ProgressD getProgressData() override;

private:
    bool startSearch() override;
    std::int64_t lastBegin() const override { return order.end - 1; }
    bool beginDownload() override;
    void fileFinished(const DownloadNews& news) override;
    /** The path of the AVI file; nothing when the film stays as it is. */
    std::optional<std::string> convert(const std::string& film);

    vexacore::ITask* const task;
    /** The downloader goes on naming the film. Any thread may ask for the path. */
    std::mutex mutex;
    struct
    {
        std::string film;
        std::string avi;
    } converted;
};

/** Pictures, into a folder. */
class DownloadPicTask : public ControlledTask<CPictureDownloadController>
{
public:
    DownloadPicTask(Davrel::PictureDownloadParam pictures, DownloadOrder order);
    ~DownloadPicTask() override { controller.reset(); }
    protocol::ProgressD getProgressData() override;

private:
    bool beginDownload() override { return controller->StartDownload(pictures); }
    void fileFinished(const DownloadNews& news) override;

    const Davrel::PictureDownloadParam pictures;
};

struct RecordDownloadTaskOtherParam
{
    /** The client's list of downloads doesn't hear of it. */
    bool silent = false;
    /** Progress is told four times as often. */
    bool fastProgress = false;
    /** Takes the place of the recording's address in the request. */
    std::string requestBody;
};

/** A recording that its device hands out over its web interface. */
class DownloadRecordTask : public ControlledTask<CRecordDownloader>
{
public:
    DownloadRecordTask(const vexacore::ICamera* camera, std::string recording, DownloadOrder order,
                       std::int64_t fileSize, RecordDownloadTaskOtherParam options);
    ~DownloadRecordTask() override { controller.reset(); }

    protocol::ProgressD getProgressData() override;
    bool isSilent() const override { return options.silent; }

private:
    bool beginDownload() override;
    void endDownload(bool elementGone) override;
    void fileFinished(const DownloadNews& news) override;
    void completed(const DownloadNews&) override {}
    void failed(const DownloadNews& news) override;

    const vexacore::ICamera* const camera;
    const std::string recording;
    const std::int64_t fileSize;
    const RecordDownloadTaskOtherParam options;
    std::atomic<unsigned> notifyIndex = 0;
};

} // namespace VexaPlayWindow
