/*
 * Turns the layers of a motion into a tree of nodes that step through their key frames.
 * applyLayers() pairs layers with children by name; from then on update() advances a node, makes
 * or drops its engine node, updates the children, and after them runs the end callback or loops.
 * Deleting has two halves: drop() kills a subtree and signs it off at once, sweep() lets go of its
 * memory, later if the manager is being walked. Code that can run callbacks therefore holds a
 * Manager::Walk and tests isAlive() afterwards.
 */
#include "animation/play/node.h"

#include "animation/document/loader.h"
#include "animation/play/factory.h"
#include "engine/base/log.h"
#include "engine/control/menu.h"
#include "engine/node/particle_system.h"
#include "engine/node/sprite.h"

#include <algorithm>

namespace FlashMotion {

namespace {
constexpr int kDeepestSymbol = 64;
constexpr int kMostNodes = 10000; // of one actor
} // namespace

// ---- life and place in the tree ---------------------------------------------------------------

FLNode::FLNode(Manager* manager, FLNode* parent, const std::string& name, Node* engineNode)
    : parent_(parent), manager_(manager), ccNode_(engineNode), name_(name), visible_(true),
      path_(parent ? parent->convertChildNodeName(name) : name) {
    if (parent) {
        opacityFactor_ = parent->opacityFactor_;
        addNodeFlag_ = parent->addNodeFlag_;
        resourcePath_ = parent->resourcePath_;
    }
    // Last, since the manager's index holds a view of path_, which must be complete by now.
    manager_->onNodeCreated(this);
}

FLNode::FLNode() = default;
FLNode::FLNode(FLNode* parent, const std::string& name) : FLNode(parent->manager_, parent, name, nullptr) {}

FLNode::~FLNode() {
    // A dropped node has signed off already and must not be counted down twice.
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
        // A root leaves its engine node where it hangs; deleteSelf() and Manager::cleanup() take
        // that out themselves.
        if (node.parent_) node.removeCCNode();
        node.ccNode_ = nullptr;
        node.parent_ = nullptr;
    });
    if (!walking) sweep();
}

void FLNode::deleteChildren() {
    if (!isAlive() || children_.empty()) return;
    // A copy, since callbacks of a dying child may change children_.
    const auto all = children_;
    for (auto& child : all) child->drop();
    forgetDeadChildren();
}

void FLNode::deleteSelf() {
    if (!isAlive()) return;
    // Held until the end: drop() clears parent_, and the parent's sweep may release the last other
    // reference to this node.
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
        // Out of the index before the path changes, as the key is a view of that path. Renaming
        // "#\panel" to "box" turns "#\panel\title" below it into "#\box\title".
        manager_->onNodeDeleted(&node);
        node.path_.replace(0, oldPath.size(), newPath);
        manager_->onNodeCreated(&node);
    });
    if (ccNode_) ccNode_->setName(newName);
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
    // Moved over to the new layer before the old one is let go, or it could point into a freed
    // frame.
    shown_ = ccNode_ ? first : nullptr;
    layer_ = std::move(layer);
    rewind();
}

void FLNode::rewind() {
    if (!layer_) return;
    // advance() counts up before it looks, so the first update stands at frame 0.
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
    // A child is struck from this copy once a layer has taken it: with one child "a" and two
    // layers "a", the second layer gets a new node. Children that no layer claims stay as they
    // are.
    auto known = children_;
    for (auto& layer : motion->getLayers()) {
        if (layer->getName().starts_with('#') || layer->getFrameList().empty()) continue;
        auto same = std::find_if(known.begin(), known.end(), [&](auto& child) {
            return child && child->isAlive() && child->name_ == layer->getName();
        });
        FLNode* child = same == known.end() ? addChild(layer->getName()) : std::exchange(*same, nullptr).get();
        // Shares ownership of the whole motion, so the layer lives as long as a node plays it.
        child->apply(LayerPtr(motion, layer.get()));
    }
}

void FLNode::loadMotion(MotionPtr motion, EndCallback onEnd) {
    if (!isAlive()) return;
    // An end callback in update() may delete nodes that this call is still using.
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
        // A rewound node keeps its engine node while the item is the same, so a particle effect
        // would not start again unless it is dropped here.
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
    // A symbol throws its children away and makes them anew from its key frame, shown at once. Any
    // other node keeps its children and passes the reload down to them.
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
        // Particles are run by the engine, not by update(), so the flag alone would not stop them.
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

// True only after the last key frame has run out, not while it shows: with three of them keyIndex_
// must reach 3. A node without a layer counts as being there already.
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
            // Children follow a node that has been placed, even those that have ended: they are
            // placed again by their last key frame.
            force = true;
        }
    } else if (parent_) {
        color_.a = parent_->color_.a;
    }

    bool allEnded = true;
    // Indexed, and counted beforehand: a callback may add children, which can move the vector's
    // storage, and the new ones wait for the next frame. The dead keep their slots until the walk
    // is over.
    for (size_t i = 0, count = children_.size(); i < count; ++i) {
        FLNode& child = *children_[i];
        child.update(dt, force);
        if (!isAlive()) return;
        allEnded &= child.ended_ || !child.isAlive();
    }
    // After the children, so that the hook finds those of a new symbol with their first frame
    // applied.
    if (created) onCreatedNodeCC();
    if (!allEnded) return;

    if (onEnd_ && isLastKeyFrame()) {
        // Emptied before the call, so that it runs once and the callback can set a new one,
        // through loadMotion() for example.
        std::exchange(onEnd_, nullptr)(this);
        if (!isAlive()) return;
    }
    // Rewinds the children, not this node's own layer; they start over in the next update.
    if (loop_) restartMotion();
}

// ---- a node's own frame -------------------------------------------------------------------------

// True when its engine node came.
bool FLNode::updateSelf() {
    const FLFrame* frame = advance();
    if (!frame || frame->elementType == kShowsNothing) return false;
    loop_ = frame->loop;
    // An ended node is still placed but gets no new engine node.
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
    // Say one key frame ends at 10 and the next begins at 15: frame 10 moves keyIndex_ on and
    // drops the picture, and the result is null up to frame 14.
    if (currentFrame_ >= frame->getEnd()) {
        const FLFrame* next = getNextKeyFrame();
        ++keyIndex_;
        if (!next) {
            ended_ = true;
            // If the last key frame ends at 20 in a layer of 30 frames, the picture goes at 20; in
            // a layer of 20 it stays in its final pose.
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
    // Comes before the prefixes, so an ignored path silences sounds and particles too, yet still
    // gets an empty engine node.
    if (manager_->ignoreNode(path_)) return show(frame.newEmptyNode(), kPlainNode, frame);
    if (name_.starts_with('%')) {
        isParticle_ = true;
        return show(getFactory().newParticle(name_), kPlainNode, frame);
    }
    if (name_.starts_with('!')) {
        // A sound leaves no engine node, so this is reached on each frame of the key: from 5 up to
        // an end of 8 it runs at 5, 6 and 7 and plays at 5 only.
        if (visible_ && currentFrame_ == frame.frameIndex) getFactory().newSound(name_);
        return false;
    }

    const std::string& item = frame.sourceItemName;
    if (frame.elementType == kSymbol) {
        if (!mayShowSymbol(item) || !show(frame.newEmptyNode(), kSymbol, frame)) return false;
        // The children join before update() counts them, so they show their first frame in the
        // same pass.
        if (const MotionPtr symbol = Loader::getSymbol(item, manager_->getName())) applyLayers(symbol);
        return true;
    }
    if (item.empty()) return false;

    const bool isHolder = item.starts_with('#');
    // What isReplaceItem() claims gets no engine node here; '#' and '*' items go on below to an
    // empty one.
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
    // show() then turns the null down, and the next update tries again while the layer plays.
    if (!sprite) logContentError("there is no picture %s for %s", name.c_str(), manager_->getName().c_str());
    itemName_ = name;
    return show(sprite, kBitmap, frame);
}

bool FLNode::show(Node* node, int elementType, const FLFrame& frame) {
    // Without a parent, or with one that shows nothing, there is no place to hang in: the node
    // goes on without an engine node.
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
    // Tested before the symbol's layers are added, so the count can still end above the limit.
    if (manager_->getNodeCount() >= kMostNodes) return false;
    int depth = 0;
    // Climbs the nodes that play layers: 64 of them pass, the 65th refuses. If a layer of symbol
    // "door" shows "door" again, the first step up finds the same name and stops it.
    for (const FLNode* above = parent_; above && above->layer_; above = above->parent_) {
        if (++depth > kDeepestSymbol || above->getKeyFrame()->sourceItemName == symbolName) return false;
    }
    return true;
}

} // namespace FlashMotion
