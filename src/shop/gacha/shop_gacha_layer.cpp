/*
 * Shows one gacha at a time and turns between them in a ring. gachas_ is filled once in init and
 * index_ says which one is shown; each change of index_ is followed by refresh, which redraws
 * labels, price, board and button states from it. Arrows and swipes meet in changeGachaIndex,
 * which slides the old board out and the new one in. The board is found by its tag alone, so the
 * tag has to move from the old board to the new one at the right moment.
 */
#include "shop/gacha/shop_gacha_layer.h"

#include "engine/engine.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "shop/gacha/gacha_check.h"
#include "ui/placing.h"
#include "ui/run_after.h"

#include <algorithm>
#include <cmath>

using namespace Shop;

namespace {

constexpr const char* kLeftButton = "b_left_p_set";
constexpr const char* kRightButton = "b_right_p_set";
constexpr const char* kContentsButton = "b_nakami1_set";
constexpr const char* kDrawButton = "b_mawasu_set";

// The tags let refresh find and remove what it placed the last time. Anything added to these nodes
// without one would pile up.
enum Tag { kBoardTag = 0, kNameTag = 2, kPriceTag = 3, kMessageTag = 4 };
constexpr int kBoardZ = 2;
const Vec2 kBoardPlace{313, 606};
constexpr float kSlideWay = 600, kSlideTime = 0.4f, kSwipeLength = 128, kButtonDelay = 0.3f;
// Serves both as the step of the index and as the sign of the slide: with kNext the old board
// leaves to the left.
constexpr int kPrevious = -1, kNext = 1;

void removeTagged(Node* parent, Tag tag) {
    if (parent) Stage::remove(parent->getChildByTag(tag));
}

} // namespace

bool ShopGachaLayer::init(const RecordMap<GachaInfo>* gachas, int gachaId) {
    if (!ShopBaseLayer::init(SHOP_GACHA_TOP)) return false;
    // The list must be filled before the buttons, which depend on its size, and before the first
    // gacha is looked up.
    checkAvailableGachaIdList(*gachas);
    createMenuItems();
    showGachaDetail(gachaId);
    setTouchEnabled(true);
    // The page listens for swipes but leaves the touches to other listeners as well.
    touchListener_->setSwallowTouches(false);
    return true;
}

void ShopGachaLayer::checkAvailableGachaIdList(const RecordMap<GachaInfo>& gachas) {
    for (const auto& [id, gacha] : gachas) gachas_.push_back(gacha);
}

// ---- buttons --------------------------------------------------------------------------------------------------------

void ShopGachaLayer::createMenuItems() {
    // With one gacha or none there is nothing to turn to, so the arrows are hidden. onTouchBegan
    // refuses swipes for the same reason.
    if (gachas_.size() > 1) {
        addDelayedButton(kLeftButton, BUTTON_LEFT, [this] { onLeftBtnClicked(); });
        addDelayedButton(kRightButton, BUTTON_RIGHT, [this] { onRightBtnClicked(); });
    } else {
        setVisibleInPanels(kLeftButton, false);
        setVisibleInPanels(kRightButton, false);
    }
    addDelayedButton(kContentsButton, BUTTON_GACHA_CONTENTS, [this] { onNakamiBtnClicked(); });
    // Not a delayed button: onMawasuBtnClicked judges at the press and makes the delay itself.
    addPanelButton(kDrawButton, BUTTON_DECIDE, [this] { onMawasuBtnClicked(); });
    addPanelButton("b_cancel_set", BUTTON_CANCEL, [this] { onCloseBtnClicked(); });
}

void ShopGachaLayer::addDelayedButton(const char* name, BUTTON_TYPE type, std::function<void()> action) {
    addPanelButton(name, type, [this, action = std::move(action)] { runAfter(this, kButtonDelay, action); });
}

void ShopGachaLayer::onLeftBtnClicked() { turnByArrow(kPrevious); }
void ShopGachaLayer::onRightBtnClicked() { turnByArrow(kNext); }

void ShopGachaLayer::turnByArrow(int step) {
    changeGachaIndex(step);
    Stage::dispatch(Events::kTouchEnable);
}

// refresh disables this button while there is no gacha, so the pointer isn't null here.
void ShopGachaLayer::onNakamiBtnClicked() { Stage::dispatch(Events::kShopShowGachaContents, getGacha()->getGachaId()); }

void ShopGachaLayer::onCloseBtnClicked() {
    leave([] { Stage::dispatch(Events::kShopShowTop); });
}

// Gacha and verdict are both taken at the press. A page turned during the 0.3 seconds therefore
// doesn't change which gacha the answer is about.
void ShopGachaLayer::onMawasuBtnClicked() {
    const RefPtr<GachaInfo> gacha = getGacha();
    runAfter(this, kButtonDelay, [gacha, verdict = GachaCheck::judge(gacha)] { GachaCheck::tell(verdict, gacha); });
}

// ---- the gacha shown ------------------------------------------------------------------------------------------------

GachaInfo* ShopGachaLayer::getGacha() const { return gachas_.empty() ? nullptr : gachas_[index_].get(); }

// With the ids 11, 12 and 13 in the list, 12 gives 1 and an unknown 99 gives 0. An id of 0 keeps
// the present place, which is also 0 when the page opens.
int ShopGachaLayer::gachaIdToIndex(int gachaId) const {
    if (gachaId == 0) return index_;
    const auto found = std::ranges::find(gachas_, gachaId, [](const auto& gacha) { return gacha->getGachaId(); });
    return found == gachas_.end() ? 0 : static_cast<int>(found - gachas_.begin());
}

void ShopGachaLayer::showGachaDetail(int gachaId) {
    index_ = gachaIdToIndex(gachaId);
    refresh();
}

// Can be called at any time, as it replaces what it drew before. With no gacha at all it only
// disables the two buttons and hides the price marks.
void ShopGachaLayer::refresh() {
    GachaInfo* gacha = getGacha();
    const bool mayDraw = doesOpen(gacha) && !GachaCheck::doesComplete(gacha);
    setPanelButtonEnabled(kContentsButton, gacha != nullptr);
    setPanelButtonEnabled(kDrawButton, mayDraw);
    // Hidden first, because setGachaInfo shows a mark only for a gacha that still can be drawn.
    for (const char* mark : {"parts_jem2", "parts_charin"}) setVisibleInPanels(mark, false);
    if (gacha) fillPanels([&](NodeHandle panel) { setGachaInfo(panel, gacha, !mayDraw); });
}

void ShopGachaLayer::setGachaInfo(NodeHandle panel, GachaInfo* gacha, bool complete) {
    Node* frame = panel->getCCNode("puw_ll");
    Node* band = panel->getCCNode("dot_violet1");
    // All three go, whichever are drawn next: a completed gacha has a message but no price, any
    // other has a price but no message.
    removeTagged(frame, kNameTag);
    removeTagged(frame, kPriceTag);
    removeTagged(band, kMessageTag);

    createBoardSprite(panel, gacha);
    placeTaggedLabel(frame, gacha->getName(), 30, kTextColor, Anchor::kBottomLeft, Vec2(30, 836))->setTag(kNameTag);
    if (complete) {
        Label* message =
            placeTaggedLabel(band, GachaCheck::kCompleteMessage, 22, kTextColor, Anchor::kBottom, Vec2(274.5f, 10));
        message->setHorizontalAlignment(TextHAlignment::LEFT);
        message->setLineHeight(28);
        // Ends here, so a completed gacha shows neither price nor mark.
        return message->setTag(kMessageTag);
    }
    const Price price = priceOf(gacha);
    showPriceMark(panel, price);
    placeTaggedLabel(frame, std::to_string(price.amount), 34, kPink, Anchor::kBottom, Vec2(320, 125))
        ->setTag(kPriceTag);
}

void ShopGachaLayer::createBoardSprite(NodeHandle panel, GachaInfo* gacha) {
    Node* frame = panel->getCCNode("puw_ll");
    if (!frame) return;
    // Removes whatever carries the board's tag. A board that is still sliding out escapes this
    // only because changeGachaIndex took its tag away.
    removeTagged(frame, kBoardTag);
    Sprite* board = ShopImageSprite::create(gacha->getBoardImgFile(), true);
    board->setPosition(kBoardPlace);
    frame->addChild(board, kBoardZ, kBoardTag);
}

Node* ShopGachaLayer::getBoard() const {
    const Node* frame = livePanel()->getCCNode("puw_ll");
    return frame ? frame->getChildByTag(kBoardTag) : nullptr;
}

// ---- turning --------------------------------------------------------------------------------------------------------

void ShopGachaLayer::changeGachaIndex(int step) {
    const int count = static_cast<int>(gachas_.size());
    const float way = kSlideWay * static_cast<float>(step);
    if (Node* leaving = getBoard()) {
        // Without its tag the old board survives refresh, and the second getBoard() finds the new
        // one. It removes itself when it has faded out.
        leaving->setTag(kNoTag);
        // Stops a slide still running, or the way back that onTouchEnded has just started.
        leaving->stopAllActions();
        leaving->runAction(MoveBy::create(kSlideTime, Vec2(-way, 0)));
        leaving->runAction(Sequence::create(FadeOut::create(kSlideTime), RemoveSelf::create()));
    }
    // Adding the count keeps the sum from going negative: from 0 back among three is (0 - 1 + 3) %
    // 3 = 2, and from 2 onward is 0.
    index_ = (index_ + step + count) % count;
    refresh();
    if (Node* coming = getBoard()) {
        // refresh has put the new board in its final place, so it is first moved to the side
        // opposite to the one the old board leaves by.
        coming->setPositionX(way);
        coming->setOpacity(0);
        coming->runAction(MoveTo::create(kSlideTime, kBoardPlace));
        coming->runAction(FadeIn::create(kSlideTime));
    }
}

bool ShopGachaLayer::onTouchBegan(Touch* touch, Event*) {
    // One finger turns at a time. Asking isOver() as well lets a new swipe begin even if the end
    // of the last one never arrived here.
    if (!isVisible() || gachas_.size() < 2 || (swipe_ && !swipe_->isOver())) return false;
    swipe_ = touch;
    return true;
}

void ShopGachaLayer::onTouchMoved(Touch* touch, Event*) {
    Node* board = getBoard();
    if (!board) return;
    // The finger takes over from a running slide, which could have left the board half faded;
    // hence the full opacity.
    board->stopAllActions();
    board->setOpacity(255);
    board->setPositionX(kBoardPlace.x + touch->getLocation().x - touch->getStartLocation().x);
}

void ShopGachaLayer::onTouchEnded(Touch* touch, Event* event) {
    // Ends the swipe and sends the board back. If the swipe was long enough, changeGachaIndex then
    // stops that way back.
    onTouchCancelled(touch, event);
    AudioManager::getInstance()->playSe(SE_TURN_PAGE);
    const float way = touch->getLocation().x - touch->getStartLocation().x;
    // A finger moved 150 to the right brings the previous gacha and 150 to the left the next. With
    // 100 the board only returns.
    if (std::abs(way) >= kSwipeLength) changeGachaIndex(way > 0 ? kPrevious : kNext);
}

void ShopGachaLayer::onTouchCancelled(Touch*, Event*) {
    swipe_ = nullptr;
    Node* board = getBoard();
    const bool rests = board && board->getNumberOfRunningActions() == 0; // two moves would add up
    if (rests) board->runAction(MoveTo::create(kSlideTime, kBoardPlace));
}
