#include "DoorFeature.h"

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/logical/DeviceConfig.h"
#include "playwindow/ui/LiveView/Doors/LinkageAccessPoint.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Halvine/ErrorInfoMgr.h>
#include <JqNetSDK/JqNetSDK.h>
#include <Vexacore/Camera.h>

using namespace VexaPlayWindow;
using namespace VexaPlayWindow::CameraDevice;

namespace
{

using Type = CLiveViewMenuMgr::LiveViewActionType;

struct DoorEntry
{
    Type type;
    DoorCommand command;
};

/** In the order of the buttons in the dialog that links a door. */
constexpr DoorEntry doorEntries[] = {
    {Type::DoorOpen, DoorCommand::Open},
    {Type::DoorClose, DoorCommand::Close},
    {Type::DoorAlwaysOpen, DoorCommand::KeepOpen},
    {Type::DoorAlwaysClose, DoorCommand::KeepClosed},
};

struct LockEntry
{
    Type type;
    int lock;
    DoorCommand command;
};

constexpr LockEntry lockEntries[] = {
    {Type::OpenLock, 0, DoorCommand::Open},
    {Type::Lock1, 0, DoorCommand::Open},
    {Type::Lock2, 1, DoorCommand::Open},
    {Type::LockOpen, 0, DoorCommand::Open},
    {Type::LockClose, 0, DoorCommand::Close},
    {Type::LockAlwaysOpen, 0, DoorCommand::KeepOpen},
    {Type::LockRecover, 0, DoorCommand::KeepClosed},
};

} // namespace

/** What an alarm host calls its output, and what is told when it refuses to switch it. */
struct DoorFeature::Output
{
    Type entry;
    std::uint32_t kind;
    OtherStatus status;
    const char* onFailed;
    const char* offFailed;
    void (CLiveViewMenuMgr::*show)(bool);
};

namespace
{

constexpr DoorFeature::Output electricLock{Type::ElectricLock,
                                           1,
                                           OtherStatus::ElectricLock,
                                           "UnlockingTheElectricLockFailed",
                                           "LockingTheElectricLockFailed",
                                           &CLiveViewMenuMgr::SetElecState};
constexpr DoorFeature::Output alarmLamp{Type::AlarmLamp,
                                        4,
                                        OtherStatus::Siren,
                                        "TurningOnTheAlarmLampFailed",
                                        "TurningOffAlarmLampFailed",
                                        &CLiveViewMenuMgr::SetSirenState};

} // namespace

DoorFeature::DoorFeature(LivePane& pane) : pane(pane)
{
    QObject::connect(pane.GetMenu(), &CLiveViewMenuMgr::SignalDoorActionTriggered, &pane, [this](Type type) {
        const auto entry = std::ranges::find(doorEntries, type, &DoorEntry::type);
        if (entry != std::end(doorEntries)) operateDoor(entry->command);
    });
}

DoorFeature::~DoorFeature() { delete linking; }

std::vector<PaneAction> DoorFeature::actions()
{
    std::vector<PaneAction> actions = {
        {.type = Type::ElectricLock, .switchTo = [this](bool on) { switchOutput(electricLock, on); }},
        {.type = Type::AlarmLamp, .switchTo = [this](bool on) { switchOutput(alarmLamp, on); }},
        {Type::LinkAccessPoint, [this](auto&) { link(); }},
        {Type::DoorActions},
        {Type::Locks},
        {Type::LockOperations},
    };
    for (const LockEntry& entry : lockEntries)
        actions.push_back({entry.type, [this, &entry](auto&) { operateLock(entry.lock, entry.command); }});
    return actions;
}

void DoorFeature::started(vexacore::ICamera& camera)
{
    // A menu that is open stays so for the same camera, and keeps its entries.
    if (std::exchange(lastCameraId, camera.GetElementID()) != camera.GetElementID()) {
        offerLocks({});
        for (const Output& output : {electricLock, alarmLamp}) (pane.GetMenu()->*output.show)(false);
    }
    askForOutputs(camera);
    tasks.ask(deviceIdOf(camera), FindLocks(camera), [this](const LockOffer& offer) { offerLocks(offer); });
    offerDoors(camera);
}

void DoorFeature::askForOutputs(const vexacore::ICamera& camera)
{
    for (const Output& output : {electricLock, alarmLamp}) {
        if (!pane.GetMenu()->GetAction(output.entry)) continue;
        tasks.ask(
            deviceIdOf(camera),
            [login = camera.GetLoginHandle(0), status = output.status] { return otherStatus(login, status); },
            [this, show = output.show, before = outcomes](std::optional<bool> on) {
                // What was read before an order may come after its outcome.
                if (on && before == outcomes) (pane.GetMenu()->*show)(*on);
            });
    }
}

void DoorFeature::stopping()
{
    tasks.forget();
    if (linking) linking->reject();
}

void DoorFeature::menuOpens(vexacore::ICamera& camera) { offerDoors(camera); }

/** Whether there are doors to link is shown as it was last known, so that a slow platform doesn't hold up the menu. */
void DoorFeature::offerDoors(vexacore::ICamera& camera)
{
    pane.GetMenu()->SetActionVisible(Type::DoorActions, camera.GetLinkageDoorInfo().IsLinked());
    tasks.ask("platform", hasDoorDevices,
              [this](bool any) { pane.GetMenu()->SetActionVisible(Type::LinkAccessPoint, any); });
}

void DoorFeature::offerLocks(const LockOffer& offer)
{
    CLiveViewMenuMgr& menu = *pane.GetMenu();
    menu.SetActionVisible(Type::OpenLock, offer.kind == LockOffer::OneLock);
    menu.SetActionVisible(Type::Locks, offer.kind == LockOffer::SeveralLocks);
    menu.SetActionVisible(Type::LockOperations, offer.kind == LockOffer::Commands);
    for (const LockEntry& entry : lockEntries)
        if (entry.type >= Type::LockClose)
            menu.SetActionVisible(entry.type, offer.commands.contains(entry.command));
}

void DoorFeature::operateDoor(DoorCommand command)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    const vexacore::LinkageDoorInfo door = camera->GetLinkageDoorInfo();
    if (door.strDeviceId.empty() && door.strDoorGuid.empty()) return;
    order(*camera, door.strDeviceId.empty() ? door.strDoorGuid : door.strDeviceId,
          OperateDoor{door, command});
}

void DoorFeature::operateLock(int lock, DoorCommand command)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (camera) order(*camera, deviceIdOf(*camera), OperateLock(*camera, lock, command));
}

void DoorFeature::order(const vexacore::ICamera& camera, const std::string& device,
                        std::function<DoorReport()> work)
{
    orders.order(device, std::move(work), [this, camera = ShownElement(camera)](DoorReport report) {
        if (!report.text.isEmpty()) report.text.prepend(nameUnlessShown(camera));
        tell(report);
    });
}

void DoorFeature::tell(const DoorReport& report)
{
    const VexaPlayWindow::UserMessages& messages = pane.Messages();
    if (report.text.isEmpty()) return;
    report.success ? messages.note(report.text) : messages.noteFailure(report.text);
}

/** The answer may come after the pane has turned to another camera. */
QString DoorFeature::nameUnlessShown(const ShownElement& camera) const
{
    return pane.IsShowing(camera.id) ? QString() : camera.displayName() + ": ";
}

void DoorFeature::switchOutput(const Output& output, bool on)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    const auto work = [login = camera->GetLoginHandle(0), kind = output.kind, on] {
        if (SDK_DEV_AlarmHostAssistantControl(login, kind, 1, on)) return true;
        noteDeviceError("SDK_DEV_AlarmHostAssistantControl");
        return false;
    };
    orders.order(
        deviceIdOf(*camera), work, [this, &output, on, camera = ShownElement(*camera)](bool switched) {
            if (pane.IsShowing(camera.id)) {
                ++outcomes;
                (pane.GetMenu()->*output.show)(on == switched);
            }
            if (!switched)
                pane.Messages().noteFailureEvent(
                    nameUnlessShown(camera) + pane.Messages().text(on ? output.onFailed : output.offFailed) +
                    Halvine::CErrorInfoMgr::GetErrorInfo());
        });
}

void DoorFeature::link()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera || linking) return;
    const vexacore::LinkageDoorInfo door = camera->GetLinkageDoorInfo();
    linking = new CLinkageAccessPoint(&pane);
    linking->setAttribute(Qt::WA_DeleteOnClose);
    if (door.IsLinked()) linking->SetLinkageDoor({door.strAreaId, door.strDoorId});
    linking->SetDoorActionsVisible(pane.Kind().triesDoors);
    QObject::connect(linking, &CLinkageAccessPoint::signalDoorActionClicked, &pane,
                     [this](auto action) { operateDoor(doorEntries[action].command); });
    QObject::connect(linking, &QDialog::accepted, &pane, [this] { save(linking->GetLinkageDoor()); });
    linking->open();
}

void DoorFeature::save(const std::pair<std::string, std::string>& chosen)
{
    vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    vexacore::LinkageDoorInfo door = camera->GetLinkageDoorInfo();
    const bool same = chosen == std::pair(door.strAreaId, door.strDoorId);
    std::tie(door.strAreaId, door.strDoorId) = chosen;
    // These tell of the old door. Whoever keeps the camera fills them in for the new one.
    for (std::string* text : {&door.strAreaName, &door.strDeviceId, &door.strDoorName, &door.strDoorGuid})
        text->clear();
    const bool saved = same || camera->SetLinkageDoorInfo(door);
    tell({saved, pane.Messages().text(saved ? "Saved" : "SaveFailed")});
    offerDoors(*camera);
}
