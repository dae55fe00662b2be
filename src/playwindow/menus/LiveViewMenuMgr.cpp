#include "LiveViewMenuMgr.h"

#include "LiveViewMenuTables.h"
#include "StreamTypes.h"
#include "playwindow/logical/PlayWindowContext.h"

#include <VexaGUIToolkit/Menu.h>
#include <Vexacore/Camera.h>
#include <Vexacore/LocalData.h>

#include <QActionGroup>
#include <QWidget>
#include <algorithm>

using namespace VexaGUIToolkit;
using Type = CLiveViewMenuMgr::LiveViewActionType;

namespace
{

constexpr int wideEntriesWindow = 34;
} // namespace

CLiveViewMenuMgr::CLiveViewMenuMgr(QWidget* parent)
    : QObject(parent), window(parent), entries(parent, "CLiveViewMenuMgr", LiveViewMenu::switches)
{
    qRegisterMetaType<LiveViewActionType>("CLiveViewMenuMgr::LiveViewActionType");
    qRegisterMetaType<CheckActionType>("CLiveViewMenuMgr::CheckActionType");
    qRegisterMetaType<ManualThermomrtryActionType>("CLiveViewMenuMgr::ManualThermomrtryActionType");
}

void CLiveViewMenuMgr::CreateMenu(QList<LiveViewActionType> types)
{
    instantPlayback = types.contains(Type::InstantPlayback);
    if (types.isEmpty()) {
        suppressed = true;
        return;
    }
    for (const LiveViewMenu::SubMenu& plan : LiveViewMenu::subMenus)
        if (types.contains(plan.holder) && !subMenus.contains(plan.holder)) makeSubMenu(plan);
    suppressed = false;
    if (menu) return;
    makeMainMenu(types);
    emit menuCreated();
}

void CLiveViewMenuMgr::makeSubMenu(const LiveViewMenu::SubMenu& plan)
{
    using LiveViewMenu::SubMenu;

    auto* subMenu = subMenus[plan.holder] = new CMenu(window);
    auto* group = plan.kind == SubMenu::OneOf ? new QActionGroup(subMenu) : nullptr;
    for (const MenuEntry& item : plan.items) {
        CAction* action = entries.make(item, plan.kind == SubMenu::Checks || plan.kind == SubMenu::OneOf);
        connect(action, &QAction::triggered, this, plan.chosen);
        if (plan.kind == SubMenu::Actions) entries.add(item.number, action);
        if (group) group->addAction(action);
        subMenu->addAction(action);
    }
    if (plan.holder == Type::StreamType)
        connect(subMenu, &QMenu::aboutToShow, this, &CLiveViewMenuMgr::UpdateStreamTypeChecked);
}

void CLiveViewMenuMgr::makeMainMenu(const QList<LiveViewActionType>& types)
{
    menu = new CMenu(window);
    menu->setObjectName("liveViewMenu");
    if (windowType == wideEntriesWindow) menu->setStyleSheet("QMenu::item { padding: 10px 30px; }");

    bool needsSeparator = false;
    for (const MenuEntry& plan : LiveViewMenu::entries) {
        const auto type = Type(plan.number);
        if (type == Type::None) {
            if (needsSeparator) menu->addSeparator();
            needsSeparator = false;
        } else if (type == Type::Extra) {
            if (extraAction) menu->addAction(extraAction);
        } else if (types.contains(type) || plan.flags & LiveViewMenu::AlwaysMade) {
            makeEntry(plan);
            needsSeparator |= !(plan.flags & LiveViewMenu::NoSeparator);
        }
    }
}

void CLiveViewMenuMgr::makeEntry(const MenuEntry& plan)
{
    const auto type = Type(plan.number);
    CAction* action = entries.add(plan);
    if (!(plan.flags & LiveViewMenu::OutsideMenu)) menu->addAction(action);

    if (type == Type::BallLinkage) {
        makeBallLinkMenu();
    } else if (CMenu* subMenu = subMenus.value(type)) {
        action->setMenu(subMenu);
    } else if (plan.flags & LiveViewMenu::Toggles) {
        action->setCheckable(true);
        connect(action, &QAction::triggered, this, &CLiveViewMenuMgr::OnActionToggled);
    } else {
        connect(action, &QAction::triggered, this, &CLiveViewMenuMgr::OnActionTriggered);
    }
    // Joins the entry once there are channels to choose from: nobody can choose an entry with an empty menu.
    if (type == Type::TwoWayAudio) subMenus[type] = new CMenu(window);
}

void CLiveViewMenuMgr::makeBallLinkMenu()
{
    auto* modes = new CAction(tr("Open"), window);
    modes->setMenu(subMenus[Type::BallLinkage]);
    auto* close = new CAction(tr("close") + tr("Vexa-Core_Client.ManualBallLink.button"), window);
    connect(close, &QAction::triggered, this, &CLiveViewMenuMgr::onCloseBallLinkActionTriggered);

    auto* linkMenu = new CMenu(window);
    linkMenu->addActions({modes, close});
    find(Type::BallLinkage)->setMenu(linkMenu);
}

void CLiveViewMenuMgr::ShowMenu(const QPoint& position)
{
    if (!menu || suppressed) return;
    const QAction* tracking = GetAction(Type::AutoTracking);
    if (tracking && tracking->isVisible()) emit SignalMenuShow();
    menu->exec(position);
}

QAction* CLiveViewMenuMgr::GetAction(LiveViewActionType type) const
{
    if (type == Type::CaptureModes || (type == Type::InstantPlayback && !instantPlayback)) return nullptr;
    return find(type);
}

bool CLiveViewMenuMgr::GetActionState(LiveViewActionType type) const
{
    const bool keepsState = type == Type::PtzControl || type == Type::DigitalZoom;
    const QAction* action = keepsState ? GetAction(type) : nullptr;
    return action && action->data().toBool();
}

bool CLiveViewMenuMgr::ContainsAction(QAction* action) const
{
    return menu && menu->actions().contains(action);
}

QAction* CLiveViewMenuMgr::GetFirstAction() const
{
    if (!menu) return nullptr;
    const QList<QAction*> held = menu->actions();
    const auto first =
        std::ranges::find_if(held, [](QAction* action) { return qobject_cast<CAction*>(action); });
    return first == held.end() ? nullptr : *first;
}

QAction* CLiveViewMenuMgr::findItem(LiveViewActionType holder, int number) const
{
    const CMenu* subMenu = subMenus.value(holder);
    if (!subMenu) return nullptr;
    const QList<QAction*> items = subMenu->actions();
    const auto item = std::ranges::find(items, number, MenuEntries::numberOf);
    return item == items.end() ? nullptr : *item;
}

CMenu* CLiveViewMenuMgr::GetInstantPlaybackMenu() const
{
    return instantPlayback ? subMenus.value(Type::InstantPlayback) : nullptr;
}

CMenu* CLiveViewMenuMgr::GetTwoWayAudioMenu() const
{
    return talking ? subMenus.value(Type::TwoWayAudio) : nullptr;
}

CMenu* CLiveViewMenuMgr::GetStreamTypeMenu() const { return subMenus.value(Type::StreamType); }

void CLiveViewMenuMgr::OnActionTriggered(bool)
{
    if (sender()) emit SignalLiveViewActionTriggered(Type(MenuEntries::numberOf(sender())), -1, 1);
}

void CLiveViewMenuMgr::OnPlaybackTriggered(bool)
{
    if (instantPlayback)
        emit SignalLiveViewActionTriggered(Type::InstantPlayback, MenuEntries::numberOf(sender()), 1);
}

void CLiveViewMenuMgr::OnActionToggled(bool bToggle)
{
    emit SignalLiveViewActionToggled(Type(MenuEntries::numberOf(sender())), bToggle);
}

void CLiveViewMenuMgr::OnCheckActionTriggered(bool bChecked)
{
    emit SignalLiveViewCheckActionTriggered(CheckActionType(MenuEntries::numberOf(sender())), bChecked);
}

void CLiveViewMenuMgr::OnManualThermometryActionTriggered(bool bChecked)
{
    emit SignalLiveManualThermometryCheckActionTriggered(
        ManualThermomrtryActionType(MenuEntries::numberOf(sender())), bChecked);
}

void CLiveViewMenuMgr::OnDoorActionTriggered(bool)
{
    emit SignalDoorActionTriggered(Type(MenuEntries::numberOf(sender())));
}

void CLiveViewMenuMgr::onStreamTypeActionTriggered(bool)
{
    emit siganlStreamTyperActionTriggered(MenuEntries::numberOf(sender()));
}

void CLiveViewMenuMgr::onBallLinkActionTriggered(bool)
{
    emit SignalBallLinkActionTriggered(BallLinkActionType(MenuEntries::numberOf(sender())));
}

void CLiveViewMenuMgr::onCloseBallLinkActionTriggered(bool)
{
    SetBallLinkMode(int(BallLinkActionType::Close));
    emit SignalBallLinkActionTriggered(BallLinkActionType::Close);
}

void CLiveViewMenuMgr::SetLiveViewState(bool running) { showState(Type::LiveView, running); }
void CLiveViewMenuMgr::SetRecordState(bool recording) { showState(Type::Recording, recording); }
void CLiveViewMenuMgr::SetAlternateRecordState(bool recording)
{
    showState(Type::ToolbarRecording, recording);
}
void CLiveViewMenuMgr::SetPTZControlState(bool on) { showState(Type::PtzControl, on); }
void CLiveViewMenuMgr::SetDigitalZoomState(bool on) { showState(Type::DigitalZoom, on); }
void CLiveViewMenuMgr::SetIPVoiceTalkState(bool talking) { showState(Type::IpVoiceTalk, talking); }
void CLiveViewMenuMgr::SetAnalogVoiceTalkState(bool talking) { showState(Type::AnalogVoiceTalk, talking); }
void CLiveViewMenuMgr::SetSoundState(bool on) { showState(Type::Sound, on); }
void CLiveViewMenuMgr::SetPanoramicViewState(bool on) { showState(Type::PanoramicView, on); }
void CLiveViewMenuMgr::SetFisheyeState(bool open) { showState(Type::Fisheye, open); }
void CLiveViewMenuMgr::SetTemperatureInfoState(bool shown) { showState(Type::TemperatureInfo, shown); }
void CLiveViewMenuMgr::SetShieldedAreaState(bool shown) { showState(Type::ShieldedArea, shown); }
void CLiveViewMenuMgr::SetExhaustInfoState(bool shown) { showState(Type::ExhaustInfo, shown); }
void CLiveViewMenuMgr::SetAutoTrackingState(bool offerEnable) { showState(Type::AutoTracking, offerEnable); }
void CLiveViewMenuMgr::SetElecState(bool bOpen) { showState(Type::ElectricLock, bOpen); }
void CLiveViewMenuMgr::SetSirenState(bool bOpen) { showState(Type::AlarmLamp, bOpen); }

void CLiveViewMenuMgr::SetTwoWayAudioState(bool talking)
{
    showState(Type::TwoWayAudio, talking);
    SetTwoWayAudioTalking(talking);
}

void CLiveViewMenuMgr::SetManualThermometryState(bool on)
{
    if (!GetAction(Type::ManualThermometry)) return;
    showState(Type::ManualThermometry, on);
    manualThermometry = on;
}

void CLiveViewMenuMgr::SetSmartRuleState(int state)
{
    if (state == 0 || state == 1) showState(Type::SmartRule, state);
}

void CLiveViewMenuMgr::SetActionEnabled(LiveViewActionType type, bool enabled)
{
    if (QAction* action = GetAction(type)) action->setEnabled(enabled);
}

void CLiveViewMenuMgr::SetActionVisible(LiveViewActionType type, bool visible)
{
    if (QAction* action = GetAction(type)) action->setVisible(visible);
}

void CLiveViewMenuMgr::SetCameraStatusText(const QString& text)
{
    if (QAction* action = GetAction(Type::CameraStatus)) action->setText(text);
}

void CLiveViewMenuMgr::SetInstantPlaybackText(const QString& text)
{
    if (QAction* action = GetAction(Type::InstantPlayback)) action->setText(text);
}

void CLiveViewMenuMgr::UpdateCancelAlarmText() { showState(Type::CancelAlarm, true); }

void CLiveViewMenuMgr::SetFireCheckActionsChecked(bool checked)
{
    if (const CMenu* fireMenu = subMenus.value(Type::FireSource))
        for (QAction* item : fireMenu->actions()) item->setChecked(checked);
}

void CLiveViewMenuMgr::SetBallLinkMode(int mode)
{
    QAction* manual = findItem(Type::BallLinkage, int(BallLinkActionType::Manual));
    QAction* automatic = findItem(Type::BallLinkage, int(BallLinkActionType::Automatic));
    if (!manual || !automatic) return;

    switch (BallLinkActionType(mode)) {
    case BallLinkActionType::None:
        automatic->setChecked(false);
        [[fallthrough]];
    case BallLinkActionType::Close:
        manual->setChecked(false);
        break;
    case BallLinkActionType::Manual:
        manual->setChecked(true);
        break;
    case BallLinkActionType::Automatic:
        automatic->setChecked(true);
        break;
    }
}

void CLiveViewMenuMgr::SetCamera(vexacore::ICamera* camera)
{
    this->camera = camera;
    // Whoever chose an entry for the last camera must not hit the next one.
    if (camera && std::exchange(lastCameraId, camera->GetElementID()) != camera->GetElementID()) {
        for (CMenu* subMenu : subMenus) subMenu->close();
        if (menu) menu->close();
    }
    const CMenu* streams = GetStreamTypeMenu();
    if (!camera || !streams) return;

    // Cameras behind the consumer cloud have three streams, which go by their quality.
    static constexpr const char* qualities[] = {"HighDefinition", "Fluent", "Balanced"};
    const bool cloud = camera->GetDeviceData().iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    for (const StreamType& type : StreamType::all()) {
        QAction* action = findItem(Type::StreamType, type.menuItem);
        if (type.stream < int(std::size(qualities)))
            action->setText(tr(cloud ? qualities[type.stream] : type.menuText));
        else
            action->setVisible(!cloud);
    }
}

void CLiveViewMenuMgr::SetStreamTypeChecked(int streamType)
{
    if (QAction* item = findItem(Type::StreamType, streamType)) item->setChecked(true);
}

void CLiveViewMenuMgr::UpdateStreamTypeChecked()
{
    if (!camera) return;
    const vexacore::StreamSetting setting = camera->GetStreamSetting();
    const StreamType* type = StreamType::ofStream(setting.iStreamType);
    if (setting.bAutoChangeStreamType)
        SetStreamTypeChecked(StreamType::automaticItem);
    else if (type)
        SetStreamTypeChecked(type->menuItem);
}

void CLiveViewMenuMgr::UpdateSmartRuleText()
{
    if (!camera) return;
    const int state = camera->GetLogInfo().iSmartRuleState;
    if (state == 0 || state == 1) {
        showState(Type::SmartRule, state == 0); // offers the opposite of what the camera shows now
    } else if (const auto* config = VexaPlayWindow::CPlayWindowContext::Instance().GetVideoSystemConfig();
               config && state == -1) {
        camera->SetSmartRuleEnabled(config->IsSmartRuleShown());
    }
}

void CLiveViewMenuMgr::SetAudioChannelCount(unsigned count)
{
    CMenu* channels = subMenus.value(Type::TwoWayAudio);
    if (!channels || count == audioChannels) return;

    audioChannels = count;
    for (QAction* channel : channels->actions()) delete channel;
    for (unsigned number = 1; count >= 2 && number <= count; ++number) {
        auto* channel = new CAction(tr("ChannelRKQ33T39") + QString::number(number), window);
        connect(channel, &QAction::triggered, this, [this, number] {
            if (!talking) emit SignalLiveViewActionTriggered(Type::TwoWayAudio, -1, number);
        });
        channels->addAction(channel);
    }
    offerAudioChannels();
}

void CLiveViewMenuMgr::SetTwoWayAudioTalking(bool talking)
{
    if (!GetAction(Type::TwoWayAudio)) return;
    this->talking = talking;
    offerAudioChannels();
}

void CLiveViewMenuMgr::offerAudioChannels()
{
    const bool choice = !talking && audioChannels >= 2;
    find(Type::TwoWayAudio)->setMenu(choice ? subMenus[Type::TwoWayAudio] : nullptr);
}

void CLiveViewMenuMgr::SetRemoteConfigMenu(bool split)
{
    CAction* config = find(Type::RemoteConfig);
    if (!config) return;

    disconnect(config, &QAction::triggered, this, &CLiveViewMenuMgr::OnActionTriggered);
    config->setMenu(nullptr);
    delete subMenus.take(Type::RemoteConfig);
    if (!split) {
        connect(config, &QAction::triggered, this, &CLiveViewMenuMgr::OnActionTriggered);
        return;
    }

    auto* choices = subMenus[Type::RemoteConfig] = new CMenu(window);
    for (const MenuEntry& plan : LiveViewMenu::remoteConfigEntries) {
        if (!entries.contains(plan.number))
            connect(entries.add(plan), &QAction::triggered, this, &CLiveViewMenuMgr::OnActionTriggered);
        choices->addAction(entries.find(plan.number));
    }
    config->setMenu(choices);
}

void CLiveViewMenuMgr::SetExtraAction(QAction* action)
{
    if (menu && extraAction) menu->removeAction(extraAction);
    extraAction = action;
    if (!action) return;
    MenuEntries::setNumber(action, int(Type::Extra));
    if (menu) menu->addAction(action);
}

void CLiveViewMenuMgr::insertFirst(LiveViewActionType type)
{
    QAction* action = GetAction(type);
    QAction* first = GetFirstAction();
    if (action && first && !ContainsAction(action)) menu->insertAction(first, action);
}

void CLiveViewMenuMgr::removeFromMenu(LiveViewActionType type)
{
    if (menu && GetAction(type)) menu->removeAction(GetAction(type));
}

void CLiveViewMenuMgr::AddElecLockAction() { insertFirst(Type::ElectricLock); }
void CLiveViewMenuMgr::RemoveElecLockAction() { removeFromMenu(Type::ElectricLock); }
void CLiveViewMenuMgr::AddSirenAction() { insertFirst(Type::AlarmLamp); }
void CLiveViewMenuMgr::RemoveSirenAction() { removeFromMenu(Type::AlarmLamp); }
