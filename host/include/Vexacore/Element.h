#pragma once

#include "Records.h"

namespace vexacore
{

/** Root of everything that the client calls back. Whoever takes an observer away can rely on this: once the call
 *  returns, none of the observer's operations runs any more, and none starts. */
class IBaseObserver
{
public:
    virtual ~IBaseObserver() = default;
};

/** Told about changes of one element. */
class IElementObserver : public IBaseObserver
{
public:
    struct Param
    {
        enum State : std::int32_t
        {
            Changed = 1,
            OnlineChanged = 2,
            Removed = 13
        };

        std::string elementId;
        std::int32_t state = Changed;
    };

    virtual void UpdateElementState(const Param& param) = 0;
};

/** Anything that stands in an area: a camera, an analysis task, a door. An element that was removed stays valid for
 *  those who still hold its pointer; it is only no longer found. */
class IElement
{
public:
    enum ElementType : std::int32_t
    {
        Camera = 1,
        Door = 2,
        Task = 61,
        AudioInput = 62
    };

    virtual ~IElement() = default;

    virtual int GetElementType() const = 0;
    /** Empty for an element that the site doesn't hold. */
    virtual std::string GetElementKey() const = 0;
    /** The text that names the element's area in the operation log. */
    virtual std::string GetElementLabel() const = 0;
    virtual std::string GetElementID() const = 0;
    virtual std::string GetElementName() const = 0;
    /** The key that alarms carry. */
    virtual std::string GetElementCode() const = 0;
    virtual std::string GetGroupID() const = 0;

    virtual void AddObserver(IElementObserver* observer) = 0;
    virtual void RemoveObserver(IElementObserver* observer) = 0;
};

} // namespace vexacore
