#pragma once

#include "playwindow/events/LiveViewEvent.h"
#include "playwindow/menus/LiveViewMenuMgr.h"
#include "playwindow/ui/LiveView/VideoLayout.h"

#include <QFrame>

#include <optional>
#include <string>

class CLiveViewController;
class CLiveViewControllerPlugin;
class CLiveViewEventTip;
class CLiveViewWndTitle;
class CStreamPlayStateBar;
class QDropEvent;
class QPushButton;

namespace Salvik
{
class CBasePreview;
class VideoSurface;
} // namespace Salvik

namespace VexaPlayWindow
{
class CStreamKeyConfigWindow;
}

namespace vexacore
{
class ICamera;
class IElement;
} // namespace vexacore

/**
 * A video pane with all that the kinds of play window have in common: live view of one camera with its title,
 * state strip, messages, stream-key page and menu, selection, and drag and drop. The protected hooks are where
 * the kinds differ.
 */
class LivePane : public QFrame
{
    Q_OBJECT

public:
    using ActionType = CLiveViewMenuMgr::LiveViewActionType;
    using LiveViewActions = QList<ActionType>;

    ~LivePane() override;

    /** Stops what the pane shows, then starts the camera. Stream type 100 leaves the choice to the camera. */
    bool StartLiveView(const std::string& cameraId, int streamType, bool flag = false);
    void StopLiveView();
    /** The camera left the site. */
    void RemoveCamera(const std::string& cameraId);

    /** From a successful start until the stop, also while the stream is interrupted. */
    bool IsPreview() const;
    /** True while the stream neither pauses nor reconnects. */
    bool IsLiveViewPlaying() const;
    /** The camera in live view, else null. */
    vexacore::ICamera* GetPreviewCamera() const;
    CLiveViewController* GetLiveViewController() const { return controller; }
    QPushButton* GetCloseButton() const { return closeButton; }

    /** One of VexaPlayWindow::DisplayRatio; any other value fills the pane. */
    void SetDisplayRatio(int ratio);
    /** Whether the tool bar may show once the pane has one. */
    void SetShowToolBar(bool show) { showToolBar = show; }
    /** The widgets from which the user may drag a camera here. */
    void SetDragSourceWidgets(const QList<QWidget*>& widgets) { dragSources = widgets; }
    /** Whether the user may drag this pane's camera to another pane. */
    void SetDragOutAllowed(bool allowed) { dragOutAllowed = allowed; }
    void SetWindowIndex(int index) { windowIndex = index; }
    int GetWindowIndex() const { return windowIndex; }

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

public slots:
    void OnUpdateLiveViewState(const VexaPlayWindow::CLiveViewEvent& eventLiveView);
    void OnLiveViewActionTriggered(CLiveViewMenuMgr::LiveViewActionType enumActionType);
    void OnCloseBtnClicked();
    void OnShowMenu(const QPoint& ptShow);
    void OnShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode);
    void OnShowErrorString(const QString& strErrorInfo, const QString& strObjectName,
                           const QString& strUnitInfo);
    void onRuvexContinuePlay();
    void onResizeTitle();

protected:
    /** The class name is the context of the pane's texts, and marks its style sheets and drags. */
    LivePane(const char* className, const LiveViewActions& actions, int windowType,
             CLiveViewControllerPlugin* cameras, QWidget* parent);

    // Hooks for kinds of pane that show more than the live view of a camera.
    virtual Salvik::CBasePreview* OtherPreview() const { return nullptr; }
    virtual void StopOtherPreview() {}

    vexacore::IElement* FindElement(const std::string& elementId) const;
    QString Text(const char* key) const;
    /** Covers the video with a message. */
    void ShowTip(const QString& text);
    /** What a stream's events change in the pane, whatever it shows. */
    void HandleStreamEvent(const VexaPlayWindow::CLiveViewEvent& event, const vexacore::IElement& element);
    void ClearMessages();
    /** The title and the close button show while the mouse is over a pane that shows something. */
    void UpdateHoverControls();
    Salvik::VideoSurface* GetSurface() const { return surface; }

    bool event(QEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void dragEnterEvent(QDragEnterEvent* event) override;
    void dragMoveEvent(QDragMoveEvent* event) override;
    void dropEvent(QDropEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

private:
    struct Action
    {
        ActionType type;
        /** Null for an entry that only opens a sub-menu. */
        void (LivePane::*run)() = nullptr;
    };
    static const Action actions[];

    void CreateWidgets();
    void CreateMenu(const LiveViewActions& wanted, int windowType);
    void CreateController();

    bool IsOutdated(const VexaPlayWindow::CLiveViewEvent& event) const;
    void HandleCameraEvent(const VexaPlayWindow::CLiveViewEvent& event, vexacore::ICamera& camera);
    void OnStarted();
    void OnStopped();
    void OnPictureBack();
    void OnPictureGone();
    void UpdateRecordState();
    void OnInterrupted(const VexaPlayWindow::CLiveViewEvent& event, const vexacore::IElement& element);
    void OnWrongStreamKey(vexacore::ICamera& camera);
    void OnCameraInformationChanged(vexacore::ICamera& camera);
    void ShowError(const char* what, const VexaPlayWindow::CLiveViewEvent& event);
    void ShowStreamInfo(const VexaPlayWindow::StreamInfo& info, const vexacore::ICamera& camera);
    void ShowStreamKeyPage(vexacore::ICamera& camera);
    bool IsStreamKeyPageShown() const;
    void UpdateTitle();
    bool IsShowingVideo() const { return IsPreview() || OtherPreview(); }
    const Salvik::CBasePreview& ShownPreview() const;
    void LayOutVideo();

    void CloseLiveView();
    void Capture();
    void CaptureWithName();
    void PrintCapture();
    void EmailCapture();
    void ToggleRecording();
    void ToggleSound();

    bool IsDragSource(const QObject* source) const;
    bool AcceptsDrop(const QDropEvent& event) const;

    CLiveViewControllerPlugin* const cameras;
    const char* const className;
    const QByteArray dragProperty;
    Salvik::VideoSurface* surface;
    CLiveViewEventTip* eventTip;
    QPushButton* playButton;
    CLiveViewWndTitle* title;
    CStreamPlayStateBar* stateBar;
    VexaPlayWindow::CStreamKeyConfigWindow* streamKeyPage;
    QPushButton* closeButton;
    CLiveViewMenuMgr* menu;
    CLiveViewController* controller;

    QList<QWidget*> dragSources;
    std::optional<QPoint> dragOrigin;
    /** The camera that the play button starts again. */
    std::string lastCameraId;
    int displayRatio = VexaPlayWindow::FillPane;
    int windowIndex = -1;
    bool showToolBar = true;
    bool dragOutAllowed = true;
    bool mouseInside = false;
};
