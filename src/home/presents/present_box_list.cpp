/*
 * Turns the presents into rows and asks the home for more when the player pushes past the end. The
 * list makes one row for each entry of the map, and a row reads its present once for picture,
 * name, reason and expiry. Pressing a row's button goes through askForPresent(), which sends the
 * receive id as an event after a short delay. Nothing is taken out of the list here: the list only
 * shows the map it was created with.
 */
#include "home/presents/present_box_list.h"

#include "engine/engine.h"
#include "game_ui/goods/reward_look.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "ui/list/nothing_here.h"
#include "ui/placing.h"

#include <ranges>

namespace {

constexpr float kPressTime = 0.2f;

constexpr int kRowHeight = 174;
constexpr int kInset = 10;     // left of the rows, and above the first
constexpr int kSpareRoom = 60; // the list is that much longer than its rows

std::string describe(const ReceiveItemData& present) {
    const int type = present.getItemType(), count = present.getItemCnt();
    const std::string name = RewardLook::getPresentName(type, present.getItemId());
    // Without a name the line stays blank, instead of showing empty brackets or a bare count.
    if (name.empty()) return "";
    switch (type) {
    case rules::kCard: return formatText("ネタカード「%s」", name.c_str());
    case rules::kTenant: return formatText("テナント「%s」", name.c_str());
    case rules::kDeco: return formatText("デコ「%s」 %d個", name.c_str(), count);
    // Cards and tenants are named without a number. What falls through to here gets its count
    // followed by the unit for its type.
    default: return formatText("%s %d%s", name.c_str(), count, RewardLook::getUnit(type));
    }
}

std::string describeExpiry(int64_t seconds) {
    const std::tm time = Clock::local(seconds);
    // tm_mon counts from 0, hence the + 1. March 5th at 9:07 gives " 3/05 09:07", with the month
    // padded by a space and the rest by zeros.
    return formatText("期限 %2d/%02d %02d:%02d", time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min);
}

} // namespace

// On the scene: a page that arrives meanwhile takes the row away.
void askForPresent(int receiveId) {
    // The id is captured by value because the action runs after this function has returned,
    // possibly when the row no longer exists.
    auto* ask = CallFunc::create([receiveId] { Stage::dispatch(Events::kHomeGetPresent, receiveId); });
    Director::getInstance()->getRunningScene()->runAction(Sequence::create(DelayTime::create(kPressTime), ask));
}

// ---- a row ------------------------------------------------------------------------------------------------------

bool PresentBoxListIcon::init(ReceiveItemData* present, XScrollView* list) {
    if (!ListRow::init("image/ui/PresentBox/PresentBoxListItem.xml", list)) return false;
    // Must be set before addPicture() and addTexts(), which read it.
    present_ = present;
    playLayerMotion(ButtonLook::kIdle);
    mainNode_->setVisible("panel_kari", false);
    addPicture();
    addTexts();
    const Handler clicked = [this](Ref*) { onReceiveBtnClicked(); };
    makeButton(mainNode_, "b_get_set", menu_, createMenuCallBack(BUTTON_DECIDE, clicked, false), true, true);
    return true;
}

void PresentBoxListIcon::addPicture() {
    Sprite* picture = RewardLook::createPresentPicture(present_->getItemType(), present_->getItemId());
    // A present without a picture still gets its texts and its button.
    if (!picture) return;
    RewardLook::fitInto(picture, Size(110, 110));
    picture->setAnchorPoint(Anchor::kMiddle);
    picture->setPosition(70, 1046);
    addChild(picture);
}

void PresentBoxListIcon::addTexts() {
    placeLabel(this, describe(*present_), 18, kPink, Anchor::kBottomLeft, Vec2(140, 1076));
    // Shares its point with the name above: the name is anchored at its bottom and grows upwards,
    // the reason at its top and grows downwards. A reason of several lines thus never runs into
    // the name.
    Label* reason = placeLabel(this, present_->getReason(), 18, kTextColor, Anchor::kTopLeft, Vec2(140, 1076));
    reason->setWidth(400);
    reason->setLineHeight(20);
    placeLabel(this, describeExpiry(present_->getLimitDt()), 18, kTextColor, Anchor::kBottomLeft, Vec2(140, 966));
}

// ---- the list ---------------------------------------------------------------------------------------------------

bool PresentBoxListView::init(const PresentMap* presents) {
    // Comes before the base init(), because getListItemCnt() answers 0 as long as the map is null.
    presents_ = presents;
    itemMargin_ = kInset;
    scrollBarX_ = 562;
    return BaseListView::init(kViewHeight, kRowHeight);
}

bool PresentBoxListView::createScrollView() {
    const int height = itemCount_ * kRowHeight + kSpareRoom;
    // Three rows need 3 * 174 + 60 = 582 and fit into the view of 728. Four need 756, so the
    // second argument is true from there on.
    return BaseListView::createScrollView(height, height > kViewHeight);
}

void PresentBoxListView::createListItems() {
    if (itemCount_ == 0) {
        placeLabel(this, "プレゼントがありません。", 24, kTextColor, Anchor::kBottom, Vec2(315, 310));
        placeFrame(this, kNothingHere, Vec2(315, 350), Anchor::kBottom);
        return;
    }
    int rows = 0;
    // The map is ordered by receive id, so walking it backwards puts the highest id on top.
    for (const auto& [receiveId, present] : *presents_ | std::views::reverse) {
        addRow(PresentBoxListIcon::create(present, this), kInset);
        // Separators stand between rows, so none follows the last: three rows get two.
        if (++rows < itemCount_) addSeparator(rows);
    }
}

void PresentBoxListView::addSeparator(int rowsAbove) {
    Sprite* dots = Sprite::createWithSpriteFrameName("dot_green1.png");
    if (!dots) return;
    dots->setAnchorPoint(Anchor::kBottomLeft);
    // Measured down from the top of the view. Under the first row this is 728 - 10 - 174 - 4 =
    // 540, and under the fifth it is already negative, at -156.
    dots->setPosition(kInset + 5, kViewHeight - kInset - rowsAbove * kRowHeight - 4);
    container_->addChild(dots);
}

void PresentBoxListView::onTouchEnded(Touch* touch, Event* event) {
    if (modifyPosition()) Stage::dispatch(Events::kHomeAddPresentList);
    BaseListView::onTouchEnded(touch, event);
}

// The wheel can't pull the list past its end: it stops there, and the next turn asks.
bool PresentBoxListView::onWheel(Vec2 place, float steps) {
    // Taken before the base class moves the list. An unchanged position afterwards means that the
    // end had been reached before this turn, so a turn that still moves the list a little doesn't
    // ask.
    const float before = getScrollPosY();
    if (!BaseListView::onWheel(place, steps)) return false;
    const bool turnsOnAtEnd = getDirection() == VERTICAL && steps < 0 && getScrollPosY() == before;
    if (turnsOnAtEnd) Stage::dispatch(Events::kHomeAddPresentList);
    return true;
}
