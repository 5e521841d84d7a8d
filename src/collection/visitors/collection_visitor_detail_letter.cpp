/*
 * Takes a capped visitor through the paid letter that releases the level cap. The button handler
 * checks the charin, confirmLetter asks, and sendLetter posts the request and hands over to the
 * scene by an event; the scene later calls createSendLetterDialog. teachesResult_ links the two
 * dialogs: it is noted at the question, because the reply marks the lesson as given before the
 * result is shown.
 */
#include "app/base_scene.h"
#include "app/base_ui_controller.h"
#include "collection/page_parts.h"
#include "collection/visitors/collection_visitor_detail_layer.h"
#include "collection/visitors/letter_lesson.h"
#include "data/sql_handler.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "tutorial/lesson_given.h"
#include "ui/layers/dialog.h"
#include "ui/run_after.h"

using json11::Json;

namespace {

// json11 reads a missing or non-numeric field as 0, so a reply must carry all six values or the
// record loses them.
void takeOver(VisitorData& fan, const Json& visitor) {
    fan.setVisitorId(visitor["visitorId"].int_value());
    fan.setCollectCnt(visitor["collectCnt"].int_value());
    fan.setIsNew(visitor["isNew"].int_value() > 0);
    fan.setLevel(visitor["level"].int_value());
    fan.setMaxLevel(visitor["maxLevel"].int_value());
    fan.setExp(visitor["exp"].int_value());
}

// The first letter is free, and with it the lesson counts as done, whatever becomes of its last pages.
void storeLetterReply(const Json& reply) {
    auto* caravan = CaravanManager::getInstance();
    caravan->setTutorialStepFlg(STEP_LETTER, true);
    // A visitor the manager doesn't hold is passed over, though the lesson flag is set all the
    // same.
    if (VisitorData* fan = caravan->getVisitorData(reply["visitor"]["visitorId"].int_value())) {
        takeOver(*fan, reply["visitor"]);
        SQLHandler::updateVisitorData(&caravan->getVisitorDataMap());
    }
}

// Question and result share this tag: confirmLetter uses it to refuse a second dialog, and the
// lesson to find the open one.
void showLetterDialog(Node* scene, Dialog* dialog) {
    dialog->setModalMode(true);
    scene->addChild(dialog, BaseScene::kPopupZ, LetterLesson::kDialogTag);
}

// It opens under the finger that has asked for it: a second, hasty tap would pay the letter unread.
void ignoreHastyTap(Dialog* question) {
    // The wait counts from the end of the dialog's appearance, not from the tap that opened it.
    question->setEnabled(false);
    question->addAppearEndCallback(
        [question] { runAfter(question, kDoubleTap, [question] { question->setEnabled(true); }); });
}

} // namespace

// The lesson's letter is free, but only for a player who could pay it.
void CollectionVisitorDetailLayer::onLevelLimitReleaseBtnClicked() {
    // Comes before the price check, so that a refused player's page leaves tutorial mode too.
    if (tutorialMode_) setTutorialMode(false);
    // The exact price is enough: at a price of 100, a player with 100 goes on and one with 99 is
    // refused.
    if (ItemManager::getInstance()->getCharin() < table_.getLetterPrice(fan_->getLevel())) {
        Stage::dispatch(Events::kCharinShortageDialog);
        AudioManager::getInstance()->playSe(SE_REFUSED);
        return;
    }
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    runAfter(this, 0.4f, [this] {
        confirmLetter();
        Stage::dispatch(Events::kTouchEnable);
    });
}

// Two taps may have asked for it, or the letter has arrived meanwhile.
void CollectionVisitorDetailLayer::confirmLetter() {
    if (!isCapped() || getParent()->getChildByTag(LetterLesson::kDialogTag)) return;
    Dialog* dialog =
        Dialog::create(table_.describeLetter(fan_->getLevel(), !isLessonGiven(STEP_LETTER)), DIALOG_OK_CANCEL);
    if (!dialog) return;
    // The dialog hangs on the scene, not on this page, and the page may be replaced while it is
    // open.
    dialog->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (alive && button == Dialog::YES_OK) sendLetter();
    };
    ignoreHastyTap(dialog);
    showLetterDialog(getParent(), dialog);
    teachesResult_ = !isLessonGiven(STEP_LETTER);
    if (!teachesResult_) return;
    BaseUIController::getInstance()->setEnabled(false); // until the letter has failed, or the lesson is over
    // teachConfirmation's callback turns OK on again, but Cancel stays off, so the lesson can only
    // go on to the letter.
    dialog->setButtonEnabled("b_ok_set", false);
    dialog->setCancelButtonEnabled(false);
    LetterLesson::ask(LetterLesson::kConfirmation);
}

void CollectionVisitorDetailLayer::sendLetter() {
    ScreenRequest(this, ReleaseVisitorLevelCapAPI::create(table_.visitor->getVisitorId()))
        .store(storeLetterReply)
        .onReply([this](const Json& reply) {
            // The page's record must be filled before the event goes out, since the result dialog
            // describes it.
            takeOver(*fan_, reply["visitor"]);
            Stage::dispatch(Events::kCollectionSendLetterStart);
        })
        .showFailureWith([](const ScreenRequest::Failure& failure) { Stage::showError(failure.message, failure.code); })
        .onFailure([] { BaseUIController::getInstance()->setEnabled(true); })
        .send();
}

// finishSendLetter calls this just before it has the page replaced. As a child of the scene, the
// dialog outlasts that.
void CollectionVisitorDetailLayer::createSendLetterDialog() {
    Dialog* dialog = Dialog::createWithTitle("手紙を送りました！", table_.describeLetterResult(*fan_), DIALOG_OK,
                                             TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (!dialog) return;
    showLetterDialog(getParent(), dialog);
    if (!teachesResult_) return;
    // Stays off through the result and the farewell, whose callback turns it on.
    dialog->setButtonEnabled("b_kau_set", false);
    LetterLesson::ask(LetterLesson::kResult);
}
