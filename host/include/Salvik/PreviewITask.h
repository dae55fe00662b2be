#pragma once

#include "BasePreview.h"

namespace vexacore
{
class ITask;
class IAnalyzeChannel;
} // namespace vexacore

namespace Salvik
{

/** The live video of an analysis task. */
class CPreviewITask : public CBasePreview
{
public:
    void SetParam(vexacore::ITask* task);
    void SetParamWithAnalyzeChannel(vexacore::ITask* task, vexacore::IAnalyzeChannel* channel);
    vexacore::ITask* GetPreviewTask() const { return task; }

private:
    vexacore::ITask* task = nullptr;
};

} // namespace Salvik
