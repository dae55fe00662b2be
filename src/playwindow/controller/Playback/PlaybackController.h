#pragma once

#include "PlaybackAbility.h"
#include "PlaybackDelegate.h"
#include "PlaybackListener.h"
#include "PlaybackMedia.h"
#include "PlaybackMenuState.h"
#include "playwindow/controller/EagleEyeController.h"
#include "playwindow/controller/Thermometry/ThermometricData.h"
#include "playwindow/events/PlaybackEvents.h"
#include "playwindow/logical/DeviceTasks.h"

#include <Davrel/Playback.h>

#include <QTimer>

#include <optional>

namespace VexaPlayWindow
{

/** What it takes to go on with a playback later, in the same window or in another one. */
struct PlaybackStateRecord
{
    bool playing = false;
    bool reverse = false;
    bool paused = false;
    bool singleFrame = false;
    bool sync = false;
    bool clipping = false;
    std::int64_t time = -1;
    int speed = 0;
    bool soundOpen = false;
    int volume = 0;
    PlaybackAbilityFlags ability;
    std::string elementId;
};

/**
 * Plays the recordings of one camera or audio input in a window: checks rights, tells the user what fails,
 * logs, and keeps the window's menu in step with the player. The player's own state is the truth. GUI thread
 * only.
 */
class CBaseCameraPlaybackController : public QObject, public CPlaybackAbility
{
    Q_OBJECT

public:
    using Files = std::vector<Davrel::CPlaybackFile*>;

    explicit CBaseCameraPlaybackController(QObject* parent);
    /** A clip that still runs becomes a whole file first. */
    ~CBaseCameraPlaybackController() override;

    void SetPlaybackMenu(CPlaybackMenuManager* manager);
    CPlaybackMenuManager* GetPlaybackMenu() const { return menu.manager(); }
    /** The widget that holds the surface for the pictures. */
    void SetVideoWindow(QWidget* window) { videoWindow = window; }
    QWidget* GetVideoWindow() const { return videoWindow; }

    /** What is to be played. Meanwhile the camera's device is asked what it can do. */
    bool SetPlaybackParams(vexacore::IElement* newElement, const Files& files);
    /** Stops, and forgets the element. */
    virtual void ResetPlayback();

    /** Forward from a time, in seconds since 1970; -1 is the begin of the recordings. */
    bool StartPlayback(std::int64_t time);
    /** 4294967295 is the end of the recordings. */
    bool StartReversePlayback(std::int64_t time);
    /** The device sends the recordings smaller, in its own codes. */
    bool StartConvertPlayback(int resolution, int bitrate, int frameRate, std::int64_t time);
    /** With faces and plates hidden, or without. */
    bool StartPlaybackWithPrivacy(bool privacy, std::int64_t time);
    /** Element and recordings stay, so that the playback can be started again. */
    void StopPlayback();

    bool Pause(bool pause);
    /** One picture further in the direction of the playback. */
    bool Frame();
    bool Fast();
    bool Slow();
    bool Normal();
    /** From -4, a sixteenth, over 0, the normal speed, to 4, sixteen times as fast. */
    bool SetPlaySpeed(int speed);
    /** Goes on from another time. */
    bool SetPlaybackTime(std::int64_t time);
    /** The same for a user who can't see where the recordings are: he is told when there is none. */
    bool GoTo(std::int64_t time);
    bool SetPlaybackByFile(std::uint64_t index);
    /** Other speeds for the stretches that these files cover, and between them: see the player. */
    bool SetSmartPlayControl(const Files& files) { return player.SetSmartPlayControl(files); }
    bool SetSmartPlayControlMode(bool on) { return player.SetSmartPlayControlMode(on); }
    bool SetSmartPlayControlSpeed(int between, int within)
    {
        return player.SetSmartPlayControlSpeed(between, within);
    }
    /** The window is one of several that somebody drives together. */
    void SetSyncPlayback(bool on);
    bool IsSyncPlayback() const { return sync; }

    PlaybackStateRecord GetPlayState() const;
    /** Goes on as it was. False when the playback can't be started or moved to its time. */
    bool RestorePlayState(const PlaybackStateRecord& record);

    /** Without notes, the user only hears of a right that he lacks. */
    bool Snapshot(bool showNotes = true);
    bool SnapshotByType(const Sorvik::SnapshotType& type, bool showNotes = true);
    /** Takes a picture and asks for its name. */
    bool Capture();
    bool PrintCapture();
    void EmailCapture();
    bool StartClips();
    void StopClips() { player.StopClips(); }
    /** False when a clip should have begun and didn't. */
    bool ToggleClips();

    bool OpenSound();
    void CloseSound();
    void ToggleSound();
    /** From 0 to 65535. */
    bool SetVolume(int volume);

    /** Shows the pictures in a further window, too. */
    bool DisplayOnAnotherWindow(unsigned index, QWidget* window);
    void StopDisplayOnAnotherWindows();
    /** Shows a part of the picture, in fractions; four times -1 shows all of it. */
    bool SetDisplayRegion(float left, float top, float right, float bottom);
    /** Whether the user zooms with the mouse. */
    void SetDigitalZoom(bool on);
    bool IsDigitalZoom() const { return digitalZoom; }
    bool GetPictureSize(unsigned& width, unsigned& height) const;
    bool RefreshPlay() { return player.RefreshPlay(); }

    /** What the player draws over the pictures, from the next start on. */
    void SetSelectInfoToDraw(bool draw, int kind) { selectInfo = {draw, kind}; }

    /** Switches the panoramic view of an eagle-eye camera. Nothing changes when that fails. */
    bool SetEagleState(bool on);
    bool IsEagleEyeOn() const { return panoramic; }
    /** Turns and zooms that view. */
    bool MoveEagleView(const Sorvik::EagleEyeTransform& movement);
    /** Tells the player how that view stands. False for a device that isn't an eagle-eye one itself. */
    bool SetEagleEyePlayBackParam(const vexacore::ICamera::EagleEyePlayBackStruct& view);

    /** Who tells the user of what happens: at first somebody who tells of the end. Null for nobody. */
    virtual void SetPlaybackDelegate(CAbstractCameraPlaybackDelegate* newDelegate);
    CAbstractCameraPlaybackDelegate* GetDelegate() const { return delegate; }

    /** The measuring rules of a thermal camera and their temperatures. */
    void SetThermometryEnabled(bool on);
    bool IsThermometryOn() const { return thermometry; }
    CThermometricData& GetThermometricData() { return thermometricData; }
    const QMap<int, QPolygon>& GetThermometricRects() const { return thermometricRects; }
    bool GetTemperatureData(Sorvik::TemperatureData& data, int width, int height, float x, float y);

    bool IsPlaybacking() const { return player.IsPlaybacking(); }
    bool IsPause() const { return player.IsPause(); }
    bool IsFrame() const { return player.IsFrame(); }
    bool IsReversePlaybacking() const { return player.IsReversePlaybacking(); }
    bool IsSequencePlaybacking() const { return player.IsSequencePlaybacking(); }
    bool IsConvertPlaybacking() const { return player.IsConvertPlaybacking(); }
    bool IsEnable() const { return player.IsEnable(); }
    bool IsClips() const { return player.IsClips(); }
    bool IsOpenSound() const { return player.IsOpenSound(); }
    /** Whether sound can be had now. */
    bool IsMappedEnabled() const { return soundPossible; }
    bool IsEagleEyeDevice() const { return GetAbilityFlags().panoramic; }
    bool IsAudioChannel() const;
    std::int64_t GetOSDTime() const { return player.GetOSDTime(); }
    int GetPlaybackSpeed() const { return player.GetPlaybackSpeed(); }
    int GetVolume() const { return player.GetVolume(); }
    int GetStreamHandle() const { return player.GetStreamHandle(); }
    int GetPort() const { return player.GetPort(); }
    std::string GetLastSnapshotPath() const { return player.GetLastSnapshotPath(); }
    vexacore::IElement* GetElement() const { return element; }
    const ShownElement& GetElementInfo() const { return shown; }
    Davrel::CPlaybackCamera& GetPlaybackCamera() { return player; }

signals:
    void SignalInitPlayState();
    void SignalReadyPlayState();
    void SignalPlaybackStarted();
    void SignalSwitchFile();
    /** The user has gone to another time. */
    void wentTo(qint64 time);
    void SignalPlaybackStopped();
    /** Every 300 ms while it plays. */
    void SignalUpdateOSDTime(time_t tmOSD);
    void SignalPlaySpeedChanged(int iSpeed);
    void SignalSyncPause();
    void SignalCancelPause();
    void SignalRecordChanged(bool bRecord);
    void SignalEagleStateChanged(bool bState);
    void SignalPictureSizeChanged();
    /** Anything that a bar with the playback's buttons shows. */
    void SignalPlayStateChanged();
    /** A session of the consumer cloud broke off, or lacks its key. */
    void SignalRuvexPlayException(int iErrorModule, int iErrorCode);
    void SignalRuvexStreamKeyInput();
    /** The recording can't be shown without the right key. With false and no camera: the cloud has given it by now. */
    void signalInputStreamKey(std::string strCameraGuid, bool bCamera);
    void signalPlaybackException(int iErrorModule, int iErrorCode);
    void signalStateAnalyzeResult(QByteArray byteAnalyzeResult);
    void SignalParamChanged();
    /** Each event, once the controller has handled it. */
    void SignalPlaybackEvent(const VexaPlayWindow::CPlaybackRemoteEvent& eventPlayback);

public slots:
    void OnDrawDigitalZoom(const QVector<Sorvik::Sharp>& vsSharp);
    void OnPlaybackEvent(const VexaPlayWindow::CPlaybackRemoteEvent& eventPlayback);
    void OnTimerout();

protected:
    /** Goes on in other recordings of the element as it plays now, or forward out of a stop. They hold the time. */
    bool goOnIn(const Files& files, std::int64_t time);
    /** The user is told when no recording that is played holds the time. */
    bool seekAndReport(std::int64_t time) { return report(seek(time)); }

private:
    using Event = CPlaybackRemoteEvent;

    /** True when somebody looks for the time elsewhere than in the recordings that are played. */
    virtual bool searchesFor(std::int64_t /*time*/) { return false; }

    bool isAllowed(UserMessages::Permissions::CameraRight right) const;
    void describe(vexacore::IElement& newElement);
    void askDevice(const vexacore::ICamera& camera);

    Davrel::PlaybackParam paramFor(std::int64_t time) const;
    bool start(Davrel::PlaybackParam param, bool reverse = false);
    void begun();
    void showInOtherWindows();
    /** Tells the user when the player refused. */
    bool report(bool success);
    bool canGoTo(std::int64_t time) const;
    bool seek(std::int64_t time);
    /** Goes to another time. Out of a stop, that starts the player. */
    bool move(const std::function<bool()>& seek);
    /** Tells of the end, unless that was done before. */
    void ended();

    PlaybackState state() const;
    /** Brings menu, bars and the reverse player's place in line with the player. */
    void refresh();
    void showThermometry();
    vexacore::ICamera* camera() const { return dynamic_cast<vexacore::ICamera*>(element); }
    void prepareForward(Davrel::PlaybackParam& param);
    /** Where the camera's panoramic view was left on. */
    void resumePanorama();
    void showPanorama(bool on);
    void restore();

    bool isLate(const Event& event);
    void handleRunning(const Event& event);
    void handleFailure(const Event& event);
    void handleMedia(const Event& event);

    QPointer<QWidget> videoWindow;
    UserMessages messages;
    DeviceTasks tasks;
    vexacore::IElement* element = nullptr;
    ShownElement shown;
    vexacore::StreamSetting stream;
    bool thermal = false;
    bool panoramic = false;
    CEagleEyeController eagleView;

    Davrel::CPlaybackCamera player;
    PlaybackMedia media;
    PlaybackMenuState menu;
    QTimer clock;
    QMap<unsigned, QPointer<QWidget>> otherWindows;
    QPointer<CAbstractCameraPlaybackDelegate> delegate;
    std::pair<bool, int> selectInfo{false, -1};

    /** How it plays now. */
    Davrel::PlaybackParam played;
    bool running = false;
    /** Between a start and its first picture. */
    bool opening = false;
    /** Starts of which the player hasn't told yet: until then it tells of what was before. */
    int untoldStarts = 0;
    bool sync = false;
    bool soundPossible = false;
    /** The volume of the sound that a change of direction has closed. */
    std::optional<int> keptSound;
    std::optional<PlaybackStateRecord> restoring;
    /** The device reported a broken stream and tries to mend it. */
    bool reconnecting = false;

    bool digitalZoom = false;
    bool thermometry = false;
    CThermometricData thermometricData;
    QMap<int, QPolygon> thermometricRects;

    std::unique_ptr<PlaybackListener> listener;
};

} // namespace VexaPlayWindow
