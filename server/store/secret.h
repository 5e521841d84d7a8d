#pragma once

#include <cstdint>
#include <optional>
#include <random>
#include <string>

namespace server {

std::string digest(const std::string& text); // SHA-256 in hex

// Chance of the game and of everything that proves who is asking. Without a seed each number comes
// from the system's random source.
class Chance {
public:
    explicit Chance(std::optional<uint32_t> seed) {
        if (seed) seeded_.emplace(*seed);
    }
    uint32_t operator()() { return seeded_ ? static_cast<uint32_t>((*seeded_)()) : system_(); }

    std::string id();       // 32 hex digits
    std::string moveCode(); // 12 decimal digits

private:
    std::optional<std::mt19937> seeded_;
    std::random_device system_{"/dev/urandom"};
};

struct Certificate {
    std::string chain, key; // both in PEM form
    static Certificate selfSigned(const std::string& host);
};

} // namespace server
