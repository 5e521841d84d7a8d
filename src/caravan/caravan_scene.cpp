// Entering the caravan, its layers and events, pausing and resuming.

#include "caravan/caravan_scene.h"

#include "caravan/chance/chance_sequencer.h"
#include "caravan/common.h"
#include "caravan/magic/magic_layer.h"
#include "caravan/panels/level_up_layer.h"
#include "caravan/top/menu_layer.h"
#include "caravan/top/top_ui_layer.h"
#include "caravan/visitors/chara_layer.h"
#include "caravan/world/front_deco_layer.h"
#include "caravan/world/landscape.h"
#include "caravan/world/tenant_layer.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "manager/caravan/caravan_reports.h"
#include "manager/chart_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"
#include "rules/condition.h"
#include "ui/layers/dialog.h"

#include <algorithm>

using namespace Caravan;

namespace {

constexpr const char* kSheets[] = {
    "image/ui/item_icon.plist",
    "image/ui/caravan.plist",
    "image/ui/caravan_menus.plist",
    "image/ui/login.plist",
    "image/caravan/minichara/minichara_common.plist",
    "image/effect/caravanef/caravanef.plist",
    "image/effect/advef_kamihubuki/advef_kamihubuki.plist",
    "image/effect/common/common.plist",
    "image/effect/advef_loveruvo/advef_loveruvo.plist",
};

// The look of the latest story that has been read; before any, the one that needs none.
void keepPresentLook(RecordList<CharaViewInfo>& looks) {
    // A lone look stays even if its story is unread, so the character keeps something to show.
    if (looks.size() < 2) return;
    int latest = 0;
    for (const auto& look : looks) {
        const int storyId = look->getFirstStoryId();
        if (storyId > latest && ScenarioManager::getInstance()->checkAlreadyRead(storyId)) latest = storyId;
    }
    // With looks for stories 0, 12 and 30, of which 12 has been read, latest is 12 and the other
    // two go. With none read it stays 0, which keeps the look without a story.
    std::erase_if(looks, [latest](const auto& look) { return look->getFirstStoryId() != latest; });
}

} // namespace

// ---- entering and leaving -------------------------------------------------------------------------------------------

Scene* CaravanScene::createScene() { return Scene::createWithScreen(createObject<CaravanScene>()); }

CaravanScene::CaravanScene() {
    CpkManager::getInstance()->loadCpk("caravan/minichara");
    CpkManager::getInstance()->loadCpk("caravan/caravan");
    // The list builds each holder in place, and they last as long as the scene.
    for (const char* sheet : kSheets) sheets_.emplace_back(sheet);
}

CaravanScene::~CaravanScene() {
    // Listeners go first, so that no event reaches a scene that is being torn down. Both saves
    // come before the managers are released.
    removeCustomEventListeners();
    SQLHandler::updateUserData();
    SQLHandler::updateVisitorData(&caravan()->getVisitorDataMap());
    BalloonManager::release();
    RuvoManager::release();
}

bool CaravanScene::initMasterData() {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (db) {
        SQLHandler::getTenantMaster(&tenantMap_, db);
        SQLHandler::getDecoMaster(&decoMap_, db);
        SQLHandler::getCharaViewMasterGroupByCharaId(&charaViewMap_, db);
    }
    // Thins the map in place; the same map is later handed to the visitors' layer. Without a
    // database it is empty and the loop does nothing.
    for (auto& [charaId, looks] : charaViewMap_) keepPresentLook(looks);
    const auto* user = UserData::getInstance();
    RuvoManager::getInstance()->initCurrentVisitorData(user->getRouteId(), user->getChapterNo());
    return db != nullptr;
}

void CaravanScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    // The layer pointers are set from here on. Pausing and resuming use them unchecked, so neither
    // may happen before this method has run.
    createWorld();
    addChild(menuLayer_ = CaravanMenuLayer::create(), kControlsZ);
    addChild(magicLayer_ = MagicLayer::create(), kControlsZ);
    addChild(topUILayer_ = CaravanTopUILayer::create(), kControlsZ);
    addChild(iconLayer_ = Layer::create(), kIconZ);

    caravan()->setSpecialProcessing(false);
    setCaravanLevelText(UserData::getInstance()->getCaravanLevel());
    prepareLessons();
}

void CaravanScene::createWorld() {
    enum { kLandscapeZ = 1, kCaravanZ = 3, kVisitorsZ = 4 };
    addChild(worldLayer_ = Layer::create(), kWorldZ);
    // Background and ground share a depth, so the order of adding decides: the ground is drawn
    // over the background.
    worldLayer_->addChild(CaravanBackGroundLayer::create(), kLandscapeZ);
    worldLayer_->addChild(CaravanGroundLayer::create(), kLandscapeZ);
    // This layer and the next two get the address of a map that belongs to the scene, not a map of
    // their own.
    worldLayer_->addChild(CaravanTenantLayer::create(&tenantMap_), kCaravanZ);
    worldLayer_->addChild(CaravanFrontDecoLayer::create(&decoMap_), kCaravanZ);
    worldLayer_->addChild(charaLayer_ = CaravanCharaLayer::create(&charaViewMap_), kVisitorsZ);
}

// The shop has the fever's music: it plays on.
void CaravanScene::startMusic() const {
    if (caravan()->getFever()) playBgm(BGM_FEVER);
    else BaseScene::startMusic();
}

// Also on coming back from a visitor's page.
void CaravanScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    removeShadeLayer();
    removeChildByTag(kDialogTag);
    // The caravan stands still while waiting chances are dealt with. openForBusiness is passed
    // along as what follows, and it leads on to the first resume.
    pauseCaravan(true);
    playPendingChances([this] { openForBusiness(); });
    beginLessons();
}

void CaravanScene::openForBusiness() {
    setControlsVisible(true);
    if (isPieceGiverBeingIntroduced()) return; // that lesson resumes
    // The last heart was still on its way when the caravan was left.
    if (AddBalloonPtAPI::isDue()) return balloons()->callAddBalloonPtAPI();
    // 0 means that there is no balloon to offer. Until either delay is over the caravan stays
    // paused, as nothing here has resumed it yet.
    if (const int balloonId = getShowBalloonSelectDialog(false)) {
        runAfter(this, 1.2f, [this, balloonId] { showBalloonSelectDialog(balloonId); });
    } else {
        runAfter(this, 0.3f, [this] { resumeCaravan(); });
    }
}

void CaravanScene::enterForeground() { charaLayer_->refresh(); }

void CaravanScene::setCaravanLevelText(int level) {
    const std::string roomForGauge(25, ' ');
    controller_->setHeaderText(formatText("キャラバンLv %d", level) + roomForGauge);
}

// ---- events ---------------------------------------------------------------------------------------------------------

void CaravanScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    const auto onVisitor = [this](const Events::Event<CaravanVisitor*>& event,
                                  void (CaravanScene::*handler)(CaravanVisitor*)) {
        listenWhileRunning(event, [this, handler](CaravanVisitor* visitor) {
            // An event without a visitor is dropped here, so the handlers registered through this
            // helper can rely on having one.
            if (visitor) (this->*handler)(visitor);
        });
    };

    listenWhileRunning(Events::kCaravanPause, [this] { pauseCaravan(true); });
    listenWhileRunning(Events::kCaravanResume, &CaravanScene::resumeCaravan);
    listenWhileRunning(Events::kShowCardDetailEnd, &CaravanScene::onDroppedCardEnd);

    // This event carries a visitor's id and not a pointer, so it does not go through onVisitor.
    listenWhileRunning(Events::kCaravanNewVisitor, &CaravanScene::showNewVisitorWindow);
    onVisitor(Events::kCaravanUniqueCutIn, &CaravanScene::showUniqueCharaCutIn);
    onVisitor(Events::kCaravanCollectCharin, &CaravanScene::collectCharin);
    onVisitor(Events::kCaravanGrowHeart, &CaravanScene::growHeart);
    onVisitor(Events::kDropVisitorItem, &CaravanScene::dropVisitorItem);
    onVisitor(Events::kCaravanVisitorLevelup, &CaravanScene::spotlightNewFan);

    listenWhileRunning(Events::kCaravanChargeHeart, &CaravanScene::chargeHeart);
    onVisitor(Events::kCreateLoveRuvoBalloon, &CaravanScene::showLoveRuvoBalloonSelectDialog);
    listenWhileRunning(Events::kShowBalloonDialog, &CaravanScene::onMagicTapped);
    listenWhileRunning(Events::kChangeMagic, &CaravanScene::changeMagic);
    listenWhileRunning(Events::kChangeMainBalloon, &CaravanScene::changeMainBalloon);
    listenWhileRunning(Events::kTimeoutBalloon, &CaravanScene::showTimeOutBalloonDialog);

    listenWhileRunning(Events::kShowFeverDialog, &CaravanScene::showFeverDialog);
    listenWhileRunning(Events::kShowFever, &CaravanScene::showFever);
    listenWhileRunning(Events::kShowCharinShop, [this] { onShopOpened(HeaderShop::CHARIN); });
    listenWhileRunning(Events::kShowJemShop, [this] { onShopOpened(HeaderShop::JEM); });
    listenWhileRunning(Events::kCloseCharinShop, [this] { onShopClosed(HeaderShop::CHARIN); });
    listenWhileRunning(Events::kCloseJemShop, [this] { onShopClosed(HeaderShop::JEM); });
}

void CaravanScene::showMessagePopup(const std::string& message) {
    setModalLayer(false);
    Dialog* dialog = Dialog::create(message, DIALOG_OK);
    if (dialog) {
        dialog->setModalMode(true);
        dialog->buttonCallback = [this](Dialog::BUTTONTYPE) { resumeCaravan(); };
    }
    // Without kDialogTag, the removal by that tag in resumeCaravan passes this popup by. If it
    // could not be created, showDialog resumes at once.
    showDialog(dialog, kNoTag);
}

void CaravanScene::showDialog(Node* dialog, int tag) {
    // With no dialog there would be nothing to close, and the caravan would stay paused for good.
    if (dialog) addChild(dialog, kPopupZ, tag);
    else resumeCaravan();
}

// ---- pausing --------------------------------------------------------------------------------------------------------

void CaravanScene::pauseCaravan(bool modal) {
    // A finger that rests on a button when something opens by itself presses nothing.
    if (!std::exchange(isPaused_, true)) getEventDispatcher()->cancelAllTouches();
    // From here on everything also runs when the caravan is already paused, so a second call can
    // still switch between modal and not modal.
    setModalLayer(modal);
    controller_->setEnabled(false);
    menuLayer_->setEnabled(false);
    topUILayer_->setEnabled(false);
    topUILayer_->pause();
    caravan()->setSpecialProcessing(true);
    charaLayer_->pauseAll(nullptr);
    pauseIconAll();
    magicLayer_->pause();
}

void CaravanScene::pauseIconAll() {
    for (const auto& icon : iconLayer_->getChildren()) {
        icon->pause();
        // A CaravanUILayer has an animation of its own to stop besides the node; for other icons
        // the cast gives null.
        if (auto* animated = dynamic_cast<CaravanUILayer*>(icon.get())) animated->pauseAnimation();
    }
}

void CaravanScene::resumeIconAll() {
    // pauseIconAll does not hide the layer, but it may have been hidden in the meantime; running
    // again always shows it.
    iconLayer_->setVisible(true);
    for (const auto& icon : iconLayer_->getChildren()) {
        icon->resume();
        if (auto* animated = dynamic_cast<CaravanUILayer*>(icon.get())) animated->resumeAnimation();
    }
}

void CaravanScene::setControlsVisible(bool visible) {
    // This is visibility alone. Whether the controls react is set by pauseCaravan and runCaravan,
    // so they can be on view while the caravan is paused, as in openForBusiness.
    topUILayer_->setVisible(visible);
    magicLayer_->setVisible(visible);
    menuLayer_->setVisible(visible);
    controller_->setBottomPanelVisible(visible);
}

// ---- resuming -------------------------------------------------------------------------------------------------------

void CaravanScene::resumeCaravan() {
    // Returns before anything is changed. A chance or a shop must therefore clear its own state
    // before it asks for a resume, or the request is lost.
    if (isChanceOpen_ || openShop_ != HeaderShop::NONE) return;
    removeChildByTag(kCutInTag);
    // The old dialog has to go before showNextPending, because the next one may carry the same tag
    // and would be removed in its place.
    removeChildByTag(kDialogTag);
    if (!getChildByTag(kTutorialTag)) setPokkelAway(false);
    changeMagicBalloonId_ = 0;
    charaLayer_->setVisible(true);
    if (!showNextPending()) {
        // During this lesson the caravan stands still without the modal layer, so touches can
        // still get through.
        if (isPieceGiverBeingIntroduced()) pauseCaravan(false);
        else runCaravan();
    }
    auto* chart = ChartManager::getInstance();
    // Reached whether the caravan runs or something pending has opened. The callback is empty:
    // nothing waits for the effect.
    chart->beginPlayMissionClearEffect(chart->checkClearMissionIds({rules::kTenantPlaced, rules::kDecoPlaced}), [] {});
}

// Each of these resumes again when it has been seen.
bool CaravanScene::showNextPending() {
    // Unanswered reports hold back a visitor's item and a visitor's level-up, but not the
    // caravan's own level-up. One thing is shown per call: if an item and a caravan level-up both
    // wait, the item comes first and the level-up at a later resume.
    const bool isReportAnswered = !CaravanReport::existsUnanswered();
    if (balloons()->getBalloonItemFlg()) {
        castMagic();
    } else if (caravan()->getDropVisitor() && isReportAnswered) {
        showVisitorItemDrop();
    } else if (caravan()->getLevelUpFlg()) {
        // The shade is added before the dialog at the same depth, so the dialog lies on top.
        // runCaravan takes the shade away.
        createShadeLayer(kPopupZ, 30);
        showDialog(CaravanLevelUpLayer::create());
    } else if (caravan()->getLevelUpVisitorId() && isReportAnswered) {
        showVisitorLevelUpDialog();
    } else if (const int balloonId = getShowBalloonSelectDialog(false)) {
        showBalloonSelectDialog(balloonId);
    } else {
        return false;
    }
    return true;
}

void CaravanScene::runCaravan() {
    controller_->refresh();
    removeShadeLayer();
    // Leaving here keeps isPaused_ set and the controls disabled while the arrival plays; the
    // resume at its end comes through here again.
    if (!resumeMagic()) return;

    // Cleared so that the next pauseCaravan counts as a fresh pause and cancels the touches again.
    isPaused_ = false;
    charaLayer_->resumeAll();
    resumeIconAll();
    controller_->setEnabled(true);
    topUILayer_->setEnabled(true);
    topUILayer_->resume();
    // The menu stays disabled on every resume until the fever lesson has been given.
    menuLayer_->setEnabled(isLessonGiven(STEP_FEVER));
    caravan()->setSpecialProcessing(false);
    setModalLayer(false);
    continueFeverLessonSoon();
}

// False: a new magic's arrival plays first, and resumes at its end.
bool CaravanScene::resumeMagic() {
    magicLayer_->setChatVisible(false);
    magicLayer_->setEnabled(true);
    // Puts the layer back among the controls in case it was raised above them while the caravan
    // was paused.
    magicLayer_->setLocalZOrder(kControlsZ);
    magicLayer_->resume();
    magicLayer_->scheduleUpdate();
    // The answer is turned round: true from showMagicLayer means that an arrival is playing, and
    // the false returned here stops runCaravan.
    return !magicLayer_->showMagicLayer(balloons()->takeMagicChange());
}
