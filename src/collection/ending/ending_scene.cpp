/*
 * Leads through an ending by events, with endingState_ choosing where to start. An unread ending
 * gets its title layer, and kEndingPlayStory then leaves for the story; a read one gets the
 * credits. When the credits report their end, the journey is closed and rewards_ is filled, and
 * from then on showMemorialDialog takes one reward from the queue at a time. Each reward dialog
 * sends an event as it goes, which calls that method again, until the queue is empty and the lead
 * dialog takes over.
 */
#include "collection/ending/ending_scene.h"

#include "collection/ending/ending_confirm_layer.h"
#include "collection/ending/ending_credit_layer.h"
#include "collection/ending/ending_dialogs.h"
#include "collection/ending/ending_type.h"
#include "data/sql_handler.h"
#include "data/unseen_ending.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "ui/afterimage.h"
#include "ui/look.h"

namespace {
// The title and the credits can share this height, since initializeOnEnter creates one or the
// other.
constexpr int kStepZ = 4;
constexpr int kEventShownAtEnding = 1;
} // namespace

Scene* EndingScene::createScene(int charaId, int endingType, int endingState) {
    return Scene::createWithScreen(create(charaId, endingType, endingState));
}

// The arguments are stored before the inherited init() runs, so that whatever it starts can
// already read them.
bool EndingScene::init(int charaId, int endingType, int endingState) {
    charaId_ = charaId;
    endingType_ = endingType;
    endingState_ = endingState;
    return init();
}

void EndingScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listenWhileRunning(Events::kEndingPlayStory, &EndingScene::playEndingStory);
    // The list has to be filled before the first dialog is asked for: showMemorialDialog takes an
    // empty queue as the sign that all rewards have been shown.
    listenWhileRunning(Events::kEndingEndCredit, [this] {
        endJourney();
        createRewardList();
        Afterimage::show(); // the dialog brings the night in which it stands
        showMemorialDialog();
    });
    listenWhileRunning(Events::kEndingEndMemorial, &EndingScene::showMemorialDialog);
}

void EndingScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    createShadeLayer(kBackZ, 100);
    // The range test relies on the ending types being consecutive, 1 to 3. Any other state adds
    // neither the title nor the credits.
    if (endingState_ == ScenarioManager::ENDING_READ) playCredit();
    else if (endingState_ >= NORMAL_ENDING && endingState_ <= RUVO_ENDING) createConfirmLayer();
}

// ---- before the story ---------------------------------------------------------------------------------------------

void EndingScene::createConfirmLayer() {
    if (Sprite* portrait = XSprite::create(formatText("image/bg/map/story_title_%d.png", charaId_))) {
        portrait->setAnchorPoint(Anchor::kBottomLeft);
        addChild(portrait, kBackZ);
    }
    if (auto* title = EndingConfirmLayer::create(endingType_)) addChild(title, kStepZ);
    controller_->setVisible(false);
}

void EndingScene::playEndingStory() {
    auto* scenarios = ScenarioManager::getInstance();
    // A negative id starts nothing and leaves the title where it is.
    const int storyId = scenarios->getEndingStoryId(endingType_);
    if (storyId >= 0) scenarios->goAdventureScene(storyId, SCENE_ENDING, 0);
}

// The story could not be started, and a tap is the only way on.
void EndingScene::showErrorMessagePopup(const Events::Message& message) {
    BaseScene::showErrorMessagePopup(message);
    // The title exists only before the story, so after it an error shows the message and changes
    // nothing else.
    if (auto* title = getChildByType<EndingConfirmLayer>()) title->acceptTap();
}

// ---- after the story ----------------------------------------------------------------------------------------------

void EndingScene::playCredit() {
    controller_->setVisible(false);
    addChild(EndingCreditLayer::create(charaId_, endingType_), kStepZ);
}

// Until now a program that was killed led back to the film.
void EndingScene::endJourney() {
    UnseenEnding::end();
    UserData::getInstance()->setIsEnded(1);
}

// The server has put all these into the present box already.
void EndingScene::createRewardList() {
    CharaInfo* chara = CharaInfo::create();
    SQLHandler::getCharaInfo(charaId_, chara);
    if (const CharacterData* progress = SQLHandler::getCharacterData(charaId_)) {
        // Only a count of exactly 1 brings the special reward. At 2 or more, the normal reward
        // below is all that this part adds.
        if (endingType_ == LOVE_ENDING && progress->getLoveEndCount() == 1) addRewards(chara->getLoveEndRewardId());
        if (endingType_ == RUVO_ENDING && progress->getRuvoEndCount() == 1) addRewards(chara->getRuvoEndRewardId());
    }
    // This one is added for every type, after the special reward, and also when there is no
    // progress record.
    addRewards(chara->getNormalEndRewardId());

    RecordList<EventRewardData> ofEvents;
    SQLHandler::getEventRewardData(kEventShownAtEnding, &ofEvents);
    // Deleted as soon as they are read, so that a later ending does not show them again. The loop
    // works on the list filled before.
    SQLHandler::deleteEventRewardData(kEventShownAtEnding);
    for (const auto& reward : ofEvents)
        rewards_.push_back({reward->getItemType(), reward->getItemId(), reward->getItemCnt(), reward->getMessage()});
}

// One id can stand for several rewards, which join the queue in the order given. An id without any
// adds nothing.
void EndingScene::addRewards(int rewardId) {
    for (const auto& reward : SQLHandler::getRewardInfos(rewardId)) {
        // Other kinds get an empty message, for which the dialog leaves out its second line.
        const bool isCharin = reward->getItemType() == rules::kCharin;
        rewards_.push_back({reward->getItemType(), reward->getItemId(), reward->getNum(),
                            isCharin ? "2章まで一気にストーリーを読み進められます。" : ""});
    }
}

// Serves the first reward as well as the following ones; on the first call there is no earlier
// dialog to find.
void EndingScene::showMemorialDialog() {
    Stage::remove(getChildByType<EndingMemorialDialogLayer>());
    if (rewards_.empty()) return showLeadDialog();
    // A copy is needed, because pop_front destroys the element and a reference to it would dangle.
    const Reward reward = rewards_.front();
    rewards_.pop_front();
    addChild(EndingMemorialDialogLayer::create(reward.itemType, reward.itemId, reward.count, reward.message), kPopupZ);
}

void EndingScene::showLeadDialog() { addChild(EndingLeadDialogLayer::create(charaId_, endingType_), kPopupZ); }
