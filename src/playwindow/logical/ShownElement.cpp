#include "ShownElement.h"

#include <Halvine/LocalLogManager.h>
#include <Vexacore/AudioInput.h>
#include <Vexacore/Camera.h>
#include <Vexacore/Task.h>

namespace VexaPlayWindow
{

ShownElement::ShownElement(const vexacore::ICamera& camera)
    : id(camera.GetElementID()),
      name(camera.GetElementName()),
      label(camera.GetElementLabel()),
      info(camera.GetLogInfo())
{
    const vexacore::CameraDeviceData device = camera.GetDeviceData();
    deviceName = device.strDeviceName;
    deviceCategory = device.iDeviceCategory;
    streamKey = device.strStreamKey;
}

ShownElement::ShownElement(const vexacore::ITask& task)
    : ShownElement(task, vexacore::IElement::Task, task.GetLogInfo())
{
}

ShownElement::ShownElement(const vexacore::IAudioInput& input)
    : ShownElement(input, vexacore::IElement::AudioInput, input.GetLogInfo())
{
}

ShownElement::ShownElement(const vexacore::IElement& element, int logElementType,
                           const vexacore::ElementLogInfo& info)
    : id(element.GetElementID()),
      name(element.GetElementName()),
      label(element.GetElementLabel()),
      deviceName(info.strLogText1),
      deviceCategory(info.iDeviceCategory),
      logElementType(logElementType),
      info(info)
{
}

ShownElement ShownElement::of(const vexacore::IElement& element)
{
    if (const auto* camera = dynamic_cast<const vexacore::ICamera*>(&element)) return ShownElement(*camera);
    if (const auto* task = dynamic_cast<const vexacore::ITask*>(&element)) return ShownElement(*task);
    if (const auto* input = dynamic_cast<const vexacore::IAudioInput*>(&element)) return ShownElement(*input);
    ShownElement shown;
    shown.id = element.GetElementID();
    shown.name = element.GetElementName();
    return shown;
}

void ShownElement::log(Operation operation, const std::string& text1, const std::string& text2,
                       std::optional<std::int64_t> since) const
{
    using Log = Halvine::CLocalLogManager;
    const int type = static_cast<int>(operation);
    if (since)
        Log::writeOperationLogWithTime(type, deviceName, deviceCategory, label, name, logElementType, id,
                                       text1, text2, {}, *since);
    else
        Log::writeOperationLog(type, deviceName, deviceCategory, label, name, logElementType, id, text1,
                               text2, {});
}

} // namespace VexaPlayWindow
