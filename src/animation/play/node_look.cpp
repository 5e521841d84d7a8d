// How a node looks: its place, colour and blend in each frame, and what a screen shows or hides in it.

#include "animation/play/label_node.h"
#include "animation/play/node.h"
#include "animation/play/renderer.h"
#include "engine/control/menu.h"
#include "engine/draw/program.h"
#include "engine/node/sprite.h"

#include <algorithm>
#include <cmath>

namespace FlashMotion {

namespace {
const FLColor kWhite;

// Truncated, and beyond 255 from 0 again.
uint8_t toByte(float fraction) {
    // 1.0 gives 255; 1.5 gives 382 and so 126. From a million on, and for NaN, the result is 0,
    // because converting a float that doesn't fit into an int is undefined.
    const float value = fraction * 255;
    return std::abs(value) < 1e6f ? uint8_t(int(value)) : 0;
}
} // namespace

// ---- place, colour, blend -----------------------------------------------------------------------

void FLNode::updateTransform(const FLFrame& frame) {
    // Needs ccNode_; refreshTransform() tests for it. Kept values go in after the tween, so that
    // they win over what the frame sets. They don't win over the visibility: a node with an alpha
    // of 0 stays hidden even when its opacity is kept.
    frame.calcTween(*this, getNextKeyFrame());
    ccNode_->setVisible(visible_ && !inGap_ && color_.a > 0);
    showAddColor();
    if (kept_) restoreKept();
    onUpdateNode();
    updateBlend(frame);
}

// Applies the present key frame again, so that a changed pose or flag shows without waiting for
// the animation to move on. A node without a layer has no frame to take and stays as it is.
void FLNode::refreshTransform() {
    if (layer_ && ccNode_) updateTransform(*getKeyFrame());
}

// Colours multiply on the way down and added colours sum up, so the parent has to be placed before
// its children: alpha 0.5 under a parent with 0.5 gives 0.25. They are stored even without an
// engine node, since the children still read them.
void FLNode::place(const FLPose& pose) {
    const FLColor& above = parent_ ? parent_->color_ : kWhite;
    color_ = {above.r * pose.color.r, above.g * pose.color.g, above.b * pose.color.b, above.a * pose.color.a};
    addColor_ = parent_ ? calcSumColor3B(parent_->addColor_, pose.addColor) : pose.addColor;
    if (!ccNode_) return;

    // Poses count from the parent's anchor point: with that at (50, 20), a pose at (10, 5) is set
    // to (60, 25).
    const Vec2 origin = parent_ && parent_->ccNode_ ? parent_->ccNode_->getAnchorPointInPoints() : Vec2();
    ccNode_->setAnchorPoint({pose.anchor.x, pose.anchor.y});
    ccNode_->setPosition(pose.position.x + origin.x, pose.position.y + origin.y);
    ccNode_->setScale(pose.scale.x, pose.scale.y);
    ccNode_->setRotation(pose.rotation);
    showColor();
}

// opacityFactor_ stays apart from color_, which place() works out anew, so a screen's fading
// outlasts the next frame. Alpha 0.5 with a factor of 0.5 shows as 63.
void FLNode::showColor() {
    if (!ccNode_) return;
    ccNode_->setOpacity(toByte(color_.a * opacityFactor_));
    ccNode_->setColor({toByte(color_.r), toByte(color_.g), toByte(color_.b)});
}

// Between two frames, or after the last: the colour stays, which a screen may have set.
void FLNode::showOpacity() {
    if (!ccNode_ || (kept_ && kept_->flags & kKeepOpacity)) return;
    ccNode_->setOpacity(toByte(color_.a * opacityFactor_));
    onUpdateNode();
}

void FLNode::showAddColor() {
    const bool adds = addColor_ != Color3B(0, 0, 0);
    // Remembers whether the last call added a colour. The first call after it has gone back to
    // black still gets through, to take the program off; later ones return at once.
    const bool added = std::exchange(addsColor_, adds);
    if (!adds && !added) return;

    Program* program = FLRenderer::getProgram();
    if (!program) return;
    Node* picture = getInnerNode();
    ProgramState* state = picture->getProgramState();
    // A state that belongs to another program isn't ours to remove, but it is replaced when a
    // colour has to be added.
    const bool isOurs = state && state->getProgram() == program;
    if (!adds) {
        if (isOurs) picture->setProgramState(nullptr);
        return;
    }
    if (!isOurs) {
        state = ProgramState::create(program);
        picture->setProgramState(state);
    }
    // Bytes become fractions of 1. With an alpha of 0 the shader adds nothing to the picture's own
    // alpha.
    state->setUniform(FLRenderer::getUniformColor(),
                      Color4F(addColor_.r / 255.f, addColor_.g / 255.f, addColor_.b / 255.f, 0));
}

// The strongest of its own and those above it.
void FLNode::updateBlend(const FLFrame& frame) {
    // Modes are compared as numbers, so their order in the enum decides which is stronger. Reads
    // the parent's blend_, which must be up to date by then.
    const int blend = parent_ ? std::max(frame.blendMode, parent_->blend_) : frame.blendMode;
    // Only a change of mode reaches the picture. Whoever swaps the picture or its texture has to
    // set the factors again, as changeSprites() and setCCNode() do.
    if (blend == blend_) return;
    blend_ = blend;
    setBlend(blend);
}

void FLNode::setBlend(int mode) { setBlendFactors(mode); }

void FLNode::setBlendFactors(int mode) {
    Node* picture = getInnerNode();
    if (!picture || !picture->hasBlendFunc()) return;
    switch (mode) {
    case kBlendAdd: return picture->setBlendFunc(BlendFunc::kAdd);
    case kBlendMultiply: return picture->setBlendFunc(BlendFunc::kMultiply);
    case kBlendScreen: return picture->setBlendFunc(BlendFunc::kScreen);
    default: return picture->setBlendFunc(BlendFunc::kNormal);
    }
}

// Changes the factor and not the alpha, so the frames' own fading goes on underneath. With a kept
// opacity the factor is stored but not shown.
void FLNode::setOpacity(uint8_t opacity) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.opacityFactor_ = opacity / 255.f;
        node.showOpacity();
    });
}

// Overwrites the alpha that place() works out, so unlike setOpacity() it lasts only until the node
// is placed again.
void FLNode::setColorA(float alpha) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.color_.a = alpha;
        node.showOpacity();
    });
}

// Each node gets the same colour as it stands, not multiplied by its parent's; the alpha stays.
// Placing the node again replaces it.
void FLNode::setColorRGB(float r, float g, float b) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.color_ = {r, g, b, node.color_.a};
        node.showColor();
    });
}

void FLNode::setPositionX(float x) {
    setInAllFrames([=](FLPoint& position) { position.x = x; });
}

void FLNode::setPositionY(float y) {
    setInAllFrames([=](FLPoint& position) { position.y = y; });
}

// Writes into the key frames themselves, since a position set on the engine node would be lost
// with the next tween. After setPositionX() all frames share one x, so movement along x ends while
// y goes on.
template <class Change>
void FLNode::setInAllFrames(Change change) {
    if (!isAlive() || !layer_) return;
    for (auto& frame : layer_->getFrameList()) change(frame->pose.position);
    refreshTransform();
}

// The first key frame's value, in the same coordinates that setPositionX() takes, and not where
// the node stands at the moment.
float FLNode::getPositionX() const { return layer_ ? layer_->getFrameList().front()->pose.position.x : 0; }
float FLNode::getPositionY() const { return layer_ ? layer_->getFrameList().front()->pose.position.y : 0; }

// Takes a snapshot of everything now; the flags choose what restoreKept() puts back after each
// tween. Another call replaces the snapshot, and flags of 0 keep nothing. The opacity has its
// factor already multiplied in, so it isn't applied again on the way back.
void FLNode::setIgnorAnimationFlag(uint8_t flags) {
    if (!ccNode_) return;
    kept_ =
        std::make_unique<Kept>(Kept{flags, ccNode_->getAnchorPoint(), ccNode_->getPosition(), ccNode_->getScaleX(),
                                    ccNode_->getScaleY(), ccNode_->getRotation(), color_, color_.a * opacityFactor_});
}

void FLNode::restoreKept() {
    const uint8_t flags = kept_->flags;
    if (flags & kKeepAnchor) ccNode_->setAnchorPoint(kept_->anchor);
    if (flags & kKeepPosition) ccNode_->setPosition(kept_->position);
    if (flags & kKeepScaleX) ccNode_->setScaleX(kept_->scaleX);
    if (flags & kKeepScaleY) ccNode_->setScaleY(kept_->scaleY);
    if (flags & kKeepRotation) ccNode_->setRotation(kept_->rotation);
    if (flags & kKeepOpacity) ccNode_->setOpacity(toByte(kept_->opacity));
    if (flags & kKeepColor) {
        ccNode_->setColor({toByte(kept_->color.r), toByte(kept_->color.g), toByte(kept_->color.b)});
    }
}

void FLNode::copyCCNodeTransform(Node* to) const {
    if (!ccNode_ || !to) return;
    to->setAnchorPoint(ccNode_->getAnchorPoint());
    to->setPosition(ccNode_->getPosition());
    to->setScale(ccNode_->getScaleX(), ccNode_->getScaleY());
    to->setRotation(ccNode_->getRotation());
    to->setColor(ccNode_->getColor());
    to->setOpacity(ccNode_->getOpacity());
    to->setVisible(ccNode_->isVisible());
}

void FLNode::copyNodeTransform(NodeHandle to) const {
    FLNode* other = to.get();
    if (!isAlive() || !other) return;
    other->color_ = color_;
    other->opacityFactor_ = opacityFactor_;
    copyCCNodeTransform(other->ccNode_);
    other->updateNodeTransform();
}

void FLNode::updateNodeTransform() {
    if (!isAlive()) return;
    forAll([](FLNode& node) { node.refreshTransform(); });
}

// ---- showing and hiding ---------------------------------------------------------------------------

void FLNode::setVisible(bool visible) {
    if (!isAlive()) return;
    // Remembered even while the layer is in a gap, where nothing shows; updateTransform() applies
    // it later.
    visible_ = visible;
    if (ccNode_) ccNode_->setVisible(visible && !inGap_);
}

void FLNode::setVisible(const std::string& childName, bool visible) {
    if (FLNode* child = find(childName)) child->setVisible(visible);
}

void FLNode::setVisibleLayerAll(bool visible) {
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->setVisible(visible);
}

// All children get the opposite first, then the named one its own value; the other way round it
// would be overwritten. With false it hides one and shows the rest. An unknown name leaves all of
// them at the opposite.
void FLNode::setVisibleLayerOnly(const std::string& childName, bool visible) {
    setVisibleLayerAll(!visible);
    setVisible(childName, visible);
}

void FLNode::setButtonActive(bool active) {
    setVisible("on", active);
    setVisible("off", !active);
}

// The look changes for any node with "on" and "off" children; taking clicks changes only where the
// engine node is a menu item.
void FLNode::setButtonEnabled(bool enabled) {
    setButtonActive(enabled);
    if (auto* item = dynamic_cast<MenuItem*>(ccNode_.get())) item->setEnabled(enabled);
}

void FLNode::setButtonEnabled(const std::string& childName, bool enabled) {
    if (FLNode* child = find(childName)) child->setButtonEnabled(enabled);
}

// ---- pictures -------------------------------------------------------------------------------------

Sprite* FLNode::getSprite(const std::string& filter) const {
    // An empty filter fits every bitmap; otherwise the item name must be equal.
    if (elementType_ != kBitmap || (!filter.empty() && itemName_ != filter)) return nullptr;
    return dynamic_cast<Sprite*>(getInnerNode());
}

template <class Change>
void FLNode::changeSprites(const std::string& filter, Change change) {
    forAll([&](FLNode& node) {
        Sprite* sprite = node.getSprite(filter);
        if (!sprite) return;
        change(*sprite);
        // The mode itself hasn't changed, so updateBlend() wouldn't set the factors again after
        // the sprite was altered.
        node.setBlendFactors(node.blend_);
    });
}

void FLNode::setTexture(Texture* texture) {
    if (texture) setSpriteTextureRect(texture, Rect(Vec2(), texture->getContentSize()));
}

void FLNode::setSpriteTexture(Texture* texture, const std::string& filter) {
    if (texture) changeSprites(filter, [&](Sprite& sprite) { sprite.setTexture(texture); });
}

void FLNode::setSpriteTextureRect(Texture* texture, const Rect& rect, const std::string& filter) {
    changeSprites(filter, [&](Sprite& sprite) {
        sprite.setTexture(texture);
        sprite.setTextureRect(rect);
    });
}

void FLNode::setSpriteColor(Color3B color, const std::string& filter) {
    changeSprites(filter, [&](Sprite& sprite) { sprite.setColor(color); });
}

void FLNode::setSpriteFrame(const std::string& frameName, const std::string& filter) {
    if (Sprite* sprite = getSprite(filter)) {
        sprite->setSpriteFrame(frameName);
        setBlendFactors(blend_);
    }
    // Each child decides for itself: the game's nodes wait for a picture that is still to come.
    for (auto& child : children_) child->setSpriteFrame(frameName, filter);
}

void FLNode::setCCNode(Node* node, Node* parent) {
    if (!isAlive() || !node || node == ccNode_) return;
    // Both are held to the end: removing children or the old node could otherwise drop the last
    // reference to either while it is still needed.
    const RefPtr<Node> incoming(node);
    const RefPtr<Node> old = ccNode_;
    deleteChildren();
    // The parent is the one given, else the old node's, else the inner node of the parent above.
    // It is read while the old node still hangs there.
    if (!parent && old) parent = old->getParent();
    if (!parent && parent_) parent = parent_->getInnerNode();

    int z = layer_ ? layer_->getZ() : 0;
    if (old) {
        copyCCNodeTransform(node);
        z = old->getLocalZOrder();
    }
    node->setName(name_);
    // Overrides the visibility just copied from the old node, which may have been hidden by a gap
    // or an alpha of 0.
    node->setVisible(visible_);
    setNodeAndElement(node, dynamic_cast<Sprite*>(node) ? kBitmap : kPlainNode);
    if (parent) parent->addChild(node, z);
    if (old) old->removeFromParent(); // last: a menu of its own would leave with it
    if (parent_ && layer_) setBlendFactors(blend_);
}

void FLNode::setResourcePath(const std::string& path) {
    if (!isAlive()) return;
    forAll([&](FLNode& node) { node.resourcePath_ = path; });
}

// ---- text -----------------------------------------------------------------------------------------

// The text node in its place; as wide as what was there.
LabelNode* FLNode::takeTextNode() {
    if (!isAlive()) return nullptr;
    if (auto* there = dynamic_cast<LabelNode*>(ccNode_.get())) return there;
    LabelNode* text = LabelNode::create();
    const bool replaces = ccNode_ != nullptr;
    if (replaces) text->setContentSize({ccNode_->getContentSize().width, 0});
    setCCNode(text);
    // With a node to replace, setCCNode() has copied its place; without one, the key frame has to
    // supply it.
    if (!replaces) refreshTransform(); // a layer that has ended would never place it
    return text;
}

void FLNode::showText(const std::string& text, const std::string& fontName, int fontSize, eAlign alignment) {
    if (LabelNode* node = takeTextNode()) node->setText(text, fontName, fontSize, alignment);
}

void FLNode::showSystemString(const std::string& text, const stFontNumConfig& config) {
    if (LabelNode* node = takeTextNode()) node->setSystemText(text, config);
}

void FLNode::showSystemNumber(int number, const stFontNumConfig& config) {
    std::string digits = std::to_string(number);
    if (config.separators) {
        const int first = number < 0 ? 1 : 0;
        // Commas go in from the right, so the places further left stay valid: -1234567 becomes
        // -1234,567 and then -1,234,567. Stopping at the sign keeps -123 from becoming -,123.
        for (int place = int(digits.size()) - 3; place > first; place -= 3) digits.insert(place, 1, ',');
    }
    showSystemString(digits, config);
}

// Only changes a text that is already there; showText() is what creates one.
void FLNode::setText(const std::string& text) {
    if (auto* node = dynamic_cast<LabelNode*>(ccNode_.get())) node->changeText(text);
}

void FLNode::setTextColor(Color3B color) {
    auto* node = dynamic_cast<LabelNode*>(ccNode_.get());
    if (node && node->getLabel()) node->getLabel()->setTextColor(Color4B(color));
}

} // namespace FlashMotion
