#pragma once

#include "PlayWindowEvent.h"

#include <QMetaType>

#include <string>

namespace VexaPlayWindow
{

/** One thing that happened to a live view. The numbers are the preview library's own. */
class CLiveViewEvent : public PlayWindowEvent
{
public:
    enum State : std::int32_t
    {
        Started = 0,
        Stopped = 1,
        RecordStarted = 2,
        RecordStopped = 3,
        RecordFileFinished = 4,
        NoDiskSpace = 5,
        Reconnected = 6,
        StreamException = 7,
        StreamNotObtained = 8,
        FirstPicture = 9,
        SoundOpened = 10,
        SoundClosed = 11,
        PictureSizeChanged = 13,
        WrongStreamKey = 14,
        StreamKeyRequired = 15,
        StreamInformation = 17,
        TwoWayAudioError = 18,
        PTZException = 19,
        PTZControlFailed = 20,
        VoiceTalkStatus = 22,
        RestartRequest = 24,
        CameraInformationChanged = 25,
    };

    CLiveViewEvent() = default;
    explicit CLiveViewEvent(const Salvik::CPreviewObserver::Param& notification);
    CLiveViewEvent(std::int32_t state, const std::string& cameraId, std::string text,
                   std::int32_t errorModule, std::int32_t errorCode);

    std::int32_t GetState() const { return state; }
    std::string GetCameraId() const { return cameraId; }
    /** For RecordFileFinished the full path of the recording. */
    std::string GetFilePath() const { return text; }
    StreamInfo GetStreamInfo() const { return streamInfo; }

    bool restart = true;
    /** The stream had been interrupted before this event: tells a reconnection from a first connection. */
    bool afterException = false;

private:
    std::int32_t state = Stopped;
    std::string cameraId;
    std::string text;
    StreamInfo streamInfo;
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(VexaPlayWindow::CLiveViewEvent)
