/*
 * Wraps the engine's classes in subclasses that note their overridden calls, then lets the engine
 * run and looks for those notes. A test first creates a Play, which sets the shared pointer that
 * note(), CHECK_HEARD and the check functions go through; no call may be noted before that. The
 * wrappers for nodes and touches call their base as well, so the engine's own work goes on.
 * Reading the diary empties it, so a call counts only if it came after the last read.
 */
#include "theatre.h"

// The game derives from nearly every class of the engine. Here each of them is derived from once, and
// every call that the game's classes override has to arrive.

namespace {

Theatre* theatre = nullptr;

void note(const char* what) { theatre->note(what); }

// Anything that has `note` in it, however often it came.
bool heard(const std::string& diary, const std::string& what) {
    // Commas on both sides keep whole notes apart: "update" isn't found within
    // "updateDisplayedOpacity", and the first and last notes match like the others.
    return (", " + diary + ",").find(", " + what + ",") != std::string::npos;
}

// Asks for the calls in no particular order. As a macro it lets a failed check name the line of
// the test. The diary is read once, so a second use in a row sees later notes only.
#define CHECK_HEARD(...)                                                                                               \
    do {                                                                                                               \
        const std::string diary = theatre->read();                                                                     \
        CAPTURE(diary);                                                                                                \
        for (const char* call : {__VA_ARGS__}) CHECK_MESSAGE(heard(diary, call), call);                                \
    } while (false)

struct Play : Theatre {
    Play() { theatre = this; }
};

// Overriding setPosition(float, float) hides the Vec2 overload, and the using declaration brings
// it back for calls on the derived type. The Vec2 form has to end in the virtual one: checkLife()
// passes a Vec2 and expects the note.
template <class Base>
struct OnStage : Base {
    using Base::setPosition;
    void onEnter() override { Base::onEnter(), note("onEnter"); }
    void onEnterTransitionDidFinish() override {
        Base::onEnterTransitionDidFinish(), note("onEnterTransitionDidFinish");
    }
    void onExitTransitionDidStart() override { Base::onExitTransitionDidStart(), note("onExitTransitionDidStart"); }
    void onExit() override { Base::onExit(), note("onExit"); }
    void update(float dt) override { Base::update(dt), note("update"); }
    void visit() override { Base::visit(), note("visit"); }
    void pause() override { Base::pause(), note("pause"); }
    void resume() override { Base::resume(), note("resume"); }
    void cleanup() override { Base::cleanup(), note("cleanup"); }
    void setPosition(float x, float y) override { Base::setPosition(x, y), note("setPosition"); }
    void setContentSize(Size size) override { Base::setContentSize(size), note("setContentSize"); }
    void setAnchorPoint(Vec2 anchor) override { Base::setAnchorPoint(anchor), note("setAnchorPoint"); }
    void setVisible(bool visible) override { Base::setVisible(visible), note("setVisible"); }
    void setOpacity(uint8_t opacity) override { Base::setOpacity(opacity), note("setOpacity"); }
    void updateDisplayedOpacity(uint8_t opacity) override {
        Base::updateDisplayedOpacity(opacity), note("updateDisplayedOpacity");
    }
};

template <class Base>
struct Touched : OnStage<Base> {
    // The comma returns the base's answer, which decides whether the later calls for this touch
    // come at all. The note therefore stands first here.
    bool onTouchBegan(Touch* touch, Event* event) override {
        return note("onTouchBegan"), Base::onTouchBegan(touch, event);
    }
    void onTouchMoved(Touch* touch, Event* event) override { Base::onTouchMoved(touch, event), note("onTouchMoved"); }
    void onTouchEnded(Touch* touch, Event* event) override { Base::onTouchEnded(touch, event), note("onTouchEnded"); }
    void onTouchCancelled(Touch* touch, Event* event) override {
        Base::onTouchCancelled(touch, event), note("onTouchCancelled");
    }
    void setTouchEnabled(bool enabled) override { Base::setTouchEnabled(enabled), note("setTouchEnabled"); }
};

Sprite* plain(float width, float height) {
    Sprite* sprite = Sprite::create();
    sprite->setTextureRect(Rect(0, 0, width, height));
    return sprite;
}

// A whole life on stage, through pointers to the base.
void checkLife(Node* node) {
    theatre->read();
    theatre->scene->addChild(node);
    node->scheduleUpdate();
    theatre->run();
    node->pause();
    node->resume();
    node->setPosition(Vec2(10, 10));
    node->setContentSize(Size(100, 100));
    node->setAnchorPoint(Vec2());
    node->setVisible(true);
    node->setOpacity(200);
    CHECK_HEARD("onEnter", "onEnterTransitionDidFinish", "update", "visit", "pause", "resume", "setPosition",
                "setContentSize", "setAnchorPoint", "setVisible", "setOpacity", "updateDisplayedOpacity");
    // The diary was emptied just before, so these three calls have to come from the removal. The
    // node may be freed by it and isn't used again.
    node->removeFromParent();
    CHECK_HEARD("onExitTransitionDidStart", "onExit", "cleanup");
}

void checkTouches(Node* node, Vec2 place) {
    theatre->scene->addChild(node);
    theatre->read();
    // The drag gives began, moved and ended; a second touch is put down to be cancelled. The node
    // must take the touch at this place, or the later calls would not come.
    theatre->drag(place, place + Vec2(20, 0), 2);
    theatre->director->touchDown(0, place);
    theatre->director->touchCancel(0);
    theatre->run();
    CHECK_HEARD("onTouchBegan", "onTouchMoved", "onTouchEnded", "onTouchCancelled");
    node->removeFromParent();
}

} // namespace

TEST_CASE("nodes of every kind") {
    Play play;
    checkLife(createObject<OnStage<Node>>());
    checkLife(createObject<OnStage<Layer>>());
    checkLife(createObject<OnStage<ColorLayer>>());
    checkLife(createObject<OnStage<Scene>>());
    checkLife(createObject<OnStage<Sprite>>());
    checkLife(createObject<OnStage<Menu>>());
    checkLife(createObject<OnStage<ScrollView>>());
    checkLife(createObject<OnStage<Slider>>(plain(9, 9), plain(9, 9), plain(9, 9)));
    checkLife(createObject<OnStage<ClippingNode>>());
    checkLife(createObject<OnStage<DrawNode>>());
    checkLife(createObject<OnStage<Widget>>());
}

TEST_CASE("layers, menus, scroll views and sliders are touched through their virtuals") {
    Play play;
    // The RefPtrs keep both layers alive: the second has no parent yet while the frames for the
    // first are run. Only the layers are switched on for touches; the menu, scroll view and slider
    // below take them as created.
    for (const RefPtr<Layer>& layer :
         {RefPtr<Layer>(createObject<Touched<Layer>>()), RefPtr<Layer>(createObject<Touched<ColorLayer>>(Color4B()))}) {
        layer->setTouchEnabled(true);
        CHECK_HEARD("setTouchEnabled");
        checkTouches(layer, Vec2(100, 100));
    }
    auto* menu = createObject<Touched<Menu>>();
    menu->setPosition(Vec2());
    // A menu takes a touch only where it has an item. This one is 200 wide with its middle at the
    // origin, so it reaches to 100 and holds the drag from 50 to 70.
    menu->addChild(MenuItemSprite::create(plain(200, 200), nullptr));
    checkTouches(menu, Vec2(50, 50));
    checkTouches(createObject<Touched<ScrollView>>(), Vec2(50, 50));
    auto* slider = createObject<Touched<Slider>>(plain(200, 200), plain(200, 200), plain(9, 9));
    slider->setPosition(Vec2(100, 100));
    checkTouches(slider, Vec2(50, 50));
}

TEST_CASE("a menu is built through its virtual, an item pressed through its own") {
    Play play;
    struct List : Menu {
        // Has to be called while createObject() builds the list. A virtual call from Menu's
        // constructor wouldn't reach this override, so the set-up must happen on the constructed
        // object.
        bool initWithArray(const std::vector<MenuItem*>& items) override {
            return note("initWithArray"), Menu::initWithArray(items);
        }
    };
    struct Button : MenuItemSprite {
        void selected() override { MenuItemSprite::selected(), note("selected"); }
        void unselected() override { MenuItemSprite::unselected(), note("unselected"); }
        void activate() override { MenuItemSprite::activate(), note("activate"); }
        void setEnabled(bool enabled) override { MenuItemSprite::setEnabled(enabled), note("setEnabled"); }
        void update(float) override { note("update"); }
    };
    List* list = createObject<List>();
    list->setPosition(Vec2());
    auto* button = createObject<Button>(plain(100, 100), nullptr, nullptr, nullptr);
    button->setEnabled(true);
    button->scheduleUpdate();
    list->addChild(button);
    play.scene->addChild(list);
    play.tap(Vec2(20, 20));
    CHECK_HEARD("initWithArray", "selected", "unselected", "activate", "setEnabled", "update");
}

TEST_CASE("a scroll view's glide belongs to its subclass") {
    Play play;
    struct Map : ScrollView {
        void deaccelerateScrolling(float dt) override {
            ScrollView::deaccelerateScrolling(dt), note("deaccelerateScrolling");
        }
    };
    Map* map = createObject<Map>(Size(200, 200), nullptr);
    // With 900 in a view of 200 the offset may go from 0 down to -700, so a drag by -60 both ways
    // has room. Letting go starts the glide, and the extra frame gives it a step.
    map->setContentSize(Size(900, 900));
    play.scene->addChild(map);
    play.drag(Vec2(100, 100), Vec2(40, 40), 3);
    play.run();
    CHECK_HEARD("deaccelerateScrolling");
}

TEST_CASE("a widget with an input method's delegate") {
    Play play;
    // The delegate is a second base with its own virtuals, so a pointer to it usually differs from
    // the one to the widget. The keyboard calls go through that pointer and have to land in Box.
    struct Box : OnStage<Widget>, InputMethodDelegate {
        std::string getDescription() const override { return "Box"; }
        void keyboardWillShow(KeyboardInfo&) override { note("keyboardWillShow"); }
        void keyboardDidHide(KeyboardInfo&) override { note("keyboardDidHide"); }
    };
    Box* box = createObject<Box>();
    box->setContentSize(Size(100, 100));
    box->setTouchEnabled(true);
    box->addTouchEventListener([](Ref* sender, Widget::TouchEventType type) {
        if (int(type) == 2) note(static_cast<Widget*>(sender)->getDescription().c_str());
    });
    play.scene->addChild(box);
    play.tap(Vec2(20, 20));
    KeyboardInfo info;
    InputMethodDelegate* delegate = box;
    delegate->keyboardWillShow(info);
    delegate->keyboardDidHide(info);
    CHECK_HEARD("Box", "keyboardWillShow", "keyboardDidHide");
}

namespace {

template <class Base>
struct OwnAction : Base {
    void startWithTarget(Node* target) override { Base::startWithTarget(target), note("startWithTarget"); }
    void step(float dt) override { Base::step(dt), note("step"); }
    void update(float t) override { Base::update(t), note("update"); }
    bool isDone() const override { return note("isDone"), Base::isDone(); }
    void stop() override { Base::stop(), note("stop"); }
    // The game's own actions have no copies.
    Base* clone() const override { return note("clone"), nullptr; }
    Base* reverse() const override { return note("reverse"), nullptr; }
};

// One that lasts three frames whatever it derives from, as the story's typewriter does.
template <class Base>
struct Lasting : OwnAction<Base> {
    // Calls the engine's step, not OwnAction's, which would note the same step twice.
    void step(float dt) override { Base::step(dt), ++steps, note("step"); }
    // Leaves the base's answer out, so duration and target don't matter. It is true just after the
    // third step, so it must be asked after each one; as steps is never set back, an object serves
    // for one run.
    bool isDone() const override { return note("isDone"), steps == 3; }
    int steps = 0;
};

// Constructs and nothing more, so a duration or target has to be set by the caller. The new
// reference goes to the pool, so a node or a RefPtr must take hold of the action before the pool
// is drained.
template <class T>
T* fresh() {
    T* action = new T;
    action->autorelease();
    return action;
}

void checkAction(Action* action, std::vector<const char*> calls) {
    Node* node = Node::create();
    theatre->scene->addChild(node);
    node->runAction(action);
    // runAction() has already started the action, and that note is thrown away here. So
    // startWithTarget is asked for only with the sequence, which starts its parts during the
    // frames.
    theatre->read();
    theatre->run(4);
    const std::string diary = theatre->read();
    CAPTURE(diary);
    for (const char* call : calls) CHECK_MESSAGE(heard(diary, call), call);
    CHECK(node->getNumberOfRunningActions() == 0);
}

} // namespace

TEST_CASE("actions of every kind") {
    Play play;
    // The lists differ by kind: Action and Follow aren't asked for update(), while the instant and
    // timed ones are.
    checkAction(fresh<OwnAction<Action>>(), {"step", "isDone", "stop"});
    checkAction(fresh<OwnAction<ActionInstant>>(), {"step", "update", "isDone", "stop"});
    checkAction(fresh<Lasting<ActionInstant>>(), {"step", "update", "isDone", "stop"});
    auto* interval = fresh<OwnAction<ActionInterval>>();
    interval->initWithDuration(0.05f);
    checkAction(interval, {"step", "update", "isDone", "stop"});
    auto* scale = fresh<OwnAction<ScaleTo>>();
    scale->ScaleTo::initWithDuration(0.05f, 2, 2);
    checkAction(scale, {"step", "update", "isDone", "stop"});
    auto* follow = fresh<Lasting<Follow>>();
    follow->initWithTarget(play.scene, Rect());
    checkAction(follow, {"step", "isDone", "stop"});

    // Inside of a sequence just the same, one after the other.
    auto* first = fresh<Lasting<ActionInstant>>();
    auto* second = fresh<OwnAction<ActionInterval>>();
    second->initWithDuration(0);
    // Held by a RefPtr since it is cloned after its run. Both parts return nullptr from clone(),
    // and the sequence has to give nullptr as well instead of a copy with a part left out.
    const RefPtr<Sequence> sequence = Sequence::create(first, second);
    checkAction(sequence, {"startWithTarget", "step", "isDone", "stop"});
    CHECK(sequence->clone() == nullptr);
    CHECK_HEARD("clone");
}

TEST_CASE("events, pictures and frames carry more in their subclasses") {
    Play play;
    struct LoadFinished : EventCustom {
        LoadFinished() : EventCustom("load") {}
        int atlas = 7;
    };
    struct Plain : Ref {};
    struct NamedImage : Image {};
    struct LateFrame : SpriteFrame {};
    // A copy made as EventCustom would lose atlas and fail the cast, so the note proves that the
    // subclass came through whole.
    play.dispatcher->addCustomEventListener("load", [](EventCustom* event) {
        const auto* loaded = dynamic_cast<LoadFinished*>(event);
        if (loaded && loaded->atlas == 7) note("load finished");
    });
    LoadFinished event;
    play.dispatcher->dispatchEvent(&event);
    CHECK_HEARD("load finished");

    // adopt() takes over the reference that new has given, without adding one, so the image goes
    // when the RefPtr does.
    const auto image = RefPtr<NamedImage>::adopt(new NamedImage);
    image->setFilePath("a.png");
    CHECK(image->getFilePath() == "a.png");
    LateFrame* frame = createObject<LateFrame>(nullptr, Rect(0, 0, 3, 4), false, Vec2(), Size(5, 6));
    Sprite* sprite = Sprite::createWithSpriteFrame(frame);
    CHECK(dynamic_cast<LateFrame*>(sprite->getSpriteFrame()) == frame);
    CHECK(sprite->getContentSize() == Size(5, 6));

    struct Adapter : std::string, Ref {}; // counted as a second base
    // Ref is the second base, so this pointer needn't lead to the start of the object. The cast
    // has to find its way back, and release() drops the only reference, so the delete must reach
    // Adapter's destructor.
    Ref* adapter = new Adapter;
    CHECK(dynamic_cast<Adapter*>(adapter) != nullptr);
    adapter->release();
}

TEST_CASE("the application and the script engine") {
    Play play;
    struct Game : Application {
        void initGLContextAttrs() override { note("attributes"); }
        bool applicationDidFinishLaunching() override { return note("launch"), true; }
        void applicationDidEnterBackground() override { note("background"); }
        void applicationWillEnterForeground() override { note("foreground"); }
    } game;
    Application* app = Application::getInstance();
    // Constructing a Game has to register it as the instance. Otherwise the calls below would go
    // through a wrong pointer, so the test stops here.
    REQUIRE(app == &game);
    app->initGLContextAttrs();
    app->applicationDidFinishLaunching();
    app->applicationDidEnterBackground();
    app->applicationWillEnterForeground();
    CHECK_HEARD("attributes", "launch", "background", "foreground");

    struct Scripts : ScriptEngine {
        int getScriptType() override { return 1; }
        void removeScriptObjectByObject(Ref*) override { note("object removed"); }
        void removeScriptHandler(int) override {}
        int reallocateScriptHandler(int) override { return 0; }
        int executeString(const char*) override { return 0; }
        int executeScriptFile(const char*) override { return 0; }
        int executeGlobalFunction(const char*) override { return 0; }
        int sendEvent(ScriptEvent* event) override {
            note(event->kind == ScriptEvent::Kind::KEY ? event->name.c_str() : "menu click");
            return 0;
        }
        bool handleAssert(const char*) override { return false; }
        void setCalledFromScript(bool) override {}
        bool isCalledFromScript() override { return false; }
        int executeEventWithArgs(int, const std::vector<Ref*>&) override { return 0; }
        bool parseConfig(int, const std::string&) override { return false; }
    } scripts;
    play.director->setScriptEngine(&scripts);
    play.director->keyBack();
    play.director->keyMenu();
    play.run();
    MenuItem* item = createObject<MenuItem>(nullptr);
    item->activate(); // no script asked for it
    // Looks into the diary without emptying it, so the notes of the two keys are still there for
    // the last check.
    CHECK_FALSE(heard(play.diary, "menu click"));
    item->setScriptHandler(3);
    item->activate();
    // Nothing but the pool holds the item, so the drain below destroys it, and as it is known to
    // scripts the engine has to hear of it. The item can't be used after that.
    item->setKnownToScripts(true);
    FramePool::drain();
    CHECK_HEARD("backClicked", "menuClicked", "menu click", "object removed");
    // scripts is destroyed before play, so the director must let go of it first.
    play.director->setScriptEngine(nullptr);
}
