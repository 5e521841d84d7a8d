#pragma once

#include "engine/draw/renderer.h"
#include "engine/node/node.h"
#include "engine/node/sprite.h"

#include <vector>

// Polygons, dots and lines.
class DrawNode : public Node {
public:
    static DrawNode* create() { return createObject<DrawNode>(); }
    void drawPolygon(const std::vector<Vec2>& points, Color4F fill, float borderWidth, Color4F border);
    void drawDot(Vec2 middle, float radius, Color4F color);
    void drawSegment(Vec2 from, Vec2 to, float radius, Color4F color);
    void clear() { triangles_.clear(); }

    bool hasBlendFunc() const override { return true; }
    void setBlendFunc(BlendFunc blend) override { blend_ = blend; }
    BlendFunc getBlendFunc() const override { return blend_; }
    void draw() override;

private:
    std::vector<Vertex> triangles_;
    BlendFunc blend_;
};

// Shows a part of a sprite: a bar that fills from the midpoint along the change rate.
// (0, 0.5) with (1, 0) fills from the left, (0.5, 0) with (0, 1) from below.
class ProgressTimer : public Node {
public:
    static ProgressTimer* create(Sprite* sprite) { return createObject<ProgressTimer>(sprite); }
    ProgressTimer();
    bool init(Sprite* sprite);
    using Node::init;

    void setSprite(Sprite* sprite);
    Sprite* getSprite() const { return sprite_; }
    void setMidpoint(Vec2 midpoint) { midpoint_ = midpoint; }
    void setBarChangeRate(Vec2 rate) { rate_ = rate; }
    void setPercentage(float percentage);
    float getPercentage() const { return percentage_; }
    void draw() override;

private:
    RefPtr<Sprite> sprite_; // its colour and opacity count on top of the bar's
    Vec2 midpoint_{0.5f, 0.5f};
    Vec2 rate_{1, 1};
    float percentage_ = 0;
};
