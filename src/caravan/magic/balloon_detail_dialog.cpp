/*
 * Shows one magic in a dialog and turns its buttons into server calls or events for the stage.
 * What is shown depends on three things: whether the magic has just arrived, whether it is the one
 * charging, and whether it belongs to a key item. The same filling code runs for the live panel on
 * opening and for the exit panel on closing, while a timer keeps the time left up to date.
 * BalloonDataLayer wraps the dialog of the charging magic and can slide it into view.
 */
#include "caravan/magic/balloon_detail_dialog.h"

#include "caravan/common.h"
#include "caravan/magic/magic_likes.h"
#include "rules/caravan.h"
#include "ui/draw_manager.h"
#include "ui/layers/dialog.h"

#include <algorithm>

using namespace Caravan;

namespace {

constexpr const char* kCountdown = "countdown";
constexpr const char* kTextArea = "puw_l";

} // namespace

bool BalloonDetailDialog::initWithBalloonId(int balloonId) {
    const BalloonData* balloon = balloons()->getBalloonData(balloonId);
    const BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
    if (!balloon || !init(CARAVAN_UI_BALLOON_DATA) || !mainNode_) return false;
    setName("balloon_dialog");
    balloonId_ = balloonId;
    // Fixed for the life of the dialog, unlike isCharging(), which asks the manager each time.
    selecting_ = balloon->getStatus() == BalloonData::ARRIVED;
    keyItemBalloon_ = info && info->getBalloonType() == BalloonManager::MISSION_BALLOON;
    setEnterFinishEnabled(false);

    appear();
    // The order matters: the panel is filled first, createMenuItems then records which buttons are
    // offered, setButtonVisible hides the rest by that record, and setButtonEnabled locks some of
    // those that remain.
    showBalloonDetail(livePanel());
    createMenuItems();
    setButtonVisible(livePanel());
    setButtonEnabled();
    schedule([this](float dt) { update(dt); }, 0.1f, kCountdown);
    return true;
}

void BalloonDetailDialog::onEnterTransitionDidFinish() {
    CaravanUILayer::onEnterTransitionDidFinish();
    // The lesson on likes starts only for a magic that has favourites, and only while it hasn't
    // been given yet.
    const bool hasFavourites = MagicLikes::kindOf(balloons()->getBalloonInfo(balloonId_)) == MagicLikes::kWeak;
    if (hasFavourites && !isLessonGiven(STEP_BALLOON_LIKES))
        Stage::dispatch(Events::kProceedTutorial, STEP_BALLOON_LIKES);
}

bool BalloonDetailDialog::isCharging() const { return balloonId_ == balloons()->getAppearBalloonId(); }

void BalloonDetailDialog::update(float) {
    // There is no label when the magic has no time to show. When there is one, icon_ is set too,
    // because showTimeLeft reads the icon to make it.
    if (timeLabel_) timeLabel_->setString(icon_->getLeftTimeStr());
    if (!balloons()->hasEnded(balloonId_)) return;
    if (timeLabel_) timeLabel_->setString("00:00");
    lockEnded();
    // Once the time is over nothing more can change, so the countdown stops itself after locking
    // the buttons.
    unschedule(kCountdown);
}

void BalloonDetailDialog::lockEnded() {
    // The close button isn't among these, so the player can still leave, and closing then reports
    // the timeout.
    for (const char* button : {kGiveUp, kCharge, kChange}) setPanelButtonEnabled(button, false);
}

// ---- what it shows --------------------------------------------------------------------------------------------------

void BalloonDetailDialog::showBalloonDetail(NodeHandle panel) {
    // Runs once per panel. The second run replaces icon_ and timeLabel_, which from then on refer
    // to the exit panel's nodes.
    const BalloonData* balloon = balloons()->getBalloonData(balloonId_);
    BalloonInfo* info = balloons()->getBalloonInfo(balloonId_);
    if (!balloon || !info) return;

    panel->setVisible("title_magicstart", selecting_);
    panel->setVisible("title_magicdetail", !selecting_);
    panel->setVisible("parts_new3", selecting_);
    panel->setVisible("parts_chargenow", isCharging());
    panel->setVisible("pokk_magic1", isCharging());
    panel->setVisible("pokk_magic2", !isCharging());
    addText(panel->getCCNode("dot_circle2"), info->getCaption(), 22, kTextColor, Anchor::kMiddle, {237, 20});
    showCharge(panel, info, balloon);
    showTimeLeft(panel);
    createPropertyItem(panel, info);
    setDetailText(panel);
}

void BalloonDetailDialog::showCharge(NodeHandle panel, BalloonInfo* info, const BalloonData* balloon) {
    const float percent = MagicIcon::chargeOf(balloon);
    icon_ = MagicIcon::createWithBalloonInfo(info);
    icon_->setPosition(5, 5);
    // Here the icon is only a picture: it takes no presses, and its own time is hidden because the
    // dialog shows the time on a separate plate.
    icon_->setMenuEnabled(false);
    icon_->setTimeVisible(false);
    icon_->setPercentage(percent);
    if (Node* holder = panel->getCCNode("karalayer")) holder->addChild(icon_);

    Node* cloud = panel->getCCNode("panel_cloud1");
    // The fraction is cut off, not rounded: 99.9 is shown as 99, so 100 appears only when the
    // charge is really full.
    Label* number = DrawManager::getInstance()->createBMLabel(std::to_string(int(percent)), "fonts/dpfont_01.fnt");
    if (!cloud || !number) return;
    number->setAnchorPoint(Anchor::kBottomRight);
    number->setColor(kTextColor);
    number->setScale(1.4f);
    number->setPosition(175, 12);
    cloud->addChild(number, 1);
    static constexpr Color4B kEdgeOfDigits{13, 7, 44}; // the font's own edge under kTextColor
    addText(cloud, "％", 60, kTextColor, Anchor::kBottomLeft, {180, 16})->enableOutline(kEdgeOfDigits, 4);
}

void BalloonDetailDialog::showTimeLeft(NodeHandle panel) {
    // An empty string means no time to show: both plates are hidden and no label is made.
    // Otherwise exactly one plate is visible, chosen by the icon's mission flag.
    const std::string left = icon_->getLeftTimeStr();
    panel->setVisible("cvn_time_m", !left.empty() && icon_->getMissionFlg());
    panel->setVisible("cvn_time", !left.empty() && !icon_->getMissionFlg());
    Node* plate = panel->getCCNode(icon_->getMissionFlg() ? "cvn_time_m" : "cvn_time");
    timeLabel_ = left.empty() ? nullptr : addText(plate, left, 18, kWhite, Anchor::kBottom, {55, -9});
}

void BalloonDetailDialog::createPropertyItem(NodeHandle panel, const BalloonInfo* info) {
    panel->setVisible("good_set", MagicLikes::kindOf(info) == MagicLikes::kWeak);
    panel->setVisible("only_set", MagicLikes::kindOf(info) == MagicLikes::kVital);
    // Names are stacked downwards, 32 units apart: 360, 328, 296 and so on.
    float y = 360;
    for (const std::string& name : MagicLikes::listForDialog(info)) {
        addText(panel->getCCNode(kTextArea), "・" + name, 22, kViolet, Anchor::kBottomLeft, {30, y});
        y -= 32;
    }
}

void BalloonDetailDialog::setDetailText(NodeHandle panel) {
    // Only a newly arrived magic can find the list full. onOkBtnClicked reads this flag, so it
    // must be set before the button can be pressed.
    listFull_ = selecting_ && balloons()->getDispOrderBalloonIdList().size() >= rules::kMostBalloons;
    if (!selecting_) return;
    Node* area = panel->getCCNode(kTextArea);
    addText(area, "ポッケルが新しい魔法をチャージするよ！", 22, kTextColor, Anchor::kTop, {294, 275});
    if (!listFull_) return;
    // The leading line break leaves the first line to the sentence added above, which shares this
    // area.
    const char* note = "\n※これ以上魔法をチャージできません。\n　入れ替える魔法を選んでください。";
    addText(area, note, 22, kViolet, Anchor::kTopLeft, {95, 270})->setLineHeight(36);
}

// ---- its buttons ----------------------------------------------------------------------------------------------------

void BalloonDetailDialog::offer(const char* button, BUTTON_TYPE type, std::function<void()> clicked) {
    // Only the pointer is stored, so the name must outlive the dialog, as the string constants do.
    offered_.push_back(button);
    addPanelButton(button, type, std::move(clicked));
}

// A key's magic can be neither refused nor given up.
void BalloonDetailDialog::createMenuItems() {
    if (selecting_) {
        // The large buttons are used where they have the row to themselves or nearly so; the key
        // item's cancel is still offered, but setButtonEnabled locks it.
        offer(keyItemBalloon_ ? kLargeOk : kOk, BUTTON_DECIDE, [this] { onOkBtnClicked(); });
        return offer(kCancel, BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    }
    offer(keyItemBalloon_ ? kClose : kLargeClose, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    if (!keyItemBalloon_) offer(kGiveUp, BUTTON_DECIDE, [this] { onGiveUpBtnClicked(); });
    // The magic that is charging can be exchanged for another; one that is waiting can be made the
    // charging one.
    if (isCharging()) offer(kChange, BUTTON_DECIDE, [this] { onReplaceBtnClicked(); });
    else offer(kCharge, BUTTON_DECIDE, [this] { onChargeBtnClicked(); });
}

void BalloonDetailDialog::setButtonVisible(NodeHandle panel) {
    for (const std::string_view button : {kOk, kLargeOk, kCancel, kClose, kLargeClose, kGiveUp, kCharge, kChange,
                                          "b_cancel_l_set", "b_left_p_set", "b_right_p_set"}) {
        // The search compares the text of the names, not their addresses. A button in this list
        // that wasn't offered is hidden, including the layout's arrows.
        panel->setVisible(std::string(button), std::ranges::find(offered_, button) != offered_.end());
    }
    // A key item's magic has no give-up button, so charge or change moves down beside the small
    // close button.
    if (!keyItemBalloon_) return;
    moveToBottomRow(panel, kCharge);
    moveToBottomRow(panel, kChange);
}

// The node is held in place rather than its key frames changed, which all dialogs share.
void BalloonDetailDialog::moveToBottomRow(NodeHandle panel, const char* button) {
    const NodeHandle node = panel->getNode(button);
    const Node* row = panel->getCCNode(kClose);
    if (!node->getCCNode() || !row) return;
    node->getCCNode()->setPositionY(row->getPositionY());
    // Without this flag the panel's animation would set the position again and undo the move.
    node->setIgnorAnimationFlag(FlashMotion::FLNode::kKeepPosition);
}

void BalloonDetailDialog::setButtonEnabled() {
    if (selecting_ && keyItemBalloon_) setPanelButtonEnabled(kCancel, false);
    // An exchange needs at least one held magic to exchange with.
    if (!balloons()->getBalloonDataByStatus(BalloonData::HELD)) setPanelButtonEnabled(kChange, false);
}

// It never looks locked: the lesson that holds it back names it.
void BalloonDetailDialog::setOKButtonEnabled(bool enabled) {
    setPanelButtonEnabled(kLargeOk, enabled);
    // The tap layer is shown whatever enabled says, on the panels that fillPanels visits.
    fillPanels([](NodeHandle panel) { panel->getNode(kLargeOk)->setVisibleLayerOnly(ButtonLook::kTap, true); });
}

void BalloonDetailDialog::onOkBtnClicked() {
    runAfter(this, kButtonDelay, [this] {
        // With a full list nothing is sent to the server yet: the event asks for a magic to be
        // replaced. Otherwise the new one is selected at once.
        if (listFull_) Stage::dispatch(Events::kChangeMagic, balloonId_);
        else balloons()->callSelectBalloonAPI(balloonId_, 0);
    });
}

void BalloonDetailDialog::onCancelBtnClicked() {
    runAfter(this, kButtonDelay, [this] { balloons()->callCancelBalloonAPI(balloonId_); });
}

void BalloonDetailDialog::onReplaceBtnClicked() {
    // The same event as for a full list, here sent from a magic that is already charging.
    runAfter(this, kButtonDelay, [this] { Stage::dispatch(Events::kChangeMagic, balloonId_); });
}

void BalloonDetailDialog::onChargeBtnClicked() {
    // Swapping loses the love gathered so far, so the event is sent only after the player agrees.
    ask("チャージ中の魔法と\n入れ替えてもよろしいですか？\n"
        "<color=F73170>※今までチャージした愛情はリセットされます。</color>",
        [this] { Stage::dispatch(Events::kChangeMainBalloon, balloonId_); });
}

void BalloonDetailDialog::onGiveUpBtnClicked() {
    ask(isCharging() ? "チャージ中の魔法を\nあきらめますか？" : "この魔法をあきらめますか？",
        [this] { balloons()->callCancelBalloonAPI(balloonId_); });
}

void BalloonDetailDialog::ask(const std::string& question, std::function<void()> agreed) {
    // The question and the action are copied into the callback, since it runs after this function
    // has returned.
    runAfter(this, kButtonDelay, [this, question, agreed] {
        Dialog* dialog = Dialog::create(question, DIALOG_OK_CANCEL);
        // No dialog means no answer that could go on from here, so touches are given back at once.
        if (!dialog) return Stage::dispatch(Events::kTouchEnable);
        dialog->setModalMode(true);
        dialog->buttonCallback = [agreed](Dialog::BUTTONTYPE button) {
            // Any other answer just drops the action; nothing is sent.
            if (button == Dialog::YES_OK) agreed();
        };
        addChild(dialog, 1);
    });
}

void BalloonDetailDialog::onCloseBtnClicked() {
    // Stopped first, so that the countdown doesn't rewrite the label or lock buttons while the
    // dialog is leaving.
    unschedule(kCountdown);
    showBalloonDetail(exitPanel());
    setButtonVisible(exitPanel());
    leave([this] {
        // Removal from the parent may drop the last reference. This one keeps the dialog alive
        // until balloonId_ has been read and the event sent.
        const RefPtr<Node> self = this;
        removeFromParent();
        // A magic whose time ran out while the dialog was open is reported here, in place of the
        // plain resume.
        if (balloons()->hasEnded(balloonId_)) Stage::dispatch(Events::kTimeoutBalloon, balloonId_);
        else Stage::dispatch(Events::kCaravanResume);
    });
}

// ---- BalloonDataLayer -----------------------------------------------------------------------------------------------

bool BalloonDataLayer::initWithBalloonId(int balloonId) {
    if (!BaseLayer::init()) return false;
    balloonId_ = balloonId;
    const int charging = balloons()->getAppearBalloonId();
    dialog_ = BalloonDetailDialog::createWithBalloonId(charging);
    // Having no charging magic isn't a failure: the layer is still created, just empty, and
    // changeBalloon allows for that.
    if (!dialog_) return true;
    // Any other id, 0 included, puts the dialog one screen width to the right.
    dialog_->setPositionX(balloonId == charging ? 0 : kScreenWidth);
    addChild(dialog_);
    return true;
}

void BalloonDataLayer::changeBalloon() {
    // Taking over the charging magic's id after the slide keeps a later call from moving the
    // dialog a second time.
    if (balloonId_ == 0 && dialog_) {
        dialog_->runAction(EaseInOut::create(MoveBy::create(0.7f, Vec2(-kScreenWidth, 0)), 2));
        balloonId_ = balloons()->getAppearBalloonId();
    }
    // Touches come back after half a second whether or not anything slid.
    runAfter(this, 0.5f, [] { Stage::dispatch(Events::kTouchEnable); });
}
