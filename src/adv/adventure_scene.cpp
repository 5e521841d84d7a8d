/*
 * Prepares a story in two stages. On entering, archives are bound and the script is asked whether
 * it will play; the first `update` then lets it load its resources and list the files to download.
 * With nothing missing, or after the download, the main scene takes over with the same context. A
 * failure ends in `giveUp`, which resets the shared state and returns to the title.
 */
#include "adv/adventure_scene.h"

#include "adv/adv_sprite_manager.h"
#include "adv/adv_user_data.h"
#include "adv/adventure_main_scene.h"
#include "adv/script/adv_engine.h"
#include "animation/atlas/pts_manager.h"
#include "app/download_layers.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "ui/enviroment_utils.h"

namespace {
constexpr int kMessageZ = 1000;
}

Scene* AdventureScene::createForStory(int backScene, int storyId, const std::string& fileName,
                                      const json11::Json& replay) {
    // Emptied first, because `setReplayInfo` adds to the comments that are there.
    ADVUserData::share()->clear();
    ADVUserData::share()->setReplayInfo(replay);
    return createWithType(0, backScene, storyId, fileName);
}

Scene* AdventureScene::createWithType(int nextSceneType, int nextSceneStatus, int storyId,
                                      const std::string& fileName) {
    AdventureScene* loader = create();
    loader->setNextSceneType(nextSceneType);
    loader->setNextSceneStatus(nextSceneStatus);
    loader->setStoryId(storyId);
    loader->setFileName(fileName);
    return Scene::createWithScreen(loader);
}

std::string AdventureScene::stageIdToLuaFileName(const std::string& fileName) {
    return "script/Story/adv_" + fileName + ".luac";
}

// An unknown story, or a record with id 0, binds nothing. Story type 1 and route 12 give
// "script/adv_scr_01_0012".
void AdventureScene::loadCpk(int storyId) {
    const StoryInfo* story = SQLHandler::getStoryInfo(storyId);
    if (!story || story->getStoryId() == 0) return;
    CpkManager::getInstance()->loadCpk(
        formatText("script/adv_scr_%02d_%04d", story->getStoryType(), story->getRouteId()));
}

void AdventureScene::onEnter() {
    Layer::onEnter();
    const bool isPrologue = getStoryId() == kPrologueStoryId;
    if (getStoryId() > 0) CpkManager::getInstance()->uncacheAll();
    // Set before `start`, since the script already runs there and the manager has to know by then
    // whether this is the prologue.
    ADVSpriteManager::create()->setIsPrologue(isPrologue);
    if (isPrologue) AudioManager::getInstance()->loadAudioCpk(); // the title does so only for later stories
    else loadCpk(getStoryId());
    start();
    scheduleUpdate();
}

void AdventureScene::start() {
    initStory_.emplace(fileName_);
    context_.scriptPath = initStory_->run();
}

std::string InitStory::run() {
    const std::string path = AdventureScene::stageIdToLuaFileName(fileName_);
    // The file is looked for first, so the engine is never given a path that doesn't exist.
    failed_ = !CpkManager::getInstance()->isFileExist(path) ||
              !AdvEngine::share()->initWithCheckFunc(path, "mainStartCheck", true);
    return failed_ ? "" : path;
}

void AdventureScene::update(float) {
    // One pass is enough; a second would load the script's resources again during a download.
    unscheduleUpdate();
    if (initStory_->hasFailed() || !AdvEngine::share()->loadResource()) return giveUp();
    // A copy, because `stopLua` destroys the manager that owns the list.
    const std::vector<std::string> missing = ADVSpriteManager::create()->getDownloadList();
    AdvEngine::share()->stopLua(); // the main scene loads the script anew
    if (missing.empty()) play();
    else download(missing);
}

void AdventureScene::download(const std::vector<std::string>& files) {
    downloadLayer_ = DownLoadLayer::create(files, [this, alive = alive_.watch()](bool ok) {
        if (alive) onDownloadEnded(ok);
    });
    addChild(downloadLayer_);
}

void AdventureScene::onDownloadEnded(bool ok) {
    if (ok) return play();
    downloadLayer_->removeFromParent();
    // The dialog's callback can come after this scene has gone, which is why `giveUp` is static
    // and uses shared objects alone.
    EnviromentUtils::showModalDialogWithMessage(
        askToTryLater(), [](int) { giveUp(); }, kMessageZ);
}

void AdventureScene::play() {
    // Set before the scene is replaced, because `onExitTransitionDidStart` reads it to tell this
    // exit from the others.
    handsOver_ = true;
    Director::getInstance()->replaceScene(AdventureMainScene::createScene(context_));
}

void AdventureScene::giveUp() {
    AdvEngine::share()->stopLua();
    ADVSpriteManager::deleter(); // no stop does it for a script that was never loaded
    ADVUserData::share()->resetCallLuaFuncName();
    ADVUserData::share()->clear();
    PTSManager::getInstance()->allRemove();
    CpkManager::getInstance()->uncacheAll();
    EnviromentUtils::returnToTitle(false);
}

void AdventureScene::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    unscheduleUpdate();
    alive_.cut();
    // The main scene needs the loaded frames and releases them in its own `onExit`. On other ways
    // out nobody takes over, so the script and the frames end here.
    if (handsOver_) return;
    AdvEngine::share()->stopLua();
    ADVSpriteManager::releaseTextures();
}
