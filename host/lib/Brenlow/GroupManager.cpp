/*
 * Shows the simulated site as groups of elements: an area is a group, and its cameras and doors
 * are the elements. Everything is looked up in World at the time of the call and nothing is
 * cached, so a result tells how the site stood then. Cameras are handed out as the shared objects
 * of the site, while doors are wrapped anew for each list.
 */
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

namespace
{

/** A door of the site as the client's trees show it. */
class DoorElement : public IElement
{
public:
    // Takes copies of the door and of the area's id and name, so the element stays usable when the
    // area it was made from is gone.
    DoorElement(world::Door door, const world::Area& area)
        : door(std::move(door)), areaId(area.id), areaName(area.name)
    {
    }

    int GetElementType() const override { return IElement::Door; }
    std::string GetElementKey() const override { return door.id; }
    // The label is the name of the area, not that of the door.
    std::string GetElementLabel() const override { return areaName; }
    std::string GetElementID() const override { return door.id; }
    std::string GetElementName() const override { return door.name; }
    std::string GetElementCode() const override { return {}; }
    std::string GetGroupID() const override { return areaId; }
    // Doors come and go with the site; they don't change.
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}

private:
    const world::Door door;
    const std::string areaId;
    const std::string areaName;
};

} // namespace

std::shared_ptr<Group> CGroupManagerDeletage::FindGroup(const std::string& groupId) const
{
    const auto area = World::instance().area(groupId);
    // The group is a copy too, and null stands for an unknown id.
    return area ? std::make_shared<Group>(Group{area->id, area->name}) : nullptr;
}

std::vector<std::shared_ptr<IElement>> CGroupManagerDeletage::GetElements(const std::string& groupId) const
{
    const auto area = World::instance().area(groupId);
    if (!area) return {};
    // Cameras come first, then doors. Two calls give different objects for the same door, so
    // compare doors by their id and not by their pointer.
    std::vector<std::shared_ptr<IElement>> elements(area->cameras.begin(), area->cameras.end());
    for (const world::Door& door : area->doors)
        elements.push_back(std::make_shared<DoorElement>(door, *area));
    return elements;
}

std::shared_ptr<IElement> CGroupManagerDeletage::FindElement(const std::string& elementId) const
{
    // Searches the cameras; doors are reached through GetElements.
    return World::instance().camera(elementId);
}

std::shared_ptr<IElement> CGroupManagerDeletage::FindElement(const std::string& groupId,
                                                             const std::string& elementId) const
{
    const auto camera = World::instance().camera(elementId);
    // The camera must also belong to the group: one of area A that is asked for with area B gives
    // null, just like an unknown id.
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
