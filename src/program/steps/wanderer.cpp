/*
 * Plays the game at random for a script step and fails the step when the screen stops changing. In
 * a frame with no gesture running, playFrame takes a new Sight, compares its summary with the last
 * one, then types into a focused text field or draws a deed by weight. Deeds pick their targets
 * from that same Sight, note themselves in deeds_ for the failure message, and leave movements
 * over several frames to fingers_. The draws come from one seeded generator, so a seed repeats
 * them as long as the game shows the same screens.
 */
#include "program/steps/wanderer.h"

#include "app/base_scene.h"
#include "caravan/visitors/visitor.h"
#include "engine/app/application.h"
#include "engine/app/on_screen.h"
#include "engine/app/player_script.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/engine.h"
#include "platform/services/text_dialog.h"
#include "program/steps/fingers.h"
#include "program/steps/sight.h"
#include "ui/list/x_scroll_view.h"

#include <algorithm>
#include <map>
#include <memory>
#include <random>

namespace {

using ChangeNextAnswer = std::function<void(const std::string&)>;

constexpr double kStuckAfter = 30;         // seconds
constexpr double kStuckAmongVisitors = 60; // a lesson may wait until some of them are served
constexpr size_t kRememberedDeeds = 30;

constexpr const char* kServerFaults[] = {
    "status=500", "retCode=100 retMsg=\"うけつけられませんでした。\"", "close", "cut", "broken", "delay=1", "delay=4",
    "delay=0.1 times=30", // a distant server
};

// Visitors and the mascot talk on, whether the player can do anything or not.
bool isInBubble(const Node* node) {
    for (; node; node = node->getParent()) {
        if (node->getName() == "bubble") return true;
    }
    return false;
}

// What changes by itself is no way on: talk, and the numbers of a running clock.
std::string summarize(const Sight& sight) {
    std::string summary = sight.scene;
    for (const Sight::Button& button : sight.buttons) summary += button.name;
    for (Node* node : sight.nodes) {
        const auto* label = dynamic_cast<Label*>(node);
        if (label && OnScreen::isReadable(label) && !isInBubble(label)) summary += label->getString();
    }
    // Digits go byte by byte, which leaves Japanese text whole, as no byte of a multi-byte UTF-8
    // character lies between '0' and '9'. "Lv 12" and "Lv 13" become the same, so a screen on
    // which just a number counts up is taken for unchanged.
    std::erase_if(summary, [](char letter) { return letter >= '0' && letter <= '9'; });
    return summary;
}

class Wanderer {
public:
    Wanderer(uint32_t seed, ChangeNextAnswer changeNextAnswer)
        : chance_(seed), changeNextAnswer_(std::move(changeNextAnswer)) {}

    bool playFrame(PlayerScript::Step& step) {
        // Comes before the check of time, so the step can't end in the middle of a gesture or
        // while leaveForAWhile has the game in the background.
        if (fingers_.isBusy()) return fingers_.playFrame(), false;
        // `wander 60` ends at 60 seconds on a main screen; elsewhere it plays on until one
        // appears, or until 120.
        if (step.seconds >= step.number(0) * (BaseScene::getRunningBaseScene() ? 1 : 2)) return true;
        now_ = step.seconds;
        sight_ = Sight::look();
        if (isStuck()) return step.failure = "the screen offers no way on after:" + listDeeds(), false;
        if (TextInputReceiver* keyboard = TextInputReceiver::getFocused()) type(keyboard);
        else (this->*chooseDeed())();
        // One time in four the pause is 0 to 2, so that a deed may fall into what the last one set
        // off; otherwise it is 5 to 24.
        fingers_.rest(below(4) == 0 ? below(3) : 5 + below(20));
        return false;
    }

private:
    using Deed = void (Wanderer::*)();

    Deed chooseDeed() {
        static constexpr std::pair<Deed, int> kPercents[] = {
            {&Wanderer::press, 50},       {&Wanderer::tapAnywhere, 16},   {&Wanderer::dragList, 8},
            {&Wanderer::drag, 6},         {&Wanderer::pressTwice, 7},     {&Wanderer::pressTwoAtOnce, 5},
            {&Wanderer::upsetServer, 3},  {&Wanderer::pinch, 2},          {&Wanderer::turnWheel, 1},
            {&Wanderer::holdAnywhere, 1}, {&Wanderer::leaveForAWhile, 1},
        };
        if (sight_.findNode<CaravanVisitor>() && below(2) == 0) return &Wanderer::sweepOverVisitor;
        int roll = below(100);
        // The percents add up to 100. A roll of 70 leaves 20 after press, 4 after tapAnywhere and
        // -4 after dragList, which is chosen. A change to one weight must be balanced by another:
        // a sum below 100 gives the rest to press, one above it cuts off the last deeds.
        for (const auto& [deed, percent] : kPercents) {
            if ((roll -= percent) < 0) return deed;
        }
        return &Wanderer::press;
    }

    // ---- deeds ----------------------------------------------------------------------------------

    void press() { fingers_.tap(chooseButton("press")); }

    void pressTwice() {
        const Vec2 place = chooseButton("press twice");
        fingers_.tap(place);
        fingers_.rest(below(8));
        fingers_.tap(place);
    }

    void pressTwoAtOnce() {
        const Vec2 first = chooseButton("one finger on");
        fingers_.tapWithTwo(first, chooseButton("the other on"));
    }

    void tapAnywhere() { fingers_.tap(choosePlace("tap")); }

    void holdAnywhere() { fingers_.hold(choosePlace("hold"), 40); }

    void drag() {
        const Vec2 from = choosePlace("drag from");
        fingers_.drag(from, choosePlace("to"), 3 + below(10));
    }

    void dragList() {
        const Node* list = chooseNode<ScrollView, XScrollView>();
        if (!list) return drag();
        Vec2 from = anywhere();
        // After 20 further tries the last point is used all the same, so a list that is nearly
        // covered can't hold up the frame.
        for (int tries = 20; tries > 0 && !list->showsChildrenAt(from); --tries) from = anywhere();
        remember(formatText("drag the list from %.0f %.0f", from.x, from.y));
        fingers_.drag(from, choosePlace("to"), 3 + below(10));
    }

    void sweepOverVisitor() {
        // Needs a visitor in sight_, or chooseNode returns null. chooseDeed sees to that, and
        // sight_ isn't renewed between the two.
        const Vec2 legs = chooseNode<CaravanVisitor>()->getPosition() - Vec2(0, 40);
        const Vec2 reach(20 + below(200), 0);
        remember(formatText("sweep over %.0f %.0f", legs.x, legs.y));
        fingers_.drag(legs - reach, legs + reach, 10);
    }

    void pinch() {
        const float from = 60 + below(200), to = 60 + below(200);
        fingers_.pinch(choosePlace("pinch at"), from, to);
    }

    void turnWheel() {
        const Vec2 place = choosePlace("turn the wheel at");
        Director::getInstance()->wheel(place, 5 - below(11));
    }

    void leaveForAWhile() {
        remember("background");
        fingers_.then([] { Application::getInstance()->applicationDidEnterBackground(); });
        fingers_.rest(below(90));
        fingers_.then([] { Application::getInstance()->applicationWillEnterForeground(); });
    }

    void upsetServer() {
        const char* fault = kServerFaults[below(std::size(kServerFaults))];
        remember(std::string("server ") + fault);
        changeNextAnswer_(fault);
    }

    void type(TextInputReceiver* keyboard) {
        const bool confirms = below(4) > 0;
        remember(confirms ? "type and confirm" : "type and cancel");
        keyboard->insertText(below(2) ? "ミレ" : "12%s'");
        if (isXEditTextDialogOpen()) answerXEditTextDialog(confirms);
        else confirms ? keyboard->confirm() : keyboard->cancel();
    }

    // ---- choosing -------------------------------------------------------------------------------

    int below(size_t limit) { return int(chance_() % limit); }

    Vec2 anywhere() {
        const Size screen = Director::getInstance()->getWinSize();
        const float x = below(screen.width), y = below(screen.height);
        return Vec2(x, y);
    }

    Vec2 choosePlace(const char* deed) {
        const Vec2 place = anywhere();
        remember(formatText("%s %g %g", deed, place.x, place.y));
        return place;
    }

    // Null when there is none of these kinds.
    template <class... Kinds>
    const Node* chooseNode() {
        std::vector<Node*> nodes = sight_.nodes;
        std::erase_if(nodes, [](Node* node) { return !(dynamic_cast<Kinds*>(node) || ...); });
        return nodes.empty() ? nullptr : nodes[below(nodes.size())];
    }

    // Of three, the one that was pressed least: otherwise the bars' buttons would keep it from every page's end.
    Vec2 chooseButton(const char* deed) {
        if (sight_.buttons.empty()) return choosePlace(deed);
        const auto presses = [this](const Sight::Button* button) -> int& {
            return presses_[{button->name, sight_.buttons.size()}];
        };
        const auto any = [this] { return &sight_.buttons[below(sight_.buttons.size())]; };
        // With counts of 5, 0 and 2 the second is pressed and then counts 1. A button not met
        // before counts 0. The three draws may hit the same button; on equal counts the first
        // drawn wins.
        const Sight::Button* button = std::ranges::min({any(), any(), any()}, {}, presses);
        ++presses(button);
        remember(formatText("%s %s (%.0f %.0f)", deed, button->name.c_str(), button->place.x, button->place.y));
        return button->place;
    }

    // ---- watching -------------------------------------------------------------------------------

    bool isStuck() {
        const std::string summary = summarize(sight_);
        // Stores the new summary and compares the old one in one go. Time is counted from the last
        // change: 40 seconds without one pass while a visitor is in sight, but mean stuck as soon
        // as none is.
        if (std::exchange(lastSummary_, summary) != summary) {
            changedAt_ = now_;
            deedsSinceChange_ = 0;
        }
        return now_ - changedAt_ > (sight_.findNode<CaravanVisitor>() ? kStuckAmongVisitors : kStuckAfter);
    }

    // Of a screen that doesn't change, only the first few: what led there matters.
    void remember(const std::string& deed) {
        const std::string line = formatText("%7.2f %s: %s", now_, sight_.scene.c_str(), deed.c_str());
        logDebug("wander %s", line.c_str());
        // 30 / 5 = 6 deeds are kept after a change, so a full list of 30 reaches back over several
        // screens, however long the last one stood still. Later deeds still go to the log.
        if (++deedsSinceChange_ > kRememberedDeeds / 5) return;
        deeds_.push_back(line);
        if (deeds_.size() > kRememberedDeeds) deeds_.pop_front();
    }

    std::string listDeeds() const {
        std::string list;
        for (const std::string& deed : deeds_) list += "\n" + deed;
        return list;
    }

    std::mt19937 chance_;
    ChangeNextAnswer changeNextAnswer_;
    Fingers fingers_;
    Sight sight_;
    // By the button's name and the number of buttons around: every page has a close button of the same name.
    std::map<std::pair<std::string, size_t>, int> presses_;
    std::deque<std::string> deeds_;
    size_t deedsSinceChange_ = 0;
    std::string lastSummary_;
    double now_ = 0, changedAt_ = 0;
};

} // namespace

void addWanderStep(ChangeNextAnswer changeNextAnswer) {
    // Shared, because the step's function outlives this call; empty until the step first runs.
    const auto wanderer = std::make_shared<std::optional<Wanderer>>();
    PlayerScript::addStep("wander", [=](PlayerScript::Step& step) {
        if (step.phase++ == 0) {
            const std::string seed = step.option("seed");
            // Built anew when a step begins, so a second `wander` starts without the first one's
            // deeds and counts of presses. A seed that isn't a number becomes 0 through atol.
            wanderer->emplace(seed.empty() ? Chance::lrand48() : std::atol(seed.c_str()), changeNextAnswer);
        }
        return (*wanderer)->playFrame(step);
    });
}
