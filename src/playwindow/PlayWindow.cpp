#include "PlayWindow.h"

#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/logical/PublicSignalManager.h"

namespace VexaPlayWindow
{

void InitPlayWindow(vexacore::IGroupManager* groupManager, vexacore::ILocalDataManager* localDataManager)
{
    CPlayWindowContext& context = CPlayWindowContext::Instance();
    context.SetGroupManager(groupManager);
    context.SetLocalDataManager(localDataManager);
    CPublicSignalManager::CreateInstance();
}

void UninitPlayWindow()
{
    // The hub unsubscribes through the managers, so it goes before them.
    CPublicSignalManager::DestroyInstance();
    CPlayWindowContext& context = CPlayWindowContext::Instance();
    context.SetLocalDataManager(nullptr);
    context.SetGroupManager(nullptr);
}

const char* GetPlayWindowVersion() { return "3.0.0.0"; }

} // namespace VexaPlayWindow
