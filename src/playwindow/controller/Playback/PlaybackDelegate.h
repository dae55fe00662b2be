#pragma once

#include "playwindow/events/PlaybackEvents.h"

#include <QObject>

namespace VexaPlayWindow
{

/** Hears of every event of a playback once its controller has handled it, to tell the user what is worth it. */
class CAbstractCameraPlaybackDelegate : public QObject
{
public:
    using QObject::QObject;
    virtual void HandlePlaybackEvent(const VexaPlayWindow::CPlaybackRemoteEvent& event) = 0;
};

/** Tells when a playback has run to its end. */
class CCameraPlaybackDelegate : public CAbstractCameraPlaybackDelegate
{
public:
    using CAbstractCameraPlaybackDelegate::CAbstractCameraPlaybackDelegate;
    void HandlePlaybackEvent(const VexaPlayWindow::CPlaybackRemoteEvent& event) override;
};

/** Tells nothing. */
class CEventPlaybackDelegate : public CAbstractCameraPlaybackDelegate
{
public:
    using CAbstractCameraPlaybackDelegate::CAbstractCameraPlaybackDelegate;
    void HandlePlaybackEvent(const VexaPlayWindow::CPlaybackRemoteEvent&) override {}
};

} // namespace VexaPlayWindow
