/*
 * Holds what the collection's list pages share: placing rows and cells, wrapping a list in a
 * holder, replacing it, and switching between two tabs. A page supplies its list through
 * createListView, which is expected to call holdList so that the list and its holder are recorded
 * together. showList and refresh both drop the old pair before asking for a new one. The tab page
 * builds on this by keeping the scroll position of the tab that is not shown.
 */
#include "collection/collection_base_layer.h"

#include "collection/page_parts.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "resource/event_names.h"

namespace {
constexpr int kColumns = 3;
constexpr const char* kMainTab = "tab_honpen_set";
constexpr const char* kEventTab = "tab_event_set";
} // namespace

// ---- lists --------------------------------------------------------------------------------------------------------

ScrollView* CollectionListView::createHolder(Size size) {
    ScrollView* holder = ScrollView::create(size);
    holder->setDirection(ScrollView::Direction::VERTICAL);
    holder->setContentSize(getContentSize());
    holder->setAnchorPoint(Anchor::kBottomLeft);
    holder->setTouchEnabled(false); // the list scrolls by itself
    holder->addChild(this);
    return holder;
}

// Rounds up: 7 cells give (7 + 2) / 3 = 3 rows, 6 give 2 and none gives 0.
int CollectionListView::countRowsOfCells(size_t cells) { return (static_cast<int>(cells) + kColumns - 1) / kColumns; }

Vec2 CollectionListView::getRowPosition(int index) const {
    // Gives the middle of a row, counted down from the top because y grows upwards. With a view
    // height of 762, rows of 170 and no margin, row 0 lies at 677 and row 1 at 507.
    return Vec2(kWidth / 2, viewHeight_ - (itemHeight_ / 2.f + itemMargin_) - index * itemHeight_);
}

Vec2 CollectionListView::getCellPosition(int index) const {
    // Cells fill a row from the left: index 4 is row 1, column 1, so its x is 132 + 180 = 312.
    const int row = index / kColumns;
    const int left = row == 0 ? 134 : 132;
    return Vec2(left + index % kColumns * 180, getRowPosition(row).y);
}

MenuItemSprite* CollectionListView::addItem(Node* normal, Node* selected, Vec2 position, MenuItem::Callback tapped) {
    auto* item = MenuItemSprite::create(normal, selected, std::move(tapped));
    item->setPosition(position);
    menu_->addChild(item);
    return item;
}

// ---- a page with a list -------------------------------------------------------------------------------------------

Node* CollectionBaseLayer::holdList(CollectionListView* list) {
    listView_ = list;
    listHolder_ = list->createHolder(list->getViewRect().size);
    return listHolder_;
}

void CollectionBaseLayer::showList(float y) {
    // Has to come first: createListView overwrites both pointers through holdList, and the old
    // holder would stay in the layout with nothing left to remove it by.
    removeList();
    Node* holder = createListView();
    Node* ground = mainNode_->getCCNode("bg_main");
    if (!holder || !ground) return;
    holder->setPosition(0, y);
    ground->addChild(holder);
}

void CollectionBaseLayer::removeList() {
    // The fields are empty before the nodes are removed, so nothing that runs during the removal
    // can reach the outgoing list through them.
    Stage::remove(std::exchange(listView_, nullptr));
    Stage::remove(std::exchange(listHolder_, nullptr));
}

float CollectionBaseLayer::getListScroll() const { return listView_ ? listView_->getScrollPosY() : 0; }

void CollectionBaseLayer::setListScroll(float y) {
    if (listView_) listView_->setScrollPosY(y);
}

void CollectionBaseLayer::refresh() {
    if (!listView_ || !listHolder_) return;
    // Both values must be read before removeList; afterwards the scroll position would come back
    // as 0.
    const float scroll = getListScroll();
    const bool visible = listHolder_->isVisible();
    removeList();
    Node* holder = createListView();
    if (!holder) return;
    holder->setPosition(0, 175);
    holder->setVisible(visible);
    // Acts on the new list, which createListView has just put into listView_.
    setListScroll(scroll);
    addChild(holder, 2);
}

void CollectionBaseLayer::setListEnabled(bool enabled) {
    if (listView_) listView_->setEnabled(enabled);
}

void CollectionBaseLayer::appear() {
    showState(mainNode_, LayoutState::kAppear);
    actor_->setEndCallback(nullptr);
    mainNode_->restartMotion();
    setListEnabled(true);
    // The counterpart of the kTouchDisable that a tapped row or thumbnail sends before the page
    // changes.
    Stage::dispatch(Events::kTouchEnable);
}

// ---- a page with two tabs -----------------------------------------------------------------------------------------

bool CollectionTabLayer::initWithTab(COLLECTION_SCENE_TYPE type, bool mainTab) {
    if (!CollectionBaseLayer::init(type)) return false;
    // Set before showList, since createListView may choose its content by isMainTab.
    mainTab_ = mainTab;
    mainTabMenu_ = addTab(kMainTab, BUTTON_FIRST_TAB, [this] { onMainBtnClicked(); });
    eventTabMenu_ = addTab(kEventTab, BUTTON_SECOND_TAB, [this] { onEventBtnClicked(); });
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    refreshButton();
    showList();
    return true;
}

RefPtr<Menu> CollectionTabLayer::addTab(const char* name, BUTTON_TYPE type, std::function<void()> clicked) {
    // Each tab has a menu of its own, so that refreshButton can switch one off without the other.
    const RefPtr<Menu> menu = Menu::create();
    const Handler handler = [clicked = std::move(clicked)](Ref*) { clicked(); };
    makeButton(mainNode_, name, menu, createMenuCallBack(type, handler, true), true, false);
    return menu;
}

void CollectionTabLayer::refreshButton() {
    // The open tab's own button is off, and both are off while the page is disabled.
    mainTabMenu_->setEnabled(getEnabled() && !mainTab_);
    eventTabMenu_->setEnabled(getEnabled() && mainTab_);
    mainNode_->getNode(kMainTab)->setVisibleLayerOnly("tab_honpen_n", mainTab_);
    mainNode_->getNode(kEventTab)->setVisibleLayerOnly("tab_event_n", !mainTab_);
    mainNode_->setVisible("tab_honpen_off", false);
    mainNode_->setVisible("tab_event_off", false);
}

void CollectionTabLayer::showTab(bool mainTab) {
    if (mainTab == mainTab_) return;
    // Swaps the two positions while the old list still exists. If the main list is at 300 and the
    // event list was left at 120, 300 is stored and 120 is applied to the new list. A tab not
    // opened before starts at 0.
    const float scroll = std::exchange(otherTabScroll_, getListScroll());
    mainTab_ = mainTab;
    showList();
    setListScroll(scroll);
    refreshButton();
}

void CollectionTabLayer::setEnabled(bool enabled) {
    // The base goes first because refreshButton reads getEnabled.
    CollectionBaseLayer::setEnabled(enabled);
    refreshButton();
}

void CollectionTabLayer::setVisible(bool visible) {
    CollectionBaseLayer::setVisible(visible);
    if (listView_) listView_->setVisible(visible);
}

void CollectionTabLayer::onBackBtnClicked() {
    setListEnabled(false);
    PageParts::dispatchAfter(this, 0.3f, Events::kCollectionShowTop);
}
