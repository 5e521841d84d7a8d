/*
 * Drags, flicks and pinches scroll views and lists with simulated fingers and compares places,
 * presses and the scroll bar with worked-out numbers. The fixtures put a view or list into the
 * running scene. Buttons write in the diary, which read() empties, so a check sees what happened
 * since the last one. Gliding and springing back take time, so seconds are run before the final
 * place is compared.
 */
#include "tests/ui/player.h"
#include "ui/enviroment_utils.h"
#include "ui/list/base_list_view.h"

namespace {

Sprite* plain(float width, float height) {
    Sprite* sprite = EnviromentUtils::createBlankSpriteWithSize(Size(width, height));
    sprite->setAnchorPoint(Vec2());
    return sprite;
}

// A window of 400 x 400 at (100, 100).
struct Scrolled : Player {
    XScrollView* open(int direction, Size content) {
        view = put(XScrollView::create(Rect(0, 0, 400, 400), plain(content.width, content.height)));
        view->setPosition(100, 100);
        view->setDirection(direction);
        return view;
    }
    Vec2 place() const { return view->getContainer()->getPosition(); }
    XScrollView* view = nullptr;
};

// Buttons of 200 x 80 in rows of 100, seen through a window 400 high.
struct ButtonList : BaseListView {
    bool init(int count, std::function<void(int)> pressed) {
        count_ = count, pressed_ = std::move(pressed);
        return BaseListView::init(400, 100);
    }
    using BaseListView::init;
    int getListItemCnt() override { return count_; }
    void createListItems() override {
        for (int i = 0; i < count_; ++i) {
            Sprite* look = plain(200, 80);
            auto* button = MenuItemSprite::create(look, look, [=, this](Ref*) { pressed_(i); });
            // Centres start at 345 and go down by 100: button 0 covers 305 to 385, button 1 covers
            // 205 to 285. The edge tests count from these.
            button->setPosition(320, 345 - 100 * i);
            menu_->addChild(button);
        }
    }
    MenuItem* item(int i) const { return static_cast<MenuItem*>(menu_->getChildren()[i].get()); }

    int count_ = 0;
    std::function<void(int)> pressed_;
};

// The same buttons, each in a row of its own.
struct ButtonRow : ListRow {
    bool init(XScrollView* list, std::function<void()> pressed) {
        if (!ListRow::init("image/ui/Showroom/Row.xml", list)) return false;
        Sprite* look = plain(200, 80);
        button = MenuItemSprite::create(look, look, [=](Ref*) { pressed(); });
        button->setPosition(320, getContentSize().height - 50);
        menu_->addChild(button);
        menu_->setPosition(0, 0);
        addChild(menu_);
        return true;
    }
    using ListRow::init;
    MenuItem* button = nullptr;
};

struct RowList : ButtonList {
    void createListItems() override {
        // The vector holds plain pointers and a rebuild comes through here again, so it starts
        // afresh to keep rows[i] the row of item i.
        rows.clear();
        for (int i = 0; i < count_; ++i) {
            rows.push_back(createObject<ButtonRow>(this, [=, this] { pressed_(i); }));
            addRow(rows.back(), 0);
        }
    }
    void refresh() override { createScrollView(); }
    std::vector<ButtonRow*> rows;
};

struct Listed : Player {
    ButtonList* open(int count) {
        return put(createObject<ButtonList>(count, [this](int i) { note(std::to_string(i)); }));
    }
};

} // namespace

TEST_CASE_FIXTURE(Scrolled, "a drag moves the container in its direction, a flick lets it glide") {
    // Five steps of 14 make 70 without a glide, kept to the allowed axes; an unknown direction
    // holds still, as do steps of half a point. In a glide each step is nine tenths of the one
    // before: 29 of them add up to 190.6.
    const struct {
        int direction;
        Vec2 step, way;
    } cases[] = {
        {XScrollView::VERTICAL, {14, 14}, {0, 70}},
        {XScrollView::HORIZONTAL, {14, 14}, {70, 0}},
        {XScrollView::BOTH, {-14, 14}, {-70, 70}},
        {XScrollView::NOWHERE, {30, 30}, {0, 0}},
        {-1, {30, 30}, {0, 0}},
        {XScrollView::VERTICAL, {0, 0.5f}, {0, 0}},
        // 100 by the finger, then 20 + 18 + 16.2 ... down to a step of 1
        {XScrollView::VERTICAL, {0, 20}, {0, 290.6f}},
        {XScrollView::HORIZONTAL, {20, 0}, {290.6f, 0}},
    };
    for (const auto& [direction, step, way] : cases) {
        Vec2 told;
        open(direction, Size(2000, 2000))->setMovedListener([&](Vec2 at) { told = at; });
        drag({300, 300}, step, 5);
        runSeconds(2);
        CAPTURE(direction);
        CHECK(place().distance(way) < 0.1f);
        CHECK(told == place());
        view->removeFromParent();
    }
}

TEST_CASE_FIXTURE(Scrolled, "beyond its ends the container follows less and less, and springs back") {
    open(XScrollView::VERTICAL, Size(400, 1000));
    down({300, 400});
    move({300, 380});
    move({300, 360});
    // The finger went 40 down but the container 30, as movement past its end at 0 is damped.
    CHECK(place().y == -30);
    up();
    runFrames(2);
    drag({300, 400}, {0, -40}, 1); // let go again while it still springs
    runSeconds(1);
    CHECK(place().y == 0);

    // The finger covers 300 and the flick the rest; the far end is 1000 - 400 = 600.
    drag({300, 150}, {0, 100}, 3);
    runSeconds(2);
    CHECK(place().y == 600);

    down({300, 200});
    move({300, 300});
    director->touchCancel(0);
    runSeconds(1);
    CHECK(place().y == 600);

    // A content of 100 fits into the window of 400, so the one place to rest is 0, even coming
    // from 600.
    view->setContainerSize(Size(400, 100));
    drag({300, 400}, {0, -5}, 2);
    runSeconds(1);
    CHECK(place().y == 0);
}

TEST_CASE_FIXTURE(Scrolled, "only touches in its window count; a drag leaves a mark until the next touch") {
    open(XScrollView::VERTICAL, Size(400, 1000));
    CHECK(getsThrough({90, 300}));
    drag({300, 300}, {0, 5}, 4);
    CHECK(view->getContainer()->getUserObject());
    // The scene's reference is the only one: neither the drag nor the mark may hold on to the
    // view.
    CHECK(view->getReferenceCount() == 1);
    CHECK_FALSE(getsThrough({490, 490}));
    CHECK_FALSE(view->getContainer()->getUserObject());
    view->setTouchable(false);
    CHECK(getsThrough({300, 300}));
}

TEST_CASE_FIXTURE(Scrolled, "two fingers zoom about their middle, within the limits") {
    const auto pinch = [&](float from, float to) {
        down({300 - from, 300}), down({300 + from, 300}, 1);
        move({300 - to, 300}), move({300 + to, 300}, 1);
        director->touchCancel(0), director->touchCancel(1), runFrames(); // lifted, they would flick
    };
    open(XScrollView::BOTH, Size(1000, 1000));
    pinch(50, 100);
    CHECK(view->getZoomScale() == 1);
    CHECK(place() == Vec2());
    view->setMaxScale(1.5f);
    // Both fingers start on one spot, a distance of 0 from which no ratio can be taken.
    pinch(0, 100);
    CHECK(view->getZoomScale() == 1);
    // From 100 to 300 apart would be threefold, but the limit is 1.5. The middle lies 200 inside
    // the window; that point moves to 200 * 1.5 = 300, so the container shifts by -100 to keep it
    // under the fingers.
    pinch(50, 150);
    CHECK(view->getZoomScale() == 1.5f);
    CHECK(place().distance({-100, -100}) < 0.1f);
}

TEST_CASE_FIXTURE(Scrolled, "a container given later, even the same, is cut only when clipping is on") {
    const auto isWhiteAt = [&](int x, int y) {
        director->drawFrame();
        // The capture begins with the top row of 1136, while y counts from the bottom; of a
        // pixel's 4 bytes the first, red, is read.
        return director->getRenderer()->capture()->getPixels()[((1135 - y) * 640 + x) * 4] == 255;
    };
    open(XScrollView::BOTH, Size(1000, 1000));
    runFrames();
    put(plain(50, 50)); // drawn afterwards, outside the window
    CHECK_FALSE(isWhiteAt(510, 300));
    // Handing the container over again drops the cut it had from the start: 510 lies 10 outside
    // the window and turns white.
    view->setContainer(view->getContainer());
    CHECK(isWhiteAt(510, 300));
    view->setClipping(true);
    CHECK(isWhiteAt(490, 300));
    CHECK_FALSE(isWhiteAt(510, 300));
    CHECK(isWhiteAt(20, 20));
}

TEST_CASE_FIXTURE(Scrolled, "a button in a scroll view lets the drag through, and lets go when it is one") {
    open(XScrollView::VERTICAL, Size(400, 1000));
    Sprite* look = plain(200, 200);
    Menu* menu = XScrollViewMenu::createWithArray({MenuItemSprite::create(look, look, [&](Ref*) { note("pressed"); })});
    menu->setPosition(200, 200);
    view->getContainer()->addChild(menu);
    // 20 points still count as a press, though the container follows; 21 do not. It ends at 20 +
    // 21 = 41.
    drag({300, 300}, {0, 10}, 2);
    CHECK(read() == "pressed");
    drag({300, 300}, {0, 7}, 3);
    CHECK(read() == "");
    CHECK(place().y == 41);

    // It rests while another finger zooms out and back.
    down({300, 300}), down({300, 500}, 1);
    move({300, 600}, 1), move({300, 500}, 1);
    up(), up(1);
    CHECK(read() == "");
}

TEST_CASE_FIXTURE(Player, "a finger that has moved the view, or rested meanwhile, leaves its buttons to the next") {
    Sprite* look = plain(200, 200);
    Menu* menu =
        put(XScrollViewMenu::createWithArray({MenuItemSprite::create(look, look, [&](Ref*) { note("pressed"); })}));
    menu->setPosition(300, 300);
    const struct {
        std::string what;
        Vec2 place, after;
        bool anotherMoves;
    } cases[] = {
        {"rests beside the button", {110, 110}, {110, 110}, true},
        {"rests on it", {250, 250}, {250, 250}, true},
        {"has dragged from it", {250, 250}, {250, 300}, false},
        {"has dragged beside it", {110, 110}, {110, 160}, false},
    };
    for (const auto& [what, place, after, anotherMoves] : cases) {
        CAPTURE(what);
        down(place), move(after);
        // The other finger moves 40, enough for a drag, while the first one stays put.
        if (anotherMoves) down({300, 500}, 1), move({340, 500}, 1), up(1);
        down({300, 300}, 1), move(after + Vec2(0, 1)), up(1); // no finger holds quite still
        CHECK(read() == "pressed");
        up();
        CHECK(read() == "");
    }
}

TEST_CASE_FIXTURE(Player, "while a finger drags the view from a button, the next one presses those outside") {
    const auto add = [&](auto* menu, Vec2 place) { put(menu)->setPosition(place); };
    const auto button = [&](const char* name) {
        Sprite* look = plain(200, 200);
        return MenuItemSprite::create(look, look, [=, this](Ref*) { note(name); });
    };
    add(XScrollViewMenu::createWithArray({button("inside")}), {300, 300});
    add(Menu::createWithItem(button("outside")), {300, 900});
    down({300, 300}), move({300, 350});
    down({300, 900}, 1), up(1);
    CHECK(read() == "outside");
    up();
    CHECK(read() == "");
}

TEST_CASE_FIXTURE(Listed, "a list's button fires unless the finger meant the list") {
    ButtonList* list = open(10);
    // 30 points along the list still press, 32 do not; both scroll, to 30 + 32 = 62. Sideways, 52
    // are too many as well, even with the finger still on the button.
    drag({320, 240}, {0, 10}, 3);
    CHECK(read() == "1");
    drag({320, 270}, {0, 8}, 4);
    CHECK(list->getScrollPosY() == 62);
    drag({260, 300}, {13, 0}, 4);
    CHECK(read() == "");

    list->setTouchRect(Rect(0, 0, 330, 400));
    // 340 lies on the button but outside the touch area; the drag begins inside it at 325 and ends
    // outside at 335. Neither may press.
    tap({340, 300});
    drag({325, 300}, {10, 0}, 1);
    CHECK(read() == "");
    tap({325, 300});
    CHECK(read() == "1");

    list->setEnabled(false);
    CHECK(getsThrough({325, 300}));
}

TEST_CASE_FIXTURE(Listed, "buttons within 20 points of an edge rest") {
    ButtonList* list = open(10);
    // Item 4 has its centre at y - 55: 19 when scrolled by 74, 21 by 76. Item 0 has it at 345 + y:
    // 379 by 34, 381 by 36, where the limit is 400 - 20 = 380.
    for (const auto& [y, item, enabled] : {std::tuple(74, 4, false), {76, 4, true}, {34, 0, true}, {36, 0, false}}) {
        list->setScrollPosY(y);
        runFrames();
        CHECK(list->item(item)->isEnabled() == enabled);
    }
}

TEST_CASE_FIXTURE(Listed, "a row's button rests near an edge and outside the window, also after a rebuild") {
    RowList* list = put(createObject<RowList>(10, [this](int i) { note(std::to_string(i)); }));
    // Scrolled by 34, the first button reaches up to 419: 390 is in the window, 410 is not. By 36
    // its centre, 381, is too near the edge. The last case taps row 1, which the scrolling before
    // must not have unlocked.
    const struct {
        float scrolled, tapped;
        const char* pressed;
    } cases[] = {{0, 345, "0"}, {34, 390, "0"}, {34, 410, ""}, {36, 390, ""}, {0, 345, "0"}, {0, 245, ""}};
    for (int round = 0; round < 2; ++round) {
        list->rows[1]->button->setEnabled(false); // locked by its row
        for (const auto& [scrolled, tapped, pressed] : cases) {
            list->setScrollPosY(scrolled);
            runFrames();
            tap({320, tapped});
            CAPTURE(scrolled);
            CHECK(read() == pressed);
        }
        // The rebuild makes new rows, so the lock is set anew at the start of each round.
        list->refresh();
    }
}

TEST_CASE_FIXTURE(Listed, "a list whose buttons went away under a finger still scrolls") {
    ButtonList* list = open(10);
    down({320, 240});
    // Held here so that the menu outlives its removal while the finger is still down on its
    // button.
    const RefPtr<Node> menu = list->item(0)->getParent();
    menu->removeFromParent();
    up();
    drag({50, 100}, {0, 10}, 5);
    CHECK(list->getScrollPosY() == 50);
}

TEST_CASE_FIXTURE(Listed, "the scroll bar shows while the list moves, and shrinks beyond its ends") {
    ButtonList* list = open(10); // 1010 high
    const Node* bar = all<NineSliceSprite>().at(0);
    const float length = 400 * 400 / 1010.f;
    const auto shows = [&](float y, float bottom, float height) {
        list->setScrollPosY(y);
        runFrames();
        return bar->isVisible() && bar->getPosition().distance({520, bottom}) < 0.1f &&
               std::abs(bar->getContentSize().height - height) < 0.1f;
    };
    runFrames();
    CHECK_FALSE(bar->isVisible());
    // 50 before the start the bar gives up 50 and keeps its top at 385. 710 is 100 past the end at
    // 1010 - 400 = 610, but three quarters of the length, about 119, remain, with the foot at 15.
    CHECK(shows(-50, 385 - (length - 50), length - 50));
    CHECK(shows(710, 15, length * 0.75f));
    // A resting finger keeps the bar visible, so it can be measured at the start and halfway,
    // where its centre is at 200.
    down({50, 200});
    CHECK(shows(0, 385 - length, length));
    CHECK(shows(305, 200 - length / 2, length));
    up();
    CHECK_FALSE(bar->isVisible());

    // The wheel has no finger to lift, so the bar goes by time: still there after 0.4 s, gone 0.2
    // s later.
    director->wheel({50, 200}, 1);
    runSeconds(0.4);
    CHECK(bar->isVisible());
    runSeconds(0.2);
    CHECK_FALSE(bar->isVisible());
}

TEST_CASE_FIXTURE(Listed, "a list that fits stands still; a long page scrolls") {
    ButtonList* list = open(3);
    drag({50, 100}, {0, 10}, 5);
    CHECK(list->getScrollPosY() == 0);
    CHECK(all<NineSliceSprite>().empty());
    list->showNoItemMessage(20);
    CHECK(PlayerScript::findText("まだ何もありません。")->getPosition() == Vec2(300, 200));

    Sprite* text = plain(100, 100);
    put(BaseListView2::create(640, 400, 1000, text, 600));
    drag({50, 100}, {0, 10}, 5);
    CHECK(text->convertToWorldSpace(Vec2()).y == 50);
    // The list that fits has no bar, as checked above, so the first one found is the page's.
    CHECK(all<NineSliceSprite>().at(0)->getPositionX() == 600);
}
