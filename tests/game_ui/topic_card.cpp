/*
 * Checks the order of events when a story is opened from a card's dialog.
 */
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

TEST_CASE_FIXTURE(Player, "a card's dialog has ended before its story begins") {
    logIn("rich");
    screens().story = [this](int backScene, int storyId, const std::string&, const json11::Json&) {
        note(formatText("story %d, back to %d", storyId, backScene));
        return Scene::create();
    };
    noteEvents(Events::kShowCardDetailEnd);
    put(TopicCardDetailDialog::create(4000002, true, SCENE_REPLAY, false, 0));
    tapButton("b_yomu_set");
    runSeconds(1);
    settle();
    // The notes keep the order of the calls, so the end event must come before the story is made.
    // 19 is the SCENE_REPLAY handed to the dialog.
    CHECK(read() == "show_card_detail_end, story 4000002, back to 19");
    CHECK(all<TopicCardDetailDialog>().empty());
}
