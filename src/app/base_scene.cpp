/*
 * Runs what the main screens have in common. A first entry builds the bars, the background and the
 * event listeners; a later one only hands the existing bars back to the shared controller. From
 * then on events drive the screen: the handlers that open dialogs or popups act only while it is
 * in the running scene, and they put their nodes above the bars. The controller can outlive a
 * screen, so the destructor has to take this screen's bars and parent entries out of it.
 */
#include "app/base_scene.h"

#include "app/charin_short_dialog.h"
#include "data/records/shop.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "rules/sub_code.h"
#include "rules/tutorial_step.h"
#include "ui/afterimage.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"
#include "ui/screens.h"

#include <cstdlib>

// One value for all screens. It is written as soon as a screen is created, and again whenever a
// screen takes over the bars, so a screen that comes back corrects it.
int BaseScene::currentSceneType = SCENE_NONE;

namespace {

// Percentages for createShadeLayer: this one goes with the shop details, the next answers the
// common shade event.
constexpr int kShopShade = 70;
constexpr int kShade = 40;

// Relies on the order of SCENE_TYPE: the range starts with SCENE_COLLECTION and stops just before
// SCENE_ENDING, which gets no moving background.
bool hasHomeBackground(int type) {
    return type == SCENE_HOME || isShop(type) || (type >= SCENE_COLLECTION && type < SCENE_ENDING) ||
           type == SCENE_OPTION;
}

void addDialog(BaseScene* scene, Dialog* dialog) {
    if (dialog) scene->addChild(dialog, BaseScene::kPopupZ);
}

// Where a screen comes back, a second layer of the kind would double what it does.
template <class T>
void replaceChild(Node* parent, T* child, int zOrder) {
    if (T* old = parent->getChildByType<T>()) old->removeFromParent();
    parent->addChild(child, zOrder);
}

} // namespace

// Holds its own reference, so the controller stays valid up to the destructor even if
// removeInstance has been called meanwhile.
BaseScene::BaseScene() : controller_(BaseUIController::getInstance()) {}

BaseScene::~BaseScene() {
    // Comes before the parents are removed: once the controller has let go of the header, removing
    // them moves no bar. If another screen's footer is already in place, the bars stay and just
    // the two parent entries go.
    controller_->forgetBarsOf(footer_);
    controller_->removeBaseUITopParentNode(this);
    controller_->removeBaseUITopParentNode(footer_);
    // Within a destructor this call reaches BaseScene's own version, not an override. The handlers
    // hold a plain pointer to this screen, so they have to be gone before it is.
    removeCustomEventListeners();
}

BaseScene* BaseScene::getRunningBaseScene() {
    const Scene* scene = Director::getInstance()->getRunningScene();
    return scene ? scene->getChildByType<BaseScene>() : nullptr;
}

// ---- entering -------------------------------------------------------------------------------------------------

bool BaseScene::init() {
    if (!Layer::init()) return false;
    // The virtual call finds the derived type because init runs after construction; in the
    // constructor it would give SCENE_NONE.
    currentSceneType = getSceneType();
    return true;
}

void BaseScene::onEnter() {
    Layer::onEnter();
    if (initialized_) {
        takeOverBars(); // from the screen that covered this one, and has ended in black
        Afterimage::show();
    } else {
        initializeOnEnter();
    }
    // Has to follow takeOverBars, since the music is chosen by currentSceneType, which the
    // creation of another screen may have changed.
    startMusic();
    replaceChild(this, TouchSoundLayer::create(), kTouchSoundZ);
    replaceChild(this, TouchEffectLayer::create(), kTouchEffectZ);
}

void BaseScene::initializeOnEnter() {
    // The hook runs before the bars exist, so an override can't use header_ or footer_ yet.
    initMasterData();
    const SCENE_TYPE type = getSceneType();
    header_ = BaseTopUILayer::create(type);
    footer_ = BaseUnderUILayer::create(type);
    // Only the footer is added here. The header gets into the tree through takeOverBars, where the
    // controller hangs it in the footer.
    addChild(footer_, kBarZ);
    if (hasHomeBackground(type)) addChild(BaseBackLayer::create(), kBackZ);
    footer_->setBackgroundVisible(false);
    takeOverBars();
    createCustomEventListeners();
    initialized_ = true;
}

void BaseScene::takeOverBars() {
    currentSceneType = getSceneType();
    controller_->setSceneType(currentSceneType);
    // Both bars are set before the push, because the push moves whatever header the controller
    // holds: done earlier, it would pull the previous screen's header into this footer. Pushing a
    // footer that is already listed moves it to the end.
    controller_->setBaseTopUILayer(header_);
    controller_->setBaseUnderUILayer(footer_);
    controller_->pushBaseUITopParentNode(footer_);
}

void BaseScene::startMusic() const {
    auto* audio = AudioManager::getInstance();
    // The shops have their own piece, the ending starts none and fades out what plays in the slot,
    // and the other screens share the main piece.
    if (isShop(currentSceneType)) audio->playBgm(BGM_SHOP, true, AudioManager::kMusicSlot);
    else if (currentSceneType == SCENE_ENDING) audio->setBgmFadeOut(AudioManager::kMusicSlot, 0.1f);
    else audio->playBgm(BGM_MAIN, true, AudioManager::kMusicSlot);
}

void BaseScene::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    // Whatever state the bars and the touch blocker were left in, they are opened again once the
    // transition is over.
    controller_->setEnabled(true);
    setModalLayer(false);
}

// ---- events ---------------------------------------------------------------------------------------------------

void BaseScene::removeCustomEventListeners() {
    for (auto& listener : listeners_) getEventDispatcher()->removeEventListener(listener);
    listeners_.clear();
}

void BaseScene::createCustomEventListeners() {
    // Clearing first keeps a second call from doubling every handler. It also means that a derived
    // class has to call this before adding its own listeners, or they are dropped. The priority
    // counter isn't reset and goes on from where it was.
    removeCustomEventListeners();
    // Plain listen, so covered screens follow too and their blocker matches when they come back.
    // The same holds for the shade and the tutorial events below.
    listen(Events::kTouchDisable, [this] { setModalLayer(true); });
    listen(Events::kTouchEnable, [this] { setModalLayer(false); });
    listenWhileRunning(Events::kCommonMessageDialog, &BaseScene::showMessagePopup);
    listenWhileRunning(Events::kCommonMessageDialogWithTitle, &BaseScene::showMessagePopupWithTitle);
    listenWhileRunning(Events::kErrorMessageDialog, &BaseScene::showErrorMessagePopup);
    listenWhileRunning(Events::kJemShortageDialog, &BaseScene::showJemBuyCheckPopup);
    listenWhileRunning(Events::kCharinShortageDialog, &BaseScene::showCharinBuyCheckPopup);
    listen(Events::kCommonMenuRefresh, &BaseScene::dispatchCommonMenuRefresh);
    listen(Events::kCommonCreateShade, [this](int zOrder) { createShadeLayer(zOrder, kShade); });
    listen(Events::kCommonRemoveShade, &BaseScene::removeShadeLayer);
    listenWhileRunning(Events::kShowTenantDetail, &BaseScene::showTenantDetail);
    listen(Events::kCloseTenantDetail, &BaseScene::closeTenantDetail);
    listenWhileRunning(Events::kShowDecoDetail, &BaseScene::showDecoDetail);
    listen(Events::kCloseDecoDetail, &BaseScene::closeDecoDetail);
    listenWhileRunning(Events::kShopSelectItem, &BaseScene::showShopItemDetail);
    listenWhileRunning(Events::kShopSelectItemCard, &BaseScene::showShopItemCardDetail);
    listenWhileRunning(Events::kShopSelectSpecialCard, &BaseScene::showShopSpecialDetail);
    listenWhileRunning(Events::kShopCloseDetail, &BaseScene::closeShopItemDetail);
    listen(Events::kProceedTutorial, &BaseScene::proceedTutorial);
    listen(Events::kEnterBackground, &BaseScene::enterBackground);
    listen(Events::kEnterForeground, &BaseScene::enterForeground);
}

void BaseScene::dispatchCommonMenuRefresh() { controller_->refresh(); }

// ---- shade ------------------------------------------------------------------------------------------------------

void BaseScene::createShadeLayer(int zOrder, int percent) {
    // Leaves at most one shade, whatever its height: a new one replaces the old instead of
    // darkening the screen twice.
    removeShadeLayer();
    addChild(ShadeLayer::create(percent, true), zOrder);
}

void BaseScene::removeShadeLayer() {
    while (auto* shade = getChildByType<ShadeLayer>()) shade->removeFromParent();
}

// ---- messages ---------------------------------------------------------------------------------------------------

namespace {

// A message is either a keyed set, with its text under kMsg, or a bare string.
std::string textOf(const Events::Message& message) {
    const auto* keyed = Events::keyedOf(message);
    return keyed ? keyed->get(Events::kMsg).asString() : std::get<std::string>(message);
}

} // namespace

void BaseScene::showMessagePopup(const std::string& message) {
    // The touch blocker lies at 8 and dialogs at 6, so a blocker left on would keep touches from
    // the dialog. The other popups lift it for the same reason.
    setModalLayer(false);
    addDialog(this, Dialog::create(message, DIALOG_OK));
}

void BaseScene::showMessagePopupWithTitle(const Events::Message& message) {
    setModalLayer(false);
    const auto* keyed = Events::keyedOf(message);
    // A bare string carries no title, so the dialog gets an empty one.
    const std::string title = keyed ? keyed->get(Events::kTitle).asString() : "";
    addDialog(this, Dialog::createWithTitle(title, textOf(message), DIALOG_OK, TextHAlignment::CENTER, true, kTextColor,
                                            kTextColor));
}

void BaseScene::showErrorMessagePopup(const Events::Message& message) {
    setModalLayer(false);
    // A bare string leaves the code at 0 and retry empty.
    int code = 0;
    std::function<void()> retry;
    if (const auto* keyed = Events::keyedOf(message)) {
        code = keyed->get(Events::kCode).asInt();
        retry = keyed->get<std::function<void()>>(Events::kCallback);
    }
    Dialog* dialog = Dialog::create(textOf(message), DIALOG_OK);
    if (!dialog) return;
    // Captures copies and not this screen, because the dialog hangs in the running scene and may
    // outlast the screen. The way to the title is tested first; a retry code without a callback
    // ends in the last branch and resumes the caravan.
    dialog->buttonCallback = [code, retry](Dialog::BUTTONTYPE) {
        if (SubCode::leadsToTitle(code)) EnviromentUtils::returnToTitle(true);
        else if (code == SubCode::kRetry && retry) retry();
        // The caravan had been paused for what failed.
        else Stage::dispatch(Events::kCaravanResume);
    };
    dialog->setModalMode(true);
    // Not in this layer, where a lesson's shade may lie over it.
    Director::getInstance()->getRunningScene()->addChild(dialog, kPopupZ);
}

void BaseScene::createJemShopLayer() {
    addChild(screens().jemShop([] {}), kPopupZ);
}

void BaseScene::showJemBuyCheckPopup() {
    setModalLayer(false);
    Dialog* dialog = Dialog::create("ジェムが不足しています。\nジェムを購入しますか？", DIALOG_OK_CANCEL);
    if (!dialog) return;
    // Goes through the virtual createJemShopLayer, so a derived screen decides how its shop opens.
    // Cancel needs no action of its own.
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) createJemShopLayer();
    };
    addDialog(this, dialog);
}

void BaseScene::showCharinBuyCheckPopup() {
    setModalLayer(false);
    // Not every screen tells the bars the step: theirs may still be that of the launch.
    const bool knowsCaravan = controller_->getTutorialStep() >= STEP_FIRST_VISITORS ||
                              CaravanManager::getInstance()->getIsTutorialStep(STEP_FIRST_VISITORS);
    // Before that step the dialog just states the shortage, without pointing to the caravan. If
    // the bars' step is too low, the caravan manager's answer decides.
    if (!knowsCaravan) return addDialog(this, Dialog::create("チャリンが不足しています。", DIALOG_OK));
    static constexpr const char* kWhereToEarn =
        "チャリンが不足しています。\nチャリンはキャラバンで集めることができます。";
    // With a null callback the dialog closes itself and goes to the caravan on its own.
    if (auto* dialog = CharinShortDialog::create(nullptr, kWhereToEarn)) addChild(dialog, kPopupZ);
}

// ---- purchases --------------------------------------------------------------------------------------------------

void BaseScene::showShopPopup(Node* popup) {
    if (!popup) return setModalLayer(false); // no layer will enter and do it
    // Shade and popup share the same height, so the order of adding keeps the shade behind the
    // popup.
    createShadeLayer(kPopupZ, kShopShade);
    addChild(popup, kPopupZ);
}

namespace {

template <class Maker, class Record>
Node* makePopup(const Maker& maker, ShopItemInfo* shopItem, Record* record) {
    // A missing record gives no popup, and showShopPopup then just lifts the touch blocker.
    return record ? maker(shopItem, record) : nullptr;
}

} // namespace

void BaseScene::showShopItemDetail(ShopItemInfo* shopItem) {
    // Looked up for coins as well: without an item record no detail opens for them either.
    ItemInfo* item = ItemManager::getInstance()->getItemInfo(shopItem->getItemId());
    const bool isCharin = shopItem->getItemType() == rules::kCharin;
    showShopPopup(makePopup(isCharin ? screens().shopDetailCharin : screens().shopDetailItem, shopItem, item));
}

void BaseScene::showShopItemCardDetail(ShopItemInfo* shopItem) {
    // Here the item id is looked up among the cards, not the items; the special offers do the same
    // with another popup.
    showShopPopup(makePopup(screens().shopDetailItemCard, shopItem,
                            ItemManager::getInstance()->getCardInfo(shopItem->getItemId())));
}

void BaseScene::showShopSpecialDetail(ShopItemInfo* shopItem) {
    showShopPopup(makePopup(screens().shopDetailSpecial, shopItem,
                            ItemManager::getInstance()->getCardInfo(shopItem->getItemId())));
}

void BaseScene::closeShopItemDetail() {
    setModalLayer(false);
    // Replaces the popup's shade at 6 with an equally strong one at 5, so the screen stays dimmed
    // after the detail is closed until something removes the shade.
    createShadeLayer(kBarZ, kShopShade);
}
