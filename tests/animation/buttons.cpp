/*
 * Checks what game code puts on top of a playing layout: buttons, gauges, texts, numbers and
 * badges. The tests name a layer, ask its node for the replacement, send real touches or draw, and
 * then look at counters, positions or pixels. Requests may come before a layer shows anything and
 * are then kept until it does. Playing a timeline again rebuilds the layers, so their buttons have
 * to be made anew.
 */
#include "engine/app/player_script.h"
#include "tests/animation/playhouse.h"

namespace {
// Three looks as the layouts have them; the pressed one moves for some frames.
std::string buttonSymbol() {
    // The pressed layer is red for frames 0 to 2 and green from 3 on, and the idle one is blue, so
    // a colour tells both which layer shows and how far it has played.
    return symbol("button", layer("タップ", 6, picture("red", 0, 3, 50, 50) + picture("green", 3, 3, 50, 50)) +
                                layer("待機", 1, picture("blue", 0, 1, 50, 50)));
}
constexpr const char* kSize = "<size x=\"100\" y=\"100\"/>";
} // namespace

TEST_CASE("a button that appears at frame 10 is pressed by a real touch") {
    Playhouse house;
    const auto actor =
        house.play(buttonSymbol() + scene(layer("b_ok_set", 40, instance("button", 10, 30, 320, 500, kSize))));
    int fired = 0;
    RefPtr<Menu> menu = Menu::create();
    // Asked for before frame 10, while the layer is still empty. The size is the touch area around
    // the layer's place: 100 to each side and 30 up and down.
    actor->getFLNode()->makeButton(
        "b_ok_set", menu, [&](Ref*) { ++fired; }, true, Size(200, 60));

    house.tap(320, 500);
    CHECK(fired == 0);
    house.run(8);
    REQUIRE(actor->getCCNode("b_ok_set"));
    // Scripts find the button by the name of its layer.
    CHECK(PlayerScript::findButton("b_ok_set") == actor->getCCNode("b_ok_set"));
    // 95 and 25 lie inside the half sizes of 100 and 30, while 105 and 35 in the next taps lie
    // outside.
    house.tap(320 + 95, 500 + 25);
    CHECK(fired == 1);
    house.tap(320 + 105, 500);
    house.tap(320, 500 + 35);
    CHECK(fired == 1);

    SUBCASE("it goes with its layer") {
        actor->play("main");
        house.tap(320, 500);
        CHECK(fired == 1);
    }
    SUBCASE("pressing shows its layer alone, from the start") {
        house.run(10);
        // touchDown counts y from the bottom and the layout from the top, hence the subtraction.
        Director::getInstance()->touchDown(0, Vec2(320, house.kHeight - 500));
        house.run(1);
        NodeHandle node = actor->getNode("b_ok_set");
        CHECK(node->getNode("タップ")->getVisible());
        CHECK_FALSE(node->getNode("待機")->getVisible());
        // The finger is still down, and a press without a release doesn't fire.
        CHECK(fired == 1);
    }
    SUBCASE("hidden, it takes nothing") {
        actor->getNode("b_ok_set")->setVisible(false);
        house.tap(320, 500);
        CHECK(fired == 1);
    }
}

TEST_CASE("a layer looks the same as a button, whatever its touch area") {
    Playhouse house;
    const auto actor = house.play(
        symbol("look", layer("a", 1, picture("red", 0, 1, 0, 0))) +
        scene(layer("symbol", 1, instance("look", 0, 1, 100, 50, kSize)) +
              layer("picture", 20, picture("red", 0, 20, 300, 50, R"(<color r="0.5"/>)")) +
              layer("flashing", 20,
                    picture("red", 0, 10, 400, 50) + picture("red", 10, 10, 400, 50, R"(<color ga="255"/>)"))));
    house.run(2);
    actor->getFLNode()->makeButton("symbol", nullptr, nullptr, true, Size(200, 60));
    actor->getFLNode()->makeButton("picture", nullptr, nullptr, false);
    actor->getFLNode()->makeButton("flashing", nullptr, nullptr, false);
    house.run(10);
    // Both points lie within 5 of the layer's place at (100, 50), so the much larger touch area
    // hasn't moved the picture.
    CHECK(house.seen(95, 45) == kRed);
    CHECK(house.seen(104, 54) == kRed);
    // Half of 255 is 127.5, so a difference of 1 is allowed for rounding.
    CHECK(house.seen(300, 50) == Near{Color4B(127, 0, 0), 1});
    // By now the second key, from frame 10, is showing. Its added green makes the red yellow, so a
    // button goes on following the colours of its layer.
    CHECK(house.seen(400, 50) == kYellow);
}

TEST_CASE("what is asked of a layer that shows nothing yet is done when it does") {
    Playhouse house;
    const auto actor = house.play(buttonSymbol() + scene(layer("group", 9, instance("button", 5, 4, 100, 0)) +
                                                         layer("late", 9, picture("red", 5, 4, 50, 50))));
    // The layers get their contents at frame 5, so these requests have to be kept until then.
    actor->getNode("group")->setVisibleLayerOnly("待機", true);
    actor->getNode("late")->showPercentBar(50); // nothing to make a gauge of
    actor->getNode("late")->setPercentBar(50);
    actor->replaceSpriteFrame("green", "red");
    house.run(5);
    // The instance stands at (100, 0) and its pictures at (50, 50) inside it. Blue means that the
    // pressed layer is hidden.
    CHECK(house.seen(150, 50) == kBlue);
    // The picture named "red" shows the frame named "green". This point is right of its middle at
    // 50, where a gauge at 50 percent would be empty: the early gauge calls left no gauge behind.
    CHECK(house.seen(54, 50) == kGreen);
}

TEST_CASE("a callback may delete the tree that holds its button and menu") {
    Playhouse house;
    const auto actor = house.play(buttonSymbol() + scene(layer("b", 1, instance("button", 0, 1, 320, 500, kSize))));
    int fired = 0;
    std::function<void(Ref*)> again = [&](Ref*) {
        ++fired;
        // This destroys the button whose callback is still running, along with its menu.
        actor->play("main");
        actor->getFLNode()->makeButton("b", nullptr, again);
    };
    actor->getFLNode()->makeButton("b", nullptr, again);
    for (int i = 0; i < 3; ++i) house.tap(320, 500);
    // Each tap hits a button made by the previous one's callback.
    CHECK(fired == 3);
}

TEST_CASE("buttons made right after their layout is built anew can be pressed, and no menu is left behind") {
    Playhouse house;
    const auto actor =
        house.play(buttonSymbol() + symbol("panel", layer("b", 1, instance("button", 0, 1, 320, 500, kSize))) +
                   scene(layer("idle", 1, instance("panel", 0, 1, 0, 0)) +
                         layer("close", 1, instance("button", 0, 1, 100, 100, kSize))));
    const std::function<void()> rebuilds[] = {
        [&] { actor->play("main"); },
        [&] { actor->getFLNode()->reloadlayerMotion("idle"); },
        [&] { actor->play("main"); },
    };
    // The same menu serves all three rounds, so it has to accept new buttons after the old ones
    // went with their layout.
    const RefPtr<Menu> menu = Menu::create();
    for (const auto& rebuild : rebuilds) {
        bool fired = false;
        rebuild();
        // No frame runs between the rebuild and this call, so the new layers must be there at
        // once.
        actor->getNode("idle")->makeButton("b", menu, [&](Ref*) { fired = true; });
        house.tap(320, 500);
        CHECK(fired);
    }

    actor->getFLNode()->makeButton("close", nullptr, nullptr);
    actor->play("main");
    // No menu was given for this button, so one made for it has to go when the layout is rebuilt.
    CHECK_FALSE(actor->getCCNode()->getChildByType<Menu>());
}

TEST_CASE("a picture button bounces, and fires once while it does") {
    Playhouse house;
    int fired = 0;
    auto* button = AnimationButton::create(createPlain({100, 40}, kRed), nullptr, [&](Ref*) { ++fired; });
    button->setPosition(320, 500);
    Menu* menu = Menu::createWithItem(button);
    menu->setPosition(0, 0);
    house->addChild(menu);

    button->selected();
    std::vector<float> scales;
    auto note = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            house.run(1);
            scales.push_back(button->getScale());
        }
    };
    note(3);
    button->unselected();
    button->activate();
    // The second call comes during the bounce and is ignored, which leaves fired at 1.
    button->activate();
    note(5);
    // Pressing grows the button to 1.05 in two frames and holds it there. After the release it
    // goes through 0.8, 1.05 and 0.95 back to 1, one step a frame.
    CHECK(scales == std::vector<float>{1.025f, 1.05f, 1.05f, 0.8f, 1.05f, 0.95f, 1, 1});
    CHECK(fired == 1);

    // The button stands 500 above the bottom, while tap counts from the top.
    const auto tap = [&] { house.tap(320, house.kHeight - 500); };
    tap();
    tap();
    CHECK(fired == 2);
    // A bounce that is cut off never reaches its end, so the block on firing mustn't depend on
    // that end.
    button->pause(); // its bounce is cut off, but it isn't dead
    house.run(3);
    tap();
    CHECK(fired == 3);
    button->removeFromParent();
    button->activate();
    CHECK(fired == 4);
}

TEST_CASE("gauges are cut from the layout's picture") {
    Playhouse house;
    // Columns of red, green, blue and yellow, 10 wide each.
    std::vector<Color4B> pixels(40 * 10);
    // The column is i % 40 and its band that column divided by 10: pixel 65 is in column 25, band
    // 2, which is blue.
    for (int i = 0; i < 400; ++i) pixels[i] = std::array{kRed, kGreen, kBlue, kYellow}[i % 40 / 10];
    Director::getInstance()->getFrameCache()->addSpriteFrame(
        SpriteFrame::create(Texture::create(&pixels[0].r, 40, 10), Rect(0, 0, 40, 10)), "bar");
    const auto actor = house.play(scene(layer("gauge", 1, picture("bar", 0, 1, 120, 50))));
    auto colors = [&] {
        house.draw();
        std::string seen;
        // The picture is 40 wide around x = 120, so it spans 100 to 140 and these are the middles
        // of its four bands.
        for (int x : {105, 115, 125, 135}) {
            const Color4B color = house.at(x, house.kHeight - 1 - 50);
            seen += color == kRed ? 'r' : color == kGreen ? 'g' : color == kBlue ? 'b' : color == kYellow ? 'y' : '-';
        }
        return seen;
    };
    NodeHandle gauge = actor->getNode("gauge");
    CHECK(colors() == "rgby");
    gauge->showPercentBar(50);
    CHECK(colors() == "rg--");
    // Values beyond the range are held to its ends: 150 shows the full bar and -5 an empty one.
    gauge->showPercentBar(150);
    CHECK(colors() == "rgby");
    gauge->setPercentBar(-5);
    CHECK(colors() == "----");

    auto* bar = dynamic_cast<NodePercentBar*>(gauge->getCCNode());
    REQUIRE(bar);
    bar->setPercentage(50);
    bar->setFixedRight(true);
    // Fixed to the right, the bar still shows the first half of the picture, moved to the right
    // end.
    CHECK(colors() == "--rg");
    bar->setFixedRight(false);
    bar->setIsRadiusBar(true);
    // This kind of bar keeps both ends of the picture and leaves out the middle: at half length
    // red is followed directly by yellow.
    CHECK(colors() == "ry--");

    house.run(2);
    actor->setOpacity(0);
    CHECK(colors() == "----");
}

TEST_CASE("texts and numbers take the place of a layout's picture") {
    Playhouse house;
    const auto actor = house.play(scene(layer("number", 1, picture("*", 0, 1, 100, 100, "<size x=\"80\" y=\"30\"/>")) +
                                        layer("own", 1, picture("sysfo_name", 0, 1, 200, 300))));
    NodeHandle node = actor->getNode("number");
    FlashMotion::stFontNumConfig style;
    style.fontName = "Arial";
    style.fontSize = 20;
    style.alignment = FlashMotion::eAlign::RIGHT;
    style.separators = true;
    style.suffix = "枚";
    // The values stand on both sides of the first separator, and the minus sign isn't counted as a
    // digit.
    const std::pair<int, const char*> numbers[] = {
        {0, "0枚"}, {999, "999枚"}, {1000, "1,000枚"}, {-123456, "-123,456枚"}};
    for (auto& [number, text] : numbers) {
        node->showSystemNumber(number, style);
        CHECK(PlayerScript::findText(text));
    }
    auto* text = dynamic_cast<FlashMotion::LabelNode*>(node->getCCNode());
    REQUIRE(text);
    // Layouts count y downwards and nodes upwards, so 100 becomes -100. Aligned to the right, the
    // label sits at the far edge of the 80 wide picture.
    CHECK(text->getPosition() == Vec2(100, -100));
    CHECK(text->getLabel()->getPosition() == Vec2(80, 0));
    node->setText("5");
    CHECK(text->getLabel()->getString() == "5");

    house.run(2);
    // The layer's single frame has passed by now, yet a text can still take its picture's place at
    // (200, 300).
    actor->getNode("own")->showText("late", "Arial", 20, FlashMotion::eAlign::LEFT);
    CHECK(actor->getCCNode("own")->getPosition() == Vec2(200, -300));
}

TEST_CASE("a badge plays its document from its top left corner") {
    Playhouse house;
    house.package.write("image/ui/Effect/IconSale.xml",
                        makeXmlDocument(scene(layer("a", 1, picture("red", 0, 1, 5, 5)))));
    put(house.place, FlashEffect::create(kSaleBadge), {100, -170});
    put(house.place, FlashEffect::create(FLASH_EFFECT_TYPE(9)), {100, -170}); // shows nothing
    house.run(2);
    // The picture's middle is 5 right of and 5 below the document's corner, so it fills the ten
    // pixels next to it; (110, 110) is already outside.
    CHECK(house.seen(100, 100) == kRed);
    CHECK(house.seen(110, 110) == kBlack);
    // Badges start at the top left, but the manager's shared origin setting has to be bottom left
    // again for other actors.
    CHECK(getActorManager()->getIsOriginBottomLeft());
}
