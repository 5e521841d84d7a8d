/*
 * Gives a menu item its reaction to touch. A button with an animation node restarts one of that
 * node's layers; one without runs through a short list of scales, started by SetMotion and
 * advanced by update 30 times a second. The bounce of a fire takes precedence: until it is over,
 * presses and releases don't replace it and activate does nothing.
 */
#include "animation/game/animation_button.h"

#include "animation/game/game_node.h"
#include "engine/app/director.h"

#include <vector>

namespace {
// Key of the scheduled update: SetMotion starts it and update stops it by this name.
constexpr const char* kBounce = "bounce";
constexpr const char* kPressedLayer = "タップ";
constexpr const char* kReleasedLayer = "モーション";

// A scale for each frame of a motion.
const std::vector<float>& getScales(int motion) {
    // Indexed by Motion, so the order must follow that enum. Pressed ends at 1.05 and stays
    // enlarged until released brings it back to 1.
    static const std::vector<float> kScales[] = {{}, {0.8f, 1.05f, 0.95f, 1}, {1.025f, 1.05f}, {1.025f, 1}};
    return kScales[motion];
}
} // namespace

AnimationButton* AnimationButton::create(Node* normal, Node* selected, Callback callback) {
    return create(normal, selected, nullptr, std::move(callback));
}

AnimationButton* AnimationButton::create(Node* normal, Node* selected, Node* disabled, Callback callback) {
    return createObject<AnimationButton>(normal, selected, disabled, std::move(callback));
}

AnimationButton* AnimationButton::create(const std::string& normal, const std::string& selected, Callback callback) {
    return create(normal, selected, "", std::move(callback));
}

AnimationButton* AnimationButton::create(const std::string& normal, const std::string& selected,
                                         const std::string& disabled, Callback callback) {
    return createObject<AnimationButton>(normal, selected, disabled, std::move(callback));
}

AnimationButton* AnimationButton::create(FlashMotion::NodeHandle node, Callback callback) {
    Node* look = node->getCCNode();
    // One node serves as all three looks, since the animation itself shows the states.
    AnimationButton* button = create(look, look, look, std::move(callback));
    if (button) button->setFlNode(node);
    return button;
}

void AnimationButton::selected() {
    if (flNode_) {
        playAlone(kPressedLayer);
    } else if (!isFiring()) {
        SetMotion(kPressed);
    }
    MenuItemImage::selected();
}

void AnimationButton::unselected() {
    if (flNode_) {
        playAlone(kReleasedLayer);
    } else if (!isFiring()) {
        SetMotion(kReleased);
    }
    MenuItemImage::unselected();
}

// While the bounce of one fire plays, a second tap does nothing.
void AnimationButton::activate() {
    if (isFiring()) return;
    // Set before the base class acts, so that an activate arriving during that call already finds
    // isFiring true. Buttons with an animation node never get kFired here, so they aren't held
    // back.
    if (bounceOnFire_ && !flNode_) SetMotion(kFired);
    MenuItemImage::activate();
}

// Counted in frames of the game, so that a button that was paused in mid-bounce isn't dead.
bool AnimationButton::isFiring() const {
    // Unsigned subtraction stays right when the counter wraps: from 4294967295 to 1 is 2. With
    // four scales, ages 0 to 3 count as firing and 4 is free again.
    const unsigned age = Director::getInstance()->getTotalFrames() - motionStart_;
    return motion_ == kFired && age < getScales(kFired).size();
}

void AnimationButton::playAlone(const char* layer) {
    // A node needn't have both layers; without this one the touch shows nothing.
    if (flNode_->isExistNode(layer)) flNode_->restartLayerMotion(layer);
}

void AnimationButton::SetMotion(int motion) {
    motion_ = motion;
    motionFrame_ = 0;
    motionStart_ = Director::getInstance()->getTotalFrames();
    schedule([this](float dt) { update(dt); }, 1.f / 30, kBounce);
}

void AnimationButton::update(float) {
    const auto& scales = getScales(motion_);
    if (motionFrame_ < scales.size()) setScale(scales[motionFrame_]);
    // Ends in the same call that sets the last scale. For kReleased, the first call sets 1.025,
    // the second sets 1 and unschedules.
    if (++motionFrame_ < scales.size()) return;
    motion_ = kNone;
    unschedule(kBounce);
}

void AnimationButton::cleanup() {
    motion_ = kNone; // nothing would end it
    MenuItemImage::cleanup();
}
