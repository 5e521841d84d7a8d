#pragma once

#include "manager/state_manager.h"
#include "manager/types.h"
#include "rules/item.h"
#include "ui/scene_type.h"

// Wallet and inventory. The money itself lies in the player's record.
class ItemManager : public StateManager<ItemManager> {
public:
    void initData(bool reload, sqlite3* db = nullptr);
    void releaseData();

    // ---- wallet ---------------------------------------------------------------------------------
    int getCharin() const;
    int getAllJem() const;
    int getJem(bool paid) const;
    void addCharin(int count); // up to the possession limit

    // ---- items ----------------------------------------------------------------------------------
    ItemInfo* getItemInfo(int itemId) const;
    ItemData* getItemData(int itemId) const; // null: not owned
    RecordMap<ItemData>& getItemDataMap() { return items_; }
    const RecordMap<ItemInfo>& getItemMaster() const { return itemMaster_; }
    int getItemCount(int itemId) const;
    bool checkMaxCount(int itemId, int itemType) const;
    std::string getItemName(int itemId, int itemType);
    const RecordList<ItemEfficacyInfo>* getItemEfficacyInfos(int itemId) const;
    int getItemEfficacyType(int itemId) const;
    bool haveChangeParamItem(CHANGE_PARAM param) const;

    // ---- tenants and decorations ----------------------------------------------------------------
    const std::vector<int>& getTenantIdList() const { return tenantIds_; }
    bool existsTenant(int tenantId) const;
    const std::map<int, int>& getDecoDataMap() const { return decos_; }
    int getDecoCount(int decoId) const;

    // ---- topic cards and stills -----------------------------------------------------------------
    bool haveCard(int cardId) const { return getCardData(cardId) != nullptr; }
    CardData* getCardData(int cardId) const;
    TopicCardInfo* getCardInfo(int cardId); // null: no such card
    bool haveStoryCard(int storyId) const;
    int getCardId(int storyId) const;
    bool isCollectionReplayIsNew();
    bool haveStill(int stillId) const;
    bool isStillIsNew(int stillId) const;
    bool existsNewStill() const;
    static bool isEpilogue(int storyId);

    // ---- shop -----------------------------------------------------------------------------------
    // On sale at this moment, or null: offers come and go by date.
    ShopItemInfo* getShopItemInfo(int itemId) const;
    ShopItemInfo* getDirectShopItemInfo(int itemType) const;
    // 0: may be bought; else the reason, and `message` says it.
    int canPurchase(ItemInfo* item, ShopItemInfo* shopItem, std::string* message) const;
    int canPurchase(CaravanDecoInfo* deco, ShopItemInfo* shopItem, std::string* message) const;
    int canPurchase(CaravanTenantInfo* tenant, ShopItemInfo* shopItem, std::string* message) const;
    int canPurchase(TopicCardInfo* card, ShopItemInfo* shopItem, std::string* message) const;
    int canPurchase(CaravanExtendInfo* extension, ShopItemInfo* shopItem, std::string* message) const;
    using GachaCallback = std::function<void(RecordList<GachaResultData> results, bool ok, std::string message)>;
    void purchaseGacha(GachaInfo* gacha, const RecordList<GachaPrizeInfo>& prizes, GachaCallback callback);
    // A draw is repeated, and costs nothing more, until somebody has shown its prize.
    bool isPrizeUnseen(GachaInfo* gacha) const;
    void gachaPrizeShown(GachaInfo* gacha);
    bool useTopicCard(int cardId, int storyId, SCENE_TYPE scene, int value);

    // ---- changes --------------------------------------------------------------------------------
    void updataItem(const json11::Json& reply);       // in memory; the request has stored the tables
    void reloadPossessions(sqlite3* db = nullptr);    // from the tables
    bool addCard(int cardId);                         // false: owned already
    bool addItemCntOfItemData(int itemId, int count); // becomes the count
    void setStillData(const json11::Json& list);      // replaces all
    void setStillData(int stillId, bool isNew);
    void updateStillData(const json11::Json& list);

    // ---- for callers outside the game -----------------------------------------------------------
    // The game itself calls none of these: it sends the request, and takes over what the answer says.
    bool purchaseShopItem(ShopItemInfo* shopItem, int count, int charaId); // buys nothing; always true
    bool purchaseCaravan(ShopItemInfo* shopItem, CaravanExtendInfo* extension);
    void subCharin(int count);
    void addJem(int count, bool paid);
    void subJem(int count);                       // free ones first
    bool addItemCntOfDeco(int decoId, int count); // becomes the count
    bool addItemCntOfTenant(int tenantId, int count);
    bool addItemCntOfCard(int cardId, int count);
    bool addItemCntOfLove(int charaId, int count);
    bool addItemCntOfRuvo(int charaId, int count);
    bool addItemCount(int itemId, int itemType, int count);
    void addItemCount(int itemId, int count, bool);
    void addItemCount(const RecordMap<ReceiveItemData>& received);
    void setItemCount(int itemId, int count);
    void resetCardData();

private:
    friend class StateManager<ItemManager>;
    ItemManager() = default;

    void changeItemCount(int itemId, int count, bool gained);
    int checkPrice(ShopItemInfo* shopItem, std::string* message) const;

    RecordMap<ItemData> items_;
    RecordMap<CardData> cards_;
    RecordMap<ItemInfo> itemMaster_;
    RecordGroups<ItemEfficacyInfo> efficacies_;
    RecordMap<TopicCardInfo> cardMaster_;
    std::map<int, int> cardIds_; // by story: the first card that tells it
    std::vector<int> tenantIds_;
    std::map<int, int> decos_;   // counts
    std::map<int, bool> stills_; // new
};
