/*
 * Puts layers over a screen that hold touches back, darken it, show that something loads, or
 * answer a touch with sound and sparks. They rest on two kinds of listener: one swallows what
 * reaches it, the other hears a touch and lets it go on. A loading layer gets its touch-holding
 * backdrop when it is made, while its shade, wheel and procedure start once it has entered. Shade
 * and loading layers may leave an afterimage when they go.
 */
#include "ui/layers/overlays.h"

#include "animation/animation.h"
#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/control/menu.h"
#include "engine/event/event_dispatcher.h"
#include "engine/event/touch.h"
#include "engine/node/particle_system.h"
#include "engine/node/scene.h"
#include "engine/node/sprite.h"
#include "resource/audio_manager.h"
#include "ui/afterimage.h"
#include "ui/enviroment_utils.h"
#include "ui/game_manager.h"
#include "ui/look.h"

namespace {

constexpr const char* kBlockEnd = "touch blocker";

void takeAllTouches(Layer* layer) {
    layer->getEventDispatcher()->cancelAllTouches(); // a finger that rests on a button presses nothing any more
    auto* listener = TouchListener::create();
    // Both are needed: the true from onTouchBegan claims the touch, and swallowing keeps a claimed
    // touch from the listeners behind.
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*, Event*) { return true; };
    listener->onWheel = [](Vec2, float) { return true; };
    layer->getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, layer);
}

// The layer's handlers hear of touches that go on to others.
void listenToTouches(Layer* layer) {
    auto* listener = TouchListener::create();
    // Swallowing stays off, so the returned value just decides whether the layer hears of this
    // touch's moves and end.
    listener->onTouchBegan = [layer](Touch* touch, Event* event) { return layer->onTouchBegan(touch, event); };
    listener->onTouchMoved = [layer](Touch* touch, Event* event) { layer->onTouchMoved(touch, event); };
    listener->onTouchEnded = [layer](Touch* touch, Event* event) { layer->onTouchEnded(touch, event); };
    listener->onTouchCancelled = [layer](Touch* touch, Event* event) { layer->onTouchCancelled(touch, event); };
    layer->getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, layer);
}

} // namespace

// ---- modal and shade --------------------------------------------------------------------------------

namespace {
class Backdrop : public Menu {
public:
    // Its look ends with the picture; in the black beside it a touch presses nothing, but goes no further either.
    bool onTouchBegan(Touch* touch, Event* event) override { return Menu::onTouchBegan(touch, event) || holdsBack(); }
    bool onWheel(Vec2, float) override { return holdsBack(); }

private:
    // Disabled or hidden, the menu lets touches in the black through.
    bool holdsBack() const { return isEnabled() && isVisibleInTree(); }
};
} // namespace

Menu* createBackdrop(Node* look, MenuItem::Callback tapped) {
    // One node serves as both looks, so a press shows no change. The callback may be null, as for
    // the loading layer, and a tap is then just held back.
    auto* item = MenuItemSprite::create(look, look, std::move(tapped));
    item->setAnchorPoint(Anchor::kBottomLeft);
    item->setPosition(0, 0);
    Menu* menu = createObject<Backdrop>();
    menu->addChild(item);
    menu->setPosition(0, 0);
    return menu;
}

bool ModalLayer::init() {
    if (!Layer::init()) return false;
    setContentSize(EnviromentUtils::getVisibleSize());
    takeAllTouches(this);
    return true;
}

void TouchBlocker::set(bool on) {
    // Comes before the early return, so that set(true) during a setFor makes the block stay and
    // drops the callback.
    owner_->unschedule(kBlockEnd);
    if (on == (layer_ != nullptr)) return;
    if (!on) return std::exchange(layer_, nullptr)->removeFromParent();
    layer_ = ModalLayer::create();
    owner_->addChild(layer_, z_);
}

void TouchBlocker::setFor(float seconds, std::function<void()> then) {
    set(true);
    const auto end = [this, then = std::move(then)](float) {
        set(false);
        if (then) then();
    };
    // Scheduled after set(true), which would unschedule it. A setFor of 1 second, followed half a
    // second later by one of 2, ends 2.5 seconds after the first call, and just the second
    // callback runs.
    owner_->scheduleOnce(end, seconds, kBlockEnd);
}

bool ShadeLayer::init(int percent, bool swallow) {
    const Size size = EnviromentUtils::getVisibleSize();
    // Percent must be 0 to 100: 40 gives 102 of 255, but 101 would give 257, which a byte turns
    // into 1.
    const auto alpha = static_cast<uint8_t>(percent * 255 / 100);
    if (!ColorLayer::init(Color4B(0, 0, 0, alpha), size.width, size.height)) return false;
    if (swallow) takeAllTouches(this);
    return true;
}

void ShadeLayer::onExit() {
    ColorLayer::onExit();
    Afterimage::show();
}

// ---- loading ----------------------------------------------------------------------------------------

LoadingLayer* LoadingLayer::show(int opacity) {
    LoadingLayer* layer = create(nullptr, opacity);
    if (Scene* scene = Director::getInstance()->getRunningScene()) scene->addChild(layer);
    return layer;
}

namespace {
void removeLoadingLayersBelow(Node* node) {
    while (auto* layer = node->getChildByType<LoadingLayer>()) layer->removeFromParent();
    const std::vector<RefPtr<Node>> present = node->getChildren(); // one that goes leaves an afterimage
    for (const auto& child : present) removeLoadingLayersBelow(child);
}
}

void LoadingLayer::removeAll() {
    if (Scene* scene = Director::getInstance()->getRunningScene()) removeLoadingLayersBelow(scene);
}

bool LoadingLayer::init(Procedure procedure, int opacity) {
    static int nextTag = 0;
    if (!Layer::init()) return false;
    createItems(opacity);
    setLoadProcedure(std::move(procedure));
    setTag(nextTag++);
    return true;
}

void LoadingLayer::createItems(int opacity) {
    const Size size = EnviromentUtils::getVisibleSize();
    // A byte, not a percent: the default 100 covers about 39 percent. The shade gets it in
    // onEnterTransitionDidFinish.
    opacity_ = static_cast<uint8_t>(opacity);
    shade_ = EnviromentUtils::createBlankWithSize(size, 0);
    addChild(createBackdrop(shade_, nullptr));

    static constexpr const char* kLoadingAnimation = "image/ui/Loading/loadingF.xml";
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(kLoadingAnimation);
    corner_ = Node::create();
    corner_->setPosition(0, size.height);
    addChild(corner_);
    actor_ = actors->createActor(kLoadingAnimation, corner_, true);
    // Without the animation the shade still works, so later uses test actor_ again.
    if (!actor_) return;
    actor_->play("main");
    actor_->setLoop(true);
    actor_->pause(true);
    for (const char* downloadPart : {"black", "hikari", "bar"}) actor_->getNode(downloadPart)->setVisible(false);
}

void LoadingLayer::leaveMiddleFree() {
    constexpr float kLower = 300;
    // Counted from the full height, so a second call moves nothing: at a height of 960 the corner
    // goes to 660.
    corner_->setPositionY(getContentSize().height - kLower);
}

void LoadingLayer::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    constexpr float kFadeTime = 0.2f, kQuickAnswer = 0.3f; // before which the screen would only flicker
    // Where changes are hidden anyway, the shade is there at once. Otherwise it waits 0.3 seconds,
    // so a quick answer shows none, and has its opacity after 0.5.
    if (Afterimage::hidesChanges()) shade_->setOpacity(opacity_);
    else shade_->runAction(Sequence::create(DelayTime::create(kQuickAnswer), FadeTo::create(kFadeTime, opacity_)));
    if (actor_) actor_->pause(false);
    // A copy, because the procedure may set another one or remove the layer while it runs.
    if (const Procedure procedure = procedure_) procedure(this);
}

// The wheel, which nobody has seen yet after a quick answer, doesn't come while the scene fades out.
void LoadingLayer::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    if (actor_) actor_->pause(true);
}

void LoadingLayer::onExit() {
    Layer::onExit();
    // An opacity of 0 means the shade hadn't begun to show, as after a quick answer.
    if (shade_->getOpacity()) Afterimage::show();
}

// ---- touches ----------------------------------------------------------------------------------------

bool TouchSoundLayer::init() {
    if (!Layer::init()) return false;
    listenToTouches(this);
    return true;
}

bool TouchSoundLayer::onTouchBegan(Touch*, Event*) {
    AudioManager::getInstance()->playSe(SE_TOUCH);
    return true;
}

bool TouchEffectLayer::init() {
    if (!Layer::init()) return false;
    listenToTouches(this);
    return true;
}

bool TouchEffectLayer::onTouchBegan(Touch* touch, Event*) {
    // Refusing the other fingers also keeps their moves and ends away, so trail_ belongs to one
    // finger.
    if (touch->getId() != 0) return false;
    GameManager::getInstance()->touchStart();
    addParticles("particle/touch_maru.plist", touch->getLocation());
    addParticles("particle/touch_kirakira.plist", touch->getLocation());
    return true;
}

void TouchEffectLayer::onTouchMoved(Touch* touch, Event*) {
    // Made at the first move, so a mere tap leaves no trail.
    if (!trail_) trail_ = addParticles("particle/kirakira.plist", touch->getLocation());
    if (trail_ && trail_->isActive()) trail_->setPosition(touch->getLocation());
}

void TouchEffectLayer::onTouchEnded(Touch*, Event*) {
    // Stops new sparks while those in flight live out and the system then removes itself; letting
    // go of it gives the next touch a trail of its own.
    if (trail_) trail_->stopSystem();
    trail_ = nullptr;
}

ParticleSystem* TouchEffectLayer::addParticles(const char* file, Vec2 place) {
    auto* particles = ParticleSystem::create(file);
    if (!particles) return nullptr;
    particles->setAutoRemoveOnFinish(true);
    particles->setPosition(place);
    addChild(particles);
    return particles;
}
