#pragma once

#include "playwindow/controller/Playback/InstantPlaybackController.h"

#include "SyncPlayback.h"

#include <QFrame>

namespace Salvik
{
class VideoSurface;
}

namespace VexaPlayWindow
{

class CAbstractDrawDelegate;
class CAudioWaveWidget;
class CDigitalZoomDelegate;
class CPlaybackEditTag;
class PanoramaDelegate;

/**
 * Shows what a camera has just seen, in the place of its live view, and carries out what the user chooses
 * from the playback menu. For an audio input it shows how loud the sound is.
 */
class CInstantPlaybackDisplayWnd : public QFrame
{
    Q_OBJECT

public:
    CInstantPlaybackDisplayWnd(CPlaybackMenuManager* menu, QWidget* parent);
    ~CInstantPlaybackDisplayWnd() override;

    /** Never null. Sound, clips, speed and the rest are its own operations. */
    CInstantPlaybackController* GetController() const { return controller.get(); }
    CPlaybackMenuManager* GetMenu() const { return menu; }

    /** Searches from begin to end and plays from a time in between; all are seconds since 1970. */
    bool StartPlaybackByTime(vexacore::IElement* element, std::int64_t begin, std::int64_t end,
                             std::int64_t playFrom);
    /** The same for stretches that are known already, as an audio input's are. */
    bool StartPlaybackByRanges(vexacore::IElement* element, const QList<QPair<QDateTime, QDateTime>>& ranges,
                               std::int64_t playFrom);
    /** Null when the window is driven alone. */
    void SetSyncPlayback(SyncPlayback* newSync) { sync = newSync; }
    /** Forgets what was played; the menu's "Stop" doesn't. */
    void StopPlayback() { controller->ResetPlayback(); }

    /** Delegates let the user work on the picture: zoom into it, lay a search rule over it, or what a host adds here.
     *  They are known by their types. One at a time can be attached, until the playback ends.
     *  Who deletes one detaches it first. */
    bool AddDelegate(CAbstractDrawDelegate* delegate);
    /** Null when there is none of this type. */
    CAbstractDrawDelegate* FindDelegate(int type) const;
    bool AttachDelegate(int type);
    void DetachDelegate(int type);
    bool IsDelegateAttached(int type) const;
    /** While one of them is attached, or the user turns the panorama. */
    bool UsesMouse() const;

    /** The user picks another time, waits until it is found, or has a dialog with tags open. An end of the playback's
     *  own must not take that away, with what he has typed. */
    bool IsInUse() const;

    /** Order recordings from begin to end; the component is whoever asks for them. Events run meanwhile. */
    void DownloadPlayedRecord(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end,
                              const std::string& component);
    void DownloadTaskVideo(vexacore::ITask* task, std::int64_t begin, std::int64_t end,
                           const std::string& component);
    /** The same for what is replayed, from where the replay began to its end, or as far as it was watched. */
    void DownloadReplay(const std::string& component);

signals:
    /** Once for each start that fails, at once or later. */
    void SignalStartPlaybackFailed();
    /** The user has closed the menu or a dialog with tags. */
    void released();

public slots:
    void OnBasePlaybackDisplayMenu(const VexaPlayWindow::PlaybackMenuParam& struPlaybackMenuParam);

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

private:
    struct MenuAction;
    static const MenuAction menuActions[];

    void connectController();
    void setReplay(std::int64_t begin, std::int64_t end);
    void moveReplay(std::int64_t time);
    void playBackwards();
    void playForwards();
    /** False when the camera can't join the others and the user wants to go on with them. */
    bool mayPlay();
    void goTo(std::int64_t time);
    void stopHere();
    void toggleZoom();
    bool hasAttachedDelegate() const;
    void detachDelegates();
    void togglePrivacy();
    void addTag(std::int64_t time, const QString& name);
    void addNamedTag();
    void editTags();
    void steerPanorama();
    void showTemperature(const QPoint& point);
    void showSource();
    void showLevels();
    /** Gives mouse and sound to the delegate that is attached now, or back to the window. */
    void shareWithDelegates();

    QPointer<CPlaybackMenuManager> menu;
    Salvik::VideoSurface* surface;
    CAudioWaveWidget* wave;
    CDigitalZoomDelegate* zoom;
    QList<QPointer<CAbstractDrawDelegate>> delegates;
    PanoramaDelegate* panorama;
    QPointer<CPlaybackEditTag> tagDialog;
    QPointer<SyncPlayback> sync;
    UserMessages messages;
    DeviceTasks tasks;
    std::unique_ptr<CInstantPlaybackController> controller;
    std::int64_t replayBegin = -1;
    std::int64_t replayEnd = -1;
    /** Its end, or later: the recordings go on, and who has watched on means that, too. */
    std::int64_t seenUntil = -1;
    /** Where the playback is, or was when the user ended it. */
    std::int64_t position = -1;
};

} // namespace VexaPlayWindow
