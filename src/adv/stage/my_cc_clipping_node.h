#pragma once

#include "engine/node/clipping_node.h"

// Clips its children to its size, or to any stencil.
class MyCCClippingNode : public ClippingNode {
public:
    static MyCCClippingNode* create() { return createObject<MyCCClippingNode>(); }
    static MyCCClippingNode* createWithSize(Size size);
    bool initWithSize(Size size);         // it hangs by its top left corner
    void createTargetWithSize(Size size); // the stencil: a rectangle of the content size, whatever the argument

    Node* getStencilEX() const { return getStencil(); }
    void setStencilEX(Node* stencil) { setStencil(stencil); }
    bool isInvertedEX() const { return isInverted(); }
    void setInvertedEX(bool inverted) { setInverted(inverted); }
    float getAlphaThresholdEX() const { return getAlphaThreshold(); }
    void setAlphaThresholdEX(float threshold) { setAlphaThreshold(threshold); }
};
