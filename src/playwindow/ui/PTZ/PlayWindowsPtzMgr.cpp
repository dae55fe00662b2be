#include "PlayWindowsPtzMgr.h"

#include "PTZControlWnd.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Vexacore/Camera.h>

#include <algorithm>

using VexaPlayWindow::CLiveViewEvent;

namespace
{

constexpr int panelWithoutPatrols = 4;

/** Whoever loses the picture can't steer until it is back. */
bool changesBinding(int state)
{
    constexpr int states[] = {CLiveViewEvent::Started,         CLiveViewEvent::Stopped,
                              CLiveViewEvent::StreamException, CLiveViewEvent::StreamNotObtained,
                              CLiveViewEvent::Reconnected,     CLiveViewEvent::FirstPicture};
    return std::ranges::count(states, state) > 0;
}

bool maySteer(const LivePane& window, const vexacore::ICamera& camera, QWidget* parent)
{
    using Permissions = Halvine::CPermissionManager;
    return window.IsLiveViewPlaying() &&
           Permissions::verityResPermission(Permissions::Camera, Permissions::Ptz, camera.GetElementID(),
                                            parent, Halvine::Silent);
}

} // namespace

CPlayWindowsPtzMgr::CPlayWindowsPtzMgr(QWidget* parent) : QObject(parent) {}

void CPlayWindowsPtzMgr::SetPTZControlWnd(CPTZControlWnd* pWnd)
{
    if (panel && panel != pWnd) {
        if (followed) followed->SetPTZControlWnd(nullptr);
        panel->SetCamera(nullptr, {});
    }
    panel = pWnd;
    bind();
}

void CPlayWindowsPtzMgr::SetPlayWindows(const QVector<LivePane*>& vecWindows)
{
    for (LivePane* window : windows)
        if (window) window->disconnect(this);
    windows.clear();
    if (!vecWindows.contains(followed)) follow(nullptr);
    for (LivePane* window : vecWindows) {
        if (!window) continue;
        windows << window;
        connect(window, &LivePane::SignalPlayWindowSelected, this, [this, window] { follow(window); });
        connect(window, &LivePane::SignalUpdateLiveViewState, this,
                [this, window](const CLiveViewEvent& event) {
                    if (window == followed && changesBinding(event.GetState())) bind();
                });
        connect(window, &QObject::destroyed, this, [this, window] {
            if (followed && followed != window) return;
            followed = nullptr;
            bind();
        });
    }
}

void CPlayWindowsPtzMgr::follow(LivePane* window)
{
    // It ends what it does with the camera while the panel still has it.
    if (followed && followed != window) followed->SetPTZControlWnd(nullptr);
    followed = window;
    bind();
}

void CPlayWindowsPtzMgr::bind()
{
    if (!panel) return;
    vexacore::ICamera* const camera = followed ? followed->GetPreviewCamera() : nullptr;
    panel->SetFishEyeMode(followed && followed->isFisheyeViewShown());
    if (camera) {
        panel->SetPatrolFrameVisible(true, camera->GetLogInfo().iPTZPanelKind != panelWithoutPatrols);
        panel->SetCamera(camera, followed->GetLiveViewController()->GetRuvexSession());
    } else {
        panel->SetCamera(nullptr, {});
    }
    panel->EnablePanel(camera && maySteer(*followed, *camera, qobject_cast<QWidget*>(parent())));
    if (followed) followed->SetPTZControlWnd(panel);
}
