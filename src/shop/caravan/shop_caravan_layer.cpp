/*
 * Builds one page of the caravan shop, for tenants or for decorations, and leads away from it.
 * Whichever master is set decides the list, the look of the tabs and the one tab that can be
 * tapped. A tap asks the parent scene for the other page after a short delay, while the close
 * button goes where backScene_ says.
 */
#include "shop/caravan/shop_caravan_layer.h"

#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "shop/caravan/shop_caravan_lists.h"
#include "shop/shop_scene.h"
#include "ui/run_after.h"
#include "ui/screens.h"

namespace {

constexpr float kTabDelay = 0.3f;

void showTop() { Stage::dispatch(Events::kShopShowTop); }

void openLayoutEditor(bool withTenants) {
    static constexpr int kTenantListMode = 3, kDecoListMode = 4, kNone = -1;
    const int mode = withTenants ? kTenantListMode : kDecoListMode;
    EnviromentUtils::replaceScene(screens().caravanLayout(mode, kNone, 0, kNone));
}

} // namespace

bool ShopCaravanLayer::init(const RecordMap<CaravanTenantInfo>* tenants, const RecordMap<CaravanDecoInfo>* decos,
                            const Shop::Offers* offers) {
    if (!ShopBaseLayer::init(SHOP_CARAVAN_TOP)) return false;
    // Stored before anything is built: initTabs and createListView read tenantMaster_ to tell
    // which page this is, and the lists are created from the masters and offers.
    tenantMaster_ = tenants;
    decoMaster_ = decos;
    offers_ = offers;
    createMenu();
    initTabs();
    addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    showList();
    return true;
}

BaseListView* ShopCaravanLayer::createListView(bool) {
    BaseListView* list = tenantMaster_ ? createTenantListView() : createDecoListView();
    list->setPosition(0, 130);
    return list;
}

BaseListView* ShopCaravanLayer::createTenantListView() const { return ShopTenantLayer::create(tenantMaster_, offers_); }
BaseListView* ShopCaravanLayer::createDecoListView() const { return ShopDecoLayer::create(decoMaster_, offers_); }

// ---- tabs -----------------------------------------------------------------------------------------------------------

void ShopCaravanLayer::initTabs() {
    fillPanels([this](NodeHandle panel) {
        // The open page's tab shows its "_n" layer, the other tab its "_n2" layer.
        panel->getNode("tab_tenant_set")->setVisibleLayerOnly(tenantMaster_ ? "tab_tenant_n" : "tab_tenant_n2", true);
        panel->getNode("tab_deco_set")->setVisibleLayerOnly(tenantMaster_ ? "tab_deco_n2" : "tab_deco_n", true);
    });
    // Only the tab of the other page becomes a button, so a tap on the open one changes nothing.
    if (tenantMaster_) addTabButton("tab_deco_set", BUTTON_DECO_TAB, &ShopCaravanLayer::onDecoBtnClicked);
    else addTabButton("tab_tenant_set", BUTTON_TENANT_TAB, &ShopCaravanLayer::onTenantBtnClicked);
}

// Touches rest until the other page shows: whatever one opened would be hidden with this page.
void ShopCaravanLayer::addTabButton(const char* name, BUTTON_TYPE type, void (ShopCaravanLayer::*clicked)()) {
    // Binds the member function to this page, because the menu callback takes a plain handler with
    // a Ref.
    const Handler handler = [this, clicked](Ref*) { (this->*clicked)(); };
    livePanel()->makeButton(name, menu_, createMenuCallBack(type, handler, false), false);
}

void ShopCaravanLayer::onTenantBtnClicked() { changeTabSoon(&ShopScene::changeCaravanTenant); }
void ShopCaravanLayer::onDecoBtnClicked() { changeTabSoon(&ShopScene::changeCaravanDeco); }

void ShopCaravanLayer::changeTabSoon(void (ShopScene::*change)()) {
    runAfter(this, kTabDelay, [this, change] {
        // The parent is looked up when the delay is over, not at the tap. If it is no ShopScene,
        // the page stays as it is.
        if (auto* shop = dynamic_cast<ShopScene*>(getParent())) (shop->*change)();
        // Sent whether or not the page changed; otherwise touches would stay off after a tap that
        // found no shop scene.
        Stage::dispatch(Events::kTouchEnable);
    });
}

// ---- closing --------------------------------------------------------------------------------------------------------

void ShopCaravanLayer::onCloseBtnClicked() {
    // goBack is handed over as a callback, so leaveWithList decides when the scene changes.
    leaveWithList([this] { goBack(); });
}

void ShopCaravanLayer::goBack() {
    switch (static_cast<int>(backScene_)) {
    case SCENE_CARAVAN: return CaravanManager::getInstance()->transitCaravanScene(showTop);
    // Coming from the editor itself, the player returns to the list that matches this tab; the
    // next two cases fix the list whichever tab is open.
    case SCENE_CARAVAN_LAYOUT: return openLayoutEditor(tenantMaster_ != nullptr);
    case SCENE_CARAVAN_TENANTS: return openLayoutEditor(true);
    case SCENE_CARAVAN_DECOS: return openLayoutEditor(false);
    // SCENE_SHOP_TOP, the value until setBackScene is called, ends here, as does a scene without a
    // case.
    default: return showTop();
    }
}
