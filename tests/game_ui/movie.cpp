/*
 * Plays a generated tone as a movie at several volume settings and compares the loudest sample
 * that the mixer puts out.
 */
#include "game_ui/skippable_movie.h"
#include "platform/media/mixer.h"
#include "resource/audio_manager.h"
#include "tests/ui/player.h"

#include <algorithm>
#include <cstdlib>

TEST_CASE_FIXTURE(Player, "a movie is a little softer than the player's music, and silent when muted") {
    const std::string tone = folder + "/tone.wav";
    REQUIRE(std::system(("ffmpeg -v error -f lavfi -i sine=d=1 -ac 2 " + tone).c_str()) == 0);
    int loudest = 0;
    Mixer::get()->setListener([&](const int16_t* samples, size_t frames) {
        // Samples come in stereo pairs, so there are two for each frame.
        loudest = std::max<int>(loudest, *std::max_element(samples, samples + frames * 2));
    });
    auto* audio = AudioManager::getInstance();
    const auto play = [&](float volume, bool muted) {
        audio->setBgmVolume(volume);
        audio->setMute(muted);
        loudest = 0;
        Node* movie = put(SkippableMovie::create(tone, "", [](Node*) {}));
        runFrames(10);
        movie->removeFromParent();
        runFrames(5);
        return loudest;
    };
    const int full = play(1, false);
    CHECK(full > 1000);
    CHECK(play(0.5f, false) == doctest::Approx(full / 2).epsilon(0.02));
    // A rounding remainder of 1 still counts as silence.
    CHECK(play(0, false) <= 1);
    CHECK(play(1, true) <= 1);
    audio->setMute(false);
    // The listener refers to the local loudest and must not outlast it.
    Mixer::get()->setListener(nullptr);
}
