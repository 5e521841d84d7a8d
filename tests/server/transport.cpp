/*
 * Runs the game server for real and talks to it as a phone does, through refused requests, staged
 * failures, crowds of connections, shutdown and sudden death. Phone sends the ordinary requests
 * and the test commands; raw sockets from connectTo stand in where a client must stay silent.
 * ServerProgram starts the server as a child process, so that it can be killed. What was booked is
 * read back by a later login, in the shutdown and crash tests from a new server on the same data
 * folder.
 */
#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <fstream>
#include <thread>

#include "phone.h"

TEST_CASE("malformed and unknown requests are answered with a message, and change nothing") {
    TestServer server;
    Phone phone(server, "rich");
    const std::string before = phone.get("login.qvx").body;
    // Several values aim at conversion: 4294967297 is 2^32 + 1 and would become a valid count of 1
    // if cut to 32 bits, while 99999999999999999999 doesn't even fit into 64. 2147483647 is the
    // largest signed 32-bit number. The bytes ff fe are not valid UTF-8, and U+200B is a space
    // without width, so that name can't be seen.
    struct {
        const char* path;
        Phone::Parameters parameters;
    } requests[] = {
        {"nothing.qvx", {}},
        {"buyitem.qvx", {}},
        {"buyitem.qvx", {{"shopid", "4' or 1=1"}, {"shopitemid", "1"}, {"itemcnt", "1"}}},
        {"buyitem.qvx", {{"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "99999999999999999999"}}},
        {"buyitem.qvx", {{"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "4294967297"}}},
        {"collectvisitor.qvx", {{"visitorinfo", "1001"}}},
        {"collectvisitor.qvx", {{"visitorinfo", "1001_-5"}}},
        {"collectvisitor.qvx", {{"visitorinfo", "1001_1,7777_1"}}},
        {"collectvisitor.qvx", {{"visitorinfo", "1001_60000,1001_60000"}}},
        {"collectvisitor.qvx", {{"visitorinfo", "1001_1"}, {"recollectcoincnt", "-1"}}},
        {"collectvisitor.qvx", {{"balloonid", "151"}, {"balloonpt", "2147483647"}}},
        {"loveruvochance.qvx", {{"charaid", "1"}, {"lovept", "-5"}}},
        {"useitem.qvx", {{"itemid", "2"}, {"charaid", "99"}, {"itemcnt", "1"}}},
        {"clearmission.qvx", {{"missionid", "0"}, {"money", "-100"}}},
        {"clearmission.qvx", {{"missionid", "999"}, {"money", "13"}}},
        {"startstory.qvx", {{"storyid", "7"}}},
        {"setname.qvx", {{"name", "七文字のなまえ"}, {"playername", "a"}}},
        {"setname.qvx", {{"name", "\xff\xfe"}, {"playername", "a"}}},
        {"setname.qvx", {{"name", "ミレ"}, {"playername", "\u200B"}}},
        {"settutorialstep.qvx", {{"stepid", "x"}}},
        {"endstory.qvx", {{"storyid", "1050503"}, {"choicelist", "551"}}},
    };
    for (const auto& request : requests) {
        CAPTURE(request.path);
        const Reply reply = phone.get(request.path, request.parameters);
        CHECK(reply.status == 200);
        CHECK(reply.number("/headerData/retCode") > 0);
        CHECK_FALSE(reply.text("/headerData/retMsg").empty());
    }
    for (const char* body : {"", "[", "[]", "{\"code\":5}"}) CHECK(phone.sdk("migrate", body).number("/result") != 1);
    CHECK(phone.sdk("certify", std::string(100000, ' ')).status == 413);
    CHECK(phone.sdk("nothing").number("/result") == 0);
    // The greeting is drawn anew each time.
    const auto withoutVoice = [](const std::string& login) { return login.substr(login.find("\"userData\"")); };
    // Both answers are compared from "userData" on, as what stands before it may differ. Were that
    // key missing, substr would throw at npos, so two broken answers can't pass as equal.
    CHECK(withoutVoice(phone.get("login.qvx").body) == withoutVoice(before));
}

TEST_CASE("what the test switches do to an answer") {
    TestServer server;
    Phone phone(server, "home");
    struct {
        const char* words;
        // -1 stands for a request that ended without a complete answer: the connection was closed
        // or cut, or the phone's timeout ran out.
        long status;
        const char* inHeaders;
        const char* inBody;
    } changes[] = {
        {"status=500", 500, "", ""},
        {"status=204", 204, "", ""},
        {"retCode=205 retMsg=\"また 後で\" retSubCode=1", 200, "",
         R"("retCode":205,"retMsg":"また 後で","retSubCode":1)"},
        {"judge=0x81000008", 200, "X-Judge: 0x81000008", "{}"},
        {"broken", 200, "", "<html>"},
        {"headless", 200, "", "{}"},
        {"close", -1, "", ""},
        {"cut", -1, "200 OK", "headerData"},
        {"hang=30", -1, "", ""},
        {"delay=2", 200, "X-Delay: 2", "userData"},
        {"redirect", 302, "Location: /getuserinfo.qvx?uid=7&followed=1", ""},
        {"redirect=http://other", 302, "Location: http://other/getuserinfo.qvx", ""},
        {"certificate", 302, "Location: https://localhost:", ""},
    };
    for (const auto& change : changes) {
        CAPTURE(change.words);
        REQUIRE(phone.test("server", std::string("path=getuserinfo.qvx ") + change.words).status == 200);
        // The nonce tells a new request from a repeat. The login has one of its own, and the "!"
        // gives the two altered requests a shared one, so the second has to meet the same change
        // again instead of the plain answer.
        phone.nonce = change.words;
        CHECK(phone.get("login.qvx").isFine());
        phone.nonce = std::string(change.words) + "!";
        phone.timeout = std::string(change.words).starts_with("hang") ? 100 : 60000;
        for (int i = 0; i < 2; ++i) { // repeated, it meets the same
            const Reply reply = phone.get("getuserinfo.qvx", {{"uid", "7"}});
            CHECK(reply.status == change.status);
            CHECK(reply.headers.find(change.inHeaders) != std::string::npos);
            CHECK(reply.body.find(change.inBody) != std::string::npos);
        }
        phone.nonce.clear();
        phone.timeout = 60000;
        CHECK(phone.get("getuserinfo.qvx").isFine());
    }
    CHECK(phone.test("server", "explode").status == 400);
    CHECK(phone.test("account", "../accounts/home").status == 400);
    // Two failures are armed and one is used, so the fine login after the reset shows that the
    // other was dropped.
    REQUIRE(phone.test("server", "status=500 times=2").status == 200);
    CHECK(phone.get("login.qvx").status == 500);
    phone.test("reset");
    CHECK(phone.get("login.qvx").isFine());
}

namespace {

// Opens a bare TCP connection to the port after the last colon. The host is ignored in favour of
// loopback, so an address ending in :8080 leads to port 8080 on this machine. The caller has to
// close the descriptor.
int connectTo(const std::string& address) {
    sockaddr_in server = {};
    server.sin_family = AF_INET;
    server.sin_port = htons(std::stoi(address.substr(address.rfind(':') + 1)));
    server.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const int connection = socket(AF_INET, SOCK_STREAM, 0);
    REQUIRE(connect(connection, reinterpret_cast<sockaddr*>(&server), sizeof server) == 0);
    return connection;
}

// A login whose answer nobody waits for, until the connection is closed.
class Silence {
public:
    // Written by hand, without reading an answer. It carries the phone's identity, so it is a
    // login of that player, but a nonce of its own, which keeps it apart from the phone's
    // requests.
    Silence(const std::string& address, const Phone& phone) : socket_(connectTo(address)) {
        const std::string request = "GET /login.qvx HTTP/1.1\r\nHost: x\r\nX-Cert-Auid: " + phone.auid +
                                    "\r\nX-Cert-Deviceuid: " + phone.device + "\r\nX-Cert-Nonce: silence\r\n\r\n";
        REQUIRE(write(socket_, request.data(), request.size()) == static_cast<ssize_t>(request.size()));
    }
    ~Silence() { close(socket_); }

private:
    int socket_;
};

} // namespace

TEST_CASE("a test can read what was asked, and how many at once") {
    TestServer server;
    Phone phone(server, "home");
    phone.test("reset");
    phone.get("getmigrationuserinfo.qvx", {{"uid", "5"}, {"migrationcode", "123456789012"}});
    const std::string log = phone.test("log").body;
    CHECK(log.find(R"("path":"getmigrationuserinfo.qvx","parameters":{"uid":"5"})") != std::string::npos);
    CHECK(log.find(R"("X-Cert-Auid","X-Cert-Nonce","X-Cert-Deviceuid")") != std::string::npos);
    CHECK(log.find("123456789012") == std::string::npos);
    CHECK(log.find(phone.auid) == std::string::npos);

    // Given up before its answer came, a request is not under way any more.
    phone.test("server", "hang=600");
    {
        const Silence first(server.address(), phone);
        while (phone.test("log").body.find("login.qvx") == std::string::npos) usleep(1000);
    }
    phone.get("login.qvx");
    // The phone's login has been answered by now, so this is the highest number at one time, not
    // the present one. The abandoned login must not count beside it, which leaves 1.
    CHECK(phone.test("inflight").body == "1");
    phone.test("reset");
    phone.test("server", "hang=600");
    const Silence first(server.address(), phone);
    while (phone.test("log").body.find("login.qvx") == std::string::npos) usleep(1000);
    phone.get("login.qvx");
    CHECK(phone.test("inflight").body == "2");
}

TEST_CASE("downloads, pictures and pages") {
    TestServer server;
    server.addFile("download/image/download/dl_a0.png", "first");
    server.addFile("download/story/zelkora.zip", "rest");
    server.addFile("download/sound/mim.cpk", "rare voice");
    server.addFile("download/zelkora.usm", "film");
    server.addFile("image/banner/home.png", "banner");
    server.addFile("help/tovaril/help/terms.html", "terms");
    server.addFile("help/spn/games/zelkora/help/index.html", "help");
    server.addFile("secret.txt", "secret");
    Phone phone(server, "home");
    // The paths asked for differ from those on disk: both the real and the review branch are
    // looked up in download, banners come from image, and a path ending in a slash gives the
    // index.html there.
    struct {
        const char* path;
        long status;
        const char* body;
    } files[] = {
        {"sp/zelkora/real/story/zelkora.zip", 200, "rest"},
        {"sp/zelkora/review/zelkora.usm", 200, "film"},
        {"spn/games/zelkora/banner/home.png", 200, "banner"},
        {"spn/games/zelkora/help/", 200, "help"},
        {"tovaril/help/terms.html", 200, "terms"},
        {"sp/zelkora/real/%2e%2e/secret.txt", 404, ""},
        {"sp/zelkora/real//etc/passwd", 404, ""},
        {"sp/zelkora/real/nothing.zip", 404, ""},
    };
    for (const auto& file : files) {
        CAPTURE(file.path);
        const Reply reply = phone.get(file.path);
        CHECK(reply.status == file.status);
        if (file.status == 200) CHECK(reply.body == file.body);
    }
    CHECK(phone.get("infodetail.qvx", {{"infoid", "1"}}).body.find("花まつり") != std::string::npos);

    const Reply list = phone.get("getdownloaddest.qvx", {{"dataver", "0"}});
    REQUIRE(list.size("/dldataList") == 2); // movies come when they play
    CHECK(list.json["dldataList"] == list.json["urlList"]);
    CHECK(list.text("/dldataList/0/url") == "image/download/dl_a0.png");
    CHECK(list.number("/dldataList/0/dataType") == 1);
    // The list's own version, sent back, gives an empty list; getmaster.qvx below does the same
    // and leaves out itemList.
    CHECK(phone.get("getdownloaddest.qvx", {{"dataver", list.text("/version")}}).size("/dldataList") == 0);
    // Who played before may have an old one of what a new player fetches later.
    CHECK(phone.get("getdownloaddest.qvx", {{"dataver", "earlier"}}).text("/dldataList/1/url") == "sound/mim.cpk");
    const std::string version = phone.get("getmaster.qvx", {{"ver", "0"}}).text("/version");
    CHECK_FALSE(phone.get("getmaster.qvx", {{"ver", version}}).json.HasMember("itemList"));
}

namespace {

// The server as a program of its own, which can be killed.
class ServerProgram {
public:
    explicit ServerProgram(const std::string& folder) {
        int out[2];
        REQUIRE(pipe(out) == 0);
        process_ = fork();
        if (process_ == 0) {
            dup2(out[1], 1);
            execl(SERVER_PROGRAM, SERVER_PROGRAM, "--port", "0", "--test", "--data", folder.c_str(), nullptr);
            // Reached only if execl fails. _exit skips the exit handlers and buffers that the
            // child has copied from the test process.
            _exit(1);
        }
        // The parent has to drop its writing end. Otherwise, if the child died before printing a
        // line, read would never see the end of the pipe and would block instead of leaving
        // address empty.
        close(out[1]);
        for (char c; read(out[0], &c, 1) == 1 && c != '\n';) address += c;
        close(out[0]);
        REQUIRE_FALSE(address.empty());
    }
    void killAfter(int microseconds) {
        killer_ = std::jthread([this, microseconds] {
            usleep(microseconds);
            kill(process_, SIGKILL);
        });
    }
    ~ServerProgram() {
        // Assigning an empty jthread joins the old one, waiting out its sleep. This has to come
        // before waitpid: once the process is reaped, its number may go to another, which a late
        // kill would hit.
        killer_ = {};
        kill(process_, SIGKILL);
        waitpid(process_, nullptr, 0);
    }

    std::string address;

private:
    pid_t process_ = 0;
    std::jthread killer_;
};

} // namespace

TEST_CASE("a thousand games hold their connections, and the next one is answered") {
    constexpr int kPlayers = 1100;
    rlimit files = {};
    getrlimit(RLIMIT_NOFILE, &files);
    const rlimit usual = files;
    TempFolder folder;
    // Started before the limit is raised, so the program inherits the usual number of open files;
    // only the test process gets more, to hold its 1100 sockets.
    ServerProgram server(folder.path);
    files.rlim_cur = files.rlim_max;
    REQUIRE(setrlimit(RLIMIT_NOFILE, &files) == 0);
    std::vector<int> games;
    for (int i = 0; i < kPlayers; ++i) games.push_back(connectTo(server.address));
    Phone next(server.address, "phone 1");
    next.timeout = 20000;
    next.certify();
    CHECK(next.get("login.qvx").isFine());
    for (const int game : games) close(game);
    setrlimit(RLIMIT_NOFILE, &usual);
}

TEST_CASE("a server that ends answers whom it is serving, and books nobody whom it can't answer") {
    using namespace std::chrono_literals;
    const Phone::Parameters bench = {{"shopid", "4"}, {"shopitemid", "3"}, {"itemcnt", "1"}, {"charaid", "0"}};
    constexpr int kCharin = 500000, kPrice = 800;
    const TempFolder folder;
    std::atomic<bool> isSlow = false, isServing = false;
    server::Options options;
    options.data = folder.path;
    options.master = "content/master";
    options.test = true;
    options.clock = [&] { // asked while a request is carried out
        // exchange lets a single call sleep, the first after isSlow is set. The phones are
        // therefore prepared before that.
        if (isSlow.exchange(false)) {
            isServing = true;
            std::this_thread::sleep_for(500ms);
        }
        return TestServer::kStart;
    };
    auto server = std::make_unique<server::GameServer>(options);
    Phone first(server->address(), "phone 1"), second(server->address(), "phone 2");
    for (Phone* phone : {&first, &second}) phone->prepare("rich");
    bool isFirstAnswered = false, isSecondAnswered = false;
    {
        isSlow = true;
        const std::jthread served([&] { isFirstAnswered = first.get("buyitem.qvx", bench).isFine(); });
        while (!isServing) std::this_thread::sleep_for(1ms);
        const std::jthread waiting([&] { isSecondAnswered = second.get("buyitem.qvx", bench).isFine(); });
        std::this_thread::sleep_for(100ms);
        // Ends the server while the first purchase still sleeps in the clock. The jthreads are
        // joined at the end of the block, so both results are settled before they are read.
        server.reset();
    }
    CHECK(isFirstAnswered);

    server = std::make_unique<server::GameServer>(options);
    const auto charinOf = [&](const Phone& phone) {
        Phone again(server->address(), phone.device);
        again.auid = phone.auid;
        return again.get("login.qvx").number("/userData/coin_free");
    };
    CHECK(charinOf(first) == kCharin - kPrice);
    // Either outcome is right for the second phone if both sides agree: 500000 - 800 = 499200 with
    // an answer, 500000 without one.
    CHECK(charinOf(second) == kCharin - (isSecondAnswered ? kPrice : 0));
}

TEST_CASE("the server's program says what is wrong with its options") {
    // Nothing can be created under /dev/null, so the last case also shows that the help doesn't
    // depend on a usable data folder.
    struct {
        const char* words;
        const char* answer;
    } starts[] = {
        {"--port 70001", "--port needs a number from 0 to 65535"},
        {"--port abc", "--port needs a number"},
        {"--seed -1", "--seed needs a number"},
        {"--data", "--data needs a value"},
        {"--data /dev/null/data --help", "zelkora-server --port N"},
    };
    for (const auto& start : starts) {
        CAPTURE(start.words);
        const std::string command = "'" SERVER_PROGRAM "' " + std::string(start.words) + " 2>&1";
        const std::unique_ptr<FILE, int (*)(FILE*)> program(popen(command.c_str(), "r"), pclose);
        char line[200] = "";
        REQUIRE(std::fgets(line, sizeof line, program.get()));
        CHECK(std::string(line).starts_with(start.answer));
    }
}

TEST_CASE("a killed server has lost nothing that it confirmed, and booked nothing by half") {
    constexpr int kMilk = 5, kGems = 3000, kMilkPrice = 3; // what a rich player starts with
    TempFolder folder;
    int confirmed = 0;
    for (int life = 0; life < 6; ++life) {
        ServerProgram server(folder.path);
        Phone phone(server.address, "phone 1");
        if (life == 0) phone.prepare("rich");
        else phone.certify();
        const Reply login = phone.get("login.qvx");
        const int bought = static_cast<int>(kGems - login.number("/userData/dia_free")) / kMilkPrice;
        int milk = numberIn(login.in("/itemList", "itemId", 8), "itemCnt");
        // A confirmed purchase may not be missing. One request is under way at a time, so each
        // death adds at most one unconfirmed: in life 2, 4 confirmed purchases allow for 4 to 6
        // booked.
        CHECK(bought >= confirmed);
        CHECK(bought <= confirmed + life); // each death may take one answer with it
        CHECK((milk == kMilk || milk == kMilk + 1));

        bool isAlive = true;
        for (int request = 0; isAlive; ++request) {
            // The timer starts after the first request and runs from 20 ms in the first life to 35
            // ms in the last, so that the deaths fall at different points of the work.
            if (request == 1) server.killAfter(20000 + 3000 * life);
            if (milk > kMilk) {
                isAlive = phone.get("useitem.qvx", {{"itemid", "8"}, {"charaid", "0"}, {"itemcnt", "1"}}).isFine();
            } else {
                isAlive = phone.get("buyitem.qvx", {{"shopid", "5"}, {"shopitemid", "3"}, {"itemcnt", "1"}}).isFine();
                confirmed += isAlive;
            }
            milk = milk > kMilk ? kMilk : kMilk + 1;
        }
    }
    // Keeps the test from passing when no purchase got through.
    CHECK(confirmed > 0);
}
