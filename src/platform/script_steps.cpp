#include "engine/app/director.h"
#include "engine/app/player_script.h"
#include "engine/base/clock.h"
#include "engine/control/edit_box.h"
#include "engine/files/files.h"
#include "engine/node/label.h"
#include "engine/node/scene.h"
#include "platform/media/media_context.h"
#include "platform/media/movie.h"
#include "platform/media/recording.h"
#include "platform/media/sound.h"
#include "platform/platform.h"
#include "platform/services/publisher_sdk.h"
#include "platform/services/text_dialog.h"

#include <sys/resource.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <map>

using Step = PlayerScript::Step;

namespace {
// A sound may have been asked for while an earlier step was still waiting for its screen.
constexpr int64_t kJustPlayed = 5'000'000;
constexpr double kPatience = 3; // game seconds until a text entry has to be there

// phone purchase error=0 delay=2: the next answer of the publisher SDK or the store.
bool answerOfPhone(Step& step) {
    const std::string error = step.option("error"), delay = step.option("delay");
    const int64_t result = error.empty() ? 1 : std::strtoll(error.c_str(), nullptr, 0);
    if (!PublisherSdk::scriptAnswer(step.word(0), result, std::atof(delay.c_str())))
        step.failure = "the phone is never asked for \"" + step.word(0) + "\"";
    return true;
}

// clock +90m, or clock 2026-01-02T05:00:00. Sounds and movies go on where they are.
bool moveClock(Step& step) {
    static const std::map<std::string, double> kUnits = {{"s", 1}, {"m", 60}, {"h", 3600}, {"d", 86400}};
    int64_t time = Clock::parse(step.rest);
    if (step.rest.starts_with('+')) {
        char* unit = nullptr;
        const double amount = std::strtod(step.rest.c_str(), &unit);
        time = kUnits.contains(unit) ? Clock::micros() + int64_t(amount * kUnits.at(unit) * 1e6) : 0;
    }
    if (time == 0) {
        step.failure = "the clock moves by +30s, +5m, +2h or +1d, or to 2026-01-02T05:00:00";
        return false;
    }
    MediaContext::skip(time - Clock::micros());
    Clock::isStepped() ? Clock::startFrom(time) : Clock::runFrom(time);
    return true;
}

// record home: what is heard from now on goes to home.wav beside the pictures, until the next `record`.
bool record(Step& step) {
    static std::unique_ptr<Recording> recording;
    recording = nullptr; // one ends before the next begins
    if (!step.rest.empty()) recording = std::make_unique<Recording>(step.folder + "/" + step.rest + ".wav");
    return true;
}

// disk full: no file grows any more, except small ones, in which the accounts of the server in this program fit.
// And then: disk free.
bool fillDisk(Step& step) {
    constexpr rlim_t kSmall = 1 << 20;
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit size{};
    getrlimit(RLIMIT_FSIZE, &size);
    size.rlim_cur = step.word(0) == "full" ? std::min(kSmall, size.rlim_max) : size.rlim_max;
    setrlimit(RLIMIT_FSIZE, &size);
    return true;
}

// expect sound ruvo_ui_0003 2
bool isCuePlayed(Step& step) {
    const int64_t began = Clock::micros() - int64_t(step.seconds * 1e6);
    return Sound::countAskedCue(step.word(0), began - kJustPlayed);
}

// expect ended kid_0001 5: a sound that was played and is over, as its event told. Before that it is `sounding`.
bool isCue(const Step& step, bool ended) {
    const auto cues = Sound::getAskedCues();
    const auto last = std::find_if(cues.rbegin(), cues.rend(), [&](auto& cue) { return cue.name == step.word(0); });
    return last != cues.rend() && last->id != Sound::kNoPlayback && last->ended == ended;
}

// expect movie playing 5: or paused, over
bool isMovie(Step& step) {
    const mana::Player* player = mana::Player::getLatest();
    const int status = player ? player->getStatus() : mana::Player::kStopped;
    const bool isOver = status == mana::Player::kStopped || status == mana::Player::kPlayEnd;
    if (step.word(0) == "over") return isOver;
    return !isOver && player->isPaused() == (step.word(0) == "paused");
}

// Null while it is worth waiting for, and when the step has failed.
TextInputReceiver* findKeyboard(Step& step) {
    TextInputReceiver* receiver = TextInputReceiver::getFocused();
    if (!receiver && step.seconds >= kPatience) step.failure = "no text entry is open";
    return receiver;
}

// compose みれ: what an input method shows before it settles the text.
bool compose(Step& step) {
    TextInputReceiver* receiver = findKeyboard(step);
    if (receiver) receiver->setComposition(step.rest);
    return receiver;
}

// What a player carries from one device to another lies beside their data folders.
std::string slipOfPaper() {
    return (std::filesystem::path(Files::get().getWritablePath()) / "../../zelkora-note.txt").lexically_normal();
}

const Node* findNamed(const Node* node, const std::string& name) {
    if (node->getName() == name) return node;
    for (const auto& child : node->getChildren()) {
        if (const Node* found = findNamed(child, name)) return found;
    }
    return nullptr;
}

// note コード：  writes down what follows these words in a text on the screen; note node NAME, the label of that name.
bool note(Step& step) {
    const bool isNamed = step.word(0) == "node";
    const std::string before = isNamed ? "" : step.rest;
    const auto* label = dynamic_cast<const Label*>(
        isNamed ? findNamed(Director::getInstance()->getRunningScene(), step.word(1)) : PlayerScript::findText(before));
    if (!label) {
        step.failure = "there is no such text";
        return false;
    }
    const std::string& text = label->getString();
    const std::string noted = text.substr(text.find(before) + before.size());
    if (!Files::get().write(slipOfPaper(), noted)) step.failure = "the note could not be written";
    return true;
}

// recall: types what was noted last, on whichever device.
bool recall(Step& step) {
    const ByteBuffer noted = Files::get().read(slipOfPaper());
    TextInputReceiver* receiver = findKeyboard(step);
    if (noted.isNull()) step.failure = "nothing has been noted";
    else if (receiver) receiver->insertText(std::string(noted.text()));
    return receiver;
}

// In a text of several lines the return key begins a new one; a script's `confirm` ends either kind.
bool answerText(Step& step, bool confirm) {
    TextInputReceiver* receiver = findKeyboard(step);
    if (!receiver) return false;
    if (isXEditTextDialogOpen()) answerXEditTextDialog(confirm);
    else confirm ? receiver->confirm() : receiver->cancel();
    return true;
}
} // namespace

void Platform::addScriptSteps() {
    PlayerScript::addStep("phone", answerOfPhone);
    PlayerScript::addStep("clock", moveClock);
    PlayerScript::addStep("record", record);
    PlayerScript::addStep("disk", fillDisk);
    PlayerScript::addStep("compose", compose);
    PlayerScript::addStep("note", note);
    PlayerScript::addStep("recall", recall);
    PlayerScript::addStep("confirm", [](Step& step) { return answerText(step, true); });
    PlayerScript::addStep("cancel", [](Step& step) { return answerText(step, false); });
    PlayerScript::addExpectation("sound", isCuePlayed);
    PlayerScript::addExpectation("sounding", [](Step& step) { return isCue(step, false); });
    PlayerScript::addExpectation("ended", [](Step& step) { return isCue(step, true); });
    PlayerScript::addExpectation("movie", isMovie);
}
