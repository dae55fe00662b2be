#pragma once

#include "playwindow/events/LiveViewEvent.h"

#include <Sorvik/Shapes.h>

#include <QObject>
#include <QVector>

#include <memory>
#include <string>
#include <vector>

class CLiveManualThermometryData;
class CLiveViewControllerPlugin;
class CLiveViewMenuMgr;
class CThermometricData;
class QPainter;
class QWidget;

namespace Salvik
{
class CPreviewICamera;
}
namespace vexacore
{
class ICamera;
class IToolbarConfig;
struct CameraChannelData;
struct CameraDeviceData;
struct ToolbarStruct;
} // namespace vexacore
namespace VexaPlayWindow
{
class CPreviewCycleWrapper;
}

/**
 * The live view behind one video pane: starts and stops the stream, keeps the pane's menu in step with it,
 * restarts it after some faults, takes pictures, records, and speaks to the camera's device. GUI thread only.
 */
class CLiveViewController : public QObject
{
    Q_OBJECT

public:
    using CLiveViewEvent = VexaPlayWindow::CLiveViewEvent;

    enum CycleState
    {
        CycleStopped = 0,
        CycleStarted = 1,
        CyclePaused = 2,
    };
    Q_ENUM(CycleState)

    /** The pane becomes the parent. Menu manager and plug-in may be null; without a plug-in nothing starts.
     */
    CLiveViewController(QObject* window, QWidget* videoSurface, CLiveViewMenuMgr* menuManager,
                        CLiveViewControllerPlugin* plugin);
    ~CLiveViewController() override;

    bool StartPreview(const std::string& cameraId, int streamType, bool flag = false);
    /** Stops whatever the pane shows: one camera or a cycle. */
    void StopPreview();
    /** Begins the turn of a camera in a cycle anew. */
    void RestartCycleCamera(const std::string& cameraId);

    /** Never null. The pane asks it for the stream's state, sound and overlays. */
    Salvik::CPreviewICamera* Preview() const;
    VexaPlayWindow::CPreviewCycleWrapper* CycleWrapper() const;
    /** The camera of a running preview, else null. */
    vexacore::ICamera* GetPreviewCamera() const;
    /** The records of the running preview's camera. False without one. */
    bool GetCameraData(vexacore::CameraChannelData& channelData,
                       vexacore::CameraDeviceData& deviceData) const;
    /** The stream broke off and the preview library is connecting again. */
    bool IsReconnecting() const;
    bool IsEagleDevice() const;

    bool Capture();
    bool Capture(vexacore::ICamera* camera);
    /** Takes a picture and asks for its name. */
    bool CustomCapture();
    bool PrintCapture();
    void EmailCapture();
    bool OpenSound();
    bool StartRecord();
    void StopRecording();
    /** False when a recording should have begun and didn't. */
    bool ToggleRecording();
    bool IsRecord() const;
    /** 6 while recording, else -1. */
    int GetRecordType() const;
    /** Names, registers and announces the recording that the event tells of. */
    void SetRecordFinishFileState(const CLiveViewEvent& event);

    /** Ends a running alarm of the device, in the background. */
    void DetectorSilence();
    /** Switches the device's alarm on unusual sound over: "on" tells how it stands now, so true switches it off. */
    bool AudioDetection(bool on, unsigned channel);
    bool IsAudioDetection() const;
    bool StartManualThermometry(CLiveManualThermometryData* data);
    bool StopManualThermometry(CLiveManualThermometryData* data);
    bool IsSupportManualThermometry() const;
    bool IsSupportAlarmCancel() const;
    /** Whether the device itself refuses the stream key that is stored for the camera. */
    bool IsStreamKeyRejected(vexacore::ICamera* camera);

    bool IsZeroChannelZoomIn() const;
    bool IsZeroChannelStatusClear() const;
    bool ScaleZeroChannel(float x, float y, bool zoom);

    bool StartCycle(const std::vector<std::string>& cameraIds, const std::vector<int>& streamTypes,
                    unsigned interval);
    void StopCycle();
    /** Pauses a running cycle and resumes a paused one. */
    bool PauseCycle();
    void InsertCycleCamera(const std::string& cameraId, unsigned position);
    void PreviewCycleCamera(const std::string& cameraId, int streamType);
    vexacore::ICamera* GetCurrentCycleCamera() const;
    /** The camera left the site. */
    void RemoveCamera(const std::string& cameraId);

    bool SetDisplayRegion(float left, float top, float right, float bottom);
    /** Draws shapes over the picture. */
    bool SetRegion(const QVector<Sorvik::Sharp>& shapes);
    void ClearAllBuffer();
    void RefreshPlay();
    /** The function draws on each picture, on the player's thread. Null takes it away again. */
    using DrawFun = void (*)(int port, QPainter* painter, void* user);
    bool RegisterDrawFun(DrawFun function, void* user);
    bool RegisterThermometricDataFun(CThermometricData* data);
    void UnregisterThermometricDataFun();
    bool SetEnableShowShieldedArea(bool show, int kind);
    bool SetEnableShowWasteGasInfo(bool show, int kind);
    bool SetFirePointInfo(int kind, bool show);
    bool OpenSmartRule(bool open);
    bool GetTemperatureData(Sorvik::TemperatureData& data, int width, int height, float x, float y);
    void SetStreamType(int type, bool flag);
    std::string GetRuvexSession() const;
    std::string GetRuvexStreamGUID() const;
    int GetLastStreamTypeOfRealStream() const;
    vexacore::IToolbarConfig* GetToolbarConfig() const;

signals:
    /** The camera on show, or its stream, is about to go. Both can still be spoken to. */
    void cameraLeaving();
    /** Another camera, or another stream of the same one, is on show. */
    void cameraShown(vexacore::ICamera& camera);
    /** Emitted on the preview library's thread: receivers in the GUI get a copy, queued. */
    void SignalUpdateLiveViewState(const VexaPlayWindow::CLiveViewEvent& eventLiveView);
    void SignalUpdateCycleState(CLiveViewController::CycleState enumCycleState);
    void SignalCustomPlayWindowToolBarChanged(const vexacore::ToolbarStruct& struToolbar);
    void SignalRecordFinishFileState();
    /** The overlays closed because the stream broke off. */
    void SignalCloseShow();
    void SignalShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode);
    void signalPlaySucceed(bool bSucceed);
    void SignalShowErrorString(const QString& strErrorInfo, const QString& strObjectName,
                               const QString& strUnitInfo);

public slots:
    void OnUpdateLiveViewState(const VexaPlayWindow::CLiveViewEvent& eventLiveView);
    void OnDrawDigitalZoom(const QVector<Sorvik::Sharp>& vsSharp);

private:
    /** Tells of it first, so that what runs with the camera ends with its stream. */
    void endStream();
    void showCamera();

    struct Parts;
    std::unique_ptr<Parts> parts;
};
