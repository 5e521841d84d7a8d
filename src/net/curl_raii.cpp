/*
 * Runs one HTTP request on one libcurl handle. init has to succeed before perform, and status,
 * redirect target and error text are read after that. The reply comes in through callbacks that
 * append to the caller's texts, so these must outlive perform. Redirects are not followed but
 * handed back by getRedirect.
 */
#include "net/curl_raii.h"

#include "net/service_settings.h"
#include "platform/transfer.h"

namespace {

// libcurl takes any other returned length for a failed write and ends the transfer.
size_t append(char* bytes, size_t size, size_t count, void* to) {
    static_cast<std::string*>(to)->append(bytes, size * count);
    return size * count;
}

// A 1 makes libcurl abort, and perform then returns false. The flag is read through the pointer,
// which must not be null and must stay valid during the transfer.
int stopWhenAsked(void* stopping, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    return *static_cast<const std::atomic<bool>*>(stopping) ? 1 : 0;
}

} // namespace

CURLRaii::~CURLRaii() {
    // Cleanup is what writes the cookie jar. The header list goes second, as the handle still
    // points to it.
    curl_easy_cleanup(handle_);
    curl_slist_free_all(headers_);
}

bool CURLRaii::init(const Zymo3HttpRequest& request, const Setup& setup, std::string* body, std::string* headers) {
    if (!handle_ || !setMethod(request)) return false;
    Transfer::secure(handle_);
    if (setup.withHeaders) {
        for (const std::string& line : request.headers) headers_ = curl_slist_append(headers_, line.c_str());
    }
    const auto setIfAny = [&](CURLoption option, const std::string& text) {
        return text.empty() || set(option, text.c_str());
    };
    // The callback that can stop the transfer runs only because NOPROGRESS is 0. NOSIGNAL keeps
    // libcurl's timeouts from using signals, which don't go with several threads.
    return set(CURLOPT_ERRORBUFFER, error_) && set<long>(CURLOPT_TIMEOUT, serviceSettings().readTimeout) &&
           set<long>(CURLOPT_CONNECTTIMEOUT, serviceSettings().connectTimeout) && set(CURLOPT_SSL_VERIFYPEER, 1L) &&
           set(CURLOPT_SSL_VERIFYHOST, 2L) && set(CURLOPT_NOSIGNAL, 1L) && set(CURLOPT_FOLLOWLOCATION, 0L) &&
           (!headers_ || set(CURLOPT_HTTPHEADER, headers_)) && setIfAny(CURLOPT_CAINFO, setup.caFile) &&
           setIfAny(CURLOPT_COOKIEFILE, setup.cookieFile) && setIfAny(CURLOPT_COOKIEJAR, setup.cookieFile) &&
           set(CURLOPT_URL, setup.url.c_str()) && set(CURLOPT_WRITEFUNCTION, append) && set(CURLOPT_WRITEDATA, body) &&
           set(CURLOPT_HEADERFUNCTION, append) && set(CURLOPT_HEADERDATA, headers) && set(CURLOPT_NOPROGRESS, 0L) &&
           set(CURLOPT_XFERINFOFUNCTION, stopWhenAsked) &&
           set(CURLOPT_XFERINFODATA, const_cast<std::atomic<bool>*>(setup.stopping));
}

bool CURLRaii::setMethod(const Zymo3HttpRequest& request) {
    const auto setBody = [&] {
        // libcurl keeps the pointer and doesn't copy the body, so the request must live until
        // perform has returned.
        return set(CURLOPT_POSTFIELDS, request.body.c_str()) &&
               set(CURLOPT_POSTFIELDSIZE, static_cast<long>(request.body.size()));
    };
    switch (request.type) {
    case Zymo3HttpRequest::GET: return set(CURLOPT_HTTPGET, 1L);
    case Zymo3HttpRequest::POST: return set(CURLOPT_POST, 1L) && setBody();
    // POSTFIELDS alone would send a POST; the custom verb replaces its name and leaves the body as
    // it is.
    case Zymo3HttpRequest::PUT: return set(CURLOPT_CUSTOMREQUEST, "PUT") && setBody();
    case Zymo3HttpRequest::DELETE: return set(CURLOPT_CUSTOMREQUEST, "DELETE");
    default: return false;
    }
}

long CURLRaii::getStatus() const {
    // libcurl tells 0 when no answer has arrived; -1 means that the question itself failed.
    long status = -1;
    return curl_easy_getinfo(handle_, CURLINFO_RESPONSE_CODE, &status) == CURLE_OK ? status : -1;
}

std::string CURLRaii::getRedirect() const {
    const char* url = nullptr;
    curl_easy_getinfo(handle_, CURLINFO_REDIRECT_URL, &url);
    return url ? url : "";
}
