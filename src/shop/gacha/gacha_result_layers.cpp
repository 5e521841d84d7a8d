/*
 * Builds the screen for one drawn prize. The base init comes first, because it plays the layout
 * that all later steps work on through mainNode_. Then initMaster reads the prize's records,
 * initCard puts them on the layout, and addButtons connects the buttons. What a button leads to
 * lies outside these layers: apart from the story, which goes through ItemManager, they send Stage
 * events or hand the gacha to GachaCheck.
 */
#include "shop/gacha/gacha_result_layers.h"

#include "engine/engine.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "shop/gacha/gacha_check.h"
#include "ui/afterimage.h"

namespace {
constexpr const char* kDetailButton = "b_detail_set";
} // namespace

// Cards have a layout of their own, while caravan prizes and items share the second one. On false
// the subclasses stop at once, before they use mainNode_.
bool ShopGachaResultBaseLayer::init(SGRESULT_LAYER_TYPE kind, GachaInfo* gacha) {
    const char* layout = kind == CARD_RESULT ? "image/ui/Card/CardWaiting1.xml" : "image/ui/Card/CardWaiting2.xml";
    if (!BaseLayer::init() || !playLayout(layout)) return false;
    gacha_ = gacha;
    setTouchEnabled(true); // nothing behind it reacts
    addSparkles();
    return true;
}

void ShopGachaResultBaseLayer::addSparkles() {
    Node* holder = mainNode_->getCCNode("kage1");
    for (const char* file : {"particle/kira2_gacha1.plist", "particle/kira2_gacha2.plist"}) {
        auto* sparkles = ParticleSystem::create(file);
        // Sparkles are only decoration: without the file or the node the layer still opens, just
        // without them.
        if (!sparkles || !holder) continue;
        sparkles->setPosition(320, -200);
        holder->addChild(sparkles);
    }
}

// `holder` names the node that contains all three buttons. It differs between cards and goods, so
// it has to fit the layout chosen in init.
void ShopGachaResultBaseLayer::addButtons(const char* holder, const char* ownButton, BUTTON_TYPE type,
                                          std::function<void()> clicked) {
    Menu* menu = createMenu();
    // The references are used only during this call. The action is copied into the handler, which
    // outlives it.
    const auto add = [&](const char* name, BUTTON_TYPE buttonType, std::function<void()> action) {
        const Handler handler = createMenuCallBack(
            buttonType, [action](Ref*) { action(); }, true);
        mainNode_->getNode(holder)->makeButton(name, menu, handler, false);
    };
    add("b_cancel_m_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    add(ownButton, type, std::move(clicked));
    add("b_again_set", BUTTON_DECIDE, [this] { onAgainBtnClicked(); });
}

void ShopGachaResultBaseLayer::onCancelBtnClicked() {
    Stage::dispatch(Events::kShowCardDetailEnd);
    Stage::dispatch(Events::kTouchEnable);
    Afterimage::fade(this);
}

// Judges anew at each press, since the draw just made can have changed what the player may do. The
// layer stays open here.
void ShopGachaResultBaseLayer::onAgainBtnClicked() { GachaCheck::tell(GachaCheck::judge(gacha_), gacha_); }

// ---- by the kind of prize -------------------------------------------------------------------------------------------

bool SGResultCardLayer::init(int cardId, bool overLimit, SCENE_TYPE backScene, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init(CARD_RESULT, gacha)) return false;
    // initCard only shows what initMaster has stored, so this order matters in all three
    // subclasses.
    initMaster(cardId);
    initCard(mainNode_, overLimit);
    addButtons(PrizeCard::kTopicCardNode, "b_yomu_set", BUTTON_READ,
               [=, this] { onReadBtnClicked(cardId, backScene); });
    return true;
}

// Without a story the press does nothing. initMaster looks for a story only when it has a card, so
// getCardInfo() isn't null past this check.
void SGResultCardLayer::onReadBtnClicked(int cardId, SCENE_TYPE backScene) const {
    if (!getStoryInfo()) return;
    Stage::dispatch(Events::kShowCardDetailEnd);
    ItemManager::getInstance()->useTopicCard(cardId, getCardInfo()->getStoryId(), backScene, 0);
}

bool SGResultCaravanLayer::init(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init(CARAVAN_RESULT, gacha)) return false;
    initMaster(prize);
    initCard(mainNode_, overLimit);
    addButtons(PrizeCard::kGoodsNode, kDetailButton, BUTTON_DETAIL, [this] { onDetailClicked(); });
    return true;
}

// initMaster sets at most one of the two records, by the prize's type. When the record wasn't
// found, both are null and the press does nothing.
void SGResultCaravanLayer::onDetailClicked() const {
    if (getTenantInfo()) Stage::dispatch(Events::kShopGachaTenantDetail, getTenantInfo()->getId());
    else if (getDecoInfo()) Stage::dispatch(Events::kShopGachaDecoDetail, getDecoInfo()->getId());
}

bool SGResultItemLayer::init(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init(ITEM_RESULT, gacha)) return false;
    initMaster(prize);
    initCard(mainNode_, overLimit);
    addButtons(PrizeCard::kGoodsNode, kDetailButton, BUTTON_READ, [this] { onDetailClicked(); });
    return true;
}

// The id comes from the draw's result, because this kind of prize keeps no record of its own.
void SGResultItemLayer::onDetailClicked() const { Stage::dispatch(Events::kShopGachaItemDetail, prize_->getItemId()); }
