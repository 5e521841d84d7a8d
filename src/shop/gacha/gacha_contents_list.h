/*
 * Declares the list of a gacha's prizes, its rows, and the bundle of pointers from which both are
 * filled. The list finds the record for each prize; a row keeps references to its prize and
 * record, and hands a press back to the list through a callback. The total and the held count
 * belong to the list, where the panel reads them for its counter.
 */
#pragma once

#include "shop/shop_ui_layer.h"

// A gacha's prizes and the records that describe them; all are the scene's.
struct GachaContents {
    GachaInfo* gacha;
    const RecordList<GachaPrizeInfo>* prizes;
    const RecordMap<StoryInfo>* stories;
    const RecordMap<TopicCardInfo>* cards;
    const RecordMap<CaravanTenantInfo>* tenants;
    const RecordMap<CaravanDecoInfo>* decos;
};

// One prize. Of the three records it has that of its kind, unless the master lacks it.
class GachaListIcon : public ShopRow {
public:
    struct Records {
        // Set only for a card, whose topic card names the story.
        RefPtr<StoryInfo> story{};
        RefPtr<CaravanTenantInfo> tenant{};
        RefPtr<CaravanDecoInfo> deco{};
    };

    static GachaListIcon* create(GachaPrizeInfo* prize, const Records& records, bool held, BaseListView* list,
                                 std::function<void()> clicked) {
        return createObject<GachaListIcon>(prize, records, held, list, std::move(clicked));
    }
    virtual bool init(GachaPrizeInfo* prize, const Records& records, bool held, BaseListView* list,
                      std::function<void()> clicked);
    using ShopRow::init;

    virtual GachaPrizeInfo* getGachaPrizeInfo() const { return prize_; }
    virtual StoryInfo* getStoryInfo() const { return records_.story; }
    virtual CaravanTenantInfo* getTenantInfo() const { return records_.tenant; }
    virtual CaravanDecoInfo* getDecoInfo() const { return records_.deco; }
    virtual bool getGetFlg() const { return held_; }

private:
    Sprite* getThumbnailImg() const;
    std::string getPrizeText() const;
    // Calling an empty function would throw, so each row has to be given a callback.
    void onDetailButtonClicked() const { clicked_(); }

    RefPtr<GachaPrizeInfo> prize_;
    Records records_;
    // Fixed when the row is built; later changes in what the player owns don't reach it.
    bool held_ = false;
    std::function<void()> clicked_;
};

class GachaContentsListView : public ShopListView {
public:
    static GachaContentsListView* create(const GachaContents& contents) {
        return createObject<GachaContentsListView>(contents);
    }
    virtual bool init(const GachaContents& contents);
    using ShopListView::init;

    int getListItemCnt() override { return getTotalCount(); }
    virtual int getTotalCount() const { return totalCount_; }
    virtual void setTotalCount(int count) { totalCount_ = count; }
    virtual int getGetCount() const { return heldCount_; } // prizes of which no more can be owned
    virtual void setGetCount(int count) { heldCount_ = count; }

private:
    void createListItems() override;
    GachaListIcon::Records findRecords(GachaPrizeInfo* prize) const;
    virtual void onListItemClicked(GachaPrizeInfo* prize);

    // Copies the pointers only, so the lists and maps behind them must outlive the view.
    GachaContents contents_{};
    int totalCount_ = 0;
    // Stays zero until createListItems has gone through the prizes.
    int heldCount_ = 0;
};
