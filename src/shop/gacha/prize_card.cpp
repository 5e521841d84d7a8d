#include "shop/gacha/prize_card.h"

#include "animation/animation.h"
#include "animation/game/flash_effect.h"
#include "data/sql_handler.h"
#include "game_ui/cards/card_face.h"
#include "game_ui/goods/reward_look.h"
#include "manager/item_manager.h"
#include "shop/shop_parts.h"

using FlashMotion::NodeHandle;
using namespace Shop;

namespace {

void showOverLimit(NodeHandle layout, bool overLimit, int charin) {
    layout->setVisible("panel_cardmax", overLimit);
    if (!overLimit) return;
    const std::string instead = charin > 0 ? formatText("チャリン%d枚獲得", charin) : "プレゼントボックスへ";
    placeTaggedLabel(layout->getCCNode("panel_cardmax"), "<color=F73170>所持数MAX</color> " + instead, 24, kWhite,
                     Anchor::kBottom, Vec2(320, -5));
}

Sprite* createPicture(int itemType, int itemId) {
    Sprite* picture = RewardLook::createPrizePicture(itemType, itemId);
    if (picture && itemType == rules::kTenant) picture->setScale(0.75f);
    if (itemType == rules::kDeco) RewardLook::fitInto(picture, Size(200, 200));
    return picture;
}

bool showGoods(NodeHandle layout, GachaResultData* prize, bool overLimit, int exchangedCharin) {
    const NodeHandle holder = layout->getNode(PrizeCard::kGoodsNode);
    const Node* cardNode = holder->getCCNode("card_x");
    Sprite* card = cardNode ? cardNode->getChildByType<Sprite>() : nullptr;
    if (!card) return false;

    const int type = prize->getItemType(), id = prize->getItemId();
    placePicture(card, createPicture(type, id), Vec2(280, 250), Anchor::kBottom);
    const int count = prize->getItemCnt();
    const std::string amount = count > 1 ? formatText(" %d%s", count, unitOf(type)) : "";
    placeTaggedLabel(card, RewardLook::getPrizeName(type, id) + amount, 22, kWhite, Anchor::kBottom, Vec2(280, 125));
    const NodeHandle marks = holder->getNode("icon_decotnt_set");
    marks->setVisible("icon_tenant", type == rules::kTenant);
    marks->setVisible("icon_deco", type == rules::kDeco);
    showOverLimit(layout, overLimit, exchangedCharin);
    return true;
}

} // namespace

void PrizeCard::Topic::initMaster(int cardId) {
    setCardInfo(ItemManager::getInstance()->getCardInfo(cardId));
    setStoryInfo(card_ ? SQLHandler::getStoryInfo(card_->getStoryId()) : nullptr);
}

bool PrizeCard::Topic::initCard(NodeHandle layout, bool overLimit) const {
    const NodeHandle holder = layout->getNode(kTopicCardNode);
    if (!CardFace::show(holder, card_, CardFace::kGacha)) return false;
    showOverLimit(layout, overLimit, card_ ? card_->getExchangedCharin() : 0);
    if (!overLimit)
        placePicture(holder->getCCNode(), FlashEffect::create(kNewCardBadge), Vec2(-280, 530), Anchor::kBottomLeft);
    return true;
}

void PrizeCard::Caravan::initMaster(GachaResultData* prize) {
    prize_ = prize;
    if (prize->getItemType() == rules::kTenant) setTenantInfo(SQLHandler::getTenantInfo(prize->getItemId()));
    if (prize->getItemType() == rules::kDeco) setDecoInfo(SQLHandler::getDecoInfo(prize->getItemId()));
}

bool PrizeCard::Caravan::initCard(NodeHandle layout, bool overLimit) const {
    const int charin = tenant_ ? tenant_->getExchangedCharin() : deco_ ? deco_->getExchangedCharin() : 0;
    return showGoods(layout, prize_, overLimit, charin);
}

// Items and money are not exchanged: what is too much goes to the present box.
bool PrizeCard::initItemCard(NodeHandle layout, GachaResultData* prize, bool overLimit) {
    return showGoods(layout, prize, overLimit, 0);
}
