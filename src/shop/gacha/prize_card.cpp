#include "shop/gacha/prize_card.h"

#include "animation/animation.h"
#include "animation/game/flash_effect.h"
#include "data/sql_handler.h"
#include "game_ui/card_face.h"
#include "game_ui/reward_look.h"
#include "manager/item_manager.h"
#include "shop/shop_parts.h"

using FlashMotion::NodeHandle;
using namespace Shop;

namespace {

void showOverLimit(NodeHandle layout, bool overLimit, int charin) {
    layout->setVisible("panel_cardmax", overLimit);
    if (!overLimit) return;
    addText(layout->getCCNode("panel_cardmax"), formatText("<color=F73170>所持数MAX</color> チャリン%d枚獲得", charin),
            {24, kWhite, kLowerMiddle}, Vec2(320, -5));
}

// Items and money are not exchanged: what is too much goes to the present box.
int exchangedCharinOf(int itemType, int itemId) {
    if (itemType == rules::kTenant) return SQLHandler::getTenantInfo(itemId)->getExchangedCharin();
    return itemType == rules::kDeco ? SQLHandler::getDecoInfo(itemId)->getExchangedCharin() : 0;
}

Sprite* createPicture(int itemType, int itemId) {
    Sprite* picture = RewardLook::createPrizePicture(itemType, itemId);
    if (picture && itemType == rules::kTenant) picture->setScale(0.75f);
    if (itemType == rules::kDeco) RewardLook::fitInto(picture, Size(200, 200));
    return picture;
}

} // namespace

bool PrizeCard::showTopicCard(NodeHandle layout, int cardId, bool overLimit) {
    const NodeHandle holder = layout->getNode(kTopicCardNode);
    TopicCardInfo* card = ItemManager::getInstance()->getCardInfo(cardId);
    if (!CardFace::show(holder, card, CardFace::kGacha)) return false;
    showOverLimit(layout, overLimit, card ? card->getExchangedCharin() : 0);
    if (!overLimit) addPicture(holder->getCCNode(), FlashEffect::create(kNewCardBadge), Vec2(-280, 530), kLowerLeft);
    return true;
}

bool PrizeCard::showGoods(NodeHandle layout, GachaResultData* prize, bool overLimit) {
    const NodeHandle holder = layout->getNode(kGoodsNode);
    const Node* cardNode = holder->getCCNode("card_x");
    Sprite* card = cardNode ? cardNode->getChildByType<Sprite>() : nullptr;
    if (!card) return false;

    const int type = prize->getItemType(), id = prize->getItemId();
    addPicture(card, createPicture(type, id), Vec2(280, 250), kLowerMiddle);
    addText(card, RewardLook::getPrizeName(type, id), {22, kWhite, kLowerMiddle}, Vec2(280, 125));
    const NodeHandle marks = holder->getNode("icon_decotnt_set");
    marks->setVisible("icon_tenant", type == rules::kTenant);
    marks->setVisible("icon_deco", type == rules::kDeco);
    showOverLimit(layout, overLimit, exchangedCharinOf(type, id));
    return true;
}
