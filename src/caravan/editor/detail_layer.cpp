/*
 * Builds the windows with a tenant's or a decoration's details, both for the editor and over the
 * caravan. Either init() stores its record and ends in initWindow(), which fills the panels from
 * the record that is set and then lets the virtual createMenuItems() choose the buttons. A window
 * that was created has exactly one of tenant_ and deco_. Closing goes through leave() and then an
 * event, while the windows over the caravan can also open the editor.
 */
#include "caravan/editor/detail_layer.h"

#include "caravan/common.h"
#include "caravan/layout_mode.h"
#include "data/sql_handler.h"
#include "game_ui/goods/goods_description.h"
#include "ui/screens.h"

using namespace Caravan;

namespace {

constexpr const char* kWideCloseButton = "b_tojiru_l_set";
constexpr const char* kCloseButton = "b_tojiru_m_set";
constexpr const char* kChangeButton = "b_change_set";
constexpr const char* kLayoutButton = "b_layout_set";
constexpr const char* kAllButtons[] = {kWideCloseButton, kCloseButton,    kChangeButton, kLayoutButton,
                                       "b_shimau_set",   "b_confilm_set", "b_sechi_set"};

// Goes through reportAndGoOn(), so what was collected is reported before the scene changes. The
// lambda copies its arguments because it may run after this function has returned.
void openEditor(Node* popup, LAYOUT_MODE mode, int tenantId, int decoId, int position) {
    constexpr float kLeavingDelay = 0.4f;
    reportAndGoOn(popup, kLeavingDelay,
                  [=] { Stage::open(screens().caravanLayout, mode, tenantId, decoId, position); });
}

} // namespace

// ---- in the editor --------------------------------------------------------------------------------------------------

bool CaravanLayoutDetailLayer::init(CaravanTenantInfo* tenant) {
    tenant_ = tenant;
    constexpr int kEmptySlot = 0; // which most visitors have for their tenant
    // Fetched before initWindow(), which fills the panels at once and hands visitors_ to the
    // description. The empty slot gets no query, so its visitors stay empty.
    if (tenant && tenant->getId() != kEmptySlot) SQLHandler::getThemeVisitorInfo(&visitors_, tenant->getId());
    return tenant && initWindow(CARAVAN_UI_TENANT_DETAIL);
}

bool CaravanLayoutDetailLayer::init(CaravanDecoInfo* deco) {
    deco_ = deco;
    return deco && initWindow(CARAVAN_UI_DECO_DETAIL);
}

bool CaravanLayoutDetailLayer::initWindow(CARAVAN_UI_TYPE type) {
    if (!CaravanUILayer::init(type) || !mainNode_) return false;
    setName("goods_detail");
    addChild(ModalLayer::create(), -1);
    appear();
    fillPanels([this](NodeHandle panel) { tenant_ ? setTenantInfo(panel) : setDecoInfo(panel); });
    // Hides the buttons first, so a subclass names just those it wants and showButton() brings
    // them back. A new button in the layout belongs in kAllButtons, or it shows in windows that
    // don't use it.
    for (const char* button : kAllButtons) setVisibleInPanels(button, false);
    createMenuItems();
    return true;
}

void CaravanLayoutDetailLayer::setTenantInfo(NodeHandle panel) {
    GoodsDescription::showTenant(panel, tenant_, visitors_, GoodsDescription::kCaravan);
}

void CaravanLayoutDetailLayer::setDecoInfo(NodeHandle panel) {
    GoodsDescription::showDeco(panel, deco_, GoodsDescription::kCaravan);
}

void CaravanLayoutDetailLayer::createMenuItems() {
    showButton(kWideCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void CaravanLayoutDetailLayer::showButton(const char* name, BUTTON_TYPE type, std::function<void()> clicked) {
    setVisibleInPanels(name, true);
    addPanelButton(name, type, std::move(clicked));
}

void CaravanLayoutDetailLayer::onCloseBtnClicked() {
    // The id is copied at the press, so the callback needs neither this window nor its record
    // later.
    if (tenant_) leave([id = tenant_->getId()] { Stage::dispatch(Events::kCloseTenantDetail, id); });
    else leave([id = deco_->getId()] { Stage::dispatch(Events::kCloseDecoDetail, id); });
}

// ---- over the caravan -----------------------------------------------------------------------------------------------

void CaravanTenantDetailLayer::createMenuItems() {
    showButton(kChangeButton, BUTTON_OPEN, [this] { onChangeBtnClicked(); });
    showButton(kCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void CaravanTenantDetailLayer::onChangeBtnClicked() {
    const int id = tenant_->getId();
    // The editor is told the tenant's present place along with its id.
    openEditor(this, LAYOUT_TENANT_LIST, id, kNoDeco, caravan()->getSettingIndex(id));
}

bool CaravanDecoDetailLayer::init(CaravanDecoInfo* deco, int index) {
    // Stored before the inherited init(deco) builds the window, which calls this class's
    // createMenuItems() on the way.
    decoIndex_ = index;
    return init(deco);
}

void CaravanDecoDetailLayer::createMenuItems() {
    showButton(kLayoutButton, BUTTON_OPEN, [this] { onLayoutBtnClicked(); });
    showButton(kCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

// The caravan listens for the one event only.
void CaravanDecoDetailLayer::onCloseBtnClicked() {
    leave([] { Stage::dispatch(Events::kCloseTenantDetail); });
}

void CaravanDecoDetailLayer::onLayoutBtnClicked() {
    // The same decoration can stand in several places, so the id alone wouldn't tell the editor
    // which one to pick up.
    openEditor(this, LAYOUT_PLACE_DECO, kNoTenant, deco_->getId(), decoIndex_);
}
