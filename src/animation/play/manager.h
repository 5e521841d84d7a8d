#pragma once

#include "animation/play/node.h"

#include <set>
#include <string>
#include <string_view>
#include <unordered_map>

namespace FlashMotion {

// The engine node that an actor plays in. It always has a parent, until that is destroyed.
class ActorContainer : public Node {};

// The node tree of one playing actor: finds its nodes by path and moves it on by one frame a frame.
class Manager : public Ref {
public:
    explicit Manager(const std::string& documentName);
    ~Manager() override;
    virtual const std::string& getVariable() const { return variable_; }
    virtual void setVariable(const std::string& variable) { variable_ = variable; }

    void update(float dt);
    // What the tree hung in has been destroyed. It then stands still: its callbacks would reach a screen that is gone.
    bool isOrphaned() const;
    // Stops for good: the tree goes, with its engine nodes.
    void cleanup();
    // A fresh root over this engine node.
    void clearLayerWithRoot(Node* engineNode);
    // A fresh root in the top left corner of a stage-high node; null only clears.
    void clearLayer(Node* parent);

    void onNodeCreated(FLNode* node);
    void onNodeDeleted(FLNode* node);
    FLNode* getNode(std::string_view path) const;
    bool isExistNode(std::string_view path) const { return getNode(path) != nullptr; }
    bool ignoreNode(const std::string& path) const { return ignored_ && ignored_->contains(path); }
    void setIgnoreSet(const std::set<std::string>* paths) { ignored_ = paths; }

    int getNodeCount() const { return nodeCount_; }
    FLNode* getRoot() const { return root_; }
    const std::string& getName() const { return name_; }
    void setSpeed(float speed) { speed_ = speed; } // stored only

    // While the tree is walked, callbacks may delete any part of it. What they delete is dead at once,
    // but stays in memory until the walk is over.
    class Walk {
    public:
        explicit Walk(Manager& manager) : manager_(&manager) { ++manager.walks_; }
        ~Walk();
        Walk(const Walk&) = delete;

    private:
        RefPtr<Manager> manager_;
    };
    bool isWalking() const { return walks_ > 0; }
    void sweepLater(FLNode* parent) { toSweep_.emplace_back(parent); }

private:
    void dropRoot();

    const std::set<std::string>* ignored_ = nullptr;
    std::string name_;
    RefPtr<FLNode> root_;
    std::unordered_map<std::string_view, FLNode*> nodes_; // the keys are the nodes' own paths
    std::string variable_;
    float speed_ = 1;
    int nodeCount_ = 0; // also those that share a path
    int walks_ = 0;
    std::vector<RefPtr<FLNode>> toSweep_;
};

using ManagerVantor = Manager; // the game adds nothing to it

} // namespace FlashMotion
