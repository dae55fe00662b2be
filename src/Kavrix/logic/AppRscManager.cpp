/*
 * Creates the managers shared by the panels and starts the play window and Salvik libraries with
 * them.
 */
#include "AppRscManager.h"

#include "playwindow/PlayWindow.h"

#include <Brenlow/GroupManager.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>

namespace Kavrix
{

std::shared_ptr<vexacore::IGroupManager> CAppRscManager::GetGroupManager()
{
    // Made on first demand, because the camera tree may ask before Init does; both then get the
    // same one.
    if (!groupManager) groupManager = std::make_shared<brenlow::CGroupManagerDeletage>();
    return groupManager;
}

void CAppRscManager::Init()
{
    if (initialised) return;
    initialised = true;
    localDataManager = std::make_shared<ostrel::CLocalDataManagerDelegate>();
    // The libraries get raw pointers, so the members here must keep the managers alive.
    VexaPlayWindow::InitPlayWindow(GetGroupManager().get(), localDataManager.get());
    Salvik::InitSalvik(nullptr, localDataManager.get());
}

void CAppRscManager::Uninit()
{
    VexaPlayWindow::UninitPlayWindow();
    Salvik::UninitSalvik();
}

} // namespace Kavrix
