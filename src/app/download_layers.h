#pragma once

#include "net/game_down_loader.h"
#include "ui/layers/overlays.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class Sprite;

// What the player is told when files can't be had for the moment.
std::string whyDownloadFailed(); // "通信が不安定なため": goes on with what follows from it
std::string askToTryLater();

// A loading layer with a bar that fills while files are fetched. Whoever put it up takes it away when
// it is told the result.
class DownLoadLayer : public LoadingLayer {
public:
    using Result = std::function<void(bool ok)>;

    static DownLoadLayer* create(const std::vector<std::string>& files, Result result) {
        return createObject<DownLoadLayer>(files, std::move(result));
    }
    static DownLoadLayer* create(const std::string& file, Result result) {
        return create(std::vector<std::string>{file}, std::move(result));
    }
    DownLoadLayer();
    ~DownLoadLayer() override;
    virtual bool init(const std::vector<std::string>& files, Result result);
    using LoadingLayer::init;
    void onEnter() override;

    void startDownLoad() { downloader_->startDownLoad(); }
    void downLoading(const std::string& url, const std::string& path, float filePercent, float totalPercent);
    void onFileDownLoadFinished(bool ok, const std::string& path) {}
    void endDownLoad(bool ok);

protected:
    bool initDownLoader(const std::vector<std::string>& files, Result result);
    void createProgressBar();

    RefPtr<Sprite> cover_; // slides off the bar

private:
    Result result_;
    RefPtr<GameDownLoader> downloader_;
};

// The same for files that come while a movie or the ending plays: it begins before it is shown.
class BackDownLoadLayer : public DownLoadLayer {
public:
    static BackDownLoadLayer* create(const std::vector<std::string>& files, Result result) {
        return createObject<BackDownLoadLayer>(files, std::move(result));
    }
    static BackDownLoadLayer* create(const std::string& file, Result result) {
        return create(std::vector<std::string>{file}, std::move(result));
    }
    bool init(const std::vector<std::string>& files, Result result) override;
    using DownLoadLayer::init;
    void onEnter() override;
    void onExit() override;

private:
    std::optional<HeldSheet> barSheet_; // while it is shown
};
