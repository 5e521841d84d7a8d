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
    const Node& screen = **std::min_element(children_.begin(), children_.end(),
                                            [](const auto& a, const auto& b) { return a->arrival_ < b->arrival_; });
    int status = 0;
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

// Over the whole window; the picture, if any, in its own colours.
void fillWindow(Texture* picture, Color3B color, float alpha) {
    const auto [width, height] = Director::getInstance()->getWinSize();
    const Color4B shown = premultiply(color, uint8_t(alpha * 255 + 0.5f));
    const Vertex corners[4] = {
        {0, 0, 0, 1, shown}, {width, 0, 1, 1, shown}, {0, height, 0, 0, shown}, {width, height, 1, 0, shown}};
    Director::getInstance()->getRenderer()->drawQuad(corners, picture, BlendFunc::kNormal);
}

} // namespace

void TransitionFade::drawBetween(Scene* outgoing, Scene* incoming, float progress) {
    const bool isDarkening = progress < 0.5f;
    Director::getInstance()->getRenderer()->drawTree(isDarkening ? outgoing : incoming);
    fillWindow(nullptr, Color3B(0, 0, 0), isDarkening ? progress * 2 : 2 - progress * 2);
}

void TransitionCrossFade::drawBetween(Scene* outgoing, Scene* incoming, float progress) {
    Renderer* renderer = Director::getInstance()->getRenderer();
    const auto show = [=](Scene* scene, float alpha) {
        const auto visit = [=] { renderer->drawTree(scene); };
        if (Texture* picture = renderer->drawIntoTexture(visit)) {
            fillWindow(picture, Color3B(), alpha);
        } else {
            visit(); // nobody looks at this frame
        }
    };
    show(outgoing, 1);
    show(incoming, progress);
}
