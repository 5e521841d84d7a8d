/*
 * Plays the dialog of a full set of pieces with its piece layer told pauseAnimation(false) from
 * outside, and checks that the end callback has come eight seconds later.
 */
#include "caravan/chance/get_item_dialog_layer.h"
#include "rules/item.h"
#include "tests/ui/player.h"

TEST_CASE_FIXTURE(Player, "a full set of pieces goes on when its lesson was read before the last one had come") {
    constexpr int kAsher = 1;
    logIn("first_chance_at_limits");
    auto* dialog = put(LoveRuvoGameGetItemDialogLayer::create(kAsher, rules::kPiecesForChance));
    bool isOver = false;
    dialog->setEndCallback([&] { isOver = true; });
    runFrames();
    dialog->getChildByType<LoveRuvoGameGetPieceLayer>()->pauseAnimation(false);
    runSeconds(8);
    CHECK(isOver);
}
