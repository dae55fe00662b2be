#pragma once

#include <Davrel/Playback.h>

#include <QObject>

#include <functional>

namespace VexaPlayWindow
{

/** Hands what a player tells to the GUI thread, in its order. Lives there. */
class PlaybackListener : public QObject, private Davrel::CPlaybackObserver
{
    Q_OBJECT

public:
    using Param = Davrel::CPlaybackObserver::Param;
    using Handler = std::function<void(const Param&)>;

    PlaybackListener(Davrel::CBasePlayback& player, Handler handler);
    /** First hands over what still waits, such as a clip that was finished at the last moment. */
    ~PlaybackListener() override;

private:
    void NotifyPlayback(const Param& param) override;

    Davrel::CBasePlayback& player;
    Handler handler;
};

} // namespace VexaPlayWindow
