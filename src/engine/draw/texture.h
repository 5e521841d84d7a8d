#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <cstdint>
#include <string>
#include <unordered_map>

class Image;

// A picture in the graphics memory. One pixel is one point, save for pictures of the window.
class Texture : public Ref {
public:
    enum class Pixels { RGBA, WHITE_AND_ALPHA }; // four bytes, or two where all colours are alike

    static Texture* create(const Image& image) { return createObject<Texture>(image); }
    static Texture* create(const uint8_t* pixels, int width, int height, Pixels kind = Pixels::RGBA) {
        return createObject<Texture>(pixels, width, height, kind);
    }
    bool init(const Image& image);
    // Premultiplied pixels, top row first; null leaves them clear.
    bool init(const uint8_t* pixels, int width, int height, Pixels kind = Pixels::RGBA);
    ~Texture() override;

    // Replaces a part, rows from the top.
    void update(const uint8_t* pixels, int x, int y, int width, int height);
    int getPixelsWide() const { return width_; }
    int getPixelsHigh() const { return height_; }
    Size getContentSize() const { return size_; }
    void setContentSize(Size points) { size_ = points; }
    uint32_t getName() const { return name_; } // 0 when it was made without a context

private:
    uint32_t name_ = 0;
    uint32_t format_ = 0; // as the graphics library has it
    int width_ = 0;
    int height_ = 0;
    Size size_;
};

// Textures by key: the path as it was asked for, or a text of the caller's. Main thread only.
class TextureCache {
public:
    // Found through the search order; null when nowhere or damaged. A known key gives the cached one.
    Texture* addImage(const std::string& path);
    Texture* addImage(Image* image, const std::string& key);
    Texture* getTextureForKey(const std::string& key) const;
    // Sprites that still show it aren't hurt.
    void removeTextureForKey(const std::string& key);
    void removeTexture(Texture* texture);
    void removeUnusedTextures();

private:
    std::unordered_map<std::string, RefPtr<Texture>> textures_;
};
