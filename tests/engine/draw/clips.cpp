#include "stage.h"

#include <cmath>

namespace {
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
    clip->getStencil()->runAction(
        Sequence::create(MoveTo::create(0.2f, Vec2(200, 100)), CallFunc::create([&] { ended = true; })));
    stage.run(10);
    CHECK(ended);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kBlack});
    CHECK(stage.at(200, 100) == Near{kRed});
    RefPtr<Node> stencil = clip->getStencil();
    clip->removeFromParent();
    CHECK(!stencil->isRunning());
}

TEST_CASE("a scissor rectangle clips in design points, within clips and textures too") {
    EmptyStage stage;
    class Window : public Node {
    public:
        static Window* create() { return createObject<Window>(); }
        void visit() override {
            View* view = Director::getInstance()->getView();
            view->setScissor(Rect(80, 80, 40, 20));
            view->setScissorEnabled(true);
            Node::visit();
            view->setScissorEnabled(false);
        }
    };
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

    // The same through a texture.
    class Mirror : public Node {
    public:
        static Mirror* create(Node* shown) { return createObject<Mirror>(shown); }
        bool init(Node* shown) {
            shown_ = shown;
            return true;
        }
        void draw() override {
            Renderer* renderer = Director::getInstance()->getRenderer();
            Texture* texture = renderer->drawIntoTexture([this] { shown_->visit(); });
            if (!texture) return;
            const float width = texture->getContentSize().width, height = texture->getContentSize().height;
            const Vertex corners[4] = {{0, 0, 0, 1, kWhite},
                                       {width, 0, 1, 1, kWhite},
                                       {0, height, 0, 0, kWhite},
                                       {width, height, 1, 0, kWhite}};
            renderer->drawQuad(corners, texture, BlendFunc::kNormal);
        }
        RefPtr<Node> shown_;
    };
    RefPtr<Node> shown = clip;
    clip->removeFromParent(false);
    stage->addChild(Mirror::create(shown));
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
    const Color4B between = stage.at(100, 100);
    CHECK(between.r > 60);
    CHECK(between.b > 60);
    stage.run(10);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kBlue});
}
