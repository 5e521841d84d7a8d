/*
 * Fetches files behind a loading layer and hands the outcome to a callback. The plain layer starts
 * the download when it enters; the background one starts it in init and builds its bar each time
 * it is shown. Progress moves a cover along the bar, and is ignored while there is no cover.
 */
#include "app/download_layers.h"

#include "animation/animation.h"
#include "engine/node/sprite.h"
#include "platform/disk_room.h"
#include "resource/keep_screen_manager.h"
#include "ui/enviroment_utils.h"

namespace {
constexpr const char* kBarParts[] = {"black", "hikari", "bar"};
constexpr float kBarWidth = 640;
}

// With room on the disk, any failure is put down to the connection.
std::string whyDownloadFailed() { return isRoomOnDisk() ? "通信が不安定なため" : "端末の空き容量が足りないため"; }

std::string askToTryLater() {
    if (isRoomOnDisk()) return "通信が不安定なため、\n時間をおいてお試しください。";
    return "端末の空き容量が足りないため、\n空きを増やしてからお試しください。";
}

// Paired with the destructor, so the two calls balance even if init fails.
DownLoadLayer::DownLoadLayer() { KeepScreenManager::On(); }
DownLoadLayer::~DownLoadLayer() { KeepScreenManager::Off(); }

bool DownLoadLayer::init(const std::vector<std::string>& files, Result result) {
    if (!initDownLoader(files, std::move(result))) return false;
    createProgressBar();
    return true;
}

bool DownLoadLayer::initDownLoader(const std::vector<std::string>& files, Result result) {
    // startDownLoad uses the downloader without a check, so it may be called only after this has
    // succeeded.
    if (!LoadingLayer::init(nullptr, 100)) return false;
    result_ = std::move(result);
    downloader_ = GameDownLoader::create(
        files,
        [this](const std::string& url, const std::string& path, float filePercent, float totalPercent) {
            downLoading(url, path, filePercent, totalPercent);
        },
        [this](bool ok, const std::string& path) { onFileDownLoadFinished(ok, path); },
        [this](bool ok) { endDownLoad(ok); });
    return true;
}

void DownLoadLayer::onEnter() {
    LoadingLayer::onEnter();
    startDownLoad();
}

void DownLoadLayer::createProgressBar() {
    // Without the animation there is no bar, but the download still runs.
    if (!actor_) return;
    for (const char* part : kBarParts) actor_->getNode(part)->setVisible(true);
    Node* black = actor_->getCCNode("black");
    if (!black) return;
    cover_ = EnviromentUtils::createBlankWithSize(Size(kBarWidth, 270), 255);
    black->addChild(cover_);
}

void DownLoadLayer::downLoading(const std::string&, const std::string&, float, float totalPercent) {
    // The cover is as wide as the bar: at 25 percent it stands at 160, at 100 percent at 640 and
    // so clear of it.
    if (cover_) cover_->setPositionX(totalPercent * kBarWidth / 100);
}

void DownLoadLayer::endDownLoad(bool ok) {
    // The callback may remove this layer. The reference keeps it alive until the call returns, and
    // the copy keeps the function itself from being destroyed while it runs.
    const RefPtr<DownLoadLayer> alive = this;
    if (const Result result = result_) result(ok);
}

bool BackDownLoadLayer::init(const std::vector<std::string>& files, Result result) {
    if (!initDownLoader(files, std::move(result))) return false;
    startDownLoad();
    return true;
}

void BackDownLoadLayer::onEnter() {
    // Skips DownLoadLayer::onEnter, which would start the download a second time.
    LoadingLayer::onEnter();
    barSheet_.emplace("image/ui/download.plist");
    createProgressBar();
}

void BackDownLoadLayer::onExit() {
    LoadingLayer::onExit();
    // The download may go on after the layer is hidden, and a null cover makes later progress do
    // nothing. The nodes are removed before the sheet is released.
    cover_ = nullptr;
    removeAllChildren();
    barSheet_.reset();
}
