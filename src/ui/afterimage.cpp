#include "ui/afterimage.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/draw/renderer.h"
#include "engine/node/scene.h"
#include "ui/layers/overlays.h"
#include "ui/run_after.h"

void Afterimage::show(Node* screen, std::function<void()> change) {
    constexpr int kOverEverything = 1000;
    static unsigned lastFrame = 0;
    const unsigned frame = Director::getInstance()->getTotalFrames();
    const bool isCovered = frame - lastFrame <= 1; // by another, which has hardly begun to fade
    if (!isCovered) {
        screen->addChild(createObject<Afterimage>(), kOverEverything);
        lastFrame = frame;
    }
    // Nothing can be pressed that is about to change: a window that has gone wouldn't let the touches through again.
    Node* blocker = ModalLayer::create();
    screen->addChild(blocker, kOverEverything);
    runAfter(blocker, 0, [blocker] { blocker->removeFromParent(); });
    if (change) runAfter(screen, 0, std::move(change));
}

void Afterimage::fade(Node* window) {
    show(window->getParent());
    window->runAction(RemoveSelf::create());
}

bool Afterimage::init() {
    runAction(Sequence::create(FadeOut::create(0.2f), RemoveSelf::create()));
    return Layer::init();
}

Afterimage::~Afterimage() = default;

void Afterimage::draw() {
    Renderer* renderer = Director::getInstance()->getRenderer();
    if (!picture_) {
        setVisible(false); // it isn't in the picture itself
        picture_ = renderer->drawIntoTexture([=] { renderer->drawTree(Director::getInstance()->getRunningScene()); });
        setVisible(true);
        const uint8_t light = 255 - ShadeLayer::getLastOpacity();
        setColor(Color3B(light, light, light));
    }
    const auto [width, height] = getContentSize();
    const Color4B shown = premultiply(getDisplayedColor(), getDisplayedOpacity());
    renderer->drawQuad(
        {{0, 0, 0, 1, shown}, {width, 0, 1, 1, shown}, {0, height, 0, 0, shown}, {width, height, 1, 0, shown}},
        picture_, BlendFunc::kNormal);
}
