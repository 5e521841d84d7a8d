#pragma once

#include "adv/script/adv_engine.h"
#include "engine/engine.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

// The game with a stage for stories, without their scenes.
struct StoryGame : TestGame {
    StoryGame() {
        takeContentErrors();
        Director::getInstance()->getRunningScene()->addChild(stage);
        engine()->setRenderNode(stage);
    }
    ~StoryGame() {
        AdvEngine::deleter();
        stage->removeFromParent();
    }

    static AdvEngine* engine() { return AdvEngine::share(); }
    // The alerts and script errors since the last call.
    static std::string errors() {
        std::string all;
        for (const std::string& error : takeContentErrors()) all += error + "\n";
        return all;
    }

    const RefPtr<Node> stage = Layer::create();
};
