#pragma once

#include "animation/document/motion.h"
#include "animation/play/node_handle.h"
#include "animation/play/text_style.h"
#include "engine/node/node.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class Sprite;
class Texture;

namespace FlashMotion {

class LabelNode;
class Manager;

// Plays one layer of a timeline. Each frame it moves on by one, lets its engine node come and go with
// the key frames, and places and colours it. A node that shows a symbol plays the symbol's layers as
// its children. Screens reach nodes through handles.
class FLNode : public Ref {
public:
    using EndCallback = std::function<void(NodeHandle)>;
    static constexpr const char* kRootName = "#";

    FLNode(Manager* manager, FLNode* parent, const std::string& name, Node* engineNode);
    FLNode(FLNode* parent, const std::string& name);
    ~FLNode() override;
    FLNode(const FLNode&) = delete;

    virtual const std::string& getName() const { return name_; }
    virtual const FLColor& getColor() const { return color_; }
    virtual Color3B getAddColor() const { return addColor_; }
    const std::string& getPath() const { return path_; } // "#\panel\title"
    const std::string& getItemName() const { return itemName_; }
    // False once it has been deleted, for whoever still holds it.
    bool isAlive() const { return manager_ != nullptr; }

    // ---- finding ----------------------------------------------------------------------------
    // A direct child; names joined by backslashes lead deeper.
    NodeHandle getNode(const std::string& name) const;
    bool isExistNode(const std::string& name) const;
    std::string convertChildNodeName(const std::string& name) const;
    // What it shows on stage; null while its layer shows nothing.
    Node* getCCNode() const { return ccNode_; }
    Node* getCCNode(const std::string& childName) const;
    FLNode* getParent() const { return parent_; }
    const std::vector<RefPtr<FLNode>>& getChildren() const { return children_; }

    // ---- playing ----------------------------------------------------------------------------
    void loadMotion(MotionPtr motion, EndCallback onEnd = nullptr); // its first frame shows at once
    void loadSymbol(const std::string& documentName, const std::string& symbolName, EndCallback onEnd = nullptr);
    void applyMotion(const MotionPtr& motion, EndCallback onEnd = nullptr);
    void applyMotion(const std::string& symbolName, const std::string& documentName, EndCallback onEnd = nullptr);
    void apply(LayerPtr layer);
    // Rewinds the children of more than one frame; without a callback the present one stays.
    void restartMotion(EndCallback onEnd = nullptr);
    // Plays the node itself from its start, with all below it.
    void reloadMotion(EndCallback onEnd = nullptr);
    void stopMotion() { deleteChildren(); }
    void deleteChildren();
    void clearNode() { deleteChildren(); }
    void deleteSelf();
    void setPause(bool pause);
    bool isPaused() const { return paused_; }
    bool isPlaying() const;
    bool isLoopMotion() const;
    void setLoop(bool loop) { loop_ = loop; }
    bool isLastKeyFrame() const;
    const FLFrame* getKeyFrame() const;
    const FLFrame* getNextKeyFrame() const;
    const FLFrame* getLastKeyFrame() const;
    int getCurrentFrame() const { return currentFrame_; }
    void update(float dt, bool force);

    // ---- showing and hiding -----------------------------------------------------------------
    void setVisible(bool visible);
    bool getVisible() const { return visible_; }
    void setVisible(const std::string& childName, bool visible);
    void setVisibleLayerAll(bool visible);
    // The named child takes the value, its siblings the opposite.
    void setVisibleLayerOnly(const std::string& childName, bool visible);
    void setButtonActive(bool active); // shows the child "on" or "off"
    void setButtonEnabled(bool enabled);
    void setButtonEnabled(const std::string& childName, bool enabled);

    // ---- colour and place, beside what the key frames say -------------------------------------
    void setOpacity(uint8_t opacity);
    void setColorA(float alpha);
    void setColorRGB(float r, float g, float b);
    // Written into all key frames of the layer: no longer animated.
    void setPositionX(float x);
    void setPositionY(float y);
    float getPositionX() const;
    float getPositionY() const;
    // Holds what the node shows now against the animation.
    enum IgnoreFlag : uint8_t {
        kKeepAnchor = 0x01,
        kKeepPosition = 0x02,
        kKeepScaleX = 0x04,
        kKeepScaleY = 0x08,
        kKeepRotation = 0x10,
        kKeepOpacity = 0x20,
        kKeepColor = 0x40,
    };
    void setIgnorAnimationFlag(uint8_t flags);
    void copyCCNodeTransform(Node* to) const;
    void copyNodeTransform(NodeHandle to) const;
    void updateNodeTransform();

    // ---- pictures, in all nodes below too; `filter` is an item's name, empty for all ------------
    void setTexture(Texture* texture);                                       // all of it
    void setSpriteTexture(Texture* texture, const std::string& filter = ""); // the same part of another
    void setSpriteTextureRect(Texture* texture, const Rect& rect, const std::string& filter = "");
    void setSpriteColor(Color3B color, const std::string& filter = "");
    virtual void setSpriteFrame(const std::string& frameName, const std::string& filter = "");
    // Puts another engine node in the place of the present one.
    void setCCNode(Node* node, Node* parent = nullptr);

    // ---- text -------------------------------------------------------------------------------
    void showText(const std::string& text, const std::string& fontName, int fontSize, eAlign alignment);
    void showSystemString(const std::string& text, const stFontNumConfig& config);
    void showSystemNumber(int number, const stFontNumConfig& config);
    void setText(const std::string& text); // on a text node that is there
    void setSystemString(const std::string& text) { setText(text); }
    void setTextColor(Color3B color);

    // ---- nodes without a layer ----------------------------------------------------------------
    NodeHandle addNode(const std::string& name);
    NodeHandle addNode(const std::string& name, bool isAddNode);
    void renameNode(const std::string& newName);
    void setResourcePath(const std::string& path);
    void setAddNodeFlag(bool flag) { addNodeFlag_ = flag; }

protected:
    friend class FLFrame;
    friend class Manager;

    virtual void setBlend(int mode);
    virtual bool isEmptyItem(const std::string& itemName) const;
    virtual bool isReplaceItem(const std::string& itemName) const { return false; }
    virtual void setNodeAndElement(Node* node, int elementType);
    virtual void onUpdateNode() {}    // after every change of place or colour
    virtual void onCreatedNodeCC() {} // in the frame in which the engine node came
    virtual void onPlayEndNode() {}
    virtual void onDeleted() {}
    // Where its picture and its children are: the engine node itself, or what a button shows.
    virtual Node* getInnerNode() const { return ccNode_; }

    // For the inert node behind empty handles.
    FLNode();

    FLNode* find(const std::string& childName) const;
    Sprite* getSprite(const std::string& filter = "") const; // null unless it shows this item as a sprite
    void setBlendFactors(int mode);

    FLNode* parent_ = nullptr;
    Manager* manager_ = nullptr; // null once it is dead
    RefPtr<Node> ccNode_;
    int elementType_ = kPlainNode;
    std::vector<RefPtr<FLNode>> children_; // during a walk with the dead among them
    std::string name_;
    std::string itemName_;
    bool visible_ = false;

private:
    struct Kept { // what setIgnorAnimationFlag holds on to
        uint8_t flags;
        Vec2 anchor;
        Vec2 position;
        float scaleX;
        float scaleY;
        float rotation;
        FLColor color;
        float opacity; // a fraction
    };

    template <class Function>
    void forAll(Function function) { // this node and everything below
        function(*this);
        for (size_t i = 0; i < children_.size(); ++i) children_[i]->forAll(function);
    }

    void applyLayers(const MotionPtr& motion);
    FLNode* addChild(const std::string& name);
    void rewind();

    bool updateSelf();
    const FLFrame* advance();
    bool createCCNode(const FLFrame& frame);
    bool showPicture(const FLFrame& frame);
    bool show(Node* node, int elementType, const FLFrame& frame);
    bool mayShowSymbol(const std::string& symbolName) const;
    void dropPicture();
    void removeCCNode();

    void updateTransform(const FLFrame& frame);
    void refreshTransform();
    void place(const FLPose& pose);
    void showColor();
    void showOpacity();
    void showAddColor();
    void restoreKept();
    void updateBlend(const FLFrame& frame);
    LabelNode* takeTextNode();

    template <class Change>
    void setInAllFrames(Change change);
    template <class Change>
    void changeSprites(const std::string& filter, Change change);

    void drop();
    void forgetDeadChildren(); // now, or when the walk is over
    void sweep() {
        std::erase_if(children_, [](auto& child) { return !child->isAlive(); });
    }

    std::string path_;
    LayerPtr layer_;
    const FLFrame* shown_ = nullptr; // in the layer: what the engine node stands for
    FLColor color_;
    Color3B addColor_{0, 0, 0};
    int currentFrame_ = 0;
    size_t keyIndex_ = 0;
    int blend_ = kBlendNormal;
    float opacityFactor_ = 1;
    bool loop_ = false;
    bool ended_ = true;
    bool inGap_ = false; // an engine node kept over a restart waits for its key frame, hidden
    bool addsColor_ = false;
    bool addNodeFlag_ = false;
    bool isParticle_ = false;
    bool paused_ = false;
    EndCallback onEnd_;
    std::unique_ptr<Kept> kept_;
    std::string resourcePath_;
};

} // namespace FlashMotion
