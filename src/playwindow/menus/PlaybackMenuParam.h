/*
 * Carries one menu choice from the playback menu to its window; the action type decides which of
 * the other fields mean something.
 */
#pragma once

#include <QDateTime>
#include <QMetaType>

namespace VexaPlayWindow
{

/** A choice from a play window's playback menu. */
struct PlaybackMenuParam
{
    // Starts at 1, because the menu's tables use 0 for separators and for entries without a
    // holder.
    enum PlaybackActionType
    {
        BackPlay = 1,
        Play,
        Pause,
        Stop,
        FastForward,
        SlowForward,
        SingleFrameReverse,
        SingleFrame,
        DigitalZoom,
        TagControl,
        AddDefaultTag,
        AddCustomTag,
        EditTag,
        TranscodingPlayback,
        TemperatureInformation,
        AccuratePositioning,
        Screenshot,
        OtherCaptureModes,
        PrintSnapshot,
        SendCaptureFileEmail,
        CustomCapture,
        ClipRecording,
        Download,
        Sound,
        SwitchCamera,
        FisheyeExpansion,
        PanoramicView,
        SwitchToLiveView,
        VCASearch,
        MotionDetection,
        TraversingPlane,
        IntrusionDetection,
        VCAConfig,
        ReversePrivacy,
        Last = ReversePrivacy
    };

    PlaybackActionType m_eActionType = {};
    QDateTime m_dtTime = {};
    // This and the next two are codes, not sizes or rates. Zero is also a real code, such as DCIF
    // here.
    int m_nResolution = 0;
    int m_nBitrate = 0;
    int m_nFrameRate = 0;
};

} // namespace VexaPlayWindow

// Has to stand outside the namespace, and lets the type travel in a QVariant.
Q_DECLARE_METATYPE(VexaPlayWindow::PlaybackMenuParam)
