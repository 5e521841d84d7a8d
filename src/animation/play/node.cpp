#include "animation/play/node.h"

#include "animation/document/loader.h"
#include "animation/play/factory.h"
#include "animation/play/label_node.h"
#include "animation/play/renderer.h"
#include "engine/base/log.h"
#include "engine/control/menu.h"
#include "engine/node/particle_system.h"
#include "engine/node/sprite.h"

#include <algorithm>
#include <cmath>

namespace FlashMotion {

namespace {
constexpr int kDeepestSymbol = 64;
constexpr int kMostNodes = 10000; // of one actor
const FLColor kWhite;

// Truncated, and beyond 255 from 0 again.
uint8_t toByte(float fraction) {
    const float value = fraction * 255;
    return std::abs(value) < 1e6f ? uint8_t(int(value)) : 0;
}
} // namespace

struct FLNode::Kept {
    uint8_t flags;
    Vec2 anchor;
    Vec2 position;
    float scaleX;
    float scaleY;
    float rotation;
    FLColor color;
    float opacity; // a fraction
};

// ---- life and place in the tree ---------------------------------------------------------------

FLNode::FLNode(Manager* manager, FLNode* parent, const std::string& name, Node* engineNode)
    : parent_(parent), manager_(manager), ccNode_(engineNode), name_(name), visible_(true),
      path_(parent ? parent->convertChildNodeName(name) : name) {
    if (parent) {
        opacityFactor_ = parent->opacityFactor_;
        addNodeFlag_ = parent->addNodeFlag_;
        resourcePath_ = parent->resourcePath_;
    }
    manager_->onNodeCreated(this);
}

FLNode::FLNode() = default;
FLNode::FLNode(FLNode* parent, const std::string& name) : FLNode(parent->manager_, parent, name, nullptr) {}

FLNode::~FLNode() {
    if (isAlive()) manager_->onNodeDeleted(this);
}

// First all below it is dead, then the engine nodes go: what hangs on them may call back in here.
void FLNode::drop() {
    if (!isAlive()) return;
    const bool walking = manager_->isWalking();
    if (walking) manager_->sweepLater(this);
    forAll([](FLNode& node) {
        if (!node.isAlive()) return;
        node.manager_->onNodeDeleted(&node);
        node.manager_ = nullptr;
        node.onEnd_ = nullptr;
        node.onDeleted();
    });
    forAll([](FLNode& node) {
        if (node.parent_) node.removeCCNode();
        node.ccNode_ = nullptr;
        node.parent_ = nullptr;
    });
    if (!walking) sweep();
}

void FLNode::deleteChildren() {
    if (!isAlive() || children_.empty()) return;
    const auto all = children_;
    for (auto& child : all) child->drop();
    forgetDeadChildren();
}

void FLNode::deleteSelf() {
    if (!isAlive()) return;
    const RefPtr<FLNode> self(this), parent(parent_);
    if (ccNode_) ccNode_->removeFromParent();
    drop();
    if (parent) parent->forgetDeadChildren();
}

void FLNode::forgetDeadChildren() {
    if (!isAlive()) return;
    if (manager_->isWalking()) {
        manager_->sweepLater(this);
    } else {
        sweep();
    }
}

FLNode* FLNode::addChild(const std::string& name) {
    children_.push_back(RefPtr<FLNode>::adopt(getFactory().newNode(this, name)));
    return children_.back();
}

NodeHandle FLNode::addNode(const std::string& name) { return isAlive() ? addChild(name) : nullptr; }

NodeHandle FLNode::addNode(const std::string& name, bool isAddNode) {
    if (!isAlive()) return nullptr;
    FLNode* node = addChild(name);
    node->addNodeFlag_ = isAddNode;
    return node;
}

void FLNode::renameNode(const std::string& newName) {
    if (!isAlive()) return;
    const std::string oldPath = path_;
    name_ = newName;
    const std::string newPath = parent_ ? parent_->convertChildNodeName(newName) : newName;
    forAll([&](FLNode& node) {
        if (!node.isAlive()) return;
        manager_->onNodeDeleted(&node);
        node.path_.replace(0, oldPath.size(), newPath);
        manager_->onNodeCreated(&node);
    });
    if (ccNode_) ccNode_->setName(newName);
}

template <class Function>
void FLNode::forAll(Function function) {
    function(*this);
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->forAll(function);
}

// ---- finding ----------------------------------------------------------------------------------

std::string FLNode::convertChildNodeName(const std::string& name) const { return path_ + '\\' + name; }

FLNode* FLNode::find(const std::string& childName) const {
    return isAlive() ? manager_->getNode(convertChildNodeName(childName)) : nullptr;
}

NodeHandle FLNode::getNode(const std::string& name) const { return find(name); }
bool FLNode::isExistNode(const std::string& name) const { return find(name) != nullptr; }

Node* FLNode::getCCNode(const std::string& childName) const {
    const FLNode* child = find(childName);
    return child ? child->getCCNode() : nullptr;
}

// ---- playing ----------------------------------------------------------------------------------

void FLNode::apply(LayerPtr layer) {
    if (!isAlive() || !layer || layer->getFrameList().empty()) return;
    const FLFrame* first = layer->getFrameList().front().get();
    if (shown_ && !first->showsSameAs(*shown_)) dropPicture();
    shown_ = ccNode_ ? first : nullptr;
    layer_ = std::move(layer);
    rewind();
}

void FLNode::rewind() {
    if (!layer_) return;
    currentFrame_ = -1;
    keyIndex_ = 0;
    ended_ = false;
}

void FLNode::applyMotion(const MotionPtr& motion, EndCallback onEnd) {
    if (!isAlive()) return;
    onEnd_ = std::move(onEnd);
    if (motion) applyLayers(motion);
}

void FLNode::applyMotion(const std::string& symbolName, const std::string& documentName, EndCallback onEnd) {
    applyMotion(Loader::getSymbol(symbolName, documentName), std::move(onEnd));
}

// Children that are there are used again, each for one layer of its name.
void FLNode::applyLayers(const MotionPtr& motion) {
    auto known = children_;
    for (auto& layer : motion->getLayers()) {
        if (layer->getName().starts_with('#') || layer->getFrameList().empty()) continue;
        auto same = std::find_if(known.begin(), known.end(), [&](auto& child) {
            return child && child->isAlive() && child->name_ == layer->getName();
        });
        FLNode* child = same == known.end() ? addChild(layer->getName()) : std::exchange(*same, nullptr).get();
        child->apply(LayerPtr(motion, layer.get()));
    }
}

void FLNode::loadMotion(MotionPtr motion, EndCallback onEnd) {
    if (!isAlive()) return;
    const Manager::Walk walk(*manager_);
    applyMotion(motion, std::move(onEnd));
    update(0, true);
}

void FLNode::loadSymbol(const std::string& documentName, const std::string& symbolName, EndCallback onEnd) {
    loadMotion(Loader::getSymbol(symbolName, documentName), std::move(onEnd));
}

void FLNode::restartMotion(EndCallback onEnd) {
    if (!isAlive()) return;
    if (onEnd) onEnd_ = std::move(onEnd);
    for (size_t i = 0; i < children_.size(); ++i) {
        FLNode& child = *children_[i];
        if (!child.isAlive() || !child.layer_ || child.layer_->getFrameCount() <= 1) continue;
        if (child.isParticle_) child.dropPicture();
        child.rewind();
    }
}

void FLNode::reloadMotion(EndCallback onEnd) {
    if (!isAlive()) return;
    const Manager::Walk walk(*manager_);
    if (onEnd) onEnd_ = std::move(onEnd);
    rewind();
    paused_ = false;
    if (elementType_ == kSymbol) {
        dropPicture();
        update(0, true);
        return;
    }
    for (size_t i = 0; i < children_.size(); ++i) {
        if (children_[i]->isParticle_) children_[i]->dropPicture();
        children_[i]->reloadMotion();
    }
}

void FLNode::setPause(bool pause) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.paused_ = pause;
        if (auto* particles = dynamic_cast<ParticleSystem*>(node.ccNode_.get())) {
            pause ? particles->pause() : particles->resume();
        }
    });
}

bool FLNode::isPlaying() const {
    if (!isAlive()) return false;
    return !ended_ || std::any_of(children_.begin(), children_.end(), [](auto& child) { return child->isPlaying(); });
}

bool FLNode::isLoopMotion() const {
    return std::any_of(children_.begin(), children_.end(),
                       [](auto& child) { return child->isAlive() && child->loop_; });
}

bool FLNode::isLastKeyFrame() const { return !layer_ || keyIndex_ >= layer_->getFrameList().size(); }

const FLFrame* FLNode::getLastKeyFrame() const { return layer_ ? layer_->getFrameList().back().get() : nullptr; }

const FLFrame* FLNode::getKeyFrame() const {
    return isLastKeyFrame() ? getLastKeyFrame() : layer_->getFrameList()[keyIndex_].get();
}

const FLFrame* FLNode::getNextKeyFrame() const {
    if (!layer_ || keyIndex_ + 1 >= layer_->getFrameList().size()) return nullptr;
    return layer_->getFrameList()[keyIndex_ + 1].get();
}

// One frame further. An end callback may delete anything, this node too.
void FLNode::update(float dt, bool force) {
    if (paused_ || !isAlive()) return;

    bool created = false;
    if (layer_) {
        if (!ended_ || force) {
            created = updateSelf();
            force = true;
        }
    } else if (parent_) {
        color_.a = parent_->color_.a;
    }

    bool allEnded = true;
    for (size_t i = 0, count = children_.size(); i < count; ++i) {
        FLNode& child = *children_[i];
        child.update(dt, force);
        if (!isAlive()) return;
        allEnded &= child.ended_ || !child.isAlive();
    }
    if (created) onCreatedNodeCC();
    if (!allEnded) return;

    if (onEnd_ && isLastKeyFrame()) {
        std::exchange(onEnd_, nullptr)(this);
        if (!isAlive()) return;
    }
    if (loop_) restartMotion();
}

// ---- a node's own frame -------------------------------------------------------------------------

// True when its engine node came.
bool FLNode::updateSelf() {
    const FLFrame* frame = advance();
    if (!frame || frame->elementType == kShowsNothing) return false;
    loop_ = frame->loop;
    const bool created = !ended_ && !ccNode_ && createCCNode(*frame);
    if (ccNode_) updateTransform(*frame);
    return created;
}

// The key frame to show; null in a gap before one. What screens hung on the engine node stays with it,
// also over a restart, for as long as the layer shows the same item.
const FLFrame* FLNode::advance() {
    if (ended_) return getLastKeyFrame();

    ++currentFrame_;
    const FLFrame* frame = getKeyFrame();
    if (currentFrame_ >= frame->getEnd()) {
        const FLFrame* next = getNextKeyFrame();
        ++keyIndex_;
        if (!next) {
            ended_ = true;
            if (currentFrame_ < layer_->getFrameCount()) dropPicture();
            return frame;
        }
        frame = next;
        if (currentFrame_ < frame->frameIndex) dropPicture();
    }
    inGap_ = currentFrame_ < frame->frameIndex;
    if (inGap_) {
        if (ccNode_) ccNode_->setVisible(false);
        return nullptr;
    }
    if (shown_ && shown_ != frame && !frame->showsSameAs(*shown_)) dropPicture();
    shown_ = frame;
    return frame;
}

void FLNode::dropPicture() {
    if (!isAlive()) return;
    removeCCNode();
    ccNode_ = nullptr;
    itemName_.clear();
    deleteChildren();
}

// The engine node lives until the frame ends. A menu in it is set free now, for the next button to place it anew.
void FLNode::removeCCNode() {
    if (!ccNode_) return;
    const RefPtr<Node> inner = getInnerNode();
    ccNode_->removeFromParent();
    while (Menu* menu = inner ? inner->getChildByType<Menu>() : nullptr) menu->removeFromParent();
}

bool FLNode::createCCNode(const FLFrame& frame) {
    if (manager_->ignoreNode(path_)) return show(frame.newEmptyNode(), kPlainNode, frame);
    if (name_.starts_with('%')) {
        isParticle_ = true;
        return show(getFactory().newParticle(name_), kPlainNode, frame);
    }
    if (name_.starts_with('!')) {
        if (visible_ && currentFrame_ == frame.frameIndex) getFactory().newSound(name_);
        return false;
    }

    const std::string& item = frame.sourceItemName;
    if (frame.elementType == kSymbol) {
        if (!mayShowSymbol(item) || !show(frame.newEmptyNode(), kSymbol, frame)) return false;
        if (const MotionPtr symbol = Loader::getSymbol(item, manager_->getName())) applyLayers(symbol);
        return true;
    }
    if (item.empty()) return false;

    const bool isHolder = item.starts_with('#');
    if (!isHolder && !isEmptyItem(item)) return !isReplaceItem(item) && showPicture(frame);
    itemName_ = item;
    return isHolder ? show(frame.newEmptyNode(), kPlainNode, frame) : show(frame.newEmptySprite(), kBitmap, frame);
}

bool FLNode::isEmptyItem(const std::string& itemName) const {
    return name_.starts_with('*') || itemName.starts_with('*');
}

bool FLNode::showPicture(const FLFrame& frame) {
    const std::string name = frame.getReplaceItemName(manager_->getVariable());
    Sprite* sprite = getFactory().newSprite(name);
    if (!sprite && !resourcePath_.empty()) sprite = getFactory().newSprite(resourcePath_ + name);
    if (!sprite) logContentError("there is no picture %s for %s", name.c_str(), manager_->getName().c_str());
    itemName_ = name;
    return show(sprite, kBitmap, frame);
}

bool FLNode::show(Node* node, int elementType, const FLFrame& frame) {
    Node* holder = parent_ ? parent_->getInnerNode() : nullptr;
    if (!node || !holder) return false;
    node->setName(name_);
    node->setAnchorPoint({frame.pose.anchor.x, frame.pose.anchor.y});
    node->setVisible(visible_);
    setNodeAndElement(node, elementType);
    blend_ = kBlendNormal;
    holder->addChild(node, layer_->getZ());
    return true;
}

void FLNode::setNodeAndElement(Node* node, int elementType) {
    ccNode_ = node;
    elementType_ = elementType;
}

// A symbol that contains itself has no end, and symbols that each place the next twice have nearly none.
bool FLNode::mayShowSymbol(const std::string& symbolName) const {
    if (manager_->getNodeCount() >= kMostNodes) return false;
    int depth = 0;
    for (const FLNode* above = parent_; above && above->layer_; above = above->parent_) {
        if (++depth > kDeepestSymbol || above->getKeyFrame()->sourceItemName == symbolName) return false;
    }
    return true;
}

// ---- place, colour, blend -----------------------------------------------------------------------

void FLNode::updateTransform(const FLFrame& frame) {
    frame.calcTween(*this, getNextKeyFrame());
    ccNode_->setVisible(visible_ && !inGap_ && color_.a > 0);
    showAddColor();
    if (kept_) restoreKept();
    onUpdateNode();
    updateBlend(frame);
}

void FLNode::refreshTransform() {
    if (layer_ && ccNode_) updateTransform(*getKeyFrame());
}

void FLNode::place(const FLPose& pose) {
    const FLColor& above = parent_ ? parent_->color_ : kWhite;
    color_ = {above.r * pose.color.r, above.g * pose.color.g, above.b * pose.color.b, above.a * pose.color.a};
    addColor_ = parent_ ? calcSumColor3B(parent_->addColor_, pose.addColor) : pose.addColor;
    if (!ccNode_) return;

    const Vec2 origin = parent_ && parent_->ccNode_ ? parent_->ccNode_->getAnchorPointInPoints() : Vec2();
    ccNode_->setAnchorPoint({pose.anchor.x, pose.anchor.y});
    ccNode_->setPosition(pose.position.x + origin.x, pose.position.y + origin.y);
    ccNode_->setScale(pose.scale.x, pose.scale.y);
    ccNode_->setRotation(pose.rotation);
    showColor();
}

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
    const bool added = std::exchange(addsColor_, adds);
    if (!adds && !added) return;

    Program* program = FLRenderer::getProgram();
    if (!program) return;
    Node* picture = getInnerNode();
    ProgramState* state = picture->getProgramState();
    const bool isOurs = state && state->getProgram() == program;
    if (!adds) {
        if (isOurs) picture->setProgramState(nullptr);
        return;
    }
    if (!isOurs) {
        state = ProgramState::create(program);
        picture->setProgramState(state);
    }
    state->setUniform(FLRenderer::getUniformColor(),
                      Color4F(addColor_.r / 255.f, addColor_.g / 255.f, addColor_.b / 255.f, 0));
}

// The strongest of its own and those above it.
void FLNode::updateBlend(const FLFrame& frame) {
    const int blend = parent_ ? std::max(frame.blendMode, parent_->blend_) : frame.blendMode;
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

void FLNode::setOpacity(uint8_t opacity) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.opacityFactor_ = opacity / 255.f;
        node.showOpacity();
    });
}

void FLNode::setColorA(float alpha) {
    if (!isAlive()) return;
    forAll([=](FLNode& node) {
        node.color_.a = alpha;
        node.showOpacity();
    });
}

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

template <class Change>
void FLNode::setInAllFrames(Change change) {
    if (!isAlive() || !layer_) return;
    for (auto& frame : layer_->getFrameList()) change(frame->pose.position);
    refreshTransform();
}

float FLNode::getPositionX() const { return layer_ ? layer_->getFrameList().front()->pose.position.x : 0; }
float FLNode::getPositionY() const { return layer_ ? layer_->getFrameList().front()->pose.position.y : 0; }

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
    visible_ = visible;
    if (ccNode_) ccNode_->setVisible(visible && !inGap_);
}

void FLNode::setVisible(const std::string& childName, bool visible) {
    if (FLNode* child = find(childName)) child->setVisible(visible);
}

void FLNode::setVisibleLayerAll(bool visible) {
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->setVisible(visible);
}

void FLNode::setVisibleLayerOnly(const std::string& childName, bool visible) {
    setVisibleLayerAll(!visible);
    setVisible(childName, visible);
}

void FLNode::setButtonActive(bool active) {
    setVisible("on", active);
    setVisible("off", !active);
}

void FLNode::setButtonEnabled(bool enabled) {
    setButtonActive(enabled);
    if (auto* item = dynamic_cast<MenuItem*>(ccNode_.get())) item->setEnabled(enabled);
}

void FLNode::setButtonEnabled(const std::string& childName, bool enabled) {
    if (FLNode* child = find(childName)) child->setButtonEnabled(enabled);
}

// ---- pictures -------------------------------------------------------------------------------------

Sprite* FLNode::getSprite(const std::string& filter) const {
    if (elementType_ != kBitmap || (!filter.empty() && itemName_ != filter)) return nullptr;
    return dynamic_cast<Sprite*>(getInnerNode());
}

template <class Change>
void FLNode::changeSprites(const std::string& filter, Change change) {
    forAll([&](FLNode& node) {
        Sprite* sprite = node.getSprite(filter);
        if (!sprite) return;
        change(*sprite);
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
    const RefPtr<Node> incoming(node);
    const RefPtr<Node> old = ccNode_;
    deleteChildren();
    if (!parent && old) parent = old->getParent();
    if (!parent && parent_) parent = parent_->getInnerNode();

    int z = layer_ ? layer_->getZ() : 0;
    if (old) {
        copyCCNodeTransform(node);
        z = old->getLocalZOrder();
    }
    node->setName(name_);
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
        for (int place = int(digits.size()) - 3; place > first; place -= 3) digits.insert(place, 1, ',');
    }
    showSystemString(digits, config);
}

void FLNode::setText(const std::string& text) {
    if (auto* node = dynamic_cast<LabelNode*>(ccNode_.get())) node->changeText(text);
}

void FLNode::setTextColor(Color3B color) {
    auto* node = dynamic_cast<LabelNode*>(ccNode_.get());
    if (node && node->getLabel()) node->getLabel()->setTextColor(Color4B(color));
}

} // namespace FlashMotion
