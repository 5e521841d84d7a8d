/*
 * Gives the platform tests temporary folders, zip files, a pump for the main thread and a small
 * web server. TestServer runs libmicrohttpd on a thread of its own; TestServerCalls collects each
 * request there, records it under a lock, asks the test's handler for an answer and streams that
 * back. The test's thread meanwhile pumps and may read the recorded requests at any time. A
 * handler therefore runs beside the test and must not touch its data without care.
 */
#include "tests/platform/fixtures.h"

#include "engine/base/main_thread.h"
#include "engine/base/ref.h"

#include <doctest/doctest.h>
#include <microhttpd.h>
#include <minizip/zip.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <thread>

namespace fs = std::filesystem;

TempFolder::TempFolder() {
    // mkdtemp replaces the six X in place, so the name has to be a writable array and not a
    // literal.
    char name[] = "/tmp/platform-XXXXXX";
    path = std::string(mkdtemp(name)) + "/";
}

TempFolder::~TempFolder() { fs::remove_all(path); }

std::string TempFolder::write(const std::string& name, const std::string& content) const {
    fs::create_directories(fs::path(file(name)).parent_path());
    // The stream is a temporary and closes at the end of this statement, so the content is written
    // out before the path is returned.
    std::ofstream(file(name), std::ios::binary) << content;
    return file(name);
}

// A file that can't be opened reads as an empty string, just like an empty file.
std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

void writeZip(const std::string& path, const std::map<std::string, std::string>& files) {
    zipFile zip = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (auto& [name, content] : files) {
        zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(zip, content.data(), content.size());
        zipCloseFileInZip(zip);
    }
    zipClose(zip, nullptr);
}

// Asks the condition before the first pumping and after each round, and gives up after 20 seconds,
// so a lost callback fails the test instead of hanging it. The pool is drained each round because
// no game loop does it here.
bool pumpUntil(const std::function<bool()>& done) {
    using namespace std::chrono;
    const auto end = steady_clock::now() + 20s;
    while (!done()) {
        if (steady_clock::now() > end) return false;
        MainThread::runPending();
        FramePool::drain();
        std::this_thread::sleep_for(1ms);
    }
    return true;
}

// libmicrohttpd's side of the server.
struct TestServerCalls {
    struct Body {
        const std::string text;
        const size_t missing;
    };

    static ssize_t read(void* of, uint64_t from, char* to, size_t most) {
        const Body* body = static_cast<Body*>(of);
        // Reached only when more bytes were announced than the text has. With 300000 bytes and
        // 1000 missing, 301000 are announced, and the call from 300000 on breaks the connection. A
        // complete body ends at its announced size without this call.
        if (from >= body->text.size()) return MHD_CONTENT_READER_END_WITH_ERROR;
        const size_t size = std::min<size_t>(most, body->text.size() - from);
        std::copy_n(body->text.data() + from, size, to);
        return size;
    }
    static void drop(void* body) { delete static_cast<Body*>(body); }

    static MHD_Result addHeader(void* to, MHD_ValueKind, const char* key, const char* value) {
        std::string name = key;
        // HTTP header names ignore case, so tests look them up in small letters. A repeated header
        // keeps its last value.
        for (char& c : name) c = std::tolower(c);
        static_cast<TestServer::Request*>(to)->headers[name] = value ? value : "";
        return MHD_YES;
    }

    // libmicrohttpd calls this several times for one request: first with the headers alone, then
    // for each piece of the upload, and at last with an upload size of zero, when the answer is
    // due. The Request kept in the state joins these calls.
    static MHD_Result answer(void* serverPointer, MHD_Connection* connection, const char* path, const char*,
                             const char*, const char* upload, size_t* uploadSize, void** state) {
        auto* server = static_cast<TestServer*>(serverPointer);
        auto* request = static_cast<TestServer::Request*>(*state);
        if (!request) {
            *state = request = new TestServer::Request;
            request->path = path;
            MHD_get_connection_values(connection, MHD_HEADER_KIND, addHeader, request);
            return MHD_YES;
        }
        if (*uploadSize > 0) {
            // The size must be set to zero to tell the library that the piece was taken; otherwise
            // it would offer the same bytes again.
            request->body.append(upload, *uploadSize);
            *uploadSize = 0;
            return MHD_YES;
        }
        {
            // The lock ends before the handler is called, so a handler may itself use getRequests
            // without blocking.
            std::lock_guard guard(server->lock_);
            server->requests_.push_back(*request);
        }
        const TestServer::Answer answer = server->handler_(*request);
        MHD_Response* response = MHD_create_response_from_callback(answer.body.size() + answer.missingBytes, 4096, read,
                                                                   new Body{answer.body, answer.missingBytes}, drop);
        for (auto& [name, value] : answer.headers) MHD_add_response_header(response, name.c_str(), value.c_str());
        const MHD_Result queued = MHD_queue_response(connection, answer.status, response);
        // Gives up only this function's hold on the response. The library keeps the queued one
        // until it is sent, then calls drop to delete the Body.
        MHD_destroy_response(response);
        return queued;
    }

    static void forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
        delete static_cast<TestServer::Request*>(*state);
    }
};

TestServer::Certificate::Certificate(const TempFolder& folder) : file(folder.file("certificate.pem")) {
    const std::string command =
        "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes -subj /CN=localhost -out " + file +
        " -keyout " + folder.file("key.pem") + " 2> /dev/null";
    // Needs the openssl program on the machine; without it the test stops here.
    REQUIRE(std::system(command.c_str()) == 0);
    text = readFile(file);
    key = readFile(folder.file("key.pem"));
}

TestServer::TestServer(Handler handler, const Certificate* certificate) : handler_(std::move(handler)) {
    std::vector<MHD_OptionItem> secure;
    if (certificate) {
        secure.push_back({MHD_OPTION_HTTPS_MEM_CERT, 0, const_cast<char*>(certificate->text.c_str())});
        secure.push_back({MHD_OPTION_HTTPS_MEM_KEY, 0, const_cast<char*>(certificate->key.c_str())});
    }
    secure.push_back({MHD_OPTION_END, 0, nullptr});
    // Port 0 lets the system choose a free one, so servers never compete for a number; url() asks
    // for the chosen port afterwards.
    daemon_ = MHD_start_daemon(MHD_USE_EPOLL_INTERNAL_THREAD | (certificate ? MHD_USE_TLS : 0), 0, nullptr, nullptr,
                               TestServerCalls::answer, this, MHD_OPTION_NOTIFY_COMPLETED, TestServerCalls::forget,
                               nullptr, MHD_OPTION_ARRAY, secure.data(), MHD_OPTION_END);
    REQUIRE(daemon_);
}

// Stopping waits for the server's thread, so no call can reach the members while they are
// destroyed.
TestServer::~TestServer() { MHD_stop_daemon(daemon_); }

std::string TestServer::url(const std::string& path, const std::string& host) const {
    const int port = MHD_get_daemon_info(daemon_, MHD_DAEMON_INFO_BIND_PORT)->port;
    return host + ":" + std::to_string(port) + path;
}

std::vector<TestServer::Request> TestServer::getRequests() const {
    std::lock_guard guard(lock_);
    return requests_;
}
