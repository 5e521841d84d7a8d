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

// Draws in the order of the calls, which is the order of the tree. Quads that follow one another
// with the same texture, blend, program and uniforms go out as one batch.
class Renderer {
public:
    Renderer();
    ~Renderer();

    // ---- a picture --------------------------------------------------------------------------
    void beginFrame();
    void endFrame(); // nodes with a global z, and the last batch
    void flush();    // before drawing by hand, and before changing scissor or stencil

    // ---- transforms: from the node being visited to the world ---------------------------------
    void pushTransform(const Transform& nodeToParent);
    void popTransform();
    const Transform& getTransform() const { return transforms_.back(); }

    // ---- pictures ---------------------------------------------------------------------------
    // Four corners in the node's own space: lower left, lower right, upper left, upper right.
    // A null texture is plain colour.
    void drawQuad(const Vertex (&corners)[4], Texture* texture, BlendFunc blend, ProgramState* program = nullptr);
    void drawTriangles(const Vertex* vertices, size_t count, Texture* texture, BlendFunc blend,
                       ProgramState* program = nullptr);
    // Already in world space: particles and glyph runs that transform themselves.
    void drawWorldQuads(const Vertex* corners, size_t quads, Texture* texture, BlendFunc blend,
                        ProgramState* program = nullptr);
    // Runs exactly here in the order of drawing.
    void callInOrder(const std::function<void()>& function);

    // ---- order ------------------------------------------------------------------------------
    // True while nodes with a global z are collected for later: `visit` then hands the node over.
    bool postpone(Node* node);

    // ---- clipping by stencil; nests -----------------------------------------------------------
    void beginStencil(bool inverted, float alphaThreshold); // what is drawn from here cuts the hole
    void beginClipped();                                    // what is drawn from here shows
    void endClipped();

    // ---- pictures of pictures -----------------------------------------------------------------
    // Draws into a texture of window size instead of the window.
    Texture* drawIntoTexture(const std::function<void()>& draw);
    // The picture in design size or, with `real`, in the window's pixels; null when there is no view.
    Image* capture(bool real = false);

    unsigned getBatches() const { return batches_; }

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
    std::vector<Transform> transforms_;
    unsigned batches_ = 0;
};
