/*
 * Draws textured quads for whole sprites, parts of sprites and stretched nine-slice pictures. A
 * Sprite's setters only record the picture and mark its corners stale; the next draw() or
 * drawPart() works out position and texture corners once and keeps them until another change. The
 * create functions allocate, run an init function and let finish() settle ownership, so a missing
 * frame or texture comes back as null. NineSliceSprite caches nothing and cuts its frame afresh on
 * each draw.
 */
#include "engine/node/sprite.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/draw/renderer.h"

#include <utility>

// ---- making one -------------------------------------------------------------------------------

Sprite::Sprite() { setAnchorPoint(Vec2(0.5f, 0.5f)); }

// The null for an unknown name is passed on unchecked by the callers here, since the functions
// they hand it to test for it.
static SpriteFrame* findFrame(const std::string& name) {
    SpriteFrame* frame = Director::getInstance()->getFrameCache()->getSpriteFrameByName(name);
    if (!frame) logContentError("there is no frame %s", name.c_str());
    return frame;
}

static Texture* findTexture(const std::string& file) {
    Texture* texture = Director::getInstance()->getTextureCache()->addImage(file);
    if (!texture) logContentError("there is no picture %s", file.c_str());
    return texture;
}

// Settles the reference that came with new: dropped at once after a failed init, otherwise left to
// the autorelease pool. The caller gets a pointer it does not own and has to retain to keep.
static Sprite* finish(Sprite* sprite, bool good) {
    if (!good) {
        sprite->release();
        return nullptr;
    }
    sprite->autorelease();
    return sprite;
}

Sprite* Sprite::create(const std::string& file) {
    auto* sprite = new Sprite;
    return finish(sprite, sprite->initWithFile(file));
}

Sprite* Sprite::createWithSpriteFrameName(const std::string& name) {
    auto* sprite = new Sprite;
    return finish(sprite, sprite->initWithSpriteFrameName(name));
}

Sprite* Sprite::createWithSpriteFrame(SpriteFrame* frame) {
    auto* sprite = new Sprite;
    return finish(sprite, sprite->initWithSpriteFrame(frame));
}

Sprite* Sprite::createWithTexture(Texture* texture) {
    auto* sprite = new Sprite;
    return finish(sprite, sprite->initWithTexture(texture));
}

bool Sprite::initWithFile(const std::string& file) { return initWithTexture(findTexture(file)); }

bool Sprite::initWithSpriteFrameName(const std::string& name) { return initWithSpriteFrame(findFrame(name)); }

bool Sprite::initWithSpriteFrame(SpriteFrame* frame) {
    if (!frame || !init()) return false;
    setSpriteFrame(frame);
    return true;
}

bool Sprite::initWithTexture(Texture* texture) {
    // The null test must come first, because the default rectangle, the whole texture, is read
    // from the texture itself.
    return texture && initWithTexture(texture, Rect(Vec2(), texture->getContentSize()));
}

bool Sprite::initWithTexture(Texture* texture, const Rect& rect) {
    if (!texture || !init()) return false;
    setTexture(texture);
    setTextureRect(rect);
    return true;
}

// ---- its picture ------------------------------------------------------------------------------

void Sprite::setSpriteFrame(SpriteFrame* frame) {
    // Null leaves the present picture as it is.
    if (!frame) return;
    // setTexture() clears frame_, which may hold the last reference to this very frame, for
    // example one that came from getSpriteFrame(). The extra reference keeps it alive for the
    // reads below.
    const RefPtr<SpriteFrame> kept(frame);
    setTexture(frame->getTexture());
    setTextureRect(frame->getRect(), frame->isRotated(), frame->getOriginalSize());
    // Has to follow setTextureRect(), which sets the offset back to zero.
    offset_ = frame->getOffset();
    // Comes last because both setters above drop the cached frame.
    frame_ = kept;
}

void Sprite::setSpriteFrame(const std::string& name) { setSpriteFrame(findFrame(name)); }

SpriteFrame* Sprite::getSpriteFrame() const {
    // A sprite set up from a bare texture gets its frame only when somebody asks. The frame is
    // kept until the texture or rectangle changes; without frame or texture the result is null.
    if (!frame_ && texture_) frame_ = SpriteFrame::create(texture_, rect_, rotated_, offset_, pictureSize_);
    return frame_;
}

void Sprite::setTexture(Texture* texture) {
    // The rectangle stays as it was, so a texture with another layout needs setTextureRect() as
    // well. The corners depend on the texture's size and the cached frame names the old texture,
    // so neither can be kept.
    texture_ = texture;
    frame_ = nullptr;
    cornersStale_ = true;
}

void Sprite::setTextureRect(const Rect& rect, bool rotated, Size size) {
    rect_ = rect;
    rotated_ = rotated;
    pictureSize_ = size;
    // The trim offset belonged to the former frame. setSpriteFrame() puts the new one in
    // afterwards.
    offset_ = Vec2();
    frame_ = nullptr;
    hasRect_ = true;
    cornersStale_ = true;
    setContentSize(size);
}

void Sprite::setFlippedX(bool flipped) {
    flippedX_ = flipped;
    cornersStale_ = true;
}

void Sprite::setFlippedY(bool flipped) {
    flippedY_ = flipped;
    cornersStale_ = true;
}

// ---- drawing ----------------------------------------------------------------------------------

void Sprite::updateCorners() const {
    cornersStale_ = false;
    // A flip mirrors the trimmed picture inside its untrimmed box, so the offset changes sign
    // along with it.
    const Vec2 offset(flippedX_ ? -offset_.x : offset_.x, flippedY_ ? -offset_.y : offset_.y);
    // Centres the trimmed rectangle in the untrimmed picture and then shifts it. A picture 100
    // wide, trimmed to 60 with offset 5, spans 25 to 85; flipped in x it spans 15 to 75.
    quad_ = Rect((pictureSize_.width - rect_.size.width) / 2 + offset.x,
                 (pictureSize_.height - rect_.size.height) / 2 + offset.y, rect_.size.width, rect_.size.height);
    if (texture_) corners_ = TextureCorners(texture_->getContentSize(), rect_, rotated_, Rect(Vec2(), rect_.size));
    if (flippedX_) corners_.flipX();
    if (flippedY_) corners_.flipY();
}

void Sprite::draw() {
    if (!hasRect_) return;
    if (cornersStale_) updateCorners();
    const Color4B color = premultiply(getDisplayedColor(), getDisplayedOpacity());
    const float left = quad_.minX(), right = quad_.maxX(), low = quad_.minY(), high = quad_.maxY();
    const auto& [u, v] = corners_;
    // Order is lower left, lower right, upper left, upper right, in step with the entries of
    // corners_. drawPart() relies on the same order.
    const Vertex corners[4] = {{left, low, u[0], v[0], color},
                               {right, low, u[1], v[1], color},
                               {left, high, u[2], v[2], color},
                               {right, high, u[3], v[3], color}};
    Director::getInstance()->getRenderer()->drawQuad(corners, texture_, blend_, getProgramState());
}

// The colour and opacity come from the caller and replace the sprite's own displayed ones.
void Sprite::drawPart(Vec2 from, Vec2 to, Color3B color, uint8_t opacity) const {
    if (!hasRect_) return;
    if (cornersStale_) updateCorners();
    const Color4B shade = premultiply(color, opacity);
    const auto corner = [&](float x, float y) {
        // Goes from the lower left value along the right and the upward edge. Three corners are
        // enough because the area is a parallelogram, and this holds for rotated and flipped
        // pictures too. With u of 0.2 at the left and 0.6 at the right, x = 0.5 on the lower edge
        // gives 0.4.
        const auto between = [=](const float(&value)[4]) {
            return value[0] + x * (value[1] - value[0]) + y * (value[2] - value[0]);
        };
        return Vertex{quad_.minX() + x * quad_.size.width, quad_.minY() + y * quad_.size.height, between(corners_.u),
                      between(corners_.v), shade};
    };
    // From (0, 0) to (0.5, 1) this draws the left half, with position and texture cut at the same
    // fraction.
    const Vertex corners[4] = {corner(from.x, from.y), corner(to.x, from.y), corner(from.x, to.y), corner(to.x, to.y)};
    Director::getInstance()->getRenderer()->drawQuad(corners, texture_, blend_, getProgramState());
}

// ---- many of one texture ----------------------------------------------------------------------

SpriteBatchNode* SpriteBatchNode::createWithTexture(Texture* texture, int) {
    return createObject<SpriteBatchNode>(texture);
}

// ---- nine slices ------------------------------------------------------------------------------

NineSliceSprite::NineSliceSprite() { setAnchorPoint(Vec2(0.5f, 0.5f)); }

NineSliceSprite* NineSliceSprite::createWithSpriteFrameName(const std::string& name, const Rect& capInsets) {
    return createWithSpriteFrame(findFrame(name), capInsets);
}

NineSliceSprite* NineSliceSprite::createWithSpriteFrame(SpriteFrame* frame, const Rect& capInsets) {
    return createObject<NineSliceSprite>(frame, capInsets);
}

bool NineSliceSprite::init(SpriteFrame* frame, const Rect& capInsets) {
    if (!frame || !Node::init()) return false;
    frame_ = frame;
    const Size size = frame->getRect().size;
    // An empty rectangle stands for "not given" and cuts the frame into thirds: 90 x 60 gives left
    // 30, top 20 and a middle of 30 x 20.
    insets_ = capInsets == Rect() ? Rect(size.width / 3, size.height / 3, size.width / 3, size.height / 3) : capInsets;
    setContentSize(frame->getOriginalSize());
    return true;
}

// Where the two cuts of one side fall on the stretched picture: the caps keep their size, or share
// what there is when it is too little for both.
static void cut(float (&at)[4], float size, float first, float last) {
    // Caps of 30 and 30 on a length of 100 cut at 30 and 70. On a length of 40 they shrink by 40 /
    // 60, both cuts fall at 20 and the middle vanishes. Two zero caps on zero length do not reach
    // the division.
    const float shrink = first + last > size ? size / (first + last) : 1;
    at[0] = 0;
    at[1] = first * shrink;
    at[2] = size - last * shrink;
    at[3] = size;
}

void NineSliceSprite::draw() {
    Texture* texture = frame_->getTexture();
    if (!texture) return;
    const Rect& rect = frame_->getRect();
    // Insets that reach past the frame's edge give a cap of zero instead of a negative one.
    const float right = std::max(0.f, rect.size.width - insets_.maxX()),
                low = std::max(0.f, rect.size.height - insets_.maxY());
    float x[4], y[4]; // y from the top, like the picture's own
    cut(x, getContentSize().width, insets_.minX(), right);
    cut(y, getContentSize().height, insets_.minY(), low);
    // The same four cuts in the unstretched frame, with the caps at full size even where cut() has
    // shrunk them on screen.
    const float partX[4] = {0, insets_.minX(), rect.size.width - right, rect.size.width};
    const float partY[4] = {0, insets_.minY(), rect.size.height - low, rect.size.height};

    const Color4B color = premultiply(getDisplayedColor(), getDisplayedOpacity());
    const float height = getContentSize().height;
    Renderer* renderer = Director::getInstance()->getRenderer();
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // Skips stripes without area, such as a cap of zero or a middle squeezed out by its
            // caps.
            if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
            const Rect part(partX[column], partY[row], partX[column + 1] - partX[column], partY[row + 1] - partY[row]);
            const auto [u, v] = TextureCorners(texture->getContentSize(), rect, frame_->isRotated(), part);
            // The cuts count down from the top while vertices count up from the bottom. At height
            // 100 the row from 0 to 20 lies between 80 and 100.
            const float bottom = height - y[row + 1], top = height - y[row];
            const Vertex corners[4] = {{x[column], bottom, u[0], v[0], color},
                                       {x[column + 1], bottom, u[1], v[1], color},
                                       {x[column], top, u[2], v[2], color},
                                       {x[column + 1], top, u[3], v[3], color}};
            renderer->drawQuad(corners, texture, BlendFunc::kNormal, getProgramState());
        }
    }
}
