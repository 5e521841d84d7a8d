#pragma once

#include "adv/story_context.h"
#include "data/json11.h"
#include "engine/base/weak.h"
#include "engine/node/layer.h"

#include <optional>
#include <string>
#include <vector>

class Scene;

// The start of a story: its script has to be there, and to answer that it will play.
class InitStory {
public:
    explicit InitStory(const std::string& fileName) : fileName_(fileName) {}
    std::string run(); // the path of the script; empty when it has failed
    bool hasFailed() const { return failed_; }

private:
    std::string fileName_; // between "adv_" and ".luac"
    bool failed_ = false;
};

// Comes before a story and shows nothing of its own: it binds the story's archive, asks its script whether it will
// play and which files it needs, downloads those that are missing, and hands over to `AdventureMainScene`.
class AdventureScene : public Layer {
public:
    // For whoever opens a story. `replay` is the server's answer with the comments, when it has been read before.
    static Scene* createForStory(int backScene, int storyId, const std::string& fileName, const json11::Json& replay);
    static Scene* createWithType(int nextSceneType, int nextSceneStatus, int storyId, const std::string& fileName);
    static Scene* createScene() { return createWithType(0, SCENE_NONE, 0, ""); }
    static AdventureScene* create() { return createObject<AdventureScene>(); }

    static std::string stageIdToLuaFileName(const std::string& fileName);
    static void loadCpk(int storyId);

    void onEnter() override;
    void update(float seconds) override;
    void onExitTransitionDidStart() override;

    virtual int getNextSceneType() const { return context_.nextSceneType; }
    virtual void setNextSceneType(int type) { context_.nextSceneType = type; }
    virtual int getNextSceneStatus() const { return context_.nextSceneStatus; }
    virtual void setNextSceneStatus(int status) { context_.nextSceneStatus = status; }
    virtual int getStoryId() const { return context_.storyId; }
    virtual void setStoryId(int storyId) { context_.storyId = storyId; }
    virtual std::string getFileName() const { return fileName_; }
    virtual void setFileName(const std::string& fileName) { fileName_ = fileName; }

    // The loader shows nothing that could be pressed.
    void menuCloseCallback(Ref*) {}
    void menuBackCallback(Ref*) {}
    void menuRetryCallback(Ref*) {}

private:
    void start();
    void download(const std::vector<std::string>& files);
    void onDownloadEnded(bool ok);
    void play();
    static void giveUp();

    StoryContext context_;
    std::string fileName_;
    std::optional<InitStory> initStory_;
    RefPtr<Node> downloadLayer_;
    bool handsOver_ = false;
    Lifeline alive_;
};
