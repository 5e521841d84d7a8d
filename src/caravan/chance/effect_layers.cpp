/*
 * Builds the animated layers around the chance game, each from one layout motion. Those that go
 * through playAndLeave() remove themselves at its end; the others stay until their owner takes
 * them away. An init() returns false for a kind it has no motion for or a character without a
 * look.
 */
#include "caravan/chance/effect_layers.h"

#include "caravan/common.h"

using namespace Caravan;

namespace {

const char* motionOf(LoveRuvoGameGetPieceLayer::SceneType type) {
    switch (type) {
    case LoveRuvoGameGetPieceLayer::FIRST_PIECE: return "get1";
    case LoveRuvoGameGetPieceLayer::SECOND_PIECE: return "get2";
    case LoveRuvoGameGetPieceLayer::FULL_SET: return "getfull";
    // THIRD_PIECE, and any value outside the enum.
    default: return "get3";
    }
}

} // namespace

bool LoveRuvoGameGetPieceLayer::init(int charaId, SceneType type) {
    if (!ChanceLayer::init()) return false;
    playAndStay(formatText("image/ui/Caravan/ChancePiece%d.xml", charaId), motionOf(type));
    return true;
}

void LoveRuvoGameGetPieceLayer::pauseAnimation(bool pause) {
    actor_->pause(pause);
    // Runs at each call that unpauses, whether or not the motion was paused before.
    if (!pause && resumeCallback_) resumeCallback_();
}

bool LoveRuvoGameShowChanceLayer::init() {
    if (!ChanceLayer::init()) return false;
    playAndStay("image/ui/Caravan/ChanceStart.xml", "start");
    playSe(SE_CHANCE);
    return true;
}

bool LoveRuvoGameScreenLayer::init(ScreenActionType type) {
    if ((type != COVER && type != UNCOVER) || !ChanceLayer::init()) return false;
    playAndLeave(type == COVER ? "image/ui/Caravan/ChanceRokkaku1.xml" : "image/ui/Caravan/ChanceRokkaku2.xml",
                 "start");
    return true;
}

bool LoveRuvoGameStartLayer::init(CHANGE_PARAM game, int charaId) {
    constexpr int kSoundFrame = 18;
    if ((game != CHANGE_LOVE && game != CHANGE_RUVO) || !ChanceLayer::init() || !addFigure(charaId)) return false;
    swallowTouches();
    playAndLeave(game == CHANGE_LOVE ? "image/ui/Caravan/caravan_minigame_start_love.xml"
                                     : "image/ui/Caravan/caravan_minigame_start_ruvo.xml",
                 "main");
    // actor_ is created by playAndLeave(), so the sound can be tied to its frame only after that
    // call.
    actor_->addFrameCallback(kSoundFrame, [](Ref*) { playSe(SE_CHANCE_START); });
    return true;
}

bool LoveRuvoGameTimeUpLayer::init(int charaId, int change) {
    if (!ChanceLayer::init()) return false;
    addShadeTo(this);
    if (!addFigure(charaId)) return false;
    // Goes to playMotion() directly, since this callback takes the change. It runs as a copy
    // because its receiver may remove the layer.
    playMotion("image/ui/Caravan/caravan_minigame_TimeUP.xml", "main", [this, change] {
        if (const auto ended = endCallback_) ended(change);
    });
    playSe(SE_CHANCE_TIME_UP);
    return true;
}
