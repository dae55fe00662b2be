#pragma once

#include "PlayWindowEvent.h"

#include <Davrel/Notifications.h>

#include <QMetaType>

#include <optional>

namespace VexaPlayWindow
{

/** One thing that happened to a playback, with a number of the play windows' own. */
class CPlaybackRemoteEvent : public PlayWindowEvent
{
public:
    enum State : std::int32_t
    {
        /** The flag says whether it plays in reverse. */
        Opening = 1,
        Started = 2,
        Reopening = 3,
        NextFile = 4,
        Stopped = 5,
        /** The result flag is set when the recordings were played to the end. */
        Ended = 6,
        Failed = 7,
        Paused = 8,
        SyncPaused = 9,
        Resumed = 10,
        SpeedChanged = 11,
        SingleFrame = 12,
        Running = 13,
        ClipStarted = 15,
        ClipStopped = 16,
        ClipSaved = 17,
        ClipFailed = 18,
        ClipBroken = 19,
        SoundOpened = 20,
        SoundClosed = 21,
        VolumeChanged = 22,
        SoundFailed = 23,
        /** The controller's own: the flag says whether sound can be had now. */
        SoundPossible = 24,
        SizeChanged = 25,
        /** The player has taken a picture by itself. */
        PictureSaved = 26,
        StreamKeyRequired = 29,
        AnalysisEnded = 30,
        /** The consumer cloud has given the key that was missing. */
        CloudKeyGiven = 31,
        TemperatureHidden = 32,
        TemperatureShown = 33,
        AnalysisResult = 34,
        Interrupted = 35,
    };

    CPlaybackRemoteEvent() = default;
    explicit CPlaybackRemoteEvent(const Davrel::CPlaybackObserver::Param& notification);
    /** Made by the controller itself, not by the library. */
    explicit CPlaybackRemoteEvent(std::int32_t state);

    std::int32_t GetState() const { return state; }
    bool GetParamFlag() const { return details.flag; }
    bool GetResultFlag() const { return details.result; }
    PlaybackEventInfo GetPlaybackInfo() const { return details.info; }
    std::string GetFilePath() const { return details.file.filePath; }
    std::string GetSavePath() const { return details.file.savePath; }
    std::int64_t GetBegTime() const { return details.file.begTime; }
    std::int64_t GetEndTime() const { return details.file.endTime; }
    std::int64_t GetClipStart() const { return details.clipStart; }
    StreamInfo GetExtraData() const { return details.stream; }

    bool GetFlag() const { return flag; }
    void SetFlag(bool on) { flag = on; }

private:
    std::int32_t state = 0;
    bool flag = false;
    Davrel::CPlaybackObserver::Param details;
};

/** What the consumer cloud tells about a session; only the first type is an error. */
struct CloudNotice
{
    int type = 0;
    int errorModule = 0;
    int errorCode = 0;
};

/** Where a search for recordings stands. */
class CSearchFileEvent : public PlayWindowEvent
{
public:
    enum State : std::int32_t
    {
        Started = 1,
        Interrupted = 2,
        Failed = 3,
        Succeeded = 4,
        /** From here on: what the consumer cloud tells about its session. */
        CloudException = 5,
        CloudSecond = 6,
        CloudThird = 7,
    };

    CSearchFileEvent() = default;
    explicit CSearchFileEvent(const Davrel::CSearchObserver::Param& notification);

    std::int32_t GetSearchState() const { return state; }
    /** What the search's user tells his player or downloader; nothing when it isn't of the cloud. */
    std::optional<CloudNotice> GetCloudNotice() const;
    vexacore::ElementLogInfo GetFileInfo() const { return info; }
    /** Whether it tells of this search. */
    bool IsOf(const Davrel::CBaseSearchFile* other, std::uint32_t otherNumber) const
    {
        return searcher == other && searchNumber == otherNumber;
    }

private:
    std::int32_t state = 0;
    vexacore::ElementLogInfo info;
    const Davrel::CBaseSearchFile* searcher = nullptr;
    std::uint32_t searchNumber = 0;
};

/** Where a download stands. */
enum DownloadState : std::int32_t
{
    DownloadProgress = 1,
    DownloadStarted = 2,
    DownloadFileFinished = 3,
    DownloadStoppedByUser = 4,
    DownloadCompleted = 5,
    DownloadFailed = 6,
    RecombinationStarted = 7,
    RecombinationFinished = 8,
    RecombinationFailed = 9,
};

/** What all downloads report. A state beyond the last one that the kind knows counts as 0, on which nobody acts. */
template <class Info, std::int32_t lastState>
class DownloadEvent : public PlayWindowEvent
{
public:
    using StateType = DownloadState;

    DownloadEvent() = default;
    explicit DownloadEvent(const Davrel::DownloadNotification<Info>& notification)
        : PlayWindowEvent(notification.errorModule, notification.errorCode), details(notification)
    {
        if (details.eventType < 1 || details.eventType > lastState) details.eventType = 0;
    }

    std::int32_t GetState() const { return details.eventType; }
    Info GetFileInfo() const { return details.info; }
    std::string GetFilePath() const { return details.filePath; }
    std::string GetSavePath() const { return details.savePath; }
    std::int64_t GetBegTime() const { return details.begTime; }
    std::int64_t GetEndTime() const { return details.endTime; }

private:
    Davrel::DownloadNotification<Info> details;
};

struct CPlaybackDownloadEvent : DownloadEvent<vexacore::ElementLogInfo, RecombinationFailed>
{
    using DownloadEvent::DownloadEvent;
};

struct CPictureDownloadEvent : DownloadEvent<vexacore::ElementLogInfo, DownloadFailed>
{
    using DownloadEvent::DownloadEvent;
};

struct CEventDownloadEvent : DownloadEvent<vexacore::ElementLogInfo, DownloadFailed>
{
    using DownloadEvent::DownloadEvent;
};

struct CTaskPlaybackDownloadEvent : DownloadEvent<TaskRecordFileInfo, DownloadFailed>
{
    using DownloadEvent::DownloadEvent;
    TaskRecordFileInfo GetTaskFileInfo() const { return GetFileInfo(); }
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(VexaPlayWindow::CPlaybackRemoteEvent)
Q_DECLARE_METATYPE(VexaPlayWindow::CSearchFileEvent)
Q_DECLARE_METATYPE(VexaPlayWindow::CPlaybackDownloadEvent)
Q_DECLARE_METATYPE(VexaPlayWindow::CPictureDownloadEvent)
Q_DECLARE_METATYPE(VexaPlayWindow::CEventDownloadEvent)
Q_DECLARE_METATYPE(VexaPlayWindow::CTaskPlaybackDownloadEvent)
