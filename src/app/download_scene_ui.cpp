/*
 * Shows pictures to leaf through while a download runs, with a dot for each picture, a progress
 * bar and a start button. Arrow clicks change the current index and report it through a callback;
 * an index set from outside only moves the marker. The owner feeds in the progress and decides
 * when the start button takes the place of the bar.
 */
#include "app/download_scene_ui.h"

#include "engine/engine.h"
#include "resource/keep_screen_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

namespace {
constexpr float kDotDistance = 25;
constexpr float kMarkerFade = 0.3f;
constexpr float kMiddle = 320, kBarY = 161, kDotsY = 223;
}

DownLoadSceneUI::DownLoadSceneUI() { KeepScreenManager::On(); }
DownLoadSceneUI::~DownLoadSceneUI() { KeepScreenManager::Off(); }

bool DownLoadSceneUI::init(int pictureCount, PointChanged pointChanged, std::function<void()> gameStart,
                           const bool* busy) {
    if (!BaseLayer::init()) return false;
    pictureCount_ = pictureCount;
    pointChanged_ = std::move(pointChanged);
    gameStart_ = std::move(gameStart);
    // The pointer is kept, not the value, so the flag has to outlive this node. It is read again
    // on each attempt to leaf; null means never busy.
    busy_ = busy;
    playLayout("image/ui/DownLoad/Loading3.xml");
    // The layout's own dots and bars are hidden because the code makes its own below. The start
    // button waits for setGameStartBtnVisible.
    for (const char* part :
         {"parts_dot_p", "parts_dot_v", "parts_load_full", "parts_load_zero", "parts_load_ruvo", "b_gamestrt_set"}) {
        mainNode_->setVisible(part, false);
    }
    addDots();

    addButton("b_left_p_set", BUTTON_LEFT, [this] { onLeftClicked(this); });
    addButton("b_right_p_set", BUTTON_RIGHT, [this] { onRightClicked(this); });
    addButton("b_gamestrt_set", BUTTON_DECIDE, [this] { onGameStartBtnClicked(this); });
    addProgress();
    playLRArrowMotion(mainNode_);
    return true;
}

// ---- pictures to leaf through ---------------------------------------------------------------------------------

void DownLoadSceneUI::addDots() {
    const auto addDot = [this](const char* frame, int index) {
        Sprite* dot = Sprite::createWithSpriteFrameName(frame);
        // An empty sprite stands in for a missing frame, so the calls that follow have something
        // to work on.
        if (!dot) dot = Sprite::create();
        dot->setPosition(getGraphPointPosition(index));
        addChild(dot);
        return dot;
    };
    for (int i = 0; i < pictureCount_; ++i) addDot("parts_dot_v.png", i);
    // Added after the plain dots, so the marker is drawn over them. With no pictures there is no
    // marker, and the arrows are hidden.
    if (pictureCount_ >= 1) {
        marker_ = addDot("parts_dot_p.png", point_);
    } else {
        mainNode_->setVisible("b_left_p_set", false);
        mainNode_->setVisible("b_right_p_set", false);
    }
}

Vec2 DownLoadSceneUI::getGraphPointPosition(int index) const {
    if (index < 0) return {};
    // Centres the row on 320: three pictures give 295, 320 and 345.
    return {kMiddle - static_cast<float>(pictureCount_ - 1) * kDotDistance / 2 +
                static_cast<float>(index) * kDotDistance,
            kDotsY};
}

void DownLoadSceneUI::leaf(int step) {
    if (pictureCount_ < 1 || (busy_ && *busy_)) return;
    // Adding the count keeps the remainder from going negative: with three pictures, a step of -1
    // from 0 gives 2, and a step of 1 from 2 gives 0. A count of 0 has been turned away above, or
    // the division would fail.
    point_ = (point_ + step + pictureCount_) % pictureCount_;
    onGraphPointChange(0);
}

void DownLoadSceneUI::onGraphPointChange(int value) {
    if (marker_) marker_->setPosition(getGraphPointPosition(point_));
    if (pointChanged_) pointChanged_(point_, value);
}

void DownLoadSceneUI::setNowGraphPoint(int point) {
    // Stored as given, with no range check, and without calling pointChanged_, so an owner that
    // sets the point isn't called back.
    point_ = point;
    if (!marker_) return;
    // Drops a fade still under way, so that quick changes don't pile up. The marker moves while it
    // is invisible, and reads the index only then.
    marker_->stopAllActions();
    auto* follow = CallFunc::create([this] { marker_->setPosition(getGraphPointPosition(point_)); });
    marker_->runAction(Sequence::create(FadeOut::create(kMarkerFade), follow, FadeIn::create(kMarkerFade)));
}

// ---- progress ---------------------------------------------------------------------------------------------------

void DownLoadSceneUI::addProgress() {
    percent_ = DrawManager::getInstance()->createLabel("Loading...", 24, kWhite, TextHAlignment::LEFT, kFontFile);
    // Anchored at its right edge, so the text grows to the left as the number gets longer.
    percent_->setAnchorPoint(Anchor::kTopRight);
    percent_->setPosition(590, 141);
    percent_->setTextColor(Color4B(19, 29, 84));
    percent_->enableOutline(Color4B(255, 255, 255), 1);
    addChild(percent_);

    const auto makeBar = [](const char* frame) {
        Sprite* bar = Sprite::createWithSpriteFrameName(frame);
        return bar ? bar : Sprite::create();
    };
    emptyBar_ = makeBar("parts_load_zero.png");
    emptyBar_->setPosition(kMiddle, kBarY);
    addChild(emptyBar_);

    bar_ = ProgressTimer::create(makeBar("parts_load_full.png"));
    // Midpoint and change rate together make the bar grow from its left edge, in width only.
    bar_->setMidpoint(Vec2(0, 0.5f));
    bar_->setBarChangeRate(Vec2(1, 0));
    bar_->setPercentage(0);
    bar_->setPosition(kMiddle, kBarY);
    addChild(bar_);
}

void DownLoadSceneUI::updateDownLoadFile(float, float percent) {
    // Shows one decimal: 42.5 reads "Loading...42.5%".
    percent_->setString(formatText("Loading...%.1f%%", percent));
    bar_->setPercentage(percent);
}

void DownLoadSceneUI::setGameStartBtnVisible(bool visible) {
    // The button and the progress display exclude each other: showing one hides the other.
    mainNode_->setVisible("b_gamestrt_set", visible);
    emptyBar_->setVisible(!visible);
    percent_->setVisible(!visible);
    bar_->setVisible(!visible);
}

void DownLoadSceneUI::onGameStartBtnClicked(Ref*) {
    if (gameStart_) gameStart_();
}
