#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace server {

struct Options {
    std::filesystem::path data = ".";            // accounts.db lies here
    std::filesystem::path hosts = "build/hosts"; // what the download, image and help hosts serve
    std::filesystem::path master;                // master tables; empty: hosts/master, else content/master
    uint16_t port = 0;                           // 0: any free one
    std::optional<uint32_t> seed;                // without it chance comes from the system
    bool replacesDamagedAccounts = false;        // a damaged file makes way if the accounts in it can be read
    std::function<int64_t()> clock;              // seconds since the epoch, asked on the server's thread
    bool test = false;                           // also answers the requests of tests, below
};

// The local game server. It answers on a thread of its own at 127.0.0.1, for as long as it lives.
//
// Besides the game's requests (*.qvx) and those of the SDK (/sdk/...) it serves the files of the
// download, image and help hosts below their usual paths. With Options::test:
//
//   POST /test/account  "home"       gives the asking device (X-Cert-Deviceuid) a fresh account of that
//                                    name, and answers with its auid
//   POST /test/state                 what that account holds by now, as it is stored
//   POST /test/server   "path=login.qvx status=500 times=3"     changes the next answers
//   POST /test/reset                 forgets these changes, the log and the counter
//   GET  /test/log                   the requests so far, one JSON object a line, without header values
//   GET  /test/inflight              the most requests that one account ever had under way
//
// "server" changes what the next request meets; "path" names one, "times" says for how many (1).
// A request that comes again at once, with its nonce, meets the same again.
//
//   instead of carrying it out: status=N, retCode=N retSubCode=N retMsg="text", judge=0x81000008,
//   redirect (to the same request here) or redirect=http://host, certificate (a redirect to an
//   address whose certificate nobody trusts), reply={"any": "member"} (the rest of the line)
//   carried out, and then: broken (no JSON), headless (no headerData), close (no answer), cut (half a
//   body), hang=N (N real seconds of silence), delay=N
//
// A delay is not waited for here: the answer comes at once with the header "X-Delay: N", and the
// client holds it back for so many seconds of game time.
class GameServer {
public:
    explicit GameServer(Options options); // throws std::runtime_error when it cannot start
    ~GameServer();

    int port() const;
    std::string address() const; // "http://127.0.0.1:8080"

private:
    class Site;
    std::unique_ptr<Site> site_;
};

} // namespace server
