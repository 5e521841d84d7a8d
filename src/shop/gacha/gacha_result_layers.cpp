#include "shop/gacha/gacha_result_layers.h"

#include "engine/engine.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "shop/gacha/gacha_check.h"

namespace {
constexpr const char* kGoodsLayout = "image/ui/Card/CardWaiting2.xml";
constexpr const char* kDetailButton = "b_detail_set";
} // namespace

bool ShopGachaResultBaseLayer::init(const char* layout, GachaInfo* gacha) {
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
        if (!sparkles || !holder) continue;
        sparkles->setPosition(320, -200);
        holder->addChild(sparkles);
    }
}

void ShopGachaResultBaseLayer::addButtons(const char* holder, const char* ownButton, BUTTON_TYPE type,
                                          std::function<void()> clicked) {
    Menu* menu = createMenu();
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
    runAction(RemoveSelf::create());
}

void ShopGachaResultBaseLayer::onAgainBtnClicked() { GachaCheck::tell(GachaCheck::judge(gacha_), gacha_); }

// ---- by the kind of prize -------------------------------------------------------------------------------------------

bool SGResultCardLayer::init(int cardId, bool overLimit, SCENE_TYPE backScene, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init("image/ui/Card/CardWaiting1.xml", gacha)) return false;
    PrizeCard::showTopicCard(mainNode_, cardId, overLimit);
    addButtons(PrizeCard::kTopicCardNode, "b_yomu_set", BUTTON_READ, [=] { onReadBtnClicked(cardId, backScene); });
    return true;
}

void SGResultCardLayer::onReadBtnClicked(int cardId, SCENE_TYPE backScene) {
    auto* inventory = ItemManager::getInstance();
    const TopicCardInfo* card = inventory->getCardInfo(cardId);
    if (!card) return;
    Stage::dispatch(Events::kShowCardDetailEnd);
    inventory->useTopicCard(cardId, card->getStoryId(), backScene, 0);
}

bool SGResultCaravanLayer::init(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init(kGoodsLayout, gacha)) return false;
    PrizeCard::showGoods(mainNode_, prize, overLimit);
    const bool isTenant = prize->getItemType() == rules::kTenant;
    addButtons(PrizeCard::kGoodsNode, kDetailButton, BUTTON_DETAIL, [isTenant, id = prize->getItemId()] {
        Stage::dispatch(isTenant ? Events::kShopGachaTenantDetail : Events::kShopGachaDecoDetail, id);
    });
    return true;
}

bool SGResultItemLayer::init(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
    if (!ShopGachaResultBaseLayer::init(kGoodsLayout, gacha)) return false;
    PrizeCard::showGoods(mainNode_, prize, overLimit);
    addButtons(PrizeCard::kGoodsNode, kDetailButton, BUTTON_READ,
               [id = prize->getItemId()] { Stage::dispatch(Events::kShopGachaItemDetail, id); });
    return true;
}
