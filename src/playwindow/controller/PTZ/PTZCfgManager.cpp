#include "PTZCfgManager.h"

#include "PTZCommands.h"

#include <Morvant/PTZAbilities.h>

#include <QCoreApplication>

namespace VexaPlayWindow
{
namespace
{

/** What a device tells about a setting, with the error of its answer. */
struct Reading
{
    int state = 0;
    unsigned error = 0;
};

} // namespace

void CPTZCfgManager::SetBinding(std::shared_ptr<PTZBinding> next)
{
    binding = std::move(next);
    tasks.forget();
    asksLockTime = false;
}

template <class Work, class Answer>
void CPTZCfgManager::post(Work work, Answer answer)
{
    if (binding)
        tasks.order(
            binding->deviceId, [work, asked = binding] { return work(*asked); }, answer);
}

/** As post, for what moves the camera: its stop waits for nothing but its start. */
template <class Work>
void CPTZCfgManager::move(Work work, std::function<void(bool)> answer)
{
    if (binding)
        tasks.order(
            "movements " + binding->id, [work, asked = binding] { return work(*asked); }, answer);
}

template <class Question, class Answer>
void CPTZCfgManager::ask(Question question, Answer answer)
{
    if (binding)
        tasks.ask(
            binding->deviceId, [question, asked = binding] { return question(*asked); }, answer);
}

/** A request whose outcome is only whether it was done. */
template <class Work>
void CPTZCfgManager::postFor(AsyncResult request, Work work)
{
    post(work, [this, request](bool done) { emit signalAsyncResultFinished(request, done); });
}

void CPTZCfgManager::askReading(ReadState read, std::function<void(int, unsigned)> answer)
{
    ask(
        [read](PTZBinding& camera) {
            Reading got;
            got.state = (camera.stream.*read)(got.error);
            return got;
        },
        [answer](const Reading& got) { answer(got.state, got.error); });
}

/** A request that has no arguments, with the signal that brings its answer. */
struct CPTZCfgManager::Request
{
    Kind kind;
    void (*start)(CPTZCfgManager& self);
};

const CPTZCfgManager::Request CPTZCfgManager::requests[] = {
    {GetDeicingState,
     [](auto& self) {
         self.askReading(&Salvik::CPTZCtrlStream::GetManualDeicingStatus, [&self](int state, unsigned) {
             emit self.singalGetDeicingStateFinished(state == 1);
         });
     }},
    {GetManualFaceSnapStatus,
     [](auto& self) {
         self.ask(
             [](PTZBinding& camera) {
                 bool on = false;
                 return camera.stream.GetManualFaceSnap(on) && on;
             },
             [&self](bool on) { emit self.signalManualFaceSnapStatusFinished(on); });
     }},
    {GetManualPTDeicingStatus,
     [](auto& self) {
         self.askReading(&Salvik::CPTZCtrlStream::GetManualPTDeicingStatus, [&self](int state, unsigned) {
             emit self.signalManualPTDeicingStatusFinished(state == 1);
         });
     }},
    {GetAutomaticCruiseStatus,
     [](auto& self) {
         self.askReading(&Salvik::CPTZCtrlStream::GetAutomaticCruiseState, [&self](int state, unsigned) {
             emit self.signalAutomaticCruiseStateFinished(state);
         });
     }},
    {ChangeDeicing,
     [](auto& self) {
         self.askReading(&Salvik::CPTZCtrlStream::GetManualDeicingStatus, [&self](int state, unsigned error) {
             emit self.signalChangeDeicingFinished(state == 1, error);
         });
     }},
    {ChangePTDeicing,
     [](auto& self) {
         self.askReading(&Salvik::CPTZCtrlStream::GetManualPTDeicingStatus,
                         [&self](int state, unsigned error) {
                             emit self.signalChangePTDeicingFinished(state == 1, error);
                         });
     }},
    {SetAutomaticCruise,
     [](auto& self) {
         struct Switched
         {
             bool done = false;
             unsigned error = 0;
             int lockTime = -1;
         };
         self.post(
             [](PTZBinding& camera) {
                 Switched got;
                 got.done = camera.stream.SetAutomaticCruise(got.error, got.lockTime);
                 return got;
             },
             [&self](const Switched& got) {
                 emit self.signalSetAutomaticCruiseFinished(got.done, got.error, got.lockTime);
             });
     }},
    {SetOneKeyFocus,
     [](auto& self) {
         self.postFor(AsyncResult::OneKeyFocus,
                      [](PTZBinding& camera) { return camera.stream.FocusOnePush(); });
     }},
    {SetPTZResetPostion,
     [](auto& self) {
         self.postFor(AsyncResult::ResetLens, [](PTZBinding& camera) { return camera.stream.ResetLens(); });
     }},
    {SetMenu,
     [](auto& self) {
         self.postFor(AsyncResult::Menu, [](PTZBinding& camera) { return camera.openMenu(); });
     }},
    {SetRegionalExposure,
     [](auto& self) {
         self.ask([](PTZBinding& camera) { return camera.stream.IsSupportRegionalExposure(); },
                  [&self](bool supported) { emit self.signalSetRegionalExposureFinished(supported); });
     }},
    {SetRegionalFocus,
     [](auto& self) {
         self.ask([](PTZBinding& camera) { return camera.stream.IsSupportRegionalFocus(); },
                  [&self](bool supported) { emit self.signalRegionalFocusFinished(supported); });
     }},
};

bool CPTZCfgManager::PostTask(int kind)
{
    const auto* request = std::ranges::find(requests, kind, &Request::kind);
    if (!binding || request == std::end(requests)) return false;
    request->start(*this);
    return true;
}

void CPTZCfgManager::PostManualPersonTrackTask()
{
    struct Answer
    {
        bool told = false;
        bool supported = false;
    };
    ask(
        [](PTZBinding& camera) {
            Morvant::ManualPersonTrackCap ability{""};
            std::uint32_t error = 0;
            const bool told = Morvant::ConfigCapXML::getManualPersonTrackCap(ability, error, camera.login());
            return Answer{told, ability.bSupport};
        },
        [this](const Answer& got) {
            const QString reason = !got.told        ? tr("FailedToGetDeviceMorvant")
                                   : !got.supported ? tr("ItIsNotSupportedByTheDevice")
                                                    : QString();
            emit signalSetManualPersonTrackFinished(got.told && got.supported, reason);
        });
}

void CPTZCfgManager::PostManualRangingTask(bool on)
{
    if (!binding) return;
    if (binding->login() == -1) {
        Keel::Error::SetLastError({50, SDK_DEV_NETWORK_FAIL_CONNECT});
        emit signalShowErrorInfo(tr("ConnectionFailedDeviceOff-lineOrConnectionTimeout"));
        return;
    }
    post(
        [on](PTZBinding& camera) {
            std::uint32_t error = 0;
            if (Morvant::ConfigCapXML::SetManualRangingXML(on, error, camera.login(), camera.channel))
                return true;
            Keel::Error::SetLastError({50, static_cast<std::int32_t>(error)});
            return false;
        },
        [this](bool done) {
            if (!done) emit signalShowErrorInfo(tr("Vexa-Core_Client.56273f04728b47c8ab498605e029bc4f.msg"));
        });
}

void CPTZCfgManager::PostOneLightHouseTask(bool on, int seconds)
{
    const auto work = [=](PTZBinding& camera) {
        return camera.unsentStops->replace(headMovementIf(on),
                                           [&] { return camera.stream.OneTouchLightHouse(on, seconds); });
    };
    move(work, [this](bool done) { emit signalAsyncResultFinished(AsyncResult::OneTouchPark, done); });
}

void CPTZCfgManager::PostOneTouchCuriseTask(bool on)
{
    const auto work = [on, asked = binding](PTZBinding& camera) {
        const bool done =
            camera.unsentStops->replace(headMovementIf(on), [&] { return camera.stream.OneTouchCurise(on); });
        if (done || on) return done;
        // The user may have gone on to another camera, and this one would patrol for ever. Kept before the next order
        // has its turn, which may begin a new patrol.
        camera.unsentStops->add(HeadMovement, {},
                                [](auto& stream, const auto&) { return stream.OneTouchCurise(false); });
        QMetaObject::invokeMethod(qApp, [asked] { RepeatUnsentStops(asked, {}); });
        return false;
    };
    move(work, [this](bool done) { emit signalAsyncResultFinished(AsyncResult::OneTouchPatrol, done); });
}

void CPTZCfgManager::PostSetBallLinkStateTask(bool on)
{
    post(
        [on](PTZBinding& camera) {
            camera.stream.SetLinkageStatus(false);
            if (on) camera.stream.SetLinkageStatus(true);
        },
        [] {});
}

void CPTZCfgManager::PostSetManualFaceSnapTask(bool on)
{
    post([on](PTZBinding& camera) { return camera.stream.SetManualFaceSnap(on); },
         [this, on](bool done) { emit signalSetManualFaceSnapFinished(done, on); });
}

void CPTZCfgManager::PostSynchronizeFOVTask(bool on)
{
    enum class Outcome
    {
        Unsupported,
        Failed,
        Done
    };
    post(
        [on](PTZBinding& camera) {
            if (!camera.stream.SupportSynchronizeFOV()) return Outcome::Unsupported;
            return camera.stream.SetSynchronizeFOV(on) ? Outcome::Done : Outcome::Failed;
        },
        [this](Outcome outcome) {
            if (outcome == Outcome::Unsupported)
                emit signalShowErrorInfo(QCoreApplication::translate("QObject", "ControllingPTZFailed"));
            else
                emit signalAsyncResultFinished(AsyncResult::SynchronizeFOV, outcome == Outcome::Done);
        });
}

void CPTZCfgManager::PostPTZControlTask(unsigned code, bool stop, int speed)
{
    move([=](PTZBinding& camera) { return camera.stream.Control(code, stop, speed); },
         [this, stop](bool done) { emit signalPTZControlFinished(done, stop); });
}

void CPTZCfgManager::PostPTZControlWithRuvexTask(unsigned code, bool stop, int speed,
                                                 const std::string& session)
{
    move([=](PTZBinding& camera) { return camera.stream.Control(session, code, stop, speed); },
         [this, stop](bool done) { emit signalPTZControlFinished(done, stop); });
}

void CPTZCfgManager::PostSetDeicingTask(Heater heater, bool on)
{
    post(
        [=](PTZBinding& camera) {
            if (heater == Heater::Lens)
                return static_cast<unsigned>(camera.stream.SetManualDeicingStatus(on));
            unsigned error = 0;
            camera.stream.SetManualPTDeicingStatus(error, on);
            return error;
        },
        [=, this](unsigned error) { emit signalSetDeicingFinished(heater, on, error); });
}

void CPTZCfgManager::PostLockTimeTask()
{
    if (!binding || asksLockTime) return;
    asksLockTime = true;
    ask(
        [](PTZBinding& camera) {
            Morvant::LockPTZXML lock{""};
            std::uint32_t error = 0;
            const bool told =
                Morvant::ConfigCapXML::GetLockPTZXML(lock, error, camera.login(), camera.channel);
            return told ? std::optional(lock.iLockTime) : std::nullopt;
        },
        [this](std::optional<int> seconds) {
            asksLockTime = false;
            if (seconds) emit signalLockTimeFinished(*seconds);
        });
}

} // namespace VexaPlayWindow
