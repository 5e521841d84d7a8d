/*
 * Gives player scripts one step that clears the home of its greetings and several expectations
 * about what the player would notice. The expectations only read: opened addresses, clipboard, the
 * nodes on screen, volumes, settings and tutorial steps. Each function returns true once its
 * condition holds; the words it compares with come from the script's line.
 */
#include "program/steps/home_steps.h"

#include "data/sql_handler.h"
#include "engine/app/on_screen.h"
#include "engine/app/player_script.h"
#include "home/home_scene.h"
#include "home/login/login_info_layer.h"
#include "home/login/login_notice_layer.h"
#include "manager/stage.h"
#include "platform/services/phone.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "ui/look.h"

namespace {

constexpr double kPatience = 20;

// Takes away at most one greeting in a call and returns true only in a call that finds none, with
// no loading or shade layer left. So greetings that follow one another are all caught.
bool skipGreetings(PlayerScript::Step& step) {
    if (step.seconds >= kPatience) step.failure = "the home doesn't come to rest";
    auto* home = dynamic_cast<HomeScene*>(BaseScene::getRunningBaseScene());
    if (!home || Director::getInstance()->isInTransition()) return false;
    Node* greeting = home->getChildByType<LoginInfoLayer>();
    if (!greeting) greeting = home->getChildByType<LoginNoticeLayer>();
    Stage::remove(greeting);
    return !greeting && !home->getChildByType<LoadingLayer>() && !home->getChildByType<ShadeLayer>();
}

bool wasOpened(PlayerScript::Step& step) {
    const auto& urls = Phone::getOpenedUrls();
    return !urls.empty() && urls.back().find(step.rest) != std::string::npos;
}

// A button is locked when a node named kLocked is its direct child. If several nodes bear the
// button's name, one locked among them is enough to fail.
bool looksUnlocked(PlayerScript::Step& step) {
    const auto isNamed = [](const Node* node, const std::string& name) { return node && node->getName() == name; };
    bool isThere = false, isLocked = false;
    OnScreen::forEachNode([&](Node* node) {
        isThere |= isNamed(node, step.rest);
        isLocked |= isNamed(node, ButtonLook::kLocked) && isNamed(node->getParent(), step.rest);
    });
    return isThere && !isLocked;
}

bool wasCopied(PlayerScript::Step&) {
    const std::string text = Phone::getClipboard();
    // An empty clipboard is ruled out first, since it holds nothing to look for.
    return !text.empty() && PlayerScript::findText(text);
}

bool areVolumes(PlayerScript::Step& step) {
    const auto* audio = AudioManager::getInstance();
    // Volumes run from 0 to 1 and the script gives percent. For 25, a volume of 0.27 passes and
    // 0.29 doesn't.
    const auto isAbout = [&](float volume, size_t word) { return std::abs(volume * 100 - step.number(word)) < 3; };
    return isAbout(audio->getBgmVolume(), 0) && isAbout(audio->getSeVolume(), 1) && isAbout(audio->getVoiceVolume(), 2);
}

bool isSetting(PlayerScript::Step& step) { return Settings::get().getInt(step.word(0)) == step.number(1); }

bool isTutorialStep(PlayerScript::Step& step) {
    // Any second word other than "stored" expects the step not to be stored.
    return SQLHandler::getIsTutorialStep(static_cast<int>(step.number(0))) == (step.word(1) == "stored");
}

} // namespace

void addHomeSteps() {
    PlayerScript::addStep("skip", skipGreetings);
    PlayerScript::addExpectation("opened", wasOpened);
    PlayerScript::addExpectation("copied", wasCopied);
    PlayerScript::addExpectation("unlocked", looksUnlocked);
    PlayerScript::addExpectation("volumes", areVolumes);
    PlayerScript::addExpectation("setting", isSetting);
    PlayerScript::addExpectation("step", isTutorialStep);
}
