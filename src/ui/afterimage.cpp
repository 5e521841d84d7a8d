#include "ui/afterimage.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/draw/renderer.h"
#include "engine/node/scene.h"

#include <limits>

Node* Afterimage::getScreen() { return Director::getInstance()->getRunningScene(); }

void Afterimage::show(Node* screen) {
    constexpr int kOverEverything = std::numeric_limits<int>::max();
    const Director* director = Director::getInstance();
    // A scene that fades in or out is soft already.
    if (!screen || !screen->isRunning() || director->isInTransition()) return;
    if (hidesChanges() || hidesChanges(screen)) return;
    const RefPtr<Afterimage> last = screen->getChildByType<Afterimage>();
    screen->addChild(createObject<Afterimage>(), kOverEverything);
    if (last) last->removeFromParent(); // the new picture has it
}

bool Afterimage::hidesChanges(const Node* screen) {
    const auto* shown = screen ? screen->getChildByType<Afterimage>() : nullptr;
    return shown && shown->getOpacity() == 255;
}

void Afterimage::fade(Node* window) {
    show();
    window->removeFromParent();
}

bool Afterimage::init() {
    picture_ = Director::getInstance()->getRenderer()->getLastFrame();
    runAction(Sequence::create(FadeOut::create(0.2f), RemoveSelf::create()));
    return Layer::init();
}

Afterimage::~Afterimage() = default;

// It stands still: a scene that fades out stays as it was.
void Afterimage::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    stopAllActions();
}

// The scene may come back.
void Afterimage::onExit() {
    Layer::onExit();
    removeFromParent();
}

void Afterimage::draw() {
    if (!picture_) return;
    Director::getInstance()->getRenderer()->fill(picture_, premultiply(getDisplayedColor(), getDisplayedOpacity()));
}
