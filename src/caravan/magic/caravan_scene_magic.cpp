// A magic's life in the scene: it is offered, charged, exchanged, and cast or too late.

#include "caravan/caravan_scene.h"

#include "caravan/common.h"
#include "caravan/magic/balloon_detail_dialog.h"
#include "caravan/magic/balloon_time_out_dialog.h"
#include "caravan/magic/magic_change_layer.h"
#include "caravan/magic/magic_effects.h"
#include "caravan/magic/magic_layer.h"
#include "caravan/top/top_ui_layer.h"
#include "caravan/visitors/chara_layer.h"
#include "data/sql_handler.h"
#include "game_ui/balloon/balloon_get_layer.h"
#include "rules/caravan.h"
#include "ui/afterimage.h"
#include "ui/layers/dialog.h"

using namespace Caravan;

namespace {

// An id without a BalloonInfo is of no type, so callers needn't check for null first.
bool isOfType(int balloonId, BalloonManager::BalloonType type) {
    const BalloonInfo* balloon = balloons()->getBalloonInfo(balloonId);
    return balloon && balloon->getBalloonType() == type;
}

} // namespace

// ---- a new one ------------------------------------------------------------------------------------------------------

// Whoever has just filled the list isn't asked about the next at once.
int CaravanScene::getShowBalloonSelectDialog(bool includeLoveRuvo) const {
    const bool isListFull = balloons()->getDispOrderBalloonIdList().size() == rules::kMostBalloons;
    // Zero means nothing to offer, and showBalloonSelectDialog() returns on it at once. A full
    // list alone doesn't hold the question back: the last change must also have chosen ids.
    if (isListFull && !balloons()->getMagicChange().chosenIds.empty()) return 0;
    return balloons()->getBalloonIdByStatus(BalloonData::ARRIVED, includeLoveRuvo);
}

void CaravanScene::showBalloonSelectDialog(int balloonId) {
    if (!balloonId) return;
    pauseCaravan(true);
    // The first mission balloon leads into its lesson instead of the exclamation, for as long as
    // that lesson hasn't been given.
    if (!isLessonGiven(STEP_FIRST_BALLOON) && isOfType(balloonId, BalloonManager::MISSION_BALLOON)) {
        caravan()->setTutorialSubStep(STEP_FIRST_BALLOON, 1);
        return tutorialStep11();
    }
    announceBalloon([this, balloonId] { openBalloonDialog(balloonId, 30); });
}

void CaravanScene::announceBalloon(std::function<void()> then) {
    Afterimage::show();
    removeShadeLayer(); // of the magic before, which has kept Pokkel, too
    magicLayer_->setChatVisible(false);
    // Shown only outside fever and while no balloon is charging.
    topUILayer_->changePokkelVisible(!caravan()->getFever() && balloons()->getAppearBalloonId() == 0);
    topUILayer_->goHomePokkel();
    auto* exclamation = BalloonAppearEffectLayer::create();
    exclamation->showExclamation();
    addChild(exclamation, kPopupZ);
    playSe(SE_EXCLAMATION);
    runAfter(this, 0.4f, std::move(then));
}

// Takes away whatever holds kDialogTag before another dialog comes, and puts the magic layer back
// to kControlsZ, since changeMagic() and castMagic() move it to kPopupZ.
void CaravanScene::shadeForBalloonDialog(int shadePercent) {
    removeChildByTag(kDialogTag);
    magicLayer_->setLocalZOrder(kControlsZ);
    magicLayer_->setChatVisible(false);
    createShadeLayer(kPopupZ, shadePercent);
}

void CaravanScene::openBalloonDialog(int balloonId, int shadePercent) {
    shadeForBalloonDialog(shadePercent);
    playSe(SE_OPEN_WINDOW);
    setModalLayer(false); // before a lesson that the dialog starts blocks them again
    showDialog(BalloonDetailDialog::createWithBalloonId(balloonId));
}

// Visitors with another type of balloon are ignored. Until the lesson has been given, the id is
// kept in tutorialBalloonId_ and a spotlight on the visitor leads to the tutorial step; afterwards
// the dialog opens directly.
void CaravanScene::showLoveRuvoBalloonSelectDialog(CaravanVisitor* visitor) {
    if (!isOfType(visitor->getBalloonId(), BalloonManager::LOVE_RUVO_BALLOON)) return;
    if (isLessonGiven(STEP_LOVE_RUVO_BALLOON)) return showBalloonDetailDialog(visitor->getBalloonId());
    tutorialBalloonId_ = visitor->getBalloonId();
    pauseCaravan(false);
    spotlightVisitor(visitor, 30, 1.5f, [this] { tutorialStepC03(); });
}

// Needs at least one place: the caravan is paused in any case, and it is the last effect that
// resumes it. showNewMagic() checks this before calling.
void CaravanScene::showMagicAppearEffect(const std::vector<int>& places) {
    topUILayer_->changePokkelVisible(false);
    for (const int& place : places) {
        auto* effect = MagicAppearEffectLayer::create();
        // Place 1, the main icon, gives a height of 355; place 2, the first icon of the list,
        // gives 255.
        effect->setPosition(-240, 455 - 100 * place);
        // Comparing addresses, not values, finds the last element, so the resume is sent once even
        // if a number occurred twice. The loop has to take the places by reference for this.
        if (&place == &places.back()) effect->setEndCallback([] { Stage::dispatch(Events::kCaravanResume); });
        addChild(effect, kPopupZ);
    }
    playSe(SE_MAGIC_FULL);
    pauseCaravan(true);
}

// ---- those the player holds -----------------------------------------------------------------------------------------

void CaravanScene::onMagicTapped(int balloonId) {
    // A tap counts while the caravan runs. While it is paused, it counts only during a change of
    // magic, and then only if no dialog is open.
    const bool awaitsChoice = changeMagicBalloonId_ && !getChildByTag(kDialogTag);
    if (!isPaused_ || awaitsChoice) showBalloonDetailDialog(balloonId);
}

void CaravanScene::showBalloonDetailDialog(int balloonId) {
    // During a change a tap leads to the question about the exchange. For the magic that began the
    // change the first argument is false, which leaves a dialog that can only be closed.
    if (changeMagicBalloonId_) {
        playSe(SE_OPEN_WINDOW);
        return showDialog(MagicChangeLayer::create(balloonId != changeMagicBalloonId_, balloonId));
    }
    pauseCaravan(true);
    openBalloonDialog(balloonId, 0);
}

// Turns the list into a chooser: once changeMagicBalloonId_ is set, taps take the other branch in
// showBalloonDetailDialog(). The open dialog has to go, because onMagicTapped() ignores taps as
// long as there is one.
void CaravanScene::changeMagic(int balloonId) {
    if (!balloonId) return;
    changeMagicBalloonId_ = balloonId;
    removeChildByTag(kDialogTag);
    createShadeLayer(kPopupZ, 70);
    magicLayer_->moveTo(this, kPopupZ); // in front of the shade
    magicLayer_->showMagicIconListForChange();
    magicLayer_->setChatString("入れ替える魔法を選ぶリン！", 0);
}

// Zero is ignored; otherwise the manager gets the chosen balloon together with the one that began
// the change.
void CaravanScene::changeMainBalloon(int balloonId) {
    if (balloonId) balloons()->changeMainBalloon(balloonId, changeMagicBalloonId_);
}

void CaravanScene::showTimeOutBalloonDialog(int balloonId) {
    pauseCaravan(true);
    shadeForBalloonDialog(40);
    showDialog(BalloonTimeOutDialog::createWithBalloonId(balloonId));
}

void CaravanScene::timeOutBalloon(int balloonId) { magicLayer_->timeOutMagic(balloonId); }

// ---- charging and casting -------------------------------------------------------------------------------------------

void CaravanScene::chargeHeart(bool isFull) {
    magicLayer_->chargeHeartAction();
    if (!isFull) return;
    pauseCaravan(true);
    magicLayer_->updateChargeGauge();
    balloons()->callAddBalloonPtAPI(); // its answer resumes, with the reward
}

// Touches are blocked first. The magic layer clears itself and then calls createBalloonGetLayer(),
// which either unblocks them for the reward or resumes the caravan.
void CaravanScene::castMagic() {
    balloons()->setBalloonItemFlg(false);
    setModalLayer(true);
    Afterimage::show();
    iconLayer_->setVisible(false);
    magicLayer_->setLocalZOrder(kPopupZ);
    createShadeLayer(kIconZ, 70);
    magicLayer_->castMagic();
}

void CaravanScene::createBalloonGetLayer() {
    RecordMap<BalloonItemData> rewards;
    SQLHandler::getBalloonItemData(&rewards);
    // Only the first record is shown. Without a record, or if no layer comes of it, the caravan
    // resumes at once, as there is no reward to close.
    BalloonGetLayer* reward = rewards.empty() ? nullptr : BalloonGetLayer::createFor(rewards.begin()->second);
    if (!reward) return resumeCaravan();
    playSe(SE_CAST_MAGIC);
    reward->setName("reward");
    addChild(reward, kPopupZ, kDialogTag);
    setModalLayer(false);
    // What exceeds the holding limit gets a note of its own over the reward; with 3 too many it
    // ends in the item's name and "3個".
    if (reward->getOverCnt() <= 0) return;

    const std::string rest = formatText("%s %d個", reward->getItemName().c_str(), reward->getOverCnt());
    Dialog* note = Dialog::create("所持上限値を超えたため\nプレゼントBOXに配布しました。\n\n" + rest, DIALOG_OK);
    if (note) addChild(note, kPopupZ);
}
