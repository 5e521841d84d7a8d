#pragma once

#include "ui/layers/panel_layer.h"

// What is laid over the map: it plays one of the map's layouts, and its main node is the part of that layout
// which the type names.
class MapUILayer : public PanelLayer {
public:
    enum MAP_LAYER_TYPE {
        LAYER_NONE = 0, // the subclass loads its own
        LAYER_BRANCH = 1,
        LAYER_NEXT_CHAPTER = 2,
        LAYER_REPLAY = 3,
        LAYER_SMALL_2 = 4,
        LAYER_MEDIUM_1 = 5,
        LAYER_MEDIUM_2 = 6,
        LAYER_LOCK = 7,
        LAYER_CHARIN = 8,
        LAYER_MEDIUM_3 = 9,
        LAYER_MEDIUM_4 = 10,
        LAYER_FIGURE = 11,
        LAYER_REGION_POPUP = 12,
        LAYER_OK_CANCEL = 13,
        LAYER_EACH_CHAPTER_END = 14,
        LAYER_LAST_CHAPTER_END = 15,
    };

    static MapUILayer* create(MAP_LAYER_TYPE type) { return createObject<MapUILayer>(type); }
    bool init(MAP_LAYER_TYPE type);
    using BaseLayer::init;
};
