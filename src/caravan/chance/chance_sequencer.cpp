/*
 * Works through a list of characters: the end of one mini game calls playNext() again, until the
 * list is empty and endCallback_ runs, which must be set by then.
 */
#include "caravan/chance/chance_sequencer.h"

#include "caravan/caravan_scene.h"
#include "engine/action/actions.h"
#include "manager/chart_manager.h"

bool LoveRuvoChanceSequencer::init(CaravanScene* scene, const std::list<int>& charaIds) {
    scene_ = scene;
    charaIdList_ = charaIds;
    return Node::init();
}

void LoveRuvoChanceSequencer::playNext() {
    if (charaIdList_.empty()) return endCallback_();
    const int charaId = charaIdList_.front();
    charaIdList_.pop_front();
    scene_->runAction(scene_->createMiniGameFunc(charaId, createMiniGameEndFunc(), createResponseOkFunc()));
}

std::function<void()> LoveRuvoChanceSequencer::createMiniGameEndFunc() {
    // Holds a reference, so the sequencer lives as long as a mini game may still call it.
    return [sequencer = RefPtr(this)] { sequencer->playNext(); };
}

std::function<void(int)> LoveRuvoChanceSequencer::createResponseOkFunc() {
    return [](int charaId) { ChartManager::getInstance()->finishLoveRuvoChance(charaId); };
}
