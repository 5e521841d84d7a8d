/*
 * Shows the endings of one route and its epilogue as buttons. It first picks the background and
 * title, then goes through the stories once, and each story sets the look of its button and stores
 * the id that belongs to it. A story that is open starts through an adventure event, while an
 * epilogue not yet owned can lead to the shop. The pass depends on its order: showEpilogue reads
 * loveEndStoryId_, which showEnding sets, so the love ending has to come before the epilogue in
 * the map.
 */
#include "collection/replay/collection_replay_ending_layer.h"

#include "collection/ending/ending_type.h"
#include "collection/page_parts.h"
#include "engine/engine.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/run_after.h"
#include "ui/screens.h"

using namespace PageParts;

namespace {

struct RouteLook {
    int routeId;
    const char* background;
    const char* title;
};

// A route id that is not in this table gets no background, and all the titles listed here are
// hidden.
constexpr RouteLook kRouteLooks[] = {
    {5, "image/bg/ending/bg_b1.png", "panel_1"},
    {6, "image/bg/ending/bg_b2.png", "panel_2"},
    {7, "image/bg/ending/bg_c1.png", "panel_3"},
    {8, "image/bg/ending/bg_c2.png", "panel_4"},
};

constexpr const char* kEpilogueButton = "b_epilogueend_set";
constexpr const char* kEpilogueHint = "txt2_epilogueend1";

// An ending's story id ends in its type.
int getEndingType(int storyId) { return storyId % 100; }

bool wasRead(int storyId) { return ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId); }

} // namespace

bool CollectionReplayEndingLayer::init(const RecordMap<StoryInfo>& stories, int routeId) {
    if (!CollectionUILayer::init(REPLAY_ENDING)) return false;
    showRoute(routeId);
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    for (const auto& [storyId, story] : stories) {
        if (ItemManager::isEpilogue(storyId)) showEpilogue(*story);
        else showEnding(*story);
    }
    return true;
}

void CollectionReplayEndingLayer::showRoute(int routeId) {
    // The loop does not stop at the match, because the titles of the other routes have to be
    // hidden as well.
    for (const RouteLook& look : kRouteLooks) {
        mainNode_->setVisible(look.title, look.routeId == routeId);
        Node* ground = look.routeId == routeId ? mainNode_->getCCNode("karalayer2") : nullptr;
        if (Sprite* background = ground ? XSprite::create(look.background) : nullptr) ground->addChild(background);
    }
}

void CollectionReplayEndingLayer::showEnding(const StoryInfo& story) {
    const int storyId = story.getStoryId();
    const bool isOpen = wasRead(storyId);
    // An id of 502 gives 2, which is LOVE_ENDING. A remainder outside 1 to 3 matches no case, and
    // the story gets no button.
    switch (getEndingType(storyId)) {
    case NORMAL_ENDING:
        normalEndStoryId_ = storyId;
        return showStoryButton("b_normalend_set", story, isOpen, [this] { onNormalEndBtnClicked(); });
    case LOVE_ENDING:
        // Stored even while this ending is locked, since showEpilogue uses it to ask whether the
        // ending was read.
        loveEndStoryId_ = storyId;
        return showStoryButton("b_loveend_set", story, isOpen, [this] { onLoveEndBtnClicked(); });
    case RUVO_ENDING:
        ruvoEndStoryId_ = storyId;
        return showStoryButton("b_ruvoend_set", story, isOpen, [this] { onRuvoEndBtnClicked(); });
    }
}

void CollectionReplayEndingLayer::showEpilogue(const StoryInfo& story) {
    epilogueStoryId_ = story.getStoryId();
    const bool isOwned = ItemManager::getInstance()->haveStoryCard(epilogueStoryId_);
    // Three cases follow: an owned epilogue can be read, one not owned is for sale once the love
    // ending was read, and before that only the hint appears.
    isEpilogueForSale_ = !isOwned && wasRead(loveEndStoryId_);
    mainNode_->setVisible(kEpilogueHint, !isOwned && !isEpilogueForSale_);
    // The layout's own words stay hidden; offerEpilogue adds a sprite of them that can be tapped.
    mainNode_->setVisible("txt2_epilogueend2", false);
    // When the epilogue is for sale, isOwned is false and showStoryButton adds no handler, so the
    // one made here stays the only one on the button.
    if (isEpilogueForSale_) offerEpilogue();
    showStoryButton(kEpilogueButton, story, isOwned, [this] { onEpilogueBtnClicked(); });
}

void CollectionReplayEndingLayer::showStoryButton(const char* name, const StoryInfo& story, bool isOpen,
                                                  std::function<void()> clicked) {
    // A locked story gets no handler here. The layers are set afterwards, so that their state does
    // not depend on what making the button left behind.
    if (isOpen) addBlockingButton(name, BUTTON_ENDING, std::move(clicked));
    const NodeHandle button = mainNode_->getNode(name);
    button->setVisible(ButtonLook::kTap, false);
    button->setVisible(ButtonLook::kIdle, true);
    // The idle look stays on for a locked story too, with the lock shown in addition.
    button->setVisible(ButtonLook::kLocked, !isOpen);
    // The pressed and the idle look have icons of their own, so both need setting or the icons
    // would change during a press.
    for (const char* look : {ButtonLook::kTap, ButtonLook::kIdle}) {
        button->getNode(look)->setVisible("icon_speak_p", story.getIsVoice());
        button->getNode(look)->setVisible("icon_camera_p", story.getIsStill());
    }
}

// The locked button leads to the shop too. It plays no layer of its own when pressed: that would lift the lock.
void CollectionReplayEndingLayer::offerEpilogue() {
    // One callback serves both the button and the words below it.
    const Handler toShop = createBlockingCallback(BUTTON_ENDING, [this] { onEpilogueBtnClicked(); });
    mainNode_->makeButton(kEpilogueButton, menu_, toShop, false);

    Sprite* words = Sprite::createWithSpriteFrameName("txt2_epilogueend2.png");
    // Without the picture of the words, the button alone still leads to the shop.
    if (!words) return;
    auto* offer = MenuItemSprite::create(words, words, words, toShop);
    offer->setPosition(320, -970);
    menu_->addChild(offer);
}

void CollectionReplayEndingLayer::onEpilogueBtnClicked() {
    // The flag from showEpilogue decides, so the same handler fits an owned epilogue and one for
    // sale.
    if (isEpilogueForSale_) createGoSpecialShopEvent();
    else createGoAdventureEvent(epilogueStoryId_);
}

void CollectionReplayEndingLayer::createGoAdventureEvent(int storyId) {
    AudioManager::getInstance()->playSe(SE_DECIDE);
    // The sound starts at once and the story 0.4 seconds later; if this layer is removed before
    // that, the event is dropped.
    dispatchAfter(this, 0.4f, Events::kCollectionGoAdventure, storyId);
}

void CollectionReplayEndingLayer::createGoSpecialShopEvent() {
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    // The shop is a scene of its own and not a page of the collection, so it is opened directly
    // instead of through a collection event.
    runAfter(this, 0.2f, [] { Stage::open(screens().shop, SCENE_SHOP_EPILOGUES, 0, SCENE_SHOP_TOP); });
}

// Sent without a delay, unlike the ways to a story and to the shop above.
void CollectionReplayEndingLayer::onBackBtnClicked() { Stage::dispatch(Events::kCollectionShowReplayMain); }
