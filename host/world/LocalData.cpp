/*
 * Keeps the client's local files, video settings and toolbar layout in memory, and the first two
 * also have a file in the client's folder. The list of files is loaded once on construction and
 * then grows by one line of JSON for each new entry, so adding never rewrites older ones. Video
 * settings are read as a whole over built-in defaults. Changes to settings and layout are stored
 * first and then announced to observers, who therefore find the new values.
 */
#include "LocalData.h"

#include "ClientFolder.h"

#include <Keel/Log.h>
#include <Keel/Util.h>

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QStandardPaths>

namespace world
{
namespace
{

using vexacore::LocalFileInfo;

// Pairs a JSON key with a member, so that one table drives both writing and reading.
struct TextField
{
    const char* key;
    std::string LocalFileInfo::*member;
};
struct NumberField
{
    const char* key;
    std::int64_t LocalFileInfo::*member;
};

// A new row is saved and loaded without further code. Changing a key makes lines already on disk
// read as empty text for that field.
constexpr TextField textFields[] = {
    {"id", &LocalFileInfo::id},
    {"element", &LocalFileInfo::elementId},
    {"name", &LocalFileInfo::elementName},
    {"file", &LocalFileInfo::fileName},
    {"path", &LocalFileInfo::path},
    {"cover", &LocalFileInfo::coverPath},
};
constexpr NumberField numberFields[] = {
    {"created", &LocalFileInfo::createTime},
    {"size", &LocalFileInfo::size},
    {"begin", &LocalFileInfo::beginTime},
    {"end", &LocalFileInfo::endTime},
};

// Compact JSON contains no line breaks, and those within a text are escaped, so the one at the end
// reliably separates entries. Numbers travel as doubles, which are exact for whole numbers up to
// 2^53.
QByteArray lineOf(const LocalFileInfo& file)
{
    QJsonObject object;
    for (const auto& [key, member] : textFields)
        object.insert(QLatin1String(key), QString::fromStdString(file.*member));
    for (const auto& [key, member] : numberFields)
        object.insert(QLatin1String(key), static_cast<double>(file.*member));
    return QJsonDocument(object).toJson(QJsonDocument::Compact) + '\n';
}

// A damaged line gives an empty object: texts come out empty and numbers as -1. Its empty path
// then makes the constructor drop it.
LocalFileInfo fileOf(const QByteArray& line)
{
    const QJsonObject object = QJsonDocument::fromJson(line).object();
    LocalFileInfo file;
    for (const auto& [key, member] : textFields)
        file.*member = object.value(QLatin1String(key)).toString().toStdString();
    for (const auto& [key, member] : numberFields)
        file.*member = static_cast<std::int64_t>(object.value(QLatin1String(key)).toDouble(-1));
    return file;
}

std::string folderIn(QStandardPaths::StandardLocation location, const char* name)
{
    QString parent = QStandardPaths::writableLocation(location);
    if (parent.isEmpty()) parent = QDir::homePath();
    return (parent + QLatin1Char('/') + QLatin1String(name)).toStdString();
}

} // namespace

LocalFiles::LocalFiles() : listPath(clientFolder() + QStringLiteral("/files.jsonl"))
{
    QFile list(listPath);
    if (!list.open(QIODevice::ReadOnly)) return;
    while (!list.atEnd()) {
        LocalFileInfo file = fileOf(list.readLine());
        // Entries whose file is gone are left out in memory only; their lines stay in the list on
        // disk.
        if (QFileInfo::exists(QString::fromStdString(file.path))) files.push_back(std::move(file));
    }
}

std::string LocalFiles::AddRecordFile(const std::string& elementId, const vexacore::ElementLogInfo& info,
                                      const std::string& fileName, const std::string& path,
                                      const std::string& coverPath, std::int64_t now, std::int64_t beginTime,
                                      std::int64_t endTime)
{
    // The empty id and the size 0 are placeholders that add fills in.
    return add({{}, elementId, info.strCameraName, fileName, path, now, 0, coverPath, beginTime, endTime});
}

std::string LocalFiles::AddPictureFile(const std::string& elementId, const vexacore::ElementLogInfo& info,
                                       const std::string& fileName, const std::string& path, std::int64_t now)
{
    // A picture serves as its own cover, and begins and ends at the moment it was taken.
    return add({{}, elementId, info.strCameraName, fileName, path, now, 0, path, now, now});
}

// The file should be completely written by now, since its size is taken from disk here and isn't
// updated later.
std::string LocalFiles::add(LocalFileInfo file)
{
    file.id = Keel::GuidUtil::CreateGuid();
    file.size = QFileInfo(QString::fromStdString(file.path)).size();
    std::lock_guard lock(mutex);
    QDir().mkpath(QFileInfo(listPath).path());
    QFile list(listPath);
    // Reading is needed to look at the last byte. Append mode still puts the new line at the end,
    // wherever that look has moved the position.
    const bool opened = list.open(QIODevice::ReadWrite | QIODevice::Append);
    // A client that was killed may have left half a line.
    const bool isTorn = opened && list.size() > 0 && list.seek(list.size() - 1) && list.read(1) != "\n";
    // The extra line break closes a torn line, so that only the torn entry is lost and not the new
    // one joined to it.
    const QByteArray line = (isTorn ? "\n" : "") + lineOf(file);
    // A failure to write is only logged: the entry is still added below and can be found until the
    // client ends.
    if (!opened || list.write(line) != line.size() || !list.flush())
        KEEL_LOG(Error, "Can't enter " + file.path + " in the list of local files.");
    files.push_back(file);
    return file.id;
}

LocalFileInfo LocalFiles::GetFileInfo(const std::string& path) const
{
    std::lock_guard lock(mutex);
    // Searches from the back, so that a path used twice gives its newest entry. An unknown path
    // gives an empty one.
    const auto found = std::ranges::find(files.rbegin(), files.rend(), path, &LocalFileInfo::path);
    return found == files.rend() ? LocalFileInfo{} : *found;
}

std::vector<LocalFileInfo> LocalFiles::all() const
{
    std::lock_guard lock(mutex);
    return files;
}

// Defaults come first, and a key that is missing or of the wrong type leaves its default in place.
// Without a readable file all defaults hold. The result goes through set, so observers learn of
// differences from the previous settings.
void VideoConfig::read()
{
    VideoSettings read;
    read.snapshotPath = folderIn(QStandardPaths::PicturesLocation, "Snapshots");
    read.recordPath = folderIn(QStandardPaths::MoviesLocation, "Recordings");
    read.downloadPath = folderIn(QStandardPaths::DownloadLocation, "Recordings");

    QFile file(clientFolder() + QStringLiteral("/video.json"));
    if (file.open(QIODevice::ReadOnly)) {
        const QJsonObject object = QJsonDocument::fromJson(file.readAll()).object();
        const auto flag = [&](const char* key, bool& value) {
            value = object.value(QLatin1String(key)).toBool(value);
        };
        const auto text = [&](const char* key, std::string& value) {
            value = object.value(QLatin1String(key)).toString(QString::fromStdString(value)).toStdString();
        };
        flag("showToolBar", read.showToolBar);
        flag("dockToolBar", read.dockToolBar);
        flag("wheelZoomsCamera", read.wheelZoomsCamera);
        flag("hardwareDecoding", read.hardwareDecoding);
        flag("showSmartRules", read.showSmartRules);
        flag("showDeviceRecordState", read.showDeviceRecordState);
        flag("keepShape", read.keepShape);
        read.recordFormat = object.value(QLatin1String("recordFormat")).toInt(read.recordFormat);
        text("snapshotPath", read.snapshotPath);
        text("recordPath", read.recordPath);
        text("downloadPath", read.downloadPath);
    }
    set(read);
}

VideoSettings VideoConfig::settings() const
{
    std::lock_guard lock(mutex);
    return current;
}

void VideoConfig::set(const VideoSettings& settings)
{
    // The old settings are swapped out under the lock, but observers are told after it is
    // released, so they may call settings() without blocking.
    VideoSettings before;
    {
        std::lock_guard lock(mutex);
        before = std::exchange(current, settings);
    }
    const auto tell = [this](std::int32_t code) {
        observers.notify([&](auto& observer) { observer.OnVideoSystemConfigChanged({code}); });
    };
    // Only these two settings are announced. If both change, observers are called twice, with 0
    // first and then 1.
    if (before.keepShape != settings.keepShape) tell(0);
    if (before.showToolBar != settings.showToolBar) tell(1);
}

// Observers are told on every call, even when the layout is the same as before.
void ToolbarConfig::set(const vexacore::ToolbarStruct& layout)
{
    current = layout;
    observers.notify([](auto& observer) { observer.OnToolbarConfigChanged({0}); });
}

LocalData& LocalData::instance()
{
    // Never destroyed: panels take their observers away while the process ends.
    static LocalData* const data = new LocalData;
    return *data;
}

} // namespace world
