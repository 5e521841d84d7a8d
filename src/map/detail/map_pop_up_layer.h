#pragma once

#include "data/records/story.h"
#include "map/map_ui_layer.h"
#include "resource/sprite_frame_cache_manager.h"

// A window on the place of a story that lies in another region than the map shows.
class MapPopUpLayer : public MapUILayer {
public:
    // anchor: the middle of the window, in fractions of the region's picture.
    static MapPopUpLayer* create(const std::string& bgFile, MapInfo* place, float zoom, Vec2 anchor) {
        return createObject<MapPopUpLayer>(bgFile, place, zoom, anchor);
    }
    bool init(const std::string& bgFile, MapInfo* place, float zoom, Vec2 anchor);
    using MapUILayer::init;

    static void fallShut(Node* window); // shrinks and is gone before the map has zoomed out; null does nothing

private:
    HeldSheet sheet_{"image/ui/map_detail.plist"};
};
