#pragma once

// The steps of the tutorial, numbered as the server stores them. Their pages: tutorial/lessons.cpp.
enum TUTORIAL_STEP : int {
    STEP_NONE = 0,
    STEP_FIRST_STORY = 1, // the arrow leads to it, on the map
    STEP_SECOND_STORY = 2,
    STEP_STORY_CHART = 3,
    STEP_FORK = 4,
    STEP_PROLOGUE_READ = 5,
    STEP_HOME = 6,
    STEP_CHARIN_NEEDED = 7, // the caravan opens
    STEP_FIRST_VISITORS = 8,
    STEP_FEVER = 9, // from then on there are balloons, and all main buttons are open
    STEP_KEY_LOCK = 10,
    STEP_FIRST_BALLOON = 11,
    STEP_FIRST_HEART = 12,
    STEP_FIRST_KEY = 13,
    STEP_LOCK_OPENED = 14,
    STEP_MAP_EXTRA = 15, // has no pages, and may be stored before the caravan's steps
    STEP_LOVE_AND_RUVO = 21,
    STEP_MISSIONS = 22,
    STEP_STORY_CONDITIONS = 23,
    STEP_TIMED_MISSION = 24,
    STEP_CARAVAN_LEVEL = 25,
    STEP_BALLOON_LIKES = 26,
    STEP_LOVE_RUVO_BALLOON = 27,
    STEP_FAN_LEVEL = 28,
    STEP_LETTER = 29,
    STEP_EXTENSION = 30,
    STEP_TENANT_LAYOUT = 31,
    STEP_DECO_LAYOUT = 32,
    STEP_CARAVAN_SHOP = 33,
    STEP_CHANCE_HINT = 34,  // on the map: somebody waits at the caravan
    STEP_FIRST_PIECES = 35, // all three at once
    STEP_CHANCE = 36,
    STEP_CHANCE_RESULT = 37,
    STEP_LOVE_LOCK = 38,
    STEP_LAST = STEP_LOVE_LOCK,
};
