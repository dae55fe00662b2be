/*
 * Fetches the device library's last failure and boils it down to one module number and one code.
 * The library reports twice, with a plain error number and with a code of the device's error
 * model. The model code wins if the range table contains it; otherwise the plain number is used.
 */
#include "SDKErrorCode.h"

#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>

#include <algorithm>
#include <iterator>

namespace comm_method
{

namespace
{

constexpr int sdkModule = 50;
constexpr int deviceModelModule = 72;

// Both ends belong to a range, and a lone code is a range with equal ends. The gaps count:
// 0x500030 is listed, but 0x500031 lies between two ranges and is not.
constexpr struct
{
    int first;
    int last;
} modelErrors[] = {
    {0x100001, 0x100007},   {0x100100, 0x100105}, {0x200001, 0x20000E}, {0x300001, 0x300005},
    {0x400001, 0x40001A},   {0x500001, 0x500009}, {0x50000C, 0x50000E}, {0x500025, 0x500028},
    {0x500030, 0x500030},   {0x500032, 0x50003D}, {0x500060, 0x50007E}, {0x500080, 0x500083},
    {0x600001, 0x600003},   {0x600005, 0x600005}, {0x600007, 0x600007}, {0x60000A, 0x60000D},
    {0x600010, 0x600012},   {0x700001, 0x700005}, {0x700007, 0x700014}, {0x800001, 0x800001},
    {0x900001, 0x900004},   {0xA00001, 0xA00003}, {0xB00001, 0xB00001}, {0xC00001, 0xC00002},
    {0xD00001, 0xD00001},   {0xE00001, 0xE00002}, {0xF00001, 0xF00011}, {0x1100001, 0x1100002},
    {0x1400001, 0x1400009},
};

} // namespace

void getLastSDKError(int& module, int& code, bool log)
{
    const int error = static_cast<int>(SDK_DEV_GetLastError());
    // If the call leaves these untouched, -1 lies in no range, so the plain error number is
    // reported.
    int modelCode = -1;
    int deviceCode = -1;
    SDK_DEV_GetLastErrorModelCode(&modelCode, &deviceCode);
    if (log) {
        using Keel::StringUtil::FormatString;
        KEEL_LOG(Error, FormatString("SDK_DEV_GetLastError: [%d]", error));
        KEEL_LOG(Error,
                 FormatString("SDK_DEV_GetLastErrorModelCode, ErrModelCode:[0x%x], MErrDevSelfEx:[0x%x].",
                              modelCode, deviceCode));
    }
    const bool fromModel = isModelErrorCode(modelCode);
    // A model code of 0x100003 gives 72 and 0x100003; a model code of 0 gives 50 and the plain
    // error number.
    module = fromModel ? deviceModelModule : sdkModule;
    code = fromModel ? modelCode : error;
}

bool isModelErrorCode(int modelCode)
{
    return std::any_of(std::begin(modelErrors), std::end(modelErrors), [modelCode](const auto& range) {
        return range.first <= modelCode && modelCode <= range.last;
    });
}

} // namespace comm_method
