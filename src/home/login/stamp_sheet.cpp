/*
 * Lays out one page of login stamps and marks what the player has reached. The page picks the
 * fifteen numbers around the current count, looks up each number's bonus and its rewards, and
 * hands both to an icon, which shows them or leaves its place empty. Filling and animating are
 * separate steps: setLoginInfo() comes first and decides which icon is today's, then reStart()
 * plays the layouts and lets the stamp fall on that one. Until reStart() runs, today's icon
 * carries no stamp.
 */
#include "home/login/stamp_sheet.h"

#include "engine/engine.h"
#include "game_ui/goods/reward_look.h"
#include "manager/stage.h"
#include "manager/state_manager.h"
#include "resource/audio_manager.h"
#include "ui/placing.h"
#include "ui/run_after.h"

namespace {
constexpr int kColumns = 5;
constexpr const char* kBox = "panel_login_box";
constexpr const char* kOldStamp = "parts_pokkstamp1";
constexpr const char* kFallingStamp = "pokkstamp";
constexpr float kStampFalls = 0.2f; // seconds
}

// An empty group is turned into null here, so the code further on can call front() after a mere
// null check.
const Rewards* findRewards(const RewardMap& rewards, const LoginBonusInfo* bonus) {
    const Rewards* found = bonus ? findGroup(rewards, bonus->getRewardId()) : nullptr;
    return found && !found->empty() ? found : nullptr;
}

// Shows just the first reward of the group, however many there are. A list that is not null must
// have at least one entry.
Node* createRewardPicture(const Rewards* rewards, float size) {
    if (!rewards) return nullptr;
    Sprite* picture = RewardLook::createPresentPicture(rewards->front()->getItemType(), rewards->front()->getItemId());
    RewardLook::fitInto(picture, Size(size, size));
    return picture;
}

// ---- one day ----------------------------------------------------------------------------------------------------

bool LoginBonusItemIcon::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Login/LoginBonusStamp.xml")) return false;
    mainNode_->setVisible(false);
    dayLabel_ = placeLabel(mainNode_->getCCNode(), "", 24, kWhite, Anchor::kBottom, Vec2(100, -72));
    dayLabel_->setLocalZOrder(100);

    countLabel_ = DrawManager::getInstance()->createBMLabel("", "fonts/login_bonus_num.fnt");
    Node* box = mainNode_->getCCNode(kBox);
    // Once init() has succeeded the box is known to exist, which is why setBonusInfo() adds the
    // picture to it without asking again.
    if (!countLabel_ || !box) return false;
    countLabel_->setAnchorPoint(Anchor::kBottomRight);
    countLabel_->setPosition(100, 10);
    countLabel_->setScale(0.8f);
    // Order 2 keeps the count above the picture, which setBonusInfo() adds to the same box with
    // order 1.
    box->addChild(countLabel_, 2);
    return true;
}

void LoginBonusItemIcon::setBonusInfo(const LoginBonusInfo* bonus, const Rewards* rewards, int stampNumber,
                                      int currentCount) {
    const bool isFilled = bonus && rewards;
    // Set before the early return, so an icon that is emptied also stops being today's and
    // reStart() won't stamp it.
    isToday_ = isFilled && stampNumber == currentCount;
    mainNode_->setVisible(isFilled);
    if (!isFilled) return;

    dayLabel_->setString(std::to_string(stampNumber));
    countLabel_->setString(formatText("*%d", rewards->front()->getNum()));
    // An icon may be filled more than once. The former picture has to go before the pointer is
    // overwritten, or it would stay in the box under the new one.
    Stage::remove(picture_);
    picture_ = createRewardPicture(rewards, 100);
    if (picture_) {
        picture_->setAnchorPoint(Anchor::kMiddle);
        picture_->setPosition(55, 55);
        mainNode_->getCCNode(kBox)->addChild(picture_, 1);
    }
    // With a current count of 7, days 1 to 6 show the old stamp, day 7 shows none until reStart()
    // drops it, and day 8 onwards stay bare.
    mainNode_->setVisible(kOldStamp, stampNumber < currentCount);
    mainNode_->setVisible(kFallingStamp, false);
}

void LoginBonusItemIcon::reStart() {
    actor_->replay();
    if (!isToday_) return;
    mainNode_->setVisible(kFallingStamp, true);
    mainNode_->getNode(kFallingStamp)->restartMotion();
    // The sound waits until the stamp's motion has had 0.2 seconds to come down.
    runAfter(this, kStampFalls, [] { AudioManager::getInstance()->playSe(SE_STAMP); });
}

// ---- the page ---------------------------------------------------------------------------------------------------

bool StapmSheetLayer::init() {
    if (!BaseLayer::init()) return false;
    for (int i = 0; i < kStampsOnPage; ++i) {
        icons_[i] = LoginBonusItemIcon::create();
        // One failed icon fails the whole page, so the other methods use the array without null
        // checks.
        if (!icons_[i]) return false;
        // Five to a row, filled from the left and then downwards. Index 7 is column 2 of row 1,
        // which puts it at x = 115 * 2 - 8 = 222 and y = -540 - 170 = -710.
        icons_[i]->setPosition(115 * (i % kColumns) - 8, -540 - 170 * (i / kColumns));
        addChild(icons_[i]);
    }
    return true;
}

void StapmSheetLayer::setLoginInfo(bool isDailySheet, int currentCount, const BonusMap& bonuses,
                                   const RewardMap& rewards) {
    // One is subtracted because counts start at 1: count 15 still belongs to page 0, and 16 opens
    // page 1. The maximum keeps a count of 0 on page 0.
    const int page = std::max(0, currentCount - 1) / kStampsOnPage;
    const int stampsBefore = page * (isDailySheet ? kDailyStamps : kStampsOnPage);
    const int stampsLeft = static_cast<int>(bonuses.size()) - page * kStampsOnPage;
    for (int i = 0; i < kStampsOnPage; ++i) {
        icons_[i]->setVisible(i < stampsLeft);
        // Places past the last bonus are hidden and keep their old contents. reStart() passes over
        // them by their visibility.
        if (i >= stampsLeft) continue;
        const int number = stampsBefore + i + 1;
        const LoginBonusInfo* bonus = findRecord(bonuses, number);
        icons_[i]->setBonusInfo(bonus, findRewards(rewards, bonus), number, currentCount);
    }
}

void StapmSheetLayer::reStart() {
    for (const auto& icon : icons_) {
        if (icon->isVisible()) icon->reStart();
    }
}
