/*
 * Serves HTTP on the loopback address with libmicrohttpd and turns each request into a Request for
 * the Respond function. An Exchange travels with each request: Impl::hear fills it over several
 * calls, enter counts it in, respond answers, and send delivers, after a stay in Sleepers if the
 * answer is to hang. completed ends it through leave. Several threads share the counters and the
 * list of sleepers, each behind its own mutex. Stopping wakes the sleepers first, then waits for
 * answers, then ends the daemon.
 */
#include "server/http/listener.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <microhttpd.h>
#include <strings.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <thread>

#include "server/store/secret.h"

namespace server {

namespace {

constexpr size_t kMaxBody = 64 << 10;
constexpr unsigned kIdleSeconds = 120;
constexpr rlim_t kMostConnections = 10000; // each game holds one
constexpr std::chrono::seconds kLastAnswers(5);

using Time = std::chrono::steady_clock;

// One request from its first line until its answer is out.
struct Exchange {
    // Borrowed from the connection, for hasHungUp only; it is not closed here.
    int socket = -1;
    Request request;
    bool isHeard = false; // the headers are read
    bool isTooLong = false;
    bool mayBook = false; // a download doesn't
    // Set once and kept through a sleep, so the call after it sends this one and does not respond
    // again.
    std::optional<Answer> answer;
};

// Keeps silent connections asleep until their time has come.
class Sleepers {
public:
    Sleepers() : waker_([this](std::stop_token stop) { run(stop); }) {}

    bool add(MHD_Connection* connection, double seconds) {
        const std::lock_guard lock(mutex_);
        // Under the same lock as wakeAllForGood: after that nobody is suspended any more, as
        // nobody would wake him.
        if (waker_.get_stop_source().stop_requested()) return false;
        // Suspended before it is listed, both under the lock, so the waker cannot resume a
        // connection that is not asleep yet.
        MHD_suspend_connection(connection);
        asleep_.emplace(Time::now() + std::chrono::milliseconds(static_cast<int>(seconds * 1000)), connection);
        changed_.notify_one();
        return true;
    }

    // Nobody may sleep when the port is closed.
    void wakeAllForGood() {
        const std::lock_guard lock(mutex_);
        waker_.request_stop();
        for (const auto& [when, connection] : asleep_) MHD_resume_connection(connection);
        asleep_.clear();
    }

private:
    void run(std::stop_token stop) {
        std::unique_lock lock(mutex_);
        while (!stop.stop_requested()) {
            if (asleep_.empty()) {
                // The stop token ends both waits, so the thread can be joined.
                changed_.wait(lock, stop, [this] { return !asleep_.empty(); });
                continue;
            }
            const auto first = asleep_.begin();
            const Time::time_point when = first->first;
            if (when <= Time::now()) {
                MHD_resume_connection(first->second);
                asleep_.erase(first);
            } else {
                changed_.wait_until(lock, stop, when, [] { return false; });
            }
        }
    }

    std::mutex mutex_;
    std::condition_variable_any changed_;
    std::multimap<Time::time_point, MHD_Connection*> asleep_;
    // Last, so that the thread starts when the members above exist and is joined before they go.
    std::jthread waker_;
};

bool hasHungUp(int socket) {
    char byte;
    // 0 means the other side has closed. MSG_PEEK leaves a waiting byte for the daemon to read,
    // and MSG_DONTWAIT gives -1 when nothing is there.
    return recv(socket, &byte, 1, MSG_PEEK | MSG_DONTWAIT) == 0;
}

MHD_Result hearHeader(void* request, MHD_ValueKind, const char* name, size_t nameSize, const char* value,
                      size_t valueSize) {
    auto& heard = *static_cast<Request*>(request);
    const std::string key(name, nameSize);
    heard.headerNames.push_back(key);
    const std::pair<const char*, std::string*> wanted[] = {{"X-Cert-Auid", &heard.account},
                                                           {"X-Cert-Deviceuid", &heard.device},
                                                           {"X-Cert-Nonce", &heard.nonce},
                                                           {"X-First-Try", &heard.firstTry}};
    // Header names know no case. Of a header that comes twice, the later value stays.
    for (const auto& [header, member] : wanted)
        if (strcasecmp(key.c_str(), header) == 0 && value) member->assign(value, valueSize);
    return MHD_YES;
}

MHD_Result hearParameter(void* request, MHD_ValueKind, const char* name, size_t nameSize, const char* value,
                         size_t valueSize) {
    // A name without "=" comes with a null value and is kept as empty text.
    static_cast<Request*>(request)->parameters.emplace(std::string(name, nameSize),
                                                       std::string(value ? value : "", value ? valueSize : 0));
    return MHD_YES;
}

// The first half of a text, and then nothing more.
struct HalfText {
    std::string text;
    static ssize_t read(void* half, uint64_t at, char* buffer, size_t max) {
        const std::string& text = static_cast<HalfText*>(half)->text;
        // The whole size is announced, but half of it comes: of 10 bytes 5 are copied, perhaps in
        // several calls, then the error makes the daemon break off the connection.
        const size_t end = text.size() / 2;
        if (at >= end) return MHD_CONTENT_READER_END_WITH_ERROR;
        const size_t count = std::min<size_t>(max, end - at);
        std::copy_n(text.data() + at, count, buffer);
        return static_cast<ssize_t>(count);
    }
    static void free(void* half) { delete static_cast<HalfText*>(half); }
};

MHD_Response* responseOf(const Answer& answer) {
    if (!answer.file.empty()) {
        const int file = open(answer.file.c_str(), O_RDONLY | O_CLOEXEC);
        struct stat status = {};
        // The response now owns the file and closes it; only when fstat fails is that left to us.
        if (file >= 0 && fstat(file, &status) == 0) return MHD_create_response_from_fd64(status.st_size, file);
        if (file >= 0) close(file);
        return nullptr;
    }
    if (answer.delivery == Answer::kCutOff)
        return MHD_create_response_from_callback(answer.body.size(), 4096, HalfText::read, new HalfText{answer.body},
                                                 HalfText::free);
    // Copied because the daemon may still be sending when the Answer is gone, as with the local
    // one in distrustedPort.
    return MHD_create_response_from_buffer(answer.body.size(), const_cast<char*>(answer.body.data()),
                                           MHD_RESPMEM_MUST_COPY);
}

MHD_Result send(MHD_Connection* connection, const Answer& answer) {
    // MHD_NO makes the daemon close the connection without an answer.
    if (answer.delivery == Answer::kClosed) return MHD_NO;
    MHD_Response* response = responseOf(answer);
    if (!response) return MHD_NO;
    MHD_add_response_header(response, "Content-Type", answer.type.c_str());
    for (const auto& [name, value] : answer.headers) MHD_add_response_header(response, name.c_str(), value.c_str());
    const MHD_Result result = MHD_queue_response(connection, answer.status, response);
    // Gives up our share only; the queued response lives until the daemon is done with it.
    MHD_destroy_response(response);
    return result;
}

Answer tooLong() {
    Answer answer;
    answer.status = 413;
    return answer;
}

struct StopDaemon {
    void operator()(MHD_Daemon* daemon) const { MHD_stop_daemon(daemon); }
};
using Daemon = std::unique_ptr<MHD_Daemon, StopDaemon>;

// Asks the daemon, as port 0 lets the system choose.
int portOf(const Daemon& daemon) { return MHD_get_daemon_info(daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port; }

// Each is an open file, and a download needs a second one.
unsigned mostConnections() {
    rlimit files = {};
    getrlimit(RLIMIT_NOFILE, &files);
    // With 1024 files allowed, 512 connections; from 20000 on, 10000.
    return static_cast<unsigned>(std::min(kMostConnections, files.rlim_cur / 2));
}

sockaddr_in loopback(uint16_t port) {
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    return address;
}

} // namespace

struct Listener::Impl {
    explicit Impl(Respond respond) : respond(std::move(respond)) {}

    static MHD_Result access(void* self, MHD_Connection* connection, const char* url, const char* method, const char*,
                             const char* data, size_t* dataSize, void** exchange) {
        auto& impl = *static_cast<Impl*>(self);
        // A null pointer marks the first call for a request; completed frees the Exchange.
        if (!*exchange) *exchange = new Exchange;
        return impl.hear(connection, *static_cast<Exchange*>(*exchange), url, method, data, dataSize);
    }
    static void completed(void* self, MHD_Connection*, void** exchange, MHD_RequestTerminationCode) {
        auto* done = static_cast<Exchange*>(*exchange);
        if (!done) return;
        static_cast<Impl*>(self)->leave(*done);
        delete done;
        *exchange = nullptr;
    }

    // Called for the headers, for every part of the body, at its end, and again after a sleep.
    MHD_Result hear(MHD_Connection* connection, Exchange& exchange, const char* url, const char* method,
                    const char* data, size_t* dataSize) {
        Request& request = exchange.request;
        if (!exchange.isHeard) {
            exchange.isHeard = true;
            exchange.socket = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
            request.method = method;
            // Drops the leading slash: /buyitem.qvx becomes buyitem.qvx, as the call tables have
            // it.
            request.path = url + (*url == '/');
            MHD_get_connection_values_n(connection, MHD_HEADER_KIND, hearHeader, &request);
            MHD_get_connection_values_n(connection, MHD_GET_ARGUMENT_KIND, hearParameter, &request);
            // Nothing is queued yet, so the daemon goes on to the body, or calls again if there is
            // none.
            return MHD_YES;
        }
        // Each part is taken whole, and a size set to 0 says so; otherwise the daemon would offer
        // the rest again.
        if (*dataSize > 0) {
            // Once too long, the rest is still taken but not stored, so the 413 can follow at the
            // end of the body: 65536 bytes pass, one more does not.
            exchange.isTooLong = exchange.isTooLong || request.body.size() + *dataSize > kMaxBody;
            if (!exchange.isTooLong) request.body.append(data, *dataSize);
            *dataSize = 0;
            return MHD_YES;
        }
        if (!exchange.answer) {
            if (!enter(exchange)) return MHD_NO;
            exchange.answer = exchange.isTooLong ? tooLong() : respond(request);
            // Once awake, the connection comes back here with its answer in place. If the sleepers
            // were already woken for good, it is closed instead.
            if (exchange.answer->hang > 0) return sleepers.add(connection, exchange.answer->hang) ? MHD_YES : MHD_NO;
        }
        return send(connection, *exchange.answer);
    }

    // False once the end has begun: what is booked now could not be answered any more.
    bool enter(Exchange& exchange) {
        const std::lock_guard lock(mutex);
        if (isEnding) return false;
        const bool isOfGame = exchange.request.path.ends_with(".qvx");
        // Only these hold up end; a download may be broken off.
        exchange.mayBook = isOfGame || exchange.request.method == "POST";
        if (exchange.mayBook) ++unanswered;
        if (isOfGame) count(exchange);
        return true;
    }
    // A client that has given up a silent request may go on with the next.
    void count(Exchange& exchange) {
        std::set<Exchange*>& mine = underWay[exchange.request.account];
        std::erase_if(mine, [](const Exchange* other) { return hasHungUp(other->socket); });
        mine.insert(&exchange);
        most = std::max(most, static_cast<int>(mine.size()));
    }
    void leave(Exchange& exchange) {
        const std::lock_guard lock(mutex);
        // mayBook is still false if enter refused, so what was not counted is not taken off.
        if (exchange.mayBook && --unanswered == 0) allAnswered.notify_one();
        const auto mine = underWay.find(exchange.request.account);
        if (mine == underWay.end()) return;
        // May be gone already, taken out by count; erasing it again does nothing.
        mine->second.erase(&exchange);
        if (mine->second.empty()) underWay.erase(mine);
    }

    // Whoever is being served gets his answer, unless he is too slow to take it.
    void end() {
        std::unique_lock lock(mutex);
        // Set under the lock, so no request is counted in after the wait below has begun.
        isEnding = true;
        allAnswered.wait_for(lock, kLastAnswers, [this] { return unanswered == 0; });
    }

    Respond respond;
    std::mutex mutex;
    std::map<std::string, std::set<Exchange*>> underWay; // by account
    int most = 0;
    bool isEnding = false;
    int unanswered = 0; // what may have been booked, and the answer is not out yet
    std::condition_variable allAnswered;
    Sleepers sleepers; // the daemon uses them to its end
    // Destroyed first, being last, so their threads stop while the members above still exist.
    Daemon daemon, distrusted;
};

Listener::Listener(uint16_t port, Respond respond) : impl_(std::make_unique<Impl>(std::move(respond))) {
    const sockaddr_in address = loopback(port);
    // The daemon may call access before reset has stored it; access and hear do not touch this
    // member.
    impl_->daemon.reset(MHD_start_daemon(
        MHD_USE_EPOLL_INTERNAL_THREAD | MHD_ALLOW_SUSPEND_RESUME, port, nullptr, nullptr, Impl::access, impl_.get(),
        MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_NOTIFY_COMPLETED, Impl::completed, impl_.get(),
        MHD_OPTION_CONNECTION_TIMEOUT, kIdleSeconds, MHD_OPTION_CONNECTION_LIMIT, mostConnections(), MHD_OPTION_END));
    if (!impl_->daemon) throw std::runtime_error("port " + std::to_string(port) + " is taken");
}

Listener::~Listener() {
    // Before end: a sleeper's request counts as unanswered until he is awake, and the daemon must
    // not be stopped with suspended connections.
    impl_->sleepers.wakeAllForGood();
    impl_->end();
}

int Listener::port() const { return portOf(impl_->daemon); }

int Listener::mostUnderWay() const {
    const std::lock_guard lock(impl_->mutex);
    return impl_->most;
}

void Listener::forgetMost() {
    const std::lock_guard lock(impl_->mutex);
    impl_->most = 0;
}

int Listener::distrustedPort() {
    // Started on first use; later calls give the same port.
    if (!impl_->distrusted) {
        // Whoever gets this far has trusted a stranger, and hears that all is well.
        const auto agree = [](void*, MHD_Connection* connection, const char*, const char*, const char*, const char*,
                              size_t*, void**) {
            Answer answer;
            answer.body = "{}";
            return send(connection, answer);
        };
        const Certificate certificate = Certificate::selfSigned("localhost");
        const sockaddr_in address = loopback(0);
        impl_->distrusted.reset(MHD_start_daemon(MHD_USE_EPOLL_INTERNAL_THREAD | MHD_USE_TLS, 0, nullptr, nullptr,
                                                 agree, nullptr, MHD_OPTION_SOCK_ADDR, &address,
                                                 MHD_OPTION_HTTPS_MEM_CERT, certificate.chain.c_str(),
                                                 MHD_OPTION_HTTPS_MEM_KEY, certificate.key.c_str(), MHD_OPTION_END));
        if (!impl_->distrusted) throw std::runtime_error("no second port");
    }
    return portOf(impl_->distrusted);
}

} // namespace server
