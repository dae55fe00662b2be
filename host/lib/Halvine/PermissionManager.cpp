#include <Halvine/PermissionManager.h>

#include "host/world/World.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

namespace Halvine
{

bool CPermissionManager::verityResPermission(int, int right, const std::string& resourceId, QWidget* parent,
                                             int way)
{
    const bool allowed = world::World::instance().session.allows(right, resourceId);
    if (!allowed && way != Silent)
        VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().ShowInformationAtScreenRightBottom(
            tr("TheUserHasNoPermission"), parent);
    return allowed;
}

bool CPermissionManager::verityFunPermission(int, int, QWidget*, int)
{
    // Only rights on cameras can be refused on the simulated site.
    return true;
}

} // namespace Halvine
