#pragma once

#include "Element.h"

namespace vexacore
{

/** A microphone at a camera's device, which can be heard and recorded without the picture. */
class IAudioInput : public IElement
{
public:
    /** What GetElementType tells; the operation log has a number of its own for it. */
    static constexpr int elementType = 256;

    virtual ElementLogInfo GetLogInfo() const = 0;
    /** The camera whose street it hears. */
    virtual std::string GetCameraID() const = 0;
};

} // namespace vexacore
