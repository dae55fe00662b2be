#pragma once

#include <Keel/Singleton.h>

namespace vexacore
{
class IGroupManager;
class ILocalDataManager;
class IToolbarConfig;
class IVideoSystemConfig;
} // namespace vexacore

namespace VexaPlayWindow
{

/** What the client lends to the play windows for their whole life. Both managers may be absent. */
class CPlayWindowContext : public Keel::CSingleton<CPlayWindowContext>
{
public:
    vexacore::IGroupManager* GetGroupManager() const { return groupManager; }
    vexacore::ILocalDataManager* GetLocalDataManager() const { return localDataManager; }
    void SetGroupManager(vexacore::IGroupManager* manager) { groupManager = manager; }
    void SetLocalDataManager(vexacore::ILocalDataManager* manager) { localDataManager = manager; }

    /** Null without a local-data manager. A missing configuration counts as every setting off. */
    vexacore::IVideoSystemConfig* GetVideoSystemConfig() const;
    vexacore::IToolbarConfig* GetToolbarConfig() const;

private:
    friend class Keel::CSingleton<CPlayWindowContext>;
    CPlayWindowContext() = default;

    vexacore::IGroupManager* groupManager = nullptr;
    vexacore::ILocalDataManager* localDataManager = nullptr;
};

} // namespace VexaPlayWindow
