/*
 * Exercises the dispatcher on a live scene: who is asked about a touch and in what order, who gets
 * the rest of it, and how custom events nest. Each test builds its own Theatre, registers
 * listeners that write into its diary and compares that diary with an expected string. Fingers
 * handed to the director are heard only when a frame runs, while custom events are delivered
 * before the dispatch call returns. Reading the diary empties it, so a check covers just what
 * happened since the one before.
 */
#include "theatre.h"

namespace {
// The parent is what keeps the node alive once the pool is drained, so the returned pointer is
// good only while the node stays attached or somebody else holds it.
Node* addNode(Node* parent, int z = 0) {
    Node* node = Node::create();
    parent->addChild(node, z);
    return node;
}
} // namespace

TEST_CASE("touches ask in the order of drawing, backwards") {
    Theatre theatre;
    // Shade and dialog share z 6, so the one added later is drawn on top. Within the dialog, z -1
    // is drawn before the dialog itself and z 1 after it. Read backwards, that gives button,
    // dialog, ground, shade, behind.
    Node* behind = addNode(theatre.scene, 0);
    Node* shade = addNode(theatre.scene, 6);
    Node* dialog = addNode(theatre.scene, 6);
    Node* button = addNode(dialog, 1);
    Node* ground = addNode(dialog, -1);
    const std::pair<const char*, Node*> places[] = {
        {"ground", ground}, {"dialog", dialog}, {"button", button}, {"shade", shade}, {"behind", behind}};
    // The order of registration differs from the expected order on purpose, so it can't be what
    // decides here.
    for (auto& [name, node] : places) {
        theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, name, false, false), node);
    }
    // Fixed priorities lie around the scene graph: above zero is asked after all its nodes, below
    // zero before them. No listener here claims the touch, so it reaches the last one.
    theatre.dispatcher->addEventListenerWithFixedPriority(listen(theatre, "last", false, false), 1);
    theatre.dispatcher->addEventListenerWithFixedPriority(listen(theatre, "first", false, false), -1);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "first, button, dialog, ground, shade, behind, last");

    dialog->setGlobalZOrder(-5); // changes the drawing only
    // The button's listener is still registered, and falls silent because its node left the stage.
    button->removeFromParent();
    theatre.tap(Vec2());
    CHECK(theatre.read() == "first, dialog, ground, shade, behind, last");
}

TEST_CASE("who claims a touch gets the rest of it; who swallows leaves it to nobody behind") {
    struct Case {
        bool claims, swallows;
        const char* heard;
    };
    // Swallowing counts only together with claiming. In the third row the front listener would
    // swallow but declines, so the one behind is still asked, and the front one hears neither the
    // move nor the end.
    const Case cases[] = {
        {true, true, "front, front moved, front ended"},
        {true, false, "front, back, front moved, back moved, front ended, back ended"},
        {false, true, "front, back, back moved, back ended"},
    };
    for (const Case& c : cases) {
        Theatre theatre;
        Node* back = addNode(theatre.scene);
        Node* front = addNode(theatre.scene);
        theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "back", true, true), back);
        theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "front", c.claims, c.swallows),
                                                                   front);
        // All three inputs wait for the same frame and are still delivered as separate steps, in
        // the order they were given.
        theatre.director->touchDown(0, Vec2());
        theatre.director->touchMove(0, Vec2(5, 0));
        theatre.director->touchUp(0);
        theatre.run();
        CHECK(theatre.read() == c.heard);
    }
}

TEST_CASE("a listener of the scene graph keeps its place when it is given a priority") {
    Theatre theatre;
    Node* modal = addNode(theatre.scene, 8);
    Node* dialog = addNode(theatre.scene, 9);
    TouchListener* blocker = listen(theatre, "modal", true, true);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(blocker, modal);
    // Were -128 taken as a fixed priority, the modal would be asked first and swallow the touch.
    // The dialog at z 9 still comes before the modal at z 8.
    theatre.dispatcher->setPriority(blocker, -128);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "dialog", true, true), dialog);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "dialog, dialog ended");

    TouchListener* fixed = listen(theatre, "fixed", false, false);
    theatre.dispatcher->addEventListenerWithFixedPriority(fixed, 1);
    // A listener registered with a fixed priority does move. Left at 1, it would come after the
    // dialog, which swallows the touch, and would hear nothing.
    theatre.dispatcher->setPriority(fixed, -1);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "fixed, dialog, dialog ended");
}

TEST_CASE("one touch object, one merged move a frame") {
    Theatre theatre;
    std::vector<Touch*> seen;
    std::vector<Vec2> moves;
    TouchListener* listener = TouchListener::create();
    // Claiming is what makes the moves and the end arrive at this listener. The comma notes the
    // touch first, then returns true.
    listener->onTouchBegan = [&](Touch* touch, Event*) { return seen.push_back(touch), true; };
    listener->onTouchMoved = [&](Touch* touch, Event*) { seen.push_back(touch), moves.push_back(touch->getDelta()); };
    listener->onTouchEnded = [&](Touch* touch, Event*) {
        seen.push_back(touch);
        CHECK(touch->getId() == 0);
        CHECK(touch->getStartLocation() == Vec2(10, 10));
        CHECK(touch->getLocation() == Vec2(10, 40));
        CHECK(touch->getLocationInView() == Vec2(10, 1096));
    };
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listener, theatre.scene);
    theatre.director->touchDown(0, Vec2(10, 10));
    // Three moves before one frame become a single call, whose delta runs from the last delivered
    // place: 10 to 20 gives (0, 10). The next two run from 20 to 40 and give (0, 20), delivered
    // before the end that waits in the same frame.
    for (int y : {12, 15, 20}) theatre.director->touchMove(0, Vec2(10, y));
    theatre.run();
    for (int y : {30, 40}) theatre.director->touchMove(0, Vec2(10, y));
    theatre.director->touchUp(0);
    theatre.run();
    CHECK(moves == std::vector<Vec2>{{0, 10}, {0, 20}});
    // One beginning, two merged moves and one end make four entries, all pointing to the same
    // object.
    CHECK(seen == std::vector<Touch*>(4, seen[0]));
}

TEST_CASE("fingers are apart from each other") {
    Theatre theatre;
    TouchListener* listener = TouchListener::create();
    // Both fingers are offered, but only finger 1 is claimed. That is why the diary has no "up 0".
    listener->onTouchBegan = [&](Touch* touch, Event*) {
        return theatre.note("down " + std::to_string(touch->getId())), touch->getId() == 1;
    };
    listener->onTouchEnded = [&](Touch* touch, Event*) { theatre.note("up " + std::to_string(touch->getId())); };
    listener->onTouchCancelled = [&](Touch* touch, Event*) {
        theatre.note("cancelled " + std::to_string(touch->getId()));
    };
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listener, theatre.scene);
    theatre.director->touchDown(0, Vec2());
    theatre.director->touchDown(1, Vec2());
    theatre.director->touchUp(0);
    theatre.director->touchUp(1);
    // An id can be used again once its finger is up. This is a new touch that has to be claimed
    // anew, and being cancelled takes the place of being ended.
    theatre.director->touchDown(1, Vec2());
    theatre.director->touchCancel(1);
    theatre.run();
    CHECK(theatre.read() == "down 0, down 1, up 1, down 1, cancelled 1");
}

TEST_CASE("listeners hear nothing while they are off, off stage or removed, even within a touch") {
    Theatre theatre;
    Node* node = addNode(theatre.scene);
    RefPtr<TouchListener> listener = listen(theatre, "it", true, true);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listener, node);
    listener->setEnabled(false);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "");
    // Switching a listener off leaves it registered, so switching it on is enough to be heard
    // again.
    listener->setEnabled(true);
    node->setVisible(false); // callers test that themselves
    theatre.tap(Vec2());
    CHECK(theatre.read() == "it, it ended");

    // The touch is claimed before the subcases part ways. doctest runs the body again for each of
    // them, with a fresh Theatre, and in both the end of the touch must find nobody: "it" without
    // "it ended".
    theatre.director->touchDown(0, Vec2());
    theatre.run();
    SUBCASE("removed") { theatre.dispatcher->removeEventListenersForTarget(node); }
    SUBCASE("off stage") { node->removeFromParent(); }
    theatre.director->touchUp(0);
    theatre.run();
    CHECK(theatre.read() == "it");
}

TEST_CASE("a touch may destroy who is told and who would be told next") {
    Theatre theatre;
    Node* behind = addNode(theatre.scene);
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "behind", false, false), behind);
    RefPtr<Node> popup = Node::create(); // in nobody else's hands
    theatre.scene->addChild(popup);
    TouchListener* listener = TouchListener::create();
    const std::string words = "still alive after the popup was let go"; // too long to live inside the closure
    // Step by step this callback gives up every hold on itself: its registration, the popup's
    // place in the scene, the last RefPtr here and whatever the pool kept. The dispatcher has to
    // keep both node and closure alive until the call returns, or `self` and `words` would be read
    // after they were freed.
    listener->onTouchBegan = [&theatre, &popup, behind, words](Touch*, Event* event) {
        Node* self = event->getCurrentTarget();
        theatre.dispatcher->removeEventListenersForTarget(self);
        popup->removeFromParent();
        popup = nullptr;
        behind->removeFromParent();
        FramePool::drain();
        // A listener added during a touch isn't asked about that touch. It speaks up at the second
        // tap, while the first leaves only the words in the diary.
        addNode(theatre.scene)->setName("new");
        theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "new", false, false),
                                                                   theatre.scene->getChildByName("new"));
        theatre.note(words);
        CHECK(self->getParent() == nullptr);
        return true;
    };
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listener, popup);
    theatre.tap(Vec2());
    CHECK(theatre.read() == "still alive after the popup was let go");
    theatre.tap(Vec2());
    CHECK(theatre.read() == "new");
}

TEST_CASE("custom events are synchronous, ascending, and nest") {
    Theatre theatre;
    const auto add = [&](const char* name, const char* word, int priority) {
        theatre.dispatcher->addCustomEventListener(
            name,
            [&theatre, word](EventCustom* event) {
                theatre.note(word + std::to_string(*static_cast<int*>(event->getUserData())));
            },
            priority);
    };
    // The highest number is registered first to show that priority decides. The two at priority 1
    // keep their order of registration, "a" before "b".
    add("news", "c", 3);
    add("news", "a", 1);
    add("news", "b", 1);
    add("other", "other", 1);
    theatre.dispatcher->addCustomEventListener(
        "news",
        [&](EventCustom* event) {
            int& depth = *static_cast<int*>(event->getUserData());
            // Sent with 1, this listener sends 2 before the outer round gets to "c". The inner
            // round runs to its end, a2, b2, c2, and only then c1 follows. At depth 2 `next` is 3
            // and nothing more is sent. Pointing to a local is fine because the dispatch returns
            // after its listeners have run.
            int next = depth + 1;
            if (next < 3) theatre.dispatcher->dispatchCustomEvent("news", &next);
        },
        2);
    int payload = 1; // lives on the sender's stack
    theatre.dispatcher->dispatchCustomEvent("news", &payload);
    CHECK(theatre.read() == "a1, b1, a2, b2, c2, c1");
    theatre.dispatcher->removeCustomEventListeners("news");
    theatre.dispatcher->dispatchCustomEvent("news", &payload);
    CHECK(theatre.read() == "");
}

TEST_CASE("a custom event may remove its listeners and come from a destructor") {
    Theatre theatre;
    // The owner never enters a scene, and custom events reach its listeners all the same.
    const RefPtr<Node> owner = Node::create();
    const std::string words = "the closure lives until it returns";
    theatre.dispatcher->addCustomEventListener(
        "close",
        [&theatre, &owner, words](EventCustom*) {
            // This drops the running listener and the one waiting at priority 2, so "removed" is
            // never noted. The closure's own copy of `words` must survive until its last line. The
            // replacement added next waits for the following dispatch.
            theatre.dispatcher->removeEventListenersForTarget(owner.get());
            theatre.dispatcher->addCustomEventListener("close", [&](EventCustom*) { theatre.note("added"); });
            theatre.note(words);
        },
        1, owner.get());
    theatre.dispatcher->addCustomEventListener(
        "close", [&](EventCustom*) { theatre.note("removed"); }, 2, owner.get());

    struct Sender : Node {
        ~Sender() override {
            getEventDispatcher()->dispatchCustomEvent("close");
            RefPtr<Node> passedAround(this); // must not end it a second time
        }
    };
    // Only the pool holds the new object, so draining it runs the destructor, and with it the
    // dispatch.
    createObject<Sender>();
    FramePool::drain();
    CHECK(theatre.read() == words);
    theatre.dispatcher->dispatchCustomEvent("close");
    CHECK(theatre.read() == "added");
}
