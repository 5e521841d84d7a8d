/*
 * Asks whether to start a fever and pays for it with a milk or, when there is none, with gems for
 * a shop offer of one milk. The milk count and the offer are settled once in init, and the button,
 * the texts and the price all follow from them; refresh rewrites the labels that change when gems
 * are bought. After the player presses the use button, a question takes the dialog's place in the
 * scene, and its answer picks one of three ways to pay: the offer, the lesson's free milk or a
 * milk of the player's own.
 */
#include "caravan/panels/fever_dialog.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"
#include "data/sql_handler.h"
#include "game_ui/fever.h"
#include "game_ui/screen_request.h"
#include "manager/item_manager.h"
#include "net/requests.h"
#include "ui/layers/dialog.h"

using namespace Caravan;
using json11::Json;

namespace {

constexpr const char* kMilkButton = "b_tukau_set";
constexpr const char* kJemButton = "b_jtukau_set";
constexpr const char* kCloseButton = "b_tojiru_set";
constexpr int kDirectShop = 5; // sells what is used on the spot

// The caller passes in the container so that the records outlive this call, until milkOffer_ holds
// the one found. Null when no single milk is on sale.
ShopItemInfo* findMilkOffer(RecordGroups<ShopItemInfo>& offers) {
    SQLHandler::getShopItemMaster(kDirectShop, &offers);
    for (const auto& [shopItemId, contents] : offers) {
        for (const auto& offer : contents) {
            const bool isMilk = offer->getItemType() == rules::kEffectItem && offer->getItemId() == rules::kMilk;
            // Packs are passed over, because the price is shown and charged as that of one milk.
            if (isMilk && offer->getNum() == 1) return offer;
        }
    }
    return nullptr;
}

// ---- paying: the dialog has gone by then, and the scene waits for the answers ---------------------------------------

void useMascotsMilk(Node* scene) {
    // The lesson's milk is not in the inventory, so the request sent here records the lesson step.
    startFever(scene, []() -> WebApi* { return SetTutorialStepAPI::create(STEP_FEVER); });
}

// The milk is used when the purchase has been answered, by the same call that uses one already
// owned.
void buyAndUseMilk(Node* scene, int shopItemId) {
    ScreenRequest(scene, BuyItemAPI::create(kDirectShop, shopItemId, 1, 0)->keepNumber())
        .onReply([scene](const Json&) { useMilk(scene); })
        .send();
}

} // namespace

bool CaravanFeverDialog::init() {
    if (!CaravanUILayer::init(CARAVAN_UI_FEVER_DIALOG) || !mainNode_) return false;
    addChild(ShadeLayer::create(40, true), -1000);
    tutorialPending_ = !isLessonGiven(STEP_FEVER);
    // The lesson's gift counts as owned: 0 in the inventory becomes 1, and 2 becomes 3. Hence
    // hasMilk holds during the lesson and no offer is looked up.
    milkCount_ = ItemManager::getInstance()->getItemCount(rules::kMilk) + (tutorialPending_ ? 1 : 0);
    if (RecordGroups<ShopItemInfo> offers; !hasMilk()) milkOffer_ = findMilkOffer(offers);

    appear();
    fillPanels([this](NodeHandle panel) { setContent(panel); });
    // Must follow fillPanels, which creates the labels; the owned count is an empty text until
    // now.
    refresh();
    addPanelButton(hasMilk() ? kMilkButton : kJemButton, BUTTON_DECIDE, [this] { onUseBtnClicked(); });
    addPanelButton(kCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    // Without an offer the price is 0, which lacksJems takes as affordable. The button has to be
    // switched off here, or a click would go on to the question.
    if (!hasMilk() && !milkOffer_) setPanelButtonEnabled(kJemButton, false);
    return true;
}

// At a price of 30, 29 gems are too few and 30 are enough. With milk in hand there is no offer,
// the price is 0 and the shortage note stays hidden.
bool CaravanFeverDialog::lacksJems() const { return ItemManager::getInstance()->getAllJem() < jemPrice(); }
int CaravanFeverDialog::countOwned() const { return hasMilk() ? milkCount_ : ItemManager::getInstance()->getAllJem(); }

void CaravanFeverDialog::setContent(NodeHandle panel) {
    panel->setVisible(kMilkButton, hasMilk());
    panel->setVisible("parts_milk", hasMilk());
    panel->setVisible(kJemButton, !hasMilk());
    panel->setVisible("parts_jem", !hasMilk());

    Node* ground = panel->getCCNode("puw_mm");
    const int seconds = caravan()->getGameEnvValue(GAME_ENV_FEVER_TIME);
    addText(panel->getCCNode("panel_detail"), "フィーバータイムをはじめますか？", 24, kWhite, Anchor::kBottom,
            {255, -10});
    addText(ground, formatText("%d秒間お客さんが絶えずに来店します。", seconds), 26, kTextColor, Anchor::kTop,
            {313, 420});
    ownedLabels_.push_back(addText(ground, "", 34, kTextColor, Anchor::kBottom, {425, 260}));
    addText(ground, hasMilk() ? "ミルク 1個消費" : formatText("ジェム %d個消費", jemPrice()), 26, kTextColor,
            Anchor::kBottomLeft, {330, 190});
    shortageLabels_.push_back(
        addText(ground, "※ジェムが不足しています", 22, kPink, Anchor::kBottomLeft, {295, 150}));
}

void CaravanFeverDialog::refresh() {
    for (const auto& label : ownedLabels_) label->setString(formatText("所持数 %d", countOwned()));
    for (const auto& label : shortageLabels_) label->setVisible(lacksJems());
}

void CaravanFeverDialog::setCloseBtnEnabled(bool enabled) { setPanelButtonEnabled(kCloseButton, enabled); }

void CaravanFeverDialog::onUseBtnClicked() {
    // The dialog stays open here, so that refresh can show the new count once gems have been
    // bought.
    if (lacksJems()) return Stage::dispatch(Events::kJemShortageDialog);
    const std::string price = hasMilk() ? "ミルク１個" : formatText("ジェム%d個", jemPrice());
    Dialog* question =
        Dialog::create(price + "を消費して\nフィーバーを発生させます。\nよろしいですか？", DIALOG_OK_CANCEL);
    // Taken now, because the dialog leaves its parent at the end of this method and the callbacks
    // run later.
    Node* scene = getParent();
    if (!question) return Stage::dispatch(Events::kTouchEnable);

    // Everything the answer needs is copied, since this dialog may no longer exist by then. An
    // offer and the free milk exclude each other: the free one makes hasMilk true, and then no
    // offer is sought.
    question->buttonCallback = [scene, offer = milkOffer_, isFree = tutorialPending_](Dialog::BUTTONTYPE button) {
        if (button != Dialog::YES_OK) return;
        if (offer) buyAndUseMilk(scene, offer->getShopItemId());
        else if (isFree) useMascotsMilk(scene);
        else useMilk(scene);
    };
    scene->addChild(question, BaseScene::kPopupZ);
    if (tutorialPending_) {
        // The lesson cannot go on without a fever, so the question leaves no way to decline.
        question->setCancelButtonEnabled(false);
        Stage::dispatch(Events::kProceedTutorial, STEP_FEVER);
        question->pressedCallback = [scene] { // hidden only: the lesson asks whether a fever has taken it away
            if (Node* arrow = scene->getChildByTag(CaravanScene::kTutorialTag)) arrow->setVisible(false);
        };
    }
    removeFromParent(); // in this frame: two shades would be too dark
}

void CaravanFeverDialog::onBuyJemBtnClicked() {
    runAfter(this, 0.4f, [this] {
        // The scene is looked up after the wait; if the dialog is not in a caravan scene, nothing
        // opens.
        if (CaravanScene* scene = CaravanScene::of(this)) scene->createJemShopLayer();
    });
}

void CaravanFeverDialog::onCloseBtnClicked() {
    leave([this] {
        removeFromParent();
        // Gives touch back but does not resume the caravan, unlike the close button of the data
        // panel.
        Stage::dispatch(Events::kTouchEnable);
    });
}
