/*
 * Checks loading of atlases, both in the background and at once from an archive, and the processes
 * that work in passes. Atlas tests write documents into the shelf's package, load them and look up
 * frames and textures by name. Background loads are started with loadAsync and finish while the
 * shelf runs, so the checks before and after run tell immediate answers from late ones. The
 * process test writes a diary with a space after each pass to show who ran when.
 */
#include "animation/atlas/atlas.h"
#include "resource/cpk_manager.h"
#include "resource/process.h"
#include "tests/animation/shelf.h"
#include "tests/platform/fixtures.h"

TEST_CASE("an atlas brings its frames by name, without extension") {
    Shelf shelf;
    const std::string png = makePng(64, 255, 0, 0);
    shelf.package.write("a.pts",
                        makeAtlas({makeAtlasEntry(png, "one", {{"face_01.png", 3, 4, 0, 1}, {"eye", 5, 6, 1, 2}}),
                                   makeAtlasEntry(png, "two", {{"hand", 0, 0, 1}}, "3.19")}));
    const auto load = [&] {
        shelf.atlases->loadAsync("a.pts");
        shelf.run(5);
    };
    load();
    SpriteFrame* face = shelf.find("face_01");
    REQUIRE(face);
    CHECK(face->getRect() == Rect(3, 4, 10, 20));
    CHECK(face->isRotated());
    CHECK(face->getOffset() == Vec2(1.5f, -2));
    CHECK(face->getOriginalSize() == Size(30, 40));
    CHECK(face->getTexture() == shelf.findTexture("one"));
    CHECK_FALSE(shelf.find("eye")->isRotated());
    CHECK(shelf.find("hand")->getTexture() == shelf.findTexture("two"));
    CHECK(shelf.atlases->cacheCheck("a.pts"));

    // Without the second argument the frames go but the textures stay; the atlas then loads again
    // over them. With true the textures go as well.
    shelf.atlases->removeWithName("a.pts");
    CHECK_FALSE(shelf.find("hand"));
    CHECK(shelf.findTexture("two"));
    load();
    CHECK(shelf.find("hand"));
    shelf.atlases->removeWithName("a.pts", true);
    CHECK_FALSE(shelf.findTexture("two"));
    CHECK_FALSE(shelf.atlases->cacheCheck("a.pts"));
}

TEST_CASE("an atlas that is wanted at once comes out of an archive") {
    Shelf shelf;
    const std::string atlas = makeAtlas({makeAtlasEntry(makePng(8, 1, 2, 3), "t", {{"f"}})});
    shelf.package.write("loose.pts", atlas);
    // Both archive entries come from the same atlas, but cut.pts ends after 300 bytes and has to
    // be refused.
    writeZip(shelf.package.path + "story.cpk", {{"packed.pts", atlas}, {"cut.pts", atlas.substr(0, 300)}});
    CpkManager::getInstance()->loadCpk("story");

    // load doesn't take a loose file from the package, though loadAsync reads such files.
    CHECK_FALSE(shelf.atlases->load("loose.pts"));
    CHECK_FALSE(shelf.atlases->load("cut.pts"));
    REQUIRE(shelf.atlases->load("packed.pts"));
    CHECK(shelf.find("f"));
    CpkManager::getInstance()->unloadCpk("story");
    CHECK(shelf.atlases->load("packed.pts")); // still cached
    // The atlas was loaded twice, so one removal leaves its frames in place. allRemove drops them
    // whatever the number of loads.
    shelf.atlases->removeWithName("packed.pts");
    CHECK(shelf.find("f"));
    shelf.atlases->allRemove(true);
    CHECK_FALSE(shelf.find("f"));
    CHECK_FALSE(shelf.findTexture("t"));
    // The archive is unloaded and the cache empty, so nothing is left to load from.
    CHECK_FALSE(shelf.atlases->load("packed.pts"));
}

TEST_CASE("a load in the background answers once, with what came of it") {
    Shelf shelf;
    const std::string good = makeAtlas({makeAtlasEntry(makePng(8, 1, 2, 3), "t", {{"f"}})});
    shelf.package.write("good.pts", good);
    shelf.package.write("several.pts", makeAtlas({makeAtlasEntry(makePng(8, 1, 2, 3), "u", {{"g"}}),
                                                  makeAtlasEntry(makePng(8, 1, 2, 3), "v", {{"h"}})}));
    shelf.package.write("cut.pts", good.substr(0, 300));
    shelf.package.write("other.pts", makeAtlas({makeAtlasEntry("", "t", {}, "3.2")}));
    shelf.package.write("empty.pts", makeAtlas({}));
    shelf.package.write("picture.png", makePng(8, 1, 2, 3));
    // The same outcomes are noted twice: answers by the callback of each call, events by a
    // listener for the whole game.
    std::string answers, events;
    Director::getInstance()->getEventDispatcher()->addCustomEventListener(
        EventPTSLoadFinish::EventType, [&](EventCustom* event) {
            auto* finish = dynamic_cast<EventPTSLoadFinish*>(event);
            events += finish->getFileName() + std::to_string(finish->getResult()) + ' ';
        });
    auto load = [&](const std::string& name) {
        shelf.atlases->loadAsync(
            name, [&](const std::string& file, int result) { answers += file + std::to_string(result) + ' '; });
    };

    load("missing.pts");
    load("picture.png");
    load("good.pts");
    load("good.pts");
    // These come before any frame has run: 1 for a missing file, 2 for one that is no atlas and 3
    // for a name already being loaded. The first call for good.pts has no answer yet.
    CHECK(answers == "missing.pts1 picture.png2 good.pts3 ");
    answers.clear();
    for (const char* name : {"several.pts", "cut.pts", "other.pts", "empty.pts"}) load(name);
    shelf.run(5);
    // The waiting loads answer in the order in which they were asked for, with 0 for success. A
    // damaged atlas gives 2, like the wrong kind of file.
    CHECK(answers == "good.pts0 several.pts0 cut.pts2 other.pts2 empty.pts2 ");
    CHECK(shelf.find("h"));

    answers.clear();
    load("good.pts"); // cached
    load("cut.pts");  // may be tried again
    // A cached atlas answers within the call. The failed one isn't remembered and goes through a
    // whole load again, ending in 2.
    CHECK(answers == "good.pts0 ");
    shelf.run(5);
    CHECK(answers == "good.pts0 cut.pts2 ");
    // events was never cleared, so its tail is compared with the latest answers.
    CHECK(events.ends_with(answers));
}

TEST_CASE("processes hand over to their follow-ups") {
    ProcessManager manager;
    std::string diary;
    auto make = [&](int type, const std::string& name) {
        auto process = std::make_shared<Process>(type);
        // The name is copied because the callback outlives this call.
        process->setUpdateCallback([&diary, name](Process*) { diary += name; });
        return process;
    };
    const auto first = make(1, "a");
    first->setFollowUp(make(2, "b"));
    // Time grows by 1 a pass. The callback for 0 comes in the first pass and this one in the
    // second, each after the process's own update.
    first->setTimeCallback(2, [&](Process* process) { diary += "!", process->kill(); });
    first->setTimeCallback(0, [&](Process*) { diary += "0"; });
    manager.attach(first);
    auto run = [&](int passes) {
        for (int i = 0; i < passes; ++i) manager.update(1), diary += ' ';
    };

    SUBCASE("the last one's follow-up starts in the pass after the handover") {
        run(4);
        // The process a dies in pass 2, pass 3 makes the handover and writes nothing, and b starts
        // in pass 4.
        CHECK(diary == "a0 a!  b ");
        CHECK(manager.getCount() == 1);
    }
    SUBCASE("another's in the same") {
        manager.attach(make(3, "c"));
        run(3);
        // The follow-up is put behind c, so pass 3 still reaches it: first c, then b.
        CHECK(diary == "a0c a!c cb ");
    }
    SUBCASE("a callback may detach whoever comes next") {
        const auto next = make(3, "c");
        manager.attach(next);
        manager.attach(make(4, "d"));
        // Time 1 is reached in the first pass, before c has had its turn: c never writes, and d
        // behind it isn't skipped.
        first->setTimeCallback(1, [&](Process*) { manager.detach(next); });
        run(2);
        CHECK(diary == "a0d a!d ");
        CHECK(manager.isProcessActive(1)); // it has a follow-up
        manager.allDetach();
        CHECK(manager.empty());
    }
}
