#pragma once

#include "PreviewObserver.h"

#include <Sorvik/IntelInfo.h>
#include <Sorvik/PlayBase.h>
#include <Sorvik/Shapes.h>

#include <QWidget>
#include <memory>
#include <string>
#include <vector>

class QPainter;

namespace Salvik
{

class Player;

/** Hands out the stream header that a converter needs for a file recorded from the stream. */
class CRealStreamWrapper
{
public:
    /** Fills the buffer and tells how many bytes the header has. */
    int GetHeader(char* buffer, int size) const;
};

/**
 * Streams live video into a window. Every operation returns at once; what becomes of it reaches the observers.
 * An operation that returns false has left its reason in Keel::Error.
 */
class CBasePreview
{
public:
    /** 0 main stream, 1 sub-stream, 2 third stream, 10 to 12 their cloud twins, vexacore::Stream::ChosenByPreview the
     *  one kept with the camera. */
    using StreamType = int;
    /** Draws on each frame before it is shown, in the window's pixels and on the preview's drawing thread. */
    using DrawFun = void (*)(int port, QPainter* painter, void* user);
    /** The same, with the targets that the camera's analysis sees in the frame. */
    using GoodsInfoDataFun = void (*)(int port, QPainter* painter, const Sorvik::FrameInfo* frame,
                                      const Sorvik::IntelInfo* goods, void* user);
    using ThermometricDataFun = void (*)(int port, const char* data, int length, void* user);

    virtual ~CBasePreview();
    CBasePreview(const CBasePreview&) = delete;
    CBasePreview& operator=(const CBasePreview&) = delete;

    void RegisterObserver(CPreviewObserver* observer);
    /** When it returns, no notification reaches the observer any more. */
    void AsyncUnregisterObserver(CPreviewObserver* observer);

    bool StartPreview(WId window, StreamType streamType, int pollingType, bool reserved);
    void StopPreview();
    bool IsPreview() const;

    /** Writes a JPEG file of the newest picture. */
    bool Snapshot();
    std::string GetLastSnapshotPath() const;
    void SetLastSnapshotPath(const std::string& path);

    bool StartRecord();
    void StopRecord();
    bool IsRecord() const;

    bool OpenSound();
    void CloseSound();
    bool IsOpenSound() const;
    /** The volume runs from 0 to 65535. */
    bool SetVolume(int volume);
    int GetVolume() const;

    /** The number that names this preview's player in draw callbacks; -1 while nothing plays. */
    int GetPlayPort() const;
    bool GetPictureSize(int& width, int& height) const;
    /** Shows or hides the picture; the stream goes on. */
    void Display(bool show);
    void RefreshPlay();
    void ClearAllBuffer();
    /** Shows a part of the picture, in fractions. An empty part, such as 1, 1, 0, 0, is the whole picture. */
    bool SetDisplayRegion(float left, float top, float right, float bottom);
    /** Shapes drawn over the picture; each index keeps a list of its own. */
    bool SetRegion(const std::vector<Sorvik::Sharp>& shapes, int index);

    /** Null takes the callback away; when that returns, it no longer runs. */
    bool RegisterDrawFun(DrawFun function, void* user);
    bool RegisterGoodsInfoDataFun(int port, GoodsInfoDataFun function, void* user);
    bool RegisterThermometricDataFun(int port, ThermometricDataFun function, void* user);

    bool OpenShowRegion();
    bool CloseShowRegion();
    bool GetTemperatureData(Sorvik::TemperatureData& data, int width, int height, float x, float y);
    bool SetEnableShowShieldedArea(bool show, int kind);
    bool SetEnableShowWasteGasInfo(bool show, int kind);
    bool SetFirePointInfo(int kind, bool show);
    bool OpenSmartRule(bool open);
    void SetDeviceIsEagle(bool eagle);

    void SetStreamType(StreamType streamType, bool restart);
    StreamType GetLastStreamTypeOfRealStream() const;
    std::string GetRuvexStreamGUID() const;
    /** What a consumer-cloud device wants with each command; empty for any other device. */
    std::string GetRuvexSession() const;
    const CRealStreamWrapper& GetRealStream() const;
    Sorvik::CPlayBase& GetPlayer();

protected:
    CBasePreview();
    /** The element whose video is shown. An empty id is none. */
    void SetSource(const std::string& elementId);

private:
    std::unique_ptr<Player> player;
};

} // namespace Salvik
