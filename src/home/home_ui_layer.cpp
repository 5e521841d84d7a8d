/*
 * Builds the home's menu from its layout and keeps it current. init chooses the character and the
 * banners before the layout is loaded, then hangs buttons, badges, banners and character on the
 * layout's nodes. HomeScene sets the badges and locks or frees the whole through setUIEnable.
 * Clicks leave by three ways: a call to the parent scene, an event, or the opening of another
 * screen. Arrow buttons and swipes share the same two handlers for turning banners.
 */
#include "home/home_ui_layer.h"

#include "animation/atlas/pts_manager.h"
#include "animation/game/flash_effect.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/banners/banner_choice.h"
#include "home/home_scene.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/placing.h"
#include "ui/screens.h"

namespace {

constexpr int kSpecialShop = 1;
constexpr int kMostPresentsCounted = 99;
constexpr int kNewsZ = 100;

constexpr float kSwipeBottom = 110, kSwipeTop = 270;
constexpr float kSwipeLength = 96;
constexpr float kArrowPause = 0.4f;

} // namespace

HomeUILayer::~HomeUILayer() {
    // A listener with a fixed priority belongs to no node and isn't removed with the layer; its
    // callbacks would go on pointing to this object. It is null when init failed before making it.
    if (swipeListener_) getEventDispatcher()->removeEventListener(swipeListener_);
    AudioManager::getInstance()->uncacheAll();
    PTSManager::getInstance()->allRemove();
    CpkManager::getInstance()->unloadCpk(charaArchive_);
}

bool HomeUILayer::init() {
    if (!BaseLayer::init()) return false;
    chooseChara();
    updateShowBannerMaster();
    AudioManager::getInstance()->loadVoice("tap");
    listenToSwipes();

    // The steps below look up nodes of this layout, so nothing of the menu can be built without
    // it.
    if (!playLayout("image/ui/Home.xml")) return false;
    playLayerMotion("発生（通常）");
    createMenu();
    addBadges();
    addMenuButtons();
    // Must follow createMenu and addMenuButtons, because it ends in setUIEnable, which uses menu_.
    addBanners();
    addChara();
    if (auto* sparkle = ParticleSystem::create("particle/kira2_home.plist")) {
        sparkle->setPosition(470, 823);
        addChild(sparkle);
    }
    return true;
}

void HomeUILayer::setUIEnable(bool enabled) {
    menu_->setEnabled(enabled);
    // arrowMenu_ is made together with bannerLayer_, so one check covers both.
    if (!bannerLayer_) return;
    arrowMenu_->setEnabled(enabled && canTurnBanners());
    arrowMenu_->setVisible(enabled && canTurnBanners());
    // Hiding the banners also stops swipes, since onTouchBegan asks whether they are visible.
    bannerLayer_->setVisible(enabled);
}

// ---- badges -----------------------------------------------------------------------------------------------------

void HomeUILayer::addBadges() {
    presentCountLabel_ = placeLabel(mainNode_->getCCNode("badge_number"), "", 20, kWhite, Anchor::kTop, Vec2(30, 31));
    setPresentBadge(0);
    setNewsBadge(false);
}

void HomeUILayer::setPresentBadge(int count) {
    mainNode_->setVisible("badge_number", count > 0);
    // 99 is written out, 100 becomes "99+".
    presentCountLabel_->setString(count > kMostPresentsCounted ? "99+" : std::to_string(count));
}

void HomeUILayer::setNewsBadge(bool shown) { mainNode_->setVisible("badge_new", shown); }

void HomeUILayer::setNewIcon() {
    auto* items = ItemManager::getInstance();
    const bool hasNew =
        items->isCollectionReplayIsNew() || items->existsNewStill() || CaravanManager::getInstance()->existNewVisitor();
    // Called at each request for the player's state, so the mark must also be able to go once
    // everything new has been seen.
    if (!hasNew) return Stage::remove(std::exchange(newMark_, nullptr));

    Node* button = mainNode_->getCCNode("b_illust_collect_set");
    // A mark that is already there is kept; a second one would lie on top of it, and only the last
    // could be removed.
    if (newMark_ || !button) return;
    newMark_ = FlashEffect::create(kNewBadge);
    newMark_->setAnchorPoint(Anchor::kBottomLeft);
    newMark_->setPosition(-40, 100);
    button->addChild(newMark_, 1);
}

// ---- buttons ----------------------------------------------------------------------------------------------------

void HomeUILayer::addMenuButtons() {
    // Ties a button of the layout to a method of this class. The name must be that of a node in
    // the layout, and the type goes to createMenuCallBack along with the handler.
    const auto add = [this](const char* name, BUTTON_TYPE type, void (HomeUILayer::*clicked)()) {
        const Handler handler = [this, clicked](Ref*) { (this->*clicked)(); };
        makeButton(mainNode_, name, menu_, createMenuCallBack(type, handler, false), true, true);
    };
    const bool hasEnded = UserData::getInstance()->getIsEnded() > 0;
    add("b_present_set", BUTTON_PRESENT_BOX, &HomeUILayer::onPresentBtnClicked);
    add("b_mail_set", BUTTON_NEWS, &HomeUILayer::onNoticeBtnClicked);
    add("b_setting_set", BUTTON_OPTIONS, &HomeUILayer::onSettingBtnClicked);
    // Both buttons stand in the layout for the same purpose. After the ending the player restarts,
    // before it he continues; the one that doesn't apply gets no handler and is hidden.
    if (hasEnded) add("b_hajimekara_set", BUTTON_CONTINUE, &HomeUILayer::onRestartBtnClicked);
    else add("b_tuduki_set", BUTTON_CONTINUE, &HomeUILayer::onContinueBtnClicked);
    mainNode_->setVisible(hasEnded ? "b_tuduki_set" : "b_hajimekara_set", false);
    add("b_illust_shinryaku_set", BUTTON_CHART, &HomeUILayer::onChartBtnClicked);
    add("b_illust_collect_set", BUTTON_COLLECTION, &HomeUILayer::onCollectionBtnClicked);
}

void HomeUILayer::onPresentBtnClicked() {
    // Does nothing under a parent that is not the home scene.
    if (auto* home = dynamic_cast<HomeScene*>(getParent())) home->showPresentBox();
}

void HomeUILayer::onNoticeBtnClicked() {
    EnviromentUtils::transitionLayer(getParent(), nullptr, screens().newsList(), kNewsZ, true, true, kNoTag, 0.5f,
                                     nullptr);
}

void HomeUILayer::onSettingBtnClicked() { Stage::open(screens().option); }
// HomeScene listens for this event and answers with showStoryChangeAfterEnd.
void HomeUILayer::onRestartBtnClicked() { Stage::dispatch(Events::kHomeShowStoryChangeAfterEnd); }
void HomeUILayer::onChartBtnClicked() { Stage::open(screens().chart); }
void HomeUILayer::onCollectionBtnClicked() { Stage::open(screens().collection); }

void HomeUILayer::onContinueBtnClicked() {
    auto* scenarios = ScenarioManager::getInstance();
    if (scenarios->isEndingState()) scenarios->goToEndingScene();
    else Stage::open(screens().map, true, true);
}

// ---- banners ----------------------------------------------------------------------------------------------------

void HomeUILayer::updateShowBannerMaster() {
    RecordList<BannerInfo> banners;
    RecordGroups<ShopItemInfo> specialOffers;
    SQLHandler::getBannerMaster(&banners, BANNER_HOME);
    SQLHandler::getShopItemMaster(kSpecialShop, &specialOffers);
    shownBanners_ = chooseBanners(banners, specialOffers, ItemManager::getInstance()->getItemMaster());
}

void HomeUILayer::addBanners() {
    const NodeHandle arrows = mainNode_->getNode("banner_set");
    Node* holder = mainNode_->getCCNode("bg_main");
    // bannerLayer_ stays null here, which setUIEnable and onTouchBegan take as a home without
    // banners.
    if (shownBanners_.empty() || !holder) return arrows->setVisibleLayerAll(false);

    // The layer is given the address of the member list, so updateShowBannerMaster must have
    // filled it before.
    bannerLayer_ = BannerLayer::create(&shownBanners_);
    bannerLayer_->setPosition(-5, 110);
    holder->addChild(bannerLayer_, -1);

    arrowMenu_ = Menu::create();
    const Handler left = [this](Ref*) { onLeftBtnClicked(); }, right = [this](Ref*) { onRightBtnClicked(); };
    arrows->makeButton("b_left_p_set", arrowMenu_, createMenuCallBack(BUTTON_SILENT, left, true));
    arrows->makeButton("b_right_p_set", arrowMenu_, createMenuCallBack(BUTTON_SILENT, right, true));
    setUIEnable(true);
}

void HomeUILayer::turnBanner(int step) {
    if (!canTurnBanners()) return;
    // The arrows rest for 0.4 seconds after a turn, so hasty taps on them don't pile up turns.
    arrowMenu_->setEnabled(false);
    bannerLayer_->changeBanner(step, false);
    scheduleOnce([this](float) { arrowMenu_->setEnabled(true); }, kArrowPause, "arrow pause");
}

// Before everybody else, since the banner under the finger is a button and takes the touch.
void HomeUILayer::listenToSwipes() {
    swipeListener_ = TouchListener::create();
    swipeListener_->onTouchBegan = std::bind_front(&HomeUILayer::onTouchBegan, this);
    swipeListener_->onTouchMoved = std::bind_front(&HomeUILayer::onTouchMoved, this);
    swipeListener_->onTouchEnded = std::bind_front(&HomeUILayer::onTouchEnded, this);
    getEventDispatcher()->addEventListenerWithFixedPriority(swipeListener_, -1);
}

bool HomeUILayer::onTouchBegan(Touch* touch, Event*) {
    touchStart_ = touch->getLocation();
    const bool isOnBanner = touchStart_.y > kSwipeBottom && touchStart_.y < kSwipeTop;
    // Decided once, where the finger comes down: a drag that begins outside the band between 110
    // and 270 turns nothing, even if it later crosses the banners.
    bannerSwipe_ = isOnBanner && bannerLayer_ && bannerLayer_->isVisible() && canTurnBanners();
    // Accepted in either case, because a refused touch would bring no moves and no end.
    return true;
}

void HomeUILayer::onTouchMoved(Touch* touch, Event*) {
    const float way = touch->getLocation().x - touchStart_.x;
    if (!bannerSwipe_ || std::abs(way) < kSwipeLength) return;
    if (way > 0) onRightBtnClicked();
    else onLeftBtnClicked();
    // Measures the next turn from here. A finger that starts at 300 turns once at 396 and needs 96
    // more, to 492, for the next; without this, every further small move would turn again.
    touchStart_ = touch->getLocation();
}

void HomeUILayer::onTouchEnded(Touch*, Event*) { bannerSwipe_ = false; }
