/*
 * Asks whether to draw from a gacha and shows its price. Whether the player can afford it is
 * judged once in init, and that answer decides the message, the locked look and whether the yes
 * button gets an action. A yes leaves the dialog and sends the gacha on in an event; the draw
 * itself isn't made here.
 */
#include "shop/gacha/shop_detail_gacha_layer.h"

#include "game_ui/goods/reward_look.h"
#include "resource/event_names.h"
#include "shop/gacha/gacha_check.h"
#include "ui/placing.h"

using namespace Shop;

bool ShopDetailGachaLayer::init(GachaInfo* gacha) {
    if (!gacha || !ShopDetailBaseLayer::init(SHOP_GACHA_BUY)) return false;
    gacha_ = gacha;
    addChild(ShadeLayer::create(40, true), -1);
    const bool affordable = GachaCheck::isAffordable(gacha);
    fillPanels([&](NodeHandle panel) { setGachaInfo(panel, affordable); });
    addPanelButton("b_cancel_set", BUTTON_CANCEL, [this] { onCancelGachaBtnClicked(); });
    // Without enough gems yes gets no action; setGachaInfo shows the locked look to match.
    if (affordable) addPanelButton("b_ok_set", BUTTON_DRAW_GACHA, [this] { onPurchaseGachaBtnClicked(); });
    return true;
}

void ShopDetailGachaLayer::setGachaInfo(NodeHandle panel, bool affordable) const {
    Node* window = panel->getCCNode("puw_m");
    const std::string message = affordable ? gacha_->getName() + "を\nまわしますか？" : "ジェムが足りないリン（ＴωＴ）";
    placeTaggedLabel(window, message, 24, kTextColor, Anchor::kMiddle, Vec2(282, 250))
        ->setHorizontalAlignment(TextHAlignment::CENTER);
    if (!affordable) panel->getNode("b_mawasu_m_set")->setVisibleLayerOnly(ButtonLook::kLocked, true);

    // The price is shown in both cases, so the player also sees what he is short of.
    const Price price = priceOf(gacha_.get());
    showPriceMark(panel, price);
    placeTaggedLabel(window, std::to_string(price.amount), 34, kPink, Anchor::kBottomLeft, Vec2(220, 112));
}

float ShopDetailGachaLayer::getGachaScale(const Sprite* picture) {
    return RewardLook::getFittingScale(picture, Size(200, 200));
}

void ShopDetailGachaLayer::onPurchaseGachaBtnClicked() {
    // The lambda holds its own reference, so the gacha outlives this dialog.
    leave([gacha = gacha_] { Stage::dispatch(Events::kShopPurchaseGacha, gacha); });
}
