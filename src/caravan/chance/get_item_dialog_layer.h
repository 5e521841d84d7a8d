#pragma once

#include "caravan/chance/effect_layers.h"

class BalloonGetKakeraLayer;

// Shows a character's pieces. With one or two it waits for its OK button; a full set announces the chance and
// ends under a wipe. Either way it removes itself.
class LoveRuvoGameGetItemDialogLayer : public Layer {
public:
    static LoveRuvoGameGetItemDialogLayer* create(int charaId, int pieceCount) {
        return createObject<LoveRuvoGameGetItemDialogLayer>(charaId, pieceCount);
    }
    bool init(int charaId, int pieceCount);
    using Layer::init;

    void setOKCallback(std::function<void()> callback) { okCallback_ = std::move(callback); }
    void setEndCallback(std::function<void()> callback) { endCallback_ = std::move(callback); }

private:
    void showPieces(LoveRuvoGameGetPieceLayer::SceneType type, std::function<void()> then);
    void celebrateFullSet();
    void fadeRays();
    void announceChance(std::function<void()> then);
    void wipe();
    void close(const std::function<void()>& callback);

    int charaId_ = 0;
    bool isLessonRead_ = false;
    // Children.
    BalloonGetKakeraLayer* notice_ = nullptr;
    LoveRuvoGameGetPieceLayer* pieces_ = nullptr;
    std::function<void()> okCallback_, endCallback_;
};
