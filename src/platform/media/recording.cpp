/*
 * Streams what the mixer plays into a WAV file: a provisional header goes first, the listener
 * appends samples and counts bytes, and the destructor overwrites the header with the real sizes.
 */
#include "platform/media/recording.h"

#include "platform/media/media_reader.h"
#include "platform/media/mixer.h"

#include <cstddef>

namespace {
constexpr uint32_t kFrameSize = 2 * sizeof(int16_t);

// Written just as it lies in memory, so order and width of the fields are the format: 44 bytes
// without padding.
struct WavHeader {
    char riff[4] = {'R', 'I', 'F', 'F'};
    uint32_t restSize = 0;
    char format[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    uint32_t formatSize = 16;
    uint16_t plainSamples = 1, channels = 2;
    uint32_t sampleRate = MediaReader::kSampleRate, bytesPerSecond = MediaReader::kSampleRate * kFrameSize;
    uint16_t frameSize = kFrameSize, bitsPerSample = 16;
    char data[4] = {'d', 'a', 't', 'a'};
    uint32_t dataSize = 0;
};
} // namespace

Recording::Recording(const std::filesystem::path& path) {
    std::filesystem::create_directories(path.parent_path());
    file_.open(path, std::ios::binary);
    writeHeader();
    Mixer::get()->setListener([this](const int16_t* samples, size_t frames) {
        file_.write(reinterpret_cast<const char*>(samples), std::streamsize(frames * kFrameSize));
        bytes_ += uint32_t(frames * kFrameSize);
    });
}

Recording::~Recording() {
    // The listener goes before the rewind, or late samples would land on the header.
    if (Mixer::get()) Mixer::get()->setListener(nullptr);
    file_.seekp(0);
    writeHeader();
}

void Recording::writeHeader() {
    WavHeader header;
    header.dataSize = bytes_;
    // Leaves out the first 8 bytes: 4000 bytes of samples give 44 + 4000 - 8 = 4036.
    header.restSize = uint32_t(sizeof header) + bytes_ - uint32_t(offsetof(WavHeader, format));
    file_.write(reinterpret_cast<const char*>(&header), sizeof header);
}
