#pragma once

#include <Salvik/PreviewObserver.h>
#include <Sorvik/VideoFileInfo.h>
#include <Vexacore/Element.h>

#include <cstdint>
#include <string>

/** The element that a playback shows, as messages name it. */
struct PlaybackEventInfo
{
    std::string strText1;
    std::string strText2;
    /** The element's id. */
    std::string strText3;
    std::string strText4;
    std::string strCameraName;
    std::string strText6;
    std::int32_t iNumber1 = 0;
    /** The element's type. */
    std::int32_t iNumber2 = 0;
};

/** One recorded file of an analysis task. */
struct TaskRecordFileInfo
{
    std::string strText1;
    std::string strText2;
    std::string strText3;
    std::string strText4;
    std::string strTaskId;
    std::string strTaskName;
    std::string strText7;
    std::string strText8;
    std::string strText9;
    std::int32_t iNumber1 = 0;
    std::int32_t iNumber2 = 0;
    bool bFlag1 = true;
    bool bFlag2 = true;
};

/** What playback, search and downloads tell their observers, on threads of their own and in order. */
namespace Davrel
{

class CBaseSearchFile;

/** Whose recording it is, and why something failed; 4-0 stands for no error. */
template <class Info>
struct Notification
{
    std::int32_t eventType = 0;
    Info info;
    std::int32_t errorModule = 4;
    std::int32_t errorCode = 0;
};

/** The numbers of the notifications that a player sends. */
enum PlaybackEvent : std::int32_t
{
    /** The flag says whether it plays in reverse. */
    PlaybackOpening = 1,
    /** The first picture is there. */
    PlaybackStarted = 2,
    /** Follows each accepted seek into another file, and the change of file while it plays. */
    PlaybackNextFile = 4,
    PlaybackStopped = 5,
    /** The end of the recordings; the result flag is set when they were played to the end. */
    PlaybackEnded = 6,
    PlaybackFailed = 7,
    PlaybackPaused = 8,
    PlaybackResumed = 10,
    PlaybackSpeedChanged = 11,
    PlaybackSingleFrame = 12,
    /** Follows each accepted seek within a file, and the end of single steps. */
    PlaybackRunning = 13,
    /** A picture that the player has taken by itself. */
    PictureSaved = 17,
    ClipStarted = 18,
    ClipStopped = 19,
    /** The file record tells path and times. */
    ClipSaved = 20,
    /** As 20, from other players. */
    ClipSavedAlso = 21,
    ClipFailed = 22,
    /** As 22, from other players. */
    ClipFailedAlso = 23,
    PlaybackSoundOpened = 24,
    PlaybackSoundClosed = 25,
    PlaybackVolumeChanged = 26,
    PlaybackSizeChanged = 28,
    /** The recording is encrypted, and the client's key is missing or wrong. The player waits for the right one. */
    PlaybackKeyRequired = 29,
    /** With each second of the recording: what its stream looks like. */
    PlaybackAnalysed = 32,
};

class CPlaybackObserver : public vexacore::IBaseObserver
{
public:
    struct Param : Notification<PlaybackEventInfo>
    {
        bool flag = false;
        bool result = false;
        Sorvik::VideoFileInfo file;
        /** When the user began the clip that it tells of, in seconds since 1970. */
        std::int64_t clipStart = 0;
        Salvik::StreamInfo stream;
        /** Filled by a task's playback. */
        TaskRecordFileInfo task;
    };

    virtual void NotifyPlayback(const Param& param) = 0;
};

/** The numbers of the notifications that a searcher sends. Every search that started ends with one of the last three. */
enum SearchEvent : std::int32_t
{
    SearchStarted = 0,
    SearchInterrupted = 1,
    SearchFailed = 2,
    SearchFinished = 3,
};

class CSearchObserver : public vexacore::IBaseObserver
{
public:
    struct Param : Notification<vexacore::ElementLogInfo>
    {
        /** Filled by the search for a task's recordings. */
        TaskRecordFileInfo task;
        /** Who searches, and which of its searches it is: see CBaseSearchFile::GetSearchNumber. */
        const CBaseSearchFile* searcher = nullptr;
        std::uint32_t searchNumber = 0;
    };

    virtual void NotifySearch(const Param& param) = 0;
};

/** The numbers of the notifications that a downloader sends. A download that started ends with 4, 5 or 6. */
enum DownloadEvent : std::int32_t
{
    DownloadProgress = 1,
    DownloadStarted = 2,
    DownloadFileFinished = 3,
    DownloadStopped = 4,
    DownloadCompleted = 5,
    DownloadFailed = 6,
    /** A recording gets the sound of an audio input, after 5 and before its file is told with 8. */
    RecombinationStarted = 7,
    RecombinationFinished = 8,
    RecombinationFailed = 9,
};

template <class Info>
struct DownloadNotification : Notification<Info>
{
    std::int32_t progress = -1;
    /** Full path of a finished file. */
    std::string filePath;
    std::string savePath;
    std::int64_t begTime = -1;
    std::int64_t endTime = -1;
};

/** Recordings, and the recordings of events. */
class CDownloaderObserver : public vexacore::IBaseObserver
{
public:
    using Param = DownloadNotification<vexacore::ElementLogInfo>;
    virtual void UpdateDownloadState(const Param& param) = 0;
};

class CPictureDownloaderObserver : public vexacore::IBaseObserver
{
public:
    using Param = DownloadNotification<vexacore::ElementLogInfo>;
    virtual void UpdatePictureDownloadState(const Param& param) = 0;
};

class CTaskDownloaderObserver : public vexacore::IBaseObserver
{
public:
    using Param = DownloadNotification<TaskRecordFileInfo>;
    virtual void UpdateTaskDownloadState(const Param& param) = 0;
};

} // namespace Davrel
