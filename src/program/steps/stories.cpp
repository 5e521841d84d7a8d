/*
 * Starts stories and reads through them for player scripts. The steps keep no state beyond the
 * Step: each frame they ask the running engine for its scene, and then give an answer, tap the
 * text window or notice that the story has ended. The search for texts and the choice of answers
 * serve both the steps and findPlaceToReadOn, which names a place and leaves the tap to its
 * caller.
 */
#include "program/steps/stories.h"

#include "adv/script/adv_engine.h"
#include "adv/text/utf8.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "manager/scenario_manager.h"
#include "platform/settings.h"
#include "resource/setting_keys.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

using Step = PlayerScript::Step;

constexpr double kStoryBeginsWithin = 20, kStoryEndsWithin = 300; // seconds
const Vec2 kTextWindow(320, 130);
constexpr std::string_view kAnswerName = "choice_";

// Null unless a story plays.
Node* storyScene() { return AdvEngine::share()->isRunning() ? AdvEngine::share()->getCurrScene() : nullptr; }

Vec2 middleOf(const Node* node) {
    return node->convertToWorldSpace(Vec2(node->getContentSize().width, node->getContentSize().height) / 2);
}

// ---- texts ----------------------------------------------------------------------------------------

// Every letter is a label of its own: a text is what the letters of one parent spell.
std::optional<Vec2> findLetters(const Node* parent, const std::string& text) {
    std::string spelt;
    std::vector<const Node*> letterOfByte;
    for (const Node* child : parent->getChildren()) {
        if (!child->isVisible()) continue;
        if (const auto place = findLetters(child, text)) return place;
        const auto* label = dynamic_cast<const Label*>(child);
        if (!label || firstUTF8Char(label->getString()) != label->getString()) continue;
        spelt += label->getString();
        // Gives each byte of the letter its label, since find counts bytes. あ takes three, so
        // entries 0 to 2 belong to it and a match at byte 3 begins with the next letter.
        letterOfByte.resize(spelt.size(), label);
    }
    const size_t start = spelt.find(text);
    // Also turns down npos and the 0 that an empty text finds in an empty spelling, where there is
    // no label to take.
    return start < spelt.size() ? std::optional(middleOf(letterOfByte[start])) : std::nullopt;
}

std::optional<Vec2> findStoryText(const std::string& text) {
    return storyScene() ? findLetters(storyScene(), text) : std::nullopt;
}

// ---- story ID [from SCENE | as CODE] --------------------------------------------------------------

bool startStory(Step& step) {
    static const std::map<std::string, SCENE_TYPE> kOrigins = {
        {"", SCENE_MAP},          {"map", SCENE_MAP},         {"home", SCENE_HOME},
        {"replay", SCENE_REPLAY}, {"caravan", SCENE_CARAVAN}, {"ending", SCENE_ENDING},
    };
    if (Director::getInstance()->isInTransition()) return false;
    const int storyId = static_cast<int>(step.number(0));
    // `story 5 as CODE` goes straight to the story scene with SCENE_HOME, past the
    // ScenarioManager; `story 5 from home` goes through it. Without an origin the story starts
    // from the map.
    if (step.word(1) == "as") {
        Director::getInstance()->replaceScene(screens().story(SCENE_HOME, storyId, step.word(2), json11::Json()));
        return true;
    }
    const auto origin = kOrigins.find(step.word(2));
    if (origin == kOrigins.end()) {
        step.failure = "no story starts from there";
        return false;
    }
    ScenarioManager::getInstance()->initCurrentStoryData();
    ScenarioManager::getInstance()->goAdventureScene(storyId, origin->second, 0);
    return true;
}

// ---- read [last | CHOICE...] [until TEXT] ---------------------------------------------------------

void collectAnswers(Node* node, std::vector<MenuItem*>& answers) {
    auto* item = dynamic_cast<MenuItem*>(node);
    if (item && item->getName().starts_with(kAnswerName)) answers.push_back(item);
    for (Node* child : node->getChildren()) collectAnswers(child, answers);
}

// Null while none is offered.
MenuItem* chooseAnswer(const Step& step) {
    // Both callers make sure first that a story plays, as the scene must not be null here.
    std::vector<MenuItem*> answers;
    collectAnswers(storyScene(), answers);
    if (answers.empty()) return nullptr;
    for (MenuItem* answer : answers) {
        // `choice_646` is matched by the word 646. The order of the nodes decides, not that of the
        // words: if several are wished for, the first one offered is taken.
        if (std::ranges::count(step.words, answer->getName().substr(kAnswerName.size()))) return answer;
    }
    return step.word(0) == "last" ? answers.back() : answers.front();
}

void goOn(const Step& step) {
    // Not by a finger: a comment that flies over the answer would take it.
    if (MenuItem* answer = chooseAnswer(step)) return answer->activate();
    Director::getInstance()->touchDown(0, kTextWindow);
    Director::getInstance()->touchUp(0);
}

std::string textToStopAt(const Step& step) {
    constexpr std::string_view kUntil = "until ";
    const size_t until = step.rest.find(kUntil);
    return until == std::string::npos ? "" : step.rest.substr(until + kUntil.size());
}

// A tap in every other frame, so that each page has been seen whole before it is turned.
bool readStory(Step& step) {
    const std::string stopAt = textToStopAt(step);
    if (!storyScene()) {
        // The phase is counted up just while a story plays, so a phase above 0 without a scene
        // tells a story that has ended from one that hasn't begun.
        const bool hasEnded = step.phase > 0;
        if (hasEnded && !stopAt.empty()) step.failure = "the story has ended before";
        if (!hasEnded && step.seconds >= kStoryBeginsWithin) step.failure = "no story has begun";
        return hasEnded;
    }
    if (step.seconds >= kStoryEndsWithin) step.failure = "the story doesn't end";
    if (step.phase++ % 2 == 1) return false;
    // Looked for before anything is tapped, so that the page with the text stays open for the next
    // step.
    if (!stopAt.empty() && findStoryText(stopAt)) return true;
    goOn(step);
    return false;
}

bool setTextSpeed(Step& step) {
    Settings::get().setInt(SettingKeys::kTextSpeed, static_cast<int>(step.number(0)));
    return true;
}

bool setScriptKey(Step& step) {
    LuaHelper* helper = AdvEngine::share()->getLuaHelper();
    if (helper) helper->setXXTEAKeyAndSign(step.word(0), "XXTEA");
    else step.failure = "no script has run yet";
    return true;
}

// False as well when no story plays, so a missing story can't pass for a text that isn't there.
bool isUnprinted(Step& step) { return storyScene() && !findStoryText(step.rest); }

} // namespace

std::optional<Vec2> StorySteps::findPlaceToReadOn(const std::vector<int>& answers) {
    if (!storyScene()) return std::nullopt;
    // The numbers stand in for the words of `read`; being numbers, they can't be its `last`, so
    // the first answer is the fallback.
    Step step;
    for (int answer : answers) step.words.push_back(std::to_string(answer));
    const MenuItem* answer = chooseAnswer(step);
    return answer ? middleOf(answer) : kTextWindow;
}

void addStorySteps() {
    PlayerScript::addTextFinder(findStoryText);
    PlayerScript::addStep("story", startStory);
    PlayerScript::addStep("read", readStory);
    PlayerScript::addStep("textspeed", setTextSpeed);
    PlayerScript::addStep("scriptkey", setScriptKey);
    PlayerScript::addExpectation("unprinted", isUnprinted);
}
