/*
 * Runs the resource managers inside a TestGame, with small archives written to the download folder
 * and pictures from the package. The first tests follow CpkManager: loading binds an archive, its
 * entries can then be read by name, and unloading or uncacheAll takes them away again. The later
 * ones follow the counting of sheets and single pictures in SpriteFrameCacheManager, where each
 * use that is added has to be given back before frames and texture go.
 */
#include "engine/engine.h"
#include "resource/cpk_manager.h"
#include "resource/resource_handler.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/platform/fixtures.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

namespace {

std::string inFolder(const std::string& name) { return ResourceHandler::getDownloadFilePath(name); }
std::string packaged(const std::string& name) { return readFile(Files::get().getPackageFolder() + name); }
bool hasFrame(const std::string& name) { return Director::getInstance()->getFrameCache()->getSpriteFrameByName(name); }
bool hasTexture(const std::string& key) { return Director::getInstance()->getTextureCache()->getTextureForKey(key); }

} // namespace

TEST_CASE_FIXTURE(TestGame, "an archive is bound once, and a failed one can be tried again") {
    CpkManager* archives = CpkManager::getInstance();
    Files::get().write(inFolder("pack.cpk"), "no archive");
    archives->loadCpk("pack");
    // The archive becomes readable only after its load has failed, and nothing is found until
    // loadCpk is called again. The zero byte inside the text tells the two readers apart: loadData
    // gives all 4 bytes, loadPlist stops at "ab".
    writeZip(inFolder("pack.cpk"), {{"text", std::string("ab\0c", 4)}});
    CHECK(archives->loadData("text").isNull());
    CHECK(archives->loadPlist("text") == "");

    // Loaded twice but unloaded once below: loads aren't counted, and a single unload is enough.
    archives->loadCpk("pack"), archives->loadCpk("pack");
    CHECK(archives->loadData("text", true).size() == 4);
    CHECK(archives->loadPlist("text") == "ab");
    CHECK_FALSE(archives->isFileExist("pack.cpk"));
    archives->unloadCpk("pack");
    CHECK_FALSE(archives->isFileExist("text"));

    archives->loadCpk("pack");
    archives->uncacheAll();
    CHECK_FALSE(archives->isFileExist("text"));
    // uncacheAll drops what was loaded by name, but the game's basic pictures must stay within
    // reach.
    CHECK(archives->isFileExist("image/ui/base.plist"));
}

TEST_CASE_FIXTURE(TestGame, "after an update the new archives are read") {
    CpkManager* archives = CpkManager::getInstance();
    for (const char* version : {"1", "2"}) {
        writeZip(inFolder("pack.cpk"), {{"text", version}});
        // In the second round "pack" is still loaded with the old text. Storing the new version
        // has to make the next loadCpk read the file again.
        ResourceHandler::storeDataVersion(version, {"pack.cpk"});
        archives->loadCpk("pack");
        CHECK(archives->loadPlist("text") == version);
    }
    archives->uncacheAll();
}

TEST_CASE_FIXTURE(TestGame, "pictures come from archives first, then from the disk") {
    const std::string screenWide = packaged("image/bg/base/bg_home.png"),
                      small = packaged("image/bg/base/home_anime_batuparts.png");
    // both.png is 640 wide in the archive and narrower on the disk, so its width tells where it
    // came from.
    writeZip(inFolder("pictures.cpk"), {{"both.png", screenWide}, {"damaged.png", "no picture"}});
    for (const char* name : {"both.png", "loose.png"}) Files::get().write(inFolder(name), small);
    CpkManager::getInstance()->loadCpk("pictures");
    CHECK(XSprite::create("both.png")->getContentSize().width == 640);
    CHECK(XSprite::create("loose.png")->getContentSize().width < 640);
    CHECK_FALSE(XSprite::create("damaged.png"));
    CHECK_FALSE(XSprite::create("nowhere.png"));
    CpkManager::getInstance()->uncacheAll();
}

TEST_CASE_FIXTURE(TestGame, "the bundle's copy stays when the package's is damaged") {
    REQUIRE(CpkManager::getInstance()->unzipBundleCpk("bundle.cpk"));
    const size_t size = readFile(inFolder("bundle.cpk")).size();
    Files::get().write(inFolder("bundle.zip"), "no zip"); // found before the package's
    CHECK_FALSE(CpkManager::getInstance()->unzipBundleCpk("bundle.cpk"));
    // The failed attempt must leave the earlier copy whole, not emptied or half written.
    CHECK(readFile(inFolder("bundle.cpk")).size() == size);
}

TEST_CASE_FIXTURE(TestGame, "a sheet stays until its last use is given back, in whichever spelling") {
    auto* sheets = SpriteFrameCacheManager::getInstance();
    // A copy, so that the counts of later can be compared with it.
    const auto uses = sheets->getUses();
    // Both spellings must count for the same sheet: two uses are added, and giving one back leaves
    // the frame in place.
    sheets->addSpriteFramesWithFile("image/ui/setting.plist");
    sheets->addSpriteFramesWithFile("image/ui/Setting.plist");
    sheets->removeSpriteFramesFromFile("image/ui/setting.plist");
    CHECK(hasFrame("parts_sound_b.png"));
    runFrames();
    sheets->removeSpriteFramesFromFile("image/ui/Setting.plist");
    CHECK_FALSE(hasFrame("parts_sound_b.png"));
    CHECK_FALSE(hasTexture("image/ui/setting.png"));

    sheets->removeSpriteFramesFromFile("image/ui/setting.plist"); // once too often
    // Had the extra removal pushed the count to -1, this use would only bring it back to 0 and the
    // frame would be absent. The missing sheet is counted as well, hence two more entries.
    const HeldSheet missing("image/ui/missing.plist"), again("image/ui/setting.plist");
    CHECK(hasFrame("parts_sound_b.png"));
    CHECK(sheets->getUses().size() == uses.size() + 2);
    CHECK(hasFrame("parts_charin.png"));
}

TEST_CASE_FIXTURE(TestGame, "a single picture is counted like a sheet") {
    const char* sky = "image/bg/base/bg_home.png";
    {
        const HeldPicture first(sky), missing("image/missing.png");
        { const HeldPicture second(sky); }
        // second has given back its use by now, and first alone must keep the frame.
        CHECK(hasFrame("bg_home.png"));
        CHECK_FALSE(SpriteFrameCacheManager::getInstance()->exists("MISSING.PNG"));
    }
    CHECK_FALSE(hasFrame("bg_home.png"));
    CHECK_FALSE(hasTexture(sky));
}
