#include <Cavrel/ClientConfigManager.h>

#include "host/world/ClientFolder.h"

#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

namespace cavrel
{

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
    values[key] = value;
    if (!write) return true;
    QJsonObject object;
    for (const auto& [number, text] : values)
        object.insert(QString::number(number), QString::fromStdString(text));
    return world::writeClientFile(path, QJsonDocument(object).toJson());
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
    read();
}

void CClientConfigManager::read()
{
    values.clear();
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) return;
    const QJsonObject object = QJsonDocument::fromJson(file.readAll()).object();
    for (auto item = object.begin(); item != object.end(); ++item)
        values[item.key().toInt()] = item.value().toString().toStdString();
}

} // namespace cavrel
