/*
 * Sells gems and sees a purchase through to its result. onShopItemBuyClicked checks in turn the
 * limit, the age, the network and whether the game's state is behind; each check either stops with
 * a message or leads on to the next, and only purchase calls the store. Dialogs and the store
 * answer later, when this popup may be gone, so their callbacks hold what they need themselves and
 * ask `alive` before they touch it.
 */
#include "shop/gems/jem_shop_layer.h"

#include "engine/engine.h"
#include "game_ui/screen_request.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/game_state.h"
#include "net/requests.h"
#include "net/sdk/in_app_billing.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "ui/layers/dialog.h"

namespace {

constexpr const char* kAgeConfirmed = "checkAge"; // a setting
constexpr int kLoadingZ = 1000;

using Purchase = InAppBilling::Result;

Scene* runningScene() { return Director::getInstance()->getRunningScene(); }

// Without the network core the device counts as offline.
bool isOnline() {
    auto* core = WebApi::getZymo3CoreInstance();
    return core && core->checkDeviceNetwork() > 0;
}

// The server may have booked what the store says has failed.
void readPlayerAgain() {
    // Asked on the running scene, because the popup may have gone by the time the result is read.
    ScreenRequest(runningScene(), GetUserInfoAPI::create())
        .onReply([](const auto&) { Stage::dispatch(Events::kCommonMenuRefresh); })
        .showFailureWith(nullptr)
        .send();
}

// The text is put right behind the product's name, so each one brings its own space or line break.
const char* describe(Purchase result) {
    switch (result) {
    case Purchase::kBought: return " 購入成功しました。";
    case Purchase::kFailed: return " 購入失敗しました。";
    case Purchase::kNotKnownYet:
        return "\n購入の結果をまだ確認できません。\nもう一度購入する前に、\n所持ジェムをご確認ください。";
    }
    return "";
}

// Uses nothing of the popup, so that the player learns the result even after it has closed.
void showResult(const std::string& productName, Purchase result, int zOrder) {
    if (result == Purchase::kNotKnownYet && WebApi::hasToldPlayer()) return;
    const auto closed = [result](int) {
        // A purchase reported as bought needs no second look; after any other result the player's
        // data is read again once the message is closed.
        if (result != Purchase::kBought) readPlayerAgain();
    };
    EnviromentUtils::showModalDialogWithMessage(productName + describe(result), closed, zOrder);
}

} // namespace

// Sent from the destructor, so it goes out however the popup was closed.
JemShopLayer::~JemShopLayer() { Stage::dispatch(Events::kCloseJemShop); }

bool JemShopLayer::init(std::function<void()> afterPurchase) {
    if (!PopupLayer::init("image/ui/JemShop/JemShopTop.xml", 40)) return false;
    afterPurchase_ = std::move(afterPurchase);
    mainNode_->setVisible("parts_scrollbar", false);
    mainNode_->setVisible("panel_m_whtie_set", false);
    addButton("b_kiyaku1_set", BUTTON_DETAIL, [this] { onSettlementClicked(); });
    addButton("b_kiyaku2_set", BUTTON_DETAIL, [this] { onSCTransactionsClicked(); });
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseClicked(); });
    createJemShopListView();
    return true;
}

void JemShopLayer::createJemShopListView() {
    const Node* frame = mainNode_->getCCNode("puw_ll");
    list_ = JemShopListView::create(this);
    // Without the frame the list stays where it was created, but is still added.
    if (frame) list_->setPosition(frame->convertToWorldSpace(Vec2(0, 110)));
    content_->addChild(list_);
}

void JemShopLayer::showNotice(ShopSettlementLayer::SHOP_LAW_TYPE type) {
    static constexpr float kFadeTime = 0.5f;
    Node* notice = ShopSettlementLayer::create(type, kFadeTime);
    EnviromentUtils::transitionLayer(runningScene(), nullptr, notice, getLocalZOrder(), true, true, 0, kFadeTime,
                                     nullptr);
}

void JemShopLayer::showMessage(const std::string& message, std::function<void(int)> closed) const {
    EnviromentUtils::showModalDialogWithMessage(message, std::move(closed), getLocalZOrder());
}

// ---- buying ---------------------------------------------------------------------------------------------------------

void JemShopLayer::onShopItemBuyClicked(AppProductInfo* product, bool buyEnabled) {
    if (!buyEnabled) return showMessage("所持上限を超えるため\n購入することはできません。");
    if (!Settings::get().getBool(kAgeConfirmed)) return askAge(product);
    if (!isOnline()) return showMessage("ネットワークに接続していないので、\n購入できません。");
    if (gameState().isBehind) return checkGems(product);
    purchase(product);
}

// An answer was lost, and perhaps these very gems are paid for already. The usual message would let the caravan run on
// behind this popup.
void JemShopLayer::checkGems(AppProductInfo* product) {
    // Counted before the request, since the reply brings the new number. If 50 were seen and the
    // reply makes it 150, the purchase stops with a message; if it stays at 50, it goes on.
    const int gemsSeen = ItemManager::getInstance()->getAllJem();
    ScreenRequest(this, GetUserInfoAPI::create())
        .onReply([this, gemsSeen, product = RefPtr(product)](const auto&) {
            if (!showChangedGems(gemsSeen)) purchase(product);
        })
        .showFailureWith([this, gemsSeen](const ScreenRequest::Failure& failure) {
            if (showChangedGems(gemsSeen)) return; // the game had caught up before it failed
            EnviromentUtils::showModalDialogWithErrorMsg(failure.message, failure.subCode, getLocalZOrder());
        })
        .send();
}

// False: the player has seen what he has.
bool JemShopLayer::showChangedGems(int gemsSeen) {
    if (ItemManager::getInstance()->getAllJem() == gemsSeen) return false;
    Stage::dispatch(Events::kCommonMenuRefresh);
    list_->refresh();
    showMessage("所持ジェムの数が変わりました。\nもう一度購入する前に、\n所持ジェムをご確認ください。");
    return true;
}

void JemShopLayer::askAge(AppProductInfo* product) {
    Dialog* question = Dialog::create("年齢確認\n\nあなたは20歳以上ですか？\n未成年者の場合は\n"
                                      "ゲーム内の課金について\n保護者の承諾をとっていますか？",
                                      DIALOG_YES_NO);
    // With no dialog there will be no answer, so touch is given back right away.
    if (!question) return Stage::dispatch(Events::kTouchEnable);
    question->setModalMode(true);
    // The dialog hangs on the scene and can outlive this popup. The product is held until the
    // answer comes.
    question->buttonCallback = [this, alive = alive_.watch(), product = RefPtr(product)](Dialog::BUTTONTYPE answer) {
        if (!alive) return;
        if (answer != Dialog::YES_OK) return sendMinorAway();
        // Must be stored before the next call, which would otherwise ask again. A no isn't stored,
        // so the question returns at the next attempt.
        Settings::get().setBool(kAgeConfirmed, true);
        onShopItemBuyClicked(product, true);
    };
    runningScene()->addChild(question, getLocalZOrder());
}

void JemShopLayer::sendMinorAway() {
    showMessage("年齢確認\n\n未成年者の場合は\nゲーム内の課金について\n保護者の承諾をとってください。",
                [this, alive = alive_.watch()](int) {
                    if (alive) removeFromParent();
                });
}

// The store may answer when this popup, or its screen, has gone.
void JemShopLayer::purchase(AppProductInfo* product) {
    const RefPtr<LoadingLayer> loading = LoadingLayer::create();
    addChild(loading, kLoadingZ);
    // Name and z-order are copied now, because showResult needs them even when the popup no longer
    // exists. Everything after the `alive` check belongs to the popup.
    const auto answered = [this, alive = alive_.watch(), loading, name = product->getItemName(),
                           zOrder = getLocalZOrder()](Purchase result) {
        showResult(name, result, zOrder);
        if (!alive) return;
        if (afterPurchase_) afterPurchase_();
        loading->removeFromParent();
        list_->refresh();
    };
    InAppBilling::getInstance()->purchaseDiamond(product, answered);
}
