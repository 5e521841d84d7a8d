#pragma once

#include "engine/draw/sprite_frame.h"
#include "engine/node/node.h"

// Shows a frame or a texture. Without a picture it draws its texture rectangle, once set, as a plain
// quad in its colour; without a rectangle nothing. Children are drawn either way.
class Sprite : public Node {
public:
    static Sprite* create() { return createObject<Sprite>(); }
    static Sprite* create(const std::string& file);                    // null when missing
    static Sprite* createWithSpriteFrameName(const std::string& name); // null when the cache has none
    static Sprite* createWithSpriteFrame(SpriteFrame* frame);
    static Sprite* createWithTexture(Texture* texture);
    Sprite();

    bool init() override { return true; }
    bool initWithFile(const std::string& file);
    bool initWithSpriteFrameName(const std::string& name);
    bool initWithSpriteFrame(SpriteFrame* frame);
    bool initWithTexture(Texture* texture);
    bool initWithTexture(Texture* texture, const Rect& rect);

    // Change the size and keep the anchor; the blend may be reset.
    virtual void setSpriteFrame(SpriteFrame* frame);
    void setSpriteFrame(const std::string& name);
    SpriteFrame* getSpriteFrame() const;
    virtual void setTexture(Texture* texture);
    Texture* getTexture() const { return texture_; }
    // Sets the content size too. For a rotated frame the rectangle lies in texture space.
    void setTextureRect(const Rect& rect) { setTextureRect(rect, false, rect.size); }
    void setTextureRect(const Rect& rect, bool rotated, Size size);
    const Rect& getTextureRect() const { return rect_; }
    bool isTextureRectRotated() const { return rotated_; }

    void setFlippedX(bool flipped);
    void setFlippedY(bool flipped);

    bool hasBlendFunc() const override { return true; }
    void setBlendFunc(BlendFunc blend) override { blend_ = blend; }
    BlendFunc getBlendFunc() const override { return blend_; }

    void draw() override;
    // Only a part of the picture, as fractions from its lower left corner.
    void drawPart(Vec2 from, Vec2 to, Color3B color, uint8_t opacity) const;

private:
    void updateCorners() const;

    RefPtr<Texture> texture_;
    mutable RefPtr<SpriteFrame> frame_;
    Rect rect_;
    Vec2 offset_;
    Size pictureSize_; // the untrimmed picture; content size may be set apart from it
    BlendFunc blend_;
    bool rotated_ = false;
    bool hasRect_ = false;
    bool flippedX_ = false;
    bool flippedY_ = false;
    mutable bool cornersStale_ = true;
    mutable Rect quad_;
    mutable TextureCorners corners_;
};

// A texture shared by many sprites below it; grows past its capacity and survives a missing texture.
// Batches form by themselves, so this is a plain node that knows its texture.
class SpriteBatchNode : public Node {
public:
    static SpriteBatchNode* createWithTexture(Texture* texture, int capacity = 29);
    bool init(Texture* texture) {
        texture_ = texture;
        return true;
    }
    using Node::init;
    Texture* getTexture() const { return texture_; }

private:
    RefPtr<Texture> texture_;
};

// Keeps its corners when it is stretched. Insets as left, top, the middle's width and height.
class NineSliceSprite : public Node {
public:
    static NineSliceSprite* createWithSpriteFrameName(const std::string& name, const Rect& capInsets = Rect());
    static NineSliceSprite* createWithSpriteFrame(SpriteFrame* frame, const Rect& capInsets = Rect());
    NineSliceSprite();
    bool init(SpriteFrame* frame, const Rect& capInsets);
    using Node::init;
    void draw() override;

private:
    RefPtr<SpriteFrame> frame_;
    Rect insets_;
};
