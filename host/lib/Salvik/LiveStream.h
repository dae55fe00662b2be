#pragma once

#include "Presenter.h"
#include "Recording.h"
#include "Sound.h"
#include "VideoSource.h"

#include <QDateTime>

namespace Salvik
{

/** One run of a preview: gets pictures and sound, plays and records them, and connects again when the
 *  stream breaks off. */
class LiveStream
{
public:
    struct Target
    {
        std::string elementId;
        int streamType;
        std::shared_ptr<VideoScreen> screen;
        int port;
        std::string guid;
    };

    LiveStream(Target target, Display& display, Notifier& notifier, Sound& sound,
               const Sorvik::CPlayBase& player);
    ~LiveStream();

    /** Returns at once. From then on, nothing more is shown or told. */
    void cancel();
    /** Cancels the stream and waits until it has let go of its source. A source that never answers, such as a network
     *  drive that is gone, isn't waited for. */
    static void end(std::shared_ptr<LiveStream> stream);

    const Target& about() const { return target; }
    struct Seen
    {
        Sorvik::Frame frame;
        /** When it came, which may have been a while ago. */
        QDateTime time;
    };
    /** Without a frame while nothing is seen. */
    Seen newest() const;
    /** Connects again when asked to, otherwise the type holds from the next connection on. */
    void setStreamType(int type, bool reconnect);
    int realStreamType() const { return realType; }

    Recording recording;

private:
    void run();
    void connectAndPlay();
    void play(VideoSource& source, world::VideoFeed feed);
    void take(const Sorvik::Frame& frame, std::chrono::steady_clock::time_point time);
    /** Hands over what a thermal camera measures, once a second. */
    void measure();
    /** Plays what belongs to the picture that was taken, and records both. */
    void hear(VideoSource& source, const Sorvik::Frame& frame);
    void reportTrouble(CPreviewObserver::Param param, int keysGiven);
    void reportPicture(const QSize& size);
    void reportStream(const VideoSource& source);
    void tell(CPreviewObserver::Param param);
    /** False when the stream was cancelled meanwhile. */
    bool waitUntil(std::chrono::steady_clock::time_point time);

    const Target target;
    Display& display;
    Notifier& notifier;
    Sound& sound;
    const Sorvik::CPlayBase& player;
    std::atomic<int> streamType;
    std::atomic<int> realType = 0;
    std::atomic<bool> reconnecting = false;
    std::atomic<bool> cancelled = false;
    /** Whether the source is one that may never answer, unlike a drawn camera. */
    std::atomic<bool> mayHang = false;

    mutable std::mutex mutex;
    std::condition_variable woken;
    Seen seen;
    bool hasEnded = false;

    /** These belong to the stream's thread. */
    Presenter presenter;
    std::optional<CPreviewObserver::Param> trouble;
    int keysTried = 0;
    bool everPlayed = false;
    bool connected = false;
    QSize reportedSize;
    std::chrono::steady_clock::time_point streamReported;
    std::int64_t bytesReported = 0;
    std::chrono::steady_clock::time_point nextMeasurement;

    std::thread thread;
};

} // namespace Salvik
