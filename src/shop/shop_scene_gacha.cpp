/*
 * Shows what a gacha holds and carries a draw from its confirmation to its result. The confirmed
 * gacha goes to ItemManager, and a successful answer starts the drum. The drum's end calls
 * revealPrize, which picks an animation by the type of the prize, and the end of that animation
 * puts up the result layer. These steps are joined by callbacks that may come late, so each one
 * watches alive_ and holds its own references to the records it needs.
 */
#include "data/sql_handler.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "manager/item_manager.h"
#include "net/web_api.h"
#include "shop/gacha/gacha_anime_layers.h"
#include "shop/gacha/gacha_prize_details.h"
#include "shop/gacha/gacha_result_layers.h"
#include "shop/gacha/shop_detail_gacha_layer.h"
#include "shop/shop_scene.h"
#include "ui/enviroment_utils.h"

namespace {
bool isOverLimit(const GachaResultData* prize) { return prize->getOverCnt() > 0; }
} // namespace

// ---- what a gacha holds ---------------------------------------------------------------------------------------------

void ShopScene::showGachaDetail(int gachaId) {
    closeOpenDialogs();
    showPageShade();
    if (gachaPage_) gachaPage_->showGachaDetail(gachaId);
    setModalLayer(false);
    // The detail is part of the gacha page, so the page itself takes the header.
    controller_->pushBaseUITopParentNode(gachaPage_);
}

void ShopScene::showGachaContents(int gachaId) {
    closeOpenDialogs();
    GachaInfo* gacha = findRecord(gachaMaster_, gachaId);
    const auto* prizes = findGroup(prizeMaster_, gachaId);
    // Without a list to show, the modal state has to be ended here.
    if (!gacha || !prizes) return setModalLayer(false);

    createShadeLayer(kTopMenuZ, kShadePercent);
    // The old list goes before readPrizeCards clears the two maps, because it was given pointers
    // to them.
    close(contents_);
    readPrizeCards(*prizes);
    contents_ = GachaContentsLayer::create({gacha, prizes, &prizeStories_, &prizeCards_, &tenantMaster_, &decoMaster_});
    addChild(contents_, kPopupZ);
    controller_->pushBaseUITopParentNode(contents_);
}

// Collects the cards among the prizes, and the story of each. Tenants and decos need no such step,
// as their full master data is already in the scene.
void ShopScene::readPrizeCards(const RecordList<GachaPrizeInfo>& prizes) {
    prizeCards_.clear();
    prizeStories_.clear();
    for (const auto& prize : prizes) {
        if (prize->getItemType() != rules::kCard) continue;
        TopicCardInfo* card = SQLHandler::getCardInfo(prize->getItemId());
        // A card without a record is left out of both maps, so a prize in the list may have no
        // entry.
        if (!card) continue;
        prizeCards_[prize->getItemId()] = card;
        prizeStories_[card->getStoryId()] = SQLHandler::getStoryInfo(card->getStoryId());
    }
}

void ShopScene::showGachaTopicCardDetail(int cardId) {
    showPrizePopup(TopicCardDetailDialog::create(cardId, false, SCENE_SHOP_GACHA, true, 0));
}
void ShopScene::showGachaTenantDetail(int tenantId) { showPrizePopup(SGCaravanTenantDetail::create(tenantId)); }
void ShopScene::showGachaDecoDetail(int decoId) { showPrizePopup(SGCaravanDecoDetail::create(decoId)); }
void ShopScene::showGachaItemDetail(int itemId) { showPrizePopup(SGItemDetail::create(itemId)); }

// ---- the draw: confirmation, request, drum, reveal, result ----------------------------------------------------------

void ShopScene::createGachaconfirmDialog(GachaInfo* gacha) {
    closeOpenDialogs();
    Node* dialog = ShopDetailGachaLayer::create(gacha);
    if (!dialog) return setModalLayer(false);
    showPageShade();
    // The tag lets purchaseGacha close this dialog through closeOpenDialogs.
    addChild(dialog, kPopupZ, kDialogTag);
}

void ShopScene::purchaseGacha(GachaInfo* chosen) {
    // The reference is taken before the dialogs are closed, since the one that goes may have been
    // holding the gacha.
    const RefPtr<GachaInfo> gacha = chosen;
    closeOpenDialogs();
    const RefPtr<LoadingLayer> loading = LoadingLayer::create();
    addChild(loading, kLoadingZ);

    const auto answered = [this, alive = alive_.watch(), gacha, loading](auto results, bool ok, auto message) {
        // The loading layer goes whatever the answer is, even when the scene has gone; the
        // callback's own reference keeps it valid.
        loading->removeFromParent();
        // The watch is tested first, because isRunning already needs a living scene. An answer
        // that comes after the shop was left is dropped.
        if (alive && isRunning()) onDrawAnswered(results, ok, message, gacha);
    };
    const auto* prizes = findGroup(prizeMaster_, gacha->getGachaId());
    ItemManager::getInstance()->purchaseGacha(gacha, prizes ? *prizes : RecordList<GachaPrizeInfo>(), answered);
}

void ShopScene::onDrawAnswered(const RecordList<GachaResultData>& results, bool ok, const std::string& message,
                               GachaInfo* gacha) {
    setModalLayer(false);
    if (ok) {
        createGachaAnime(results, false, gacha);
        return refreshGoodsPages();
    }
    // The player has already been told of this failure, and a second message would repeat it.
    if (WebApi::hasToldPlayer()) return;
    // The page is refreshed once the message is closed, and the scene may be gone by then.
    const auto closed = [this, alive = alive_.watch()](int) {
        if (alive) refreshGachaPage();
    };
    EnviromentUtils::showModalDialogWithMessage(message, closed, 0);
}

void ShopScene::refreshGachaPage() {
    if (gachaPage_) gachaPage_->refresh();
}

// Until then the same draw would show the same prize again, and the page offers it.
void ShopScene::onPrizeShown(GachaInfo* gacha) {
    // The manager is told first, so that the refreshed page shows the new state of the draw.
    ItemManager::getInstance()->gachaPrizeShown(gacha);
    refreshGachaPage();
}

// The prize may be on sale there as well.
void ShopScene::refreshGoodsPages() {
    // The list brings two kinds of page under their common base. Pages that were not opened yet
    // are null and skipped.
    for (ShopBaseLayer* page : std::initializer_list<ShopBaseLayer*>{tenantPage_, decoPage_, specialPage_}) {
        if (page) page->refresh();
    }
}

// The animations swallow all touches themselves, so that a tap can skip the drum.
void ShopScene::createGachaAnime(const RecordList<GachaResultData>& results, bool isEvent, GachaInfo* gacha) {
    if (results.empty()) return onPrizeShown(gacha);
    // One prize is revealed, the first of the results. It is captured with its own reference, as
    // the list belongs to the caller and may be gone when the drum ends.
    const auto reveal = [this, alive = alive_.watch(), prize = results.front(), gacha = RefPtr<GachaInfo>(gacha)] {
        if (alive) revealPrize(prize, gacha);
    };
    Node* drum = SGAnimeGachaLayer::create(isEvent ? SGAnimeGachaLayer::EVENT : SGAnimeGachaLayer::NORMAL, reveal);
    // Without a drum the prize is revealed straight away, so the draw still reaches its end.
    if (!drum) return reveal();
    EnviromentUtils::transitionLayer(this, nullptr, drum, kPopupZ, true, true, 0, 0.5f, nullptr);
}

void ShopScene::revealPrize(GachaResultData* prize, GachaInfo* gacha) {
    onPrizeShown(gacha);
    // Builds the callback that leads from an animation to its result. The outer lambda borrows
    // from this call and is used up within it; the one it returns holds its own references, so it
    // can run long after this method has ended.
    const auto then = [&](void (ShopScene::*createResult)(GachaResultData*, GachaInfo*)) {
        return [this, createResult, alive = alive_.watch(), prize = RefPtr(prize), gacha = RefPtr(gacha)] {
            if (alive) (this->*createResult)(prize, gacha);
        };
    };
    const bool overLimit = isOverLimit(prize);
    Node* reveal;
    switch (prize->getItemType()) {
    case rules::kCard:
        reveal = SGAnimeCardLayer::create(prize->getItemId(), overLimit, then(&ShopScene::createGachaResultCard));
        break;
    case rules::kTenant:
    case rules::kDeco:
        reveal = SGAnimeCaravanLayer::create(prize, overLimit, then(&ShopScene::createGachaResultCaravan));
        break;
    // Whatever is not a card, tenant or deco is shown as an item, charin included.
    default: reveal = SGAnimeItemLayer::create(prize, overLimit, then(&ShopScene::createGachaResultItem));
    }
    if (reveal) addChild(reveal, kPopupZ);
}

void ShopScene::createGachaResultCard(GachaResultData* prize, GachaInfo* gacha) {
    showResult(SGResultCardLayer::create(prize->getItemId(), isOverLimit(prize), SCENE_SHOP_GACHA, gacha));
}

void ShopScene::createGachaResultCaravan(GachaResultData* prize, GachaInfo* gacha) {
    showResult(SGResultCaravanLayer::create(prize, isOverLimit(prize), gacha));
}

void ShopScene::createGachaResultItem(GachaResultData* prize, GachaInfo* gacha) {
    showResult(SGResultItemLayer::create(prize, isOverLimit(prize), gacha));
}

void ShopScene::showResult(Node* result) {
    // An earlier result is closed first, so that one stands at a time.
    close(getChildByTag(kResultTag));
    if (result) addChild(result, kPopupZ, kResultTag);
    // Runs without a result too, so that the screen doesn't stay modal.
    setModalLayer(false);
}
