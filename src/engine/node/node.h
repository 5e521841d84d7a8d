#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <functional>
#include <string>
#include <vector>

class Action;
class EventDispatcher;
class ProgramState;

// Everything on screen hangs in a tree of nodes. A node is on stage from its `onEnter` to its
// `onExit`; only there do its actions, scheduled callbacks and touches run.
class Node : public Ref {
public:
    static constexpr int kNoTag = -1;

    static Node* create() { return createObject<Node>(); }
    virtual bool init() { return true; }
    Node();
    ~Node() override;

    // ---- tree -------------------------------------------------------------------------------
    // A child enters at once, inside the call, when its parent is on stage.
    void addChild(Node* child) { addChild(child, child ? child->z_ : 0); }
    void addChild(Node* child, int z) { addChild(child, z, child ? child->tag_ : kNoTag); }
    virtual void addChild(Node* child, int z, int tag);
    virtual void removeChild(Node* child, bool cleanUp = true);
    void removeChildByTag(int tag, bool cleanUp = true);
    void removeFromParent(bool cleanUp = true);
    virtual void removeAllChildren(bool cleanUp = true);
    // Hangs a live node elsewhere without a gap: its actions, schedules and listeners go on.
    void moveTo(Node* newParent, int z);
    void moveTo(Node* newParent) { moveTo(newParent, z_); }

    // In drawing order. The list may change while callers walk it by index.
    const std::vector<RefPtr<Node>>& getChildren() const {
        if (orderStale_) sortChildren();
        return children_;
    }
    size_t getChildrenCount() const { return children_.size(); }
    Node* getParent() const { return parent_; }
    Node* getChildByTag(int tag) const; // the first one that has it
    Node* getChildByName(const std::string& name) const;
    template <class T>
    T* getChildByType() const {
        for (auto& child : getChildren()) {
            if (auto* found = dynamic_cast<T*>(child.get())) return found;
        }
        return nullptr;
    }
    bool isInside(const Node* ancestor) const; // itself included

    void setLocalZOrder(int z);
    int getLocalZOrder() const { return z_; }
    // Other than 0: drawn after the rest of the scene, by ascending value, outside its parents' clips.
    // Touches keep the order of the tree.
    void setGlobalZOrder(float z) { globalZ_ = z; }
    float getGlobalZOrder() const { return globalZ_; }
    void setTag(int tag) { tag_ = tag; }
    int getTag() const { return tag_; }
    void setName(const std::string& name) { name_ = name; }
    const std::string& getName() const { return name_; }
    void setUserObject(Ref* object) { userObject_ = object; }
    Ref* getUserObject() const { return userObject_; }

    // ---- place ------------------------------------------------------------------------------
    // Every way to move a node, actions included, ends in this one.
    virtual void setPosition(float x, float y);
    void setPosition(Vec2 position) { setPosition(position.x, position.y); }
    void setPositionX(float x) { setPosition(x, position_.y); }
    void setPositionY(float y) { setPosition(position_.x, y); }
    Vec2 getPosition() const { return position_; }
    float getPositionX() const { return position_.x; }
    float getPositionY() const { return position_.y; }
    virtual void setAnchorPoint(Vec2 anchor);
    Vec2 getAnchorPoint() const { return anchor_; }
    Vec2 getAnchorPointInPoints() const { return {anchor_.x * size_.width, anchor_.y * size_.height}; }
    // Off: placed by the lower left corner, the anchor being only the pivot of scale and rotation.
    // So are layers, scenes and menus from the start.
    void setAnchorCountsForPosition(bool counts);
    virtual void setContentSize(Size size);
    Size getContentSize() const { return size_; }
    void setScale(float scale) { setScale(scale, scale); }
    virtual void setScale(float x, float y);
    void setScaleX(float x) { setScale(x, scaleY_); }
    void setScaleY(float y) { setScale(scaleX_, y); }
    float getScale() const { return scaleX_; }
    float getScaleX() const { return scaleX_; }
    float getScaleY() const { return scaleY_; }
    virtual void setRotation(float degrees); // clockwise
    float getRotation() const { return rotation_; }
    void setRotation3D(Vec3 degrees); // about the vertical axis: 180 mirrors the picture with all children
    Vec3 getRotation3D() const { return {rotationX_, rotationY_, rotation_}; }
    void setSkewX(float degrees);
    void setSkewY(float degrees);
    float getSkewX() const { return skewX_; }
    float getSkewY() const { return skewY_; }

    const Transform& getNodeToParentTransform() const {
        if (transformStale_) updateTransform();
        return transform_;
    }
    Transform getNodeToWorldTransform() const;
    Vec2 convertToWorldSpace(Vec2 point) const { return getNodeToWorldTransform().apply(point); }
    Vec2 convertToNodeSpace(Vec2 point) const { return getNodeToWorldTransform().inverse().apply(point); }
    // The same, counted from the anchor.
    Vec2 convertToWorldSpaceAR(Vec2 point) const { return convertToWorldSpace(point + getAnchorPointInPoints()); }
    Rect getBoundingBox() const; // in the parent's space

    // ---- looks ------------------------------------------------------------------------------
    virtual void setVisible(bool visible) { visible_ = visible; }
    bool isVisible() const { return visible_; }
    bool isVisibleInTree() const; // with all ancestors
    virtual void setOpacity(uint8_t opacity);
    uint8_t getOpacity() const { return opacity_; }
    uint8_t getDisplayedOpacity() const { return shownOpacity_; }
    virtual void setColor(Color3B color);
    Color3B getColor() const { return color_; }
    Color3B getDisplayedColor() const { return shownColor_; }
    // Off from the start, except in menus and their items.
    void setCascadeOpacityEnabled(bool cascade);
    bool isCascadeOpacityEnabled() const { return cascadeOpacity_; }
    void setCascadeColorEnabled(bool cascade);
    // Every cascade comes through here; also called on nodes that are no children.
    virtual void updateDisplayedOpacity(uint8_t parentOpacity);
    virtual void updateDisplayedColor(Color3B parentColor);

    // Null means: has no such property.
    virtual bool hasBlendFunc() const { return false; }
    virtual void setBlendFunc(BlendFunc) {}
    virtual BlendFunc getBlendFunc() const { return BlendFunc::kNormal; }
    // Another program or uniform than the usual one; null for that.
    void setProgramState(ProgramState* state);
    ProgramState* getProgramState() const;

    // ---- on stage ---------------------------------------------------------------------------
    // The base versions pass the call to the children before they return.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExitTransitionDidStart();
    virtual void onExit();
    bool isRunning() const { return running_; }
    // Stops actions and scheduled callbacks of this node and all below it.
    virtual void cleanup();

    // ---- time -------------------------------------------------------------------------------
    void runAction(Action* action);
    void stopAction(Action* action);
    void stopActionByTag(int tag);
    void stopAllActions();
    size_t getNumberOfRunningActions() const;

    virtual void update(float dt) {}
    void scheduleUpdate() { scheduleUpdateWithPriority(0); } // starting twice is one
    void scheduleUpdateWithPriority(int priority);
    void unscheduleUpdate();
    // A named callback: once however often it is started, may stop itself. Interval 0 is every frame.
    void schedule(std::function<void(float)> callback, float interval, const std::string& name);
    void schedule(std::function<void(float)> callback, const std::string& name) {
        schedule(std::move(callback), 0, name);
    }
    void scheduleOnce(std::function<void(float)> callback, float delay, const std::string& name);
    void unschedule(const std::string& name);
    bool isScheduled(const std::string& name) const;
    void unscheduleAllCallbacks();
    // Stops what this node runs at the moment (not its children's); what is started on it afterwards runs.
    virtual void pause();
    virtual void resume();

    // ---- drawing ----------------------------------------------------------------------------
    // Children behind, itself, children in front.
    virtual void visit();
    virtual void draw() {}
    // False where this node clips its children away. For those who look for what a player sees.
    virtual bool showsChildrenAt(Vec2 worldPlace) const { return true; }

    EventDispatcher* getEventDispatcher() const; // the director's, always

protected:
    void visitChildren(bool behind); // those with z below 0, or the others

    mutable std::vector<RefPtr<Node>> children_;

private:
    friend class ActionManager;
    friend class EventDispatcher;
    friend class Scene;
    friend class Scheduler;
    template <class Call>
    void tellChildren(Call call);
    void enterChild(Node* child);
    static void leave(Node* child);
    void takeOut(Node* child, bool cleanUp);
    void sortChildren() const;
    void updateTransform() const;

    Node* parent_ = nullptr;
    Vec2 position_;
    Vec2 anchor_;
    Size size_;
    float scaleX_ = 1, scaleY_ = 1;
    float rotation_ = 0, rotationX_ = 0, rotationY_ = 0;
    float skewX_ = 0, skewY_ = 0;
    float globalZ_ = 0;
    int z_ = 0;
    int tag_ = kNoTag;
    uint8_t opacity_ = 255, shownOpacity_ = 255;
    Color3B color_, shownColor_;
    bool visible_ = true;
    bool cascadeOpacity_ = false, cascadeColor_ = false;
    bool anchorCounts_ = true;
    bool running_ = false;
    bool enterTransitionDone_ = false;
    bool leaving_ = false;
    bool hasSchedules_ = false, hasListeners_ = false;
    mutable bool orderStale_ = false;
    mutable bool transformStale_ = true;
    mutable Transform transform_;
    uint32_t arrival_ = 0;      // among the children of all parents
    Action* actions_ = nullptr; // the first of a chain
    std::string name_;
    RefPtr<Ref> userObject_;
    RefPtr<Ref> programState_;
};
