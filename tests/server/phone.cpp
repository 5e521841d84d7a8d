/*
 * Runs a game server inside the test process and talks to it through libcurl as a phone would.
 * TestServer gives the server a temporary folder, a settable clock and a fixed seed; Phone turns
 * calls into requests with identifying headers and packs what comes back into a Reply. Lookups in
 * a Reply never throw for a missing value but give -1, an empty string or null, so that a failed
 * request shows up in the test's own checks.
 */
#include "phone.h"

#include <curl/curl.h>
#include <rapidjson/pointer.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <memory>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

fs::path freshFolder() {
    // mkdtemp writes the real name over the X's, so it needs a string of its own that can be
    // changed.
    std::string name = (fs::temp_directory_path() / "zelkora-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test");
    return name;
}

// Shared by all phones of the process, so that two phones never generate the same nonce.
std::atomic<int> requests = 0;

size_t append(char* bytes, size_t one, size_t count, void* text) {
    static_cast<std::string*>(text)->append(bytes, one * count);
    // curl takes any other count for a failed write and breaks off the transfer.
    return one * count;
}

std::string encoded(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> result(
        curl_easy_escape(nullptr, text.c_str(), static_cast<int>(text.size())), curl_free);
    return result.get();
}

} // namespace

TempFolder::TempFolder() : path(freshFolder()) {}
TempFolder::~TempFolder() {
    // With an error code remove_all reports a failure here instead of throwing, which in a
    // destructor would end the whole test run.
    std::error_code error;
    fs::remove_all(path, error);
}

TestServer::TestServer() {
    // POSIX counts the hours to be added to reach UTC, so -9 means nine hours ahead of it. With
    // this zone kStart is 10:00 in the morning.
    setenv("TZ", "JST-9", 1);
    restart();
}

void TestServer::restart() {
    // The old server has to be gone before a new one is built on the same folder. The folder
    // stays, and with it what the accounts have stored.
    server_.reset();
    server::Options options;
    options.data = folder_.path;
    options.hosts = folder_.path / "hosts";
    options.master = master;
    options.seed = 1;
    options.test = true;
    options.clock = [this] { return now; };
    server_ = std::make_unique<server::GameServer>(options);
    // A Phone copies the address when it is built, so a phone from before the restart may point to
    // the old one.
    address_ = server_->address();
}

void TestServer::addFile(const std::string& path, const std::string& content) {
    const fs::path file = folder_.path / "hosts" / path;
    fs::create_directories(file.parent_path());
    std::ofstream(file) << content;
}

int64_t Reply::number(const char* path) const {
    const auto* value = rapidjson::Pointer(path).Get(json);
    return value && value->IsInt64() ? value->GetInt64() : -1;
}

std::string Reply::text(const char* path) const {
    const auto* value = rapidjson::Pointer(path).Get(json);
    return value && value->IsString() ? value->GetString() : "";
}

int Reply::size(const char* path) const {
    const auto* value = rapidjson::Pointer(path).Get(json);
    return value && value->IsArray() ? static_cast<int>(value->Size()) : -1;
}

const rapidjson::Value* Reply::in(const char* list, const char* member, int value) const {
    const auto* elements = rapidjson::Pointer(list).Get(json);
    if (!elements || !elements->IsArray()) return nullptr;
    // The result points into this reply's json and is valid as long as the reply lives. A search
    // for -1 would also find an element that lacks the member.
    for (const auto& element : elements->GetArray())
        if (numberIn(&element, member) == value) return &element;
    return nullptr;
}

int numberIn(const rapidjson::Value* object, const char* member) {
    if (!object || !object->IsObject() || !object->HasMember(member)) return -1;
    const rapidjson::Value& value = (*object)[member];
    return value.IsInt() ? value.GetInt() : -1;
}

Phone::Phone(const TestServer& server, const std::string& account, const std::string& device)
    : Phone(server.address(), device) {
    if (account.empty()) certify();
    else prepare(account);
}

Phone::Phone(const std::string& address, const std::string& device)
    : device(device), address_(address), curl_(curl_easy_init(), curl_easy_cleanup) {}

void Phone::certify() { auid = sdk("certify").text("/auid"); }

void Phone::prepare(const std::string& account) { auid = test("account", account).body; }

Reply Phone::get(const std::string& path, const Parameters& parameters) {
    std::string url = address_ + "/" + path + "?";
    for (const auto& [name, value] : parameters) url += name + "=" + encoded(value) + "&";
    return send(url, nullptr);
}

Reply Phone::sdk(const std::string& path, const std::string& body) { return send(address_ + "/sdk/" + path, &body); }

Reply Phone::test(const std::string& path, const std::string& body) { return send(address_ + "/test/" + path, &body); }

// A null body makes a GET, any other a POST, even an empty one.
Reply Phone::send(const std::string& url, const std::string* body) {
    Reply reply;
    CURL* curl = curl_.get();
    // Drops the options of the last request, such as its POST body, but keeps the open connection.
    curl_easy_reset(curl);
    curl_slist* lines = nullptr;
    const std::string ownNonce = "request " + std::to_string(++requests);
    for (const std::string& line :
         {"X-Cert-Auid: " + auid, "X-Cert-Nonce: " + (nonce.empty() ? ownNonce : nonce), "X-Cert-Deviceuid: " + device})
        lines = curl_slist_append(lines, line.c_str());
    if (!firstTry.empty()) lines = curl_slist_append(lines, ("X-First-Try: " + firstTry).c_str());
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, lines);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, timeout);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    if (body) {
        // The size is given because curl would otherwise measure the body up to its first zero
        // byte. curl doesn't copy the body, which therefore has to live until the transfer is
        // over.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, static_cast<long>(body->size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body->c_str());
    }
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, append);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &reply.body);
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, append);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, &reply.headers);
    // When the transfer fails, status keeps its -1, though part of the body may have arrived.
    if (curl_easy_perform(curl) == CURLE_OK) curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &reply.status);
    curl_slist_free_all(lines);
    reply.json.Parse(reply.body.c_str(), reply.body.size());
    // An answer that isn't JSON becomes null, in which every lookup by path finds nothing.
    if (reply.json.HasParseError()) reply.json.SetNull();
    return reply;
}
