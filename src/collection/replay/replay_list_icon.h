#pragma once

#include "collection/replay/replay_list_item.h"
#include "engine/node/sprite.h"

// Draws a row of the replay page.
class ReplayListIcon : public Sprite {
public:
    // Null for a chapter without a record.
    static ReplayListIcon* create(ReplayListItem* item, int percent) {
        return createObject<ReplayListIcon>(item, percent);
    }
    virtual bool init(ReplayListItem* item, int percent);
    using Sprite::init;

    // The heading of the entry's list of cards.
    static std::string getCardListTitle(const ReplayListItem& item);

    virtual ReplayListItem* getListItem() const { return item_; }
    virtual ChapterInfo* getChapterInfo() const { return chapter_; } // null unless it shows a chapter

private:
    struct Look {
        std::string picture;
        std::string caption;
        std::string title;
    };
    Look getLook() const;
    Look getChapterLook() const;

    RefPtr<ReplayListItem> item_;
    RefPtr<ChapterInfo> chapter_;
};
