#pragma once

#include <Sorvik/Shapes.h>

#include <QObject>
#include <QPointer>
#include <QWidget>

class QMouseEvent;
class QWheelEvent;

namespace VexaPlayWindow
{

/**
 * One kind of work on the video of a playback window: while it is attached, it watches the window's mouse and
 * tells what the player is to draw. It never takes an event away from the window. GUI thread only, but for
 * InputData.
 */
class CAbstractDrawDelegate : public QObject
{
    Q_OBJECT

public:
    enum DelegateType
    {
        DigitalZoom = 1,
        AudioLevel = 5,
        RuleSearch = 6,
        Panorama = 7
    };

    using QObject::QObject;

    virtual int GetDelegateType() const = 0;
    /** False without a window. */
    bool Attach(QWidget* window);
    void Detach();
    bool IsAttached() const { return window; }
    /** Forgets what was drawn or measured. */
    virtual void Reset() = 0;
    /** A level of the sound that is played, for the type AudioLevel; called on the player's thread. */
    virtual void InputData(float) {}
    /** Hands the level to the delegate, for the player. */
    static void AudioDBCallback(float level, void* delegate)
    {
        static_cast<CAbstractDrawDelegate*>(delegate)->InputData(level);
    }

signals:
    /** The shapes that the player is to draw over the picture, in pixels of the window. None clears them. */
    void SignalDrawDigitalZoom(const QVector<Sorvik::Sharp>& vsSharp);

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

    virtual void attached() {}
    /** The window is already gone from GetWindow. */
    virtual void detached() {}
    virtual void pressed(const QPointF&) {}
    /** The mouse moves with its button held. */
    virtual void dragged(const QPointF&) {}
    virtual void released(const QPointF&) {}
    /** A drag has ended without a release. */
    virtual void givenUp() {}
    virtual void wheelTurned(const QPointF&, int /*delta*/) {}
    virtual void resized() {}
    virtual QCursor cursor() const { return Qt::ArrowCursor; }

    QWidget* GetWindow() const { return window; }
    /** A point of the window in fractions of its size. */
    QPointF fraction(const QPointF& point) const;
    QPointF pressPoint() const { return press; }

private:
    void mousePressed(const QMouseEvent& mouse);

    QPointer<QWidget> window;
    bool isPressed = false;
    QPointF press;
};

} // namespace VexaPlayWindow
