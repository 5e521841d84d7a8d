/*
 * Plays one effect at a time on a stage node of its own. Layers share loaded documents through a
 * use count by path, raised when an actor is created and lowered when it is dropped or the layer
 * goes. `createActor` has to come before `play`, which otherwise does nothing.
 */
#include "adv/stage/adv_flash_motion_layer.h"

#include "animation/play/actor_manager.h"
#include "engine/app/director.h"

namespace {

const std::string kFolder = "image/effect/";

// Unloading a document stops all its actors, and the same effect may play twice.
std::map<std::string, int> usesOfDocuments;

} // namespace

AdvFlashMotionLayer::~AdvFlashMotionLayer() { dropActor(); }

bool AdvFlashMotionLayer::init() {
    if (!Layer::init()) return false;
    const Size visible = Director::getInstance()->getVisibleSize();
    setContentSize(visible);
    setPosition(0, visible.height);
    return true;
}

void AdvFlashMotionLayer::createActor(const std::string& document, const std::string& sheet) {
    removeChild(stage_);
    dropActor();
    document_ = kFolder + document + ".xml";
    ++usesOfDocuments[document_];
    sheet_.emplace(kFolder + sheet + ".plist");
    stage_ = Node::create();
    addChild(stage_);

    FlashMotion::ActorManager* actors = FlashMotion::getActorManager();
    // Another layer may have loaded the document already.
    if (!actors->isLoadFile(document_)) actors->loadFile(document_);
    actor_ = actors->createActor(document_, stage_, false);
    if (!actor_) return;
    actor_->setEndCallback([this, alive = alive_.watch()](Ref*) {
        if (!alive) return;
        // Calls a copy, so the function outlives its own run even if it replaces `onFinished_` or
        // destroys the layer.
        if (const auto onFinished = onFinished_) onFinished();
    });
}

void AdvFlashMotionLayer::dropActor() {
    actor_ = nullptr;
    // With two layers on one document the first drop lowers the count from 2 to 1 and keeps it
    // loaded; the second reaches 0 and unloads it.
    if (document_.empty() || --usesOfDocuments[document_] > 0) return;
    usesOfDocuments.erase(document_);
    FlashMotion::getActorManager()->unloadFile(document_);
}

void AdvFlashMotionLayer::play(bool loop) {
    if (!actor_) return;
    stage_->setVisible(true);
    if (loop) actor_->setLoop(true);
    actor_->play("main");
}

void AdvFlashMotionLayer::stop() {
    if (actor_) actor_->stop();
}
