#pragma once

#include "playwindow/events/LiveViewEvent.h"
#include "playwindow/ui/LiveView/Menu/LiveViewMenuMgr.h"
#include "playwindow/ui/LiveView/VideoLayout.h"

#include <QFrame>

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
class VideoSurface;
}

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

    void Select(bool select);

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
    /** What sets one kind of play window apart in looks and texts. */
    struct Kind
    {
        /** Its class name: context of its texts, selector of its style sheets, mark of its drags. */
        const char* className;
        int stateBarTop;
    };

    LivePane(const Kind& kind, const LiveViewActions& actions, int windowType,
             CLiveViewControllerPlugin* cameras, QWidget* parent);

    // Hooks for kinds that show more than the live view of a camera.
    virtual bool IsOtherVideoRunning() const { return false; }
    virtual void StopOtherVideo() {}

    bool event(QEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void dragEnterEvent(QDragEnterEvent* event) override;
    void dragMoveEvent(QDragMoveEvent* event) override;
    void dropEvent(QDropEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

    QString Text(const char* key) const;
    void ShowTip(const QString& text);
    /** Tells in the pane and in the event list that the stream of an element is interrupted, and why. */
    void ShowInterruption(const QString& elementName, const QString& what,
                          const VexaPlayWindow::CLiveViewEvent& event);
    void ShowHoverControls();
    void HideHoverControls();
    void HideStates();
    vexacore::IElement* FindElement(const std::string& elementId) const;

    CLiveViewControllerPlugin* const cameras;
    Salvik::VideoSurface* surface;
    CLiveViewEventTip* eventTip;
    CStreamPlayStateBar* stateBar;

private:
    struct Action
    {
        ActionType type;
        void (LivePane::*run)();
    };
    static const Action actions[];

    void CreateOverlays(int stateBarTop);
    void CreateMenu(LiveViewActions offered, int windowType);
    void ConnectController();

    void Handle(const VexaPlayWindow::CLiveViewEvent& event, vexacore::ICamera* camera);
    bool IsOutdated(const VexaPlayWindow::CLiveViewEvent& event) const;
    void OnStarted();
    void OnStopped();
    void OnReconnected();
    void OnInterrupted(const VexaPlayWindow::CLiveViewEvent& event, vexacore::ICamera* camera);
    void OnWrongStreamKey(vexacore::ICamera* camera);
    void OnCameraInformationChanged(vexacore::ICamera* camera);
    void ShowStreamInfo(const VexaPlayWindow::StreamInfo& info);
    void ShowStreamKeyPage(vexacore::ICamera* camera);
    void UpdateTitle();
    void UpdateRecordState();

    void CloseLiveView();
    void Capture();
    void ToggleRecording();
    void ToggleSound();

    void LayOutVideo();
    void ShowPlayButton();
    void ShowCloseButton(bool show);
    bool IsDragSource(QObject* source) const;
    const char* DragProperty() const { return dragProperty.constData(); }

    const char* const className;
    const QByteArray dragProperty;
    CLiveViewWndTitle* title;
    VexaPlayWindow::CStreamKeyConfigWindow* streamKeyPage;
    QPushButton* closeButton;
    QPushButton* playButton;
    CLiveViewMenuMgr* menu;
    CLiveViewController* controller;

    QList<QWidget*> dragSources;
    QPoint dragOrigin;
    std::string lastCameraId;
    int displayRatio = VexaPlayWindow::FillPane;
    int windowIndex = -1;
    bool showToolBar = true;
    bool dragOutAllowed = true;
    bool mouseInside = false;
};
