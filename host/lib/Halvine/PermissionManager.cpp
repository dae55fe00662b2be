#include <Halvine/PermissionManager.h>

#include "host/world/World.h"

namespace Halvine
{

bool CPermissionManager::verityResPermission(int, int right, const std::string& resourceId, QWidget*, int)
{
    return world::World::instance().session.allows(right, resourceId);
}

bool CPermissionManager::verityFunPermission(int, int, QWidget*, int)
{
    // Only rights on cameras can be refused on the simulated site.
    return true;
}

} // namespace Halvine
