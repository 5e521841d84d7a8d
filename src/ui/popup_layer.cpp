/*
 * Plays a layout's entrance and exit over a shade, with a timed action marking the end of each.
 * Both swap the visible motion layer and raise a modal layer, which comes down when the time is
 * up, just before the callback. The content node is rehung under the layer being shown, so labels
 * put in it follow.
 */
#include "ui/popup_layer.h"

#include "engine/action/actions.h"
#include "engine/event/event_dispatcher.h"
#include "engine/node/label.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

bool PopupLayer::init(const std::string& layout, int shadePercent) {
    if (!BaseLayer::init()) return false;
    addChild(ShadeLayer::create(shadePercent, true), -100);
    content_ = Node::create();
    content_->setAnchorPoint(Vec2(0, 0));
    setTouchEnabled(true);
    actor_ = createActor(layout);
    if (actor_->getSceneName().empty()) return false;
    // The content node must exist by now, since this hangs it on the first motion. An override
    // runs before mainNode_ is set.
    fadeIn(nullptr);
    mainNode_ = actor_->getNode("待機");
    // Cancels the layer's offset: if its origin is at (100, 50) on screen, the content goes to
    // (-100, -50), and unscaled, a child at (10, 20) shows at (10, 20).
    if (Node* idle = mainNode_->getCCNode()) content_->setPosition(-idle->convertToWorldSpace(Vec2(0, 0)));
    return true;
}

void PopupLayer::showMotion(const char* name) {
    for (const char* motion : {"発生", "待機", "退場"})
        actor_->getNode(motion)->setVisible(motion == std::string(name));
    // Without such a node the content stays where it was.
    if (Node* shown = actor_->getCCNode(name)) content_->moveTo(shown);
}

void PopupLayer::fadeIn(std::function<void()> done) {
    actor_->play("main");
    showMotion("発生");
    setModalLayer(true);
    runAction(Sequence::create(DelayTime::create(kMotionTime), CallFunc::create([this, done = std::move(done)] {
                                   showMotion("待機");
                                   setModalLayer(false);
                                   if (done) done();
                               })));
}

void PopupLayer::fadeOut(std::function<void()> done) {
    actor_->play("main");
    showMotion("退場");
    setModalLayer(true);
    // The popup isn't removed here; that is left to the callback.
    runAction(Sequence::create(DelayTime::create(kMotionTime), CallFunc::create([this, done = std::move(done)] {
                                   setModalLayer(false);
                                   if (done) done();
                               })));
}

void PopupLayer::setModalLayer(bool on) {
    // Asking for the present state changes nothing, so there is at most one modal layer.
    if (on == (modalLayer_ != nullptr)) return;
    if (on) {
        modalLayer_ = ModalLayer::create();
        addChild(modalLayer_, 100);
    } else {
        modalLayer_->removeFromParent();
        modalLayer_ = nullptr;
    }
}

Label* PopupLayer::addLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position,
                            float lineHeight) {
    Label* label = DrawManager::getInstance()->createLabel(text, size, color, TextHAlignment::LEFT, kFontFile);
    // Zero keeps the label's own line height.
    if (lineHeight > 0) label->setLineHeight(lineHeight);
    label->setAnchorPoint(anchor);
    label->setPosition(position);
    content_->addChild(label);
    return label;
}
