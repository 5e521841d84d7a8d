/*
 * Performs HTTP requests one at a time on a worker thread and hands the answers back on the main
 * thread. A request enters one queue through send(), which starts the worker at first use. The
 * worker moves it through transfer() and deliver() into a second queue, and a task posted to the
 * main thread takes it out and runs the callback. Both queues and the cookie and certificate
 * settings are guarded by lock_.
 */
#include "net/zymo3_http_client.h"

#include "engine/app/director.h"
#include "engine/app/scheduler.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "net/curl_raii.h"
#include "net/sdk/zymo3_protocols.h"
#include "platform/transfer.h"

#include <system_error>

namespace {

constexpr int kMostRedirects = 10;

Zymo3HttpClient* instance = nullptr;

// "https://host:port" of an address.
std::string originOf(const std::string& url) {
    // The search for the end starts behind "://", so its own slashes do not count; with no path,
    // query or fragment the whole text is the origin.
    const size_t host = url.find("://");
    return host == std::string::npos ? "" : url.substr(0, url.find_first_of("/?#", host + 3));
}

} // namespace

Zymo3HttpClient* Zymo3HttpClient::getInstance() {
    if (!instance) instance = new Zymo3HttpClient;
    return instance;
}

// The pointer is cleared before the destructor runs, so tasks still waiting for the main thread
// find null and do nothing.
void Zymo3HttpClient::destroyInstance() { delete std::exchange(instance, nullptr); }

Zymo3HttpClient::~Zymo3HttpClient() {
    {
        // The flag is atomic because a transfer reads it without the lock. It is still set under
        // the lock, or the worker could test it, miss the change and then sleep through the
        // notification.
        std::lock_guard guard(lock_);
        stopping_ = true;
    }
    woken_.notify_one();
    if (worker_.joinable()) worker_.join();
    // Delayed answers hold a plain pointer to this client and must not fire after it is gone.
    Director::getInstance()->getScheduler()->unscheduleAll(this);
}

void Zymo3HttpClient::enableCookies(const char* file) {
    std::lock_guard guard(lock_);
    cookieFile_ = file ? file : Files::get().getWritablePath() + "cookieFile.txt";
}

void Zymo3HttpClient::setSSLVerification(const std::string& caFile) {
    std::lock_guard guard(lock_);
    caFile_ = caFile;
}

// ---- main thread --------------------------------------------------------------------------------------------

void Zymo3HttpClient::send(Zymo3HttpRequest* request) {
    if (!request) return;
    Answer asked{RefPtr<Zymo3HttpResponse>::adopt(new Zymo3HttpResponse(request)), OpenWork::begin()};
    // Without a thread the request still gets its callback, with succeeded false and status -1.
    if (!lazyInitThreadSemphore()) return deliver(std::move(asked));
    {
        std::lock_guard guard(lock_);
        requests_.push_back(std::move(asked));
    }
    woken_.notify_one();
}

bool Zymo3HttpClient::lazyInitThreadSemphore() {
    if (worker_.joinable()) return true;
    try {
        worker_ = std::thread([this] { networkThread(); });
    } catch (const std::system_error& error) {
        logLine("thread constructor failed: %s", error.what());
        return false;
    }
    return true;
}

void Zymo3HttpClient::dispatchResponseCallbacks() {
    Answer answer;
    {
        std::lock_guard guard(lock_);
        if (responses_.empty()) return;
        answer = std::move(responses_.front());
        responses_.pop_front();
    }
    // The delay is set to zero before the answer is copied into the timer. An answer with 2.5
    // seconds is scheduled once, comes back through deliver() with 0, and then reaches its
    // callback.
    if (const double delay = std::exchange(answer.delay, 0); delay > 0) {
        Director::getInstance()->getScheduler()->schedule(
            this, [this, answer](float) { deliver(answer); }, static_cast<float>(delay), "answer", false, 1);
        return;
    }
    const RefPtr<Zymo3HttpResponse> response = answer.response;
    const RefPtr<Zymo3HttpRequest> request = response->request;
    // Judged before the callback, which can then read the result. Failed answers are judged too.
    if (request->core) response->judgment = request->core->responseHeadersJudgment(response->headers);
    if (request->callback) request->callback(instance, response);
}

// ---- worker thread ------------------------------------------------------------------------------------------

void Zymo3HttpClient::networkThread() {
    for (;;) {
        Answer asked;
        {
            std::unique_lock guard(lock_);
            woken_.wait(guard, [this] { return stopping_ || !requests_.empty(); });
            // Stopping is tested before the queue is read, so requests still waiting are dropped
            // and their callbacks do not run.
            if (stopping_) return;
            asked = std::move(requests_.front());
            requests_.pop_front();
        }
        transfer(*asked.response);
        asked.delay = Transfer::delayOf(asked.response->headers);
        deliver(std::move(asked));
    }
}

void Zymo3HttpClient::deliver(Answer answer) {
    const OpenWork::Token work = std::move(answer.work); // ends once the answer is handed in
    {
        std::lock_guard guard(lock_);
        responses_.push_back(std::move(answer));
    }
    // One task is posted for each queued answer, matching the single answer that each dispatch
    // takes out.
    MainThread::run([] {
        if (instance) instance->dispatchResponseCallbacks();
    });
}

// Redirects are followed here: the library would hand our headers on to other hosts.
void Zymo3HttpClient::transfer(Zymo3HttpResponse& response) {
    const Zymo3HttpRequest& request = *response.request;
    CURLRaii::Setup setup{request.url, true, "", "", &stopping_};
    {
        // Copied under the lock, since the main thread may change them; all hops of one request
        // use the same values.
        std::lock_guard guard(lock_);
        setup.cookieFile = cookieFile_;
        setup.caFile = caFile_;
    }
    // A redirected POST or PUT is not repeated elsewhere: its 3xx status is returned as a failed
    // answer.
    const bool follows = request.type == Zymo3HttpRequest::GET || request.type == Zymo3HttpRequest::DELETE;
    // Counts from 0 to 10, so there are at most eleven transfers: the first and ten redirects.
    for (int redirects = 0; redirects <= kMostRedirects; ++redirects) {
        response.body.clear();
        response.headers.clear();
        CURLRaii curl;
        if (!curl.init(request, setup, &response.body, &response.headers) || !curl.perform()) {
            response.error = curl.getError();
            return;
        }
        const std::string next = follows ? curl.getRedirect() : "";
        if (next.empty()) {
            response.status = curl.getStatus();
            response.succeeded = response.status >= 200 && response.status <= 299;
            if (!response.succeeded) response.error = curl.getError();
            return;
        }
        // Once set, this stays set. If host A leads to B and B back to A, the last transfer still
        // goes without the request's headers.
        if (originOf(next) != originOf(request.url)) response.isFromElsewhere = true;
        setup.withHeaders = !response.isFromElsewhere;
        setup.url = next;
    }
    response.error = "too many redirects";
}
