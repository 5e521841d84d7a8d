#pragma once

#include "engine/node/node.h"

// Shows its children only where the stencil covers, or with `inverted` only outside of it. The
// stencil enters, leaves and runs actions though it is no child.
class ClippingNode : public Node {
public:
    static ClippingNode* create(Node* stencil = nullptr) { return createObject<ClippingNode>(stencil); }
    bool init(Node* stencil);
    bool init() override { return init(nullptr); }
    ~ClippingNode() override;

    void setStencil(Node* stencil);
    Node* getStencil() const { return stencil_; }
    void setInverted(bool inverted) { inverted_ = inverted; }
    bool isInverted() const { return inverted_; }
    // Until set, all that the stencil covers counts; then only pixels with more alpha than this.
    void setAlphaThreshold(float threshold) { threshold_ = threshold; }
    float getAlphaThreshold() const { return threshold_; }

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void cleanup() override;
    void visit() override;
    bool showsChildrenAt(Vec2 worldPlace) const override;

private:
    RefPtr<Node> stencil_;
    bool inverted_ = false;
    float threshold_ = 1;
};
