#pragma once

#include "PlaybackListener.h"
#include "PlaybackMedia.h"
#include "TaskFileSearch.h"

#include <Davrel/Playback.h>

#include <QTimer>

namespace VexaPlayWindow
{

/** Finds the recordings of an analysis task and plays them in a play window. GUI thread only. */
class TaskPlaybackController : public QObject
{
    Q_OBJECT

public:
    using Files = std::vector<Davrel::CPlaybackFile*>;
    using PlaybackParam = Davrel::CPlaybackObserver::Param;

    /** The window becomes the parent. */
    explicit TaskPlaybackController(QObject* window);
    /** A clip that still runs becomes a whole file first. */
    ~TaskPlaybackController() override;

    /** Searches from begin to end and plays from a time in between; all are seconds since 1970. */
    bool StartSearchPlayback(vexacore::ITask* task, WId newSurface, std::int64_t begin, std::int64_t end,
                             std::int64_t playFrom);
    /** Only searches, for a download. */
    bool SearchFile(vexacore::ITask* task, std::int64_t begin, std::int64_t end);
    /** Plays what was found. */
    bool startFilePlayback(std::int64_t time);
    /** Also ends a search, so that nothing starts any more. */
    void StopPlayback();
    /** Stops, and forgets the task. */
    void DisableParams();

    bool Pause(bool pause);
    // These do nothing while the playback is halted.
    bool SlowForward();
    bool FastForward();
    bool Frame() { return media.step(shown); }
    void SetPlaybackTime(std::int64_t time);

    bool Snapshot();
    bool StartClips();
    void StopClips() { player.StopClips(); }
    bool OpenSound() { return media.openSound(shown); }
    void CloseSound() { player.CloseSound(); }

    bool IsPlaybacking() const { return player.IsPlaybacking(); }
    bool IsPause() const { return player.IsPause(); }
    bool IsClips() const { return player.IsClips(); }
    bool IsOpenSound() const { return player.IsOpenSound(); }
    int GetVolume() const { return player.GetVolume(); }
    void SetVolume(int volume) { player.SetVolume(volume); }
    std::int64_t GetOSDTime() const { return player.IsPlaybacking() ? player.GetOSDTime() : 0; }
    bool GetPictureSize(unsigned& width, unsigned& height) const
    {
        return player.GetPictureSize(width, height);
    }
    std::string GetLastSnapshotPath() const { return player.GetLastSnapshotPath(); }
    void GetFiles(Files& files) { search.GetFiles(files); }
    /** Leaves the times alone when there are no files. */
    void GetFilesTimeRange(std::int64_t& begin, std::int64_t& end);

signals:
    /** What the player tells, with the player's own numbers. */
    void signalUpdatePlayback(const Davrel::CPlaybackObserver::Param& struParam);
    /** Every 300 ms while it plays. */
    void signalUpdateTimeBar(time_t tmCur);
    void signalSearchFileInterruptOrFailed();
    void signalSearchFileSucceed(const std::vector<Davrel::CPlaybackFile*>& vsFiles);
    void signalPlaybackFailed(std::string strTaskGuid, bool bLiveview = false);
    void signalPlaybackSucceed();

public slots:
    void onUpdatePlayback(const Davrel::CPlaybackObserver::Param& struParam);

private:
    void onSearchSucceeded();

    UserMessages messages;
    TaskFileSearch search;
    Davrel::CPlaybackTask player{true};
    PlaybackMedia media;
    QTimer clock;
    ShownElement shown;
    WId surface = 0;
    /** Where to play once the files are found; not at all when somebody else wants them. */
    std::optional<std::int64_t> playFrom;
    std::unique_ptr<PlaybackListener> listener;
};

/** Plays what a camera's device holds of a span, without a search before it. */
class AccessDevicePlaybackController : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    bool StartPlaybackByTime(vexacore::ICamera* camera, const std::int64_t& begin, const std::int64_t& end,
                             WId surface)
    {
        return player.startPlaybackForAccessDeviceByTime(camera, begin, end, surface);
    }
    void StopPlayback() { player.stopPlaybackForAccessDevice(); }

private:
    Davrel::CAccessDevicePlaybackCamera player;
};

} // namespace VexaPlayWindow
