/*
 * Shows the variants of a still one after another, as plain sprites in a story or as scroll views
 * in the album. All variants are built in `init`, but only the shown one is a child of the layer,
 * apart from the short overlap of a fade. `onNextStep` moves on, called from outside or by a tap
 * that the touch methods have told from a drag or a pinch. The step after the last variant calls
 * `onEnd_`.
 */
#include "game_ui/still_layer.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/event/touch.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr const char* kReplacement = "image/pic/ruvo_st_001_001_01.png";
// Measured for each single move, not for the whole way: a step of (3, 4) has length 5 and may
// still be a tap, (4, 4) may not.
constexpr float kLongestStepOfTap = 5;
}

StillLayer::~StillLayer() { CpkManager::getInstance()->unloadCpk(archive_); }

bool StillLayer::init(StillInfo* still, int mode, std::function<void(Ref*)> onEnd) {
    if (!still || !Layer::init()) return false;
    still_ = still;
    mode_ = mode;
    onEnd_ = std::move(onEnd);
    createStillImage();
    if (mode_ == kViewer) setTouchEnabled(true);
    if (!variants_.empty()) addChild(variants_.front(), 0, 0);
    return true;
}

// ---- the variants -------------------------------------------------------------------------------------

void StillLayer::createStillImage() {
    archive_ = formatText("still/ruvo_st_%03d", still_->getStillId());
    CpkManager::getInstance()->loadCpk(archive_);
    const Size screen = EnviromentUtils::getVisibleSize();
    // File names count variants from 1, `variants_` from 0. With a count of 0 the list stays
    // empty, and the first step ends the layer.
    for (int variant = 1; variant <= still_->getDiffCount(); ++variant) {
        Sprite* picture = createPicture(variant);
        const Size size = picture->getContentSize();
        // The larger ratio covers the whole screen and lets the other side stick out: ratios of
        // 0.5 and 0.8 give 0.8.
        const float fillScale = std::max(screen.width / size.width, screen.height / size.height);
        if (mode_ == kViewer) {
            variants_.emplace_back(createView(picture, fillScale));
        } else {
            picture->setScale(fillScale * still_->getInitScale() / 100);
            variants_.emplace_back(picture);
        }
    }
}

Sprite* StillLayer::createPicture(int variant) const {
    Sprite* picture =
        XSprite::create(formatText("ruvo_st_%03d_%03d_%02d.png", still_->getCharaId(), still_->getStillNo(), variant));
    if (!picture) picture = XSprite::create(kReplacement);
    // The last resort is a blank of screen size, so the caller always has a picture to measure.
    if (!picture) return EnviromentUtils::createBlankWithSize(EnviromentUtils::getVisibleSize(), 0);
    // Too large to be kept once nobody looks at it.
    Director::getInstance()->getTextureCache()->removeTexture(picture->getTexture());
    picture->setAnchorPoint(Anchor::kBottomLeft);
    return picture;
}

ScrollView* StillLayer::createView(Sprite* picture, float fillScale) const {
    const Size screen = EnviromentUtils::getVisibleSize();
    const Size size = picture->getContentSize();
    ScrollView* view = ScrollView::create(screen);
    view->setDirection(ScrollView::Direction::BOTH);
    view->setBounceable(false);
    view->addChild(picture);
    view->setContentSize(
        Size(std::trunc(std::max(size.width, screen.width)), std::trunc(std::max(size.height, screen.height))));
    view->setAnchorPoint(Anchor::kBottomLeft);
    view->setMinScale(fillScale);
    // Scales are percentages of the filling scale. The maximum never falls below the minimum: with
    // a filling scale of 0.5, 200 gives 1.0, but 80 gives 0.5 and not 0.4.
    view->setMaxScale(std::max(fillScale, fillScale * still_->getMaxScale() / 100));
    view->setZoomScale(fillScale * still_->getInitScale() / 100);
    // Negative, because the content moves against the view: a start at (100, 50) shifts it by
    // (-100, -50). It follows the zoom, which can move the content too.
    view->setContentOffset(Vec2(-still_->getInitPosX(), -still_->getInitPosY()));
    return view;
}

void StillLayer::onNextStep() {
    // Adding on the left keeps this right for an empty list, where `size() - 1` would wrap around.
    if (shown_ + 1 >= variants_.size()) return end();
    Node* before = variants_[shown_];
    Node* next = variants_[++shown_];
    addChild(next, 0, 0);
    if (mode_ == kPlain) return fadeOver(before, next);
    // `variants_` still holds the removed view, so its zoom and offset can be read below.
    before->removeFromParent();
    AudioManager::getInstance()->playSe(SE_SELECT);

    // The player keeps looking at the same part.
    const auto* left = static_cast<ScrollView*>(before);
    // Both casts rely on `variants_` having been built in viewer mode, so the mode must not change
    // from plain to viewer after `init`.
    auto* view = static_cast<ScrollView*>(next);
    view->setZoomScale(left->getZoomScale());
    view->setContentOffset(left->getContentOffset());
}

void StillLayer::fadeOver(Node* before, Node* next) {
    constexpr float kSeconds = 0.5f;
    const uint8_t opacity = next->getOpacity();
    next->setOpacity(0);
    next->runAction(FadeTo::create(kSeconds, opacity));
    // The old variant stays underneath for the whole fade, so that nothing behind the layer shines
    // through.
    before->runAction(Sequence::create(DelayTime::create(kSeconds), RemoveSelf::create()));
}

void StillLayer::end() {
    if (std::exchange(ended_, true)) return;
    if (mode_ != kPlain) AudioManager::getInstance()->playSe(SE_CLOSE_WINDOW);
    // `onEnd_` may remove the layer, and this reference keeps it alive until the call has
    // returned.
    const RefPtr<StillLayer> alive = this;
    if (onEnd_) onEnd_(this);
}

// ---- telling a tap from a drag and a pinch ------------------------------------------------------------

bool StillLayer::onTouchBegan(Touch* touch, Event*) {
    if (touches_.size() == 1) AudioManager::getInstance()->playSe(SE_SELECT);
    // A second finger spoils the tap of the first and is none itself. After a pinch the last
    // finger to lift therefore finds false, and no step follows.
    forgetTaps();
    const bool alone = touches_.empty();
    touches_[touch->getId()] = alone;
    return true;
}

void StillLayer::onTouchMoved(Touch* touch, Event*) {
    const Vec2 step = touch->getDelta();
    if (std::hypot(step.x, step.y) > kLongestStepOfTap) forgetTaps();
}

void StillLayer::onTouchEnded(Touch* touch, Event*) {
    const bool tapped = touches_.size() == 1 && touches_.begin()->second;
    touches_.erase(touch->getId());
    // The step comes last, after the finger is forgotten, because it may lead to the layer's
    // removal.
    if (tapped) onNextStep();
}

void StillLayer::onTouchCancelled(Touch* touch, Event*) { touches_.erase(touch->getId()); }

void StillLayer::forgetTaps() {
    for (auto& [id, mayBeTap] : touches_) mayBeTap = false;
}
