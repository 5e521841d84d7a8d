/*
 * Runs the collection's scene: it loads the master data and moves between the top menu, the replay
 * pages and the album. The pages don't call one another; they send events, and the listeners
 * registered here turn these into page changes. The replay and album pages are hidden and can be
 * shown again, while the pages further in are removed by tag. Going back to the top menu hides
 * everything first and then fades from the page that was in view.
 */
#include "collection/collection_scene.h"

#include "collection/page_parts.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "manager/stage.h"
#include "resource/event_names.h"

namespace {

constexpr float kCrossOverTime = 0.5f;

void showBottomPanel() { BaseUIController::getInstance()->setBottomPanelVisible(true); }
void hideBottomPanel() { BaseUIController::getInstance()->setBottomPanelVisible(false); }

} // namespace

Scene* CollectionScene::createSceneWithStoryId(int storyId) {
    // Adopting takes over the reference that new created, so the object is released when this
    // returns, unless the new scene holds it. A failed init gives a null scene.
    const auto collection = RefPtr<CollectionScene>::adopt(new CollectionScene);
    return collection->initWithStoryId(storyId) ? Scene::createWithScreen(collection) : nullptr;
}

bool CollectionScene::initWithStoryId(int storyId) {
    // Only stored here; the page for it is opened in initializeOnEnter. 0 means that the
    // collection starts at its top menu.
    replayedStoryId_ = storyId;
    return init();
}

// ---- entering and leaving -----------------------------------------------------------------------------------------

bool CollectionScene::initMasterData() {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    // Without a database there is nothing to fill the pages from, so the load fails before any
    // table is read.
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
    listenWhileRunning(kCollectionShowTop, &CollectionScene::showTopLayer);
    // Each tab has an event of its own, and both lead to the same method with the tab as its
    // argument.
    listenWhileRunning(kCollectionShowReplayMain, [this] { showReplayLayer(COLLECTION_MAIN); });
    listenWhileRunning(kCollectionShowReplayEvent, [this] { showReplayLayer(COLLECTION_EVENT); });
    listenWhileRunning(kCollectionSelectReplayMain, &CollectionScene::selectReplayMain);
    listenWhileRunning(kCollectionSelectReplayMainCard, &CollectionScene::selectReplayMainCard);
    listenWhileRunning(kCollectionBackReplayMap, &CollectionScene::goBackReplayMapLayer);
    listenWhileRunning(kCollectionSelectReplayGacha, &CollectionScene::selectReplayGacha);
    listenWhileRunning(kCollectionSelectReplayCard, &CollectionScene::showTopicCardDetail);
    // Opening and closing a detail share one method, told apart by the flag.
    listenWhileRunning(kCollectionShowReplayDetailOpen, [this](int storyId) { showReplayMapDetail(storyId, true); });
    listenWhileRunning(kCollectionShowReplayDetailClose, [this](int storyId) { showReplayMapDetail(storyId, false); });
    listenWhileRunning(kCollectionGoAdventure, &CollectionScene::goAdventureScene);
    listenWhileRunning(kCollectionShowStillMain, [this] { showStillLayer(COLLECTION_MAIN); });
    listenWhileRunning(kCollectionShowStillEvent, [this] { showStillLayer(COLLECTION_EVENT); });
    listenWhileRunning(kCollectionShowStillThumbnailMain,
                       [this](int charaId) { showStillThumbnail(COLLECTION_MAIN, charaId); });
    listenWhileRunning(kCollectionShowStillThumbnailEvent,
                       [this](int charaId) { showStillThumbnail(COLLECTION_EVENT, charaId); });
    // The thumbnail list sends this event with the still's record, whereas the thumbnail events
    // above carry a character's id.
    listenWhileRunning(kCollectionShowStill, &CollectionScene::dropStillIsNew);
    listenWhileRunning(kCollectionCloseStill, &CollectionScene::closeStill);
}

void CollectionScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    // The menu is made even when a story's page opens first, because showTopLayer and
    // leaveTopLayerFor use it without a check. Hiding it below also makes leaveTopLayerFor skip
    // the fade.
    createTopMenu();
    if (replayedStoryId_ != 0) {
        topMenu_->setVisible(false);
        showPageOfStory(replayedStoryId_);
        replayedStoryId_ = 0; // it holds for that page alone
    }
    controller_->setHeaderText(PageParts::kHeaderText);
}

void CollectionScene::onExitTransitionDidStart() {
    BaseScene::onExitTransitionDidStart();
    // Also done by hydeAllLayer, but the player can leave the scene straight from a page.
    restorePlayersChapter();
}

// ---- the top menu -------------------------------------------------------------------------------------------------

void CollectionScene::createTopMenu() {
    // Read once, so that the controller and the menu work with the same step.
    const int step = SQLHandler::getMaxTutorialStep();
    controller_->setTutorialStep(step);
    topMenu_ = CollectionTopUILayer::create(step);
    addChild(topMenu_, kTopMenuZ);
}

void CollectionScene::showTopLayer() {
    // The page in view has to be noted before hydeAllLayer, after which neither would be visible.
    // Replay is looked at first.
    CollectionBaseLayer* shown = nullptr;
    if (replayLayer_ && replayLayer_->isVisible()) shown = replayLayer_;
    else if (stillLayer_ && stillLayer_->isVisible()) shown = stillLayer_;
    hydeAllLayer();
    topMenu_->setEnabled(true);

    if (shown) {
        // hydeAllLayer has just hidden this page; it must be visible again for the fade to start
        // from it.
        shown->setVisible(true);
        EnviromentUtils::transitionLayer(this, shown, topMenu_, kTopMenuZ, false, false, 0, kCrossOverTime,
                                         showBottomPanel);
    } else {
        // With no page to fade from, the menu and the bottom panel appear at once. In the other
        // branch the panel is handed to the transition as its callback.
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
    // Switched off before the fade, so that the menu takes no further taps while it goes out.
    topMenu_->setEnabled(false);
    if (!topMenu_->isVisible()) return hideBottomPanel();
    EnviromentUtils::transitionLayer(this, topMenu_, page, kPageZ, false, false, 0, kCrossOverTime, hideBottomPanel);
}

// ---- the other pages ----------------------------------------------------------------------------------------------

void CollectionScene::showLayer(CollectionBaseLayer* page) {
    // Reverses hydeLayer step by step: visibility, input of the page, input of its list, and
    // depth.
    page->setVisible(true);
    page->setEnabled(true);
    page->setListEnabled(true);
    page->setLocalZOrder(kPageZ);
    setModalLayer(false);
}

void CollectionScene::hydeLayer(CollectionBaseLayer* page) {
    // A page that has not been made yet is null, and hydeAllLayer passes it on unchecked.
    if (!page) return;
    page->setVisible(false);
    page->setEnabled(false);
    // The list is switched off along with the page. It is not destroyed, so it is still there when
    // showLayer brings the page back.
    page->setListEnabled(false);
    page->setLocalZOrder(kHiddenZ);
}

void CollectionScene::hydeAllLayer() {
    hydeLayer(replayLayer_);
    hydeLayer(stillLayer_);
    // Unlike the two pages above, these are taken out of the scene altogether and must be built
    // again when they are next needed.
    for (const Tag tag : {kMapIconsTag, kMapFrameTag, kEndingTag, kCardListTag, kThumbnailsTag})
        Stage::remove(getChildByTag(tag));
    changeBackground(nullptr);
    restorePlayersChapter();
    // A still may lie open over the page it came from, so it is closed along with the pages.
    closeStill();
}
