#pragma once

// Which screen runs, and where a story returns to.
enum SCENE_TYPE {
    SCENE_NONE = 0,
    SCENE_HOME = 1,
    SCENE_MAP = 2,
    SCENE_CARAVAN = 6,
    SCENE_CARAVAN_LAYOUT = 7,
    SCENE_CARAVAN_TENANTS = 8, // the editor, opened at one of its lists
    SCENE_CARAVAN_DECOS = 9,
    SCENE_SHOP_TOP = 10,
    SCENE_SHOP_GACHA = 11,
    SCENE_SHOP_CARAVAN = 12,
    SCENE_SHOP_TENANT = 13,
    SCENE_SHOP_DECO = 14,
    SCENE_SHOP_SPECIAL = 15,
    SCENE_SHOP_EPILOGUES = 16, // the same page, at the first epilogue that can be bought
    SCENE_CHART = 17,
    SCENE_COLLECTION = 18,
    SCENE_REPLAY = 19, // the collection, opened at the story just replayed
    SCENE_ENDING = 22,
    SCENE_OPTION = 23,
    SCENE_OPENING_MOVIE = 24,
};

inline bool isShop(int sceneType) { return sceneType >= SCENE_SHOP_TOP && sceneType <= SCENE_SHOP_EPILOGUES; }
