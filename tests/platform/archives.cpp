/*
 * Binds small zip files written on the spot and checks how ArchiveBinder looks up, reads and
 * releases their entries. Each bind returns an id, by which the state is asked and the archive is
 * unbound, while files are found by name across whatever is bound at that moment. Damaged input
 * and use from several threads are covered too.
 */
#include "platform/archive_binder.h"
#include "tests/platform/fixtures.h"

#include <doctest/doctest.h>

#include <cstdio>
#include <thread>

TEST_CASE("files are found by name across all bound archives, the last one first") {
    const TempFolder folder;
    writeZip(folder.file("bundle.cpk"), {{"image/a.png", "old"}, {"script/b.luac", std::string(5000, 'b')}});
    writeZip(folder.file("shop.cpk"), {{"image/a.png", "newer"}});
    ArchiveBinder binder;
    const int bundle = binder.bind(folder.file("bundle.cpk"));
    const int shop = binder.bind(folder.file("shop.cpk"));
    CHECK(binder.getStatus(bundle) == ArchiveBinder::kComplete);

    // find gives the unpacked size, here the five letters of "newer", or -1 when no archive has
    // exactly that name.
    CHECK(binder.find("image/a.png") == 5);
    CHECK(binder.read("image/a.png").text() == "newer");
    CHECK(binder.find("image/A.png") == -1);
    CHECK(binder.read("image/c.png").isNull());

    SUBCASE("after unbinding the one below answers") {
        binder.unbind(shop);
        CHECK(binder.getStatus(shop) == ArchiveBinder::kNone);
        CHECK(binder.read("image/a.png").text() == "old");
    }
    SUBCASE("a deleted archive stays readable") {
        std::remove(folder.file("bundle.cpk").c_str());
        CHECK(binder.read("script/b.luac").size() == 5000);
    }
    SUBCASE("loading wants the size that find told") {
        uint8_t bytes[8] = {};
        CHECK(binder.load("image/a.png", bytes, 5));
        CHECK_FALSE(binder.load("image/a.png", bytes, 8));
    }
}

TEST_CASE("what can't be read fails at once") {
    const TempFolder folder;
    writeZip(folder.file("good.cpk"), {{"a", std::string(3000, 'a') + "b"}});
    const std::string good = readFile(folder.file("good.cpk"));
    ArchiveBinder binder;

    CHECK(binder.getStatus(binder.bind(folder.file("missing.cpk"))) == ArchiveBinder::kFailed);
    CHECK(binder.getStatus(binder.bind(folder.path)) == ArchiveBinder::kFailed);
    // Even one byte missing at the end must fail the binding, since a zip is read from the
    // directory at its end.
    for (size_t size : {size_t(0), size_t(10), good.size() / 2, good.size() - 1}) {
        CAPTURE(size);
        CHECK(binder.getStatus(binder.bind(folder.write("cut.cpk", good.substr(0, size)))) == ArchiveBinder::kFailed);
    }

    std::string damaged = good;
    // The local header takes 30 bytes and the name "a" one, so the packed data start at 31.
    // Binding reads only the directory and still succeeds; the damage shows when the entry is
    // unpacked.
    damaged[36] ^= 0x55; // within the packed bytes
    CHECK(binder.getStatus(binder.bind(folder.write("damaged.cpk", damaged))) == ArchiveBinder::kComplete);
    CHECK(binder.exists("a"));
    CHECK(binder.read("a").isNull());
}

TEST_CASE("two threads load while a third binds") {
    const TempFolder folder;
    writeZip(folder.file("a.cpk"), {{"a", std::string(100000, 'a')}});
    writeZip(folder.file("b.cpk"), {{"b", "b"}});
    ArchiveBinder binder;
    binder.bind(folder.file("a.cpk"));
    std::atomic<int> wrong = 0;
    auto load = [&] {
        for (int i = 0; i < 200; ++i) wrong += binder.read("a").size() != 100000;
    };
    std::thread atlas(load), story(load);
    // Changes the list of archives while both threads search it; "a" has to stay readable
    // throughout.
    for (int i = 0; i < 200; ++i) binder.unbind(binder.bind(folder.file("b.cpk")));
    atlas.join();
    story.join();
    CHECK(wrong == 0);
}
