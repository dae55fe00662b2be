#pragma once

#include <cstdint>
#include <string>

namespace Salvik
{

/** What a running stream looks like. The frame rate is one over its value when the flag is set. */
struct StreamInfo
{
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::int32_t bytesPerSecond = 0;
    std::int32_t frameRate = 0;
    std::int32_t frameRateIsFraction = 0;
};

/** The numbers of the notifications that a preview sends. */
enum PreviewEvent : std::int32_t
{
    PreviewStarted = 0,
    PreviewStopped = 1,
    RecordStarted = 2,
    RecordStopped = 3,
    RecordFileFinished = 4,
    RecordDiskFull = 5,
    Reconnected = 6,
    StreamBroken = 7,
    StreamNotObtained = 8,
    FirstPicture = 9,
    SoundOpened = 10,
    SoundClosed = 11,
    PictureSizeChanged = 13,
    StreamKeyWrong = 14,
    StreamKeyRequired = 15,
    StreamInformation = 17,
    TalkBroken = 18,
};

/** Hears what happens to a preview, on the preview's own notification thread and in order. */
class CPreviewObserver
{
public:
    struct Param
    {
        std::int32_t eventType = 0;
        std::string cameraId = {};
        /** The path of the recording, in UTF-8, when a file is finished. With an error, the file lacks its end, or
         *  there is none. */
        std::string text = {};
        bool restart = false;
        std::int32_t reserved = 0;
        StreamInfo stream = {};
        std::int32_t errorModule = 4;
        std::int32_t errorCode = 0;
    };

    virtual ~CPreviewObserver() = default;
    virtual void UpdatePreviewState(const Param& param) = 0;
};

} // namespace Salvik
