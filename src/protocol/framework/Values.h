#pragma once

#include <cjson/cJSON.h>

#include <cmath>
#include <cstdint>
#include <limits>
#include <string>

namespace protocol
{

/** A double cut to the whole numbers of a type: truncated toward zero and held to its range; 0 for NaN. */
template <class Integer>
Integer clampTo(double value)
{
    using Limits = std::numeric_limits<Integer>;
    if (std::isnan(value)) return 0;
    if (value <= static_cast<double>(Limits::lowest())) return Limits::lowest();
    if (value >= static_cast<double>(Limits::max())) return Limits::max();
    return static_cast<Integer>(value);
}

/** An item's whole number. A true in a tree that was built, not parsed, carries no number of its own. */
inline std::int32_t integerOf(const cJSON& item)
{
    return (item.type & 0xFF) == cJSON_True ? 1 : item.valueint;
}

/** A 32-bit number without sign; -1 stands for the highest one. */
inline std::uint32_t unsignedOf(const cJSON& item)
{
    if ((item.type & 0xFF) != cJSON_Number) return static_cast<std::uint32_t>(integerOf(item));
    return item.valuedouble < 0 ? static_cast<std::uint32_t>(item.valueint)
                                : clampTo<std::uint32_t>(item.valuedouble);
}

inline std::int64_t longOf(const cJSON& item)
{
    return (item.type & 0xFF) == cJSON_True ? 1 : clampTo<std::int64_t>(item.valuedouble);
}

inline const char* textOf(const cJSON& item) { return item.valuestring ? item.valuestring : ""; }

} // namespace protocol
