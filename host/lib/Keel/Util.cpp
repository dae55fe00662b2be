#include <Keel/Util.h>

#include <QDateTime>
#include <QFileInfo>
#include <QStorageInfo>
#include <QUuid>

#include <atomic>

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
    if (path.empty()) return -1;
    QFileInfo folder(QString::fromStdString(path));
    while (!folder.exists() && !folder.isRoot()) folder.setFile(folder.absolutePath());
    const QStorageInfo drive(folder.absoluteFilePath());
    if (!drive.isValid() || !drive.isReady()) return -1;
    total = static_cast<std::uint64_t>(drive.bytesTotal());
    const std::uint64_t simulated = simulatedFreeSpace;
    free = simulated == realDrives ? static_cast<std::uint64_t>(drive.bytesAvailable()) : simulated;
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
    const QDateTime local = QDateTime::fromSecsSinceEpoch(time);
    return local.toOffsetFromUtc(local.offsetFromUtc()).toString(Qt::ISODate).toStdString();
}

} // namespace Keel
