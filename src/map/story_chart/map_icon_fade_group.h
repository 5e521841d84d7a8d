/*
 * Passes its own opacity on to nodes that hang elsewhere in the tree, so that one fade action
 * moves them all.
 */
#pragma once

#include "engine/node/node.h"

#include <vector>

// Fades nodes together that are not its children.
class MapIconFadeGroup : public Node {
public:
    static MapIconFadeGroup* create() { return createObject<MapIconFadeGroup>(); }
    bool init() override {
        setCascadeOpacityEnabled(true);
        return true;
    }

    void addNode(Node* node) { nodes_.emplace_back(node); }
    void setOpacity(uint8_t opacity) override {
        Node::setOpacity(opacity);
        // Acts as their parent's opacity, so each node's own setting is kept.
        for (const auto& node : nodes_) node->updateDisplayedOpacity(opacity);
    }

private:
    std::vector<RefPtr<Node>> nodes_;
};
