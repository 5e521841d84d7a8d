#pragma once

#include "engine/node/node.h"

// A node that is there only to hold others, and leaves with the last of them.
template <class Holder>
class RemovedWhenEmpty : public Holder {
public:
    void removeChild(Node* child, bool cleanUp) override {
        Holder::removeChild(child, cleanUp);
        if (this->getChildrenCount() == 0) this->removeFromParent();
    }
};
