#include "home/home_scene.h"

#include "app/base_ui_controller.h"
#include "home/home_ui_layer.h"

Scene* HomeScene::createScene() { return Scene::createWithScreen(create()); }

void HomeScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    addChild(HomeUILayer::create(), kTouchSoundZ);
    controller_->setHeaderNotice();
    controller_->setNoticeLabels();
}
