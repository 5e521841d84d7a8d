/*
 * Holds one malloc block and its length, freed with the buffer. Moving hands both over and leaves
 * the source null with size 0, so just one buffer frees a block.
 */
#pragma once

#include <cstdint>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

// Owned bytes that move without being copied. Null (nothing was read) differs from empty.
class ByteBuffer {
public:
    ByteBuffer() = default;
    // Size 0 still asks for one byte, because malloc(0) may return null and an empty buffer would
    // then pass for one that was never read.
    explicit ByteBuffer(size_t size) : bytes_(static_cast<uint8_t*>(std::malloc(size ? size : 1))), size_(size) {}
    explicit ByteBuffer(std::string_view text) : ByteBuffer(text.size()) {
        std::memcpy(bytes_.get(), text.data(), text.size());
    }

    // Takes over memory that came from malloc.
    static ByteBuffer adopt(uint8_t* bytes, size_t size) {
        ByteBuffer buffer;
        buffer.bytes_.reset(bytes);
        buffer.size_ = size;
        return buffer;
    }

    ByteBuffer(ByteBuffer&& other) noexcept : bytes_(std::move(other.bytes_)), size_(std::exchange(other.size_, 0)) {}
    ByteBuffer& operator=(ByteBuffer&& other) noexcept {
        bytes_ = std::move(other.bytes_);
        size_ = std::exchange(other.size_, 0);
        return *this;
    }

    bool isNull() const { return !bytes_; }
    bool isEmpty() const { return size_ == 0; }
    uint8_t* data() { return bytes_.get(); }
    const uint8_t* data() const { return bytes_.get(); }
    size_t size() const { return size_; }
    // The view points into the buffer, so it must not outlive it or a new assignment to it.
    std::string_view text() const { return {reinterpret_cast<const char*>(bytes_.get()), size_}; }

private:
    struct Free {
        void operator()(uint8_t* bytes) const { std::free(bytes); }
    };
    // The deleter calls free, since the memory comes from malloc and plain delete would not match
    // it.
    std::unique_ptr<uint8_t, Free> bytes_;
    size_t size_ = 0;
};
