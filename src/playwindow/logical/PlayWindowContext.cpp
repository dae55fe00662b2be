#include "PlayWindowContext.h"

#include <Vexacore/LocalData.h>

namespace VexaPlayWindow
{

vexacore::IVideoSystemConfig* CPlayWindowContext::GetVideoSystemConfig() const
{
    return localDataManager ? localDataManager->GetVideoSystemConfig() : nullptr;
}

vexacore::IToolbarConfig* CPlayWindowContext::GetToolbarConfig() const
{
    return localDataManager ? localDataManager->GetToolbarConfig() : nullptr;
}

} // namespace VexaPlayWindow
