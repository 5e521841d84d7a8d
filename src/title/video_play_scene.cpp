/*
 * Plays a movie if its file is there and otherwise waits for a download, then opens a fresh scene
 * that looks again. The opening movie may already be on its way: `backDonwloadMovie` keeps that
 * download in the static `_layer`, which a waiting scene adopts as its child. `downloadAfter_`
 * travels through every restart and decides what follows the movie: the missing files and the next
 * scene, or the title.
 */
#include "title/video_play_scene.h"

#include "app/download_layers.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/skippable_movie.h"
#include "manager/caravan/caravan_manager.h"
#include "resource/audio_manager.h"
#include "resource/keep_screen_manager.h"
#include "resource/resource_handler.h"
#include "rules/tutorial_step.h"
#include "title/first_downloads.h"
#include "ui/enviroment_utils.h"
#include "ui/screens.h"

RefPtr<BackDownLoadLayer> VideoPlayScene::_layer;

namespace {

constexpr const char* kOpening = "zelkora.usm";

void backToTitle() { EnviromentUtils::replaceScene(screens().title(false)); }

// A fresh scene looks for the file once more. When it could not be had, the player says when; who only
// wanted to see it again goes back to the title.
void tryAgain(bool ok, const std::string& movieFile, bool downloadAfter) {
    // Copies both values, because a dialog may call this after `tryAgain` has returned.
    const auto restart = [=](int) {
        EnviromentUtils::replaceScene(VideoPlayScene::createScene(movieFile, downloadAfter));
    };
    if (ok) restart(0);
    else if (downloadAfter) EnviromentUtils::showModalDialogWithMessage(askToTryLater(), restart, 0);
    else
        EnviromentUtils::showModalDialogWithMessage(
            askToTryLater(), [](int) { backToTitle(); }, 0);
}

} // namespace

Scene* VideoPlayScene::createScene(const std::string& movieFile, bool downloadAfter) {
    return Scene::createWithScreen(create(movieFile, downloadAfter));
}

// On and Off follow the object's life, not its time on the screen, so each scene made is matched
// by one destroyed.
VideoPlayScene::VideoPlayScene() { KeepScreenManager::On(); }
VideoPlayScene::~VideoPlayScene() { KeepScreenManager::Off(); }

bool VideoPlayScene::init(const std::string& movieFile, bool downloadAfter) {
    if (!Layer::init()) return false;
    movieFile_ = movieFile;
    downloadAfter_ = downloadAfter;
    return true;
}

void VideoPlayScene::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    // `checked_` keeps a second entry from starting the movie or the download again.
    if (!checked_) processDonwloadFilesCheck();
}

void VideoPlayScene::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    // Leaving the scene is what marks the opening as seen, and that unlocks its button on the
    // title.
    UserData::getInstance()->setOpeningMovieSaw();
}

// ---- the file -------------------------------------------------------------------------------------------------

void VideoPlayScene::processDonwloadFilesCheck() {
    checked_ = true;
    if (Files::get().exists(movieFile_)) play();
    else waitForMovie();
}

void VideoPlayScene::play() {
    addChild(SkippableMovie::create(Files::get().fullPath(movieFile_), "OPムービーをスキップしますか？", [this](Node*) {
        if (downloadAfter_) downloadProcess();
        else backToTitle();
    }));
}

void VideoPlayScene::waitForMovie() {
    // Its end brings a fresh scene.
    if (_layer && !_layer->getParent()) return addChild(_layer);
    // Takes copies and not `this`, since the answer replaces the scene.
    addChild(DownLoadLayer::create(
        movieFile_, [file = movieFile_, after = downloadAfter_](bool ok) { tryAgain(ok, file, after); }));
}

void VideoPlayScene::backDonwloadMovie() {
    // One background download at a time, and none when the file is already here.
    if (_layer || ResourceHandler::isDownloadedFileExist(ResourceHandler::getDownloadFilePath(kOpening))) return;
    _layer = BackDownLoadLayer::create(kOpening, [](bool ok) {
        // Empties `_layer` first, so that the fresh scene can't adopt a finished download, while
        // `done` keeps the layer alive to the end of the callback.
        const RefPtr<BackDownLoadLayer> done = std::exchange(_layer, nullptr);
        // The parent tells whether anybody waits. If the prologue is still being read there is
        // none, and the download ends without a word, whether it worked or not.
        const auto* waiting = done ? dynamic_cast<VideoPlayScene*>(done->getParent()) : nullptr;
        if (!waiting) return;
        done->removeFromParent();
        tryAgain(ok, waiting->movieFile_, waiting->downloadAfter_);
    });
}

// ---- afterwards -----------------------------------------------------------------------------------------------

void VideoPlayScene::downloadProcess() {
    // Reached only with `downloadAfter_` true, so from here the way always leads to the map.
    fetchMissingFiles([after = downloadAfter_] { nextSceneProcess(after); },
                      [](const std::string& message) {
                          EnviromentUtils::showModalDialogWithMessage(
                              message, [](int) { backToTitle(); }, 0);
                      });
}

void VideoPlayScene::nextSceneProcess(bool afterPrologue) {
    // For other callers: past STEP_FORK the player goes home, up to and including it to the map.
    if (!afterPrologue && SQLHandler::getMaxTutorialStep() > STEP_FORK) {
        return CaravanManager::getInstance()->transitHomeScene();
    }
    AudioManager::getInstance()->loadAudioCpk();
    EnviromentUtils::replaceScene(screens().map(afterPrologue, afterPrologue));
}
