/*
 * Collects quads, already transformed, into batches and draws them with GL into an offscreen
 * canvas, or straight into the window if no canvas can be made. Quads gather while texture, blend
 * and program stay the same; a change of these, or of clip, scissor or target, first flushes what
 * was collected, because `flush` draws with the state that holds at that moment. A frame runs from
 * `beginFrame` to `endFrame`, and `showFrame` then copies the canvas to the window. Outside that
 * span `drawn` is false and the drawing and clipping calls return early.
 */
#include "engine/draw/renderer.h"

#include "engine/app/director.h"
#include "engine/app/view.h"
#include "engine/base/log.h"
#include "engine/draw/image.h"
#include "engine/node/node.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <SDL_video.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>

namespace {
// 16384 quads have 65536 corners, so the last index is 65535, the highest a uint16_t holds.
constexpr size_t kQuadsPerBatch = 16384; // as many as 16-bit indices reach
constexpr int kDeepestClip = 8;          // one bit of the stencil for each
// With this value `flush` leaves the cutting program aside, and the batch's own program draws the
// stencil, so transparent pixels leave a trace too.
constexpr float kNoThreshold = 1;

const char* const kPictureStage = R"(
uniform sampler2D u_texture;
varying vec2 v_texCoord;
varying vec4 v_color;
void main() { gl_FragColor = texture2D(u_texture, v_texCoord) * v_color; })";

// Cuts a stencil: only what is opaque enough leaves a trace.
const char* const kCuttingStage = R"(
uniform sampler2D u_texture;
uniform vec4 u_threshold;
varying vec2 v_texCoord;
varying vec4 v_color;
void main() {
    vec4 color = texture2D(u_texture, v_texCoord) * v_color;
    if (color.a <= u_threshold.x) discard;
    gl_FragColor = color;
})";

// How clips act on what is drawn: the stencil bits that are looked at, what they must be, and the
// bit that is written while a stencil is being cut.
struct Clip {
    // Inside two nested clips `tested` is 3 and `expected` is 3 as well; if the inner one is
    // inverted, `expected` is 1.
    uint8_t tested = 0;
    uint8_t expected = 0;
    uint8_t written = 0;
    bool cutting = false;
    bool inverted = false;
    float threshold = kNoThreshold;
};

// The window or a texture. A texture's rows count from the top, the window's from the bottom.
struct Target {
    GLuint framebuffer = 0;
    Rect viewport; // the design area in pixels
    bool topFirst = false;
    bool isSeeThrough = false; // else nothing that is drawn makes a hole in it
};

// A texture that can be drawn into.
struct Canvas {
    explicit Canvas(Texture* texture);
    ~Canvas();
    Rect getArea() const { return Rect(0, 0, texture->getPixelsWide(), texture->getPixelsHigh()); }

    RefPtr<Texture> texture;
    GLuint framebuffer = 0;
    GLuint stencil = 0;
    bool isUsable = false;
    // Set while the canvas is the target. `findCanvas` must then neither hand it out nor drop it,
    // though nobody else may hold its texture yet.
    bool isDrawnInto = false;
};

// Leaves its own framebuffer bound, whether usable or not, so the caller has to aim at a target
// afterwards.
Canvas::Canvas(Texture* texture) : texture(texture) {
    // Some graphics cards refuse a stencil that has no depth beside it.
    const bool hasDepth = SDL_GL_ExtensionSupported("GL_OES_packed_depth_stencil");
    glGenRenderbuffers(1, &stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, hasDepth ? GL_DEPTH24_STENCIL8_OES : GL_STENCIL_INDEX8,
                          texture->getPixelsWide(), texture->getPixelsHigh());
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->getName(), 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
    // OpenGL ES 2 has no joint attachment point for depth and stencil, so the same renderbuffer is
    // attached to both.
    if (hasDepth) glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, stencil);
    isUsable = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
}

Canvas::~Canvas() {
    if (!SDL_GL_GetCurrentContext()) return;
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteRenderbuffers(1, &stencil);
}

// A node that is drawn after its tree. The transform is kept because the stack has moved on by
// then; the clip is not, so the node is drawn under the clip that holds around the whole tree.
struct Postponed {
    RefPtr<Node> node;
    Transform transform;
};
} // namespace

struct Renderer::Impl {
    // What the quads collected so far have in common.
    RefPtr<Texture> texture;
    BlendFunc blend;
    RefPtr<ProgramState> program;

    std::vector<Vertex> vertices;
    size_t quads = 0;
    unsigned batches = 0;
    bool drawn = false;
    bool collecting = false; // nodes with a global z wait for the end of the tree

    Target target;
    Size design{640, 1136};
    // The lowest entry stands for no clip. The begin and end calls have to pair up, as `back` is
    // read without a check.
    std::vector<Clip> clips{Clip()};
    bool scissorOn = false;
    Rect scissor;
    std::vector<Postponed> postponed;
    // Held by pointer, so that `frame` and the canvas in use by `drawIntoTexture` stay valid when
    // a nested picture makes the vector grow.
    std::vector<std::unique_ptr<Canvas>> canvases;
    Size refusedCanvas;      // pixels
    Canvas* frame = nullptr; // the newest; without one, frames are drawn into the window
    unsigned frameNumber = 0;

    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;
    RefPtr<Texture> white;
    RefPtr<ProgramState> usual;
    RefPtr<ProgramState> cutting;

    void prepare();
    void aimAt(const Target& next);
    void clear();
    void flush();
    bool begin(Texture* texture, BlendFunc blend, ProgramState* program);
    Vertex* take(size_t count);
    void useProgram(ProgramState* state);
    void applyClip();
    void applyScissor();
    Canvas* findCanvas(Size pixels);
    Canvas* makeCanvas(Size pixels);
};

// ---- the context's side -----------------------------------------------------------------------

void Renderer::Impl::prepare() {
    // Buffers, white pixel and programs are made once, at the first drawn frame. What follows the
    // block is set again for each drawn frame.
    if (!vertexBuffer) {
        std::vector<uint16_t> indices;
        indices.reserve(kQuadsPerBatch * 6);
        for (size_t i = 0; i < kQuadsPerBatch * 4; i += 4) {
            // The two triangles share the edge between corners 1 and 2, so corners run in a zigzag
            // and not around the quad. The second quad gets 4, 5, 6, 6, 5, 7.
            for (size_t corner : {0, 1, 2, 2, 1, 3}) indices.push_back(uint16_t(i + corner));
        }
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint16_t), indices.data(), GL_STATIC_DRAW);

        const uint8_t pixel[4] = {255, 255, 255, 255};
        white = Texture::create(pixel, 1, 1);
        usual = ProgramState::create(Program::create(Program::kVertexSource, kPictureStage));
        cutting = ProgramState::create(Program::create(Program::kVertexSource, kCuttingStage));
        // Full size from the start: `take` hands out places inside it and never grows it.
        vertices.resize(kQuadsPerBatch * 4);
    }
    // Has to be bound before the attribute pointers are set: each of them remembers the buffer
    // bound at that time, and its pointer argument is then an offset into that buffer.
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    const auto place = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(Program::kPosition, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, x)));
    glVertexAttribPointer(Program::kTexCoord, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), place(offsetof(Vertex, u)));
    glVertexAttribPointer(Program::kColor, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                          place(offsetof(Vertex, color)));
    for (GLuint attribute : {Program::kPosition, Program::kTexCoord, Program::kColor})
        glEnableVertexAttribArray(attribute);
    glDisable(GL_DEPTH_TEST);
    // Mirrored transforms and the turned projection of a canvas reverse the winding of triangles,
    // and culling would drop one of the two directions.
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glActiveTexture(GL_TEXTURE0);
}

// Quads still waiting would land in the new target, so they must be flushed before. The colour
// mask depends on the target too, but is not set here: `clear` or `applyClip` has to follow.
void Renderer::Impl::aimAt(const Target& next) {
    target = next;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    const Rect& area = target.viewport;
    glViewport(area.minX(), area.minY(), area.size.width, area.size.height);
    applyScissor();
}

void Renderer::Impl::clear() {
    // glClear obeys the colour and stencil masks, so both are opened first; `applyClip` then sets
    // what the current clip needs.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glStencilMask(0xff);
    glClearColor(0, 0, 0, target.isSeeThrough ? 0 : 1);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    applyClip();
}

void Renderer::Impl::useProgram(ProgramState* state) {
    const Program* program = state->getProgram();
    glUseProgram(program->getName());
    // Design points are mapped to -1..1, column by column: with a width of 640, x = 320 becomes 0.
    // In a canvas y is turned over, so the top of the design area, y = height, becomes -1 and
    // lands in the first row.
    const float up = target.topFirst ? -1 : 1;
    const float projection[16] = {
        2 / design.width, 0, 0, 0, 0, up * 2 / design.height, 0, 0, 0, 0, 1, 0, -1, -up, 0, 1};
    glUniformMatrix4fv(program->getProjectionLocation(), 1, GL_FALSE, projection);
    for (auto& [location, value] : state->getUniforms()) glUniform4f(location, value.r, value.g, value.b, value.a);
}

void Renderer::Impl::flush() {
    if (!quads) return;
    const Clip& clip = clips.back();
    const bool thresholdCounts = clip.cutting && clip.threshold < kNoThreshold;
    if (thresholdCounts) cutting->setUniform("u_threshold", Color4F(clip.threshold, 0, 0, 0));
    // While a stencil is cut with a threshold, the program of the batch is passed over.
    useProgram(thresholdCounts ? cutting : program ? program : usual);
    // Without a texture the white pixel stands in, so that the usual program shows the plain
    // vertex colour.
    glBindTexture(GL_TEXTURE_2D, (texture ? texture : white)->getName());
    glBlendFunc(blend.src, blend.dst);
    // New storage for each batch spares the driver from waiting until the previous one is drawn.
    glBufferData(GL_ARRAY_BUFFER, quads * 4 * sizeof(Vertex), vertices.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, GLsizei(quads * 6), GL_UNSIGNED_SHORT, nullptr);
    quads = 0;
    ++batches;
}

void Renderer::Impl::applyClip() {
    const Clip& clip = clips.back();
    if (!clip.tested && !clip.cutting) {
        glDisable(GL_STENCIL_TEST);
    } else {
        glEnable(GL_STENCIL_TEST);
        // Only the bits in `tested` are compared, while the whole reference value is what
        // GL_REPLACE writes, through the stencil mask. For a second clip being cut inside a plain
        // first one, tested and expected are 1 and written is 2: the reference is 3, pixels whose
        // first bit is set pass, and only the second bit is written.
        glStencilFunc(GL_EQUAL, clip.expected | clip.written, clip.tested);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        glStencilMask(clip.written);
    }
    // A stencil being cut leaves no colour. Alpha is written only in a see-through target;
    // elsewhere it stays at the 1 that `clear` put there.
    const GLboolean shows = !clip.cutting;
    glColorMask(shows, shows, shows, shows && target.isSeeThrough);
}

void Renderer::Impl::applyScissor() {
    if (!scissorOn) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const Rect& area = target.viewport;
    const float scale = area.size.width / design.width;
    // Canvas rows count from the top: with a height of 1136, a rectangle from y = 100 to 300
    // begins at row 836 before scaling. The one scale for both directions relies on a viewport
    // with the proportions of the design area.
    const float bottom = target.topFirst ? design.height - scissor.maxY() : scissor.minY();
    // Edges are rounded, not sizes, so neighbouring rectangles meet without a gap or an overlap.
    // At scale 1.5 and an origin of 0, points 1 to 2 cover pixels 2 to 3, and points 2 to 3 go on
    // from 3 to 5.
    const float left = std::round(area.minX() + scissor.minX() * scale);
    const float low = std::round(area.minY() + bottom * scale);
    const float right = std::round(area.minX() + scissor.maxX() * scale);
    const float high = std::round(area.minY() + (bottom + scissor.size.height) * scale);
    glEnable(GL_SCISSOR_TEST);
    // GL refuses a negative size, hence the lower bound of 0.
    glScissor(GLint(left), GLint(low), GLsizei(std::max(0.f, right - left)), GLsizei(std::max(0.f, high - low)));
}

// ---- batches ----------------------------------------------------------------------------------

// False when nothing that is drawn now can be seen.
bool Renderer::Impl::begin(Texture* nextTexture, BlendFunc nextBlend, ProgramState* nextProgram) {
    if (!drawn) return false;
    // States are compared by content as well, so nodes with separate but equal states share a
    // batch.
    const bool sameProgram = program == nextProgram || (program && nextProgram && *program == *nextProgram);
    if (texture != nextTexture || blend != nextBlend || !sameProgram) {
        // The collected quads belong to the old texture, blend and program, so they go out before
        // these change.
        flush();
        texture = nextTexture;
        blend = nextBlend;
        program = nextProgram;
    }
    return true;
}

// The quads count as collected at once, so the caller must write all four corners of each before
// the next flush. `count` must not exceed kQuadsPerBatch. A flush in here keeps texture, blend and
// program, and the batch simply goes on from the start of the array.
Vertex* Renderer::Impl::take(size_t count) {
    if (quads + count > kQuadsPerBatch) flush();
    Vertex* place = vertices.data() + quads * 4;
    quads += count;
    return place;
}

Renderer::Renderer() : impl_(std::make_unique<Impl>()), transforms_{Transform()} {}

Renderer::~Renderer() {
    if (!impl_->vertexBuffer || !SDL_GL_GetCurrentContext()) return;
    glDeleteBuffers(1, &impl_->vertexBuffer);
    glDeleteBuffers(1, &impl_->indexBuffer);
}

// Transforming here and not in the shader lets nodes with different transforms share a batch. With
// a = 2, c = 0 and tx = 10, x = 3 becomes 16.
static void put(Vertex* to, const Vertex& corner, const Transform& transform) {
    to->x = transform.a * corner.x + transform.c * corner.y + transform.tx;
    to->y = transform.b * corner.x + transform.d * corner.y + transform.ty;
    to->u = corner.u;
    to->v = corner.v;
    to->color = corner.color;
}

void Renderer::drawQuad(const Vertex (&corners)[4], Texture* texture, BlendFunc blend, ProgramState* program) {
    if (!impl_->begin(texture, blend, program)) return;
    Vertex* to = impl_->take(1);
    const Transform& transform = transforms_.back();
    for (int i = 0; i < 4; ++i) put(to + i, corners[i], transform);
}

void Renderer::drawTriangles(const Vertex* vertices, size_t count, Texture* texture, BlendFunc blend,
                             ProgramState* program) {
    if (!impl_->begin(texture, blend, program)) return;
    const Transform& transform = transforms_.back();
    // Each triangle takes up a whole quad, so it can use the same index buffer. Vertices that
    // don't complete a triangle are dropped: 7 give two triangles.
    for (size_t i = 0; i + 2 < count; i += 3) {
        Vertex* to = impl_->take(1);
        for (int corner = 0; corner < 3; ++corner) put(to + corner, vertices[i + corner], transform);
        to[3] = to[2]; // a quad whose second half is empty
    }
}

void Renderer::fill(Texture* picture, Color4B color) {
    const auto [width, height] = impl_->design;
    // y = 0 is the bottom and gets v = 1, as a texture's first row is its top.
    drawQuad({{0, 0, 0, 1, color}, {width, 0, 1, 1, color}, {0, height, 0, 0, color}, {width, height, 1, 0, color}},
             picture, BlendFunc::kNormal);
}

// ---- a picture --------------------------------------------------------------------------------

void Renderer::beginFrame(bool drawn) {
    Impl& impl = *impl_;
    View* view = Director::getInstance()->getView();
    // Reset even if nothing is drawn, because `pushTransform` and `popTransform` work on the stack
    // in either case.
    transforms_.assign(1, Transform());
    impl.clips.assign(1, Clip());
    impl.postponed.clear();
    impl.batches = 0;
    impl.drawn = drawn && view && SDL_GL_GetCurrentContext();
    if (!impl.drawn) return;

    // Comes before `findCanvas`, which gives a new canvas texture this size as its content size.
    impl.design = view->getDesignResolution();
    impl.prepare();
    // Must be off before `aimAt` applies it, since a scissor would also limit the clearing below.
    impl.scissorOn = false;
    // Takes the last frame's canvas again unless someone still holds its texture; that picture
    // then stays untouched, and another canvas is used.
    impl.frame = impl.findCanvas(view->getViewport().size);
    if (impl.frame) {
        impl.frame->isDrawnInto = true;
        impl.aimAt({impl.frame->framebuffer, impl.frame->getArea(), true, false});
    } else {
        impl.aimAt({0, view->getViewport(), false, false});
    }
    impl.clear();
}

void Renderer::endFrame() {
    Impl& impl = *impl_;
    if (!impl.drawn) return;
    // Works only while `drawn` is still set.
    flush();
    // A reference left in the batch would count in `findCanvas` and make a free canvas look taken.
    impl.texture = nullptr;
    impl.program = nullptr;
    impl.drawn = false;
    if (impl.frame) impl.frame->isDrawnInto = false;
    impl.frameNumber = Director::getInstance()->getTotalFrames();
    batches_ = impl.batches;
}

void Renderer::showFrame() {
    Impl& impl = *impl_;
    View* view = Director::getInstance()->getView();
    if (!impl.frame || !view) return;
    const auto filter = [&](GLint kind) {
        glBindTexture(GL_TEXTURE_2D, impl.frame->texture->getName());
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, kind);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, kind);
    };
    impl.drawn = true;
    impl.aimAt({0, view->getViewport(), false, false});
    impl.clear();
    filter(GL_NEAREST); // it has the window's pixels, and no holes
    // Stays off until `prepare` turns it on for the next drawn frame.
    glDisable(GL_BLEND);
    fill(impl.frame->texture, Color4B(255, 255, 255, 255));
    // `fill` only collects the quad, so it has to be drawn before the filter is changed back.
    impl.flush();
    filter(GL_LINEAR);
    impl.texture = nullptr;
    impl.drawn = false;
}

// The canvas is used again by a later frame unless the caller holds a reference to the texture.
Texture* Renderer::getLastFrame() const {
    constexpr unsigned kLongAgo = 5; // frames: off screen only those are drawn that somebody looks at
    const bool isRecent = Director::getInstance()->getTotalFrames() - impl_->frameNumber <= kLongAgo;
    return impl_->frame && isRecent ? impl_->frame->texture : nullptr;
}

void Renderer::flush() {
    if (impl_->drawn) impl_->flush();
}

bool Renderer::isDrawing() const { return impl_->drawn; }

float Renderer::getPixelsPerPoint() const { return impl_->target.viewport.size.width / impl_->design.width; }

void Renderer::drawTree(Node* root) {
    Impl& impl = *impl_;
    // Trees may nest, for example through `drawIntoTexture`. Each sets the outer list aside and
    // draws its own late nodes, so these end up in the right picture.
    const bool outerCollecting = std::exchange(impl.collecting, true);
    auto outer = std::exchange(impl.postponed, {});
    root->visit();
    // Put back before the late nodes are drawn: for the outermost tree `postpone` now answers
    // false, and nothing is put off a second time.
    impl.collecting = outerCollecting;
    auto nodes = std::exchange(impl.postponed, std::move(outer));
    // Stable, so that nodes with an equal global z keep their order in the tree.
    std::stable_sort(nodes.begin(), nodes.end(), [](const Postponed& a, const Postponed& b) {
        return a.node->getGlobalZOrder() < b.node->getGlobalZOrder();
    });
    for (const Postponed& late : nodes) {
        // The stored transform already includes the parents, so it is pushed as it is and not
        // through `pushTransform`.
        transforms_.push_back(late.transform);
        late.node->draw();
        transforms_.pop_back();
    }
}

// False tells the caller to draw the node now. That includes nodes of a stencil being cut, which
// would otherwise come too late to leave their trace.
bool Renderer::postpone(Node* node) {
    if (!impl_->drawn || !impl_->collecting || impl_->clips.back().cutting) return false;
    impl_->postponed.push_back({node, transforms_.back()});
    return true;
}

void Renderer::pushTransform(const Transform& nodeToParent) {
    // Each entry leads from the node all the way to design points, so drawing needs the top one
    // only.
    transforms_.push_back(nodeToParent.then(transforms_.back()));
}

void Renderer::popTransform() { transforms_.pop_back(); }

// ---- clipping ---------------------------------------------------------------------------------

void Renderer::beginStencil(bool inverted, float alphaThreshold) {
    if (!impl_->drawn) return;
    flush();
    // Starts as a copy of the outer clip, so the stencil is itself cut only where the outer clip
    // lets it.
    Clip clip = impl_->clips.back();
    const int depth = int(impl_->clips.size()) - 1;
    if (depth == kDeepestClip) logLine("clips are nested too deep: the innermost shows everything");
    // Depth 0 gets bit 1, depth 2 gets bit 4. Beyond the deepest level the bit is 0: nothing is
    // written, and `beginClipped` adds no test.
    clip.written = depth < kDeepestClip ? 1 << depth : 0;
    clip.cutting = true;
    clip.inverted = inverted;
    clip.threshold = alphaThreshold;
    impl_->clips.push_back(clip);

    // A scissor would limit the clearing, so it is lifted for a moment. The stencil mask confines
    // it to this clip's bit, which keeps the outer clips intact.
    glDisable(GL_SCISSOR_TEST);
    glStencilMask(clip.written);
    glClear(GL_STENCIL_BUFFER_BIT);
    impl_->applyScissor();
    impl_->applyClip();
}

void Renderer::beginClipped() {
    if (!impl_->drawn) return;
    flush();
    const Clip cut = impl_->clips.back();
    // The cutting entry makes way for a copy of the outer clip with the new bit added, so the
    // depth of the stack stays the same and one pop in `endClipped` is enough.
    impl_->clips.pop_back();
    Clip clip = impl_->clips.back();
    clip.tested |= cut.written;
    // For an inverted clip the bit is expected to be 0, so the content shows where the stencil
    // left no trace.
    if (!cut.inverted) clip.expected |= cut.written;
    impl_->clips.push_back(clip);
    impl_->applyClip();
}

void Renderer::endClipped() {
    if (!impl_->drawn) return;
    flush();
    impl_->clips.pop_back();
    impl_->applyClip();
}

void Renderer::setScissor(bool on, const Rect& designRect) {
    // Quads collected so far still fall under the old rectangle.
    if (impl_->drawn) flush();
    impl_->scissorOn = on;
    impl_->scissor = designRect;
    if (impl_->drawn) impl_->applyScissor();
}

// ---- pictures of pictures ---------------------------------------------------------------------

Canvas* Renderer::Impl::findCanvas(Size pixels) {
    // A count of 1 is the canvas's own reference: nobody outside holds the picture.
    const auto isFree = [](auto& canvas) { return canvas->texture->getReferenceCount() == 1 && !canvas->isDrawnInto; };
    const auto fits = [=](auto& canvas) { return canvas->getArea().size == pixels; };
    std::erase_if(canvases, [=](auto& canvas) { return isFree(canvas) && !fits(canvas); }); // the window was resized
    for (auto& canvas : canvases) {
        if (isFree(canvas)) return canvas.get();
    }
    return makeCanvas(pixels);
}

Canvas* Renderer::Impl::makeCanvas(Size pixels) {
    // The size refused last is not tried again, so a device that can't do it isn't asked, and the
    // log not filled, at each frame.
    if (pixels == refusedCanvas) return nullptr;
    // Not from `create`: the frame's pool would hold it, and the next picture of this frame need another.
    const auto texture = RefPtr<Texture>::adopt(new Texture);
    auto canvas =
        texture->init(nullptr, int(pixels.width), int(pixels.height)) ? std::make_unique<Canvas>(texture) : nullptr;
    if (!canvas || !canvas->isUsable) {
        logLine("no picture of %.0f x %.0f can be drawn aside here: the game shows no fades", pixels.width,
                pixels.height);
        refusedCanvas = pixels;
        // The constructor of Canvas may have bound its own framebuffer, and the caller goes on
        // drawing into the current target.
        glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
        return nullptr;
    }
    // In design points, not pixels, so the picture covers the design area at its natural size.
    texture->setContentSize(design);
    return canvases.emplace_back(std::move(canvas)).get();
}

Texture* Renderer::drawIntoTexture(const std::function<void()>& draw) {
    Impl& impl = *impl_;
    if (!impl.drawn) return nullptr;
    flush();
    const Target outerTarget = impl.target;
    Canvas* canvas = impl.findCanvas(outerTarget.viewport.size);
    if (!canvas) return nullptr;
    canvas->isDrawnInto = true;
    // `draw` starts without the clips, transforms and scissor around it. The outer stencil
    // survives, as the canvas has one of its own.
    const auto outerClips = std::exchange(impl.clips, {Clip()});
    const auto outerTransforms = std::exchange(transforms_, {Transform()});
    const bool outerScissor = std::exchange(impl.scissorOn, false);

    impl.aimAt({canvas->framebuffer, canvas->getArea(), true, true});
    impl.clear();
    draw();
    // Must happen while the canvas is still the target.
    flush();
    // From here on only a reference taken by the caller protects the picture; without one, the
    // next `findCanvas` may hand out the same canvas.
    canvas->isDrawnInto = false;

    impl.clips = outerClips;
    transforms_ = outerTransforms;
    impl.scissorOn = outerScissor;
    impl.aimAt(outerTarget);
    // The colour mask was set for a see-through target and has to fit the outer one again.
    impl.applyClip();
    return canvas->texture;
}

// The window's rows count from the bottom.
static void turnOver(ByteBuffer& pixels, size_t line) {
    uint8_t* const last = pixels.data() + pixels.size() - line;
    // Swaps rows in pairs from both ends. With 5 rows of 8 bytes, `row` takes the values 0 and 8,
    // and the middle row stays in place.
    for (size_t row = 0; row < pixels.size() / 2 / line * line; row += line)
        std::swap_ranges(pixels.data() + row, pixels.data() + row + line, last - row);
}

// The average of what each new pixel covers.
static ByteBuffer resample(const uint8_t* from, int width, int height, int newWidth, int newHeight) {
    ByteBuffer result(size_t(newWidth) * newHeight * 4);
    const float stepX = float(width) / newWidth, stepY = float(height) / newHeight;
    for (int y = 0; y < newHeight; ++y) {
        // Covers at least one row, also when the picture is enlarged. From 5 rows to 2 the step is
        // 2.5: the first new row averages rows 0 to 2, the second rows 2 to 4, so row 2 counts in
        // both.
        const int top = int(y * stepY), bottom = std::min(height, std::max(top + 1, int(std::ceil((y + 1) * stepY))));
        for (int x = 0; x < newWidth; ++x) {
            const int left = int(x * stepX),
                      right = std::min(width, std::max(left + 1, int(std::ceil((x + 1) * stepX))));
            unsigned sum[4] = {};
            for (int row = top; row < bottom; ++row) {
                for (int column = left; column < right; ++column) {
                    for (int i = 0; i < 4; ++i) sum[i] += from[(size_t(row) * width + column) * 4 + i];
                }
            }
            const unsigned count = (bottom - top) * (right - left);
            for (int i = 0; i < 4; ++i) result.data()[(size_t(y) * newWidth + x) * 4 + i] = uint8_t(sum[i] / count);
        }
    }
    return result;
}

Image* Renderer::capture(bool real) {
    View* view = Director::getInstance()->getView();
    if (!view || !SDL_GL_GetCurrentContext()) return nullptr;
    const Canvas* frame = impl_->frame;
    const Rect area = frame ? frame->getArea() : view->getViewport();
    const int width = int(area.size.width), height = int(area.size.height);
    ByteBuffer pixels(size_t(width) * height * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, frame ? frame->framebuffer : 0);
    // Four bytes to a pixel make each row a multiple of 4, so GL's default row alignment adds no
    // padding.
    glReadPixels(GLint(area.minX()), GLint(area.minY()), width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // A canvas already has its top row first.
    if (!frame) turnOver(pixels, size_t(width) * 4);

    const Size design = view->getDesignResolution();
    Image* image = new Image;
    // The pool owns the image, so a caller that keeps it must take a reference.
    image->autorelease();
    // `real` asks for the pixels as they were drawn; otherwise the picture is brought to the
    // design size, whatever the size of the window.
    if (real || area.size == design) {
        image->initWithPixels(std::move(pixels), width, height);
    } else {
        image->initWithPixels(resample(pixels.data(), width, height, int(design.width), int(design.height)),
                              int(design.width), int(design.height));
    }
    return image;
}
