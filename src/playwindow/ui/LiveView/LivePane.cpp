#include "LivePane.h"

#include "LiveViewWndTitle.h"
#include "StreamKeyConfigWindow.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/ui/LiveView/StateStrip/LiveViewEventTip.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>

#include <QCoreApplication>
#include <QPushButton>

using VexaPlayWindow::CStreamKeyConfigWindow;

LivePane::LivePane(const char* className, const LiveViewActions& actions, int windowType,
                   CLiveViewControllerPlugin* cameras, QWidget* parent)
    : QFrame(parent), cameras(cameras), className(className), dragProperty(className + QByteArray("DragFrom"))
{
    setObjectName("m_pStreamPlayWindow_NotSelected");
    setFocusPolicy(Qt::StrongFocus);
    setContextMenuPolicy(Qt::CustomContextMenu);
    setAcceptDrops(true);
    CreateWidgets();
    CreateMenu(actions, windowType);
    CreateController();
    connect(this, &QWidget::customContextMenuRequested, this, &LivePane::OnShowMenu);
    connect(this, &LivePane::signalBtnToPlay, this, &LivePane::onRuvexContinuePlay);
}

// The controller stops the stream, so it goes while everything that the stream uses still stands.
LivePane::~LivePane() { delete controller; }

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
    playButton->setStyleSheet("border:none;padding:0;background:transparent;image:url(\":/VexaCore/Icon/"
                              "Images/Public/Icon/PlayVideo.svg\");");
    playButton->hide();
    connect(playButton, &QPushButton::clicked, this, &LivePane::signalBtnToPlay);

    streamKeyPage = new CStreamKeyConfigWindow(1, this);
    streamKeyPage->hide();

    title = new CLiveViewWndTitle(this);
    title->setObjectName("m_pTitleWidget");
    title->hide();

    stateBar = new CStreamPlayStateBar(1, this);
    stateBar->setObjectName("Windows_m_pStateBar");
    connect(stateBar, &CStreamPlayStateBar::signalSizeChange, this, &LivePane::onResizeTitle);

    closeButton = new QPushButton(this);
    closeButton->setObjectName("m_pCloseBtn");
    closeButton->setFixedSize(24, 24);
    closeButton->setFocusPolicy(Qt::NoFocus);
    closeButton->setStyleSheet(
        QStringLiteral("%1 QPushButton#m_pCloseBtn{ border-image:url(%2/Clear_dis.svg); }"
                       "%1 QPushButton:hover#m_pCloseBtn{ border-image:url(%2/Clear.svg); }")
            .arg(className, ":/VexaCore/MainView/Images/MainView"));
    closeButton->hide();
    connect(closeButton, &QPushButton::clicked, this, &LivePane::OnCloseBtnClicked);
}

void LivePane::CreateController()
{
    controller = new CLiveViewController(this, surface, menu, cameras);
    connect(controller, &CLiveViewController::SignalUpdateLiveViewState, this,
            &LivePane::OnUpdateLiveViewState, Qt::QueuedConnection);
    connect(controller, &CLiveViewController::SignalRecordFinishFileState, this,
            &LivePane::SignalRecordFinishFileState, Qt::QueuedConnection);
    connect(controller, &CLiveViewController::signalPlaySucceed, this, &LivePane::signalPlayResult);
    connect(controller, &CLiveViewController::SignalShowErrorInfo, this, &LivePane::OnShowErrorInfo);
    connect(controller, &CLiveViewController::SignalShowErrorString, this, &LivePane::OnShowErrorString);
}

QString LivePane::Text(const char* key) const { return QCoreApplication::translate(className, key); }

void LivePane::SetDisplayRatio(int ratio)
{
    displayRatio = ratio;
    LayOutVideo();
}

const Salvik::CBasePreview& LivePane::ShownPreview() const
{
    const auto* other = OtherPreview();
    return other ? *other : *controller->Preview();
}

void LivePane::LayOutVideo()
{
    int width = 0, height = 0;
    switch (displayRatio) {
    case VexaPlayWindow::Ratio4To3:
        width = 4, height = 3;
        break;
    case VexaPlayWindow::Ratio16To9:
        width = 16, height = 9;
        break;
    case VexaPlayWindow::PictureRatio:
        if (!ShownPreview().GetPictureSize(width, height)) width = height = 0;
        break;
    }
    surface->setGeometry(VexaPlayWindow::FitVideo(size(), {width, height}));
}

void LivePane::resizeEvent(QResizeEvent* event)
{
    closeButton->move(width() - closeButton->width() - 1, 1);
    playButton->move(width() / 2 - 17, height() / 2 - 17);
    stateBar->UpdatePosition();
    eventTip->UpdateTip();
    streamKeyPage->UpdateGeometry();
    onResizeTitle();
    LayOutVideo();
    QFrame::resizeEvent(event);
}

void LivePane::onResizeTitle()
{
    const int strip = stateBar->isHidden() ? 0 : stateBar->width();
    title->setGeometry(0, 1, width() - strip - closeButton->width(), closeButton->height());
}

void LivePane::UpdateHoverControls()
{
    const bool waits = !playButton->isHidden();
    const bool isEmpty = !IsShowingVideo() && !waits && eventTip->GetTip().isEmpty();
    const bool canClose = mouseInside && !isEmpty;
    closeButton->setVisible(canClose);
    stateBar->SetRightOffset(canClose ? closeButton->width() : 0);
    title->setVisible(mouseInside && (IsPreview() || waits));
    onResizeTitle();
}

void LivePane::ShowTip(const QString& text)
{
    if (text.isEmpty()) return;
    eventTip->SetTip(text);
    eventTip->show();
    playButton->hide();
    UpdateHoverControls();
}

void LivePane::Select()
{
    emit SignalPlayWindowSelected();
    setFocus(Qt::MouseFocusReason);
}
