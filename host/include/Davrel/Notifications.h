#pragma once

#include <Salvik/PreviewObserver.h>
#include <Sorvik/VideoFileInfo.h>
#include <Vexacore/Records.h>

#include <cstdint>
#include <string>

/** The camera that a playback shows, as messages name it. */
struct PlaybackEventInfo
{
    std::string strText1;
    std::string strText2;
    std::string strText3;
    std::string strText4;
    std::string strCameraName;
    std::string strText6;
    std::int32_t iNumber1 = 0;
    std::int32_t iNumber2 = 0;
};

/** One recorded file of an analysis task. */
struct TaskRecordFileInfo
{
    std::string strTaskId;
    std::string strTaskName;
    std::string strText3;
    std::string strText4;
    std::string strText5;
    std::string strText6;
    std::string strText7;
    std::string strText8;
    std::string strText9;
    std::int32_t iNumber1 = 0;
    std::int32_t iNumber2 = 0;
    bool bFlag1 = true;
    bool bFlag2 = true;
};

/** What playback, search and downloads tell their observers, on threads of their own. */
namespace Davrel
{

/** Whose recording it is, and why something failed; 4-0 stands for no error. */
template <class Info>
struct Notification
{
    std::int32_t eventType = 0;
    Info info;
    std::int32_t errorModule = 4;
    std::int32_t errorCode = 0;
};

struct CPlaybackObserver
{
    struct Param : Notification<PlaybackEventInfo>
    {
        bool flag = false;
        bool result = false;
        Sorvik::VideoFileInfo file;
        Salvik::StreamInfo stream;
    };
};

struct CSearchObserver
{
    using Param = Notification<vexacore::ElementLogInfo>;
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

/** Recordings, pictures and the recordings of events. */
struct CDownloaderObserver
{
    using Param = DownloadNotification<vexacore::ElementLogInfo>;
};

struct CTaskVideoDownloaderObserver
{
    using Param = DownloadNotification<TaskRecordFileInfo>;
};

} // namespace Davrel
