/*
 * Turns the numbers of music and effects into cue names, and picks the voice for the two opening
 * calls. The name tables are built on first use and handed out by reference, so a caller gets an
 * entry that stays in place. getTovarilCall chooses a speaker and getTitleCall uses that same one,
 * so the logo's call has to come first for the voices to match.
 */
#include "resource/audio_resource.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"

#include <array>

namespace {

const std::string kNoCue;
constexpr int kSpeakers = 8;

std::array<std::string, BGM_LAST + 1> makeMusicNames() {
    std::array<std::string, BGM_LAST + 1> names;
    for (int n = 1; n <= BGM_LAST; ++n) names[n] = formatText("ruvo_bgm_%04d", n);
    return names;
}

// Three cues have two forms each, so that numbers and cue names drift apart.
std::array<std::string, SE_LAST + 1> makeEffectNames() {
    std::array<std::string, SE_LAST + 1> names;
    int type = 1;
    for (int cue = 1; type <= SE_LAST; ++cue) {
        const std::string name = formatText("ruvo_ui_%04d", cue);
        // SE 20 and 21 become ruvo_ui_0020_a and _b, SE 22 becomes ruvo_ui_0021. SE_LAST must not
        // be the first of a pair, or the second would be written past the array.
        if (cue == 20 || cue == 24 || cue == 52) {
            names[type++] = name + "_a";
            names[type++] = name + "_b";
        } else {
            names[type++] = name;
        }
    }
    return names;
}

struct Calls {
    std::array<std::string, kSpeakers> logo, title;
    int speaker = 0;

    Calls() {
        constexpr char kInitials[] = "cgimnrtv";
        for (int i = 0; i < kSpeakers; ++i) {
            logo[i] = formatText("tit_01_01_%c_001", kInitials[i]);
            title[i] = formatText("tit_01_01_%c_002", kInitials[i]);
        }
    }
    void pickSpeaker() { speaker = static_cast<int>(Chance::lrand48() % kSpeakers); }
};

Calls& calls() {
    static Calls all;
    return all;
}

} // namespace

const std::string& AudioResource::getBgmResourcePath(int type) {
    static const auto kNames = makeMusicNames();
    return type >= 0 && type <= BGM_LAST ? kNames[type] : kNoCue;
}

const std::string& AudioResource::getSeResourcePath(int type) {
    static const auto kNames = makeEffectNames();
    return type >= 0 && type <= SE_LAST ? kNames[type] : kNoCue;
}

const std::string& AudioResource::getTovarilCall() {
    calls().pickSpeaker();
    return calls().logo[calls().speaker];
}

const std::string& AudioResource::getTitleCall() {
    const std::string& call = calls().title[calls().speaker];
    // The next speaker is drawn after the name is taken, for a title that comes without a logo
    // call.
    calls().pickSpeaker();
    return call;
}
