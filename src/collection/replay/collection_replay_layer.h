#pragma once

#include "collection/collection_base_layer.h"
#include "collection/replay/replay_list_item.h"

class ReplayListIcon;

// What the two lists of the replay page share.
class CollectionReplayListView : public CollectionListView {
public:
    int getListItemCnt() override { return static_cast<int>(items_.size()); }
    ReplayListItem* getListItem(int storyId) const; // the first that holds it, or null
    ReplayListItem* getEndingListItem(int routeId) const;

protected:
    bool initWithItems(RecordList<ReplayListItem> items);

private:
    void createListItems() override;
    void onListItemClicked(const ReplayListIcon* icon);

    RecordList<ReplayListItem> items_;
};

class CollectionMainReplayListView : public CollectionReplayListView {
public:
    static CollectionMainReplayListView* create(const CollectionMasters& masters) {
        return createObject<CollectionMainReplayListView>(masters);
    }
    bool init(const CollectionMasters& masters) { return initWithItems(ReplayListItem::createMainItems(masters)); }
    using CollectionReplayListView::init;
};

class CollectionEventReplayListView : public CollectionReplayListView {
public:
    static CollectionEventReplayListView* create(const CollectionMasters& masters) {
        return createObject<CollectionEventReplayListView>(masters);
    }
    bool init(const CollectionMasters& masters) { return initWithItems(ReplayListItem::createEventItems(masters)); }
    using CollectionReplayListView::init;
};

// What can be read again: chapters and a route's cards on the main tab, all other cards on the event tab.
class CollectionReplayLayer : public CollectionTabLayer {
public:
    static CollectionReplayLayer* create(bool mainTab, const CollectionMasters* masters) {
        return createObject<CollectionReplayLayer>(mainTab, masters);
    }
    bool init(bool mainTab, const CollectionMasters* masters);
    using CollectionTabLayer::init;

    void refresh() override {}
    Node* createListView() override;

    // Of the tab that is shown; null when it has none.
    ReplayListItem* getListItem(int storyId) const { return getList()->getListItem(storyId); }
    ReplayListItem* getEndingListItem(int routeId) const { return getList()->getEndingListItem(routeId); }

private:
    CollectionReplayListView* getList() const { return static_cast<CollectionReplayListView*>(listView_.get()); }

    const CollectionMasters* masters_ = nullptr;
};
