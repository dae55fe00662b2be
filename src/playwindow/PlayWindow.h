#pragma once

namespace vexacore
{
class IGroupManager;
class ILocalDataManager;
} // namespace vexacore

namespace VexaPlayWindow
{

/** Hands the client's services to the play windows. Once, before the first window is made. */
void InitPlayWindow(vexacore::IGroupManager* groupManager, vexacore::ILocalDataManager* localDataManager);
void UninitPlayWindow();

const char* GetPlayWindowVersion();

} // namespace VexaPlayWindow
