/*
 * Checks how files are found along the search paths, which names are accepted from outside, and
 * how zips in memory and property lists are read. `Folders` builds a real folder tree for a case
 * and removes it afterwards, while `makeZip` writes an archive byte by byte. Damaged or unfinished
 * input must come to a quiet end: null data, an empty map or a refusal to open.
 */
#include "engine/files/files.h"
#include "engine/files/property_list.h"
#include "engine/files/zip_memory.h"

#include <doctest/doctest.h>
#include <zlib.h>

#include <unistd.h>

#include <filesystem>

namespace {
struct Folders {
    // The process id keeps test runs that go on at the same time out of each other's folders.
    std::string root = std::filesystem::temp_directory_path() / ("zelkora-files-" + std::to_string(getpid()));
    Files files;

    Folders() {
        for (auto* folder : {"/package/sound", "/writable"}) std::filesystem::create_directories(root + folder);
        files.setPackageFolder(root + "/package");
        files.setWritableFolder(root + "/writable");
        // The order of these calls is the order of the search, with the package folder itself as
        // the last resort.
        files.addSearchPath(files.getWritablePath());
        files.addSearchPath("sound");
    }
    ~Folders() { std::filesystem::remove_all(root); }
};

// Low byte first, as zip wants its numbers: 0x0102 is written as 02 01.
void put16(std::string& out, uint32_t v) {
    out += char(v);
    out += char(v >> 8);
}
void put32(std::string& out, uint32_t v) {
    put16(out, v);
    put16(out, v >> 16);
}

// One stored file.
std::string makeZip(const std::string& name, const std::string& content) {
    const uint32_t crc = crc32(0, reinterpret_cast<const uint8_t*>(content.data()), content.size());
    // The run of fields that the local header and the directory entry have in common, from the
    // version needed to the length of the extra field. The size stands there twice because a
    // stored file is as large packed as unpacked.
    auto common = [&](std::string& out) {
        for (uint32_t v : {10u, 0u, 0u, 0u, 0u}) put16(out, v);
        put32(out, crc);
        put32(out, content.size());
        put32(out, content.size());
        put16(out, name.size());
        put16(out, 0);
    };
    std::string zip = "PK\x03\x04";
    common(zip);
    zip += name + content;
    const size_t directory = zip.size();
    zip += "PK\x01\x02";
    put16(zip, 10);
    common(zip);
    for (int i = 0; i < 3; ++i) put16(zip, 0);
    put32(zip, 0);
    // The offset of the local header, which is 0 because the archive begins with it.
    put32(zip, 0);
    zip += name;
    const size_t end = zip.size();
    zip += "PK\x05\x06";
    for (uint32_t v : {0u, 0u, 1u, 1u}) put16(zip, v);
    // Size and place of the directory; `end` was taken before the closing record was begun, so
    // that record is not counted.
    put32(zip, end - directory);
    put32(zip, directory);
    put16(zip, 0);
    return zip;
}
} // namespace

TEST_CASE("downloads come before sounds, sounds before the package") {
    Folders f;
    f.files.write(f.root + "/package/a.txt", "package");
    CHECK(f.files.read("a.txt").text() == "package");
    f.files.write(f.root + "/package/sound/a.txt", "sound");
    CHECK(f.files.read("a.txt").text() == "sound");
    f.files.write(f.root + "/writable/a.txt", "download");
    CHECK(f.files.read("a.txt").text() == "download");

    // A name that is found nowhere comes back unchanged, and reading it gives null, unlike an
    // empty file.
    CHECK(f.files.fullPath("nowhere.txt") == "nowhere.txt");
    CHECK(f.files.read("nowhere.txt").isNull());
    f.files.write(f.root + "/writable/empty", "");
    CHECK(!f.files.read("empty").isNull());
    CHECK(f.files.removeForce(f.root + "/writable"));
    // With the downloads gone, the next match shows again, so a place found earlier must not be
    // kept.
    CHECK(f.files.read("a.txt").text() == "sound");
}

TEST_CASE("names from outside") {
    // Two dots are harmful only as a whole part of a path, so "a..b" and "..a" pass while "a/.."
    // does not.
    for (auto* good : {"a.png", "image/ui/a.png", "a..b/c", "..a"}) CHECK_MESSAGE(Files::isSafeName(good), good);
    using namespace std::string_view_literals;
    // The literals carry their length, otherwise "a\0b" would end at its zero byte and pass for
    // "a".
    for (auto bad : {""sv, "/etc/passwd"sv, ".."sv, "../a"sv, "a/../../b"sv, "a/.."sv, "a\\b"sv, "a\0b"sv}) {
        CHECK_FALSE_MESSAGE(Files::isSafeName(bad), std::string(bad));
    }
}

TEST_CASE("zips in memory") {
    // Backslashes and a leading "./" in the archive must not matter to whoever asks for
    // "dir/a.txt".
    for (const std::string name : {"dir/a.txt", "./dir/a.txt", "dir\\a.txt", ".\\dir\\a.txt"}) {
        ZipMemory zip;
        REQUIRE(zip.open(ByteBuffer(makeZip(name, "hello"))));
        CHECK_MESSAGE(zip.read("dir/a.txt").text() == "hello", name);
        CHECK(zip.read("dir/b.txt").isNull());
    }
    const std::string whole = makeZip("dir/a.txt", "hello");

    // Every shorter beginning of the archive is tried. It may open or not, but must never yield
    // the file.
    for (size_t length = 0; length < whole.size(); ++length) {
        ZipMemory cut;
        if (cut.open(ByteBuffer(std::string_view(whole).substr(0, length)))) CHECK(cut.read("dir/a.txt").isNull());
    }
    // One byte at a time is altered. Any result will do, as long as reading stays within the
    // buffer.
    for (size_t at = 0; at < whole.size(); ++at) {
        std::string altered = whole;
        altered[at] ^= 0x55;
        ZipMemory damaged;
        if (damaged.open(ByteBuffer(altered))) damaged.read("dir/a.txt"); // the sanitizers watch
    }
}

TEST_CASE("property lists") {
    const ValueMap list =
        parsePropertyList("<plist version='1.0'><dict><key>name</key><string>a</string><key>on</key><true/>"
                          "<key>size</key><array><integer>3</integer><real>1.5</real></array></dict></plist>");
    CHECK(list.at("name").asString() == "a");
    CHECK(list.at("on").asBool());
    CHECK(list.at("size").asVector().at(1).asFloat() == 1.5f);
    CHECK(parsePropertyList("<plist><dict>").empty());
    CHECK(parsePropertyList("").empty());
}
