#pragma once

#include "Camera.h"

#include <memory>

namespace vexacore
{

/** An area of the site. */
struct Group
{
    std::string id;
    std::string name;
};

/** Told when areas and their elements come, change and go. A removal is told after it has happened. */
class IGroupManagerObserver : public IBaseObserver
{
public:
    struct Param
    {
        enum Change : std::int32_t
        {
            GroupAdded,
            GroupChanged,
            /** Its elements go with it, without a notice of their own. */
            GroupRemoved,
            ElementAdded,
            ElementChanged,
            ElementRemoved
        };

        Change change = GroupAdded;
        std::string groupId;
        /** Empty for a change of the area itself. */
        std::string elementId;
    };

    virtual void UpdateGroupManager(const Param& param) = 0;
};

/** The site's areas with their cameras and doors. Callable from any thread. */
class IGroupManager
{
public:
    virtual ~IGroupManager() = default;

    virtual std::vector<Group> GetAllGroups() const = 0;
    /** Null when there is none. */
    virtual std::shared_ptr<Group> FindGroup(const std::string& groupId) const = 0;
    virtual std::vector<std::shared_ptr<IElement>> GetElements(const std::string& groupId) const = 0;
    /** Null when the site holds none, or no longer. */
    virtual std::shared_ptr<IElement> FindElement(const std::string& elementId) const = 0;
    virtual std::shared_ptr<IElement> FindElement(const std::string& groupId,
                                                  const std::string& elementId) const = 0;

    virtual void AddObserver(IGroupManagerObserver* observer) = 0;
    virtual void RemoveObserver(IGroupManagerObserver* observer) = 0;
};

} // namespace vexacore
