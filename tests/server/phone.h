#pragma once

#include <rapidjson/document.h>

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "server/server.h"

// An empty folder, gone at the end.
class TempFolder {
public:
    TempFolder();
    ~TempFolder();
    const std::filesystem::path path;
};

// A server with the sample content, on a free port, whose clock stands still unless told otherwise.
class TestServer {
public:
    static constexpr int64_t kStart = 1767229200; // 2026-01-01 10:00 in Tokyo
    int64_t now = kStart;
    std::filesystem::path master = "content/master"; // from the next restart

    TestServer();
    void restart();
    void addFile(const std::string& path, const std::string& content); // below the hosts
    const std::string& address() const { return address_; }

private:
    TempFolder folder_;
    std::unique_ptr<server::GameServer> server_;
    std::string address_;
};

struct Reply {
    long status = -1; // -1: no whole answer came
    std::string headers, body;
    rapidjson::Document json;

    // By path: number("/userData/coin_free"), text("/headerData/retMsg"), size("/missionList"). -1 and "" when missing.
    int64_t number(const char* path) const;
    std::string text(const char* path) const;
    int size(const char* path) const;
    bool isFine() const { return status == 200 && number("/headerData/retCode") == 0; }
    // The element of a list whose member has this value; null when there is none.
    const rapidjson::Value* in(const char* list, const char* member, int value) const;
};
int numberIn(const rapidjson::Value* object, const char* member); // -1 when missing

// One player's phone, over real sockets.
class Phone {
public:
    using Parameters = std::map<std::string, std::string>;

    explicit Phone(const TestServer& server, const std::string& account = "", const std::string& device = "phone 1");
    Phone(const std::string& address, const std::string& device);

    Reply get(const std::string& path, const Parameters& parameters = {});
    Reply sdk(const std::string& path, const std::string& body = "{}");
    Reply test(const std::string& path, const std::string& body = "");
    void certify();
    void prepare(const std::string& account);

    std::string device, auid;
    std::string nonce;    // set it to repeat a request; else each has its own
    std::string firstTry; // the nonce of the request that is asked for again
    long timeout = 60000; // ms

private:
    Reply send(const std::string& url, const std::string* body);

    std::string address_;
    std::shared_ptr<void> curl_; // keeps its connection, and repeats by itself what that loses
};
