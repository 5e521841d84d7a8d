/*
 * Puts pictures into graphics memory and keeps them by key. A texture made without a graphics
 * context has its size but the name 0, and the later calls go by that name: updating and deleting
 * then leave the library alone. The cache holds one reference to each of its textures, so removing
 * an entry frees the texture only when nobody else holds it.
 */
#include "engine/draw/texture.h"

#include "engine/base/census.h"
#include "engine/base/log.h"
#include "engine/draw/image.h"

#include <GLES2/gl2.h>
#include <SDL_video.h>

namespace {
// Game logic runs without a view in tests: textures then know their size and show nothing.
bool hasContext() { return SDL_GL_GetCurrentContext() != nullptr; }
} // namespace

bool Texture::init(const Image& image) { return init(image.getPixels(), image.getWidth(), image.getHeight()); }

bool Texture::init(const uint8_t* pixels, int width, int height, Pixels kind) {
    if (width <= 0 || height <= 0) return false;
    width_ = width;
    height_ = height;
    size_ = Size(width, height);
    if (!hasContext()) return true;

    GLint largest = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
    if (width > largest || height > largest) {
        logLine("a picture of %d x %d is too large to be drawn here", width, height);
        return false;
    }
    // The count goes up only together with a real name, and the destructor lowers it on the same
    // condition, so the two stay in balance.
    glGenTextures(1, &name_);
    ++Census::textures;
    glBindTexture(GL_TEXTURE_2D, name_);
    // There are no smaller levels of the picture, and the library's default filter asks for them;
    // without this line the texture would be incomplete and not show its pixels.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // Kept for `update`, which must send its pixels in the format that the texture was made with.
    format_ = kind == Pixels::RGBA ? GL_RGBA : GL_LUMINANCE_ALPHA;
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format_), width, height, 0, format_, GL_UNSIGNED_BYTE, pixels);
    return true;
}

Texture::~Texture() {
    if (name_) --Census::textures;
    if (name_ && hasContext()) glDeleteTextures(1, &name_);
}

void Texture::update(const uint8_t* pixels, int x, int y, int width, int height) {
    if (!name_) return;
    glBindTexture(GL_TEXTURE_2D, name_);
    // Rows follow each other without padding. Three pixels of two bytes make a row of 6 bytes;
    // with an alignment of 4 the next one would be looked for at 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, format_, GL_UNSIGNED_BYTE, pixels);
}

// The key is checked before the file is read. A failure isn't remembered, so the next call tries
// again.
Texture* TextureCache::addImage(const std::string& path) {
    if (Texture* known = getTextureForKey(path)) return known;
    Image image;
    return image.initWithFile(path) ? addImage(&image, path) : nullptr;
}

Texture* TextureCache::addImage(Image* image, const std::string& key) {
    if (Texture* known = getTextureForKey(key)) return known;
    if (!image) return nullptr;
    Texture* texture = Texture::create(*image);
    if (texture) textures_[key] = texture;
    return texture;
}

Texture* TextureCache::getTextureForKey(const std::string& key) const {
    auto found = textures_.find(key);
    return found == textures_.end() ? nullptr : found->second.get();
}

void TextureCache::removeTextureForKey(const std::string& key) { textures_.erase(key); }

void TextureCache::removeTexture(Texture* texture) {
    std::erase_if(textures_, [=](auto& entry) { return entry.second.get() == texture; });
}

void TextureCache::removeUnusedTextures() {
    // A count of 1 is the cache's own reference.
    std::erase_if(textures_, [](auto& entry) { return entry.second->getReferenceCount() == 1; });
}
