#pragma once

#include "engine/base/ref.h"
#include "engine/files/byte_buffer.h"

#include <cstdint>
#include <string>

// Decoded pixels: red, green, blue, alpha, premultiplied, top row first. May be made on any thread.
class Image : public Ref {
public:
    static bool isPng(const uint8_t* bytes, size_t size);
    // False when it is damaged or no PNG. `readStill` of the platform reads the others.
    bool initWithData(const uint8_t* bytes, size_t size);
    bool initWithFile(const std::string& path);
    // Takes premultiplied pixels over.
    bool initWithPixels(ByteBuffer pixels, int width, int height);
    // Takes pixels over that are not premultiplied yet.
    bool initWithPlainPixels(ByteBuffer pixels, int width, int height);

    int getWidth() const { return width_; }
    int getHeight() const { return height_; }
    const uint8_t* getPixels() const { return pixels_.data(); }
    void setFilePath(const std::string& path) { path_ = path; }
    const std::string& getFilePath() const { return path_; }
    bool saveAsPng(const std::string& path) const;

private:
    ByteBuffer pixels_;
    int width_ = 0;
    int height_ = 0;
    std::string path_;
};
