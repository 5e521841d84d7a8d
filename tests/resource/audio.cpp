/*
 * Tests AudioManager by what it asks of Sound and by what the Mixer renders. Listener brings the
 * audio to a known state, unmuted and at 0.7, and then empties the list of asked cues, so that its
 * length counts the playbacks a test has caused. runFrames and runSeconds move the game on, and
 * fades and ends of sounds show after them. Loudness is compared between equal stretches of the
 * same music, never taken as an absolute figure.
 */
#include "engine/engine.h"
#include "platform/media/mixer.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "resource/resource_handler.h"
#include "tests/platform/fixtures.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <cmath>

namespace {

struct Listener : TestGame {
    Listener() {
        audio->loadAudioCpk();
        audio->setMute(false);
        audio->setVolume(0.7f);
        // Must come last, so that nothing asked for during the setup is counted by started.
        Sound::forgetAskedCues();
    }
    ~Listener() { audio->stopAll(), runFrames(); }

    // Counts requests, also those for unknown cues that never sounded.
    static size_t started() { return Sound::getAskedCues().size(); }
    static bool isLastOver() { return Sound::getStatus(Sound::getAskedCues().back().id) == Sound::kRemoved; }
    int framesUntilSilent(int slot) {
        // Gives up after 200 frames, so music that never ends fails the test instead of hanging
        // it.
        int frames = 0;
        for (; audio->isPlayBgm(slot) && frames < 200; ++frames) runFrames();
        return frames;
    }

    void startMusic(float volume) {
        // Without the stop, playBgm would let music that is already playing go on, and the
        // measured second would be another one.
        audio->stopBgm(0);
        audio->setBgmVolume(volume);
        audio->playBgm(BGM_MAIN, true, 0);
    }
    // How loud the fourth second of the music is at the usual volume.
    double loudness() {
        // Three seconds take the music past its fade-in, so what is measured is its full volume.
        // It has to follow startMusic directly, or a different part of the piece is compared.
        runSeconds(3);
        audio->setBgmVolume(0.7f);
        return loudnessOfNextSecond();
    }
    double loudnessOfNextSecond() {
        double power = 0;
        Mixer::get()->setListener([&](const int16_t* samples, size_t frames) {
            // The root of the summed squares grows in step with the volume. It isn't divided by
            // the number of samples, so only stretches of equal length can be compared.
            for (size_t i = 0; i < frames * 2; ++i) power += samples[i] * samples[i];
        });
        runSeconds(1);
        // The listener refers to the local power, so it must be taken off before the function
        // returns.
        Mixer::get()->setListener(nullptr);
        return std::sqrt(power);
    }

    AudioManager* const audio = AudioManager::getInstance();
};

} // namespace

TEST_CASE("cues by number") {
    // Two effects that share a number as _a and _b take two types, so numbers fall behind the
    // types: 22 gives 0021, 53 gives 0051, 66 gives 0063. Types outside the range, such as 0 and
    // 67, give an empty name.
    const std::pair<int, std::string> effects[] = {
        {-1, ""},
        {0, ""},
        {19, "ruvo_ui_0019"},
        {21, "ruvo_ui_0020_b"},
        {22, "ruvo_ui_0021"},
        {25, "ruvo_ui_0024_a"},
        {53, "ruvo_ui_0051"},
        {55, "ruvo_ui_0052_b"},
        {66, "ruvo_ui_0063"},
        {67, ""},
    };
    for (const auto& [type, cue] : effects) CHECK(AudioResource::getSeResourcePath(type) == cue);
    CHECK(AudioResource::getBgmResourcePath(36) == "ruvo_bgm_0036");
    CHECK(AudioResource::getBgmResourcePath(37) == "");
    // Both calls must belong together: the same name, but with 2 as its last character. One round
    // could match by luck, hence ten.
    for (int i = 0; i < 10; ++i) {
        const std::string logo = AudioResource::getTovarilCall();
        CHECK(AudioResource::getTitleCall() == logo.substr(0, logo.size() - 1) + "2");
    }
}

TEST_CASE_FIXTURE(Listener, "music goes on when it is asked for again, and gives way to another") {
    audio->playBgm(BGM_MAIN, true, 0);
    const PlaybackId first = Sound::getAskedCues().back().id;
    audio->playBgm(BGM_MAIN, true, 0);
    // Starts a fade-out that the next playBgm has to call off; otherwise the first playback would
    // be over within the 4 s.
    audio->setBgmFadeOut(0, 0);
    audio->playBgm(BGM_MAIN, false, 0);
    audio->playBgm(BGM_PACKING, false, 1);
    runSeconds(4);
    // One playback for each slot: the repeated requests for BGM_MAIN started nothing new.
    CHECK(started() == 2);
    CHECK(Sound::getStatus(first) == Sound::kPlaying);
    audio->playBgm(BGM_SHOP, false, 0);
    runFrames(2);
    CHECK(Sound::getStatus(first) == Sound::kRemoved);
    CHECK(audio->isPlayBgm(1));
}

TEST_CASE_FIXTURE(Listener, "music fades by a hundredth a frame, whatever the seconds") {
    const struct {
        bool mute;
        // At 0.01 a frame, 30 frames of fading in reach 0.3 and take 30 to fade out. After 90 the
        // music stands at its full 0.7 and needs about 70. Muted music takes that long even when
        // it began 5 frames ago.
        int framesOfFadeIn, framesOfFadeOut;
    } cases[] = {{false, 30, 30}, {false, 69, 69}, {false, 90, 71}, {true, 5, 71}};
    for (const auto& [mute, framesOfFadeIn, framesOfFadeOut] : cases) {
        audio->setMute(mute);
        audio->playBgm(BGM_MAIN, true, 0);
        runFrames(framesOfFadeIn);
        // A tenth of a second would be over in a few frames, but the length asked for doesn't
        // change the pace.
        audio->setBgmFadeOut(0, 0.1f);
        CHECK(std::abs(framesUntilSilent(0) - framesOfFadeOut) <= 1);
        runFrames(2);
        CHECK(isLastOver());
    }
}

TEST_CASE_FIXTURE(Listener, "music is as loud as the player wants it, whatever it began under") {
    startMusic(0.7f);
    const double usual = loudness();
    const auto isUsual = doctest::Approx(usual).epsilon(0.05);
    // Begins almost silent, and loudness then raises the volume to 0.7: the music must not stay at
    // the level it started with.
    startMusic(0.05f);
    CHECK(loudness() == isUsual);
    startMusic(0.7f);
    audio->setMute(true), runFrames();
    audio->setMute(false);
    CHECK(loudness() == isUsual);
    // Here the music begins while muted, and unmuting has to bring it to the full volume.
    audio->setMute(true);
    startMusic(0.7f);
    audio->setMute(false);
    CHECK(loudness() == isUsual);

    startMusic(0.2f);
    // Measures without loudness, which would set the volume back to 0.7. The result should shrink
    // by 0.2 / 0.7, to about 0.29 of the usual.
    runSeconds(3);
    CHECK(loudnessOfNextSecond() == doctest::Approx(usual * 0.2 / 0.7).epsilon(0.05));
}

TEST_CASE_FIXTURE(Listener, "music that is asked for again while it fades out is as loud as before") {
    startMusic(0.7f);
    // The seventh second is the measure. Each round below also runs 3 + 1 + 2 = 6 s first, so it
    // hears the same part of the music.
    runSeconds(6);
    const auto usual = doctest::Approx(loudnessOfNextSecond()).epsilon(0.05);
    for (const bool isMuted : {false, true}) {
        startMusic(0.7f);
        runSeconds(3);
        audio->setBgmFadeOut(0, 0);
        runSeconds(1);
        // In the second round the music is asked for while muted, which must not leave it at the
        // lowered volume of its fade-out.
        audio->setMute(isMuted);
        audio->playBgm(BGM_MAIN, false, 0);
        audio->setMute(false);
        runSeconds(2);
        CHECK(loudnessOfNextSecond() == usual);
    }
}

TEST_CASE_FIXTURE(Listener, "only paused music resumes") {
    audio->playBgm(BGM_MAIN, false, 0);
    audio->pauseBgmAll();
    CHECK_FALSE(audio->isPlayBgm(0));
    audio->resumeBgmAll();
    CHECK(audio->isPlayBgm(0));
    CHECK_FALSE(audio->isPlayBgm(1));
    // Stopped is not paused: resume has nothing to bring back here.
    audio->stopBgm(0);
    audio->resumeBgm(0);
    CHECK_FALSE(audio->isPlayBgm(0));
}

TEST_CASE_FIXTURE(Listener, "an effect that two things ask for at once sounds once") {
    // The second SE_CHARIN in the same frame is dropped, while SE_HEART is another effect and
    // counts: two requests.
    audio->playSe(SE_CHARIN), audio->playSe(SE_HEART), audio->playSe(SE_CHARIN);
    runFrames(2);
    // Two frames later the same effect is still held back; after the third it may sound again.
    audio->playSe(SE_CHARIN);
    CHECK(started() == 2);
    runFrames(1);
    audio->playSe(SE_CHARIN);
    CHECK(started() == 3);
}

TEST_CASE_FIXTURE(Listener, "a named effect plays once at a time") {
    // A piece of music serves as the effect because it doesn't end by itself during the test.
    const std::string endless = "ruvo_bgm_0008";
    audio->playSe(endless), audio->playSe(endless);
    CHECK(started() == 1);
    // With true the effect fades: it still sounds after 18 frames and is over after 24. With
    // false, below, it is gone within 3.
    audio->stopSe(endless, true);
    runFrames(18);
    CHECK_FALSE(isLastOver());
    runFrames(6);
    CHECK(isLastOver());
    audio->playSe(endless);
    audio->stopSe(endless, false);
    runFrames(3);
    CHECK(started() == 2);
    CHECK(isLastOver());

    // An unknown cue never plays, so it doesn't block the next request, and both are counted.
    audio->playSe("nobody"), runFrames(), audio->playSe("nobody");
    CHECK(started() == 4);
}

TEST_CASE_FIXTURE(Listener, "the end of the current voice is told once") {
    int stops = 0;
    const RefPtr<EventListener> listener = Stage::listen(Events::kVoiceStop, [&] { ++stops; });
    audio->playVoice("tit_01_01_c_001");
    // Takes the place of the first voice, whose end must not be told: one stop is expected, for
    // the second.
    audio->playVoice("tit_01_01_g_001");
    CHECK(audio->isPlayVoice());
    // Left empty so that one run lets the voice reach its own end within the 8 s.
    SUBCASE("by itself") {}
    SUBCASE("stopped") { audio->stopVoice(); }
    runSeconds(8);
    CHECK(stops == 1);
    CHECK_FALSE(audio->isPlayVoice());
    audio->playVoice("nobody");
    CHECK_FALSE(audio->isPlayVoice());
    // The listener refers to the local stops and must not outlive it.
    Director::getInstance()->getEventDispatcher()->removeEventListener(listener);
}

TEST_CASE_FIXTURE(Listener, "voices can be played from loading until they are let go") {
    const auto canPlay = [&] { return audio->playVoice("pok_hello"), audio->isPlayVoice(); };
    // A name of 1000 letters has no archive; loading it must fail quietly and leave the voices
    // unplayable.
    audio->loadVoice(std::string(1000, 'n'));
    CHECK_FALSE(canPlay());
    audio->loadVoice("pok");
    CHECK(canPlay());
    audio->uncacheAll();
    CHECK_FALSE(canPlay());
}

TEST_CASE_FIXTURE(Listener, "after an update the next login brings the new sounds") {
    const std::string archive = ResourceHandler::getDownloadFilePath("sound/han.cpk");
    ResourceHandler::ensureDirectoryPath(archive);
    // The same path is used twice: first for the bank, which is read into memory, and then for the
    // archive that contains it.
    writeZip(archive, {{"new.ogg", "no sound"}});
    const std::string bank = readFile(archive);
    writeZip(archive, {{"sound/han.acb", R"({"cues": [{"name": "new", "file": "new.ogg"}]})"}, {"sound/han.awb", bank}});
    // The sounds were already loaded by Listener. The new version is what makes loadAudioCpk read
    // them again.
    ResourceHandler::storeDataVersion("2", {"sound/han.cpk"});
    audio->loadAudioCpk();
    audio->playSe("new");
    // "no sound" can't be decoded, but an id is given as soon as the cue is known, which shows
    // that the new sheet was loaded.
    CHECK(Sound::getAskedCues().back().id != Sound::kNoPlayback);
    CpkManager::getInstance()->uncacheAll();
}

TEST_CASE_FIXTURE(Listener, "volumes survive muting and a new start") {
    const auto volumes = [] {
        // In the order of the setters below: music, effects, voice.
        return formatText("%g %g %g", Sound::getCategoryVolume(5), Sound::getCategoryVolume(7),
                          Sound::getCategoryVolume(6));
    };
    audio->finalize(), audio->init();
    CHECK(volumes() == "0.7 0.7 0.8");
    audio->setMute(true);
    // Set while muted, these must be remembered without being heard: the categories stay at 0
    // until the mute is lifted.
    audio->setBgmVolume(0.1f), audio->setSeVolume(0.2f), audio->setVoiceVolume(0.3f);
    audio->saveParams();
    // Comes after saveParams, so the next init has to bring back the saved mute and volumes
    // instead of these.
    audio->setMute(false), audio->setVolume(1);
    audio->finalize(), audio->init();
    CHECK(volumes() == "0 0 0");
    audio->setMute(false);
    CHECK(volumes() == "0.1 0.2 0.3");
}
