#pragma once

#include "chart/chart_list.h"
#include "data/sql_handler.h"
#include "engine/node/label.h"
#include "manager/types.h"

#include <optional>
#include <vector>

// So many of an item are to be used.
struct ChangeParamItemInfo {
    RefPtr<ItemInfo> item;
    int count = 0;
};

// An owned item, and how many of it the player has chosen. Each change is told to the scene.
class ChangeLoveRuvoListItem : public ChartListRow {
public:
    static ChangeLoveRuvoListItem* create(CHANGE_PARAM param, ItemData* owned, ItemInfo* item) {
        return createObject<ChangeLoveRuvoListItem>(param, owned, item);
    }
    bool init(CHANGE_PARAM param, ItemData* owned, ItemInfo* item);
    using ChartListRow::init;

    int getChangeValue() const { return count_ * changePerItem_; }
    std::optional<ChangeParamItemInfo> createItemInfo() const; // none while nothing is chosen
    // `projected`: the value after all chosen items.
    void setButtonEnable(int projected, int limit);

protected:
    void createButton() override;
    void resetUi() override;

private:
    void changeCount(int delta);
    void showButton(const char* name, bool enabled);

    CHANGE_PARAM param_ = CHANGE_LOVE;
    RefPtr<ItemInfo> item_;
    int ownedCount_ = 0;
    int count_ = 0;
    int changePerItem_ = 0; // negative for RUVO
    RefPtr<Label> countLabel_;
};

// All owned items that change one of the two values.
class ChangeParamItemListView : public BaseListView {
public:
    static ChangeParamItemListView* create(CHANGE_PARAM param, int openingValue, int limit) {
        return createObject<ChangeParamItemListView>(param, openingValue, limit);
    }
    bool init(CHANGE_PARAM param, int openingValue, int limit);
    using BaseListView::init;

    int getListItemCnt() override;
    void createListButton(); // from now on the rows can be touched
    void setEnabled(bool enabled) override;
    void refresh() override;
    void updateJem();
    int getChangeValue() const { return changeValue_; }
    void setChangeValue(int value) { changeValue_ = value; }
    std::vector<ChangeParamItemInfo> createItemInfoList() const;

protected:
    void createListItems() override;

private:
    CHANGE_PARAM param_ = CHANGE_LOVE;
    int openingValue_ = 0;
    int limit_ = 0;
    int changeValue_ = 0;
    RecordList<ItemData> items_;
    std::vector<RefPtr<ChangeLoveRuvoListItem>> rows_;
};
