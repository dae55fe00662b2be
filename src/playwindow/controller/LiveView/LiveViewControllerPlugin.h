#pragma once

#include <string>

namespace vexacore
{
class IElement;
}

/** How a play window finds the camera behind an id. Its owner implements it. */
class CLiveViewControllerPlugin
{
public:
    virtual ~CLiveViewControllerPlugin() = default;

    /** Null for an unknown id. Callers check the kind of element themselves. */
    virtual vexacore::IElement* FindElement(const std::string& elementId) = 0;
};
