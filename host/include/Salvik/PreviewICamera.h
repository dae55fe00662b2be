#pragma once

#include "BasePreview.h"

namespace vexacore
{
class ICamera;
struct CameraChannelData;
struct CameraDeviceData;
} // namespace vexacore

namespace Salvik
{

/** The live video of a camera. */
class CPreviewICamera : public CBasePreview
{
public:
    /** Set the camera while nothing plays; null is none. */
    void SetParam(vexacore::ICamera* camera);
    vexacore::ICamera* GetPreviewCamera() const { return camera; }
    bool getCameraDeviceData(vexacore::CameraChannelData& channel, vexacore::CameraDeviceData& device) const;

private:
    vexacore::ICamera* camera = nullptr;
};

} // namespace Salvik
