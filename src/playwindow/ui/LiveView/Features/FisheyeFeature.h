#pragma once

#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/media/SavedMedia.h"
#include "playwindow/ui/LiveView/PaneFeature.h"

#include <Pantavo/Pantavo.h>

#include <QObject>
#include <QPointer>
#include <QTimer>

class LivePane;

/**
 * Opens a view before the picture of a fisheye camera that looks at a part of it. While it is open, the PTZ panel turns
 * the view in place of the camera, and keeps its presets and cruises.
 */
class FisheyeFeature : public QObject, public PaneFeature
{
    Q_OBJECT

public:
    explicit FisheyeFeature(LivePane& pane);
    ~FisheyeFeature() override;

    bool isOpen() const { return view; }
    /** Saves what the view shows, as a picture of the camera. */
    void takePicture();
    /** Asks how the camera hangs, under the mouse. */
    void showMountTypes();

    std::vector<PaneAction> actions() override;
    void stopping() override { close(); }
    void panelBound(CPTZControlWnd* panel) override;
    void laidOut(const QRect& picture) override;

signals:
    void opened(bool open);

private:
    void showState();
    void markCruise();
    void open();
    void close();
    void connectPanel();
    void turn(int command, int speed);
    void storePreset(int index);
    void callPreset(int index);
    void startCruise();
    void saveMountType(pantavo::MountType::Type type);

    LivePane& pane;
    VexaPlayWindow::SavedMedia media;
    VexaPlayWindow::DeviceTasks tasks;
    QPointer<pantavo::Pantavo> view;
    QPointer<CPTZControlWnd> panel;
    /** Repeats the step of a button that is held. */
    QTimer held;
    pantavo::PTZCtrlCmd::Cmd command = pantavo::PTZCtrlCmd::Up;
    int speed = 1;
    /** The number of the patrol that the view was last told to run. */
    int cruise = 0;
};
