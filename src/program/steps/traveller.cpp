#include "program/steps/traveller.h"

#include "data/sql_handler.h"
#include "engine/app/on_screen.h"
#include "engine/app/player_script.h"
#include "engine/base/log.h"
#include "engine/engine.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "map/locks/story_lock.h"
#include "map/map_scene.h"
#include "map/story_chart/map_icon_layer.h"
#include "platform/services/text_dialog.h"
#include "program/steps/fingers.h"
#include "program/steps/shopkeeper.h"
#include "program/steps/sight.h"
#include "program/steps/stories.h"
#include "tutorial/tutorial_layer.h"

#include <algorithm>
#include <climits>
#include <memory>

namespace {

using Step = PlayerScript::Step;

constexpr double kLostAfter = 10 * 60; // seconds without a new story
constexpr int kFramesToLook = 8;       // between two deeds
constexpr int kEnoughGems = 300;
constexpr float kArrowsReach = 130;
constexpr float kBeyondTip = 80;
const Vec2 kBesideEverything(620, 700);
const Vec2 kMiddle(320, 568);

// The answers that lead to a character's kingdom, and the yes and the no before his ending.
struct Courtship {
    int kingdomAnswer, yes, no;
};
const std::map<int, Courtship> kCourtships = {
    {1, {31, 581, 582}}, {2, {31, 681, 682}}, {3, {32, 781, 782}}, {4, {32, 881, 882}}};

struct Plan {
    explicit Plan(const Step& step) {
        const auto number = [&](const char* name, int otherwise) {
            return step.option(name).empty() ? otherwise : std::atoi(step.option(name).c_str());
        };
        toTheEnd = step.option("to") == "end";
        chapter = number("to", INT_MAX);
        seconds = number("for", INT_MAX);
        charaId = number("with", 1);
        patience = number("patience", 120);
        wantsLove = step.option("ending") != "normal";
    }

    bool toTheEnd, wantsLove;
    int chapter, seconds, charaId, patience;
};

// ---- what the chart tells ---------------------------------------------------------------------------

bool isReachable(int storyId) {
    const auto* scenarios = ScenarioManager::getInstance();
    if (scenarios->checkAlreadyRead(storyId) || scenarios->checkScenarioClosed(storyId)) return false;
    return ConditionManager::getInstance()->checkScenarioProceed(scenarios->getCurrentOpenScenarioProceedInfos(storyId),
                                                                 false);
}

// The first that can be read or unlocked and leads to nobody else; null when the chapter has none.
ScenarioInfo* findNextStory(int charaId) {
    for (const auto& [storyId, story] : ScenarioManager::getInstance()->getCurrentScenarioMaster()) {
        const int leadsTo = StoryLock::getRouteCharaId(storyId);
        if (isReachable(storyId) && (leadsTo == 0 || leadsTo == charaId)) return story;
    }
    return nullptr;
}

bool canAfford(const ScenarioInfo* story) {
    return StoryLock::isMet(story->getStoryId()) &&
           ItemManager::getInstance()->getCharin() >= story->getSubscriptionVal();
}

int countGems() { return UserData::getInstance()->getDiaFree() + UserData::getInstance()->getDiaCharge(); }

template <class Ancestor>
bool liesIn(Node* node) {
    return node && (dynamic_cast<Ancestor*>(node) || liesIn<Ancestor>(node->getParent()));
}

class Traveller {
public:
    explicit Traveller(const Step& step) : plan_(step) {}

    bool playFrame(Step& step) {
        now_ = step.seconds;
        if (fingers_.isBusy()) return fingers_.playFrame(), false;
        if (Director::getInstance()->isInTransition()) return false;
        sight_ = Sight::look();
        if (now_ >= plan_.seconds || (isAtRest() && hasArrived())) return true;
        if (now_ - lastStoryAt_ > plan_.patience + kLostAfter)
            step.failure = formatText("story %d stays out of reach", wantedStoryId_);
        decide();
        return false;
    }

private:
    void decide() {
        if (const auto place = StorySteps::findPlaceToReadOn(getWantedAnswers())) return readOn(*place);
        if (!typeName() && !followLesson()) actInScene();
        fingers_.rest(kFramesToLook);
    }

    void actInScene() {
        if (sight_.scene == "MapScene") return actOnMap();
        if (sight_.scene == "CaravanScene") return actInCaravan();
        if (sight_.scene == "HomeScene") return actAtHome();
        if (sight_.scene == "TitleScene") return actAtTitle();
        if (sight_.scene == "ShopScene") return pressOrTap({"b_tojiru_l_set", "b_story_set"});
        if (sight_.scene == "CollectionVisitorScene") return writeLetter();
        pressOrTap({"b_gamestrt_set", "b_gohome_set", "b_ok_set", "b_ok_l_set", "b_kau_set", "b_tojiru_l_set",
                    "b_tojiru_m_set"});
    }

    bool hasArrived() const {
        const UserData* user = UserData::getInstance();
        return plan_.toTheEnd ? user->getIsEnded() > 0 : user->getChapterNo() >= plan_.chapter;
    }

    bool isAtRest() const {
        return sight_.scene == "HomeScene" && sight_.findButton("b_story_set") && !sight_.findNode<TutorialLayer>();
    }

    // ---- anywhere -------------------------------------------------------------------------------

    std::vector<int> getWantedAnswers() const {
        const Courtship& courtship = kCourtships.at(plan_.charaId);
        return {courtship.kingdomAnswer, plan_.wantsLove ? courtship.yes : courtship.no};
    }

    void readOn(Vec2 place) {
        lastStoryAt_ = now_;
        secondsServed_ = 0;
        fingers_.tap(place);
    }

    bool typeName() {
        TextInputReceiver* keyboard = TextInputReceiver::getFocused();
        if (!keyboard) return false;
        keyboard->insertText("たびびと");
        isXEditTextDialogOpen() ? answerXEditTextDialog(true) : keyboard->confirm();
        return hasTypedName_ = true;
    }

    // Pokkel's words are tapped away. An arrow without words points at the button to press.
    bool followLesson() {
        if (sight_.findNode<Label>(liesIn<TutorialUIBaloonLayer>)) return fingers_.tap(kBesideEverything), true;
        const Node* arrow = sight_.findNode<Sprite>(liesIn<TutorialUIArrowLayer>);
        if (!arrow || sight_.buttons.empty()) return false;
        const Size size = arrow->getContentSize();
        const Vec2 aim = arrow->convertToWorldSpace(Vec2(size.width + kBeyondTip, size.height / 2));
        const auto distance = [aim](const Sight::Button& button) { return (button.place - aim).length(); };
        const Sight::Button nearest = std::ranges::min(sight_.buttons, {}, distance);
        return distance(nearest) < kArrowsReach && press({nearest.name});
    }

    // The first of these that there is.
    bool press(const std::vector<std::string>& names) {
        for (const std::string& name : names) {
            const Sight::Button* button = sight_.findButton(name);
            if (!button) continue;
            logDebug("travel %.0f s, %s: %s", now_, sight_.scene.c_str(), name.c_str());
            fingers_.tap(button->place);
            return true;
        }
        return false;
    }

    void pressOrTap(const std::vector<std::string>& names) {
        if (!press(names)) fingers_.tap(kBesideEverything);
    }

    // ---- title and home -------------------------------------------------------------------------

    void actAtTitle() {
        if (!hasTypedName_ && press({"panel_usercode_1"})) return;
        pressOrTap({"b_kaisi_set", "b_ok_set", "b_ok_l_set", "b_kau_set"});
    }

    void actAtHome() {
        pressOrTap({"b_ok_set", "b_kau_set", "b_tojiru_l_set", "b_modoru_s_set", "b_tuduki_set", "b_story_set"});
    }

    // ---- the map --------------------------------------------------------------------------------

    void actOnMap() {
        if (buyGems() || clearLastMissions() || answerOnMap()) return;
        if (!sight_.findButton("b_home_set") && !sight_.findNode<MapIconLayer>())
            return fingers_.tap(kBesideEverything);
        if (hasArrived()) return pressOrTap({"b_home_set"});
        if (isImpatient() && countGems() < kEnoughGems && press({"b_plusjem_set"})) return;
        const ScenarioInfo* story = findNextStory(plan_.charaId);
        if (!story) return fingers_.tap(kBesideEverything);
        wantedStoryId_ = story->getStoryId();
        if (!press({formatText("story_%d", wantedStoryId_)})) bringIntoView(wantedStoryId_);
    }

    bool answerOnMap() {
        if (press({"b_kau_set", "b_yes_set", "b_ok_set", "b_ok_l_set"})) return true;
        if (isImpatient() && press({"b_missionclear_set", "b_jclear2_set", "b_jtukau_set"})) return true;
        if (!isImpatient() && press({"b_tocvn_set"})) return true;
        if (press({"b_plus_v_set", "b_tukau_set", "b_nowclear_set"})) return true; // gifts go before gems
        return press({"b_susumu_set", "b_susumu_red_set", "b_konomama_set", "b_susumu2_set", "b_tojiru_l_set",
                      "b_tojiru_m_set", "b_modoru_set", "b_modoru_m_set"});
    }

    // The LOVE ending needs every mission; what is left before it is cleared with gems.
    bool clearLastMissions() {
        const bool isLastChance = UserData::getInstance()->getChapterNo() == MapScene::kLastChapterWithMissions;
        const bool isConquered = ChartManager::getInstance()->getConquestPer(plan_.charaId) >= 100;
        if (!plan_.wantsLove || isConquered) return false;
        return press({"b_mclear_red_set"}) || (isLastChance && press({"b_liste_set"}));
    }

    bool buyGems() {
        if (!sight_.findButton("b_kiyaku1_set")) return false;
        return press({countGems() < kEnoughGems ? "b_kau_set" : "b_tojiru_l_set"});
    }

    void bringIntoView(int storyId) {
        constexpr float kLongestDrag = 250;
        const std::string name = formatText("story_%d", storyId);
        const Node* icon = sight_.findNode<MenuItem>([&](MenuItem* item) { return item->getName() == name; });
        if (!icon) return fingers_.tap(kBesideEverything);
        const Vec2 way = kMiddle - OnScreen::middleOf(icon);
        fingers_.drag(kMiddle, kMiddle + way * std::min(1.f, kLongestDrag / (way.length() + 1)), 10);
    }

    // ---- the caravan ----------------------------------------------------------------------------

    bool isImpatient() const {
        return secondsServed_ >= plan_.patience && SQLHandler::getIsTutorialStep(STEP_LOCK_OPENED);
    }

    void actInCaravan() {
        if (now_ - lastServedAt_ < 2) secondsServed_ += now_ - lastServedAt_;
        lastServedAt_ = now_;
        const ScenarioInfo* story = ScenarioManager::getInstance()->getCurrentScenarioInfo(wantedStoryId_);
        const bool isDone = (!story || canAfford(story) || isImpatient()) && !awaitsLesson();
        if (isDone && press({"b_story_set"})) return;
        Shopkeeper::doNextDeed(sight_, fingers_);
    }

    // The map sends the player back until the caravan has shown what it wanted to.
    bool awaitsLesson() const {
        const auto isBetween = [](TUTORIAL_STEP sent, TUTORIAL_STEP shown) {
            return SQLHandler::getIsTutorialStep(sent) && !SQLHandler::getIsTutorialStep(shown);
        };
        return isBetween(STEP_CHARIN_NEEDED, STEP_FEVER) || isBetween(STEP_KEY_LOCK, STEP_FIRST_KEY) ||
               isBetween(STEP_CHANCE_HINT, STEP_CHANCE);
    }

    void writeLetter() {
        pressOrTap({"b_ok_set", "b_kau_set", "b_cancel_set", "b_tojiru_l_set", "b_modoru_s_set", "b_caravan_set"});
    }

    Plan plan_;
    Sight sight_;
    Fingers fingers_;
    int wantedStoryId_ = 0;
    bool hasTypedName_ = false;
    double now_ = 0, lastStoryAt_ = 0;
    double secondsServed_ = 0, lastServedAt_ = 0; // for the wanted story
};

} // namespace

void addTravelStep() {
    PlayerScript::addExpectation(
        "read", [](Step& step) { return ScenarioManager::getInstance()->checkAlreadyRead(step.number(0)); });
    const auto traveller = std::make_shared<std::optional<Traveller>>();
    PlayerScript::addStep("travel", [traveller](Step& step) {
        if (step.phase++ == 0) traveller->emplace(step);
        return (*traveller)->playFrame(step);
    });
}
