/*
 * Runs the resource handler against a small HTTP server that by default answers with the path it
 * was asked for, so a saved file tells which address it came from. A download gets a callback from
 * tell, which writes who was answered, and how, into one list; runFrames lets transfers and
 * callbacks happen, and the checks then compare the list and the folder. The zip and update tests
 * put files into the same folder themselves and look at what is left.
 */
#include "data/records/player.h"
#include "data/sql_handler.h"
#include "engine/files/files.h"
#include "platform/settings.h"
#include "resource/cpk_manager.h"
#include "resource/hosts.h"
#include "resource/resource_handler.h"
#include "tests/platform/fixtures.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <map>

namespace fs = std::filesystem;

namespace {

std::string inFolder(const std::string& name) { return ResourceHandler::getDownloadFilePath(name); }

// Passes the path of the file itself when asking for its folders, so a name like "sound/bgm.cpk"
// needs no preparation. A failed write ends the test, since later checks would mean nothing.
void store(const std::string& name, const std::string& content) {
    ResourceHandler::ensureDirectoryPath(inFolder(name));
    REQUIRE(Files::get().write(inFolder(name), content));
}

// Hosts whose files hold their own path.
struct Downloads : TestGame {
    Downloads() { hosts().download = host.url("/download"), hosts().image = host.url("/image"); }

    // who is copied because the callback runs frames later. The list is reached through this, so a
    // callback must not run after the fixture is gone.
    ResourceHandler::Finished tell(const std::string& who) {
        return [=, this](bool ok, const std::string& path) { told.push_back(who + (ok ? " has " : " lacks ") + path); };
    }
    using Told = std::vector<std::string>;

    // A path that ends in "cut" gets 100 as the last number though its body is far shorter, and
    // such a transfer has to count as failed.
    TestServer host{[](const TestServer::Request& request) -> TestServer::Answer {
        if (request.path.ends_with("missing")) return {404, ""};
        return {
            200, request.path.ends_with("empty") ? "" : request.path, {}, request.path.ends_with("cut") ? 100u : 0u};
    }};
    RefPtr<ResourceHandler> handler = ResourceHandler::create();
    Told told;
};

} // namespace

TEST_CASE_FIXTURE(Downloads, "files come from their host into the folders that their names spell") {
    handler->downloadFile("/a/b/c/file", nullptr, tell("I"));
    runFrames(3);
    CHECK(readFile(inFolder("a/b/c/file")) == "/download/sp/zelkora/real/a/b/c/file");
    CHECK((fs::status(inFolder("a")).permissions() & fs::perms::others_write) == fs::perms::none);

    UserAccInfoData::getInstance()->setReviewMode(1);
    handler->downloadFile("file", nullptr, tell("I"));
    runFrames(3);
    CHECK(readFile(inFolder("/file")) == "/download/sp/zelkora/review/file");

    // The download before left this very file. The check stands before runFrames, so it shows that
    // the old copy goes when the image is asked for, not when the new one arrives.
    handler->downloadFileFromImages("/file", nullptr, tell("I"));
    CHECK_FALSE(fs::exists(inFolder("file")));
    runFrames(3);
    CHECK(readFile(inFolder("file")) == "/image/spn/games/zelkora/file");
    // A plain download answers with the name just as it was asked for, an image download with the
    // full path.
    CHECK(told == Told{"I has /a/b/c/file", "I has file", "I has " + inFolder("file")});
}

TEST_CASE_FIXTURE(Downloads, "failed transfers are reported and leave no file") {
    handler->setErrorCallback([&](const DownloadTask&, int, int, const std::string&) { told.push_back("error"); });
    for (const std::string name : {"missing", "cut", "../outside", "a/../../outside"}) {
        handler->downloadFile(name, nullptr, tell("I"));
        runFrames(3);
        handler->downloadFileFromImages(name, nullptr, tell("I"));
        runFrames(3);
        CHECK(std::exchange(told, {}) == Told{"I lacks " + name, "error"});
        CHECK_FALSE(fs::exists(inFolder(name)));
    }
    // "missing" and "cut" are fetched twice each, which makes 4. The two names that climb out of
    // the folder never reach the server, not even a/../../outside, which goes down before it goes
    // up.
    CHECK(host.getRequests().size() == 4);
}

TEST_CASE_FIXTURE(Downloads, "films and pictures are kept whatever made them, and a page that came instead isn't") {
    const TempFolder made;
    const std::string command = "ffmpeg -v error -f lavfi -i color=red:s=64x64:d=0.1 " + made.file("film.mp4") +
                                " -frames:v 1 " + made.file("picture.jpg");
    REQUIRE(std::system(command.c_str()) == 0);
    // Has the XML head and the svg element of a vector picture and is still a web page, so finding
    // either must not be enough to keep it.
    const std::string page = "<?xml version='1.0'?>\n<html><body>\n<svg></svg>\n<p>Log in first</p></body></html>";
    // The endings don't fit the contents: an MP4 as .usm and a JPEG as .png are kept, but the same
    // MP4 as .zip is refused. A map is walked in the order of its keys, which is the order of the
    // answers expected below.
    const std::map<std::string, std::string> bodies = {{"film.usm", readFile(made.file("film.mp4"))},
                                                       {"picture.png", readFile(made.file("picture.jpg"))},
                                                       {"page.usm", page},
                                                       {"page.png", page},
                                                       {"page.jpg", page},
                                                       {"film.zip", readFile(made.file("film.mp4"))}};
    const TestServer others([&](const TestServer::Request& request) -> TestServer::Answer {
        return {200, bodies.at(fs::path(request.path).filename())};
    });
    hosts().download = others.url("");
    for (const auto& [name, body] : bodies) {
        handler->downloadFile(name, nullptr, tell("I"));
        runFrames(3);
    }
    CHECK(told == Told{"I has film.usm", "I lacks film.zip", "I lacks page.jpg", "I lacks page.png", "I lacks page.usm",
                       "I has picture.png"});
}

TEST_CASE_FIXTURE(Downloads, "progress is a percentage, also of an empty file") {
    float last = -1;
    const auto progress = [&](const std::string&, const std::string&, float percent) {
        // An empty file has a total of 0. Dividing 0 by it would give NaN, which fails both
        // comparisons.
        CHECK((percent >= 0 && percent <= 100));
        last = percent;
    };
    for (const char* name : {"empty", "file"}) handler->downloadFile(name, progress, nullptr), runFrames(3);
    CHECK(last == 100);
}

TEST_CASE_FIXTURE(Downloads, "the first transfer that ends answers all who wait for the path") {
    SUBCASE("in the order of their asking") {
        // The first transfer to end answers both with the name. The second asker then hears once
        // more, this time with the full path.
        handler->downloadFile("file", nullptr, tell("first"));
        handler->downloadFile("file", nullptr, tell("second"));
        runFrames(3);
        CHECK(told == Told{"first has file", "second has file", "second has " + inFolder("file")});
    }
    SUBCASE("but not one who asks again from within the answer") {
        // Asking from within the answer has to start a transfer of its own and not join those
        // being answered. Hence six frames instead of three, and 2 requests.
        handler->downloadFile("missing", nullptr, [&](bool, const std::string&) {
            handler->downloadFile("missing", nullptr, tell("again"));
        });
        runFrames(6);
        CHECK(told == Told{"again lacks missing"});
        CHECK(host.getRequests().size() == 2);
    }
    SUBCASE("nor one whose handler is gone") {
        ResourceHandler::create()->downloadFile("file", nullptr, tell("gone"));
        // Lets go of the handler made above while its request is still open. Its callback must
        // stay silent although the same path is fetched next.
        FramePool::drain();
        handler->downloadFile("file", nullptr, tell("second"));
        runFrames(3);
        CHECK(told == Told{"second has file"});
    }
    CHECK_FALSE(ResourceHandler::isInsideDownloadList("file"));
}

TEST_CASE_FIXTURE(TestGame, "a zip unpacks beside itself and nowhere else") {
    const std::string longName(150, 'n');
    for (const std::string& path : {std::string("pack/a.zip"), std::string("/pack/a.zip"), inFolder("pack/a.zip")}) {
        // Without this, what the previous spelling of the path unpacked would satisfy the checks
        // of the next one.
        fs::remove_all(inFolder("pack"));
        store("pack/old", "old");
        // The last three entries aim outside the pack folder: by a parent folder, by the same with
        // a backslash, and by an absolute path. They are left out, yet the call still succeeds and
        // the archive is removed.
        writeZip(inFolder("pack/a.zip"), {{"empty/", ""},
                                          {"in/file", "content"},
                                          {"old", "new"},
                                          {"nothing", ""},
                                          {longName, "long"},
                                          {"../escaped", "x"},
                                          {"..\\fled", "x"},
                                          {inFolder("absolute"), "x"}});
        CHECK(ResourceHandler::unzipFile(path));
        CHECK(fs::is_directory(inFolder("pack/empty")));
        CHECK(readFile(inFolder("pack/in/file")) + readFile(inFolder("pack/old")) +
                  readFile(inFolder("pack/" + longName)) ==
              "contentnewlong");
        for (const char* absent : {"pack/a.zip", "escaped", "fled", "absolute"})
            CHECK_FALSE(fs::exists(inFolder(absent)));
    }
}

TEST_CASE_FIXTURE(TestGame, "a zip doesn't reach the database") {
    // The second name is spelt with "./" so that comparing the raw entry name with the database's
    // files would miss it. The entry beside them must still be unpacked.
    writeZip(inFolder("a.zip"), {{"zelkora.db", "x"}, {"./zelkora.db-wal", "x"}, {"beside", "x"}});
    ResourceHandler::unzipFile("a.zip");
    CHECK(readFile(inFolder("beside")) == "x");
    for (const char* name : {"zelkora.db", "zelkora.db-wal"}) CHECK(readFile(inFolder(name)) != "x");
}

TEST_CASE_FIXTURE(TestGame, "a zip that can't be unpacked whole says so and stays") {
    writeZip(inFolder("a.zip"), {{"in/file", std::string(1000, 'a')}});
    std::string zip = readFile(inFolder("a.zip"));
    SUBCASE("cut off") { store("a.zip", zip.substr(0, zip.size() / 2)); }
    // A local header in a zip takes 30 bytes and the name "in/file" 7 more, so with no extra field
    // the data begins at byte 37 and byte 40 lies within it.
    SUBCASE("a damaged entry") { zip[40] ^= 0xFF, store("a.zip", zip); }
    SUBCASE("a file where its folder should be") { store("in", ""); }
    CHECK_FALSE(ResourceHandler::unzipFile("a.zip"));
    CHECK(fs::exists(inFolder("a.zip")));
}

TEST_CASE_FIXTURE(TestGame, "an emptied download folder leaves a game that can log in again") {
    logIn("home");
    store("a/file", "content");
    SQLHandler::setDataVersion("7");
    Settings::get().setInt("kept", 5);
    // Refuses a folder inside the download folder and leaves its file where it was.
    CHECK_FALSE(ResourceHandler::removeFilesInDirectory(inFolder("a")));
    CHECK(ResourceHandler::isDownloadedFileExist("a/file"));

    ResourceHandler::removeAllDownloadFiles();
    CHECK_FALSE(ResourceHandler::isDownloadedFileExist("a/file"));
    // The version must be forgotten together with the files; if it stayed at 7, the game would
    // take the emptied folder for up to date.
    CHECK(SQLHandler::getVersionCode("dataVersion") != "7");
    CHECK(CpkManager::getInstance()->loadPlist("image/ui/base.plist") != "");
    logInAgain();
    restart();
    CHECK(Settings::get().getInt("kept") == 5);
    CHECK(UserData::getInstance()->getUserId() != 0);
}

TEST_CASE_FIXTURE(TestGame, "an update takes away old films and what the package has newer, and nothing else") {
    static constexpr const char* kFiles[] = {"ending.usm",   "listed.usm",     "sound/bgm.cpk",
                                             "sound/se.cpk", "sound/rare.cpk", "still/unchanged.cpk"};
    const auto remaining = [] {
        std::string names;
        for (const char* file : kFiles)
            if (fs::exists(inFolder(file))) names += std::string(file) + " ";
        return names;
    };
    for (const char* file : kFiles) store(file, "");
    const fs::path packaged = Files::get().getPackageFolder() + "sound/bgm.cpk";
    // All files were written just now and so are newer than the package. This one is set an hour
    // behind its packaged copy, which makes it the one to go.
    fs::last_write_time(inFolder("sound/bgm.cpk"), fs::last_write_time(packaged) - std::chrono::hours(1));
    const std::vector<std::string> list{"/listed.usm"};
    const std::string all = remaining();
    SQLHandler::setDataVersion("0");
    // Neither the step from version 0 nor a repeated version 1 removes anything. The step to 2
    // does: ending.usm isn't in the list, while "/listed.usm" matches its file despite the slash.
    ResourceHandler::storeDataVersion("1", list);
    ResourceHandler::storeDataVersion("1", list);
    CHECK(remaining() == all);
    ResourceHandler::storeDataVersion("2", list);
    CHECK(remaining() == "listed.usm sound/se.cpk sound/rare.cpk still/unchanged.cpk ");
    CHECK(SQLHandler::getVersionCode("dataVersion") == "2");
}
