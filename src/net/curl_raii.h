#pragma once

#include "net/zymo3_http_client.h"

#include <atomic>
#include <curl/curl.h>
#include <string>

// One transfer of the transfer library, and its header list.
class CURLRaii {
public:
    CURLRaii() : handle_(curl_easy_init()) {}
    ~CURLRaii();
    CURLRaii(const CURLRaii&) = delete;

    struct Setup {
        std::string url;
        bool withHeaders; // the request's own header lines
        std::string cookieFile;
        std::string caFile;
        const std::atomic<bool>* stopping;
    };
    // False when an option can't be set. Body and headers are appended to the texts.
    bool init(const Zymo3HttpRequest& request, const Setup& setup, std::string* body, std::string* headers);
    bool perform() { return curl_easy_perform(handle_) == CURLE_OK; }

    long getStatus() const;
    std::string getRedirect() const; // "" when the answer leads nowhere else
    const char* getError() const { return error_; }

private:
    template <class T>
    bool set(CURLoption option, T value) {
        return curl_easy_setopt(handle_, option, value) == CURLE_OK;
    }
    bool setMethod(const Zymo3HttpRequest& request);

    CURL* handle_;
    curl_slist* headers_ = nullptr;
    char error_[CURL_ERROR_SIZE] = {};
};
