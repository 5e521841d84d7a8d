#pragma once

#include "collection/collection_base_layer.h"
#include "collection/collection_masters.h"

// What a tab of the album shows, by character.
struct StillTab {
    COLLECTION_TYPE type = COLLECTION_MAIN;
    const RecordGroups<StillInfo>* stills = nullptr;
    std::map<int, int> summaries; // on the main tab the percentage owned, on the event tab the number

    std::string describeSummary(int charaId) const;
};

// Draws a character's row. Stills of nobody have no character.
class StillListIcon : public Sprite {
public:
    static StillListIcon* create(const CharaInfo* chara, const std::string& summary, bool isNew) {
        return createObject<StillListIcon>(chara, summary, isNew);
    }
    virtual bool init(const CharaInfo* chara, const std::string& summary, bool isNew);
    using Sprite::init;

    static std::string getCharaName(const CharaInfo* chara);
    int getCharaId() const { return charaId_; }
    bool getIsNew() const { return badge_ != nullptr; }
    void setIsNew(bool isNew);
    void removeNewIcon() { setIsNew(false); }

private:
    int charaId_ = 0;
    RefPtr<Node> badge_;
};

class CollectionStillListView : public CollectionListView {
public:
    static CollectionStillListView* create(const RecordMap<CharaInfo>* charas, const StillTab* tab) {
        return createObject<CollectionStillListView>(charas, tab);
    }
    bool init(const RecordMap<CharaInfo>* charas, const StillTab* tab);
    using CollectionListView::init;

    void refresh() override; // takes the badges off whoever has no new still left
    int getListItemCnt() override { return static_cast<int>(tab_->summaries.size()); }

private:
    void createListItems() override;
    bool hasNewStill(int charaId) const;
    void onListItemClicked(int charaId);

    const RecordMap<CharaInfo>* charas_ = nullptr;
    const StillTab* tab_ = nullptr;
    std::multimap<int, RefPtr<StillListIcon>> icons_; // both looks of each character's row
};

// The album's first page. What it is given belongs to the scene.
class CollectionStillLayer : public CollectionTabLayer {
public:
    static CollectionStillLayer* create(bool mainTab, const RecordMap<CharaInfo>* charas, const StillTab* main,
                                        const StillTab* event) {
        return createObject<CollectionStillLayer>(mainTab, charas, main, event);
    }
    bool init(bool mainTab, const RecordMap<CharaInfo>* charas, const StillTab* main, const StillTab* event);
    using CollectionTabLayer::init;

    void refresh() override { listView_->refresh(); }
    Node* createListView() override;

private:
    const RecordMap<CharaInfo>* charas_ = nullptr;
    const StillTab* main_ = nullptr;
    const StillTab* event_ = nullptr;
};
