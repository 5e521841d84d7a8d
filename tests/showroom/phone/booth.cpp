/*
 * Lays out a booth with a wallpaper, a picture, a title and a counter that carries a message board
 * and a two-column menu of buttons. Whatever sits on the counter is placed relative to it, so
 * moving that one node makes room for an exhibit and takes the board, words and buttons along.
 * build() must succeed before the other methods are called, because they use the nodes it creates.
 */
#include "tests/showroom/phone/booth.h"

#include "engine/engine.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

namespace {

constexpr float kMiddle = 320, kCounterTop = 960;
constexpr int kBoardHeight = 200;
const Size kButton(260, 76);
constexpr float kGap = 20;

Label* createCaption(const std::string& text, float size) {
    Label* caption = Label::createWithTTF(text, kFontFile, size);
    caption->enableOutline(Color4B(170, 50, 85), 3);
    return caption;
}

Node* createPlate(Size size, Color3B tint) {
    // The rectangle marks the part of the picture that stretches; the corners around it keep their
    // size at any plate size.
    Node* plate = NineSliceSprite::createWithSpriteFrameName("tap1.png", Rect(24, 22, 152, 6));
    plate->setContentSize(size);
    plate->setColor(tint);
    return plate;
}

} // namespace

bool Booth::build(const std::string& heading, const std::string& firstWords) {
    if (!BaseLayer::init()) return false;
    SpriteFrameCacheManager::getInstance(); // brings the common sheets
    Sprite* wallpaper = Sprite::create("image/bg/base/bg_main.png");
    wallpaper->setAnchorPoint(Vec2());
    addChild(wallpaper, -1);

    friends_ = Sprite::create("image/ui/img_titlemain_01.png");
    friends_->setScale(0.7f);
    friends_->setPosition(kMiddle, 220);
    addChild(friends_);

    Label* title = createCaption(heading, 48);
    title->setPosition(kMiddle, 1045);
    addChild(title);

    counter_ = Node::create();
    counter_->setPosition(kMiddle, kCounterTop);
    addChild(counter_);
    Node* board = EnviromentUtils::createPopupBackGroundMini(kBoardHeight);
    board->setPosition(-board->getContentSize().width / 2, -kBoardHeight);
    counter_->addChild(board);
    words_ = Label::createWithTTF(firstWords, kFontFile, 28, Size(490, 0), TextHAlignment::CENTER);
    words_->setColor(kTextColor);
    // The counter's origin is the top of the board, so y is negative: -200 / 2 - 5 = -105, just
    // below the board's middle. The menu starts at -220, a gap of 20 under the board.
    words_->setPosition(0, -kBoardHeight / 2 - 5);
    counter_->addChild(words_);
    menu_ = Menu::create();
    menu_->setPosition(0, -kBoardHeight - kGap);
    counter_->addChild(menu_);
    return true;
}

void Booth::addButton(const std::string& caption, std::function<void()> action) {
    const Handler click = createMenuCallBack(
        BUTTON_DECIDE, [action](Ref*) { action(); }, true);
    auto* button =
        MenuItemSprite::create(createPlate(kButton, kWhite), createPlate(kButton, Color3B(210, 210, 210)), click);
    Label* label = createCaption(caption, 27);
    label->setPosition(kButton.width / 2, kButton.height / 2);
    button->addChild(label, 1);
    // The count is taken before the button is added, so it is the button's own index. Integer
    // division gives the row and the remainder the column: index 0 lands at (-140, -48), index 1
    // at (140, -48) and index 2 at (-140, -144).
    const int place = int(menu_->getChildren().size());
    button->setPosition((place % 2 - 0.5f) * (kButton.width + kGap), -(place / 2 + 0.5f) * (kButton.height + kGap));
    menu_->addChild(button);
}

void Booth::addExhibit(Node* exhibit) {
    const Size size = exhibit->getContentSize();
    // The exhibit's top stays at 980 whatever its height, and the counter moves down to match.
    // With a height of 300 the exhibit starts at y 680 and the counter's top is at 660, which
    // leaves a gap of 20. The size is read once, so an exhibit must have its final size before it
    // is added.
    exhibit->setPosition(kMiddle - size.width / 2, kCounterTop + kGap - size.height);
    addChild(exhibit);
    friends_->setVisible(false);
    counter_->setPositionY(kCounterTop - size.height);
}

void Booth::say(const std::string& text) { words_->setString(text); }
