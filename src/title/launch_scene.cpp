/*
 * Greets the player with a voice and a logo once the scene's own transition is over, then after
 * 0.3 seconds cross-fades to the title, whose `true` makes it certify the player at once.
 */
#include "title/launch_scene.h"

#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "title/title_scene.h"
#include "ui/run_after.h"

Scene* LaunchScene::createScene() { return Scene::createWithScreen(create()); }

void LaunchScene::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    AudioManager::getInstance()->playVoice(AudioResource::getTovarilCall());
    if (Sprite* logo = Sprite::create("Tovaril_logo.png")) {
        // Half its own size, so that the picture sits in the lower left corner.
        logo->setPosition(logo->getContentSize().width / 2, logo->getContentSize().height / 2);
        addChild(logo);
    }
    runAfter(this, 0.3f, [] {
        Director::getInstance()->replaceScene(TransitionCrossFade::create(0.2f, TitleScene::createScene(true)));
    });
}
