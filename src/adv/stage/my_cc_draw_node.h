/*
 * Gathers corners into a list and draws them as one polygon, and passes dots, segments and
 * blending straight on to `DrawNode`.
 */
#pragma once

#include "engine/node/shapes.h"

// Draws a polygon whose corners are added one by one.
class MyCCDrawNode : public DrawNode {
public:
    static MyCCDrawNode* create() { return createObject<MyCCDrawNode>(); }

    // Drawing keeps the corners, so without this call the next polygon would still contain those
    // of the last.
    void polygonBein() { vertices_.clear(); }
    void addVertex(Vec2 vertex) { vertices_.push_back(vertex); }
    void drawPolygon(Color4F fill, float borderWidth, Color4F border) {
        drawPolygonBasic(vertices_, fill, borderWidth, border);
    }
    void drawPolygonDetail() {}

    void drawDotBasic(Vec2 middle, float radius, Color4F color) { drawDot(middle, radius, color); }
    void drawSegmentBasic(Vec2 from, Vec2 to, float radius, Color4F color) { drawSegment(from, to, radius, color); }
    void drawPolygonBasic(const std::vector<Vec2>& points, Color4F fill, float borderWidth, Color4F border) {
        // The base must be named, since the `drawPolygon` of this class hides the one with points.
        DrawNode::drawPolygon(points, fill, borderWidth, border);
    }
    void clearBasic() { clear(); }
    BlendFunc getBlendFuncBasic() const { return getBlendFunc(); }
    void setBlendFuncBasic(BlendFunc blend) { setBlendFunc(blend); }

private:
    std::vector<Vec2> vertices_;
};
