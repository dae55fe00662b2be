#pragma once

#include <QImage>
#include <QMutex>
#include <QWidget>
#include <functional>
#include <memory>

namespace Salvik
{

class VideoSurface;

/** Paints a picture into an image of the screen's size. */
using PicturePainter = std::function<void(QImage& target)>;

/** Takes a player's frames on any thread, also after the surface behind it has gone. */
class VideoScreen
{
public:
    /** A frame that comes before the last one was painted replaces it. */
    void present(const QImage& frame);
    /** For pictures that need no more than a quick conversion: painted on the GUI thread, straight into the window's
     *  memory, they are spared a copy. */
    void present(PicturePainter frame);
    /** While a screen isn't live it is dark, whatever it was handed. */
    void setLive(bool live);
    /** The size in device pixels that frames should have; empty while nobody could see them. */
    QSize frameSize() const;
    /** Device pixels to one of the window's. */
    double pixelRatio() const;

    struct Counts
    {
        int presented = 0;
        int painted = 0;
        /** Replaced by a newer frame before they could be painted. */
        int dropped = 0;
    };
    Counts counts() const;

private:
    friend class VideoSurface;

    void present(const QImage& frame, PicturePainter painter);

    mutable QMutex mutex;
    VideoSurface* surface = nullptr;
    /** One of these two is the newest picture. */
    QImage newest;
    PicturePainter newestPainter;
    QSize size;
    double ratio = 1;
    bool waiting = false;
    bool live = false;
    Counts count;
};

/**
 * Shows the newest frame that a player hands its screen, and is dark when nothing plays. Frames come ready-made in
 * the surface's size, so that the GUI thread only copies them.
 */
class VideoSurface : public QWidget
{
    Q_OBJECT

public:
    explicit VideoSurface(QWidget* parent = nullptr);
    ~VideoSurface() override;

    /** What players are given to find the widget's surface by. A surface has no native window for that: they are slow
     *  to open, and each would be composed by the screen's server. */
    static WId handleOf(const QWidget* widget);
    /** The surface behind such a handle or a native one, or the first surface inside the widget that it names. */
    static VideoSurface* find(WId window);

    const std::shared_ptr<VideoScreen>& videoScreen() const { return frames; }

    void setLive(bool live) { frames->setLive(live); }
    bool isLive() const;
    /** The picture that is on the surface now; null when it is dark. */
    QImage shownFrame() const;

signals:
    void framePainted();

protected:
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void showEvent(QShowEvent* event) override;
    void hideEvent(QHideEvent* event) override;
    /** Hears when the window is minimised, and when it comes back. */
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void updateFrameSize();

    std::shared_ptr<VideoScreen> frames;
};

} // namespace Salvik
