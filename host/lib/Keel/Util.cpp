/*
 * Tells the space on a drive, makes GUIDs and writes epoch seconds as local time. Free space can
 * be simulated for the whole process; the value is atomic, so it may change while other threads
 * ask.
 */
#include <Keel/Util.h>

#include <QDateTime>
#include <QUuid>

#include <atomic>
#include <filesystem>

namespace Keel
{
namespace
{

std::string formatted(std::int64_t time, const QString& format)
{
    return QDateTime::fromSecsSinceEpoch(time).toString(format).toStdString();
}

constexpr std::uint64_t realDrives = UINT64_MAX;
std::atomic<std::uint64_t> simulatedFreeSpace = realDrives;

} // namespace

void DiskDriveUtil::SimulateFreeSpace(std::optional<std::uint64_t> bytes)
{
    simulatedFreeSpace = bytes.value_or(realDrives);
}

int DiskDriveUtil::GetLocalDriveSpace(const std::string& path, std::uint64_t& total, std::uint64_t& free)
{
    std::error_code error;
    auto folder = std::filesystem::absolute(path, error);
    // Space can only be asked of a path that exists, so a folder yet to be made is judged by its
    // nearest existing parent: if only /data exists, /data/a/b is measured there.
    while (!std::filesystem::exists(folder, error) && folder.has_relative_path())
        folder = folder.parent_path();
    const auto drive = std::filesystem::space(folder, error);
    if (error) return -1;
    total = drive.capacity;
    // Loaded once, so that a change in between can't slip past the comparison. The total stays
    // that of the real drive.
    const std::uint64_t simulated = simulatedFreeSpace;
    free = simulated == realDrives ? drive.available : simulated;
    return 0;
}

std::string GuidUtil::CreateGuid()
{
    return QUuid::createUuid().toString(QUuid::WithoutBraces).toStdString();
}

std::string TimeUtil::TimeT2StrShortDatetime(std::int64_t time)
{
    return formatted(time, QStringLiteral("yyyyMMddHHmmss"));
}

std::string TimeUtil::TimeT2StrDatetime(std::int64_t time)
{
    return formatted(time, QStringLiteral("yyyy-MM-dd HH:mm:ss"));
}

std::string TimeUtil::TimeT2LocalTimeStrISO(std::int64_t time)
{
    // Qt prints a local time in ISO form without an offset; fixing the offset first adds it, such
    // as +08:00.
    const QDateTime local = QDateTime::fromSecsSinceEpoch(time);
    return local.toOffsetFromUtc(local.offsetFromUtc()).toString(Qt::ISODate).toStdString();
}

} // namespace Keel
