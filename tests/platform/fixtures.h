#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

struct MHD_Daemon;

// A folder of its own for each test, gone afterwards.
struct TempFolder {
    TempFolder();
    ~TempFolder();
    std::string file(const std::string& name) const { return path + name; }
    // Writes it, making folders on the way; gives the full path.
    std::string write(const std::string& name, const std::string& content) const;

    std::string path; // ends in "/"
};

std::string readFile(const std::string& path);
void writeZip(const std::string& path, const std::map<std::string, std::string>& files);

// Lets the main thread take what others have handed to it, until `done` or some seconds of nothing.
bool pumpUntil(const std::function<bool()>& done);

// Answers HTTP on a free port of this machine.
class TestServer {
public:
    struct Request {
        std::string path;
        std::string body;
        std::map<std::string, std::string> headers; // names in lower case
    };
    struct Answer {
        int status = 200;
        std::string body;
        std::map<std::string, std::string> headers = {};
        size_t missingBytes = 0; // promised, never sent
    };
    using Handler = std::function<Answer(const Request&)>;

    // Signed by nobody but itself, for the host "localhost".
    struct Certificate {
        explicit Certificate(const TempFolder& folder);
        std::string file, text, key;
    };

    // With a certificate it speaks HTTPS.
    explicit TestServer(Handler handler, const Certificate* certificate = nullptr);
    ~TestServer();
    std::string url(const std::string& path, const std::string& host = "http://127.0.0.1") const;
    std::vector<Request> getRequests() const;

private:
    friend struct TestServerCalls;
    Handler handler_;
    MHD_Daemon* daemon_ = nullptr;
    mutable std::mutex lock_;
    std::vector<Request> requests_;
};
