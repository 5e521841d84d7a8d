#pragma once

#include "animation/play/actor.h"

namespace FlashMotion {

// Places effects that play once and go.
class EffectManager : public Ref {
public:
    static EffectManager* create(Node* defaultParent) { return createObject<EffectManager>(defaultParent); }
    bool init(Node* defaultParent);
    void update(float) {}

    // Null when the document is missing. An empty scene name plays "シーン 1".
    ActorPtr loadEffectScene(bool, const std::string& documentName, const std::string& sceneName, Node* parent,
                             Vec2 anchor, Vec2 position, int z, Actor::Callback onEnd = nullptr);
    ActorPtr loadEffectScene(bool flag, const std::string& documentName, const std::string& sceneName = "",
                             Node* parent = nullptr, Actor::Callback onEnd = nullptr) {
        return loadEffectScene(flag, documentName, sceneName, parent, Vec2(0.5f, 0.5f), Vec2(), 0, std::move(onEnd));
    }

private:
    Node* defaultParent_ = nullptr; // not held: it is the one who keeps this manager
};

} // namespace FlashMotion
