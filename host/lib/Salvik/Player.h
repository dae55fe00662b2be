#pragma once

#include "LiveStream.h"

#include <QPointer>

namespace Salvik
{

/** What stands behind a preview: its settings, and its stream while it plays. GUI thread only. */
class Player
{
public:
    ~Player() { stop(); }

    bool start(WId window, int streamType);
    void stop();

    bool snapshot();
    bool startRecord();
    bool openSound();
    void closeSound();

    std::string elementId;
    std::string lastSnapshot;
    Sound sound;
    Sorvik::CPlayBase base;
    CRealStreamWrapper wrapper;
    QPointer<VideoSurface> surface;
    Display display;
    Notifier notifier;
    /** Null while nothing plays. */
    std::shared_ptr<LiveStream> stream;

private:
    Sorvik::Frame newestFrame() const;
    void tell(int eventType) { notifier.tell({eventType, elementId}); }
};

} // namespace Salvik
