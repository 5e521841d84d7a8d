#pragma once

#include "animation/animation.h"
#include "data/records.h"
#include "ui/placing.h"

#include <string>

// What the shop's pages, rows and dialogs are written with.
namespace Shop {

using Offers = RecordGroups<ShopItemInfo>; // by shop item id; the first of a group is the one that is sold
enum Id { kSpecialShop = 1, kCharinShop = 2, kTenantShop = 3, kDecoShop = 4 };

inline constexpr const char* kSheet = "image/ui/shop.plist";           // what other screens open too
inline constexpr const char* kMenuSheet = "image/ui/shop_menus.plist"; // what only the shop shows
inline constexpr const char* kItemIconSheet = "image/ui/item_icon.plist";

// ---- offers -----------------------------------------------------------------------------------------------------

RecordList<ShopItemInfo> firstOffers(const Offers& offers);
int shopIdOf(const Offers& offers);                                        // 0 without offers
bool canBuySpecial(ShopItemInfo* offer, const RecordMap<ItemInfo>& items); // takes null

struct Price {
    bool inGems;
    int amount;
};
// Of an offer or a gacha. Where it has both, the price in gems is the one shown.
template <class Record>
Price priceOf(const Record* record) {
    if (record->getJemPrice() > 0) return {true, record->getJemPrice()};
    return {false, record->getCharinPrice()};
}

std::string grouped(int number);                                // 1,200
std::string pictureOf(ItemInfo* item, int amount);              // its icon; a pack of charin looks like its amount
const char* unitOf(int itemType);                               // charin and cards are counted in 枚, all else in 個
void showPricePlate(FlashMotion::NodeHandle row, Price price);  // the one with its currency
void showPriceMark(FlashMotion::NodeHandle panel, Price price); // the coin or the gem

// Moves a line up by about its own height, level with a mark or plate that stands above the label's anchor.
void raiseText(Label* label);

} // namespace Shop

// A picture of the shop's archive: a gacha's board or a special offer's banner. Empty when it is missing.
class ShopImageSprite : public Sprite {
public:
    static ShopImageSprite* create(const std::string& fileName, bool gacha) {
        return createObject<ShopImageSprite>(fileName, gacha);
    }
    virtual bool init(const std::string& fileName, bool gacha);
    using Sprite::init;
};
