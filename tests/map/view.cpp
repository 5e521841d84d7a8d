/*
 * Two static calculations of the map run over small tables of cases, without a scene or a login.
 */
#include "map/map_manager.h"
#include "map/story_chart/map_icon_layer.h"

#include <doctest/doctest.h>

namespace {

struct Chart : MapIconLayer {
    using MapIconLayer::lotterySenarioInfo;
};

} // namespace

TEST_CASE("the zoom stays on the background, and tells where the place then lies") {
    const struct {
        Vec2 place, anchor, offset;
    } cases[] = {
        {{0.5f, 0.25f}, {0.5f, 0.25f}, {0, 0}},
        {{0.1f, 0.5f}, {0.25f, 0.5f}, {-300, 0}},
        {{0.9f, 1}, {0.75f, 0.75f}, {300, 1000}},
    };
    // At zoom 2 the anchor stays within 0.25 and 0.75. The rest becomes the offset: (0.1 - 0.25) *
    // 1000 * 2 = -300.
    for (const auto& one : cases) {
        CAPTURE(one.place.x);
        Vec2 anchor = one.place, offset;
        MapManager::adjustZoomParams(2, Size(1000, 2000), &offset.x, &offset.y, &anchor.x, &anchor.y);
        CHECK(anchor == one.anchor);
        CHECK(offset.distance(one.offset) < 0.01f);
    }
}

TEST_CASE("the chart centres on the middle of the lowest row of open stories") {
    const struct {
        std::vector<std::pair<int, int>> places; // column, row
        int column;
    } cases[] = {
        {{{1, 2}, {2, 2}, {3, 2}, {4, 2}, {5, 2}}, 3},
        {{{1, 2}, {2, 2}, {3, 2}, {4, 2}}, 2},
        {{{3, 2}, {1, 2}}, 3},
        {{{1, 3}, {2, 3}, {3, 3}, {5, 2}}, 5},
    };
    // The smallest row number wins, even with a single story. Of four, the second is taken; of
    // two, the first in list order, so columns 3, 1 give 3.
    for (const auto& one : cases) {
        std::vector<ScenarioInfo*> stories;
        for (const auto& [column, row] : one.places) {
            stories.push_back(ScenarioInfo::create());
            stories.back()->setIndexX(column);
            stories.back()->setIndexY(row);
        }
        CHECK(Chart::lotterySenarioInfo(stories)->getIndexX() == one.column);
    }
    CHECK(Chart::lotterySenarioInfo({}) == nullptr);
    // No frame loop runs here to empty the pool.
    FramePool::drain();
}
