#include "VehicleCatalogue.h"

#include <cstring>
#include <iterator>
#include <unordered_map>

namespace
{

struct Row
{
    std::uint32_t code;
    const char* name;
};

constexpr Row rows[] = {
#include "VehicleNames.inc"
};
static_assert(std::size(rows) <= VehicleNameCount, "names.tsv holds more rows than the table");

using Index = std::unordered_map<std::uint32_t, const VehicleNameRecord*>;

Index InitVehicleNameTable()
{
    Index index;
    index.reserve(std::size(rows));
    VehicleNameRecord* record = VehicleNameTable;
    for (const Row& row : rows) {
        *record = VehicleNameRecord(row.code, row.name);
        // Some codes are given to several vehicles; the first one keeps the code.
        index.emplace(row.code, record++);
    }
    return index;
}

} // namespace

VehicleNameRecord VehicleNameTable[VehicleNameCount];

namespace
{
const Index recordOfCode = InitVehicleNameTable();
}

VehicleNameRecord::VehicleNameRecord(std::uint32_t code, const char* name) : code(code)
{
    if (const std::size_t length = std::strlen(name); length < sizeof this->name)
        std::memcpy(this->name, name, length + 1);
}

std::int32_t GetVehicleNameByCode(std::uint32_t code, char* name)
{
    const auto found = recordOfCode.find(code);
    std::strcpy(name, found == recordOfCode.end() ? VehicleNameTable[0].name : found->second->name);
    return 1;
}
