/*
 * Runs the editor's list window, which keeps one list for tenants and one for decorations and
 * shows one of them at a time. Tab presses, the scene's calls and setEnabled() change a flag and
 * then go through showTab(), which works out looks, buttons and lists from tenantTabShown_,
 * tenantTabEnabled_ and getEnabled(). Switching tabs stays inside the window: the scene isn't
 * told. Closing plays the exit with a copy of the shown list and then calls the scene that is the
 * parent.
 */
#include "caravan/editor/layout_layer.h"

#include "caravan/common.h"
#include "caravan/editor/layout_scene.h"
#include "ui/screens.h"

using namespace Caravan;

namespace {

constexpr const char* kTenantTab = "tab_tenant_set";
constexpr const char* kDecoTab = "tab_deco_set";

} // namespace

bool CaravanLayoutLayer::init(const Tenants* tenants, const Decos* decos, bool showsTenants) {
    if (!CaravanUILayer::init(CARAVAN_UI_LAYOUT)) return false;
    setName("layout_list");
    tenantMaster_ = tenants;
    decoMaster_ = decos;
    tenantTabShown_ = showsTenants;
    appear();
    createMenuItems();
    tenantList_ = addList(livePanel(), true);
    decoList_ = addList(livePanel(), false);
    // Comes last, because showTab() uses both tab menus and both lists.
    showTab();
    return true;
}

void CaravanLayoutLayer::createMenuItems() {
    setVisibleInPanels("parts_scrollbar", false);
    tenantTabMenu_ = addTab(kTenantTab, BUTTON_TENANT_TAB, [this] { onTenantBtnClicked(); });
    decoTabMenu_ = addTab(kDecoTab, BUTTON_DECO_TAB, [this] { onDecoBtnClicked(); });
    addPanelButton("b_tojiru_m_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    addPanelButton("b_toshop_set", BUTTON_OPEN, [this] { onShopBtnClicked(); });
}

Menu* CaravanLayoutLayer::addTab(const char* name, BUTTON_TYPE type, std::function<void()> clicked) {
    Menu* menu = Menu::create();
    menu->setPosition(0, 0);
    // The handler keeps its own copy of the function, since the menu calls it long after addTab()
    // has returned.
    const Handler handler = [clicked = std::move(clicked)](Ref*) { clicked(); };
    makeButton(livePanel(), name, menu, createMenuCallBack(type, handler, true), true, false);
    return menu;
}

CaravanLayoutLayer::List CaravanLayoutLayer::addList(NodeHandle panel, bool ofTenants) {
    // The list takes its kind from the master that isn't null, so exactly one is passed.
    const List list = ofTenants ? CaravanLayoutItemListView::create(tenantMaster_, nullptr)
                                : CaravanLayoutItemListView::create(nullptr, decoMaster_);
    list->setAnchorPoint(Anchor::kBottomLeft);
    list->setPosition(15, 130);
    if (Node* ground = panel->getCCNode("puw_ll")) ground->addChild(list, 1);
    return list;
}

void CaravanLayoutLayer::refresh() {
    appear();
    // Only the shown tab's list is made anew. The old one is held in a RefPtr until its scroll
    // position has been carried over, so the player stays at the same rows.
    const List old = std::exchange(shownList(), addList(livePanel(), tenantTabShown_));
    shownList()->setScrollPosY(old->getScrollPosY());
    old->removeFromParent();
    showTab();
}

// ---- tabs -----------------------------------------------------------------------------------------------------------

void CaravanLayoutLayer::showTenantList() {
    tenantTabShown_ = true;
    showTab();
}

void CaravanLayoutLayer::showDecoList() {
    tenantTabShown_ = false;
    showTab();
}

void CaravanLayoutLayer::setTenantTabEnabled(bool enabled) {
    tenantTabEnabled_ = enabled;
    showTab();
}

void CaravanLayoutLayer::setEnabled(bool enabled) {
    // The base stores the state first, because showTab() reads it back through getEnabled().
    CaravanUILayer::setEnabled(enabled);
    showTab();
}

void CaravanLayoutLayer::showTab() {
    // The shown tab can't be pressed again, and a locked tenant tab looks off whichever list is
    // open. With the decorations shown and the tenant tab locked, neither tab answers.
    const char* tenantLook = !tenantTabEnabled_ ? "tab_tenant_off" : tenantTabShown_ ? "tab_tenant_n" : "tab_tenant_n2";
    fillPanels([&](NodeHandle panel) {
        panel->getNode(kTenantTab)->setVisibleLayerOnly(tenantLook, true);
        panel->getNode(kDecoTab)->setVisibleLayerOnly(tenantTabShown_ ? "tab_deco_n2" : "tab_deco_n", true);
    });
    tenantTabMenu_->setEnabled(getEnabled() && tenantTabEnabled_ && !tenantTabShown_);
    decoTabMenu_->setEnabled(getEnabled() && tenantTabShown_);
    tenantList_->setVisible(tenantTabShown_);
    decoList_->setVisible(!tenantTabShown_);
    setListEnabled(getEnabled());
}

void CaravanLayoutLayer::setListEnabled(bool enabled) {
    // The hidden list is switched off too, so it can't take touches meant for the one in sight.
    for (const List& list : {tenantList_, decoList_}) list->setEnabled(enabled && list == shownList());
}

// ---- leaving --------------------------------------------------------------------------------------------------------

void CaravanLayoutLayer::onCloseBtnClicked() {
    // The window is used again after closing, so the copy from the last exit has to go before a
    // new one is added.
    Stage::remove(leavingList_);
    // The exit panel gets a list of its own, scrolled to the same place and without touches or
    // scroll bar, so the rows seem to leave with the window.
    leavingList_ = addList(exitPanel(), tenantTabShown_);
    leavingList_->setScrollPosY(shownList()->getScrollPosY());
    leavingList_->setEnabled(false);
    leavingList_->setScrollBarVisible(false);
    leave([this] {
        if (auto* editor = dynamic_cast<CaravanLayoutScene*>(getParent())) editor->closeLayoutLayer();
    });
}

void CaravanLayoutLayer::onShopBtnClicked() {
    constexpr int kNoGacha = 0;
    // The open tab decides both the kind of goods in the shop and the last scene constant.
    if (tenantTabShown_) Stage::open(screens().shop, SCENE_SHOP_TENANT, kNoGacha, SCENE_CARAVAN_TENANTS);
    else Stage::open(screens().shop, SCENE_SHOP_DECO, kNoGacha, SCENE_CARAVAN_DECOS);
}
