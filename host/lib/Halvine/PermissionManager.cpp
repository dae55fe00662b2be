/*
 * Asks the session whether the user has a right and, if not, shows a failure note unless the
 * caller passes Silent. The answer itself is returned unchanged either way.
 */
#include <Halvine/PermissionManager.h>

#include "host/world/World.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

namespace Halvine
{

namespace
{

bool tellIfRefused(bool allowed, QWidget* parent, int way)
{
    if (!allowed && way != Silent)
        VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
            CPermissionManager::tr("TheUserHasNoPermission"), parent);
    return allowed;
}

} // namespace

// The first argument is not used: the right and the resource's id decide alone.
bool CPermissionManager::verityResPermission(int, int right, const std::string& resourceId, QWidget* parent,
                                             int way)
{
    return tellIfRefused(world::World::instance().session.allows(right, resourceId), parent, way);
}

bool CPermissionManager::verityFunPermission(int kind, int right, QWidget* parent, int way)
{
    return tellIfRefused(world::World::instance().session.allowsFunction(kind, right), parent, way);
}

} // namespace Halvine
