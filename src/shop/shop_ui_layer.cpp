/*
 * Loads the layout for a kind of shop page and gives the pages with a list their common life. A
 * page shows its live list with showList, leaves by leaveWithList, which puts a still copy into
 * the exit panel, and comes back through appear, which drops the copy and turns input on again.
 * listEnabled_ outlasts the list itself, so a list built later starts in the right state.
 */
#include "shop/shop_ui_layer.h"

#include "engine/engine.h"
#include "manager/stage.h"
#include "resource/event_names.h"

#include <iterator>

namespace {

// In the order of SHOP_SCENE_TYPE.
constexpr const char* kLayouts[] = {
    "image/ui/Shop/ShopTop.xml",
    "image/ui/Shop/ShopGachaTop.xml",
    "image/ui/Shop/ShopGachaDetail.xml",
    "image/ui/Shop/ShopGachaDecoTntDialog.xml",
    "image/ui/Shop/ShopGachaDecoTntDialog.xml",
    "image/ui/Shop/ShopGachaDecoTntDialog.xml",
    "image/ui/Shop/ShopGachaBuy.xml",
    "image/ui/Shop/ShopCaravanTop.xml",
    "image/ui/Shop/ShopCaravanBuy.xml",
    "image/ui/Shop/ShopItemTop.xml",
    "image/ui/Shop/ShopItemBuy.xml",
    "image/ui/Shop/ShopCharinBuy.xml",
    "image/ui/Shop/ShopSpecial.xml",
    "image/ui/Shop/ShopSpecialDetail.xml",
};
// Catches a kind inserted before the last one without its path, but not two paths in the wrong
// order.
static_assert(std::size(kLayouts) == ShopUILayer::SHOP_SPECIAL_DETAIL + 1);

void addToFrame(NodeHandle panel, Node* list) {
    if (Node* frame = panel->getCCNode("puw_ll")) frame->addChild(list);
}

} // namespace

bool ShopUILayer::init(SHOP_SCENE_TYPE kind) {
    if (!BaseLayer::init() || !playLayout(kLayouts[kind])) return false;
    if (kind == SHOP_TOP_MENU) {
        mainNode_ = actor_->getNode("shop_top_set");
        return true;
    }
    // A list brings its own.
    for (const NodeHandle& node : {mainNode_, livePanel(), exitPanel()}) node->setVisible("parts_scrollbar", false);
    // The qualified call skips the override in ShopBaseLayer, so init does not send the touch
    // event that a returning page sends.
    PanelLayer::appear();
    return true;
}

// ---- pages --------------------------------------------------------------------------------------------------------

ShopBaseLayer::~ShopBaseLayer() { getEventDispatcher()->removeEventListenersForTarget(this); }

void ShopBaseLayer::appear() {
    PanelLayer::appear();
    removeExitList();
    setEnabled(true);
    setListEnabled(true);
    Stage::dispatch(Events::kTouchEnable);
}

// A list takes touches even while its page is out of sight.
void ShopBaseLayer::setListEnabled(bool enabled) {
    listEnabled_ = enabled;
    if (list_) list_->setEnabled(enabled);
}

void ShopBaseLayer::showList() {
    Stage::remove(list_);
    // The base class returns null here, which leaves the page without a list.
    list_ = createListView(false);
    if (!list_) return;
    list_->setEnabled(listEnabled_);
    addToFrame(livePanel(), list_);
}

void ShopBaseLayer::rebuildList() {
    if (!list_) return;
    // Read before showList, which removes the list that knows it.
    const float scrolled = list_->getScrollPosY();
    showList();
    scrollListTo(scrolled);
}

void ShopBaseLayer::scrollListTo(float y) {
    list_->setScrollPosY(y);
    if (int end = 0; list_->checkContainerY(end)) list_->setScrollPosY(static_cast<float>(end));
}

void ShopBaseLayer::leaveWithList(std::function<void()> done, float seconds) {
    removeExitList();
    if (list_) {
        exitList_ = createListView(true);
        exitList_->setEnabled(false);
        exitList_->setScrollBarVisible(false);
        // The copy takes over the scroll position, so that the exit doesn't jump to other rows.
        // createListView has to return a list for true whenever it does for false.
        exitList_->setScrollPosY(list_->getScrollPosY());
        addToFrame(exitPanel(), exitList_);
    }
    setListEnabled(false);
    leave(std::move(done), seconds);
}

void ShopBaseLayer::removeExitList() { Stage::remove(std::exchange(exitList_, nullptr)); }

// ---- lists --------------------------------------------------------------------------------------------------------

void ShopRow::addRowButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked) {
    const Handler handler = [clicked = std::move(clicked)](Ref*) { clicked(); };
    mainNode_->makeButton(name, menu_, createMenuCallBack(type, handler, false));
}

void ShopListView::addRowAt(ListRow* row, Vec2 position) {
    if (!row) return;
    addRow(row, position.x);
    row->setPosition(position);
}

void ShopListView::addRowBelow(ListRow* row, Vec2 firstPosition) {
    // With an itemHeight_ of 100 and a first y of 500 the rows land at 500, 400 and 300. A null
    // row does not count and leaves no gap.
    if (row) addRowAt(row, firstPosition - Vec2(0, static_cast<float>(itemHeight_ * rowsAdded_++)));
}
