/*
 * Shows one topic card with its story's marks and ends in one of two ways, reading or closing.
 * init plays the layout, fetches card and story, fills the card and then offers either the close
 * button or the pair of read and cancel. Both endings go through leave, which shrinks the dialog,
 * removes it and only then runs the ending's own step.
 */
#include "game_ui/cards/topic_card_detail_dialog.h"

#include "data/sql_handler.h"
#include "engine/action/actions.h"
#include "game_ui/cards/card_face.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {

constexpr const char* kRead = "b_yomu_set";
constexpr const char* kCancel = "b_cancel_m_set";
constexpr const char* kClose = "b_tojiru_l_set";

void showLocked(NodeHandle button, bool locked) {
    button->setVisible(ButtonLook::kTap, !locked);
    button->setVisible(ButtonLook::kIdle, !locked);
    button->setVisible(ButtonLook::kLocked, locked);
}

} // namespace

bool TopicCardDetailDialog::init(int cardId, bool closeStartsLocked, SCENE_TYPE backScene, bool closeOnly, int value) {
    if (!BaseLayer::init() || !playLayout("image/ui/Card/TopicCardDetailDialog.xml")) return false;
    cardId_ = cardId;
    backScene_ = backScene;
    value_ = value;
    addChild(ShadeLayer::create(70, true), -1);
    createMenu();

    // Card and story must be set before initCard, which reads both. Without a card the story stays
    // null too: the picture and texts are left out and the marks hidden.
    setCardInfo(ItemManager::getInstance()->getCardInfo(cardId));
    if (card_) setStoryInfo(SQLHandler::getStoryInfo(card_->getStoryId()));
    initCard();
    if (closeOnly) offerClose(closeStartsLocked);
    else offerReadAndCancel();
    return true;
}

// ---- the card -----------------------------------------------------------------------------------------

void TopicCardDetailDialog::initCard() {
    setCardSpriteFrame(getCardSpriteFrame());
    initLabel();
    initIcon();
}

Sprite* TopicCardDetailDialog::getCardSprite() const { return CardFace::getSprite(mainNode_); }
SpriteFrame* TopicCardDetailDialog::getCardSpriteFrame() { return CardFace::loadPicture(card_); }
void TopicCardDetailDialog::initLabel() { CardFace::addTexts(getCardSprite(), card_, CardFace::kDetail); }
void TopicCardDetailDialog::initIcon() { CardFace::showMarks(mainNode_, story_); }

void TopicCardDetailDialog::setCardSpriteFrame(SpriteFrame* frame) {
    Sprite* sprite = getCardSprite();
    if (sprite && frame) sprite->setSpriteFrame(frame);
}

// ---- buttons ------------------------------------------------------------------------------------------

void TopicCardDetailDialog::offerClose(bool locked) {
    mainNode_->setVisible(kRead, false);
    mainNode_->setVisible(kCancel, false);
    addMotionlessButton(kClose, BUTTON_CLOSE, [this](Ref*) { onCancelBtnClicked(); });
    setCloseBtnEnabled(!locked);
}

void TopicCardDetailDialog::offerReadAndCancel() {
    mainNode_->setVisible(kClose, false);
    // Reading takes both the card's record and a copy the player owns. Otherwise the button gets
    // no handler and just wears its locked look, so onReadBtnClicked can rely on card_.
    const bool readable = card_ && ItemManager::getInstance()->haveCard(cardId_);
    if (readable) addMotionlessButton(kRead, BUTTON_READ, [this](Ref*) { onReadBtnClicked(); });
    showLocked(mainNode_->getNode(kRead), !readable);
    addMotionlessButton(kCancel, BUTTON_CANCEL, [this](Ref*) { onCancelBtnClicked(); });
}

void TopicCardDetailDialog::addMotionlessButton(const char* name, BUTTON_TYPE type, Handler clicked) {
    mainNode_->makeButton(name, menu_, createMenuCallBack(type, std::move(clicked), true), false);
}

void TopicCardDetailDialog::setCloseBtnEnabled(bool enabled) {
    mainNode_->setButtonEnabled(kClose, enabled);
    // Comes after setButtonEnabled and passes false in both cases, so a disabled close button
    // keeps its normal look instead of the locked one.
    showLocked(mainNode_->getNode(kClose), false);
}

void TopicCardDetailDialog::onReadBtnClicked() {
    // Set before the event goes out, so that whoever handles it can already ask isRead. Here the
    // event is sent at once; cancelling sends it after the dialog has gone.
    isRead_ = true;
    Stage::dispatch(Events::kShowCardDetailEnd);
    leave([this] { ItemManager::getInstance()->useTopicCard(cardId_, card_->getStoryId(), backScene_, value_); });
}

void TopicCardDetailDialog::onCancelBtnClicked() {
    leave([] {
        Stage::dispatch(Events::kShowCardDetailEnd);
        Stage::dispatch(Events::kTouchEnable);
    });
}

// Shrinks around the middle of the screen.
void TopicCardDetailDialog::leave(std::function<void()> left) {
    constexpr float kExitTime = 0.3f, kSmallest = 0.5f, kHaste = 2;
    // Stops a second tap from starting another exit during the animation.
    setEnabled(false);
    const Vec2 corner = actorRoot_->getPosition(), middle(320, 568);
    // Scaling alone would shrink towards the root's own origin, so the root moves as well. From
    // (0, 0) it goes to (160, 284), and the point at (320, 568) stays put: 160 + 320 / 2 = 320.
    auto* shrink = Spawn::create(ScaleTo::create(kExitTime, kSmallest),
                                 MoveTo::create(kExitTime, middle + (corner - middle) * kSmallest));
    actorRoot_->runAction(EaseIn::create(shrink, kHaste));
    runAfter(this, kExitTime, [this, left = std::move(left)] {
        // removeFromParent may drop the last other reference, while `left` still uses members of
        // this dialog. This one keeps it alive until the end of the block.
        const RefPtr<Node> self = this;
        removeFromParent(); // first: the request for a story takes over its shade
        left();
    });
}
