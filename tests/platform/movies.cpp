#include "engine/base/clock.h"
#include "engine/base/ref.h"
#include "platform/media/media_context.h"
#include "platform/media/media_reader.h"
#include "platform/media/mixer.h"
#include "platform/media/movie.h"
#include "tests/platform/fixtures.h"

#include <doctest/doctest.h>

#include <algorithm>
#include <cstdlib>

namespace {
// One second: red, then blue, with a tone. `filters` may spoil the pictures.
std::string makeMovie(const std::string& filters) {
    const TempFolder folder;
    const std::string command =
        "ffmpeg -v error -f lavfi -i color=red:s=70x96:r=10:d=0.5 -f lavfi -i color=blue:s=70x96:r=10:d=0.5"
        " -f lavfi -i sine=d=1 -filter_complex '[0][1]concat" +
        filters +
        "' -fps_mode passthrough"
        " -c:v libvpx -c:a libvorbis -ac 2 -f webm " +
        folder.file("movie.webm");
    REQUIRE(std::system(command.c_str()) == 0);
    return readFile(folder.file("movie.webm"));
}

const std::string& movieBytes() {
    static const std::string bytes = makeMovie("");
    return bytes;
}

struct Cinema {
    TempFolder folder;
    std::unique_ptr<MediaContext> context;
    mana::Player player;
    std::vector<int> loudness; // the loudest sample of each frame

    Cinema() {
        Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
        context = MediaContext::create();
        Mixer::get()->setListener([this](const int16_t* samples, size_t frames) {
            loudness.push_back(*std::max_element(samples, samples + frames * 2));
        });
        player.setFile(folder.write("zelkora.usm", movieBytes()));
    }
    ~Cinema() { Clock::runFrom(0); }

    // Polls each frame, as the screens do; gives the status after this many seconds, or the first that ends it.
    int watch(double seconds) {
        int status = player.getStatus();
        for (int frame = 0; frame < int(seconds * 30 + 0.5); ++frame) {
            Clock::advance(1.0 / 30);
            Mixer::get()->step();
            status = player.getStatus();
            if (status == mana::Player::kStopped || status == mana::Player::kPlayEnd) break;
        }
        return status;
    }
};
} // namespace

TEST_CASE_FIXTURE(Cinema, "a movie plays to its end, and says so until it is stopped") {
    CHECK(player.getStatus() == mana::Player::kStopped);
    player.start();
    CHECK(player.getStatus() == mana::Player::kPreparing);
    CHECK(watch(0.9) == mana::Player::kPlaying);
    CHECK(*std::max_element(loudness.begin(), loudness.end()) > 1000);
    CHECK(watch(0.3) == mana::Player::kPlayEnd);
    CHECK(player.getTime() == doctest::Approx(1).epsilon(0.1));
    CHECK(watch(1) == mana::Player::kPlayEnd);
    player.stop();
    CHECK(player.getStatus() == mana::Player::kStopped);
}

TEST_CASE_FIXTURE(Cinema, "paused it stands still, and goes on at the same place") {
    player.start();
    watch(0.5);
    player.pause(true);
    CHECK(watch(5) == mana::Player::kPlaying);
    CHECK(player.getTime() == doctest::Approx(0.5));
    CHECK(loudness.back() <= 1);
    player.pause(false);
    CHECK(watch(0.4) == mana::Player::kPlaying);
    CHECK(watch(0.3) == mana::Player::kPlayEnd);

    player.start();
    watch(0.2);
    player.pause(true);
    player.stop();
    CHECK(player.getStatus() == mana::Player::kStopped);
}

TEST_CASE_FIXTURE(Cinema, "in a window it plays on while somebody sets the device's clock") {
    context = nullptr;
    Clock::runFrom(0);
    context = MediaContext::create();
    constexpr int64_t kHour = 3600'000'000;
    for (const int64_t change : {kHour, -kHour}) {
        CAPTURE(change);
        player.start();
        Clock::runFrom(Clock::micros() + change);
        CHECK(std::abs(player.getTime()) < 60);
        CHECK(pumpUntil([&] { return player.getStatus() == mana::Player::kPlayEnd; }));
    }
}

TEST_CASE_FIXTURE(Cinema, "a missing or damaged movie ends by itself, but not inside start") {
    const std::string& whole = movieBytes();
    std::string scratched = whole;
    for (size_t i = whole.size() / 4; i < whole.size(); i += 7) scratched[i] ^= 0xA5;
    const std::string files[] = {folder.file("missing.usm"),
                                 folder.write("empty.usm", ""),
                                 folder.write("text.usm", "no movie at all"),
                                 folder.write("cut.usm", whole.substr(0, whole.size() / 2)),
                                 folder.write("scratched.usm", scratched),
                                 folder.write("late.usm", makeMovie(",setpts=PTS+floor(N/5)*3600/TB"))};
    for (auto& file : files) {
        CAPTURE(file);
        player.setFile(file);
        player.start();
        CHECK(player.getStatus() == mana::Player::kPreparing);
        CHECK(watch(20) == mana::Player::kPlayEnd);
    }
}

TEST_CASE("pictures come in their order and colours") {
    auto reader = MediaReader::open(std::string_view(movieBytes()));
    REQUIRE(reader);
    MediaReader::Picture picture;
    int count = 0;
    while (reader->readPicture(picture)) {
        CAPTURE(count);
        CHECK(picture.width == 70);
        CHECK(picture.height == 96);
        CHECK(picture.time == doctest::Approx(count / 10.0).epsilon(0.01));
        const uint8_t* last = picture.pixels.data() + (70 * 96 - 1) * 4; // of a row that is no round number long
        CHECK(last[count < 5 ? 0 : 2] > 200);
        CHECK(last[count < 5 ? 2 : 0] < 50);
        CHECK(last[3] == 255);
        ++count;
    }
    CHECK(count == 10);
}

TEST_CASE("a film's colours are its own, whatever coding and range it has") {
    const TempFolder folder;
    const std::string film = folder.file("film.mp4");
    for (const std::string coding : {"bt709:out_range=tv' -colorspace bt709 -color_range tv ",
                                     "bt709:out_range=pc' -colorspace bt709 -color_range pc ", "bt601' "}) {
        CAPTURE(coding);
        const std::string command = "ffmpeg -v error -y -f lavfi -i color=0x00DE00:s=64x64:d=0.1 -vf "
                                    "'format=rgb24,scale=out_color_matrix=" +
                                    coding + "-pix_fmt yuv420p -c:v libx264 " + film;
        REQUIRE(std::system(command.c_str()) == 0);
        const auto reader = MediaReader::open(film);
        MediaReader::Picture picture;
        REQUIRE(reader);
        REQUIRE(reader->readPicture(picture));
        CHECK(picture.pixels.data()[0] < 8);
        CHECK(std::abs(picture.pixels.data()[1] - 0xDE) < 8);
        CHECK(picture.pixels.data()[2] < 8);
    }
}

TEST_CASE("screens can be tested with statuses of their own") {
    mana::Player player;
    mana::Player::scriptStatuses({5, 5, 6});
    CHECK(player.getStatus() == 5);
    CHECK(player.getStatus() == 5);
    CHECK(player.getStatus() == 6);
    CHECK(player.getStatus() == 6);
    mana::Player::scriptStatuses({});
    CHECK(player.getStatus() == 0);
}
