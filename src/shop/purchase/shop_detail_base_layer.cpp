/*
 * Carries a purchase dialog from the press on its buy button to its closing. The derived dialog's
 * button leads to purchase(), which builds a request, checks it and sends it; the answer arrives
 * in onPurchased() or onFailed(). What differs between the kinds of dialog is read from kManners
 * by dialog_, so init() has to come before any purchase. isBuying_ links the buttons to the
 * request and blocks a second press. The functions in Shop hold no state and work on the panel,
 * window or records they are given.
 */
#include "shop/purchase/shop_detail_base_layer.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/placing.h"

namespace {

constexpr float kThanksTime = 1;

// How one kind of dialog behaves around a purchase. dialog_ is the index into kManners, so a new
// Dialog value needs its row at the same position, or a dialog reads the manner of another.
struct Manner {
    bool refusesWhenLocked;
    AUDIO_SE_TYPE requestSound, errorSound;
    bool staysAfterError;
    bool tellsScene; // that it closes: the scene has laid its shade
};

// In the order of ShopPurchaseLayer::Dialog.
constexpr Manner kManners[] = {
    {true, SE_DECIDE, SE_REFUSED, true, true}, // decoration or tenant
    {false, SE_NONE, SE_NONE, true, true},     // extension
    {false, SE_NONE, SE_NONE, false, true},    // item, charin pack or card
    {false, SE_NONE, SE_NONE, false, false},   // charin pack, over the charin shop
};

// SE_NONE lets a row of the table stay silent without a test at each call.
void play(AUDIO_SE_TYPE sound) {
    if (sound != SE_NONE) AudioManager::getInstance()->playSe(sound);
}

void showThanks(const std::string& text) {
    Value title("購入しました"), message(text);
    EventCustomEx event(Events::kCommonMessageDialogWithTitle);
    event.setUserData(&title, Events::kTitle);
    event.setUserData(&message, Events::kMsg);
    Stage::dispatch(event);
}

} // namespace

bool ShopDetailBaseLayer::init(SHOP_SCENE_TYPE kind) {
    if (!ShopUILayer::init(kind)) return false;
    setTouchEnabled(true); // swallows them
    return true;
}

// Virtual because a dialog that the scene doesn't track has to close in another way.
void ShopDetailBaseLayer::onCancelBtnClicked() {
    leave([this] { closeDetail(); });
}

void ShopDetailBaseLayer::closeDetail() {
    const RefPtr<Node> self = this; // the scene removes some dialogs itself
    Stage::dispatch(Events::kShopCloseDetail);
    removeFromParent();
}

// ---- the purchase ---------------------------------------------------------------------------------------------------

bool ShopPurchaseLayer::init(SHOP_SCENE_TYPE kind, Dialog dialog, ShopItemInfo* offer) {
    // A missing offer fails here, as the later steps read offer_ without testing it.
    if (!offer || !ShopDetailBaseLayer::init(kind)) return false;
    dialog_ = dialog;
    offer_ = offer;
    for (const char* badge : {"parts_sale", "parts_new"}) setVisibleInPanels(badge, false);
    return true;
}

// The scene's touch blocker is up while the answer is awaited, but any layer that enters lifts it.
void ShopPurchaseLayer::addButtons(const char* cancel, const char* buy, std::function<void()> onBuy) {
    addPanelButton(cancel, BUTTON_CANCEL, [this] {
        // isBuying_ stays set after a success, so both buttons remain dead while the thanks are
        // shown; a failure clears it.
        if (!isBuying_) onCancelBtnClicked();
    });
    addPanelButton(buy, BUTTON_SILENT, [this, onBuy = std::move(onBuy)] {
        if (!isBuying_) onBuy();
    });
}

bool ShopPurchaseLayer::isLocked() const { return !ConditionManager::getInstance()->checkSaleCondition(offer_); }

void ShopPurchaseLayer::purchase() {
    // Built before the checks, because the request itself knows whether it is a repeat. A repeat
    // is sent without checkPurchase().
    const RefPtr<WebApi> request = BuyItemAPI::create(offer_->getShopId(), offer_->getShopItemId(), 1, 0)->keepNumber();
    if (!request->isRepeat() && !checkPurchase()) return;
    play(kManners[dialog_].requestSound);
    sendRequest(request);
}

// False: the player has been told why not.
bool ShopPurchaseLayer::checkPurchase() {
    // Tested before canPurchase(), so that a locked offer is answered with its conditions and not
    // with, say, a shortage of gems.
    if (kManners[dialog_].refusesWhenLocked && isLocked()) {
        play(SE_REFUSED);
        const std::string conditions = ConditionManager::getInstance()->getCondtionStr(offer_);
        EnviromentUtils::showModalDialogWithMessageTitle("購入条件を満たしていません", conditions, nullptr, 0);
        return false;
    }
    std::string reason;
    const int check = canPurchase(&reason);
    // The dialog's own conditions are asked only when the general check has passed, so the player
    // gets one refusal at a time.
    return !Shop::refuse(check, reason) && checkOwnConditions();
}

void ShopPurchaseLayer::sendRequest(WebApi* request) {
    // Set before sending, so that no press can slip in between the request and its answer.
    isBuying_ = true;
    ScreenRequest(this, request)
        .withoutLoadingLayer()
        .onReply([this](const auto&) { onPurchased(); })
        .onFailure([this] { onFailed(); })
        .send();
}

void ShopPurchaseLayer::onPurchased() {
    play(SE_PURCHASE);
    // The order matters: what showPurchase() opens must lie under the thanks, and the lists are
    // told last. getBuyString() runs after the reply because its texts take the current count as
    // the one after the purchase.
    showPurchase();
    showThanks(getBuyString());
    announcePurchase();
    leave([this] { goAway(); }, kThanksTime);
}

void ShopPurchaseLayer::announcePurchase() { Stage::dispatch(Events::kShopPurchaseItem, offer_->getShopId()); }

void ShopPurchaseLayer::onFailed() {
    // Frees the buttons again, so a dialog that stays open can be used for another try.
    isBuying_ = false;
    play(kManners[dialog_].errorSound);
    if (!kManners[dialog_].staysAfterError) goAway();
}

void ShopPurchaseLayer::goAway() {
    // closeDetail() also informs the scene; a dialog over the charin shop is just removed.
    if (kManners[dialog_].tellsScene) closeDetail();
    else removeFromParent();
}

namespace Shop {

// ---- refusals -------------------------------------------------------------------------------------------------------

bool refuse(int check, const std::string& message) {
    if (check == rules::kCanPurchase) return false;
    play(SE_REFUSED);
    // The two shortages have dialogs of their own; any other refusal shows its message in the
    // common one.
    if (check == rules::kGemsShort) Stage::dispatch(Events::kJemShortageDialog, message);
    else if (check == rules::kCharinShort) Stage::dispatch(Events::kCharinShortageDialog, message);
    else Stage::dispatch(Events::kCommonMessageDialog, message);
    return true;
}

bool checkSlotsFilled(CaravanExtendInfo* step) {
    // Asks about the capacity before this step: for a step that leads to 6 tenants,
    // checkExtendCaravan() gets 5.
    if (CaravanManager::getInstance()->checkExtendCaravan(step->getTenantCapa() - 1)) return true;
    EnviromentUtils::showModalDialogWithMessage(
        "テナントに空きスペースがあります。\n新しくテナントを設置してから増築してください。", nullptr, 0);
    return false;
}

// ---- what several dialogs show --------------------------------------------------------------------------------------

void addTitle(NodeHandle panel, const std::string& title) {
    placeTaggedLabel(panel->getCCNode("panel_detail"), title, 24, kWhite, Anchor::kBottom, Vec2(250, -5));
}

void addCaption(Node* window, const std::string& caption, Vec2 position, float lineHeight) {
    Label* label = placeTaggedLabel(window, caption, 24, kTextColor, Anchor::kTopLeft, position);
    // Zero or less keeps the label's own line height.
    if (lineHeight > 0) label->setLineHeight(lineHeight);
}

void addSalePeriod(Node* window, ShopItemInfo* offer, Vec2 position) {
    // An offer without an end date gets no label.
    if (offer->getEndDt().empty()) return;
    const std::string end =
        EnviromentUtils::convertTimeStringToTimeLabelStr(offer->getEndDt(), 1, 5, false, "%d/%d/%d %d:%d");
    placeTaggedLabel(window, formatText("販売期間：%sまで", end.c_str()), 22, kViolet, Anchor::kTopRight, position)
        ->setLineHeight(36);
}

void addPrice(Node* window, Price price, Vec2 position) {
    raiseText(placeTaggedLabel(window, grouped(price.amount), 34, kPink, Anchor::kBottomLeft, position));
}

void addPriceMark(Node* window, const char* frame, Vec2 position) {
    placeFrame(window, frame, position, Anchor::kMiddle, 0.4f);
}

} // namespace Shop
