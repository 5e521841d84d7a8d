#pragma once

#include "engine/node/layer.h"

#include <string>

class BackDownLoadLayer;
class Scene;

// A movie over the whole screen, which a tap may skip. After the prologue it leads on to the missing
// files and the map, from the title back to the title.
class VideoPlayScene : public Layer {
public:
    static Scene* createScene(const std::string& movieFile, bool downloadAfter);
    static VideoPlayScene* create(const std::string& movieFile, bool downloadAfter) {
        return createObject<VideoPlayScene>(movieFile, downloadAfter);
    }
    VideoPlayScene();
    ~VideoPlayScene() override;
    bool init(const std::string& movieFile, bool downloadAfter);
    using Layer::init;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;

    // Fetches the opening movie while the prologue is read.
    static void backDonwloadMovie();
    static void nextSceneProcess(bool afterPrologue);

private:
    void processDonwloadFilesCheck();
    void play();
    void waitForMovie();
    void downloadProcess();

    static RefPtr<BackDownLoadLayer> _layer; // fetches in the background

    bool checked_ = false;
    bool downloadAfter_ = false;
    std::string movieFile_;
};
