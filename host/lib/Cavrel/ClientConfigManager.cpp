/*
 * Keeps settings as texts under numbers, in memory and in a JSON file that several clients can
 * share. Reads are answered from memory. A save that writes takes the lock between clients, reads
 * the file again, adds its own values and writes the whole. Values saved without writing wait in
 * memory and go out with the next written save.
 */
#include <Cavrel/ClientConfigManager.h>

#include "host/world/ClientFolder.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>

#include <sys/file.h>

namespace cavrel
{

namespace
{

/** While it lives, no other client writes these settings. On a drive that knows no locks, it keeps nobody off. */
class Turn
{
public:
    explicit Turn(const QString& settings) : file(settings + ".lock")
    {
        QDir().mkpath(QFileInfo(settings).path());
        // Waits until the other holder lets go. The lock ends when the file is closed along with
        // this object.
        if (file.open(QIODevice::WriteOnly)) flock(file.handle(), LOCK_EX);
    }

private:
    QFile file;
};

} // namespace

CClientConfigManager::CClientConfigManager() : path(world::clientFolder() + QStringLiteral("/client.json"))
{
    read();
}

std::string CClientConfigManager::GetClientConfig(ConfigKey key) const
{
    std::lock_guard lock(mutex);
    const auto found = values.find(key);
    return found == values.end() ? std::string() : found->second;
}

bool CClientConfigManager::SaveConfigXml(ConfigKey key, const std::string& value, bool write)
{
    std::lock_guard lock(mutex);
    if (!write) {
        values[key] = value;
        // Marks the value as newer than the file, so that read() doesn't replace it.
        unwritten.insert(key);
        return true;
    }
    const Turn turn(path);
    // Another client of this user may have saved others of them.
    read();
    // Changes a copy, so that after a failed write the new value isn't taken over and the waiting
    // ones stay marked.
    auto changed = values;
    changed[key] = value;
    QJsonObject object;
    for (const auto& [number, text] : changed)
        object.insert(QString::number(number), QString::fromStdString(text));
    if (!world::writeClientFile(path, QJsonDocument(object).toJson())) return false;
    values = std::move(changed);
    unwritten.clear();
    return true;
}

QString CClientConfigManager::FilePath() const
{
    std::lock_guard lock(mutex);
    return path;
}

void CClientConfigManager::SetFilePath(const QString& newPath)
{
    std::lock_guard lock(mutex);
    path = newPath;
    values.clear();
    unwritten.clear();
    read();
}

// Callers other than the constructor hold the mutex. Numbers that the file lacks keep their value
// in memory.
void CClientConfigManager::read()
{
    const QJsonObject object = world::readClientFile(path, &QJsonDocument::isObject).object();
    for (auto item = object.begin(); item != object.end(); ++item)
        if (!unwritten.contains(item.key().toInt()))
            values[item.key().toInt()] = item.value().toString().toStdString();
}

} // namespace cavrel
