// After the server has heard of a story's end: LOVE or RUVO, rewards, cleared missions, and what has been unlocked.
// Each popup's button leads to the next.

#include "adv/adventure_main_scene.h"

#include "adv/reward_text.h"
#include "adv/story_unlocks.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "manager/chara_views.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "rules/condition.h"
#include "rules/item.h"
#include "tutorial/tutorial_layer.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"

using json11::Json;

namespace {

constexpr int kDialogZ = 6;
constexpr int kLessonZ = 1000;
constexpr int kLessonTag = 1;
constexpr int kNoLock = -1;
constexpr const char* kOkButton = "b_kau_set";

Scene* runningScene() { return Director::getInstance()->getRunningScene(); }

// By a card, or by an answer of which no popup has told: LOVE or RUVO was at its limit.
std::list<int> takeClearedMissions() {
    return ChartManager::getInstance()->checkClearMissionIds({rules::kCardOwned, rules::kChoiceTaken});
}

// The masked one keeps his mask here, also once he has been seen without it.
CharaViewInfo* viewToShow(int charaId) {
    return charaId == kMaskedCharaId ? ChartManager::getInstance()->getCharaViewInfo(kMaskedViewId)
                                     : findLatestCharaView(charaId);
}

// Null when nothing has changed: the value was at its limit.
ChangeLoveRuvoResultLayer* createLoveRuvoPopup(CHANGE_PARAM param, const CharacterData& before,
                                               const CharacterData& now) {
    // The change is counted in the direction that is good for the player: LOVE rises, RUVO falls.
    // LOVE from 40 to 45 and RUVO from 45 to 40 both give 5. Accordingly the limit is the maximum
    // for LOVE and the minimum for RUVO.
    const ChartManager* chart = ChartManager::getInstance();
    const int charaId = now.getCharaId();
    const bool isLove = param == CHANGE_LOVE;
    const int value = isLove ? now.getLovePt() : now.getRuvoPt();
    const int change = isLove ? value - before.getLovePt() : before.getRuvoPt() - value;
    if (change == 0) return nullptr;
    const bool atLimit = value == (isLove ? chart->getMaxLovePt(charaId) : chart->getMinRuvoPt(charaId));
    return ChangeLoveRuvoResultLayer::create(param, change, value, viewToShow(charaId), nullptr, atLimit, kNoLock,
                                             true);
}

// The dialog can't be closed before the banners have passed.
void playMissionsOver(Dialog* dialog, const std::list<int>& missionIds) {
    // Off from the start, so that the dialog can't be pressed away while it is still appearing;
    // the banners begin when it has appeared.
    dialog->setButtonEnabled(kOkButton, false);
    dialog->setAppearEndCallback([dialog, missionIds] {
        dialog->setButtonEnabled(kOkButton, false);
        // The counted reference keeps the dialog alive until the last banner has passed, even if
        // it has been taken off the screen by then.
        ChartManager::getInstance()->beginPlayMissionClearEffect(
            missionIds, [held = RefPtr<Dialog>(dialog)] { held->setButtonEnabled(kOkButton, true); });
    });
}

} // namespace

// The rewards are kept in a member because the popups that follow come back to them through
// callbacks without arguments. With rewards the way is LOVE or RUVO, lesson, reward dialog;
// without them it goes straight to the missions. Both meet in `finishResults`.
void AdventureMainScene::showResults(const Json& reply) {
    rewards_ = reply["rewardItemList"];
    if (rewards_.size() > 0) checkRewardLoveRuvo();
    else playClearedMissions();
}

void AdventureMainScene::playClearedMissions() {
    ChartManager::getInstance()->beginPlayMissionClearEffect(takeClearedMissions(),
                                                             later(&AdventureMainScene::finishResults));
}

// ---- LOVE and RUVO --------------------------------------------------------------------------------

void AdventureMainScene::checkRewardLoveRuvo() {
    // At most one popup is shown: the first reward that really changed a value ends the search,
    // and its button goes on to the items. A reward whose value did not move gives no popup, and
    // the next one is tried.
    for (const Json& reward : rewards_.array_items()) {
        const int itemType = reward["itemType"].int_value();
        const bool isPoints = itemType == rules::kLove || itemType == rules::kRuvo;
        if (isPoints && showLoveRuvoPopup(itemType, reward["itemId"].int_value())) return;
    }
    checkRewardItemPopup();
}

bool AdventureMainScene::showLoveRuvoPopup(int itemType, int charaId) {
    const CHANGE_PARAM param = itemType == rules::kLove ? CHANGE_LOVE : CHANGE_RUVO;
    // For these two item types the reward's item id is the character's. `now` is read after the
    // reply, `before` comes from the copy made ahead of the request. A character missing from that
    // copy is compared with itself, which gives a change of 0 and no popup.
    const CharacterData* now = SQLHandler::getCharacterData(charaId);
    const CharacterData* before = charactersBefore_.contains(charaId) ? charactersBefore_[charaId].get() : now;
    ChangeLoveRuvoResultLayer* popup = now ? createLoveRuvoPopup(param, *before, *now) : nullptr;
    if (!popup) return false;
    // Replaces the `kAfterNeither` that `checkTutorialState` has set, so the lesson opens with the
    // page that fits the popup.
    tutorialPage_ = param == CHANGE_LOVE ? kAfterLove : kAfterRuvo;
    popup->setOnOkCallBack(CallFunc::create(later(&AdventureMainScene::checkRewardItemPopup)));
    addChild(popup);
    return true;
}

// ---- rewards --------------------------------------------------------------------------------------

void AdventureMainScene::checkRewardItemPopup() {
    // The lesson comes between the popup and the reward dialog, and just for the story that
    // finishes this step.
    if (!showsTutorial_ || tutorialStep_ != STEP_LOVE_AND_RUVO) return showRewardPopup();
    TutorialLayer* lesson = getLoveRuvoLesson();
    lesson->setTutorialStep(STEP_LOVE_AND_RUVO, tutorialPage_);
    lesson->setCallback(later(&AdventureMainScene::onLessonPageEnded));
}

// Runs twice through the same callback. First the opening page, 1, 2 or 3, gives way to `kBoard`;
// then `kBoard` gives way to `kFarewell`, which is not shown yet. The layer is only hidden, since
// `showTutorial` brings it back for that last page after the rewards.
void AdventureMainScene::onLessonPageEnded() {
    TutorialLayer* lesson = getLoveRuvoLesson();
    if (tutorialPage_ == kBoard) {
        tutorialPage_ = kFarewell;
        lesson->setCallback(nullptr);
        lesson->setVisible(false);
        return showRewardPopup();
    }
    tutorialPage_ = kBoard;
    lesson->setTutorialStep(STEP_LOVE_AND_RUVO, tutorialPage_);
    // Without the picture the page is still shown, and the lesson goes on.
    if (Sprite* board = XSprite::create("image/bg/tutorial/img_tutorial_21_01.png")) {
        board->setPosition(320, 568);
        lesson->setBgLayer(board);
    }
}

void AdventureMainScene::showRewardPopup() {
    const std::string text = composeRewardText(rewards_);
    // Rewards that give no text get no dialog, so the missions are played on their own.
    if (text.empty()) return playClearedMissions();
    AudioManager::getInstance()->playSe(SE_STORY_REWARD);
    Dialog* dialog =
        showDialog("以下のものを獲得しました。", text, TextHAlignment::LEFT, &AdventureMainScene::finishResults);
    const std::list<int> missionIds = takeClearedMissions();
    // Without a dialog `showDialog` has already gone on to `finishResults`, and there is no button
    // left to hold back for the banners.
    if (dialog && !missionIds.empty()) playMissionsOver(dialog, missionIds);
}

// ---- what has been unlocked -----------------------------------------------------------------------

void AdventureMainScene::finishResults() {
    if (showsTutorial_) showTutorial();
    else setNextScene();
}

void AdventureMainScene::showTutorial() {
    if (tutorialStep_ == STEP_LOVE_AND_RUVO) {
        // The layer hidden by `onLessonPageEnded` is found again by its tag; if the lesson has not
        // begun, a new one is made and shows the page set so far.
        TutorialLayer* lesson = getLoveRuvoLesson();
        lesson->setVisible(true);
        lesson->setTutorialStep(STEP_LOVE_AND_RUVO, tutorialPage_);
        return lesson->setCallback(later(&AdventureMainScene::setNextScene));
    }
    // The unlock can't be null here: `showsTutorial_` becomes true only after `checkTutorialState`
    // has found one for this same story.
    const UnlockNotice notice = composeUnlockNotice(*findStoryUnlock(context_.storyId));
    showDialog(notice.title, notice.text, notice.alignment,
               tutorialStep_ == STEP_PROLOGUE_READ ? &AdventureMainScene::showPrologueLesson
                                                   : &AdventureMainScene::setNextScene);
}

void AdventureMainScene::showPrologueLesson() {
    // Makes `setNextScene` open the home screen instead of going back to where the story was
    // started.
    context_.nextSceneStatus = SCENE_HOME;
    TutorialLayer* lesson = TutorialLayer::create();
    runningScene()->addChild(lesson, kLessonZ);
    lesson->setTutorialStep(STEP_PROLOGUE_READ, 0);
    lesson->setCallback(later(&AdventureMainScene::setNextScene));
}

// The tag makes the steps share one layer. It hangs on the running scene, above the dialogs, whose
// z is 6.
TutorialLayer* AdventureMainScene::getLoveRuvoLesson() {
    if (auto* lesson = dynamic_cast<TutorialLayer*>(runningScene()->getChildByTag(kLessonTag))) return lesson;
    TutorialLayer* lesson = TutorialLayer::create();
    runningScene()->addChild(lesson, kLessonZ, kLessonTag);
    return lesson;
}

// Null when it can't be shown; the next step has been taken then.
Dialog* AdventureMainScene::showDialog(const std::string& title, const std::string& text, TextHAlignment alignment,
                                       void (AdventureMainScene::*next)()) {
    Dialog* dialog = Dialog::createWithTitle(title, text, DIALOG_OK, alignment, true, kTextColor, kTextColor);
    if (!dialog) {
        (this->*next)();
        return nullptr;
    }
    // Whichever button is reported, the same step follows. Going through `later`, it does nothing
    // once the scene is being left.
    dialog->buttonCallback = [step = later(next)](Dialog::BUTTONTYPE) { step(); };
    runningScene()->addChild(dialog, kDialogZ);
    return dialog;
}
