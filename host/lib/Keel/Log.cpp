/*
 * Writes log lines through log4cxx to standard error and, if PANEL_LOG names a file, to the end of
 * that file too. The first call of log() attaches both outputs to the root logger, to which named
 * loggers pass their lines up.
 */
#include <Keel/Log.h>

#include <log4cxx/consoleappender.h>
#include <log4cxx/fileappender.h>
#include <log4cxx/logger.h>
#include <log4cxx/patternlayout.h>

#include <cstdlib>

namespace Keel::details
{

namespace
{

log4cxx::LoggerPtr loggerOf(const std::string& name)
{
    return name.empty() ? log4cxx::Logger::getRootLogger() : log4cxx::Logger::getLogger(name);
}

} // namespace

CLog::CLog()
{
    const auto layout = std::make_shared<log4cxx::PatternLayout>("%d{HH:mm:ss.SSS} %-5p %m  (%f:%L)%n");
    const auto root = log4cxx::Logger::getRootLogger();
    root->addAppender(
        std::make_shared<log4cxx::ConsoleAppender>(layout, log4cxx::ConsoleAppender::getSystemErr()));
    if (const char* file = std::getenv("PANEL_LOG"))
        root->addAppender(std::make_shared<log4cxx::FileAppender>(layout, file, true));
    root->setLevel(log4cxx::Level::getInfo());
}

void CLog::Info(const std::string& logger, const std::string& message, const Location& location)
{
    // forcedLog skips the check of the logger's level, so the level set in the constructor doesn't
    // hold these lines back.
    loggerOf(logger)->forcedLog(log4cxx::Level::getInfo(), message, location);
}

void CLog::Warn(const std::string& logger, const std::string& message, const Location& location)
{
    loggerOf(logger)->forcedLog(log4cxx::Level::getWarn(), message, location);
}

void CLog::Error(const std::string& logger, const std::string& message, const Location& location)
{
    loggerOf(logger)->forcedLog(log4cxx::Level::getError(), message, location);
}

// The static is initialised once even if threads race here, so the appenders aren't attached
// twice.
CLog& log()
{
    // Never destroyed: threads may still write a line while the process ends.
    static CLog* instance = new CLog;
    return *instance;
}

} // namespace Keel::details
