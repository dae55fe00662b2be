#pragma once

#include "playwindow/events/PlaybackEvents.h"

#include <Keel/Error.h>
#include <Vexacore/Element.h>
#include <protocol/download/Progress.h>

#include <QObject>
#include <QSharedPointer>

#include <atomic>
#include <initializer_list>
#include <optional>

namespace VexaPlayWindow
{

/** What the user ordered: a span in seconds since 1970, and how the client's list of downloads knows it. */
struct DownloadOrder
{
    std::string guid;
    std::string name;
    std::string component;
    std::int64_t begin = -1;
    std::int64_t end = -1;
};

/** What a downloader of any kind notified. */
struct DownloadNews
{
    DownloadNews() = default;
    template <class Event>
    explicit DownloadNews(const Event& event)
        : state(event.GetState()),
          element(nameOf(event.GetFileInfo())),
          filePath(event.GetFilePath()),
          savePath(event.GetSavePath()),
          begin(event.GetBegTime()),
          end(event.GetEndTime()),
          error{event.GetErrorModule(), event.GetErrorCode()}
    {
    }

    std::int32_t state = 0;
    vexacore::ElementLogInfo element;
    std::string filePath;
    std::string savePath;
    std::int64_t begin = -1;
    std::int64_t end = -1;
    Keel::Error::ErrorCode error;

private:
    static vexacore::ElementLogInfo nameOf(const vexacore::ElementLogInfo& camera) { return camera; }
    static vexacore::ElementLogInfo nameOf(const TaskRecordFileInfo& task);
};

/**
 * One download on its way from the queue to its end. It reports to the client's list of downloads and tells the user
 * what became of it. A kind of download says how its downloader is started and stopped, and hands on what that
 * notifies. Callable from any thread.
 */
class CBaseDownloadTask : public QObject, public vexacore::IElementObserver
{
    Q_OBJECT

public:
    enum class State
    {
        Queued,
        Running,
        Paused,
        Finished,
        Failed,
        Deleted
    };

    /** The list, the queue and a worker share a task. Wherever the last of them lets go, it ends on the GUI thread. */
    template <class Task, class... Arguments>
    static QSharedPointer<Task> make(Arguments&&... arguments)
    {
        return {new Task(std::forward<Arguments>(arguments)...), [](Task* task) { task->deleteLater(); }};
    }

    /** Blocks until the download has begun; for the queue's workers. Only a queued task starts. */
    bool start();
    /** Pauses a queued or running download. */
    void stop();
    /** Stops for good, whatever it does. */
    void remove();
    /** Queues a paused or failed download again; false for any other. */
    bool resume() { return change({State::Paused, State::Failed}, State::Queued); }

    /** Whether a worker has to stay with it. */
    bool isRunning() const { return state == State::Running; }
    bool isStopped() const { return state != State::Queued && state != State::Running; }
    /** True once after the download is complete: its 100 percent is still to be told, and the caller does it. */
    bool takeCompletion() { return state == State::Finished && !completionTold.exchange(true); }
    virtual bool needRequeue() { return false; }
    /** Whether the client's list of downloads doesn't hear of it. */
    virtual bool isSilent() const { return false; }

    /** The task's entry for the client's list of downloads. */
    virtual protocol::ProgressD getProgressData();
    /** Sends the entry, unless the task is silent. */
    void report(const char* updateType);
    /** Tells once more how the task ended, if it has: a report on its progress may have overtaken that. */
    void repeatEnd();

    const DownloadOrder order;

signals:
    /** The flag is set for the path of a finished file. */
    void signalShowInfoAtScreenRightBottom(const QString& strInfo, bool bShow = false);
    /** In words for the user. */
    void failureTold(const QString& text);
    /** The device may have no channel left for this download. */
    void SignalNeedClosePlayback(const std::string& strName);
    void signalChangeFile(VexaPlayWindow::DownloadState enumState, const std::string& strName);
    void signalShowInfoAtScreenRightBottomForFolder(const QString& strFilePath);

protected:
    explicit CBaseDownloadTask(DownloadOrder order) : order(std::move(order)) {}

    /** On a worker. False when nothing was started. */
    virtual bool beginDownload() = 0;
    /** Stops the downloader if it runs; it then notifies its end. */
    virtual void endDownload(bool elementGone) = 0;

    /** For a download that can't begin for a reason of its own. */
    void fail(const QString& note);

    /** Takes what the downloader notifies, on whichever thread it comes. */
    void hear(const DownloadNews& news);
    /** Keeps the file in the list of local files and shows its path. */
    virtual void fileFinished(const DownloadNews& news);
    virtual void completed(const DownloadNews& news);
    virtual void failed(const DownloadNews& news);
    /** Whether the device may simply have no channel left. */
    virtual bool isChannelLimit(const Keel::Error::ErrorCode& error) const;

    /** The id of the new entry; nothing when the client keeps no list of local files. */
    std::optional<std::string> listFile(const DownloadNews& news, const std::string& path) const;
    void logFinished(const DownloadNews& news, const std::string& result) const;
    /** Whose recording it is, for messages. */
    QString nameOf(const DownloadNews& news) const;
    QString text(const char* key) const;

    void UpdateElementState(const Param&) override {}

    /** How the operation log counts what is downloaded. */
    int logCategory = -1;
    int logElementType = 0;

private:
    struct Reaction;
    static const Reaction reactions[];

    bool change(std::initializer_list<State> from, State to);
    void log(int operation, const DownloadNews& news, const std::string& result) const;
    void started(const DownloadNews& news);
    void progressed(const DownloadNews&) { repeatEnd(); }
    void recombined(const DownloadNews& news);
    void recombinationFailed(const DownloadNews& news);

    std::atomic<State> state = State::Queued;
    /** From the start of a downloader until it has notified its end. */
    std::atomic<bool> downloaderBusy = false;
    std::atomic<bool> channelLimitTold = false;
    std::atomic<bool> completionTold = false;
};

} // namespace VexaPlayWindow
