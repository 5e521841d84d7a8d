/*
 * Tries out what lies over or between screens: buttons, popups, overlays, loading layers, touch
 * effects, swaps of layers, a zoom and a slider. The small layers Buttons and Popup put real
 * layouts on the scene for the tests to press. Results are read from outside, through noted texts,
 * cues and node positions, and getsThrough() tells whether a touch still reaches what lies
 * beneath.
 */
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/afterimage.h"
#include "ui/enviroment_utils.h"
#include "ui/input/x_control_slider.h"
#include "ui/layers/popup_layer.h"
#include "ui/scale_to_with_anchor_point.h"

namespace {

struct Buttons : BaseLayer {
    bool init() override { return BaseLayer::init() && playLayout("image/ui/Showroom/Settings.xml") && createMenu(); }
    void add(const char* name, Handler handler, bool enabled) {
        makeButton(mainNode_, name, menu_, handler, enabled, true);
    }
    void enable(const char* name) { setButtonEnabled(mainNode_, name, menu_, true); }
    // Both pictures count: the lock must show and the tap picture must be hidden.
    bool looksLocked(const char* name) const {
        const NodeHandle button = mainNode_->getNode(name);
        return button->getNode("ロック")->getVisible() && !button->getNode("タップ")->getVisible();
    }
    // Constructed with the layer, thus before init() plays the layout, and destroyed with it.
    HeldSheet sheet{"image/ui/showroom.plist"};
};

struct Popup : PopupLayer {
    bool init(const char* layout) {
        if (!PopupLayer::init(layout)) return false;
        label = addLabel("ようこそ", 30, Color3B(), Vec2(), Vec2(200, 700));
        // closed is read when the button is pressed, so a test can set it after init().
        addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { close(closed); });
        return true;
    }
    using PopupLayer::init;
    // World coordinates take in the motion of whatever the label hangs in, which its own position
    // wouldn't show.
    Vec2 labelPlace() const { return label->convertToWorldSpace(Vec2()); }

    HeldSheet sheet{"image/ui/showroom.plist"};
    Label* label = nullptr;
    std::function<void()> closed;
};

} // namespace

TEST_CASE_FIXTURE(Player, "a click blocks or keeps touches, sounds by its kind, then calls") {
    noteEvents(Events::kTouchEnable, Events::kTouchDisable);
    auto* layer = put(createObject<Buttons>());
    CHECK(read() == "touch_enable");
    auto* quiet = createObject<Buttons>();
    // Has to come before put(), since entering is what sends touch_enable.
    quiet->setEnterFinishEnabled(false);
    put(quiet);
    CHECK(read() == "");

    // The returned function is called by hand, without a sender. Passing false blocks touches,
    // while true further down keeps them; heard() inside the handler proves that the cue starts
    // before the call.
    layer->createMenuCallBack(
        BUTTON_DECIDE, [&](Ref*) { note("called after " + heard()); }, false)(nullptr);
    CHECK(read() == "touch_disable, called after ruvo_ui_0003");
    // Types without a cue, such as 0 and 28, still send touch_enable, and a null handler is
    // allowed.
    const std::pair<int, std::string> sounds[] = {{-1, ""},
                                                  {0, ""},
                                                  {9, "ruvo_ui_0004"},
                                                  {14, "ruvo_ui_0011"},
                                                  {19, "ruvo_ui_0005"},
                                                  {23, "ruvo_ui_0005"},
                                                  {26, "ruvo_ui_0009"},
                                                  {28, ""},
                                                  {32, "ruvo_ui_0010"},
                                                  {42, "ruvo_ui_0003"},
                                                  {44, "ruvo_ui_0007"},
                                                  {49, "ruvo_ui_0006"},
                                                  {50, "ruvo_ui_0005"},
                                                  {51, ""}};
    for (const auto& [type, cue] : sounds) {
        runSeconds(0.1); // a cue that has just begun isn't started again
        layer->createMenuCallBack(BUTTON_TYPE(type), nullptr, true)(nullptr);
        CHECK(heard() == cue);
        CHECK(read() == "touch_enable");
    }
}

TEST_CASE_FIXTURE(Player, "a locked button shows its lock and is deaf until it is enabled") {
    auto* layer = put(createObject<Buttons>());
    layer->add(
        "b_line_set", [&](Ref*) { note("pressed"); }, false);
    const Vec2 button(190, 576);
    tap(button);
    CHECK(layer->looksLocked("b_line_set"));
    CHECK(read() == "");
    layer->enable("b_line_set");
    tap(button);
    CHECK_FALSE(layer->looksLocked("b_line_set"));
    CHECK(read() == "pressed");
    layer->setEnabled(false);
    tap(button);
    CHECK(read() == "");
}

TEST_CASE_FIXTURE(Player, "a popup carries its content through its motions and can't be touched while it moves") {
    CHECK_FALSE(createObject<Popup>("image/ui/Missing.xml"));
    auto* popup = put(createObject<Popup>("image/ui/Showroom/Popup.xml"));
    popup->closed = [&] { note("closed"); };
    const Vec2 button(320, 436), atRest(200, 700);
    CHECK(popup->labelPlace().distance(atRest) > 10);
    // Tapped while the popup still comes in, so it must do nothing.
    tap(button);
    runSeconds(1);
    CHECK(read() == "");
    CHECK(popup->labelPlace().distance(atRest) < 0.1f);
    CHECK_FALSE(getsThrough());

    tap(button);
    runFrames(5);
    CHECK(popup->labelPlace().distance(atRest) > 10);
    CHECK(popup->label->isVisibleInTree());
    CHECK(read() == "");
    // A second tap during the departure: "closed" must still be noted once, and only when the
    // motion is over.
    tap(button);
    runSeconds(1);
    CHECK(read() == "closed");
    CHECK(getsThrough());
}

TEST_CASE_FIXTURE(Player, "what overlays do to touches") {
    const Vec2 kBesideThePicture(-100, 900); // a wide window is black there
    // The flag says whether touches reach the screen below. For a shade its second argument
    // decides that, not its darkness: 0 with true blocks, 40 with false doesn't.
    const std::pair<std::function<Node*()>, bool> overlays[] = {
        {[] { return ModalLayer::create(); }, false},         {[] { return ShadeLayer::create(0, true); }, false},
        {[] { return ShadeLayer::create(40, false); }, true}, {[] { return LoadingLayer::create(nullptr, 50); }, false},
        {[] { return TouchSoundLayer::create(); }, true},     {[] { return TouchEffectLayer::create(); }, true},
    };
    for (const auto& [create, letsThrough] : overlays) {
        Node* overlay = put(create());
        CHECK(getsThrough() == letsThrough);
        CHECK(getsThrough(kBesideThePicture) == letsThrough);
        overlay->removeFromParent();
    }
    CHECK(heard() == "ruvo_ui_0001");
    // Darkness is given in percent: 40 % of 255 is 102.
    CHECK(ShadeLayer::create(40, true)->getOpacity() == 102);
}

TEST_CASE_FIXTURE(Player, "a finger that rests on a button while a window opens presses nothing") {
    auto* layer = put(createObject<Buttons>());
    layer->add(
        "b_line_set", [&](Ref*) { note("pressed"); }, true);
    // The finger goes down before the modal layer comes and up after it, so the button has to let
    // go of a touch that has already begun.
    down({190, 576});
    put(ModalLayer::create());
    up();
    CHECK(read() == "");
}

TEST_CASE_FIXTURE(Player, "a loading layer runs its procedure when it has entered, and may be removed by it") {
    // create() doesn't run the procedure, entering does, so the layer is removed in the middle of
    // its own entrance.
    auto* layer = LoadingLayer::create([&](Layer* self) { self->removeFromParent(), note("loaded"); }, 100);
    CHECK(LoadingLayer::create()->getTag() == layer->getTag() + 1);
    CHECK(read() == "");
    put(layer);
    CHECK(read() == "loaded");
    runFrames();
    CHECK_FALSE(SpriteFrameCacheManager::getInstance()->exists("IMAGE/UI/LOADING.PLIST"));
}

TEST_CASE_FIXTURE(Player, "loading layers that have darkened the screen go together, whatever still fades") {
    Node* screen = put(Layer::create());
    Afterimage::show();
    // The layer hangs in a child node and is four frames old when removeAll() is called, which
    // must find it there and be done without a further frame.
    screen->addChild(LoadingLayer::create(nullptr, 100));
    runFrames(4);
    LoadingLayer::removeAll();
    CHECK(countLoadingLayers() == 0);
}

TEST_CASE_FIXTURE(Player, "sparks follow the first finger only, and go when they are spent") {
    auto* layer = put(TouchEffectLayer::create());
    down({100, 100});
    down({300, 300}, 1);
    move({350, 350}, 1);
    // With both fingers down and the second one moved there are two children; it is the first
    // finger's move that brings the third.
    CHECK(layer->getChildrenCount() == 2);
    move({150, 150});
    REQUIRE(layer->getChildrenCount() == 3);
    move({200, 200});
    CHECK(layer->getChildren().back()->getPosition() == Vec2(200, 200));
    up(), up(1);
    runSeconds(3);
    CHECK(layer->getChildrenCount() == 0);
}

TEST_CASE_FIXTURE(Player, "layers are swapped behind black") {
    const RefPtr<Node> screen = put(Node::create()), before = Node::create(), after = Node::create();
    screen->addChild(before);
    bool removeOld = true;
    float seconds = 0.5f;
    SUBCASE("the old one goes") {}
    SUBCASE("the old one hides") { removeOld = false; }
    SUBCASE("at once") { seconds = 0; }
    EnviromentUtils::transitionLayer(screen, before, after, 1000, removeOld, true, 6, seconds, [&] {
        // The callback runs while the black layer is fully opaque and before the swap, so the
        // change itself can't be seen. With 0 seconds the order is the same.
        CHECK(scene()->getChildByType<ColorLayer>()->getOpacity() == 255);
        note(before->isVisible() && !after->isVisible() ? "before the swap" : "too late");
    });
    if (seconds > 0) CHECK_FALSE(getsThrough());
    runSeconds(1);
    CHECK(read() == "before the swap");
    CHECK(screen->getChildByTag(6) == after);
    CHECK(after->isVisible());
    // The old layer is either detached or kept and hidden. The inner parentheses give doctest a
    // single bool, as it can't take && and || apart.
    CHECK((removeOld ? !before->getParent() : before->getParent() && !before->isVisible()));
    CHECK(getsThrough());
}

TEST_CASE_FIXTURE(Player, "a swap that a change of scenes cuts short lets go of its layers") {
    const RefPtr<Node> before = put(Node::create()), after = Node::create();
    EnviromentUtils::transitionLayer(scene(), before, after, 0, true, true, 0, 0.5f, nullptr);
    director->replaceScene(Scene::create());
    runFrames(2);
    // One reference is the test's own RefPtr; more would mean that the interrupted swap still
    // holds the layer.
    CHECK(before->getReferenceCount() == 1);
    CHECK(after->getReferenceCount() == 1);
}

TEST_CASE_FIXTURE(Player, "a zoom takes the anchor along") {
    Node* map = put(Node::create());
    map->runAction(ScaleToWithAnchorPoint::create(1, 3, Vec2(1, 0.5f)));
    runSeconds(0.5);
    // The anchor moves in step with the scale, which gains 2 on its way from 1 to 3: at scale 2
    // the anchor's x is (2 - 1) / 2 = 0.5.
    CHECK(map->getAnchorPoint().x == doctest::Approx((map->getScale() - 1) / 2));
    runSeconds(1);
    CHECK(map->getScale() == 3);
    CHECK(map->getAnchorPoint() == Vec2(1, 0.5f));
}

TEST_CASE_FIXTURE(Player, "a slider reports what it is given, and where the finger left it") {
    const auto part = [](float width) { return EnviromentUtils::createBlankSpriteWithSize(Size(width, 40)); };
    auto* slider = put(XControlSlider::create(
        part(400), part(400), part(40), [&](float value) { note(formatText("%g", value)); },
        [&](float value) { note(formatText("left at %g", value)); }));
    slider->setPosition(320, 568);
    slider->setValue(7);
    // The callback gets the 7 as given, while the kept value is limited to 1.
    CHECK(slider->getValue() == 1);
    CHECK(read() == "7");
    down({515, 568});
    move({220, 568});
    // The track is 400 wide around x = 320, so it starts at 120, and a finger at 220 stands at 100
    // / 400 = 0.25.
    CHECK(read().ends_with(", 0.25"));
    up();
    CHECK(read().ends_with("left at 0.25"));
}
