/*
 * Checks how actors play animation documents: when callbacks come, what pausing, replaying and
 * reloading do, and who keeps an actor alive. The tests compose a document from strings, play it
 * in a Playhouse, advance it with run and look at pixels, counters or child counts. Much depends
 * on ownership: an actor that the test doesn't hold goes by itself, so the ActorPtr variables
 * decide what is still playing.
 */
#include "tests/animation/playhouse.h"

using FlashMotion::ActorManager;

namespace {
// The red picture stands at (50, 50) from frame 0 for the whole length of the layer.
std::string tenFrames(const std::string& name = "a") { return layer(name, 10, picture("red", 0, 10, 50, 50)); }
} // namespace

TEST_CASE("frame and time callbacks come one a frame, in their order, and again after a replay") {
    Playhouse house;
    const auto actor = house.play(scene(tenFrames()));
    std::string diary;
    int frame = 0;
    // The name is taken by value because the parameter is gone when the callback runs; frame is
    // read by reference, so the diary shows the pass in which the call came.
    auto note = [&](const char* name) { return [&, name](Ref*) { diary += name + std::to_string(frame) + ' '; }; };
    // Added out of order on purpose. Both a and b are due at frame 1, but as one callback comes a
    // frame, b waits until pass 3 and pushes c, due at frame 2, to pass 4.
    actor->addFrameCallback(2, note("c"));
    actor->addFrameCallback(1, note("a"));
    actor->addFrameCallback(1, note("b"));
    actor->addFrameCallback(0, note("zero"));
    actor->addTimeCallback(0.15f, note("time"));
    auto run = [&](int frames) {
        for (frame = 1; frame <= frames; ++frame) house.run(1);
    };
    run(8);
    CHECK(diary == "zero1 a2 b3 c4 time5 ");

    diary.clear();
    actor->replay();
    run(8);
    CHECK(diary == "zero1 a2 b3 c4 time5 ");
}

TEST_CASE("the end is reported ten frames after a timeline of ten, once for each play") {
    Playhouse house;
    const auto actor = house.play(scene(tenFrames()));
    int ends = 0;
    actor->setEndCallback([&](Ref*) { ++ends; });
    house.run(9);
    CHECK(ends == 0);
    house.run(1);
    CHECK(ends == 1);
    CHECK_FALSE(actor->isPlaying());

    // replay runs to the end without a report but leaves the end callback in place: ends stays 1
    // over 15 frames, and replay2 then brings it to 2.
    actor->replay();
    CHECK(actor->isPlaying());
    house.run(15);
    CHECK(ends == 1);
    actor->replay2();
    house.run(15);
    CHECK(ends == 2);
}

TEST_CASE("a paused actor stands still, and a reloaded layer plays with all its parts from the start") {
    Playhouse house;
    // Inside the symbol red lasts for frames 0 and 1 and green for 2 and 3, so the colour tells
    // whether the nested timeline moves.
    const auto actor =
        house.play(symbol("s", layer("x", 4, picture("red", 0, 2, 50, 50) + picture("green", 2, 2, 50, 50))) +
                   scene(layer("a", 4, instance("s", 0, 4, 0, 0))));
    actor->pause(true);
    house.run(10);
    CHECK(house.seen(50, 50) == kRed);
    actor->pause(false);
    house.run(10);
    CHECK(house.seen(50, 50) == kGreen);

    int ends = 0;
    actor->getFLNode()->reloadlayerMotion("a", [&](NodeHandle) { ++ends; });
    // Red is back before another frame has run: the reload resets the nested symbol at once.
    CHECK(house.seen(50, 50) == kRed);
    house.run(3);
    CHECK(ends == 0);
    house.run(10);
    CHECK(ends == 1);
}

TEST_CASE("callbacks may stop, replay, replace, unload or drop what is being played") {
    Playhouse house;
    const std::string document = symbol("s", tenFrames("x") + tenFrames("y")) +
                                 scene(layer("a", 10, instance("s", 0, 10, 0, 0)) + tenFrames("b"));
    // Declared before the tables because deeds and occasions take it by reference: they act on the
    // actor of the current round, and setting it to null gives up the test's own hold.
    ActorPtr actor;
    const std::pair<const char*, std::function<void()>> deeds[] = {
        {"stop", [&] { actor->stop(); }},
        {"play", [&] { actor->play("main"); }},
        {"replay", [&] { actor->replay2(); }},
        {"reload", [&] { actor->reload(); }},
        {"delete a layer", [&] { actor->getNode("a")->deleteSelf(); }},
        {"delete a part", [&] { actor->getNode("a")->getNode("x")->deleteSelf(); }},
        {"load into a layer", [&] { actor->getNode("a")->loadSymbol("a.xml", "s"); }},
        {"drop the actor", [&] { actor = nullptr; }},
        {"remove the place", [&] { house.place->removeFromParent(); }},
        {"unload", [&] { getActorManager()->unloadFile("a.xml"); }},
        {"clear and drop", [&] { getActorManager()->clear(), actor = nullptr; }},
    };
    // Each occasion copies the deed into its callback, since the argument is gone by the time a
    // frame calls it.
    const std::pair<const char*, std::function<void(std::function<void()>)>> occasions[] = {
        {"the timeline's end", [&](auto deed) { actor->setEndCallback([=](Ref*) { deed(); }); }},
        {"a symbol's end", [&](auto deed) { actor->getNode("a")->restartMotion([=](NodeHandle) { deed(); }); }},
        {"a frame", [&](auto deed) { actor->addFrameCallback(3, [=](Ref*) { deed(); }); }},
        {"a time", [&](auto deed) { actor->addTimeCallback(0.1f, [=](Ref*) { deed(); }); }},
    };
    for (auto& [when, arrange] : occasions) {
        for (auto& [what, deed] : deeds) {
            CAPTURE(when);
            CAPTURE(what);
            actor = house.play(document);
            // A second actor plays the same document and stays held, so unloading or clearing hits
            // one that isn't the caller too.
            const ActorPtr neighbour = getActorManager()->createActor("a.xml", house.place, true);
            neighbour->play("main");
            int calls = 0;
            arrange([&] { ++calls, deed(); });
            house.run(25);
            // The count may exceed 1, as a deed like replay2 starts the timeline again and can
            // bring the callback back within the 25 frames.
            CHECK(calls > 0);
            actor = nullptr;
            house.run(1);
            // One of the deeds takes the place out of the tree; the next round needs it there
            // again.
            if (!house.place->getParent()) house->addChild(house.place);
        }
    }
}

TEST_CASE("an actor that nobody holds goes in the next frame, or when it has played") {
    Playhouse house;
    // The returned pointer dies at the end of this statement, yet the node stays until the next
    // frame.
    house.play(scene(tenFrames()));
    CHECK(house.place->getChildrenCount() == 1);
    house.run(1);
    CHECK(house.place->getChildrenCount() == 0);

    // With forced deletion off, an actor nobody holds plays its ten frames first: it is there
    // after 9 and gone by 12.
    house.play(scene(tenFrames()))->setForceDelete(false);
    house.run(9);
    CHECK(house.place->getChildrenCount() == 1);
    house.run(3);
    CHECK(house.place->getChildrenCount() == 0);

    FlashMotion::EffectManager* effects = FlashMotion::EffectManager::create(house.place);
    house.package.write("effect.xml",
                        "<AnimationXml><Scene name=\"シーン 1\">" + tenFrames() + "</Scene></AnimationXml>");
    int ends = 0;
    // The test gets no actor to hold here; the effect plays to its end, reports once and clears
    // itself away.
    CHECK(effects->loadEffectScene(false, "effect.xml", "", nullptr, [&](Ref*) { ++ends; }));
    CHECK_FALSE(effects->loadEffectScene(false, "missing.xml"));
    house.run(12);
    CHECK(ends == 1);
    CHECK(house.place->getChildrenCount() == 0);
}

TEST_CASE("no callback comes once the node that an actor plays in is destroyed") {
    Playhouse house;
    house.play(symbol("s", tenFrames()) + scene(layer("a", 10, instance("s", 0, 10, 0, 0))));
    // Lifetimes of 0 to 11 frames destroy the screen before, between and after the moments at
    // which the callbacks are due.
    for (int lifetime = 0; lifetime < 12; ++lifetime) {
        RefPtr<Node> screen = Node::create();
        const auto play = [&](Node* parent) {
            const ActorPtr actor = getActorManager()->createActor("a.xml", parent, true);
            // Reads the test's own pointer, which is null after the reset below, so a call that
            // comes too late fails the check.
            const auto check = [&](auto) { CHECK(screen); };
            actor->play("main");
            actor->setEndCallback(check);
            actor->addFrameCallback(3, check);
            actor->addTimeCallback(0.2f, check);
            actor->getNode("a")->restartMotion(check);
            return actor;
        };
        ActorPtr layout = play(screen);
        const ActorPtr heldElsewhere = play(screen);
        // A third actor plays inside a layer of the first. Nobody holds it and it isn't deleted
        // early, so it has to end with the tree around it.
        play(layout->getCCNode("a"))->setForceDelete(false);
        // With a lifetime of 0 no frame runs before the screen is dropped, so the pool is drained
        // by hand.
        FramePool::drain();
        house.run(lifetime);
        screen = nullptr;
        layout = nullptr;
        // heldElsewhere is still held during these frames, though the node it plays in is gone.
        house.run(12);
    }
}

TEST_CASE("a missing document fails cleanly, and an empty actor answers to everything") {
    Playhouse house;
    house.package.write("a.XML", makeXmlDocument(""));
    house.package.write("b.xml", makeXmlDocument(""));
    // The list is worked through in order up to the first failure: a.XML stays loaded and b.xml
    // isn't reached.
    CHECK_FALSE(getActorManager()->loadFile({"a.XML", "missing.xml", "b.xml"}));
    CHECK(getActorManager()->isLoadFile("a.XML"));
    CHECK_FALSE(getActorManager()->isLoadFile("b.xml"));
    CHECK_FALSE(getActorManager()->createActor("missing.xml", house.place, true));
    const auto actor = getActorManager()->createEmptyActor(house.place);
    actor->replay();
    CHECK_FALSE(actor->play("main"));
    // Unknown names still give handles that can be called, so chains like this need no checks in
    // between.
    actor->getNode("a")->getNode("b")->setVisible(true);
    actor->pause(true);
    CHECK_FALSE(actor->isPlaying());
    house.run(2);
}

TEST_CASE("an actor outlives its document") {
    Playhouse house;
    const auto actor = house.play(scene(tenFrames()));
    getActorManager()->unloadFile("a.xml");
    CHECK(house.seen(50, 50) == kBlack);
    CHECK_FALSE(actor->play("main"));
    REQUIRE(getActorManager()->loadFile("a.xml"));
    CHECK(actor->play("main")); // no longer known to the manager
    // The first unload blanked the actor; this one doesn't, and its red still shows five frames
    // later.
    getActorManager()->unloadFile("a.xml");
    house.run(5);
    CHECK(house.seen(50, 50) == kRed);
}

TEST_CASE("fitted actors start at the corner that is the origin") {
    Playhouse house;
    house.place->setContentSize({640, 200});
    const auto below = house.play(scene(tenFrames()));
    getActorManager()->changeOrigin(false);
    const auto above = house.play(scene(tenFrames()));
    // The origin counts when an actor is made: the second one keeps its start at the place's
    // height of 200 after the setting is put back.
    getActorManager()->changeOrigin(true);
    CHECK(below->getAdjustNode()->getPosition() == Vec2(0, 0));
    CHECK(above->getAdjustNode()->getPosition() == Vec2(0, 200));
    CHECK(above->getAdjustNode()->getContentSize() == Size(640, 200));
}
