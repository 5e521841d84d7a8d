#include "home/home_scene.h"

#include "app/base_ui_controller.h"

Scene* HomeScene::createScene() { return Scene::createWithScreen(create()); }

void HomeScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    controller_->setHeaderNotice();
    controller_->setNoticeLabels();
}
