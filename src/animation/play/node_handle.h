#pragma once

#include "engine/base/ref.h"

namespace FlashMotion {

class FLNode;
class FLNodeVantor;

// Names one animation node; copied freely. Its arrow always leads to a node: for an empty handle, or
// when the node has been deleted since, to an inert one that answers null, false, 0 or "" and ignores
// everything else. So chains through layers that may be missing need no tests.
class NodeHandle {
public:
    NodeHandle() = default;
    NodeHandle(std::nullptr_t) {}
    NodeHandle(FLNode* node);
    NodeHandle(const NodeHandle&);
    NodeHandle(NodeHandle&&) noexcept;
    NodeHandle& operator=(NodeHandle) noexcept;
    ~NodeHandle();

    FLNodeVantor* operator->() const;
    FLNode& operator*() const;
    explicit operator bool() const { return get() != nullptr; }
    bool operator==(const NodeHandle& other) const { return get() == other.get(); }
    FLNode* get() const; // null when empty or deleted

private:
    RefPtr<FLNode> node_;
};

} // namespace FlashMotion
