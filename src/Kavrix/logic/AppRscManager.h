#pragma once

#include <Keel/Singleton.h>

#include <memory>

namespace vexacore
{
class IGroupManager;
class ILocalDataManager;
} // namespace vexacore

namespace Kavrix
{

/** Holds what the client lends to all panels of this process, and starts the libraries that need it. */
class CAppRscManager : public Keel::CSingleton<CAppRscManager>
{
public:
    std::shared_ptr<vexacore::IGroupManager> GetGroupManager();

    /** Before the first video pane is made. Further calls do nothing. */
    void Init();
    void Uninit();

private:
    friend class Keel::CSingleton<CAppRscManager>;
    CAppRscManager() = default;

    bool initialised = false;
    std::shared_ptr<vexacore::IGroupManager> groupManager;
    std::shared_ptr<vexacore::ILocalDataManager> localDataManager;
};

} // namespace Kavrix
