#pragma once

#include <cstdint>
#include <string>

namespace Keel::libcurlUtil
{

/** Tells how far a transfer is, in bytes; totals are 0 as long as they aren't known. Another answer than 0 breaks
 *  the transfer off. */
using ProgressCallback = std::uint64_t (*)(void* user, double downloadTotal, double downloaded,
                                           double uploadTotal, double uploaded);

/** One request whose answer goes into a file. */
struct libcurlRequestParam
{
    enum Kind : std::int32_t
    {
        Get = 0,
        PostBody = 1
    };

    std::int32_t iRequestKind = Get;
    std::string strBody;
    /** One line, such as "Content-Type: application/xml". */
    std::string strHeader;
    std::string strHost;
    std::int32_t iPort = 80;
    std::string strUserName;
    std::string strPassword;
    /** UTF-8. What the file held before is replaced. */
    std::string strFilePath;
    std::string strUrl;
    void* pProgressUser = nullptr;
    ProgressCallback pProgress = nullptr;
};

/** Modules of the last error that a failed request leaves: the code is libcurl's, or the server's HTTP status. A full
 *  disk is 4-112. */
constexpr std::int32_t transferErrorModule = 26;
constexpr std::int32_t httpStatusModule = 27;

/** Returns once the whole answer is in the file. Only status 200 is an answer; what a failed request
 *  leaves in the file is of no use. The callback runs on the calling thread, several times a second. */
bool libcurlRequest(const libcurlRequestParam& request);

} // namespace Keel::libcurlUtil
