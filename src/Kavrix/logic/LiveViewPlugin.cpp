/*
 * Looks up an element of the camera tree by its id and gives null if the id is empty, unknown or
 * names something other than a camera.
 */
#include "LiveViewPlugin.h"

#include <Halvine/LogicModel.h>
#include <Vexacore/Element.h>

namespace Kavrix
{

vexacore::IElement* CLiveViewPlugin::FindElement(const std::string& elementId)
{
    if (elementId.empty() || !cameras) return nullptr;
    vexacore::IElement* element = cameras->FindElementByElementID(elementId);
    return element && element->GetElementType() == vexacore::IElement::Camera ? element : nullptr;
}

} // namespace Kavrix
