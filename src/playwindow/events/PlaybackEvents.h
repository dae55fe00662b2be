#pragma once

#include "PlayWindowEvent.h"

#include <Davrel/Notifications.h>

#include <QMetaType>

namespace VexaPlayWindow
{

/** One thing that happened to a playback, with a number of the play windows' own. */
class CPlaybackRemoteEvent : public PlayWindowEvent
{
public:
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
    StreamInfo GetExtraData() const { return details.stream; }

    bool GetFlag() const { return flag; }
    void SetFlag(bool on) { flag = on; }

private:
    std::int32_t state = 0;
    bool flag = false;
    Davrel::CPlaybackObserver::Param details;
};

/** Where a search for recordings stands. */
class CSearchFileEvent : public PlayWindowEvent
{
public:
    CSearchFileEvent() = default;
    explicit CSearchFileEvent(const Davrel::CSearchObserver::Param& notification);

    std::int32_t GetSearchState() const { return state; }
    vexacore::ElementLogInfo GetFileInfo() const { return info; }

private:
    std::int32_t state = 0;
    vexacore::ElementLogInfo info;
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
