/*
 * Checks the tree of nodes: who is told of entering and leaving and when, how children are sorted
 * and found, how opacity and position pass down from the parents, and what pausing stops. Actors
 * write what they are told into notes, and theatre.read() hands these over and empties them, so a
 * check sees only what came after the previous read. Doctest runs a test case from its top for
 * every SUBCASE, so branches share the setup but no state. Removed nodes that nobody holds last
 * until the next theatre.run().
 */
#include "theatre.h"

TEST_CASE("a child enters within the call that adds it, its own children first, each call once") {
    Theatre theatre;
    Actor* parent = Actor::create(theatre, "parent");
    // Added against their z: the notes name "first" before "second", so children are told in z
    // order.
    parent->addChild(Actor::create(theatre, "second"), 1);
    parent->addChild(Actor::create(theatre, "first"), 0);
    CHECK(theatre.read() == "");
    theatre.scene->addChild(parent);
    CHECK(theatre.read() == "first enter, second enter, parent enter, first there, second there, parent there");

    SUBCASE("hanging it elsewhere runs both again, and what it runs goes on") {
        Node* elsewhere = Node::create();
        theatre.scene->addChild(elsewhere);
        int calls = 0;
        parent->schedule([&](float) { ++calls; }, "count");
        parent->runAction(MoveBy::create(1, Vec2(30, 0)));
        theatre.run(3);
        parent->moveTo(elsewhere, 5);
        // A move brings leaving and entering but no "cleaned", so the schedule and the action live
        // through it.
        CHECK(theatre.read() == "first leaving, second leaving, parent leaving, first exit, second exit, parent exit, "
                                "first enter, second enter, parent enter, first there, second there, parent there");
        theatre.run(2);
        // 3 steps before the move and 2 after it. The action, too, has come further than the first
        // three steps could take it.
        CHECK(calls == 5);
        CHECK(parent->getPositionX() == doctest::Approx(4));
        CHECK(parent->getLocalZOrder() == 5);
    }
    SUBCASE("removing cleans up and keeps it for the rest of the frame") {
        parent->removeFromParent();
        CHECK(theatre.read() == "first leaving, second leaving, parent leaving, first exit, second exit, parent exit, "
                                "first cleaned, second cleaned, parent cleaned");
        CHECK(parent->getChildrenCount() == 2);
        // The parent and its children last until this step. The parent notes its end before it
        // lets go of the children.
        theatre.run();
        CHECK(theatre.read() == "parent gone, first gone, second gone");
    }
    SUBCASE("a destroyed parent leaves its children without one") {
        // Held, so that the child outlives its parent. Its link to the parent must then be
        // cleared, or getParent() would return a dangling pointer.
        const RefPtr<Node> child = parent->getChildByName("first");
        parent->removeFromParent();
        theatre.run();
        CHECK(child->getParent() == nullptr);
        theatre.scene->addChild(child);
        CHECK(child->isRunning());
    }
}

TEST_CASE("the lists of children may change while the tree is told") {
    Theatre theatre;
    Actor* parent = Actor::create(theatre, "parent");
    Actor* a = Actor::create(theatre, "a");
    RefPtr<Actor> b = Actor::create(theatre, "b");
    // Nothing else holds late until a callback hangs it in.
    const RefPtr<Actor> late = Actor::create(theatre, "late");
    parent->addChild(a);
    parent->addChild(b);

    // late enters inside a's own call and is not told again when the walk reaches it. The second
    // walk goes by the list, where late stands behind b.
    SUBCASE("added by a sibling that enters") {
        a->then = [&](const std::string& what) {
            if (what == "enter") parent->addChild(late);
        };
        theatre.scene->addChild(parent);
        CHECK(theatre.read() ==
              "a enter, late enter, b enter, parent enter, a there, b there, late there, parent there");
    }
    SUBCASE("added when the transition ends: both calls at once") {
        a->then = [&](const std::string& what) {
            if (what == "there") parent->addChild(late);
        };
        theatre.scene->addChild(parent);
        CHECK(theatre.read() ==
              "a enter, b enter, parent enter, a there, late enter, late there, b there, parent there");
    }
    // b leaves before it was ever told "there". moveTo then gives it both calls at once, so the
    // walk, which still has b ahead of it, must pass it over.
    SUBCASE("taken out and hung in again when the transition ends: not told twice") {
        a->then = [&](const std::string& what) {
            if (what == "there") b->moveTo(parent);
        };
        theatre.scene->addChild(parent);
        CHECK(theatre.read() ==
              "a enter, b enter, parent enter, a there, b leaving, b exit, b enter, b there, parent there");
    }
    // b has not entered yet, so it is cleaned without leaving or exit.
    SUBCASE("taken out by a sibling: it is not told any more") {
        a->then = [&](const std::string& what) {
            if (what == "enter") b->removeFromParent();
        };
        theatre.scene->addChild(parent);
        CHECK(theatre.read() == "a enter, b cleaned, parent enter, a there, parent there");
    }
    SUBCASE("one that takes itself out while it leaves") {
        theatre.scene->addChild(parent);
        theatre.read();
        b->then = [&](const std::string& what) {
            if (what == "exit") b->removeFromParent();
        };
        // b is cleaned in the middle of the exit walk, so the parent's own cleaning afterwards
        // finds only a.
        parent->removeFromParent();
        CHECK(
            theatre.read() ==
            "a leaving, b leaving, parent leaving, a exit, b exit, b cleaned, parent exit, a cleaned, parent cleaned");
    }
    // The callbacks refer to locals that are destroyed before theatre is, so they must not be
    // called after this point. The plain pointer a is still valid because no branch runs a step
    // after removing the parent.
    a->then = b->then = nullptr;
}

TEST_CASE("children are drawn by local z, then in the order of adding") {
    Theatre theatre;
    const auto getOrder = [&] {
        std::string names;
        for (auto& child : theatre.scene->getChildren()) names += child->getName();
        return names;
    };
    // The first entry gives the list its type, and the bare braces of the others follow it. By z
    // this is b (-1), d (0), then a and c, which share 6.
    for (auto [name, z] : {std::pair("a", 6), {"b", -1}, {"c", 6}, {"d", 0}}) {
        Node* node = Node::create();
        node->setName(name);
        theatre.scene->addChild(node, z);
    }
    CHECK(getOrder() == "bdac");
    Node* a = theatre.scene->getChildByName("a");
    a->setLocalZOrder(7);
    CHECK(getOrder() == "bdca");
    // A tie goes by when a node was added, not by when its z was set, so a returns to its place
    // before c.
    a->setLocalZOrder(6);
    CHECK(getOrder() == "bdac");
}

TEST_CASE("the default tag is -1, and 0 is a real one") {
    Theatre theatre;
    Node* plain = Node::create();
    theatre.scene->addChild(plain);
    CHECK(plain->getTag() == -1);
    CHECK(theatre.scene->getChildByTag(0) == nullptr);
    theatre.scene->removeChildByTag(0);
    CHECK(plain->getParent() == theatre.scene);

    Node* first = Node::create();
    Node* second = Node::create();
    theatre.scene->addChild(first, 0, 0);
    theatre.scene->addChild(second, 0, 0);
    // Two nodes have this tag; one call takes out only the one added first.
    theatre.scene->removeChildByTag(0);
    CHECK(theatre.scene->getChildByTag(0) == second);
}

TEST_CASE("opacity and colour cascade only where it is switched on") {
    Theatre theatre;
    Node* holder = Node::create();
    Node* figure = Node::create();
    holder->addChild(figure);
    holder->setOpacity(0);
    holder->setColor(Color3B(0, 0, 0));
    CHECK(figure->getDisplayedOpacity() == 255);
    CHECK(figure->getDisplayedColor() == Color3B());

    holder->setCascadeOpacityEnabled(true);
    holder->setOpacity(128);
    figure->setOpacity(128);
    // 128 * 128 / 255 is 64.25, cut to 64. The node's own value stays apart from the displayed
    // one, which is how it can come back after the removal.
    CHECK(figure->getDisplayedOpacity() == 64);
    CHECK(figure->getOpacity() == 128);
    holder->removeChild(figure);
    CHECK(figure->getDisplayedOpacity() == 128);

    // Cascading is not switched on here: a menu and its items pass opacity on by themselves. The
    // plain pointer figure is still valid, as no step has run since its removal.
    Menu* menu = Menu::createWithItem(MenuItemSprite::create(figure, nullptr));
    menu->setOpacity(0);
    CHECK(figure->getDisplayedOpacity() == 0);
    CHECK_FALSE(Layer::create()->isCascadeOpacityEnabled());
    CHECK_FALSE(Sprite::create()->isCascadeOpacityEnabled());
}

TEST_CASE("every way to move or fade a node goes through its virtuals") {
    Theatre theatre;
    struct Follower : Node {
        void setPosition(float x, float y) override { Node::setPosition(x, y), ++moves; }
        void setOpacity(uint8_t opacity) override { Node::setOpacity(opacity), ++fades; }
        void updateDisplayedOpacity(uint8_t opacity) override { Node::updateDisplayedOpacity(opacity), ++cascades; }
        int moves = 0, fades = 0, cascades = 0;
    };
    auto* node = createObject<Follower>();
    Node* holder = Node::create();
    holder->setCascadeOpacityEnabled(true);
    holder->addChild(node);
    theatre.scene->addChild(holder);

    // The override with two floats hides the Vec2 overload, hence the full name. All three setters
    // must end in that override, which makes 3 moves.
    node->Node::setPosition(Vec2(1, 2));
    node->setPositionX(3);
    node->setPositionY(4);
    CHECK(node->moves == 3);
    CHECK(node->getPosition() == Vec2(3, 4));

    const std::function<Action*()> moves[] = {
        [] { return MoveTo::create(0, Vec2(9, 9)); },       [] { return MoveBy::create(0, Vec2(9, 9)); },
        [] { return JumpBy::create(0, Vec2(9, 9), 1, 1); }, [] { return Place::create(Vec2()); },
        [&] { return Follow::create(theatre.scene); },
    };
    for (auto& create : moves) {
        node->moves = 0;
        node->runAction(create());
        theatre.run();
        // An action may set the position more than once, so reaching the override is enough. The
        // fade below must come to exactly one call.
        CHECK(node->moves > 0);
        node->stopAllActions();
    }
    node->fades = 0;
    node->runAction(FadeOut::create(0));
    theatre.run();
    CHECK(node->fades == 1);
    node->cascades = 0;
    holder->setOpacity(100);
    CHECK(node->cascades == 1);
}

TEST_CASE("layers, scenes and menus stand on their lower left corner, other nodes on their anchor") {
    Theatre theatre;
    Menu* menu = Menu::create();
    // A menu starts in the middle of the screen, unlike the other two.
    menu->setPosition(Vec2());
    for (Node* node :
         {static_cast<Node*>(Layer::create()), static_cast<Node*>(Scene::create()), static_cast<Node*>(menu)}) {
        CHECK(node->convertToWorldSpace(Vec2()) == Vec2());
        node->setAnchorPoint(Vec2(0.25f, 0)); // the pivot only
        CHECK(node->convertToWorldSpace(Vec2()) == Vec2());
        node->setScale(2);
        // The pivot is a quarter of the width of 640, so x = 160. Doubling about it puts the left
        // edge at 160 - 2 * 160 = -160. Once the anchor counts for the position, all moves another
        // 160 to the left.
        CHECK(node->convertToWorldSpace(Vec2()) == Vec2(-160, 0));
        node->setAnchorCountsForPosition(true);
        CHECK(node->convertToWorldSpace(Vec2()) == Vec2(-320, 0));
    }
    Node* node = Node::create();
    node->setContentSize(Size(10, 20));
    node->setAnchorPoint(Vec2(0.5f, 0.5f));
    node->setPosition(100, 100);
    CHECK(node->convertToWorldSpace(Vec2()) == Vec2(95, 90));
    CHECK(node->getBoundingBox() == Rect(95, 90, 10, 20));
}

TEST_CASE("points lead through all parents, scales, turns and mirrors, and back") {
    Theatre theatre;
    Node* parent = Node::create();
    Node* child = Node::create();
    parent->addChild(child);
    parent->setPosition(100, 50);
    parent->setScale(2, 3);
    parent->setVisible(false); // measured all the same
    child->setPosition(10, 10);
    // (1, 1) + (10, 10) = (11, 11), times (2, 3) is (22, 33), plus (100, 50) is (122, 83).
    CHECK(child->convertToWorldSpace(Vec2(1, 1)) == Vec2(122, 83));

    const auto isNear = [](Vec2 a, Vec2 b) { return a.distance(b) < 0.001f; };
    child->setRotation(90); // clockwise: up becomes right
    CHECK(isNear(child->convertToWorldSpace(Vec2(0, 1)), Vec2(122, 80)));
    CHECK(isNear(child->convertToNodeSpace(child->convertToWorldSpace(Vec2(7, 8))), Vec2(7, 8)));
    child->setRotation3D(Vec3(0, 180, 0));
    // Half a turn about y makes 5 into -5: (5, 10), then (10, 30), then (110, 80). The earlier
    // turn of 90 is replaced, not added to.
    CHECK(isNear(child->convertToWorldSpace(Vec2(5, 0)), Vec2(110, 80)));
    CHECK(child->getRotation3D() == Vec3(0, 180, 0));
    child->setRotation3D(Vec3());
    child->setSkewX(45);
    // A skew of 45 degrees shifts x by the full y, so (0, 1) lands where (1, 1) did at first.
    CHECK(isNear(child->convertToWorldSpace(Vec2(0, 1)), Vec2(122, 83)));
}

TEST_CASE("pausing a node stops what it runs at that moment, and nothing else") {
    Theatre theatre;
    Node* node = Node::create();
    Node* child = Node::create();
    node->addChild(child);
    theatre.scene->addChild(node);
    int calls = 0, childCalls = 0, laterCalls = 0;
    node->schedule([&](float) { ++calls; }, "before");
    node->runAction(MoveBy::create(1, Vec2(30, 0)));
    child->schedule([&](float) { ++childCalls; }, "child");
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "before", false, false), node);

    // Stops the schedule, the action and the listener that exist now. What is added below runs
    // although the node was paused, and so does the child.
    node->pause();
    node->schedule([&](float) { ++laterCalls; }, "after");
    node->runAction(MoveBy::create(1, Vec2(0, 30)));
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "after", false, false), node);
    theatre.run(11);
    theatre.tap(Vec2());
    CHECK(calls == 0);
    // 11 steps from run() and 2 from tap().
    CHECK(childCalls == 13);
    CHECK(laterCalls == 13);
    CHECK(node->getPositionX() == 0);
    CHECK(node->getPositionY() > 9);
    CHECK(theatre.read() == "after");

    node->resume();
    theatre.run(2);
    // Missed steps are not made up for: 2 calls, not 15.
    CHECK(calls == 2);
    CHECK(node->getPositionX() > 0);
}

TEST_CASE("a node without a parent does no harm, whatever is run on it") {
    Theatre theatre;
    {
        const RefPtr<Node> node = Node::create();
        node->runAction(FadeOut::create(1));
        node->runAction(nullptr);
        node->scheduleUpdate();
        node->removeFromParent();
        node->removeChildByTag(3);
        // A node is refused as its own child, just as the null action was: the counts below stay
        // at 0 children and 1 action.
        node->addChild(node);
        theatre.run(2);
        CHECK(node->getNumberOfRunningActions() == 1);
        CHECK(node->getChildrenCount() == 0);
    }
    // The node went with its fade and its update still pending; this step must not reach for it.
    theatre.run();
}
