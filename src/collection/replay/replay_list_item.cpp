/*
 * Sorts the story records into the rows of the replay page and counts how many of each row the
 * player has. Both builders walk the stories, find or add the row a story belongs to, count it and
 * store it there. Rows with nothing to show are dropped at the end, when the counts are complete.
 * The main list is then sorted by route; the event list keeps its building order, gachas first.
 */
#include "collection/replay/replay_list_item.h"

#include "collection/page_parts.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "map/story_chart/map_icon_layer.h"
#include "rules/chapter.h"

#include <algorithm>

namespace {

using Items = RecordList<ReplayListItem>;

bool wasRead(int storyId) { return ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId); }
bool ownsCardOf(int storyId) { return ItemManager::getInstance()->haveStoryCard(storyId); }

ReplayListItem* addItem(Items& items, ReplayListItem::Type type, int charaId) {
    ReplayListItem* item = items.emplace_back(ReplayListItem::create());
    item->setStoryType(type);
    item->setCharaId(charaId);
    return item;
}

// Type, route and chapter together identify a row. The character is taken from the story that
// creates the row and isn't compared, so later stories of other characters still join it.
ReplayListItem* findOrAddRouteItem(Items& items, ReplayListItem::Type type, int routeId, int chapterNo, int charaId) {
    for (const auto& item : items) {
        if (item->getStoryType() == type && item->getRouteId() == routeId && item->getChapterNo() == chapterNo)
            return item;
    }
    ReplayListItem* item = addItem(items, type, charaId);
    item->setRouteId(routeId);
    item->setChapterNo(chapterNo);
    return item;
}

// Null for a chapter's story that stands on no chart.
ReplayListItem* findOrAddMainItem(Items& items, const StoryInfo& story, const CollectionMasters& masters) {
    const int charaId = story.getCharaId();
    // Tested before the story type, so an epilogue joins the endings row of the ending chapter
    // whatever its own type is, and needs no scenario.
    if (ItemManager::isEpilogue(story.getStoryId()))
        return findOrAddRouteItem(items, ReplayListItem::ENDINGS, story.getRouteId(), rules::kEndingChapter, charaId);
    // Chapter 0 is a filler here: it gives all cards of a route the same key and so one row.
    if (story.getStoryType() == ReplayListItem::ROUTE_CARDS)
        return findOrAddRouteItem(items, ReplayListItem::ROUTE_CARDS, story.getRouteId(), 0, charaId);
    const ScenarioInfo* scenario = findRecord(masters.scenarios, story.getStoryId());
    if (!scenario) return nullptr;
    const auto type = MapIconLayer::isEndingIcon(scenario) ? ReplayListItem::ENDINGS : ReplayListItem::CHAPTER;
    // Route and chapter come from the scenario, not from the story record.
    return findOrAddRouteItem(items, type, scenario->getRouteId(), scenario->getChapterNo(), charaId);
}

// Card rows are exempt because their chapter number is a filler. For chapter rows this check keeps
// out those for which ReplayListIcon::init would fail.
bool lacksItsChapter(const ReplayListItem& item) {
    const auto* scenarios = ScenarioManager::getInstance();
    return item.getStoryType() != ReplayListItem::ROUTE_CARDS &&
           (!scenarios->getRouteInfo(item.getRouteId()) ||
            !scenarios->getChapterInfo(item.getRouteId(), item.getChapterNo()));
}

// Within its route.
int getPlace(const ReplayListItem& item) {
    switch (item.getStoryType()) {
    case ReplayListItem::CHAPTER: return 0;
    case ReplayListItem::ENDINGS: return 1;
    default: return 2;
    }
}

void addGachaItem(Items& items, GachaInfo* gacha, const CollectionMasters& masters) {
    const auto* prizes = findGroup(masters.gachaPrizes, gacha->getGachaId());
    if (!prizes) return;
    ReplayListItem* item = addItem(items, ReplayListItem::GACHA, 0);
    item->setGachaId(gacha->getGachaId());
    item->setGachaInfo(gacha);
    for (const auto& prize : *prizes) {
        if (prize->getItemType() != rules::kCard) continue;
        const TopicCardInfo* card = findRecord(masters.cards, prize->getItemId());
        StoryInfo* story = card ? findRecord(masters.stories, card->getStoryId()) : nullptr;
        if (!story) continue;
        // Counted and stored whether owned or not, unlike the stories of events. With 5 such
        // cards, 2 of them owned, the row holds 5 stories and counts 2 of 5.
        item->countStory(ItemManager::getInstance()->haveCard(card->getItemId()));
        item->insertStoryInfo(story);
    }
    // Taking off the last item removes the right one because nothing else is appended after
    // addItem above.
    if (item->getTotalCount() == 0) items.pop_back();
}

// Goes from the story to its card and from the card to its event. Null if the type is another or a
// link is missing; the caller then files the story under OTHERS.
EventInfo* findEventOf(const StoryInfo& story, const CollectionMasters& masters) {
    if (story.getStoryType() != ReplayListItem::EVENT) return nullptr;
    const TopicCardInfo* card = findRecord(masters.cards, ItemManager::getInstance()->getCardId(story.getStoryId()));
    return card ? findRecord(masters.events, card->getEventId()) : nullptr;
}

// Once the item of the other stories is there, it also takes those of events that have no item yet.
ReplayListItem* findOrAddEventItem(Items& items, const StoryInfo& story, const CollectionMasters& masters) {
    EventInfo* event = findEventOf(story, masters);
    // The scan runs in list order, so an event whose item stands before the OTHERS item still gets
    // its later stories.
    for (const auto& item : items) {
        if (item->getStoryType() == ReplayListItem::OTHERS || (event && item->getEventInfo() == event)) return item;
    }
    ReplayListItem* item = addItem(items, event ? ReplayListItem::EVENT : ReplayListItem::OTHERS, story.getCharaId());
    item->setEventInfo(event);
    return item;
}

} // namespace

Items ReplayListItem::createMainItems(const CollectionMasters& masters) {
    Items items;
    for (const auto& [storyId, story] : masters.stories) {
        if (!isMainStory(story->getStoryType())) continue;
        ReplayListItem* item = findOrAddMainItem(items, *story, masters);
        if (!item) continue;
        // A chapter's story counts once it was read, a card's story as soon as the card is owned,
        // even if unread.
        item->countStory(story->getStoryType() == CHAPTER ? wasRead(storyId) : ownsCardOf(storyId));
        item->insertStoryInfo(story);
    }
    // Must wait until all stories are counted: a row may start with unread stories and gain a read
    // one later.
    std::erase_if(items, [](const auto& item) { return item->getReadCount() == 0 || lacksItsChapter(*item); });
    // The key is route, then place: route 2 gives (2, 0) for chapters, (2, 1) for endings and (2,
    // 2) for cards. Chapters of a route have equal keys, so the stable sort keeps them in the
    // order they were added.
    std::ranges::stable_sort(items, {},
                             [](const auto& item) { return std::pair(item->getRouteId(), getPlace(*item)); });
    return items;
}

Items ReplayListItem::createEventItems(const CollectionMasters& masters) {
    Items items;
    for (const auto& [gachaId, gacha] : masters.gachas) addGachaItem(items, gacha, masters);
    for (const auto& [storyId, story] : masters.stories) {
        if (story->getStoryType() != EVENT && story->getStoryType() != OTHERS) continue;
        ReplayListItem* item = findOrAddEventItem(items, *story, masters);
        const bool isOwned = ownsCardOf(storyId);
        item->countStory(isOwned);
        if (isOwned) item->insertStoryInfo(story); // the others stay a secret
    }
    // An event's row stays even when none of its cards is owned; the row of the other stories
    // goes.
    std::erase_if(items, [](const auto& item) { return item->getStoryType() == OTHERS && item->getReadCount() == 0; });
    return items;
}

void ReplayListItem::countStory(bool isRead) {
    ++TotalCount_;
    if (isRead) ++ReadCount_;
}

int ReplayListItem::getPercent() const { return PageParts::percentOf(ReadCount_, TotalCount_); }

// Rows can hold stories whose card isn't owned, so being unread isn't enough for the badge.
bool ReplayListItem::hasUnreadCard() const {
    return std::ranges::any_of(stories_,
                               [](const auto& story) { return ownsCardOf(story.first) && !wasRead(story.first); });
}
