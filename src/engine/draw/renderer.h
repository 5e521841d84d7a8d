#pragma once

#include "engine/base/types.h"
#include "engine/draw/program.h"
#include "engine/draw/texture.h"

#include <functional>
#include <memory>
#include <vector>

class Image;
class Node;

struct Vertex {
    float x, y;
    float u, v;
    Color4B color; // premultiplied
};

// A node's colour and opacity as vertices carry them.
inline Color4B premultiply(Color3B color, uint8_t opacity) {
    if (opacity == 255) return {color.r, color.g, color.b, 255};
    auto part = [=](unsigned c) { return uint8_t((c * opacity + 127) / 255); };
    return {part(color.r), part(color.g), part(color.b), opacity};
}

// Draws in the order of the calls, which is the order of the tree. Quads that follow one another
// with the same texture, blend, program and uniforms go out as one batch.
//
// The director makes it before there is a view, and walks the tree in frames that nobody looks at
// (`Director::isDrawing`): without a context, and outside of a picture, all of this does nothing.
class Renderer {
public:
    Renderer();
    ~Renderer();

    // ---- a picture --------------------------------------------------------------------------
    // Each is drawn into a texture of its own, so that what the player saw last is still there while the next is made.
    // Not `drawn`: the tree is visited all the same, but nothing reaches the picture.
    void beginFrame(bool drawn = true);
    void endFrame();
    void showFrame(); // the newest, in the window
    // What the player saw last, for whoever holds it; null when that is long ago.
    Texture* getLastFrame() const;
    void flush(); // before drawing by hand
    // Visits a whole tree (a scene, the overlay), then its nodes with a global z by ascending value.
    void drawTree(Node* root);

    // ---- transforms: from the node being visited to the world ---------------------------------
    void pushTransform(const Transform& nodeToParent);
    void popTransform();
    const Transform& getTransform() const { return transforms_.back(); }
    // Real pixels per design point in what is being drawn into: text is rasterised for it.
    float getPixelsPerPoint() const;
    // Something drawn now reaches a picture.
    bool isDrawing() const;

    // ---- pictures ---------------------------------------------------------------------------
    // Four corners in the node's own space: lower left, lower right, upper left, upper right.
    // A null texture is plain colour.
    void drawQuad(const Vertex (&corners)[4], Texture* texture, BlendFunc blend, ProgramState* program = nullptr);
    void drawTriangles(const Vertex* vertices, size_t count, Texture* texture, BlendFunc blend,
                       ProgramState* program = nullptr);
    // The design area, with plain colour or a picture of it.
    void fill(Texture* picture, Color4B color);

    // ---- order ------------------------------------------------------------------------------
    // For `visit`, instead of calling `draw` on a node whose global z isn't 0. True: its `draw` comes
    // at the end of the tree, with the transform of now. False: it is to be drawn at once.
    bool postpone(Node* node);

    // ---- clipping by stencil; nests -----------------------------------------------------------
    void beginStencil(bool inverted, float alphaThreshold); // what is drawn from here cuts the hole
    void beginClipped();                                    // what is drawn from here shows
    void endClipped();

    // ---- pictures of pictures -----------------------------------------------------------------
    // Draws into a texture instead of the window. It measures as much as the design area, whatever
    // the window's real scale. Draw it at once, or hold it: else the next picture is drawn over it.
    Texture* drawIntoTexture(const std::function<void()>& draw);
    // The newest frame: in design size or, with `real`, in the window's pixels. Null when there is no view.
    Image* capture(bool real = false);

    // Called by the view, which keeps the rectangle.
    void setScissor(bool on, const Rect& designRect);
    unsigned getBatches() const { return batches_; } // of the last frame

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
    std::vector<Transform> transforms_;
    unsigned batches_ = 0;
};
