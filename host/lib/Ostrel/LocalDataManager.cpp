#include <Ostrel/LocalDataManager.h>

#include "host/world/LocalData.h"

using world::LocalData;

namespace ostrel
{

vexacore::ILocalFile* CLocalDataManagerDelegate::GetLocalFile() { return &LocalData::instance().files; }

vexacore::IVideoSystemConfig* CLocalDataManagerDelegate::GetVideoSystemConfig()
{
    return &LocalData::instance().video;
}

vexacore::IToolbarConfig* CLocalDataManagerDelegate::GetToolbarConfig()
{
    return &LocalData::instance().toolbar;
}

void CLocalDataManagerDelegate::updateVideoConfig() { LocalData::instance().video.read(); }

} // namespace ostrel
