#pragma once

#include "Element.h"

namespace vexacore
{

/** An analysis task whose video can be shown like a camera's. */
class ITask : public IElement
{
public:
    virtual ElementLogInfo GetLogInfo() const = 0;
};

/** A channel through which an analysis task can be opened. */
class IAnalyzeChannel : public IElement
{
public:
    virtual std::string GetTaskID() const = 0;
};

} // namespace vexacore
