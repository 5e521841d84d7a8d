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
    const RefPtr<Afterimage> last = screen->getChildByType<Afterimage>();
    if (last && last->picture_ == director->getRenderer()->getLastFrame()) return;
    screen->addChild(createObject<Afterimage>(), kOverEverything);
    if (last) last->removeFromParent(); // the new picture has it
}

bool Afterimage::isShown() { return getScreen() && getScreen()->getChildByType<Afterimage>(); }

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

// Of a scene that leaves the player sees no more changes.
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
