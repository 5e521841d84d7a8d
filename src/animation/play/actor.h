#pragma once

#include "animation/play/manager.h"

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

class Action;

namespace FlashMotion {

// Plays the timelines of one document in a place on stage. The tree of nodes is made anew by each
// `play`: look nodes up afterwards.
class Actor {
public:
    // What a callback needs it owns or watches itself; `target` is only handed on. None comes once the
    // node that the actor plays in has been destroyed.
    using Callback = std::function<void(Ref* target)>;

    Actor(const std::string& documentName, RefPtr<Manager> manager, Node* container);
    ~Actor();
    Actor(const Actor&) = delete;

    bool play(const std::string& sceneName); // false when the document has no such scene
    bool playSymbol(const std::string& symbolName);
    // From the start. Only `replay2` calls the end callback once more.
    void replay();
    void replay2();
    void reload();
    void pause(bool pause);
    bool isPause() const;
    void stop();
    bool isPlaying() const;
    void setLoop(bool loop);

    // Once per play, when the timeline ends.
    void setEndCallback(Callback callback, Ref* target = nullptr);
    // In the first frame later than this one; one a frame.
    void addFrameCallback(int frame, Callback callback, Ref* target = nullptr);
    void addTimeCallback(float seconds, Callback callback, Ref* target = nullptr);

    NodeHandle getFLNode() const; // the root of the tree
    NodeHandle getNode(const std::string& name) const;
    Node* getCCNode() const;
    Node* getCCNode(const std::string& childName) const;
    Node* getAdjustNode() const { return container_; } // holds it all
    Manager* getManager() const { return manager_; }

    void setVisible(bool visible);
    void setOpacity(uint8_t opacity);
    void setLocalZOrder(int z);
    void setScale(float scale);
    void runAction(Action* action);
    void setSpeed(float speed) { manager_->setSpeed(speed); }

    void replaceSpriteTexture(Texture* texture, const std::string& filter = "");
    void replaceSpriteTextureRect(Texture* texture, const Rect& rect, const std::string& filter = "");
    void replaceSpriteColor(Color3B color, const std::string& filter = "");
    void replaceSpriteFrame(const std::string& frameName, const std::string& filter = "");

    // On from the start: an actor that nobody holds is dropped in the next frame. Off: when it has
    // played to its end.
    void setForceDelete(bool force) { forceDelete_ = force; }
    bool isForceDelete() const { return forceDelete_; }
    void setIsAutoCacheDelete(bool on) { autoCacheDelete_ = on; }
    void setAddNodeFlag(bool flag) { addNodeFlag_ = flag; }
    int getCurrFrame() const { return currentFrame_; }
    float getCurrTime() const { return currentTime_; }
    float getStopTime() const { return stopTime_; }
    void setStopTime(float seconds) { stopTime_ = seconds; }
    void setResourceRootPath(const std::string& path) { resourceRootPath_ = path; }
    const std::string& getFileName() const { return documentName_; }
    const std::string& getCurrentSceneName() const { return sceneName_; }
    std::vector<std::string> getSceneName() const;
    std::vector<std::string> getSymbolName() const;

    // Nodes at these paths ("#\panel\title") get a plain engine node instead of their picture.
    void addIgnoreNode(const std::string& path) { ignored_.insert(path); }
    void removeIgnoreNode(const std::string& path) { ignored_.erase(path); }

private:
    friend class ActorManager;

    // Callbacks by rising time, and the next one that is due.
    template <class Time>
    struct Agenda {
        struct Entry {
            Time time;
            Callback callback;
            Ref* target;
        };
        std::vector<Entry> entries;
        size_t next = 0;

        void add(Time time, Callback callback, Ref* target);
        void callNextBefore(Time now);
    };

    FLNode& root() const; // an inert one before the first play
    void update(float dt);
    void rewind();
    void initNode();
    bool playMotion(const MotionPtr& motion, const std::string& name);
    FLNode::EndCallback makeEndHandling();

    std::string documentName_;
    std::string resourceRootPath_;
    std::string sceneName_;
    RefPtr<Node> container_;
    RefPtr<Manager> manager_;
    std::set<std::string> ignored_;
    Callback endCallback_;
    Ref* endTarget_ = nullptr;
    Agenda<int> frameCallbacks_;
    Agenda<float> timeCallbacks_;
    int currentFrame_ = 0;
    float currentTime_ = 0;
    float stopTime_ = 0;
    bool autoCacheDelete_ = false;
    bool loop_ = false;
    bool visible_ = true;
    bool addNodeFlag_ = false;
    bool forceDelete_ = true;
};

using ActorPtr = std::shared_ptr<Actor>;

} // namespace FlashMotion
