#include <Brenlow/GroupManager.h>

#include <Brenlow/ClientLogic.h>

#include "host/world/World.h"

namespace brenlow
{
using vexacore::Group;
using vexacore::IElement;
using world::World;

std::vector<Group> CGroupManagerDeletage::GetAllGroups() const
{
    std::vector<Group> groups;
    for (const world::Area& area : World::instance().areas()) groups.push_back({area.id, area.name});
    return groups;
}

std::shared_ptr<Group> CGroupManagerDeletage::FindGroup(const std::string& groupId) const
{
    for (const Group& group : GetAllGroups())
        if (group.id == groupId) return std::make_shared<Group>(group);
    return nullptr;
}

std::vector<std::shared_ptr<IElement>> CGroupManagerDeletage::GetElements(const std::string& groupId) const
{
    for (const world::Area& area : World::instance().areas())
        if (area.id == groupId) return {area.cameras.begin(), area.cameras.end()};
    return {};
}

std::shared_ptr<IElement> CGroupManagerDeletage::FindElement(const std::string& elementId) const
{
    return World::instance().camera(elementId);
}

std::shared_ptr<IElement> CGroupManagerDeletage::FindElement(const std::string& groupId,
                                                             const std::string& elementId) const
{
    const auto camera = World::instance().camera(elementId);
    return camera && camera->GetGroupID() == groupId ? camera : nullptr;
}

void CGroupManagerDeletage::AddObserver(vexacore::IGroupManagerObserver* observer)
{
    World::instance().addObserver(observer);
}

void CGroupManagerDeletage::RemoveObserver(vexacore::IGroupManagerObserver* observer)
{
    World::instance().removeObserver(observer);
}

// The simulated site is reached directly, so nobody logs in to the cloud.
bool CCloudP2PManager::isQeloConnectLogin() { return false; }

} // namespace brenlow
