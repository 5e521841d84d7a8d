/*
 * Starts an effect on a node of its own under the given parent, or under the default one. That
 * node carries anchor, position and z, so the actor needn't know them.
 */
#include "animation/game/effect_manager.h"

#include "animation/game/removed_when_empty.h"
#include "animation/play/actor_manager.h"

namespace FlashMotion {

bool EffectManager::init(Node* defaultParent) {
    defaultParent_ = defaultParent;
    return true;
}

ActorPtr EffectManager::loadEffectScene(bool, const std::string& documentName, const std::string& sceneName,
                                        Node* parent, Vec2 anchor, Vec2 position, int z, Actor::Callback onEnd) {
    if (!parent) parent = defaultParent_;
    // Checked before the node is made, so a failed load leaves nothing behind under the parent.
    if (!parent || !getActorManager()->loadFile(documentName)) return nullptr;

    Node* place = createObject<RemovedWhenEmpty<Node>>();
    place->setAnchorPoint(anchor);
    place->setPosition(position);
    parent->addChild(place, z);
    const ActorPtr actor = getActorManager()->createActor(documentName, place, true);
    actor->setForceDelete(false);
    // Set before play, so that the callback is in place once the scene starts.
    actor->setEndCallback(std::move(onEnd));
    actor->play(sceneName.empty() ? "シーン 1" : sceneName);
    return actor;
}

} // namespace FlashMotion
