#pragma once

#include "engine/node/node.h"

// Holds one screen, and overlays that are added later. Found by its name, else by the class of the
// screen in it.
class Scene : public Node {
public:
    static Scene* create() { return createObject<Scene>(); }
    static Scene* createWithScreen(Node* screen, const std::string& name = "");
    bool init() override;
    Scene();

    // Its own name, else the class name of its first child.
    std::string describe() const;
};

// Wraps a scene for `Director::replaceScene` and `pushScene`.
class TransitionScene : public Scene {
public:
    bool init(float duration, Scene* incoming);
    using Scene::init;

    Scene* getIncoming() const { return incoming_; }
    float getDuration() const { return duration_; }
    // Draws both scenes; progress rises from 0 to 1.
    virtual void drawBetween(Scene* outgoing, Scene* incoming, float progress) = 0;

private:
    RefPtr<Scene> incoming_;
    float duration_ = 0;
};

// Through black.
class TransitionFade : public TransitionScene {
public:
    static TransitionFade* create(float duration, Scene* incoming) {
        return createObject<TransitionFade>(duration, incoming);
    }
    void drawBetween(Scene* outgoing, Scene* incoming, float progress) override;
};

// Both scenes are drawn into textures and blended.
class TransitionCrossFade : public TransitionScene {
public:
    static TransitionCrossFade* create(float duration, Scene* incoming) {
        return createObject<TransitionCrossFade>(duration, incoming);
    }
    void drawBetween(Scene* outgoing, Scene* incoming, float progress) override;
};
