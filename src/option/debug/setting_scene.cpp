/*
 * Builds a developer page whose arrows choose a route, a chapter and a tutorial step, and whose
 * boxes act on that choice. The arrows change only the members and labels of this scene. Most
 * boxes go through sendCommand(), which sends a command to the server and then applies the same
 * change to the local user data, if the command has one. The visitor name switch and the lock
 * effects work without the server.
 */
#include "option/debug/setting_scene.h"

#include "data/database_manager.h"
#include "game_ui/screen_request.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "resource/setting_keys.h"
#include "ui/placing.h"
#include "ui/screens.h"

namespace {

// Effects are added to the scene itself, so they need a higher order than the page to cover it.
constexpr int kPageZ = 3, kEffectZ = 4;

constexpr int kFirstRoute = 1, kLastRoute = 11;
constexpr int kLastStep = 40;
// Used for both the command and the local count. The caption of the box carries its own "+50", to
// be changed along with it.
constexpr int kAddedGems = 50;

// The map has three kinds of lock, and a banner for the closing and the opening of each.
constexpr int kLockKinds = 3, kFirstLockEffect = 0, kFirstUnlockEffect = 3;

// Both ends are included.
struct Chapters {
    int lowest;
    int highest;
};
// Route 1 has chapters 0 to 2, routes 2 to 4 have only chapter 3, and the rest have 4 to 7.
Chapters chaptersOf(int routeId) {
    if (routeId == 1) return {0, 2};
    return routeId >= 2 && routeId <= 4 ? Chapters{3, 3} : Chapters{4, 7};
}

// Takes effect in the stored settings at once; nothing on the page shows the new state.
void toggleVisitorNames() {
    Settings::get().setBool(SettingKeys::kVisitorNameVisible,
                            !Settings::get().getBool(SettingKeys::kVisitorNameVisible));
}

} // namespace

Scene* SettingScene::createScene() { return Scene::createWithScreen(create()); }

void SettingScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    // The scene can be entered more than once, but the page is built only the first time, so the
    // choice made on it is kept.
    if (page_) return;
    page_ = Node::create();
    addChild(page_, kPageZ);
    if (Sprite* ground = XSprite::create("image/bg/base/bg_main3.png")) {
        ground->setPosition(320, 568);
        page_->addChild(ground);
    }
    // The menu has to exist before the add methods run, because arrows and boxes are put into it.
    menu_ = Menu::create();
    menu_->setPosition(0, 0);
    page_->addChild(menu_);
    addProgress();
    addTutorialStep();
    addCommands();
}

// ---- the page ---------------------------------------------------------------------------------------------------

void SettingScene::addProgress() {
    // The page starts from the player's present progress.
    routeId_ = UserData::getInstance()->getRouteId();
    chapterNo_ = UserData::getInstance()->getChapterNo();
    addText("シナリオ進捗", Vec2(50, 900));
    // Created empty and filled by showProgress(), which needs the label to exist.
    progressLabel_ = addText("", Vec2(100, 850));
    showProgress();
    addText("ルート変更", Vec2(300, 790));
    addArrows("route", 300, 850, [this](int direction) { changeRoute(direction); });
    addText("章変更", Vec2(300, 720));
    addArrows("chapter", 300, 770, [this](int direction) { changeChapter(direction); });
}

void SettingScene::addTutorialStep() {
    stepLabel_ = addText("TutorialStep = 0", Vec2(200, 600));
    addArrows("step", 200, 650, [this](int direction) { changeTutorialStep(direction); });
}

void SettingScene::addCommands() {
    addBox("訪問者名表示", Vec2(130, 560), toggleVisitorNames);
    addBox("ジェム追加\n（+50）", Vec2(130, 380), [this] { addGems(); });
    addBox("進捗変更", Vec2(320, 380), [this] { setProgress(); });
    addBox("アンロック\n演出表示", Vec2(510, 380), [this] { showLockEffect(kFirstUnlockEffect); });
    addBox("チュートリアル\nSkip", Vec2(130, 200), [this] { sendTutorialCommand("skiptutorial"); });
    addBox("チュートリアル\n初期化", Vec2(320, 200), [this] { sendTutorialCommand("inittutorial"); });
    addBox("ロック演出\n表示", Vec2(510, 200), [this] { showLockEffect(kFirstLockEffect); });
}

Label* SettingScene::addText(const std::string& text, Vec2 lowerLeft) {
    return placeLabel(page_, text, 32, kBlack, Anchor::kBottomLeft, lowerLeft);
}

// Adds a left and a right arrow that call tapped with -1 and 1. The items are named after the
// value, such as "route_down" and "route_up".
void SettingScene::addArrows(const std::string& name, float leftX, float y, std::function<void(int)> tapped) {
    static constexpr float kRightX = 550, kScale = 0.5f; // the pictures are those of the big paging arrows
    for (const int direction : {-1, 1}) {
        const bool isLeft = direction < 0;
        Sprite* arrow = Sprite::createWithSpriteFrameName(isLeft ? FileNames::kLeftArrow : FileNames::kRightArrow);
        // Without its picture an arrow is left out, and the other one still works.
        if (!arrow) continue;
        arrow->setScale(kScale);
        auto* item = MenuItemSprite::create(arrow, arrow, [=](Ref*) { tapped(direction); });
        item->setName(name + (isLeft ? "_down" : "_up"));
        // The item keeps a fixed size, whatever the halved picture measures.
        item->setContentSize(Size(100, 100));
        item->setPosition(isLeft ? leftX : kRightX, y);
        menu_->addChild(item);
    }
}

void SettingScene::addBox(const char* text, Vec2 middle, std::function<void()> tapped) {
    Sprite* box = DrawManager::getInstance()->createSprite(160, 80, kLightGrey, 255, 0, nullptr);
    // The box is 160 by 80, so (80, 40) is its middle.
    placeLabel(box, text, 24, kBlack, Anchor::kMiddle, Vec2(80, 40))->setScale(0.9f);
    auto* item = MenuItemSprite::create(box, box, [tapped = std::move(tapped)](Ref*) { tapped(); });
    item->setPosition(middle);
    menu_->addChild(item);
}

// ---- the arrows -------------------------------------------------------------------------------------------------

void SettingScene::changeRoute(int direction) {
    // Stops at both ends: from route 11 the right arrow leads to 11 again.
    routeId_ = std::clamp(routeId_ + direction, kFirstRoute, kLastRoute);
    // The old chapter may not exist in the new route. Going from route 4 to 5 turns chapter 3 into
    // 4. The chapter is also reset when the route has stopped at an end.
    chapterNo_ = chaptersOf(routeId_).lowest;
    showProgress();
}

void SettingScene::changeChapter(int direction) {
    const Chapters range = chaptersOf(routeId_);
    // Only the end in the direction of the step is tested. In routes 2 to 4 both ends are 3, so
    // neither arrow does anything.
    if (direction < 0 ? chapterNo_ > range.lowest : chapterNo_ < range.highest) chapterNo_ += direction;
    showProgress();
}

void SettingScene::showProgress() {
    // A route without info is shown with an empty name, so the chapter can still be read.
    const RouteInfo* route = ScenarioManager::getInstance()->getRouteInfo(routeId_);
    progressLabel_->setString(formatText("%s : %d章", route ? route->getRouteName().c_str() : "", chapterNo_));
}

void SettingScene::changeTutorialStep(int direction) {
    tutorialStep_ += direction;
    // The steps go round: down from 0 gives 40, and up from 40 gives 1. Step 0 is reached again
    // only by going down from 1.
    if (tutorialStep_ < 0) tutorialStep_ = kLastStep;
    if (tutorialStep_ > kLastStep) tutorialStep_ = 1;
    stepLabel_->setString(formatText("TutorialStep = %d", tutorialStep_));
}

// ---- the commands -----------------------------------------------------------------------------------------------

// After a failure the menu stays disabled.
void SettingScene::sendCommand(const char* command, const std::string& param, std::function<void()> takeOver) {
    // Keeps a second command from being tapped while this one is under way; the reply enables the
    // menu again.
    menu_->setEnabled(false);
    ScreenRequest(this, DebugCommandAPI::create(command, param))
        .withoutLoadingLayer()
        .store([takeOver = std::move(takeOver)](const json11::Json&) {
            // A command without a local change does not refresh the common menu either.
            if (!takeOver) return;
            takeOver();
            Stage::dispatch(Events::kCommonMenuRefresh);
        })
        .onReply([this](const json11::Json&) { menu_->setEnabled(true); })
        .send();
}

void SettingScene::addGems() {
    sendCommand("addmoney", std::to_string(kAddedGems), [] {
        auto* user = UserData::getInstance();
        // The reply is not read for the new total; the same amount is added to the local count.
        user->setDiaFree(user->getDiaFree() + kAddedGems);
    });
}

void SettingScene::setProgress() {
    // The chapter comes first: chapter 4 of route 5 is sent as "4,5". The lambda holds copies, so
    // what is stored locally is exactly what was sent.
    sendCommand("setprogress", formatText("%d,%d", chapterNo_, routeId_), [routeId = routeId_, chapterNo = chapterNo_] {
        UserData::getInstance()->setRouteId(routeId);
        UserData::getInstance()->setChapterNo(chapterNo);
        // Nothing kept in this table under the former progress may remain.
        DatabaseManager::getInstance()->deleteTable("story_data");
    });
}

void SettingScene::sendTutorialCommand(const char* command) {
    // Step 0 means that no step is named: the parameter is then empty, while step 12 is sent as
    // "12".
    sendCommand(command, tutorialStep_ > 0 ? std::to_string(tutorialStep_) : "");
}

void SettingScene::showLockEffect(int firstType) {
    Node* holder = Node::create();
    // Picks one of the three kinds at random: 0 to 2 for locking, 3 to 5 for unlocking.
    const int type = firstType + static_cast<int>(Chance::below(kLockKinds));
    // The effect is a child of the holder, so the holder is still there when the effect calls
    // back, and then removes itself with the effect.
    holder->addChild(screens().lockEffect(type, [holder](Ref*) { holder->runAction(RemoveSelf::create()); }));
    holder->setName("lock_effect");
    addChild(holder, kEffectZ);
}
