/*
 * Plays what is chosen in a tree of cameras and microphones. A new current row sends its id to the
 * pane, as a live picture or as sound, and the play-window side gets the element for an id back
 * through FindElement. That takes microphones from the map that listCameras fills, and other ids
 * from World. Libraries are set up before the widgets that use them and shut down after those are
 * deleted.
 */
#include "SinglePane.h"

#include "host/world/World.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/ui/Audio/AudioStreamPlayWnd.h"
#include "playwindow/ui/LiveView/StreamPlayWindow.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "playwindow/ui/PTZ/PlayWindowsPtzMgr.h"

#include <Halvine/InformationMgr.h>
#include <Keel/Singleton.h>
#include <Ostrel/AlarmTransfer.h>
#include <Salvik/Salvik.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QHBoxLayout>
#include <QTreeWidget>

namespace
{

// Camera and microphone rows carry their id under this role; area rows carry none.
constexpr int idRole = Qt::UserRole;

/** All that the library knows; its menus offer what the pane can do. */
template <class Action>
QList<Action> everyAction()
{
    // Counts from 1 to Last, so the enum has to be free of gaps: with Last at 3 the list holds
    // actions 1, 2 and 3.
    QList<Action> actions;
    for (int number = 1; number <= int(Action::Last); ++number) actions << Action(number);
    return actions;
}

/** A click that slides over the edge of a row still means the camera that it pressed. */
class CameraList : public QTreeWidget
{
protected:
    void mouseMoveEvent(QMouseEvent*) override {}
};

} // namespace

// The order of the calls matters. Title and icon are set before createTitle, which copies them,
// and createTitle comes before the buttons, which need its layout. createPane gives pane and
// ptzPanel their values, which answerPane and arrange use. listCameras is last, because choosing
// the first camera there runs the handler that arrange connects.
SinglePane::SinglePane() : cameras(new CameraList)
{
    VexaPlayWindow::InitPlayWindow(nullptr, &localData);
    Salvik::InitSalvik(nullptr, &localData);
    setWindowTitle(tr("LiveView"));
    setWindowIcon(QIcon(":/VexaGUIToolkit/Images/Camera.svg"));
    createTitle();
    addDownloads();
    addTitleButton("Minimise", tr("Minimise"), [this] { showMinimized(); });
    addTitleButton("Close", tr("Close"), [this] { close(); });
    createPane();
    answerPane();
    arrange();
    listCameras();
}

void SinglePane::createPane()
{
    pane = new CStreamPlayWindow(everyAction<LivePane::ActionType>(),
                                 everyAction<VexaPlayWindow::PlaybackMenuParam::PlaybackActionType>(), this,
                                 nullptr, this, true, 1);
    pane->SetLayoutPaneCount(1);
    pane->SetDisplayRatio(VexaPlayWindow::PictureRatio);
    pane->SetShowToolBar(true);
    pane->SetEmptyHint(tr("ChooseACamera"));
    ptzPanel = new CPTZControlWnd(this, false, false, true);
    connect(ptzPanel, &CPTZControlWnd::SignalNeedGetAbilityFromDevice, ptzPanel,
            &CPTZControlWnd::GetAbilityFromDevice);
    ptzPanel->ShowFunctionArea(true);
    auto* const binding = new CPlayWindowsPtzMgr(this);
    binding->SetPTZControlWnd(ptzPanel);
    binding->SetPlayWindows({pane});
    pane->Select();
}

/** Does what the pane leaves to its owner. */
void SinglePane::answerPane()
{
    connect(&Keel::CSingleton<ostrel::AlarmTransfer>::Instance(), &ostrel::AlarmTransfer::signalAlarmState,
            pane, &LivePane::OnUpdateAlarmState);
    connect(pane, &LivePane::signalStreamChangedLiveView, this, [this](const std::string& id) {
        // The other stream would end a recording.
        if (pane->GetLiveViewController()->IsRecord())
            pane->Messages().note(pane->Messages().text("SavingCompleted;GetTheStreamAgainToTakeEffect"));
        else
            pane->StartLiveView(id, vexacore::Stream::ChosenByPreview);
    });
    connect(pane, &LivePane::SignalShowStreamState, this, &SinglePane::showStatus);
    connect(pane, &LivePane::SignalShowStreamConfig, this, &SinglePane::openSettings);

    // Where a camera was chosen from, its key would be typed.
    connect(pane, &LivePane::streamKeyAsked, cameras, [this] {
        // A key request that comes while the keyboard is elsewhere leaves the focus alone.
        if (cameras->hasFocus()) pane->TypeStreamKey();
    });
    // Another click on the camera takes the keyboard back to the list.
    for (const auto clicked : {&QTreeWidget::clicked, &QTreeWidget::doubleClicked})
        connect(cameras, clicked, pane, &LivePane::TypeStreamKey);

    // So that a click on the same camera shows it again.
    connect(pane, &LivePane::SignalPlayClosedByBtn, cameras, [this] { cameras->setCurrentItem(nullptr); });
}

void SinglePane::arrange()
{
    cameras->setHeaderHidden(true);
    cameras->setFixedWidth(260);
    ptzPanel->setFixedWidth(340);
    // Adding the widgets to this layout makes the window their parent, including the list, which
    // was created without one.
    auto* const row = new QHBoxLayout(this);
    row->setSpacing(1);
    row->addWidget(cameras);
    row->addWidget(pane, 1);
    row->addWidget(ptzPanel);
    // Runs only when the current row changes, by mouse, keyboard or code. With no row, or an
    // area's row, the id is empty and no live view is started. Microphones are looked up first, so
    // an id found in that map never reaches StartLiveView.
    connect(cameras, &QTreeWidget::currentItemChanged, this, [this](const QTreeWidgetItem* item) {
        const std::string id = item ? item->data(0, idRole).toString().toStdString() : std::string();
        if (microphones.contains(id))
            pane->GetAudioStreamPlayWnd()->StartAudioPreview(id);
        else if (!id.empty())
            pane->StartLiveView(id, vexacore::Stream::ChosenByPreview);
    });
}

// Left to QWidget, the children would be deleted only after this body and after the members, when
// both libraries are shut down and FindElement has lost its map. Deleting them by hand keeps
// microphones and localData alive for as long as pane, panel and libraries may use them.
SinglePane::~SinglePane()
{
    // The pane still asks for its camera while it ends.
    delete pane;
    delete ptzPanel;
    Salvik::UninitSalvik();
    VexaPlayWindow::UninitPlayWindow();
}

void SinglePane::resizeEvent(QResizeEvent* event)
{
    // Keeps the row clear of the title, which lies over the window outside the layout. The height
    // is asked for anew each time, as titleHeight is virtual.
    layout()->setContentsMargins(0, titleHeight(), 0, 0);
    TitledWindow::resizeEvent(event);
}

// The plain pointer passes on no ownership: the map keeps a microphone alive, while a camera has
// to be held by something other than the temporary shared pointer used here. An id that neither
// side knows gives null. The cast gives both branches one type, which the conditional operator
// needs.
vexacore::IElement* SinglePane::FindElement(const std::string& id)
{
    const auto microphone = microphones.find(id);
    return microphone == microphones.end()
               ? static_cast<vexacore::IElement*>(world::World::instance().camera(id).get())
               : microphone->second.get();
}

void SinglePane::showStatus(const std::string& id)
{
    const auto camera = world::World::instance().camera(id);
    if (!camera) return;
    // One copy of the settings, so that all lines of the note describe the same moment.
    const world::CameraSettings now = camera->settings();
    const QStringList lines{QString::fromStdString(now.name), now.online ? tr("Online") : tr("Offline"),
                            QString::fromStdString(now.address),
                            QString::fromStdString(now.device.strVersion)};
    VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowInformationAtScreenRightBottom(
        lines.join("\n"), this, false);
}

void SinglePane::openSettings(const std::string& id)
{
    const auto camera = world::World::instance().camera(id);
    if (!camera) return;
    const QString page = "http://" + QString::fromStdString(camera->settings().address);
    // The callback may run when the window is gone; QPointer is null then, where a captured this
    // would dangle. tr is static and needs no object.
    VexaGUIToolkit::StartDesktopOpener("xdg-open", {page}, [window = QPointer(this), page] {
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
            tr("PageNotOpened%1").arg(page), window);
    });
}

void SinglePane::listCameras()
{
    // The first camera that is online, in the order of the areas: with offline, online, online it
    // is the second. It stays null when none is online, and then nothing plays until a row is
    // chosen.
    QTreeWidgetItem* first = nullptr;
    for (const world::Area& area : world::World::instance().areas()) {
        auto* const group = new QTreeWidgetItem(cameras, {QString::fromStdString(area.name)});
        group->setIcon(0, QIcon(":/VexaGUIToolkit/Images/Area.svg"));
        // Without ItemIsSelectable an area is only a heading that can be opened and closed.
        group->setFlags(Qt::ItemIsEnabled);
        for (const auto& camera : area.cameras) {
            auto* const item = new QTreeWidgetItem(group, {QString::fromStdString(camera->GetElementName())});
            const bool online = camera->IsOnline();
            item->setIcon(0, QIcon(online ? ":/VexaGUIToolkit/Images/Camera.svg"
                                          : ":/VexaGUIToolkit/Images/CameraOffline.svg"));
            item->setData(0, idRole, QString::fromStdString(camera->GetElementID()));
            if (!first && online) first = item;
        }
        for (const auto& microphone : area.microphones) {
            // Shares ownership with the area. Should an id occur twice, the later microphone
            // replaces the earlier one in the map, though both get a row.
            microphones[microphone->id] = microphone;
            auto* const item = new QTreeWidgetItem(group, {QString::fromStdString(microphone->name)});
            item->setIcon(0, QIcon(":/VexaGUIToolkit/Images/Microphone.svg"));
            item->setData(0, idRole, QString::fromStdString(microphone->id));
        }
    }
    for (QTreeWidgetItemIterator each(cameras); *each; ++each)
        (*each)->setToolTip(0, VexaGUIToolkit::PlainTip((*each)->text(0)));
    cameras->expandAll();
    // Starts the picture through the currentItemChanged handler, so pane and connection must exist
    // by now.
    if (first) cameras->setCurrentItem(first);
}
