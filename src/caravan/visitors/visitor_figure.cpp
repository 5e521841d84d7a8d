// How a visitor looks, walks and talks.

#include "caravan/visitors/visitor.h"

#include "caravan/common.h"
#include "manager/ruvo_manager.h"

#include <algorithm>
#include <cmath>
#include <iterator>

using namespace Caravan;

namespace {

// By action type.
constexpr const char* _motion_name[] = {"stand", "walk", "stand", "walk2", "walk3", "jump", "kime", "drop", "stand"};

constexpr float kBubbleHeight = 60;
constexpr float kBubbleDrift = 30; // a bubble rises, and its visitor walks on

// As wide as its words.
Node* createBubble(const std::string& words) {
    constexpr float kMargin = 22, kNarrowest = 150;
    Node* bubble = NineSliceSprite::createWithSpriteFrameName("icon_chat_s2.png", Rect(kMargin, 20, 256, 4));
    if (!bubble) return nullptr;
    bubble->setName("bubble");
    bubble->setAnchorPoint(Anchor::kMiddle);
    Label* label = addText(bubble, words, 18, kBlack, Anchor::kMiddle, {});
    label->setLineHeight(24);
    const float width = std::max(kNarrowest, label->getContentSize().width + 2 * kMargin);
    bubble->setContentSize(Size(width, kBubbleHeight));
    label->setPosition(width / 2, kBubbleHeight / 2 + 5);
    return bubble;
}

} // namespace

// ---- the figure -----------------------------------------------------------------------------------------------------

std::string CaravanVisitor::getFigureFile(int visitorId, const CharaViewInfo* look) {
    return look ? look->getDeformImgFile() : formatText(FileNames::kVisitor, visitorId);
}

void CaravanVisitor::playAnimation(ActionType type) {
    setActionType(type);
    setPlayActionType(type);
    playAnimation(_motion_name[type]);
    figure_->getActor()->getFLNode()->setLoop(true);
}

void CaravanVisitor::playAnimation(const std::string& motion) {
    figure_->playAnimation(motion, [this](Ref*) { onMotionEnded(); });
    figure_->getActor()->setOpacity(getOpacity());
    if (Waiting_) figure_->pauseAnimation();
    // Whoever waits for the end of a motion that is missing is not kept waiting.
    const bool isAwaited = getActionType() == ACTION_POSE || getActionType() == ACTION_DROP;
    if (isAwaited && !figure_->getActor()->isPlaying()) runAfter(this, 0, [this] { onMotionEnded(); });
}

void CaravanVisitor::playRandomAnimation() {
    playAnimation(static_cast<ActionType>(drawBelow(std::size(_motion_name))));
}

void CaravanVisitor::keepMotionPlaying() {
    if (getActionType() == ACTION_DROP) return;
    if (getActionType() != getPlayActionType()) playAnimation(getActionType());
}

void CaravanVisitor::pauseAnimation() {
    figure_->pauseAnimation();
    if (Node* finger = getChildByTag(kFingerTag)) finger->pause();
    Waiting_ = true;
}

void CaravanVisitor::resumeAnimation() {
    figure_->resumeAnimation();
    if (Node* finger = getChildByTag(kFingerTag)) finger->resume();
    Waiting_ = false;
}

void CaravanVisitor::setOpacity(uint8_t opacity) {
    WalkingFigure::setOpacity(opacity);
    if (figure_) figure_->getActor()->setOpacity(opacity);
}

void CaravanVisitor::showSwipeAnimation() { addChild(createSwipeFinger({50, 0}, 180, 1.5f, 2), 1, kFingerTag); }

// ---- walking --------------------------------------------------------------------------------------------------------

Vec2 CaravanVisitor::getMovePoint(bool near) const {
    const int x = 40 + drawBelow(kScreenWidth - static_cast<int>(place()->getCharaScale() * 100));
    if (isUnique()) return Vec2(x, 220 + drawBelow(60));
    return Vec2(x, 300 + drawBelow(near ? 30 : 150));
}

float CaravanVisitor::setMovePoint(Vec2 target, float speed) {
    if (isFacingAwayFrom(target)) changeDirection();
    return headFor(target, caravan()->getFever() ? 3 * speed : speed);
}

void CaravanVisitor::changeDirection() {
    setDirection(!getDirection());
    mirror(figure_);
}

void CaravanVisitor::adjustZorder() {
    setLocalZOrder(static_cast<int>(1000 - (getActionType() == ACTION_JUMP ? getPosY() : getPositionY())));
}

// ---- gestures -------------------------------------------------------------------------------------------------------

FiniteTimeAction* CaravanVisitor::createTurnAroundAction() {
    return CallFunc::create([this] { changeDirection(); });
}

FiniteTimeAction* CaravanVisitor::createLookAroundAction() {
    const auto glanceBack = [this] {
        return Sequence::create(createTurnAroundAction(), DelayTime::create(0.3f), createTurnAroundAction(),
                                DelayTime::create(0.3f));
    };
    return Sequence::create(glanceBack(), DelayTime::create(0.3f), glanceBack());
}

FiniteTimeAction* CaravanVisitor::createJoyAction() { return JumpBy::create(0.8f, Vec2(), 50, 2); }

FiniteTimeAction* CaravanVisitor::createSadAction() { return DelayTime::create(0.5f); }

// ---- talking --------------------------------------------------------------------------------------------------------

void CaravanVisitor::say(int seconds, RemarkTimingType timing) { runAction(createTalkAction(seconds, timing, false)); }

FiniteTimeAction* CaravanVisitor::createTalkAction(int seconds, RemarkTimingType timing, bool raise) {
    constexpr float kRoomForBubble = 90;
    if (getChildByTag(kBubbleTag)) removeBubble();
    RemarkInfo* line = RuvoManager::getInstance()->getRemarkInfo(getRemarkId(), timing);
    const bool atTheEdge = getPositionX() < kRoomForBubble || getPositionX() > kScreenWidth - kRoomForBubble;
    if (Talking_ || !line || atTheEdge) return DelayTime::create(0);
    return createTalkAction(seconds, line, raise);
}

FiniteTimeAction* CaravanVisitor::createTalkAction(int seconds, RemarkInfo* line, bool raise) {
    removeBubble();
    Talking_ = true;
    return CallFunc::create([=, this, line = RefPtr(line)] { showBubble(seconds, line, raise); });
}

void CaravanVisitor::showBubble(int seconds, const RemarkInfo* line, bool raise) {
    removeChildByTag(kBubbleTag);
    Node* bubble = createBubble(line->getMessage());
    if (!bubble) return removeBubble();
    bubble->setScale(1 / place()->getCharaScale());
    bubble->setPositionY(150);
    addChild(bubble, 0, kBubbleTag);
    keepBubbleOnScreen();
    hideBubblesCoveredBy(bubble);
    if (raise) changeChatGlobalZOrder(ChatGlobalZOrder_);
    playRemarkVoice(line->getRemarkVoiceFile());

    const float shown = std::min<long>(seconds, 4 + Chance::lrand48() % 4);
    bubble->runAction(JumpBy::create(0.5f, Vec2(0, 50), 50, 1));
    runAfter(bubble, shown, [this] { removeBubble(); });
}

// Whoever walks off may still be speaking.
void CaravanVisitor::keepBubbleOnScreen() {
    Node* bubble = getChildByTag(kBubbleTag);
    if (!bubble) return;
    const float halfWidth = bubble->getContentSize().width / 2;
    const float onScreenX = std::clamp(getPositionX(), halfWidth, kScreenWidth - halfWidth);
    bubble->setPositionX(kWidth / 2 + (onScreenX - getPositionX()) * bubble->getScale());
}

// In a crowd only the latest words can be read.
void CaravanVisitor::hideBubblesCoveredBy(const Node* bubble) const {
    if (!getParent()) return;
    const Vec2 middle = convertToWorldSpace(bubble->getPosition());
    for (const auto& neighbour : getParent()->getChildren()) {
        Node* other = dynamic_cast<CaravanVisitor*>(neighbour.get()) ? neighbour->getChildByTag(kBubbleTag) : nullptr;
        if (!other || other == bubble) continue;
        const Vec2 apart = neighbour->convertToWorldSpace(other->getPosition()) - middle;
        const float reach = (bubble->getContentSize().width + other->getContentSize().width) / 2;
        if (std::abs(apart.x) < reach + kBubbleDrift && std::abs(apart.y) < kBubbleHeight + kBubbleDrift)
            other->setVisible(false);
    }
}

void CaravanVisitor::removeBubble() {
    removeChildByTag(kBubbleTag);
    Talking_ = false;
}

void CaravanVisitor::changeChatGlobalZOrder(int z) {
    ChatGlobalZOrder_ = z;
    Node* bubble = getChildByTag(kBubbleTag);
    if (!bubble) return;
    bubble->setGlobalZOrder(z);
    for (const auto& child : bubble->getChildren()) child->setGlobalZOrder(z);
}
