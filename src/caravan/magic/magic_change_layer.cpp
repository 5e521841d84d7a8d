/*
 * Asks whether the tapped magic shall take the place of the charging one, and reports the answer
 * through stage events. MagicChangeLayer holds the balloon's id and a shade; the dialog inside it
 * offers the buttons and, on a yes, casts its parent back to that layer to send
 * kChangeMainBalloon. For the magic that began the change it offers nothing but closing.
 */
#include "caravan/magic/magic_change_layer.h"

#include "caravan/common.h"

using namespace Caravan;

bool MagicChangeLayer::init(bool otherBalloon, int balloonId) {
    // Made before anything is added, so that an unknown balloon makes init() fail early.
    Node* dialog = MagicChangeDialog::create(otherBalloon, balloonId);
    if (!dialog || !Layer::init()) return false;
    balloonId_ = balloonId;
    addChild(ShadeLayer::create(0, true), -1);
    addChild(dialog);
    return true;
}

void MagicChangeLayer::changeMagic() { Stage::dispatch(Events::kChangeMainBalloon, balloonId_); }

bool MagicChangeDialog::init(bool otherBalloon, int balloonId) {
    otherBalloon_ = otherBalloon;
    return initWithBalloonId(balloonId);
}

void MagicChangeDialog::createMenuItems() {
    if (!otherBalloon_) return offer(kLargeClose, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    offer(kChange, BUTTON_DECIDE, [this] { onReplaceBtnClicked(); });
    offer(kCancel, BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
}

void MagicChangeDialog::setButtonVisible(NodeHandle panel) {
    BalloonDetailDialog::setButtonVisible(panel);
    moveToBottomRow(panel, kChange);
}

void MagicChangeDialog::setDetailText(NodeHandle panel) {
    if (!otherBalloon_) return;
    Node* area = panel->getCCNode("puw_l");
    addText(area, "チャージ中の魔法と\n入れ替えてもよろしいですか？", 22, kTextColor, Anchor::kTop, {294, 275})
        ->setLineHeight(40);
    addText(area, "※今までチャージした愛情はリセットされます。", 22, kPink, Anchor::kTop, {294, 195})
        ->setLineHeight(40);
}

void MagicChangeDialog::onReplaceBtnClicked() {
    runAfter(this, kButtonDelay, [this] {
        if (auto* layer = dynamic_cast<MagicChangeLayer*>(getParent())) layer->changeMagic();
    });
}

void MagicChangeDialog::onCancelBtnClicked() {
    runAfter(this, kButtonDelay, [] { Stage::dispatch(Events::kCaravanResume); });
}

// Another magic may be tapped.
void MagicChangeDialog::onCloseBtnClicked() {
    // Removing the parent takes this dialog along. Unlike cancelling, this doesn't resume the
    // caravan.
    runAfter(this, kButtonDelay, [this] {
        Stage::remove(getParent());
        Stage::dispatch(Events::kTouchEnable);
    });
}
