/*
 * Draws a half-faded subtree into a texture and then puts that on the screen with one opacity.
 * updateDisplayedOpacity keeps the opacity for the picture, and visit chooses between plain
 * drawing, nothing and the detour by its value.
 */
#include "engine/node/fading_node.h"

#include "engine/app/director.h"
#include "engine/draw/renderer.h"

#include <algorithm>

namespace {

struct Area {
    Vec2 least, most;

    // With all below it.
    void include(const Node& node, const Transform& toArea) {
        const auto [width, height] = node.getContentSize();
        for (const Vec2 corner : {Vec2(), Vec2(width, 0), Vec2(0, height), Vec2(width, height)}) {
            const Vec2 point = toArea.apply(corner);
            least = {std::min(least.x, point.x), std::min(least.y, point.y)};
            most = {std::max(most.x, point.x), std::max(most.y, point.y)};
        }
        // A child's corners go first into its parent's space and then on into the area's, so all
        // levels add up in one space.
        for (const auto& child : node.getChildren()) include(*child, child->getNodeToParentTransform().then(toArea));
    }
};

} // namespace

void FadingNode::updateDisplayedOpacity(uint8_t parentOpacity) {
    // Own and inherited opacity multiplied: 128 under 128 gives 64. It is not handed to the parts,
    // or they would fade twice.
    pictureOpacity_ = uint8_t(getOpacity() * parentOpacity / 255);
}

void FadingNode::visit() {
    if (pictureOpacity_ == 255) return Node::visit();
    if (pictureOpacity_ == 0 || !isVisible()) return;
    Renderer* renderer = Director::getInstance()->getRenderer();
    // Taken before the texture is begun and pushed inside, so the parts land in it where they
    // would stand in the window.
    const Transform place = renderer->getTransform();
    Texture* picture = renderer->drawIntoTexture([&] {
        renderer->pushTransform(place);
        Node::visit();
        renderer->popTransform();
    });
    if (picture) drawPicture(picture);
    else Node::visit(); // nobody looks at this frame, or nothing can be drawn aside
}

// The texture is as large as the window: only the part that was drawn on is worth drawing.
void FadingNode::drawPicture(Texture* picture) const {
    Renderer* renderer = Director::getInstance()->getRenderer();
    renderer->pushTransform(getNodeToParentTransform());
    Area area;
    // The identity makes this node's own space the area's, which is the space that was just
    // pushed.
    area.include(*this, Transform());
    const auto corner = [&](float x, float y) {
        const Vec2 place = renderer->getTransform().apply({x, y});
        const auto [width, height] = picture->getContentSize();
        // The corner's place in the window is also its place in the picture. The texture's v runs
        // downward, hence 1 minus the share of the height.
        return Vertex{x, y, place.x / width, 1 - place.y / height, premultiply(Color3B(), pictureOpacity_)};
    };
    const auto [least, most] = area;
    renderer->drawQuad(
        {corner(least.x, least.y), corner(most.x, least.y), corner(least.x, most.y), corner(most.x, most.y)}, picture,
        BlendFunc::kNormal);
    renderer->popTransform();
}
