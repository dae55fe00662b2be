#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Keel
{

namespace DiskDriveUtil
{
/** Size and free bytes of the drive that holds a path, given in UTF-8; the path itself needn't exist yet.
 *  Returns 0 on success. */
int GetLocalDriveSpace(const std::string& path, std::uint64_t& total, std::uint64_t& free);
/** From now on every drive has this many free bytes; without a number the real drives answer again. */
void SimulateFreeSpace(std::optional<std::uint64_t> bytes);
} // namespace DiskDriveUtil

namespace GuidUtil
{
/** A new random id of 36 characters. */
std::string CreateGuid();
} // namespace GuidUtil

/** Seconds since 1970 as text in local time. */
namespace TimeUtil
{
/** 20260131235959 */
std::string TimeT2StrShortDatetime(std::int64_t time);
/** 2026-01-31 23:59:59 */
std::string TimeT2StrDatetime(std::int64_t time);
/** 2026-01-31T23:59:59+02:00 */
std::string TimeT2LocalTimeStrISO(std::int64_t time);
} // namespace TimeUtil

} // namespace Keel
