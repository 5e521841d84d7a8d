/*
 * A GameDownLoader fetches from a folder that the test server serves, while its callbacks write
 * percentages and a diary of finished, failed and ended files. The end callback lets go of the
 * loader, and finish() runs the game until that has happened. The server's log tells how often a
 * file was asked for.
 */
#include "engine/engine.h"
#include "net/game_down_loader.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <filesystem>

namespace {

struct Downloads : TestGame {
    Downloads() : TestGame(kEmptyHosts) {
        const std::string host = folder + "/hosts/download/";
        std::filesystem::create_directories(host + "pack");
        std::filesystem::copy("build/content/bundle.zip", host + "pack/all.zip"); // holds bundle.cpk
        // Each file is 100000 bytes of its own letter.
        for (const char* name : {"a", "b", "c"}) Files::get().write(host + name, std::string(100000, *name));
    }

    void start(const std::vector<std::string>& files) {
        loader = GameDownLoader::create(
            files, [this](auto&, auto&, float file, float total) { percents.emplace_back(file, total); },
            [this](bool ok, const std::string& path) { diary += path + (ok ? " " : " failed "); },
            [this](bool ok) {
                // Written before the loader goes, because finish() takes the null loader as its
                // sign that the diary is complete.
                diary += ok ? "end" : "given up";
                loader = nullptr; // its screen goes
            });
        loader->startDownLoad();
    }
    std::string finish() {
        runUntil([this] { return !loader; });
        // Leaves the diary empty, so that a second start() in the same test is judged alone.
        return std::exchange(diary, "");
    }
    int countTries(const std::string& file) { return static_cast<int>(getServerLog("sp/zelkora/real/" + file).size()); }
    static bool isHere(const std::string& file) {
        return std::filesystem::exists(Files::get().getWritablePath() + file);
    }

    RefPtr<GameDownLoader> loader;
    std::vector<std::pair<float, float>> percents;
    std::string diary;
};

} // namespace

TEST_CASE_FIXTURE(Downloads, "files come in their order, each with its share of the progress; zips are unpacked") {
    start({"b", "pack/all.zip", "a", "c"});
    CHECK(finish() == "b pack/all.zip a c end");
    CHECK(Files::get().read(Files::get().getWritablePath() + "a").size() == 100000);
    CHECK(isHere("pack/bundle.cpk"));
    CHECK_FALSE(isHere("pack/all.zip"));

    std::vector<float> begins;
    // Each of four files has a quarter of the total. With the second file at 40, the total is 35,
    // and 35 - 40 / 4 = 25 is where that file began. Rounding removes float noise, so unique() can
    // merge equal neighbours.
    for (const auto& [file, total] : percents) begins.push_back(std::round(total - file / 4));
    begins.erase(std::unique(begins.begin(), begins.end()), begins.end());
    CHECK(begins == std::vector<float>{0, 25, 50, 75});
    CHECK(percents.back().second == doctest::Approx(100));

    // With no files the end is reported within startDownLoad(), before a frame runs.
    start({});
    CHECK(diary == "end");
}

TEST_CASE_FIXTURE(Downloads, "a downloader that waits for another try goes with its screen") {
    setServer("path=a status=500");
    // The callback holds a second reference, so a count of 1 later proves that it was destroyed
    // along with the loader.
    const auto screen = std::make_shared<int>();
    loader = GameDownLoader::create(
        {"a"}, nullptr, [screen](bool, const std::string&) {}, nullptr);
    loader->startDownLoad();
    runSeconds(1);
    loader = nullptr;
    CHECK(screen.use_count() == 1);
    runSeconds(3);
    CHECK(countTries("a") == 1);
}

TEST_CASE_FIXTURE(Downloads, "every file has three tries, however they fail") {
    // Both files fail twice, in different ways, and succeed on the third try.
    for (const char* failure : {"path=a status=500", "path=a cut", "path=all.zip broken times=2"}) setServer(failure);
    start({"a", "pack/all.zip"});
    // Long enough for the first failure, too short for the second try.
    runSeconds(1.4);
    CHECK(countTries("a") == 1);
    CHECK_FALSE(isHere("a"));
    CHECK(finish() == "a pack/all.zip end");
    CHECK(countTries("a") == 3);
    CHECK(countTries("pack/all.zip") == 3);
    CHECK(isHere("pack/bundle.cpk"));
}

TEST_CASE_FIXTURE(Downloads, "after the third failure nothing more is fetched") {
    start({"a", "missing", "b"});
    CHECK(finish() == "a missing failed given up");
    // Leaves time for a fourth try or for the next file, if either were still to come.
    runSeconds(4);
    CHECK(countTries("missing") == 3);
    CHECK(countTries("b") == 0);
}

TEST_CASE_FIXTURE(Downloads, "a downloader may be let go at any time") {
    setServer("path=a status=500");
    start({"a", "b"});
    SUBCASE("during a transfer") {}
    SUBCASE("between two tries") { runSeconds(1); }
    // In the first case no frame has run since start(), in the second one the loader waits after a
    // failure.
    loader = nullptr;
    runSeconds(4);
    CHECK(diary == "");

    start({"a"});
    CHECK(finish() == "a end");
}
