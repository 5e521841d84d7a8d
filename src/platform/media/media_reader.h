#pragma once

#include "engine/files/byte_buffer.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What a file holds, decoded: any container and codec the decoder knows, told from the content.
// Sound and pictures may be read by two threads, each at its own pace.
class MediaReader {
public:
    static constexpr int kSampleRate = 44100;

    struct Picture {
        ByteBuffer pixels; // red, green, blue, alpha, top row first
        int width = 0;
        int height = 0;
        double time = 0; // seconds from the start
        double duration = 0;
    };

    // Null when it is missing or nothing that can be played.
    static std::unique_ptr<MediaReader> open(const std::string& file);
    // The bytes stay the caller's.
    static std::unique_ptr<MediaReader> open(std::string_view bytes);
    ~MediaReader();

    // Appends the next samples (left, right, left ...). False at the end, nothing appended.
    bool readSound(std::vector<int16_t>& samples);
    bool readPicture(Picture& picture);

private:
    struct Impl;
    explicit MediaReader(std::unique_ptr<Impl> impl);
    static std::unique_ptr<MediaReader> open(std::FILE* file);
    std::unique_ptr<Impl> impl_;
};
