#include "engine/app/player_script.h"
#include "engine/base/clock.h"
#include "engine/control/edit_box.h"
#include "platform/movie.h"
#include "platform/phone.h"
#include "platform/platform.h"
#include "platform/publisher_sdk.h"
#include "platform/sound.h"
#include "platform/text_dialog.h"

#include <algorithm>
#include <cstdlib>

using Step = PlayerScript::Step;

namespace {
// A sound may have been asked for while an earlier step was still waiting for its screen.
constexpr int64_t kJustPlayed = 5'000'000;

// phone purchase error=0 delay=2: the next answer of the publisher SDK or the store.
bool answerOfPhone(Step& step) {
    const std::string error = step.option("error"), delay = step.option("delay");
    PublisherSdk::scriptAnswer(step.word(0), error.empty() ? 1 : std::strtoll(error.c_str(), nullptr, 0),
                               std::atof(delay.c_str()));
    return true;
}

// expect sound ruvo_ui_0003 2
bool isCuePlayed(Step& step) {
    const int64_t began = Clock::micros() - int64_t(step.seconds * 1e6);
    return Sound::countAskedCue(step.word(0), began - kJustPlayed);
}

// expect ended kid_0001 5: a sound that was played and is over, as its event told.
bool isCueOver(Step& step) {
    const auto cues = Sound::getAskedCues();
    const auto last = std::find_if(cues.rbegin(), cues.rend(), [&](auto& cue) { return cue.name == step.word(0); });
    return last != cues.rend() && last->ended;
}

// expect movie playing 5: or paused, over
bool isMovie(Step& step) {
    const mana::Player* player = mana::Player::getLatest();
    const int status = player ? player->getStatus() : mana::Player::kStopped;
    const bool isOver = status == mana::Player::kStopped || status == mana::Player::kPlayEnd;
    if (step.word(0) == "over") return isOver;
    return !isOver && player->isPaused() == (step.word(0) == "paused");
}

// compose みれ: what an input method shows before it settles the text.
bool compose(Step& step) {
    TextInputReceiver* receiver = TextInputReceiver::getFocused();
    if (!receiver) step.failure = "no text entry is open";
    else receiver->setComposition(step.rest);
    return receiver;
}

// In a text of several lines the return key begins a new one; a script's `confirm` ends either kind.
bool answerText(Step& step, bool confirm) {
    TextInputReceiver* receiver = TextInputReceiver::getFocused();
    if (isXEditTextDialogOpen()) {
        answerXEditTextDialog(confirm);
    } else if (!receiver) {
        step.failure = "no text entry is open";
    } else {
        confirm ? receiver->confirm() : receiver->cancel();
    }
    return step.failure.empty();
}
} // namespace

void Platform::addScriptSteps() {
    PlayerScript::addStep("phone", answerOfPhone);
    PlayerScript::addStep("compose", compose);
    PlayerScript::addStep("confirm", [](Step& step) { return answerText(step, true); });
    PlayerScript::addStep("cancel", [](Step& step) { return answerText(step, false); });
    PlayerScript::addExpectation("sound", isCuePlayed);
    PlayerScript::addExpectation("ended", isCueOver);
    PlayerScript::addExpectation("movie", isMovie);
}
