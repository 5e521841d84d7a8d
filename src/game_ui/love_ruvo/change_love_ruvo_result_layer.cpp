/*
 * Shows the result of a change as a popup with its own dialog, whose buttons run the actions set
 * from outside. init translates the change into the item type and id that the inherited steps
 * read, so these fields must be set before createMenuItems. A button leads to close, which fades
 * the popup, runs the action and removes the layer.
 */
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"

#include "data/sql_handler.h"
#include "game_ui/cascade_opacity.h"
#include "resource/audio_manager.h"
#include "rules/condition.h"
#include "rules/item.h"
#include "ui/afterimage.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/run_after.h"

bool ChangeLoveRuvoResultLayer::init(const LoveRuvoChange& change, CharaViewInfo* view, VisitorIcon* icon) {
    if (!view || !BaseLayer::init()) return false;
    change_ = change;
    view_ = view;
    // Set before createMenuItems so that showFigure takes over this icon; if it is null, a new one
    // is made from view_.
    visitorIcon_ = icon;
    itemId_ = view->getCharaId();
    itemType_ = change.param == CHANGE_LOVE ? rules::kLove : rules::kRuvo;
    if (!playArrival()) return false;
    playLayerMotion(LayoutState::kAppear);
    createMenuItems();
    if (!dialog_) return false; // it could never be left
    AudioManager::getInstance()->playSe(isLove() ? SE_LOVE_UP : SE_RUVO_DOWN);
    addChild(ShadeLayer::create(70, true), -1);
    return true;
}

void ChangeLoveRuvoResultLayer::createMenuItems() {
    BalloonGetLoveRuvoLayer::createMenuItems();
    arriving()->setVisible("effect_get", false);
    arriving()->setVisible("bom", false);
    waiting()->setVisible("effect_get2", false);
}

void ChangeLoveRuvoResultLayer::endCallback() { waiting()->restartMotion(); }

void ChangeLoveRuvoResultLayer::createDialog() {
    showDialog(LoveRuvoResultDialog::create(change_.param, change_.amount, SQLHandler::getCharacterData(itemId_), view_,
                                            change_.atLimit, change_.lockValue, change_.canContinue));
    if (!dialog_) return;
    dialog_->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (alive) close(button == Dialog::YES_OK ? onOk_ : onCancel_);
    };
}

void ChangeLoveRuvoResultLayer::createMissionClearEffect() {
    announceClearedMissions({getMissionCondType(), rules::kChoiceTaken}, {kOnlyButton, kOkButton, kCancelButton});
}

void ChangeLoveRuvoResultLayer::close(CallFunc* action) {
    actor_->setEndCallback(nullptr);
    visitorIcon_ = nullptr;
    constexpr float kFadeTime = 0.3f;
    cascadeOpacity(actorRoot_);
    actorRoot_->runAction(FadeOut::create(kFadeTime));
    // The RefPtr keeps the action alive through the fade. It is run by hand with update(1), not
    // through runAction, and before the popup removes itself.
    runAfter(this, kFadeTime, [this, action = RefPtr(action)] {
        Afterimage::show();
        if (action) action->update(1);
        removeFromParent();
    });
}
