#pragma once

#include "LiveStream.h"

#include <QPointer>

namespace Salvik
{

/** What stands behind a preview: its settings, and its stream while it plays. GUI thread only. */
class Player
{
public:
    Player();
    ~Player();
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    /** The one that plays at the port, or null. */
    static Player* at(int port);

    bool start(WId window, int streamType);
    void stop();

    bool snapshot();
    /** The part is one of the whole picture, whose sides are 1. Gives the path of the new file; empty when there is no
     *  picture, or it can't be written. */
    std::string savePicture(const QRectF& part) const;
    Sorvik::Frame newestFrame() const;
    bool startRecord();
    /** False for a camera whose analysis doesn't look for that. */
    bool showFindings(world::Finding::Kind kind, bool show);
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
    void tell(int eventType) { notifier.tell({eventType, elementId}); }
};

} // namespace Salvik
