#include "map/map_scene.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

TEST_CASE_FIXTURE(Player, "asked for the item shop, the map leaves for the special offers") {
    logIn("before_love_locks");
    screens().shop = [this](int page, int, int) -> Scene* { return note(std::to_string(page)), nullptr; };
    director->replaceScene(MapScene::createScene(false, true));
    runSeconds(2);
    Stage::dispatch(Events::kMapGoItemshop);
    runFrames();
    CHECK(read() == std::to_string(SCENE_SHOP_SPECIAL));
}
