/*
 * Plays the caravan for player scripts by polling: each frame either moves a finger on or, once it
 * rests, looks at the screen anew and picks one deed. The deed is an answer to what is open or a
 * swipe at a waiting visitor, and `travel` makes use of the same choice through Shopkeeper.
 * `serve` and `swipe` share one set of fingers, so both play a movement to its end before they are
 * done. `tally` keeps a handful of numbers in the settings, and `expect tallied` counts again and
 * compares.
 */
#include "program/steps/shopkeeper.h"

#include "caravan/visitors/chara_layer.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/item_manager.h"
#include "platform/settings.h"
#include "program/steps/fingers.h"
#include "program/steps/sight.h"
#include "tutorial/tutorial_layer.h"

#include <algorithm>
#include <map>

using Step = PlayerScript::Step;

namespace {

constexpr double kUsualLimit = 60;
const Vec2 kBesideEverything(620, 700);

// The answers that keep the player in the caravan, the better ones first.
constexpr const char* kAnswers[] = {
    "b_illust_loveup_set", "b_illust_ruvodown_set", "b_yameru_l_set", "b_cancel_set", "b_akirame_set",
    "b_tojiru_m_set",      "b_tojiru_l_set",        "b_tojiru_set",   "b_kau_set",    "b_tukau_set",
    "b_change_set",        "b_cancel_m_set",        "b_ok_set"};

Fingers fingers;

// Visitor 0 is anybody.
bool swipeNextVisitor(const Sight& sight, Fingers& fingers, int visitorId = 0) {
    const auto* visitor = sight.findNode<CaravanVisitor>([visitorId](CaravanVisitor* one) {
        if (visitorId && one->getVisitorId() != visitorId) return false;
        const bool stands = one->getVisitorStatus() != VISITOR_ENTER && one->getActionType() != ACTION_POSE;
        return stands && one->getIsAvailable() && one->getVisitCount() == 0 && !one->getWaiting();
    });
    if (!visitor) return false;
    const Vec2 legs = visitor->getPosition() - Vec2(0, 40); // below the decorations
    // A stroke of 40 units across the legs: a visitor at (300, 400) is swiped from (280, 360) to
    // (320, 360).
    fingers.drag(legs - Vec2(20, 0), legs + Vec2(20, 0), 3);
    return true;
}

// A new magic is accepted while there is room, and a key's or a character's always.
const Sight::Button* chooseAnswer(const Sight& sight) {
    if (const auto* ok = sight.findButton("b_ok_l_set")) return ok;
    const bool isRefused = sight.reads("これ以上") && !sight.reads("度が");
    // While this text shows, the result of the lookup is final: if the button isn't there, the
    // answer is null and the list below isn't tried.
    if (sight.reads("新しい魔法")) return sight.findButton(isRefused ? "b_cancel_m_set" : "b_ok_set");
    for (const char* name : kAnswers) {
        if (const auto* button = sight.findButton(name)) return button;
    }
    return sight.reads("入れ替える魔法を選ぶ") && !sight.buttons.empty() ? &sight.buttons.back() : nullptr;
}

bool serve(Step& step) {
    const bool isTimed = step.word(0) != "until";
    // In `until node cut_in 120` the part after the first space, `node cut_in 120`, is the
    // expectation. It gets a Step of its own that shares just the elapsed seconds, and its failure
    // is copied back.
    Step asking;
    asking.seconds = step.seconds;
    const bool isDone = isTimed ? step.seconds >= step.number(0)
                                : PlayerScript::isSo(step.rest.substr(step.rest.find(' ') + 1), kUsualLimit, asking);
    step.failure = asking.failure;
    // The rest of a movement is played at once, so that no finger stays down when the next step
    // begins.
    if (isDone) {
        while (fingers.isBusy()) fingers.playFrame();
        return true;
    }
    if (fingers.isBusy()) fingers.playFrame();
    else if (!Director::getInstance()->isInTransition()) Shopkeeper::doNextDeed(Sight::look(), fingers);
    return false;
}

bool swipe(Step& step) {
    // Phase 1 means that the swipe has begun; the step is done when the finger rests again.
    if (step.phase == 0 && swipeNextVisitor(Sight::look(), fingers, step.number(0))) step.phase = 1;
    if (step.phase == 0 && step.seconds >= kUsualLimit) step.failure = "no visitor waits";
    if (fingers.isBusy()) fingers.playFrame();
    return step.phase == 1 && !fingers.isBusy();
}

// Whoever else would have come stays away from now on, so that a script doesn't depend on chance.
bool invite(Step& step) {
    auto* street = Sight::look().findNode<CaravanCharaLayer>();
    if (!street && step.seconds >= kUsualLimit) step.failure = "the street is not in sight";
    if (!street || Director::getInstance()->isInTransition()) return false;
    street->setSchedulingFlg(false);
    street->pauseAll(nullptr);
    street->resumeAll();
    for (size_t i = 0; i < step.words.size(); ++i) {
        street->addVisitor(step.number(i), false);
        CaravanManager::getInstance()->addAppeardVisitor(step.number(i));
        CaravanManager::getInstance()->addCustNumber();
    }
    return true;
}

// ---- tallies --------------------------------------------------------------------------------------------------------

std::map<std::string, int> count() {
    auto* caravan = CaravanManager::getInstance();
    const BalloonData* charging = BalloonManager::getInstance()->getBalloonDataByStatus(BalloonData::CHARGING);
    int visitors = 0;
    for (const auto& [visitorId, present] : caravan->getAppeardVisitorCntMap()) visitors += present;
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    int love = 0, ruvo = 0;
    // The sums alone would miss points that move between characters: 20 and 10 add up to 30 just
    // as 10 and 20 do, but the texts `1:20:0 2:10:0 ` and `1:10:0 2:20:0 ` differ.
    std::string owners;
    for (const auto& [charaId, character] : characters) {
        love += character->getLovePt();
        ruvo += character->getRuvoPt();
        owners += formatText("%d:%d:%d ", charaId, character->getLovePt(), character->getRuvoPt());
    }
    RecordMap<StoryStatusData> stories;
    SQLHandler::getStoryStatusData(&stories);
    for (const auto& [storyId, story] : stories) owners += formatText("%d ", storyId);
    // The hash is cut to less than 1'000'000'000 so that it fits the int that the settings store.
    return {{"coins", ItemManager::getInstance()->getCharin()},
            {"gems", UserData::getInstance()->getDiaFree() + UserData::getInstance()->getDiaCharge()},
            {"love", love},
            {"ruvo", ruvo},
            {"stories", static_cast<int>(stories.size())},
            // A checksum: who has which points, and which stories are read.
            {"details", static_cast<int>(std::hash<std::string>()(owners) % 1'000'000'000)},
            {"hearts", charging ? charging->getBalloonPt() : 0},
            {"visitors", visitors}};
}

std::string keyOf(const std::string& name) { return "tally of " + name; }

bool tally(Step&) {
    for (const auto& [name, number] : count()) Settings::get().setInt(keyOf(name), number);
    return true;
}

bool isTallied(Step& step) {
    // After a tally of 5 visitors, `expect tallied visitors +2` wants 7.
    const int wanted = Settings::get().getInt(keyOf(step.word(0))) + static_cast<int>(step.number(1));
    const int now = count()[step.word(0)];
    // The number gets a second to catch up before a difference counts as a failure.
    if (now != wanted && step.seconds >= 1) step.failure = formatText("%d, not %d", now, wanted);
    return now == wanted;
}

bool hasLove(Step& step) {
    const CharacterData* character = SQLHandler::getCharacterData(static_cast<int>(step.number(0)));
    return character && character->getLovePt() >= step.number(1);
}

} // namespace

// Whatever covers the street goes first: a lesson, then an answer, then a visitor. The tap beside
// everything comes last and is left out while the menu button is in sight.
void Shopkeeper::doNextDeed(const Sight& sight, Fingers& fingers) {
    const bool showsLesson = sight.findNode<TutorialLayer>();
    if (showsLesson) fingers.tap(kBesideEverything);
    else if (const auto* answer = chooseAnswer(sight)) fingers.tap(answer->place);
    else if (!swipeNextVisitor(sight, fingers) && !sight.findButton("menu")) fingers.tap(kBesideEverything);
    fingers.rest(6);
}

void addShopkeeperSteps() {
    PlayerScript::addStep("serve", serve);
    PlayerScript::addStep("swipe", swipe);
    PlayerScript::addStep("invite", invite);
    PlayerScript::addStep("tally", tally);
    PlayerScript::addExpectation("tallied", isTallied);
    PlayerScript::addExpectation("love", hasLove);
}
