/*
 * Loads twenty small atlases in the background, half from loose files and half from a bound
 * archive, while the main loop runs frames, reads two of the same files itself and binds and
 * unbinds a second archive. Each load must report success, and each atlas must end up with the
 * texture found under its picture's name. Then all are asked for again, and nobody waits for them.
 */
#include "animation/atlas/atlas.h"
#include "resource/cpk_manager.h"
#include "tests/animation/shelf.h"
#include "tests/platform/fixtures.h"

TEST_CASE("twenty atlases load in the background while the game goes on") {
    Shelf shelf;
    std::map<std::string, std::string> packed; // every second one lies in an archive
    std::vector<std::string> names;
    for (int i = 0; i < 20; ++i) {
        const std::string& name = names.emplace_back(std::to_string(i));
        const std::string atlas = makeAtlas({makeAtlasEntry(makePng(300, uint8_t(i), 2, 3), name + ".png", {{name}})});
        if (i % 2) {
            packed[name + ".pts"] = atlas;
        } else {
            shelf.package.write(name + ".pts", atlas);
        }
    }
    writeZip(shelf.package.path + "atlases.cpk", packed);
    writeZip(shelf.package.path + "other.cpk", {{"other", "other"}});
    CpkManager* archives = CpkManager::getInstance();
    archives->loadCpk("atlases");

    std::vector<int> results;
    for (auto& name : names) {
        shelf.atlases->loadAsync(name + ".pts", [&](const std::string&, int result) { results.push_back(result); });
    }
    // Meanwhile the game reads the same files, and binds and unbinds others.
    while (results.size() < names.size()) {
        Director::getInstance()->runFrame(1.f / 30);
        archives->loadCpk("other");
        // One from each source: 6 is even and lies loose, 7 is odd and lies in the archive.
        for (const char* file : {"6.pts", "7.pts"}) {
            REQUIRE(PTS::createImageData(file, [](auto, auto image, int) { CHECK(image); }));
        }
        archives->unloadCpk("other");
    }
    CHECK(results == std::vector<int>(names.size(), PTSManager::kLoaded));
    for (auto& name : names) {
        REQUIRE(shelf.find(name));
        CHECK(shelf.find(name)->getTexture() == shelf.findTexture(name + ".png"));
    }

    // These are left behind by the end of the game.
    shelf.atlases->allRemove(true);
    // No frame follows, so these loads may still be under way when their archive is unbound.
    for (auto& name : names) shelf.atlases->loadAsync(name + ".pts");
    archives->unloadCpk("atlases");
}
