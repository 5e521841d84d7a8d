#pragma once

#include "engine/base/main_thread.h"
#include "engine/base/ref.h"

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

class Zymo3HttpClient;
class Zymo3HttpResponse;

namespace zymo3 {
class ProtocolZymo3Core;
}

class Zymo3HttpRequest : public Ref {
public:
    enum Type { GET = 0, POST = 1, PUT = 2, DELETE = 3, NONE = 4 };
    using Callback = std::function<void(Zymo3HttpClient*, Zymo3HttpResponse*)>;

    static Zymo3HttpRequest* create() { return createObject<Zymo3HttpRequest>(); }
    bool init() { return true; }

    Type type = NONE;
    std::string url;
    std::string body;
    std::string tag;
    std::vector<std::string> headers; // whole lines; they stay with the host they were made for
    Callback callback;
    zymo3::ProtocolZymo3Core* core = nullptr; // judges the answer's headers
};

class Zymo3HttpResponse : public Ref {
public:
    explicit Zymo3HttpResponse(Zymo3HttpRequest* request) : request(request) {}

    RefPtr<Zymo3HttpRequest> request;
    bool succeeded = false;       // whole, with a status from 200 to 299
    bool isFromElsewhere = false; // a redirect has led to another host
    std::string body;
    std::string headers; // as received, with the status line
    long status = -1;    // of a whole answer; -1: no connection, or cut off
    std::string error;   // the transfer library's words
    uint32_t judgment = 0;
};

// Sends requests one after the other on a thread of its own and hands the answers to the main thread.
class Zymo3HttpClient {
public:
    static Zymo3HttpClient* getInstance();
    static void destroyInstance(); // a transfer under way is broken off

    void send(Zymo3HttpRequest* request);
    void enableCookies(const char* file); // null: the usual one in the writable folder
    void setSSLVerification(const std::string& caFile);
    void dispatchResponseCallbacks(); // one answer

private:
    Zymo3HttpClient() = default;
    ~Zymo3HttpClient();

    struct Answer {
        RefPtr<Zymo3HttpResponse> response;
        OpenWork::Token work;
        double delay = 0; // still to wait on the main thread, in seconds of game time
    };
    bool lazyInitThreadSemphore();
    void networkThread();
    void transfer(Zymo3HttpResponse& response);
    void deliver(Answer answer);

    std::thread worker_;
    std::mutex lock_;
    std::condition_variable woken_;
    std::deque<Answer> requests_;
    std::deque<Answer> responses_;
    std::atomic<bool> stopping_{false};
    std::string cookieFile_;
    std::string caFile_;
};
