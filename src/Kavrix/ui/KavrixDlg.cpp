/*
 * Joins the camera list, two live panes and the list of traffic alarms. A camera that is
 * double-clicked or dropped opens in the selected pane, after which the selection may move on to a
 * free one. An alarm is taken only if its camera is open in a pane; it waits in newAlarms until
 * listPause lets listAlarms() pass the batch to the table. ReadState() starts listening and
 * reopens the stored cameras, and CloseWnd() saves the state and stops everything.
 */
#include "KavrixDlg.h"

#include "CameraModel.h"
#include "DorvixConfig/TrafficSetupWnd.h"
#include "GroupTreeWidget.h"
#include "Kavrix/logic/AppRscManager.h"
#include "Kavrix/logic/KavrixListener.h"
#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "KavrixTableModel.h"
#include "ShowCard/ScenePicture.h"
#include "Style.h"
#include "playwindow/ui/LiveView/StreamPlayWindowWithTask.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "playwindow/ui/PTZ/PlayWindowsPtzMgr.h"
#include "ui_KavrixDlg.h"

#include <Halvine/InformationMgr.h>
#include <Halvine/PermissionManager.h>
#include <Keel/Singleton.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/File.h>

#include <QDropEvent>
#include <QMimeData>
#include <QScrollBar>

namespace Kavrix
{

using VexaPlayWindow::CLiveViewEvent;

namespace
{

/** What stays of the folded camera list: the strip that opens it. */
constexpr int stripWidth = 26;
constexpr int signalsForOneNote = 11;

/** In pixels, by the width of the screen. */
int cardTextSize(int screenWidth) { return screenWidth <= 1600 ? 11 : screenWidth < 4096 ? 12 : 18; }

} // namespace

KavrixDlg::KavrixDlg(QWidget* parent)
    : QWidget(parent), ui(std::make_unique<Ui::KavrixDlg>()), cameraLookup(nullptr)
{
    ui->setupUi(this);
    CAppRscManager::Instance().Init();

    // Its constructor loads the shared settings, which are read further down.
    settings = new TrafficSetupWnd(this);
    alarms = new CKavrixTableModel(ui->tableViewAlarm);
    ui->tableViewAlarm->setModel(alarms);
    noData = new cavrel::AiNoDataWidget(ui->widgetAlarmRight);
    listener = new KavrixListener(this);
    cameraList = new CGroupTreeWidget(this);
    // Follows the camera list, whose model it needs, and precedes the panes, which get its
    // address.
    cameraLookup = CLiveViewPlugin(&cameraList->Cameras());

    VexaGUIToolkit::CObjectSingleton<Halvine::CPermissionManager>::CreateInstance();
    createPane(panes[0], ui->widgetPreview1);
    createPane(panes[1], ui->widgetPreview2);
    ptzPanel = new CPTZControlWnd(this, false, false, true);
    ptzPanel->hide();
    auto* const binding = new CPlayWindowsPtzMgr(this);
    binding->SetPTZControlWnd(ptzPanel);
    binding->SetPlayWindows({panes[0].window, panes[1].window});
    // From here on, selected is never null, which onCameraDClicked() relies on.
    selectPane(panes[0]);
    ui->widgetPreview1->setFocus();

    createFilterButtons();
    connectParts();

    // The ids are only remembered here, and ReadState() opens the cameras. If SaveState() comes
    // first, it writes the same ids back.
    const TrafficSetupParam stored = TrafficSetupWnd::GetSetupParam();
    panes[0].cameraId = stored.cameraId1;
    panes[1].cameraId = stored.cameraId2;
    const bool onePane = stored.displayMode == 1;
    // Checking a button from code doesn't emit buttonClicked, so onSegViewClicked() won't run and
    // the pane is shown or hidden here.
    showRightPane(!onePane);
    (onePane ? ui->btnOnePic : ui->btnTwoPic)->setChecked(true);
    onSetupSaved();
}

KavrixDlg::~KavrixDlg()
{
    StopAll();
    // Both are disconnected before either is deleted. A signal from an ending pane would otherwise
    // reach slots such as onLiveViewState(), which go through both windows. Left to QWidget's
    // destructor, the windows would outlive cameraLookup, whose address they hold.
    for (Pane& pane : panes) pane.window->disconnect(this);
    // The panes still ask for their cameras while they end.
    for (Pane& pane : panes) delete pane.window;
}

void KavrixDlg::applyStyle(int cardTextSize)
{
    const QString folder = QStringLiteral(":/Traffic/Qss/Traffic");
    setStyleSheet(
        VexaGUIToolkit::CFile::ReadAll({QStringLiteral("Traffic.qss")}, folder) +
        QStringLiteral("#labelSelectTitle, #labelSelectContent { font-size: %1px; }").arg(cardTextSize));
    ui->tableViewAlarm->verticalScrollBar()->setStyleSheet(
        VexaGUIToolkit::CFile::ReadAll({QStringLiteral("Bar.qss")}, folder));
}

void KavrixDlg::createPane(Pane& pane, QWidget* place)
{
    using LiveView = CLiveViewMenuMgr::LiveViewActionType;
    using VexaPlayWindow::PlaybackMenuParam;
    pane.place = place;
    pane.window = new CStreamPlayWindowWithTask(
        {LiveView::LiveView, LiveView::Screenshot, LiveView::Recording, LiveView::PtzControl,
         LiveView::DigitalZoom, LiveView::Sound},
        {PlaybackMenuParam::Screenshot}, &cameraLookup, nullptr, this, true, 1, false);
    auto* layout = new QHBoxLayout(place);
    layout->setContentsMargins(1, 1, 1, 1);
    layout->addWidget(pane.window);
    pane.window->GetCloseButton()->setToolTip(tr("Close"));
    pane.window->SetDisplayRatio(VexaPlayWindow::PictureRatio);
    pane.window->SetDragOutAllowed(false);
    pane.window->SetDragSourceWidgets({cameraList->TreeView()});
    // The distance from the start of the array: 0 for the left pane, 1 for the right. This and the
    // references captured below need the pane to be an element of panes.
    pane.window->SetWindowIndex(static_cast<int>(&pane - panes.data()));
    pane.window->SetShowToolBar(true);
    pane.window->SetEmptyHint(tr("HowToGetACamera"));

    connect(pane.window, &LivePane::SignalPlayWindowSelected, this, [this, &pane] { selectPane(pane); });
    connect(pane.window, &LivePane::SignalPlayClosedByBtn, this, [this, &pane] { onPaneClosed(pane); });
    connect(pane.window, &LivePane::SignalDropEvent, this,
            [this, &pane](QDropEvent* event) { onDropped(pane, *event); });
    // Where a camera was chosen from, its key would be typed.
    connect(pane.window, &LivePane::streamKeyAsked, this, [this, &pane] {
        // With the focus anywhere else, the keyboard stays where it is.
        if (cameraList->TreeView()->hasFocus()) pane.window->TypeStreamKey();
    });
    connect(pane.window, &LivePane::SignalUpdateLiveViewState, this, &KavrixDlg::onLiveViewState);
    connect(&Keel::CSingleton<ostrel::AlarmTransfer>::Instance(), &ostrel::AlarmTransfer::signalAlarmState,
            pane.window, &LivePane::OnUpdateAlarmState);
}

void KavrixDlg::createFilterButtons()
{
    ui->btnPreview->setChecked(true);
    ui->btnPreview->setEnabled(false);
    filterButtons = new QButtonGroup(this);
    // The ids are the table's own filter values, which idClicked hands unchanged to
    // onAlarmTypeClicked().
    filterButtons->addButton(ui->btnAllAlarm, CKavrixTableView::All);
    filterButtons->addButton(ui->btnAID, CKavrixTableView::OnlyTrafficIncidents);
    filterButtons->addButton(ui->btnTFS, CKavrixTableView::OnlyIllegalEvidence);
    ui->btnAllAlarm->setChecked(true);
}

void KavrixDlg::connectParts()
{
    connect(filterButtons, &QButtonGroup::idClicked, this, &KavrixDlg::onAlarmTypeClicked);
    connect(ui->buttonGroupLiveView, qOverload<QAbstractButton*>(&QButtonGroup::buttonClicked), this,
            &KavrixDlg::onSegViewClicked);
    connect(ui->widgetAlarmRight, &cavrel::AIGResizeWidget::SignalResizeEvent, this,
            &KavrixDlg::onRightResize);
    connect(settings, &TrafficSetupWnd::SignalAlarmTypeChanged, this, &KavrixDlg::onSetupSaved);
    connect(listener, &KavrixListener::signalNewAlarmComing, this, &KavrixDlg::onNewAlarmComing);
    listPause.setSingleShot(true);
    listPause.setTimerType(Qt::PreciseTimer); // a coarse one may end within the double click
    connect(&listPause, &QTimer::timeout, this, &KavrixDlg::listAlarms);
    // The second half of a double click must find the card that the first one hit.
    connect(ui->tableViewAlarm, &QTableView::pressed, this,
            [this] { listPause.start(QApplication::doubleClickInterval()); });
    // Unlike other events, these also tell of a mouse over the cards.
    ui->tableViewAlarm->setAttribute(Qt::WA_Hover);
    ui->tableViewAlarm->installEventFilter(this);
    connect(cameraList, &CGroupTreeWidget::SignalBtnShrink, this, &KavrixDlg::onBtnShrinkCamera);
    connect(cameraList, &CGroupTreeWidget::SignalCameraDClicked, this, &KavrixDlg::onCameraDClicked);
    connect(cameraList, &CGroupTreeWidget::SignalCameraRemoved, this, &KavrixDlg::onCameraRemoved);
    // The camera list connected its own slot to doubleClicked earlier, so a newly opened camera is
    // already noted in its pane when typeKeyAgain() looks for it.
    for (const auto clicked : {&QTreeView::clicked, &QTreeView::doubleClicked})
        connect(cameraList->TreeView(), clicked, this, &KavrixDlg::typeKeyAgain);
    connect(TrafficSavePicMgr::Instance(), &TrafficSavePicMgr::signalSpaceNotEnough, this,
            &KavrixDlg::onSignalSpaceNotEnough);
    // Space is there again, so the next shortage is reported at once.
    connect(TrafficSavePicMgr::Instance(), &TrafficSavePicMgr::signalPictureSaved, this,
            [this] { lowSpaceSignals = 0; });
    connect(TrafficSavePicMgr::Instance(), &TrafficSavePicMgr::signalFolderRefused, this,
            [this](const QString& folder) { noteFailure(tr("PicturesCannotBeSavedIn%1").arg(folder)); });
}

// The text size follows the available width, but the camera list is measured by the whole screen.
void KavrixDlg::AdjustToScreen(const QRect& available, const QRect& screen)
{
    applyStyle(cardTextSize(available.width()));
    sizeCameraList(screen.size());
    cameraList->show();
}

// 1920 x 1080 gives 369 x 1007. In double precision, the height would be 1006.99999 and be cut to
// 1006.
void KavrixDlg::sizeCameraList(const QSize& whole)
{
    // In single precision, as the sizes of the other panels on the dashboard are.
    cameraList->setFixedSize(static_cast<int>(whole.width() * 0.1921875f),
                             static_cast<int>(whole.height() * 0.9324074f));
    placeCameraList();
}

void KavrixDlg::onBtnShrinkCamera()
{
    cameraListShown = !cameraListShown;
    placeCameraList();
}

void KavrixDlg::placeCameraList()
{
    // Folded, the list is pushed out to the left until only the strip remains: at a width of 369
    // it moves to 26 - 369 = -343.
    cameraList->move(cameraListShown ? 1 : stripWidth - cameraList->width(),
                     height() - cameraList->height() - 1);
    cameraList->SetShrinkIn(!cameraListShown);
    // The list lies over the panes and would otherwise be covered by widgets created after it.
    cameraList->raise();
}

void KavrixDlg::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    // The dashboard may give the panel less than the screen.
    sizeCameraList(size());
}

void KavrixDlg::selectPane(Pane& pane)
{
    selected = &pane;
    for (const Pane& each : panes) setStyleProperty(*each.place, "bSelected", &each == selected);
    // This only moves the current row and doesn't emit a double click, so it can't open the camera
    // again.
    if (const vexacore::ICamera* camera = pane.window->GetPreviewCamera())
        cameraList->LocateCamera(camera->GetElementID());
}

void KavrixDlg::onCameraDClicked(void* element)
{
    // The pointer was sent as an IElement* and must first be cast back to exactly that type. Null
    // is allowed: callers pass on the result of FindElement() unchecked.
    const auto* camera = dynamic_cast<vexacore::ICamera*>(static_cast<vexacore::IElement*>(element));
    if (!camera) return;
    const std::string id = camera->GetElementID();
    // A camera that the selected pane already shows is not restarted, and the selection stays.
    if (selected->window->IsShowing(id)) return;

    // openCamera() and SaveState() go by these fields and not by what the window plays.
    selected->cameraId = id;
    selected->isOpen = true;
    selected->window->StopLiveView();
    selected->window->StartLiveView(id, vexacore::Stream::ChosenByPreview);
    selectNextPane();
}

/** Another click on a camera whose key is asked for has taken the keyboard to the list. */
void KavrixDlg::typeKeyAgain(const QModelIndex& clicked)
{
    const std::string id = CameraModel::GetCameraId(clicked);
    for (const Pane& pane : panes)
        if (pane.cameraId == id) pane.window->TypeStreamKey();
}

/** The next camera goes to the other pane as long as that one is free and on show. */
void KavrixDlg::selectNextPane()
{
    Pane& other = selected == &panes[0] ? panes[1] : panes[0];
    const bool otherIsShown = &other == &panes[0] || ui->btnTwoPic->isChecked();
    // Starting with two free panes and the left one selected, the first camera goes left and the
    // second right. The left is then taken, so the selection stays on the right, and a third
    // camera replaces the second.
    selectPane(!other.window->IsPreview() && otherIsShown ? other : *selected);
}

void KavrixDlg::onPaneClosed(Pane& pane)
{
    pane.forget();
    // The closed pane becomes the place for the next camera.
    selectPane(pane);
}

void KavrixDlg::onDropped(Pane& pane, const QDropEvent& event)
{
    // CGroupTreeView::startDrag() stores the id under this name.
    const QString id = event.mimeData()->property("CameraGUID").toString();
    if (vexacore::IElement* camera = cameraLookup.FindElement(id.toStdString())) {
        // Must come first, because onCameraDClicked() opens the camera in the selected pane.
        selectPane(pane);
        onCameraDClicked(camera);
    }
}

void KavrixDlg::onLiveViewState(const CLiveViewEvent& event)
{
    // Both panes can show the same camera. When one of them stops, its row must go on saying that
    // it plays.
    const bool stillShown = std::any_of(panes.begin(), panes.end(), [&](const Pane& pane) {
        return pane.window->IsShowing(event.GetCameraId());
    });
    if (event.GetState() != CLiveViewEvent::Stopped || !stillShown) cameraList->UpdateCameraState(event);
}

void KavrixDlg::onCameraRemoved(vexacore::StrGUID id)
{
    // Doesn't end at the first match, as the camera may be in both panes. The control panel lets
    // go of it before its live view is stopped.
    for (Pane& pane : panes) {
        const vexacore::ICamera* camera = pane.window->GetPreviewCamera();
        if (!camera || camera->GetElementID() != id) continue;
        if (ptzPanel->Control().IsShowing(camera)) ptzPanel->SetCamera(nullptr, {});
        pane.window->StopLiveView();
        pane.window->RemoveCamera(id);
        pane.forget();
    }
}

void KavrixDlg::showRightPane(bool shown)
{
    ui->framePreviewRight->setVisible(shown);
    // A lone pane takes the whole width.
    ui->gridLayout_2->setColumnStretch(1, shown);
    ui->gridLayout_2->setHorizontalSpacing(shown ? 6 : 0);
}

void KavrixDlg::onSegViewClicked(QAbstractButton* button)
{
    const bool twoPanes = button == ui->btnTwoPic;
    showRightPane(twoPanes);
    // Showing the second pane changes nothing in the first, so only the way back to one pane needs
    // more.
    if (twoPanes) return;
    // Else the last open camera would go, and its alarms with it.
    const std::string moving = panes[1].isOpen && !panes[0].isOpen ? panes[1].cameraId : std::string();
    // The id was copied above because forget() follows. If only the right camera was open, it is
    // opened again on the left; if both were, the right one just closes.
    panes[1].window->StopLiveView();
    panes[1].forget();
    selectPane(panes[0]);
    onCameraDClicked(cameraLookup.FindElement(moving));
}

/** Asks the cameras themselves: they may have got another name or code since they were opened. */
const vexacore::ICamera* KavrixDlg::openCamera(const std::string& code)
{
    // Without this, an alarm that has no code would match an open camera that has none either.
    if (code.empty()) return nullptr;
    for (const Pane& pane : panes) {
        if (!pane.isOpen) continue;
        const auto* camera = dynamic_cast<vexacore::ICamera*>(cameraLookup.FindElement(pane.cameraId));
        if (camera && camera->GetElementCode() == code) return camera;
    }
    return nullptr;
}

void KavrixDlg::onNewAlarmComing(const ostrel::IntelAlarmEventInfo& info)
{
    const vexacore::ICamera* camera = openCamera(info.cameraCode);
    const auto& vehicles = info.intelAlarm.IntelAlarmVehicleInfoList;
    // Also guards front() below. Only the first vehicle of an alarm gets a card.
    if (!camera || vehicles.empty()) return;
    KavrixStru alarm{vehicles.front(), info.alarmTime,
                     QString::fromStdString(camera->GetDeviceData().strDeviceName),
                     QString::fromStdString(info.sourceName)};
    // The rows are those chosen for this alarm's own category. The cast needs AlarmType to be
    // numbered like AlarmCategory.
    alarm.shownRows = TrafficSetupParam::current().mask(AlarmCategory(alarm.vehicleInfo.AlarmType));
    alarm.savedPicture = saveScene(alarm);
    // Started only by the first alarm of a batch, so it measures how long the oldest one has
    // waited.
    if (newAlarms.isEmpty()) oldestWait.start();
    // The newest stands in front, so beyond the limit the oldest is dropped.
    newAlarms.prepend(alarm);
    if (newAlarms.size() > CKavrixTableModel::maxAlarms) newAlarms.removeLast();
    // While a pause runs, the alarm stays in the batch, and the timeout lists it.
    if (!listPause.isActive()) listAlarms();
}

/** A lone alarm is listed at once. A burst is listed in steps, which are faster than anybody can read. */
void KavrixDlg::listAlarms()
{
    // Returns without starting a new pause, so that the next alarm after a quiet moment is listed
    // at once.
    if (newAlarms.isEmpty()) return;
    alarms->AddAlarms(std::exchange(newAlarms, {}));
    coverEmptyList();
    // In milliseconds. Alarms that come meanwhile go in together, which makes about 25 steps a
    // second in a burst.
    listPause.start(40);
}

/** A hand on its way to a card must find it where it was, but doesn't keep new ones away for long. */
void KavrixDlg::keepCardsInPlace()
{
    constexpr int timeToAim = 600, longestWait = 4500;
    // With alarms waiting, a move of the mouse prolongs the pause only until the oldest has waited
    // 3900 ms, as 3900 + 600 is no longer below 4500. With none waiting, there is nothing to hold
    // back, and oldestWait isn't asked.
    const bool mayWait = newAlarms.isEmpty() || oldestWait.elapsed() + timeToAim < longestWait;
    // An idle timer reports -1 and is started too. A pause with more than 600 ms left, such as one
    // for a double click, is not cut short.
    if (mayWait && listPause.remainingTime() < timeToAim) listPause.start(timeToAim);
}

bool KavrixDlg::eventFilter(QObject* watched, QEvent* event)
{
    // Only watches: the event goes on to the table as usual.
    if (watched == ui->tableViewAlarm && event->type() == QEvent::HoverMove) keepCardsInPlace();
    return QWidget::eventFilter(watched, event);
}

void KavrixDlg::clearAlarms()
{
    newAlarms.clear();
    // Ends a running pause as well, so that the next alarm is listed without delay.
    listPause.stop();
    alarms->clear();
    coverEmptyList();
}

// What the table shows depends on its filter as well as on its alarms, so this has to be called
// after a change of either.
void KavrixDlg::coverEmptyList() { noData->setVisible(ui->tableViewAlarm->ShowsNothing()); }

void KavrixDlg::onAlarmTypeClicked(int filter)
{
    ui->tableViewAlarm->SetAlarmType(filter);
    coverEmptyList();
}

void KavrixDlg::onSetupSaved()
{
    const int type = TrafficSetupWnd::GetSetupParam().alarmType;
    listener->SetAlarmType(type);
    const bool oneCategory =
        type == ListIllegalEvidence || type == ListTrafficIncidents || type == ListRoadTraffic;
    ui->widAlarmType->setHidden(oneCategory);
    if (oneCategory) {
        // The buttons are hidden now, and a filter left on the other category would hide every
        // card. It is set directly, because setChecked() doesn't emit idClicked.
        ui->tableViewAlarm->SetAlarmType(CKavrixTableView::All);
        ui->btnAllAlarm->setChecked(true);
    }
    // Removes the cards listed under the former type.
    clearAlarms();
}

void KavrixDlg::onRightResize()
{
    // Three cards then fill the list, without a sliver of the fourth.
    QMargins margins = ui->verticalLayout_8->contentsMargins();
    // A height of 500 leaves 500 % 3 = 2 for the margin, and 498 makes three cards of 166.
    margins.setBottom(ui->widgetAlarmRight->height() % 3);
    ui->verticalLayout_8->setContentsMargins(margins);
    noData->resize(ui->widgetAlarmRight->size());
    noData->move(0, 0);
}

void KavrixDlg::onSignalSpaceNotEnough()
{
    if (lowSpaceSignals == 0) noteFailure(tr("NoEnoughFreeSpace"));
    // Counts from 0 to 10 and round again, so the 1st, 12th and 23rd signal in a row are reported.
    lowSpaceSignals = (lowSpaceSignals + 1) % signalsForOneNote;
}

void KavrixDlg::noteFailure(const QString& text)
{
    VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(text,
                                                                                                      this);
}

void KavrixDlg::SaveState()
{
    TrafficSetupWnd::SaveDisplayMode(ui->btnTwoPic->isChecked() ? 2 : 1);
    TrafficSetupWnd::SaveCameraIds(panes[0].cameraId, panes[1].cameraId);
}

void KavrixDlg::ReadState()
{
    listener->StartListen(true);
    const TrafficSetupParam stored = TrafficSetupWnd::GetSetupParam();
    const std::string ids[] = {stored.cameraId1, stored.cameraId2};
    for (std::size_t i = 0; i < panes.size(); ++i) {
        if (ids[i].empty()) continue;
        // Needed for each camera, because opening one may move the selection on.
        selectPane(panes[i]);
        // A camera that can't be found gives null, which is ignored. Its pane keeps the id it got
        // in the constructor.
        onCameraDClicked(cameraLookup.FindElement(ids[i]));
    }
    // The loop may end on the right pane, which is hidden now and must not receive the next
    // camera.
    if (ui->btnOnePic->isChecked()) selectPane(panes[0]);
}

void KavrixDlg::StopAll()
{
    listener->StartListen(false);
    for (Pane& pane : panes) {
        pane.window->StopLiveView();
        // Ends the pane's alarms, since openCamera() skips it. The camera id stays, so SaveState()
        // can still store it.
        pane.isOpen = false;
    }
}

void KavrixDlg::ShowSetupWnd()
{
    // Drops changes that were left unsaved when the window was last hidden.
    settings->InitUiByParam();
    // A window that is already open stays where the user has put it.
    if (!settings->isVisible()) VexaGUIToolkit::PlaceOverParent(*settings);
    settings->show();
    // Without a window manager, nobody else gives it the keyboard.
    settings->activateWindow();
}

void KavrixDlg::HideSetupWnd() { settings->hide(); }

void KavrixDlg::CloseWnd()
{
    HideSetupWnd();
    clearAlarms();
    SaveState();
    StopAll();
}

} // namespace Kavrix
