// What the player opens over the caravan: its menu, a fever, the money shops, a tenant's or decoration's details.

#include "caravan/caravan_scene.h"

#include "caravan/common.h"
#include "caravan/editor/detail_layer.h"
#include "caravan/panels/data_layer.h"
#include "caravan/panels/fever_dialog.h"
#include "caravan/top/top_ui_layer.h"
#include "ui/afterimage.h"

using namespace Caravan;

namespace {

constexpr int kPanelShade = 40;

// True from the first sub-step of the fever lesson on; the panels below then lock their ways out.
bool isInFeverLesson() { return caravan()->getTutorialSubStep(STEP_FEVER) >= 1; }

} // namespace

void CaravanScene::showCaravanDataLayer() {
    createShadeLayer(kPopupZ, kPanelShade);
    CaravanDataLayer* panel = CaravanDataLayer::create();
    showDialog(panel);
    // In the lesson every button but the fever one is switched off here, so the player can neither
    // close the panel nor leave for another screen.
    if (!panel || !isInFeverLesson()) return;
    panel->setLayoutBtnEnabled(false);
    panel->setBookBtnEnabled(false);
    panel->setCloseBtnEnabled(false);
    tutorialStep09();
}

// ---- fever ----------------------------------------------------------------------------------------------------------

void CaravanScene::showFeverDialog() {
    CaravanFeverDialog* dialog = CaravanFeverDialog::create();
    // The dialog goes in with kNoTag, which is why dispatchCommonMenuRefresh finds it by its type.
    showDialog(dialog, kNoTag);
    if (!dialog || !isInFeverLesson()) return;
    dialog->setCloseBtnEnabled(false);
    tutorialStep09();
}

// Runs the base refresh first, then has an open fever dialog write its gem count and shortage note
// anew.
void CaravanScene::dispatchCommonMenuRefresh() {
    BaseScene::dispatchCommonMenuRefresh();
    if (auto* dialog = getChildByType<CaravanFeverDialog>()) dialog->refresh();
}

// Clears the dialog, the lesson and the shade away before the top layer starts the fever, so that
// nothing is left lying over it.
void CaravanScene::showFever() {
    setModalLayer(true);
    Afterimage::show();
    removeChildByTag(kDialogTag);
    removeChildByTag(kTutorialTag);
    removeShadeLayer();
    iconLayer_->setVisible(false);
    setPokkelAway(true); // he brings the milk
    topUILayer_->startFever();
}

// ---- the header's shops ---------------------------------------------------------------------------------------------

void CaravanScene::onShopOpened(HeaderShop shop) {
    // Remembered so that onShopClosed can tell the close of this shop from that of another page.
    openShop_ = shop;
    pauseCaravan(false);
    iconLayer_->setVisible(false);
    if (Node* lesson = getChildByTag(kTutorialTag)) lesson->setVisible(false);
}

// The same pages also close over the fever dialog, and the gem shop over the charin shop.
void CaravanScene::onShopClosed(HeaderShop shop) {
    if (openShop_ != shop) return;
    // Cleared before resuming, so a second close of the same shop is ignored.
    openShop_ = HeaderShop::NONE;
    if (Node* lesson = getChildByTag(kTutorialTag)) lesson->setVisible(true);
    resumeCaravan();
}

// ---- tenants and decorations ----------------------------------------------------------------------------------------

void CaravanScene::showTenantDetail(int tenantId) {
    CaravanTenantInfo* tenant = findRecord(tenantMap_, tenantId);
    // Checked before the shade is made: an unknown tenant or a paused caravan must not leave a
    // shade without a panel.
    if (!tenant || isPaused_) return;
    createShadeLayer(kPopupZ, kPanelShade);
    pauseCaravan(false);
    showDialog(CaravanTenantDetailLayer::create(tenant));
}

void CaravanScene::showDecoDetail(int index) {
    const std::vector<int>& placed = caravan()->getSettingDecoIdList();
    // The index is a position in the list of placed decorations, not an id. With three placed, 0
    // to 2 are looked up, while -1 and 3 give null and nothing opens. The layer gets the index as
    // well as the record.
    CaravanDecoInfo* deco = index >= 0 && index < std::ssize(placed) ? findRecord(decoMap_, placed[index]) : nullptr;
    if (!deco || isPaused_) return;
    createShadeLayer(kPopupZ, kPanelShade);
    pauseCaravan(false);
    showDialog(CaravanDecoDetailLayer::create(deco, index));
}
