#pragma once

#include <cstddef>
#include <cstdint>

/** A vehicle code (brand, series and variant) with its name as GBK text. */
struct VehicleNameRecord
{
    VehicleNameRecord() = default;
    /** A name of 256 bytes or more is not taken over. */
    VehicleNameRecord(std::uint32_t code, const char* name);

    std::uint32_t code = 0;
    char name[256] = {};
};

inline constexpr std::size_t VehicleNameCount = 13256;

/** The rows of names.tsv in their order, followed by default records. */
extern VehicleNameRecord VehicleNameTable[VehicleNameCount];

/** Writes the name of the first row with this code into the buffer, which must hold 256 bytes. A code that no row has
 *  gives the name "unknown" of the first row. Always returns 1. */
std::int32_t GetVehicleNameByCode(std::uint32_t code, char* name);
