/*
 * Leads from the replay page to what a list entry holds: a chapter's chart, an ending list or a
 * card list. The page is hidden, not removed, while one of these is open, and it also serves as
 * the index by which a story or an ending is found. showPageOfStory walks the same path after a
 * replay, starting from a story id.
 */
#include "collection/collection_scene.h"
#include "collection/replay/collection_replay_card_list_layer.h"
#include "collection/replay/collection_replay_ending_layer.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"

// The page keeps its tab once it is there.
void CollectionScene::showReplayLayer(COLLECTION_TYPE tab) {
    // Runs first, while the chart that is being left can still be found by its tag.
    rememberMapScroll();
    hydeAllLayer();
    if (replayLayer_) {
        showLayer(replayLayer_);
    } else {
        replayLayer_ = CollectionReplayLayer::create(tab == COLLECTION_MAIN, &masters_);
        addChild(replayLayer_, kPageZ);
    }
    leaveTopLayerFor(replayLayer_);
}

// A story that no entry holds leaves the player on the replay page.
void CollectionScene::showPageOfStory(int storyId) {
    const StoryInfo* story = findRecord(masters_.stories, storyId);
    // An unknown story counts as a main one, so the main tab is requested.
    const bool isMain = !story || ReplayListItem::isMainStory(story->getStoryType());
    showReplayLayer(isMain ? COLLECTION_MAIN : COLLECTION_EVENT);

    // Relies on showReplayLayer having created the page just above.
    ReplayListItem* item = replayLayer_->getListItem(storyId);
    if (!item) return;
    // Chapters open as a chart; endings and cards are told apart in selectReplayMainCard.
    if (item->getStoryType() != ReplayListItem::CHAPTER) return selectReplayMainCard(item);
    showReplayMapLayer(ScenarioManager::getInstance()->getChapterInfo(item->getRouteId(), item->getChapterNo()));
}

void CollectionScene::selectReplayMainCard(ReplayListItem* item) {
    if (item->getStoryType() == ReplayListItem::ENDINGS) showEndingLayer(item->getRouteId());
    else showReplayCardList(item);
}

void CollectionScene::showEndingLayer(int routeId) {
    const ReplayListItem* item = replayLayer_->getEndingListItem(routeId);
    // Checked before the page is hidden, so a route without endings leaves the player where they
    // were.
    if (!item) return setModalLayer(false);
    hydeLayer(replayLayer_);
    addChild(CollectionReplayEndingLayer::create(item->getStories(), routeId), kPageZ, kEndingTag);
}

void CollectionScene::showReplayCardList(ReplayListItem* item) {
    hydeLayer(replayLayer_);
    addChild(CollectionReplayCardListLayer::create(item), kPageZ, kCardListTag);
}

void CollectionScene::showTopicCardDetail(int cardId) {
    if (auto* dialog = TopicCardDetailDialog::create(cardId, false, SCENE_REPLAY, false, 0)) addChild(dialog, kPopupZ);
}

void CollectionScene::goAdventureScene(int storyId) {
    ScenarioManager::getInstance()->goAdventureScene(storyId, SCENE_REPLAY, 0);
}
