/*
 * Small value types for geometry, colour, blending and affine transforms, copied freely and
 * compared member by member. Rectangles are built from a Vec2 origin and a Size, colours convert
 * between byte and float channels, and Transform carries points from one space to another by
 * apply, then and inverse.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

struct Vec2 {
    float x = 0;
    float y = 0;

    Vec2() = default;
    Vec2(float x, float y) : x(x), y(y) {}

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator/(float f) const { return {x / f, y / f}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    bool operator==(const Vec2&) const = default;

    float length() const { return std::sqrt(x * x + y * y); }
    float distance(Vec2 o) const { return (*this - o).length(); }
};

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    Vec3() = default;
    Vec3(float x, float y, float z) : x(x), y(y), z(z) {}
    bool operator==(const Vec3&) const = default;
};

struct Size {
    float width = 0;
    float height = 0;

    Size() = default;
    Size(float width, float height) : width(width), height(height) {}
    // Explicit, so that a point is not taken for a size by accident.
    explicit Size(Vec2 v) : width(v.x), height(v.y) {}

    Size operator*(float f) const { return {width * f, height * f}; }
    bool operator==(const Size&) const = default;
};

struct Rect {
    Vec2 origin;
    Size size;

    Rect() = default;
    Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}
    Rect(Vec2 origin, Size size) : origin(origin), size(size) {}

    float minX() const { return origin.x; }
    float minY() const { return origin.y; }
    float maxX() const { return origin.x + size.width; }
    float maxY() const { return origin.y + size.height; }
    // All four edges belong to the rectangle, so a point on the border shared by two neighbours is
    // in both.
    bool contains(Vec2 p) const { return p.x >= minX() && p.x <= maxX() && p.y >= minY() && p.y <= maxY(); }
    bool intersects(const Rect& o) const {
        // Touching counts as meeting: spans 0 to 10 and 10 to 20 intersect, although their
        // intersection has no width.
        return maxX() >= o.minX() && o.maxX() >= minX() && maxY() >= o.minY() && o.maxY() >= minY();
    }
    // Of no size when they don't meet.
    Rect intersection(const Rect& o) const {
        const Vec2 low(std::max(minX(), o.minX()), std::max(minY(), o.minY()));
        const Vec2 high(std::min(maxX(), o.maxX()), std::min(maxY(), o.maxY()));
        // Spans 0 to 10 and 6 to 20 give low 6, high 10 and width 4. For 0 to 10 and 15 to 20 the
        // difference is -5, which becomes 0, while the origin stays at 15.
        return {low, Size(std::max(0.f, high.x - low.x), std::max(0.f, high.y - low.y))};
    }
    bool operator==(const Rect&) const = default;
};

struct Color4B;

struct Color3B {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;

    constexpr Color3B() = default;
    constexpr Color3B(uint8_t r, uint8_t g, uint8_t b) : r(r), g(g), b(b) {}
    // Drops alpha. Only declared here, because Color4B must be complete before its channels can be
    // read.
    constexpr explicit Color3B(const Color4B& c);
    bool operator==(const Color3B&) const = default;
};

struct Color4B {
    uint8_t r = 0;
    uint8_t g = 0;
    uint8_t b = 0;
    uint8_t a = 255;

    constexpr Color4B() = default;
    constexpr Color4B(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr explicit Color4B(const Color3B& c, uint8_t a = 255) : r(c.r), g(c.g), b(c.b), a(a) {}
    bool operator==(const Color4B&) const = default;
};

constexpr Color3B::Color3B(const Color4B& c) : r(c.r), g(c.g), b(c.b) {}

struct Color4F {
    float r = 0;
    float g = 0;
    float b = 0;
    float a = 1;

    constexpr Color4F() = default;
    constexpr Color4F(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    constexpr explicit Color4F(const Color4B& c) : r(c.r / 255.f), g(c.g / 255.f), b(c.b / 255.f), a(c.a / 255.f) {}
    // Truncated, not rounded: animation documents count on it.
    constexpr explicit operator Color4B() const {
        // Half intensity, 127.5, becomes 127. Channels must lie in 0 to 1: a product that doesn't
        // fit uint8_t has no defined conversion.
        return {uint8_t(r * 255), uint8_t(g * 255), uint8_t(b * 255), uint8_t(a * 255)};
    }
    bool operator==(const Color4F&) const = default;
};

// Source and destination factors, as OpenGL names them.
struct BlendFunc {
    uint32_t src = 1;      // one
    uint32_t dst = 0x0303; // one minus source alpha

    static const BlendFunc kNormal;   // premultiplied pictures
    static const BlendFunc kAdd;      // (source alpha, one)
    static const BlendFunc kMultiply; // (destination colour, one minus source alpha)
    static const BlendFunc kScreen;   // (one, one minus source colour)
    bool operator==(const BlendFunc&) const = default;
};

// Defined after the struct, since a type can't hold constants of itself while it is incomplete;
// inline lets many sources include the header.
inline constexpr BlendFunc BlendFunc::kNormal{1, 0x0303};
inline constexpr BlendFunc BlendFunc::kAdd{0x0302, 1};
inline constexpr BlendFunc BlendFunc::kMultiply{0x0306, 0x0303};
inline constexpr BlendFunc BlendFunc::kScreen{1, 0x0301};

enum class TextHAlignment { LEFT = 0, CENTER = 1, RIGHT = 2 };
enum class TextVAlignment { TOP = 0, CENTER = 1, BOTTOM = 2 };

// Maps points of a node into its parent's space, and chains of them into the world.
struct Transform {
    // Starts as the identity. (a, b) is where the x unit vector goes, (c, d) where the y unit
    // vector goes, and (tx, ty) where the origin lands.
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // This one first, then `outer`.
    Transform then(const Transform& outer) const {
        // Order matters. Doubling and then moving by 10 takes x = 3 to 16, with tx = 10; moving
        // first and then doubling takes it to 26, with tx = 20.
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                outer.a * tx + outer.c * ty + outer.tx,
                outer.b * tx + outer.d * ty + outer.ty};
    }
    Transform inverse() const {
        const float det = a * d - b * c;
        // A node scaled to nothing can't be undone. The zero transform sends every point to the
        // origin and avoids a division by zero.
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        // Undoes the move as well as the matrix: for scale 2 and tx = 10, det is 4, the new a is
        // 0.5 and the new tx is -5, so 16 goes back to 3.
        return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
    }
};
