#include "caravan/caravan_scene.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

TEST_CASE_FIXTURE(Player, "a message over the caravan lets it go on when it is closed") {
    logIn("small_caravan");
    screens().caravanExpGauge = [] { return Node::create(); };
    director->replaceScene(CaravanScene::createScene());
    runSeconds(2);
    Value message("おしらせ");
    send(Events::kCommonMessageDialog, &message);
    runSeconds(1);
    CHECK(shows("おしらせ"));
    tapButton("b_kau_set");
    runSeconds(1);
    tapButton("menu");
    runSeconds(1);
    CHECK(canPress("b_illust_fever_set"));
}
