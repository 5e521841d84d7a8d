/*
 * Gives the walking figure an animated body and an area to tap, and adds the moves that its owner
 * asks for. The looping walk is the normal state. Other motions play once through playOnce, whose
 * callback has to bring the walk back.
 */
#include "caravan/top/pokkel.h"

#include "caravan/common.h"
#include "ui/draw_manager.h"

using namespace Caravan;

bool CaravanPokkel::init() {
    if (!WalkingFigure::init()) return false;
    Node* holder = Sprite::create();
    holder->setContentSize(getContentSize());
    holder->setPosition(kFigurePlace);
    addChild(holder);
    actor_ = createActorIn(holder, "image/caravan/minichara/ua0003.xml");
    actor_->setIsAutoCacheDelete(true);
    walk();

    Sprite* area = DrawManager::getInstance()->createSprite(120, 100, Color3B(0, 0, 255), 0, 0, nullptr);
    MenuItem* item = MenuItemSprite::create(area, area, [this](Ref*) { onTapped(); });
    item->setName("mascot");
    item->setPosition(100, 130);
    Menu* menu = Menu::createWithItem(item);
    menu->setPosition(0, 0);
    addChild(menu);
    return true;
}

void CaravanPokkel::walk() {
    // Cleared first, or the callback of the last motion could still fire during the walk.
    actor_->setEndCallback(nullptr);
    actor_->setLoop(true);
    actor_->play("walk");
}

void CaravanPokkel::playOnce(const char* motion, std::function<void()> ended) {
    stopAllActions();
    actor_->setLoop(false);
    actor_->play(motion);
    actor_->setEndCallback([ended = std::move(ended)](Ref*) { ended(); });
}

void CaravanPokkel::onTapped() {
    constexpr float kDashSpeed = 100;
    playSe(SE_TOUCH);
    playOnce("bikkuri", [this] {
        runAfter(this, 0.3f, [this] {
            walk();
            goHomePoint(kDashSpeed);
        });
    });
}

void CaravanPokkel::lookAction() {
    playOnce("tirari", [this] { walk(); });
}

Vec2 CaravanPokkel::getMovePoint() const {
    // Gives x from 40 to 579 and y from 600 to 899, so a stroll never aims at kHome, whose y is
    // 900.
    const int x = 40 + drawBelow(540);
    return Vec2(x, 600 + drawBelow(300));
}

float CaravanPokkel::setMovePoint(Vec2 target, float speed) {
    if (isFacingAwayFrom(target)) changeDirection(!getDirection());
    return headFor(target, speed);
}

bool CaravanPokkel::hasArrive() {
    if (!WalkingFigure::hasArrive()) return false;
    // At home he is put exactly on his post and faces right, whichever way he came.
    if (isHomePosition()) {
        setPosition(kHome);
        changeDirection(true);
    }
    return true;
}

void CaravanPokkel::changeDirection(bool right) {
    // Without this return he would be mirrored although his direction stays the same.
    if (right == getDirection()) return;
    setDirection(right);
    mirror(this);
}
