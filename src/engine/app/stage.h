#pragma once

#include "engine/app/director.h"
#include "engine/node/scene.h"

#include <vector>

// Scenes, their stack, and the fade between two of them.
class Director::Stage {
public:
    enum class Change { REPLACE, PUSH, POP };

    void enterFirst(Scene* scene);
    void ask(Change change, Scene* scene = nullptr); // waits for the next frame
    // Moves a fade on, ends it when its time is over, and carries out what was asked for.
    void advance(float dt);
    void dropCovered();
    void visit() const;
    void close();

    Scene* getRunning() const { return running_; }
    bool isFading() const { return transition_ != nullptr; }
    Node* getOverlay();

private:
    struct Request {
        Change change;
        RefPtr<Scene> scene;
    };
    using Scenes = std::vector<RefPtr<Scene>>;

    void carryOut(std::vector<Request> requests);
    void cut(Scene* incoming, Scenes& dropped);
    void startFade(TransitionScene* transition, Scene* incoming);
    void finishFade();
    bool isOnStack(const Scene* scene) const;

    std::vector<Request> requests_;
    Scenes stack_; // the last one runs, those below it are covered
    RefPtr<Scene> running_;
    RefPtr<Node> overlay_;

    RefPtr<TransitionScene> transition_;
    RefPtr<Scene> outgoing_;
    float faded_ = 0;
    bool fadeJustBegan_ = false;
};
