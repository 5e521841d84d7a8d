/*
 * Runs the life of a balloon's reward from arrival to fading out, with hooks for the kinds of
 * reward. createFor() picks the class and its init copies the reward, starts the layout and lets
 * the subclass fill it; the end of the animation leads to onArrived() and endCallback(). The
 * dialog's buttons have two separate reasons to be off, banners still playing and a lock by name,
 * and showButtonLock() combines them.
 */
#include "game_ui/balloon/balloon_get_layer.h"

#include "engine/node/label.h"
#include "game_ui/balloon/balloon_get_item_layers.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "manager/chart_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "ui/afterimage.h"
#include "ui/draw_manager.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {

BalloonGetLayer* allocateFor(int itemType) {
    switch (itemType) {
    case rules::kKeyItem: return new BalloonGetKeyItemLayer();
    case rules::kLove:
    case rules::kRuvo: return new BalloonGetLoveRuvoLayer();
    // Item types not named above all get the plain item layer.
    default: return new BalloonGetItemLayer();
    }
}

void playArrivalSound() { AudioManager::getInstance()->playSe(SE_REWARD); }

} // namespace

BalloonGetLayer* BalloonGetLayer::createFor(BalloonItemData* reward) {
    if (!reward) return nullptr;
    BalloonGetLayer* layer = allocateFor(reward->getItemType());
    // Done before init, so a layer whose init fails is left to the pool and the caller just gets
    // null.
    layer->autorelease();
    return layer->initWithBalloonItemData(reward) ? layer : nullptr;
}

bool BalloonGetLayer::initWithBalloonItemData(BalloonItemData* reward) {
    if (!BaseLayer::init()) return false;
    setEnterFinishEnabled(false);
    // Copied before the calls below, because the subclasses' overrides read these fields while the
    // layout is chosen and filled.
    itemId_ = reward->getItemId();
    itemType_ = reward->getItemType();
    itemCnt_ = reward->getItemCnt();
    overCnt_ = reward->getOverCnt();
    if (!playArrival()) return false;
    // Zero plays at once, a positive value waits that many seconds and a negative one,
    // kNoArrivalSound, stays silent.
    if (soundAdjustTime_ == 0) playArrivalSound();
    if (soundAdjustTime_ > 0) {
        runAfter(this, soundAdjustTime_, playArrivalSound);
    }
    // Only after playArrival(), as arriving() and waiting() look into the layout it has loaded.
    createMenuItems();
    return true;
}

// ---- arriving and waiting -----------------------------------------------------------------------------

NodeHandle BalloonGetLayer::arriving() const { return mainNode_->getNode(LayoutState::kAppear); }
NodeHandle BalloonGetLayer::waiting() const { return mainNode_->getNode(LayoutState::kIdle); }

bool BalloonGetLayer::playArrival() {
    if (!playLayout(getXMLFileName())) return false;
    mainNode_->setVisibleLayerOnly(LayoutState::kAppear, true);
    actor_->setEndCallback([this](Ref*) { onArrived(); });
    return true;
}

void BalloonGetLayer::onArrived() {
    mainNode_->setVisibleLayerOnly(LayoutState::kIdle, true);
    // Takes the visitor along from the arriving state to its place in the waiting one. Either the
    // icon or the place may be absent.
    Node* place = waiting()->getCCNode("mini_character");
    if (visitorIcon_ && place) visitorIcon_->moveTo(place);
    // Last, so that overrides find the waiting state already shown and can hide parts of it or
    // open a dialog.
    endCallback();
}

void BalloonGetLayer::resumeCaravanAfter(float seconds) {
    // Disabled first, so the buttons cannot start a second closing during the wait.
    setEnabled(false);
    runAfter(this, seconds, [this] {
        Stage::dispatch(Events::kCaravanResume);
        Afterimage::fade(this);
    });
}

// ---- what it says -------------------------------------------------------------------------------------

void BalloonGetLayer::setLabel(NodeHandle node, const std::string& text) {
    Node* panel = node->getCCNode("puw_m");
    if (!panel) return;
    Label* label = DrawManager::getInstance()->createLabel(text, 22, kTextColor, TextHAlignment::CENTER, kFontFile);
    // Anchored at its top edge, so further lines grow downwards from the same height.
    label->setAnchorPoint(Anchor::kTop);
    label->setPosition(267, 300);
    label->setLineHeight(36);
    panel->addChild(label);
}

void BalloonGetLayer::createDialog(DIALOGTYPE type, const std::string& text) {
    showDialog(Dialog::create(text, type, TextHAlignment::CENTER, false, kTextColor));
}

void BalloonGetLayer::showDialog(Dialog* dialog) {
    // Stored even when null, since callers test dialog_ to learn whether there is one.
    dialog_ = dialog;
    if (!dialog) return;
    dialog->setAnchorPoint(Anchor::kTop);
    dialog->setPosition(0, -200);
    addChild(dialog);
}

// ---- the dialog's buttons wait for mission banners, and for the tutorial ------------------------------

void BalloonGetLayer::announceClearedMissions(const std::vector<int>& condTypes,
                                              const std::vector<std::string>& buttons) {
    if (!dialog_) return;
    const std::list<int> cleared = ChartManager::getInstance()->checkClearMissionIds(condTypes);
    // With nothing cleared the buttons are never held.
    if (cleared.empty()) return;
    // Copies of this are kept by the dialog and by the banner effect, and either may call after
    // the layer has gone. Hence the lifeline check before any member is touched.
    const auto holdButtons = [this, buttons, alive = alive_.watch()](bool hold) {
        if (!alive) return;
        missionBannersPlay_ = hold;
        for (const std::string& button : buttons) showButtonLock(button);
    };
    // Held at once, not when the dialog has finished appearing, so no tap gets in before the
    // banners.
    holdButtons(true);
    dialog_->addAppearEndCallback([cleared, holdButtons] {
        ChartManager::getInstance()->beginPlayMissionClearEffect(cleared, [holdButtons] { holdButtons(false); });
    });
}

void BalloonGetLayer::setDialogButtonEnabled(const std::string& name, bool enabled) {
    // Records the wish even while banners play. A button unlocked at that time leaves the set but
    // stays off until holdButtons(false) shows it again.
    if (enabled) lockedButtons_.erase(name);
    else lockedButtons_.insert(name);
    showButtonLock(name);
}

void BalloonGetLayer::showButtonLock(const std::string& name) {
    if (dialog_) dialog_->setButtonEnabled(name, !missionBannersPlay_ && !lockedButtons_.contains(name));
}
