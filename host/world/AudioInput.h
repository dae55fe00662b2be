#pragma once

#include <Vexacore/AudioInput.h>

#include <utility>

namespace world
{

/** A microphone at a camera's device. It hears the camera's street. */
struct AudioInput : vexacore::IAudioInput
{
    int GetElementType() const override { return elementType; }
    std::string GetElementKey() const override { return id; }
    std::string GetElementLabel() const override { return areaName; }
    std::string GetElementID() const override { return id; }
    std::string GetElementName() const override { return name; }
    std::string GetElementCode() const override { return id; }
    std::string GetGroupID() const override { return areaId; }
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}
    vexacore::ElementLogInfo GetLogInfo() const override;
    std::string GetCameraID() const override { return camera; }

    std::string id, name, camera, areaId, areaName;
};

} // namespace world
