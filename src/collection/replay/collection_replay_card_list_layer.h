#pragma once

#include "collection/collection_base_layer.h"
#include "collection/replay/replay_list_item.h"

// Draws the row of a card's story: its title when the card is owned, else how to get it, under a lock.
class CardListIcon : public Sprite {
public:
    static CardListIcon* create(StoryInfo* story) { return createObject<CardListIcon>(story); }
    virtual bool init(StoryInfo* story);
    using Sprite::init;

    virtual StoryInfo* getStoryInfo() const { return story_; }

private:
    float addCardPicture(const TopicCardInfo* card); // gives its width
    void addText(const std::string& text, float x, bool isOwned);

    RefPtr<StoryInfo> story_;
};

class CollectionReplayCardListView : public CollectionListView {
public:
    static CollectionReplayCardListView* create(ReplayListItem* item) {
        return createObject<CollectionReplayCardListView>(item);
    }
    bool init(ReplayListItem* item);
    using CollectionListView::init;

    int getListItemCnt() override { return static_cast<int>(item_->getStories().size()); }

private:
    void createListItems() override;
    void onListItemClicked(int storyId);

    RefPtr<ReplayListItem> item_;
};

// The topic cards of one entry of the replay page.
class CollectionReplayCardListLayer : public CollectionBaseLayer {
public:
    static CollectionReplayCardListLayer* create(ReplayListItem* item) {
        return createObject<CollectionReplayCardListLayer>(item);
    }
    bool init(ReplayListItem* item);
    using CollectionBaseLayer::init;

    void refresh() override {}
    Node* createListView() override { return holdList(CollectionReplayCardListView::create(item_)); }

private:
    void onBackBtnClicked();

    RefPtr<ReplayListItem> item_;
};
