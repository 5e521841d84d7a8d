/*
 * Plays small documents on an empty stage and checks pixels, nodes and handles after a given
 * number of frames. A test puts its XML together from scene(), symbol(), layer(), picture() and
 * instance() and hands it to Playhouse::play(), which shows the first frame; run() then moves on.
 * seen() draws anew and counts from the top left corner. The pictures are 10 x 10 and centred on
 * their position by default, so one at 100 covers 95 to 104. The factory is global: a test that
 * sets its own does so after making the Playhouse, whose constructor installs the usual one.
 */
#include "tests/animation/playhouse.h"

// Each picture is compared with values worked out by hand.

TEST_CASE("a tween moves evenly, or as its ease says") {
    Playhouse house;
    const auto actor = house.play(scene(
        layer("even", 20, picture("red", 0, 20, 100, 50, "", "tween=\"simple\"") + picture("red", 20, 1, 300, 50)) +
        layer("eased", 20,
              picture("green", 0, 20, 100, 100, "", "tween=\"simple\" ease=\"1\"") +
                  picture("green", 20, 1, 300, 100))));
    CHECK(house.seen(100, 50) == kRed);
    CHECK(house.seen(94, 50) == kBlack);
    CHECK(house.seen(95, 50) == kRed);
    CHECK(house.seen(104, 50) == kRed);
    CHECK(house.seen(105, 50) == kBlack);

    house.run(5); // a quarter: 150, and with ease 1 the root of it, 200
    CHECK(house.seen(100, 50) == kBlack);
    CHECK(house.seen(145, 50) == kRed);
    CHECK(house.seen(154, 50) == kRed);
    CHECK(house.seen(155, 50) == kBlack);
    CHECK(house.seen(195, 100) == kGreen);
    CHECK(house.seen(204, 100) == kGreen);
    CHECK(house.seen(205, 100) == kBlack);

    // 35 frames in all, past the end of both layers: the last key frames stay on stage.
    house.run(30);
    CHECK(house.seen(300, 50) == kRed);
    CHECK(house.seen(300, 100) == kGreen);
}

TEST_CASE("a tween carries scale, rotation, colour and added colour along") {
    Playhouse house;
    // Both key frames share a position and the second differs only by last, so at frame 5,
    // halfway, each value is the mean of its default and the one in last.
    const auto tween = [](int x, const char* last) {
        return layer(std::to_string(x), 11,
                     picture("red", 0, 10, x, 50, "", R"(tween="simple")") + picture("red", 10, 1, x, 50, last));
    };
    const auto actor =
        house.play(scene(tween(100, R"(<scale x="7" y="1"/><rotation rotation="180"/>)") +
                         tween(200, R"(<color r="0.5" a="0.6"/>)") + tween(300, R"(<color ba="201"/>)")));
    house.run(5);
    // Four times as wide, and upright.
    CHECK(house.seen(95, 30) == kRed);
    // Scale (1 + 7) / 2 = 4 and rotation 180 / 2 = 90 make the picture 40 high, from y 30 to 69,
    // and leave it 10 wide, from x 95 to 104.
    CHECK(house.seen(104, 69) == kRed);
    CHECK(house.seen(105, 69) == kBlack);
    CHECK(house.seen(104, 70) == kBlack);
    CHECK(house.seen(200, 50) == Near{Color4B(153, 0, 0), 1}); // 255 x 0.75 x 0.8
    // 201 / 2 is 100.5, cut to 100.
    CHECK(house.seen(300, 50) == Color4B(255, 0, 100));
}

TEST_CASE("key frames swap pictures, and a gap shows nothing") {
    Playhouse house;
    const auto actor = house.play(
        scene(layer("a", 30,
                    picture("red", 0, 5, 50, 50) + picture("green", 5, 5, 50, 50) + picture("blue", 20, 10, 50, 50)) +
              layer("short", 30, picture("red", 0, 10, 90, 50))));
    // The gap is frames 10 to 19. Blue still shows at 40, because its key frame reaches the end of
    // the layer and then stays. The layer "short" has nothing after frame 9 of its 30 and goes
    // black there.
    const struct {
        int frame;
        Color4B color;
    } expected[] = {{0, kRed},    {4, kRed},   {5, kGreen}, {9, kGreen}, {10, kBlack},
                    {19, kBlack}, {20, kBlue}, {29, kBlue}, {40, kBlue}};
    int frame = 0;
    for (auto& [at, color] : expected) {
        CAPTURE(at);
        // run() takes a number of frames, not a target, so only the difference is played.
        house.run(at - frame);
        frame = at;
        CHECK(house.seen(50, 50) == color);
        CHECK(house.seen(90, 50) == (at < 10 ? kRed : kBlack));
    }
    CHECK_FALSE(actor->isPlaying());
}

TEST_CASE("a loop shows each pass like the first, and keeps what a screen hung on a layer") {
    Playhouse house;
    const auto actor = house.play(scene(layer("two", 4, picture("red", 0, 2, 50, 50) + picture("green", 2, 2, 50, 50)) +
                                        layer("same", 4, picture("blue", 0, 4, 50, 100)) +
                                        layer("late", 4, picture("blue", 2, 2, 50, 150))));
    int ends = 0;
    actor->setEndCallback([&](Ref*) { ++ends; });
    actor->setLoop(true);
    // This layer has one key frame for the whole pass. The yellow pixel checked in each frame
    // shows that its node, with the label on it, lasts from one pass to the next.
    Node* label = put(actor->getCCNode("same"), createPlain({4, 4}, kYellow), {5, 5});

    std::string seen;
    for (int frame = 0; frame < 10; ++frame) {
        actor->getNode("late")->setVisible(true); // doesn't bring it early
        seen += house.seen(50, 50) == kRed ? 'r' : house.seen(50, 50) == kGreen ? 'g' : '-';
        seen += house.seen(50, 150) == kBlue ? 'b' : '-';
        CHECK(house.seen(50, 100) == kYellow);
        house.run(1);
    }
    // The last frame of a pass stays for one more.
    CHECK(seen == "r-r-gbgbgbr-r-gbgbgb");
    CHECK(label->isRunning());
    // The ten frames are two passes of 4 + 1, yet the callback has come only once.
    CHECK(ends == 1);
}

TEST_CASE("colours, opacity, blend and added colour go down the tree") {
    Playhouse house;
    const char* half = "<color r=\"1\" g=\"1\" b=\"1\" a=\"0.5\"/>";
    const auto actor =
        house.play(symbol("red", layer("inner", 1, picture("red", 0, 1, 0, 0, half))) +
                   symbol("added", layer("inner", 1, picture("red", 0, 1, 0, 0, "<color ga=\"100\"/>"))) +
                   symbol("light", layer("inner", 1, picture("green", 0, 1, 0, 0))) +
                   scene(layer("faded", 1, instance("red", 0, 1, 50, 50, half)) +
                         layer("add", 1, instance("added", 0, 1, 100, 50, "<color ga=\"200\" ba=\"51\"/>")) +
                         layer("blended", 1, instance("light", 0, 1, 150, 50, "<blend mode=\"add\"/>")) +
                         layer("ground", 1, picture("red", 0, 1, 150, 50))));
    // 0.5 of the instance times 0.5 of the picture: 255 x 0.25 = 63.75, cut to 63.
    CHECK(actor->getNode("faded")->getCCNode("inner")->getOpacity() == 63);
    CHECK(house.seen(50, 50) == Near{Color4B(63, 0, 0), 1});
    // Added green sums to 100 + 200 and stops at 255, while blue has only the instance's 51.
    CHECK(house.seen(100, 50) == Near{Color4B(255, 255, 51), 1});
    // The instance's blend reaches the picture inside it: green added to the red behind it is
    // yellow.
    CHECK(house.seen(150, 50) == kYellow);

    actor->setOpacity(0); // at once, though all of it has ended
    CHECK(house.seen(100, 50) == kBlack);
}

TEST_CASE("each blend mixes a picture with the ground in its way, also after a change of picture") {
    // The ground is (200, 100, 50) and the picture (102, 51, 204). For red, add gives 302 and
    // stops at 255, multiply gives 102 x 200 / 255 = 80, and screen gives 102 + 200 - 80 = 222.
    // Subtract is expected to look like normal.
    const std::pair<const char*, Color4B> blends[] = {
        {"normal", {102, 51, 204}},  {"add", {255, 151, 254}},     {"multiply", {80, 20, 40}},
        {"screen", {222, 131, 214}}, {"subtract", {102, 51, 204}},
    };
    for (auto& [mode, expected] : blends) {
        CAPTURE(mode);
        Playhouse house;
        house.addPicture("ground", Color4B(200, 100, 50));
        house.addPicture("one", Color4B(102, 51, 204));
        house.addPicture("other", Color4B(102, 51, 204));
        const std::string blend = formatText(R"(<blend mode="%s"/>)", mode);
        // The two pictures share a colour but not a name, so the second key frame changes the
        // picture while the expected pixel stays the same. That shows whether the blend outlasts
        // the change.
        const auto actor = house.play(
            scene(layer("a", 2, picture("one", 0, 1, 50, 50, blend) + picture("other", 1, 1, 50, 50, blend)) +
                  layer("ground", 2, picture("ground", 0, 2, 50, 50))));
        CHECK(house.seen(50, 50) == Near{expected, 1});
        house.run(1);
        CHECK(house.seen(50, 50) == Near{expected, 1});
    }
}

TEST_CASE("what a screen sets holds against the key frames") {
    Playhouse house;
    const auto moving = [](const char* name, int y) {
        return layer(name, 11, picture("red", 0, 10, 100, y, "", R"(tween="simple")") + picture("red", 10, 1, 200, y));
    };
    const auto actor = house.play(symbol("s", layer("x", 1, picture("red", 0, 1, 0, 0))) +
                                  scene(moving("kept", 50) + moving("set", 100) + moving("swapped", 150) +
                                        layer("late", 11, instance("s", 5, 6, 50, 200))));
    // By frame 5 the key frames alone would have brought all three pictures to x 150.
    actor->getNode("kept")->setIgnorAnimationFlag(FlashMotion::FLNode::kKeepPosition);
    actor->getNode("set")->setPositionX(300);
    actor->getNode("swapped")->setCCNode(createPlain({10, 10}, kWhite));
    // Set before the layer's first key frame at 5, so the value has to be kept for the instance
    // that appears then.
    actor->getNode("late")->setOpacity(51);
    house.run(5);
    CHECK(house.seen(100, 50) == kRed);
    CHECK(house.seen(300, 100) == kRed);
    // The new node is at 150: the tween goes on moving the layer, whatever it shows.
    CHECK(house.seen(150, 150) == kWhite);
    CHECK(house.seen(50, 200) == Near{Color4B(51, 0, 0), 1});

    actor->getNode("late")->renameNode("renamed");
    // A backslash separates the names in a path. What lies below a renamed node is found under the
    // new name only.
    CHECK(actor->getNode("renamed\\x"));
    CHECK_FALSE(actor->getNode("late\\x"));
}

TEST_CASE("a symbol's parts are placed from its key frame's anchor, the first layer in front") {
    Playhouse house;
    const auto actor = house.play(
        symbol("box", layer("front", 1, picture("red", 0, 1, 20, 0)) + layer("back", 1, picture("blue", 0, 1, 24, 0))) +
        scene(layer("a", 1,
                    instance("box", 0, 1, 200, 100,
                             "<size x=\"100\" y=\"40\"/><scale x=\"2\" y=\"2\"/><rotation rotation=\"90\"/>"))));
    // 20 to the right, doubled and turned clockwise: 40 down.
    CHECK(house.seen(200, 140) == kRed);
    // Red spans 15 to 25 before scaling, so it lies 30 to 50 below y 100 and its last pixel is
    // 149. Blue spans 19 to 29, which becomes 38 to 58, and shows only from 150 to 157, where red
    // doesn't cover it.
    CHECK(house.seen(200, 149) == kRed);
    CHECK(house.seen(200, 150) == kBlue);
    CHECK(house.seen(200, 157) == kBlue);
    CHECK(house.seen(200, 158) == kBlack);
}

TEST_CASE("an empty node is harmless, and so is one of the last play") {
    Playhouse house;
    const auto actor = house.play(scene(layer("a", 1, picture("red", 0, 1, 50, 50))));
    NodeHandle node = actor->getNode("a");
    NodeHandle missing = actor->getNode("b");
    CHECK(node);
    CHECK_FALSE(missing);
    // Playing again replaces the nodes, which empties a handle to an earlier one.
    actor->play("main");
    CHECK_FALSE(node);
    // std::ref lets the loop reach the two handles themselves. A list of plain handles would hold
    // const copies, to which NodeHandle& can't bind.
    for (NodeHandle& handle : {std::ref(node), std::ref(missing)}) {
        // getNode() on an empty handle has to give something that can be called in turn.
        handle->getNode("b")->getNode("c")->setVisible(true);
        handle->showText("text", "Arial", 20, FlashMotion::eAlign::LEFT);
        handle->makeButton(nullptr, [](Ref*) {});
        handle->setVisibleLayerOnly("a", true);
        handle->showPercentBar(50);
        handle->setCCNode(Node::create());
        handle->addNode("new")->setOpacity(5);
        handle->reloadMotion();
        CHECK(handle->getName().empty());
        CHECK_FALSE(handle->getVisible());
        CHECK_FALSE(handle->getCCNode());
        CHECK(handle->getPositionY() == 0);
    }
    // None of the calls through the old handle has touched the new node of that name.
    CHECK(house.seen(50, 50) == kRed);
}

TEST_CASE("two layers of one name both exist, the later made one is found") {
    Playhouse house;
    const auto actor =
        house.play(scene(layer("a", 1, picture("red", 0, 1, 50, 50)) + layer("a", 1, picture("blue", 0, 1, 90, 50))));
    CHECK(house.seen(50, 50) == kRed);
    CHECK(house.seen(90, 50) == kBlue);
    // Red goes and blue stays, so the shared name leads to the layer written first in the
    // document.
    actor->getNode("a")->setVisible(false);
    CHECK(house.seen(50, 50) == kBlack);
    CHECK(house.seen(90, 50) == kBlue);
}

TEST_CASE("names decide what a layer shows") {
    Playhouse house;
    house.addPicture("iconB.png", kGreen);
    const auto actor = house.play(scene(
        layer("#hidden", 1, picture("red", 0, 1, 50, 50)) + layer("variable", 1, picture("icon@.png", 0, 1, 50, 50)) +
        layer("own", 1, picture("sysfo_title", 0, 1, 50, 50)) + layer("*empty", 1, picture("red", 0, 1, 50, 50)) +
        layer("holder", 1, picture("#", 0, 1, 50, 50, "<size x=\"7\" y=\"8\"/>"))));
    CHECK_FALSE(actor->getNode("#hidden"));
    CHECK_FALSE(actor->getCCNode("variable"));
    CHECK(actor->getNode("own"));
    CHECK_FALSE(actor->getCCNode("own"));
    // A star layer still gets its Sprite, though nothing of it is seen below.
    CHECK(dynamic_cast<Sprite*>(actor->getCCNode("*empty")));
    CHECK(actor->getCCNode("holder")->getContentSize() == Size(7, 8));
    CHECK(actor->getCCNode("holder")->getName() == "holder");
    // All five layers lie at this point, so one pixel shows that none of them draws.
    CHECK(house.seen(50, 50) == kBlack);

    // The variable takes the place of the @, so icon@.png now leads to iconB.png, the green
    // picture.
    actor->getManager()->setVariable("B");
    actor->addIgnoreNode("#\\holder");
    actor->reload();
    house.run(1);
    CHECK(house.seen(50, 50) == kGreen);
}

TEST_CASE("sounds and particles start with each pass; a hidden sound stays silent") {
    struct Listener : FlashMotion::FLFactoryVantor {
        // The comma operator notes the name first and then returns 1.
        int newSound(const std::string& name) override { return heard += name, 1; }
        std::string heard;
    } listener;
    Playhouse house;
    // This has to follow the Playhouse, whose constructor installs another factory. The listener
    // is declared before the house and so is destroyed after it.
    FlashMotion::setFactory(listener);
    house.package.write("spark.plist", "<plist><dict><key>burst</key><integer>1</integer></dict></plist>");
    const auto actor =
        house.play(scene(layer("!bell", 4, picture("#", 1, 3, 0, 0)) + layer("!hidden", 4, picture("#", 1, 3, 0, 0)) +
                         layer("%spark", 4, picture("#", 0, 4, 0, 0))));
    actor->setLoop(true);
    actor->getNode("!hidden")->setVisible(false);
    // Holding on to the first node keeps its address from being used again, which the comparison
    // after the second pass relies on.
    const RefPtr<Node> first = actor->getCCNode("%spark");
    CHECK(dynamic_cast<ParticleSystem*>(first.get()));
    house.package.write("spark.plist", ""); // it is read once
    house.run(8);
    // A pass takes 4 + 1 frames and the sound starts at frame 1 of it, so eight frames hold two
    // starts, at 1 and 6.
    CHECK(listener.heard == "!bell!bell");
    CHECK(dynamic_cast<ParticleSystem*>(actor->getCCNode("%spark")));
    CHECK(actor->getCCNode("%spark") != first.get());
    // The listener is about to go out of scope and must not remain the factory.
    FlashMotion::FLFactoryVantor::install();
}

TEST_CASE("a handle's arrow and star lead to the same node, whichever factory has made it") {
    // Declared before the house so that it outlives it.
    FlashMotion::FLFactory plain;
    Playhouse house;
    FlashMotion::setFactory(plain);
    const auto actor = house.play(scene(layer("a", 1, picture("red", 0, 1, 50, 50))));
    FlashMotion::FLFactoryVantor::install();
    CHECK(house.seen(50, 50) == kRed);
    const NodeHandle node = actor->getNode("a");
    CHECK(&*node == node.operator->());
}

TEST_CASE("a symbol that contains itself ends") {
    Playhouse house;
    // a holds b twice, and b holds a again. Along x, x, x the nodes are a, b and a second a, which
    // is left without content, while the red picture in b still shows.
    const auto actor =
        house.play(symbol("a", layer("x", 9, instance("b", 0, 9, 0, 0)) + layer("y", 9, instance("b", 0, 9, 0, 0))) +
                   symbol("b", layer("x", 9, instance("a", 0, 9, 0, 0)) + layer("y", 9, picture("red", 0, 9, 50, 50))) +
                   scene(layer("x", 9, instance("a", 0, 9, 0, 0))));
    house.run(10);
    CHECK(house.seen(50, 50) == kRed);
    CHECK_FALSE(actor->getNode("x")->getNode("x")->getNode("x")->getCCNode());
}
