/*
 * An actor ties a document's timelines to a container on stage and keeps its own clock for
 * callbacks. Each play resets the clock, sets up the root again from the settings stored here and
 * loads the motion; update then advances the clock and calls what has come due. Calls on nodes go
 * through root(), which also answers before the first play.
 */
#include "animation/play/actor.h"

#include "animation/document/loader.h"
#include "engine/action/action.h"

#include <algorithm>

namespace FlashMotion {

namespace {
constexpr float kFrameSeconds = 1.f / 30;
}

template <class Time>
void Actor::Agenda<Time>::add(Time time, Callback callback, Ref* target) {
    // upper_bound puts an entry behind those of equal time, so these are called in the order in
    // which they were added.
    auto place = std::upper_bound(entries.begin(), entries.end(), time,
                                  [](Time t, const Entry& entry) { return t < entry.time; });
    // An entry placed among those already called moves them up by one. With next at 2 and a place
    // of 1, next becomes 3: nothing is called twice, and the new entry waits for a rewind.
    if (size_t(place - entries.begin()) < next) ++next;
    entries.insert(place, {time, std::move(callback), target});
}

template <class Time>
void Actor::Agenda<Time>::callNextBefore(Time now) {
    // The comparison is strict, so an entry for frame 10 comes due at frame 11. Further entries
    // that are due wait for the following updates.
    if (next >= entries.size() || !(entries[next].time < now)) return;
    // Copied and counted before the call, because the callback may add entries, which can move the
    // vector's storage, or rewind the agenda.
    const Entry due = entries[next++];
    if (due.callback) due.callback(due.target);
}

Actor::Actor(const std::string& documentName, RefPtr<Manager> manager, Node* container)
    : documentName_(documentName), container_(container), manager_(std::move(manager)) {
    manager_->setIgnoreSet(&ignored_);
}

Actor::~Actor() {
    manager_->cleanup();
    // The manager was given the address of ignored_, which ends with this actor, while others may
    // still hold the manager.
    manager_->setIgnoreSet(nullptr);
    container_->removeFromParent();
}

// Visibility, resource path and flag are stored in the actor because the tree is made anew and has
// to be given them each time.
void Actor::initNode() {
    manager_->clearLayerWithRoot(container_);
    root().setResourcePath(resourceRootPath_);
    root().setAddNodeFlag(addNodeFlag_);
    root().setVisible(visible_);
}

bool Actor::play(const std::string& sceneName) {
    return playMotion(Loader::getScene(sceneName, documentName_), sceneName);
}

bool Actor::playSymbol(const std::string& symbolName) {
    return playMotion(Loader::getSymbol(symbolName, documentName_), symbolName);
}

bool Actor::playMotion(const MotionPtr& motion, const std::string& name) {
    rewind();
    initNode();
    // By now the clock is reset and the root set up again; only the scene name keeps its last
    // value.
    if (!motion) return false;
    sceneName_ = name;
    root().setLoop(loop_);
    root().loadMotion(motion, makeEndHandling());
    return true;
}

// The callback may drop this actor.
FLNode::EndCallback Actor::makeEndHandling() {
    return [this](NodeHandle) {
        // The callback is looked up when the timeline ends, so one set after play still counts.
        // The copy keeps it alive even if it destroys the actor or sets another callback.
        if (const Callback callback = endCallback_) callback(endTarget_);
    };
}

void Actor::rewind() {
    currentFrame_ = 0;
    currentTime_ = 0;
    frameCallbacks_.next = 0;
    timeCallbacks_.next = 0;
}

void Actor::replay() {
    rewind();
    root().restartMotion();
}

void Actor::replay2() {
    rewind();
    root().restartMotion(makeEndHandling());
}

void Actor::reload() {
    rewind();
    root().reloadMotion();
}

void Actor::update(float dt) {
    if (!manager_->getRoot() || manager_->isOrphaned()) return;
    currentTime_ += dt;
    // Frames here are thirtieths of a second, rounded down: 0.51 seconds is frame 15.
    currentFrame_ = int(currentTime_ / kFrameSeconds);
    frameCallbacks_.callNextBefore(currentFrame_);
    // Asked again because the frame callback may have destroyed the node that the actor plays in.
    if (!manager_->isOrphaned()) timeCallbacks_.callNextBefore(currentTime_);
}

void Actor::setEndCallback(Callback callback, Ref* target) {
    endCallback_ = std::move(callback);
    endTarget_ = target;
}

void Actor::addFrameCallback(int frame, Callback callback, Ref* target) {
    frameCallbacks_.add(frame, std::move(callback), target);
}

void Actor::addTimeCallback(float seconds, Callback callback, Ref* target) {
    timeCallbacks_.add(seconds, std::move(callback), target);
}

bool Actor::isPlaying() const { return (stopTime_ > 0 && currentTime_ > stopTime_) || root().isPlaying(); }

NodeHandle Actor::getFLNode() const { return manager_->getRoot(); }
FLNode& Actor::root() const { return manager_->getRoot() ? *manager_->getRoot() : *NodeHandle(); }
NodeHandle Actor::getNode(const std::string& name) const { return root().getNode(name); }
Node* Actor::getCCNode() const { return root().getCCNode(); }
Node* Actor::getCCNode(const std::string& childName) const { return root().getCCNode(childName); }

void Actor::pause(bool pause) { root().setPause(pause); }
bool Actor::isPause() const { return root().isPaused(); }
void Actor::stop() { root().stopMotion(); }
// Not stored, so it reaches only the present tree and has to be set again after the next play.
void Actor::setOpacity(uint8_t opacity) { root().setOpacity(opacity); }
// Z-order, scale and actions go to the container, which stays through each play.
void Actor::setLocalZOrder(int z) { container_->setLocalZOrder(z); }
void Actor::setScale(float scale) { container_->setScale(scale); }
void Actor::runAction(Action* action) { container_->runAction(action); }

void Actor::setLoop(bool loop) {
    loop_ = loop;
    root().setLoop(loop);
}

void Actor::setVisible(bool visible) {
    visible_ = visible;
    root().setVisible(visible);
}

void Actor::replaceSpriteTexture(Texture* texture, const std::string& filter) {
    root().setSpriteTexture(texture, filter);
}

void Actor::replaceSpriteTextureRect(Texture* texture, const Rect& rect, const std::string& filter) {
    root().setSpriteTextureRect(texture, rect, filter);
}

void Actor::replaceSpriteColor(Color3B color, const std::string& filter) { root().setSpriteColor(color, filter); }

void Actor::replaceSpriteFrame(const std::string& frameName, const std::string& filter) {
    root().setSpriteFrame(frameName, filter);
}

std::vector<std::string> Actor::getSceneName() const { return Loader::getSceneName(documentName_); }
std::vector<std::string> Actor::getSymbolName() const { return Loader::getSymbolName(documentName_); }

} // namespace FlashMotion
