/*
 * Drives one node tree from the engine's scheduler and keeps an index from path to node. The
 * constructor registers update() with the scheduler; cleanup(), which the destructor also runs,
 * takes it out again. Nodes enter and leave the index through onNodeCreated() and onNodeDeleted().
 * A Walk held during an update puts off the freeing of deleted nodes until the outermost one ends.
 */
#include "animation/play/manager.h"

#include "animation/play/factory.h"
#include "engine/app/director.h"
#include "engine/base/log.h"

namespace FlashMotion {

namespace {
constexpr float kStageHeight = 1136;
}

Manager::Manager(const std::string& documentName) : name_(documentName) {
    Director::getInstance()->getScheduler()->scheduleEveryFrame(this, [this](float dt) { update(dt); });
}

Manager::~Manager() { cleanup(); }

// The container at the top may be another actor's, in whose layout this one hangs.
bool Manager::isOrphaned() const {
    const Node* top = root_ ? root_->getCCNode() : nullptr;
    while (top && top->getParent()) top = top->getParent();
    return dynamic_cast<const ActorContainer*>(top) != nullptr;
}

void Manager::update(float dt) {
    if (!root_ || isOrphaned()) return;
    const Walk walk(*this);
    root_->update(dt, false);
}

void Manager::cleanup() {
    Director::getInstance()->getScheduler()->unschedule(this);
    if (root_ && root_->getCCNode()) root_->getCCNode()->removeFromParent();
    dropRoot();
}

void Manager::dropRoot() {
    if (!root_) return;
    // Emptied first, so that callbacks run by drop() find no root instead of a dying one.
    const RefPtr<FLNode> old = std::exchange(root_, nullptr);
    if (isWalking()) sweepLater(old);
    old->drop();
}

void Manager::clearLayerWithRoot(Node* engineNode) {
    dropRoot();
    root_ = RefPtr<FLNode>::adopt(getFactory().newRoot(this, engineNode));
}

void Manager::clearLayer(Node* parent) {
    dropRoot();
    if (!parent) return;
    Node* top = Node::create();
    top->setAnchorPoint({0.5f, 0.5f});
    top->setPosition(0, kStageHeight);
    parent->addChild(top);
    clearLayerWithRoot(top);
}

void Manager::onNodeCreated(FLNode* node) {
    ++nodeCount_;
    // The old entry must go as a whole, since its key looks into the older node's path. The newer
    // node takes the path over.
    if (nodes_.erase(node->getPath())) logLine("layer name duplicated : %s", node->getPath().c_str());
    nodes_.emplace(node->getPath(), node);
}

void Manager::onNodeDeleted(FLNode* node) {
    --nodeCount_;
    auto found = nodes_.find(node->getPath());
    // An older node of the same path must not take out the newer one's entry.
    if (found != nodes_.end() && found->second == node) nodes_.erase(found);
}

FLNode* Manager::getNode(std::string_view path) const {
    auto found = nodes_.find(path);
    return found == nodes_.end() ? nullptr : found->second;
}

Manager::Walk::~Walk() {
    if (--manager_->walks_ > 0) return;
    for (auto& parent : std::exchange(manager_->toSweep_, {})) parent->sweep();
}

} // namespace FlashMotion
