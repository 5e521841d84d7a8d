#include "caravan/caravan_scene.h"
#include "caravan/editor/detail_layer.h"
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

TEST_CASE_FIXTURE(Player, "an empty slot lists none of the visitors who come for no tenant") {
    logIn("rich");
    const HeldSheet sheet("image/ui/caravan.plist"), menus("image/ui/caravan_menus.plist");
    CaravanTenantInfo* slot = CaravanTenantInfo::create();
    slot->setName("空き地");
    put(CaravanTenantDetailLayer::create(slot));
    runSeconds(1);
    CHECK(shows("空き地"));
    CHECK_FALSE(shows("花売りのリタ"));
}
