#pragma once

#include <string>

// The music of the screens. Stories ask for the other pieces by number.
enum AUDIO_BGM_TYPE : int {
    BGM_NONE = 0,
    BGM_TITLE = 2,
    BGM_CHANCE_GAME = 7,
    BGM_MAIN = 8, // most screens
    BGM_SHOP = 9,
    BGM_FEVER = BGM_SHOP,
    BGM_PACKING = 10, // no screen plays it, but stories can before anything is downloaded
    BGM_CHANCE_CHOICE = 25,
    BGM_LAST = 36,
};

enum AUDIO_SE_TYPE : int {
    SE_NONE = 0,
    // buttons and pages
    SE_TOUCH = 1,
    SE_SELECT = 2,
    SE_DECIDE = 3,
    SE_CANCEL = 4,
    SE_OPEN_PAGE = 5,
    SE_SWITCH = 6,
    SE_PURCHASE = 7,
    SE_REFUSED = 8,
    SE_OPEN_WINDOW = 9,
    SE_CLOSE_WINDOW = 10,
    SE_TURN_PAGE = 11,
    SE_GAUGE_FILLS = 12,
    SE_LOVE_UP = 13,
    SE_RUVO_DOWN = 14,
    SE_STAMP = 15,
    SE_GACHA_TURNS = 16,
    SE_DRUM_ROLL = 17,
    // the map
    SE_ROUTE_GROWS = 18,
    SE_NEW_STORY = 19,
    SE_KEY_LOCK = 20,
    SE_HEART_LOCK = 21,
    SE_UNLOCK = 22,
    SE_MISSION_START = 23,
    SE_MISSION_CLEAR = 24,
    // the caravan
    SE_DROP_FALLS = 25,
    SE_DROP_LANDS = 26,
    SE_REWARD = 27,
    SE_JUMP = 28,
    SE_ITEM_THROWN = 29,
    SE_VISITOR_PLEASED = 30,
    SE_CHARIN = 31,
    SE_MUCH_CHARIN = 32,
    SE_NEW_VISITOR = 33,
    SE_MORNING = 34,
    SE_ZOOM_IN = 35,
    SE_CUT_IN = 36,
    SE_TENANT_PUT_UP = 37,
    SE_TENANT_SET_DOWN = 38,
    SE_CARAVAN_LEVEL_UP = 39,
    SE_MAGIC_FULL = 40,
    SE_HEART = 41,
    SE_BIG_HEART = 42,
    SE_CAST_MAGIC = 43,
    SE_EXCLAMATION = 44,
    SE_BALLOON_LET_GO = 45,
    // chapters, endings and letters
    SE_CHAPTER_START = 46,
    SE_CHAPTER_CLEAR = 47,
    SE_MISSION_STAMP = 48,
    SE_CHAPTER_END = 49,
    SE_LOVE_ENDING = 50,
    SE_NORMAL_ENDING = 51,
    SE_RUVO_ENDING = 52,
    SE_FAR_JOURNEY = 53,
    SE_LETTER_WRITTEN = 54,
    SE_LETTER_SENT = 55,
    SE_FIGURE_POPS_UP = 56,
    SE_FIGURE_POSES = 57,
    SE_STORY_REWARD = 58,
    // the chance game
    SE_CHANCE = 59,
    SE_CHANCE_START = 60,
    SE_CHANCE_LOVE_TAP = 61,
    SE_CHANCE_RUVO_TAP = 62,
    SE_CHANCE_TIME_UP = 63,
    SE_CHANCE_RESULT = 64,
    SE_KNOCK = 65,
    SE_PUZZLED = 66,
    SE_LAST = SE_PUZZLED,
};

// Cue names. Beyond the last number: "".
class AudioResource {
public:
    static const std::string& getBgmResourcePath(int type);
    static const std::string& getSeResourcePath(int type);
    static const std::string& getVoiceResourcePath(const std::string& name) { return name; }
    static bool isBundleBgm(int type) { return type == BGM_TITLE || type == BGM_PACKING; }

    // Somebody calls out the maker's logo, and then the title in the same voice.
    static const std::string& getTovarilCall();
    static const std::string& getTitleCall();
};
