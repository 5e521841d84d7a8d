/*
 * Sizes scenes to the window, finds a name for them and paints the two transitions. A transition
 * is itself a scene that holds a counted reference to the incoming one, while the outgoing one is
 * handed to drawBetween with the progress. Both versions send whole trees to the renderer and keep
 * no state between calls.
 */
#include "engine/node/scene.h"

#include "engine/app/director.h"
#include "engine/draw/renderer.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <typeinfo>

Scene::Scene() {
    setAnchorCountsForPosition(false);
    setAnchorPoint(Vec2(0.5f, 0.5f));
}

bool Scene::init() {
    setContentSize(Director::getInstance()->getWinSize());
    return true;
}

Scene* Scene::createWithScreen(Node* screen, const std::string& name) {
    Scene* scene = create();
    scene->addChild(screen);
    scene->setName(name);
    return scene;
}

std::string Scene::describe() const {
    if (!getName().empty() || children_.empty()) return getName();
    // The list can be in z order with an overlay in front, so the smallest arrival_ decides.
    const Node& screen = **std::min_element(children_.begin(), children_.end(),
                                            [](const auto& a, const auto& b) { return a->arrival_ < b->arrival_; });
    int status = 0;
    // The demangler's buffer comes from malloc, hence std::free; on failure it is null and the raw
    // type name is returned.
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(screen).name(), nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : typeid(screen).name();
}

// ---- transitions ----------------------------------------------------------------------------------

bool TransitionScene::init(float duration, Scene* incoming) {
    if (!incoming) return false;
    duration_ = duration;
    incoming_ = incoming;
    return Scene::init();
}

namespace {
uint8_t toOpacity(float alpha) { return uint8_t(alpha * 255 + 0.5f); }
} // namespace

void TransitionFade::drawBetween(Scene* outgoing, Scene* incoming, float progress) {
    const bool isDarkening = progress < 0.5f;
    Renderer* renderer = Director::getInstance()->getRenderer();
    renderer->drawTree(isDarkening ? outgoing : incoming);
    // At 0.25 the outgoing scene is half covered; at 0.5 the black is full and hides the switch.
    renderer->fill(nullptr, Color4B(0, 0, 0, toOpacity(isDarkening ? progress * 2 : 2 - progress * 2)));
}

void TransitionCrossFade::drawBetween(Scene* outgoing, Scene* incoming, float progress) {
    Renderer* renderer = Director::getInstance()->getRenderer();
    const auto show = [=](Scene* scene, float alpha) {
        const auto visit = [=] { renderer->drawTree(scene); };
        if (Texture* picture = renderer->drawIntoTexture(visit)) {
            renderer->fill(picture, premultiply(Color3B(), toOpacity(alpha)));
        } else {
            visit(); // nobody looks at this frame, or nothing can be drawn aside
        }
    };
    // The outgoing scene stays at full strength: with both at half, a quarter of the background
    // would show through.
    show(outgoing, 1);
    show(incoming, progress);
}
