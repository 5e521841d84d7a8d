#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

typedef void CURL;

// HTTP off the main thread, for downloads, pages and the publisher SDK. All transfers share one
// thread; the callbacks come on it.
class Transfer {
public:
    struct Request {
        std::string url;
        std::vector<std::string> headers; // whole lines
        std::string body;                 // sent by POST when `post` is set
        bool post = false;
        std::string file;                 // the answer goes there instead of into memory
        size_t maxSize = 64 << 20;        // of an answer kept in memory
        double timeout = 0;               // seconds for the whole; 0: as long as something arrives
    };
    struct Reply {
        bool complete = false;   // transferred to the end, whatever the status
        long status = 0;
        int error = 0;           // libcurl's code
        std::string errorText;
        std::string url;         // after redirects
        std::string contentType;
        std::string body;
    };
    using Done = std::function<void(Reply)>;
    using Progress = std::function<void(int64_t received, int64_t expected)>; // expected 0: unknown

    // Runs until it is done or the handle is let go; after that no callback comes.
    using Handle = std::shared_ptr<Transfer>;
    static Handle start(Request request, Done done, Progress progress = nullptr);

    // What every transfer of the program must keep to: certificate and host name are checked, http and
    // https only, also after a redirect. For those who bring a libcurl handle of their own, too.
    static void secure(CURL* handle);
    static void setCaFile(const std::string& file); // empty: the system's certificates
    static void stopAll();
};
