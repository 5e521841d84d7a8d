/*
 * Draws small scenes and compares single pixels, to check clipping by stencils and rectangles,
 * cross-fades, the last frame and nodes that fade as one. A case builds its nodes on an
 * `EmptyStage`, lets time pass with `run` where something moves, and calls `draw` before it looks
 * at pixels with `at`. The stage is black where nothing is drawn, so black stands for "clipped
 * away" in most cases.
 */
#include "stage.h"

#include "engine/base/census.h"
#include "engine/node/fading_node.h"

#include <cmath>

namespace {
// The stencil is centred on `place`: a hole of 40 by 40 at 100, 100 reaches from 80 to 120 both
// ways. It is handed to the clip and not added as a child.
ClippingNode* addClip(Node* parent, Size hole, Vec2 place) {
    Sprite* stencil = createPlain(hole, kWhite);
    stencil->setPosition(place);
    ClippingNode* clip = ClippingNode::create(stencil);
    parent->addChild(clip);
    return clip;
}
} // namespace

TEST_CASE("clips show the inside or the outside of their stencil, and nest") {
    EmptyStage stage;
    ClippingNode* outer = addClip(stage.operator->(), Size(40, 40), Vec2(100, 100));
    ClippingNode* inner = addClip(outer, Size(40, 40), Vec2(120, 120)); // they share a square of 20 by 20
    put(inner, createPlain(Size(400, 400), kRed), Vec2(100, 100));
    // The outer hole covers 80 to 120, the inner one 100 to 140. So 110 lies in both, 90 only in
    // the outer, 130 only in the inner and 200 in neither, and each pair of settings shows exactly
    // one of the four.
    struct {
        bool outerInverted, innerInverted;
        Vec2 shown[1], hidden[3];
    } const cases[] = {
        {false, false, {{110, 110}}, {{90, 90}, {130, 130}, {200, 200}}},
        {false, true, {{90, 90}}, {{110, 110}, {130, 130}, {200, 200}}},
        {true, false, {{130, 130}}, {{110, 110}, {90, 90}, {200, 200}}},
        {true, true, {{200, 200}}, {{110, 110}, {90, 90}, {130, 130}}},
    };
    for (auto& c : cases) {
        outer->setInverted(c.outerInverted);
        inner->setInverted(c.innerInverted);
        stage.draw();
        for (Vec2 p : c.shown) CHECK(stage.at(int(p.x), int(p.y)) == Near{kRed});
        for (Vec2 p : c.hidden) CHECK(stage.at(int(p.x), int(p.y)) == Near{kBlack});
    }
}

TEST_CASE("a clip within a stencil cuts the hole") {
    EmptyStage stage;
    // The stencil is itself a clip: of its square of 100 only the middle 20 remain. The point 120,
    // 100 lies within the large square but outside the small one, so it tells whether the inner
    // clip was heeded.
    ClippingNode* stencil = ClippingNode::create(createPlain(Size(20, 20), kWhite));
    put(stencil, createPlain(Size(100, 100), kWhite), Vec2());
    stencil->setPosition(Vec2(100, 100));
    ClippingNode* clip = ClippingNode::create(stencil);
    stage->addChild(clip);
    put(clip, createPlain(Size(400, 400), kRed), Vec2(100, 100));
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kRed});
    CHECK(stage.at(120, 100) == Near{kBlack});
}

TEST_CASE("with an alpha threshold a picture cuts the hole") {
    EmptyStage stage;
    Sprite* stencil = Sprite::createWithTexture(createFourColors(10, 20)); // clear around its middle
    stencil->setPosition(Vec2(100, 100));
    ClippingNode* clip = ClippingNode::create(stencil);
    stage->addChild(clip);
    put(clip, createPlain(Size(400, 400), kRed), Vec2(100, 100));
    stage.draw();
    CHECK(stage.at(120, 100) == Near{kRed}); // all that it covers counts
    // From here on the clear parts of the picture no longer count. The point 120, 100 falls into
    // its clear margin and goes black, while 95, 100 near the middle stays.
    clip->setAlphaThreshold(0.1f);
    stage.draw();
    CHECK(stage.at(120, 100) == Near{kBlack});
    CHECK(stage.at(95, 100) == Near{kRed});
}

TEST_CASE("a stencil is alive: it runs actions, and its move shows at once") {
    EmptyStage stage;
    ClippingNode* clip = addClip(stage.operator->(), Size(20, 20), Vec2(100, 100));
    put(clip, createPlain(Size(400, 400), kRed), Vec2(100, 100));
    bool ended = false;
    // The stencil is no child of the clip, so this works only if the clip passes life and time on
    // to it. The callback comes last in the sequence and proves that the move was finished.
    clip->getStencil()->runAction(
        Sequence::create(MoveTo::create(0.2f, Vec2(200, 100)), CallFunc::create([&] { ended = true; })));
    stage.run(10);
    CHECK(ended);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kBlack});
    CHECK(stage.at(200, 100) == Near{kRed});
    // Held here, since leaving its parent may destroy the clip and the stencil with it, and the
    // next check still needs the stencil.
    RefPtr<Node> stencil = clip->getStencil();
    clip->removeFromParent();
    CHECK(!stencil->isRunning());
}

TEST_CASE("a scissor rectangle clips in design points, within clips and what fades as one") {
    EmptyStage stage;
    class Window : public Node {
    public:
        static Window* create() { return createObject<Window>(); }
        void visit() override {
            View* view = Director::getInstance()->getView();
            view->setScissor(Rect(80, 80, 40, 20));
            view->setScissorEnabled(true);
            Node::visit();
            // Switched off after the children are visited, or the rectangle would go on to cut
            // whatever is drawn next.
            view->setScissorEnabled(false);
        }
    };
    // The clip leaves x from 90 to 110, the rectangle x from 80 to 120 and y from 80 to 100. Only
    // 100, 90 lies in both; the other two points each miss one of them.
    ClippingNode* clip = addClip(stage.operator->(), Size(20, 200), Vec2(100, 100));
    Window* window = Window::create();
    clip->addChild(window);
    put(window, createPlain(Size(400, 400), kRed), Vec2(100, 100));
    const auto check = [&] {
        CHECK(stage.at(100, 90) == Near{kRed});
        CHECK(stage.at(85, 90) == Near{kBlack});   // outside of the clip
        CHECK(stage.at(100, 105) == Near{kBlack}); // outside of the rectangle
    };
    stage.draw();
    check();

    Node* fading = FadingNode::create();
    // Just short of opaque: the node counts as fading, yet the colours stay near enough for the
    // same checks.
    fading->setOpacity(254);
    stage->addChild(fading);
    clip->moveTo(fading);
    stage.draw();
    check();
}

TEST_CASE("both scenes of a cross-fade show") {
    EmptyStage stage;
    put(stage.operator->(), createPlain(Size(2000, 2000), kRed), Vec2());
    Scene* next = Scene::create();
    put(next, createPlain(Size(2000, 2000), kBlue), Vec2());
    Director::getInstance()->replaceScene(TransitionCrossFade::create(0.4f, next));
    stage.run(7); // the first one counts no time
    stage.draw();
    // In the middle of the fade both scenes must contribute, so red and blue are both well above
    // zero.
    const Color4B between = stage.at(100, 100);
    CHECK(between.r > 60);
    CHECK(between.b > 60);
    stage.run(10);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kBlue});
}

TEST_CASE("the last frame stays for whoever holds it, and no frame has holes") {
    EmptyStage stage;
    Node* red = put(stage.operator->(), createPlain(Size(200, 200), kRed), Vec2(100, 100));
    put(red, createPlain(Size(200, 200), Color4B(255, 255, 255, 128)), Vec2(200, 100));
    stage.draw();
    // The half-transparent white must not lower the alpha of the frame itself, which would make a
    // hole in it.
    CHECK(stage.at(150, 100).a == 255);
    const Renderer* renderer = Director::getInstance()->getRenderer();
    // As long as this reference is held, later frames must be drawn into some other texture. The
    // proof follows below, where the picture still shows the red that has left the scene.
    const RefPtr<Texture> last = renderer->getLastFrame();
    REQUIRE(last);
    red->removeFromParent();
    stage.draw();
    CHECK(stage.at(50, 100) == Near{kBlack});
    // 320, 568 is the middle of the stage, so the old frame covers it exactly and 50, 100 falls on
    // the same spot as before.
    put(stage.operator->(), Sprite::createWithTexture(last), Vec2(320, 568));
    stage.draw();
    CHECK(stage.at(50, 100) == Near{kRed});
    stage.run(6); // which nobody sees
    CHECK_FALSE(renderer->getLastFrame());
}

TEST_CASE("what fades as one shows no part through another, within clips too") {
    EmptyStage stage;
    put(stage.operator->(), createPlain(Size(2000, 2000), kWhite), Vec2());
    Node* parent = Node::create();
    parent->setCascadeOpacityEnabled(true);
    addClip(stage.operator->(), Size(100, 40), Vec2(100, 100))->addChild(parent);
    // Red reaches from 70 to 110 and blue from 90 to 130, so 75 is red alone, 100 lies in the
    // shared strip and 125 is blue alone. The clip ends at y 120 while the squares go on to 130,
    // which is why 100, 125 must stay white.
    Node* figure = put(parent, FadingNode::create(), Vec2(100, 100));
    put(figure, createPlain(Size(40, 60), kRed), Vec2(-10, 0));
    put(figure, createPlain(Size(40, 60), kBlue), Vec2(10, 0)); // in front; they share a strip 20 wide
    const auto check = [&](Color4B behind, Color4B inFront) {
        stage.draw();
        CHECK(stage.at(75, 100) == Near{behind});
        CHECK(stage.at(100, 100) == Near{inFront});
        CHECK(stage.at(125, 100) == Near{inFront});
        CHECK(stage.at(100, 125) == Near{kWhite}); // outside of the clip
        CHECK(stage.at(140, 100) == Near{kWhite});
    };
    check(kRed, kBlue);
    // Half of the colour over white: red keeps 255 and its other channels come to 127. Were the
    // squares faded one by one, red would shine through in the strip, giving about 127, 63, 191
    // instead of the pale blue.
    const Color4B paleRed(255, 127, 127), paleBlue(127, 127, 255);
    figure->setOpacity(128);
    check(paleRed, paleBlue);
    figure->setOpacity(255);
    // The same fade, now handed down from the parent, must look no different.
    parent->setOpacity(128);
    check(paleRed, paleBlue);
    parent->setOpacity(0);
    check(kWhite, kWhite);
}

TEST_CASE("a crowd that begins to fade takes no texture for each figure") {
    EmptyStage stage;
    constexpr int kFigures = 10, kShared = 2; // one is drawn into while the one before still shows
    // Passes the stage's opacity down, so that all ten figures begin to fade in the same frame.
    stage->setCascadeOpacityEnabled(true);
    for (int i = 0; i < kFigures; ++i) {
        put(put(stage.operator->(), FadingNode::create(), Vec2(40 * i, 0)), createPlain(Size(40, 60), kRed), Vec2());
    }
    stage.draw();
    // Counted after a first opaque draw, so that only textures made for fading are added to it.
    const int before = Census::textures;
    stage->setOpacity(128);
    stage.draw();
    CHECK(Census::textures - before <= kShared);
}
