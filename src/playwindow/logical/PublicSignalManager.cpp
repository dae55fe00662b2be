#include "PublicSignalManager.h"

#include "PlayWindowContext.h"

namespace VexaPlayWindow
{

CPublicSignalManager::CPublicSignalManager()
{
    qRegisterMetaType<vexacore::ToolbarStruct>("vexacore::ToolbarStruct");
    const CPlayWindowContext& context = CPlayWindowContext::Instance();
    if (auto* config = context.GetVideoSystemConfig()) config->AddObserver(this);
    if (auto* config = context.GetToolbarConfig()) config->AddObserver(this);
}

CPublicSignalManager::~CPublicSignalManager()
{
    const CPlayWindowContext& context = CPlayWindowContext::Instance();
    if (auto* config = context.GetVideoSystemConfig()) config->RemoveObserver(this);
    if (auto* config = context.GetToolbarConfig()) config->RemoveObserver(this);
}

void CPublicSignalManager::OnVideoSystemConfigChanged(const vexacore::ConfigChange& change)
{
    if (change.code == 0) emit SignalScaleTypeChanged();
    if (change.code != 1) return;
    if (const auto* config = CPlayWindowContext::Instance().GetVideoSystemConfig())
        emit SignalEnablePlayWindowToolBarChanged(config->IsShowPlayWindowToolBar());
}

void CPublicSignalManager::OnToolbarConfigChanged(const vexacore::ConfigChange& change)
{
    if (change.code != 0) return;
    const auto* config = CPlayWindowContext::Instance().GetToolbarConfig();
    if (const auto* layout = config ? config->GetToolbarStruct() : nullptr)
        emit SignalCustomPlayWindowToolBarChanged(*layout);
}

} // namespace VexaPlayWindow
