#pragma once

#include <Vexacore/LocalData.h>

namespace ostrel
{

/** A way to the client's local files and settings. All delegates show the same ones. */
class CLocalDataManagerDelegate : public vexacore::ILocalDataManager
{
public:
    vexacore::ILocalFile* GetLocalFile() override;
    vexacore::IVideoSystemConfig* GetVideoSystemConfig() override;
    vexacore::IToolbarConfig* GetToolbarConfig() override;
    void updateVideoConfig() override;
};

} // namespace ostrel
