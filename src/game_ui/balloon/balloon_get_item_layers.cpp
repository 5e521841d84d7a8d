/*
 * Fills the reward box for three kinds of balloon gift: an item, a story's key and a piece of the
 * chance. The base class's init asks getXMLFileName() for the layout and then calls
 * createMenuItems(), so whatever those two read has to be set before that init runs. endCallback()
 * follows once the arrival animation is over. Closing an item or a key resumes the caravan through
 * resumeCaravanAfter(), while the piece only calls back to its owner.
 */
#include "game_ui/balloon/balloon_get_item_layers.h"

#include "data/sql_handler.h"
#include "engine/action/actions.h"
#include "game_ui/fever.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "rules/condition.h"
#include "rules/item.h"
#include "tutorial/lesson_given.h"
#include "ui/afterimage.h"
#include "ui/look.h"
#include "ui/run_after.h"
#include "ui/screens.h"

namespace {

constexpr float kCloseSeconds = 0.34f;
constexpr const char* kUseButton = "b_tukau_set";

// A layout's message box, in each of its two states.
struct Notice {
    const char* layout;
    const char* arrivingBox;
    const char* waitingBox;
};
// The offer has a second button for closing; the plain layout has one button and also serves the
// piece of the chance. Box names differ between layouts and between states, so they must be taken
// from the same Notice as the layout.
constexpr Notice kOffer{"image/ui/Caravan/BalloonGetItem.xml", "puw_getitem1_set", "puw_getitem1"};
constexpr Notice kPlain{"image/ui/Caravan/BalloonGetItem2.xml", "puw_getitem2_set", "puw_getitem2"};

std::string describeGain(const std::string& name, int count) {
    return formatText("%s %d個を\n入手しました！", name.c_str(), count);
}

} // namespace

// ---- an item ------------------------------------------------------------------------------------------

bool BalloonGetItemLayer::initWithBalloonItemData(BalloonItemData* reward) {
    const bool isMilk = reward->getItemType() == rules::kEffectItem && reward->getItemId() == rules::kMilk;
    const bool isFever = CaravanManager::getInstance()->getFever(); // a second one would only begin it anew
    // Set before the base init, which already picks the layout and builds the buttons by it. A
    // count of 0 means no milk came to hand, so there is none to offer.
    usable_ = isMilk && reward->getItemCnt() > 0 && !isFever;
    return BalloonGetLayer::initWithBalloonItemData(reward);
}

std::string BalloonGetItemLayer::getXMLFileName() { return (usable_ ? kOffer : kPlain).layout; }

void BalloonGetItemLayer::createMenuItems() {
    const ItemInfo* item = SQLHandler::getItemInfo(itemId_);
    // Without a record, or with one whose id is 0, the name stays empty and no icon is shown.
    if (item && item->getItemId() != 0) {
        itemName_ = item->getName();
        // Arriving and waiting are separate node trees, so icon and text are put into both.
        showIcon(arriving(), item->getIconImgFile());
        showIcon(waiting(), item->getIconImgFile());
    }

    const Notice& notice = usable_ ? kOffer : kPlain;
    const int count = itemCnt_ > 0 ? itemCnt_ : overCnt_; // all of it may have gone to the present box
    const std::string text = describeGain(itemName_, count) + (usable_ ? "\n今すぐ使用しますか？" : "");
    const NodeHandle box = waiting()->getNode(notice.waitingBox);
    setLabel(arriving()->getNode(notice.arrivingBox)->getNode(LayoutState::kAppear), text);
    setLabel(box, text);

    const Handler close = [this](Ref*) { onCloseBtnClicked(); };
    const Handler use = [this](Ref*) { onUseBtnClicked(); };
    // Without an offer this same button only closes the box.
    box->makeButton(kUseButton, createMenu(), createMenuCallBack(BUTTON_DECIDE, usable_ ? use : close, true));
    if (usable_) box->makeButton("b_tojiru_m_set", menu_, createMenuCallBack(BUTTON_CLOSE, close, true));
}

void BalloonGetItemLayer::showIcon(NodeHandle state, const std::string& frame) {
    Node* ground = state->getCCNode("parts_panel_item");
    // A layout without the panel, or a frame the cache does not have, means no icon; the rest of
    // the box is still built.
    Sprite* icon = ground ? Sprite::createWithSpriteFrameName(frame) : nullptr;
    if (!icon) return;
    icon->setPosition(ground->getContentSize().width / 2, ground->getContentSize().height / 2);
    ground->addChild(icon);
}

void BalloonGetItemLayer::onCloseBtnClicked() { resumeCaravanAfter(kCloseSeconds); }

void BalloonGetItemLayer::onUseBtnClicked() {
    // Disabled before the wait, so that another tap within the 0.3 seconds does not use the milk
    // twice.
    setEnabled(false);
    runAfter(this, 0.3f, [this] {
        // Goes to the parent, since this layer starts to fade right after. Unlike closing, this
        // path does not dispatch kCaravanResume itself.
        useMilk(getParent());
        Afterimage::fade(this);
    });
}

// ---- a story's key ------------------------------------------------------------------------------------

bool BalloonGetKeyItemLayer::initWithBalloonItemData(BalloonItemData* reward) {
    // Must be set before the base init, which reads it to time the sound. Being negative it
    // suppresses both the immediate and the delayed one; endCallback() plays the sound with the
    // dialog instead.
    soundAdjustTime_ = kNoArrivalSound;
    return BalloonGetLayer::initWithBalloonItemData(reward);
}

std::string BalloonGetKeyItemLayer::getXMLFileName() { return "image/ui/Caravan/BalloonGetKeyItem.xml"; }

void BalloonGetKeyItemLayer::createMenuItems() {
    if (const ItemInfo* item = SQLHandler::getItemInfo(itemId_)) itemName_ = item->getName();
    // The boxes of both states are hidden because the news is told by the dialog that
    // endCallback() opens. The name is fetched here for that text.
    arriving()->getNode("puw_getkeyitem_set")->setVisibleLayerAll(false);
    waiting()->getNode("puw_getkeyitem")->setVisibleLayerAll(false);
    setAnchorPoint(Anchor::kBottomLeft);
    setPosition(0, 100);
}

void BalloonGetKeyItemLayer::endCallback() {
    createDialog("「" + itemName_ + "」入手！\n\n" +
                 "新しいストーリーが\n読めるようになりました。\n"
                 "ストーリーへ移動しますか？");
    // With no dialog there would be nothing to tap, so the caravan resumes at once.
    if (!dialog_) return resumeCaravanAfter(0);
    // Overrides the place that showDialog() has just given it.
    dialog_->setPosition(0, -300);
    // Needs the dialog to exist already, since the banners are hooked to the end of its appearing.
    createMissionClearEffect();
    // Sent after createDialog() has locked both buttons, so the lesson starts with them locked.
    if (itemType_ == rules::kKeyItem && !isLessonGiven(STEP_FIRST_KEY)) {
        Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_KEY);
    }
    AudioManager::getInstance()->playSe(SE_REWARD);
}

void BalloonGetKeyItemLayer::createDialog(const std::string& text) {
    createDialog(DIALOG_OK_CANCEL, text);
    if (!dialog_) return;
    dialog_->setRightButtonImg("b_storyhe_n.png", "b_storyhe_off.png");
    // The dialog is reference counted and may outlast this layer, so the callback checks the
    // lifeline before it touches this. Every button other than YES_OK counts as closing.
    dialog_->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (alive) button == Dialog::YES_OK ? onStoryBtnClicked() : onCloseBtnClicked();
    };
    // Until the first key's lesson has been given, both buttons stay locked until the setters
    // below release them.
    if (isLessonGiven(STEP_FIRST_KEY)) return;
    setStoryBtnEnabled(false);
    setCancelBtnEnabled(false);
}

void BalloonGetKeyItemLayer::createMissionClearEffect() {
    announceClearedMissions({rules::kBalloonCast}, {kOkButton, kCancelButton});
}

void BalloonGetKeyItemLayer::setStoryBtnEnabled(bool enabled) { setDialogButtonEnabled(kOkButton, enabled); }
void BalloonGetKeyItemLayer::setCancelBtnEnabled(bool enabled) { setDialogButtonEnabled(kCancelButton, enabled); }

void BalloonGetKeyItemLayer::onStoryBtnClicked() {
    // The map opens from the request's callback, not straight from the tap.
    BalloonManager::getInstance()->callAddBalloonPtAndCollectvisitorAPI([] { Stage::open(screens().map, true, true); },
                                                                        nullptr);
}

void BalloonGetKeyItemLayer::onCloseBtnClicked() { resumeCaravanAfter(kCloseSeconds); }

// ---- a piece of the chance ----------------------------------------------------------------------------

bool BalloonGetKakeraLayer::init(bool withText) {
    // Has to be set before the init below, which calls createMenuItems().
    withText_ = withText;
    // Makes up a reward of one piece, so that the base class can treat it like one that a balloon
    // brought.
    BalloonItemData* piece = BalloonItemData::create();
    piece->setItemType(rules::kPiece);
    piece->setItemCnt(1);
    return initWithBalloonItemData(piece);
}

std::string BalloonGetKakeraLayer::getXMLFileName() { return kPlain.layout; }

void BalloonGetKakeraLayer::createMenuItems() {
    const NodeHandle arrivingBox = arriving()->getNode(kPlain.arrivingBox);
    // Leaves before any label or button is made; endCallback() hides the waiting box in the same
    // case.
    if (!withText_) return arrivingBox->setVisibleLayerAll(false);

    const std::string text = describeGain("チャンスのカケラ", itemCnt_);
    const NodeHandle box = waiting()->getNode(kPlain.waitingBox);
    setLabel(arrivingBox->getNode(LayoutState::kAppear), text);
    setLabel(box, text);
    const Handler close = [this](Ref*) {
        // Calls a copy, because the callback may remove this layer or replace onCloseCallback_
        // while it is still running.
        if (const auto closed = onCloseCallback_) closed();
    };
    box->makeButton(kUseButton, createMenu(), createMenuCallBack(BUTTON_DECIDE, close, true));
}

void BalloonGetKakeraLayer::endCallback() {
    // onArrived() has just switched to the waiting state, whose box would otherwise show up empty.
    if (!withText_) waiting()->getNode(kPlain.waitingBox)->setVisibleLayerAll(false);
}
