/*
 * Writes seconds since the epoch as local time, in digits without separators.
 */
#include <Keel/TimeUtil.h>

#include <QDateTime>

namespace Keel::TimeUtil
{

std::string TimeT2StrShortDatetime(std::int64_t seconds)
{
    return QDateTime::fromSecsSinceEpoch(seconds).toString("yyyyMMddHHmmss").toStdString();
}

} // namespace Keel::TimeUtil
