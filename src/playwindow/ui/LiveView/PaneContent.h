#pragma once

#include <QPoint>
#include <QSize>

class QWidget;

/** The layouts of the tool bar under a pane's picture. */
enum class PaneToolBar
{
    None,
    LiveView,
    Playback,
    Fisheye,
    TaskLiveView,
    TaskPlayback,
    Audio
};

/**
 * One kind of thing that a pane can show: the live view of a camera or of a task, a playback, sound alone. The pane
 * shows one at a time and treats them all alike.
 */
class PaneContent
{
public:
    virtual ~PaneContent() = default;

    /** What lies in the picture's place while this is shown. */
    virtual QWidget* widget() const = 0;
    /** From a successful start until the stop, also while the stream is interrupted. */
    virtual bool isRunning() const = 0;
    /** Ends it, with all that it records. Does nothing when it isn't running. */
    virtual void stop() = 0;

    /** Empty until a picture has come. */
    virtual QSize pictureSize() const = 0;
    virtual bool isRecording() const = 0;
    virtual bool isSoundOpen() const = 0;
    virtual void openSound() = 0;
    virtual void closeSound() = 0;
    /** From 0 to 65535. */
    virtual int volume() const = 0;
    virtual void setVolume(int volume) = 0;

    /** Opens its context menu at a point of the screen, if it has one to offer now. */
    virtual void showMenu(const QPoint& position) = 0;
    virtual PaneToolBar toolBar() const = 0;
    /** A drag over the picture works on the picture, and doesn't take it to another pane. */
    virtual bool usesMouse() const { return false; }
};
