/*
 * These helpers turn shop records into what the player sees: the offer on sale in each group, a
 * price with its currency, and the picture and unit of an item. The functions keep no state; they
 * work on the records, rows or labels handed to them. ShopImageSprite fetches its picture from the
 * shop's archive and loads that archive itself first.
 */
#include "shop/shop_parts.h"

#include "animation/animation.h"
#include "engine/engine.h"
#include "resource/cpk_manager.h"
#include "rules/item.h"
#include "ui/enviroment_utils.h"

namespace Shop {

// ---- offers -----------------------------------------------------------------------------------------------------

RecordList<ShopItemInfo> firstOffers(const Offers& offers) {
    RecordList<ShopItemInfo> first;
    for (const auto& [id, group] : offers) {
        // An empty group has no front to take, so it is passed over and the result can be shorter
        // than the offers.
        if (!group.empty()) first.push_back(group.front());
    }
    return first;
}

int shopIdOf(const Offers& offers) {
    const auto first = firstOffers(offers);
    return first.empty() ? 0 : first.front()->getShopId();
}

bool canBuySpecial(ShopItemInfo* offer, const RecordMap<ItemInfo>& items) {
    return EnviromentUtils::checkSpecialShopShowItem(offer, items) == EnviromentUtils::OFFER_OPEN;
}

std::string grouped(int number) { return EnviromentUtils::convertCommaSeparatedNumber(number); }

std::string pictureOf(ItemInfo* item, int amount) {
    static constexpr struct {
        int from;
        const char* frame;
    } kCharinPacks[] = {
        {10000, "charin_4.png"}, {6000, "charin_3.png"}, {3000, "charin_2.png"}, {1000, "charin_1.png"}};
    if (item->getItemType() == rules::kCharin) {
        // Packs are tried from the largest down, so the first match is the right one: 6,500 charin
        // fails 10,000 and gets charin_3.png. Below 1,000 the item's own icon is used.
        for (const auto& pack : kCharinPacks) {
            if (amount >= pack.from) return pack.frame;
        }
    }
    return item->getIconImgFile();
}

const char* unitOf(int itemType) { return itemType == rules::kCharin || itemType == rules::kCard ? "枚" : "個"; }

void showPricePlate(FlashMotion::NodeHandle row, Price price) {
    row->setVisible("panel_jem2", price.inGems);
    row->setVisible("panel_charin2", !price.inGems);
}

void showPriceMark(FlashMotion::NodeHandle panel, Price price) {
    panel->setVisible("parts_jem2", price.inGems);
    panel->setVisible("parts_charin", !price.inGems);
}

void raiseText(Label* label) {
    static constexpr float kBoxHeightByFontSize = 2.35f;
    label->setVerticalAlignment(TextVAlignment::TOP);
    // The text sits at the top of a box taller than itself, which lifts it: font size 20 gives a
    // height of 47. Width 0 sets no wrapping.
    label->setDimensions(0, label->getFontSize() * kBoxHeightByFontSize);
}

} // namespace Shop

bool ShopImageSprite::init(const std::string& fileName, bool gacha) {
    auto* archives = CpkManager::getInstance();
    archives->loadCpk("shop/shop");
    Texture* texture = archives->loadTexture((gacha ? "image/shop/gacha/" : "image/shop/special/") + fileName);
    // Without a texture the sprite is still initialised, so a missing picture leaves a blank node.
    return (texture && initWithTexture(texture)) || Sprite::init();
}
