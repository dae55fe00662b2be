/*
 * Turns a pair of module and code into a sentence for the user, with the pair in brackets behind
 * it. The pair comes from the caller or from Keel's last error, which is read anew at each call,
 * so the answer tells of whatever error is the last at that moment. A pair that the table lacks
 * still gives a general text, and its numbers still reach the user.
 */
#include <Halvine/ErrorInfoMgr.h>

#include <Keel/Error.h>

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

// The search takes the first match from the top, so a second entry for the same pair would never
// be seen. The texts are read as Latin-1.
constexpr ErrorText errorTexts[] = {
    {2, 202, "The camera no longer exists."},
    {2, 427, "The analysis task no longer exists."},
    {4, 2, "A download is still running."},
    {4, 112, "The disk is full."},
    {4, 1601, "There is no picture yet."},
    {4, 1602, "The window can't show video."},
    {4, 1604, "The file can't be written."},
    {4, 1605, "This computer has no speaker that works."},
    {4, 1606, "There was no sound to record."},
    {4, 1625, "The recording holds no video."},
    {4, 1626, "Nothing was recorded at that time."},
    {4, 1627, "There is such a tag already."},
    {4, 1633, "The device is busy. Trying again."},
    {4, 4524, "There is no login to the device."},
    {17, 4514, "The camera was removed from its device."},
    {26, 7, "The device can't be reached."},
    {26, 18, "The connection broke off."},
    {26, 28, "The device doesn't answer any more."},
    {26, 52, "The connection broke off."},
    {26, 56, "The connection broke off."},
    {27, 401, "The device refuses the user name or password."},
    {27, 403, "The device refuses the user the recording."},
    {27, 404, "The device no longer has the recording."},
    {50, 1, "The device refuses the user name or password."},
    {50, 4, "The device has no such channel."},
    {50, 7, "The device is offline or the connection timed out."},
    {50, 17, "The device refuses a value."},
    {50, 23, "The device does not support this."},
    {50, 47, "There is no login to the device."},
    {50, 1101, "The device is in another talk."},
    {50, 1111, "The stream key is wrong."},
    {50, 3006, "The device can hold no more rules."},
    {50, 3505, "The camera is zoomed in too far for tracking."},
    {50, 9001, "Nothing is recorded under this number."},
    {54, 16, "The file can't be played."},
    {65, 104, "The video is encrypted. Enter its stream key."},
    {72, 0x100103, "The device does not offer this stream."},
};

} // namespace

// 4 and 112 give "The disk is full. [4-112]", while 4 and 9999 give "The request failed.
// [4-9999]". An empty string means that there is no error.
QString CErrorInfoMgr::GetErrorInfoByCode(int module, int code)
{
    // 4-0 and 0-0 both stand for no error.
    if (code == 0 && (module == 0 || module == 4)) return {};
    // Both numbers must match, since a code means something only within its module: 7 is listed
    // for 26 and for 50, with different texts.
    const auto* known = std::ranges::find_if(
        errorTexts, [&](const ErrorText& entry) { return entry.module == module && entry.code == code; });
    const QLatin1String text(known == std::end(errorTexts) ? "The request failed." : known->text);
    return QStringLiteral("%1 [%2-%3]").arg(text).arg(module).arg(code);
}

QString CErrorInfoMgr::GetErrorInfo()
{
    const Keel::Error::ErrorCode last = Keel::Error::GetLastError();
    return GetErrorInfoByCode(last.first, last.second);
}

// Leaves both arguments untouched when the last error is the default pair, so the caller must give
// them a value beforehand.
void CErrorInfoMgr::GetErrorCode(int& module, int& code)
{
    const Keel::Error::ErrorCode last = Keel::Error::GetLastError();
    if (last == Keel::Error::ErrorCode{}) return;
    module = last.first;
    code = last.second;
}

} // namespace Halvine
