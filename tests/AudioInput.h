#pragma once

#include <Vexacore/AudioInput.h>

/** The microphone at a camera's device. */
struct AudioInput : vexacore::IAudioInput
{
    AudioInput(std::string id, std::string camera) : id(std::move(id)), camera(std::move(camera)) {}

    int GetElementType() const override { return elementType; }
    std::string GetElementKey() const override { return id; }
    std::string GetElementLabel() const override { return "North Ring Road"; }
    std::string GetElementID() const override { return id; }
    std::string GetElementName() const override { return "Bridge microphone"; }
    std::string GetElementCode() const override { return id; }
    std::string GetGroupID() const override { return "area-north"; }
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}
    vexacore::ElementLogInfo GetLogInfo() const override { return {}; }
    std::string GetCameraID() const override { return camera; }

    const std::string id, camera;
};
