#pragma once

#include "playwindow/controller/PTZ/PTZCfgManager.h"

#include <QFrame>
#include <QTimer>

#include <array>

class CPTZControlWnd;
class QPushButton;

/**
 * The function buttons of the PTZ panel: light, wiper, heaters and the like, and the modes in which the user works on
 * the picture. A button with a frame is on. What the camera takes long for runs in the background, and its button
 * changes with the answer.
 */
class PTZFunctionArea : public QFrame
{
    Q_OBJECT
public:
    /** How the user works on the picture. */
    enum Mode
    {
        Position3D,
        ManualTrack,
        RegionalExposure,
        RegionalFocus,
        ManualPersonTrack,
        ModeCount
    };

    explicit PTZFunctionArea(CPTZControlWnd& panel);

    /** Forgets what was on at the previous camera. */
    void cameraChanged();
    /** Asks the camera what is on. */
    void refresh();
    void showLight();
    void showWiper();
    void askForHeater(VexaPlayWindow::Heater heater);
    /** Switches a heater over and waits for the device, after the question and with the messages of its button. False
        when it stays as it was. */
    bool toggleHeater(VexaPlayWindow::Heater heater);
    /** Only shows it: the mode was entered or left on the picture. */
    void showMode(Mode mode, bool on);

private:
    using Heater = VexaPlayWindow::Heater;
    struct Function
    {
        const char* name;
        const char* toolTip;
        void (PTZFunctionArea::*run)();
    };
    static const Function functions[];

    /** Buttons whose two pictures take turns while their function runs. */
    enum Animated
    {
        Light,
        Wiper,
        LensHeater,
        HeadHeater,
        AnimatedCount
    };
    struct Animation
    {
        QPushButton* button = nullptr;
        QTimer timer;
        bool second = false;
    };

    void addButton(const Function& function, int place);
    void connectAnswers();
    /** Tells the user that this device can't do it. */
    void refuse();
    void showAnimated(Animated function, bool on);
    void animate(Animated function);

    void toggleLight();
    void toggleWiper();
    void focusOnce();
    void resetLens();
    void openMenu();
    void toggleOneTouchPatrol();
    void park();
    void synchronizeFOV();
    void measureDistance();
    void switchCruiseLock();
    void showCruiseLock(int seconds);
    void showCruiseLockAnswer(bool done, uint error, int secondsBefore);
    void toggleFaceCapture();
    void showFaceCapture(bool on);
    void askToSwitchLensHeater() { askToSwitch(Heater::Lens); }
    void askToSwitchHeadHeater() { askToSwitch(Heater::PanTilt); }
    void askToSwitch(Heater heater);
    void switchHeater(Heater heater, bool wasOn, uint error);
    /** Asks the user before a heater is switched on. */
    bool maySwitch(Heater heater, bool wasOn, uint error);
    void showHeaterAnswer(Heater heater, bool on, uint error);
    void showResult(VexaPlayWindow::AsyncResult request, bool done);

    template <Mode mode>
    void toggle();
    void setMode(Mode mode, bool on);
    void enterIfSupported(Mode mode, bool supported);

    CPTZControlWnd& panel;
    std::array<Animation, AnimatedCount> animations;
    QPushButton* cruiseLock;
    QTimer lockPoll;
    std::array<bool, ModeCount> modes{};
    bool oneTouchPatrol = false;
    bool faceCapture = false;
    /** Heaters that the camera is busy with, so that a double click doesn't switch them twice. */
    std::array<bool, 2> switching{};
};
