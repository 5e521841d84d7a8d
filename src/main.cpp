#include "app/showcase_scene.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "program/options.h"

#include <chrono>
#include <cstdio>
#include <thread>

namespace {

class GameApp : public Application {
public:
    bool applicationDidFinishLaunching() override {
        Director* director = Director::getInstance();
        RefPtr<View> view = View::create("Zelkora");
        if (!view) return false;
        director->setView(view);
        view->setDesignResolution(Size(640, 1136));
        director->runWithScene(ShowcaseScene::createScene());
        return true;
    }
};

// In a window the frames follow the system's clock: thirty a second, never two to catch up.
// A script plays along; when it is through, the player goes on.
void runInWindow(Director* director, PlayerScript& script) {
    using Time = std::chrono::steady_clock;
    constexpr float kStoodStill = 0.5f; // a frame that took longer counts as an ordinary one
    auto last = Time::now();
    while (!director->isEnded() && director->getView()->pollEvents() && script.getFailure().empty()) {
        const auto now = Time::now();
        float dt = std::chrono::duration<float>(now - last).count();
        if (dt > kStoodStill) dt = director->getAnimationInterval();
        last = now;
        script.update(dt);
        director->runFrame(dt);
        std::this_thread::sleep_until(now + std::chrono::duration<float>(director->getAnimationInterval()));
    }
}

// Off screen everything lives in game time, and no frame starts before the open work has come in.
void runOffscreen(Director* director, PlayerScript& script) {
    constexpr double kWorkMustEndWithin = 120;
    director->setDrawing(false);
    while (!director->isEnded() && !script.isOver()) {
        if (!OpenWork::waitUntilDone(kWorkMustEndWithin)) logLine("open work never ended: going on without it");
        const float dt = director->getAnimationInterval();
        Clock::advance(dt);
        script.update(dt);
        director->runFrame(dt);
    }
}

} // namespace

int main(int count, char** words) {
    const Options options = Options::parse(count, words);
    if (!options.complaint.empty()) {
        std::fprintf(stderr, "%s\n\n%s", options.complaint.c_str(), Options::kHelp);
        return 2;
    }
    if (options.help) {
        std::fputs(Options::kHelp, stdout);
        return 0;
    }
    options.apply();

    PlayerScript::addTestScene("showcase", [] { Director::getInstance()->replaceScene(ShowcaseScene::createScene()); });
    PlayerScript script;
    if (!options.script.empty() && !script.load(options.script)) return 2;
    script.setShotsFolder(options.shots);

    GameApp app;
    app.initGLContextAttrs();
    if (!app.applicationDidFinishLaunching()) {
        std::fprintf(stderr, "The game could not open its picture.\n");
        return 1;
    }
    Director* director = Director::getInstance();
    if (options.offscreen) {
        runOffscreen(director, script);
    } else {
        runInWindow(director, script);
    }
    if (script.hasPassed()) return 0;
    std::fprintf(stderr, "%s\n", script.getFailure().c_str());
    return 1;
}
