/*
 * Tells whether the drives for snapshots and recordings have room, and looks at the one for
 * recordings every 30 seconds. The signal comes only when enough turns into not enough, so a full
 * drive is reported once until it has had room again.
 */
#include <Halvine/SystemStatusMonitor.h>

#include "host/world/World.h"

#include <Keel/Util.h>
#include <Ostrel/LocalDataManager.h>

namespace Halvine
{
namespace
{

bool enoughSpace(const std::string& folder)
{
    // 512 shifted by 20 bits is 536,870,912 bytes, or 512 MiB. Exactly that much still counts as
    // enough.
    constexpr std::uint64_t least = 512ULL << 20;
    std::uint64_t total = 0;
    std::uint64_t free = 0;
    // A drive that can't be measured is tried: writing reports its own failure.
    const bool measured = Keel::DiskDriveUtil::GetLocalDriveSpace(folder, total, free) == 0;
    return !world::World::instance().session.diskFull() && (!measured || free >= least);
}

} // namespace

CSystemStatusMonitor::CSystemStatusMonitor()
{
    connect(&timer, &QTimer::timeout, this, [this] {
        const bool enough = IsRecordSapceEnough();
        if (wasEnough && !enough) emit SignalRecordSpaceNotEnough();
        wasEnough = enough;
    });
    timer.start(30'000);
}

bool CSystemStatusMonitor::IsSnapshotSpaceEnough()
{
    return enoughSpace(ostrel::CLocalDataManagerDelegate().GetVideoSystemConfig()->GetSnapshotPath());
}

bool CSystemStatusMonitor::IsRecordSapceEnough()
{
    return enoughSpace(ostrel::CLocalDataManagerDelegate().GetVideoSystemConfig()->GetRecordPath());
}

} // namespace Halvine
