// How a visitor looks and walks.

#include "caravan/visitors/visitor.h"

#include "caravan/common.h"

#include <algorithm>
#include <cmath>
#include <iterator>

using namespace Caravan;

namespace {

// By action type.
constexpr const char* _motion_name[] = {"stand", "walk", "stand", "walk2", "walk3", "jump", "kime", "drop", "stand"};

} // namespace

// ---- the figure -----------------------------------------------------------------------------------------------------

std::string CaravanVisitor::getFigureFile(int visitorId, const CharaViewInfo* look) {
    // A look takes precedence over the id; the id names the file only when there is no look.
    return look ? look->getDeformImgFile() : formatText(FileNames::kVisitor, visitorId);
}

// The types are set before the motion starts, because the string overload reads the action type to
// tell whether somebody awaits the end. The type is an unchecked index into the nine motion names,
// so it must be 0 to 8.
void CaravanVisitor::playAnimation(ActionType type) {
    setActionType(type);
    setPlayActionType(type);
    playAnimation(_motion_name[type]);
    figure_->getActor()->getFLNode()->setLoop(true);
}

void CaravanVisitor::playAnimation(const std::string& motion) {
    figure_->playAnimation(motion, [this](Ref*) { onMotionEnded(); });
    // A new motion would run even on a frozen visitor, so it is paused again at once.
    if (Waiting_) figure_->pauseAnimation();
    // Whoever waits for the end of a motion that is missing is not kept waiting.
    const bool isAwaited = getActionType() == ACTION_POSE || getActionType() == ACTION_DROP;
    if (isAwaited && !figure_->getActor()->isPlaying()) runAfter(this, 0, [this] { onMotionEnded(); });
}

void CaravanVisitor::playRandomAnimation() {
    playAnimation(static_cast<ActionType>(drawBelow(std::size(_motion_name))));
}

// Starts a motion only when the wanted type differs from the one being played, so repeated calls
// do not throw a loop back to its beginning. A drop is left alone, since its end is awaited.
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
    // The figure is still null until it has been set, and an opacity may arrive before that.
    if (figure_) figure_->setOpacity(opacity);
}

// The tag lets pauseAnimation() and resumeAnimation() find the finger and stop or restart it with
// the figure.
void CaravanVisitor::showSwipeAnimation() { addChild(createSwipeFinger({50, 0}, 180, 1.5f, 2), 1, kFingerTag); }

// ---- walking --------------------------------------------------------------------------------------------------------

namespace {

constexpr int kStreetStart = 40;
int streetLength() { return kScreenWidth - static_cast<int>(place()->getCharaScale() * 100); }

} // namespace

Vec2 CaravanVisitor::getMovePoint(bool near) const {
    const int x = kStreetStart + drawBelow(streetLength());
    // Unique visitors keep to a lower strip of their own, from 220, and near makes no difference
    // to them.
    if (isUnique()) return Vec2(x, 220 + drawBelow(60));
    return Vec2(x, 300 + drawBelow(near ? 30 : 150));
}

// Draws one point, then tries five more at equal distances along the street and at the same
// height, and takes the one with the most room. Room is measured to where the others are heading,
// not to where they are now. On a tie the earlier point stays, so in an empty street the drawn one
// wins.
Vec2 CaravanVisitor::getFreePoint(const Node* street) const {
    constexpr int kPlaces = 6;
    const auto roomAround = [&](Vec2 point) {
        float room = kScreenWidth;
        for (const auto& child : street->getChildren()) {
            const auto* other = dynamic_cast<const CaravanVisitor*>(child.get());
            if (other && other != this) room = std::min(room, std::abs(other->getPosX() - point.x));
        }
        return room;
    };
    const Vec2 drawn = getMovePoint(false);
    Vec2 best = drawn;
    for (int place = 1; place < kPlaces; ++place) {
        // Wraps round at the street's end: with a length of 600 and x drawn at 540, place 1 gives
        // 500 + 100 = 600, which becomes 0 and so x = 40.
        const int along = static_cast<int>(drawn.x) - kStreetStart + place * streetLength() / kPlaces;
        const Vec2 point(kStreetStart + along % streetLength(), drawn.y);
        if (roomAround(point) > roomAround(best)) best = point;
    }
    return best;
}

float CaravanVisitor::setMovePoint(Vec2 target, float speed) {
    // The turn compares the target with the present position, so it is done before the walk
    // begins.
    if (isFacingAwayFrom(target)) changeDirection();
    return headFor(target, caravan()->getFever() ? 3 * speed : speed);
}

void CaravanVisitor::changeDirection() {
    setDirection(!getDirection());
    // Only the figure is mirrored, not the visitor, so the words in a bubble stay readable.
    mirror(figure_);
}

void CaravanVisitor::adjustZorder() {
    // Whoever stands lower on the screen is drawn in front. During a jump the target's height
    // counts, so the leap itself does not change the order.
    setLocalZOrder(static_cast<int>(1000 - (getActionType() == ACTION_JUMP ? getPosY() : getPositionY())));
}

// ---- gestures -------------------------------------------------------------------------------------------------------

FiniteTimeAction* CaravanVisitor::createTurnAroundAction() {
    return CallFunc::create([this] { changeDirection(); });
}

FiniteTimeAction* CaravanVisitor::createLookAroundAction() {
    // A function and not one stored action, because the sequence needs two separate instances.
    // Each glance turns twice, so the visitor ends up facing as before, after 1.5 seconds in all.
    const auto glanceBack = [this] {
        return Sequence::create(createTurnAroundAction(), DelayTime::create(0.3f), createTurnAroundAction(),
                                DelayTime::create(0.3f));
    };
    return Sequence::create(glanceBack(), DelayTime::create(0.3f), glanceBack());
}

FiniteTimeAction* CaravanVisitor::createJoyAction() { return JumpBy::create(0.8f, Vec2(), 50, 2); }

FiniteTimeAction* CaravanVisitor::createSadAction() { return DelayTime::create(0.5f); }
