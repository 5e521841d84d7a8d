#pragma once

#include "engine/node/node.h"

#include <functional>
#include <list>

class CaravanScene;

// Plays the chances that wait when the caravan is entered, one character after another. The scene keeps it,
// outside its tree.
class LoveRuvoChanceSequencer : public Node {
public:
    static LoveRuvoChanceSequencer* create(CaravanScene* scene, const std::list<int>& charaIds) {
        return createObject<LoveRuvoChanceSequencer>(scene, charaIds);
    }
    bool init(CaravanScene* scene, const std::list<int>& charaIds);
    using Node::init;

    // After the last chance; at the start when there is none.
    void setEndCallback(std::function<void()> callback) { endCallback_ = std::move(callback); }
    void start() { playNext(); }

    std::function<void()> createMiniGameEndFunc();
    static std::function<void(int charaId)> createResponseOkFunc();

private:
    void playNext();

    CaravanScene* scene_ = nullptr;
    std::list<int> charaIdList_; // still to come
    std::function<void()> endCallback_;
};
