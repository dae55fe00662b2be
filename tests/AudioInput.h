#pragma once

#include "host/world/World.h"

#include <Vexacore/AudioInput.h>

/** The microphone at a camera's device. */
class AudioInput : public vexacore::IAudioInput
{
public:
    explicit AudioInput(std::shared_ptr<world::Camera> camera) : camera(std::move(camera)) {}

    int GetElementType() const override { return elementType; }
    std::string GetElementKey() const override { return GetElementID(); }
    std::string GetElementLabel() const override { return camera->GetElementLabel(); }
    std::string GetElementID() const override { return camera->GetElementID() + "-sound"; }
    std::string GetElementName() const override { return "Roadside microphone"; }
    std::string GetElementCode() const override { return {}; }
    std::string GetGroupID() const override { return camera->GetGroupID(); }
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}
    vexacore::ElementLogInfo GetLogInfo() const override { return camera->GetLogInfo(); }
    std::string GetCameraID() const override { return camera->GetElementID(); }

private:
    std::shared_ptr<world::Camera> camera;
};
