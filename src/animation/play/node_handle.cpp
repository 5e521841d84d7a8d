/*
 * Hands out the node behind a handle: get() turns a deleted node into null, and arrow and star
 * then fall back on the inert one.
 */
#include "animation/play/node_handle.h"

#include "animation/game/game_node.h"

namespace FlashMotion {

NodeHandle::NodeHandle(FLNode* node) : node_(node) {}
NodeHandle::NodeHandle(const NodeHandle&) = default;
NodeHandle::NodeHandle(NodeHandle&&) noexcept = default;
NodeHandle::~NodeHandle() = default;

NodeHandle& NodeHandle::operator=(NodeHandle other) noexcept {
    std::swap(node_, other.node_);
    return *this;
}

FLNode* NodeHandle::get() const { return node_ && node_->isAlive() ? node_.get() : nullptr; }

// A live node that isn't an FLNodeVantor leads to the inert one too.
FLNodeVantor* NodeHandle::operator->() const {
    auto* node = dynamic_cast<FLNodeVantor*>(get());
    return node ? node : FLNodeVantor::getInert();
}

FLNode& NodeHandle::operator*() const { return *operator->(); }

} // namespace FlashMotion
