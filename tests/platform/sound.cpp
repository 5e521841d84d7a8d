/*
 * Plays made-up cues through Sound and measures the samples that the Mixer hands to its listener.
 * Stage builds a bundle of constant tones, loads its cue sheet, collects the samples in heard and
 * the ids of ended playbacks in removed. Time moves by frames of a thirtieth of a second: run
 * advances the Clock and then calls Sound::step, which lets the tests count on exact lengths. As
 * the tones are constant, a sample's height shows which playbacks are sounding and at what volume.
 */
#include "platform/media/sound.h"
#include "engine/base/clock.h"
#include "platform/archive_binder.h"
#include "platform/media/media_context.h"
#include "platform/media/media_reader.h"
#include "platform/media/mixer.h"
#include "platform/media/recording.h"
#include "tests/platform/fixtures.h"

#include <doctest/doctest.h>

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>

namespace {
constexpr int kRate = MediaReader::kSampleRate;
constexpr double kFrame = 1.0 / 30;
constexpr int kNoise = 1; // dithering

// A steady tone of one value, so that what is rendered tells who plays and how loud.
std::string makeWave(double seconds, int16_t value, uint32_t rate = kRate) {
    const uint32_t size = uint32_t(seconds * rate) * 4;
    std::string wave = "RIFF....WAVEfmt ";
    auto add = [&](uint32_t number, int bytes) {
        // Lowest byte first, as WAV files have it: add(16, 4) gives the bytes 16, 0, 0, 0.
        for (int i = 0; i < bytes; ++i) wave += char(number >> 8 * i);
    };
    add(16, 4), add(1, 2), add(2, 2), add(rate, 4), add(rate * 4, 4), add(4, 2), add(16, 2);
    wave += "data";
    add(size, 4);
    for (uint32_t i = 0; i < size / 2; ++i) add(uint16_t(value), 2);
    return wave;
}

struct Stage {
    TempFolder folder;
    ArchiveBinder archives;
    std::unique_ptr<MediaContext> context;
    CueSheetPtr sheet;
    std::vector<int16_t> heard;
    std::vector<PlaybackId> removed;

    Stage() {
        Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
        context = MediaContext::create();
        // The bank is an archive that goes whole into the bundle below, so it has to be written
        // first. broken.wav keeps 20 bytes, which end before the format's values and hold no
        // sound.
        writeZip(folder.file("bank.awb"), {{"one.wav", makeWave(1, 4000)},
                                           {"music.wav", makeWave(0.25, 2000)},
                                           {"broken.wav", makeWave(1, 4000).substr(0, 20)}});
        writeZip(folder.file("bundle.cpk"), {{"sound/bundle.awb", readFile(folder.file("bank.awb"))},
                                             {"sound/bundle.acb", R"({"cues": [
            {"name": "voice", "file": "one.wav", "category": 6, "loop": false, "volume": 1},
            {"name": "quiet", "file": "one.wav", "category": 7, "loop": false, "volume": 0.5},
            {"name": "music", "file": "music.wav", "category": 5, "loop": true, "volume": 1},
            {"name": "rain", "file": "music.wav", "category": 7, "loop": true, "fadeIn": 0.5, "fadeOut": 0.5},
            {"name": "broken", "file": "broken.wav", "category": 7},
            {"name": "lost", "file": "nowhere.wav", "category": 7}]})"},
                                             {"sound/cut.acb", R"({"cues": [{"name": "voi)"}});
        const int id = archives.bind(folder.file("bundle.cpk"));
        sheet = Sound::loadCueSheet(archives, "sound/bundle.acb", "sound/bundle.awb");
        // From here on the cues must play from what the sheet holds, since the bundle is no longer
        // bound.
        archives.unbind(id);
        Mixer::get()->setListener([this](const int16_t* samples, size_t frames) {
            // A frame is one sample for the left and one for the right, in turn, hence twice as
            // many samples as frames.
            heard.insert(heard.end(), samples, samples + frames * 2);
        });
        Sound::setVoiceEventCallback([this](int event, PlaybackId id) {
            if (event == Sound::kVoiceRemoved) removed.push_back(id);
        });
    }
    ~Stage() {
        // The callback holds this, so it must be gone before the members are.
        Sound::setVoiceEventCallback(nullptr);
        Clock::runFrom(0);
    }

    // The player ends with this call while its playback goes on. With no sheet given, the cue is
    // looked up by name among the loaded ones.
    PlaybackId play(const std::string& cue, float volume = 1) {
        SoundPlayer player;
        player.setCue(nullptr, cue);
        player.setVolume(volume);
        return player.start();
    }
    void run(double seconds) {
        // Adding a half rounds to the nearest frame: 0.1 s is 3 frames, and a quotient just below
        // 3 would otherwise be cut to 2.
        for (int i = 0; i < int(seconds / kFrame + 0.5); ++i) {
            Clock::advance(kFrame);
            Sound::step();
        }
    }
    // The loudest sample of the last frame.
    int level() {
        // Afterwards heard holds one frame's sound. A test that looks at everything since its
        // start must not call this in between.
        heard.clear();
        run(kFrame);
        return heard.empty() ? 0 : *std::max_element(heard.begin(), heard.end());
    }
    // From one sample to the next of the same side: high where it clicks.
    int highestStep() const {
        int highest = 0;
        for (size_t i = 2; i < heard.size(); ++i) highest = std::max(highest, std::abs(heard[i] - heard[i - 2]));
        return highest;
    }
};
} // namespace

TEST_CASE_FIXTURE(Stage, "a cue sounds for exactly its length, then reports its end") {
    REQUIRE(sheet);
    const PlaybackId voice = play("voice");
    CHECK(Sound::getStatus(voice) != Sound::kRemoved);
    run(0.5);
    CHECK(removed.empty());
    run(1);
    CHECK(removed == std::vector<PlaybackId>{voice});
    CHECK(Sound::getStatus(voice) == Sound::kRemoved);
    // One second on two sides gives kRate * 2 loud samples. The silence in the rest of the 1.5 s
    // falls below 3900 and isn't counted.
    const auto loud = std::count_if(heard.begin(), heard.end(), [](int16_t sample) { return sample > 3900; });
    CHECK(std::abs(loud - kRate * 2) < kRate / 100 * 2); // sound libraries fade it in differently, within 10 ms
}

TEST_CASE_FIXTURE(Stage, "volumes of playback, cue and category multiply, and change at once") {
    // The tone of 4000 is halved by the cue and again by the playback, which gives 1000. Halving
    // the category as well leaves 500.
    const PlaybackId quiet = play("quiet", 0.5f);
    run(0.1);
    CHECK(level() == doctest::Approx(1000).epsilon(0.02));
    Sound::setCategoryVolume(7, 0.5f);
    run(0.1);
    CHECK(level() == doctest::Approx(500).epsilon(0.02));
    Sound::setCategoryVolume(7, 1);
    SoundPlayer player;
    player.setVolume(1);
    // The playback's own 0.5 is replaced by the new player's 1, not multiplied with it: 4000 * 0.5
    // for the cue gives 2000.
    player.update(quiet);
    run(0.1);
    CHECK(level() == doctest::Approx(2000).epsilon(0.02));
}

TEST_CASE_FIXTURE(Stage, "two musics loop side by side, each paused on its own") {
    const PlaybackId first = play("music"), second = play("music");
    // The file lasts 0.25 s, so both have been round several times by now, and their equal tones
    // add up to 4000.
    run(2);
    CHECK(level() == doctest::Approx(4000).epsilon(0.02));
    Sound::pause(first);
    run(0.1);
    CHECK(level() == doctest::Approx(2000).epsilon(0.02));
    Sound::resume(first);
    run(0.1);
    CHECK(level() == doctest::Approx(4000).epsilon(0.02));
    Sound::stop(second);
    // The status changes within stop, but the callback has to wait for a later Sound::step.
    CHECK(Sound::getStatus(second) == Sound::kRemoved);
    CHECK(removed.empty()); // never inside the call
    run(0.1);
    CHECK(removed == std::vector<PlaybackId>{second});
    CHECK(level() == doctest::Approx(2000).epsilon(0.02));
}

TEST_CASE_FIXTURE(Stage, "who stops or pauses is silent after 10 ms, and music never clicks") {
    const PlaybackId music = play("music");
    run(0.1);
    // Marks the first sample after the call, and the one 10 ms later on both sides, from which on
    // nothing may be heard.
    const size_t ended = heard.size(), silentFrom = ended + kRate / 100 * 2;
    // doctest runs the whole test once for each subcase, so the checks below hold for a stop as
    // well as for a pause.
    SUBCASE("stopped") { Sound::stop(music); }
    SUBCASE("paused") { Sound::pause(music); }
    run(0.1);
    // The sound must start its way down from full height; a value near zero here would be a hard
    // cut.
    CHECK(heard[ended] > 1900);
    CHECK(*std::max_element(heard.begin() + silentFrom, heard.end()) <= kNoise);
    Sound::resume(music);
    run(0.1);
    CHECK(highestStep() < 50); // a click would be 2000
}

TEST_CASE_FIXTURE(Stage, "the sound of a place comes and goes slowly") {
    const PlaybackId rain = play("rain");
    // Half of the 0.5 s fade-in gives about half of 2000. The tolerance is wide because whole
    // frames are run: 8 here and one more in level make 0.3 s.
    run(0.25);
    CHECK(level() == doctest::Approx(1000).epsilon(0.2));
    run(0.5);
    CHECK(level() == doctest::Approx(2000).epsilon(0.02));
    Sound::stop(rain);
    // The status says removed at once, although the fade-out can still be heard for half a second.
    CHECK(Sound::getStatus(rain) == Sound::kRemoved);
    run(0.25);
    CHECK(level() == doctest::Approx(1000).epsilon(0.2));
    run(0.5);
    CHECK(removed == std::vector<PlaybackId>{rain});
}

TEST_CASE_FIXTURE(Stage, "what is heard can be recorded") {
    const std::string path = folder.file("new/heard.wav");
    {
        // The folder "new" doesn't exist yet. The recording ends with this block, before the file
        // is opened for reading.
        const Recording recording(path);
        play("voice");
        run(0.5);
    }
    std::vector<int16_t> samples;
    const auto recorded = MediaReader::open(path);
    REQUIRE(recorded);
    // readSound adds to samples and returns false at the end, so the whole sound is gathered here.
    while (recorded->readSound(samples)) {
    }
    // Half a second on two sides is kRate samples.
    CHECK(samples.size() == doctest::Approx(kRate).epsilon(0.001));
    CHECK(std::abs(samples.back() - 4000) <= kNoise);
}

TEST_CASE("a sound of another rate has no gaps") {
    const std::string wave = makeWave(1, 4000, 22050);
    const auto reader = MediaReader::open(std::string_view(wave));
    REQUIRE(reader);
    std::vector<int16_t> samples;
    while (reader->readSound(samples)) {
    }
    // 22050 frames go in, and one second at kRate has to come out for both sides, with none lost
    // in the conversion.
    CHECK(samples.size() == kRate * 2);
    constexpr int kEdge = 200; // the filter rounds off both ends
    CHECK(*std::min_element(samples.begin() + kEdge, samples.end() - kEdge) > 3900);
}

TEST_CASE_FIXTURE(Stage, "what can't be played is silence") {
    CHECK(play("unknown") == Sound::kNoPlayback);
    CHECK(play("") == Sound::kNoPlayback);
    CHECK(Sound::getStatus(Sound::kNoPlayback) == Sound::kRemoved);
    // Unlike an unknown name, a cue whose file is cut short or absent still gets an id, and its
    // end is reported like that of any playback.
    const PlaybackId broken = play("broken"), lost = play("lost");
    CHECK(level() <= kNoise);
    CHECK(removed == std::vector<PlaybackId>{broken, lost});

    // Stage has unbound the bundle, so it is bound again. The three loads fail for different
    // reasons: a cue list cut short, an absent bank, and a bank that is a cue list instead of an
    // archive.
    archives.bind(folder.file("bundle.cpk"));
    CHECK_FALSE(Sound::loadCueSheet(archives, "sound/cut.acb", "sound/bundle.awb"));
    CHECK_FALSE(Sound::loadCueSheet(archives, "sound/bundle.acb", "sound/missing.awb"));
    CHECK_FALSE(Sound::loadCueSheet(archives, "sound/bundle.acb", "sound/bundle.acb"));
}

TEST_CASE_FIXTURE(Stage, "a released sheet's cues play on, but start no more") {
    play("music");
    // Gives back the sheet while the music sounds: that playback must keep what it needs, while
    // new ones no longer find their cue.
    sheet = nullptr;
    CHECK(play("voice") == Sound::kNoPlayback);
    run(1);
    CHECK(level() == doctest::Approx(2000).epsilon(0.02));
}

TEST_CASE_FIXTURE(Stage, "with all voices taken the oldest effect gives way, never the music") {
    const PlaybackId music = play("music"), first = play("voice");
    // With these, 17 playbacks are asked for, more than there are voices. The music is older than
    // first, so going by age alone would have ended it.
    for (int i = 0; i < 15; ++i) play("quiet", 0.1f);
    CHECK(Sound::getStatus(first) == Sound::kRemoved);
    CHECK(Sound::getStatus(music) == Sound::kPlaying);
}

TEST_CASE_FIXTURE(Stage, "in the background sound stands still") {
    const PlaybackId voice = play("voice");
    run(0.5);
    context->suspend();
    // These 5 s must not count for the cue of one second: 0.5 and 0.4 make 0.9, still playing, and
    // another 0.3 takes it past its end.
    run(5);
    CHECK(Sound::getStatus(voice) == Sound::kPlaying);
    context->resume();
    run(0.4);
    CHECK(Sound::getStatus(voice) == Sound::kPlaying);
    run(0.3);
    CHECK(Sound::getStatus(voice) == Sound::kRemoved);
}

TEST_CASE_FIXTURE(Stage, "files play apart from the cues") {
    const std::string path = folder.write("call.m4a", makeWave(0.5, 3000));
    CHECK(Sound::playFile(folder.file("missing.m4a")) == 0);
    // The name says m4a but the bytes are a WAV, so the content decides. The half volume turns
    // 3000 into 1500, and -1 puts it on the left.
    CHECK(Sound::playFile(path, false, 1, -1, 0.5f) > 0);
    run(0.1);
    CHECK(level() == doctest::Approx(1500).epsilon(0.02));
    // Index 1 is the first sample of the right side.
    CHECK(heard[1] <= kNoise); // all on the left
    run(0.5);
    CHECK(level() <= kNoise);
    CHECK(removed.empty());
}

TEST_CASE_FIXTURE(Stage, "in real time a cue comes to its end, with a sound device or quietly without one") {
    // The old context goes before the clock runs by itself, and a new one is created below under
    // the running clock.
    context = nullptr;
    Clock::runFrom(0);
    const int terminal = dup(STDERR_FILENO), file = creat(folder.file("complaints").c_str(), 0600);
    // Redirecting the descriptor also catches what C libraries print directly. terminal keeps the
    // old stderr so that it can be put back right after create.
    dup2(file, STDERR_FILENO);
    context = MediaContext::create();
    dup2(terminal, STDERR_FILENO);
    close(file), close(terminal);
    const std::string complaints = readFile(folder.file("complaints"));
    CHECK(std::count(complaints.begin(), complaints.end(), '\n') <= 1);

    const PlaybackId voice = play("voice", 0);
    // The comma makes each try step Sound before asking for the status.
    CHECK(pumpUntil([&] { return Sound::step(), Sound::getStatus(voice) == Sound::kRemoved; }));
    context = nullptr;
    CHECK(removed == std::vector<PlaybackId>{voice});
}
