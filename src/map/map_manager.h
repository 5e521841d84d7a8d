#pragma once

#include "data/record.h"
#include "engine/base/types.h"

// What the map looked like when it was left: its region, and where its chart was scrolled and zoomed.
class MapManager {
public:
    static constexpr float kStoryZoom = 2; // of the background, while a story's detail is open

    static MapManager* getInstance();
    void initData(bool release);
    void releaseData() {}

    FIELD(int, MapId)    // the region shown; 0: none yet
    FIELD(int, PreMapId) // the one before
    FIELD(Vec2, ScrollOffset)
    FIELD(float, ScrollZoomScale, 1)

    // Moves the anchor (fractions of the background) inwards until the zoomed view stays on the background.
    // Where it had to move, `out` tells how far the point of interest then lies from the view's middle.
    static void adjustZoomParams(float zoom, Size size, float* outX, float* outY, float* anchorX, float* anchorY);

private:
    MapManager() = default;
    ~MapManager() = default;
};
