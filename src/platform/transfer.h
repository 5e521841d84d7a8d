#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

typedef void CURL;

// HTTP off the main thread, for downloads, pages and the publisher SDK. All transfers share one
// thread. Redirects are followed unless the request has header lines of its
// own: these are meant for one host.
class Transfer {
public:
    struct Request {
        std::string url;
        std::vector<std::string> headers; // whole lines
        std::string body;                 // sent by POST when `post` is set
        bool post = false;
        std::string file;          // where the answer goes instead of into memory: there is one
                                   // under this name only when it is whole, with status 200
        size_t maxSize = 64 << 20; // of an answer kept in memory
        double timeout = 0;        // seconds for the whole; 0: as long as something arrives
    };
    struct Reply {
        bool complete = false; // transferred to the end, whatever the status
        long status = 0;
        int error = 0; // libcurl's code
        std::string errorText;
        std::string url;     // after redirects
        std::string headers; // lines as received, of the last answer
        std::string body;

        bool isOk() const { return complete && status == 200; }
    };
    // The value of a header line, "" without one.
    static std::string findHeader(const std::string& headers, const std::string& name);
    // The seconds of game time for which the header "X-Delay" holds an answer back. That is a player script's
    // wish, passed on by its server: at all other times it is 0.
    static double delayOf(const std::string& headers);
    static void obeyDelays(bool obey);

    using Done = std::function<void(Reply)>;
    using Progress = std::function<void(int64_t received, int64_t expected)>; // expected 0: unknown

    // Runs until it is done or the handle is let go; after that no callback comes.
    using Handle = std::shared_ptr<Transfer>;
    // The callbacks come on the transfers' thread.
    static Handle start(Request request, Done done, Progress progress = nullptr);
    // For what the game waits for: it counts as open work, and `done` comes on the main thread, as much
    // game time later as a script has told the server (`delayOf`).
    static Handle ask(Request request, Done done, Progress progress = nullptr);
    ~Transfer();

    // What every transfer of the program must keep to: certificate and host name are checked, http and
    // https only, also after a redirect. For those who bring a libcurl handle of their own, too.
    static void secure(CURL* handle);
    static void setCaFile(const std::string& file); // empty: the system's certificates
    // Ends the thread; what was under way stays unanswered.
    static void stopAll();

private:
    class Job;
    class Courier;
    Transfer() = default;
    void begin(Request request, Done done, Progress progress);

    std::shared_ptr<Job> job_;
};
