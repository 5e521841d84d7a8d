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

TEST_CASE_FIXTURE(Player, "a tenant's visitors are listed, and nobody for an empty slot") {
    constexpr int kEmptySlot = 0, kBakery = 1;
    logIn("rich");
    const HeldSheet sheet("image/ui/caravan.plist"), menus("image/ui/caravan_menus.plist");
    for (const int id : {kEmptySlot, kBakery}) {
        CaravanTenantInfo* tenant = CaravanTenantInfo::create();
        tenant->setId(id);
        Node* window = put(CaravanTenantDetailLayer::create(tenant));
        runSeconds(1);
        CHECK(shows("パン職人のブルノ") == (id == kBakery));
        window->removeFromParent();
    }
}
