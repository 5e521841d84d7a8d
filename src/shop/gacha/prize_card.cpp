/*
 * Puts a drawn prize on the card of a playing layout. initMaster runs once and stores records and
 * picture; initCard then only reads them, so a caller can repeat it until the layout shows its
 * card. A topic card changes the sprite that is already there, while goods get their picture, name
 * and marks placed on a plain card through showGoods. Both end in the same strip for prizes over
 * the limit.
 */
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

// The strip is hidden or shown on each call. With `charin` 30 it says that 30 were received
// instead; with 0 it says that the prize went to the present box.
void showOverLimit(NodeHandle layout, bool overLimit, int charin) {
    layout->setVisible("panel_cardmax", overLimit);
    if (!overLimit) return;
    const std::string instead = charin > 0 ? formatText("チャリン%d枚獲得", charin) : "プレゼントボックスへ";
    placeTaggedLabel(layout->getCCNode("panel_cardmax"), "<color=F73170>所持数MAX</color> " + instead, 24, kWhite,
                     Anchor::kBottom, Vec2(320, -5));
}

} // namespace

// ---- a topic card ---------------------------------------------------------------------------------------------------

void PrizeCard::Topic::initMaster(int cardId) {
    setCardInfo(ItemManager::getInstance()->getCardInfo(cardId));
    // The story is found through the card, so the card must be set first. Without a card there is
    // no story either.
    setStoryInfo(card_ ? SQLHandler::getStoryInfo(card_->getStoryId()) : nullptr);
    setCardSpriteFrame(CardFace::loadPicture(card_));
}

bool PrizeCard::Topic::initCard(NodeHandle layout, bool overLimit) const {
    const NodeHandle holder = layout->getNode(kTopicCardNode);
    Sprite* sprite = CardFace::getSprite(holder);
    // Leaves before anything is changed, so a later call starts from an untouched layout.
    if (!sprite) return false;
    // Without a loaded picture the sprite keeps the frame that the layout gave it.
    if (getCardSpriteFrame()) sprite->setSpriteFrame(getCardSpriteFrame());
    CardFace::addTexts(sprite, card_, CardFace::kGacha);
    CardFace::showMarks(holder, story_);
    showOverLimit(layout, overLimit, card_ ? card_->getExchangedCharin() : 0);
    // The badge marks a card as new, which one over the limit is not.
    if (!overLimit)
        placePicture(holder->getCCNode(), FlashEffect::create(kNewCardBadge), Vec2(-280, 530), Anchor::kBottomLeft);
    return true;
}

// ---- goods ----------------------------------------------------------------------------------------------------------

bool PrizeCard::Goods::showGoods(NodeHandle layout, bool overLimit, int exchangedCharin) const {
    Sprite* card = getCardSprite(layout);
    if (!card) return false;
    placePicture(card, picture_.get(), Vec2(280, 250), Anchor::kBottom);
    initLabel(card);
    initIcon(layout);
    showOverLimit(layout, overLimit, exchangedCharin);
    return true;
}

// The card is found by its type below "card_x", not by a name. Null means that the layout has no
// such node or no sprite in it at the moment.
Sprite* PrizeCard::Goods::getCardSprite(NodeHandle layout) {
    const Node* holder = layout->getNode(kGoodsNode)->getCCNode("card_x");
    return holder ? holder->getChildByType<Sprite>() : nullptr;
}

// A single piece shows only its name. For a count of 3, a space, the 3 and the unit of that type
// follow.
void PrizeCard::Goods::initLabel(Sprite* card) const {
    const int type = prize_->getItemType(), count = prize_->getItemCnt();
    const std::string amount = count > 1 ? formatText(" %d%s", count, unitOf(type)) : "";
    const std::string name = RewardLook::getPrizeName(type, prize_->getItemId()) + amount;
    placeTaggedLabel(card, name, 22, kWhite, Anchor::kBottom, Vec2(280, 125));
}

// Both marks are set each time, so a prize that is neither tenant nor decoration shows none of
// them.
void PrizeCard::Goods::initIcon(NodeHandle layout) const {
    const NodeHandle marks = layout->getNode(kGoodsNode)->getNode("icon_decotnt_set");
    marks->setVisible("icon_tenant", prize_->getItemType() == rules::kTenant);
    marks->setVisible("icon_deco", prize_->getItemType() == rules::kDeco);
}

// `prize` must not be null. The picture comes last, because its size depends on which record was
// found.
void PrizeCard::Caravan::initMaster(GachaResultData* prize) {
    prize_ = prize;
    if (prize->getItemType() == rules::kTenant) setTenantInfo(SQLHandler::getTenantInfo(prize->getItemId()));
    if (prize->getItemType() == rules::kDeco) setDecoInfo(SQLHandler::getDecoInfo(prize->getItemId()));
    setCaravanSprite(getCaravanSprite());
}

// A tenant's picture is shown at three quarters, so 240 wide becomes 180. A decoration's is fitted
// into 200 by 200 instead. Without a record the picture keeps its own size.
Sprite* PrizeCard::Caravan::getCaravanSprite() const {
    Sprite* picture = RewardLook::createPrizePicture(prize_->getItemType(), prize_->getItemId());
    if (picture && tenant_) picture->setScale(0.75f);
    if (deco_) RewardLook::fitInto(picture, Size(200, 200));
    return picture;
}

// Takes the amount from whichever record exists. With neither it is 0, and the strip then names
// the present box.
bool PrizeCard::Caravan::initCard(NodeHandle layout, bool overLimit) const {
    const int charin = tenant_ ? tenant_->getExchangedCharin() : deco_ ? deco_->getExchangedCharin() : 0;
    return showGoods(layout, overLimit, charin);
}

void PrizeCard::Item::initMaster(GachaResultData* prize) {
    prize_ = prize;
    setItemSprite(getItemSprite());
}

Sprite* PrizeCard::Item::getItemSprite() const {
    return RewardLook::createPrizePicture(prize_->getItemType(), prize_->getItemId());
}

// Items and money are not exchanged: what is too much goes to the present box.
bool PrizeCard::Item::initCard(NodeHandle layout, bool overLimit) const { return showGoods(layout, overLimit, 0); }
