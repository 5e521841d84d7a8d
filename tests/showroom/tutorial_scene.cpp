/*
 * Gives player scripts a scene on which to lay tutorial overlays, and the steps to do so. A script
 * step is passed to the running scene, which builds an overlay, hooks its page and end callbacks
 * to the counters, and puts it in the place of the last one. The label repeats the counters after
 * each change, so a script can read from the screen what the overlay and the button below it did.
 */
#include "tests/showroom/tutorial_scene.h"

#include "animation/play/actor_manager.h"
#include "app/base_scene.h"
#include "data/records/player.h"
#include "engine/app/player_script.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"
#include "tutorial/tutorial_layer.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

#include <cstdlib>

using Step = PlayerScript::Step;

namespace {

void travelOn(int routeId) {
    constexpr int kChapter = 4; // the first in which the routes have parted
    UserData::getInstance()->setRouteId(routeId);
    UserData::getInstance()->setChapterNo(kChapter);
    // This call gets no arguments, so the route and chapter go into the user data first.
    ScenarioManager::getInstance()->initCurrentStoryData();
    RuvoManager::getInstance()->initCurrentVisitorData(routeId, kChapter);
}

Node* createBackground(const std::string& file) {
    Sprite* picture = file.empty() ? nullptr : XSprite::create(file);
    // An empty name and a picture that does not load both end in a plain shade, so the tutorial
    // gets a background either way.
    if (!picture) return ShadeLayer::create(30, false);
    picture->setPosition(320, 568);
    return picture;
}

} // namespace

class Classroom : public BaseScene {
public:
    SCENE_TYPE getSceneType() const override { return SCENE_HOME; }

    void initializeOnEnter() override {
        BaseScene::initializeOnEnter();
        addButton();
        report_ = DrawManager::getInstance()->createLabel("", 22, kTextColor, TextHAlignment::CENTER, kFontFile);
        report_->setPosition(320, 700);
        addChild(report_, kBarZ);
        report();
    }

    void teach(const Step& step) {
        // Text that is no number reads as 0, and 0 counts as not given: `then=0` and `after=0` do
        // nothing.
        const auto option = [&](const char* name) { return std::atoi(step.option(name).c_str()); };
        const int number = int(step.number(0));
        if (option("route")) travelOn(option("route"));

        TutorialLayer* tutorial = createOverlay();
        // The origin belongs to the shared actor manager, not to this overlay. It is changed just
        // for the making of the step and put back at once, or later actors would start at the
        // wrong corner too.
        FlashMotion::getActorManager()->changeOrigin(!option("topleft"));
        tutorial->setTutorialStep(number, int(step.number(1)));
        FlashMotion::getActorManager()->changeOrigin(true);
        tutorial->setBgLayer(createBackground(step.option("picture")));
        show(tutorial);
        // Takes the place of the callback set in createOverlay, so the first end leads on instead
        // of closing. For `teach 6 9 then=10`, the end of 9 starts 10 on the same overlay, and the
        // end of 10 dismisses it. The counter of ends goes up once, not twice.
        if (const int next = option("then")) {
            tutorial->setCallback([this, tutorial, number, next] {
                tutorial->setCallback([this] { end(); });
                tutorial->setTutorialStep(number, next);
            });
        }
        // The overlay is already in the scene while it waits, only hidden, so it can still be
        // found by its tag.
        if (const int seconds = option("after")) {
            tutorial->setVisible(false);
            tutorial->runAction(Sequence::create(DelayTime::create(seconds),
                                                 CallFunc::create([tutorial] { tutorial->setVisible(true); })));
        }
    }

    void point(const Step& step) {
        TutorialLayer* tutorial = createOverlay();
        tutorial->showArrowData(int(step.number(0)), int(step.number(1)), int(step.number(2)));
        show(tutorial);
    }

    // Takes a step it does not need, to have the signature that addScriptSteps expects; the
    // default lets show and end call it plainly.
    void dismiss(const Step& = {}) { removeChildByTag(kOverlayTag); }

private:
    static constexpr int kOverlayTag = 7;

    // Where home has the button that goes on with the story.
    void addButton() {
        auto* button = MenuItemSprite::create(Sprite::createWithSpriteFrameName("b_ok_n.png"), nullptr, [this](Ref*) {
            ++presses_;
            report();
        });
        button->setName("b_below");
        Menu* menu = Menu::createWithItem(button);
        menu->setPosition(467, 865);
        addChild(menu, kBarZ);
    }

    TutorialLayer* createOverlay() {
        auto* tutorial = TutorialLayer::create();
        tutorial->setCallback([this] { end(); });
        tutorial->setPageCallback([this](int page) {
            page_ = page;
            report();
        });
        return tutorial;
    }

    // The old one goes when the new one has been built, as on the screens.
    void show(TutorialLayer* tutorial) {
        // Old and new overlay carry the same tag, so the old one must go before the new one is
        // added.
        dismiss();
        addChild(tutorial, kPopupZ, kOverlayTag);
    }

    // Reached by the overlay's own callback only; an overlay that is replaced or dismissed by a
    // script is not counted.
    void end() {
        dismiss();
        ++ends_;
        report();
    }

    // Needs the label, so it is first called after the label is made. The page is the last one
    // told and stays when an overlay goes.
    void report() { report_->setString(formatText("ページ%d　おわり%d回　ボタン%d回", page_, ends_, presses_)); }

    RefPtr<Label> report_;
    int page_ = 0, ends_ = 0, presses_ = 0;
};

Scene* TutorialScene::createScene() { return Scene::createWithScreen(createObject<Classroom>()); }

void TutorialScene::addScriptSteps() {
    const auto add = [](const char* kind, void (Classroom::*act)(const Step&)) {
        PlayerScript::addStep(kind, [act](Step& step) {
            // The scene is looked up when the step runs, not when it is added. In any other scene
            // the step sets a failure text.
            if (auto* room = dynamic_cast<Classroom*>(BaseScene::getRunningBaseScene())) (room->*act)(step);
            else step.failure = "that needs `open tutorial`";
            return true;
        });
    };
    add("teach", &Classroom::teach);
    add("point", &Classroom::point);
    add("dismiss", &Classroom::dismiss);
}
