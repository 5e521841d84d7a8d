#pragma once

#include "collection/collection_masters.h"

// One row of the replay page: stories that belong together, and how many of them the player has.
class ReplayListItem : public Record<ReplayListItem> {
public:
    // All but the last are also the types of the stories themselves.
    enum Type {
        CHAPTER = 1,
        EVENT = 2,
        ROUTE_CARDS = 3,
        GACHA = 4,
        OTHERS = 5,
        ENDINGS = 6, // of a route, and its epilogue: no chart opens them
    };

    FIELD(int, StoryType)
    FIELD(int, RouteId)
    FIELD(int, ChapterNo)
    FIELD(int, CharaId)
    FIELD(int, GachaId)
    FIELD(RefPtr<GachaInfo>, GachaInfo)
    FIELD(int, ReadCount)
    FIELD(int, TotalCount)
    FIELD(RefPtr<EventInfo>, EventInfo)

    // By route: chapters with a story that was read, then its endings, then its topic cards.
    static RecordList<ReplayListItem> createMainItems(const CollectionMasters& masters);
    // Gachas that give cards, events, and what is left.
    static RecordList<ReplayListItem> createEventItems(const CollectionMasters& masters);

    static bool isMainStory(int storyType) { return storyType == CHAPTER || storyType == ROUTE_CARDS; }

    const RecordMap<StoryInfo>& getStories() const { return stories_; }
    void insertStoryInfo(StoryInfo* story) { stories_.emplace(story->getStoryId(), story); }
    void countStory(bool isRead);
    int getPercent() const;
    bool hasUnreadCard() const;

private:
    RecordMap<StoryInfo> stories_;
};
