/*
 * Carries HTTP transfers with libcurl on one background thread. A Transfer shares its Job with the
 * Courier, whose thread prepares the Job, drives it through a curl multi handle, and at the end
 * stores the file and calls Done on that same thread. ask() instead passes the reply on through
 * runLater. Destroying the Transfer silences the Job and wakes the courier to drop it, so the
 * handle must be kept for as long as the reply is wanted.
 */
#include "platform/transfer.h"

#include "engine/base/main_thread.h"
#include "platform/later.h"

#include <curl/curl.h>

#include <strings.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <mutex>
#include <set>
#include <string_view>
#include <thread>
#include <utility>

namespace {
constexpr long kConnectSeconds = 30;
constexpr long kSilentSeconds = 60;
constexpr long kMostRedirects = 10;
constexpr long kOk = 200;

std::mutex caLock;
std::string caFile;
std::atomic<bool> obeysDelays = false;

// No proxy can reach the server inside the program.
std::string hostsWithoutProxy() {
    const char* chosen = std::getenv("no_proxy");
    if (!chosen) chosen = std::getenv("NO_PROXY");
    if (!chosen) return "127.0.0.1";
    return std::string_view(chosen) == "*" ? chosen : std::string("127.0.0.1,") + chosen;
}
} // namespace

// One transfer. The courier's thread works on it; its owner may only make it fall silent.
class Transfer::Job {
public:
    Job(Request request, Done done, Progress progress)
        : request_(std::move(request)), done_(std::move(done)), progress_(std::move(progress)) {}
    ~Job() {
        // Removes the unfinished file of a transfer dropped midway. After finish() this does
        // nothing, as the name is cleared by then.
        closeFile(false);
        curl_slist_free_all(headers_);
        curl_easy_cleanup(curl_);
    }

    // From any thread, also from inside its own callback.
    void silence() {
        // Waits for a callback running on the courier's thread, so after this returns to another
        // thread none is running and none will start. The lock is recursive because a callback may
        // itself destroy the Transfer.
        std::lock_guard guard(lock_);
        silent_ = true;
        done_ = nullptr;
    }
    bool isSilent() const { return silent_; }

    CURL* prepare(const std::string& unfinishedFile);
    void finish(CURLcode result);
    const std::string& getFile() const { return request_.file; }
    const std::string& getUnfinishedFile() const { return unfinishedFile_; }

private:
    static size_t takeBody(char* bytes, size_t one, size_t count, Job* self);
    static size_t takeHeader(char* bytes, size_t one, size_t count, Job* self);
    static int takeProgress(Job* self, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t);
    bool closeFile(bool keep);
    void report();

    Request request_;
    Reply reply_;
    std::recursive_mutex lock_; // held while a callback runs
    std::atomic<bool> silent_ = false;
    Done done_;
    Progress progress_;
    curl_off_t received_ = 0;
    CURL* curl_ = nullptr;
    curl_slist* headers_ = nullptr;
    std::string unfinishedFile_;
    std::FILE* file_ = nullptr;
};

CURL* Transfer::Job::prepare(const std::string& unfinishedFile) {
    curl_ = curl_easy_init();
    if (!curl_) return nullptr;
    secure(curl_);
    curl_easy_setopt(curl_, CURLOPT_PRIVATE, this);
    curl_easy_setopt(curl_, CURLOPT_URL, request_.url.c_str());
    curl_easy_setopt(curl_, CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
    // Gives up when less than one byte a second arrives for kSilentSeconds.
    curl_easy_setopt(curl_, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl_, CURLOPT_LOW_SPEED_TIME, kSilentSeconds);
    curl_easy_setopt(curl_, CURLOPT_TIMEOUT_MS, long(request_.timeout * 1000));
    // curl would send the caller's own headers to the redirect's target as well, so with such
    // headers the redirect itself is the reply.
    curl_easy_setopt(curl_, CURLOPT_FOLLOWLOCATION, request_.headers.empty() ? 1L : 0L);
    curl_easy_setopt(curl_, CURLOPT_MAXREDIRS, kMostRedirects);

    for (auto& line : request_.headers) headers_ = curl_slist_append(headers_, line.c_str());
    curl_easy_setopt(curl_, CURLOPT_HTTPHEADER, headers_);
    if (request_.post) {
        // The explicit size lets a body contain zero bytes. curl doesn't copy the body, so
        // request_ must stay unchanged while the handle lives.
        curl_easy_setopt(curl_, CURLOPT_POSTFIELDSIZE, long(request_.body.size()));
        curl_easy_setopt(curl_, CURLOPT_POSTFIELDS, request_.body.data());
    }

    curl_easy_setopt(curl_, CURLOPT_WRITEFUNCTION, takeBody);
    curl_easy_setopt(curl_, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl_, CURLOPT_HEADERFUNCTION, takeHeader);
    curl_easy_setopt(curl_, CURLOPT_HEADERDATA, this);
    if (progress_) {
        curl_easy_setopt(curl_, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(curl_, CURLOPT_XFERINFOFUNCTION, takeProgress);
        curl_easy_setopt(curl_, CURLOPT_XFERINFODATA, this);
    }

    if (!request_.file.empty()) {
        unfinishedFile_ = unfinishedFile;
        // A failure to open shows later: takeBody then accepts nothing, and closeFile returns
        // false.
        file_ = std::fopen(unfinishedFile_.c_str(), "wb");
    }
    return curl_;
}

size_t Transfer::Job::takeBody(char* bytes, size_t one, size_t count, Job* self) {
    const size_t size = one * count;
    if (!self->request_.file.empty()) return self->file_ ? std::fwrite(bytes, 1, size, self->file_) : 0;
    // Returning less than was offered makes curl abort with a write error. With maxSize 100 and 90
    // bytes held, a piece of 20 is refused whole. Files have no such limit.
    if (self->reply_.body.size() + size > self->request_.maxSize) return 0;
    self->reply_.body.append(bytes, size);
    return size;
}

size_t Transfer::Job::takeHeader(char* bytes, size_t one, size_t count, Job* self) {
    const std::string_view line(bytes, one * count);
    if (line.starts_with("HTTP/")) self->reply_.headers.clear(); // the next answer, after a redirect
    self->reply_.headers += line;
    return line.size();
}

int Transfer::Job::takeProgress(Job* self, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
    std::lock_guard guard(self->lock_);
    // Anything but 0 aborts the transfer.
    if (self->silent_) return 1;
    long status = 0;
    curl_easy_getinfo(self->curl_, CURLINFO_RESPONSE_CODE, &status);
    if (status != 200) return 0; // an error's page is no part of the file
    // curl also calls when nothing new has arrived; only a changed count is passed on.
    if (received != self->received_) self->progress_(received, expected);
    self->received_ = received;
    return 0;
}

bool Transfer::Job::closeFile(bool keep) {
    if (unfinishedFile_.empty()) return true;
    // The result of fclose counts, since buffered bytes may reach the disk only now. Clearing the
    // name below makes a second call harmless.
    const bool written = file_ && std::fclose(std::exchange(file_, nullptr)) == 0;
    const bool renamed = keep && written && std::rename(unfinishedFile_.c_str(), request_.file.c_str()) == 0;
    if (!renamed) std::remove(unfinishedFile_.c_str());
    unfinishedFile_.clear();
    return renamed;
}

void Transfer::Job::finish(CURLcode result) {
    const char* url = nullptr;
    curl_easy_getinfo(curl_, CURLINFO_EFFECTIVE_URL, &url);
    curl_easy_getinfo(curl_, CURLINFO_RESPONSE_CODE, &reply_.status);
    if (url) reply_.url = url;

    const bool wanted = result == CURLE_OK && reply_.status == kOk;
    // The file gets its name before Done is called. closeFile also returns false when the file was
    // not to be kept, so only a wanted one turns into an error: a 404 removes the file, yet is
    // reported as complete with its status.
    if (!closeFile(wanted && !silent_) && wanted) result = CURLE_WRITE_ERROR;
    reply_.complete = result == CURLE_OK;
    reply_.error = result;
    if (result != CURLE_OK) reply_.errorText = curl_easy_strerror(result);
    report();
}

void Transfer::Job::report() {
    std::lock_guard guard(lock_);
    if (silent_) return;
    // Moved out first, so that a silence() from inside the callback empties only the member and
    // not the function being run.
    const Done done = std::move(done_);
    done(std::move(reply_));
}

// The thread that carries all transfers.
class Transfer::Courier {
public:
    static Courier& get() {
        static Courier courier;
        return courier;
    }
    ~Courier() { stop(); }

    void take(std::shared_ptr<Job> job) {
        std::lock_guard guard(lock_);
        // The thread starts with the first job, and again with the first one after stop().
        if (!thread_.joinable()) start();
        waiting_.push_back(std::move(job));
        curl_multi_wakeup(multi_);
    }
    void wake() {
        std::lock_guard guard(lock_);
        if (multi_) curl_multi_wakeup(multi_);
    }
    void stop() {
        {
            std::lock_guard guard(lock_);
            if (!thread_.joinable()) return;
            ended_ = true;
            curl_multi_wakeup(multi_);
        }
        // Joined without the lock, because the thread needs it in beginWaiting() and would
        // otherwise never end. The multi handle goes only after the thread that uses it.
        thread_.join();
        std::lock_guard guard(lock_);
        waiting_.clear();
        curl_multi_cleanup(std::exchange(multi_, nullptr));
    }

private:
    // Here, so that the libraries clean up after the thread has ended, not before.
    Courier() { curl_global_init(CURL_GLOBAL_DEFAULT); }

    void start() {
        multi_ = curl_multi_init();
        // Reset before the thread starts, or run() would end at once after an earlier stop().
        ended_ = false;
        thread_ = std::thread([this] { run(); });
    }

    void run() {
        // Each round sleeps in poll for at most a second. A wakeup sent before the poll begins is
        // remembered by curl, so a new or silenced job isn't overlooked. Jobs left at the end are
        // dropped without an answer.
        while (!ended_) {
            beginWaiting();
            int running = 0;
            curl_multi_perform(multi_, &running);
            finishDone();
            dropSilent();
            curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
        }
        while (!jobs_.empty()) drop(jobs_.begin());
    }

    void beginWaiting() {
        std::vector<std::shared_ptr<Job>> starting;
        {
            std::lock_guard guard(lock_);
            // Taken out in one go, so take() doesn't wait while jobs are prepared.
            starting.swap(waiting_);
        }
        for (auto& job : starting) {
            if (job->isSilent()) continue;
            if (CURL* curl = job->prepare(unfinishedName(job->getFile()))) {
                jobs_[curl] = job;
                curl_multi_add_handle(multi_, curl);
            }
        }
    }

    // Two transfers may have the same target; a leftover of an earlier run is used again.
    std::string unfinishedName(const std::string& file) const {
        // Looks only at jobs under way: two transfers to "a" use "a.part" and "a.part2".
        std::set<std::string> used;
        for (auto& [curl, job] : jobs_) used.insert(job->getUnfinishedFile());
        std::string name = file + ".part";
        for (int n = 2; used.count(name); ++n) name = file + ".part" + std::to_string(n);
        return name;
    }

    void finishDone() {
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(multi_, &left)) {
            // Copied now, as the message is no longer valid once its handle is removed.
            const CURLcode result = message->data.result;
            const auto found = jobs_.find(message->easy_handle);
            found->second->finish(result);
            drop(found);
        }
    }

    void dropSilent() {
        for (auto job = jobs_.begin(); job != jobs_.end();) {
            const auto next = std::next(job);
            if (job->second->isSilent()) drop(job);
            job = next;
        }
    }

    using Jobs = std::map<CURL*, std::shared_ptr<Job>>;
    void drop(Jobs::iterator job) {
        // Before the erase, which may destroy the Job and with it the handle.
        curl_multi_remove_handle(multi_, job->first);
        jobs_.erase(job);
    }

    std::mutex lock_; // over the thread's start and end, and what waits for it
    std::vector<std::shared_ptr<Job>> waiting_;
    std::atomic<bool> ended_ = false;
    std::thread thread_;
    CURLM* multi_ = nullptr;
    Jobs jobs_; // the thread's own
};

void Transfer::begin(Request request, Done done, Progress progress) {
    job_ = std::make_shared<Job>(std::move(request), std::move(done), std::move(progress));
    Courier::get().take(job_);
}

Transfer::Handle Transfer::start(Request request, Done done, Progress progress) {
    const Handle transfer(new Transfer);
    // Done may run on the courier's thread before this function returns.
    transfer->begin(std::move(request), std::move(done), std::move(progress));
    return transfer;
}

Transfer::Handle Transfer::ask(Request request, Done done, Progress progress) {
    const Handle transfer(new Transfer);
    // Holds the Transfer weakly, or the job's callback would keep its own owner alive. Silencing
    // can't call back a reply already given to runLater, hence the second look before done.
    auto handOver = [wanted = std::weak_ptr(transfer), done, work = OpenWork::begin()](Reply reply) {
        const double delay = delayOf(reply.headers);
        runLater(delay, [wanted, done, reply = std::move(reply)] {
            if (!wanted.expired()) done(reply);
        });
    };
    transfer->begin(std::move(request), std::move(handOver), std::move(progress));
    return transfer;
}

Transfer::~Transfer() {
    // Silenced first, so that the woken courier finds it so and drops it.
    job_->silence();
    Courier::get().wake();
}

void Transfer::secure(CURL* handle) {
    // Keeps curl from using signals for timeouts, which doesn't go together with several threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 2L);
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_NOPROXY, hostsWithoutProxy().c_str());
    std::lock_guard guard(caLock);
    if (caFile.empty()) return;
    curl_easy_setopt(handle, CURLOPT_CAINFO, caFile.c_str());
    // Leaves the chosen file as the only source of certificates, without the default folder.
    curl_easy_setopt(handle, CURLOPT_CAPATH, nullptr);
}

void Transfer::setCaFile(const std::string& file) {
    std::lock_guard guard(caLock);
    caFile = file;
}

void Transfer::stopAll() { Courier::get().stop(); }

void Transfer::obeyDelays(bool obey) { obeysDelays = obey; }

double Transfer::delayOf(const std::string& headers) {
    // A missing or unreadable header counts as 0.
    return obeysDelays ? std::atof(findHeader(headers, "X-Delay").c_str()) : 0;
}

std::string Transfer::findHeader(const std::string& headers, const std::string& name) {
    for (size_t at = 0; at < headers.size();) {
        const size_t end = std::min(headers.find('\n', at), headers.size());
        const std::string line = headers.substr(at, end - at);
        at = end + 1;
        // The colon must follow the name directly, so "X-Delay" doesn't match "X-Delayed: 3". The
        // length test keeps the index inside the line.
        if (line.size() <= name.size() || line[name.size()] != ':') continue;
        if (strncasecmp(line.c_str(), name.c_str(), name.size()) != 0) continue;
        const size_t from = line.find_first_not_of(" \t", name.size() + 1);
        const size_t to = line.find_last_not_of(" \t\r");
        // The first match wins, in any letter case. "X-Delay: 2\r" gives from 9 and to 9, so "2";
        // "X-Delay:\r" gives from 8 and to 7, the colon, so an empty text.
        return from == std::string::npos || to < from ? "" : line.substr(from, to - from + 1);
    }
    return "";
}
