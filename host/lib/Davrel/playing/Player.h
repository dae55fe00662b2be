#pragma once

#include "Session.h"

#include <QPointer>

namespace Davrel
{

/** What stands behind a playback: what is to be played and where, and its session while it plays. GUI thread only. */
class Player
{
public:
    ~Player();

    bool setParams(WId window, const vexacore::IElement* element, const std::vector<CPlaybackFile*>& files);
    /** Keeps what is played. */
    void takeFilesAway(std::int64_t begin, std::int64_t end);
    void forget();

    bool start(PlaybackParam param, bool reverse);
    void stop(const Keel::Error::ErrorCode& reason);
    bool isPlaying() const { return session && !session->hasEnded(); }
    /** Sets the error when nothing plays. */
    bool needsPlayback() const { return isPlaying() || errors::refuse(errors::notPlaying); }
    Transport transport() const { return isPlaying() ? session->transport() : Transport{}; }

    bool pause(bool on);
    bool step();
    bool setSpeed(int speed);
    void changeSmartSpeeds(const std::function<void(SmartSpeeds&)>& edit);
    bool normal();
    /** Seconds since 1970. */
    bool seek(std::int64_t time, bool stepping = false);
    bool playFile(std::uint64_t index);

    bool openSound();
    void closeSound();
    void setVolume(int volume);
    bool snapshot(Sorvik::SnapshotType type);
    bool startClip();
    bool showIn(unsigned index, WId window, bool show);
    void redrawWhilePaused();

    /** Null before there are files. */
    std::shared_ptr<const Playlist> list;
    /** Names the element in notifications. */
    CPlaybackObserver::Param about;
    std::string lastSnapshot;
    bool deviceFrame = false;
    Stage stage;
    /** Also there after the playback has ended by itself. */
    std::shared_ptr<Session> session;

private:
    /** Ends the session without a word. False when it had ended already. */
    bool leaveSession();
    std::optional<std::int64_t> startOf(std::int64_t seconds, bool reverse) const;
    /** Where a reel that runs that way begins, in milliseconds, to show the picture of that second. */
    std::optional<std::int64_t> pictureAt(std::int64_t seconds, bool reverse) const;
    /** For pictures and clips of what is shown. */
    std::string fileName(std::int64_t ms) const;
    void tell(std::int32_t event, const Keel::Error::ErrorCode& error = errors::none);

    SmartSpeeds smart;
    WId window = 0;
    bool soundOnly = false;
    QPointer<Salvik::VideoSurface> surface;
    std::map<unsigned, QPointer<Salvik::VideoSurface>> others;
};

} // namespace Davrel
