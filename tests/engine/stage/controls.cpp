/*
 * Plays touches and typing to menus, scroll views, sliders and edit boxes, with a new Theatre for
 * each test, and compares what they did. Listeners, overrides and delegates write notes into the
 * theatre's diary in the order they are called; read() hands it over and empties it, so a check
 * covers just what came since the one before. Touches given straight to the director need a run()
 * before the diary is read, while tap() and drag() don't. Positions and sizes are chosen together:
 * changing one alone can turn a hit into a miss.
 */
#include "theatre.h"

namespace {

Node* picture(float width, float height) {
    Node* node = Node::create();
    node->setContentSize(Size(width, height));
    return node;
}

Menu* addMenu(Node* parent, MenuItem* item, int z = 0) {
    Menu* menu = Menu::createWithItem(item);
    menu->setPosition(Vec2());
    parent->addChild(menu, z);
    return menu;
}

// Notes each call that a menu makes.
struct Button : MenuItem {
    static Button* create(Theatre& theatre, Vec2 place) {
        Button* button = createObject<Button>([&theatre](Ref*) { theatre.note("called"); });
        button->theatre = &theatre;
        button->setContentSize(Size(100, 100));
        // The place is the button's middle: at (100, 100) it covers 50 to 150 both ways.
        button->setPosition(place);
        return button;
    }
    void selected() override { MenuItem::selected(), theatre->note("selected"); }
    void unselected() override { MenuItem::unselected(), theatre->note("unselected"); }
    // Notes before the base runs the callback, so that "activate" stands ahead of "called"; the
    // other two note after their base.
    void activate() override { theatre->note("activate"), MenuItem::activate(); }
    Theatre* theatre = nullptr;
};

} // namespace

TEST_CASE("a menu takes only what it hits") {
    Theatre theatre;
    // Hung on the scene itself, so the menu in front is asked first; "behind" in the diary means
    // that the menu let the touch pass.
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "behind", false, false), theatre.scene);
    Node* holder = Node::create();
    theatre.scene->addChild(holder);
    Button* button = Button::create(theatre, Vec2(100, 100));
    Menu* menu = addMenu(holder, button);
    menu->addChild(Node::create()); // no item: no harm
    const std::string pressed = "selected, unselected, activate, called";

    theatre.tap(Vec2(120, 60));
    CHECK(theatre.read() == pressed);
    theatre.tap(Vec2(200, 60));
    CHECK(theatre.read() == "behind");

    SUBCASE("whatever its opacity, and without a callback") {
        button->setOpacity(0);
        button->setCallback(nullptr);
        theatre.tap(Vec2(100, 100));
        CHECK(theatre.read() == "selected, unselected, activate");
    }
    const auto misses = [&] {
        theatre.tap(Vec2(100, 100));
        return theatre.read() == "behind";
    };
    SUBCASE("not a disabled item") {
        button->setEnabled(false);
        CHECK(misses());
    }
    SUBCASE("not in a disabled menu") {
        menu->setEnabled(false);
        CHECK(misses());
    }
    SUBCASE("not a hidden item") {
        button->setVisible(false);
        CHECK(misses());
    }
    SUBCASE("not below a hidden node") {
        // Button and menu stay visible themselves here, so the menu has to look at its ancestors
        // as well.
        holder->setVisible(false);
        CHECK(misses());
    }
    SUBCASE("without swallowing") {
        menu->setSwallowTouches(false);
        theatre.tap(Vec2(100, 100));
        CHECK(theatre.read() == "selected, behind, unselected, activate, called");
    }
}

TEST_CASE("a finger that strays selects what is under it, and a cancelled one presses nothing") {
    Theatre theatre;
    Button* left = Button::create(theatre, Vec2(100, 100));
    Button* right = Button::create(theatre, Vec2(300, 100));
    Menu* menu = addMenu(theatre.scene, left);
    menu->addChild(right, 5);
    Director* director = theatre.director;
    director->touchDown(0, Vec2(100, 100));
    // Leaving the left button (50 to 150) for the right one (250 to 350) in one move gives
    // unselected, then selected. The notes don't tell the buttons apart, so the right one is asked
    // itself.
    director->touchMove(0, Vec2(300, 100));
    theatre.run();
    CHECK(theatre.read() == "selected, unselected, selected");
    CHECK(right->isSelected());
    director->touchMove(0, Vec2(500, 100));
    director->touchUp(0);
    theatre.run();
    CHECK(theatre.read() == "unselected");
    director->touchDown(0, Vec2(100, 100));
    director->touchCancel(0);
    theatre.run();
    CHECK(theatre.read() == "selected, unselected");
    theatre.tap(Vec2(100, 100)); // ready for the next one
    CHECK(theatre.read() == "selected, unselected, activate, called");
}

TEST_CASE("a second finger presses nothing in another menu either") {
    Theatre theatre;
    addMenu(theatre.scene, Button::create(theatre, Vec2(100, 100)));
    addMenu(theatre.scene, Button::create(theatre, Vec2(300, 100)));
    theatre.director->touchDown(0, Vec2(100, 100));
    // Finger 0 stays down, so the second menu has to ignore finger 1 although it holds no touch
    // itself.
    theatre.director->touchDown(1, Vec2(300, 100));
    theatre.director->touchUp(1);
    theatre.run();
    CHECK(theatre.read() == "selected");
}

TEST_CASE("a second finger neither presses an item nor reaches what lies behind") {
    Theatre theatre;
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "behind", true, true), theatre.scene);
    Menu* menu = addMenu(theatre.scene, Button::create(theatre, Vec2(100, 100)));
    menu->addChild(Button::create(theatre, Vec2(300, 100)));
    Director* director = theatre.director;
    director->touchDown(0, Vec2(100, 100));
    director->touchDown(1, Vec2(300, 100));
    director->touchUp(1);
    theatre.run();
    CHECK(theatre.read() == "selected");
    SUBCASE("the first goes on") { director->touchUp(0); }
    SUBCASE("and when its end wasn't heard, the next one is served") {
        // A paused menu doesn't hear the finger go up, so the left button stays selected. The
        // frame runs before resume(), while the menu is still deaf. The next touch first clears
        // that leftover, hence the leading "unselected", and then presses the right button in
        // full.
        menu->pause();
        director->touchUp(0);
        theatre.run();
        menu->resume();
        CHECK(theatre.read() == "");
        theatre.tap(Vec2(300, 100));
        CHECK(theatre.read() == "unselected, selected, unselected, activate, called");
        return;
    }
    theatre.run();
    CHECK(theatre.read() == "unselected, activate, called");
}

TEST_CASE("a button may delete the tree that holds it") {
    Theatre theatre;
    RefPtr<Node> dialog = Node::create();
    theatre.scene->addChild(dialog);
    const std::string words = "the callback goes on after its dialog is gone";
    MenuItemSprite* item = MenuItemSprite::create(picture(100, 100), nullptr, [&theatre, &dialog, words](Ref* sender) {
        // Clears the callback while it is running. The copy of words lives in the callback itself,
        // so noting it at the end works only if the running callback is kept alive until it
        // returns.
        static_cast<MenuItem*>(sender)->setCallback(nullptr);
        dialog->removeFromParent();
        // With the parent's and the test's references gone, the drain gives up those of the pool,
        // so the tree can go while its button is still being activated.
        dialog = nullptr;
        FramePool::drain();
        theatre.note(words);
    });
    addMenu(dialog, item);
    theatre.tap(Vec2(10, 10));
    CHECK(theatre.read() == words);
}

TEST_CASE("one node may serve as several images of an item") {
    Theatre theatre;
    Node* image = picture(80, 40);
    image->setAnchorPoint(Vec2(0.5f, 0.5f));
    image->setPosition(3, 4);
    MenuItemSprite* item = MenuItemSprite::create(image, image, image);
    theatre.scene->addChild(item);
    CHECK(item->getChildrenCount() == 1);
    CHECK(item->getContentSize() == Size(80, 40));
    CHECK(image->getAnchorPoint() == Vec2());
    CHECK(image->getPosition() == Vec2(3, 4));
    // Normal and selected image are the same node: hiding the one after showing the other would
    // make it vanish.
    item->selected();
    CHECK(image->isVisible());
    item->unselected();
    item->setEnabled(false);
    CHECK(image->isVisible());

    Node* other = picture(10, 10);
    // An image leaves the item when its last role is gone: here it still serves as selected and
    // disabled image, and goes once both are replaced below.
    item->setNormalImage(other);
    CHECK(image->getParent() == item); // still the other two
    item->setSelectedImage(other);
    item->setDisabledImage(nullptr);
    CHECK(image->getParent() == nullptr);
    CHECK(item->getChildrenCount() == 1);
    CHECK(other->isVisible());
}

TEST_CASE("an item shows the image of its state, else the normal one") {
    Theatre theatre;
    Node* normal = picture(1, 1);
    Node* pressed = picture(1, 1);
    MenuItemSprite* item = MenuItemSprite::create(normal, pressed);
    CHECK(normal->isVisible());
    CHECK_FALSE(pressed->isVisible());
    item->selected();
    CHECK(pressed->isVisible());
    CHECK_FALSE(normal->isVisible());
    item->setEnabled(false);
    CHECK(normal->isVisible());
    CHECK(MenuItemImage::create("", "")->getChildrenCount() == 0);
}

TEST_CASE("a scroll view drags, glides, stays in range, and leaves touches to others") {
    Theatre theatre;
    struct Counter : ScrollViewDelegate {
        void scrollViewDidScroll(ScrollView*) override { ++scrolls; }
        void scrollViewDidZoom(ScrollView*) override { ++zooms; }
        int scrolls = 0, zooms = 0;
    } counter;
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "behind", true, true), theatre.scene);
    ScrollView* view = ScrollView::create(Size(200, 200));
    theatre.scene->addChild(view);
    view->setDelegate(&counter);
    // On a scroll view this sets the size of the container, not of the view, which stays 200 by
    // 200. The lowest offset is view less content: 200 - 1000 = -800 and 200 - 600 = -400; the
    // highest is 0.
    view->setContentSize(Size(1000, 600));
    Node* child = Node::create();
    view->addChild(child);
    CHECK(child->getParent() == view->getContainer());
    CHECK(view->getContentSize() == Size(200, 200));
    CHECK(view->minContainerOffset() == Vec2(-800, -400));

    view->setBounceable(false);
    // Without bouncing an offset is cut to the range at once: -900 becomes -800 and 50 becomes 0.
    // The delegate hears of one scroll for the one call.
    view->setContentOffset(Vec2(-900, 50));
    CHECK(view->getContentOffset() == Vec2(-800, 0));
    CHECK(counter.scrolls == 1);

    SUBCASE("drag and glide") {
        view->setContentOffset(Vec2(-400, -200));
        // The content follows the finger from -400 to -350; the check allows for more, as the
        // glide may have begun.
        theatre.drag(Vec2(100, 100), Vec2(150, 100), 5);
        CHECK(theatre.read().rfind("behind", 0) == 0); // claimed without swallowing
        CHECK(view->getContentOffset().x >= -350);
        CHECK(view->getContentOffset().y == -200);
        theatre.run(60);
        CHECK(view->getContentOffset().x > -300);
        const Vec2 rest = view->getContentOffset();
        theatre.run();
        CHECK(view->getContentOffset() == rest);
    }
    SUBCASE("a tap doesn't move it, nor does a touch outside or one while it is off") {
        // The first moves too little, the second starts beyond the view's 200, the third comes
        // while touches are off. They all go right from the lowest offset, so one that was heeded
        // would show.
        theatre.drag(Vec2(100, 100), Vec2(103, 102), 2);
        theatre.drag(Vec2(300, 100), Vec2(400, 100), 2);
        view->setTouchEnabled(false);
        theatre.drag(Vec2(100, 100), Vec2(180, 100), 2);
        CHECK(view->getContentOffset() == Vec2(-800, 0));
    }
    SUBCASE("beyond its range it comes back") {
        view->setBounceable(true);
        theatre.drag(Vec2(100, 100), Vec2(50, 100), 3);
        CHECK(view->getContentOffset().x < -800);
        theatre.run(90);
        CHECK(view->getContentOffset() == Vec2(-800, 0));
    }
    SUBCASE("also when a finger rests on it on the way") {
        view->setBounceable(true);
        view->setContentOffset(Vec2(-850, 0));
        // Starts the way back from -850, so that the finger lands in the middle of it. The finger
        // holds the content out of range without moving, and letting go has to send it back again.
        view->setContentOffset(Vec2(-800, 0), true);
        theatre.run(2);
        theatre.drag(Vec2(100, 100), Vec2(100, 100), 3);
        CHECK(view->getContentOffset().x < -800);
        theatre.run(30);
        CHECK(view->getContentOffset() == Vec2(-800, 0));
    }
    SUBCASE("two fingers zoom about their middle") {
        view->setMinScale(0.5f);
        view->setMaxScale(2);
        view->setContentOffset(Vec2(-400, -200));
        const Vec2 seen = view->getContainer()->convertToNodeSpace(Vec2(100, 100));
        // The distance grows from 40 to 60, so the scale becomes 1.5. With one finger moved the
        // middle is at 95 instead of 100, for which the tolerance leaves room. The range grows
        // with the scale: 200 - 1000 * 1.5 = -1300.
        theatre.director->touchDown(0, Vec2(80, 100));
        theatre.director->touchDown(1, Vec2(120, 100));
        theatre.run();
        theatre.director->touchMove(0, Vec2(70, 100));
        theatre.director->touchMove(1, Vec2(130, 100));
        theatre.run();
        CHECK(view->getZoomScale() == doctest::Approx(1.5));
        CHECK(view->getContainer()->convertToNodeSpace(Vec2(100, 100)).distance(seen) < 6);
        CHECK(view->minContainerOffset().x == doctest::Approx(-1300));
        CHECK(counter.zooms > 0);
        view->setZoomScale(9);
        CHECK(view->getZoomScale() == 2);
    }
    SUBCASE("the mouse wheel zooms too, and presses no button") {
        // At offset -800 the button at 900 lies right under the wheel at 100. Two steps of the
        // wheel give 1.1 * 1.1 = 1.21.
        addMenu(view, Button::create(theatre, Vec2(900, 100)))->setSwallowTouches(false);
        view->setMaxScale(2);
        theatre.director->wheel(Vec2(100, 100), 2);
        theatre.run();
        CHECK(view->getZoomScale() == doctest::Approx(1.21));
        CHECK(theatre.read().find("activate") == std::string::npos);
    }
    SUBCASE("what can't be zoomed scrolls with the wheel, unless a layer in front takes touches") {
        // Equal limits rule out zooming, so a step of the wheel moves the content by 100 instead:
        // -1 takes y from -200 to -100. A step of 1 would take it back, but the layer in front
        // holds it off.
        view->setMinScale(1);
        view->setMaxScale(1);
        view->setContentOffset(Vec2(-400, -200));
        theatre.director->wheel(Vec2(100, 100), -1);
        theatre.run();
        CHECK(view->getContentOffset() == Vec2(-400, -100));
        Layer* front = Layer::create();
        front->setTouchEnabled(true);
        theatre.scene->addChild(front);
        theatre.director->wheel(Vec2(100, 100), 1);
        theatre.run();
        CHECK(view->getContentOffset() == Vec2(-400, -100));
    }
    SUBCASE("with animation") {
        view->setContentOffset(Vec2(-100, -100), true);
        CHECK(view->getContentOffset() == Vec2(-800, 0));
        theatre.run(10);
        CHECK(view->getContentOffset() == Vec2(-100, -100));
    }
    SUBCASE("content that is no larger stays") {
        view->setContentSize(Size(100, 600));
        // The offset of -800 belongs to the larger content. A width of 100 in 200 leaves nothing
        // to scroll sideways, while y may go from 0 down to -400.
        view->setContentOffset(Vec2());
        theatre.drag(Vec2(100, 100), Vec2(50, 50), 5);
        CHECK(view->getContentOffset().x == 0);
        CHECK(view->getContentOffset().y < 0);
    }
}

TEST_CASE("a slider follows the finger through its virtual setter") {
    Theatre theatre;
    struct Volume : Slider {
        // Records the value as passed, not as kept, so 70 is seen while getValue() gives 1.
        void setValue(float value) override { Slider::setValue(value), seen.push_back(value); }
        void onTouchEnded(Touch* touch, Event* event) override { Slider::onTouchEnded(touch, event), ++ends; }
        std::vector<float> seen;
        int ends = 0;
    };
    const auto plain = [](float width, float height) {
        Sprite* sprite = Sprite::create();
        sprite->setTextureRect(Rect(0, 0, width, height));
        return sprite;
    };
    auto* slider = createObject<Volume>(plain(200, 20), plain(200, 20), plain(40, 40));
    theatre.scene->addChild(slider);
    // The track starts at 100 and is 200 long, so a touch at x gives (x - 100) / 200: 150 is 0.25,
    // 200 is 0.5 and 300 is 1. The thumb's middle runs from end to end; its width doesn't shorten
    // the track.
    slider->setAnchorPoint(Vec2(0, 0.5f));
    slider->setPosition(100, 500);
    slider->setValue(70);
    CHECK(slider->getValue() == 1);
    CHECK(slider->seen.back() == 70);
    slider->seen.clear();

    theatre.director->touchDown(0, Vec2(150, 500));
    theatre.director->touchMove(0, Vec2(200, 510));
    theatre.run();
    CHECK(slider->seen == std::vector<float>{0.25f, 0.5f});
    CHECK(slider->getThumb()->convertToWorldSpaceAR(Vec2()) == Vec2(200, 500));
    CHECK(slider->getProgress()->getContentSize().width == 100);
    theatre.director->touchUp(0);
    theatre.tap(Vec2(300, 500)); // without a move
    CHECK(slider->ends == 2);
    CHECK(slider->getValue() == 1);

    // The maximum goes first, since a minimum of 10 would stand above the old maximum of 1. The
    // value is then lifted to 10, and a touch at a quarter gives 10 + 0.25 * 40 = 20.
    slider->setMaximumValue(50);
    slider->setMinimumValue(10);
    CHECK(slider->getValue() == 10);
    CHECK(slider->getThumb()->convertToWorldSpaceAR(Vec2()) == Vec2(100, 500));
    theatre.tap(Vec2(150, 500));
    CHECK(slider->getValue() == 20);
    CHECK(slider->getProgress()->getContentSize().width == 50);
}

TEST_CASE("an edit box takes what is typed, as much as it may hold") {
    Theatre theatre;
    struct Form : EditBoxDelegate {
        explicit Form(Theatre& theatre) : theatre(theatre) {}
        void editBoxEditingDidBegin(EditBox*) override { theatre.note("begin"); }
        void editBoxEditingDidEnd(EditBox*) override { theatre.note("end"); }
        void editBoxTextChanged(EditBox*, const std::string& text) override { theatre.note(text); }
        void editBoxReturn(EditBox*) override { theatre.note("return"); }
        Theatre& theatre;
    } form(theatre);
    EditBox* box = EditBox::create(Size(300, 50), nullptr);
    Node* page = Node::create();
    page->addChild(box);
    theatre.scene->addChild(page);
    box->setPosition(300, 500);
    box->setDelegate(&form);
    // The focus is static, so a box from an earlier test must have let go of it.
    CHECK(TextInputReceiver::getFocused() == nullptr);
    theatre.tap(Vec2(300, 500));
    REQUIRE(TextInputReceiver::getFocused() == box);
    CHECK(theatre.read() == "begin");

    SUBCASE("characters are counted, not bytes") {
        box->setMaxLength(3);
        // Four characters of three bytes each in UTF-8; three are kept. The x finds the box full
        // and brings no note, and one deleteBackward() takes a whole character.
        box->insertText("ミレーヌ");
        CHECK(box->getText() == "ミレー");
        box->insertText("x");
        box->deleteBackward();
        CHECK(theatre.read() == "ミレー, ミレ");
        box->confirm();
        CHECK(theatre.read() == "end, return");
    }
    SUBCASE("numbers only") {
        box->setInputMode(EditBox::InputMode::NUMERIC);
        box->setMaxLength(12);
        // Letters and the space are dropped and wide digits become plain ones: 1234567. The
        // composition adds 8901234, of which five digits fit into the 12.
        box->insertText("12a34 ５６7");
        box->setComposition("８９あ01234");
        theatre.tap(Vec2(300, 700));
        CHECK(box->getText() == "123456789012");
    }
    SUBCASE("a tap elsewhere ends it; the text stays") {
        box->insertText("abc");
        // A composition is told to the delegate like typed text, and ending the edit keeps it. A
        // tap elsewhere gives "end" without the "return" that confirm() adds.
        box->setComposition("み");
        theatre.tap(Vec2(300, 700));
        CHECK(TextInputReceiver::getFocused() == nullptr);
        CHECK(theatre.read() == "abc, abcみ, end");
        CHECK(box->getText() == "abcみ");
    }
    SUBCASE("it keeps working while its parent moves, and lets go when it is gone") {
        Node* elsewhere = Node::create();
        theatre.scene->addChild(elsewhere);
        page->moveTo(elsewhere);
        theatre.run();
        CHECK(box->isEditing());
        page->removeFromParent();
        theatre.run(2);
        CHECK(TextInputReceiver::getFocused() == nullptr);
    }
}
