/*
 * Downloads from a local test server and checks the reports, the file left on disk and the
 * clean-up after failures. The host function picks the answer by path, and Reports counts what the
 * downloader's callbacks tell. Those callbacks come only while the main thread's queue is run, so
 * a test creates the task, pumps until an end is reported and then looks at the folder. TempFolder
 * starts empty, so counting its entries also finds forgotten partial files.
 */
#include "engine/base/main_thread.h"
#include "platform/file_downloader.h"
#include "platform/transfer.h"
#include "tests/engine/stage/theatre.h"
#include "tests/platform/fixtures.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace {
const std::string kMovie(300000, 'm');

TestServer::Answer host(const TestServer::Request& request) {
    if (request.path == "/zelkora.usm") return {200, kMovie};
    if (request.path == "/slow.usm") return {200, kMovie, {{"X-Delay", "1"}}};
    // Announces 1000 bytes more than it sends, so the connection breaks off before the promised
    // end.
    if (request.path == "/cut.usm") return {200, kMovie, {}, 1000};
    if (request.path == "/moved.usm") return {302, "", {{"Location", "/zelkora.usm"}}};
    // A redirect from the web to a local file must not be followed.
    if (request.path == "/away.usm") return {302, "", {{"Location", "file:///etc/hostname"}}};
    return {404, "nothing here"};
}

struct Reports {
    int successes = 0;
    std::vector<int> errors;
    int64_t received = 0;
    int64_t expected = 0;

    // The callbacks keep this object's address, so it must live as long as the queue is pumped for
    // the downloader.
    void listenTo(FileDownloader& downloader) {
        downloader.onTaskProgress = [this](auto&, int64_t now, int64_t all, int64_t of) {
            received += now;
            // The single steps must add up to the running total. This holds for one task per
            // Reports only, as two would mix their sums.
            CHECK(received == all);
            expected = of;
        };
        downloader.onFileTaskSuccess = [this](auto&) { ++successes; };
        downloader.onTaskError = [this](auto&, int code, int, const std::string&) { errors.push_back(code); };
    }
    bool anyEnd() const { return successes > 0 || !errors.empty(); }
};

size_t countFiles(const TempFolder& folder) {
    return std::distance(fs::directory_iterator(folder.path), fs::directory_iterator());
}
} // namespace

TEST_CASE("a file lies under its name when it is whole") {
    const TempFolder folder;
    TestServer server(host);
    auto downloader = FileDownloader::create();
    Reports reports;
    reports.listenTo(*downloader);

    SUBCASE("begins after the call, so the caller may still make the folder") {
        const std::string path = folder.file("movie/zelkora.usm");
        const auto task = downloader->createDownloadFileTask(server.url("/moved.usm"), path);
        CHECK(task->storagePath == path);
        // The task exists already, but its folder is made only now; that works because nothing is
        // opened before the queue is pumped.
        fs::create_directory(folder.file("movie"));
        REQUIRE(pumpUntil([&] { return reports.anyEnd(); }));
        CHECK(reports.successes == 1);
        CHECK(readFile(path) == kMovie);
        CHECK(reports.received == int64_t(kMovie.size()));
        CHECK(reports.expected == int64_t(kMovie.size()));
    }
    SUBCASE("two transfers into one file") {
        for (int i = 0; i < 2; ++i) {
            downloader->createDownloadFileTask(server.url("/zelkora.usm"), folder.file("one.usm"));
        }
        // Two tasks report here, so the sum checked in listenTo would not match either total.
        downloader->onTaskProgress = nullptr;
        REQUIRE(pumpUntil([&] { return reports.successes == 2; }));
        CHECK(readFile(folder.file("one.usm")) == kMovie);
        CHECK(countFiles(folder) == 1);
    }
}

TEST_CASE("a failed download leaves what was there, and no rest") {
    // The code is the HTTP status when the server refused, and -1 when the transfer itself failed.
    struct Case {
        const char* path;
        int code;
    } cases[] = {{"/missing.usm", 404}, {"/cut.usm", -1}, {"/away.usm", -1}};
    for (auto& [path, code] : cases) {
        CAPTURE(path);
        const TempFolder folder;
        TestServer server(host);
        auto downloader = FileDownloader::create();
        Reports reports;
        reports.listenTo(*downloader);
        downloader->createDownloadFileTask(server.url(path), folder.write("zelkora.usm", "old"));
        REQUIRE(pumpUntil([&] { return reports.anyEnd(); }));
        CHECK(reports.errors == std::vector<int>{code});
        if (code == 404) CHECK(reports.received == 0); // the bar doesn't fill with the error's page
        CHECK(readFile(folder.file("zelkora.usm")) == "old");
        CHECK(countFiles(folder) == 1);
    }
}

TEST_CASE("only a host that proves its name is downloaded from") {
    const TempFolder folder;
    const TestServer::Certificate certificate(folder);
    const TestServer server(host, &certificate);
    const struct {
        std::string trusted, host;
        int successes;
    } cases[] = {{certificate.file, "https://localhost", 1},
                 {certificate.file, "https://127.0.0.1", 0},
                 {"", "https://localhost", 0}};
    for (auto& attempt : cases) {
        CAPTURE(attempt.host);
        Transfer::setCaFile(attempt.trusted);
        auto downloader = FileDownloader::create();
        Reports reports;
        reports.listenTo(*downloader);
        downloader->createDownloadFileTask(server.url("/zelkora.usm", attempt.host), folder.file("zelkora.usm"));
        REQUIRE(pumpUntil([&] { return reports.anyEnd(); }));
        CHECK(reports.successes == attempt.successes);
    }
    // The refused attempts must end during the handshake, before any request has reached the
    // server.
    CHECK(server.getRequests().size() == 1);
}

TEST_CASE_FIXTURE(Theatre, "a delayed download is held back in game time, and no frame waits for it") {
    const TempFolder folder;
    TestServer server(host);
    auto downloader = FileDownloader::create();
    Reports reports;
    reports.listenTo(*downloader);
    Transfer::obeyDelays(true);
    downloader->createDownloadFileTask(server.url("/slow.usm"), folder.file("zelkora.usm"));
    run();
    // The transfer finishes in real time while game time stands still. 28 frames later the report
    // is still held back, and four more bring it, as the X-Delay of one second is over after 30
    // frames.
    REQUIRE(OpenWork::waitUntilDone(20));
    run(28);
    CHECK_FALSE(reports.anyEnd());
    run(4);
    CHECK(reports.successes == 1);
}

TEST_CASE("letting go of the downloader ends its reports, and nobody waits for them") {
    const TempFolder folder;
    TestServer server(host);
    auto downloader = FileDownloader::create();
    Reports reports;
    reports.listenTo(*downloader);
    downloader->createDownloadFileTask(server.url("/zelkora.usm"), folder.file("zelkora.usm"));
    // Starts the transfer, so that there is open work when the downloader is let go. The work must
    // still close by itself, without a report.
    MainThread::runPending();
    CHECK(OpenWork::isAnyOpen());
    downloader = nullptr;
    CHECK(pumpUntil([] { return !OpenWork::isAnyOpen(); }));
    CHECK_FALSE(reports.anyEnd());
}
