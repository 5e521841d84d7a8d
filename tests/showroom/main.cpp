// Scenes that show what no screen of the game opens. A player script enters one with `open NAME`.

#include "engine/app/player_script.h"
#include "option/debug/setting_scene.h"
#include "option/settings/option_menu_layer.h"
#include "program/program.h"
#include "tests/showroom/gallery_scene.h"
#include "tests/showroom/shop_exhibits.h"
#include "tests/showroom/story_exhibits.h"
#include "tests/showroom/tutorial_scene.h"

namespace {

// `name` is the word a script gives after `open`. A plain function pointer is enough for the
// creator and lets the table be constexpr.
struct Exhibit {
    const char* name;
    Scene* (*createScene)();
};

// The panel is a layer, not a scene, so a gallery scene serves as the screen beneath it.
Scene* createOptionPanelScene() {
    Scene* scene = GalleryScene::createScene();
    scene->addChild(OptionMenuLayer::create());
    return scene;
}

constexpr Exhibit kExhibits[] = {
    {"story_panel", StoryExhibits::createPanel}, {"story_toolkit", StoryExhibits::createToolkit},
    {"tutorial", TutorialScene::createScene},    {"gallery", GalleryScene::createScene},
    {"item_page", ShopExhibits::createItemPage}, {"debug", SettingScene::createScene},
    {"option_panel", createOptionPanelScene},
};

} // namespace

int main(int count, char** words) {
    TutorialScene::addScriptSteps();
    GalleryScene::addScriptSteps();
    for (const Exhibit& exhibit : kExhibits) {
        // Capturing by reference is fine because `exhibit` refers to an element of the static
        // table, which outlives the loop. The scene is created anew each time the script opens it.
        PlayerScript::addTestScene(exhibit.name,
                                   [&exhibit] { Director::getInstance()->replaceScene(exhibit.createScene()); });
    }
    return runProgram(count, words);
}
