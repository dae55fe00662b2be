/*
 * Works out what playback needs to know about an element: whose recordings to open, how to name
 * it, and whether they can be reached. The element's kind is found by casting, so callers can pass
 * any of them. The last two functions take a camera's id, as recordingCamera gives it, and look at
 * that camera's feed.
 */
#include "Element.h"

#include "Errors.h"
#include "host/world/scene/VideoFeed.h"

#include <Vexacore/Task.h>

namespace Davrel
{

std::string recordingCamera(const vexacore::IElement& element)
{
    const auto input = dynamic_cast<const vexacore::IAudioInput*>(&element);
    return input ? input->GetCameraID() : element.GetElementID();
}

vexacore::ElementLogInfo logInfo(const vexacore::IElement& element)
{
    if (const auto camera = dynamic_cast<const vexacore::ICamera*>(&element)) return camera->GetLogInfo();
    if (const auto input = dynamic_cast<const vexacore::IAudioInput*>(&element)) return input->GetLogInfo();
    if (const auto task = dynamic_cast<const vexacore::ITask*>(&element)) return task->GetLogInfo();
    // Other kinds, such as doors, give just their id and name; the rest keeps its defaults.
    vexacore::ElementLogInfo info;
    info.strCameraId = element.GetElementID();
    info.strCameraName = element.GetElementName();
    return info;
}

PlaybackEventInfo elementInfo(const vexacore::IElement& element)
{
    const auto log = logInfo(element);
    PlaybackEventInfo info;
    info.strText1 = log.strLogText1;
    info.strText2 = log.strLogText2;
    // The element's own id, which for an audio input isn't the camera that recordingCamera names.
    info.strText3 = element.GetElementID();
    info.strCameraName = element.GetElementName();
    info.iNumber2 = element.GetElementType();
    return info;
}

TaskRecordFileInfo taskInfo(const vexacore::IElement& element)
{
    const auto log = logInfo(element);
    TaskRecordFileInfo info;
    info.strText1 = log.strLogText1;
    info.strText2 = log.strLogText2;
    info.strTaskId = element.GetElementID();
    info.strTaskName = element.GetElementName();
    return info;
}

Keel::Error::ErrorCode cameraProblem(const std::string& camera)
{
    const auto feed = world::feedOf(camera);
    if (!feed) return errors::noCamera;
    // A feed without trouble holds a default code, which is turned into the 4-0 that callers
    // compare with.
    return feed->failure == Keel::Error::ErrorCode{} ? errors::none : feed->failure;
}

bool isLocked(const std::string& camera)
{
    const auto feed = world::feedOf(camera);
    // An unknown camera counts as not locked; cameraProblem is what reports it.
    return feed && !feed->requiredKey.empty() && feed->requiredKey != feed->givenKey;
}

} // namespace Davrel
