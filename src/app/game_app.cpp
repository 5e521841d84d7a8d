/*
 * Brings the game up at launch and halts and wakes it as the player leaves and returns. Launching
 * goes step by step: a window, the search paths, media and shared managers, then the first scene.
 * Leaving stops the director and saves the user data; returning wakes the director and then the
 * media.
 */
#include "app/game_app.h"

#include "animation/game/game_factory.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/game_state_link.h"
#include "net/sdk/adjust.h"
#include "net/sdk/zymo3_protocols.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "resource/keep_screen_manager.h"
#include "resource/resource_handler.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/screens.h"

GameApp::GameApp() { Chance::srand48(Clock::seconds()); }
GameApp::~GameApp() = default;

void GameApp::initGLContextAttrs() { View::setGLContextAttrs({8, 8, 8, 8, 24, 8}); }

bool GameApp::applicationDidFinishLaunching() {
    auto* director = Director::getInstance();
    // A view that is already set is kept. The second check ends the launch before a missing view
    // is used.
    if (!director->getView()) director->setView(View::create("My Game"));
    if (!director->getView()) {
        logLine("no window, no game");
        return false;
    }
    director->getView()->setDesignResolution(Size(640, 1136));

    Files::get().addSearchPath(ResourceHandler::getDownloadFilePath(""));
    Files::get().addSearchPath("sound");
    // The old context is destroyed first; assigning alone would build the new one while the old
    // still lived.
    media_.reset();
    media_ = MediaContext::create();
    CpkManager::getInstance();
    SpriteFrameCacheManager::getInstance(); // loads the pictures that all screens share
    FlashMotion::FLFactoryVantor::install();
    zymo3::registerPlugins();
    AdjustBridge::registerNatives();
    linkStateManagers();

    director->setDisplayStats(false);
    director->setAnimationInterval(1.f / 30);
    director->runWithScene(screens().launch());
    return true;
}

void GameApp::applicationDidEnterBackground() {
    auto* director = Director::getInstance();
    Stage::dispatch(Events::kEnterBackground);
    director->stopAnimation();
    director->pause();
    SQLHandler::updateUserData();
    // Empty until a launch has got as far as creating it.
    if (media_) media_->suspend();
    KeepScreenManager::enterBackground();
}

void GameApp::applicationWillEnterForeground() {
    auto* director = Director::getInstance();
    Stage::dispatch(Events::kEnterForeground);
    director->resume();
    director->startAnimation();
    if (media_) media_->resume();
    KeepScreenManager::enterForeground();
}
