#pragma once

#include "animation/animation.h"
#include "data/records.h"
#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/look.h"

#include <functional>
#include <string>

// What the shop's pages, rows and dialogs are written with.
namespace Shop {

using Offers = RecordGroups<ShopItemInfo>; // by shop item id; the first of a group is the one that is sold
enum Id { kSpecialShop = 1, kCharinShop = 2, kTenantShop = 3, kDecoShop = 4 };

inline constexpr const char* kSheet = "image/ui/shop.plist";
inline constexpr const char* kItemIconSheet = "image/ui/item_icon.plist";

// Settings
inline constexpr const char* kSpecialShopWasOpen = "specialshopopen";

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
const char* unitOf(int itemType);                               // charin and cards are counted in 枚, all else in 個
void showPricePlate(FlashMotion::NodeHandle row, Price price);  // the one with its currency
void showPriceMark(FlashMotion::NodeHandle panel, Price price); // the coin or the gem

// ---- texts and pictures; a parent or a picture that is missing does no harm -----------------------------------

inline constexpr Color3B kWhite{255, 255, 255};
inline constexpr Color3B kPink{247, 49, 112};
inline constexpr Color3B kPeriodColor{133, 82, 186};

inline const Vec2 kLowerLeft{0, 0}, kLowerMiddle{0.5f, 0}, kLowerRight{1, 0};
inline const Vec2 kMiddleLeft{0, 0.5f}, kMiddle{0.5f, 0.5f};
inline const Vec2 kUpperLeft{0, 1}, kUpperRight{1, 1};

struct TextLook {
    float size;
    Color3B color;
    Vec2 anchor;
    float lineHeight = 0;
};
// The text may carry colours.
Label* addText(Node* parent, const std::string& text, const TextLook& look, Vec2 position);
Sprite* addPicture(Node* parent, Sprite* picture, Vec2 position, Vec2 anchor = kMiddle, float scale = 1);
Sprite* addFrame(Node* parent, const std::string& frame, Vec2 position, Vec2 anchor = kMiddle, float scale = 1);
// Moves a line up by about its own height, level with a mark or plate that stands above the label's anchor.
void raiseText(Label* label);

// ---- events and time ----------------------------------------------------------------------------------------------

void sendOffer(const char* event, ShopItemInfo* offer);
void sendGacha(const char* event, GachaInfo* gacha);
void sendText(const char* event, const std::string& text);
void runAfter(Node* node, float seconds, std::function<void()> action);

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
