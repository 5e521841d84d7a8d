/*
 * Builds two scenes from parts of the story player. One holds just the panel; the other has the
 * comment bar as its screen, with a drawn kite and an animated picture laid behind it at level -1.
 */
#include "tests/showroom/story_exhibits.h"

#include "adv/comments/adv_edit_box_layer.h"
#include "adv/stage/my_cc_draw_node.h"
#include "adv/stage/simple_animator.h"
#include "adv/title_debug_layer.h"
#include "engine/node/scene.h"

namespace {

Node* createKite() {
    MyCCDrawNode* kite = MyCCDrawNode::create();
    kite->polygonBein();
    // The corners go round the outline: top, right, bottom, left. Another order would make the
    // edges cross.
    for (const Vec2 corner : {Vec2(320, 1050), Vec2(440, 930), Vec2(320, 720), Vec2(200, 930)}) kite->addVertex(corner);
    kite->drawPolygon(Color4F(1, 0.5f, 0.6f), 4, Color4F(1, 1, 1));
    return kite;
}

// Looks at the four quarters of a place in turn.
Node* createSlideShow() {
    SimpleAnimator* slides = SimpleAnimator::createWithFileName("image/bg/adv/barracks.png", 320, 568);
    // The frames are filled in before createAnimation, and play must use the same name.
    slides->addAnimation("round", 500, 0)->frames = {{0, 0, 0}, {0, 1, 0}, {1, 1, 0}, {1, 0, 1000}};
    slides->createAnimation();
    slides->play("round");
    slides->setPosition(320, 400);
    return slides;
}

} // namespace

Scene* StoryExhibits::createPanel() { return Scene::createWithScreen(TitleDebugLayer::create()); }

Scene* StoryExhibits::createToolkit() {
    Scene* scene = Scene::createWithScreen(AdvEditBoxLayer::create());
    scene->addChild(createKite(), -1);
    scene->addChild(createSlideShow(), -1);
    return scene;
}
