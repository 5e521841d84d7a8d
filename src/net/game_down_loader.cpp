/*
 * Downloads the files by a chain of callbacks: each finished file moves index_ on and starts the
 * next, and past the last one the end is reported. A failed download or unpacking goes through the
 * same place, which waits and tries again or gives up. Callbacks of the caller may drop the last
 * reference to this object, so it holds one to itself while they run.
 */
#include "net/game_down_loader.h"

#include "engine/app/director.h"
#include "engine/app/scheduler.h"

#include <algorithm>

// A waiting retry has a bare pointer to this object, so it must not outlive it.
GameDownLoader::~GameDownLoader() { Director::getInstance()->getScheduler()->unscheduleAll(this); }

bool GameDownLoader::init(const std::vector<std::string>& files, Progress progress, FileDone fileDone, End end) {
    files_ = files;
    progress_ = std::move(progress);
    fileDone_ = std::move(fileDone);
    end_ = std::move(end);
    handler_ = ResourceHandler::create();
    handler_->setErrorCallback([this](const DownloadTask&, int, int, const std::string&) { endDownLoad(false); });
    return true;
}

int GameDownLoader::getCurrentDownLoadIndex() const {
    // Stays on the last file when all are done: with 3 files and index_ 3 it is min(4, 3) - 1 = 2.
    // An empty list gives -1, which the file name's getter checks for first.
    return static_cast<int>(std::min(index_ + 1, files_.size())) - 1;
}

std::string GameDownLoader::getCurrentDownLoadFileName() const {
    return files_.empty() ? "" : files_[getCurrentDownLoadIndex()];
}

void GameDownLoader::endDownLoad(bool ok) {
    const RefPtr<GameDownLoader> alive = this;
    // Calls a copy, so the function stays whole even if the callback changes or destroys this
    // object.
    if (const End end = end_) end(ok);
}

void GameDownLoader::onFileDownLoadStart() {
    // An empty list ends here at once, with success.
    if (!checkDownLoad()) return endDownLoad(true);
    // The list of waiting requesters outlives this object, and then nobody wants to know.
    const auto watch = alive_.watch();
    handler_->downloadFile(
        files_[index_],
        [this, watch](const std::string& url, const std::string& path, float percent) {
            if (watch) progress(url, path, percent);
        },
        [this, watch](bool ok, const std::string& path) {
            if (watch) onFinished(ok, path);
        });
}

void GameDownLoader::progress(const std::string& url, const std::string& path, float filePercent) {
    if (!progress_) return;
    const RefPtr<GameDownLoader> alive = this;
    // Every file counts the same, whatever its size. With 4 files, the second one half done gives
    // 1 * 25 + 25 * 50 * 0.01 = 37.5 percent.
    const float share = 100.f / static_cast<float>(files_.size());
    progress_(url, path, filePercent, static_cast<float>(index_) * share + share * filePercent * 0.01f);
}

bool GameDownLoader::unpack() {
    // A name without ".zip" has nothing to unpack and counts as done.
    return files_[index_].find(".zip") == std::string::npos ||
           ResourceHandler::unzipFile(ResourceHandler::getDownloadFilePath(files_[index_]));
}

void GameDownLoader::onFinished(bool ok, const std::string& path) {
    const RefPtr<GameDownLoader> alive = this;
    if (ok && unpack()) {
        // Told before index_ moves on, so the current file is still the finished one for the
        // callback.
        if (fileDone_) fileDone_(true, path);
        // The next file has its full number of attempts again.
        attempts_ = 0;
        ++index_;
        return onFileDownLoadStart();
    }
    // The first and second failure come to 1 and 2 and lead to a retry; the third makes 3 and
    // gives up. fileDone_ hears of a failure only then.
    if (++attempts_ < kMostAttempts) {
        Director::getInstance()->getScheduler()->schedule(
            this, [this](float) { onFileDownLoadStart(); }, kRetryDelay, "retry", false, 1);
        return;
    }
    if (fileDone_) fileDone_(false, path);
    endDownLoad(false);
}
