/*
 * Plays the game by itself until a chapter, an ending or an expectation is reached. Each frame
 * plays a finger movement on, waits for a transition, or takes a new Sight, checks for arrival and
 * then does at most one deed. The deed follows from what the screen shows; the few flags and times
 * in Traveller carry over what it doesn't tell, such as how long he has served since the last
 * story. Stories come first of all, and every tap in one sets that waiting time back.
 */
#include "program/steps/traveller.h"

#include "data/sql_handler.h"
#include "engine/app/on_screen.h"
#include "engine/app/player_script.h"
#include "engine/base/log.h"
#include "engine/engine.h"
#include "manager/chart_manager.h"
#include "map/story_chart/map_icon.h"
#include "platform/services/text_dialog.h"
#include "program/steps/errands.h"
#include "program/steps/fingers.h"
#include "program/steps/shopkeeper.h"
#include "program/steps/sight.h"
#include "program/steps/stories.h"
#include "tutorial/tutorial_layer.h"

#include <algorithm>
#include <memory>

namespace {

using Step = PlayerScript::Step;

constexpr double kLostAfter = 10 * 60;  // seconds without a new story
constexpr double kUsualLimit = 30 * 60; // for `until`
constexpr double kOneStay = 60;         // in the caravan, before the next look at the map
constexpr int kFramesToLook = 8;        // between two deeds
constexpr int kLooksForStory = 8;       // before a tap on the map
constexpr float kArrowsReach = 130;
constexpr float kBeyondTip = 80;
const Vec2 kBesideEverything(620, 700);
const Vec2 kMiddle(320, 568);
const Rect kClearOfBars(20, 160, 600, 740); // and of the missions' button

constexpr int kAnswerForMission = 646; // Finn gives a card for it

struct Ending {
    int answer; // in the story before it
    int storyId;
};

struct Courtship {
    const char* name;
    int kingdomAnswer; // leads to his kingdom
    std::map<std::string, Ending> endings;
};
// The key is the number given by `with`, the inner key the one given by `ending`. Both are looked
// up with at(), which throws for a key that isn't here.
const std::map<int, Courtship> kCourtships = {
    {1, {"アシェル", 31, {{"love", {581, 1050802}}, {"normal", {582, 1050801}}, {"ruvo", {583, 1050803}}}}},
    {2, {"フィン", 31, {{"love", {681, 1060802}}, {"normal", {682, 1060801}}, {"ruvo", {683, 1060803}}}}},
    {3, {"ユアン", 32, {{"love", {781, 1070802}}, {"normal", {782, 1070801}}, {"ruvo", {783, 1070803}}}}},
    {4, {"セオ", 32, {{"love", {881, 1080802}}, {"normal", {882, 1080801}}, {"ruvo", {883, 1080803}}}}},
};

struct Plan {
    explicit Plan(const Step& step) {
        const auto number = [&](const char* name, int otherwise) {
            return step.option(name).empty() ? otherwise : std::atoi(step.option(name).c_str());
        };
        constexpr std::string_view kUntil = "until ";
        if (const size_t at = step.rest.find(kUntil); at != std::string::npos)
            until = step.rest.substr(at + kUntil.size());
        for (const std::string& word : step.words) {
            if (word.starts_with("press=")) buttons.push_back(word.substr(word.find('=') + 1));
        }
        toTheEnd = step.option("to") == "end";
        chapter = number("to", 0);
        paysGems = step.option("gems") != "none";
        // With gems these are two stays in the caravan, after which they may be spent. Without
        // gems the number does nothing but lengthen the time until the traveller counts as lost.
        patience = number("patience", paysGems ? 120 : 0);
        minutes = number("minutes", 0);
        charaId = number("with", 1);
        courtship = kCourtships.at(charaId);
        ending = step.option("ending").empty() ? "love" : step.option("ending");
    }

    // With `until` the chapter never counts, so the map is played on until the expectation holds.
    bool isFarEnough() const {
        const UserData* user = UserData::getInstance();
        return until.empty() && (toTheEnd ? user->getIsEnded() > 0 : user->getChapterNo() >= chapter);
    }

    std::string until, ending;
    std::vector<std::string> buttons;
    bool toTheEnd, paysGems;
    int chapter, patience, minutes, charaId;
    Courtship courtship;
};

// Climbs from the node to its ancestors and counts the node itself; null, above the root, ends the
// climb.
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
        // The old Sight may point at nodes of a scene that is gone, so this comes after the wait
        // for the transition and before everything that reads sight_.
        sight_ = Sight::look();
        const int chapter = UserData::getInstance()->getChapterNo();
        if (std::exchange(chapter_, chapter) != chapter) tellPace("chapter " + std::to_string(chapter));
        if (hasArrived(step)) return tellPace("there"), true;
        // With a patience of 120 that is 720 seconds since the last tap in a story, or since the
        // step began.
        if (now_ - lastStoryAt_ > plan_.patience + kLostAfter) step.failure = "no new story comes within reach";
        if (plan_.minutes && now_ > plan_.minutes * 60) step.failure = "that takes too long";
        decide();
        return false;
    }

private:
    bool hasArrived(Step& step) const {
        if (!plan_.until.empty()) return PlayerScript::isSo(plan_.until, kUsualLimit, step);
        // Both the button and the silence are needed: a layer that takes all touches hides
        // b_story_set from the Sight, and a lesson may still be going on.
        const bool restsAtHome = sight_.scene == "HomeScene" && sight_.findButton("b_story_set") && !isPokkelSpeaking();
        if (!restsAtHome || !plan_.isFarEnough()) return false;
        // Reaching the end isn't enough: the story of the wished ending must have been read.
        if (plan_.toTheEnd && !SQLHandler::getIsReadStory(getEnding().storyId, true))
            step.failure = "that was another ending";
        return true;
    }

    void tellPace(const std::string& where) const {
        logDebug("travel: %s after %.1f minutes, the longest wait for a new story %.1f", where.c_str(), now_ / 60,
                 longestWait_ / 60);
    }

    void decide() {
        // Returns before the rest below, so that pages turn without the pause of kFramesToLook.
        if (const auto place = StorySteps::findPlaceToReadOn(getWantedAnswers())) return readOn(*place);
        // Each of these tells whether it took the deed, and the first that did keeps the others
        // from acting. What covers or interrupts a scene goes before the scene itself.
        if (!typeName() && !followLesson() && !runErrands() && !press(plan_.buttons)) actInScene();
        fingers_.rest(kFramesToLook);
    }

    void actInScene() {
        if (sight_.scene == "CaravanScene") return actInCaravan();
        cameToCaravanAt_.reset();
        if (sight_.scene == "MapScene") return actOnMap();
        if (sight_.scene == "HomeScene") return actAtHome();
        if (sight_.scene == "TitleScene") return actAtTitle();
        if (sight_.scene == "ShopScene")
            return pressOrTap({"b_cancel_set", "b_cancel_m_set", "b_tojiru_l_set", "b_home_set"});
        if (sight_.scene == "CollectionVisitorScene") return writeLetter();
        pressOrTap({"b_gamestrt_set", "b_gohome_set", "b_ok_set", "b_ok_l_set", "b_kau_set", "b_tojiru_l_set",
                    "b_tojiru_m_set", "b_home_set", "b_modoru_s_set"});
    }

    // ---- anywhere -------------------------------------------------------------------------------

    std::vector<int> getWantedAnswers() const {
        return {plan_.courtship.kingdomAnswer, kAnswerForMission, getEnding().answer};
    }

    const Ending& getEnding() const { return plan_.courtship.endings.at(plan_.ending); }

    void readOn(Vec2 place) {
        // The wait is measured at a story's first tap: if the last story ended at 100 s and this
        // one begins at 400, it is 300. Further taps follow closely and hardly ever raise the
        // maximum.
        longestWait_ = std::max(longestWait_, now_ - lastStoryAt_);
        lastStoryAt_ = now_;
        secondsServed_ = 0;
        hasSeenMissions_ = false;
        fingers_.tap(place);
    }

    bool typeName() {
        TextInputReceiver* keyboard = TextInputReceiver::getFocused();
        if (!keyboard) return false;
        keyboard->insertText("たびびと");
        isXEditTextDialogOpen() ? answerXEditTextDialog(true) : keyboard->confirm();
        return hasTypedName_ = true;
    }

    bool isPokkelSpeaking() const { return sight_.findNode<Label>(liesIn<TutorialUIBaloonLayer>); }

    // Pokkel's words are tapped away. An arrow without words points at the button to press.
    bool followLesson() {
        if (isPokkelSpeaking()) return fingers_.tap(kBesideEverything), true;
        const Node* arrow = sight_.findNode<Sprite>(liesIn<TutorialUIArrowLayer>);
        if (!arrow || sight_.buttons.empty()) return false;
        const Size size = arrow->getContentSize();
        // Reckoned in the arrow's own coordinates, so that the aim follows it when it is turned:
        // an arrow of 100 by 40 aims at (180, 20), 80 beyond its right edge.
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

    // Once for each story that is waited for.
    bool runErrands() {
        // While errands run they take the deed before any scene does; actInCaravan begins them.
        if (errands_.areDone()) return false;
        errands_.doNextDeed(sight_, fingers_, now_);
        return true;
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
        // answerOnMap comes last because it would accept dialogs that the three before it want to
        // judge: it presses b_kau_set, for one, whether or not gems are short.
        if (buyGems() || turnAwayFromOthers() || clearMissions() || answerOnMap()) return;
        if (plan_.isFarEnough()) return pressOrTap({"b_home_set"});
        const MapIcon* story = findNewStory();
        // The map may still be coming, and then the tap would open whatever lies there.
        if (!story && ++looksInVain_ < kLooksForStory) return;
        looksInVain_ = 0;
        if (!story) return fingers_.tap(kBesideEverything);
        // The rectangle spans x from 20 to 620 and y from 160 to 900. An icon outside it may lie
        // under a bar, so it is dragged in first. The button bears the name of the icon's parent.
        if (kClearOfBars.contains(OnScreen::middleOf(story))) pressOrTap({story->getParent()->getName()});
        else bringIntoView(story);
    }

    // Of the icons that are lit as new the lowest, so that none is left behind. In a row his face comes first, and
    // then what has no lock.
    const MapIcon* findNewStory() const {
        std::vector<const MapIcon*> lit;
        for (const Node* node : sight_.nodes) {
            const auto* icon = dynamic_cast<const MapIcon*>(node);
            if (icon && icon->getOpenFlg() && !icon->getReadFlg()) lit.push_back(icon);
        }
        // Tuples compare field by field, and false is less than true. With `with=1`, of two icons
        // at y 400 the one of character 1 wins over that of character 2, whatever their locks.
        const auto order = [this](const MapIcon* icon) {
            const bool showsAnother = icon->getStoryInfo()->getCharaId() != plan_.charaId;
            return std::tuple(icon->getParent()->getPosition().y, showsAnother, icon->getLockType());
        };
        return lit.empty() ? nullptr : std::ranges::min(lit, {}, order);
    }

    void bringIntoView(const Node* icon) {
        constexpr float kLongestDrag = 250;
        const Vec2 way = kMiddle - OnScreen::middleOf(icon);
        // An icon at (320, 1068) is 500 away, so the way is halved: the finger goes from (320,
        // 568) to (320, 318), and later looks do the rest. The length can't be 0, because kMiddle
        // lies inside kClearOfBars and icons there aren't dragged.
        fingers_.drag(kMiddle, kMiddle + way * std::min(1.f, kLongestDrag / way.length()), 10);
    }

    // Pokkel and the locks tell whose route a story begins.
    bool turnAwayFromOthers() {
        const bool leadsToAnother = sight_.reads("との物語") && !sight_.reads(plan_.courtship.name);
        return leadsToAnother && press({"b_tojiru_l_set", "b_cancel_m_set"});
    }

    bool answerOnMap() {
        if (press({"b_kau_set", "b_yes_set", "b_ok_set", "b_ok_l_set"})) return true;
        // Held back until the patience has run out, because these cost gems.
        if (isImpatient() && press({"b_missionclear_set", "b_jclear2_set", "b_jtukau_set"})) return true;
        if (press({"b_plus_v_set", "b_tukau_set", "b_nowclear_set"})) return true; // gifts cost nothing
        if (!plan_.isFarEnough() && press({"b_tocvn_set"})) return true;
        return press({"b_susumu_set", "b_susumu_red_set", "b_konomama_set", "b_susumu2_set", "b_tojiru_l_set",
                      "b_tojiru_m_set", "b_modoru_set", "b_modoru_m_set"});
    }

    // A warning about open missions is worth a look at their list, where gems clear them all: then the answer decides
    // the ending.
    bool clearMissions() {
        if (!plan_.paysGems) return serveForMissions();
        // Opened once per story: the flag is set when the list shows and cleared by readOn, or the
        // list would be opened again and again.
        if (!hasSeenMissions_ && press({"b_liste_set"})) return true;
        if (!sight_.findButton("b_hatena_set")) return false;
        hasSeenMissions_ = true;
        return press({"b_mclear_red_set"});
    }

    // Without gems the LOVE ending is earned: the story that would end the chapter waits.
    bool serveForMissions() {
        const auto canBeServed = [](const auto& mission) { return mission.second->getStatus() == ChartManager::OPEN; };
        const bool isWarned = plan_.ending == "love" && sight_.findButton("b_konomama_set");
        if (isWarned && std::ranges::any_of(ChartManager::getInstance()->getMissionStatusList(), canBeServed))
            servesFirst_ = true;
        // servesFirst_ outlives the warning, which b_tojiru_l_set closes: the way to the caravan
        // can take several deeds, and actInCaravan clears the flag on arrival.
        return servesFirst_ && press({"b_tojiru_l_set", "b_modoru_set", "b_caravan_set"});
    }

    // One pack each time that a dialog says that gems are short.
    bool buyGems() {
        // The flag outlasts the text that set it. The dialog with b_kiyaku1_set is then answered
        // by a purchase while gems are short, and closed once one has succeeded.
        if (sight_.reads("ジェムが不足")) lacksGems_ = true;
        if (sight_.reads("購入成功")) lacksGems_ = false;
        return sight_.findButton("b_kiyaku1_set") && press({lacksGems_ ? "b_kau_set" : "b_tojiru_l_set"});
    }

    // ---- the caravan ----------------------------------------------------------------------------

    bool isImpatient() const { return plan_.paysGems && secondsServed_ >= plan_.patience; }

    void actInCaravan() {
        servesFirst_ = false;
        // A whole stay is booked on arrival, however long it turns out: two visits make 120
        // seconds.
        if (!cameToCaravanAt_) cameToCaravanAt_ = now_, secondsServed_ += kOneStay;
        // Errands begin on the second visit since the last story. The 120 become 180 at once, so
        // the equality holds once until readOn sets the sum back to 0.
        if (!plan_.paysGems && secondsServed_ == 2 * kOneStay && sight_.findButton("b_home_set")) {
            secondsServed_ += kOneStay;
            return errands_.begin(now_);
        }
        if (now_ - *cameToCaravanAt_ >= kOneStay && press({"b_story_set"})) return;
        Shopkeeper::doNextDeed(sight_, fingers_);
    }

    void writeLetter() {
        pressOrTap({"b_ok_set", "b_kau_set", "b_cancel_set", "b_tojiru_l_set", "b_modoru_s_set", "b_caravan_set"});
    }

    Plan plan_;
    Sight sight_;
    Fingers fingers_;
    Errands errands_;
    bool hasTypedName_ = false, lacksGems_ = false, hasSeenMissions_ = false, servesFirst_ = false;
    double now_ = 0, lastStoryAt_ = 0, longestWait_ = 0;
    int chapter_ = 0, looksInVain_ = 0;
    double secondsServed_ = 0; // for the next story
    std::optional<double> cameToCaravanAt_;
};

bool areAllLessonsGiven(Step& step) {
    std::string missing;
    // The numbers between STEP_MAP_EXTRA and STEP_LOVE_AND_RUVO are skipped. The others that are
    // missing are gathered, so that one failure names them together.
    for (int lesson = STEP_FIRST_STORY; lesson <= STEP_LAST; ++lesson) {
        const bool exists = lesson <= STEP_MAP_EXTRA || lesson >= STEP_LOVE_AND_RUVO;
        const bool needsLuck = lesson == STEP_LETTER; // a quick traveller may have no fan of that level yet
        if (exists && !needsLuck && !SQLHandler::getIsTutorialStep(lesson)) missing += " " + std::to_string(lesson);
    }
    if (!missing.empty()) step.failure = "not given:" + missing;
    return missing.empty();
}

} // namespace

void addTravelStep() {
    PlayerScript::addExpectation("lessons", areAllLessonsGiven);
    // The traveller lives outside the callback because he must last from frame to frame. He is
    // built in the first frame, from the Step he needs, so each `travel` begins with fresh
    // counters.
    const auto traveller = std::make_shared<std::optional<Traveller>>();
    PlayerScript::addStep("travel", [traveller](Step& step) {
        if (step.phase++ == 0) traveller->emplace(step);
        return (*traveller)->playFrame(step);
    });
}
