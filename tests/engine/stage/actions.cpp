/*
 * Runs actions on nodes frame by frame and checks position, looks and the order of spoken words. A
 * Theatre supplies scene and frames; say() makes an instant action that notes a word, and read()
 * gives the words noted since the last read, so each check sees only its own stretch. A frame is a
 * thirtieth of a second. The first step of an action counts no time, which is why 0.1 seconds need
 * four frames, and many frame counts here rest on that.
 */
#include "theatre.h"

#include <cfloat>

namespace {
Node* addNode(Theatre& theatre) {
    Node* node = Node::create();
    theatre.scene->addChild(node);
    return node;
}

// The word is copied into the closure but the theatre is only referred to, so it must outlive the
// action.
CallFunc* say(Theatre& theatre, const std::string& word) {
    return CallFunc::create([&theatre, word] { theatre.note(word); });
}
} // namespace

TEST_CASE("actions start from the state at hand, count no time in their first step and end exactly") {
    Theatre theatre;
    Node* node = addNode(theatre);
    node->setOpacity(100);
    node->setScale(2);
    node->setPosition(1, 2);
    node->runAction(FadeTo::create(0.1f, 200));
    node->runAction(ScaleBy::create(0.1f, 2, 3));
    node->runAction(MoveTo::create(0.1f, Vec2(31, 32)));
    node->runAction(RotateBy::create(0.1f, 90));
    theatre.director->runFrame(5); // the long frame that built the screen
    CHECK(node->getOpacity() == 100);
    CHECK(node->getPosition() == Vec2(1, 2));
    // A third of the way: 1 + 30 / 3 = 11, and opacity 100 + 100 / 3 = 133.
    theatre.run();
    CHECK(node->getPositionX() == doctest::Approx(11));
    CHECK(node->getOpacity() == 133);
    theatre.run(2);
    CHECK(node->getOpacity() == 200);
    // The factors multiply the scale of 2 found at the start: 2 * 2 and 2 * 3.
    CHECK(node->getScaleX() == 4);
    CHECK(node->getScaleY() == 6);
    CHECK(node->getPosition() == Vec2(31, 32));
    CHECK(node->getRotation() == 90);
    theatre.run();
    CHECK(node->getNumberOfRunningActions() == 0);
}

TEST_CASE("an action that is started while a frame runs waits for the next one") {
    Theatre theatre;
    Node* node = addNode(theatre);
    // The closure runs inside the next frame, so the action starts in the midst of it.
    MainThread::run([=] { node->runAction(MoveBy::create(1, Vec2(30, 0))); });
    theatre.run();
    // These 5 seconds fall on the action's first step. Were they counted, the move of one second
    // would already be over.
    theatre.director->runFrame(5); // the time that was spent building in the frame before
    CHECK(node->getPositionX() == 0);
    theatre.run();
    CHECK(node->getPositionX() == doctest::Approx(1));
}

TEST_CASE("without a duration the end is reached on the first step") {
    Theatre theatre;
    Node* node = addNode(theatre);
    // All three steps must fall into one frame, though each has its own first step.
    node->runAction(Sequence::create(MoveBy::create(0, Vec2(5, 0)), ScaleTo::create(0, 3), say(theatre, "done")));
    theatre.run();
    CHECK(node->getPosition() == Vec2(5, 0));
    CHECK(node->getScale() == 3);
    CHECK(theatre.read() == "done");
}

TEST_CASE("a sequence hands on what is left of a frame and runs all instant steps that are due") {
    Theatre theatre;
    Node* node = addNode(theatre);
    node->runAction(Sequence::create(say(theatre, "a"), say(theatre, "b"), DelayTime::create(0.05f), say(theatre, "c"),
                                     MoveBy::create(0.1f, Vec2(30, 0)), say(theatre, "d")));
    theatre.run();
    CHECK(theatre.read() == "a, b");
    theatre.run(2); // 0.0667
    CHECK(theatre.read() == "c");
    // The delay took 0.05 of 0.0667 seconds. The 0.0167 left over go to the move: a sixth of 30 is
    // 5. Without handing them on, the position would still be 0.
    CHECK(node->getPositionX() == doctest::Approx(5));
    theatre.run(3); // 0.1667
    CHECK(node->getPositionX() == 30);
    CHECK(theatre.read() == "d");
}

TEST_CASE("moves on one node add up, and there-and-back pairs don't drift") {
    Theatre theatre;
    Node* node = addNode(theatre);
    node->runAction(MoveBy::create(0.2f, Vec2(100, 0)));
    node->runAction(MoveTo::create(0.2f, Vec2(0, 50)));
    node->runAction(JumpBy::create(0.2f, Vec2(0, 7), 20, 2));
    theatre.run(3);
    // Each action may add only its own change since its last step. One that set a position
    // computed from its start would wipe out this point and the other moves.
    node->setPosition(node->getPosition() + Vec2(1, 0)); // and by hand
    theatre.run(5);
    // 100 from the first move and 1 by hand. The second move starts at 0 in x and adds nothing. In
    // y it is 50 + 7, as the jumps end on the ground.
    CHECK(node->getPositionX() == doctest::Approx(101));
    CHECK(node->getPositionY() == doctest::Approx(57));

    node->setPosition(0.1f, 0.7f);
    node->runAction(RepeatForever::create(
        Sequence::create(MoveBy::create(0.1f, Vec2(33.3f, 11.1f)), MoveBy::create(0.1f, Vec2(-33.3f, -11.1f)))));
    // One frame to start, then 500 rounds of six frames each. The count ends on a full round, when
    // the node has to be back at its start; small rounding errors per round would add up here.
    theatre.run(1 + 6 * 500);
    CHECK(node->getPositionX() == doctest::Approx(0.1f).epsilon(0.0001));
    CHECK(node->getPositionY() == doctest::Approx(0.7f).epsilon(0.0001));
}

TEST_CASE("together, repeated and eased") {
    Theatre theatre;
    Node* node = addNode(theatre);
    // The group lasts as long as its longest part, so "long" has to wait for the delay although
    // "short" is done at once.
    node->runAction(
        Sequence::create(Spawn::create(say(theatre, "short"), DelayTime::create(0.1f)), say(theatre, "long")));
    theatre.run(3);
    CHECK(theatre.read() == "short");
    theatre.run();
    CHECK(theatre.read() == "long");

    node->runAction(Repeat::create(Sequence::create(say(theatre, "x"), DelayTime::create(Theatre::kFrame)), 3));
    theatre.run(6);
    CHECK(theatre.read() == "x, x, x");
    // A round without duration would never use up the frame's time, so going on until it is used
    // up would not end.
    node->runAction(RepeatForever::create(Sequence::create(say(theatre, "y")))); // takes no time: once a frame
    theatre.run(2);
    CHECK(theatre.read() == "y, y");
    node->stopAllActions();

    // Easing bends the time of the whole sequence, not of each move. After 0.1 of 0.2 seconds, 0.5
    // squared is 0.25, which is 0.05 seconds into the sequence and half of its first move.
    node->runAction(
        EaseIn::create(Sequence::create(MoveBy::create(0.1f, Vec2(10, 0)), MoveBy::create(0.1f, Vec2(0, 10))), 2));
    theatre.run(4);
    CHECK(node->getPositionX() == doctest::Approx(5)); // half of the time is a quarter of the way
    theatre.run(3);
    CHECK(node->getPosition() == Vec2(10, 10));

    const auto curve = EaseAction::curve;
    for (Ease ease : {Ease::IN, Ease::OUT, Ease::IN_OUT, Ease::SINE_OUT, Ease::BOUNCE_IN, Ease::BOUNCE_OUT}) {
        // Both ends have to be exact, or an eased action would stop beside its goal. The value
        // just before the end guards against a jump in the last step.
        CHECK(curve(ease, 0, 3) == 0);
        CHECK(curve(ease, 1, 3) == 1);
        CHECK(curve(ease, 0.9999f, 3) == doctest::Approx(1).epsilon(0.01));
    }
    CHECK(curve(Ease::IN, 0.5f, 2) == doctest::Approx(0.25));
    // The root undoes the power: 0.25 to the power of 1/2 is 0.5.
    CHECK(curve(Ease::OUT, 0.25f, 2) == doctest::Approx(0.5));
    // Each half is eased by itself: 0.5 squared, halved, is 0.125, and the second half mirrors it
    // to 0.875.
    CHECK(curve(Ease::IN_OUT, 0.25f, 2) == doctest::Approx(0.125));
    CHECK(curve(Ease::IN_OUT, 0.75f, 2) == doctest::Approx(0.875));
    CHECK(curve(Ease::SINE_OUT, 1 / 3.f, 0) == doctest::Approx(0.5));
}

TEST_CASE("delayed work ends with its node") {
    Theatre theatre;
    // The reference keeps the node alive while it is out of the scene.
    const RefPtr<Node> node = addNode(theatre);
    const auto later = [&](const char* word) { return Sequence::create(DelayTime::create(0.1f), say(theatre, word)); };
    node->runAction(later("stopped"));
    node->stopAllActions();
    node->runAction(later("removed"));
    node->removeFromParent();
    theatre.run(10);
    theatre.scene->addChild(node);
    node->runAction(later("kept"));
    // With false the node leaves but keeps its actions. They stand still while it is outside, so
    // nothing has been said after ten frames, and they go on once it is back.
    node->removeFromParent(false);
    theatre.run(10);
    CHECK(theatre.read() == "");
    theatre.scene->addChild(node);
    theatre.run(5);
    CHECK(theatre.read() == "kept");
}

TEST_CASE("an action may end whatever runs it") {
    Theatre theatre;
    RefPtr<Node> node = addNode(theatre);
    // Long enough that a std::string normally keeps it on the heap. The closure uses its copy
    // after act() has dropped the action, so memory freed too early would show in the result or in
    // a memory checker.
    const std::string words = "said by a closure that has just been let go of";
    const RefPtr<Sequence> again = Sequence::create(say(theatre, "again"), DelayTime::create(1));

    std::function<void()> act;
    const char* expected = "";
    SUBCASE("the node") {
        act = [&] {
            // Takes away scene, own reference and pool in turn, so only the running action can
            // still keep the node alive.
            node->removeFromParent();
            node = nullptr;
            FramePool::drain();
        };
        expected = "said by a closure that has just been let go of";
    }
    SUBCASE("all actions of the node") {
        act = [&] { node->stopAllActions(); };
        expected = "said by a closure that has just been let go of";
    }
    SUBCASE("and start another") {
        act = [&] {
            node->stopAllActions();
            node->runAction(again);
        };
        expected = "said by a closure that has just been let go of, again";
    }
    // The call sits inside a group, a sequence and a repetition. None of them may go on after
    // act(): "next part" and "next step" must not be heard.
    node->runAction(
        RepeatForever::create(Sequence::create(Spawn::create(CallFuncN::create([act, words, &theatre](Node* self) {
                                                                 act();
                                                                 theatre.note(words);
                                                                 CHECK(self->getTag() == Node::kNoTag); // still there
                                                             }),
                                                             say(theatre, "next part")),
                                               say(theatre, "next step"), DelayTime::create(1))));
    // A second action is waiting behind the first, so the node's actions are dropped while there
    // are still some to step.
    if (node) node->runAction(DelayTime::create(1));
    theatre.run(3);
    CHECK(theatre.read() == expected);
}

TEST_CASE("a kept action that starts itself anew runs from its beginning") {
    Theatre theatre;
    Node* node = addNode(theatre);
    int rounds = 0;
    RefPtr<Sequence> kept;
    kept = Sequence::create(say(theatre, "one"), CallFunc::create([&] {
                                // The first two rounds start the action anew from inside itself,
                                // and the rest of that round is given up. Only the third goes on,
                                // so "end" is heard once.
                                if (++rounds < 3) node->runAction(kept);
                            }),
                            say(theatre, "end"));
    node->runAction(kept);
    theatre.run(5);
    CHECK(theatre.read() == "one, one, one, end");
    kept = nullptr;
}

TEST_CASE("copies run on their own; what has none says so") {
    Theatre theatre;
    Node* a = addNode(theatre);
    Node* b = addNode(theatre);
    Sequence* move = Sequence::create(MoveBy::create(0.1f, Vec2(10, 0)), DelayTime::create(0.1f));
    a->runAction(move);
    // An action carries its own progress, so the second node gets a copy instead of the same
    // object.
    b->runAction(move->clone());
    theatre.run(5);
    CHECK(a->getPosition() == Vec2(10, 0));
    CHECK(b->getPosition() == Vec2(10, 0));
    // Reversed order as well as direction: first the delay, then the move back.
    a->runAction(move->reverse());
    theatre.run(8);
    CHECK(a->getPosition() == Vec2());

    // Adds neither a copy nor a reverse of its own. The containers must then return null as a
    // whole and not leave the part out.
    struct Unique : ActionInstant {};
    Unique* unique = new Unique;
    unique->autorelease();
    CHECK(Sequence::create(unique)->clone() == nullptr);
    CHECK(Spawn::create(unique)->reverse() == nullptr);
}

TEST_CASE("an endless action ends when its elapsed time is set to the end") {
    Theatre theatre;
    Node* node = addNode(theatre);
    ActionInterval* endless = DelayTime::create(-1);
    node->runAction(Sequence::create(endless, DelayTime::create(0.1f), say(theatre, "over")));
    theatre.run(100);
    // Ends the delay at the next step. The huge surplus must not be handed on, or it would swallow
    // the following delay of 0.1 seconds too.
    endless->setElapsed(FLT_MAX);
    theatre.run(2);
    CHECK(theatre.read() == ""); // the next step takes its own time
    theatre.run(2);
    CHECK(theatre.read() == "over");
}

TEST_CASE("sprite frames are shown in turn") {
    Theatre theatre;
    Sprite* sprite = Sprite::create();
    theatre.scene->addChild(sprite);
    // Without a texture the frames differ just in width, which is enough to tell which one is
    // shown.
    SpriteFrame* a = SpriteFrame::create(nullptr, Rect(0, 0, 1, 1));
    SpriteFrame* b = SpriteFrame::create(nullptr, Rect(0, 0, 2, 2));
    sprite->runAction(Animate::create({a, b}, 0.1f, 2));
    std::string widths;
    for (int i = 0; i < 14; ++i) {
        theatre.run();
        widths += std::to_string(int(sprite->getContentSize().width));
    }
    // Each frame lasts three steps, twice through both. The last one then stays, hence five 2s at
    // the end.
    CHECK(widths == "11122211122222");
}

TEST_CASE("a follower keeps its node in the middle, within the world") {
    Theatre theatre;
    Node* world = addNode(theatre);
    Node* hero = Node::create();
    world->addChild(hero);
    hero->setPosition(1000, 600);
    world->runAction(Follow::create(hero, Rect(0, 0, 2000, 1136)));
    theatre.run();
    // 320 - 1000 = -680 brings the hero to the middle of a screen 640 wide. In y the world is
    // exactly as high as the screen, so it can't move.
    CHECK(world->getPosition() == Vec2(-680, 0));
    hero->setPosition(1990, 600);
    theatre.run();
    // 320 - 1990 would be -1670 and show what lies beyond the world. It stops at 640 - 2000 =
    // -1360.
    CHECK(world->getPosition() == Vec2(-1360, 0));
}
