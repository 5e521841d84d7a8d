/*
 * Shows a notice with the pieces on it and ends in one of two ways: closing the notice calls
 * okCallback_, while a full set runs through a chain of end callbacks to the wipe and
 * endCallback_. In that chain each step starts the next, and the lessons already given decide
 * whether the announcement or the full set's motion comes first.
 */
#include "caravan/chance/get_item_dialog_layer.h"

#include "caravan/common.h"
#include "game_ui/balloon/balloon_get_item_layers.h"
#include "game_ui/cascade_opacity.h"
#include "rules/item.h"
#include "ui/afterimage.h"

using namespace Caravan;
using Pieces = LoveRuvoGameGetPieceLayer;

bool LoveRuvoGameGetItemDialogLayer::init(int charaId, int pieceCount) {
    if (!Layer::init()) return false;
    charaId_ = charaId;
    ChanceLayer::addShadeTo(this);

    const bool isFullSet = pieceCount >= rules::kPiecesForChance;
    notice_ = BalloonGetKakeraLayer::create(!isFullSet);
    if (!notice_) return false;
    notice_->setPosition(0, 120);
    notice_->setOnCloseCallback([this] {
        Afterimage::show();
        close(okCallback_);
    });
    addChild(notice_);

    if (!isFullSet) {
        showPieces(pieceCount == 1 ? Pieces::FIRST_PIECE : Pieces::SECOND_PIECE, nullptr);
        return true;
    }
    showPieces(Pieces::THIRD_PIECE, [this] { celebrateFullSet(); });
    pieces_->setResumeCallback([this] { isLessonRead_ = true; }); // on a slow phone, before the third has come
    return true;
}

void LoveRuvoGameGetItemDialogLayer::showPieces(Pieces::SceneType type, std::function<void()> then) {
    Stage::remove(pieces_);
    // The new layer has no resume callback yet; one set on the layer before it does not carry
    // over.
    pieces_ = Pieces::create(charaId_, type);
    pieces_->setPosition(kScreenWidth / 2 - 128, -230);
    pieces_->setEndCallback(std::move(then));
    addChild(pieces_);
}

void LoveRuvoGameGetItemDialogLayer::celebrateFullSet() {
    // With both lessons given, the announcement comes first and the full set's motion after it.
    // Otherwise the motion comes first, and it stands still until pauseAnimation(false), unless
    // that call came while the third piece was still playing.
    if (isLessonGiven(STEP_FIRST_PIECES) && isLessonGiven(STEP_CHANCE)) {
        return announceChance([this] {
            showPieces(Pieces::FULL_SET, [this] { wipe(); });
            fadeRays();
        });
    }
    showPieces(Pieces::FULL_SET, [this] { announceChance([this] { wipe(); }); });
    if (isLessonRead_) return fadeRays();
    pieces_->pauseAnimation(true); // until the lesson's page has been read
    pieces_->setResumeCallback([this] { fadeRays(); });
}

// The notice's, when the pieces rise from them.
void LoveRuvoGameGetItemDialogLayer::fadeRays() {
    cascadeOpacity(notice_);
    notice_->runAction(FadeOut::create(0.2f));
}

void LoveRuvoGameGetItemDialogLayer::announceChance(std::function<void()> then) {
    auto* announcement = LoveRuvoGameShowChanceLayer::create();
    announcement->setEndCallback(std::move(then));
    addChild(announcement);
}

void LoveRuvoGameGetItemDialogLayer::wipe() {
    auto* hexagons = LoveRuvoGameScreenLayer::create(LoveRuvoGameScreenLayer::COVER);
    hexagons->setEndCallback([this] { close(endCallback_); });
    addChild(hexagons);
}

void LoveRuvoGameGetItemDialogLayer::close(const std::function<void()>& callback) {
    // Also keeps `callback` valid while it runs, since it refers to a member of this dialog.
    const RefPtr<Node> held = this;
    if (callback) callback();
    removeFromParent();
}
