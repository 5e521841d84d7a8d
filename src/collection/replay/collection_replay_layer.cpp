/*
 * Turns replay items into rows and a tap on a row into the event that opens it. The layer picks
 * the main or the event list by its tab; the list draws its items and answers lookups by story or
 * route from the same items. The order of the items decides both the rows and which match a lookup
 * finds first.
 */
#include "collection/replay/collection_replay_layer.h"

#include "collection/replay/replay_list_icon.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

bool CollectionReplayListView::initWithItems(RecordList<ReplayListItem> items) {
    items_ = std::move(items);
    scrollBarX_ = 615;
    return BaseListView::init(kListHeight, kRowHeight);
}

void CollectionReplayListView::createListItems() {
    if (items_.empty()) return showNoItemMessage(0);
    int index = 0;
    for (const auto& item : items_) {
        ReplayListIcon* icon = ReplayListIcon::create(item, item->getPercent());
        // An icon that couldn't be made uses up no index, so the rows below close up without a
        // gap.
        if (icon) addItem(icon, icon, getRowPosition(index++), [this, icon](Ref*) { onListItemClicked(icon); });
    }
}

void CollectionReplayListView::onListItemClicked(const ReplayListIcon* icon) {
    Stage::dispatch(Events::kTouchDisable);
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    ReplayListItem* item = icon->getListItem();
    // Chapters send their record, the rest send the item itself; endings and events share the last
    // branch with the cards.
    if (icon->getChapterInfo()) Stage::dispatch(Events::kCollectionSelectReplayMain, icon->getChapterInfo());
    else if (item->getGachaInfo()) Stage::dispatch(Events::kCollectionSelectReplayGacha, item);
    else Stage::dispatch(Events::kCollectionSelectReplayMainCard, item);
}

ReplayListItem* CollectionReplayListView::getListItem(int storyId) const {
    for (const auto& item : items_) {
        if (item->getStories().contains(storyId)) return item;
    }
    return nullptr;
}

ReplayListItem* CollectionReplayListView::getEndingListItem(int routeId) const {
    for (const auto& item : items_) {
        if (item->getRouteId() == routeId && item->getStoryType() == ReplayListItem::ENDINGS) return item;
    }
    return nullptr;
}

bool CollectionReplayLayer::init(bool mainTab, const CollectionMasters* masters) {
    // createListView dereferences masters_, so it is set before the base sets up the tab.
    masters_ = masters;
    return initWithTab(REPLAY, mainTab);
}

Node* CollectionReplayLayer::createListView() {
    if (isMainTab()) return holdList(CollectionMainReplayListView::create(*masters_));
    return holdList(CollectionEventReplayListView::create(*masters_));
}
