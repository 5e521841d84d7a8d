/*
 * Registers test scenes by name with PlayerScript. Most names come from the table kExhibits, whose
 * scenes replace the running one; the rest are registered directly because they take an argument
 * or open in another way. Three of the classes also add script steps of their own.
 */
#include "showroom/showroom.h"

#include "engine/app/player_script.h"
#include "option/debug/setting_scene.h"
#include "option/settings/option_menu_layer.h"
#include "showroom/gallery_scene.h"
#include "showroom/hall_scene.h"
#include "showroom/phone/booths.h"
#include "showroom/shop_exhibits.h"
#include "showroom/showcase_scene.h"
#include "showroom/story_exhibits.h"
#include "showroom/tutorial_scene.h"

namespace {

struct Exhibit {
    const char* name;
    // A plain function pointer, so an entry can't capture anything and the table can be constexpr.
    Scene* (*createScene)();
};

// The option menu is a layer and needs a scene beneath it; the hall serves as one.
Scene* createOptionPanelScene() {
    Scene* scene = HallScene::createScene();
    scene->addChild(OptionMenuLayer::create());
    return scene;
}

constexpr Exhibit kExhibits[] = {
    {"story_panel", StoryExhibits::createPanel},
    {"story_toolkit", StoryExhibits::createToolkit},
    {"showcase", ShowcaseScene::createScene},
    {"sound", Booths::createSound},
    {"movie", Booths::createMovie},
    {"pages", Booths::createPages},
    {"typing", Booths::createTyping},
    {"store", Booths::createStore},
    {"moving", Booths::createMoving},
    {"tutorial", TutorialScene::createScene},
    {"hall", HallScene::createScene},
    {"gallery", GalleryScene::createScene},
    {"item_page", ShopExhibits::createItemPage},
    {"debug", SettingScene::createScene},
    {"option_panel", createOptionPanelScene},
};

} // namespace

#include "ui/screens.h"
#include "ui/enviroment_utils.h"
#include "manager/caravan_manager.h"
void Showroom::addScenes() {
    PlayerScript::addTestScene("collection", [] { EnviromentUtils::replaceScene(screens().collection()); });
    // Registers push1001, push1201 and push77. These push their scene over the present one instead
    // of replacing it, and set the flag before the scene is built.
    for (int id : {1001, 1201, 77}) PlayerScript::addTestScene("push" + std::to_string(id), [id] { CaravanManager::getInstance()->setBackCaravanFlg(true); Director::getInstance()->pushScene(EnviromentUtils::createTransitionScene(screens().collectionVisitor(id))); });
    for (int t : {1,2,3}) PlayerScript::addTestScene("credit" + std::to_string(t), [t] { EnviromentUtils::replaceScene(screens().ending(1,t,4)); });
    TutorialScene::addScriptSteps();
    GalleryScene::addScriptSteps();
    ShopExhibits::addScriptSteps();
    for (const Exhibit& exhibit : kExhibits) {
        // The lambda may hold a reference, because the table is static and outlives the loop.
        PlayerScript::addTestScene(exhibit.name,
                                   [&exhibit] { Director::getInstance()->replaceScene(exhibit.createScene()); });
    }
}
