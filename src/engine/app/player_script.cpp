/*
 * Reads a script of player steps into a flat list and plays it against the running game. After
 * load, each update calls the function of the current step once; the step stays current until that
 * function returns true or a failure ends the run. Step functions never block: they keep their
 * progress in the step's phase and seconds, and their touches wait in the Director for its next
 * frame. Steps, expectations, test scenes and text finders stand in tables shared by all runs, to
 * be filled before a step needs them.
 */
#include "engine/app/player_script.h"

#include "engine/app/application.h"
#include "engine/app/director.h"
#include "engine/app/on_screen.h"
#include "engine/base/log.h"
#include "engine/control/edit_box.h"
#include "engine/control/menu.h"
#include "engine/draw/image.h"
#include "engine/draw/renderer.h"
#include "engine/node/label.h"
#include "engine/node/scene.h"

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

using Step = PlayerScript::Step;

// ---- words ----------------------------------------------------------------------------------------

namespace {

std::vector<std::string> split(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

// Carriage returns go too, so scripts with Windows line ends read the same. Text of blanks alone
// gives "".
std::string trim(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

// The whole word has to be a number: "3" and "0.5" are, "3s" is not. The empty word needs its own
// test, as strtod stops at its end as well.
bool isNumber(const std::string& word) {
    char* end = nullptr;
    std::strtod(word.c_str(), &end);
    return !word.empty() && *end == '\0';
}

// Returns false so that a caller can log and fail in one statement.
bool complain(const std::string& what) {
    logLine("%s", what.c_str());
    return false;
}

// The first word and what follows it.
std::pair<std::string, std::string> splitFirst(const std::string& text) {
    // A single word has no blank after it: the minimum then cuts at the end, and the rest is "".
    const size_t end = std::min(text.find_first_of(" \t"), text.size());
    return {text.substr(0, end), trim(text.substr(end))};
}

} // namespace

// ---- what a player sees ---------------------------------------------------------------------------

namespace {

using OnScreen::canBePressed, OnScreen::isReadable, OnScreen::middleOf;

// A static inside the function exists from the first call on, so finders can be added even while
// other globals are being built. The other tables here work the same way.
std::vector<PlayerScript::TextFinder>& textFinders() {
    static std::vector<PlayerScript::TextFinder> finders;
    return finders;
}

// Added finders are asked first, in the order they were added; labels count only when none of them
// knows the text.
std::optional<Vec2> findTextPlace(const std::string& text) {
    for (const auto& find : textFinders()) {
        if (const auto place = find(text)) return place;
    }
    const Node* label = PlayerScript::findText(text);
    return label ? std::optional(middleOf(label)) : std::nullopt;
}

// The first match in drawing order. The walk can't be stopped, hence the test of found. The node
// has to be visible, but may lie outside the screen.
Node* findNode(const std::string& name) {
    Node* found = nullptr;
    OnScreen::forEachNode([&](Node* node) {
        if (!found && node->getName() == name) found = node;
    });
    return found;
}

} // namespace

Node* PlayerScript::findButton(const std::string& layerName, int n) {
    Node* found = nullptr;
    OnScreen::forEachNode([&](Node* node) {
        // n counts from 1 and must stay the last condition, so that only buttons that fit use it
        // up. With n = 2 the first one compares 2 and the second 1, which is the hit; further ones
        // compare 0 and less.
        if (node->getName() == layerName && canBePressed(node) && OnScreen::contains(node) && n-- == 1) found = node;
    });
    return found;
}

Node* PlayerScript::findText(const std::string& text) {
    Node* found = nullptr;
    OnScreen::forEachNode([&](Node* node) {
        const auto* label = dynamic_cast<Label*>(node);
        // Part of the label's text is enough, and a later match replaces an earlier one, so the
        // label furthest in front wins.
        if (label && label->getString().find(text) != std::string::npos && isReadable(label)) found = node;
    });
    return found;
}

void PlayerScript::addTextFinder(TextFinder find) { textFinders().push_back(std::move(find)); }

std::string PlayerScript::describeScreen() {
    const Scene* scene = Director::getInstance()->getRunningScene();
    std::string buttons, texts;
    OnScreen::forEachNode([&](Node* node) {
        if (canBePressed(node) && !node->getName().empty() && OnScreen::contains(node))
            buttons += " " + node->getName();
        const auto* label = dynamic_cast<Label*>(node);
        if (label && isReadable(label)) texts += " \"" + label->getString() + "\"";
    });
    return "scene: " + (scene ? scene->describe() : "none") + "\nbuttons:" + buttons + "\ntexts:" + texts;
}

// ---- steps ----------------------------------------------------------------------------------------

namespace {

constexpr double kPatience = 3; // game seconds until a button, a text or a text entry has to be there

Director* director() { return Director::getInstance(); }

// Always false, "not done yet", so a step can return it directly. The failure is set only once the
// patience is used up.
bool waitOrFail(Step& step, const std::string& failure) {
    if (step.seconds >= kPatience) step.failure = failure;
    return false;
}

// Between two scenes no touch counts: a player waits as well.
bool isHeldBack(Step& step) {
    // Only before the finger is down: a step that has begun must go on, or its finger would never
    // be lifted. Setting the seconds back keeps the fade from using up the patience.
    const bool waits = step.phase == 0 && director()->isInTransition();
    if (waits) step.seconds = 0;
    return waits;
}

// Takes "node NAME [N]", "text WORDS" or two coordinates. "node ok 2" is the second button named
// ok; after "text" all the rest is searched for, blanks included.
std::optional<Vec2> findTarget(const std::string& target) {
    Step step;
    step.words = split(target);
    const auto [kind, name] = splitFirst(target);
    if (kind == "text") return findTextPlace(name);
    if (kind != "node") return Vec2(step.number(0), step.number(1));
    const Node* button = PlayerScript::findButton(step.word(1), int(step.number(2, 1)));
    return button ? std::optional(middleOf(button)) : std::nullopt;
}

// Down in one frame, up in the next.
bool tapOnce(Step& step) {
    if (isHeldBack(step)) return false;
    if (step.phase > 0) {
        director()->touchUp(0);
        return true;
    }
    const std::optional<Vec2> place = findTarget(step.rest);
    if (!place) return waitOrFail(step, "there is nothing to tap");
    director()->touchDown(0, *place);
    ++step.phase;
    return false;
}

bool drag(Step& step) {
    if (isHeldBack(step)) return false;
    const Vec2 from(step.number(0), step.number(1)), to(step.number(2), step.number(3));
    const double duration = step.number(4, 0.3);
    // The down gets a frame of its own, and the moves start in the next one.
    if (step.phase++ == 0) {
        director()->touchDown(0, from);
        return false;
    }
    // With 0.5 seconds and frames of 0.25, the finger is halfway in the first frame after the down
    // and at the end in the second. A duration of 0 goes there in one move, without a division by
    // zero.
    const double part = duration > 0 ? std::min(1.0, step.seconds / duration) : 1;
    director()->touchMove(0, from + (to - from) * float(part));
    if (part < 1) return false;
    director()->touchUp(0, to);
    return true;
}

bool touch(Step& step) {
    // Scripts count fingers from 1, the Director from 0: finger 1 is the one that tap and drag
    // use.
    const int finger = int(step.number(0, 1)) - 1;
    const Vec2 place(step.number(2), step.number(3));
    if (step.word(1) == "down") {
        director()->touchDown(finger, place);
    } else if (step.word(1) == "move") {
        director()->touchMove(finger, place);
    } else if (step.word(1) == "up") {
        director()->touchUp(finger);
    } else {
        step.failure = "a finger goes down, moves or goes up";
    }
    // Also after a wrong word: update looks at the failure before it looks at the result.
    return true;
}

// Into the open text entry, as the keyboard's own events.
PlayerScript::StepFunction keyboard(std::function<void(TextInputReceiver*, const std::string&)> press) {
    return [press](Step& step) {
        TextInputReceiver* receiver = TextInputReceiver::getFocused();
        if (!receiver) return waitOrFail(step, "no text entry is open");
        press(receiver, step.rest);
        return true;
    };
}

PlayerScript::StepFunction once(std::function<void()> act) {
    return [act](Step&) {
        act();
        return true;
    };
}

using Expectations = std::map<std::string, std::function<bool(Step&)>>;

Expectations& expectations() {
    static Expectations kinds = {
        {"scene",
         [](Step& step) {
             const Scene* scene = director()->getRunningScene();
             return scene && scene->describe() == step.rest;
         }},
        {"text", [](Step& step) { return findTextPlace(step.rest).has_value(); }},
        {"node", [](Step& step) { return findNode(step.rest) != nullptr; }},
        {"gone", [](Step& step) { return findNode(step.rest) == nullptr; }},
        {"background", [](Step&) { return director()->isPaused(); }},
        {"foreground", [](Step&) { return !director()->isPaused(); }},
    };
    return kinds;
}

// Asks "KIND ... [SECONDS]", and fails the step when the seconds have passed.
bool isSo(const std::string& expectation, double limit, Step& step) {
    const auto [kind, rest] = splitFirst(expectation);
    const auto known = expectations().find(kind);
    if (known == expectations().end()) {
        step.failure = "nobody knows how to expect a \"" + kind + "\"";
        return false;
    }
    // The expectation works on a copy with its own words, so the step's text stays whole for the
    // next frame.
    Step asked = step;
    asked.rest = rest;
    asked.words = split(rest);
    // A number at the end is the limit, unless it is the only word. "text 5" looks for "5", but
    // "text Level 5" looks for "Level" within 5 seconds; for the text "Level 5" a limit has to
    // follow, as in "text Level 5 10".
    if (asked.words.size() > 1 && isNumber(asked.words.back())) {
        limit = asked.number(asked.words.size() - 1);
        asked.rest = trim(rest.substr(0, rest.size() - asked.words.back().size()));
        asked.words.pop_back();
    }
    if (known->second(asked)) return true;
    // The phase is handed back so that an expectation can count over several frames, and its own
    // failure comes before the one about time.
    step.phase = asked.phase;
    step.failure = asked.failure;
    if (step.seconds >= limit && step.failure.empty()) step.failure = formatText("not so within %g seconds", limit);
    return false;
}

bool expect(Step& step) { return isSo(step.rest, kPatience, step); }

// The step's phase counts the frames since the finger went down; at 0 it is ready for the next tap. Below 0 it
// counts the frames that are still to be waited out: a dialog takes touches a little longer than it is seen.
bool tapUntil(const std::string& target, const std::string& expectation, Step& step) {
    constexpr int kFramesPerTap = 9;
    constexpr double kUsualLimit = 30;
    constexpr int kFramesAfterGone = 3;
    // After "gone" the phase is set to -3, and the step is done three calls later, when it reaches
    // 0.
    if (step.phase < 0) return ++step.phase == 0;
    if (step.phase == 1) director()->touchUp(0);
    // Down in frame 0 sets the phase to 1, frame 1 lifts the finger, frames 2 to 7 only ask, and
    // in frame 8 the phase is back at 0 for the next tap.
    if (step.phase > 0) step.phase = (step.phase + 1) % kFramesPerTap;
    if (step.phase == 2) return false; // the tap has yet to be handed out

    // A fresh step each time, as the phase of this one counts the taps. An expectation that counts
    // in its phase therefore starts at 0 in every frame here.
    Step asking;
    asking.seconds = step.seconds;
    // Asked before any tap: if it is so from the start, nothing is tapped.
    if (isSo(expectation, kUsualLimit, asking)) {
        step.phase = expectation.starts_with("gone ") ? -kFramesAfterGone : 0;
        return step.phase == 0;
    }
    step.failure = asking.failure;
    if (step.phase > 0 || director()->isInTransition()) return false;
    // A missing target is no failure here, since it may still appear or have done its work; only
    // the limit of the expectation ends the waiting.
    if (const std::optional<Vec2> place = findTarget(target)) {
        director()->touchDown(0, *place);
        step.phase = 1;
    }
    return false;
}

bool tap(Step& step) {
    constexpr std::string_view kUntil = " until ";
    // Cut at the first " until ", so the target itself can't contain that word between blanks.
    // "tap node ok until gone dialog 10" gives the target "node ok" and the expectation "gone
    // dialog 10".
    const size_t until = step.rest.find(kUntil);
    if (until == std::string::npos) return tapOnce(step);
    return tapUntil(trim(step.rest.substr(0, until)), trim(step.rest.substr(until + kUntil.size())), step);
}

std::map<std::string, std::function<void()>>& testScenes() {
    static std::map<std::string, std::function<void()>> scenes;
    return scenes;
}

bool openTestScene(Step& step) {
    const auto known = testScenes().find(step.rest);
    if (known == testScenes().end()) {
        step.failure = "there is no test scene \"" + step.rest + "\"";
        return false;
    }
    known->second();
    return true;
}

// A function here returns true when its step is done, and is called again in the next update
// otherwise.
std::map<std::string, PlayerScript::StepFunction>& steps() {
    static std::map<std::string, PlayerScript::StepFunction> kinds = {
        {"open", openTestScene},
        {"tap", tap},
        {"drag", drag},
        {"touch", touch},
        {"wheel",
         [](Step& step) {
             director()->wheel(Vec2(step.number(0), step.number(1)), step.number(2));
             return true;
         }},
        {"type", keyboard([](TextInputReceiver* receiver, const std::string& text) { receiver->insertText(text); })},
        {"backspace", keyboard([](TextInputReceiver* receiver, const std::string&) { receiver->deleteBackward(); })},
        {"confirm", keyboard([](TextInputReceiver* receiver, const std::string&) { receiver->confirm(); })},
        {"cancel", keyboard([](TextInputReceiver* receiver, const std::string&) { receiver->cancel(); })},
        {"expect", expect},
        {"wait", [](Step& step) { return step.seconds >= step.number(0); }},
        {"background", once([] {
             if (auto* app = Application::getInstance()) app->applicationDidEnterBackground();
         })},
        {"foreground", once([] {
             if (auto* app = Application::getInstance()) app->applicationWillEnterForeground();
         })},
        {"back", once([] { director()->keyBack(); })},
        {"quit", once([] { director()->end(); })},
        {"kill", once([] { std::raise(SIGKILL); })},
    };
    return kinds;
}

} // namespace

double PlayerScript::Step::number(size_t index, double otherwise) const {
    return isNumber(word(index)) ? std::strtod(word(index).c_str(), nullptr) : otherwise;
}

std::string PlayerScript::Step::option(const std::string& name) const {
    for (const std::string& word : words) {
        // The "=" is compared too, so "size" doesn't find "sizes=3". The first match counts, and a
        // missing option looks the same as an empty one.
        if (word.compare(0, name.size() + 1, name + "=") == 0) return word.substr(name.size() + 1);
    }
    return "";
}

// A known name is replaced. "shot" can't be, as update handles it before it looks here.
void PlayerScript::addStep(const std::string& kind, StepFunction function) { steps()[kind] = std::move(function); }

bool PlayerScript::isSo(const std::string& expectation, double usualSeconds, Step& step) {
    return ::isSo(expectation, usualSeconds, step);
}

void PlayerScript::addExpectation(const std::string& kind, std::function<bool(Step&)> isSo) {
    expectations()[kind] = std::move(isSo);
}

void PlayerScript::addTestScene(const std::string& name, std::function<void()> open) {
    testScenes()[name] = std::move(open);
}

// ---- a run ----------------------------------------------------------------------------------------

struct PlayerScript::Impl {
    struct Line {
        std::string place; // file and line
        std::string text;
        std::string kind;
        // Keeps the progress of this line between updates.
        Step step;
    };
    std::vector<Line> lines;
    std::vector<std::string> allowedErrors;
    size_t current = 0;
    std::string shots = ".";
    std::string failure;

    bool read(const std::filesystem::path& file, int depth);
    void repeatSince(size_t first, int times);
    bool shoot(Step& step) const;
    std::string findContentError() const;
};

// `include FILE` and `repeat N` ... `end` are written out here: a run is a plain list of steps.
bool PlayerScript::Impl::read(const std::filesystem::path& file, int depth) {
    constexpr int kDeepestInclude = 8;
    std::ifstream stream(file);
    if (!stream) return complain("there is no player script " + file.string());
    // A file that includes itself would never end; the depth stops it, and also an honest chain of
    // more than eight includes.
    if (depth > kDeepestInclude) return complain(file.string() + " includes itself");
    // Kept per file: a repeat has to end in the file where it starts, but included steps inside it
    // are repeated too.
    std::vector<std::pair<size_t, int>> repeats; // the first step, and how often
    int number = 0;
    for (std::string text; std::getline(stream, text);) {
        // A "#" opens a comment only at the start of the line or after a blank, so "Level#1" stays
        // whole.
        const size_t comment = text[0] == '#' ? 0 : std::min(text.find(" #"), text.find("\t#"));
        Line line;
        line.place = file.string() + ":" + std::to_string(++number);
        line.text = trim(text.substr(0, comment));
        std::tie(line.kind, line.step.rest) = splitFirst(line.text);
        line.step.words = split(line.step.rest);
        if (line.kind == "include") {
            // The path is relative to the including file, and the steps land in the same list at
            // this spot.
            if (!read(file.parent_path() / line.step.rest, depth + 1)) return false;
        } else if (line.kind == "allow" && !line.step.rest.empty()) {
            // Collected while reading, so it holds for the whole run, wherever the line stands.
            allowedErrors.push_back(line.step.rest);
        } else if (line.kind == "repeat") {
            repeats.emplace_back(lines.size(), int(line.step.number(0)));
        } else if (line.kind == "end" && !repeats.empty()) {
            // The innermost repeat closes first, and the outer one then copies its written-out
            // steps: one step inside repeat 3 inside repeat 2 becomes 6.
            repeatSince(repeats.back().first, repeats.back().second);
            repeats.pop_back();
        } else if (!line.kind.empty()) {
            // An "end" without a repeat and an "allow" without words land here too, and fail as
            // unknown steps when reached, unless someone has added them.
            lines.push_back(std::move(line));
        }
    }
    return repeats.empty() || complain(file.string() + ": a repeat has no end");
}

void PlayerScript::Impl::repeatSince(size_t first, int times) {
    // Copied before the list is cut, since inserting a vector's own elements into it is not
    // allowed. With 0 times the steps vanish.
    const std::vector<Line> round(lines.begin() + first, lines.end());
    lines.resize(first);
    for (int i = 0; i < times; ++i) lines.insert(lines.end(), round.begin(), round.end());
}

bool PlayerScript::Impl::shoot(Step& step) const {
    // Earlier frames may have passed undrawn, so the current state is drawn before it is captured.
    director()->drawFrame();
    Image* picture = director()->getRenderer()->capture();
    std::error_code error;
    // The error is not looked at: without a folder the saving fails, and that is reported.
    std::filesystem::create_directories(shots, error);
    if (picture && picture->saveAsPng(shots + "/" + step.rest + ".png")) return true;
    step.failure = "the picture could not be taken or saved";
    return false;
}

// The first one since the last frame that the script doesn't allow, or "".
std::string PlayerScript::Impl::findContentError() const {
    for (const std::string& error : takeContentErrors()) {
        const auto fits = [&](const std::string& words) { return error.find(words) != std::string::npos; };
        if (std::none_of(allowedErrors.begin(), allowedErrors.end(), fits)) return error;
    }
    return "";
}

// Errors from before the run are dropped, so that they don't fail its first step.
PlayerScript::PlayerScript() : impl_(std::make_unique<Impl>()) { takeContentErrors(); }
PlayerScript::~PlayerScript() = default;

bool PlayerScript::load(const std::string& file) { return impl_->read(file, 0); }

void PlayerScript::setShotsFolder(const std::string& folder) { impl_->shots = folder; }

void PlayerScript::update(double dt) {
    if (isOver()) return;
    // References into the list, not copies: what the step notes in its phase and seconds has to
    // last until the next update.
    auto& [place, text, kind, step] = impl_->lines[impl_->current];
    step.folder = impl_->shots;
    bool isDone = false;
    // Looked at before the step is called, so an error ends the run even where the step would have
    // passed.
    if (const std::string error = impl_->findContentError(); !error.empty()) {
        step.failure = "the game has logged: " + error;
    } else if (kind == "shot") {
        isDone = impl_->shoot(step);
    } else if (const auto known = steps().find(kind); known != steps().end()) {
        isDone = known->second(step);
    } else {
        step.failure = "there is no step \"" + kind + "\"";
    }
    if (!step.failure.empty()) {
        // A failure goes before "done", and current stays on the failed line.
        impl_->failure = place + ": " + text + "\n" + step.failure + "\n" + describeScreen();
        Step picture;
        picture.rest = "failure";
        // Only with a renderer and a folder of its own. Whether this picture succeeds changes
        // nothing about the failure.
        if (director()->getRenderer() && impl_->shots != ".") impl_->shoot(picture);
    } else if (isDone) {
        ++impl_->current;
    }
    // After a finished step this still adds to the old line, so the next one starts at 0 seconds.
    step.seconds += dt;
}

bool PlayerScript::isOver() const { return !impl_->failure.empty() || impl_->current >= impl_->lines.size(); }

// A script without steps has passed at once.
bool PlayerScript::hasPassed() const { return impl_->failure.empty() && impl_->current >= impl_->lines.size(); }

std::string PlayerScript::getPlace() const { return isOver() ? "" : impl_->lines[impl_->current].place; }

const std::string& PlayerScript::getFailure() const { return impl_->failure; }
