/*
 * Turns a panel's requests into work for the camera's device and the results into signals. What
 * changes something goes through post or move into order, which queues it under the device or the
 * camera's movements; what only reads goes through ask. Background work holds the binding it was
 * started with, so an order goes on after SetBinding has put another in place, and its answer is
 * then compared with the current binding. StopMoving has to come before SetBinding, because it
 * sends to the camera bound at the time.
 */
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

// Questions are forgotten but orders are not: those still run for the old camera, and order tells
// their failures through signalFailedElsewhere.
void CPTZCfgManager::SetBinding(std::shared_ptr<PTZBinding> next)
{
    binding = std::move(next);
    questions.forget();
    // The answer that would have cleared this may just have been forgotten; left set, it would
    // keep PostLockTimeTask from asking the next camera.
    asksLockTime = false;
}

void CPTZCfgManager::post(Order work, Teller answer, When when)
{
    if (binding) order(binding->deviceId, std::move(work), std::move(answer), when);
}

void CPTZCfgManager::move(Order work, Teller answer, When when)
{
    if (binding) order(binding->movements, std::move(work), std::move(answer), when);
}

void CPTZCfgManager::order(const std::string& queue, Order work, Teller answer, When when)
{
    // AtOnce waits for the outcome and answers before returning, so the work is only borrowed by
    // reference; the queued path below has to own it.
    if (when == AtOnce)
        return answer(orders.finish(queue, [&work, asked = binding] { return work(*asked); }));
    orders.order(
        queue, [work = std::move(work), asked = binding] { return work(*asked); },
        [this, answer = std::move(answer), asked = binding](const Outcome& outcome) {
            // Compares bindings, not camera ids: when the panel has left a camera and come back,
            // it has a new binding, and the answer to an earlier order still counts as one from
            // elsewhere. Such a success is dropped silently.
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
void CPTZCfgManager::ask(Question question, Answer answer, When when)
{
    if (!binding) return;
    if (when == When::InBackground)
        return questions.ask(
            binding->deviceId, [question, asked = binding] { return question(*asked); }, answer);
    // Cleared so that an error found after the answer stems from this question and not from an
    // earlier call.
    Keel::Error::SetLastError({});
    answer(question(*binding));
}

// Packs state and error into one Reading, because ask hands a single result from the question to
// the answer. The member pointer picks which state is read.
void CPTZCfgManager::askReading(ReadState read, std::function<void(int, unsigned)> answer, When when)
{
    ask(
        [read](PTZBinding& camera) {
            Reading got;
            got.state = (camera.stream.*read)(got.error);
            return got;
        },
        [answer](const Reading& got) { answer(got.state, got.error); }, when);
}

// Looks the kind up in a table and starts its method in the background: 9 finds SetMenu, 12 finds
// nothing and gives false. True means only that the request was started; how it went comes with
// its signal.
bool CPTZCfgManager::PostTask(int kind)
{
    struct Request
    {
        int kind;
        void (CPTZCfgManager::*start)(When);
    };
    static constexpr Request requests[] = {
        {Kind::GetDeicingState, &CPTZCfgManager::GetDeicingState},
        {Kind::GetManualFaceSnapStatus, &CPTZCfgManager::GetManualFaceSnapStatus},
        {Kind::GetManualPTDeicingStatus, &CPTZCfgManager::GetManualPTDeicingStatus},
        {Kind::GetAutomaticCruiseStatus, &CPTZCfgManager::GetAutomaticCruiseStatus},
        {Kind::ChangeDeicing, &CPTZCfgManager::ChangeDeicing},
        {Kind::ChangePTDeicing, &CPTZCfgManager::ChangePTDeicing},
        {Kind::SetAutomaticCruise, &CPTZCfgManager::SetAutomaticCruise},
        {Kind::SetOneKeyFocus, &CPTZCfgManager::SetOneKeyFocus},
        {Kind::SetPTZResetPostion, &CPTZCfgManager::SetPTZResetPostion},
        {Kind::SetMenu, &CPTZCfgManager::SetMenu},
        {Kind::SetRegionalExposure, &CPTZCfgManager::SetRegionalExposure},
        {Kind::SetRegionalFocus, &CPTZCfgManager::SetRegionalFocus},
    };
    const auto* request = std::ranges::find(requests, kind, &Request::kind);
    if (!binding || request == std::end(requests)) return false;
    (this->*request->start)(InBackground);
    return true;
}

// Only a state of 1 is told as on; every other value counts as off, and the error is dropped.
void CPTZCfgManager::GetDeicingState(When when)
{
    askReading(
        &Salvik::CPTZCtrlStream::GetManualDeicingStatus,
        [this](int state, unsigned) { emit singalGetDeicingStateFinished(state == 1); }, when);
}

void CPTZCfgManager::GetManualFaceSnapStatus(When when)
{
    ask(
        [](PTZBinding& camera) {
            bool on = false;
            return camera.stream.GetManualFaceSnap(on) && on;
        },
        [this](bool on) { emit signalManualFaceSnapStatusFinished(on); }, when);
}

void CPTZCfgManager::GetManualPTDeicingStatus(When when)
{
    askReading(
        &Salvik::CPTZCtrlStream::GetManualPTDeicingStatus,
        [this](int state, unsigned) { emit signalManualPTDeicingStatusFinished(state == 1); }, when);
}

void CPTZCfgManager::GetAutomaticCruiseStatus(When when)
{
    askReading(
        &Salvik::CPTZCtrlStream::GetAutomaticCruiseState,
        [this](int state, unsigned) { emit signalAutomaticCruiseStateFinished(state); }, when);
}

// Reads the same state as GetDeicingState but tells the error too, under a signal of its own, so
// that a receiver can tell a failed reading from a heater that is off.
void CPTZCfgManager::ChangeDeicing(When when)
{
    askReading(
        &Salvik::CPTZCtrlStream::GetManualDeicingStatus,
        [this](int state, unsigned error) { emit signalChangeDeicingFinished(state == 1, error); }, when);
}

void CPTZCfgManager::ChangePTDeicing(When when)
{
    askReading(
        &Salvik::CPTZCtrlStream::GetManualPTDeicingStatus,
        [this](int state, unsigned error) { emit signalChangePTDeicingFinished(state == 1, error); }, when);
}

void CPTZCfgManager::SetAutomaticCruise(When when)
{
    post(
        [](PTZBinding& camera) {
            Outcome outcome;
            outcome.done = camera.stream.SetAutomaticCruise(outcome.error, outcome.lockTime);
            return outcome;
        },
        [this](const Outcome& outcome) {
            emit signalSetAutomaticCruiseFinished(outcome.done, outcome.error, outcome.lockTime);
        },
        when);
}

void CPTZCfgManager::SetOneKeyFocus(When when)
{
    post([](PTZBinding& camera) { return camera.stream.FocusOnePush(); }, tell(AsyncResult::OneKeyFocus),
         when);
}

void CPTZCfgManager::SetPTZResetPostion(When when)
{
    post([](PTZBinding& camera) { return camera.stream.ResetLens(); }, tell(AsyncResult::ResetLens), when);
}

void CPTZCfgManager::SetMenu(When when)
{
    post([](PTZBinding& camera) { return camera.openMenu(); }, tell(AsyncResult::Menu), when);
}

void CPTZCfgManager::SetRegionalExposure(When when)
{
    ask([](PTZBinding& camera) { return camera.stream.IsSupportRegionalExposure(); },
        [this](bool supported) { emit signalSetRegionalExposureFinished(supported); }, when);
}

void CPTZCfgManager::SetRegionalFocus(When when)
{
    ask([](PTZBinding& camera) { return camera.stream.IsSupportRegionalFocus(); },
        [this](bool supported) { emit signalRegionalFocusFinished(supported); }, when);
}

void CPTZCfgManager::ManualPersonTrack(When when)
{
    // Keeps a device that gave no answer apart from one that answered no, since each has its own
    // text for the user.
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
        },
        when);
}

void CPTZCfgManager::ManualRanging(bool on, When when)
{
    if (!binding) return;
    // Checked before the order is queued, so a camera without a login is refused at once, even in
    // the background; the last error is set first for receivers that read it in the signal.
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
            // The call returns its error by reference, so it has to be made the last error by hand
            // before the answer is told.
            Keel::Error::SetLastError({50, static_cast<std::int32_t>(error)});
            return false;
        },
        [this](const Outcome& outcome) {
            if (!outcome.done)
                emit signalShowErrorInfo(tr("Vexa-Core_Client.56273f04728b47c8ab498605e029bc4f.msg"));
        },
        when);
}

void CPTZCfgManager::OneLightHouse(bool on, int seconds, When when)
{
    const auto work = [=](PTZBinding& camera) {
        return camera.unsentStops->replace(headMovementIf(on),
                                           [&] { return camera.stream.OneTouchLightHouse(on, seconds); });
    };
    move(work, tell(AsyncResult::OneTouchPark), when);
}

void CPTZCfgManager::OneTouchCurise(bool on, When when)
{
    // Takes its own shared pointer besides the reference it is given, because RepeatLater may need
    // the binding after this order is over.
    const auto work = [on, asked = binding](PTZBinding& camera) {
        const bool done =
            camera.unsentStops->replace(headMovementIf(on), [&] { return camera.stream.OneTouchCurise(on); });
        if (done || on) return done;
        // The user may have gone on to another camera, and this one would patrol for ever. Kept before the next order
        // has its turn, which may begin a new patrol.
        RepeatLater(asked, HeadMovement, {},
                    [](auto& stream, const auto&) { return stream.OneTouchCurise(false); });
        return false;
    };
    move(work, tell(AsyncResult::OneTouchPatrol), when);
}

void CPTZCfgManager::SetBallLinkState(bool on, When when)
{
    post(
        [on](PTZBinding& camera) {
            camera.stream.SetLinkageStatus(false);
            return !on || camera.stream.SetLinkageStatus(true);
        },
        [](auto&) {}, when);
}

void CPTZCfgManager::SetManualFaceSnapStatus(bool on, When when)
{
    post([on](PTZBinding& camera) { return camera.stream.SetManualFaceSnap(on); },
         [this, on](const Outcome& outcome) { emit signalSetManualFaceSnapFinished(outcome.done, on); },
         when);
}

void CPTZCfgManager::SynchronizeFOV(bool on, When when)
{
    post(
        [on](PTZBinding& camera) {
            Outcome outcome;
            outcome.supported = camera.stream.SupportSynchronizeFOV();
            outcome.done = outcome.supported && camera.stream.SetSynchronizeFOV(on);
            return outcome;
        },
        [this](const Outcome& outcome) {
            // An unsupported camera gets a message instead of the signal. The text is looked up in
            // the QObject context, where tr would search the one of this class.
            if (!outcome.supported)
                emit signalShowErrorInfo(QCoreApplication::translate("QObject", "ControllingPTZFailed"));
            else
                emit signalAsyncResultFinished(AsyncResult::SynchronizeFOV, outcome.done);
        },
        when);
}

// Notes which movements run, so that a stop reaches the session in which its movement started.
// Under kind 21 a start of PanLeft (23) replaces one of TiltUp (21), and a stop of either takes
// the entry out; zoom, kind 0, is kept apart. Commands that aren't movements, such as GoToPreset,
// are sent without a note.
void CPTZCfgManager::PTZControlWithRuvex(unsigned code, bool stop, int speed, const std::string& session,
                                         When when)
{
    if (!binding) return;
    PTZMovement movement{int(code), speed, session};
    if (isMovement(movement.code)) {
        const int kind = movementKind(movement.code);
        // Noted before it begins, because the panel may turn to another camera meanwhile.
        if (!stop)
            movements[kind] = movement;
        else if (const auto last = movements.extract(kind))
            movement.session = last.mapped().session;
    }
    move([=, asked = binding](PTZBinding&) { return ControlMovement(asked, movement, stop); },
         [this, stop](const Outcome& outcome) { emit signalPTZControlFinished(outcome.done, stop); }, when);
}

void CPTZCfgManager::StopMoving()
{
    // Iterates over a copy, because each stop takes its entry out of movements during the call and
    // would invalidate the iterator.
    const auto running = movements;
    for (const auto& [kind, movement] : running)
        PostPTZControlWithRuvexTask(unsigned(movement.code), true, movement.speed, movement.session);
}

// The two heaters report differently: the lens call returns its error, the pan-tilt call writes it
// by reference. Both end up in outcome.error, and 0 there means done.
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
        [=, this](const Outcome& outcome) { emit signalSetDeicingFinished(heater, on, outcome.error); },
        InBackground);
}

void CPTZCfgManager::PostLockTimeTask()
{
    // One question at a time: the flag is set here and cleared by the answer or by SetBinding.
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
            // Cleared even without a lock time, or no later call would ask again.
            asksLockTime = false;
            if (seconds) emit signalLockTimeFinished(*seconds);
        },
        InBackground);
}

} // namespace VexaPlayWindow
