/*
 * Runs the caravan editor as a set of modes in layoutMode_: choosing a slot, two lists, and
 * placing a tenant or a decoration. A row's event leads to setTenant() or setDeco(), which change
 * the arrangement in the caravan manager and switch to a placing mode. From there fixLayout()
 * sends it to the server and cancelLayout() takes it back. The manager keeps the arrangement, so
 * the scene has to end each attempt with an update call of true or false. The flag behind
 * getChangeDecoFLg() marks decorations that still await confirming and decides where closing and
 * cancelling lead.
 */
#include "caravan/editor/layout_scene.h"

#include "caravan/common.h"
#include "caravan/editor/detail_layer.h"
#include "caravan/editor/layout_layer.h"
#include "caravan/editor/layout_ui_layer.h"
#include "caravan/editor/result_dialogs.h"
#include "caravan/world/front_deco_layer.h"
#include "caravan/world/landscape.h"
#include "caravan/world/tenant_layer.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "net/requests.h"
#include "resource/cpk_manager.h"
#include "rules/condition.h"
#include "tutorial/tutorial_layer.h"
#include "ui/draw_manager.h"
#include "ui/layers/dialog.h"

#include <cmath>

using namespace Caravan;
using json11::Json;

namespace {

constexpr const char* kSheets[] = {
    "image/ui/caravan.plist",
    "image/ui/caravan_menus.plist",
    "image/caravan/minichara/minichara_common.plist",
    "image/effect/common/common.plist",
};

constexpr int kShade = 40;
constexpr int kLastPlacedDeco = 0; // in place of an id: whichever it is

// kNoPosition when there is none.
int findLastPlaced(int decoId) {
    // Searches from the end, so the later of two copies wins. With 5, 7, 5 placed, id 5 gives
    // index 2, id 7 gives 1 and kLastPlacedDeco gives 2. An empty list starts at -1 and skips the
    // loop.
    const std::vector<int>& placed = caravan()->getSettingDecoIdList();
    for (int index = static_cast<int>(placed.size()) - 1; index >= 0; --index) {
        if (decoId == kLastPlacedDeco || placed[index] == decoId) return index;
    }
    return kNoPosition;
}

constexpr int kOverlayOpacity = 160;

Node* createDark(float height, int opacity) {
    return DrawManager::getInstance()->createSprite(kScreenWidth, height, kBlack, opacity, 0, nullptr);
}

constexpr int kFadeSteps = 40;
constexpr float kFadeStepHeight = 2;
constexpr float kFadeHeight = kFadeSteps * kFadeStepHeight;

// Lets an overlay fade away beyond its edge, like the rim of a lamp's light: upwards (1) or downwards (-1).
void soften(Node* overlay, float edge, int direction) {
    for (int step = 0; step < kFadeSteps; ++step) {
        // The part of the shade that is left at the middle of this strip, from 0.9875 at the edge
        // down to 0.0125. The curve below is flat at both ends, so neither end shows a line: the
        // opacity is 160 in the first strip, 77 at step 20 and 0 in the last.
        const float left = 1 - (step + 0.5f) / kFadeSteps;
        Node* strip = createDark(kFadeStepHeight, std::lround(kOverlayOpacity * left * left * (3 - 2 * left)));
        // Anchored on the side facing the overlay, so the strips lie edge to edge. Where they
        // overlapped, the shade would be darker.
        strip->setAnchorPoint(direction > 0 ? Anchor::kBottomLeft : Anchor::kTopLeft);
        strip->setPosition(0, edge + direction * step * kFadeStepHeight);
        overlay->addChild(strip);
    }
}

void forgetTarget() {
    caravan()->setTargetTenantId(0);
    caravan()->setTargetPositionId(0);
}

// Whoever stood in that slot takes the tenant's old one.
void arrange(int tenantId, int slot) {
    // Set first, as the calls below are given just the slot and not the tenant.
    caravan()->setTargetTenantId(tenantId);
    if (caravan()->isSettingTenant(tenantId)) caravan()->changeTempTenantPositionId(slot);
    else caravan()->setTempTenantPositionId(slot);
}

} // namespace

// ---- entering -------------------------------------------------------------------------------------------------------

Scene* CaravanLayoutScene::createScene(LAYOUT_MODE mode, int tenantId, int decoId, int positionIndex) {
    return Scene::createWithScreen(create(mode, tenantId, decoId, positionIndex));
}

CaravanLayoutScene::CaravanLayoutScene() {
    CpkManager::getInstance()->loadCpk("caravan/minichara");
    CpkManager::getInstance()->loadCpk("caravan/caravan");
    for (const char* sheet : kSheets) sheets_.emplace_back(sheet);
}

bool CaravanLayoutScene::init(LAYOUT_MODE mode, int tenantId, int decoId, int positionIndex) {
    // The request is only stored here; initializeOnEnter() acts on it once the world and the list
    // exist.
    layoutMode_ = mode;
    tenantId_ = tenantId;
    decoId_ = decoId;
    positionIndex_ = positionIndex;
    return BaseScene::init();
}

bool CaravanLayoutScene::initMasterData() {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return false;
    // The layers and the list borrow these two maps by pointer, so the maps have to stay in place
    // as long as those are in use.
    SQLHandler::getTenantMaster(&tenantMaster_, db);
    SQLHandler::getDecoMaster(&decoMaster_, db);
    return true;
}

void CaravanLayoutScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    setChangeDecoFLg(caravan()->areDecosUnconfirmed()); // the player has been to the shop meanwhile
    // A decoration is picked up at once only if both its id and its place are known. Otherwise the
    // same mode falls through to one of the lists below.
    const bool movesDeco = layoutMode_ == LAYOUT_PLACE_DECO && decoId_ != kNoDeco && positionIndex_ != kNoPosition;
    createWorld(movesDeco);
    layoutLayer_ = CaravanLayoutLayer::create(&tenantMaster_, &decoMaster_, true);
    addChild(layoutLayer_, kPopupZ, kListTag);
    setDecoSettingInfo();

    // The world, the list and the count label have to exist by now, because the mode switch uses
    // them. A request to place a decoration without its position opens the decoration list if no
    // tenant was named, and the tenant list if one was.
    if (layoutMode_ == LAYOUT_SLOT || movesDeco) setLayoutMode(layoutMode_);
    else if (layoutMode_ == LAYOUT_DECO_LIST || (tenantId_ == kNoTenant && decoId_ != kNoDeco)) showDecoList();
    else showTenantList();
    if (layoutMode_ == LAYOUT_SLOT && !isLessonGiven(STEP_TENANT_LAYOUT)) tutorialStepC07(1);
}

void CaravanLayoutScene::createWorld(bool movesDeco) {
    using Tenants = CaravanLayoutTenantLayer;
    using Decos = CaravanLayoutFrontDecoLayer;
    constexpr float kDecoRowBottom = 430, kDecoRowTop = 530;
    const float screenTop = getContentSize().height;
    addChild(CaravanBackGroundLayer::create(), kBackZ);
    addChild(CaravanGroundLayer::create(), kBackZ);

    // Everything in kWorldZ draws in the order it is added. This shade comes before the tenants,
    // so it darkens the landscape and leaves them bright; the decoration shades come after them
    // and before the decorations.
    tenantOverlay_ = addOverlay(0, screenTop);
    const auto tenantMode = layoutMode_ == LAYOUT_SLOT ? Tenants::kSlotSelected : Tenants::kArranging;
    addChild(tenantLayer_ = Tenants::create(&tenantMaster_, tenantMode, tenantId_, positionIndex_), kWorldZ);

    // The shades end 80 short of the row and fade over that stretch: dark up to 350, fading to
    // 430, clear from 430 to 530, fading to 610 and dark above.
    constexpr float kDarkBelow = kDecoRowBottom - kFadeHeight, kDarkAbove = kDecoRowTop + kFadeHeight;
    decoOverlays_ = {addOverlay(0, kDarkBelow), addOverlay(kDarkAbove, screenTop)};
    soften(decoOverlays_[0], kDarkBelow, 1);
    // The edge is given in the overlay's own coordinates, so the lower edge of the upper shade is
    // 0 and not 610.
    soften(decoOverlays_[1], 0, -1);
    const auto decoMode = movesDeco ? Decos::kMoving : Decos::kOnlyDrawn;
    addChild(frontDecoLayer_ = Decos::create(&decoMaster_, decoMode, decoId_, positionIndex_), kWorldZ);

    decoCountLabel_ = addText(this, "", 26, kWhite, Anchor::kBottomRight, {620, 1008});
    // Raises the label from the order that addText() gives it; added last, it lies over the
    // shades.
    decoCountLabel_->setLocalZOrder(kWorldZ);
}

Node* CaravanLayoutScene::addOverlay(float bottom, float top) {
    Node* overlay = createDark(top - bottom, kOverlayOpacity);
    overlay->setAnchorPoint(Anchor::kBottomLeft);
    overlay->setPosition(0, bottom);
    addChild(overlay, kWorldZ);
    return overlay;
}

void CaravanLayoutScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    // Two fingers may have chosen two rows: the first closes the list.
    listenWhileRunning(Events::kLayoutSetTenant, [this](int tenantId) {
        if (isListOpen()) setTenant(tenantId);
    });
    listenWhileRunning(Events::kLayoutSetDeco, [this](int decoId) {
        if (isListOpen()) setDeco(decoId, true);
    });
    listenWhileRunning(Events::kCaughtUp, &CaravanLayoutScene::showCaravanAgain);
}

// ---- what each mode shows -------------------------------------------------------------------------------------------

void CaravanLayoutScene::setLayoutMode(LAYOUT_MODE mode) {
    // Stored before the rest, as the buttons created below depend on it.
    layoutMode_ = mode;
    tenantOverlay_->setVisible(mode == LAYOUT_SLOT || mode == LAYOUT_PLACE_TENANT);
    for (Node* overlay : decoOverlays_) overlay->setVisible(mode == LAYOUT_PLACE_DECO);
    setLayoutLayerVisible(isListOpen());
    createMenuItems();
    setModalLayer(false);
}

// Header and footer show with the list, but lie under its shade.
void CaravanLayoutScene::setLayoutLayerVisible(bool visible) {
    layoutLayer_->setVisible(visible);
    layoutLayer_->setEnabled(visible);
    controller_->setVisible(visible);
    // Without the list its shade goes as well, and refresh() is spared for a window that nobody
    // sees.
    if (!visible) return removeShadeLayer();
    createShadeLayer(kBarZ, kShade);
    // Placed marks and locked buttons are worked out when a row is built, so the list has to be
    // renewed each time it comes back.
    layoutLayer_->refresh();
}

void CaravanLayoutScene::createMenuItems() {
    removeChildByTag(kDetailTag);
    removeChildByTag(kButtonsTag);
    // The list window has buttons of its own, so the bar is made for the other modes only. The old
    // bar is removed first in either case, because its buttons belong to the mode just left.
    Node* bar = isListOpen() ? nullptr : CaravanLayoutUILayer::create(layoutMode_, this);
    if (!bar) return;
    bar->setPosition(0, -750);
    addChild(bar, kButtonsZ, kButtonsTag);
}

CaravanLayoutUILayer* CaravanLayoutScene::buttonBar() const {
    // Null while the list is open or a result is shown, so callers have to check.
    return static_cast<CaravanLayoutUILayer*>(getChildByTag(kButtonsTag));
}

void CaravanLayoutScene::setDecoSettingInfo() {
    const CaravanInfo* level = caravan()->getCurrentCaravanInfo();
    const int placed = static_cast<int>(caravan()->getSettingDecoIdList().size());
    // Counts the arrangement as it stands, with decorations not yet confirmed: 3 placed at a
    // capacity of 10 reads 3／10. Without a level record the capacity shows as 0.
    decoCountLabel_->setString(
        formatText("デコ設置数／設置上限　：　%d／%d", placed, level ? level->getDecoCapa() : 0));
    // setTenant() hides the label, and this call is what brings it back.
    decoCountLabel_->setVisible(true);
}

// ---- the list -------------------------------------------------------------------------------------------------------

void CaravanLayoutScene::showTenantList() {
    // The window's tab isn't touched here, and the player can change it without the scene knowing,
    // so the tenant mode may also have the decorations in view.
    tenantLayer_->setMode(CaravanLayoutTenantLayer::kArranging);
    tenantLayer_->showTenant();
    setLayoutMode(LAYOUT_TENANT_LIST);
}

void CaravanLayoutScene::showDecoList() {
    frontDecoLayer_->setMode(CaravanLayoutFrontDecoLayer::kOnlyDrawn);
    frontDecoLayer_->showFrontDeco();
    layoutLayer_->showDecoList();
    // While decorations await confirming, the tenant tab stays locked, so the two kinds of change
    // aren't mixed.
    layoutLayer_->setTenantTabEnabled(!getChangeDecoFLg());
    setLayoutMode(LAYOUT_DECO_LIST);
}

void CaravanLayoutScene::closeLayoutLayer() {
    // Called when the window has finished leaving; by then the mode may have changed.
    if (!isListOpen()) return;
    // Unconfirmed decorations bring the player back to placing, with the last one picked up, where
    // they can be confirmed or cancelled.
    if (getChangeDecoFLg()) setDeco(kLastPlacedDeco, false);
    else backToCaravan();
}

void CaravanLayoutScene::showTenantDetail(int tenantId) {
    showDetail(CaravanLayoutDetailLayer::create(findRecord(tenantMaster_, tenantId)));
}

void CaravanLayoutScene::showDecoDetail(int decoId) {
    showDetail(CaravanLayoutDetailLayer::create(findRecord(decoMaster_, decoId)));
}

void CaravanLayoutScene::showDetail(Node* window) {
    // An id without a record gives no window, and the list may have closed since the press. Either
    // way nothing opens, and the modal state is lifted so that the scene can be used.
    if (!window || !isListOpen()) return setModalLayer(false);
    removeChildByTag(kDetailTag);
    // The shade moves up to the popup's level and is added before the window, so it covers the
    // list but not the details. closeDetail() puts it back under the list.
    createShadeLayer(kPopupZ, kShade);
    addChild(window, kPopupZ, kDetailTag);
}

void CaravanLayoutScene::closeDetail() {
    setModalLayer(false);
    createShadeLayer(kBarZ, kShade);
    removeChildByTag(kDetailTag);
}

// ---- placing --------------------------------------------------------------------------------------------------------

void CaravanLayoutScene::setTenant(int tenantId) {
    // Changes the temporary arrangement only. It lasts until updateSettingTenantPosition() keeps
    // it with true or drops it with false, and showTenant() has to come after it to draw the
    // tenant in the new slot.
    arrange(tenantId, caravan()->getTargetPositionId());
    tenantLayer_->showTenant();
    decoCountLabel_->setVisible(false);
    setLayoutMode(LAYOUT_PLACE_TENANT);
    if (!isLessonGiven(STEP_TENANT_LAYOUT)) tutorialStepC07(1);
}

// From the list one more is placed in the middle; else one that stands already is picked up, if there is one.
void CaravanLayoutScene::setDeco(int decoId, bool fromList) {
    if (fromList) {
        // Checked before anything changes, so a refused decoration leaves mode, flag and
        // arrangement as they were.
        if (showSetDecoMaxDialog(decoId)) return;
        caravan()->setTargetDecoId(decoId);
        frontDecoLayer_->showSetDeco(decoId, 0);
    } else if (const int index = findLastPlaced(decoId); index != kNoPosition) {
        frontDecoLayer_->pickUp(index);
    }
    // Set for a moved decoration as well as for a new one, since both have to be confirmed. From
    // now on cancelling leads to the list and not to the caravan.
    setChangeDecoFLg(true);
    layoutLayer_->setTenantTabEnabled(false);
    setLayoutMode(LAYOUT_PLACE_DECO);
    // Follows the placing above, so that the count includes the new decoration.
    setDecoSettingInfo();
    if (!isLessonGiven(STEP_DECO_LAYOUT)) tutorialStepC08(1);
}

bool CaravanLayoutScene::showSetDecoMaxDialog(int decoId) {
    // Two limits apply: the copies the player owns and the room in the caravan. If the copies have
    // run out, one of the same kind is offered for moving; if only the room is used up, the last
    // placed decoration is offered.
    const bool isAllPlaced = !caravan()->canSetDeco(decoId);
    if (!isAllPlaced && caravan()->canSetDeco()) return false;
    const std::string reason = isAllPlaced ? "このデコは全て設置されています。" : "これ以上設置することができません。";
    setModalLayer(false);
    Dialog* dialog = Dialog::create(reason + "\nレイアウトを変更しますか？", DIALOG_OK_CANCEL);
    // True means that the decoration must not be added, and that holds even when no dialog could
    // be made.
    if (!dialog) return true;
    dialog->setModalMode(true);
    dialog->buttonCallback = [this, movedId = isAllPlaced ? decoId : kLastPlacedDeco](Dialog::BUTTONTYPE button) {
        // Passing false skips this check, so the answer can't lead to the same dialog again.
        if (button == Dialog::YES_OK) setDeco(movedId, false);
    };
    addChild(dialog, kPopupZ);
    return true;
}

void CaravanLayoutScene::putDeco() {
    if (layoutMode_ != LAYOUT_PLACE_DECO) return;
    frontDecoLayer_->putDeco();
    setDecoSettingInfo();
}

// An answer was lost, and the server may have arranged it otherwise.
void CaravanLayoutScene::showCaravanAgain() {
    // Drops the tenant being placed before the redraw below, and opens the list, so the checks
    // that follow already see the list mode.
    if (layoutMode_ == LAYOUT_PLACE_TENANT) cancelLayout();
    tenantLayer_->showTenant();
    // Decorations being placed are left alone, as a redraw here would disturb the one in the
    // player's hand.
    if (layoutMode_ == LAYOUT_PLACE_DECO) return;
    frontDecoLayer_->showFrontDeco();
    setDecoSettingInfo();
    if (!isListOpen()) return;
    layoutLayer_->refresh();
    setModalLayer(false); // a button that was just pressed is gone, and what it was about to do
}

void CaravanLayoutScene::cancelLayout() {
    if (layoutMode_ == LAYOUT_SLOT) {
        backToCaravan();
    } else if (layoutMode_ == LAYOUT_PLACE_TENANT) {
        // Takes back the temporary arrangement before showTenantList() draws the tenants again.
        caravan()->updateSettingTenantPosition(false);
        forgetTarget();
        showTenantList();
    } else if (layoutMode_ == LAYOUT_PLACE_DECO) {
        caravan()->updateSettingDecoPosition(false);
        setDecoSettingInfo();
        // The flag is unset when the player came from the caravan with a decoration picked up and
        // had nothing unconfirmed, so cancelling leads back there. After a choice from the list it
        // is set, and the list opens again.
        if (!getChangeDecoFLg()) return backToCaravan();
        // Cleared before showDecoList(), which would otherwise lock the tenant tab.
        setChangeDecoFLg(false);
        showDecoList();
    }
}

// ---- confirming -----------------------------------------------------------------------------------------------------

void CaravanLayoutScene::fixLayout() {
    if (layoutMode_ == LAYOUT_PLACE_TENANT) callSetTenantAPI();
    else callSyncSetDecoAPI();
}

void CaravanLayoutScene::callSetTenantAPI() {
    // Copied now, because the target is cleared at the end of this function while the callbacks
    // still need both numbers.
    const int slot = caravan()->getTargetPositionId(), tenantId = caravan()->getTargetTenantId();
    const auto keepArrangement = [=](const Json&) {
        arrange(tenantId, slot); // anew: the game may have caught up before this request left
        // Makes the arrangement lasting, so it has to follow arrange(), which puts the tenant into
        // the temporary one.
        caravan()->updateSettingTenantPosition(true);
        forgetTarget();
    };
    // Slots count from 0 here and from 1 in the request, so slot 0 is sent as 1.
    ScreenRequest(this, SetTenantAPI::create(slot + 1, tenantId))
        .store(keepArrangement)
        .onReply([this](const Json&) { showSetTenantDialog(); })
        .onFailure([this] { cancelLayout(); })
        .send();
    // The request already has its own values. If it fails, cancelLayout() drops the arrangement,
    // or does nothing when a list is open by then.
    forgetTarget();
}

void CaravanLayoutScene::callSyncSetDecoAPI() {
    const std::vector<int>& decoIds = caravan()->getSettingDecoIdList();
    // The ids and positions are two lists that belong together by index, and both are sent whole
    // rather than as a change.
    ScreenRequest(this, SyncSetDecoAPI::create(&decoIds, &caravan()->getSettingDecoPositionList()))
        .store([](const Json&) { caravan()->updateSettingDecoPosition(true); })
        .onReply([this](const Json&) {
            // The player may have left the placing mode before the answer came. The arrangement is
            // then stored all the same, but neither the flag nor the screen is touched.
            if (layoutMode_ != LAYOUT_PLACE_DECO) return;
            setChangeDecoFLg(false);
            showSetDecoDialog();
        })
        .send();
}

void CaravanLayoutScene::showSetTenantDialog() {
    // With room for a single tenant there is nothing further to arrange, so whichever button is
    // pressed leads back to the caravan.
    const bool mayGoOn = caravan()->getTenantCapacity() >= 2;
    showResult(LayoutResult::createForTenants(mayGoOn, [this, mayGoOn](Dialog::BUTTONTYPE button) {
        if (!mayGoOn || button != Dialog::YES_OK) return backToCaravan();
        // The list is opened first, so the mission effect plays over it.
        showTenantList();
        auto* chart = ChartManager::getInstance();
        chart->beginPlayMissionClearEffect(chart->checkClearMissionIds({rules::kTenantPlaced}), [] {});
    }));
}

void CaravanLayoutScene::showSetDecoDialog() {
    showResult(LayoutResult::createForDecos([this](Dialog::BUTTONTYPE) { backToCaravan(); }));
}

void CaravanLayoutScene::showResult(Node* dialog) {
    // Without a dialog there would be no button left to go on with, so the editor closes at once.
    if (!dialog) return backToCaravan();
    removeChildByTag(kButtonsTag);
    // The placing shades go, so the finished arrangement is seen evenly under the dialog's own
    // shade.
    for (Node* overlay : {tenantOverlay_, decoOverlays_[0], decoOverlays_[1]}) overlay->setVisible(false);
    createShadeLayer(kPopupZ, kShade);
    addChild(dialog, kPopupZ, kResultTag);
}

// When the server can't be reached the player stays, with the list open.
void CaravanLayoutScene::backToCaravan() {
    caravan()->transitCaravanScene([this, alive = alive_.watch()] {
        // The answer may come after the scene is gone, and the captured this must not be used
        // then.
        if (!alive) return;
        if (layoutMode_ == LAYOUT_PLACE_DECO) showDecoList();
        else showTenantList();
    });
}

// ---- lessons --------------------------------------------------------------------------------------------------------

namespace {

enum LessonPart { kGreeting = 1, kExample = 2, kConfirmButton = 3 };

} // namespace

void CaravanLayoutScene::tutorialStepC07(int subStep) { showLesson(STEP_TENANT_LAYOUT, subStep); }
void CaravanLayoutScene::tutorialStepC08(int subStep) { showLesson(STEP_DECO_LAYOUT, subStep); }

// Shows one part of a lesson and goes on to the next by calling itself from the page's callback:
// 1, 2, 3 and then 4, which shows no page but marks the lesson as given. A lesson that is broken
// off before that starts anew next time.
void CaravanLayoutScene::showLesson(TUTORIAL_STEP step, int subStep) {
    constexpr int kGreetingShade = 30;
    // Clears the part before, including the example window, so the parts don't pile up.
    for (const Tag tag : {kTutorialTag, kSpotlightTag, kDetailTag}) removeChildByTag(tag);
    // The last page points at a button that doesn't look locked; the page itself keeps the touches.
    if (CaravanLayoutUILayer* bar = buttonBar()) bar->setEnabled(subStep >= kConfirmButton);
    // Reached after the bar has been enabled above, so the player can press its buttons as soon as
    // the lesson ends.
    if (subStep > kConfirmButton) return caravan()->setTutorialStepFlg(step, true);

    if (subStep == kExample) showExample(step);
    if (subStep == kConfirmButton) addClippingNode({{450, 171}, 1.88f, 1.88f, 0.6f});
    TutorialLayer* pages = TutorialLayer::create();
    pages->setName("tutorial");
    pages->setTutorialStep(step, subStep);
    // Only the greeting brings a shade of its own; the later parts have the spotlight and use 0.
    pages->setBgLayer(ShadeLayer::create(subStep == kGreeting ? kGreetingShade : 0, true));
    pages->setCallback([this, step, subStep] { showLesson(step, subStep + 1); });
    // Added last at the popup's level, so the page lies over the example window and the spotlight.
    addChild(pages, kPopupZ, kTutorialTag);
}

// The details of the first tenant with its visitors lit, or of the first decoration with its effect.
void CaravanLayoutScene::showExample(TUTORIAL_STEP step) {
    constexpr int kExampleId = 1;
    const bool ofTenant = step == STEP_TENANT_LAYOUT;
    Node* window = ofTenant ? CaravanLayoutDetailLayer::create(findRecord(tenantMaster_, kExampleId))
                            : CaravanLayoutDetailLayer::create(findRecord(decoMaster_, kExampleId));
    // Uses the same tag as an ordinary details window, so showLesson() removes it with the next
    // part. It has to be added before the spotlight, which lights a spot on it.
    if (window) addChild(window, kPopupZ, kDetailTag);
    if (ofTenant) addClippingNode({{172, 472}, 1.8f, 1.8f, 0.6f});
    else addClippingNode({{207, 451}, 2.3f, 2.3f, 0.45f});
}

void CaravanLayoutScene::addClippingNode(const Spotlight::Hole& hole) {
    const auto settled = [this] { setModalLayer(false); };
    addChild(Spotlight::create({hole}, true, settled), kPopupZ, kSpotlightTag);
}
