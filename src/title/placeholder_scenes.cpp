/*
 * Builds scrolling lists of numbered plates for two screens. Both go through `showRows`, which
 * makes one menu of rows, wraps it in a scroll view and puts that in the place of the list shown
 * before. The menu is handed back, so that a screen can lay further buttons over its rows and have
 * them scroll along.
 */
#include "title/placeholder_scenes.h"

#include "engine/engine.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

namespace {

constexpr int kListTag = 1;
constexpr float kRowPitch = 160;
constexpr Color3B kBlue{0, 0, 255}, kYellow{255, 255, 0}, kRed{255, 0, 0};

Sprite* createPlate(Size size, Color3B color, const std::string& text, float fontSize, Vec2 textPosition) {
    Sprite* plate = DrawManager::getInstance()->createSprite(size.width, size.height, color, 192, 0, nullptr);
    Label* label = Label::createWithSystemFont(text, "Arial", fontSize);
    label->setPosition(textPosition);
    plate->addChild(label);
    return plate;
}

MenuItem* addItem(Menu* menu, Sprite* plate, Vec2 corner, MenuItem::Callback tapped) {
    MenuItem* item = MenuItemSprite::create(plate, plate, std::move(tapped));
    item->setAnchorPoint(Anchor::kBottomLeft);
    item->setPosition(corner);
    menu->addChild(item);
    return item;
}

// Takes the place of the screen's list, scrolled to its top. Without `tapped` the rows can't be tapped.
Menu* showRows(Layer* screen, int count, Color3B color, const char* caption, MenuItem::Callback tapped) {
    Menu* menu = Menu::create();
    menu->setPosition(0, 0);
    for (int i = 0; i < count; ++i) {
        Sprite* plate = createPlate(Size(600, 140), color, formatText("%s %d", caption, i + 1), 48, Vec2(320, 60));
        // `tapped` is copied for each row and not moved, as the later rows and the test for null
        // still need it.
        addItem(menu, plate, Vec2(20, kRowPitch * i), tapped)->setEnabled(tapped != nullptr);
    }
    const float width = Director::getInstance()->getWinSize().width, height = kRowPitch * count;
    ScrollView* list = ScrollView::create(Size(width, 800));
    list->setDirection(ScrollView::Direction::VERTICAL);
    list->setContentSize(Size(width, height));
    list->getContainer()->addChild(menu);
    // The content hangs from its lower edge, so a list taller than the window needs a negative
    // offset to show its upper end: 10 rows are 1600 high, which gives 800 - 1600 = -800.
    list->setContentOffset(Vec2(0, 800 - height));
    list->setPositionY(160);
    // The tag finds the list of an earlier call; without this the new one would lie on top of it.
    screen->removeChildByTag(kListTag);
    screen->addChild(list, 1, kListTag);
    return menu;
}

} // namespace

Scene* NoticeScene::createScene() { return Scene::createWithScreen(create()); }

bool NoticeScene::init() {
    if (!Layer::init()) return false;
    showNewNotices();
    return true;
}

void NoticeScene::showNewNotices() {
    showRows(this, 10, kBlue, "お知らせ", [this](Ref* sender) { selectNewNoticeCallback(sender); });
}

void NoticeScene::showOldNotices() { showRows(this, 20, kYellow, "お知らせ", nullptr); }

Scene* PresentScene::createScene() { return Scene::createWithScreen(create()); }

bool PresentScene::init() {
    if (!Layer::init()) return false;
    showPresentList();
    return true;
}

void PresentScene::showPresentList() {
    static constexpr int kPresents = 10;
    Menu* menu = showRows(this, kPresents, kBlue, "プレゼント", nullptr);
    for (int i = 0; i < kPresents; ++i) {
        // Measured from the row's own corner at (20, 160 * i): for the second row that corner is
        // at y 160 and the button at y 248. The buttons come after the rows, which can't be tapped
        // themselves.
        addItem(menu, createPlate(Size(160, 60), kRed, "受け取る", 32, Vec2(80, 30)), Vec2(460, kRowPitch * i + 88),
                [this](Ref* sender) { getPresentCallback(sender); });
    }
}
