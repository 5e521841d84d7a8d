/*
 * Gives screens a layout made of animated actors and turns named parts of it into buttons. init()
 * makes the root under which actors are created, and playLayout() then has to run before the
 * methods that use the actor or its main node. Buttons added by name share one menu, which follows
 * the enabled state of the layer. Their clicks pass through a wrapper that sends a touch event,
 * plays a sound and calls the handler.
 */
#include "ui/layers/base_layer.h"

#include "animation/game/game_factory.h"
#include "engine/action/actions.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/look.h"

#include <string_view>

BaseLayer::~BaseLayer() = default;

bool BaseLayer::init() {
    if (!Layer::init()) return false;
    actorRoot_ = Node::create();
    actorRoot_->setPosition(0, 1136);
    addChild(actorRoot_);
    if (auto* factory = FlashMotion::FLFactoryVantor::getInstalled()) factory->clearParticleCache();
    return true;
}

void BaseLayer::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    if (enterFinishEnabled_) Stage::dispatch(Events::kTouchEnable);
}

void BaseLayer::setEnabled(bool enabled) {
    // Remembered as well as passed on, since there may be no menu yet; createMenu() applies it
    // later.
    enabled_ = enabled;
    if (menu_) menu_->setEnabled(enabled);
}

void BaseLayer::makeButton(NodeHandle node, const std::string& name, Menu* menu, Handler callback, bool enabled,
                           bool animated) {
    node->getNode(name)->makeButton(menu, std::move(callback), animated, Size());
    // Has to follow makeButton(), because the button is looked up among the children of the menu.
    if (!enabled) setButtonEnabled(node, name, menu, false);
}

// Finds the button by the name of its node and stops at the first match. Enabled shows the kTap
// layer, disabled the kLocked one, and kIdle is hidden in both cases. Without a match the layers
// stay as they are.
void BaseLayer::setButtonEnabled(NodeHandle node, const std::string& name, Menu* menu, bool enabled) {
    if (!menu) return;
    for (auto& child : menu->getChildren()) {
        auto* button = dynamic_cast<AnimationButton*>(child.get());
        if (!button || !button->getFlNode() || button->getFlNode()->getName() != name) continue;
        button->setEnabled(enabled);
        const NodeHandle look = node->getNode(name);
        look->setVisible(ButtonLook::kTap, enabled);
        look->setVisible(ButtonLook::kIdle, false);
        look->setVisible(ButtonLook::kLocked, !enabled);
        return;
    }
}

BaseLayer::Handler BaseLayer::createMenuCallBack(BUTTON_TYPE type, Handler handler, bool keepTouch) {
    return [type, handler = std::move(handler), keepTouch](Ref* sender) {
        // Sent before the handler runs, so an event from the handler has the last word. Without
        // keepTouch nothing here sends kTouchEnable again; that is left to what the handler
        // starts, such as a layer that finishes entering.
        Stage::dispatch(keepTouch ? Events::kTouchEnable : Events::kTouchDisable);
        if (const AUDIO_SE_TYPE sound = clickSoundOf(type)) AudioManager::getInstance()->playSe(sound);
        if (handler) handler(sender);
    };
}

ActorPtr BaseLayer::createActor(const std::string& file) {
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(file);
    ActorPtr actor = actors->createActor(file, actorRoot_, true);
    // An empty actor stands in for a file that gives none, so playLayout() can use the result
    // without a check.
    return actor ? actor : actors->createEmptyActor(actorRoot_);
}

bool BaseLayer::playLayout(const std::string& file) {
    actor_ = createActor(file);
    const bool plays = actor_->play("main");
    mainNode_ = actor_->getFLNode();
    return plays;
}

void BaseLayer::playAnew(std::function<void()> ended) {
    menu_ = nullptr; // goes with the old tree
    actor_->play("main");
    actor_->setEndCallback([this, ended = std::move(ended)](Ref*) {
        // ended() may take the layer off its parent; this reference keeps the layer, and the actor
        // it holds, until the call is over.
        const RefPtr<BaseLayer> self = this;
        if (ended) ended();
    });
}

void BaseLayer::showState(NodeHandle layout, const char* state) {
    // The string_view makes this compare characters instead of addresses. A state that isn't in
    // kAll hides all of them.
    for (const char* other : LayoutState::kAll) layout->setVisible(other, other == std::string_view(state));
}

void BaseLayer::addButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked) {
    const Handler handler = [clicked = std::move(clicked)](Ref*) { clicked(); };
    // The first button creates the menu and later ones join it. Touch stays on after the click, as
    // keepTouch is true.
    mainNode_->makeButton(name, menu_ ? menu_.get() : createMenu(), createMenuCallBack(type, handler, true));
}

void BaseLayer::playLayerMotion(const std::string& name) {
    if (!mainNode_) return;
    // A copy of the list, so the loop isn't disturbed if reloading changes the children of the
    // node.
    const auto children = mainNode_->getChildren();
    for (const auto& child : children) {
        const NodeHandle part = child.get();
        if (!part->isExistNode(name)) continue;
        part->getNode(name)->reloadMotion();
        part->setVisibleLayerOnly(name, true);
    }
}

void BaseLayer::playLRArrowMotion(NodeHandle node) {
    const auto nudge = [&](const char* name, float distance) {
        Node* arrow = node->getCCNode(name);
        if (!arrow) return;
        const Vec2 home = arrow->getPosition();
        // Each round lasts 1.4 seconds and ends exactly at home, so the arrow doesn't drift. Home
        // is read when the method is called, so the arrow should be at rest then.
        arrow->runAction(RepeatForever::create(Sequence::create(MoveTo::create(0.5f, home + Vec2(distance, 0)),
                                                                DelayTime::create(0.2f), MoveTo::create(0.5f, home),
                                                                DelayTime::create(0.2f))));
    };
    nudge("b_left_p_set", 4);
    nudge("b_right_p_set", -4);
}

Menu* BaseLayer::createMenu() {
    // Takes the place of an earlier menu, which setEnabled() then no longer reaches.
    menu_ = Menu::create();
    menu_->setPosition(0, 0);
    menu_->setEnabled(enabled_);
    return menu_;
}
