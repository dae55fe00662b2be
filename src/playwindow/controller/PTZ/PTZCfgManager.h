#pragma once

#include "PTZBinding.h"
#include "playwindow/logical/DeviceTasks.h"

#include <QObject>

#include <functional>
#include <map>

namespace VexaPlayWindow
{

/** Which request signalAsyncResultFinished answers. */
enum class AsyncResult : int
{
    OneKeyFocus = 0,
    ResetLens = 1,
    Menu = 2,
    OneTouchPatrol = 3,
    OneTouchPark = 4,
    SynchronizeFOV = 5
};

/** Both heaters are switched alike. */
enum class Heater
{
    Lens,
    PanTilt
};

/**
 * What one panel asks of its camera. Answers come as signals on the GUI thread, with the last error that the request
 * left, and only while the panel still shows the camera that was asked: of any other one only the failures are told.
 * Requests wait for each other in the order of the calls, whether or not their caller waits for them. GUI thread only.
 */
class CPTZCfgManager : public QObject
{
    Q_OBJECT
public:
    /** AtOnce, the answer has been given when the call returns. */
    enum class When
    {
        AtOnce,
        InBackground
    };
    using enum When;

    /** The requests without arguments, for PostTask. */
    struct Kind
    {
        enum : int
        {
            GetDeicingState = 0,
            GetManualFaceSnapStatus = 1,
            GetManualPTDeicingStatus = 2,
            GetAutomaticCruiseStatus = 3,
            ChangeDeicing = 4,
            ChangePTDeicing = 5,
            SetAutomaticCruise = 6,
            SetOneKeyFocus = 7,
            SetPTZResetPostion = 8,
            SetMenu = 9,
            SetRegionalExposure = 10,
            SetRegionalFocus = 11
        };
    };

    /** Drops the answers that are still to come. Null takes the camera away. */
    void SetBinding(std::shared_ptr<PTZBinding> next);
    /** Stops what PTZControl has started. */
    void StopMoving();

    /** False without a camera, or for a kind that there isn't. */
    bool PostTask(int kind);
    void GetDeicingState(When when = AtOnce);
    void GetManualFaceSnapStatus(When when = AtOnce);
    void GetManualPTDeicingStatus(When when = AtOnce);
    void GetAutomaticCruiseStatus(When when = AtOnce);
    /** These two only read the state, for whoever wants to change it. */
    void ChangeDeicing(When when = AtOnce);
    void ChangePTDeicing(When when = AtOnce);
    void SetAutomaticCruise(When when = AtOnce);
    void SetOneKeyFocus(When when = AtOnce);
    void SetPTZResetPostion(When when = AtOnce);
    void SetMenu(When when = AtOnce);
    /** These two ask whether the camera can do it. */
    void SetRegionalExposure(When when = AtOnce);
    void SetRegionalFocus(When when = AtOnce);

    void ManualPersonTrack(When when = AtOnce);
    void PostManualPersonTrackTask() { ManualPersonTrack(InBackground); }
    void ManualRanging(bool on, When when = AtOnce);
    void PostManualRangingTask(bool on) { ManualRanging(on, InBackground); }
    void OneLightHouse(bool on, int seconds, When when = AtOnce);
    void PostOneLightHouseTask(bool on, int seconds) { OneLightHouse(on, seconds, InBackground); }
    void OneTouchCurise(bool on, When when = AtOnce);
    void PostOneTouchCuriseTask(bool on) { OneTouchCurise(on, InBackground); }
    /** Switching on always passes through off. */
    void SetBallLinkState(bool on, When when = AtOnce);
    void PostSetBallLinkStateTask(bool on) { SetBallLinkState(on, InBackground); }
    void SetManualFaceSnapStatus(bool on, When when = AtOnce);
    void PostSetManualFaceSnapTask(bool on) { SetManualFaceSnapStatus(on, InBackground); }
    void SynchronizeFOV(bool on, When when = AtOnce);
    void PostSynchronizeFOVTask(bool on) { SynchronizeFOV(on, InBackground); }

    /** What moves is stopped when the panel turns to another camera; a stop that fails is repeated. */
    void PTZControlWithRuvex(unsigned code, bool stop, int speed, const std::string& session,
                             When when = AtOnce);
    void PostPTZControlWithRuvexTask(unsigned code, bool stop, int speed, const std::string& session)
    {
        PTZControlWithRuvex(code, stop, speed, session, InBackground);
    }
    void PTZControl(unsigned code, bool stop, int speed) { PTZControlWithRuvex(code, stop, speed, {}); }
    void PostPTZControlTask(unsigned code, bool stop, int speed)
    {
        PTZControlWithRuvex(code, stop, speed, {}, InBackground);
    }

    void PostSetDeicingTask(Heater heater, bool on);
    /** Asks for how long the head is still locked; a device that doesn't tell gives no answer. Does
     *  nothing while an earlier call waits. */
    void PostLockTimeTask();

signals:
    void singalGetDeicingStateFinished(bool on);
    void signalManualFaceSnapStatusFinished(bool on);
    void signalManualPTDeicingStatusFinished(bool on);
    void signalAutomaticCruiseStateFinished(int state);
    /** The second value is the one that was sent. */
    void signalSetManualFaceSnapFinished(bool done, bool on);
    /** The lock time is the one from before the switch. */
    void signalSetAutomaticCruiseFinished(bool done, uint error, int lockTime);
    /** Whether the heater was on when the switch was asked for. Nothing has been switched yet. */
    void signalChangeDeicingFinished(bool on, uint error);
    void signalChangePTDeicingFinished(bool on, uint error);
    /** 0 when done, else the device's error. */
    void signalSetDeicingFinished(VexaPlayWindow::Heater heater, bool on, uint error);
    void signalLockTimeFinished(int seconds);
    void signalAsyncResultFinished(VexaPlayWindow::AsyncResult request, bool done);
    void signalShowErrorInfo(const QString& text);
    /** The panel had turned to another camera before this one refused what it was told to do. */
    void signalFailedElsewhere(const QString& cameraName);
    void signalSetManualPersonTrackFinished(bool supported, const QString& text);
    void signalSetRegionalExposureFinished(bool supported);
    void signalRegionalFocusFinished(bool supported);
    void signalPTZControlFinished(bool done, bool stop);

private:
    using ReadState = int (Salvik::CPTZCtrlStream::*)(unsigned& error);

    /** How a request went that changes something. Most tell only whether it was done. */
    struct Outcome
    {
        Outcome(bool done = false) : done(done) {}

        bool done;
        bool supported = true;
        unsigned error = 0;
        int lockTime = -1;
    };
    using Order = std::function<Outcome(PTZBinding& camera)>;
    using Teller = std::function<void(const Outcome&)>;

    /** The device gets such work in the order of the calls. */
    void post(Order work, Teller answer, When when);
    /** The same for what moves the camera. */
    void move(Order work, Teller answer, When when);
    void order(const std::string& queue, Order work, Teller answer, When when);
    Teller tell(AsyncResult request);
    /** Asks what changes nothing. */
    template <class Question, class Answer>
    void ask(Question question, Answer answer, When when);
    void askReading(ReadState read, std::function<void(int state, unsigned error)> answer, When when);

    std::shared_ptr<PTZBinding> binding;
    DeviceTasks questions;
    DeviceTasks orders;
    /** What PTZControl has started, by its kind. */
    std::map<int, PTZMovement> movements;
    bool asksLockTime = false;
};

} // namespace VexaPlayWindow
