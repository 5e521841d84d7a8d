/*
 * Plays an ending's credits movie and fetches it first if needed. The download lives in a static
 * member, so it can start before a layer exists and outlast one. A layer that finds the movie
 * missing adopts the running download as its child; when that succeeds, an event makes the layer
 * check again. Skipping, finishing and a failed download all lead to the same closing event.
 */
#include "collection/ending/ending_credit_layer.h"

#include "app/base_scene.h"
#include "app/download_layers.h"
#include "collection/ending/ending_type.h"
#include "game_ui/skippable_movie.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "resource/keep_screen_manager.h"
#include "resource/resource_handler.h"

// Also serves as the lock that allows only one download at a time.
RefPtr<BackDownLoadLayer> EndingCreditLayer::_layer;

// Paired with the destructor, so the screen is kept on for exactly as long as the layer lives.
EndingCreditLayer::EndingCreditLayer() { KeepScreenManager::On(); }

EndingCreditLayer::~EndingCreditLayer() {
    getEventDispatcher()->removeEventListenersForTarget(this);
    KeepScreenManager::Off();
}

bool EndingCreditLayer::init(int charaId, int endingType) {
    if (!BaseLayer::init()) return false;
    charaId_ = charaId;
    endingType_ = endingType;
    const auto onDownloaded = [this] {
        // Ignores the event once the movie has started, so it can't be started twice.
        if (waiting_) playOrWait();
    };
    Stage::listen(Events::kEndingEndDownload, onDownloaded, 1, this);
    playOrWait();
    return true;
}

std::string EndingCreditLayer::getMovieFileName(int charaId, int endingType) {
    // Only the love ending has a movie for each character: charaId 3 gives "ruvo_ed_04_03.usm".
    if (endingType == LOVE_ENDING) return formatText("ruvo_ed_04_%02d.usm", charaId);
    return endingType == NORMAL_ENDING ? "ruvo_ed_03_01.usm" : "ruvo_ed_05_01.usm";
}

// ---- the file -----------------------------------------------------------------------------------------------------

// The download that has just ended may have been that of another ending's movie.
void EndingCreditLayer::playOrWait() {
    const bool isMissing = !Files::get().exists(getMovieFileName(charaId_, endingType_));
    if (isMissing) backDonwloadMovie(charaId_, endingType_);
    // The request above may have started no download because the file is already in the download
    // folder; _layer is then null and the movie starts. If another movie is being fetched, this
    // waits and asks for its own afterwards.
    waiting_ = isMissing && _layer;
    if (!waiting_) startMovie();
    else if (!_layer->getParent()) addChild(_layer);
}

void EndingCreditLayer::backDonwloadMovie(int charaId, int endingType) {
    const std::string file = getMovieFileName(charaId, endingType);
    // Returns without queueing when a download is running, so the caller has to ask again once
    // that one ends.
    if (_layer || ResourceHandler::isDownloadedFileExist(ResourceHandler::getDownloadFilePath(file))) return;
    _layer = BackDownLoadLayer::create(file, onDownloadFinished);
}

void EndingCreditLayer::onDownloadFinished(bool ok) {
    // Frees the slot before the event goes out, because a waiting layer may start its own download
    // from there. The local reference keeps the finished layer alive until it is removed.
    const RefPtr<BackDownLoadLayer> done = std::exchange(_layer, nullptr);
    if (!done || !done->getParent()) return; // nobody waits for it yet
    done->removeFromParent();
    if (ok) return Stage::dispatch(Events::kEndingEndDownload);
    // The story goes on without the movie: closing the dialog sends the event that a finished
    // movie would send.
    EnviromentUtils::showModalDialogWithMessage(
        whyDownloadFailed() + "\nEDムービーをスキップします。", [](int) { Stage::dispatch(Events::kEndingEndCredit); },
        BaseScene::kPopupZ);
}

// ---- the movie ----------------------------------------------------------------------------------------------------

void EndingCreditLayer::startMovie() {
    const std::string path = ResourceHandler::getDownloadFilePath(getMovieFileName(charaId_, endingType_));
    addChild(SkippableMovie::create(path, "EDムービーをスキップしますか？", onEndCredit));
}

void EndingCreditLayer::onEndCredit(Node* picture) {
    // The event waits for the fade of 0.4 seconds, so the picture is gone before the credits count
    // as ended.
    picture->runAction(
        Sequence::create(FadeOut::create(0.4f), CallFunc::create([] { Stage::dispatch(Events::kEndingEndCredit); })));
}
