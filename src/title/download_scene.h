#pragma once

#include "animation/animation.h"
#include "data/records/news.h"
#include "engine/node/layer.h"
#include "net/game_down_loader.h"

#include <functional>
#include <string>
#include <vector>

class DownLoadLayer;
class DownLoadSceneUI;
class Scene;
class Sprite;

// Fetches the files the server has named: a few essential ones first, then the others behind pictures
// of the characters, to leaf through and to listen to. It only ever ends well: what fails is tried again.
class DownloadScene : public Layer {
public:
    using Files = std::vector<std::string>; // relative to the download host and the download folder
    using End = std::function<void(bool ok)>;

    // Without autoEnd a button of the screen ends it.
    static Scene* createScene(const Files& firstUrls, const Files& urls, End onEnd, bool autoEnd);
    static Scene* createScene(const std::string& url, End onEnd, bool autoEnd) {
        return createScene({}, {url}, std::move(onEnd), autoEnd);
    }
    static DownloadScene* create(const Files& firstUrls, const Files& urls, bool autoEnd) {
        return createObject<DownloadScene>(firstUrls, urls, autoEnd);
    }
    DownloadScene();
    ~DownloadScene() override;
    bool init(const Files& firstUrls, const Files& urls, bool autoEnd);
    using Layer::init;
    void onEnterTransitionDidFinish() override;
    void update(float dt) override;

    void setDownloadCallback(End onEnd) { onEnd_ = std::move(onEnd); }
    End getDownloadCallback() const { return onEnd_; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

private:
    // ---- files ---------------------------------------------------------------------------------
    bool checkStartDownload() const { return firstUrls_.empty(); }
    void prepDownload();
    void startDownload();
    void reStartDownload() { downloader_->startDownLoad(); } // with the file that failed
    void allDownLoadEnd(bool ok);
    static std::string getConnectErrorMessate();
    static void askToTryAgain(std::function<void()> tryAgain);
    void onEndBtnClicked() { endCallBack(true); }
    void endCallBack(bool ok);

    // ---- pictures ------------------------------------------------------------------------------
    void initDownloadSceneUI();
    void newGraphSet(int index);
    void graphChange(int index, int direction);
    void motionEnded();
    void forgetPicture();
    void outCharacter(int direction);
    void restoreCharacter();
    void swaipeCharacter();
    void voicePlay() const;

    Files firstUrls_;
    bool autoEnd_ = false;
    End onEnd_;
    RefPtr<DownLoadLayer> firstLayer_;
    RefPtr<GameDownLoader> downloader_;
    RefPtr<DownLoadSceneUI> ui_;

    RecordList<DownLoadInfo> entries_;
    FlashMotion::ActorPtr actor_;
    RefPtr<Node> container_;
    RefPtr<Sprite> picture_, silhouette_, cover_;
    RefPtr<Node> holder_, hint_; // the layout's: where the silhouette hangs, and the word that asks for a tap
    float holderX_ = 0;          // at rest
    float timer_ = 0;
    bool busy_ = false; // a picture is changing
    bool touching_ = false;
    Vec2 touchStart_, touchNow_;
    std::string voice_;
};
