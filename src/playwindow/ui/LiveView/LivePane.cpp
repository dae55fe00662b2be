/*
 * Shows one camera's video in a frame, with the controls, messages and tool bar around it. The
 * pane holds contents, of which Content() picks the one on show, and features, which supply menu
 * actions and are told of layout and panel changes. The live view is the first content; an instant
 * playback can be added and then covers it while it runs. Changes of mouse, tip or content meet in
 * UpdateHoverControls(), which works out all visibility anew and then lays out the video. Features
 * must be added before CreateMenu(), which offers only the actions gathered so far.
 */
#include "LivePane.h"

#include "Contents/CameraLiveView.h"
#include "Features/AllFeatures.h"
#include "Features/FisheyeFeature.h"
#include "Features/InstantPlaybackFeature.h"
#include "LiveViewWndTitle.h"
#include "StreamKeyConfigWindow.h"
#include "StyleWhenShown.h"
#include "ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "ToolBar/StreamPlayToolBar.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/logical/PublicSignalManager.h"
#include "playwindow/ui/LiveView/StateStrip/LiveViewEventTip.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Camera.h>
#include <Vexacore/LocalData.h>

#include <QLabel>
#include <QPushButton>

#include <algorithm>

using VexaPlayWindow::CPlayWindowContext;
using VexaPlayWindow::CPublicSignalManager;
using VexaPlayWindow::CStreamKeyConfigWindow;
using VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider;

LivePane::LivePane(const PaneKind& kind, CLiveViewControllerPlugin* cameras, QWidget* parent)
    : QFrame(parent),
      cameras(cameras),
      kind(kind),
      messages(this, kind.className),
      hover(*this),
      drag(*this, kind.className)
{
    setObjectName("m_pStreamPlayWindow_NotSelected");
    setFocusPolicy(Qt::StrongFocus);
    setContextMenuPolicy(Qt::CustomContextMenu);
    setAcceptDrops(true);
    // The order matters: the controller takes the surface and the menu, the tool bar connects to
    // the controller, and the features reach for all of these through the pane while they are
    // constructed.
    CreateWidgets();
    menu = new CLiveViewMenuMgr(this);
    CreateController();
    CreateToolBar();
    // Must be the first content, because Content() falls back on the front one when nothing runs.
    AddContent(std::make_unique<CameraLiveView>(surface, controller, menu));
    auto fisheyeFeature = std::make_unique<FisheyeFeature>(*this);
    // Only a view of the feature, which AddFeature() comes to own. Shutdown() clears it before the
    // feature is destroyed.
    fisheye = fisheyeFeature.get();
    connect(fisheye, &FisheyeFeature::opened, this, &LivePane::UpdateHoverControls);
    connect(&toolBar->ToolBar(), &CStreamPlayToolBar::signalFisheyeModeBtnClicked, fisheye,
            &FisheyeFeature::showMountTypes);
    AddFeature(std::move(fisheyeFeature));
    for (auto& feature : makeFeatures(*this)) AddFeature(std::move(feature));
    connect(&hover, &MouseWatch::moved, this, &LivePane::UpdateHoverControls);
    connect(this, &QWidget::customContextMenuRequested, this, &LivePane::OnShowMenu);
    connect(this, &LivePane::signalBtnToPlay, this, &LivePane::onRuvexContinuePlay);
}

LivePane::~LivePane() { Shutdown(); }

// May be called before the destructor does so. The null controller marks that it is done, and a
// second call returns at once.
void LivePane::Shutdown()
{
    if (!controller) return;
    // Those who listen may be half gone themselves.
    blockSignals(true);
    // The contents stop while the controller they work with still exists.
    for (const auto& content : contents) content->stop();
    disconnect(controller, nullptr, this, nullptr);
    // The actions call into the features through captured pointers, so they go first.
    actions.clear();
    fisheye = nullptr;
    replay = nullptr;
    features.clear();
    contents.clear();
    // Goes last, because contents and features were built on it. The member is already null while
    // the destructor runs, so a call that comes back to Shutdown() ends at its first line.
    delete std::exchange(controller, nullptr);
}

void LivePane::AddFeature(std::unique_ptr<PaneFeature> feature)
{
    // The actions may capture the feature's address: moving the unique_ptr into the list doesn't
    // move the feature itself.
    for (PaneAction& action : feature->actions()) actions.push_back(std::move(action));
    features.push_back(std::move(feature));
}

void LivePane::AddInstantPlayback(const PlaybackActions& wanted, CLiveViewPlaybackPlugin* times)
{
    auto playback = std::make_unique<InstantPlaybackFeature>(*this, wanted, times);
    // Taken before the feature is moved away below. Its content joins behind the live view, which
    // gives a running replay precedence in Content().
    replay = playback.get();
    toolBar->SetPlayback(playback->window().GetController());
    AddContent(playback->content());
    AddFeature(std::move(playback));
}

// Call this once: each call connects the two signals again, so a second one would have every
// choice handled twice.
void LivePane::CreateMenu(const LiveViewActions& wanted, int windowType)
{
    LiveViewActions offered;
    // The entries follow the order in which the features were added, not that of `wanted`. Actions
    // whose enum value lies above the pane kind's last one are left out.
    for (const PaneAction& action : actions)
        if (wanted.contains(action.type) && action.type <= kind.lastAction) offered.append(action.type);
    menu->SetWindowType(windowType);
    menu->CreateMenu(offered);
    connect(menu, &CLiveViewMenuMgr::SignalLiveViewActionTriggered, this,
            &LivePane::OnLiveViewActionTriggered);
    connect(menu, &CLiveViewMenuMgr::SignalLiveViewActionToggled, this, &LivePane::OnLiveViewActionToggled);
}

void LivePane::AddContent(std::unique_ptr<PaneContent> content)
{
    // The surface stays visible all the time, while other widgets wait hidden until LayOutVideo()
    // finds their content on show.
    if (content->widget() != surface) {
        content->widget()->hide();
        // In the video's place among the pane's widgets: messages stay before it.
        content->widget()->stackUnder(eventTip);
    }
    contents.push_back(std::move(content));
}

PaneContent& LivePane::Content() const
{
    // Searches from the newest content back: with live view and replay both running, the replay
    // wins. The list must not be empty, which holds from the constructor until Shutdown().
    const auto running = std::find_if(contents.rbegin(), contents.rend(),
                                      [](const auto& content) { return content->isRunning(); });
    return running == contents.rend() ? *contents.front() : **running;
}

/** Each widget stands in front of those made before it. */
void LivePane::CreateWidgets()
{
    surface = new Salvik::VideoSurface(this);
    surface->setObjectName("m_pLiveViewWindow");

    eventTip = new CLiveViewEventTip(this);
    eventTip->setObjectName("m_pLiveViewEventTip");

    playButton = new QPushButton(this);
    playButton->setFixedSize(35, 35);
    playButton->setCursor(Qt::PointingHandCursor);
    StyleWhenShown::set(playButton,
                        "border:none;padding:0;background:transparent;image:url(\":/VexaCore/Icon/"
                        "Images/Public/Icon/PlayVideo.svg\");");
    playButton->hide();
    connect(playButton, &QPushButton::clicked, this, &LivePane::signalBtnToPlay);

    streamKeyPage = new CStreamKeyConfigWindow(kind.edges.left(), this);
    streamKeyPage->hide();
    connect(streamKeyPage, &CStreamKeyConfigWindow::SignalStreamKeyCorrect, this,
            &LivePane::streamKeyAccepted);

    title = new CLiveViewWndTitle(this);
    title->setObjectName("m_pTitleWidget");
    title->hide();

    stateBar = new CStreamPlayStateBar(kind.edges.right(), this, kind.stripTop);
    stateBar->setObjectName("Windows_m_pStateBar");
    connect(stateBar, &CStreamPlayStateBar::signalSizeChange, this, &LivePane::onResizeTitle);

    closeButton = new QPushButton(this);
    closeButton->setObjectName("m_pCloseBtn");
    closeButton->setFixedSize(24, 24);
    // A click on it leaves the keyboard focus where it is.
    closeButton->setFocusPolicy(Qt::NoFocus);
    StyleWhenShown::set(closeButton,
                        QStringLiteral("%1 QPushButton#m_pCloseBtn{ border-image:url(%2/Clear_dis.svg); }"
                                       "%1 QPushButton:hover#m_pCloseBtn{ border-image:url(%2/Clear.svg); }")
                            .arg(kind.className, ":/VexaCore/MainView/Images/MainView"));
    closeButton->hide();
    connect(closeButton, &QPushButton::clicked, this, &LivePane::OnCloseBtnClicked);
}

void LivePane::CreateController()
{
    controller = new CLiveViewController(this, surface, menu, cameras);
    connect(controller, &CLiveViewController::cameraLeaving, this, &LivePane::OnCameraLeaving);
    connect(controller, &CLiveViewController::cameraShown, this, &LivePane::OnCameraShown);
    // Queued, as are the next two, so that the handler runs from the event loop and not inside the
    // controller's call. By then the pane may already show another camera or none.
    connect(controller, &CLiveViewController::SignalUpdateLiveViewState, this,
            &LivePane::OnUpdateLiveViewState, Qt::QueuedConnection);
    connect(controller, &CLiveViewController::SignalRecordFinishFileState, this,
            &LivePane::SignalRecordFinishFileState, Qt::QueuedConnection);
    connect(controller, &CLiveViewController::SignalUpdateCycleState, this,
            &LivePane::SignalUpdateSingalCycleState, Qt::QueuedConnection);
    connect(controller, &CLiveViewController::signalPlaySucceed, this, &LivePane::signalPlayResult);
    connect(controller, &CLiveViewController::SignalShowErrorInfo, this, &LivePane::OnShowErrorInfo);
    connect(controller, &CLiveViewController::SignalShowErrorString, this, &LivePane::OnShowErrorString);
}

void LivePane::CreateToolBar()
{
    toolBar = new CStreamPlayStateBarSupportTimeSlider(*menu, this);
    toolBar->hide();
    // Without a configuration the tool bar keeps the buttons it was made with.
    if (const auto* config = CPlayWindowContext::Instance().GetToolbarConfig())
        toolBar->ToolBar().SetToolbarConfig(*config->GetToolbarStruct());
    connect(toolBar, &CStreamPlayStateBarSupportTimeSlider::SignalToolBarClicked, this, &LivePane::Select);
    connect(controller, &CLiveViewController::SignalCustomPlayWindowToolBarChanged, &toolBar->ToolBar(),
            &CStreamPlayToolBar::SetToolbarConfig);
    if (const auto* settings = CPublicSignalManager::Existing())
        connect(settings, &CPublicSignalManager::SignalEnablePlayWindowToolBarChanged, this,
                &LivePane::UpdateHoverControls);
}

void LivePane::SetDisplayRatio(int ratio)
{
    displayRatio = ratio;
    LayOutVideo();
}

void LivePane::LayOutVideo()
{
    // PictureRatio takes the shape from the content on show. A value that matches none of the
    // three gives an invalid size, so no proportions are set.
    const QSize proportions = displayRatio == VexaPlayWindow::Ratio4To3      ? QSize(4, 3)
                              : displayRatio == VexaPlayWindow::Ratio16To9   ? QSize(16, 9)
                              : displayRatio == VexaPlayWindow::PictureRatio ? Content().pictureSize()
                                                                             : QSize();
    QRect room = rect().marginsRemoved(kind.edges);
    // Only a docked tool bar takes room from the video; one that comes with the mouse lies over
    // it. A pane of 640 by 400 with edges of 1 and a docked bar of 30 leaves 638 by 368.
    if (IsToolBarWanted() && IsToolBarDocked()) room.adjust(0, 0, 0, -toolBar->GetToolBarHeight());
    const QRect picture = VexaPlayWindow::FitVideo(room, proportions);
    QWidget* const shown = Content().widget();
    shown->setGeometry(picture);
    // The live picture stays behind a replay, whose picture may have another shape.
    surface->setGeometry(picture);
    for (const auto& content : contents)
        if (content->widget() != surface) content->widget()->setVisible(content->widget() == shown);
    // Told last, when the widgets already have their new places, since features scale their
    // drawing and mouse positions by this rectangle.
    for (const auto& feature : features) feature->laidOut(picture);
}

void LivePane::SetEmptyHint(const QString& text)
{
    // Made at the first hint only, so panes without one carry no label. It needs its geometry here
    // because no resize has reached it yet.
    if (!emptyHint) {
        emptyHint = new QLabel(this);
        emptyHint->setObjectName("emptyHint");
        emptyHint->setAlignment(Qt::AlignCenter);
        emptyHint->setWordWrap(true);
        emptyHint->setMargin(16);
        emptyHint->setAttribute(Qt::WA_TransparentForMouseEvents);
        emptyHint->stackUnder(eventTip);
        emptyHint->setGeometry(rect());
    }
    emptyHint->setText(text);
    UpdateEmptyHint();
}

bool LivePane::IsEmpty() const
{
    // isHidden() asks whether the button itself was hidden. isVisible() would also be false while
    // the pane isn't on the screen yet, and the answer would be wrong then.
    return !IsShowingVideo() && playButton->isHidden() && eventTip->GetTip().isEmpty();
}

void LivePane::UpdateEmptyHint()
{
    if (emptyHint) emptyHint->setVisible(IsEmpty() && !IsStreamKeyPageShown());
}

void LivePane::resizeEvent(QResizeEvent* event)
{
    if (emptyHint) emptyHint->setGeometry(rect());
    closeButton->move(width() - closeButton->width() - 1, kind.edges.top());
    // 17 is half of the button's 35 pixels, rounded down: in a pane 200 wide it begins at 83.
    playButton->move(width() / 2 - 17, height() / 2 - 17);
    stateBar->UpdatePosition();
    eventTip->UpdateTip();
    streamKeyPage->UpdateGeometry();
    // Follows the update of the strip, whose width it reads.
    onResizeTitle();
    UpdateToolBar();
    LayOutVideo();
    QFrame::resizeEvent(event);
}

void LivePane::onResizeTitle()
{
    // The close button's width is left free even while it is hidden, so the title doesn't jump. A
    // pane 300 wide with a strip of 60 and a button of 24 gives a title of 216.
    const int strip = stateBar->isHidden() ? 0 : stateBar->width();
    title->setGeometry(0, kind.edges.top(), width() - strip - closeButton->width(), closeButton->height());
}

void LivePane::UpdateHoverControls()
{
    UpdateEmptyHint();
    // An empty pane has nothing to close, so the mouse alone doesn't bring up the button or the
    // title.
    const bool canClose = hover.isInside() && !IsEmpty();
    closeButton->setVisible(canClose && closeButtonAllowed);
    // Must follow the change of the close button: the strip moves to the edge when the button is
    // hidden and makes room when it shows.
    stateBar->SetRightOffset(closeButton->isHidden() ? 0 : closeButton->width());
    title->setVisible(canClose && title->HasName());
    onResizeTitle();
    UpdateToolBar();
    LayOutVideo();
}

bool LivePane::IsToolBarWanted() const
{
    // There may be no configuration, in which case the tool bar stays away.
    const auto* config = CPlayWindowContext::Instance().GetVideoSystemConfig();
    return showToolBar && config && config->IsShowPlayWindowToolBar() && IsShowingVideo();
}

void LivePane::UpdateToolBar()
{
    const bool covered = IsStreamKeyPageShown() || !eventTip->isHidden();
    // A docked bar doesn't wait for the mouse, but the stream key page and a visible tip keep
    // either sort hidden.
    const bool shown = IsToolBarWanted() && (hover.isInside() || IsToolBarDocked()) && !covered;
    toolBar->setVisible(shown);
    // Nobody needs buttons that he can't see, least of all a window that is going.
    if (!shown) return;
    // The fisheye buttons act on the live picture, so a replay in front of it gets its own set
    // even while the fisheye view is open.
    toolBar->SetToolBarType(isFisheyeViewShown() && IsLivePictureShown() ? PaneToolBar::Fisheye
                                                                         : Content().toolBar());
    QRect place = rect().marginsRemoved(kind.edges);
    // QRect::bottom() is the last row inside, hence the 1: with a bottom of 399 and a bar of 30,
    // the top is 370 and the height exactly 30.
    place.setTop(place.bottom() + 1 - toolBar->GetToolBarHeight());
    toolBar->setGeometry(place);
}

bool LivePane::IsLivePictureShown() const { return Content().widget() == surface; }

void LivePane::ShowContent()
{
    // The key page belongs to the live stream and would cover a replay. It isn't brought back here
    // when the replay ends.
    if (!IsLivePictureShown()) streamKeyPage->hide();
    if (Content().isSoundOpen())
        stateBar->ShowState(CStreamPlayStateBar::Sound);
    else
        stateBar->HideState(CStreamPlayStateBar::Sound);
    UpdateRecordState();
    // What the stream has to say waits until it is on show again.
    eventTip->setVisible(!eventTip->GetTip().isEmpty() && IsLivePictureShown());
    // Comes after the page and the tip are settled, because UpdateToolBar() reads whether they
    // cover the pane.
    UpdateHoverControls();
}

void LivePane::ShowTip(const QString& text)
{
    // An empty text doesn't clear an earlier tip; it changes nothing.
    if (text.isEmpty()) return;
    eventTip->SetTip(text);
    // During a replay the text is only stored, and ShowContent() shows it once the live picture is
    // back.
    eventTip->setVisible(IsLivePictureShown());
    playButton->hide();
    UpdateHoverControls();
}

void LivePane::SetPTZControlWnd(CPTZControlWnd* panel)
{
    for (const auto& feature : features) feature->panelBound(panel);
}

// `fisheye` is null after Shutdown(), and the answer is then no.
bool LivePane::isFisheyeViewShown() const { return fisheye && fisheye->isOpen(); }

void LivePane::Select()
{
    emit SignalPlayWindowSelected();
    setFocus(Qt::MouseFocusReason);
}
