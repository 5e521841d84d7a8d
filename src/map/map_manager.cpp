/*
 * Keeps the map's last region, scroll and zoom in one shared object, and fits a zoom's anchor to
 * the background.
 */
#include "map/map_manager.h"

#include <algorithm>

MapManager* MapManager::getInstance() {
    static MapManager manager;
    return &manager;
}

void MapManager::initData(bool release) {
    if (release) releaseData();
    setMapId(0);
    setPreMapId(0);
    setScrollOffset(Vec2());
    setScrollZoomScale(1);
}

void MapManager::adjustZoomParams(float zoom, Size size, float* outX, float* outY, float* anchorX, float* anchorY) {
    const auto keepInside = [zoom](float length, float* out, float* anchor) {
        // Zoom must be at least 1, or the bounds cross. At zoom 2 and length 640, anchor 0.1
        // becomes 0.25 and out becomes -192.
        const float margin = 0.5f / zoom;
        const float inside = std::clamp(*anchor, margin, 1 - margin);
        // Nothing is written to out here, so the caller has to set it beforehand.
        if (inside == *anchor) return;
        *out = (*anchor - inside) * length * zoom;
        *anchor = inside;
    };
    keepInside(size.width, outX, anchorX);
    keepInside(size.height, outY, anchorY);
}
