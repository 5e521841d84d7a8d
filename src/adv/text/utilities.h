/*
 * Offers small helpers: a hash of names, numbers read from text boxes, and short ways to the
 * phone's services and the running scene.
 */
#pragma once

#include "engine/app/director.h"
#include "engine/base/boxes.h"
#include "net/sdk/java_request_util.h"

#include <cstdint>
#include <cstdlib>
#include <string_view>

struct HashString {
    // The same for capital and small letters.
    static constexpr uint32_t hashName(std::string_view name) {
        constexpr uint32_t kPrime = 16777619;
        // Unsigned arithmetic wraps around without error, so a name may have any length. "a" is
        // folded to 97 - 97 + 65, so it hashes to 65 like "A".
        uint32_t hash = 0;
        for (const unsigned char byte : name)
            hash = hash * kPrime ^ (byte >= 'a' && byte <= 'z' ? byte - 'a' + 'A' : byte);
        return hash;
    }
};

// Reads the number at the front of the text; a text without one gives 0.
inline int ToInt(const TextBox* text) { return std::atoi(text->getValue().c_str()); }
inline float ToReal(const TextBox* text) { return std::strtof(text->getValue().c_str(), nullptr); }

inline std::string AP_GetBundleVersion() { return JavaRequestUtil::getVersionName(); }
inline void KeepScreenOn(bool on) { JavaRequestUtil::keepScreenOn(on); }
inline void setAudioManagerConfigure(bool) {}
inline Scene* CurrentScene() { return Director::getInstance()->getRunningScene(); }
