#pragma once

#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"

namespace Halvine
{
class CLogicModel;
}

namespace Kavrix
{

/** Finds the panes' cameras in the camera tree. */
class CLiveViewPlugin : public CLiveViewControllerPlugin
{
public:
    explicit CLiveViewPlugin(const Halvine::CLogicModel* cameras) : cameras(cameras) {}

    /** Null for everything that is no camera of the tree. */
    vexacore::IElement* FindElement(const std::string& elementId) override;

private:
    const Halvine::CLogicModel* cameras;
};

} // namespace Kavrix
