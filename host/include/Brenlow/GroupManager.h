/*
 * Declares a group manager that adds no data members to its interface, so the areas and cameras it
 * hands out, and the observers it is given, are kept elsewhere.
 */
#pragma once

#include <Vexacore/GroupManager.h>

namespace brenlow
{

/** A way to the client's areas and cameras. All delegates show the same site. */
class CGroupManagerDeletage : public vexacore::IGroupManager
{
public:
    // By value: changing the returned list changes only the caller's copy.
    std::vector<vexacore::Group> GetAllGroups() const override;
    std::shared_ptr<vexacore::Group> FindGroup(const std::string& groupId) const override;
    std::vector<std::shared_ptr<vexacore::IElement>> GetElements(const std::string& groupId) const override;
    std::shared_ptr<vexacore::IElement> FindElement(const std::string& elementId) const override;
    // Both ids are plain strings, so the compiler won't notice a swap: the area's comes first.
    std::shared_ptr<vexacore::IElement> FindElement(const std::string& groupId,
                                                    const std::string& elementId) const override;
    void AddObserver(vexacore::IGroupManagerObserver* observer) override;
    void RemoveObserver(vexacore::IGroupManagerObserver* observer) override;
};

} // namespace brenlow
