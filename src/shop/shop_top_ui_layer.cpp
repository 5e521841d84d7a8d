/*
 * Builds the shop's top page from three page buttons and a row of banners that turns by arrow or
 * swipe. init stores the masters first, because initBanner reads them, and makes the buttons
 * before setSpecialButtonEnable changes one. Arrow clicks and swipes meet in turnBanner, while the
 * page buttons go through openSoon to the parent scene. carousel_ and arrows_ are null as long as
 * there is no banner to show, so setEnabled and the touch handlers check carousel_.
 */
#include "shop/shop_top_ui_layer.h"

#include "game_ui/banners/banner_choice.h"
#include "manager/stage.h"
#include "manager/state_manager.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "resource/setting_keys.h"
#include "rules/tutorial_step.h"
#include "shop/shop_scene.h"
#include "ui/placing.h"
#include "ui/run_after.h"

#include <cmath>

namespace {

constexpr const char* kCaravanButton = "b_illust_caravan_set";
constexpr const char* kSpecialButton = "b_illust_item_set";
constexpr float kOpenDelay = 0.3f, kArrowRest = 0.4f;
constexpr float kBandBottom = 830, kBandTop = 990, kSwipeLength = 96;
constexpr int kSwipeZ = 100;

} // namespace

// specialButtonEnabled_ starts as true, so the last call does nothing for an open special shop and
// does the locking for a closed one.
bool ShopTopUILayer::init(const RecordList<BannerInfo>* banners, int tutorialStep, bool specialOpen,
                          const Shop::Offers* specialOffers, const RecordMap<ItemInfo>* items) {
    if (!ShopUILayer::init(SHOP_TOP_MENU)) return false;
    bannerMaster_ = banners;
    specialOffers_ = specialOffers;
    itemMaster_ = items;
    initEventListener();
    initButton(tutorialStep);
    initBanner();
    setSpecialButtonEnable(specialOpen);
    return true;
}

void ShopTopUILayer::setEnabled(bool enabled) {
    ShopUILayer::setEnabled(enabled);
    // onTouchBegan claims a touch even while the layer is off, and swallowing then keeps it from
    // the nodes behind. While the layer is on the touch has to pass, or the banners would not get
    // it.
    swipeListener_->setSwallowTouches(!enabled);
    if (carousel_) carousel_->setCovered(!enabled);
}

// ---- the three buttons ----------------------------------------------------------------------------------------------

void ShopTopUILayer::initButton(int tutorialStep) {
    createMenu();
    addPageButton("b_illust_gatya_set", BUTTON_GACHA_SHOP, &ShopTopUILayer::onGachaBtnClicked);
    // Below STEP_FEVER the button gets its locked look and no menu item, so a press on it does
    // nothing. The choice is made once, at init.
    if (tutorialStep < STEP_FEVER) mainNode_->getNode(kCaravanButton)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    else addPageButton(kCaravanButton, BUTTON_CARAVAN_SHOP, &ShopTopUILayer::onCaravanBtnClicked);
    addPageButton(kSpecialButton, BUTTON_SPECIAL_SHOP, &ShopTopUILayer::onSpecialBtnClicked);
}

void ShopTopUILayer::addPageButton(const char* name, BUTTON_TYPE type, void (ShopTopUILayer::*clicked)()) {
    const Handler handler = [this, clicked](Ref*) { (this->*clicked)(); };
    mainNode_->makeButton(name, menu_, createMenuCallBack(type, handler, false));
}

void ShopTopUILayer::onGachaBtnClicked() {
    openSoon([](ShopScene* shop) { shop->showGachaShop(0); });
}

void ShopTopUILayer::onCaravanBtnClicked() { openSoon(&ShopScene::showCaravanShop); }
void ShopTopUILayer::onSpecialBtnClicked() { openSoon(&ShopScene::showSpecialShop); }

void ShopTopUILayer::openSoon(std::function<void(ShopScene*)> open) {
    // The parent is looked up when the 0.3 seconds are over, not at the press. If it is no
    // ShopScene then, nothing opens.
    runAfter(this, kOpenDelay, [this, open = std::move(open)] {
        if (auto* shop = dynamic_cast<ShopScene*>(getParent())) open(shop);
    });
}

void ShopTopUILayer::setSpecialButtonEnable(bool enable) {
    // Stores the new state and compares the old one, so a repeated call neither touches the button
    // nor adds a second closed picture.
    if (std::exchange(specialButtonEnabled_, enable) == enable) return;
    setButtonEnabled(mainNode_, kSpecialButton, menu_, enable);
    Stage::remove(std::exchange(specialClosed_, nullptr));

    const NodeHandle button = mainNode_->getNode(kSpecialButton);
    button->setVisibleLayerOnly(enable ? ButtonLook::kIdle : ButtonLook::kLocked, true);
    if (enable || !Settings::get().getBool(SettingKeys::kSpecialShopWasOpen)) return;
    specialClosed_ = placeFrame(button->getCCNode(), "b_illust_item_off2.png", Vec2(0, 0), Anchor::kBottomLeft);
    if (specialClosed_) specialClosed_->setName("special_closed");
}

// ---- banners --------------------------------------------------------------------------------------------------------

void ShopTopUILayer::updateBanner() {
    // Both members are emptied before the rebuild, since initBanner returns early when no banner
    // is left and would otherwise leave them holding removed nodes.
    Stage::remove(std::exchange(carousel_, nullptr));
    Stage::remove(std::exchange(arrows_, nullptr));
    initBanner();
}

void ShopTopUILayer::updateShowBannerMaster() {
    shownBanners_ = chooseBanners(*bannerMaster_, *specialOffers_, *itemMaster_);
}

void ShopTopUILayer::initBanner() {
    updateShowBannerMaster();
    if (shownBanners_.empty()) return;
    carousel_ = BannerLayer::create(&shownBanners_);
    carousel_->setPositionY(845);
    // setEnabled reaches just the carousel of the moment, so one built while the layer is off has
    // to start covered.
    carousel_->setCovered(!getEnabled());
    addChild(carousel_);

    arrows_ = Menu::createWithArray(
        {createArrow("previous_banner", FileNames::kLeftArrow, 25, &ShopTopUILayer::onLeftBtnClicked),
         createArrow("next_banner", FileNames::kRightArrow, 615, &ShopTopUILayer::onRightBtnClicked)});
    arrows_->setAnchorPoint(Anchor::kBottomLeft);
    arrows_->setPosition(0, 0);
    arrows_->setEnabled(shownBanners_.size() > 1);
    arrows_->setVisible(shownBanners_.size() > 1);
    addChild(arrows_);
}

MenuItem* ShopTopUILayer::createArrow(const char* name, const char* frame, float x, void (ShopTopUILayer::*clicked)()) {
    Sprite* picture = Sprite::createWithSpriteFrameName(frame);
    const Handler handler = [this, clicked](Ref*) { (this->*clicked)(); };
    MenuItem* arrow = AnimationButton::create(picture, picture, createMenuCallBack(BUTTON_SILENT, handler, true));
    arrow->setName(name);
    arrow->setPosition(x, 913);
    return arrow;
}

void ShopTopUILayer::turnBanner(int step) {
    if (shownBanners_.size() < 2) return;
    arrows_->setEnabled(false);
    carousel_->changeBanner(step, false);
    // The delay hangs on the menu that it enables again, and the pointer names that menu even if
    // updateBanner has put another into arrows_ meanwhile. A swipe calls turnBanner directly and
    // is not held up by disabled arrows.
    runAfter(arrows_, kArrowRest, [arrows = arrows_.get()] { arrows->setEnabled(true); });
}

// ---- swipe ----------------------------------------------------------------------------------------------------------

// Hears a touch before the banners do, but only one that no page above has taken.
void ShopTopUILayer::initEventListener() {
    swipeListener_ = TouchListener::create();
    swipeListener_->onTouchBegan = std::bind_front(&ShopTopUILayer::onTouchBegan, this);
    swipeListener_->onTouchMoved = std::bind_front(&ShopTopUILayer::onTouchMoved, this);
    swipeListener_->onTouchEnded = std::bind_front(&ShopTopUILayer::onTouchEnded, this);
    swipeListener_->onTouchCancelled = swipeListener_->onTouchEnded;
    // The listener's priority follows the drawing order of its node, so an empty node at z 100
    // puts it ahead of the banners, which are added at the default z.
    Node* front = Node::create();
    addChild(front, kSwipeZ);
    getEventDispatcher()->addEventListenerWithSceneGraphPriority(swipeListener_, front);
}

bool ShopTopUILayer::onTouchBegan(Touch* touch, Event*) {
    if (!getEnabled() || !carousel_) return true;
    swipeStart_ = touch->getLocation();
    // Both bounds are exclusive: a touch at y 831 can become a swipe, one at 830 can't.
    setBannerSwipe(swipeStart_.y > kBandBottom && swipeStart_.y < kBandTop);
    return true;
}

void ShopTopUILayer::onTouchMoved(Touch* touch, Event*) {
    const float way = touch->getLocation().x - swipeStart_.x;
    if (!getBannerSwipe() || !carousel_ || std::abs(way) < kSwipeLength) return;
    if (way > 0) onLeftBtnClicked();
    else onRightBtnClicked();
    // The next turn is measured from here. From x 300, a move to 390 is too short; at 400 the 100
    // points turn back one banner, and the same finger must reach 496 for another.
    swipeStart_ = touch->getLocation();
}

void ShopTopUILayer::onTouchEnded(Touch*, Event*) { setBannerSwipe(false); }
