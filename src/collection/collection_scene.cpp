#include "collection/collection_scene.h"

#include "collection/page_parts.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/event_custom_ex.h"

namespace {

constexpr float kCrossOverTime = 0.5f;

void showBottomPanel() { BaseUIController::getInstance()->setBottomPanelVisible(true); }
void hideBottomPanel() { BaseUIController::getInstance()->setBottomPanelVisible(false); }

template <class T>
T* recordOf(const EventCustom* event) {
    return static_cast<T*>(event->getUserData());
}

} // namespace

Scene* CollectionScene::createSceneWithStoryId(int storyId) {
    const auto collection = RefPtr<CollectionScene>::adopt(new CollectionScene);
    return collection->initWithStoryId(storyId) ? Scene::createWithScreen(collection) : nullptr;
}

bool CollectionScene::initWithStoryId(int storyId) {
    replayedStoryId_ = storyId;
    return init();
}

// ---- entering and leaving -----------------------------------------------------------------------------------------

bool CollectionScene::initMasterData() {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return false;
    SQLHandler::getScenarioMaster(&masters_.scenarios, 0, 0, db);
    SQLHandler::getGachaMaster(&masters_.gachas, db);
    SQLHandler::getGachaPrizeMaster(&masters_.gachaPrizes, db);
    SQLHandler::getEventMaster(&masters_.events, db);
    SQLHandler::getRegionMaster(&masters_.regions, db);
    SQLHandler::getMapMaster(&masters_.places, db);
    SQLHandler::getCardMaster(&masters_.cards, db);
    SQLHandler::getCharaMaster(&masters_.charas, db);
    SQLHandler::getStoryMaster(&masters_.stories, 0, 0, db);
    SQLHandler::getMainStillMaster(&masters_.mainStills, db);
    SQLHandler::getEventStillMaster(&masters_.eventStills, db);
    SQLHandler::getCharaViewMaster(&masters_.charaViews, db);
    return true;
}

void CollectionScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    using namespace Events;
    using Event = EventCustom*;
    const std::pair<const char*, std::function<void(Event)>> handlers[] = {
        {kCollectionShowTop, [this](Event) { showTopLayer(); }},
        {kCollectionShowReplayMain, [this](Event) { showReplayLayer(COLLECTION_MAIN); }},
        {kCollectionShowReplayEvent, [this](Event) { showReplayLayer(COLLECTION_EVENT); }},
        {kCollectionSelectReplayMain, [this](Event e) { selectReplayMain(recordOf<ChapterInfo>(e)); }},
        {kCollectionSelectReplayMainCard, [this](Event e) { selectReplayMainCard(recordOf<ReplayListItem>(e)); }},
        {kCollectionBackReplayMap, [this](Event) { goBackReplayMapLayer(); }},
        {kCollectionSelectReplayGacha, [this](Event e) { selectReplayGacha(recordOf<ReplayListItem>(e)); }},
        {kCollectionSelectReplayCard, [this](Event e) { showTopicCardDetail(valueIn(e).asInt()); }},
        {kCollectionShowReplayDetailOpen, [this](Event e) { showReplayMapDetail(valueIn(e).asInt(), true); }},
        {kCollectionShowReplayDetailClose, [this](Event e) { showReplayMapDetail(valueIn(e).asInt(), false); }},
        {kCollectionGoAdventure, [this](Event e) { goAdventureScene(valueIn(e).asInt()); }},
        {kCollectionShowStillMain, [this](Event) { showStillLayer(COLLECTION_MAIN); }},
        {kCollectionShowStillEvent, [this](Event) { showStillLayer(COLLECTION_EVENT); }},
        {kCollectionShowStillThumbnailMain,
         [this](Event e) { showStillThumbnail(COLLECTION_MAIN, valueIn(e).asInt()); }},
        {kCollectionShowStillThumbnailEvent,
         [this](Event e) { showStillThumbnail(COLLECTION_EVENT, valueIn(e).asInt()); }},
        {kCollectionShowStill, [this](Event e) { dropStillIsNew(recordOf<StillInfo>(e)); }},
        {kCollectionCloseStill, [this](Event) { closeStill(); }},
    };
    for (const auto& [event, handler] : handlers) listenWhileRunning(event, handler);
}

void CollectionScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    createTopMenu();
    if (replayedStoryId_ != 0) {
        topMenu_->setVisible(false);
        showPageOfStory(replayedStoryId_);
    }
    controller_->setHeaderText(PageParts::kHeaderText);
}

void CollectionScene::onExitTransitionDidStart() {
    BaseScene::onExitTransitionDidStart();
    restorePlayersChapter();
}

// ---- the top menu -------------------------------------------------------------------------------------------------

void CollectionScene::createTopMenu() {
    const int step = SQLHandler::getMaxTutorialStep();
    controller_->setTutorialStep(step);
    topMenu_ = CollectionTopUILayer::create(step);
    addChild(topMenu_, kTopMenuZ);
}

void CollectionScene::showTopLayer() {
    CollectionBaseLayer* shown = nullptr;
    if (replayLayer_ && replayLayer_->isVisible()) shown = replayLayer_;
    else if (stillLayer_ && stillLayer_->isVisible()) shown = stillLayer_;
    hydeAllLayer();
    topMenu_->setEnabled(true);

    if (shown) {
        shown->setVisible(true);
        EnviromentUtils::transitionLayer(this, shown, topMenu_, kTopMenuZ, false, false, 0, kCrossOverTime,
                                         showBottomPanel);
    } else {
        topMenu_->setVisible(true);
        showBottomPanel();
    }
    topMenu_->setNewIcon();
    removeShadeLayer();
    setModalLayer(false);
    controller_->setEnabled(true);
}

// Also when the player comes from a page further in: then the top menu is out of sight already.
void CollectionScene::leaveTopLayerFor(CollectionBaseLayer* page) {
    topMenu_->setEnabled(false);
    if (!topMenu_->isVisible()) return hideBottomPanel();
    EnviromentUtils::transitionLayer(this, topMenu_, page, kPageZ, false, false, 0, kCrossOverTime, hideBottomPanel);
}

// ---- the other pages ----------------------------------------------------------------------------------------------

void CollectionScene::showLayer(CollectionBaseLayer* page) {
    page->setVisible(true);
    page->setEnabled(true);
    page->setListEnabled(true);
    page->setLocalZOrder(kPageZ);
    setModalLayer(false);
}

void CollectionScene::hydeLayer(CollectionBaseLayer* page) {
    if (!page) return;
    page->setVisible(false);
    page->setEnabled(false);
    page->setListEnabled(false);
    page->setLocalZOrder(kHiddenZ);
}

void CollectionScene::hydeAllLayer() {
    hydeLayer(replayLayer_);
    hydeLayer(stillLayer_);
    for (const Tag tag : {kMapIconsTag, kMapFrameTag, kEndingTag, kCardListTag, kThumbnailsTag})
        Stage::remove(getChildByTag(tag));
    changeBackground(nullptr);
    restorePlayersChapter();
    closeStill();
}
