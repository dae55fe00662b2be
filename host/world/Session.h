#pragma once

#include <cstdint>
#include <deque>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace world
{

/** One line of the operation log. */
struct Operation
{
    int type = 0;
    std::string deviceName;
    int deviceCategory = 0;
    std::string elementLabel;
    std::string elementName;
    int elementType = 0;
    std::string elementId;
    std::string text1;
    std::string text2;
    std::string text3;
    /** Seconds since 1970. */
    std::int64_t time = 0;
};

/** The user who is logged in: what he may do and what he did. Callable from any thread. */
class Session
{
public:
    /** Refuses a right on one camera, or on all with an empty id. */
    void refuse(int right, const std::string& cameraId = {});
    /** Refuses a right that belongs to no camera. */
    void refuseFunction(int kind, int right);
    void allowEverything();
    bool allows(int right, const std::string& cameraId) const;
    bool allowsFunction(int kind, int right) const;

    /** Pretends that no space is left for pictures and recordings. */
    void setDiskFull(bool full);
    bool diskFull() const;

    void log(Operation operation);
    std::vector<Operation> operations() const;
    void clear();

private:
    mutable std::mutex mutex;
    std::set<std::pair<int, std::string>> refused;
    std::set<std::pair<int, int>> refusedFunctions;
    bool full = false;
    std::deque<Operation> done;
};

} // namespace world
