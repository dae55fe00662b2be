#pragma once

#include "Notifications.h"
#include "PlaybackFile.h"

#include <Salvik/BasePreview.h>
#include <Sorvik/PlayLocalFile.h>
#include <Sorvik/Shapes.h>
#include <Vexacore/Camera.h>

#include <QWidget>
#include <memory>
#include <string>
#include <vector>

namespace vexacore
{
class ITask;
} // namespace vexacore

namespace Davrel
{

class Player;

/** How a playback begins. */
struct PlaybackParam
{
    /** Seconds since 1970; -1 is the begin of the first file, 4294967295 in reverse the end of the last one. */
    std::int64_t startTime = -1;
    /** Several panes are driven together. */
    bool sync = false;
    /** The device sends the recording smaller, in the next three codes. */
    bool transcoded = false;
    std::int32_t resolution = 0;
    std::int32_t bitrate = 0;
    std::int32_t frameRate = 0;
    /** 0 main stream, 1 sub-stream, 2 third stream, -1 whichever there is. */
    std::int32_t streamIndex = -1;
    bool eagle = false;
    vexacore::ICamera::EagleEyePlayBackStruct eagleEye = {};
    bool privacy = false;
};

/** What a player's thermometric callback is handed with a picture. */
struct AdditionDataInfo
{
    const char* data = nullptr;
    int length = 0;
};

/** The element as messages and notifications name it. */
PlaybackEventInfo elementInfo(const vexacore::IElement& element);

/**
 * Plays recordings into a window. Every operation returns at once; what becomes of it reaches the observers. An
 * operation that returns false has left its reason in Keel::Error. Call it on the GUI thread.
 */
class CBasePlayback
{
public:
    /** Draws on each picture before it is shown, in the window's pixels and on the player's drawing thread. */
    using DrawFun = Salvik::CBasePreview::DrawFun;
    /** Hears how loud the sound is, from 0 to 90, on the player's thread. */
    using AudioDBFun = void (*)(float level, void* user);
    using ThermometricDataFun = void (*)(int port, const AdditionDataInfo* data, void* user);

    /** Stops, and finishes a clip that is still running; its observers hear of that before it returns. */
    virtual ~CBasePlayback();
    CBasePlayback(const CBasePlayback&) = delete;
    CBasePlayback& operator=(const CBasePlayback&) = delete;

    void RegisterObserver(CPlaybackObserver* observer);
    /** Tells what is still waiting first, a clip that has to be finished among it. When it returns, no notification
     *  reaches the observer any more. */
    void AsyncUnregisterObserver(CPlaybackObserver* observer);

    bool StartSequencePlayback(const PlaybackParam& param, bool flag);
    bool StartReversePlayback(const PlaybackParam& param);
    /** Element and files stay, so that the playback can be started again. An error other than 4-0 makes it a
     *  failure. */
    void StopPlayback(bool flag, int errorModule, int errorCode, bool wait);
    /** Stops, and forgets element and files. */
    void DisableParams();

    /** False only while nothing plays. */
    bool Pause(bool pause);
    /** One picture further in the direction of the playback, and no more. */
    bool Frame();
    /** Goes on at normal speed, also after single steps. */
    bool Normal();
    virtual bool Fast();
    virtual bool Slow();
    /** From -4, a sixteenth, over 0, the normal speed, to 4, sixteen times as fast. */
    int SetSpeedTo(int speed, bool flag);
    /** Plays on from there; false for a time that no file holds. */
    bool SetPlaybackTime(std::int64_t time, bool flag1, bool flag2);
    bool SetPlaybackByFile(std::uint64_t index, bool flag);
    /** Single steps from a time on, until they are cancelled at a time. */
    bool SDKFrame(std::int64_t time);
    bool CancelSDKFrame(std::int64_t time);

    bool IsPlaybacking() const;
    bool IsPause() const;
    bool IsFrame() const;
    bool IsSDKFrame() const;
    bool IsReversePlaybacking() const;
    bool IsSequencePlaybacking() const;
    bool IsConvertPlaybacking() const;
    /** Whether a stop is still going on. Here a stop is done when it returns. */
    bool IsAbortToPlayback() const { return false; }
    /** Whether there is something to play. */
    bool IsEnable() const;
    /** Whether the pictures come from network storage, not from the device. */
    bool IsGetStreamFromNAS() const;
    /** Seconds since 1970 of the picture that is shown; -1 for none. */
    std::int64_t GetOSDTime() const;
    int GetPlaybackSpeed() const;
    /** Null while nothing plays. It belongs to the player and stays until the files change. */
    const CPlaybackFile* GetCurPlayFile() const;
    /** The number that names this player in draw callbacks; -1 while nothing plays. */
    int GetPort() const;
    int GetStreamHandle() const { return GetPort(); }

    bool OpenSound();
    void CloseSound();
    bool IsOpenSound() const;
    /** The volume runs from 0 to 65535. */
    bool SetVolume(int volume);
    int GetVolume() const;

    /** Writes a JPEG file of the picture that is shown. */
    bool Snapshot();
    bool SnapshowByType(Sorvik::SnapshotType type);
    std::string GetLastSnapshotPath() const;
    void SetLastSnapshotPath(const std::string& path);
    /** Records what is shown. The clip ends with the playback at the latest, and is told once it is whole. */
    bool StartClips();
    void StopClips();
    bool IsClips() const;

    bool GetPictureSize(unsigned& width, unsigned& height) const;
    /** Shows a part of the picture, in fractions. An empty part, such as -1, -1, -1, -1, is the whole picture. The
     *  player goes back to it at each stop and change of file. */
    bool SetDisplayRegion(float left, float top, float right, float bottom);
    bool SetRegion(const std::vector<Sorvik::Sharp>& shapes, int index);
    bool RefreshPlay();
    /** Shows the same pictures in a further window, or no longer. */
    bool DisplayOnAnotherWindow(unsigned index, WId window, bool show);

    /** Null takes the callback away; when that returns, it no longer runs. */
    bool RegisterDrawFun(DrawFun function, void* user, unsigned index = 0);
    bool RegisterAudioDBCBFun(AudioDBFun function, void* user);
    bool ReisterPlaybackThermometricDataFun(int port, ThermometricDataFun function, void* user);

    bool OpenShowRegion();
    bool CloseShowRegion();
    bool GetTemperatureData(Sorvik::TemperatureData& data, int width, int height, float x, float y);

    void setDeviceIsEagle(bool eagle);
    /** How the panoramic view stands from now on. */
    void SetEagleEyePlayBackParam(const vexacore::ICamera::EagleEyePlayBackStruct& view);
    void SetSelectInfoToDraw(bool draw, int kind);
    void SetRuvexSession(const std::string& session);
    void RuvexPlayCallback(int type, int errorModule, int errorCode);

protected:
    CBasePlayback();
    /** Copies the files. */
    bool setParams(WId window, const vexacore::IElement* element, const std::vector<CPlaybackFile*>& files);
    const std::unique_ptr<Player> player;
};

class CPlaybackCamera : public CBasePlayback
{
public:
    explicit CPlaybackCamera(bool flag = false);

    bool SetParams(WId window, const vexacore::IElement* element, const std::vector<CPlaybackFile*>& files)
    {
        return setParams(window, element, files);
    }
    void ClearPlaybackCamera() { DisableParams(); }
    /** Takes the files that lie wholly within the span out of the playback. */
    void clearFileByTime(std::int64_t begin, std::int64_t end);

    /** Which stretches are worth a closer look. They and the mode hold until another camera is played. */
    bool SetSmartPlayControl(const std::vector<CPlaybackFile*>& files);
    /** Whether the two smart speeds count in place of the player's speed. */
    bool SetSmartPlayControlMode(bool on);
    /** Speeds from -4 to 4, between the stretches and within them. */
    bool SetSmartPlayControlSpeed(int between, int within);
};

class CPlaybackTask : public CBasePlayback
{
public:
    explicit CPlaybackTask(bool flag = false);

    bool SetParams(WId window, vexacore::ITask* task, const std::vector<CPlaybackFile*>& files);
};

/** Plays what the device of a camera holds of a span, without a search before it. */
class CAccessDevicePlaybackCamera
{
public:
    CAccessDevicePlaybackCamera();
    ~CAccessDevicePlaybackCamera();

    bool startPlaybackForAccessDeviceByTime(vexacore::ICamera* camera, const std::int64_t& begin,
                                            const std::int64_t& end, WId window);
    void stopPlaybackForAccessDevice();

private:
    CPlaybackCamera playback;
};

} // namespace Davrel
