#pragma once

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/events/LiveViewEvent.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/UserMessages.h"
#include "playwindow/menus/LiveViewMenuMgr.h"
#include "playwindow/menus/PlaybackMenuParam.h"
#include "playwindow/ui/LiveView/DragAndDrop.h"
#include "playwindow/ui/LiveView/MouseWatch.h"
#include "playwindow/ui/LiveView/PaneContent.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/LiveView/VideoLayout.h"

#include <QFrame>
#include <QMetaMethod>

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class CLiveViewControllerPlugin;
class CLiveViewEventTip;
class CLiveViewPlaybackPlugin;
class CLiveViewWndTitle;
class CPTZControlWnd;
class CStreamPlayStateBar;
class FisheyeFeature;
class InstantPlaybackFeature;
class QDropEvent;
class QLabel;
class QPushButton;
struct tagKB3DPTZCONTROL;

namespace Salvik
{
class VideoSurface;
}

namespace VexaPlayWindow
{
class CStreamKeyConfigWindow;
class CStreamPlayStateBarSupportTimeSlider;
} // namespace VexaPlayWindow

namespace vexacore
{
class ICamera;
class IElement;
} // namespace vexacore

/** In what the kinds of play window differ from the start. */
struct PaneKind
{
    /** The context of the pane's texts; it also marks its style sheets and drags. */
    const char* className;
    /** What the pane's frame keeps free around the picture. */
    QMargins edges;
    /** How far the state strip lies from the top. */
    int stripTop;
    /** Whether the user can try a linked door while he links it. */
    bool triesDoors = false;
    /** How long a notch of the wheel turns the camera's zoom, in milliseconds; then it rests as long. */
    int wheelZoomTime = 100;
    /** The menu has no entry with a higher number. */
    CLiveViewMenuMgr::LiveViewActionType lastAction = CLiveViewMenuMgr::LiveViewActionType::Last;
};

/**
 * A place for a picture: live view of one camera, or something else that its kind of window can show, with title,
 * state strip, messages, stream-key page and menu, selection, and drag and drop. What can be done with the picture is
 * up to the pane's features.
 */
class LivePane : public QFrame
{
    Q_OBJECT

public:
    using ActionType = CLiveViewMenuMgr::LiveViewActionType;
    using EnumOtherStatus = VexaPlayWindow::CameraDevice::OtherStatus;
    using LiveViewActions = QList<ActionType>;
    using PlaybackActions = QList<VexaPlayWindow::PlaybackMenuParam::PlaybackActionType>;

    ~LivePane() override;

    /** Stops what the pane shows, then starts the camera. The stream type is one of vexacore::Stream. */
    bool StartLiveView(const std::string& cameraId, int streamType, bool flag = false);
    void StopLiveView();
    /** The camera left the site. */
    void RemoveCamera(const std::string& cameraId);

    /** From a successful start until the stop, also while the stream is interrupted. */
    bool IsPreview() const;
    /** True while the stream neither pauses nor reconnects. */
    bool IsLiveViewPlaying() const;
    /** Takes a picture, or starts and ends a recording, by the number of the menu entry. Other numbers do nothing and
        count as done. */
    bool DoLiveViewAction(int action);
    /** The same for the playback of what the camera has just seen, which can also make room for the live view. */
    bool DoPlaybackAction(VexaPlayWindow::PlaybackMenuParam::PlaybackActionType action);
    /** Whether a playback that is over or broken makes room for the live view by itself. */
    virtual void SetAutoReturnToLiveView(bool automatic);
    /** Orders the recordings that this playback shows, in the name of the component that wants them. */
    void DownloadInstantPlaybackSpan(const std::string& component);
    /** Shows what the camera saw so many seconds ago, or before another time in seconds since 1970. Its live view waits
        behind that. Needs no entry in the menu, but a pane that was made with instant playback. */
    void StartInstantPlayback(vexacore::ICamera* camera, int seconds,
                              std::optional<std::int64_t> before = {});
    /** Starts a talk over the device's audio channel together with the device's alarm on unusual sound, or, where that
        alarm is on, ends it and toggles the talk. The device keeps the alarm's setting. */
    void VoiceTalkWithAudioDetection(unsigned channel);
    /** A joystick moves the camera, through the PTZ panel that follows this pane. */
    bool Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop);
    /** Asks the device behind a login about its siren or its electric lock, and waits for it. False when it doesn't
        tell. */
    bool GetOtherStatus(long userId, EnumOtherStatus status, bool& on) const;
    /** The camera in live view, else null. */
    vexacore::ICamera* GetPreviewCamera() const;
    bool IsShowing(const std::string& cameraId) const;
    CLiveViewController* GetLiveViewController() const { return controller; }
    CLiveViewMenuMgr* GetMenu() const { return menu; }
    Salvik::VideoSurface* GetSurface() const { return surface; }
    const VexaPlayWindow::UserMessages& Messages() const { return messages; }
    const PaneKind& Kind() const { return kind; }
    /** What runs in the pane; the camera's live view while nothing does. */
    PaneContent& Content() const;
    bool isFisheyeViewShown() const;
    FisheyeFeature& Fisheye() const { return *fisheye; }
    CStreamPlayStateBar& StateBar() const { return *stateBar; }
    /** Brings the pane in line with what runs in it now. */
    void ShowContent();
    /** The numbers of the stream on show, for the title; the live view tells of its own ones. */
    void ShowStreamInfo(const VexaPlayWindow::StreamInfo& info);
    /** Asks the user for the key that decrypts the camera's pictures. The live view goes on behind the page. */
    void ShowStreamKeyPage(vexacore::ICamera& camera);
    bool IsStreamKeyPageShown() const;
    /** Gives the keyboard to the field for the key while the pane asks for one. */
    void TypeStreamKey();
    QPushButton* GetCloseButton() const { return closeButton; }
    /** Whether the close button comes with the mouse. */
    void SetCloseButtonAllowed(bool allowed)
    {
        closeButtonAllowed = allowed;
        UpdateHoverControls();
    }
    /** The owner's own entry stands last in the menus. It takes the place of the one before; null removes that. */
    virtual void SetExtraAction(QAction* action);

    /** One of VexaPlayWindow::DisplayRatio; any other value fills the pane. */
    void SetDisplayRatio(int ratio);
    /** Whether the tool bar may show when the mouse comes. The user's settings have to want it, too. */
    void SetShowToolBar(bool show) { showToolBar = show; }
    /** Whether the title tells of the camera's stream: its size, rate and kind. */
    void SetShowTitleStreamInfo(bool show);
    /** What an empty pane tells the user, such as how he gets a camera into it. */
    void SetEmptyHint(const QString& text);
    /** The widgets from which the user may drag a camera here. */
    void SetDragSourceWidgets(const QList<QWidget*>& widgets) { drag.setSources(widgets); }
    /** Whether the user may drag this pane's camera to another pane. */
    void SetDragOutAllowed(bool allowed) { drag.setOutAllowed(allowed); }
    /** Whether anybody hears a signal of the pane. */
    bool HasReceiver(const QMetaMethod& signal) const { return isSignalConnected(signal); }
    /** By which the owner knows the pane when the user drags something from one to another. */
    void SetWindowIndex(int index) { windowIndex = index; }

    /** The PTZ panel while it follows this pane, else null. */
    void SetPTZControlWnd(CPTZControlWnd* panel);

    /** Makes this the pane that the user works with. */
    void Select();

signals:
    void SignalPlayWindowSelected();
    void SignalPlayClosedByBtn();
    /** Something was dropped here. The event lives only during the call. */
    void SignalDropEvent(QDropEvent* pEvent);
    void SignalExchangePlayWindow(int iPlayWindowFrom, int iPlayWindowTo);
    void SignalLiveViewPlayWindowDoubleClick(int iClickX, int iClickY, bool bZeroChannelDisplayCtrl);
    /** Follows each event of the live view once the pane has handled it. */
    void SignalUpdateLiveViewState(const VexaPlayWindow::CLiveViewEvent& eventLiveView);
    void SignalRecordFinishFileState();
    void signalPlayResult(bool bSucceed);
    void signalBtnToPlay();
    /** The user has switched the device's warning by sound, or by light. */
    void signalOpenAudio(bool bOpen);
    void signalOpenLight(bool bOpen);
    /** The pane shows recordings, or its live view again. */
    void SignalPlayTypeChanged(bool bPlayback);
    /** A playback has started, or has failed. */
    void signalPlaybackResult(bool bSucceed);
    void signalPlaybackRecordStateChange(bool bRecord);
    /** Whether the playback is heard, or how loud. */
    void SignalUpdatePlaybackSoundState();
    void streamKeyAccepted();
    /** The pane now asks for a key. It leaves the keyboard where it is; the owner may let the user type it. */
    void streamKeyAsked();
    /** Why the stream doesn't come. */
    void signalUploadPrevieErrorCode(int iFirstErrorCode, int iSecondErrorCode);
    /** The user chose another of the camera's streams. Without a receiver a note tells him how to get it. */
    void signalStreamChangedLiveView(const std::string& strGUID, int enumItemType);

    // The user asks for something that the client does with the camera. Without a receiver the menu doesn't offer it.
    void SignalShowStreamState(const std::string& strCameraGuid);
    void SignalShowStreamConfig(const std::string& strCameraGuid);
    void SignalShowStreamVCAConfig(const std::string& strCameraGuid);
    void SignalProxyWebConfig(const std::string& strCameraGuid);
    void SignalMoreRemConfig(const std::string& strCameraGuid);
    void signalCheckTime(const std::string& strCameraGuid);

    void SignalUpdateSingalCycleState(CLiveViewController::CycleState enumCycleState);
    /** Receivers that let the pane take turns between cameras say so. */
    void signalIsCycle(bool& bCycle);

public slots:
    void OnUpdateLiveViewState(const VexaPlayWindow::CLiveViewEvent& eventLiveView);
    void OnLiveViewActionTriggered(CLiveViewMenuMgr::LiveViewActionType enumActionType, int iRelayTime = -1,
                                   uint iVoiceChannel = 1);
    void OnLiveViewActionToggled(CLiveViewMenuMgr::LiveViewActionType enumActionType, bool bToggled);
    void OnUpdateAlarmState(const vexacore::StrGUID& guidAlarmChannel, const std::string& strAlarmPID,
                            vexacore::Alarm::AlarmType enumAlarmType, bool bStart,
                            const QString& strAlarmName);
    void OnCloseBtnClicked();
    void OnShowMenu(const QPoint& ptShow);
    void OnShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode);
    void OnShowErrorString(const QString& strErrorInfo, const QString& strObjectName,
                           const QString& strUnitInfo);
    void onRuvexContinuePlay();
    void onResizeTitle();

protected:
    LivePane(const PaneKind& kind, CLiveViewControllerPlugin* cameras, QWidget* parent);

    /** Something else that this kind of pane can show. */
    void AddContent(std::unique_ptr<PaneContent> content);
    void AddFeature(std::unique_ptr<PaneFeature> feature);
    /** The pane can show what its camera has just seen, and then offers these actions. */
    void AddInstantPlayback(const PlaybackActions& wanted, CLiveViewPlaybackPlugin* times);
    /** Offers those of the wanted entries that a feature carries out. Once, when all features are there. */
    void CreateMenu(const LiveViewActions& wanted, int windowType);
    /** Ends all that runs here and reports to the pane. Every kind of pane calls it first in its destructor, while
        its own members still stand. */
    void Shutdown();
    /** Ends all that runs here but one thing. */
    void StopAllBut(const PaneContent* kept);
    /** Whether the tool bar has a place of its own under the picture, instead of lying on it under the mouse. */
    virtual bool IsToolBarDocked() const { return false; }

    vexacore::IElement* FindElement(const std::string& elementId) const;
    QString Text(const char* key) const { return messages.text(key); }
    /** Covers the video with a message. */
    void ShowTip(const QString& text);
    /** What a stream's events change in the pane, whatever it shows. */
    void HandleStreamEvent(const VexaPlayWindow::CLiveViewEvent& event, const vexacore::IElement& element);
    void ClearMessages();
    void SetTitle(const QString& name, bool withStreamInfo);
    /** Title, close button and tool bar show while the mouse is over a pane that shows something. */
    void UpdateHoverControls();
    VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider& ToolBar() const { return *toolBar; }

    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void dragEnterEvent(QDragEnterEvent* event) override;
    void dragMoveEvent(QDragMoveEvent* event) override;
    void dropEvent(QDropEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

private:
    void CreateWidgets();
    void CreateController();
    void CreateToolBar();
    /** By the owner and by the user's settings, while there is something to do with it. */
    bool IsToolBarWanted() const;
    void UpdateToolBar();

    bool IsOutdated(const VexaPlayWindow::CLiveViewEvent& event) const;
    void HandleCameraEvent(const VexaPlayWindow::CLiveViewEvent& event, vexacore::ICamera& camera);
    void CloseWithoutChannel(const vexacore::ICamera& camera);
    void Restart(const std::string& cameraId);
    void OnCameraLeaving();
    void OnCameraShown(vexacore::ICamera& camera);
    void OnStarted();
    void OnStopped();
    void OnPictureBack();
    void OnPictureGone();
    void UpdateRecordState();
    void OnInterrupted(const VexaPlayWindow::CLiveViewEvent& event, const vexacore::IElement& element);
    void OnWrongStreamKey(vexacore::ICamera& camera);
    void RefuseStreamKey(vexacore::ICamera& camera);
    void AskForLiveKey(vexacore::ICamera& camera);
    void OnCameraInformationChanged(vexacore::ICamera& camera);
    void ShowError(const char* what, const VexaPlayWindow::CLiveViewEvent& event);
    void ShowStreamInfo(const VexaPlayWindow::StreamInfo& info, const vexacore::ICamera& camera);
    /** One of the features that every pane has. */
    template <class Feature>
    Feature& Find() const;
    bool IsEmpty() const;
    void UpdateEmptyHint();
    void UpdateTitle();
    bool IsShowingVideo() const { return Content().isRunning(); }
    /** False while something else lies in its place. */
    bool IsLivePictureShown() const;
    void LayOutVideo();
    /** Null where the menu doesn't offer it. */
    const PaneAction* FindAction(ActionType type) const;
    /** False beside the picture, and where a title, a badge or a message lies before it. */
    bool IsPictureAt(const QPoint& place) const;
    bool OfferToFeatures(const PaneMouse& mouse);
    bool OfferToFeatures(const QMouseEvent& event);

    CLiveViewControllerPlugin* const cameras;
    const PaneKind kind;
    VexaPlayWindow::UserMessages messages;
    VexaPlayWindow::DeviceTasks tasks;
    Salvik::VideoSurface* surface;
    CLiveViewEventTip* eventTip;
    QPushButton* playButton;
    /** Null until the owner gives its text. */
    QLabel* emptyHint = nullptr;
    CLiveViewWndTitle* title;
    CStreamPlayStateBar* stateBar;
    VexaPlayWindow::CStreamKeyConfigWindow* streamKeyPage;
    QPushButton* closeButton;
    CLiveViewMenuMgr* menu;
    CLiveViewController* controller;
    VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider* toolBar;
    /** The last one that runs is shown; the first of all is the camera's live view. */
    std::vector<std::unique_ptr<PaneContent>> contents;
    std::vector<std::unique_ptr<PaneFeature>> features;
    std::vector<PaneAction> actions;
    FisheyeFeature* fisheye = nullptr;
    InstantPlaybackFeature* replay = nullptr;

    MouseWatch hover;
    DragAndDrop drag;
    /** The camera that the play button starts again. */
    std::string lastCameraId;
    int displayRatio = VexaPlayWindow::FillPane;
    int windowIndex = -1;
    bool closeButtonAllowed = true;
    bool showToolBar = true;
    bool showStreamInfo = true;
};
