/*
 * Fetches one URL into a file with libcurl and blocks until the transfer ends. libcurlRequest
 * opens the file, lets prepare set up a fresh easy handle and drives it with perform; write and
 * tellProgress are called back from there and share one Transfer on the stack. Only a status of
 * 200, written and closed without error, is a success; otherwise the thread's last error tells
 * why.
 */
#include <Keel/LibcurlUtil.h>

#include <Keel/Error.h>

#include <curl/curl.h>

#include <cerrno>
#include <cstdio>
#include <memory>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Keel::libcurlUtil
{
namespace
{

using Easy = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;
using Multi = std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)>;
using Headers = std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)>;

// Borrows the request, the handle and the file, which must all outlive perform. writeError is 0 or
// the errno of a failed write or close.
struct Transfer
{
    const libcurlRequestParam& request;
    CURL* curl;
    std::FILE* file;
    int writeError = 0;
};

// The result is 0 as long as no response has come.
long statusOf(CURL* curl)
{
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    return status;
}

/** Any other status comes with a page about what was asked for, or with a part of it. */
bool hasContent(CURL* curl) { return statusOf(curl) == 200; }

std::size_t write(char* data, std::size_t, std::size_t size, void* user)
{
    auto& transfer = *static_cast<Transfer*>(user);
    const std::size_t written = std::fwrite(data, 1, size, transfer.file);
    // The short count makes curl stop with a general write error, so errno is kept here to tell a
    // full disk later.
    if (written != size) transfer.writeError = errno;
    return written;
}

/** The pages that come before a login or with an error aren't what was asked for. */
int tellProgress(void* user, curl_off_t total, curl_off_t now, curl_off_t upTotal, curl_off_t up)
{
    const auto& [request, curl, file, writeError] = *static_cast<Transfer*>(user);
    if (!request.pProgress) return 0;
    // Until the status is 200 both download counts are passed on as 0, so a login page of 500
    // bytes doesn't show as progress. A non-zero result of this function makes curl abort the
    // transfer.
    const bool counts = hasContent(curl);
    return request.pProgress(request.pProgressUser, counts ? double(total) : 0, counts ? double(now) : 0,
                             double(upTotal), double(up)) != 0;
}

void prepare(Transfer& transfer, curl_slist* headers)
{
    const libcurlRequestParam& request = transfer.request;
    const auto set = [curl = transfer.curl](CURLoption option, auto value) {
        curl_easy_setopt(curl, option, value);
    };
    set(CURLOPT_URL, request.strUrl.c_str());
    set(CURLOPT_PORT, long(request.iPort));
    set(CURLOPT_HTTPHEADER, headers);
    // With the size set, the body may hold zero bytes; curl would otherwise measure it as a C
    // string. Curl doesn't copy the body, so the request has to stay unchanged until the transfer
    // ends.
    if (request.iRequestKind == libcurlRequestParam::PostBody) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.strBody.size()));
        set(CURLOPT_POSTFIELDS, request.strBody.c_str());
    }
    if (!request.strUserName.empty()) {
        set(CURLOPT_HTTPAUTH, long(CURLAUTH_DIGEST | CURLAUTH_BASIC));
        set(CURLOPT_USERNAME, request.strUserName.c_str());
        set(CURLOPT_PASSWORD, request.strPassword.c_str());
    }
    set(CURLOPT_FAILONERROR, 1L);
    set(CURLOPT_WRITEFUNCTION, &write);
    set(CURLOPT_WRITEDATA, &transfer);
    set(CURLOPT_XFERINFOFUNCTION, &tellProgress);
    set(CURLOPT_XFERINFODATA, &transfer);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_BUFFERSIZE, 256L * 1024);
    // Devices are reached directly, whatever the user's browser needs.
    set(CURLOPT_NOPROXY, "*");
    set(CURLOPT_CONNECTTIMEOUT, 10L);
    // A connection on which nothing has come for half a minute is broken.
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, 30L);
}

/** As curl_easy_perform(), but the callback is also asked often while nothing moves. */
CURLcode perform(CURL* curl)
{
    constexpr int patienceMs = 20;
    const Multi multi(curl_multi_init(), &curl_multi_cleanup);
    if (!multi || curl_multi_add_handle(multi.get(), curl) != CURLM_OK) return CURLE_FAILED_INIT;
    CURLMcode state = CURLM_OK;
    // Starting at 1 enters the loop at least once. The poll gives up after 20 ms, so
    // curl_multi_perform soon runs again and tellProgress can cancel a stalled transfer.
    for (int running = 1; running && state == CURLM_OK;) {
        state = curl_multi_perform(multi.get(), &running);
        if (running && state == CURLM_OK)
            state = curl_multi_poll(multi.get(), nullptr, 0, patienceMs, nullptr);
    }
    int left = 0;
    // Read before the handle is removed, because the message doesn't outlive that. Without a
    // message the transfer never completed, and CURLE_FAILED_INIT stands in for its result.
    const CURLMsg* message = curl_multi_info_read(multi.get(), &left);
    const CURLcode result = message ? message->data.result : CURLE_FAILED_INIT;
    curl_multi_remove_handle(multi.get(), curl);
    return result;
}

/** Truncates only what isn't empty yet: after a truncation, some file systems write the whole file out on closing. */
std::FILE* openEmpty(const std::string& path)
{
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0666);
    struct stat now = {};
    if (file < 0) return nullptr;
    if (fstat(file, &now) == 0 && now.st_size > 0 && ftruncate(file, 0) != 0) {
        close(file);
        return nullptr;
    }
    return fdopen(file, "wb");
}

// A write error comes first, then curl's own error, then the HTTP status. A 404 ends as
// CURLE_HTTP_RETURNED_ERROR and is reported as status 404; a 206 ends as CURLE_OK, but hasContent
// refuses it, so it is reported as 206.
Error::ErrorCode failure(CURL* curl, CURLcode result, int writeError)
{
    if (writeError) return Error::writeFailure(writeError);
    if (result != CURLE_OK && result != CURLE_HTTP_RETURNED_ERROR)
        return {transferErrorModule, std::int32_t(result)};
    return {httpStatusModule, std::int32_t(statusOf(curl))};
}

} // namespace

bool libcurlRequest(const libcurlRequestParam& request)
{
    // Static, so that curl is initialised once for the process, even when several threads make the
    // first request together.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    const Easy curl(curl_easy_init(), &curl_easy_cleanup);
    if (ready != CURLE_OK || !curl) {
        Error::SetLastError({transferErrorModule, CURLE_FAILED_INIT});
        return false;
    }
    std::FILE* file = openEmpty(request.strFilePath);
    if (!file) {
        Error::SetLastError(Error::writeFailure(errno));
        return false;
    }
    const Headers headers(request.strHeader.empty() ? nullptr
                                                    : curl_slist_append(nullptr, request.strHeader.c_str()),
                          &curl_slist_free_all);
    Transfer transfer{request, curl.get(), file};
    prepare(transfer, headers.get());
    const CURLcode result = perform(curl.get());
    // The last bytes may only now find the disk full.
    if (std::fclose(file) != 0 && !transfer.writeError) transfer.writeError = errno;
    if (result == CURLE_OK && !transfer.writeError && hasContent(curl.get())) return true;
    Error::SetLastError(failure(curl.get(), result, transfer.writeError));
    return false;
}

} // namespace Keel::libcurlUtil
