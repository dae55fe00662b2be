#pragma once

#include <QString>

#include <map>
#include <mutex>
#include <set>
#include <string>

namespace cavrel
{

/** The client's settings: a text under each numbered key, kept over restarts in a JSON file. */
class CClientConfigManager
{
public:
    using ConfigKey = int;

    CClientConfigManager();

    /** Empty when there is no such entry. */
    std::string GetClientConfig(ConfigKey key) const;
    /** Keeps the text, and writes the file when asked to. When that fails, the entry stays as it was. */
    bool SaveConfigXml(ConfigKey key, const std::string& value, bool write);

    QString FilePath() const;
    /** Changes to another file and reads it. A file that makes no sense is put aside, not overwritten. */
    void SetFilePath(const QString& path);

private:
    void read();

    mutable std::mutex mutex;
    QString path;
    std::map<ConfigKey, std::string> values;
    /** Kept, but not written yet. */
    std::set<ConfigKey> unwritten;
};

} // namespace cavrel
