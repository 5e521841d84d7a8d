/*
 * Declares the thumbnail grid of one character's stills and the page that holds it. The page
 * creates the grid from its own copy of the list and gives it to holdList, which makes it the
 * page's current list. From then on the page reaches it through the base class's pointer, for
 * instance to take off a badge.
 */
#pragma once

#include "collection/collection_base_layer.h"
#include "data/records.h"
#include "resource/sprite_frame_cache_manager.h"

// Three stills in a row. One that the player doesn't own is an empty frame.
class CollectionStillThumbnailListView : public CollectionListView {
public:
    static CollectionStillThumbnailListView* create(const RecordList<StillInfo>& stills) {
        return createObject<CollectionStillThumbnailListView>(stills);
    }
    bool init(const RecordList<StillInfo>& stills);
    using CollectionListView::init;

    // Counts rows, not stills: seven stills give three rows.
    int getListItemCnt() override { return countRowsOfCells(stills_.size()); }
    void removeNewIcon(int stillId);

private:
    void createListItems() override;
    Sprite* createStillThumbnailIcon(const StillInfo* still, bool isOwned) const;
    void onThumbnailTapped(StillInfo* still);

    // A copy of the list, though the records it points to are shared and must outlive the view.
    RecordList<StillInfo> stills_;
};

// One character's stills of one tab.
class CollectionStillThumbnailLayer : public CollectionBaseLayer {
public:
    static CollectionStillThumbnailLayer* create(COLLECTION_TYPE tab, const CharaInfo* chara,
                                                 const RecordList<StillInfo>& stills, const std::string& summary) {
        return createObject<CollectionStillThumbnailLayer>(tab, chara, stills, summary);
    }
    CollectionStillThumbnailLayer();
    ~CollectionStillThumbnailLayer() override;
    bool init(COLLECTION_TYPE tab, const CharaInfo* chara, const RecordList<StillInfo>& stills,
              const std::string& summary);
    using CollectionBaseLayer::init;

    // Replaces the base version, which would build the whole list anew. Here a seen still loses
    // its badge through removeNewIcon instead.
    void refresh() override {}
    Node* createListView() override { return holdList(CollectionStillThumbnailListView::create(stills_)); }
    void removeNewIcon(int stillId);

private:
    void onBackBtnClicked();

    // As a member it is constructed before init runs and lives as long as the page.
    HeldSheet sheet_{"image/ui/still_thumbnail.plist"};
    // Decides which album tab the back button returns to.
    COLLECTION_TYPE tab_ = COLLECTION_MAIN;
    RecordList<StillInfo> stills_;
};
