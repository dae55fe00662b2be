#include <Halvine/ErrorInfoMgr.h>

#include <Keel/Error.h>

#include <QCoreApplication>

#include <algorithm>

namespace Halvine
{
namespace
{

struct ErrorText
{
    int module;
    int code;
    const char* text;
};

constexpr ErrorText errorTexts[] = {
    {2, 202, QT_TRANSLATE_NOOP("ErrorInfo", "The camera no longer exists.")},
    {2, 427, QT_TRANSLATE_NOOP("ErrorInfo", "The analysis task no longer exists.")},
    {4, 1625, QT_TRANSLATE_NOOP("ErrorInfo", "The recording holds no video.")},
    {4, 1633, QT_TRANSLATE_NOOP("ErrorInfo", "The device is busy. Trying again.")},
    {17, 4514, QT_TRANSLATE_NOOP("ErrorInfo", "The camera was removed from its device.")},
    {50, 1, QT_TRANSLATE_NOOP("ErrorInfo", "The device refuses the user name or password.")},
    {50, 4, QT_TRANSLATE_NOOP("ErrorInfo", "The device has no such channel.")},
    {50, 7, QT_TRANSLATE_NOOP("ErrorInfo", "The device is offline or the connection timed out.")},
    {50, 17, QT_TRANSLATE_NOOP("ErrorInfo", "The device refuses a value.")},
    {50, 23, QT_TRANSLATE_NOOP("ErrorInfo", "The device does not support this.")},
    {50, 47, QT_TRANSLATE_NOOP("ErrorInfo", "There is no login to the device.")},
    {50, 1111, QT_TRANSLATE_NOOP("ErrorInfo", "The stream key is wrong.")},
    {50, 3006, QT_TRANSLATE_NOOP("ErrorInfo", "The device can hold no more rules.")},
    {50, 3505, QT_TRANSLATE_NOOP("ErrorInfo", "The camera is zoomed in too far for tracking.")},
    {54, 16, QT_TRANSLATE_NOOP("ErrorInfo", "The file can't be played.")},
    {65, 104, QT_TRANSLATE_NOOP("ErrorInfo", "The video is encrypted. Enter its stream key.")},
    {72, 0x100103, QT_TRANSLATE_NOOP("ErrorInfo", "The device does not offer this stream.")},
};

} // namespace

QString CErrorInfoMgr::GetErrorInfoByCode(int module, int code)
{
    // 4-0 and 0-0 both stand for no error.
    if (code == 0 && (module == 0 || module == 4)) return {};
    const auto* known = std::ranges::find_if(
        errorTexts, [&](const ErrorText& entry) { return entry.module == module && entry.code == code; });
    const QString text = QCoreApplication::translate(
        "ErrorInfo", known == std::end(errorTexts) ? QT_TRANSLATE_NOOP("ErrorInfo", "The request failed.") : known->text);
    return QStringLiteral("%1 [%2-%3]").arg(text).arg(module).arg(code);
}

QString CErrorInfoMgr::GetErrorInfo()
{
    const Keel::Error::ErrorCode last = Keel::Error::GetLastError();
    return GetErrorInfoByCode(last.first, last.second);
}

void CErrorInfoMgr::GetErrorCode(int& module, int& code)
{
    const Keel::Error::ErrorCode last = Keel::Error::GetLastError();
    if (last == Keel::Error::ErrorCode{}) return;
    module = last.first;
    code = last.second;
}

} // namespace Halvine
