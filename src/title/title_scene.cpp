/*
 * Certifies the player, opens the start when that and the intro are done, and turns a tap into a
 * `TitleLoadingLayer`. `zymoLogin` hooks up the callbacks, `onCertified` or `onCoreError` receives
 * the result, and `update` waits for both flags before `loginSuccess` shows the buttons.
 * `startEnabled_` says whether a tap counts, `isPlayerKnown` whether the tap may start at once or
 * must certify first. An account that has moved away closes the start again and leaves a choice
 * between a new game and an inquiry.
 */
#include "title/title_scene.h"

#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/game_state_link.h"
#include "net/requests.h"
#include "net/sdk/inquiry_flag.h"
#include "net/sdk/push_manager.h"
#include "resource/audio_manager.h"
#include "resource/native_bridge.h"
#include "resource/resource_handler.h"
#include "title/title_loading_layer.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/screens.h"

#include <utility>

namespace {

constexpr int kMusicFrame = 8;
constexpr int kReadyFrame = 40;
constexpr float kLowestStart = 70; // a touch at the very bottom starts nothing
constexpr int kPopupZ = 1000;

// What the publisher's plug-in reports.
constexpr long kLogInAgain = 0x10000001;
constexpr long kCodeExpired = 0x81000004;
constexpr long kSameDevice = 0x81000007;
constexpr long kMovedAway = 0x81000008;

// Whether the publisher has said who plays: without that the server refuses everything. It holds for one start, as the
// account may have moved since.
bool isPlayerKnown = false;

void backToTitle() { EnviromentUtils::replaceScene(TitleScene::createScene(false)); }

} // namespace

Scene* TitleScene::createScene(bool needLogin) { return Scene::createWithScreen(create(needLogin), "TitleScene"); }

TitleScene::~TitleScene() {
    // The adapter's callbacks hold a bare `this`, so the manager must forget the adapter before
    // the scene is gone.
    getEventDispatcher()->removeEventListenersForTarget(this);
    if (adapter_) PelloraZymo3Manager::getSharedInstance()->removeAdapter(adapter_);
}

bool TitleScene::init(bool needLogin) {
    needLogin_ = needLogin;
    if (!BaseLayer::init()) return false;
    // Read now, while the old scene is still the running one. If that is a title too, its music
    // goes on and neither music nor voice begins anew.
    const bool fromTitle = EnviromentUtils::isTitleRunning();
    // The layout only starts behind the fade: until then its sky stands in for it.
    if (Sprite* sky = Sprite::createWithSpriteFrameName("bg_title.png")) {
        sky->setPosition(320, 568);
        addChild(sky, -1);
    }
    actor_ = createActor("image/ui/Title/Title.xml");
    actor_->addFrameCallback(kMusicFrame, [this, fromTitle](Ref*) {
        if (!fromTitle) {
            AudioManager::getInstance()->playBgm(BGM_TITLE, false, AudioManager::kMusicSlot);
            AudioManager::getInstance()->playVoice(AudioResource::getTitleCall());
        }
        if (auto* sparkle = ParticleSystem::create("particle/kira2_title1.plist")) addChild(sparkle);
    });
    // The tables must exist before the player's data is read from them.
    SQLCreateTableHandler::initDataBase();
    SQLHandler::getUserData();
    return true;
}

void TitleScene::onEnterTransitionDidFinish() {
    BaseLayer::onEnterTransitionDidFinish();
    zymoLogin();
    setTouchEnabled(true);
    actor_->play("main");
    mainNode_ = actor_->getFLNode();
    mainNode_->setVisible("txt_taptostart_set", false);
    actor_->addFrameCallback(kReadyFrame, [this](Ref*) { introReady_ = true; });
    // Last, because `update` may call `loginSuccess`, which needs `mainNode_`.
    scheduleUpdate();
}

void TitleScene::update(float) {
    // Certification and intro may end in either order; looking every frame waits for the later
    // one. `loginSuccess` sets `startEnabled_`, so this holds once.
    if (!startEnabled_ && certified_ && introReady_) loginSuccess();
}

bool TitleScene::isOnLockedMovie(const Touch* touch) const {
    // A locked movie button is disabled, so the tap would otherwise count as one on the open
    // screen and start the game. The touch is turned into the button's own coordinates before it
    // is compared.
    const auto* button = openingMenu_ ? openingMenu_->getChildByType<MenuItem>() : nullptr;
    return button && !button->isEnabled() &&
           button->getTouchRect().contains(button->convertToNodeSpace(touch->getLocation()));
}

bool TitleScene::onTouchBegan(Touch* touch, Event*) {
    // Only the first finger counts. A touch refused here makes no sound and never reaches
    // `onTouchEnded`.
    if (touch->getId() != 0 || touch->getLocation().y < kLowestStart || isOnLockedMovie(touch)) return false;
    AudioManager::getInstance()->playSe(SE_DECIDE);
    if (!startEnabled_ && certified_ && introReady_) zymoLogin();
    return startEnabled_;
}

void TitleScene::onTouchEnded(Touch*, Event*) {
    removeChildByTag(1);
    // With a fresh certification, or without a core to ask, the game starts at once. After a
    // return to the title the flag is false, as the last start used it up: the tap then only notes
    // the wish to start, and `onCertified` carries it out.
    if (isPlayerKnown || !WebApi::getZymo3CoreInstance()) return start();
    startsWhenCertified_ = true;
    LoadingLayer::show();
    certify();
}

void TitleScene::start() {
    // Spends the certification: the next start needs a new one, even from this same title.
    isPlayerKnown = false;
    Director::getInstance()->getRunningScene()->addChild(TitleLoadingLayer::create());
}

// ---- certification ----------------------------------------------------------------------------------------------

bool TitleScene::zymoLogin() {
    // The adapter is made and registered once; a later call only certifies.
    if (!adapter_) {
        adapter_ = Zymo3CallbackAdapter::create();
        adapter_->certification = [this](long) { onCertified(); };
        adapter_->coreError = [this](long code) { onCoreError(code); };
        WebApi::initZymo3CoreInstance(adapter_);
        PelloraZymo3Manager::getSharedInstance()->addAdapter(adapter_);
    }
    // Without the wish for a login, `certified_` only opens the start. `isPlayerKnown` stays as it
    // was, so the tap may still have to certify.
    if (needLogin_ && WebApi::getZymo3CoreInstance()) certify();
    else certified_ = true;
    return true;
}

void TitleScene::certify() {
    // Cleared before asking, so that an earlier success can't stand in for an answer that fails or
    // never comes.
    isPlayerKnown = false;
    WebApi::getZymo3CoreInstance()->certificateUser();
}

void TitleScene::onCertified() {
    isPlayerKnown = true;
    // The exchange takes the waiting tap back as it is used, so one tap gives one start.
    if (std::exchange(startsWhenCertified_, false)) {
        // Must come before `start`, which adds a `TitleLoadingLayer`: that is a loading layer as
        // well.
        LoadingLayer::removeAll();
        start();
    }
    if (auto* core = WebApi::getZymo3CoreInstance()) core->checkCurrentAppVersion();
    // With the push manager already made, the start opens right here. Otherwise `certified_` waits
    // for its first initialisation, and `update` opens the start.
    if (PushManager::isInstanceMade()) {
        PushManager::disableRemoteNotificationInstance();
        PushManager::cancelNoStartNotification();
        return loginSuccess();
    }
    PushManager::getInstance()->setInitializedCallback([this, self = RefPtr<TitleScene>(this)](int) {
        PushManager::getInstance()->setInitializedCallback(nullptr);
        PushManager::cancelNoStartNotification();
        certified_ = true;
    });
}

void TitleScene::onCoreError(long code) {
    // While an inquiry is flagged, errors are dropped before they change anything.
    if (g_sendInquiryFlg) return;
    isPlayerKnown = false; // a move whose answer was lost may have succeeded
    // The waiting tap is forgotten too; otherwise a later certification would start the game
    // without one.
    if (std::exchange(startsWhenCertified_, false)) LoadingLayer::removeAll();
    switch (code) {
    // No message for 0, but the player counts as unknown and the waiting tap is gone.
    case 0: return;
    case kLogInAgain: return LoginAPI::create()->send();
    case kCodeExpired:
        // Nothing follows the message: the player stays on this title.
        return EnviromentUtils::showModalDialogWithMessage(
            "引き継ぎコードの有効期限が切れています。\nお手数ですが、引き継ぎコードを\n発行しなおしてください。\n\n"
            "引き継ぎコードの再発行ができない場合は\nお問い合わせください。",
            nullptr, 0);
    case kSameDevice:
        return EnviromentUtils::showModalDialogWithMessage(
            "同じ端末への引き継ぎはできません。\n　\nタイトルに戻ります。", [](int) { backToTitle(); }, 0);
    case kMovedAway: return showModelChangeDialog();
    default:
        // The code is shown in hexadecimal, so 0x10000002 reads 10000002. The title that follows
        // doesn't certify by itself; the next tap does.
        return EnviromentUtils::showModalDialogWithMessage(
            formatText("ログインできませんでした。\n通信環境の良い場所で\nもう一度お試しください\n エラーコード: %lx",
                       code),
            [](int) { backToTitle(); }, 100);
    }
}

void TitleScene::loginSuccess() {
    // Certification can succeed again on the same title, before each start; the buttons and the
    // version label must not be added twice.
    if (startEnabled_) return;
    mainNode_->setVisible("txt_taptostart_set", true);
    showModelChange();
    showCacheDelete();
    showInquiry();
    showOpeningMove();
    startEnabled_ = true;

    Label* version = DrawManager::getInstance()->createLabel("Ver" + platform::NativeBridge::getVersionCode(), 26,
                                                             kWhite, TextHAlignment::RIGHT, kFontFile);
    // Held by its right edge, so a longer version grows to the left.
    version->setAnchorPoint(Anchor::kTopRight);
    version->setPosition(630, 1126);
    addChild(version);
}

// ---- side buttons -----------------------------------------------------------------------------------------------
// The layout's node names and what the buttons say have changed places once: each is bound to what it shows.

void TitleScene::addSideButton(RefPtr<Menu>& menu, const char* node, BUTTON_TYPE clickType,
                               std::function<void()> action) {
    // Made on the first call only: `leaveOnlyInquiry` shows the inquiry button a second time,
    // perhaps with its menu already there. Separate menus let the buttons be locked one by one.
    if (!menu) menu = Menu::create();
    mainNode_->makeButton(node, menu,
                          createMenuCallBack(
                              clickType, [action = std::move(action)](Ref*) { action(); }, true));
}

void TitleScene::showModelChange() {
    addSideButton(modelChangeMenu_, "b_inquiry_set", BUTTON_OPEN, [this] { modelChange(); });
}

void TitleScene::showCacheDelete() {
    addSideButton(cacheMenu_, "b_hikitugi_set", BUTTON_DETAIL, [this] { cacheDelete(); });
}

void TitleScene::showInquiry() {
    addSideButton(menu_, "b_cache_set", BUTTON_OPEN, [this] { inquiry(); });
}

// The opening can be seen again once it has been seen, or the prologue read.
void TitleScene::showOpeningMove() {
    addSideButton(openingMenu_, "b_opmovie_set", BUTTON_OPEN, [this] { openingMove(); });
    auto* user = UserData::getInstance();
    // Having read the prologue counts as having seen the movie, so the button opens for such a
    // player in any case.
    if (user->checkPrologueSaw()) user->setOpeningMovieSaw();
    setOpeningMoveEnable(user->checkOpeningMovieSaw());
}

void TitleScene::setOpeningMoveEnable(bool enabled) {
    setButtonEnabled(mainNode_, "b_opmovie_set", openingMenu_, enabled);
}

void TitleScene::modelChange() {
    Director::getInstance()->getRunningScene()->addChild(screens().modelChange(), kPopupZ);
}

void TitleScene::inquiry() {
    EnviromentUtils::transitionLayer(this, nullptr, screens().inquiry(), kPopupZ, true, true, 0, 0.5f, nullptr);
}

void TitleScene::openingMove() {
    AudioManager::getInstance()->setBgmFadeOut(AudioManager::kMusicSlot, 0);
    EnviromentUtils::replaceScene(screens().movie("zelkora.usm", false));
}

void TitleScene::cacheDelete() {
    Dialog* dialog = Dialog::create("ダウンロードしたデータやファイルを\n新しく取得しなおします。\nよろしいですか？\n\n"
                                    "※通信状況の良い場所で\n操作して下さい。",
                                    DIALOG_OK_CANCEL);
    if (!dialog) return;
    dialog->setModalMode(true);
    dialog->buttonCallback = [](Dialog::BUTTONTYPE button) {
        // Cancel deletes nothing.
        if (button == Dialog::YES_OK) ResourceHandler::removeAllDownloadFiles();
    };
    Director::getInstance()->getRunningScene()->addChild(dialog);
}

// ---- the account lives on another device now ------------------------------------------------------------------------

void TitleScene::showModelChangeDialog() {
    // Both flags must fall. With `certified_` left true, the next `update` after the intro would
    // call `loginSuccess` and open the start again.
    startEnabled_ = false;
    certified_ = false;
    mainNode_->setVisible("txt_taptostart_set", false);
    Dialog* dialog = Dialog::create("違う端末へデータの引き継ぎが完了しています。\n新しくゲームを始めますか？\n\n"
                                    "このメッセージに心当たりがない場合は\n"
                                    "「<color=F73170>キャンセル</color>」ボタンを押して\nお問い合わせをしてください。",
                                    DIALOG_OK_CANCEL);
    if (!dialog) return;
    dialog->setModalMode(true);
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) startAnew();
        else leaveOnlyInquiry();
    };
    Director::getInstance()->getRunningScene()->addChild(dialog, kPopupZ);
}

void TitleScene::startAnew() {
    // The publisher's data and the player's go first, because the new title reads the stored
    // player in `init` and certifies as soon as it has faded in.
    if (auto* core = WebApi::getZymo3CoreInstance()) core->clearAllZymo3Data();
    forgetPlayer();
    EnviromentUtils::replaceScene(createScene(true));
}

void TitleScene::leaveOnlyInquiry() {
    // The error may come before `loginSuccess` has made any button, so the inquiry is added here.
    // For the same reason the other menus may still be null.
    showInquiry();
    for (const auto& menu : {cacheMenu_, modelChangeMenu_, openingMenu_}) {
        if (menu) menu->setEnabled(false);
    }
    // Node names, not meanings: `b_inquiry_set` is the transfer button and `b_hikitugi_set` the
    // cache. The inquiry's own node, `b_cache_set`, is left out on purpose and stays usable.
    for (const char* name : {"b_hikitugi_set", "b_inquiry_set", "b_opmovie_set"}) {
        mainNode_->getNode(name)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    }
}
