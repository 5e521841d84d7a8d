/*
 * Finds the name and picture of a reward from its type and id. Both lookups give a Look, from
 * which createPicture makes the sprite and the name functions take the text. Prizes and presents
 * differ in the types they know: lookOfPrize has fixed looks for charin and gems and passes four
 * other types on to lookOfPresent.
 */
#include "game_ui/goods/reward_look.h"

#include "data/sql_handler.h"
#include "game_ui/caravan_image_sprite.h"
#include "manager/item_manager.h"
#include "rules/item.h"
#include "ui/draw_manager.h"

namespace {

struct Look {
    std::string name;
    std::string picture; // a frame, unless it lies in the caravan's archive; empty: none
    bool ofCaravan = false;
};

// An unknown id gives a record of zeros.
template <class Goods>
Look lookOfGoods(const Goods* goods) {
    // Tests the id as well as the pointer, or a record of zeros would pass for goods. The empty
    // Look gives an empty name and no picture.
    return goods && goods->getId() != 0 ? Look{goods->getName(), goods->getObjImgFile(), true} : Look{};
}

Look lookOfPresent(int itemType, int itemId) {
    if (itemType == rules::kTenant) return lookOfGoods(SQLHandler::getTenantInfo(itemId));
    if (itemType == rules::kDeco) return lookOfGoods(SQLHandler::getDecoInfo(itemId));
    if (itemType == rules::kCard) {
        const TopicCardInfo* card = ItemManager::getInstance()->getCardInfo(itemId);
        return card ? Look{card->getName(), card->getCardIconImgFile()} : Look{};
    }
    // Any type that isn't a tenant, a decoration or a card is looked up as an item by its id, so
    // the type itself is not checked.
    const ItemInfo* item = ItemManager::getInstance()->getItemInfo(itemId);
    return item ? Look{item->getName(), item->getIconImgFile()} : Look{};
}

Look lookOfPrize(int itemType, int itemId) {
    switch (itemType) {
    case rules::kCharin: return {"チャリン", "parts_charin.png"};
    case rules::kGem: return {"ジェム", "parts_jem.png"};
    case rules::kEffectItem:
    case rules::kCard:
    case rules::kTenant:
    case rules::kDeco: return lookOfPresent(itemType, itemId);
    // Other types give an empty name and a null picture, where lookOfPresent would try the id as
    // an item's.
    default: return {};
    }
}

Sprite* createPicture(const Look& look) {
    if (look.picture.empty()) return nullptr;
    // The two sources fail differently: a missing archive picture still gives an empty sprite.
    return look.ofCaravan ? CaravanImageSprite::create(look.picture) : Sprite::createWithSpriteFrameName(look.picture);
}

} // namespace

Sprite* RewardLook::createPrizePicture(int itemType, int itemId) {
    return createPicture(lookOfPrize(itemType, itemId));
}

Sprite* RewardLook::createPresentPicture(int itemType, int itemId) {
    return createPicture(lookOfPresent(itemType, itemId));
}

std::string RewardLook::getPrizeName(int itemType, int itemId) { return lookOfPrize(itemType, itemId).name; }
std::string RewardLook::getPresentName(int itemType, int itemId) { return lookOfPresent(itemType, itemId).name; }

const char* RewardLook::getUnit(int itemType) { return itemType == rules::kCharin ? "枚" : "個"; }

void RewardLook::fitInto(Node* picture, Size box) {
    if (picture) picture->setScale(getFittingScale(picture, box));
}

// Unlike fitInto, this needs a picture that isn't null. It reads the content size, which leaves
// out any scale already set, so fitting twice gives the same result.
float RewardLook::getFittingScale(const Node* picture, Size box) {
    return DrawManager::getInstance()->getSpriteScale(picture->getContentSize(), box);
}
