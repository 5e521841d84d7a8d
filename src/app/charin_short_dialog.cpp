#include "app/charin_short_dialog.h"

#include "engine/engine.h"
#include "manager/caravan_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"
#include "ui/overlays.h"

namespace {
constexpr float kMotionTime = 0.34f;
constexpr const char* kMotions[] = {"発生", "待機", "退場"};
}

bool CharinShortDialog::init(Callback callback, const std::string& message) {
    if (!BaseLayer::init()) return false;
    callback_ = std::move(callback);
    message_ = message;
    addChild(ShadeLayer::create(70, true), -1);
    actor_ = createActor("image/ui/Common/CharinShortDialog.xml");
    if (!actor_->play("main")) return false;
    mainNode_ = actor_->getFLNode();
    for (const char* motion : kMotions) initLabel(mainNode_->getNode(motion));
    fadeIn([this] { initButton(); });
    return true;
}

void CharinShortDialog::initLabel(NodeHandle motion) {
    Node* panel = motion->getCCNode("puw_m");
    if (!panel) return;
    Label* label = DrawManager::getInstance()->createLabel(message_, 22, kTextColor, TextHAlignment::CENTER, kFontFile);
    label->setAnchorPoint(Vec2(0, 0.5f));
    label->setPosition(20, 240);
    label->setDimensions(494, 0);
    panel->addChild(label);
}

void CharinShortDialog::showOnly(const char* motion) {
    for (const char* other : kMotions) mainNode_->setVisible(other, other == std::string(motion));
}

void CharinShortDialog::fadeIn(std::function<void()> done) {
    showOnly("発生");
    mainNode_->restartMotion();
    runAction(Sequence::create(DelayTime::create(kMotionTime), CallFunc::create([this, done = std::move(done)] {
                                   showOnly("待機");
                                   done();
                               })));
}

void CharinShortDialog::fadeOut(std::function<void()> done) {
    showOnly("退場");
    mainNode_->restartMotion();
    runAction(Sequence::create(DelayTime::create(kMotionTime), CallFunc::create(std::move(done))));
}

void CharinShortDialog::initButton() {
    Menu* menu = createMenu();
    const NodeHandle idle = mainNode_->getNode("待機");
    idle->makeButton("b_zerokara_set", menu,
                     createMenuCallBack(
                         1, [this](Ref* sender) { onGoToCaravanClicked(sender); }, true));
    idle->makeButton("b_cancel_set", menu,
                     createMenuCallBack(
                         10, [this](Ref* sender) { onCancelClicked(sender); }, true));
}

void CharinShortDialog::onGoToCaravanClicked(Ref*) {
    fadeOut([this] {
        if (callback_) return callback_(GO_TO_CARAVAN);
        CaravanManager::getInstance()->transitCaravanScene();
        removeFromParent();
    });
}

void CharinShortDialog::onCancelClicked(Ref*) {
    fadeOut([this] {
        if (callback_) return callback_(CANCEL);
        removeFromParent();
    });
}
