/*
 * Turns polygons, dots and segments into coloured triangles with soft edges, and draws the filled
 * part of a progress bar from a sprite. A shape becomes an Outline, which knows for each corner
 * which way is outward, and a Pen appends its triangles to the node's list. DrawNode::draw sends
 * that list to the renderer, tinted if need be, so shapes are computed once and not per frame.
 * ProgressTimer stores only settings and works out the visible part at each draw.
 */
#include "engine/node/shapes.h"

#include "engine/app/director.h"

#include <algorithm>
#include <cmath>

// ---- polygons with soft edges -----------------------------------------------------------------

namespace {

constexpr float kSoftEdge = 0.5f; // points to either side of an outline
constexpr float kPi = 3.14159265f;

// Soft edges blend towards all zeros, which keeps the hue only if colour is already multiplied by
// alpha: red at half alpha becomes (0.5, 0, 0, 0.5).
Color4B premultiplied(Color4F color) {
    return Color4B(Color4F(color.r * color.a, color.g * color.a, color.b * color.a, color.a));
}

// A closed outline that can be widened or narrowed.
class Outline {
public:
    explicit Outline(const std::vector<Vec2>& corners) : points_(apart(corners)) {
        const size_t count = points_.size();
        float area = 0;
        for (size_t i = 0; i < count; ++i) {
            const Vec2 a = points_[i], b = points_[(i + 1) % count];
            area += a.x * b.y - b.x * a.y;
        }
        // The sum is twice the signed area, positive for counterclockwise corners. normal() points
        // to the right of the way, which is outward only in that case, so clockwise outlines flip
        // it.
        const float side = area < 0 ? -1 : 1;
        for (size_t i = 0; i < count; ++i) {
            const Vec2 before = normal(points_[(i + count - 1) % count], points_[i]) * side;
            const Vec2 after = normal(points_[i], points_[(i + 1) % count]) * side;
            const float cosine = before.x * after.x + before.y * after.y;
            // Dividing by 1 + cosine makes both adjoining sides move by exactly the requested
            // width. At a right angle the normals (0, -1) and (1, 0) give (1, -1), so widening by
            // 0.5 shifts each side by 0.5. The floor of 0.3 limits the reach of a spike to about
            // 2.6 times the width.
            outward_.push_back((before + after) /
                               std::max(1 + cosine, 0.3f)); // sharp corners aren't drawn out for ever
        }
    }

    size_t size() const { return points_.size(); }
    // The index wraps so that callers can pass i + 1 for the closing side; a negative width moves
    // the corner inward.
    Vec2 at(size_t i, float wider) const { return points_[i % size()] + outward_[i % size()] * wider; }

private:
    // Two corners in one place have no side between them that could tell where outward is.
    static std::vector<Vec2> apart(std::vector<Vec2> corners) {
        constexpr float kSamePlace = 0.001f;
        const auto isSame = [](Vec2 a, Vec2 b) { return (b - a).length() < kSamePlace; };
        // unique compares only neighbours in the list, so the loop after it checks the last corner
        // against the first, which are neighbours too in a closed outline.
        corners.erase(std::unique(corners.begin(), corners.end(), isSame), corners.end());
        while (corners.size() > 1 && isSame(corners.front(), corners.back())) corners.pop_back();
        return corners;
    }
    static Vec2 normal(Vec2 from, Vec2 to) {
        const Vec2 way = to - from;
        const float length = way.length();
        return length > 0 ? Vec2(way.y, -way.x) / length : Vec2();
    }

    std::vector<Vec2> points_, outward_;
};

class Pen {
public:
    explicit Pen(std::vector<Vertex>& triangles) : triangles_(triangles) {}

    void fill(const Outline& outline, float wider, Color4B color) {
        // A fan around corner 0: five corners give three triangles, fewer than three give none. It
        // matches the outline when the shape is convex.
        for (size_t i = 1; i + 1 < outline.size(); ++i) {
            add(outline.at(0, wider), color);
            add(outline.at(i, wider), color);
            add(outline.at(i + 1, wider), color);
        }
    }

    // The band between two widths of the outline.
    void band(const Outline& outline, float inner, Color4B innerColor, float outer, Color4B outerColor) {
        for (size_t i = 0; i < outline.size(); ++i) {
            add(outline.at(i, inner), innerColor);
            add(outline.at(i, outer), outerColor);
            add(outline.at(i + 1, inner), innerColor);
            add(outline.at(i + 1, inner), innerColor);
            add(outline.at(i, outer), outerColor);
            add(outline.at(i + 1, outer), outerColor);
        }
    }

    void softFill(const Outline& outline, Color4B color) {
        // The solid part stops half a point inside and the band fades out half a point outside, so
        // the true outline lies in the middle of the fade.
        fill(outline, -kSoftEdge, color);
        band(outline, -kSoftEdge, color, kSoftEdge, kClear);
    }

    void softBand(const Outline& outline, float width, Color4B color) {
        const float half = width / 2;
        // Width 4 fades in from -2.5 to -1.5, is solid up to 1.5 and gone at 2.5. Below a width of
        // 1 the fade shrinks to half the width, otherwise the solid band would turn inside out.
        const float soft = std::min(kSoftEdge, half);
        band(outline, -half - soft, kClear, -half + soft, color);
        band(outline, -half + soft, color, half - soft, color);
        band(outline, half - soft, color, half + soft, kClear);
    }

private:
    static constexpr Color4B kClear{0, 0, 0, 0};
    void add(Vec2 point, Color4B color) { triangles_.push_back({point.x, point.y, 0, 0, color}); }

    std::vector<Vertex>& triangles_;
};

// Half a circle to the right of `from` and half to the left of `to`; a whole one when they are the same.
std::vector<Vec2> capsule(Vec2 from, Vec2 to, float radius) {
    const int steps = std::clamp(int(radius), 8, 64);
    const float direction = std::atan2(to.y - from.y, to.x - from.x);
    std::vector<Vec2> points;
    for (int half = 0; half < 2; ++half) {
        for (int i = 0; i < steps; ++i) {
            // Runs counterclockwise, first around `to`, then around `from`. Each half leaves out
            // its last angle because the other starts there; a dot with 8 steps gets 16 corners,
            // 22.5 degrees apart, none doubled. For a dot atan2(0, 0) gives direction 0.
            const float angle = direction - kPi / 2 + kPi * (half + float(i) / steps);
            points.push_back((half == 0 ? to : from) + Vec2(std::cos(angle), std::sin(angle)) * radius);
        }
    }
    return points;
}

} // namespace

void DrawNode::drawPolygon(const std::vector<Vec2>& points, Color4F fill, float borderWidth, Color4F border) {
    if (points.size() < 3) return;
    const Outline outline(points);
    Pen pen(triangles_);
    if (borderWidth <= 0) return pen.softFill(outline, premultiplied(fill));
    // No soft edge is needed here: the border is centred on the outline and drawn afterwards, over
    // the hard rim of the fill.
    if (fill.a > 0) pen.fill(outline, 0, premultiplied(fill));
    pen.softBand(outline, borderWidth, premultiplied(border));
}

void DrawNode::drawDot(Vec2 middle, float radius, Color4F color) { drawSegment(middle, middle, radius, color); }

void DrawNode::drawSegment(Vec2 from, Vec2 to, float radius, Color4F color) {
    const std::vector<Vec2> points = capsule(from, to, radius);
    Pen(triangles_).softFill(Outline(points), premultiplied(color));
}

void DrawNode::draw() {
    Renderer* renderer = Director::getInstance()->getRenderer();
    const Color4B shade = premultiply(getDisplayedColor(), getDisplayedOpacity());
    if (shade == Color4B(255, 255, 255, 255)) {
        renderer->drawTriangles(triangles_.data(), triangles_.size(), nullptr, blend_, getProgramState());
        return;
    }
    // Works on a copy, since tinting the stored vertices would darken them further with every
    // draw. They are premultiplied, so opacity has to scale all four channels: a shade of 128
    // turns 200 into 100.
    std::vector<Vertex> shaded = triangles_;
    for (Vertex& vertex : shaded) {
        Color4B& c = vertex.color;
        c = Color4B(c.r * shade.r / 255, c.g * shade.g / 255, c.b * shade.b / 255, c.a * shade.a / 255);
    }
    renderer->drawTriangles(shaded.data(), shaded.size(), nullptr, blend_, getProgramState());
}

// ---- bars -------------------------------------------------------------------------------------

ProgressTimer::ProgressTimer() { setAnchorPoint(Vec2(0.5f, 0.5f)); }

bool ProgressTimer::init(Sprite* sprite) {
    if (!sprite) return false;
    setSprite(sprite);
    return true;
}

void ProgressTimer::setSprite(Sprite* sprite) {
    sprite_ = sprite;
    // The size is taken over only at this moment; a null sprite leaves the old size, and draw then
    // shows nothing.
    if (sprite) setContentSize(sprite->getContentSize());
}

void ProgressTimer::setPercentage(float percentage) { percentage_ = std::clamp(percentage, 0.f, 100.f); }

// The shown part of one side: it grows around the midpoint and stays within the picture.
static std::pair<float, float> shownPart(float midpoint, float rate, float share) {
    // A rate of 0 keeps this side whole, 1 lets it follow the share. With rate 1 and share 0.25,
    // midpoint 0 shows 0 to 0.25, midpoint 0.5 shows 0.375 to 0.625 and midpoint 1 shows 0.75 to
    // 1. Rates must lie within 0 to 1, or the clamp's bounds can cross.
    const float length = 1 - rate + rate * share;
    const float begin = std::clamp(midpoint - length / 2, 0.f, 1 - length);
    return {begin, begin + length};
}

void ProgressTimer::draw() {
    // Zero needs its own exit, because with both rates at 0 the whole picture would still be
    // drawn.
    if (!sprite_ || percentage_ == 0) return;
    const auto [left, right] = shownPart(midpoint_.x, rate_.x, percentage_ / 100);
    const auto [low, high] = shownPart(midpoint_.y, rate_.y, percentage_ / 100);
    // The sprite's own colour and opacity are multiplied with the bar's displayed ones: 128 and
    // 128 give 64.
    const Color3B own = getDisplayedColor(), picture = sprite_->getColor();
    const Color3B color(own.r * picture.r / 255, own.g * picture.g / 255, own.b * picture.b / 255);
    sprite_->drawPart(Vec2(left, low), Vec2(right, high), color,
                      uint8_t(getDisplayedOpacity() * sprite_->getOpacity() / 255));
}
