#pragma once

#include "caravan/chance/chance_layer.h"
#include "manager/types.h"

// A character's pieces, as many as have been found. It stays after its end.
class LoveRuvoGameGetPieceLayer : public ChanceEffectLayer {
public:
    enum SceneType : int { FIRST_PIECE = 0, SECOND_PIECE = 1, THIRD_PIECE = 2, FULL_SET = 3 };

    static LoveRuvoGameGetPieceLayer* create(int charaId, SceneType type) {
        return createObject<LoveRuvoGameGetPieceLayer>(charaId, type);
    }
    bool init(int charaId, SceneType type);
    using ChanceLayer::init;

    void pauseAnimation(bool pause);
    void setResumeCallback(std::function<void()> callback) { resumeCallback_ = std::move(callback); }

private:
    std::function<void()> resumeCallback_;
};

// Announces the chance. It stays after its end.
class LoveRuvoGameShowChanceLayer : public ChanceEffectLayer {
public:
    static LoveRuvoGameShowChanceLayer* create() { return createObject<LoveRuvoGameShowChanceLayer>(); }
    bool init() override;
};

// A wipe of hexagons.
class LoveRuvoGameScreenLayer : public ChanceEffectLayer {
public:
    enum ScreenActionType : int { COVER = 0, UNCOVER = 1 };

    static LoveRuvoGameScreenLayer* create(ScreenActionType type) {
        return createObject<LoveRuvoGameScreenLayer>(type);
    }
    bool init(ScreenActionType type);
    using ChanceLayer::init;
};

// The banner before the game. Null for a character without a look.
class LoveRuvoGameStartLayer : public ChanceEffectLayer {
public:
    static LoveRuvoGameStartLayer* create(CHANGE_PARAM game, int charaId) {
        return createObject<LoveRuvoGameStartLayer>(game, charaId);
    }
    bool init(CHANGE_PARAM game, int charaId);
    using ChanceLayer::init;
};

// The banner after it, which hands the game's change on. It stays, with the character, until the result is there.
// Null for a character without a look.
class LoveRuvoGameTimeUpLayer : public ChanceLayer {
public:
    static LoveRuvoGameTimeUpLayer* create(int charaId, int change) {
        return createObject<LoveRuvoGameTimeUpLayer>(charaId, change);
    }
    bool init(int charaId, int change);
    using ChanceLayer::init;

    void setEndCallback(std::function<void(int change)> callback) { endCallback_ = std::move(callback); }

private:
    std::function<void(int)> endCallback_;
};
