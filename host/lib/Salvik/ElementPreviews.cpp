/*
 * Connects previews to camera and task objects: SetParam() keeps the pointer and passes the
 * element's id to SetSource(), or an empty id for null.
 */
#include <Salvik/PreviewICamera.h>
#include <Salvik/PreviewITask.h>

#include <Vexacore/Camera.h>
#include <Vexacore/Task.h>

namespace Salvik
{

void CPreviewICamera::SetParam(vexacore::ICamera* newCamera)
{
    camera = newCamera;
    SetSource(camera ? camera->GetElementID() : std::string());
}

bool CPreviewICamera::getCameraDeviceData(vexacore::CameraChannelData& channel,
                                          vexacore::CameraDeviceData& device) const
{
    // Without a camera both arguments stay as they were, so the caller must look at the result
    // before using them.
    if (!camera) return false;
    channel = camera->GetChannelData();
    device = camera->GetDeviceData();
    return true;
}

void CPreviewITask::SetParam(vexacore::ITask* newTask)
{
    task = newTask;
    SetSource(task ? task->GetElementID() : std::string());
}

void CPreviewITask::SetParamWithAnalyzeChannel(vexacore::ITask* newTask, vexacore::IAnalyzeChannel*)
{
    // All channels of a task look at the same video.
    SetParam(newTask);
}

} // namespace Salvik
