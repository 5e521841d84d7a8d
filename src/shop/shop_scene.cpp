/*
 * Runs the shop screen: it reads the master data, builds the top menu and opens the requested page
 * over it. Opening a page lays a shade and disables the menu, and showShopTop undoes both. Events
 * from pages and dialogs reach the listeners, which look up records and swap one dialog for the
 * next. Pages and dialogs are also pushed to the controller as parents of the header, so whoever
 * removes such a node must take it off the controller too.
 */
#include "shop/shop_scene.h"

#include "data/sql_handler.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "manager/caravan/caravan_manager.h"
#include "net/purchase_numbers.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "shop/purchase/shop_detail_caravan_layers.h"
#include "shop/purchase/shop_detail_charin_layer.h"
#include "shop/purchase/shop_detail_item_layers.h"
#include "tutorial/lesson_given.h"
#include "tutorial/tutorial_layer.h"
#include "ui/look.h"

#include <algorithm>

namespace {

constexpr const char* kShopArchive = "shop/shop";
constexpr const char* kBannerArchive = "infomation/infomation";

} // namespace

// ---- entering and leaving -------------------------------------------------------------------------------------------

Scene* ShopScene::createScene(SCENE_TYPE page, int gachaId, SCENE_TYPE backScene) {
    return Scene::createWithScreen(create(page, gachaId, backScene), "ShopScene");
}

ShopScene::ShopScene() { CpkManager::getInstance()->loadCpk("caravan/caravan"); }

ShopScene::~ShopScene() {
    // The controller may still hold a page or dialog as a parent of the header, so the children
    // are taken off it before they go with the scene.
    for (const auto& child : getChildren()) controller_->removeBaseUITopParentNode(child);
}

bool ShopScene::init(SCENE_TYPE page, int gachaId, SCENE_TYPE backScene) {
    // Stored before the base init, so that getSceneType already answers with the right page during
    // it.
    page_ = page;
    gachaId_ = gachaId;
    backScene_ = backScene;
    return BaseScene::init();
}

void ShopScene::onEnter() {
    // The archives come before the base class's onEnter, so that whatever is built on entering
    // finds its pictures.
    CpkManager::getInstance()->loadCpk(kShopArchive);
    CpkManager::getInstance()->loadCpk(kBannerArchive);
    BaseScene::onEnter();
}

// The next screen has entered by now.
void ShopScene::onExit() {
    PurchaseNumbers::pageWasLeft();
    const int next = controller_->getSceneType();
    // What the next screen still needs stays loaded. Going to another shop scene keeps both
    // archives, going home drops the shop's and keeps the banners, and going anywhere else drops
    // both.
    if (!isShop(next)) CpkManager::getInstance()->unloadCpk(kShopArchive);
    if (!isShop(next) && next != SCENE_HOME) CpkManager::getInstance()->unloadCpk(kBannerArchive);
    BaseScene::onExit();
}

bool ShopScene::initMasterData() {
    SQLHandler::getGachaMaster(&gachaMaster_);
    SQLHandler::getGachaPrizeMaster(&prizeMaster_);
    SQLHandler::getTenantMaster(&tenantMaster_);
    SQLHandler::getDecoMaster(&decoMaster_);
    SQLHandler::getItemMaster(&itemMaster_);
    SQLHandler::getShopItemMaster(Shop::kSpecialShop, &specialOffers_);
    SQLHandler::getShopItemMaster(Shop::kTenantShop, &tenantOffers_);
    SQLHandler::getShopItemMaster(Shop::kDecoShop, &decoOffers_);
    SQLHandler::getBannerMaster(&banners_, BANNER_SHOP);
    return true;
}

void ShopScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    const int tutorialStep = SQLHandler::getMaxTutorialStep();
    controller_->setTutorialStep(tutorialStep);
    // The menu has to exist before the first page opens, because opening a page disables it.
    createTopMenu(tutorialStep);
    openFirstPage();
    controller_->setHeaderText("ショップ");
}

void ShopScene::createTopMenu(int tutorialStep) {
    topMenu_ = ShopTopUILayer::create(&banners_, tutorialStep, checkSpecialOpen(), &specialOffers_, &itemMaster_);
    addChild(topMenu_, kTopMenuZ);
}

// The tenant and deco entries go through showCaravanShop first, since switching tabs does nothing
// until both pages exist. With no special offer to buy, or with a type not listed here, the player
// stays on the top menu.
void ShopScene::openFirstPage() {
    switch (page_) {
    case SCENE_SHOP_GACHA: return showGachaShop(gachaId_);
    case SCENE_SHOP_CARAVAN: return showCaravanShop();
    case SCENE_SHOP_TENANT: showCaravanShop(); return changeCaravanTenant();
    case SCENE_SHOP_DECO: showCaravanShop(); return changeCaravanDeco();
    case SCENE_SHOP_SPECIAL:
    case SCENE_SHOP_EPILOGUES:
        if (!checkSpecialOpen()) return;
        showSpecialShop();
        if (page_ == SCENE_SHOP_EPILOGUES) specialPage_->scrollToEpilogue();
        return;
    default: return;
    }
}

void ShopScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listenWhileRunning(Events::kShopShowTop, &ShopScene::showShopTop);
    listenWhileRunning(Events::kShopPurchaseSpecial, &ShopScene::onSpecialPurchased);
    listenWhileRunning(Events::kShopSelectGacha, &ShopScene::showGachaDetail);
    listenWhileRunning(Events::kShopShowGachaContents, &ShopScene::showGachaContents);
    listenWhileRunning(Events::kShopShowPurchaseGacha, &ShopScene::createGachaconfirmDialog);
    listenWhileRunning(Events::kShopPurchaseGacha, &ShopScene::purchaseGacha);
    // The method shares its name with one of the base class, so a plain member pointer would be
    // ambiguous; the lambda picks the one that takes an offer. The same goes for the decos below.
    listenWhileRunning(Events::kShopSelectTenant, [this](ShopItemInfo* offer) { showTenantDetail(offer); });
    listenWhileRunning(Events::kShopSelectCard, &ShopScene::onCardSelected);
    listenWhileRunning(Events::kShopGachaCardDetail, &ShopScene::showGachaTopicCardDetail);
    listenWhileRunning(Events::kShopGachaTenantDetail, &ShopScene::showGachaTenantDetail);
    listenWhileRunning(Events::kShopGachaDecoDetail, &ShopScene::showGachaDecoDetail);
    listenWhileRunning(Events::kShopGachaItemDetail, &ShopScene::showGachaItemDetail);
    listenWhileRunning(Events::kShopShowExtend, &ShopScene::showCaravanExtendDetail);
    listenWhileRunning(Events::kShopSelectDeco, [this](ShopItemInfo* offer) { showDecoDetail(offer); });
    listenWhileRunning(Events::kShopPurchaseTenant, [this] {
        // The event can arrive before the caravan shop was first opened, when there is no page to
        // refresh.
        if (tenantPage_) tenantPage_->refresh();
    });
    listenWhileRunning(Events::kShopPurchaseDeco, [this] {
        if (decoPage_) decoPage_->refresh();
    });
    listenWhileRunning(Events::kCaughtUp, [this] {
        refreshGachaPage();
        refreshGoodsPages();
        // Used here without a purchase, to check the special button again and update the banner.
        onSpecialPurchased();
    });
    // A prize's popup has taken the shade away, and the page comes back into view.
    listenWhileRunning(Events::kShowCardDetailEnd, [this] {
        // A disabled menu means that a page is open and needs its shade. The second test keeps a
        // shade that is still there from getting another on top.
        if (!topMenu_->getEnabled() && !getChildByType<ShadeLayer>()) showPageShade();
    });
}

// ---- pages ----------------------------------------------------------------------------------------------------------

void ShopScene::coverTopMenu() {
    showPageShade();
    topMenu_->setEnabled(false);
}

void ShopScene::showPageShade() { createShadeLayer(kBarZ, kShadePercent); }

void ShopScene::putHeaderOn(Node* page) {
    controller_->setEnabled(true);
    controller_->pushBaseUITopParentNode(page);
}

// Returns from a page to the menu. The gacha page is hidden and kept, so that showGachaShop can
// bring it back later.
void ShopScene::showShopTop() {
    PurchaseNumbers::pageWasLeft(); // who buys the same after this means it
    topMenu_->setEnabled(true);
    topMenu_->setSpecialButtonEnable(checkSpecialOpen()); // the last offer may have been bought or drawn
    if (gachaPage_) {
        gachaPage_->setEnabled(false);
        gachaPage_->setVisible(false);
    }
    removeShadeLayer();
    setModalLayer(false);
    close(getChildByTag(kDialogTag));
    // Comes after the dialog was closed, and drops all remaining parents at once, since no page
    // holds the header now.
    controller_->popAllBaseUITopParentNode();
}

// The id counts when the page is made. Later calls bring back the page that was kept and ignore
// it.
void ShopScene::showGachaShop(int gachaId) {
    coverTopMenu();
    if (gachaPage_) {
        gachaPage_->setVisible(true);
        gachaPage_->refresh(); // its last prize may have been bought on another page
        gachaPage_->appear();
    } else {
        gachaPage_ = ShopGachaLayer::create(&gachaMaster_, gachaId);
        addChild(gachaPage_, kPopupZ);
    }
    putHeaderOn(gachaPage_);
}

// It opens on the tab on which it was left.
void ShopScene::showCaravanShop() {
    coverTopMenu();
    // The two pages are made as a pair, so testing one of them is enough.
    if (!tenantPage_) {
        tenantPage_ = ShopCaravanLayer::create(&tenantMaster_, &tenantOffers_);
        decoPage_ = ShopCaravanLayer::create(&decoMaster_, &decoOffers_);
        tenantPage_->setBackScene(backScene_);
        decoPage_->setBackScene(backScene_);
        addChild(tenantPage_);
        addChild(decoPage_);
        // Starts on the tenants and hides the decos. From here on one of the two is visible, which
        // the choice below relies on.
        changeCaravanTenant();
    }
    ShopCaravanLayer* page = tenantPage_->isVisible() ? tenantPage_ : decoPage_;
    page->appear();
    close(getChildByTag(kDialogTag));
    putHeaderOn(page);
    if (!isLessonGiven(STEP_CARAVAN_SHOP)) tutorialStepST07();
}

void ShopScene::changeCaravanTenant() { switchCaravanPage(tenantPage_, decoPage_); }
void ShopScene::changeCaravanDeco() { switchCaravanPage(decoPage_, tenantPage_); }

// Swaps visibility, list input, depth and header together, so that the hidden tab can't be
// scrolled or keep the header. The hidden page goes to depth 1, below the top menu at 3. Before
// the first showCaravanShop both pages are null and nothing happens.
void ShopScene::switchCaravanPage(ShopCaravanLayer* shown, ShopCaravanLayer* hidden) {
    if (!shown || !hidden) return;
    shown->setVisible(true);
    shown->setListEnabled(true);
    shown->setLocalZOrder(kPopupZ);
    controller_->pushBaseUITopParentNode(shown);
    hidden->setVisible(false);
    hidden->setListEnabled(false);
    hidden->setLocalZOrder(kHiddenPageZ);
    controller_->removeBaseUITopParentNode(hidden);
}

void ShopScene::tutorialStepST07() {
    static constexpr int kPictureComes = 1, kPictureGoes = 3;
    auto* tutorial = TutorialLayer::create();
    tutorial->setTutorialStep(STEP_CARAVAN_SHOP, 0);
    tutorial->setBgLayer(ShadeLayer::create(50, true));
    // Called with the number of the tutorial page. The picture is added on page 1 and removed on
    // page 3, so it stays for pages 1 and 2; depth -1 puts it behind the tutorial's other
    // children.
    tutorial->setPageCallback([tutorial](int page) {
        if (page == kPictureGoes) tutorial->removeChildByTag(kTutorialPictureTag);
        if (page != kPictureComes) return;
        Sprite* picture = XSprite::create("image/bg/tutorial/img_tutorial_33_01.png");
        // Without its picture the tutorial goes on with text alone.
        if (!picture) return;
        picture->setAnchorPoint(Anchor::kBottomLeft);
        tutorial->addChild(picture, -1, kTutorialPictureTag);
    });
    tutorial->setCallback([tutorial] {
        // The step is recorded when the tutorial ends, not when it starts, so one that is cut
        // short doesn't count as given.
        SQLHandler::addTutorialStep(STEP_CARAVAN_SHOP);
        tutorial->removeFromParent();
    });
    addChild(tutorial, kTutorialZ, kTutorialTag);
}

// Open as long as one offer on sale can be bought; with no offers at all this is false.
bool ShopScene::checkSpecialOpen() const {
    return std::ranges::any_of(Shop::firstOffers(specialOffers_),
                               [this](const auto& offer) { return Shop::canBuySpecial(offer, itemMaster_); });
}

void ShopScene::showSpecialShop() {
    coverTopMenu();
    if (specialPage_) {
        specialPage_->appear();
    } else {
        specialPage_ = ShopSpecialLayer::create(&itemMaster_, &specialOffers_);
        addChild(specialPage_, kPopupZ);
    }
    putHeaderOn(specialPage_);
}

void ShopScene::onSpecialPurchased() {
    topMenu_->setSpecialButtonEnable(checkSpecialOpen());
    topMenu_->updateBanner();
}

// ---- purchase dialogs -----------------------------------------------------------------------------------------------

void ShopScene::showTenantDetail(ShopItemInfo* offer) {
    // The offer names its goods by item id, and the record comes from the scene's own master data.
    CaravanTenantInfo* tenant = findRecord(tenantMaster_, offer->getItemId());
    showPurchaseDialog(ShopDetailCaravanTenantLayer::create(offer, tenant), kDialogTag);
}

void ShopScene::showDecoDetail(ShopItemInfo* offer) {
    CaravanDecoInfo* deco = findRecord(decoMaster_, offer->getItemId());
    showPurchaseDialog(ShopDetailCaravanDecoLayer::create(offer, deco), kDialogTag);
}

void ShopScene::showCaravanExtendDetail(ShopItemInfo* offer) {
    // Unlike tenants and decos, the extension comes from the caravan manager, as the scene keeps
    // no records of them.
    CaravanExtendInfo* step = CaravanManager::getInstance()->getCaravanInfo(offer->getItemId());
    showPurchaseDialog(ShopDetailCaravanExtendLayer::create(offer, step), kDialogTag);
}

void ShopScene::showShopItemDetail(ShopItemInfo* offer) {
    ItemInfo* item = findRecord(itemMaster_, offer->getItemId());
    if (offer->getItemType() == rules::kCharin) showPurchaseDialog(ShopDetailCharinLayer::create(offer, item), kNoTag);
    else showPurchaseDialog(ShopDetailItemLayer::create(offer, item), kNoTag);
}

// Replaces the tagged dialog that is open, then lays the shade before adding the new one at the
// same depth, so that the dialog is drawn above it. The item and charin dialogs come with kNoTag
// and can't be found by kDialogTag, which is why the dialog is also remembered in purchaseDialog_.
void ShopScene::showPurchaseDialog(Node* dialog, int tag) {
    closeOpenDialogs();
    if (!dialog) return setModalLayer(false); // no layer will enter and do it
    createShadeLayer(kPopupZ, kShadePercent);
    addChild(dialog, kPopupZ, tag);
    controller_->pushBaseUITopParentNode(dialog);
    purchaseDialog_ = dialog;
}

// Some of those who send this never had the header: only those who have it give it back.
void ShopScene::closeShopItemDetail() {
    BaseScene::closeShopItemDetail();
    // The exchange empties the member in the same step, so the header is given back once for each
    // dialog and a later sender finds nothing to return.
    controller_->removeBaseUITopParentNode(std::exchange(purchaseDialog_, nullptr));
    close(getChildByTag(kDialogTag));
    // The contents list has no tag and is closed through its member. The pointer returned by the
    // exchange keeps the list alive until close is done.
    close(std::exchange(contents_, nullptr));
}

void ShopScene::closeOpenDialogs() {
    close(getChildByTag(kOtherDialogTag));
    close(getChildByTag(kDialogTag));
}

// Takes null, so that callers can pass the result of getChildByTag directly. The header is taken
// off first: leaving the parent may destroy the popup, and the controller would be left with a
// dead node.
void ShopScene::close(Node* popup) {
    if (!popup) return;
    controller_->removeBaseUITopParentNode(popup);
    popup->removeFromParent();
}

// ---- cards ----------------------------------------------------------------------------------------------------------

void ShopScene::onCardSelected(const std::variant<int, Events::Keyed>& card) {
    const auto* keyed = Events::keyedOf(card);
    if (!keyed) return showTopicCardDetail(std::get<int>(card), SCENE_SHOP_GACHA, 0);
    showTopicCardDetail(keyed->get(Events::kItemId).asInt(),
                        static_cast<SCENE_TYPE>(keyed->get(Events::kSceneType).asInt()),
                        keyed->get(Events::kSceneSubType).asInt());
}

void ShopScene::showTopicCardDetail(int cardId, SCENE_TYPE backScene, int value) {
    // This has to come before the shade is laid, because it removes the one that is there.
    showPrizePopup(TopicCardDetailDialog::create(cardId, false, backScene, false, value));
    showPageShade(); // the closing offer lays it a second later, when the darkening would be seen
}

void ShopScene::showPrizePopup(Node* popup) {
    closeOpenDialogs();
    // Done before the null test, so that the screen doesn't stay modal when there is no popup to
    // show.
    setModalLayer(false);
    if (!popup) return;
    // The page's shade goes while the popup is up. The listener for kShowCardDetailEnd lays it
    // again if a page is still open.
    removeShadeLayer();
    addChild(popup, kPopupZ);
}
