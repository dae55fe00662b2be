#include <VexaGUIToolkit/Singleton.h>

#include <Brenlow/ClientLogic.h>
#include <Cavrel/ClientConfigManager.h>
#include <Halvine/InformationMgr.h>

// Services with a state stand in this library. Otherwise the client and a panel that it loads would each have
// their own.
template class VexaGUIToolkit::CUiSingleton<brenlow::CConfigMgr>;
template class VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>;
template class VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>;
