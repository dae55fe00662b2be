/*
 * Keeps the controller's state in one place, behind its pointer to Parts, and makes that state the
 * observer of the preview it owns. Library events come in through UpdatePreviewState and go out as
 * signals of the owner; the other methods work on the records and flags kept here.
 */
#pragma once

#include "CameraCycle.h"
#include "LiveViewController.h"
#include "LiveViewMenuState.h"
#include "PreviewMedia.h"
#include "StreamFaultFilter.h"

#include <Salvik/PreviewICamera.h>
#include <Vexacore/Camera.h>

/** What a live-view controller is made of. */
struct CLiveViewController::Parts : Salvik::CPreviewObserver
{
    Parts(CLiveViewController& owner, QObject* window, QWidget* videoSurface, CLiveViewMenuMgr* menuManager,
          CLiveViewControllerPlugin* plugin);
    ~Parts() override;

    /** On the preview library's thread. */
    void UpdatePreviewState(const Param& param) override;

    vexacore::ICamera* findCamera(const std::string& id) const;
    bool isShown(const std::string& cameraId) const;
    void loadCameraData(const vexacore::ICamera& camera);
    int streamFor(int wanted) const;
    void reportFault(const CLiveViewEvent& event, const vexacore::ICamera& camera);
    void restartAfter(const CLiveViewEvent& event, vexacore::ICamera& camera);
    void reconnected(const CLiveViewEvent& event, vexacore::ICamera* camera);
    void offerMenu(vexacore::ICamera* camera);

    CLiveViewController& owner;
    QPointer<QWidget> window;
    QPointer<QWidget> videoSurface;
    CLiveViewControllerPlugin* plugin;

    /* Declared before cycle and media because both are constructed from it, and members are built
       in the order of their declaration. */
    Salvik::CPreviewICamera preview;
    VexaPlayWindow::CameraCycle cycle{preview};
    VexaPlayWindow::PreviewMedia media;
    VexaPlayWindow::LiveViewMenuState menu;
    VexaPlayWindow::StreamFaultFilter faults;
    /* Empty until loadCameraData fills both records; streamFor and the menu read them. */
    vexacore::CameraChannelData channel;
    vexacore::CameraDeviceData device;
    bool eagle = false;
    /** Whoever listens knows of the camera on show. */
    bool told = false;
    bool reconnecting = false;
};
