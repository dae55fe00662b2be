#pragma once

#include "Singleton.h"

#include <log4cxx/spi/location/locationinfo.h>
#include <string>

namespace Keel::details
{

/** The client's log. Lines go to standard error, and also to the file that the variable PANEL_LOG names. */
class CLog
{
public:
    using Location = log4cxx::spi::LocationInfo;

    void Info(const std::string& logger, const std::string& message, const Location& location);
    void Warn(const std::string& logger, const std::string& message, const Location& location);
    void Error(const std::string& logger, const std::string& message, const Location& location);

private:
    friend class Keel::CSingleton<CLog>;
    friend CLog& log();
    CLog();
};

CLog& log();

} // namespace Keel::details

/** One line in the log with the place that it comes from: KEEL_LOG(Warn, "..."). */
#define KEEL_LOG(level, message) ::Keel::details::log().level({}, message, LOG4CXX_LOCATION)
