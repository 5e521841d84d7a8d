/*
 * Builds a vertical list in a scroll view and tends it each frame. `init` asks for the item count,
 * turns it into a content height, makes a container of that height and only then has it filled, so
 * whatever getListItemCnt and createListItems read must be ready before `init`. After that
 * `update` places the scroll bar and rests the menu's buttons near the edges, going by the
 * container's position and by the touch and wheel state that the handlers leave behind.
 */
#include "ui/list/base_list_view.h"

#include "engine/control/menu_item.h"
#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/list/nothing_here.h"
#include "ui/look.h"
#include "ui/placing.h"

namespace {
constexpr float kBarMargin = 15;  // between the bar's ends and the view's
constexpr float kButtonEdge = 20; // a button's middle must lie further inside than this
constexpr float kWheelTime = 0.5f;
}

bool ListRow::init(const std::string& layout, XScrollView* list) {
    if (!BaseLayer::init() || !playLayout(layout)) return false;
    setEnterFinishEnabled(false); // whether the screen may be touched is the page's affair
    // The base layer's menu and the row's are one, so buttons put into menu_ pass their drags on
    // to the list.
    menu_ = buttons_ = ScrollViewMenu::create(list);
    return true;
}

// ---- the list ---------------------------------------------------------------------------------------------

bool BaseListView::init(int viewHeight, int itemHeight) {
    viewHeight_ = viewHeight;
    itemHeight_ = itemHeight;
    menu_ = ScrollViewMenu::create(this);
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    menu_->setPosition(0, 0);
    itemCount_ = getListItemCnt();
    const bool created = createScrollView();
    scheduleUpdate();
    return created;
}

bool BaseListView::createScrollView() {
    // Ten items of 100 with a margin of 5 need 1010, so a view of 800 scrolls; seven need 710 and
    // stay put.
    const int contentHeight = 2 * itemMargin_ + itemCount_ * itemHeight_;
    return createScrollView(contentHeight, viewHeight_ < contentHeight);
}

bool BaseListView::createScrollView(int contentHeight, bool canScroll) {
    clearRows();
    if (scrollBar_) std::exchange(scrollBar_, nullptr)->removeFromParent();
    // The bar depends on the height alone, not on `canScroll`: a short page that may be pulled
    // gets none.
    if (viewHeight_ < contentHeight) {
        scrollBar_ = NineSliceSprite::createWithSpriteFrameName("parts_scrollbar.png", Rect(0, 6, 10, 88));
    }
    setDirection(canScroll ? VERTICAL : NOWHERE);

    Sprite* container = EnviromentUtils::createBlankSpriteWithSize(Size(kWidth, contentHeight));
    container->setOpacity(0);
    container->setAnchorPoint(Anchor::kBottomLeft);
    if (!initWithViewRect(Rect(0, 0, kWidth, viewHeight_), container)) return false;
    // addRow needs container_, which initWithViewRect has just set.
    createListItems();
    container->addChild(menu_);
    setPosition(0, 0);
    setTouchable(true);
    if (scrollBar_) {
        scrollBar_->setVisible(false);
        scrollBar_->setPositionX(scrollBarX_);
        addChild(scrollBar_, 1);
    }
    return true;
}

void BaseListView::addRow(ListRow* row, float x) {
    if (!row) return;
    // Counted down from the view's top: with a view of 800, a margin of 5 and items of 100, the
    // third row's top is at 595 and the ninth's at -5.
    const int top = viewHeight_ - itemMargin_ - static_cast<int>(rows_.size()) * itemHeight_;
    row->setPosition(x, top - row->getContentSize().height);
    container_->addChild(row);
    rows_.emplace_back(row);
    row->setTouchRect(menu_->getTouchRect());
    if (!enabled_) row->setEnabled(false);
}

void BaseListView::clearRows() {
    for (const auto& row : std::exchange(rows_, {})) row->removeFromParent();
}

void BaseListView::update(float dt) {
    wheelTime_ -= dt;
    changeScrollBarPosition();
    changeMenuItemEnabled();
}

void BaseListView::changeScrollBarPosition() {
    if (!container_ || !scrollBar_ || !scrollBarVisible_) return;
    const float view = viewHeight_, content = container_->getContentSize().height, y = container_->getPositionY();
    // A view of 800 over a content of 1600 gives a bar of 400.
    const float whole = view * view / content;
    const bool beforeStart = y < 0;
    const bool beyondEnd = y > content - view;
    const bool moves = touching_ || isGliding() || wheelTime_ > 0;
    if (!beforeStart && !beyondEnd && !moves) return scrollBar_->setVisible(false);

    // The bar shrinks towards the end past which the list is pulled.
    float length = whole;
    // With those numbers y 0 puts the bar's foot at 385, its top 15 below the view's; y 800 puts
    // the foot at 15.
    float bottom = kBarMargin + (view - whole - 2 * kBarMargin) * (1 - y / std::max(1.f, content - view));
    if (beforeStart) {
        // Pulled to y -100, it is 300 long and its top stays at 785.
        length = std::max(0.f, whole + y);
        bottom = view - kBarMargin - length;
    } else if (beyondEnd) {
        // At y 900, the 700 left of the content give a length of 350.
        length = std::max(0.f, whole * (content - y) / view);
        bottom = kBarMargin;
    }
    scrollBar_->setVisible(true);
    scrollBar_->setContentSize(Size(scrollBar_->getContentSize().width, length));
    scrollBar_->setAnchorPoint(Anchor::kBottomLeft);
    scrollBar_->setPosition(scrollBarX_, bottom);
}

void BaseListView::changeMenuItemEnabled() {
    if (!container_ || !menu_) return;
    const float y = container_->getPositionY();
    for (auto& child : menu_->getChildren()) {
        if (auto* item = dynamic_cast<MenuItem*>(child.get())) {
            // The menu lies at the container's origin, so the two heights add up to a place in the
            // view. This overwrites the item's enabled state every frame, so a lock set on it from
            // elsewhere doesn't last.
            item->setEnabled(isWellInside(y + item->getPositionY()));
        }
    }
}

// The buttons of a row stay enabled or locked as the row has set them.
bool BaseListView::canReach(const Node* button) const {
    // `update` has already rested or enabled these; a row's button is measured by its middle
    // instead.
    if (button->getParent() == menu_) return true;
    const Size size = button->getContentSize();
    return isWellInside(convertToNodeSpace(button->convertToWorldSpace(Vec2(size.width, size.height) / 2)).y);
}

bool BaseListView::isWellInside(float y) const { return y > kButtonEdge && y < viewHeight_ - kButtonEdge; }

void BaseListView::setEnabled(bool enabled) {
    enabled_ = enabled;
    menu_->setEnabled(enabled);
    for (const auto& row : rows_) row->setEnabled(enabled);
}

void BaseListView::setTouchRect() { setTouchRect(Rect()); }
void BaseListView::setTouchRect(const Rect& rect) {
    menu_->setTouchRect(rect);
    for (const auto& row : rows_) row->setTouchRect(rect);
}

bool BaseListView::onTouchBegan(Touch* touch, Event* event) {
    // Only a touch that the scroll view accepts keeps the bar showing.
    return touching_ = enabled_ && XScrollView::onTouchBegan(touch, event);
}

void BaseListView::onTouchEnded(Touch* touch, Event* event) {
    touching_ = false;
    XScrollView::onTouchEnded(touch, event);
}

void BaseListView::onTouchCancelled(Touch* touch, Event* event) {
    touching_ = false;
    XScrollView::onTouchCancelled(touch, event);
}

bool BaseListView::onWheel(Vec2 place, float steps) {
    if (!enabled_ || !XScrollView::onWheel(place, steps)) return false;
    wheelTime_ = kWheelTime;
    return true;
}

void BaseListView::showNoItemMessage(float xOffset) {
    // Hung in the view and not in the container, so it doesn't scroll; a positive offset moves it
    // left.
    Label* label = DrawManager::getInstance()->createLabel("まだ何もありません。", 30, kTextColor,
                                                           TextHAlignment::CENTER, kFontFile);
    label->setAnchorPoint(Anchor::kMiddle);
    const Size size = getContentSize();
    label->setPosition(size.width / 2 - xOffset, size.height / 2);
    addChild(label);
    placeFrame(this, kNothingHere, label->getPosition() + Vec2(0, 30), Anchor::kBottom);
}

// ---- one long page ------------------------------------------------------------------------------------------

bool BaseListView2::init(int creationBarX, int viewHeight, int contentHeight, Node* content, float scrollBarX) {
    // The base `init` calls both overrides below, so height and content are set before it. The
    // first bar place holds while the list is built, the second is the one that `update` uses
    // later.
    contentHeight_ = contentHeight;
    content_ = content;
    scrollBarX_ = creationBarX;
    const bool created = BaseListView::init(viewHeight, 0);
    scrollBarX_ = scrollBarX;
    return created;
}

bool BaseListView2::createScrollView() { return BaseListView::createScrollView(contentHeight_, true); }

void BaseListView2::createListItems() {
    if (content_) container_->addChild(content_);
}
