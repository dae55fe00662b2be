/*
 * Answers an analysis task's questions from the camera it holds: label, ID, group and log details
 * are the camera's own, while type, name and code are fixed.
 */
#pragma once

#include "host/world/World.h"

#include <Vexacore/Task.h>

/** An analysis task that works on a camera's video. */
class AnalysisTask : public vexacore::ITask
{
public:
    /* The camera must not be null, as the getters use it without asking. */
    explicit AnalysisTask(std::shared_ptr<world::Camera> camera) : camera(std::move(camera)) {}

    int GetElementType() const override { return IElement::Task; }
    std::string GetElementKey() const override { return GetElementID(); }
    std::string GetElementLabel() const override { return camera->GetElementLabel(); }
    std::string GetElementID() const override { return camera->GetElementID(); }
    std::string GetElementName() const override { return "Queue length"; }
    std::string GetElementCode() const override { return {}; }
    std::string GetGroupID() const override { return camera->GetGroupID(); }
    /* Observers are not kept, so nobody hears of a change through this task. */
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}
    vexacore::ElementLogInfo GetLogInfo() const override { return camera->GetLogInfo(); }

private:
    std::shared_ptr<world::Camera> camera;
};
