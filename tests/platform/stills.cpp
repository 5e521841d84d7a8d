/*
 * Makes small pictures with the ffmpeg command, which must be installed, and hands their bytes to
 * readStill. Good ones are judged by size and by the last of their RGBA pixels, bad ones by the
 * refusal alone.
 */
#include "engine/draw/image.h"
#include "platform/media/still.h"
#include "tests/platform/fixtures.h"

#include <doctest/doctest.h>

#include <cstdlib>

TEST_CASE("a still of any kind is read, and premultiplied") {
    const TempFolder folder;
    // Half-transparent red has its 255 multiplied by the alpha, which gives about 128. The GIF and
    // JPEG are opaque and keep 255.
    const struct {
        std::string name, colour;
        int red, alpha;
    } kinds[] = {{"a.png", "red@0.5", 128, 128},
                 {"a.webp", "red@0.5", 128, 128},
                 {"a.gif", "red", 255, 255},
                 {"a.jpg", "red", 255, 255}};
    for (const auto& [name, colour, red, alpha] : kinds) {
        CAPTURE(name);
        const std::string command =
            "ffmpeg -v error -f lavfi -i color=" + colour + ":s=70x50,format=rgba -frames:v 1 " + folder.file(name);
        REQUIRE(std::system(command.c_str()) == 0);
        Image image;
        REQUIRE(readStill(readFile(folder.file(name)), image));
        CHECK(image.getWidth() == 70);
        CHECK(image.getHeight() == 50);
        // A row is 70 * 4 = 280 bytes. Padding left between the rows would move this pixel away
        // from byte 13996.
        const uint8_t* last = image.getPixels() + (70 * 50 - 1) * 4; // of a row that is no round number long
        CHECK(std::abs(last[0] - red) <= 4);
        CHECK(last[1] <= 4);
        CHECK(std::abs(last[3] - alpha) <= 1);
    }
}

TEST_CASE("what is no still is refused, and so is a damaged one") {
    const TempFolder folder;
    const std::string jpeg = folder.file("a.jpg"), png = folder.file("a.png");
    const std::string command =
        "ffmpeg -v error -f lavfi -i color=red:s=70x50 -frames:v 1 " + png + " -frames:v 1 " + jpeg;
    REQUIRE(std::system(command.c_str()) == 0);
    // The two playlists name a picture that does exist, so they are refused only if readStill
    // doesn't follow them to it.
    for (const std::string& bytes : {std::string(), std::string("<html><body>Log in first</body></html>"),
                                     "ffconcat version 1.0\nfile '" + jpeg + "'\n",
                                     "#EXTM3U\n#EXTINF:1,\n" + jpeg + "\n", readFile(png).substr(0, 100)}) {
        CAPTURE(bytes);
        Image image;
        CHECK_FALSE(readStill(bytes, image));
    }
}
