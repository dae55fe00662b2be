#pragma once

#include <QList>

class CStreamPlayWindowWithTask;

namespace vexacore
{
class ICamera;
}

namespace Kavrix
{

/** What steers the camera of the selected pane. This one steers nothing; a panel that does derives from it. */
class PtzPanel
{
public:
    virtual ~PtzPanel() = default;
    virtual void SetPlayWindows(const QList<CStreamPlayWindowWithTask*>&) {}
    /** The camera left the site. It still lives during the call. */
    virtual void ReleaseCamera(const vexacore::ICamera&) {}
};

} // namespace Kavrix
