/*
 * Pins down the order of work within one frame and how scheduled callbacks behave when they are
 * started, stopped, paused or repeated. Closures are registered with the scheduler or with a node,
 * the theatre runs frames of a thirtieth of a second, and a diary or a counter tells who was
 * called. A node's callbacks depend on its being on stage, while targets given straight to the
 * scheduler are known by address alone.
 */
#include "theatre.h"

TEST_CASE("a frame: scene changes, handed over functions, touches, actions, updates, intervals, the pool") {
    Theatre theatre;
    WatchedScene* scene = WatchedScene::create(theatre, "scene");
    theatre.director->replaceScene(scene);
    MainThread::run([&] {
        theatre.note("handed over");
        // What is handed over during the hand-over waits a frame. Otherwise a function that handed
        // itself over again would keep the frame from ending.
        MainThread::run([&] { theatre.note("too late for this frame"); });
    });
    theatre.dispatcher->addEventListenerWithFixedPriority(listen(theatre, "touch", false, false), 1);
    theatre.director->touchDown(0, Vec2());
    scene->runAction(CallFunc::create([&] { theatre.note("action"); }));
    // An interval shorter than the frame still gives one call a frame, not three.
    scene->schedule([&](float) { theatre.note("interval"); }, 0.01f, "interval");
    scene->scheduleUpdate();
    // Nobody but the pool holds this actor, so "pool gone" marks the moment the pool is drained,
    // after everything else in the frame.
    Actor::create(theatre, "pool");
    theatre.run();
    CHECK(theatre.read() == "scene enter, scene there, handed over, touch, action, scene update, interval, pool gone");
    theatre.run();
    CHECK(theatre.read() == "too late for this frame, scene update, interval");
}

TEST_CASE("updates come once a frame by priority, then in order of registration") {
    Theatre theatre;
    Scheduler* scheduler = theatre.director->getScheduler();
    Actor* node = Actor::create(theatre, "node");
    theatre.scene->addChild(node);
    // Throws away the notes of the node entering the running scene.
    theatre.read();
    // Only the addresses matter, as keys for the scheduler. The values are never read.
    int targets[3];
    scheduler->scheduleEveryFrame(&targets[0], [&](float dt) {
        theatre.note("manager");
        CHECK(dt == 0.5f);
    });
    node->scheduleUpdate();
    // Asking twice doesn't register twice: the diary has a single "node update".
    node->scheduleUpdate();
    scheduler->scheduleEveryFrame(
        &targets[1], [&](float) { theatre.note("late"); }, 1);
    scheduler->scheduleEveryFrame(
        &targets[2], [&](float) { theatre.note("early"); }, -1);
    theatre.director->runFrame(0.5f); // however long it was: never two to catch up
    CHECK(theatre.read() == "early, manager, node update, late");

    // Three ways to be quiet, of which two work: a paused target rests, an unscheduled one is
    // gone, but an invisible node goes on being updated.
    scheduler->pause(&targets[2]);
    scheduler->unscheduleAll(&targets[0]);
    node->setVisible(false);
    theatre.run();
    CHECK(theatre.read() == "node update, late");
}

TEST_CASE("what is stopped within a pass isn't called any more, what is started waits") {
    Theatre theatre;
    Scheduler* scheduler = theatre.director->getScheduler();
    int first, second, third;
    const std::string words = "a closure that stopped itself and goes on";
    // The closure removes its own registration and then still reads its copy of `words`, so the
    // scheduler must keep it until it returns. `second` was due later in the same pass and is
    // skipped, while `third` has to wait for the next one.
    scheduler->scheduleEveryFrame(&first, [&, words](float) {
        scheduler->unscheduleAll(&first);
        scheduler->unscheduleAll(&second);
        scheduler->scheduleEveryFrame(&third, [&](float) { theatre.note("third"); });
        theatre.note(words);
    });
    scheduler->scheduleEveryFrame(&second, [&](float) { theatre.note("second"); });
    theatre.run();
    CHECK(theatre.read() == words);
    theatre.run();
    CHECK(theatre.read() == "third");

    RefPtr<Actor> node = Actor::create(theatre, "node");
    theatre.scene->addChild(node);
    node->scheduleUpdate();
    node->then = [&](const std::string& what) {
        if (what != "update") return;
        // Cleared before the node is removed, so the notes written while it leaves don't come back
        // in here.
        node->then = nullptr;
        node->removeFromParent();
        node = nullptr;
        FramePool::drain();
    };
    theatre.run();
    CHECK(theatre.read() ==
          "node enter, node there, third, node update, node leaving, node exit, node cleaned, node gone");
}

TEST_CASE("intervals are due when less than a third of a frame is missing") {
    struct Case {
        float interval;
        const char* calls; // by frame
    };
    // A frame is about 0.033 s and a third of it 0.011 s. For 0.04 only 0.007 s are missing after
    // one frame, so it is due each time. For 0.05 it is 0.017 s, which takes a second frame.
    for (const Case& c :
         {Case{1 / 30.f, "111111"}, {0.05f, "010101"}, {0.1f, "001001"}, {0.04f, "111111"}, {0.01f, "111111"}}) {
        Theatre theatre;
        float elapsed = 0;
        std::string calls;
        theatre.scene->schedule([&](float dt) { elapsed += dt, calls.back() = '1'; }, c.interval, "it");
        for (int i = 0; i < 6; ++i) {
            calls += '0';
            theatre.run();
        }
        CAPTURE(c.interval);
        CHECK(calls == c.calls);
        // Every pattern ends with a call in the sixth frame, so the times passed in add up to the
        // full 6/30 s, whatever the interval.
        CHECK(elapsed == doctest::Approx(0.2));
    }
}

TEST_CASE("named callbacks run once however often they are started; late ones run once") {
    Theatre theatre;
    int calls = 0, once = 0;
    for (int i = 0; i < 3; ++i) {
        theatre.scene->schedule(
            [&](float) {
                if (++calls == 4) theatre.scene->unschedule("glide");
            },
            "glide");
    }
    theatre.scene->scheduleOnce([&](float) { ++once; }, 0.1f, "once");
    CHECK(theatre.scene->isScheduled("once"));
    theatre.run(10);
    CHECK(calls == 4);
    CHECK(once == 1);
    CHECK_FALSE(theatre.scene->isScheduled("glide"));
    CHECK_FALSE(theatre.scene->isScheduled("once"));
}

TEST_CASE("callbacks rest off stage and go on afterwards, unless the node was cleaned up") {
    Theatre theatre;
    Node* node = Node::create();
    theatre.scene->addChild(node);
    int calls = 0;
    node->schedule([&](float) { ++calls; }, "count");
    theatre.run();
    const RefPtr<Node> held = node;
    // Passing false skips the cleanup, so the callback stays registered and rests for three
    // frames. One call before and one after make two. The plain removal further down cleans up,
    // and adding the node again doesn't bring the callback back.
    node->removeFromParent(false);
    theatre.run(3);
    theatre.scene->addChild(node);
    theatre.run();
    CHECK(calls == 2);
    node->removeFromParent();
    theatre.scene->addChild(node);
    theatre.run();
    CHECK(calls == 2);
}

TEST_CASE("a node that was told to enter by hand runs across scene changes") {
    Theatre theatre;
    const RefPtr<Actor> engine = Actor::create(theatre, "engine");
    // This node belongs to no scene. Entering by hand is enough to have it updated, so replacing
    // the scene doesn't touch it, and only the matching exit stops it.
    engine->onEnter();
    engine->scheduleUpdate();
    theatre.run();
    theatre.director->replaceScene(Scene::create());
    theatre.run();
    engine->onExit();
    theatre.run();
    CHECK(theatre.read() == "engine enter, engine update, engine update, engine exit");
}

TEST_CASE("one factor speeds up callbacks and actions; a stopped loop and a paused director stand still") {
    Theatre theatre;
    float time = 0;
    theatre.scene->schedule([&](float dt) { time += dt; }, "time");
    theatre.scene->runAction(MoveBy::create(1, Vec2(30, 0)));
    theatre.run();
    theatre.director->getScheduler()->setTimeScale(2);
    theatre.run(3);
    // One plain frame and three doubled ones are 7/30 s, which at 30 points a second would be 7.
    // The action's first frame moves nothing, so just the three doubled ones count: 6.
    CHECK(theatre.scene->getPositionX() == doctest::Approx(6));
    CHECK(time == doctest::Approx(7 / 30.0));

    theatre.director->stopAnimation();
    theatre.run(3);
    theatre.director->startAnimation();
    theatre.director->pause();
    theatre.run(3);
    theatre.director->resume();
    // Frames run while stopped or paused pass no time, and it isn't made up later: the next frame
    // adds its usual 2/30.
    CHECK(time == doctest::Approx(7 / 30.0));
    theatre.run();
    CHECK(time == doctest::Approx(9 / 30.0));
}
