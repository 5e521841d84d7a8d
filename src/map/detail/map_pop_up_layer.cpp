/*
 * Cuts a window out of a region's picture around the given anchor, enlarges it and puts it into
 * the zoom panel.
 */
#include "map/detail/map_pop_up_layer.h"

#include "engine/action/actions.h"
#include "map/map_drawing.h"

bool MapPopUpLayer::init(const std::string& bgFile, MapInfo*, float zoom, Vec2 anchor) {
    if (!MapUILayer::init(LAYER_REGION_POPUP)) return false;
    Sprite* region = makePicture("image/bg/map/" + bgFile);
    const Size size = region->getContentSize();
    // Divided by zoom because the cut is scaled up again below: at zoom 2 a piece of 285 x 234
    // fills 570 x 468.
    const Size window(570 / zoom, 468 / zoom);
    const Vec2 middle(anchor.x * size.width, (1 - anchor.y) * size.height); // pictures count from the top
    region->setTextureRect(Rect(middle - Vec2(window.width, window.height) / 2, window));
    region->setScale(zoom);
    region->setPosition(320, 273);

    mainNode_->setVisibleLayerOnly("panel_replay_zoom", true);
    putOn(mainNode_->getCCNode("panel_replay_zoom"), region);
    return true;
}

void MapPopUpLayer::fallShut(Node* window) {
    constexpr float kSeconds = 0.2f, kSmallest = 0.5f, kHaste = 3;
    // Callers may pass a window they never opened.
    if (!window) return;
    window->runAction(
        Sequence::create(EaseIn::create(ScaleTo::create(kSeconds, kSmallest), kHaste), RemoveSelf::create()));
}
