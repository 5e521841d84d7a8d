/*
 * Leads the player through the stamped sheets, one at a time, behind a black cover that hides each
 * change. setLoginBonusList fills the queue and starts the first sheet; setBonusSheet loads its
 * records and lifts the cover, and reStart plays the stamp and lets touches in. A touch then goes
 * to leaveSheet, directly or through a dialog, and from there to the next sheet or to the end.
 * Touches are switched off as soon as one arrives and on again by reStart, so a sheet is left
 * once.
 */
#include "home/login/login_info_layer.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "manager/state_manager.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/afterimage.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {

constexpr const char* kSheetArchive = "login/login_sheet";
constexpr const char* kDailyBoard = "puw_loginbonus";
// The stamp sheet has z order 0, so the item and the background lie behind it and the cover lies
// over them all.
constexpr int kBackZ = -2, kItemZ = -1, kCoverZ = 100;
constexpr float kFadeTime = 1;

// The daily sheet starts over when it is full.
int wrapDailyStamps(int stamps) { return stamps > 0 ? (stamps - 1) % StapmSheetLayer::kDailyStamps + 1 : stamps; }

} // namespace

// Announcing the end here covers every way the layer can go, not just close.
LoginInfoLayer::~LoginInfoLayer() {
    CpkManager::getInstance()->unloadCpk(kSheetArchive);
    Stage::dispatch(Events::kHomeCloseLoginBonus);
}

bool LoginInfoLayer::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Login/LoginBonus1.xml")) return false;
    CpkManager::getInstance()->loadCpk(kSheetArchive);
    stampSheet_ = StapmSheetLayer::create();
    if (!stampSheet_) return false;
    addChild(stampSheet_);
    backLayer_ = LoginBonusBackLayer::create();
    addChild(backLayer_, kBackZ);
    // Opaque from the start, so the first sheet is uncovered in the same way as the later ones.
    cover_ = ColorLayer::create(Color4B(0, 0, 0, 255));
    addChild(cover_, kCoverZ);
    return true;
}

void LoginInfoLayer::setLoginBonusList(const json11::Json& list) {
    sheets_.clear();
    for (const auto& entry : list.array_items()) {
        // A missing field or one of another type reads as 0 or as an empty string.
        sheets_.push_back({entry["sheetId"].int_value(), entry["currentCnt"].int_value(),
                           entry["sheetImgFile"].string_value(), entry["sheetName"].string_value()});
    }
    // Stable, so the campaigns keep the order of the reply: ids 1, 7, 4 become 7, 4, 1.
    std::ranges::stable_partition(sheets_, [](const Sheet& sheet) { return !sheet.isDaily(); });
    listIndex_ = 0;
    // Reads the first sheet at once, which is why the list must not be empty.
    setBonusSheet();
}

// ---- a sheet comes ------------------------------------------------------------------------------------------------

void LoginInfoLayer::setBonusSheet() {
    const bool isDaily = sheet().isDaily();
    // One stamp more than kDailyStamps counts as 1 again, while exactly kDailyStamps stays a full
    // sheet. A campaign's count is taken as it is.
    const int stamps = isDaily ? wrapDailyStamps(sheet().stamps) : sheet().stamps;
    // The maps are reused, so the records of the sheet before must go first.
    bonusMaster_.clear();
    rewardMaster_.clear();
    SQLHandler::getLoginBonusMaster(sheet().id, &bonusMaster_);
    SQLHandler::getRewardMaster(sheet().id, &rewardMaster_);
    stampSheet_->setLoginInfo(isDaily, stamps, bonusMaster_, rewardMaster_);

    mainNode_->setVisible(kDailyBoard, isDaily);
    if (isDaily) showDailyBonus(stamps);
    else backLayer_->setBackImage(sheet().picture);

    cover_->runAction(FadeOut::create(kFadeTime));
    // Timed with the fade, so that the stamp comes down when the sheet is fully in view.
    runAfter(this, kFadeTime, [this] { reStart(); });
}

void LoginInfoLayer::showDailyBonus(int stamps) {
    Stage::remove(itemLayer_);
    itemLayer_ = LoginBonusItemLayer::create();
    itemLayer_->setPosition(160, 340);
    // Its motion starts with setBonusInfo already; it stays unseen until reStart plays it from the
    // beginning.
    itemLayer_->setVisible(false);
    addChild(itemLayer_, kItemZ);
    // Looked up with the wrapped count, since the records belong to places on the sheet.
    if (const Rewards* rewards = findRewards(rewardMaster_, findRecord(bonusMaster_, stamps))) {
        itemLayer_->setBonusInfo(*rewards);
    }
    backLayer_->setCaracter();
}

void LoginInfoLayer::reStart() {
    stampSheet_->reStart();
    if (!sheet().isDaily()) return setTouchEnabled(true);
    // Both waits count from the same moment: the item comes at 0.8 seconds, the greeting and the
    // touches at 1.5.
    runAfter(this, 0.8f, [this] {
        itemLayer_->reStart();
        itemLayer_->setVisible(true);
    });
    runAfter(this, 1.5f, [this] {
        backLayer_->reStart();
        setTouchEnabled(true);
    });
}

// ---- and goes -----------------------------------------------------------------------------------------------------

void LoginInfoLayer::onTouchEnded(Touch*, Event*) {
    // A second touch during the fade would move listIndex_ on twice.
    setTouchEnabled(false);
    // The daily item has already been shown large, so at the end no dialog repeats it.
    if (sheet().isDaily() && isLastSheet()) leaveSheet();
    else showGetItemDetail();
}

void LoginInfoLayer::showGetItemDetail() {
    const LoginBonusInfo* bonus = findRecord(bonusMaster_, sheet().stamps);
    // A count without a record of its own falls back on the last record of the sheet.
    if (!bonus && !bonusMaster_.empty()) bonus = bonusMaster_.rbegin()->second;

    const std::string title = sheet().name + "\n" + nameOf(bonus) + "\nを獲得しました！";
    Dialog* dialog = Dialog::createWithTitle(title, " \n \n \n \n \n プレゼントボックスから確認できます♪", DIALOG_OK,
                                             TextHAlignment::LEFT, true, kTextColor, kTextColor);
    // No dialog means no button to go on with, and touches are already off.
    if (!dialog) return leaveSheet();
    if (Node* picture = createRewardPicture(findRewards(rewardMaster_, bonus), 160)) {
        picture->setAnchorPoint(Anchor::kTop);
        picture->setPosition(320, 365); // between the title and the message's last line
        dialog->addSprite(picture);
    }
    // The dialog hangs on the scene, not on this layer, and may outlive it; the watch tells
    // whether `this` may still be used.
    dialog->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE) {
        if (!alive) return;
        cover_->setOpacity(Dialog::kShadePercent * 255 / 100); // the dialog's darkness goes on
        leaveSheet();
    };
    Director::getInstance()->getRunningScene()->addChild(dialog);
    AudioManager::getInstance()->playSe(SE_REWARD);
}

void LoginInfoLayer::leaveSheet() {
    cover_->runAction(FadeIn::create(kFadeTime));
    // The fade takes one second, so the screen stays black for another half before the layer goes.
    if (isLastSheet()) return runAfter(this, 1.5f, [this] { close(); });
    // The change waits until the cover is opaque. The index moves first, because setBonusSheet
    // reads the sheet through it.
    runAfter(this, kFadeTime, [this] {
        ++listIndex_;
        setBonusSheet();
    });
}

void LoginInfoLayer::close() { Afterimage::fade(this); }
