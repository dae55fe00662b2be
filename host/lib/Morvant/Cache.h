#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <tuple>

namespace Morvant
{

/** Keeps what devices have answered, by serial number, version and channel. */
template <class Record>
class Cache
{
public:
    static constexpr int wholeDevice = -1;

    bool get(Record& record, const std::string& serial, const std::string& version, int channel = wholeDevice)
    {
        std::lock_guard lock(mutex);
        const auto found = records.find({serial, version, channel});
        if (found == records.end()) return false;
        record = found->second;
        return true;
    }
    void save(const Record& record, const std::string& serial, const std::string& version,
              int channel = wholeDevice)
    {
        std::lock_guard lock(mutex);
        records.insert_or_assign({serial, version, channel}, record);
    }

private:
    std::mutex mutex;
    std::map<std::tuple<std::string, std::string, int>, Record> records;
};

} // namespace Morvant
