#pragma once

#include <string>

// Music by number, 0 being none.
enum AUDIO_BGM_TYPE : int {
    BGM_NONE = 0,
    BGM_LOGO = 2,
    BGM_MENU = 8,
    BGM_SHOP = 9,
    BGM_TITLE = 10,
    BGM_LAST = 36,
};

// Sound effects by number, 0 being none.
enum AUDIO_SE_TYPE : int {
    SE_NONE = 0,
    SE_TOUCH = 1,
    SE_LAST = 66,
};

// Cue names. Beyond the last number: "".
class AudioResource {
public:
    static const std::string& getBgmResourcePath(int type);
    static const std::string& getSeResourcePath(int type);
    static const std::string& getVoiceResourcePath(const std::string& name) { return name; }
    static bool isBundleBgm(int type) { return type == BGM_LOGO || type == BGM_TITLE; }

    // Somebody calls out the maker's logo, and then the title in the same voice.
    static const std::string& getTovarilCall();
    static const std::string& getTitleCall();
};
