/*
 * Fills a bar step by step up to a percentage while a walking figure keeps pace with it. Creating
 * the bar starts its updates; each adds one percent until the target is reached, and then arrive
 * stops the sound and the updates and calls the end callback. At 100 percent or more, with figures
 * present, an effect is added between the two.
 */
#include "chart/missions/chart_status_bar.h"

#include "chart/missions/chart_status_bar_effect.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "ui/look.h"

#include <algorithm>

namespace {

constexpr const char* kFillingSound = "ruvo_ui_0012";
constexpr const char* kWalkerFile = "ruvo_vu_00_000.xml";
constexpr float kFigureInset = 10;
constexpr float kWalkerStopsShort = 60; // of the bar's end, where he stands

void pose(VisitorIcon* figure, VisitorIcon::Motion motion) {
    figure->playAnimation(motion);
    figure->showShadow(false);
}

VisitorIcon* addFigure(Node* track, const std::string& file, float x, VisitorIcon::Motion motion) {
    VisitorIcon* figure = VisitorIcon::create(file, true, false);
    figure->setAnchorPoint(Anchor::kBottom);
    figure->setPosition(x, track->getContentSize().height / 2);
    figure->setScale(0.7f);
    pose(figure, motion);
    track->addChild(figure);
    return figure;
}

} // namespace

bool ChartStatusBar::init(int percent, CharaViewInfo* view) {
    // Set before the base init, which calls resetUi; that needs the view to place the figures.
    percent_ = percent;
    view_ = view;
    if (!ChartUILayer::init(CHART_UI_STATUS_BAR, false)) return false;
    if (percent != 0) AudioManager::getInstance()->playSe(kFillingSound);
    scheduleUpdate();
    return true;
}

void ChartStatusBar::resetUi() {
    mainNode_->setVisibleLayerOnly("parts_shinryaku_full", false);
    Node* track = getTrack();
    Sprite* filling = Sprite::createWithSpriteFrameName("parts_shinryaku_full.png");
    // Without the track or the picture bar_ stays null. The first update then goes straight to
    // arrive, so the end callback is still called.
    if (!track || !filling) return;
    bar_ = ProgressTimer::create(filling);
    // Midpoint and change rate together make the bar grow from its left end, in width only.
    bar_->setMidpoint(Vec2(0, 0.5f));
    bar_->setBarChangeRate(Vec2(1, 0));
    bar_->setPercentage(0);
    bar_->setPosition(filling->getContentSize().width / 2, filling->getContentSize().height / 2);
    track->addChild(bar_);

    if (!view_) return;
    const float width = track->getContentSize().width;
    walker_ = addFigure(track, kWalkerFile, kFigureInset, VisitorIcon::kWalk);
    character_ = addFigure(track, view_->getDeformImgFile(), width - kFigureInset, VisitorIcon::kStand);
    character_->setRotation3D(Vec3{0, 180, 0});
}

void ChartStatusBar::update(float) {
    // A percentage above 100 fills the bar only to 100. The step is per update, not per second: 40
    // percent takes 40 updates, and the 41st calls arrive.
    const float target = std::min(percent_, 100);
    if (!bar_ || bar_->getPercentage() >= target) return arrive();
    bar_->setPercentage(std::min(bar_->getPercentage() + 1, target));
    if (!walker_) return;
    const float width = getTrack()->getContentSize().width;
    // On a track 400 wide he is at 200 when the bar shows 50 percent. From 85 percent on he waits
    // at 340, short of the other figure.
    walker_->setPositionX(std::min(width * bar_->getPercentage() / 100, width - kWalkerStopsShort));
}

void ChartStatusBar::arrive() {
    // The callback may take this bar off its parent, and members are still used after it.
    const RefPtr<Node> alive = this;
    AudioManager::getInstance()->stopSe(kFillingSound, false);
    // Stopped before the callback, so that a callback which schedules the updates again isn't
    // undone.
    unscheduleUpdate();
    if (walker_) pose(walker_, VisitorIcon::kStand);
    if (onFilled_) onFilled_();
    // The walker and the character are made together in resetUi, so testing one is enough for
    // celebrate, which uses both.
    if (percent_ >= 100 && walker_) celebrate();
}

void ChartStatusBar::celebrate() {
    // A bar that goes on after arriving can arrive at 100 again; the old effect is removed so that
    // they don't pile up.
    Stage::remove(effect_);
    effect_ = ChartStatusBarEffect::create();
    effect_->setAnchorPoint(Anchor::kBottomLeft);
    effect_->setPosition((character_->getPositionX() + walker_->getPositionX()) / 2,
                         getTrack()->getContentSize().height / 2);
    getTrack()->addChild(effect_, 1);
}

void ChartStatusBar::onExit() {
    // The bar can leave the stage before it is full, and arrive would then not stop the sound.
    AudioManager::getInstance()->stopSe(kFillingSound, false);
    ChartUILayer::onExit();
}
