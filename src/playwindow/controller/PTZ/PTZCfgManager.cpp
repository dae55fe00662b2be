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
    questions.forget();
    asksLockTime = false;
}

void CPTZCfgManager::post(Order work, Teller answer)
{
    if (binding) order(binding->deviceId, std::move(work), std::move(answer));
}

void CPTZCfgManager::move(Order work, Teller answer)
{
    if (binding) order(binding->movements, std::move(work), std::move(answer));
}

void CPTZCfgManager::order(const std::string& queue, Order work, Teller answer)
{
    orders.order(
        queue, [work = std::move(work), asked = binding] { return work(*asked); },
        [this, answer = std::move(answer), asked = binding](const Outcome& outcome) {
            if (asked == binding)
                answer(outcome);
            else if (!outcome.done)
                emit signalFailedElsewhere(QString::fromStdString(asked->camera.load()->GetElementName()));
        });
}

CPTZCfgManager::Teller CPTZCfgManager::tell(AsyncResult request)
{
    return [this, request](const Outcome& outcome) { emit signalAsyncResultFinished(request, outcome.done); };
}

template <class Question, class Answer>
void CPTZCfgManager::ask(Question question, Answer answer)
{
    if (binding)
        questions.ask(
            binding->deviceId, [question, asked = binding] { return question(*asked); }, answer);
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
         self.post(
             [](PTZBinding& camera) {
                 Outcome outcome;
                 outcome.done = camera.stream.SetAutomaticCruise(outcome.error, outcome.lockTime);
                 return outcome;
             },
             [&self](const Outcome& outcome) {
                 emit self.signalSetAutomaticCruiseFinished(outcome.done, outcome.error, outcome.lockTime);
             });
     }},
    {SetOneKeyFocus,
     [](auto& self) {
         self.post([](PTZBinding& camera) { return camera.stream.FocusOnePush(); },
                   self.tell(AsyncResult::OneKeyFocus));
     }},
    {SetPTZResetPostion,
     [](auto& self) {
         self.post([](PTZBinding& camera) { return camera.stream.ResetLens(); },
                   self.tell(AsyncResult::ResetLens));
     }},
    {SetMenu,
     [](auto& self) {
         self.post([](PTZBinding& camera) { return camera.openMenu(); }, self.tell(AsyncResult::Menu));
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
        [this](const Outcome& outcome) {
            if (!outcome.done)
                emit signalShowErrorInfo(tr("Vexa-Core_Client.56273f04728b47c8ab498605e029bc4f.msg"));
        });
}

void CPTZCfgManager::PostOneLightHouseTask(bool on, int seconds)
{
    const auto work = [=](PTZBinding& camera) {
        return camera.unsentStops->replace(headMovementIf(on),
                                           [&] { return camera.stream.OneTouchLightHouse(on, seconds); });
    };
    move(work, tell(AsyncResult::OneTouchPark));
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
    move(work, tell(AsyncResult::OneTouchPatrol));
}

void CPTZCfgManager::PostSetBallLinkStateTask(bool on)
{
    post(
        [on](PTZBinding& camera) {
            camera.stream.SetLinkageStatus(false);
            return !on || camera.stream.SetLinkageStatus(true);
        },
        [](auto&) {});
}

void CPTZCfgManager::PostSetManualFaceSnapTask(bool on)
{
    post([on](PTZBinding& camera) { return camera.stream.SetManualFaceSnap(on); },
         [this, on](const Outcome& outcome) { emit signalSetManualFaceSnapFinished(outcome.done, on); });
}

void CPTZCfgManager::PostSynchronizeFOVTask(bool on)
{
    post(
        [on](PTZBinding& camera) {
            Outcome outcome;
            outcome.supported = camera.stream.SupportSynchronizeFOV();
            outcome.done = outcome.supported && camera.stream.SetSynchronizeFOV(on);
            return outcome;
        },
        [this](const Outcome& outcome) {
            if (!outcome.supported)
                emit signalShowErrorInfo(QCoreApplication::translate("QObject", "ControllingPTZFailed"));
            else
                emit signalAsyncResultFinished(AsyncResult::SynchronizeFOV, outcome.done);
        });
}

void CPTZCfgManager::PostPTZControlTask(unsigned code, bool stop, int speed)
{
    move([=](PTZBinding& camera) { return camera.stream.Control(code, stop, speed); },
         [this, stop](const Outcome& outcome) { emit signalPTZControlFinished(outcome.done, stop); });
}

void CPTZCfgManager::PostPTZControlWithRuvexTask(unsigned code, bool stop, int speed,
                                                 const std::string& session)
{
    move([=](PTZBinding& camera) { return camera.stream.Control(session, code, stop, speed); },
         [this, stop](const Outcome& outcome) { emit signalPTZControlFinished(outcome.done, stop); });
}

void CPTZCfgManager::PostSetDeicingTask(Heater heater, bool on)
{
    post(
        [=](PTZBinding& camera) {
            Outcome outcome;
            if (heater == Heater::Lens)
                outcome.error = static_cast<unsigned>(camera.stream.SetManualDeicingStatus(on));
            else
                camera.stream.SetManualPTDeicingStatus(outcome.error, on);
            outcome.done = outcome.error == 0;
            return outcome;
        },
        [=, this](const Outcome& outcome) { emit signalSetDeicingFinished(heater, on, outcome.error); });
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
