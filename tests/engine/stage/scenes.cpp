/*
 * Follows scenes through being replaced, pushed, popped and faded, and checks what they are told,
 * in which order, and when they are destroyed. Requests to the director only take effect in a
 * later frame, so the tests ask, run and then read the diary that the watched scenes write. A
 * scene that goes for good is told leaving, exit and cleaned before it is gone; a covered one
 * stops after exit and can enter again. Touches and the overlay are tested against the same
 * changes.
 */
#include "theatre.h"

namespace {
// The pool owns the scene at first, so hand it to the director before the next drain.
WatchedScene* named(Theatre& theatre, const std::string& name) { return WatchedScene::create(theatre, name); }
} // namespace

TEST_CASE("scene changes wait for the next frame, and the old scene is gone before the next one enters") {
    Theatre theatre;
    Director* director = theatre.director;
    director->replaceScene(named(theatre, "old"));
    // The request alone changes nothing: until the frame runs, the director still names the old
    // scene.
    CHECK(director->getRunningScene() == theatre.scene);
    theatre.run();
    CHECK(theatre.read() == "old enter, old there");

    director->replaceScene(named(theatre, "new"));
    CHECK(director->getRunningScene()->getName() == "old");
    theatre.run();
    CHECK(theatre.read() == "old leaving, old exit, old cleaned, old gone, new enter, new there");
    CHECK(director->getRunningScene()->getName() == "new");
}

TEST_CASE("during a fade both scenes run, and the running one is the incoming") {
    Theatre theatre;
    Director* director = theatre.director;
    WatchedScene* old = named(theatre, "old");
    director->replaceScene(old);
    theatre.run();
    theatre.read();

    int oldFrames = 0, newFrames = 0;
    old->schedule([&](float) { ++oldFrames; }, "count");
    old->then = [&](const std::string& what) {
        // While the old scene is told to leave, the director already names the new one. Code that
        // runs on leaving can't find its own scene by asking for the running one.
        if (what == "leaving") CHECK(director->getRunningScene()->getName() == "new");
    };
    WatchedScene* incoming = named(theatre, "new");
    incoming->schedule([&](float) { ++newFrames; }, "count");
    director->replaceScene(TransitionFade::create(0.5f, incoming));
    // Five frames are 0.17 of the 0.5 seconds, so the fade is still under way. That is why "exit"
    // and "there" are missing from the diary.
    theatre.run(5);
    CHECK(theatre.read() == "old leaving, new enter");
    CHECK(director->isInTransition());
    // The director names the incoming scene itself, not the transition it was wrapped in.
    CHECK(director->getRunningScene() == incoming);
    CHECK(oldFrames == newFrames);
    CHECK(newFrames == 5);

    SUBCASE("what is added to the running scene meanwhile stays") {
        // The dialog enters at once, but hears that the transition is over only together with its
        // scene, and before it, since a witness writes its note after its base class has told the
        // children.
        director->getRunningScene()->addChild(Actor::create(theatre, "dialog"));
        CHECK(theatre.read() == "dialog enter");
        theatre.finishFade();
        CHECK(theatre.read() == "old exit, dialog there, new there, old cleaned, old gone");
    }
    SUBCASE("it takes its time") {
        // With the five frames from above this makes fifteen, exactly 0.5 seconds, and the fade
        // isn't over yet. It ends within the next two.
        theatre.run(10);
        CHECK(director->isInTransition());
        theatre.run(2);
        CHECK_FALSE(director->isInTransition());
    }
    SUBCASE("another request completes it first") {
        // The fade is cut short within one frame, yet no step is skipped: the incoming scene is
        // told it is there before it is told to leave.
        director->replaceScene(named(theatre, "third"));
        theatre.run();
        CHECK(theatre.read() == "old exit, new there, old cleaned, old gone, "
                                "new leaving, new exit, new cleaned, new gone, third enter, third there");
    }
}

TEST_CASE("requests of one frame are carried out in order") {
    Theatre theatre;
    Director* director = theatre.director;
    SUBCASE("one that was replaced before it entered is just released") {
        // This scene never enters, so it isn't told to leave or exit either. It is still cleaned
        // up before it goes.
        director->replaceScene(named(theatre, "never"));
        director->replaceScene(named(theatre, "new"));
        // Takes the pool's hold away, so that the waiting requests alone keep both scenes alive.
        // It also lets "never gone" come before "new enter"; otherwise the pool would keep the
        // scene until the end of the frame.
        FramePool::drain();
        theatre.run();
        CHECK(theatre.read() == "never cleaned, never gone, new enter, new there");
    }
    SUBCASE("pushed upon a replaced one") {
        director->replaceScene(named(theatre, "below"));
        // The scene below is covered in the very frame that puts it on the stack. It enters for
        // the first time when the one above is popped.
        director->pushScene(named(theatre, "above"));
        theatre.run();
        CHECK(theatre.read() == "above enter, above there");
        director->popScene();
        theatre.run();
        CHECK(theatre.read() == "above leaving, above exit, above cleaned, above gone, below enter, below there");
    }
    SUBCASE("a request from within a change waits for the frame after") {
        WatchedScene* first = named(theatre, "first");
        first->then = [&](const std::string& what) {
            // Asked for while the frame's changes are being carried out, so the second scene
            // leaves no trace in this frame's diary.
            if (what == "there") director->replaceScene(named(theatre, "second"));
        };
        director->replaceScene(first);
        theatre.run();
        CHECK(theatre.read() == "first enter, first there");
        theatre.run();
        CHECK(director->getRunningScene()->getName() == "second");
    }
    SUBCASE("the last scene stays") {
        // Popping the only scene is ignored, so there is still one to run.
        director->popScene();
        theatre.run();
        CHECK(director->getRunningScene() == theatre.scene);
    }
}

TEST_CASE("a covered scene rests, hears custom events, and enters again when it is uncovered") {
    Theatre theatre;
    Director* director = theatre.director;
    WatchedScene* caravan = named(theatre, "caravan");
    director->replaceScene(caravan);
    theatre.run();
    int frames = 0;
    caravan->schedule([&](float) { ++frames; }, "count");
    caravan->getEventDispatcher()->addCustomEventListener(
        "news", [&](EventCustom*) { theatre.note("heard"); }, 1, caravan);
    Node* button = Node::create();
    caravan->addChild(button);
    theatre.read();

    // The covered scene is told to leave and exit but isn't cleaned, which is why its callback and
    // its listener are still there later.
    director->pushScene(TransitionFade::create(0.1f, named(theatre, "book")));
    theatre.run();
    theatre.finishFade();
    CHECK(theatre.read() == "caravan leaving, book enter, caravan exit, book there");
    // The caravan went on running during the fade, so the count starts anew once it is covered.
    frames = 0;
    theatre.run(3);
    CHECK(frames == 0);
    CHECK_FALSE(director->isInRunningScene(button));
    caravan->getEventDispatcher()->dispatchCustomEvent("news");
    CHECK(theatre.read() == "heard");

    director->popScene();
    // Without a fade the change is done in the first frame, and the callback already runs in it:
    // two frames, two calls.
    theatre.run(2);
    CHECK(theatre.read() == "book leaving, book exit, book cleaned, book gone, caravan enter, caravan there");
    CHECK(frames == 2);
    CHECK(director->isInRunningScene(button));
}

TEST_CASE("a fade cancels the touches that were claimed, and holds new ones back") {
    Theatre theatre;
    Node* node = Node::create();
    theatre.scene->addChild(node);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "old", true, true), node);
    theatre.director->touchDown(0, Vec2(1, 1));
    theatre.run();

    Scene* incoming = Scene::create();
    Node* button = Node::create();
    incoming->addChild(button);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "new", true, true), button);
    theatre.director->replaceScene(TransitionFade::create(0.3f, incoming));
    // The finger was claimed before the fade began, so its listener is told about the cancelling.
    // Lifting it afterwards is news to nobody.
    theatre.run();
    CHECK(theatre.read() == "old, old cancelled");
    theatre.director->touchUp(0);
    theatre.tap(Vec2(5, 5)); // a second, impatient one
    // This finger stays down beyond the fade. The tap before it came and went in the meantime and
    // is dropped, while this one is offered to the new scene as if it had just been put down.
    theatre.director->touchDown(1, Vec2(5, 5));
    theatre.run();
    CHECK(theatre.read() == "");
    theatre.finishFade();
    theatre.run();
    CHECK(theatre.read() == "new"); // the finger that stayed
}

TEST_CASE("scenes tell what they are, by name or by the screen they hold") {
    Theatre theatre;
    Scene* scene = Scene::createWithScreen(ColorLayer::create(Color4B()));
    // A second child drawn behind the screen must not be mistaken for it. A name, once set, goes
    // before the type of the screen.
    scene->addChild(Layer::create(), -1);
    CHECK(scene->describe() == "ColorLayer");
    scene->setName("TitleScene");
    CHECK(scene->describe() == "TitleScene");
}

TEST_CASE("the overlay outlives the scenes and is asked for touches first") {
    Theatre theatre;
    Node* dialog = Node::create();
    // The overlay is always on stage, so what is added to it runs at once and isn't touched by a
    // change of scene.
    theatre.director->getOverlay()->addChild(dialog);
    CHECK(dialog->isRunning());
    // A fixed priority below zero normally goes before every node. The overlay is asked even
    // before that, and since its listener declines, the touch goes on to this one.
    theatre.dispatcher->addEventListenerWithFixedPriority(listen(theatre, "scene", true, true), -100);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "overlay", false, false), dialog);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "overlay, scene, scene ended");
    theatre.director->replaceScene(Scene::create());
    theatre.run();
    CHECK(dialog->isRunning());
}
