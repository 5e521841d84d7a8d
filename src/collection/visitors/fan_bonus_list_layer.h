/*
 * Declares a popup and the scrolling list inside it, both created from a visitor's data and a fan
 * table. The layer hands the two on to the list and keeps neither itself.
 */
#pragma once

#include "collection/collection_base_layer.h"
#include "collection/visitors/fan_table.h"
#include "ui/layers/popup_layer.h"

// Level by level, what a visitor's fan levels bring; what the player has already is marked.
class FanBonusListView : public CollectionListView {
public:
    static FanBonusListView* create(VisitorData* fan, const FanTable& table) {
        return createObject<FanBonusListView>(fan, table);
    }
    virtual bool init(VisitorData* fan, const FanTable& table);
    using CollectionListView::init;

    int getListItemCnt() override { return static_cast<int>(bonuses_.size()); }

private:
    void createListItems() override;
    Node* createListIcon(const FanBonus& bonus) const;

    RefPtr<VisitorData> fan_;
    // Copied in init, so the table need not outlive that call. Count and rows are both read from
    // here and must stay in step.
    std::vector<FanBonus> bonuses_;
};

// The popup around that list.
class FanBonusListLayer : public PopupLayer {
public:
    static FanBonusListLayer* create(VisitorData* fan, const FanTable& table) {
        return createObject<FanBonusListLayer>(fan, table);
    }
    bool init(VisitorData* fan, const FanTable& table);
    using PopupLayer::init;

private:
    void createFanBonusList(VisitorData* fan, const FanTable& table);
    void createButton();
    void onCloseBtnClicked() { close(); }
};
